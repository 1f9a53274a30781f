using Client.Fishing.GameFishRedPackage;
using Client.Framework;
using Client.Ui;
using Engine;
using static Protocol.CMD_User_Service;

namespace Client.Hall;

/// <summary>Goods that an answer has brought. They are added to the player's data first, then shown once in the award pop-up.</summary>
public sealed class Award
{
    private readonly (int Goods, decimal Count)[] _goods;
    private readonly tagEquipInfo[] _equipment;

    /// <summary>Whether these are points that are stored outside of purse and bag.</summary>
    private bool _isElsewhere;
    private bool _isShown;

    public Award(IEnumerable<tagGoodsInfo> goods, params IEnumerable<tagEquipInfo> equipment)
        : this([.. goods.Select(one => ((int)one.dwPropertyID, (decimal)one.lPropertyCount))], [.. equipment])
    {
    }

    private Award((int Goods, decimal Count)[] goods, tagEquipInfo[] equipment) =>
        (_goods, _equipment) = (Array.FindAll(goods, static one => one.Count != 0), equipment);

    /// <summary>Whether the award comes from a prize pool, which the pop-up then mentions.</summary>
    public bool IsFromPool { get; init; }

    public bool IsEmpty => _goods.Length == 0 && _equipment.Length == 0;

    private static HallDataMgr Data => HallDataMgr.Instance;

    /// <summary>Whether the player sits at a fishing table, where the seat shows the purse.</summary>
    public static bool AtTable => DataManager.Instance.Lives() && SeatManager.Instance?.GetMySelfSeat() != null;

    /// <summary>An empty award, for answers that bring nothing, or whose new totals are already stored.</summary>
    public static Award Nothing() => Of();

    public static Award Goods(int goods, decimal count) => Of((goods, count));

    public static Award Of(params (int Goods, decimal Count)[] goods) => new(goods, []);

    /// <summary>Points that the pop-up shows but that aren't added to purse or bag.</summary>
    public static Award Points(int picture, decimal count) => new([(picture, count)], []) { _isElsewhere = true };

    /// <summary>Number of these goods that the player has received already, but isn't shown yet.</summary>
    public long Hidden(int goods) => _isShown ? 0 : (long)_goods.Where(one => one.Goods == goods).Sum(static one => one.Count);

    /// <summary>Opens the award pop-up, unless the award has been shown already.</summary>
    public void Show()
    {
        if (_isShown || IsEmpty || Scene.Quitting || Data.m_loginSetting.m_bStartGame == GameState.Login) return;
        _isShown = true;
        Data.BeginAward();
        foreach (var (goods, count) in _goods) Data.AwardData[goods] = Data.AwardData.GetValueOrDefault(goods) + count;
        foreach (var item in _equipment) Data.RefreshCannonAndWing(item.cbEquipType, item.cbFragment, item.i64EquipValue, item.wFragmentCount);
        // Empty if the award consists only of equipment that this version doesn't know.
        if (Data.AwardData.Count + Data.AwardEuqipData.Count == 0) return;
        Dialogs.Open(HallButtonClick.AwardTip);
        if (IsFromPool) HallMessages.PoolAward.Send();
    }

    /// <summary>Prevents the pop-up, because the view has shown the award itself.</summary>
    public void Leave() => _isShown = true;

    /// <summary>Adds the award to the player's data and subtracts the price.</summary>
    internal void Book(params (int Goods, long Count)[] price)
    {
        if (!_isElsewhere)
        {
            foreach (var (goods, count) in _goods) Add(goods, count);
            foreach (var item in _equipment) Data.RefreshCannonAndWing(item.cbEquipType, item.cbFragment, item.i64EquipValue, item.wFragmentCount);
            Data.m_accountData.EquipmentGifts += _equipment.Length;
        }
        foreach (var (goods, count) in price) Add(goods, -count);
    }

    /// <summary>Sets totals that the server has reported. At a table, the seat needs them, too, because it copies its amounts to the purse.</summary>
    internal static void SetMoney(long? gold = null, double? redPackets = null)
    {
        Data.m_accountData.SetPurse(gold: gold, redPackets: redPackets);
        if (!AtTable) return;
        var seat = SeatManager.Instance!.GetMySelfSeat()!;
        if (gold is { } coins && CountsGold) seat.m_SeatData.m_nCoinNum = coins;
        if (redPackets is { } packets) seat.m_SeatData.m_nRedPacketNum = (float)packets;
        seat.UpdateCannonInfor();
    }

    /// <summary>Whether coins at this table are gold from the purse. In a match they are points, in a boss room jade.</summary>
    internal static bool CountsGold => FishDataMgrRedpackage.Instance.m_gameConfig is { nGameType: 1 };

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
