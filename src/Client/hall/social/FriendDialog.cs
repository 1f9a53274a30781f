/*
 * Lets the player search for others, manage friends and answer friend requests, on three pages of
 * which SwitchPage shows one. Requests go out through Ask, AskForPage or HallRequests, and results
 * come back as hall messages that OnCreated connects to methods. Search results are drawn from the
 * message itself, while friends and friend requests are redrawn from the shared data in
 * HallDataMgr. That data also holds the friend whose chat is open, which has to be reset when the
 * chat or the dialog ends.
 */
using Client.Framework;
using Client.Ui;
using Engine;
using static Protocol.CMD_GC_USER;

namespace Client.Hall;

/// <summary>
/// Finds players, lists friends, opens chats and answers friend requests. The lists are part of the player's data, which the chat server's
/// messages update; the dialog only shows them.
/// </summary>
public sealed partial class FriendDialog() : ChatPanel("Empty_FD_Bg")
{
    /// <summary>
    /// Lowest noble rank that may search or get recommendations. The message in MaySearch contains
    /// the same number as text, so both must change together.
    /// </summary>
    private const int SearchVip = 9;
    /// <summary>
    /// These three values are sent as bAccepted in the answer to a friend request. ReceiveApply
    /// ties each of them to a button.
    /// </summary>
    private const byte Ignore = 0;
    private const byte Agree = 1;
    private const byte Never = 2;

    /// <summary>
    /// The position in this array is the page number that SwitchPage expects.
    /// </summary>
    private static readonly (string Button, string Page)[] Pages =
        [("Empty_FD_Btn_AF", "Empty_FD_AddFriend"), ("Empty_FD_Btn_FL", "Empty_FD_Friendlist"), ("Empty_FD_Btn_AL", "Empty_FD_ApplyList")];

    /// <summary>Whether only friends who are online are listed.</summary>
    private bool Online = true;

    /// <summary>ID of the friend request that was answered last.</summary>
    private uint CurOperateID;

    /// <summary>
    /// Here, only the search and the recommendations use AskForPage, so the button for another try
    /// belongs on their page, whichever page is open.
    /// </summary>
    protected override SceneObject RetryPlace => GetHolon("Empty_FD_AddFriend") ?? base.RetryPlace;

    private static HallDataMgr Data => HallDataMgr.Instance;

    private static CAccountData Me => Data.m_accountData;

    /// <summary>Opens a page: 0 to find players, 1 for friends, 2 for friend requests.</summary>
    public void SwitchPage(int index)
    {
        for (var i = 0; i < Pages.Length; i++)
        {
            // The button of the open page can't be pressed, which avoids loading the same page
            // twice in a row.
            GetUIComponent<Button>(Pages[i].Button)?.Interactable = i != index;
            GetUIComponent<Image>(Pages[i].Button)?.Sprite = Bundles.Sprite(i == index ? "side_on" : "side_off");
            GetHolon(Pages[i].Page)?.Active = i == index;
        }
        if (index == 0) SendFriendCommond();
        else if (index == 1)
        {
            // Shows the friends that are already known at once, instead of an old list until the
            // server answers.
            RefreshFriend();
            HallRequests.AskFriends.Send();
        }
        else ReceiveApply();
    }

    public void ShowOnline() => SwitchOnline(true);

    public void ShowAll() => SwitchOnline(false);

    public void SearchBtnOnClick()
    {
        // A missing input field counts as empty text. Empty text is reported before the rank is
        // checked.
        var input = GetUIComponent<InputField>("Empty_FD_Input_Search")?.Value ?? "";
        if (input == "") GlobalTip.Instance?.ShowFlyTips("请输入编号");
        else if (MaySearch()) SendFriendSearch(input);
    }

    public void CommondBtnOnClick()
    {
        if (MaySearch()) SendFriendCommond();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        // A search and a recommendation have the same kind of result, so both use ShowFound, and
        // the later one replaces the earlier.
        On(HallMessages.FriendFound, ShowFound);
        On(HallMessages.FriendsOffered, ShowFound);
        On(HallMessages.FriendWrote, ReceiveFriendChatResult);
        On(HallMessages.ChatEcho, ReceiveFriendChatEchoResult);
        On(HallMessages.FriendsChanged, LoseFriend);
        On(HallMessages.FriendGone, RefreshFriend);
        On(HallMessages.FriendAsks, ReceiveApply);
        On(HallMessages.FriendAnswered, ReceiveApplyReplyResult);
    }

    protected override void OnFirstRun()
    {
        SwitchPage(0);
        // Also needed while page 0 is open, because it sets the mark on the button for friend
        // requests.
        ReceiveApply();
        ShowFilter();
        StartRoutine(LoadChatHistoryData());
    }

    /// <summary>
    /// A dialog that opens in the same frame reads the saved chats at the end of that frame, so
    /// they must be saved before then.
    /// </summary>
    protected override void OnClosing() => Data.SaveChats();

    /// <summary>Does nothing: recommended players don't go out of date, and would take the place of one who was found by number.</summary>
    protected override void LoadPageAgain()
    {
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        // The shared data outlives the dialog. If the friend stayed set, the next dialog would add
        // received lines to a chat that isn't open.
        Data.friendOfCurrentChatting = null;
    }

    /// <summary>
    /// Tells the player why a search isn't possible: rank 9 passes, rank 8 gets the message.
    /// </summary>
    private static bool MaySearch()
    {
        if (Me.m_MemberOrder >= SearchVip) return true;
        GlobalTip.Instance?.ShowErrorTip("贵族9开放此功能");
        return false;
    }

    private void SendFriendCommond()
    {
        // Returns without a message, because SwitchPage also comes here when the page is merely
        // opened.
        if (Me.m_MemberOrder < SearchVip) return;
        GetHolon("Empty_FD_AddFriendTips")?.Active = false;
        AskForPage(new CMD_GC_SearchByGameIDSpeed());
    }

    private void SendFriendSearch(string input)
    {
        // Text that isn't a valid uint, such as letters or a number above 4294967295, gives 0, and
        // the search is sent with that.
        _ = uint.TryParse(input, out var id);
        if (id == Me.m_dwGameID)
        {
            GlobalTip.Instance?.ShowErrorTip("不能搜索自己哦！");
            return;
        }
        // If the server finds nobody, it doesn't send a new list.
        Util.ClearChild(GetHolon("Empty_FD_AddFriendContent"));
        AskForPage(new CMD_GC_SearchByGameID { dwSearchByGameID = id });
    }

    private void SendApplayOperate(uint id, byte group, byte flag)
    {
        // The message about the result is handled without an ID, so ReceiveApplyReplyResult relies
        // on this field to know which request to remove. Ask blocks the player meanwhile, so that
        // no second answer overwrites it.
        CurOperateID = id;
        Ask(new CMD_GC_RespondFriend { dwRequestID = id, cbRequestGroupID = group, bAccepted = flag });
    }

    private void SwitchOnline(bool flag)
    {
        // Must be set first, since both of the following calls read it.
        Online = flag;
        ShowFilter();
        RefreshFriend();
    }

    private void ShowFilter()
    {
        // The two buttons take turns: this one is visible while all friends are listed, the other
        // while the list is filtered.
        GetHolon("Empty_FL_Button")?.Active = !Online;
        GetHolon("Empty_FL_Button1")?.Active = Online;
    }

    /// <summary>Lists the found players, two in a row.</summary>
    private void ShowFound(CMD_GC_SearchByGameIDResult found)
    {
        HideRetry();
        var list = GetHolon("Empty_FD_AddFriendContent");
        Util.ClearChild(list);
        GetHolon("Empty_FD_AddFriendTips")?.Active = found.PropInfo.Length == 0;
        Write("Text_NobodyFound", "没有找到新的玩家，过会儿再来看看吧");
        // Five players give rows of 2, 2 and 1; the second slot of the last row is hidden.
        foreach (var pair in found.PropInfo.Chunk(2))
        {
            var row = Bundles.Template("hall_prefab/Empty_Friend_Item1.prefab").Clone(list);
            for (var i = 0; i < 2; i++)
            {
                var slot = row.Find($"user{i}")!;
                slot.Active = i < pair.Length;
                if (i >= pair.Length) continue;
                // The click action below needs its own variable: i is shared by all rounds of the
                // loop and would be 2 by the time of a click.
                var player = pair[i];
                Write(slot, "nickname", player.szNickName);
                Write(slot, "vip", $"贵族{player.wMemberOrder}");
                Portrait.Show(slot.Find("head"), player.szUserIcon, player.wFaceID, slot.Find("HeadBorder"), player.wMemberOrder, 70);
                Bind(slot.Find("add"), () => Ask(new CMD_GC_ApplyForFriend { dwFriendID = player.dwUserID, cbGroupID = player.cbGroupID }));
            }
        }
    }

    /// <summary>Updates the list after a friend was removed, and closes the chat with that friend.</summary>
    private void LoseFriend()
    {
        RefreshFriend();
        // The message can also come while no chat is open or while its friend is still listed;
        // then the chat is left alone.
        if (Data.friendOfCurrentChatting is not { } writes || Data.m_FriendInfo.ContainsKey(writes.dwUserID)) return;
        // This clears the friend in the shared data, but writes still holds the name for the
        // message.
        CloseChat();
        GlobalTip.Instance?.ShowFlyTips(TextLayout.Escape($"{writes.szNickName}已不再是您的好友"));
    }

    private void RefreshFriend()
    {
        var list = GetHolon("Empty_FD_Friendlist_Content");
        Util.ClearChild(list);
        // All is also true for an empty list, so the text below is chosen by the count: without
        // friends, it must not say that they are offline.
        var areAway = Online && Data.m_FriendInfo.Values.All(static friend => friend.cbMainStatus == 0);
        GetHolon("Empty_FD_FriendlistTips")?.Active = areAway || Data.m_FriendInfo.Count == 0;
        Write("Empty_FD_FriendlistTips", Data.m_FriendInfo.Count == 0 ? "还没有好友，去「好友申请」里看看吧" : "好友们都不在线，点「显示全部」看看吧");
        foreach (var friend in Data.m_FriendInfo.Values)
        {
            var isHere = friend.cbMainStatus != 0;
            if (Online && !isHere) continue;
            var row = AddRow(list, friend.szNickName, friend.wMemberOrder, friend.szUserIcon, friend.wFaceID, "delete", "chat");
            Write(row, "state", isHere ? "在线" : "离线");
            // A click anywhere on the row opens the chat, like the button does.
            Bind(row, () => FriendItemChat(friend));
            Bind(row.Find("chat"), () => FriendItemChat(friend));
            // The row isn't removed here. It disappears when a message causes a redraw from data
            // that no longer contains the friend.
            Bind(row.Find("delete"), () => Confirm("确定删除该好友？", () => Ask(new CMD_GC_DeleteFriend
            {
                dwFriendUserID = friend.dwUserID, cbGroupID = friend.cbGroupID,
            })));
        }
    }

    private void ReceiveApply()
    {
        var list = GetHolon("Empty_FD_ApplyList_Content");
        Util.ClearChild(list);
        GetHolon("Empty_FD_ApplyListTips")?.Active = Data.m_ApplyFriend.Count == 0;
        GetHolon("Empty_FD_Btn_AL_Tip")?.Active = Data.m_ApplyFriend.Count > 0;
        foreach (var asker in Data.m_ApplyFriend.Values)
        {
            var row = AddRow(list, asker.szNickName, asker.wMemberOrder, asker.szUserIcon, asker.wFaceID, "agree", "ignore", "ForEver");
            // The template is shared with the friend list, where the whole row can be clicked. A
            // friend request reacts only to its three buttons.
            row.GetComponent<Button>()?.Enabled = false;
            foreach (var (button, answer) in new[] { ("agree", Agree), ("ignore", Ignore), ("ForEver", Never) })
                Bind(row.Find(button), () => SendApplayOperate(asker.dwRequestID, asker.cbGroupID, answer));
        }
    }

    private void ReceiveApplyReplyResult()
    {
        // If the request is no longer in the data, nothing has moved, and neither a redraw nor a
        // pause is needed.
        if (!Data.m_ApplyFriend.Remove(CurOperateID)) return;
        ReceiveApply();
        // The next request has moved up: a double click would answer it, too.
        Dialogs.RestAfterClosing();
    }

    /// <summary>Adds a friend or a friend request to a list. Only the named buttons are visible.</summary>
    private static SceneObject AddRow(SceneObject? list, string name, int vip, string icon, uint face, params string[] buttons)
    {
        var row = Bundles.Template("hall_prefab/Empty_Friend_Item2.prefab").Clone(list);
        Write(row, "nick", name);
        Write(row, "vip", $"贵族{vip}");
        Portrait.Show(row.Find("head"), icon, face, row.Find("headborder"), vip);
        // A button that is added to the template must be added to this array, too; otherwise it
        // keeps the template's state in both lists.
        foreach (var button in new[] { "delete", "chat", "agree", "ignore", "ForEver" }) row.Find(button)?.Active = buttons.Contains(button);
        return row;
    }
}
