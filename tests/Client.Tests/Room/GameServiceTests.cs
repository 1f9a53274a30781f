/*
 * Runs GameService, the client's connection to a room, against a Peer on this machine that plays
 * the server. Enter asks for the connection with message 15066, accepts it and reads the logon;
 * after that a test sends packets, closes the peer or lets time pass. What the client does depends
 * on the view in m_bStartGame, the player's m_cbStatus and the chosen room, all held in shared
 * objects that the tests set. Results are read from the messages in the Ear, the view and the
 * state of the connection.
 */
using Client.Boot;
using Client.Framework;
using Client.Hall;
using Client.Room;
using Client.Tables;
using ClientTests.Net;
using Engine;
using Protocol;
using static Protocol.CMD_GF_FRAME;
using static Protocol.CMD_GR_Login;
using static Protocol.CMD_GR_USER;

namespace ClientTests.Room;

public sealed class GameServiceTests : NetTests
{
    private const uint Me = 7;
    private const uint Other = 8;

    private readonly Peer _server = new();
    private readonly Ear _ear;

    public GameServiceTests()
    {
        AppConst.gameSvr = Net.AddComponent<GameService>();
        _ear = Ear.For(15182, 15183, 15031, 24014, 26007, 26120, 32084, 32173, 32174);
        var data = HallDataMgr.Instance;
        data.m_accountData.m_dwUserID = Me;
        data.m_accountData.m_roomCardId = "";
        (data.m_loginSetting.m_roomAddress, data.m_loginSetting.m_roomPort) = ("127.0.0.1", (ushort)_server.Port);
        // The kind of room matters when a connection is lost: this one is connected again, while
        // the LongHu table set in a later test is left.
        RoomEntry.Current = new RoomChoice(GameServerKindID.Fish, GameServerServerLevel.Fish1);
    }

    private static LoginSetting Session => HallDataMgr.Instance.m_loginSetting;

    public override void Dispose()
    {
        // The view and the status live in the shared HallDataMgr, so without this reset the next
        // test would start from those of the last one.
        Session.m_bStartGame = GameState.Login;
        HallDataMgr.Instance.m_accountData.m_cbStatus = 0;
        base.Dispose();
        _server.Dispose();
    }

    private static byte[] Status(uint user, byte status)
    {
        var record = new CMD_GR_UserStatus { dwUserID = user };
        record.UserStatus.cbUserStatus = status;
        return TCP_Head.Packet(164, 102, record.ToBytes());
    }

    private static byte[] Finish => TCP_Head.Packet(133, 102, []);

    private static byte[] Refusal => TCP_Head.Packet(164, 103, new CMD_GR_RequestFailure { szDescribeString = "座位已满" }.ToBytes());

    private static byte[] Shut => TCP_Head.Packet(133, 101, new CMD_GR_LogonFailure { szDescribeString = "维护中" }.ToBytes());

    /// <summary>View and player's status, the server's packet, the expected messages, the view afterwards, and whether the client stays connected.</summary>
    public static TheoryData<GameState, byte, byte[], int[], GameState, bool> Replies => new()
    {
        { GameState.FishRoom, 0, Finish, [15182], GameState.FishRoom, true },
        { GameState.FishRoom, 2, Finish, [], GameState.FishRoom, true },
        { GameState.FishRoom, 5, Finish, [26007, 15183], GameState.GameResLoad, true },
        { GameState.Game, 5, Finish, [15183], GameState.Game, true },
        { GameState.Game, 0, Finish, [15182], GameState.Game, true },
        { GameState.FishRoom, 0, Status(Me, 5), [15183, 26007], GameState.GameResLoad, true },
        { GameState.Hall, 0, Status(Me, 2), [15183, 26007], GameState.GameResLoad, true },
        { GameState.Game, 5, Status(Me, 0), [32084, 15031], GameState.Game, false },
        { GameState.TabelChange, 5, Status(Me, 1), [15031], GameState.TabelChange, true },
        { GameState.GameResLoad, 5, Status(Me, 0), [24014], GameState.GameResLoad, false },
        { GameState.Game, 5, Status(Other, 0), [15031], GameState.Game, true },
        { GameState.FishRoom, 0, Status(Other, 5), [], GameState.FishRoom, true },
        { GameState.FishRoom, 0, Refusal, [26120], GameState.FishRoom, false },
        { GameState.Game, 5, Shut, [32174, 26120], GameState.Game, false },
        { GameState.GameResLoad, 5, TCP_Head.Packet(135, 100, new CMD_GF_GameStatus().ToBytes()), [], GameState.Game, true },
    };

    /// <summary>
    /// One packet has different effects. In the FishRoom view, Finish gives 15182 at status 0 and
    /// nothing at status 2, while at status 5 it gives 26007 and 15183 and moves the view to
    /// GameResLoad.
    /// </summary>
    [Theory]
    [MemberData(nameof(Replies))]
    public void WhatTheServerSaysLeadsThePlayerOn(GameState before, byte status, byte[] packet, int[] told, GameState after, bool stays)
    {
        Enter();
        _ear.Listen(15027);
        // Set after Enter, so that the view and the status apply to the packet and not to the
        // logon.
        Session.m_bStartGame = before;
        HallDataMgr.Instance.m_accountData.m_cbStatus = status;
        // The second packet is a marker that gives 15027. Packets are handled in order, so once it
        // is heard the first has been dealt with, which is the only sign in cases that expect no
        // message.
        _server.Send(packet, TCP_Head.Packet(232, 1, []));
        // A client that has disconnected may never reach the marker, so the loss of the connection
        // ends the wait too.
        Until(() => _ear.Ids.Contains(15027) || !AppConst.gameSvr.IsConnected);
        Frames(3);
        Assert.Equal(told, _ear.Ids.Where(id => id != 15027));
        Assert.Equal(after, Session.m_bStartGame);
        Assert.Equal(stays, AppConst.gameSvr.IsConnected);
    }

    [Fact]
    public void TheGameHearsInOrderWhatCameBeforeItWasThere()
    {
        Enter();
        _server.Send(TCP_Head.Packet(232, 100, []), TCP_Head.Packet(135, 101, []), TCP_Head.Packet(232, 101, []));
        // Gives the three packets time to arrive while nobody listens for 15027 or 15032.
        Frames(30);
        _ear.Listen(15027, 15032);
        _server.Send(TCP_Head.Packet(232, 200, []));
        Until(() => _ear.Ids.Count(id => id == 15027) == 3);
        // Packets with 232 give 15027 and the one with 135 gives 15032, so this is the order of
        // sending: the three early ones first, then the late one.
        Assert.Equal([15027, 15032, 15027, 15027], _ear.Ids);
    }

    [Fact]
    public void ALostTableComesBackUnlessThePlayerLeaves()
    {
        Enter();
        Session.m_bStartGame = GameState.Game;
        HallDataMgr.Instance.m_accountData.m_cbStatus = 5;
        _server.Close();
        Until(() => _ear.Ids.Contains(32173));
        Assert.Equal([32173], _ear.Ids);
        // The client has to call again by itself, as the test sends no second 15066.
        Until(() => _server.HasCaller);
        _server.Accept();
        Until(() => _server.HasData);
        // The number at offset 6 is the first one given to TCP_Head.Packet. 133 is also the one in
        // Finish and Shut, and shows that the client logs on again instead of merely connecting.
        Assert.Equal(133, BitConverter.ToUInt16(_server.Read(), 6));

        AppConst.gameSvr.Disconnect();
        // After a loss the client called again, but after Disconnect it must not. The frames give
        // a further attempt time to show itself.
        Frames(250);
        Assert.False(_server.HasCaller);
    }

    [Fact]
    public void ARoomThatClosesEachConnectionIsGivenUp()
    {
        Enter();
        Session.m_bStartGame = GameState.Game;
        HallDataMgr.Instance.m_accountData.m_cbStatus = 5;
        // Four rounds, in which one frame of 4, 6, 8 and then 10 seconds passes before the next
        // call is awaited. Each new logon is received but left unanswered, so no attempt counts as
        // a success.
        for (var pause = 4; pause <= 10; pause += 2)
        {
            _server.Close();
            Await(() => !AppConst.gameSvr.IsConnected);
            Frames(2);
            Scene.Frame(pause);
            Await(() => _server.HasCaller);
            _server.Accept();
            Await(() => _server.HasData);
        }
        _server.Close();
        Await(() => _ear.Ids.Contains(26120));
        // Five closings, four in the loop and one after it, give 32173 five times. Only the last
        // is followed by 32174 and 26120, with which the client gives up.
        Assert.Equal([32173, 32173, 32173, 32173, 32173, 32174, 26120], _ear.Ids);
    }

    [Fact]
    public void ARoomThatAnswersNoLogonIsGivenUp()
    {
        Session.m_bStartGame = GameState.FishRoom;
        Enter();
        Scene.Frame(9.9);
        Assert.True(AppConst.gameSvr.IsConnected);
        // Makes 10.1 seconds in all. The connection still stood at 9.9, so the limit for an answer
        // lies between the two.
        Scene.Frame(0.2);
        Assert.Equal([26120], _ear.Ids);
        Assert.True(_server.IsLeft());

        Enter();
        _server.Send(Finish);
        Await(() => _ear.Ids.Contains(15182));
        // Longer than that limit: once Finish has answered the logon, the wait for it must no
        // longer end the connection.
        Scene.Frame(11);
        Assert.True(AppConst.gameSvr.IsConnected);
    }

    [Fact]
    public void ATableOfCardsIsLeftWhenItIsLost()
    {
        RoomEntry.Current = new RoomChoice(GameServerKindID.LongHu, GameServerServerLevel.Undefined);
        Enter();
        _ear.Listen(35011);
        Session.m_bStartGame = GameState.Game;
        HallDataMgr.Instance.m_accountData.m_cbStatus = 5;
        _server.Close();
        Until(() => _ear.Ids.Contains(35011));
        Frames(250);
        // The Ear also listens for 32173 and 26120, so this single entry shows that neither a new
        // attempt nor a failure is announced.
        Assert.Equal([35011], _ear.Ids);

        // In the hall the purse is read again, as the last round may have changed it.
        _ear.Listen(15118);
        Session.m_bStartGame = GameState.Hall;
        Scene.Frame(20);
        Assert.Equal([35011, 15118], _ear.Ids);
        Assert.False(_server.HasCaller);
    }

    [Fact]
    public void NobodyWaitsForARoomThatCannotBeReached()
    {
        Session.m_bStartGame = GameState.Hall;
        Session.m_roomPort = Peer.NobodysPort;
        // Sent directly, because Enter would wait for a caller that can't reach this peer.
        MsgCenter.Send(new MsgBase(15066));
        Until(() => _ear.Ids.Any(), 0.1);
        Assert.Equal([26120], _ear.Ids);
    }

    /// <summary>Connects to the room and checks the client's logon.</summary>
    private void Enter()
    {
        AppConst.ReLink = false;
        MsgCenter.Send(new MsgBase(15066));
        _server.Accept();
        Await(() => _server.HasData);
        // The logon is checked but not answered. A test that lets much time pass has to send
        // Finish itself, or the client gives the room up.
        var logon = Protocol.Record.Read<CMD_GR_LogonMobile>(_server.Read());
        Assert.Equal(Me, logon.dwUserID);
    }
}
