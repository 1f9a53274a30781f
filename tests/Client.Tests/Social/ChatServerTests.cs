/*
 * Replies of the chat server and the life of its connection are tested in two ways. Tell hands a
 * packet straight to ChatReplies, and the test looks at what it changed in HallDataMgr. The
 * connection tests use real sockets, with a PracticeServer or with a Peer that the test answers by
 * hand, reading each request's numbers through Next. HallDataMgr is shared by all of them, so the
 * constructor clears it and sets the player's ID before any packet is read.
 */
using Client.Boot;
using Client.Chat;
using Client.Framework;
using Client.Hall;
using Client.Net;
using ClientTests.Net;
using Engine;
using Protocol;
using Server;
using static Protocol.CMD_CM_SYSTEM;
using static Protocol.CMD_GC_LOGON;
using static Protocol.CMD_GC_USER;
using static Protocol.CMD_Login;

namespace ClientTests.Social;

/// <summary>The chat server's messages, and how the connection to it is kept alive.</summary>
public sealed class ChatServerTests : NetTests
{
    private const uint Me = 7;

    private readonly HallDataMgr _data = HallDataMgr.Instance;
    private readonly ChatReplies _replies;

    public ChatServerTests()
    {
        _data.Clear();
        _data.m_accountData.m_dwUserID = Me;
        // Adding ChatModels brings ChatReplies onto the same object, where it is fetched from.
        _replies = new SceneObject("chat").AddComponent<ChatModels>().GetComponent<ChatReplies>()!;
    }

    private GuildData Guild => _data.m_guildData;

    /// <summary>
    /// Builds the ten header bytes: six zeros, then main and sub number, low byte first. Sub 320
    /// becomes 64 and 1. Main has only one byte here, so it must stay below 256. Without a record
    /// the packet is the header alone.
    /// </summary>
    private void Tell(int main, int sub, Protocol.Record? record = null) =>
        _replies.Receive(new Packet([.. new byte[6], (byte)main, 0, (byte)sub, (byte)(sub >> 8), .. record?.ToBytes() ?? []]));

    /// <summary>
    /// The notice serves for joining and leaving alike: cbAddOrDelete is 1 for a member who stays
    /// and 0 for one who goes.
    /// </summary>
    private void Change(uint person, byte status, bool stays) =>
        Tell(3, 3, new CMD_GC_ClubMemberNotify
        {
            tagClubMemberInfo = new() { dwUserID = person, cbStatus = status }, cbAddOrDelete = stays ? (byte)1 : (byte)0,
        });

    [Fact]
    public void AGuildIsFollowedUntilThePlayerIsSentAway()
    {
        Tell(3, 320, new CMD_GC_UserClubInfo { dwUserID = Me, szClubName = "海风" });
        Tell(3, 321, new CMD_GC_ClubMemberInfo
        {
            MemberInfo = [new() { dwUserID = Me, cbStatus = 1 }, new() { dwUserID = 8 }, new() { dwUserID = 9, cbStatus = 5 }],
        });
        // The player's own status 1 makes him the leader. Person 8 has status 0 and is an
        // applicant, and 9 with status 5 gets into neither list.
        Assert.True(Guild.IsBoss);
        Assert.Equal([Me], Guild.tagClubMemberInfo.Keys);
        Assert.Equal([8u], Guild.tagClubAuditInfo.Keys);

        // Acceptance moves the person from the applicants to the members, so he must be gone from
        // the first list.
        Change(8, 1, stays: true);
        Assert.Equal([Me, 8u], Guild.tagClubMemberInfo.Keys);
        Assert.Empty(Guild.tagClubAuditInfo);
        Tell(3, 1, new CMD_GC_UserOnlineStatusNotify { dwUserID = 8, cbMainStatus = 1 });
        Assert.Equal(1, Guild.tagClubMemberInfo[8].cbMainStatus);
        Change(8, 1, stays: false);
        Assert.Equal([Me], Guild.tagClubMemberInfo.Keys);
        // When the one removed is the player himself, the whole guild goes, not just his entry.
        Change(Me, 1, stays: false);
        Assert.Equal("in a guild False, leads it False, members 0", $"in a guild {Guild.hasGuild}, leads it {Guild.IsBoss}, members {Guild.tagClubMemberInfo.Count}");
    }

    /// <summary>Servers differ in how they answer some requests. The last number is the ID of the friend who has gone.</summary>
    [Theory]
    [InlineData(typeof(CMD_GC_ApplyForClub), 327, 0, true)]
    [InlineData(typeof(CMD_GC_ApplyForClub), 328, 0, true)]
    [InlineData(typeof(CMD_GC_QuitClub), 328, 0, true)]
    [InlineData(typeof(CMD_GC_QuitClub), 4, 0, true)]
    [InlineData(typeof(CMD_GC_DeleteFriend), 306, 0, true)]
    [InlineData(typeof(CMD_GC_DeleteFriend), 206, 0, true)]
    [InlineData(typeof(CMD_GC_DeleteFriend), 206, 8, false)]
    public void EitherAnswerEndsTheWait(Type request, int answer, byte friend, bool ends)
    {
        // Nothing is really sent: the second function only marks the question as sent.
        var open = new OpenQuestions(static () => new CMD_GC_UpdateUserInfo(), static question => question.SentAt = 0);
        open.Ask((Protocol.Record)Activator.CreateInstance(request)!);
        // After the header come the four bytes of an ID. The request was created with friend 0, so
        // notice 206 about friend 8 doesn't answer it.
        open.Hear(new Packet([0, 0, 0, 0, 0, 0, 3, 0, (byte)answer, (byte)(answer >> 8), friend, 0, 0, 0]));
        Assert.Equal(ends ? 0 : 1, open.Count);
    }

    /// <summary>Some servers leave out the last byte, the kind of room.</summary>
    [Theory]
    [InlineData(228, 1)]
    [InlineData(228, 3)]
    [InlineData(229, 3)]
    public void NewsAreReadWhateverTheirLength(int size, int count)
    {
        var news = Enumerable.Range(1, count).SelectMany(n => new tagMessageEcho { szNickName = $"{n}", cbServerType = 5 }.ToBytes().Take(size));
        // The record size follows from the total length: 684 bytes are three records of 228, 687
        // are three of 229. In the short ones the missing last byte reads as 0.
        var read = new Packet([.. new byte[10], .. news]).ReadAll<tagMessageEcho>(228);
        Assert.Equal(Enumerable.Range(1, count).Select(n => ($"{n}", size == 229 ? 5 : 0)), read.Select(echo => (echo.szNickName, (int)echo.cbServerType)));
    }

    [Fact]
    public void AGuildIsLeftWhenTheServerSaysSoHoweverLate()
    {
        Tell(3, 320, new CMD_GC_UserClubInfo { dwUserID = 8 });
        // The player hasn't asked to leave, so this success belongs to something else and must not
        // cost him the guild.
        Tell(3, 328, new CMD_GC_ClubEcho());
        Guild.IsLeaving = true;
        // An error ends the attempt to leave but keeps the guild. Only the success after a new
        // attempt takes it away.
        Tell(3, 328, new CMD_GC_ClubEcho { lErrorCode = 3 });
        Assert.Equal((true, false), (Guild.hasGuild, Guild.IsLeaving));
        Guild.IsLeaving = true;
        Tell(3, 328, new CMD_GC_ClubEcho());
        Assert.False(Guild.hasGuild);
    }

    [Fact]
    public void FriendsComeWithTheListAndGoWhenTheyLeave()
    {
        Tell(1, 303, new CMD_GC_UserFriendInfo { FriendInfo = [new() { dwUserID = 8 }, new() { dwUserID = 9 }] });
        // A further list packet without entries doesn't remove the friends who came before.
        Tell(1, 303, new CMD_GC_UserFriendInfo());
        Tell(3, 206, new CMD_GC_DeleteFriendNotify { dwFriendUserID = 8 });
        Assert.Equal([9u], _data.m_FriendInfo.Keys);

        Tell(3, 201, new CMD_GC_ApplyForNotify { dwRequestID = 8, szNickName = "first" });
        // A second application from the same person is dropped, and the first one stays.
        Tell(3, 201, new CMD_GC_ApplyForNotify { dwRequestID = 8, szNickName = "second" });
        Assert.Equal("first", Assert.Single(_data.m_ApplyFriend).Value.szNickName);
    }

    [Fact]
    public void WhatWasPaidForIsThePlayersWhereverHeIs()
    {
        var me = _data.m_accountData;
        me.SetPurse(gold: 100);
        (me.i64WingData, me.m_FirstPay, me.m_PayCurrency, _data.m_loginSetting.m_bStartGame) = (0, 0, 0, GameState.Hall);
        var delivery = new CMD_GC_UserDomePayResult
        {
            dMemberExp = 6,
            i64WingData = 1,
            GoodsInfo = [new() { dwPropertyID = 1, lPropertyCount = 20 }, new() { dwPropertyID = 1, lPropertyCount = 3 }],
            wEquipCount = 60000, // more than the record can hold
        };
        // One slot is filled while the count claims 60,000, so the reader has to stop at the end
        // of the record.
        delivery.EquipInfo[0] = new() { cbEquipType = 2, i64EquipValue = 1 };
        Tell(3, 510, delivery);
        // 100 + 20 + 3 = 123: both entries of property 1 are paid out. The award shown joins them
        // into one of 23.
        Assert.Equal("gold 123, wings 1, first payment 1", $"gold {me.m_UserScore}, wings {me.i64WingData}, first payment {me.m_FirstPay}");
        Assert.Equal([new(1, 23m)], _data.AwardData);
        Assert.Equal([8001], _data.AwardEuqipData.Keys);
    }

    [Fact]
    public void TheLineComesBackByItselfAndRequestsFindTheirOwnWay()
    {
        // Port 0 lets the system choose free ports. The client is told the real ones afterwards.
        using var server = PracticeServer.Start(new ServerOptions { LoginPort = 0, ChatPort = 0, HttpPort = 0 });
        (AppConst.LoginPort, AppConst.ChartPort) = (server.LoginPort, server.ChatPort);
        Net.AddEvent(3, (id, _) => Net.SendToSvr(id, 192, 5, new CMD_MB_LogonVisitor { szMachineID = "device" }.ToBytes()));
        Net.RegisterHandler(3, 192, packet =>
        {
            if (packet.SubCmd != 100) return;
            var logon = packet.Read<CMD_MB_LogonSuccess>();
            (_data.m_accountData.m_dwUserID, _data.m_accountData.m_dynamicpass) = (logon.dwUserID, logon.szDynamicPasswd);
        });
        Net.Connect(3, "127.0.0.1", server.LoginPort);
        // The ID starts as 7, so a different one shows that the login server has answered.
        Until(() => _data.m_accountData.m_dwUserID != Me);

        MsgCenter.Send(new MsgBase(15042));
        WaitForLogon();
        // Nothing asks for a new connection after this, so the next logon comes from the client
        // itself.
        server.Execute($"kick {_data.m_accountData.m_dwUserID}");
        WaitForLogon();

        // Has to listen before the request is sent, or the answer could be missed.
        var heard = Ear.For(26143);
        MsgCenter.Send(new MsgString(15151, "珊瑚"));
        Until(() => heard.Heard.Count > 0);
        Assert.Equal("珊瑚海渔会", Assert.Single(((Msg<CMD_GC_FishClubListInfo>)heard.Heard[0]).value.FishClubInfo).szClubName);

        void WaitForLogon()
        {
            // Taken right after the trigger, before any frame runs, so it still is the data of the
            // previous logon. A new object in its place means a new logon.
            var before = _data.m_LogonEchoData.data;
            Until(() => _data.m_LogonEchoData.data != before);
            Assert.NotSame(before, _data.m_LogonEchoData.data);
        }
    }

    [Fact]
    public void WhatIsAskedBeforeTheLogonWaitsForItAndAllGoTheSameWay()
    {
        using var server = Listen();
        MsgCenter.Send(new MsgBase(15141));
        MsgCenter.Send(new MsgBase(15161));
        // Two requests were made, but the server first sees only the logon, 1 and 101.
        Assert.Equal((1, 101), Next(server));
        MsgCenter.Send(new MsgBase(15171));
        MsgCenter.Send(new TCPMsg(15005, TCP_Head.Packet(3, 503, [1, 2]), DataType.Data_Login));
        Frames(5);
        // Requests made after the logon was sent wait for its answer as well, the raw packet
        // included.
        Assert.False(server.HasData);
        server.Send(TCP_Head.Packet(1, 200, new CMD_GC_LogonEcho().ToBytes()));
        // The waiting requests come out in the order they were made.
        Assert.Equal([(3, 122), (3, 131), (8, 1), (3, 503)], [Next(server), Next(server), Next(server), Next(server)]);
        MsgCenter.Send(new MsgBase(15046));
        Assert.Equal((6, 1), Next(server));
        // No second connection has been opened for any of them.
        Assert.False(server.HasCaller);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void WhatTheServerNeverHeardIsForgotten(bool silent)
    {
        using var server = Listen();
        MsgCenter.Send(new MsgBase(15144));
        Assert.Equal((1, 101), Next(server));
        // Either more than ten seconds pass without an answer, or the server hangs up. Both must
        // end the connection.
        if (silent) Scene.Frame(10.1);
        else server.Close();
        Await(() => !Net.IsConnectionVaild(2));
        Frames(2);

        // The client tries again after a pause, so time has to move on before a caller can appear.
        Scene.Frame(4.1);
        Await(() => server.HasCaller);
        server.Accept();
        Assert.Equal((1, 101), Next(server));
        server.Send(TCP_Head.Packet(1, 200, new CMD_GC_LogonEcho().ToBytes()));
        var before = _data.m_LogonEchoData.data;
        Await(() => _data.m_LogonEchoData.data != before);
        // Asked again after the new logon, the request has to reach the server.
        MsgCenter.Send(new MsgBase(15144));
        Assert.Equal((6, 4), Next(server));
    }

    /// <summary>The server may have taken the torpedo that was put into the guild's bag.</summary>
    [Fact]
    public void ThePurseIsReadWhenTheAnswerToAChangeIsMissing()
    {
        using var server = Listen();
        var chat = AppConst.chatModels = _replies.GetComponent<ChatModels>()!;
        chat.Ask(new CMD_GC_ClubPropOperate(), new Asker(chat));
        // The change was asked before the logon, so the logon goes first and the change, 3 and
        // 121, only follows its answer.
        Assert.Equal((1, 101), Next(server));
        server.Send(TCP_Head.Packet(1, 200, new CMD_GC_LogonEcho().ToBytes()));
        Assert.Equal((3, 121), Next(server));
        // The change stays unanswered for 15 seconds. The client then sends 3 and 124, and reads
        // the purse when the server is heard again.
        Scene.Frame(15);
        Assert.Equal((3, 124), Next(server));
        var heard = Ear.For(HallRequests.ReadPurse);
        server.Send(TCP_Head.Packet(1, 303, []));
        Await(() => heard.Heard.Count > 0);
        Assert.Single(heard.Heard);
    }

    /// <summary>Starts a stand-in for the chat server. The client connects with its first request.</summary>
    private static Peer Listen()
    {
        // Port and reconnect switch are static, so they are set anew for each server.
        var server = new Peer();
        (AppConst.ChartPort, AppConst.ChatDontReconRTL) = (server.Port, false);
        return server;
    }

    /// <summary>Reads the next request, from a new connection if necessary.</summary>
    private static (int Main, int Sub) Next(Peer server)
    {
        // Data on the present connection is read first. A waiting caller is accepted only if there
        // is none.
        Await(() => server.HasCaller || server.HasData);
        if (!server.HasData) server.Accept();
        Await(() => server.HasData);
        var packet = server.Read();
        // The numbers stand at bytes 6 and 8, as in the packets that Tell builds.
        return (BitConverter.ToUInt16(packet, 6), BitConverter.ToUInt16(packet, 8));
    }
}
