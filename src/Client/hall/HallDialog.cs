using Client.Framework;
using Client.Ui;
using Engine;
using static Protocol.CMD_GC_USER;

namespace Client.Hall;

/// <summary>
/// Opens the panels of the hall. They are asked for by their index, or by a template that comes under the panel's own answer;
/// they stay usable while the hall is hidden. Tells of friends, too.
/// </summary>
public sealed class HallDialog : HallBase
{
    public CallBackHallSound? CallBackHallSound { get; set; }

    /// <summary>Asks for the template of a panel, which opens it when it comes.</summary>
    public void OnButtonClick(int nBtnId)
    {
        if (nBtnId < 0 || nBtnId > 255 || HallPanelKind.Of((HallButtonClick)nBtnId) is not { } kind)
        {
            Log.Info("not ButtonClick");
            return;
        }
        Log.Info($"panel {(HallButtonClick)nBtnId}");
        SendMsg(new HunkAssetRes(true, 19001, "hall_prefab", kind.Template + ".prefab", kind.ReplyId));
    }

    protected override void OnCreated()
    {
        On(HallMessages.OpenDialog, OnButtonClick);
        On(HallMessages.FriendAsked, ReceiveApply);
        On(HallMessages.FriendWrote, ReceiveFriendOnChatResult);
        On(HallMessages.FriendWroteBefore, line => HallDataMgr.Instance.AddDicOffLineChatContents($"{line.dwSenderID}", LineOf(line)));
        foreach (var kind in HallPanelKind.All) On<HunkAssetResBack>(kind.ReplyId, RequestPanel);
    }

    private void RequestPanel(HunkAssetResBack msg)
    {
        var kind = HallPanelKind.OfReply(msg.msgId)!;
        if (msg.value is not [SceneObject template, ..] || kind.Component == null || ComponentNames.Find(kind.Component) is not { } type)
        {
            GlobalTip.Instance?.ShowFlyTips("未开放");
            return;
        }
        var open = Object.Find(kind.Template);
        if (open != null && kind.Index == HallButtonClick.Broadcast) return;
        open?.DestroyNow();

        var dialog = Util.Instantiate(template);
        dialog.SetParent(Object, keepWorld: false);
        dialog.LocalScale = System.Numerics.Vector3.One;
        // A template may bring its dialog along, with settings of its own.
        var panel = dialog.GetComponent<HallPanel>() ?? (HallPanel)dialog.AddComponent(type);
        panel.CallBackHallSound = CallBackHallSound;
        panel.Blurs = kind.Over ? null : GameCamera.MainCamera;
        panel.Show();
    }

    private static void ReceiveApply(CMD_GC_ApplyForNotify apply) =>
        GlobalTip.Instance?.ShowFlyTips($"{TextLayout.Escape(apply.szNickName)}申请添加您为好友！");

    private static void ReceiveFriendOnChatResult(CMD_GC_RespondUserChatNotify line)
    {
        var data = HallDataMgr.Instance;
        data.AddDicOnLineChatContents($"{line.dwSenderID}", LineOf(line));
        var friend = data.m_FriendInfo.GetValueOrDefault(line.dwSenderID);
        if (data.friendOfCurrentChatting?.dwUserID == line.dwSenderID) return;
        GlobalTip.Instance?.ShowFlyTips($"{TextLayout.Escape(friend?.szNickName ?? $"{line.dwSenderID}")}发来一条消息！{TextLayout.Escape(line.szMessageContent)}");
    }

    private static ChatContents LineOf(CMD_GC_RespondUserChatNotify line) => new($"{line.dwSenderID}", line.szMessageContent);
}
