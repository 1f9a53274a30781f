using System.Text;
using Client.Boot;
using Client.Framework;
using Client.Hall;
using Client.Net;
using Client.Tables;
using Engine;
using Protocol;
using static Protocol.CMD_GC_USER;

namespace ClientTests.Net;

public sealed class RequestTests : NetTests
{
    private readonly Peer _peer = new();
    private readonly List<int> _replies = [];
    private readonly Ear _ear;

    public RequestTests()
    {
        _ear = new SceneObject("ear").AddComponent<Ear>();
        LoginManagerMsg.Instance.RegistMsg(_ear, 25020);
        AppConst.LoginPort = AppConst.ChartPort = _peer.Port;
        HallDataMgr.Instance.m_accountData.m_dwUserID = 7;
        HallDataMgr.Instance.m_accountData.m_szPassword = "secret";
        HallDataMgr.Instance.m_loginSetting.m_bStartGame = GameState.Login;
        CMD_Receive.Instance.RegisterHandler(RequestWay.Hall, 201, HearOnce);
        CMD_Receive.Instance.RegisterHandler(RequestWay.GameLogin, 201, HearOnce);
    }

    public override void Dispose()
    {
        base.Dispose();
        _peer.Dispose();
    }

    /// <summary>Hears what the views would be told.</summary>
    private sealed class Ear : PellamBase
    {
        public List<int> Heard { get; } = [];

        public override void ProcessEvent(MsgBase tmpMsg) => Heard.Add(tmpMsg.msgId);
    }

    /// <summary>The reply ends the exchange, as those of the hall do.</summary>
    private void HearOnce(Packet packet)
    {
        _replies.Add(packet.SubCmd);
        MsgCenter.Send(new TCPDisconnect(15003));
    }

    private void Accept()
    {
        Until(() => _peer.HasCaller);
        _peer.Accept();
        var validation = Read();
        Assert.Equal((138, 0, 2), (validation.Length, validation[6], validation[8]));
        Assert.StartsWith(WireSettings.Current.ValidateKey, Encoding.Unicode.GetString(validation[10..]));
    }

    private byte[] Read()
    {
        Until(() => _peer.HasData);
        return _peer.Read();
    }

    private static (int Main, int Sub, int Length) Head(byte[] packet) => (BitConverter.ToUInt16(packet, 6), BitConverter.ToUInt16(packet, 8), packet.Length - 10);

    private static void Ask(ushort id) => MsgCenter.Send(new MsgBase(id));

    [Fact]
    public void EveryRequestGetsAConnectionToItselfInTheirOrder()
    {
        Ask(15054);
        Ask(15055);
        Ask(15070);
        foreach (var sub in new[] { 220, 222, 260 })
        {
            Accept();
            Assert.Equal(sub, Head(Read()).Sub);
            _peer.Send(TCP_Head.Packet(0, 1, []));
            Assert.Equal((0, 1, 0), Head(Read())); // the heartbeat's answer
            _peer.Send(TCP_Head.Packet(201, sub + 1, []));
            Until(() => _replies.Contains(sub + 1));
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
            byte[] reply = TCP_Head.Packet(201, 221, new byte[40]), spoilt = [.. reply], small = [.. reply], large = [.. reply];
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
        Ask(15054);
        Accept();
        serve(_peer);
        Until(() => _replies.Count + _ear.Heard.Count >= replies.Length + failures);
        Frames(5);
        Assert.True(replies.SequenceEqual(_replies), what);
        Assert.Equal(failures, _ear.Heard.Count);

        Ask(15055);
        Accept();
        Assert.Equal(222, Head(Read()).Sub);
    }

    [Fact]
    public void ARefusedConnectionGivesUpItsRequestAndTheNextOneTriesAgain()
    {
        _peer.Dispose();
        Ask(15054);
        Ask(15055);
        Until(() => _ear.Heard.Count > 0);
        Assert.Equal([222], CMD_Send.Hall.Waiting.Select(m => (int)m.m_subID));
        Ask(15070);
        Until(() => _ear.Heard.Count > 1);
        Assert.Equal(2, _ear.Heard.Count);
    }

    [Theory]
    [InlineData(GameServerKindID.LongHu, 35012)]
    [InlineData(GameServerKindID.WhacMole, 36036)]
    [InlineData(GameServerKindID.FishCash, 32080)]
    [InlineData(GameServerKindID.SmallGame0, 0)]
    public void WithoutANetworkTheRoomIsToldAndThePlayerLogsOnAnew(GameServerKindID room, int notice)
    {
        GameLongHuCombatManagerMsg.Instance.RegistMsg(_ear, 35012);
        GameWhacMoleManagerMsg.Instance.RegistMsg(_ear, 36036);
        GameFishRedPackageManagerMsg.Instance.RegistMsg(_ear, 32080);
        SceneManager.Instance.m_waitAddRoom = room;
        HallDataMgr.Instance.m_loginSetting.m_bStartGame = GameState.Game;
        Frames(1);
        Assert.Empty(_ear.Heard);
        Unplug();
        Frames(2);
        Assert.Equal(notice == 0 ? [] : [notice], _ear.Heard);
        Assert.Equal(GameState.Login, HallDataMgr.Instance.m_loginSetting.m_bStartGame);
    }

    public static TheoryData<MsgBase, int, int, bool> Requests => new()
    {
        { new MsgStringByte(15049, "", 1), 152, 77, false },
        { new Msg<string, string, string, bool>(15050, "", "", "", true), 152, 83, true },
        { new Msg<string, string, string, bool>(15050, "1", "22", "333", false), 152, 95, false },
        { new MsgInt64String(15061, 500, "pass"), 162, 4 + 8 + 66 + 66, false },
        { new MsgBool(15099, true), 240, 70, true },
        { new MsgUShort(15177, 24), 471, 7, true },
        { new MsgBase(15113), 612, 0, false },
        { new MsgBase(15125), 909, 0, false },
    };

    [Theory]
    [MemberData(nameof(Requests))]
    public void MessagesBecomeRequestsOfTheirWay(MsgBase message, int sub, int length, bool inGame)
    {
        MsgCenter.Send(message);
        var request = Assert.Single((inGame ? CMD_Send.GameLogin : CMD_Send.Hall).Waiting);
        Assert.Equal((201, sub, length), (request.m_mainID, request.m_subID, request.bytes?.Length ?? 0));
        Accept();
        Assert.Equal((201, sub, length), Head(Read()));
        _peer.Send(TCP_Head.Packet(201, 1, []));
        Until(() => _replies.Count > 0);
        Assert.Equal([1], _replies);
    }

    [Fact]
    public void TheChatBeginsWithALogonAndThenStaysOpen()
    {
        HallDataMgr.Instance.m_loginSetting.m_bStartGame = GameState.Hall;
        AppConst.ChatDontReconRTL = false;
        CMD_Receive.Instance.RegisterHandler(RequestWay.Chat, 1, _ => Ask(15013));
        Ask(15141);
        MsgCenter.Send(new Msg<CMD_GC_UserAnswer>(15174, new CMD_GC_UserAnswer { wAnswerIndex = 3, wUserIndex = 2 }));
        Accept();
        Assert.Equal((1, 101, 81), Head(Read()));
        Ask(15171);
        _peer.Send(TCP_Head.Packet(1, 200, []));
        Until(() => CMD_Send.Chat.Waiting.Count == 0);
        Assert.Equal([(3, 122, 4), (3, 503, 3), (8, 1, 0)], [Head(Read()), Head(Read()), Head(Read())]);
        Ask(15173);
        Assert.Equal((8, 3, 0), Head(Read()));

        _peer.Close();
        Until(() => !CMD_Send.Chat.Connected);
        Scene.Frame(61);
        Accept();
        Assert.Equal(101, Head(Read()).Sub);
    }
}
