using Client.Ui;
using static Protocol.CMD_GC_USER;
using static Protocol.CMD_User_Service;

namespace Client.Hall;

// Server messages for the main screen.
public sealed partial class Main
{
    private const long ReliefLimit = 1_000;

    private bool _reliefOffered;

    private void HallBrocastMsg(string text)
    {
        if (HallIsShown) GetUIComponent<BrocastItem>("Hall_Broadcast_ShowMessage")?.StartRollMsg(text);
    }

    private void ReceiveNotice(CMD_GP_RealTimeNoticeResult notice)
    {
        Session.m_cbSeeEmailCount = notice.cbSeeEmail;
        UpdateMailSee();
    }

    /// <summary>Shows the quiz button in the hall. At a table, the table shows its own.</summary>
    private void ReceiveAnswer(tagActivityAnswer question) =>
        QuizButton.Offer(HallIsShown ? GetHolon("Activity_Answer") : null, question, atTable: false);

    /// <summary>Opens the relief dialog for a player with next to no gold. It opens again only after the player has had more.</summary>
    private void OfferRelief()
    {
        if (!HallIsShown) return;
        var isPoor = Me.m_UserScore + Me.m_UserInsure < ReliefLimit;
        if (isPoor && !_reliefOffered) Dialogs.Open(HallButtonClick.Charity);
        _reliefOffered = isPoor;
    }

    private static void ReceiveActivityList(CMD_GP_ActivityInfo list)
    {
        foreach (var activity in list.ActivityStatus) HallDataMgr.Instance.activityInfo[activity.wActivityID] = activity;
    }

    private static void ReceiveUserData(CMD_GP_UserActiveData result)
    {
        if (result.lResultCode != 0) GlobalTip.Instance?.ShowFlyTips(result.szDescribeString);
    }
}
