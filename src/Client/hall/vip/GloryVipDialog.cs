using Engine;
using static Protocol.CMD_User_Service;

namespace Client.Hall;

/// <summary>
/// The hall of glory: a membership for a number of days, with points that are earned by tasks and spent on boxes. The server sends the list of
/// pages, and the content of each when it is opened.
/// </summary>
public sealed partial class GloryVipDialog() : ClaimPanel("Empty_GloryVip_Bg")
{
    private const byte RankPage = 1;
    private const int TaskFunction = 2;
    private const int BoxFunction = 3;

    /// <summary>Number of the function that puts runes on and off. It gives no award.</summary>
    internal const int RuneFunction = 4;

    /// <summary>Page of the shop with glory cards.</summary>
    private const int CardPage = 9;

    private static readonly Dictionary<int, (string Title, string Root)> Pages = new()
    {
        [RankPage] = ("荣誉排行", "Empty_GloryVip_Rank"),
        [2] = ("任务", "Empty_GloryVip_Task"),
        [3] = ("商店", "Empty_GloryVip_ShopRoot"),
        [4] = ("翅膀", "Empty_GloryVip_Wing"),
        [5] = ("炮台", "Empty_GloryVip_Cannon"),
        [6] = ("符石", "Empty_GloryVip_Runes"),
    };

    protected override double SecondsToClose => 0.4;

    private readonly Dictionary<int, SceneObject> dicGloryTag = [];
    private int curSelectIndex;

    /// <summary>Glory points that the player can spend.</summary>
    private long _score;

    public void OnSelectGloryType(int index)
    {
        ShowBoxAward();
        if (Pages.TryGetValue(curSelectIndex, out var old) && GetHolon(old.Root) is { LocalScale.X: > 0 } left)
        {
            LeavePage(left, () =>
            {
                // It may still be growing.
                Tween.KillTarget(left);
                left.LocalScale = default;
                Empty_GloryVip_Shop?.Destroy();
            });
        }
        curSelectIndex = index;
        (_ranking, _taskMode, _rune) = (0, Daily, 0);
        RequestSceneGloryData(index);
        foreach (var (id, tab) in dicGloryTag) tab.GetComponent<Button>()!.Interactable = id != index;
        if (dicGloryTag.TryGetValue(index, out var chosen) && GetHolon("Empty_GloryVipType_Select") is { } mark)
        {
            // The mark is drawn between the button's background and its text.
            mark.SetParent(chosen, keepWorld: false);
            mark.SiblingIndex = 1;
            mark.Active = true;
        }
        if (Pages.TryGetValue(index, out var page)) Write("Text_GloryVipType", page.Title);
    }

    public void OnAddGloryVipDay()
    {
        (Me.bOpenInShop, Me.nCurOutShopTagId) = (false, CardPage);
        Leave(HallButtonClick.Shop);
    }

    public void ShowOrHideRule(bool show) => ShowPart("Empty_GloryVip_Rule", show);

    protected override void OnFirstRun()
    {
        RequestSceneGloryData(0);
        Follow(() => Write("Text_GloryVip_MyVip", $"贵族{Me.m_MemberOrder}"));
    }

    /// <summary>Also loads the ranking, because only that answer contains the remaining days and the points, which each page shows.</summary>
    protected override void LoadPageAgain()
    {
        base.LoadPageAgain();
        if (curSelectIndex == RankPage) return;
        AskAside<CMD_GP_LoadGloryVipResult>(new CMD_GP_LoadGloryVip { cbTabIndex = RankPage }, page =>
        {
            if (page.GloryTopCount is { } mine) ShowHeader(mine);
        });
    }

    protected override void OnClaimed(CMD_GP_RewardFuntionResult result, Award award)
    {
        switch (result.wFuntionID)
        {
            case TaskFunction: TaskClaimed(result, award); break;
            case BoxFunction: OpenBox(result.wRecordIndex[0], award); break;
            case RuneFunction when result.cbEquipInfoCount > 0: RefreshRunes(result.EquipInfo[0].i64EquipValue, result.wRecordIndex[0] == 1); break;
        }
    }

    private void RequestSceneGloryData(int sceneId) =>
        AskForPage<CMD_GP_LoadGloryVipResult>(new CMD_GP_LoadGloryVip { cbTabIndex = (byte)sceneId }, RefreshGloryItem);

    /// <summary>Shows the content of a page. Answers for another page than the open one are ignored.</summary>
    private void RefreshGloryItem(CMD_GP_LoadGloryVipResult page)
    {
        if (page.cbTabIndex == 0) GenerateGloryTagItems(page.GloryTabConfig);
        if (page.GloryTopCount is { } mine) ShowHeader(mine);
        if (page.cbTabIndex != curSelectIndex || !Pages.TryGetValue(curSelectIndex, out var shown)) return;
        switch (page)
        {
            case { GloryTopCount: { } top }: GenerateRankPanel(top); break;
            case { GloryTaskCount: { } tasks }: GenerateTaskPanel(tasks); break;
            case { GloryShopCount: { } shop }: GenerateShopTypeItems(shop); break;
            case { GloryWingCount: { } wings }: GenerateWingTypeItems(wings); break;
            case { GloryCannonCount: { } cannons }: GenerateCannonTypeItems(cannons); break;
            case { GloryRunesCount: { } runes }: GenerateRunesTypeItems(runes); break;
        }
        // A page that loads again stays as it is.
        if (GetHolon(shown.Root) is not { LocalScale.X: 0 } root) return;
        root.LocalScale = new(0.9f, 0.9f, 1);
        root.GetBelow<ScrollView>()?.ToTop();
        root.TweenScale(1, 0.2).Ease(Ease.OutBack);
    }

    private void GenerateGloryTagItems(tagGloryTabConfig[] tabs)
    {
        if (dicGloryTag.Count > 0 || tabs.Length == 0) return;
        var template = Bundles.Template("hall_prefab/Empty_GloryVip_List_Item.prefab");
        foreach (var tab in tabs)
        {
            var item = template.Clone(GetHolon("Empty_GloryVip_LeftContent"));
            item.Name = $"GloryVip_Tab{tab.cbTabID}";
            Write(item, "Text_GloryVip_Name", tab.szGloryName);
            Bind(item, () => OnSelectGloryType(tab.cbTabID));
            dicGloryTag.TryAdd(tab.cbTabID, item);
        }
        OnSelectGloryType(tabs[0].cbTabID);
    }

    private void ShowHeader(tagGloryTop mine)
    {
        Write("Text_GloryVip_Time", mine.nGloryVipDay < 1 ? "0" : $"{mine.nGloryVipDay}天");
        ShowScore(mine.i64GloryScore);
    }

    private void ShowScore(long score)
    {
        _score = score;
        Write("Text_GloryVip_GloryPoint", $"{score}");
    }
}
