using Client.Fishing.GameFishRedPackage;
using Client.Framework;
using Client.Ui;
using Engine;
using static Protocol.CMD_User_Service;

namespace Client.Hall;

/// <summary>What an answer has brought: the player has it before anybody hears of it, and the award pop-up tells it once.</summary>
public sealed class Award
{
    private readonly (int Goods, decimal Count)[] _goods;
    private readonly tagEquipInfo[] _equipment;

    /// <summary>Points that are kept elsewhere than in purse and bag.</summary>
    private bool _isElsewhere;
    private bool _isShown;

    public Award(IEnumerable<tagGoodsInfo> goods, params IEnumerable<tagEquipInfo> equipment)
        : this([.. goods.Select(one => ((int)one.dwPropertyID, (decimal)one.lPropertyCount))], [.. equipment])
    {
    }

    private Award((int Goods, decimal Count)[] goods, tagEquipInfo[] equipment) =>
        (_goods, _equipment) = (Array.FindAll(goods, static one => one.Count != 0), equipment);

    /// <summary>It comes out of a prize pool, which the pop-up then says.</summary>
    public bool IsFromPool { get; init; }

    public bool IsEmpty => _goods.Length == 0 && _equipment.Length == 0;

    private static HallDataMgr Data => HallDataMgr.Instance;

    /// <summary>The player sits at a fishing table, where his seat shows what he has.</summary>
    public static bool AtTable => DataManager.Instance.Lives() && SeatManager.Instance?.GetMySelfSeat() != null;

    /// <summary>For answers that bring nothing, or tell new totals, which whoever files them has set.</summary>
    public static Award Nothing() => Of();

    public static Award Goods(int goods, decimal count) => Of((goods, count));

    public static Award Of(params (int Goods, decimal Count)[] goods) => new(goods, []);

    /// <summary>Points that are kept elsewhere are only shown.</summary>
    public static Award Points(int picture, decimal count) => new([(picture, count)], []) { _isElsewhere = true };

    /// <summary>Opens the pop-up, unless it has told this already.</summary>
    public void Show()
    {
        if (_isShown || IsEmpty || Scene.Quitting || Data.m_loginSetting.m_bStartGame == GameState.Login) return;
        _isShown = true;
        Data.BeginAward();
        foreach (var (goods, count) in _goods) Data.AwardData[goods] = Data.AwardData.GetValueOrDefault(goods) + count;
        foreach (var item in _equipment) Data.RefreshCannonAndWing(item.cbEquipType, item.cbFragment, item.i64EquipValue, item.wFragmentCount);
        // Only equipment that nobody knows yet.
        if (Data.AwardData.Count + Data.AwardEuqipData.Count == 0) return;
        Dialogs.Open(HallButtonClick.AwardTip);
        if (IsFromPool) HallMessages.PoolAward.Send();
    }

    /// <summary>The view has told it in a way of its own.</summary>
    public void Leave() => _isShown = true;

    /// <summary>Gives it to the player, and takes off what it has cost.</summary>
    internal void Book(params (int Goods, long Count)[] price)
    {
        if (!_isElsewhere)
        {
            foreach (var (goods, count) in _goods) Add(goods, count);
            foreach (var item in _equipment) Data.RefreshCannonAndWing(item.cbEquipType, item.cbFragment, item.i64EquipValue, item.wFragmentCount);
        }
        foreach (var (goods, count) in price) Add(goods, -count);
    }

    /// <summary>New totals that the server tells. At a table the seat has them too, and copies its money into the account.</summary>
    internal static void SetMoney(long? gold = null, double? redPackets = null)
    {
        Data.m_accountData.SetPurse(gold: gold, redPackets: redPackets);
        if (!AtTable) return;
        var seat = SeatManager.Instance!.GetMySelfSeat()!;
        if (gold is { } coins && CountsGold) seat.m_SeatData.m_nCoinNum = coins;
        if (redPackets is { } packets) seat.m_SeatData.m_nRedPacketNum = (float)packets;
        seat.UpdateCannonInfor();
    }

    /// <summary>Where the coins of a table are gold, the seat's money is the player's; in a match his gold waits in the purse.</summary>
    internal static bool CountsGold => FishDataMgrRedpackage.Instance.m_gameConfig is { nGameType: 1 or 2 };

    private static void Add(int goods, decimal count)
    {
        if (!AtTable)
        {
            Data.RefreshPropertyAndWealth(goods, count);
            return;
        }
        if (!CountsGold && goods is Protocol.Goods.Gold.ID or Protocol.Goods.Diamond.ID or Protocol.Goods.RedPacket.ID)
            Data.RefreshPropertyAndWealth(goods, count);
        if (CountsGold || goods != Protocol.Goods.Gold.ID) DataManager.Instance!.RefreshPropertyInfo(goods, count, false);
    }
}
