/*
 * Shows how long the player was away and what the reward is at the player's noble level, and
 * requests the payout. ShowReward, run through Follow, fills in the level, multiple and gold and
 * then calls RefreshOfflineTime, which writes the clock and unlocks the buttons. A successful
 * request repeats only that last step.
 */
using Client.Tables;
using Engine;
using static Protocol.CMD_User_Service;

namespace Client.Hall;

/// <summary>Gold for the time away from the game. Nobles get a multiple.</summary>
public sealed class OfflineRewardDialog() : ServicePanel("Empty_OR_Bg")
{
    private const int BasicGold = 5_000;

    public void SendGetAward(string button) => Ask<CMD_GP_OffLineAwardResult>(new CMD_GP_QueryOffLineAward(), _ => RefreshOfflineTime());

    public void ShowVipPage() => Leave(HallButtonClick.Vip);

    protected override void OnFirstRun()
    {
        RefreshVipMuilt();
        Follow(ShowReward);
    }

    private void ShowReward()
    {
        var isNoble = Me.m_MemberOrder > 0;
        // Level 0 is treated as level 1 here, so a player who isn't noble sees what the first
        // level would bring.
        var level = Math.Max((int)Me.m_MemberOrder, 1);
        var times = Define.VipMulti.GetValueOrDefault(level, 1);
        GetHolon("Empty_OR_VipTip")?.Active = !isNoble;
        GetHolon("Empty_OR_Button_Vip")?.Active = isNoble;
        Write("Empty_OR_VIP_Level", $"{level}");
        Write("Empty_OR_VIP_Multiple", $"{times}倍");
        Write("Empty_OR_Txt_Vip", $"{times * BasicGold}");
        // Has to come before the assignment below, which overrides the state that this call gives
        // the Get button.
        RefreshOfflineTime();
        // Nobles have a button of their own. The server refuses a request that comes too early.
        GetUIComponent<Button>("Empty_OR_Button_Get")?.Interactable = !isNoble;
    }

    /// <summary>Shows the time away. The reward is available after two hours.</summary>
    private void RefreshOfflineTime()
    {
        // A negative time counts as zero. The hours are total hours, so whole days are included:
        // 90,061 seconds are shown as 25, 1 and 1.
        var away = TimeSpan.FromSeconds(Math.Max(0, Me.OffLineTimes));
        var hours = (int)away.TotalHours;
        Write("Empty_OR_Time_Hour", $"{hours}");
        Write("Empty_OR_Time_Minute", $"{away.Minutes}");
        Write("Empty_OR_Time_Second", $"{away.Seconds}");
        // Only whole hours count: 7,199 seconds give 1 and leave the buttons disabled, 7,200 give
        // 2 and enable them.
        foreach (var button in new[] { "Empty_OR_Button_Get", "Empty_OR_Button_Vip" })
            if (GetUIComponent<Button>(button) is { } take) (take.Enabled, take.Interactable) = (true, hours > 1);
    }

    private void RefreshVipMuilt()
    {
        // Row 0 is the offer without nobility, with a fixed multiple of 1. A level that is missing
        // in the table also gets 1.
        for (var level = 0; level < Define.VipMulti.Count - 1; level++)
        {
            Write($"Empty_OR_VIP{level}", level == 0 ? "免费领取" : $"贵族{level}");
            Write($"Empty_OR_Txt{level}", level == 0 ? "1倍" : $"{Define.VipMulti.GetValueOrDefault(level, 1)}倍");
        }
    }
}
