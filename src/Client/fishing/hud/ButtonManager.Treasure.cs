using System.Runtime.CompilerServices;
using Client.Framework;
using Client.Tables;
using Client.Ui;
using Engine;
using Protocol;
using static Protocol.CMD_FishRedPacketServer;

namespace Client.Fishing.GameFishRedPackage;

// The treasure search, which is earned by valuable catches. Their total value decides which treasures can be found.
public partial class ButtonManager
{
    private const int Treasures = 6;

    private OfferCard? _treasureCard;

    /// <summary>Whether the card has told the player of the search that is due.</summary>
    private bool _isSearchTold;

    private SceneObject? SearchTreasurePage;

    /// <summary>Whether the player has chosen among the treasures that were earned. Until then, the best of them is selected.</summary>
    private bool _isTreasureChosen;

    /// <summary>The player's progress towards the next search, and its prizes.</summary>
    public CMD_S_UserAwardLotteryInfo? SearchInfo { get; private set; }

    /// <summary>Index of the selected treasure, 0 to 5.</summary>
    public byte CurSelect { get; private set; }

    /// <summary>Whether more valuable catches are needed for a search.</summary>
    private bool IsSearchFar => SearchInfo is not { } info || info.nCatchAwardFishCount < info.nAwardStartCount;

    /// <summary>Whether the card slides out for each valuable catch, or only when the search has been earned.</summary>
    protected virtual bool TellsGoodCatches => true;

    /// <summary>Called after a search, with the number of catches that the next one needs.</summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    public virtual void RefreshStartAwardCount(int count)
    {
    }

    /// <summary>For scripts: called in the 3D room with the number of valuable catches and their total value.</summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    public void RefreshMySearchInfo(int count, long score)
    {
    }

    /// <summary>Shows on the page which fish count as valuable.</summary>
    protected virtual void ShowGoodFish(SceneObject page)
    {
    }

    private void InitAwardTip()
    {
        _treasureCard = CardOf("GetAward_bg");
        Bind("Button_LuckDraw", () =>
        {
            if (_treasureCard is { IsOut: true }) _treasureCard.Slide(false);
            else ShowAwardTip();
        });
        Bind("GetAward_bg", ShowSearchTreasure);
    }

    /// <summary>Keeps the search, with its gold in the coins of this room.</summary>
    private void UpdateSearchTeartureInfo(CMD_S_UserAwardLotteryInfo info)
    {
        info.m_i64CatchAwardFishScore = SeatItem.InCoins(info.m_i64CatchAwardFishScore);
        for (var tier = 0; tier < Treasures; tier++)
        {
            info.nCondition[tier] = (int)SeatItem.InCoins(info.nCondition[tier]);
            for (var i = 0; i < Treasures; i++)
                info.nGoodsCount[tier, i] = (int)SeatItem.Shown(info.nGoodsID[tier, i], info.nGoodsCount[tier, i]);
        }
        SearchInfo = info;
        if (_treasureCard is { IsOut: true }) ShowAwardTip();
        RefreshSearchPage();
    }

    private void RefreshSearchItemInfo(CMD_S_ReachInfo reached)
    {
        if (SearchInfo is not { } info) return;
        info.nCatchAwardFishCount = reached.nCatchCount;
        info.nAwardStartCount = reached.nReachCount;
        info.m_i64CatchAwardFishScore = SeatItem.InCoins(reached.lCatchScore);
        if (TellsGoodCatches || _treasureCard is { IsOut: true } || (!IsSearchFar && !_isSearchTold)) ShowAwardTip();
        _isSearchTold = !IsSearchFar;
        RefreshSearchPage();
    }

    private void ShowAwardTip()
    {
        if (SearchInfo is not { } info || _treasureCard is not { Object: var card }) return;
        if (!_treasureCard.IsOut) Ahead.Show("fish_redpackage_prefab/Empty_SearchTreasure.prefab");
        _treasureCard.Slide(true);
        Say(card, "num_txt", $"{info.m_i64CatchAwardFishScore}");
        Say(card, "tip", IsSearchFar ? "奖金鱼" : "点击免费抽奖");
        foreach (var part in new[] { "progress_txt", "progress", "progress_bg" }) card.Find(part)!.Active = IsSearchFar;
        Say(card, "progress_txt", $"{info.nCatchAwardFishCount}/{info.nAwardStartCount}");
        card.Find("progress")!.GetComponent<Image>()!.FillAmount = Part(info.nCatchAwardFishCount, info.nAwardStartCount);
    }

    private static float Part(long have, long need) => need <= 0 ? 1 : (float)have / need;

    // ---- the page

    private void ShowSearchTreasure()
    {
        if (SearchTreasurePage.Lives() || SearchInfo is not { } info) return;
        _treasureCard?.Slide(false);
        SearchTreasurePage = OpenPage("Empty_SearchTreasure", HideSearchTreasure);
        if (SearchTreasurePage?.Find("bg") is not { } page) return;
        for (byte tier = 0; tier < Treasures; tier++)
        {
            var chosen = tier;
            page.Find($"bg1/select{tier + 1}")!.GetComponent<Button>()!.Clicked += () =>
            {
                _isTreasureChosen = !IsSearchFar;
                SelectAction(chosen);
            };
        }
        page.Find("Go")!.GetComponent<Button>()!.Clicked += GoClick;
        var help = SearchTreasurePage.Find("award_fish")!;
        help.Active = false;
        help.Find("bg2/close")!.GetComponent<Button>()!.Clicked += () => help.Active = false;
        ShowGoodFish(SearchTreasurePage);

        _isTreasureChosen = false;
        SelectAction(IsSearchFar ? (byte)0 : BestTreasure(info));
    }

    /// <summary>The best treasure that was earned, or the selected one if there is none.</summary>
    private byte BestTreasure(CMD_S_UserAwardLotteryInfo info)
    {
        var best = Array.FindLastIndex(info.nCondition, needed => needed <= info.m_i64CatchAwardFishScore);
        return best < 0 ? CurSelect : (byte)best;
    }

    /// <summary>Brings the open page up to date. The cannon may go on catching fish behind it.</summary>
    private void RefreshSearchPage()
    {
        if (!SearchTreasurePage.Lives() || SearchInfo is not { } info) return;
        var tier = IsSearchFar || _isTreasureChosen ? CurSelect : BestTreasure(info);
        if (tier != CurSelect) SelectAction(tier);
        else RefreshUIByAwardFish();
    }

    private void HideSearchTreasure() => SearchTreasurePage?.Destroy();

    private void SelectAction(byte tier)
    {
        if (SearchTreasurePage?.Find("bg") is not { } page || SearchInfo is not { } info) return;
        CurSelect = tier;
        for (var i = 0; i < Treasures; i++)
        {
            page.Find($"bg1/select{i + 1}")!.GetComponent<Image>()!.Sprite = GetButtonManagerSprite(i == tier ? "SearchTreasure18" : "SearchTreasure17");
            var goods = info.nGoodsID[tier, i];
            var prize = page.Find($"bg1/show{i + 1}")!;
            prize.GetComponent<Image>()!.Sprite = Hall.Hall.Instance?.GetHallAtlas($"property{goods}");
            Say(page, $"bg1/num{i + 1}", $"{info.nGoodsCount[tier, i]}");
            Say(page, $"bg1/name{i + 1}", Define.GoodsName(goods));
            Tween.KillTarget(prize);
            prize.LocalScale = new(1);
            new Sequence().Target(prize).Interval(i * 0.2).Append(prize.TweenScale(1.25f, 0.5)).Append(prize.TweenScale(1, 0.3));
        }
        RefreshUIByAwardFish();
    }

    /// <summary>Shows the bonus, and how much is missing for a search or for the selected treasure.</summary>
    private void RefreshUIByAwardFish()
    {
        if (SearchTreasurePage?.Find("bg") is not { } page || SearchInfo is not { } info) return;
        var (have, need) = IsSearchFar
            ? ((long)info.nCatchAwardFishCount, (long)info.nAwardStartCount)
            : (info.m_i64CatchAwardFishScore, info.nCondition[CurSelect]);
        Say(page, "cur_number", $"{info.m_i64CatchAwardFishScore}");
        page.Find("Go/objname")!.GetComponent<Image>()!.Sprite = GetButtonManagerSprite(IsSearchFar ? "SearchTreasure25" : "SearchTreasure10");
        Say(page, "progress/cur", $"{have}");
        Say(page, "progress/need", $"/{need}");
        page.Find("progress")!.GetComponent<Image>()!.FillAmount = Part(have, need);
    }

    private void GoClick()
    {
        if (SearchInfo is not { } info) return;
        if (IsSearchFar)
        {
            SearchTreasurePage?.Find("award_fish")?.Active = true;
            return;
        }
        var next = Array.FindIndex(info.nCondition, needed => needed > info.m_i64CatchAwardFishScore);
        if (next < 0) GoSearch();
        else
            GlobalTip.Instance?.ShowMessageBoxOkCanel($"仅差{info.nCondition[next] - info.m_i64CatchAwardFishScore}奖金就可以寻找{ExitDialog.GetAwardName((byte)next)}哦！是否继续寻找", GoSearch);
    }

    private void GoSearch()
    {
        if (SearchInfo is not { } info) return;
        if (info.m_i64CatchAwardFishScore < info.nCondition[CurSelect])
        {
            GlobalTip.Instance?.ShowFlyTips("您的当前的奖金数不足，请选择其他宝藏寻宝");
            return;
        }
        SendMsg(new MsgTwoIntArray(RoomMessages.TreasureStarts, Row(info.nGoodsID), Row(info.nGoodsCount)));
        HideSearchTreasure();

        int[] Row(int[,] table) => [.. Enumerable.Range(0, Treasures).Select(i => table[CurSelect, i])];
    }
}
