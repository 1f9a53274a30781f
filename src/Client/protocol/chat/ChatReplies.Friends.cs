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
        Answer<CMD_GC_SearchByGameIDSpeedResult>(132, 26152);
        Answer<CMD_GC_SearchByGameIDResult>(203, 26150);
        On<CMD_GC_ApplyForNotify>(3, 201, null, ReceiveApply);
        On<CMD_GC_RespondNotify>(3, 202, null, static notice => Fly(TextLayout.Escape(notice.szNotifyContent)));
        On<CMD_GC_DeleteFriendNotify>(3, 206, null, notice =>
        {
            Data.m_FriendInfo.Remove(notice.dwFriendUserID);
            Tip?.HideLoadingTip();
            Post(26151);
        });
        Pass<CMD_GC_RespondUserChatNotify>(3, 200, null, 26156);
        Pass<CMD_GC_RespondUserChatNotify>(3, 214, null, 26157);
        Pass<CMD_GC_UserChatEcho>(3, 300, null, 26158);
        Echo<CMD_GC_ApplyForFriendEcho>(301);
        Echo<CMD_GC_RespondFriendEcho>(302, success: 26155);
        Echo<CMD_GC_SearchByGameIDEcho>(303);
        Echo<CMD_GC_DeleteFriendEcho>(306);
    }

    private void Answer<T>(int sub, ushort id)
        where T : CMD_GC_SearchByGameIDResult, new() => On<T>(3, sub, null, found =>
    {
        Tip?.HideLoadingTip();
        SendMsg(new Msg<T>(id, found));
    });

    private void Echo<T>(int sub, ushort success = 0)
        where T : CMD_GC_UserChatEcho, new() => On<T>(3, sub, null, echo =>
    {
        Tip?.HideLoadingTip();
        Fly(echo.szDescribeString);
        if (success != 0 && echo.lErrorCode == 0) Post(success);
    });

    /// <summary>The list only ever adds: who is no friend any more is told of by himself.</summary>
    private void ReceiveFriends(CMD_GC_UserFriendInfo friends)
    {
        foreach (var friend in friends.FriendInfo)
        {
            Log.Info($"好友信息：name:{friend.szNickName}, status:{friend.cbMainStatus}");
            Data.m_FriendInfo[friend.dwUserID] = friend;
        }
        Post(26159);
    }

    private void ReceiveApply(CMD_GC_ApplyForNotify apply)
    {
        Data.m_ApplyFriend.TryAdd(apply.dwRequestID, apply);
        Post(26153);
        SendMsg(new Msg<CMD_GC_ApplyForNotify>(26154, apply));
    }
}
