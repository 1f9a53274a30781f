using Client.Framework;
using Engine;
using static Protocol.CMD_User_Service;

namespace Client.Hall;

/// <summary>
/// The contests. The server sends their names and order. Each reply contains the lists of the current and the last day, week and month, so a
/// request is only needed for another contest.
/// </summary>
public sealed partial class FishContestDialog() : ServicePanel("Empty_FC_Bg")
{
    private const int Wealth = 8;
    private const int Places = 30;

    private static readonly (string Title, string Now, string Last)[] Periods =
        [("今日排行", "今日积分榜", "昨日积分榜"), ("本周排行", "本周积分榜", "上周积分榜"), ("本月排行", "本月积分榜", "上月积分榜")];

    /// <summary>Names of the parts of a row. <see cref="OwnParts"/> has those of the player's own row.</summary>
    private static readonly RowParts Parts = new("rank_icon", "rank", "Vip_Level", "nickname", "score", "property", "number");
    private static readonly RowParts OwnParts =
        new("Image_FC_MyRank", "Text_FC_MyRank", "Text_FC_MyVipLevel", "Text_FC_MyName", "Text_FC_MyScore", "Image_FC_MyProperty", "Text_FC_MyProperty");

    private readonly Dictionary<int, SceneObject> dicNewLeftTag = [];
    private readonly Dictionary<int, string> dicLeftButtonsTagName = [];
    private readonly ContestRules _rules = new();
    private readonly List<SceneObject> _rows = [];
    private CMD_GP_TopAwardList? AwardData;
    private CMD_GP_UserCatchFishTop? ListData;

    /// <summary>
    /// ID of the shown contest. <see cref="CurSelect"/> is the period (day, week, month), and <see cref="IsCur"/> is 0 for the current one, 1 for
    /// the last one.
    /// </summary>
    private int CurSelectLeft;
    private int CurSelect;
    private int IsCur;
    private bool showRule;

    /// <summary>The list that was filled last, by contest, period and half. Another one begins at its top.</summary>
    private (int, int, int) _filled;

    /// <summary>Set by templates of the older layout, which has fixed contests and pages for day, week, month and rules.</summary>
    public bool loadOldChangeType { get; set; }

    public void NewSwitchUpPage(int period)
    {
        CurSelect = period;
        ShowPeriod();
        RefreshList();
    }

    public void NewCurOrLastChange(int half)
    {
        IsCur = half;
        ShowPeriod();
        RefreshList();
    }

    public void ShowRule(bool show)
    {
        showRule = show;
        ShowPage();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        // The server sends the prizes at any time, and maybe only once.
        On(HallMessages.ContestAwards, awards => AwardData = awards);
    }

    protected override void OnFirstRun()
    {
        var row = Bundles.Template("hall_prefab/Empty_FC_Item.prefab");
        for (var i = 0; i < Places; i++)
        {
            var place = row.Clone(GetHolon("Empty_FC_Content"));
            place.Name = $"Pc_Item{i}";
            place.Active = false;
            _rows.Add(place);
        }
        Follow(ShowLevel);
        if (loadOldChangeType) InitOldChangeType();
        else InitNewChangeType();
        AskAside<CMD_GP_OpenMatchResult>(new CMD_GP_OpenMatch(), match =>
        {
            if (match.dwResultCode == 0) _rules.SetMatchPrice(match.i64EnterCost);
        });
    }

    /// <summary>Shows the player's noble level in the row below the list.</summary>
    private void ShowLevel()
    {
        Write(OwnParts.Vip, $"{Me.m_MemberOrder}");
        if (GetHolon("Empty_FC_THMyItem") is { } tycoon) Write(tycoon, "Vip_Level", $"{Me.m_MemberOrder}");
    }

    /// <summary>Hides everything until the server has sent the names of the contests.</summary>
    private void InitNewChangeType()
    {
        foreach (var part in new[] { "Empty_FC_MoreTHRank", "Empty_FC_ButtonLeft_Mask", "Empty_FC_ScrollViewArea", "Empty_FC_Instructions_bg",
            "Empty_FC_TuHRANK", "Button_FC_Rule", "Empty_FC_imageUp" })
            GetHolon(part)?.Active = false;
        ShowPeriod();
        Load(0);
    }

    private void Load(int top, int operation = 0) =>
        AskForPage<tagTopCatchInfo>(new CMD_GP_TopCatchFishScore { cbTopType = (byte)top, cbOperateID = (byte)operation }, ReceiveList);

    private void Choose(int top)
    {
        CurSelectLeft = top;
        curSelectMoreTHTpye = 0;
        Load(top);
    }

    /// <summary>Shows the lists of a contest. Answers for another contest than the selected one are ignored.</summary>
    private void ReceiveList(tagTopCatchInfo info)
    {
        if (info.cbTopType == 0)
        {
            InitLeftButtons(info.tagTopSortInfo);
            return;
        }
        if (info.cbTopType != CurSelectLeft) return;
        if (loadOldChangeType)
        {
            ListData = info.UserCatchFishTops ?? ListOf(info.RechargeTop!);
            RefreshList();
            return;
        }
        if (info.RechargeTop is { } tycoons) RefreshLuckyTor(tycoons);
        if (info.UserCatchFishTops is { } lists)
        {
            ListData = lists;
            RefreshList();
        }
        Write("Text_FC_NewLeftType", dicLeftButtonsTagName.GetValueOrDefault(CurSelectLeft, ""));
        MarkTab();
        ShowPage();
    }

    /// <summary>Creates a button for each contest, and opens the first one.</summary>
    private void InitLeftButtons(tagTopSortInfo[] contests)
    {
        var template = Bundles.Template("hall_prefab/Empty_FC_ButtonLeft_Item.prefab");
        foreach (var contest in contests.OrderBy(contest => contest.cbSortID))
        {
            var name = TextLayout.Escape(contest.szTopName);
            dicLeftButtonsTagName[contest.wTopID] = name;
            _rules.SetName(contest.wTopID, name);
            if (!dicNewLeftTag.TryGetValue(contest.wTopID, out var tab))
            {
                dicNewLeftTag[contest.wTopID] = tab = template.Clone(GetHolon("Empty_FC_ButtonLeft_Content"));
                tab.Name = $"RankType{contest.wTopID}";
                Bind(tab, () => Choose(contest.wTopID));
            }
            tab.Find("Text_Name")!.GetComponent<Text>()!.Value = name;
        }
        if (contests.MinBy(contest => contest.cbSortID) is { } first) Choose(first.wTopID);
    }

    private void MarkTab()
    {
        foreach (var (top, tab) in dicNewLeftTag) tab.GetComponent<Button>()!.Interactable = top != CurSelectLeft;
        if (GetHolon("Empty_FC_ButtonLeft_Mask") is not { } mark || !dicNewLeftTag.TryGetValue(CurSelectLeft, out var chosen)) return;
        mark.SetParent(chosen, keepWorld: false);
        mark.SiblingIndex = 0;
        mark.Active = true;
    }

    /// <summary>Shows the list, the top payers or the rules.</summary>
    private void ShowPage()
    {
        var (isTycoons, isWealth) = (CurSelectLeft == ContestRules.Tycoons, CurSelectLeft == Wealth);
        GetHolon("Empty_FC_Instructions_bg")?.Active = showRule;
        GetHolon("Empty_FC_TuHRANK")?.Active = isTycoons && !showRule;
        GetHolon("Empty_FC_ScrollViewArea")?.Active = !isTycoons && !showRule;
        GetHolon("Button_FC_Rule")?.Active = !isWealth && !showRule;
        GetHolon("Empty_FC_imageUp")?.Active = !isTycoons && !isWealth && !showRule;
        GetHolon("Empty_FC_TxtAward")?.Active = !isWealth;
        Write("Empty_FC_TxtScore", isWealth ? "财富" : "积分");
        Write("Empty_FC_Instructions_Tag", _rules.TitleOf(CurSelectLeft));
        Write("Empty_FC_Instructions", _rules.TextOf(CurSelectLeft));
    }

    private void ShowPeriod()
    {
        var (title, now, last) = Periods[CurSelect];
        Write("Text_FC_ButtonUp", title);
        Write("Text_FC_Button_DayCur", now);
        Write("Text_FC_Button_DayLast", last);
        Write("Text_FC_ButtonRight", IsCur == 0 ? now : last);
        Slide("Empty_FC_ButtonUp_Mask", $"FC_Button_{CurSelect + 1}");
        Slide("Empty_FC_ButtonRight_Mask", IsCur == 0 ? "Empty_FC_Button_DayCur" : "Empty_FC_Button_DayLast");
    }

    /// <summary>Moves the selection mark to a button.</summary>
    private void Slide(string mark, string button)
    {
        if (GetHolon(button) is { } to) GetHolon(mark)?.TweenX(to.LocalPosition.X, 0.15);
    }

    private void RefreshList()
    {
        if (ListData is not { } lists) return;
        if (_filled != (CurSelectLeft, CurSelect, IsCur)) GetUIComponent<ScrollView>("Empty_FC_Scroll")?.ToTop();
        _filled = (CurSelectLeft, CurSelect, IsCur);
        var count = Math.Min(lists.cbItemCpunt[CurSelect, IsCur], (byte)Places);
        for (var i = 0; i < Places; i++)
        {
            _rows[i].Active = i < count;
            if (i < count) Fill(_rows[i], Parts, i + 1, lists.TopCatchFishItem[(CurSelect * 2) + IsCur, i]);
        }
        var place = lists.wMyTopNum[CurSelect, IsCur];
        if (loadOldChangeType)
        {
            Write("Empty_FC_MyRank", $"我的排名：{(place == 0 ? "未上榜" : place)}");
            Write("Empty_FC_MyScore", $"积分：{Util.NumberChageToWan(lists.wMyCatchFishScore[CurSelect, IsCur])}");
            return;
        }
        Fill(GetHolon("Empty_FC_MyItem")!, OwnParts, place, new()
        {
            wMemberOrder = Me.m_MemberOrder, szNickName = Me.m_pNickName, lCatchFish = lists.wMyCatchFishScore[CurSelect, IsCur],
        });
    }

    /// <param name="place">Place in the list, or 0 for a player who isn't in it.</param>
    private void Fill(SceneObject row, RowParts parts, int place, tagTopCatchFishItem who)
    {
        ShowPlace(row, parts, place);
        Write(row, parts.Vip, $"{who.wMemberOrder}");
        Write(row, parts.Name, TextLayout.Escape(who.szNickName));
        Write(row, parts.Score, Util.NumberChageToWan(who.lCatchFish));
        // The contest of top payers has other prizes, and the wealth ranking has none.
        var hasAward = place is > 0 and <= Places && CurSelectLeft is not (Wealth or ContestRules.Tycoons);
        var award = hasAward ? AwardData?.TopCatchFishAward[CurSelect, place - 1] : null;
        row.Find(parts.Award)!.Active = row.Find(parts.Count)!.Active = award is { lAwardCount: > 0 };
        if (award == null) return;
        row.Find(parts.Award)!.GetComponent<Image>()!.Sprite = Bundles.Sprite($"ui_捕鱼大赛/{(award.bScore ? 13 : 12)}");
        Write(row, parts.Count, award.bScore ? Util.NumberChageToWan(award.lAwardCount) : $"{award.lAwardCount}元京东卡");
    }

    /// <summary>Shows the place as a number, or as a medal for the first three.</summary>
    private static void ShowPlace(SceneObject row, RowParts parts, int place)
    {
        var (medal, number) = (row.Find(parts.Medal)!, row.Find(parts.Place)!);
        medal.Active = place is > 0 and <= 3;
        number.Active = !medal.Active;
        if (medal.Active) medal.GetComponent<Image>()!.Sprite = Bundles.Sprite($"ui_捕鱼大赛/level{place}");
        else Write(row, parts.Place, place == 0 ? "未上榜" : $"{place}");
    }

    private sealed record RowParts(string Medal, string Place, string Vip, string Name, string Score, string Award, string Count);
}
