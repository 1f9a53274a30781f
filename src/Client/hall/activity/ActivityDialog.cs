using Client.Boot;
using Client.Ui;
using Engine;
using static Protocol.CMD_User_Service;

namespace Client.Hall;

/// <summary>The older list of activities: a tab for each, with a picture that leads to the activity.</summary>
public sealed class ActivityDialog() : HallPanel("Panel_Activity")
{
    // Special values of cbPanelOpenType. The others are just numbers of hall panels.
    private const byte FirstPay = 12, WebPage = 255;

    private readonly List<tagActivityParameter> activityInfo = new(10);
    private int tabIndex = -1;
    private int m_nCurSelect = -1;

    private static CAccountData Me => HallDataMgr.Instance.m_accountData;

    public void SelectTabHeader(int index)
    {
        if (index == tabIndex) return;
        Mark(tabIndex, false);
        tabIndex = index;
        Mark(index, true);
        if (GetUIComponent<Image>("Image_Activity_Content") is not { } picture) return;
        var activity = activityInfo[index];
        // Activities without a picture on the web have one in the hall.
        picture.Sprite = Hall.Instance?.GetHallAtlas($"ActivityList{activity.wActivityID}");
        picture.SetActive(picture.Sprite != null);
        WebImageDataMgr.Instance.RequestSprite(activity.szActivityLink, sprite =>
        {
            if (!picture.IsAlive || tabIndex != index) return;
            picture.Sprite = sprite;
            picture.SetActive(true);
        });

        void Mark(int tab, bool on)
        {
            if (tab < 0 || GetHolon($"Empty_ActivityHeaderItem_{tab + 1}") is not { } header) return;
            header.Find("Empty_ActivityHeaderItem_Selected")!.Active = on;
            header.Find("Empty_ActivityHeaderItem_Unselected")!.Active = !on;
        }
    }

    /// <summary>Opens a page: 0 for the activities, 1 for the notices.</summary>
    public void SwitchTabPage(int index)
    {
        if (index == m_nCurSelect) return;
        m_nCurSelect = index;
        foreach (var name in new[] { "Button_0_1", "Button_1_0", "ScrollView_Activity", "Image_Activity_Content" }) GetHolon(name)?.Active = index == 0;
        foreach (var name in new[] { "Button_1_1", "Button_0_0", "Panel_Grid_Content_Gonggao", "Image_Gonggao_Content" }) GetHolon(name)?.Active = index == 1;
        GetUIComponent<ScrollView>("ScrollView_Activity")?.ToTop();
    }

    public void OnClick1() => SwitchTabPage(0);

    public void OnClick2() => SwitchTabPage(1);

    /// <summary>Opens the panel or web page of the activity.</summary>
    public void OnClickJoin()
    {
        if (activityInfo.ElementAtOrDefault(tabIndex) is not { } activity)
        {
            GlobalTip.TellNoData();
            return;
        }
        if (activity.cbPanelOpenType == WebPage)
        {
            if (activity.szActivityImageLink != "") GlobalTip.Instance?.ShowWeb(activity.szActivityImageLink);
            return;
        }
        Object.Destroy();
        // Makes the activity centre open with this activity.
        (Me.bOpenInActivity, Me.nCurOutActivityID) = (false, activity.wActivityID);
        JumpArea(activity.cbPanelOpenType);
    }

    public void JumpArea(byte area)
    {
        if (area == FirstPay && !HallDataMgr.Instance.AllowFirstPay) area = 0;
        if (area == 0) (Me.bOpenInShop, Me.nCurOutShopTagId) = (true, 1);
        Dialogs.Open((HallButtonClick)area);
    }

    protected override void OnFirstRun()
    {
        foreach (var (i, header) in GetHolon("Panel_Grid_Content_Activity")!.Children.Index())
        {
            header.Active = false;
            header.Find("Empty_ActivityHeaderItem_Selected")!.Active = false;
            Bind(header.Find("Empty_ActivityHeaderItem_Unselected"), () => SelectTabHeader(i));
        }
        SwitchTabPage(0);
        GetHolon("Image_Activity_Content")?.Active = false;
        AskForPage(new CMD_GP_LoadActivityInfo { dwActivityChannelID = Me.m_Channel }, answer =>
        {
            var open = activityInfo.ElementAtOrDefault(tabIndex)?.wActivityID;
            activityInfo.Clear();
            foreach (var list in answer[..^1]) ReceiveActivityList(list.Read<CMD_GP_ActivityInfo>());
            ReceiveActivityListEnd(Math.Max(0, activityInfo.FindIndex(activity => activity.wActivityID == open)));
        });
    }

    /// <summary>
    /// Adds the listed activities. The first payment is left out for players who have already made it, and everything else while a store reviews
    /// the game.
    /// </summary>
    private void ReceiveActivityList(CMD_GP_ActivityInfo list) => activityInfo.AddRange(list.ActivityStatus.Where(activity =>
        activity.cbPanelOpenType == FirstPay ? HallDataMgr.Instance.AllowFirstPay : !AppConst.IsShenHe));

    private void ReceiveActivityListEnd(int open)
    {
        var headers = GetHolon("Panel_Grid_Content_Activity")!.Children;
        foreach (var (header, activity) in headers.Zip(activityInfo))
        {
            header.Active = true;
            Write(header, "Text", activity.szTaskName);
        }
        if (activityInfo.Count > 0) SelectTabHeader(open);
    }
}
