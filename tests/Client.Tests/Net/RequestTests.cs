/*
 * Checks the request lines of the hall and of the game login, which give each request a connection
 * of its own, and what scripts and rooms learn when a connection works or fails. A Peer plays the
 * server byte by byte, while the tests play frames on the client's side. Replies are collected by
 * sub command and failures by an Ear on message 25020, so a test can tell an answer from a
 * reported loss. A server step begins with Accept, which also consumes the validation packet, and
 * goes on with Read for the request itself.
 */
using System.Text;
using Client.Boot;
using Client.Framework;
using Client.Hall;
using Client.Net;
using Client.Tables;
using Engine;
using Protocol;

namespace ClientTests.Net;

public sealed class RequestTests : NetTests
{
    private readonly Peer _peer = new();
    private readonly List<int> _replies = [];
    private readonly Ear _ear;

    public RequestTests()
    {
        _ear = Ear.For(25020);
        AppConst.LoginPort = AppConst.ChartPort = _peer.Port;
        HallDataMgr.Instance.m_accountData.m_dwUserID = 7;
        HallDataMgr.Instance.m_accountData.m_szPassword = "secret";
        HallDataMgr.Instance.m_loginSetting.m_bStartGame = GameState.Login;
        // Both lines share one handler and one list, so a reply shows by its number which request
        // it answers.
        foreach (var line in new[] { Net.Hall, Net.GameLogin }) line.RegisterHandler(201, packet => HearOnce(line, packet));
    }

    public override void Dispose()
    {
        base.Dispose();
        _peer.Dispose();
    }

    /// <summary>Records a reply and closes the connection, as the hall's handlers do.</summary>
    private void HearOnce(MessageLine line, Packet packet)
    {
        _replies.Add(packet.SubCmd);
        // Disconnecting after the reply ends this request's turn; until then the next one waits.
        line.Disconnect();
    }

    private void Accept()
    {
        // Peer.Accept blocks the test's thread, so it is called only when a caller is already
        // pending.
        Await(() => _peer.HasCaller);
        _peer.Accept();
        var validation = Read();
        // The 138 bytes are a header of 10 and a body of 128, which holds 64 UTF-16 characters and
        // starts with the key.
        Assert.Equal((138, 0, 2), (validation.Length, validation[6], validation[8]));
        Assert.StartsWith(WireSettings.Current.ValidateKey, Encoding.Unicode.GetString(validation[10..]));
    }

    private byte[] Read()
    {
        Await(() => _peer.HasData);
        return _peer.Read();
    }

    /// <summary>
    /// The main command lies at byte 6 and the sub command at byte 8; what follows byte 10 is the
    /// body. A packet of 11 bytes thus has length 1.
    /// </summary>
    private static (int Main, int Sub, int Length) Head(byte[] packet) =>
        (BitConverter.ToUInt16(packet, 6), BitConverter.ToUInt16(packet, 8), packet.Length - 10);

    private void Ask(int sub) => Net.Hall.Ask(201, sub, null);

    [Fact]
    public void EveryRequestGetsAConnectionToItselfInTheirOrder()
    {
        Ask(220);
        Ask(222);
        Ask(260);
        foreach (var sub in new[] { 220, 222, 260 })
        {
            Accept();
            Assert.Equal(sub, Head(Read()).Sub);
            // A heartbeat comes between request and reply, to show that it is answered and not
            // taken for the reply.
            _peer.Send(TCP_Head.Packet(0, 1, []));
            Assert.Equal((0, 1, 0), Head(Read())); // the heartbeat's answer
            _peer.Send(TCP_Head.Packet(201, sub + 1, []));
            Await(() => _replies.Contains(sub + 1));
            // The next turn of the loop accepts a new connection, so this one has to be closed by
            // the client first.
            Assert.True(_peer.IsLeft());
        }
        Frames(10);
        Assert.Equal([221, 223, 261], _replies);
        Assert.False(AppConst.BlConnect);
        Assert.False(_peer.HasCaller);
    }

    public static TheoryData<string, Action<Peer>, int[], int> Servers
    {
        get
        {
            // The reply is 10 + 40 = 50 bytes long. Each variant is a copy, because a change to a
            // shared array would spoil the other rows.
            byte[] reply = TCP_Head.Packet(201, 221, new byte[40]), spoilt = [.. reply], small = [.. reply], large = [.. reply];
            // Byte 1 belongs to the checksum. The size starts at byte 2, low byte first: small
            // claims 9, less than a header, and large claims 60 * 65536 + 50 = 3,932,210.
            spoilt[1]++;
            (small[2], large[4]) = (9, 60);
            return new()
            {
                { "half a packet, then the end", p => { p.Send(reply[..20]); p.Close(); }, [], 1 },
                { "closes without a word", p => p.Close(), [], 1 },
                { "size too small", p => p.Send(small), [], 1 },
                { "size too large", p => p.Send(large), [], 1 },
                { "one byte at a time", p => { foreach (var b in reply) p.Send([b]); }, [221], 0 },
                { "wrong checksum, then a good one", p => p.Send(spoilt, reply), [221], 0 },
                { "reply, then the end", p => { p.Send(reply); p.Close(); }, [221], 0 },
                { "three packets in one write", p => p.Send(reply, reply, reply), [221, 221, 221], 0 },
            };
        }
    }

    [Theory]
    [MemberData(nameof(Servers))]
    public void WhateverTheServerDoesTheNextRequestFindsItsWay(string what, Action<Peer> serve, int[] replies, int failures)
    {
        Ask(220);
        Accept();
        serve(_peer);
        // Replies and failures are counted together, so a wrong kind of outcome ends the wait too
        // and is then named by the checks below.
        Await(() => _replies.Count + _ear.Heard.Count >= replies.Length + failures);
        Frames(5);
        Assert.True(replies.SequenceEqual(_replies), what);
        Assert.Equal(failures, _ear.Heard.Count);

        // A request after the trouble must get a fresh connection, whatever was left unread on the
        // old one.
        Ask(222);
        Accept();
        Assert.Equal(222, Head(Read()).Sub);
    }

    [Fact]
    public void ARequestWithoutAServerIsReportedAndDropped()
    {
        AppConst.LoginPort = Peer.NobodysPort;
        Ask(220);
        Ask(222);
        // Each of the two requests is reported by itself.
        Await(() => _ear.Heard.Count == 2);
        using var late = new Peer();
        AppConst.LoginPort = late.Port;
        Frames(10);
        // A server that appears afterwards is not called, which shows that neither request was
        // kept for another try.
        Assert.False(late.HasCaller);
    }

    [Fact]
    public void ASilentServerCostsOnlyTheRequestThatItIgnores()
    {
        Ask(220);
        Ask(222);
        Accept();
        Assert.Equal(220, Head(Read()).Sub);
        // The connection survives a frame of 9.9 seconds and ends with the next 0.2, so the limit
        // for an answer is about ten seconds.
        Scene.Frame(9.9);
        Assert.True(Net.Hall.IsConnected);
        Scene.Frame(0.2);
        Assert.True(_peer.IsLeft());

        Accept();
        Assert.Equal(222, Head(Read()).Sub);
        // Asked while 222 is still unanswered, so it has to wait until reply 223 closes that
        // connection.
        Ask(260);
        _peer.Send(TCP_Head.Packet(201, 223, []));
        Await(() => _replies.Count > 0);
        Accept();
        Assert.Equal(260, Head(Read()).Sub);
    }

    [Fact]
    public void AConnectionThatClosesLeavesTheOtherOpen()
    {
        Ask(220);
        Accept();
        Assert.Equal(220, Head(Read()).Sub);
        using var other = new Peer();
        // The hall is already connected, so the new port affects only the game login's connection.
        AppConst.LoginPort = other.Port;
        Net.GameLogin.Ask(201, 240, null);
        Await(() => other.HasCaller);
        other.Accept();
        Await(() => other.HasData);
        other.Read();
        other.Send(TCP_Head.Packet(201, 247, []));
        Await(() => _replies.Count > 0);
        Assert.Equal((true, false), (Net.Hall.IsConnected, Net.GameLogin.IsConnected));
        _peer.Send(TCP_Head.Packet(201, 221, []));
        Await(() => _replies.Count > 1);
        Assert.Equal([247, 221], _replies);
    }

    [Fact]
    public void AScriptDrivesAConnectionItself()
    {
        _ear.Listen(15008, 15009, 25004);
        MsgCenter.Send(new TCPConnectMsg(15001, 25004, "127.0.0.1", _peer.Port, DataType.Data_Game));
        Accept();
        Await(() => _ear.Heard.Count > 1);
        MsgCenter.Send(new TCPMsg(15002, TCP_Head.Packet(135, 1, [1]), DataType.Data_Game));
        Assert.Equal((135, 1, 1), Head(Read()));
        // Twenty quiet seconds don't end a connection that a script opened, unlike that of a
        // request.
        Scene.Frame(20);
        _peer.Send(TCP_Head.Packet(9, 9, []));
        Await(() => _ear.Heard.Count > 2);
        MsgCenter.Send(new TCPDisconnect(15003, DataType.Data_Game));
        Assert.True(_peer.IsLeft());
        Assert.Equal([15008, 25004, 15009, 15008], _ear.Ids);
    }

    [Theory]
    [InlineData(GameServerKindID.LongHu, 35012)]
    [InlineData(GameServerKindID.WhacMole, 36036)]
    [InlineData(GameServerKindID.FishCash, 32080)]
    [InlineData(GameServerKindID.SmallGame0, 0)]
    public void WithoutANetworkTheRoomIsToldAndThePlayerLogsOnAnew(GameServerKindID room, int notice)
    {
        _ear.Listen(35012, 36036, 32080);
        RoomEntry.Current = new RoomChoice(room, GameServerServerLevel.Undefined);
        HallDataMgr.Instance.m_loginSetting.m_bStartGame = GameState.Game;
        // One frame with the network still there must bring no notice, so what is heard later
        // comes from unplugging.
        Frames(1);
        Assert.Empty(_ear.Heard);
        Unplug();
        Frames(2);
        Assert.Equal(notice == 0 ? [] : [notice], _ear.Ids);
        Assert.Equal(GameState.Login, HallDataMgr.Instance.m_loginSetting.m_bStartGame);
    }

    [Theory]
    [InlineData("http://127.0.0.1:18480/{0}.json", true)]
    [InlineData("http://localhost/config", true)]
    [InlineData("http://10.1.2.3/{0}.json", false)]
    public void OnlyAServerOnTheMachineItselfNeedsNoNetwork(string server, bool reachable)
    {
        // The settings are static and outlive the test, so they are put back at the end.
        var before = ClientSettings.Current;
        ClientSettings.Current = before with { ServerPath = server };
        Unplug();
        Assert.Equal(reachable, Util.NetAvailable);
        ClientSettings.Current = before;
    }
}
