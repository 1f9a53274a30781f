using System.Numerics;
using Client.Boot;
using Client.Framework;
using Client.Hall;
using Client.Tables;
using Client.Ui;
using Engine;

namespace Client.Fishing.GameFishRedPackage;

// The money of the seat and its latest wins.
public sealed partial class SeatItem
{
    private const int CoinsPerYuan = 16_000;
    private const int FirstPayment = 6;
    private const int BossRoom = 2;
    private const double PurseReadAfter = 5;

    private Text _coins = null!;
    private Text _redPackets = null!;
    private Text _diamonds = null!;
    private Text _matchScore = null!;
    private Text _gain = null!;
    private Text _treasure = null!;
    private SceneObject _broke = null!;
    private SceneObject _coin = null!;
    private long _shownCoins;
    private long _targetCoins;

    /// <summary>Whether the shown balance is being counted up to the target.</summary>
    private bool _isCounting;

    /// <summary>Coins that were won but are still flying to the seat: part of the balance, but not shown yet.</summary>
    private long _incomingCoins;

    private readonly object _purseRead = new();
    private (long Jade, long Diamonds, float RedPackets) _money;

    /// <summary>World position of the coin icon, where flying coins end.</summary>
    public Vector3 Purse => _coin.WorldPosition;

    /// <summary>Whether won coins are still on their way.</summary>
    internal bool AwaitsCoins => _incomingCoins > 0;

    /// <summary>Leaves won coins out of the shown balance until the player has seen them, usually when they have flown to the seat.</summary>
    public void Await(long coins, double seconds = CoinFlight.Seconds) => Tween.After(seconds, Withhold(coins), realTime: false, this);

    /// <summary>Leaves coins out of the shown balance, so that it doesn't reveal the result of a draw that is still playing.</summary>
    /// <returns>An action that adds the coins again; call it when the draw is over.</returns>
    public Action Withhold(long coins)
    {
        var player = m_SeatData.m_nPlayerId;
        _incomingCoins += coins;
        return () =>
        {
            // Another player may have sat down since.
            if (m_SeatData.m_nPlayerId != player) return;
            _incomingCoins = Math.Max(0, _incomingCoins - coins);
            UpdateCannonInfor();
        };
    }

    /// <summary>Updates the texts of the seat's money. For the player's own seat, also updates the account.</summary>
    public void UpdateCannonInfor()
    {
        var data = m_SeatData;
        _redPackets.Value = data.m_nRedPacketNum < 1_000 ? data.m_nRedPacketNum.ToString("0.##") : Short((long)data.m_nRedPacketNum);
        _diamonds.Value = Short(data.m_nDiamond);
        _matchScore.Value = data.i64MatchScore.ToString();
        if (IsOwn) AppConst.MyMatchScore = data.i64MatchScore;
        if (Config is not { } config)
        {
            Log.Error("a seat can't show its money without the table's configuration");
            return;
        }
        // The balance can be lower than the incoming coins, because the player can already fire with them.
        ShowCoins(config.exchange_ratio_userscore == 0 ? 0 : InCoins(Math.Max(0, data.m_nCoinNum - _incomingCoins)));
        if (config.nGameType != 3) _broke.Active = data.m_nCoinNum == 0 && data.m_nPlayerId != 0;
        if (!IsOwn) return;
        ButtonManager.Instance?.ShowDiamonds();
        if (data.m_nCoinNum >= Define.BaseInsureScore)
        {
            HaveGetOver(false);
            HideBaseEnsureReach();
        }
        if (config.nGameType == BossRoom) ShowJade(data);
        if (Award.CountsGold) Account.SetPurse(gold: data.m_nCoinNum, diamonds: data.m_nDiamond, redPackets: data.m_nRedPacketNum);
    }

    /// <summary>
    /// Coins of a boss room are jade, and only the server knows whether they cost gold from the purse. So the purse is read again some seconds
    /// after a change.
    /// </summary>
    private void ShowJade(SeatPlayerData data)
    {
        Account.m_UserJade = data.m_nCoinNum;
        var money = (data.m_nCoinNum, data.m_nDiamond, data.m_nRedPacketNum);
        if (money == _money) return;
        _money = money;
        if (!Tween.IsRunning(_purseRead)) Tween.After(PurseReadAfter, HallRequests.ReadPurse.Send, realTime: true, this, _purseRead);
    }

    /// <summary>Converts gold to the coins of this room, in which its numbers are shown.</summary>
    internal static long InCoins(long gold) => gold / GoldPerCoin;

    /// <summary>Like the other method, but keeps the fraction of an amount that isn't converted.</summary>
    internal static float InCoins(float gold) => GoldPerCoin == 1 ? gold : InCoins((long)gold);

    /// <summary>The number in which an amount of goods is shown at this table.</summary>
    internal static decimal Shown(int goods, decimal count) => goods == Protocol.Goods.Gold.ID ? InCoins((long)count) : count;

    internal static int GoldPerCoin => Math.Max(1, Config?.exchange_ratio_userscore ?? 1);

    /// <summary>Applies an exchange of coins for money that was paid today.</summary>
    /// <param name="bAllScore">0 if the amount is the price of the coins; otherwise it is the new balance.</param>
    public void UpdateChipData(byte bAllScore, long exchange_fish_score)
    {
        if (bAllScore != 0) m_SeatData.m_nCoinNum = exchange_fish_score;
        else if (IsOwn) Account.m_TodayPayCurrency += Account.m_FirstPay != 0 ? exchange_fish_score / CoinsPerYuan : FirstPayment;
        UpdateCannonInfor();
    }

    /// <summary>Shows won coins for a moment.</summary>
    public void ShowGetCoinText(long num)
    {
        if (InCoins(num) is >= 1 and var coins) Flash(_gain, $"+{coins}");
    }

    /// <summary>Shows for a moment what a treasure added to a win.</summary>
    public void ShowAddCoinText(int mult, long num)
    {
        var coins = InCoins(num);
        if (mult < 1 && coins < 1) _treasure.Value = "";
        else Flash(_treasure, $"（{(mult >= 1 ? $"倍数+{mult}" : "")} {(coins >= 1 ? $"金币+{coins}" : "")}）");
    }

    private void FindMoney()
    {
        _coins = Part<Text>(Infor + "Holon$2/Text_SeatCoin$3");
        _coin = Part(Infor + "Holon$2/Image_Coin$3");
        _redPackets = Part<Text>(Infor + "Holon$2/Purse_n/Text_SeatZidan$3");
        _diamonds = Part<Text>(Infor + "Holon$2/Purse_n/Text_SeatDiamond$3");
        _matchScore = Part<Text>(Infor + "MatchScore$2/Text_SeatMatchScore$3");
        _gain = Part<Text>(Infor + "Text_GlodScore$2");
        _treasure = Part<Text>(Infor + "Text_AddScore$2");
        _broke = Part(Infor + "nomoney_icon$2");
    }

    /// <summary>Shortens an amount to fit the plate, which has room for five digits.</summary>
    private static string Short(long number) => number switch
    {
        < 100_000 => number.ToString(),
        < 10_000_000 => Util.NumberChageToWan(number / 10_000 * 10_000),
        < 100_000_000 => $"{number / 10_000_000}千万",
        _ => Util.NumberChageToWan(number / 10_000_000 * 10_000_000),
    };

    /// <summary>Shows a text until the coins have been counted up.</summary>
    private static void Flash(Text text, string value)
    {
        text.Value = value;
        Tween.KillTarget(text);
        text.Color = text.Color.WithAlpha(0);
        new Sequence().Target(text).Append(text.TweenFade(1, 0.1)).Interval(Motion.CountSeconds).Append(text.TweenFade(0, 0.2));
    }

    /// <summary>Shows the balance. An increase is counted up, a decrease appears at once.</summary>
    private void ShowCoins(long coins)
    {
        if (coins == _targetCoins && Enabled) return;
        _targetCoins = coins;
        if (coins <= _shownCoins || !Enabled)
        {
            Tween.KillTarget(_coins);
            _isCounting = false;
            Show(coins);
            return;
        }
        // Each shot changes the balance. A count that began again each time would never get on.
        if (_isCounting) return;
        _isCounting = true;
        var first = _shownCoins;
        Tween.Value(0.0, 1.0, Motion.CountSeconds, part =>
        {
            _isCounting = part < 1;
            Show(first + (long)((_targetCoins - first) * part));
        }).Target(_coins);
        _coin.Hop();

        void Show(long value) => _coins.Value = (_shownCoins = value).ToString();
    }
}
