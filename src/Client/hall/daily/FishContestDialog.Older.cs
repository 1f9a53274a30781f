using Engine;
using static Protocol.CMD_User_Service;

namespace Client.Hall;

// The older layout of the contests: three of them, with a page for each period and one for the rules.
public sealed partial class FishContestDialog
{
    private const int RulesPage = 3;
    private const int OldContests = 3;

    private static readonly string[] OldPeriods = ["Day", "Week", "Month"];

    /// <summary>Shows another contest on the same page.</summary>
    public void SwitchTypePage(int contest)
    {
        CurSelectLeft = contest;
        for (var i = 1; i <= OldContests; i++) GetHolon($"FC_Mask_{i}")?.Active = i == contest;
        ShowOldRules();
        Load(contest);
    }

    public void SwitchPage(int page)
    {
        ShowOldPage(page);
        if (page != RulesPage) RefreshList();
    }

    /// <summary>Switches between the current and the last period.</summary>
    public void CurOrLastChange()
    {
        IsCur = 1 - IsCur;
        ShowOldHalf();
        RefreshList();
    }

    private void InitOldChangeType()
    {
        ShowOldPage(0);
        ShowOldHalf();
        SwitchTypePage(1);
    }

    private void ShowOldPage(int page)
    {
        for (var i = 0; i <= RulesPage; i++)
        {
            GetUIComponent<Button>($"Empty_FC_ButtonLeft_{i}")?.Interactable = i != page;
            if (i < RulesPage) GetHolon($"Empty_FC_ButtonGroup_{i}")?.Active = i == page;
        }
        GetHolon("Empty_FC_ScrollViewArea")?.Active = page != RulesPage;
        GetHolon("Empty_FC_Instructions")?.Active = page == RulesPage;
        // While the rules are open, lists that arrive are shown for the day.
        CurSelect = page % RulesPage;
    }

    private void ShowOldHalf()
    {
        foreach (var period in OldPeriods)
        {
            GetUIComponent<Button>($"Empty_FC_Button_{period}Cur")?.Interactable = IsCur != 0;
            GetUIComponent<Button>($"Empty_FC_Button_{period}Last")?.Interactable = IsCur != 1;
        }
    }

    private void ShowOldRules()
    {
        Write("Empty_FC_Instructions", _rules.TextOf(CurSelectLeft));
    }

    /// <summary>Converts the top payers to a list of today, because they have no page of their own in this layout.</summary>
    private static CMD_GP_UserCatchFishTop ListOf(tagActivityRechargeTop top)
    {
        var list = new CMD_GP_UserCatchFishTop();
        (list.wMyTopNum[0, 0], list.wMyCatchFishScore[0, 0]) = (top.wRankID, top.nMyPayValue);
        list.cbItemCpunt[0, 0] = (byte)Math.Min(Places, top.RechargeTopInfo.Length);
        foreach (var (i, who) in top.RechargeTopInfo.Take(Places).Index())
            list.TopCatchFishItem[0, i] = new() { wMemberOrder = who.wMemberOrder, szNickName = who.szNickName, lCatchFish = who.nPayValue };
        return list;
    }
}
