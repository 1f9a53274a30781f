/*
 * Asks for the notices in OnFirstRun, rebuilds the headers when the answer arrives, and shows the
 * text of one notice at a time. ReceiveNoticeList stores the list before it selects a header,
 * because SelectTabHeader looks the notice up by index in the stored list. While tabIndex is -1
 * nothing is selected, and OnClickJoin does nothing.
 */
using Client.Framework;
using Client.Ui;
using Engine;
using static Protocol.CMD_User_Service;

namespace Client.Hall;

/// <summary>The operator's notices: a list of titles, and the text of the selected one.</summary>
public sealed class GongGaoDialog() : ServicePanel("Empty_PN_Bg")
{
    private const byte InLogin = 1;
    private const byte InHall = 2;

    private CMD_GP_NoticeInfo noticeInfo = new();
    private SceneObject? LastObj;
    private int tabIndex = -1;

    /// <summary>Opens the web page of the selected notice.</summary>
    public void OnClickJoin()
    {
        if (tabIndex >= 0 && noticeInfo.tagNoticeStatus[tabIndex].szNoticeImageLink is { Length: > 0 } page) GlobalTip.Instance?.ShowWeb(page);
    }

    /// <summary>Converts a notice from the server, in which "@" stands for a new line.</summary>
    internal static string StrHandle(string content) => content.Replace('@', '\n') + "\n";

    protected override void OnFirstRun() => AskForPage<CMD_GP_NoticeInfo>(new CMD_GP_LoadNoticeInfo
    {
        dwNoticeChannelID = Me.m_Channel,
        cbSceneType = Session.m_bStartGame == GameState.Login ? InLogin : InHall,
    }, ReceiveNoticeList);

    private void ReceiveNoticeList(CMD_GP_NoticeInfo notices)
    {
        // Finds the open notice again by its ID, since its place may have changed: moved from 2 to
        // 0, it gives 0. A notice that is gone gives -1, which Max turns into 0. This reads the
        // old list, so it must run before noticeInfo is replaced.
        var open = tabIndex < 0 ? 0 : Math.Max(0, Array.FindIndex(notices.tagNoticeStatus, notice => notice.wNoticeID == noticeInfo.tagNoticeStatus[tabIndex].wNoticeID));
        noticeInfo = notices;
        tabIndex = -1;
        var headers = GetHolon("Empty_PN_Content");
        Util.ClearChild(headers);
        for (var i = 0; i < notices.tagNoticeStatus.Length; i++)
        {
            // The handler needs a copy of i, because the loop has a single i that has moved on by
            // the time of a click.
            var (index, header) = (i, Bundles.Template("hall_prefab/Empty_PN_Item.prefab").Clone(headers));
            header.GetBelow<Text>()?.Value = notices.tagNoticeStatus[i].szNoticeName;
            Bind(header, () => SelectTabHeader(index, header));
        }
        if (notices.tagNoticeStatus.Length > 0) SelectTabHeader(open, headers!.Children[open]);
    }

    private void SelectTabHeader(int index, SceneObject obj)
    {
        Rows.Choose(ref LastObj, obj);
        tabIndex = index;
        var notice = noticeInfo.tagNoticeStatus[index];
        Write("Empty_PN_NoticeContent", StrHandle(notice.szNoticeDescribe));
        GetHolon("Empty_PN_Join")?.Active = notice.szNoticeImageLink != "";
        GetUIComponent<ScrollView>("Empty_PN_Scroll")?.ToTop();
    }
}
