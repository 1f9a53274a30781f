/*
 * Keeps the friends and the open requests for friendship in HallDataMgr in step with the chat
 * server, and passes on private chats. AddFriends registers the handlers, which Receive then runs
 * for matching packets. Handlers change the stored data before they send a message, so that
 * receivers already read the new state.
 */
using Client.Framework;
using Engine;
using static Protocol.CMD_GC_LOGON;
using static Protocol.CMD_GC_USER;

namespace Client.Chat;

// Friends, requests for friendship, and private chats.
public sealed partial class ChatReplies
{
    private void AddFriends()
    {
        Reply<CMD_GC_UserFriendInfo>(ReceiveFriends);
        Answer(HallMessages.FriendsOffered);
        Answer(HallMessages.FriendFound);
        Reply<CMD_GC_ApplyForNotify>(ReceiveApply);
        Reply<CMD_GC_RespondNotify>(static notice => Fly(TextLayout.Escape(notice.szNotifyContent)));
        Reply<CMD_GC_DeleteFriendNotify>(notice =>
        {
            Data.m_FriendInfo.Remove(notice.dwFriendUserID);
            Tip?.HideLoadingTip();
            HallMessages.FriendsChanged.Send();
        });
        Pass(HallMessages.FriendWrote);
        // The number replaces the sub command that the record type would otherwise supply.
        Pass(214, HallMessages.FriendWroteBefore);
        Pass(HallMessages.ChatEcho);
        Echo<CMD_GC_ApplyForFriendEcho>();
        Echo<CMD_GC_RespondFriendEcho>(success: HallMessages.FriendAnswered);
        Echo<CMD_GC_SearchByGameIDEcho>();
        Echo<CMD_GC_DeleteFriendEcho>();
    }

    private void Answer<T>(Message<T> message)
        where T : CMD_GC_SearchByGameIDResult, new() => Reply<T>(found =>
    {
        Tip?.HideLoadingTip();
        message.Send(found);
    });

    /// <summary>
    /// The text is shown for success and failure alike, but only code 0 sends the success message,
    /// if one was given.
    /// </summary>
    private void Echo<T>(Message? success = null)
        where T : CMD_GC_UserChatEcho, new() => Reply<T>(echo =>
    {
        Tip?.HideLoadingTip();
        Fly(echo.szDescribeString);
        if (echo.lErrorCode == 0) success?.Send();
    });

    /// <summary>Adds friends to the list. Lost friends are reported by a separate packet.</summary>
    private void ReceiveFriends(CMD_GC_UserFriendInfo friends)
    {
        // Entries are added or replaced by user ID; friends missing from the packet stay in the
        // list.
        foreach (var friend in friends.FriendInfo)
        {
            Log.Info($"好友信息：name:{friend.szNickName}, status:{friend.cbMainStatus}");
            Data.m_FriendInfo[friend.dwUserID] = friend;
            // Both players had asked each other, so the request is answered.
            if (Data.m_ApplyFriend.Remove(friend.dwUserID)) HallMessages.FriendAsks.Send();
        }
        HallMessages.FriendGone.Send();
    }

    private void ReceiveApply(CMD_GC_ApplyForNotify apply)
    {
        // Keyed by the ID of the player who asks, since ReceiveFriends removes the entry by the
        // friend's user ID. A repeated request keeps the first entry, yet both messages are sent
        // again.
        Data.m_ApplyFriend.TryAdd(apply.dwRequestID, apply);
        HallMessages.FriendAsks.Send();
        HallMessages.FriendAsked.Send(apply);
    }
}
