/*
 * Handles friendships and chat between players, some of whom are neighbours that the server itself
 * acts for. RegisterFriends binds the requests. An application enters the other player's
 * Applicants through Apply, Answer takes it out again, and Befriend writes the friendship into the
 * Friends of both players, which have to stay in step. Deliver passes a chat line on at once, or
 * keeps it in Lines until Welcome sends it at the next logon. What neighbours do in return is
 * delayed with server.After, so the state may have changed by the time it runs.
 */
using static Protocol.CMD_GC_LOGON;
using static Protocol.CMD_GC_USER;

namespace Server;

// Friends: search, applications, chats and the end of a friendship.
public sealed partial class ChatService
{
    /// <summary>
    /// An answer that also blocks the asker. In bAccepted, 0 only drops the application, 2 blocks
    /// as well, and any other value accepts.
    /// </summary>
    private const int Never = 2;
    private const int MostRecommended = 6;

    /// <summary>A neighbour asks the player for friendship. Returns false if none is left to ask.</summary>
    public bool Visit(Player player)
    {
        // Takes the first match in the order of Neighbour.All. A neighbour whom the player ignored
        // can come again; one in Unwanted can't.
        var neighbour = Neighbour.All.FirstOrDefault(n =>
            n.Away == 0 && !player.Friends.Contains(n.ID) && !player.Applicants.Contains(n.ID) && !player.Unwanted.Contains(n.ID));
        // Also false if the player isn't online, since Welcome schedules the visit well ahead and
        // the player may have left by then.
        if (neighbour == null || !IsHere(player)) return false;
        AskForFriendship(server.Accounts.Find(neighbour.ID)!, player);
        return true;
    }

    /// <summary>A friend among the neighbours writes a line to the player.</summary>
    public bool Write(Player player, string text)
    {
        // Without a neighbour among the friends, FirstOrDefault yields 0, which the pattern turns
        // into false.
        if (player.Friends.FirstOrDefault(id => Neighbour.Find(id) != null) is not (> 0 and var friend)) return false;
        Deliver(friend, player, text);
        return true;
    }

    /// <summary>Puts a letter into the player's letter box and tells the player.</summary>
    public void Send(Player player, Letter letter)
    {
        // One above the highest id in the box: 3 and 5 give 6, and an empty box gives 1 because
        // DefaultIfEmpty supplies a 0.
        letter.ID = player.Letters.Select(l => l.ID).DefaultIfEmpty().Max() + 1;
        letter.Sent = server.Now;
        player.Letters.Insert(0, letter);
        // Only a signal. A player who is offline misses it, but the letter is already in the box.
        Tell(player, 511);
    }

    private void RegisterFriends(Handlers handlers)
    {
        handlers.On<CMD_GC_UserChat>(Chat);
        handlers.On<CMD_GC_RespondFriend>(Answer);
        // Searching for one's own id counts as not found.
        handlers.On<CMD_GC_SearchByGameID>((player, request) => server.Accounts.FindByGameID(request.dwSearchByGameID) is { } found && found != player
            ? new CMD_GC_SearchByGameIDResult { PropInfo = [InfoOf(found)] }
            : new CMD_GC_SearchByGameIDEcho { lErrorCode = 1, szDescribeString = "没有找到该玩家！" });
        handlers.On<CMD_GC_DeleteFriend>((from, player, request) =>
        {
            var friend = request.dwFriendUserID;
            // Remove is also the test for friendship, so a repeated request ends here with an
            // error.
            if (!player.Friends.Remove(friend))
            {
                from.Send(new CMD_GC_DeleteFriendEcho { lErrorCode = 1, szDescribeString = "对方不是您的好友！" });
                return;
            }
            // The friendship ends for both players, and both are told.
            server.Accounts.Find(friend)?.Friends.Remove(player.UserID);
            // Tell ignores null, so a missing account needs no check.
            Tell(server.Accounts.Find(friend), new CMD_GC_DeleteFriendNotify { dwFriendUserID = player.UserID });
            from.Send(new CMD_GC_DeleteFriendNotify { dwFriendUserID = friend });
            if (!server.Has(Habits.Once)) from.Send(new CMD_GC_DeleteFriendEcho { szDescribeString = "已删除好友！" });
        });
        handlers.On<CMD_GC_GetListFriend>((from, player, _) => SendFriends(from, player));
        handlers.On<CMD_GC_ApplyForFriend>(Apply);
        // Shuffles before Take, so that repeated requests show different players. With fewer than
        // six candidates the list is just shorter.
        handlers.On(3, 131, player => new CMD_GC_SearchByGameIDSpeedResult
        {
            PropInfo = [.. server.Accounts.All().Where(p => p != player && !player.Friends.Contains(p.UserID) && IsHere(p)).OrderBy(_ => _random.Next())
                .Take(MostRecommended).Select(InfoOf)],
        });
    }

    private tagSearchFriendInfo InfoOf(Player player) => new()
    {
        dwUserID = player.UserID,
        dwGameID = player.GameID,
        wFaceID = player.Face,
        wMemberOrder = (ushort)VipLevel.Of(player),
        szNickName = player.NickName,
        cbMainStatus = IsHere(player) ? (byte)1 : (byte)0,
    };

    /// <summary>
    /// Find may return null for an id; OfType drops those entries.
    /// </summary>
    private void SendFriends(Connection to, Player player) =>
        to.Send(new CMD_GC_UserFriendInfo { FriendInfo = [.. player.Friends.Select(server.Accounts.Find).OfType<Player>().Select(InfoOf)] });

    /// <summary>Sends all friends of a player what their lists show: name, level, and whether the player is online.</summary>
    internal void TellFriends(Player player)
    {
        // InfoOf reads the online status at the time of the call, so call this after the status
        // has changed. Logon sets the connection's player before Welcome, and Leave goes on only
        // when IsHere is false.
        foreach (var friend in player.Friends) Tell(server.Accounts.Find(friend), new CMD_GC_UserFriendInfo { FriendInfo = [InfoOf(player)] });
    }

    /// <summary>
    /// The asker's user id serves as the request id. That is how Answer finds the asker without a
    /// separate record of applications.
    /// </summary>
    private static CMD_GC_ApplyForNotify Asks(Player asker) => new()
    {
        dwRequestID = asker.UserID,
        dwGameID = asker.GameID,
        wFaceID = asker.Face,
        wMemberOrder = (ushort)VipLevel.Of(asker),
        szNickName = asker.NickName,
    };

    private void Apply(Connection from, Player player, CMD_GC_ApplyForFriend request)
    {
        var other = server.Accounts.Find(request.dwFriendID);
        // The test for null has to come first, because the later ones read the other player's
        // sets.
        var refusal = other == null || other == player ? "没有找到该玩家！"
            : player.Friends.Contains(other.UserID) ? "你们已经是好友了！"
            : other.Unwanted.Contains(player.UserID) ? "对方不接受您的申请！" : "";
        if (refusal != "")
        {
            from.Send(new CMD_GC_ApplyForFriendEcho { lErrorCode = 1, szDescribeString = refusal });
            return;
        }

        // If the other player has already applied, both become friends at once. Neighbours accept after a moment.
        var hasAsked = player.Applicants.Contains(other!.UserID);
        // The echo goes out before Befriend, so the client has the result of its request before
        // the new friend's entry arrives.
        from.Send(new CMD_GC_ApplyForFriendEcho { szDescribeString = hasAsked ? "添加好友成功！" : "申请已发送，请等待对方同意！" });
        if (hasAsked) Befriend(other, player);
        else if (Neighbour.Find(other.UserID) != null) server.After(1.5, () => Befriend(player, other));
        else AskForFriendship(player, other);
    }

    private void AskForFriendship(Player asker, Player other)
    {
        // The entry outlasts the notice: if the other player is offline, Welcome sends the
        // application at the next logon.
        other.Applicants.Add(asker.UserID);
        Tell(other, Asks(asker));
    }

    private void Answer(Connection from, Player player, CMD_GC_RespondFriend answer)
    {
        var asker = server.Accounts.Find(answer.dwRequestID);
        // Remove runs first, so an application is used up even if the asker's account is gone, and
        // a second answer to it is reported as expired.
        if (!player.Applicants.Remove(answer.dwRequestID) || asker == null)
        {
            from.Send(new CMD_GC_RespondFriendEcho { szDescribeString = "该申请已失效！" });
            return;
        }
        // Apply refuses players in Unwanted, and Visit skips neighbours in it.
        if (answer.bAccepted == Never) player.Unwanted.Add(asker.UserID);
        from.Send(new CMD_GC_RespondFriendEcho { szDescribeString = answer.bAccepted switch { 0 => "已忽略该申请！", Never => "不会再收到对方的申请！", _ => "添加好友成功！" } });
        if (answer.bAccepted is not (0 or Never)) Befriend(asker, player);
    }

    private void Befriend(Player asker, Player other)
    {
        // Both directions are cleared, as each player may have applied to the other.
        other.Applicants.Remove(asker.UserID);
        asker.Applicants.Remove(other.UserID);
        // Add returns false if they are friends already. Stopping here prevents a second round of
        // notices and greetings.
        if (!asker.Friends.Add(other.UserID)) return;
        other.Friends.Add(asker.UserID);
        Tell(asker, new CMD_GC_RespondNotify { szNotifyContent = $"{other.NickName}同意了您的好友申请！" });
        Tell(asker, new CMD_GC_UserFriendInfo { FriendInfo = [InfoOf(other)] });
        Tell(other, new CMD_GC_UserFriendInfo { FriendInfo = [InfoOf(asker)] });
        // Either side can be the neighbour, depending on who applied.
        if (Neighbour.Find(asker.UserID) != null) Greet(asker, other);
        if (Neighbour.Find(other.UserID) != null) Greet(other, asker);
    }

    /// <summary>A neighbour who becomes a friend sends a gift, but only once. The leader of a guild also invites the player, if the guild takes him.</summary>
    private void Greet(Player neighbour, Player player)
    {
        // The diary entry is made now and the letter follows 12 seconds later. Its key contains
        // the neighbour's id, so each neighbour has a gift of its own, and ending and renewing the
        // friendship brings no second one.
        if (player.Diary.Take(Span.Ever, $"greeted by {neighbour.UserID}")) server.After(12, () => Send(player, new Letter
        {
            Title = $"{neighbour.NickName}的见面礼",
            Text = $"{player.NickName}：\n很高兴认识你！送你几颗鱼雷，海上见。\n{neighbour.NickName}",
            Gifts = [new(Protocol.Goods.BronzeTorpedo.ID, 2)],
        }));
        if (neighbour.Guild is { } guild) server.After(25, () =>
        {
            // Checked when the invitation is due, not when it is scheduled, since the player may
            // have joined a guild in those 25 seconds.
            if (Refusal(guild, player) == "") Deliver(neighbour.UserID, player, $"来我的渔会「{guild.Name}」吧！");
        });
    }

    private void Chat(Connection from, Player player, CMD_GC_UserChat line)
    {
        var text = line.szMessageContent.Trim();
        var isFriend = player.Friends.Contains(line.dwTargetUserID);
        var refusal = !isFriend ? "对方不是您的好友！" : text == "" ? "消息不能为空！" : "";
        // The sender gets an echo in either case, with 0 for success and 1 for a refusal.
        from.Send(new CMD_GC_UserChatEcho { lErrorCode = refusal == "" ? 0 : 1, szDescribeString = refusal });
        if (refusal != "" || server.Accounts.Find(line.dwTargetUserID) is not { } friend) return;
        // A neighbour's answer comes after 1 to 2 seconds. One who is away doesn't answer, though
        // the line counts as sent.
        if (Neighbour.Find(friend.UserID) is not { } neighbour) Deliver(player.UserID, friend, text);
        else if (neighbour.Away == 0) server.After(1 + _random.NextDouble(), () => Deliver(neighbour.ID, player, neighbour.AnswerTo(text, _random)));
    }

    private void Deliver(uint sender, Player player, string text)
    {
        // Lines for an absent player wait in the player's record; Welcome sends them in this order
        // and then clears them.
        if (!IsHere(player)) player.Lines.Add(new WaitingLine(sender, text));
        else Tell(player, new CMD_GC_RespondUserChatNotify { dwSenderID = sender, dwTargetUserID = player.UserID, szMessageContent = text });
    }
}
