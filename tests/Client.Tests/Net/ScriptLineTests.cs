/*
 * Exercises the component with which a script opens its own connection, here socket 5, and
 * exchanges packets with a server. The constructor registers the line, and a Peer reads what it
 * sends and answers it. The tests follow requests made before the connection stands, a server
 * chosen by address and port, and a request that finds no server.
 */
using Client.Boot;
using Client.Hall;
using Engine;
using Protocol;

namespace ClientTests.Net;

/// <summary>A connection that a script opens for itself.</summary>
public sealed class ScriptLineTests : NetTests
{
    private readonly Peer _peer = new();
    private readonly LuaNetMsgBase _line;

    public ScriptLineTests()
    {
        Net.AddComponent<UserServiceReplies>();
        AppConst.LoginPort = _peer.Port;
        _line = new SceneObject("script").AddComponent<LuaNetMsgBase>();
        _line.RegisterEvent(201, 5);
    }

    public override void Dispose()
    {
        base.Dispose();
        _peer.Dispose();
    }

    /// <summary>
    /// Returns the sub command at byte 8 of the next packet, whatever its main command is.
    /// </summary>
    private int NextSub()
    {
        Await(() => _peer.HasData);
        return BitConverter.ToUInt16(_peer.Read(), 8);
    }

    [Fact]
    public void RequestsWaitForTheConnectionAndAnswersFindWhoTookThemFirst()
    {
        var told = new List<string>();
        // Byte 10 is the first after the header, so the body [7] gives "451 7".
        _line.AddLuaReceive(451, bytes => told.Add($"451 {bytes[10]}"));
        // The first handler for 451 keeps it, so "again" must not turn up in the list.
        _line.AddLuaReceive(451, _ => told.Add("again"));
        _line.AddLuaReceive(192, 103, (sub, _) => told.Add($"{sub}"));
        // A script may register again, and gets a new connection.
        _line.RegisterEvent(201, 5);
        _line.LuaSendToHallSvr(201, 450, [1]);
        _line.LuaSendToHallSvr(201, 470, [2]);
        Await(() => _peer.HasCaller);
        _peer.Accept();
        Assert.Equal([450, 470], [NextSub(), NextSub()]);
        _peer.Send(TCP_Head.Packet(201, 451, [7]), TCP_Head.Packet(192, 103, []));
        Await(() => told.Count > 1);
        Assert.Equal(["451 7", "103"], told);

        // Destroying the script's object must close its connection.
        _line.Object.Destroy();
        Frames(2);
        Assert.True(_peer.IsLeft());
    }

    [Fact]
    public void AScriptReachesAnotherServer()
    {
        using var other = new Peer();
        (_line.strAddress, _line.nPort) = ("127.0.0.1", other.Port);
        _line.ConnectToServer();
        Await(() => other.HasCaller);
        other.Accept();
        // A pending caller is not yet a connected client, so the test sends only once socket 5
        // counts as connected.
        Await(() => AppConst.Network.IsConnectionVaild(5));
        _line.SendToHallSvr(7, 8, 0, [1]);
        Await(() => other.HasData);
        Assert.Equal(8, BitConverter.ToUInt16(other.Read(), 8));
        _line.Disconnect();
        Await(other.IsLeft);
        Assert.False(_peer.HasCaller);
    }

    [Fact]
    public void ARequestWithoutAServerIsNotSentLater()
    {
        var log = "";
        Log.Written += Hear;
        AppConst.LoginPort = Peer.NobodysPort;
        _line.LuaSendToHallSvr(201, 161, []);
        // The log is the sign that the attempt has failed; only then does a server appear.
        Await(() => log.Contains("socket 5:"));
        Log.Written -= Hear;
        using var back = new Peer();
        AppConst.LoginPort = back.Port;
        _line.LuaSendToHallSvr(201, 450, []);
        Await(() => back.HasCaller);
        back.Accept();
        Await(() => back.HasData);
        // The first packet is 450, so 161 was dropped with its failed attempt.
        Assert.Equal(450, BitConverter.ToUInt16(back.Read(), 8));

        void Hear(LogKind kind, string text, string stack) => log += text;
    }
}
