using System.Collections;
using System.Numerics;
using Client.Framework;
using Client.Ui;
using Engine;
using static Protocol.CMD_GC_USER;

namespace Client.Hall;

// The chat with a friend: saved lines, those received while the player was offline, and new ones.
public sealed partial class FriendDialog
{
    private const int MostLetters = 15;

    /// <summary>Maximum width of a chat bubble. Longer lines are wrapped.</summary>
    private const float WidestBubble = 420;

    private const float BubbleMargin = 40;

    /// <summary>Letters can be drawn slightly beyond their measured width.</summary>
    private const float Spare = 4;

    /// <summary>Saved lines by the friend's user ID.</summary>
    private Dictionary<string, List<ChatContents>> dicAllChatHistoryContents = [];

    /// <summary>The player's own lines that the server hasn't confirmed yet.</summary>
    private readonly List<(string Friend, ChatContents Line)> dicTempSingleChatContents = [];

    /// <summary>User ID of the friend whose chat was opened last. A line that wasn't sent was written to this friend.</summary>
    private uint _lastFriend;

    private static string MyId => $"{Me.m_dwUserID}";

    public void SendChatBtnOnClick()
    {
        if (GetUIComponent<InputField>("Empty_FD_Input_ChatMessage") is not { } input || Data.friendOfCurrentChatting is not { } friend) return;
        var text = input.Value;
        input.TakeFocus();
        if (string.IsNullOrWhiteSpace(text)) GlobalTip.Instance?.ShowFlyTips("消息不能为空！");
        else if (text.Length > MostLetters) GlobalTip.Instance?.ShowFlyTips("发送消息字数不能超过15个！");
        else
        {
            input.Value = "";
            AddBubble(new ChatContents(MyId, text), friend);
            dicTempSingleChatContents.Add(($"{friend.dwUserID}", new ChatContents(MyId, text)));
            HallRequests.WriteToFriend.Send(new CMD_GC_UserChat { dwSenderID = Me.m_dwUserID, dwTargetUserID = friend.dwUserID, szMessageContent = text });
        }
    }

    public void OnClickChatExit()
    {
        CallBackHallSound?.Invoke(HallSoundType.Close);
        CloseChat();
    }

    private void CloseChat()
    {
        Data.friendOfCurrentChatting = null;
        ShowPart("Empty_FD_Chat", false);
    }

    /// <summary>Waits until the end of the frame, when a dialog that was just closed has saved its lines.</summary>
    private IEnumerator LoadChatHistoryData()
    {
        yield return Wait.EndOfFrame;
        dicAllChatHistoryContents = XMLGenerater.LoadXmlByAcount(MyId);
    }

    private void FriendItemChat(tagSearchFriendInfo friend)
    {
        Data.friendOfCurrentChatting = friend;
        ShowPart("Empty_FD_Chat", true);
        Write(GetHolon("Empty_FD_Chat_Name")!, "nick", friend.szNickName);
        Util.ClearChild(GetHolon("Empty_FD_Chatlist_Content"));
        var id = $"{friend.dwUserID}";
        foreach (var lines in new[] { dicAllChatHistoryContents, Data.GetDicOffLineChatContents(), Data.GetDicOnLineChatContents() })
            foreach (var line in lines.GetValueOrDefault(id) ?? []) AddBubble(line, friend);
        GetHolon("Text_NoLine")?.Active = GetHolon("Empty_FD_Chatlist_Content")?.Children.Count == 0;
        var input = GetUIComponent<InputField>("Empty_FD_Input_ChatMessage");
        if (friend.dwUserID != _lastFriend) input?.Value = "";
        _lastFriend = friend.dwUserID;
        input?.TakeFocus();
    }

    /// <summary>Shows a new line if the chat with its sender is open. The hall stores all lines.</summary>
    private void ReceiveFriendChatResult(CMD_GC_RespondUserChatNotify line)
    {
        if (Data.friendOfCurrentChatting is { } friend && friend.dwUserID == line.dwSenderID)
            AddBubble(new ChatContents($"{line.dwSenderID}", line.szMessageContent), friend);
    }

    /// <summary>Stores the unconfirmed lines, or drops them if the server refuses. One answer counts for all of them.</summary>
    private void ReceiveFriendChatEchoResult(CMD_GC_UserChatEcho echo)
    {
        if (echo.lErrorCode != 0) GlobalTip.Instance?.ShowFlyGameTips(echo.szDescribeString);
        else foreach (var (friend, line) in dicTempSingleChatContents) Data.AddDicOnLineChatContents(friend, line);
        dicTempSingleChatContents.Clear();
    }

    /// <summary>Adds a line to the chat: a friend's at the left, the player's own at the right.</summary>
    private void AddBubble(ChatContents line, tagSearchFriendInfo friend)
    {
        var isMine = line.sender == MyId;
        var item = Bundles.Template($"hall_prefab/Empty_Friend_Chat_{(isMine ? "Own" : "Item")}.prefab").Clone(GetHolon("Empty_FD_Chatlist_Content"));
        Write(item, "nickname", isMine ? Me.m_pNickName : friend.szNickName);
        if (isMine) Portrait.Show(item.Find("head"), Me.m_pUserIcon, face: null, item.Find("HeadBorder"), Me.m_MemberOrder);
        else Portrait.Show(item.Find("head"), friend.szUserIcon, friend.wFaceID, item.Find("HeadBorder"), friend.wMemberOrder);
        SetChatMessageLength(line.message, item);
        GetHolon("Text_NoLine")?.Active = false;
        GetUIComponent<ScrollView>("Empty_FD_Chatlist")?.ToBottom();
    }

    /// <summary>Fits a bubble to its text. It is higher if the text is wrapped.</summary>
    private static void SetChatMessageLength(string message, SceneObject item)
    {
        var bubble = item.Find("head/chatBg")!;
        var text = bubble.Find("chatMessage")!.GetComponent<Text>()!;
        text.Value = message;
        var width = Math.Min(Util.GetFontLen(text) + Spare, WidestBubble) + BubbleMargin;
        var more = text.PreferredHeight(width - BubbleMargin) - text.PreferredHeight(float.MaxValue);
        bubble.Size = new Vector2(width, bubble.Size.Y + more);
        item.Size = new Vector2(item.Size.X, item.Size.Y + more);
    }
}
