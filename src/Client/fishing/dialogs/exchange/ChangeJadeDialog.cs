/*
 * Keeps three choices, the kind of torpedo, the direction and the count, and sends them as one
 * exchange. Each change of kind or direction goes through RefreshCounts, which sets the slider's
 * range from Most and then calls Choose. Choose is where a count is brought into range and written
 * to the slider and the texts, so new ways to pick a count should go through it too.
 */
using Client.Framework;
using Client.Hall;
using Client.Tables;
using Client.Ui;
using Engine;
using static Protocol.CMD_FishRedPacketServer;

namespace Client.Fishing.GameFishRedPackage;

/// <summary>Exchanges torpedoes for jade, and jade for torpedoes.</summary>
public sealed class ChangeJadeDialog() : HallPanel("Empty_ChangeJade_Bg")
{
    private const int FirstKind = 4;
    private const int LastKind = 8;
    private const byte ToJade = 1;
    private const byte FromJade = 2;

    private byte curChangeType = ToJade;
    /// <summary>
    /// Goods number of the chosen torpedo, 4 to 8, or 0 while none is chosen. Price and Held are
    /// not asked for 0, since Price(0) would index row -4.
    /// </summary>
    private int curSelectIndex;
    private int cur_ChangeCount;
    private bool showrule;
    private Slider _slider = null!;

    private static HallDataMgr Data => HallDataMgr.Instance;

    /// <summary>
    /// One row for each kind from 4 to 8. Column 1 is the price in jade, and column 2 is 1 if the
    /// kind is offered. Without a config all are 0, so no kind is offered.
    /// </summary>
    private static int[,] Prices => FishDataMgrRedpackage.Instance.m_gameConfig?.nChangeJade ?? new int[LastKind - FirstKind + 1, 3];

    /// <summary>Price of one torpedo, in jade.</summary>
    internal static int Price(int goods) => Prices[goods - FirstKind, 1];

    private static string NameOf(int goods) => Define.GoodsName(goods);

    private static long Held(int goods) => Data.m_bag.GetValueOrDefault(Util.GoodIDToPropID(goods));

    private bool IsToJade => curChangeType == ToJade;

    /// <summary>The most that can be exchanged: the torpedoes in the bag, or as many as the jade pays for.</summary>
    private long Most =>
        curSelectIndex == 0 ? 0 : IsToJade ? Held(curSelectIndex) : Price(curSelectIndex) == 0 ? 0 : Data.m_accountData.m_UserJade / Price(curSelectIndex);

    /// <summary>
    /// The count starts at 1 for each kind, but RefreshCounts lowers it to 0 if the player cannot
    /// exchange even one.
    /// </summary>
    public void OnSelectDaodanType(int goods)
    {
        (curSelectIndex, cur_ChangeCount) = (goods, 1);
        if (GetHolon($"Button_Daodan_{goods}") is { } chosen) GetHolon("Daodan_Select")?.TweenY(chosen.LocalPosition.Y, 0.15);
        Write("Text_Daodan_Type", NameOf(goods));
        Write("CJ_CurJadeMult_1", Util.NumberChageToWan(Price(goods)));
        var icon = Hall.Hall.Instance?.GetHallAtlas($"property{goods}");
        foreach (var name in new[] { "Image_Daodan_Type", "CJ_PropertyIcon_1", "CJ_PropertyIcon_2" }) SetPicture(name, icon);
        RefreshCounts();
    }

    /// <summary>Reverses the direction of the exchange.</summary>
    public void OnSelectChangeType()
    {
        curChangeType = IsToJade ? FromJade : ToJade;
        if (GetHolon("CJ_CurPropertyMult_2") is { } torpedo && GetHolon("CJ_CurJadeMult_2") is { } jade)
        {
            // Running moves are finished first, so that both places are read at rest. On a quick
            // second click, the texts would otherwise swap from halfway and end up in wrong
            // places.
            Tween.KillTarget(torpedo, complete: true);
            Tween.KillTarget(jade, complete: true);
            var (left, right) = (torpedo.LocalPosition.X, jade.LocalPosition.X);
            torpedo.TweenX(right, 0.2);
            jade.TweenX(left, 0.2);
        }
        GetHolon("Button_J2P")?.TweenTurn(IsToJade ? 0 : 180, 0.2);
        RefreshCounts();
    }

    public void OnClickCJSup() => Choose(cur_ChangeCount - 1);

    public void OnClickCJAdd() => Choose(cur_ChangeCount + 1);

    /// <summary>
    /// Most is a long, so it is limited before the cast, which could otherwise turn a large number
    /// negative.
    /// </summary>
    public void OnClickCJMax() => Choose((int)Math.Min(Most, int.MaxValue));

    public void OnClickCJExchange()
    {
        // Most is worked out anew here, so a count that was possible when chosen is refused if the
        // bag or the jade has shrunk since.
        if (cur_ChangeCount < 1) GlobalTip.Instance?.ShowFlyTips("请输入兑换个数");
        else if (cur_ChangeCount > Most && IsToJade) GlobalTip.Instance?.ShowErrorTip($"您的{NameOf(curSelectIndex)}不足{cur_ChangeCount}个，请重新选择兑换数量。");
        else if (cur_ChangeCount > Most) GlobalTip.Instance?.ShowErrorTip($"您的玉石数量不够兑换{cur_ChangeCount}个{NameOf(curSelectIndex)}，请重新选择兑换数量。");
        else DataManager.Instance?.Ask<CMD_S_ChangeJade>(this, TableRequests.ExchangeJade.Of(curChangeType, cur_ChangeCount, (ushort)curSelectIndex), (_, award) =>
        {
            RefreshCounts();
            award.Show();
        });
    }

    public void OnClickRule()
    {
        showrule = !showrule;
        ShowPart("Empty_CJ_Rule", showrule);
    }

    protected override void OnFirstRun()
    {
        _slider = GetUIComponent<Slider>("Slider_CJ")!;
        _slider.Changed += value => Choose((int)value);
        var kinds = Enumerable.Range(FirstKind, LastKind - FirstKind + 1).ToArray();
        var offered = kinds.Where(goods => Prices[goods - FirstKind, 2] == 1).ToArray();
        foreach (var goods in kinds.Except(offered)) GetHolon($"Button_Daodan_{goods}")?.Active = false;
        Write("Text_CJ_Rule", string.Concat(kinds.Select(goods => $"\n 一个{NameOf(goods)}可转换{Util.NumberChageToWan(Price(goods))}玉石。"))
            + "\n 点击界面中的转换箭头,可以切换兑换方向。");
        // The first kind on offer is chosen at the start. If there is none, curSelectIndex stays 0
        // and the counts of torpedoes show 0.
        if (offered is [var first, ..]) OnSelectDaodanType(first);
        else RefreshCounts();
    }

    private void RefreshCounts()
    {
        Write("CJ_PropertyCount", Util.NumberChageToWan(curSelectIndex == 0 ? 0 : Held(curSelectIndex)));
        Write("CJ_JadeCount", Util.NumberChageToWan(Data.m_accountData.m_UserJade));
        // The slider keeps a range of at least 1 even when nothing can be exchanged. Choose still
        // holds the count at 0 then.
        _slider.Max = Math.Max(1, Most);
        Choose(cur_ChangeCount);
    }

    private void Choose(int count)
    {
        // With Most at 10, a count of 11 becomes 10 and -1 becomes 0, so the plus and minus
        // buttons need no checks of their own.
        cur_ChangeCount = (int)Math.Clamp(count, 0, Math.Min(Most, int.MaxValue));
        _slider.Value = cur_ChangeCount;
        Write("CJ_PropertyNumber", $"{cur_ChangeCount}");
        // Multiplied as float, because 50000 torpedoes at 100000 jade make 5000000000, more than
        // an int holds.
        Write("CJ_JadeNumber", Util.NumberChageToWan(curSelectIndex == 0 ? 0 : (float)cur_ChangeCount * Price(curSelectIndex)));
    }
}
