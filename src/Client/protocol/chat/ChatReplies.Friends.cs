using Client.Framework;
using Engine;
using static Protocol.CMD_GC_LOGON;
using static Protocol.CMD_GC_USER;

namespace Client.Chat;

// Friends, those who want to be, and what they write.
public sealed partial class ChatReplies
{
    private void AddFriends()
    {
        On<CMD_GC_UserFriendInfo>(1, 303, null, ReceiveFriends);
        Answer(132, HallMessages.FriendsOffered);
        Answer(203, HallMessages.FriendFound);
        On<CMD_GC_ApplyForNotify>(3, 201, null, ReceiveApply);
        On<CMD_GC_RespondNotify>(3, 202, null, static notice => Fly(TextLayout.Escape(notice.szNotifyContent)));
        On<CMD_GC_DeleteFriendNotify>(3, 206, null, notice =>
        {
            Data.m_FriendInfo.Remove(notice.dwFriendUserID);
            Tip?.HideLoadingTip();
            HallMessages.FriendsChanged.Send();
        });
        Pass(3, 200, null, HallMessages.FriendWrote);
        Pass(3, 214, null, HallMessages.FriendWroteBefore);
        Pass(3, 300, null, HallMessages.ChatEcho);
        Echo<CMD_GC_ApplyForFriendEcho>(301);
        Echo<CMD_GC_RespondFriendEcho>(302, success: HallMessages.FriendAnswered);
        Echo<CMD_GC_SearchByGameIDEcho>(303);
        Echo<CMD_GC_DeleteFriendEcho>(306);
    }

    private void Answer<T>(int sub, Message<T> message)
        where T : CMD_GC_SearchByGameIDResult, new() => On<T>(3, sub, null, found =>
    {
        Tip?.HideLoadingTip();
        message.Send(found);
    });

    private void Echo<T>(int sub, Message? success = null)
        where T : CMD_GC_UserChatEcho, new() => On<T>(3, sub, null, echo =>
    {
        Tip?.HideLoadingTip();
        Fly(echo.szDescribeString);
        if (echo.lErrorCode == 0) success?.Send();
    });

    /// <summary>The list only ever adds: who is no friend any more is told of by himself.</summary>
    private void ReceiveFriends(CMD_GC_UserFriendInfo friends)
    {
        foreach (var friend in friends.FriendInfo)
        {
            Log.Info($"好友信息：name:{friend.szNickName}, status:{friend.cbMainStatus}");
            Data.m_FriendInfo[friend.dwUserID] = friend;
        }
        HallMessages.FriendGone.Send();
    }

    private void ReceiveApply(CMD_GC_ApplyForNotify apply)
    {
        Data.m_ApplyFriend.TryAdd(apply.dwRequestID, apply);
        HallMessages.FriendAsks.Send();
        HallMessages.FriendAsked.Send(apply);
    }
}
