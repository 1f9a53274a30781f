/*
 * Turns messages into dialogs and tips. OnCreated subscribes to requests for dialogs, to the
 * replies that bring their templates, and to friends' messages. A request goes through
 * HallPanelKind.Of to Dialogs.Open; the template that arrives later goes to Dialogs.Show.
 */
using Client.Framework;
using Client.Ui;
using Engine;
using static Protocol.CMD_GC_USER;

namespace Client.Hall;

/// <summary>Opens the hall's dialogs, also for messages that ask for one by its number. Announces messages and requests from friends, too.</summary>
public sealed class HallDialog : HallBase
{
    public CallBackHallSound? CallBackHallSound { get; set; } = Dialogs.PlayInHall;

    public void OnButtonClick(int nBtnId)
    {
        // The range is tested before the cast, so 256 or -1 never reaches the table. A number
        // without a row ends here too.
        if (nBtnId is < 0 or > 255 || HallPanelKind.Of((HallButtonClick)nBtnId) is not { } kind)
        {
            Log.Info("not ButtonClick");
            return;
        }
        Log.Info($"panel {(HallButtonClick)nBtnId}");
        Dialogs.Open(kind);
    }

    protected override void OnCreated()
    {
        // The lambda reads CallBackHallSound at each sound, so a callback that Hall assigns later
        // still takes effect.
        Dialogs.OpenOver(Object, inRoom: false, sound => CallBackHallSound?.Invoke(sound));
        On(HallMessages.OpenDialog, OnButtonClick);
        foreach (var kind in HallPanelKind.All)
            foreach (var reply in new[] { kind.Reply, kind.RoomReply })
                if (reply != 0) On<HunkAssetResBack>(reply, template => Dialogs.Show(kind, template.value));
        On(HallMessages.FriendAsked, ReceiveApply);
        On(HallMessages.FriendWrote, ReceiveFriendOnChatResult);
        On(HallMessages.FriendWroteBefore, line => HallDataMgr.Instance.AddDicOffLineChatContents($"{line.dwSenderID}", LineOf(line)));
    }

    /// <summary>Announces a friend request. The server repeats waiting ones on each new connection; the player knows these already.</summary>
    private static void ReceiveApply(CMD_GC_ApplyForNotify apply)
    {
        // Silent only if a different request is stored under this number; finding this same one
        // does not stop the tip.
        if (HallDataMgr.Instance.m_ApplyFriend.TryGetValue(apply.dwRequestID, out var waiting) && waiting != apply) return;
        GlobalTip.Instance?.ShowFlyTips($"{TextLayout.Escape(apply.szNickName)}申请添加您为好友！");
    }

    private static void ReceiveFriendOnChatResult(CMD_GC_RespondUserChatNotify line)
    {
        var data = HallDataMgr.Instance;
        data.AddDicOnLineChatContents($"{line.dwSenderID}", LineOf(line));
        var friend = data.m_FriendInfo.GetValueOrDefault(line.dwSenderID);
        // The line is already stored by now; only the tip is dropped for the friend being chatted
        // with. Without an open chat the comparison is false, and the tip appears.
        if (data.friendOfCurrentChatting?.dwUserID == line.dwSenderID) return;
        GlobalTip.Instance?.ShowFlyTips($"{TextLayout.Escape(friend?.szNickName ?? $"{line.dwSenderID}")}发来一条消息！{TextLayout.Escape(line.szMessageContent)}");
    }

    private static ChatContents LineOf(CMD_GC_RespondUserChatNotify line) => new($"{line.dwSenderID}", line.szMessageContent);
}
