/*
 * Tests friends, chat, letters and guilds with one or more clients on a stepped server. Most tests
 * let players in through Come, which registers an account and opens its chat connection; requests
 * of one player are then checked by what the other's connection receives. Letters and gifts go
 * through the hall connection instead. Server.Step lets time pass for what the server's own
 * characters do by themselves. What a connection can't show is read from Server.Accounts.
 */
using Protocol;
using static Protocol.CMD_GC_LOGON;
using static Protocol.CMD_GC_USER;
using static Protocol.CMD_Login;
using static Protocol.CMD_User_Service;

namespace Server.Tests;

public class SocialTests : ServerTest
{
    /// <summary>
    /// Registers a player and returns the open chat with the logon data. The login connection
    /// closes on return, after the chat has been opened; the chat belongs to the caller, who has to
    /// dispose of it.
    /// </summary>
    private (TestClient Chat, CMD_MB_LogonSuccess Player) Come(string name)
    {
        using var login = Connect();
        var player = Register(login, name);
        return (Enter(player), player);
    }

    /// <summary>
    /// Logs on to the chat with the password from the registration. It can be used again for the
    /// same player, which is how tests let somebody come back.
    /// </summary>
    private TestClient Enter(CMD_MB_LogonSuccess player) => ConnectToChat(player.dwUserID, player.szDynamicPasswd);

    /// <summary>
    /// The second player is offline when the request is made. Two logons without an answer must
    /// both bring it, so showing a request doesn't use it up.
    /// </summary>
    [Fact]
    public void ARequestForFriendshipWaitsUntilItIsAnswered()
    {
        var (chat, xiaohai) = Come("xiaohai");
        var (other, ahai) = Come("ahai");
        other.Dispose();
        chat.Send(3, 130, new CMD_GC_ApplyForFriend { dwFriendID = ahai.dwUserID });
        for (var logon = 0; logon < 2; logon++)
        {
            using var again = Enter(ahai);
            Assert.Equal(xiaohai.dwUserID, again.Expect<CMD_GC_ApplyForNotify>(3, 201).dwRequestID);
        }
        chat.Dispose();
    }

    /// <summary>
    /// Goes through a friendship in order: a line to a stranger fails, then come search, request
    /// and consent, and then the same line gets through.
    /// </summary>
    [Fact]
    public void TwoPlayersBecomeFriendsAndWriteToEachOtherAlsoWhileOneIsAway()
    {
        var (chat, xiaohai) = Come("xiaohai");
        var (other, ahai) = Come("ahai");
        var line = new CMD_GC_UserChat { dwSenderID = ahai.dwUserID, dwTargetUserID = xiaohai.dwUserID, szMessageContent = "在吗" };
        Assert.NotEqual(0, other.Ask<CMD_GC_UserChatEcho>(3, 100, line, 300).lErrorCode);

        // Players are searched for by the game number, while requests and lines name the user
        // number.
        Assert.Equal((uint)ahai.dwGameID,
            chat.Ask<CMD_GC_SearchByGameIDResult>(3, 103, new CMD_GC_SearchByGameID { dwSearchByGameID = (uint)ahai.dwGameID }, 203).PropInfo[0].dwGameID);
        chat.Send(3, 130, new CMD_GC_ApplyForFriend { dwFriendID = ahai.dwUserID });
        Assert.Equal(xiaohai.dwUserID, other.Expect<CMD_GC_ApplyForNotify>(3, 201).dwRequestID);
        other.Send(3, 102, new CMD_GC_RespondFriend { dwRequestID = xiaohai.dwUserID, bAccepted = 1 });
        chat.Expect<CMD_GC_RespondNotify>(3, 202);
        // Consent brings two packets to the one who asked: the answer and then the new friend's
        // entry.
        Assert.Equal(ahai.dwUserID, chat.Expect<CMD_GC_UserFriendInfo>(1, 303).FriendInfo[0].dwUserID);

        // Friends are told of a new name.
        using (var hall = Connect())
        {
            Server.Accounts.Find("ahai")!.Bag[Goods.NickNameCard.Item] = 1;
            hall.Send(201, 152, new CMD_GP_ModifyIndividual
            {
                dwUserID = ahai.dwUserID, szPassword = Password, Details = [new() { wDataDecribe = tagDataDescribe.NickName, szText = "海风" }],
            });
            Assert.Equal("海风", chat.Expect<CMD_GC_UserFriendInfo>(1, 303).FriendInfo.Single().szNickName);
        }

        Assert.Equal(0, other.Ask<CMD_GC_UserChatEcho>(3, 100, line, 300).lErrorCode);
        // A friend who is online hears the line at once as packet 200. One who is away gets it at
        // the next logon as packet 214.
        Assert.Equal((ahai.dwUserID, "在吗"), Of(chat.Expect<CMD_GC_RespondUserChatNotify>(3, 200)));
        chat.Dispose();
        // Waits for the echo, so the server has dealt with the line before the receiver logs on
        // again.
        other.Ask<CMD_GC_UserChatEcho>(3, 100, line, 300);
        using var again = Enter(xiaohai);
        Assert.Equal((ahai.dwUserID, "在吗"), Of(again.Expect<CMD_GC_RespondUserChatNotify>(3, 214)));
        other.Dispose();

        static (uint, string) Of(CMD_GC_UserChat heard) => (heard.dwSenderID, heard.szMessageContent);
    }

    /// <summary>
    /// No second client takes part: the server itself answers for Neighbour.Coral, both to the
    /// request and to the line.
    /// </summary>
    [Fact]
    public void ANeighbourAcceptsAnswersAndSendsALetter()
    {
        var (chat, _) = Come("xiaohai");
        chat.Send(3, 130, new CMD_GC_ApplyForFriend { dwFriendID = Neighbour.Coral });
        chat.Expect<CMD_GC_RespondNotify>(3, 202);
        chat.Expect<CMD_GC_GetListFriend>(3, 511);
        chat.Send(3, 100, new CMD_GC_UserChat { dwTargetUserID = Neighbour.Coral, szMessageContent = "你好" });
        Assert.Equal(Neighbour.Coral, chat.Expect<CMD_GC_RespondUserChatNotify>(3, 200).dwSenderID);
        chat.Dispose();
    }

    /// <summary>
    /// The "visit" command makes somebody ask the player for friendship. Sending a request back,
    /// instead of an answer, must count as consent and report success at once.
    /// </summary>
    [Fact]
    public void WhoAsksBackIsToldOfTheFriendship()
    {
        var (chat, _) = Come("xiaohai");
        Server.Execute("visit xiaohai");
        var back = new CMD_GC_ApplyForFriend { dwFriendID = chat.Expect<CMD_GC_ApplyForNotify>(3, 201).dwRequestID };
        Assert.Equal("添加好友成功！", chat.Ask<CMD_GC_ApplyForFriendEcho>(3, 130, back, 301).szDescribeString);
        chat.Dispose();
    }

    /// <summary>Players can end a friendship and begin it again as often as they like.</summary>
    [Fact]
    public void ANeighbourSendsANewFriendOneGiftHoweverOftenTheyMeet()
    {
        var (chat, player) = Come("xiaohai");
        for (var times = 0; times < 3; times++)
        {
            chat.Send(3, 130, new CMD_GC_ApplyForFriend { dwFriendID = Neighbour.Coral });
            chat.Expect<CMD_GC_RespondNotify>(3, 202);
            // Waits for the echo, so that the friendship has ended before the next round begins it
            // anew.
            chat.Ask<CMD_GC_DeleteFriendEcho>(3, 106, new CMD_GC_DeleteFriend { dwFriendUserID = Neighbour.Coral }, 306);
        }
        // Lets time pass before counting, so that a gift from any of the three rounds has the
        // chance to arrive.
        Server.Step(20);
        Assert.Single(Server.Accounts.Find(player.dwUserID)!.Letters, letter => letter.Title.EndsWith("见面礼"));
        chat.Dispose();
    }

    [Theory]
    [InlineData(0, Neighbour.Coral)]
    [InlineData(2, Neighbour.Coral, Neighbour.Captain)]
    [InlineData(6, Neighbour.Coral, Neighbour.Captain, Neighbour.Shark)]
    public void FriendsInviteAPlayerOnlyToGuildsThatTakeHim(int vip, params uint[] hosts)
    {
        // The player befriends all three leaders in each row, so only the level decides who
        // invites: Coral at 0, Captain as well at 2, and Shark too at 6.
        var (chat, player) = Come("xiaohai");
        Server.Execute($"vip xiaohai {vip}");
        foreach (var leader in new[] { Neighbour.Coral, Neighbour.Captain, Neighbour.Shark })
        {
            chat.Send(3, 130, new CMD_GC_ApplyForFriend { dwFriendID = leader });
            chat.Expect<CMD_GC_RespondNotify>(3, 202);
        }
        // What friends write to a player who is away is kept.
        chat.Dispose();
        Server.Step(40);
        // The senders are sorted by number, so the hosts of a row must be listed in rising order.
        // A leader who wrote twice would fail the test too.
        Assert.Equal(hosts, Server.Accounts.Find(player.dwUserID)!.Lines.Select(static line => line.Sender).Order());
    }

    /// <summary>
    /// Looks at the accounts that the server starts with, as nobody registers here. A deposit must
    /// be older than the time at which its giver was last seen. Players without a guild add
    /// nothing, and a guild with several members is checked once for each of them.
    /// </summary>
    [Fact]
    public void NoMemberGaveTorpedoesWhileAway()
    {
        foreach (var deposit in Server.Accounts.All().SelectMany(static player => player.Guild?.Deposits ?? []))
            Assert.True(deposit.Given < Server.Accounts.Find(deposit.Giver)!.LastSeen, $"{deposit.Giver} was away.");
    }

    /// <summary>New accounts could be created only to be emptied. What high nobles give has been paid for.</summary>
    [Theory]
    [InlineData(3, 6, 20)]
    [InlineData(4, 0, 50)]
    [InlineData(0, 7, 50)]
    public void NewPlayersTogetherGiveOnlySoMuchADay(int noble, int checkIns, int most)
    {
        // Two members try to give 25 torpedoes each. At level 3 with 6 check-ins, 20 of the 50 go
        // through, for both members and both ways together. Level 4 or 7 check-ins is each enough
        // on its own to let all 50 pass.
        var (chat, leader) = Come("xiaohai");
        // The guild is founded without cbClubAudit, so the members can join without the leader's
        // consent.
        chat.Ask<CMD_GC_FishClubID_Result>(3, 115, new CMD_GC_CreateFishClubID { szClubName = "海风" }, 325);
        var given = 0;
        foreach (var name in new[] { "ahai", "laowang" })
        {
            var (other, member) = Come(name);
            Server.Execute($"vip {name} {noble}");
            var player = Server.Accounts.Find(member.dwUserID)!;
            player.Bag[100] = 25;
            player.Diary.Note(Deed.CheckIns, checkIns);
            // Sets the bank password to the one that the gifts by letter carry below.
            player.BankPasswordHash = Secret.Hash(Password);
            other.Ask<CMD_GC_ClubEcho>(3, 101, new CMD_GC_ApplyForClub { dwClubID = leader.dwUserID }, 327);
            using var hall = Connect();
            // The even turns, 13 of them, go to the guild and the other 12 by letter, so a limit
            // kept separately for each way would let too many through.
            for (var torpedo = 0; torpedo < 25; torpedo++)
            {
                // By turns into the bag of the guild, which its leader empties, and by letter.
                if (torpedo % 2 == 0) other.Ask<CMD_GC_ClubPropOperateEcho>(3, 121, new CMD_GC_ClubPropOperate { dwPropID = 100, dwPropCount = 1 }, 331);
                else hall.Send(201, 382, new CMD_GP_PresentedProperty
                {
                    dwsSendGameID = player.GameID, dwsRecvGameID = (uint)leader.dwGameID, szPassword = Password, GamePropertyID = 100, GamePropertyCount = 1,
                });
                Server.Step(0.1);
            }
            // Counts what has left the bag and not what was asked for, since refused gifts stay in
            // it.
            given += 25 - player.Bag[100];
            other.Dispose();
        }
        Assert.Equal(most, given);
        chat.Dispose();
    }

    /// <summary>The aquarium can pay more gold than fits into 32 bits.</summary>
    [Fact]
    public void LettersCanContainAnyAmountOfGold()
    {
        // Larger than uint.MaxValue, which is 4,294,967,295, so a sum cut to 32 bits would show in
        // the answers.
        const long Won = 12_000_000_000;
        using var client = Connect();
        var player = Server.Accounts.Find(Register(client, "xiaohai").dwUserID)!;
        player.Letters = [.. Enumerable.Range(1, 3).Select(id => new Letter { ID = id, Gifts = [new(Goods.Gold.ID, Won)] })];
        var before = player.Gold;
        var one = new CMD_GP_ReciveEmailAdjunct { dwUserID = player.UserID, dwEmailID = 1, szPassword = Password };
        Assert.Equal(Won, client.Ask<CMD_GP_ReciveEmailAdjunctResult>(201, 337, one, 338).Goods.Single().lPropertyCount);
        var all = new CMD_GP_ReciveEmailAdjunctAll { dwUserID = player.UserID, szPassword = Password };
        // The first letter is already empty, so the other two give 24,000,000,000. Their gold has
        // to come as one entry, which Single demands.
        Assert.Equal(2 * Won, client.Ask<CMD_GP_ReciveEmailAdjunctAllResult>(201, 387, all, 388).GoodsInfo.Single().lPropertyCount);
        Assert.Equal(before + (3 * Won), player.Gold);
    }

    /// <summary>
    /// The new logon uses a connection of its own. The old chat must get a notice with a text, and
    /// after it Next has to return null.
    /// </summary>
    [Fact]
    public void ASecondLogonIsReportedToTheFirstConnection()
    {
        var (chat, _) = Come("xiaohai");
        using var login = Connect();
        login.Ask<CMD_MB_LogonSuccess>(192, 2, Logon("xiaohai", Password), 100);
        Assert.NotEqual("", chat.Expect<CMD_GC_UserLogonAfresh>(1, 306).wNotifyMessage);
        Assert.Null(chat.Next());
        chat.Dispose();
    }

    /// <summary>
    /// Goes through a letter's life: it can't be removed while it holds a gift, gives it once, and
    /// refuses the second attempt.
    /// </summary>
    [Fact]
    public void AGiftIsTakenOutOfALetterOnce()
    {
        using var client = Connect();
        var player = Register(client, "xiaohai");
        var letters = client.Ask<CMD_GP_QueryEmailListResult>(201, 333, new CMD_GP_QueryEmailList { dwUserID = player.dwUserID, szPassword = Password },
            334).EmailItem;
        Assert.Equal(player.wEmailCount, letters.Length);
        var id = (uint)letters[0].EmailID;

        client.Ask<CMD_GP_OperateFailure>(201, 339, new CMD_GP_RemoveEmailItem { dwUserID = player.dwUserID, dwEmailID = id, szPassword = Password }, 501);
        var take = new CMD_GP_ReciveEmailAdjunct { dwUserID = player.dwUserID, dwEmailID = id, szPassword = Password };
        // Relies on the first letter of a new player containing gold; First would throw otherwise.
        var gold = client.Ask<CMD_GP_ReciveEmailAdjunctResult>(201, 337, take, 338).Goods.First(g => g.dwPropertyID == Goods.Gold.ID).lPropertyCount;
        client.Ask<CMD_GP_OperateFailure>(201, 337, take, 501);
        Assert.Equal(player.lUserScore + gold, Server.Accounts.Find("xiaohai")!.Gold);

        var all = new CMD_GP_ReciveEmailAdjunctAll { dwUserID = player.dwUserID, szPassword = Password };
        Assert.Single(client.Ask<CMD_GP_ReciveEmailAdjunctAllResult>(201, 387, all, 388).EquipInfo);
        // With nothing left to take, taking all is answered by the usual packet with bSuccessed
        // false, not by the failure packet 501.
        Assert.False(client.Ask<CMD_GP_ReciveEmailAdjunctAllResult>(201, 387, all, 388).bSuccessed);
    }

    /// <summary>
    /// Letter 1 is opened by the query and has no gift, so it goes. Letter 2 is empty but unread,
    /// and letter 3 was read but still holds a gift, so both stay.
    /// </summary>
    [Fact]
    public void OnlyLettersThatWereReadAndEmptiedAreThrownAwayTogether()
    {
        using var client = Connect();
        var id = Register(client, "xiaohai").dwUserID;
        var player = Server.Accounts.Find(id)!;
        player.Letters = [new() { ID = 1, Title = "10元京东卡" }, new() { ID = 2, Title = "10元京东卡" }, new() { ID = 3, Read = true, Gifts = [new(4, 1)] }];
        client.Ask<CMD_GP_QueryEmailItemResult>(201, 335, new CMD_GP_QueryEmailItem { dwUserID = id, dwEmailID = 1, szPassword = Password }, 336);
        client.Ask<CMD_GP_ReciveEmailAdjunctAllResult>(201, 389, new CMD_GP_RemoveEmailAll { dwUserID = id, szPassword = Password }, 390);
        Assert.Equal([2, 3], player.Letters.Select(letter => letter.ID));
    }

    /// <summary>
    /// Follows a guild from its foundation to its end, with a leader and one applicant. The guild's
    /// number is the user number of its leader.
    /// </summary>
    [Fact]
    public void AGuildIsFoundedJoinedWithItsLeadersConsentAndDissolved()
    {
        var (chat, leader) = Come("xiaohai");
        var (other, member) = Come("ahai");
        // With cbClubAudit at 1, an applicant has to wait for the leader's consent.
        var guild = new CMD_GC_CreateFishClubID { szClubName = "海风", cbClubAudit = 1 };
        Assert.Equal(0, chat.Ask<CMD_GC_FishClubID_Result>(3, 115, guild, 325).lResultCode);
        Assert.Equal(leader.dwUserID, chat.Expect<CMD_GC_UserClubInfo>(3, 320).dwUserID);
        // The second player can't found a guild under a name that is taken.
        Assert.NotEqual(0, other.Ask<CMD_GC_FishClubID_Result>(3, 115, guild, 325).lResultCode);

        other.Send(3, 101, new CMD_GC_ApplyForClub { dwClubID = leader.dwUserID });
        Assert.Equal(0, chat.Expect<CMD_GC_ClubMemberNotify>(3, 3).tagClubMemberInfo.cbStatus);
        var accept = new CMD_GC_AuditMember { dwApplicantUserID = member.dwUserID, cbStatus = 1 };
        // The applicant tries to admit himself. The request is answered, but his GuildID must stay
        // 0 until the leader sends the same one.
        other.Ask<CMD_GC_ClubEcho>(3, 119, accept, 329);
        Assert.Equal(0u, Server.Accounts.Find("ahai")!.GuildID);
        chat.Ask<CMD_GC_ClubEcho>(3, 119, accept, 329);
        Assert.Equal("海风", other.Expect<CMD_GC_UserClubInfo>(3, 320).szClubName);

        // The player can't put in a negative number, or more torpedoes than there are in the player's bag.
        foreach (var wrong in new[] { 0u, 4u, uint.MaxValue }) Assert.Equal(1, Give(wrong).lErrorCode);
        // A new player has 3 torpedoes, so 4 is just one too many, and giving 2 leaves 1. In the
        // answers, 10 reports a gift, 21 a withdrawal and 1 a refusal.
        var given = Give(2);
        Assert.Equal((10, 1u), (given.lErrorCode, given.dwLeftPropCount[0]));
        // A cbStatus of 1 takes torpedoes out instead of putting them in, which an ordinary member
        // is refused.
        Assert.Equal(1, other.Ask<CMD_GC_ClubPropOperateEcho>(3, 121, new CMD_GC_ClubPropOperate { cbStatus = 1 }, 331).lErrorCode);
        var taken = chat.Ask<CMD_GC_ClubPropOperateEcho>(3, 121, new CMD_GC_ClubPropOperate { cbStatus = 1 }, 331);
        // The leader's own 3 and the 2 from the guild make 5.
        Assert.Equal((21, 5u), (taken.lErrorCode, taken.dwLeftPropCount[0]));
        // Puts the member's last torpedo into the emptied guild bag, so that there is something to
        // return when the guild ends.
        Give(1);

        chat.Ask<CMD_GC_ClubEcho>(3, 117, null, 328);
        // Waits for the notice to the member, so that the guild has been dissolved before the
        // account is checked.
        other.Expect<CMD_GC_GetListFriend>(3, 4);
        Assert.Equal(0u, Server.Accounts.Find("ahai")!.GuildID);
        // Torpedoes that are still in the guild's bag come back in a letter.
        Assert.Equal([new(Goods.BronzeTorpedo.ID, 1)], Server.Accounts.Find("ahai")!.Letters[0].Gifts);
        chat.Dispose();
        other.Dispose();

        CMD_GC_ClubPropOperateEcho Give(uint count) =>
            other.Ask<CMD_GC_ClubPropOperateEcho>(3, 121, new CMD_GC_ClubPropOperate { dwPropID = 100, dwPropCount = count }, 331);
    }
}
