/*
 * Runs the client's network code against a real practice server in the same process, over
 * loopback. The constructor starts the server on free ports and points the client's port settings
 * at it, so both tests connect to the ports it was given. One test orders a fault and compares the
 * status events and replies that one socket's owner hears; the other walks a player from
 * registration through a hall request to chat. Both collect what they hear in one shared list, and
 * waiting for its length paces the steps.
 */
using Client.Boot;
using Client.Chat;
using Client.Framework;
using Client.Hall;
using Client.Net;
using Server;
using static Client.Net.NetManager.Status;
using static Protocol.CMD_Login;

namespace ClientTests.Net;

public sealed class PracticeServerTests : NetTests
{
    private readonly PracticeServer _server = PracticeServer.Start(new ServerOptions { LoginPort = 0, ChatPort = 0, HttpPort = 0 });
    private readonly List<object> _told = [];

    public PracticeServerTests()
    {
        // Port 0 lets the system choose, so the numbers are known only once the server runs.
        AppConst.LoginPort = _server.LoginPort;
        AppConst.ChartPort = _server.ChatPort;
    }

    public override void Dispose()
    {
        // The client side is taken down first, while its server still exists.
        base.Dispose();
        _server.Dispose();
    }

    [Theory]
    [InlineData("normal", Connected, 100)]
    [InlineData("refuse", Disconnected)]
    [InlineData("silent", Connected)]
    [InlineData("close-after-reply", Connected, 100, Disconnected)]
    [InlineData("trickle", Connected, 100)]
    [InlineData("burst", Connected, 100)]
    [InlineData("bad-check", Connected, 100)]
    [InlineData("bad-size 9", Connected, Disconnected)]
    [InlineData("bad-size 4000000", Connected, Disconnected)]
    [InlineData("half", Connected, Disconnected)]
    public void AnOwnerIsToldOfEveryFault(string fault, params object[] told)
    {
        _server.Execute(fault);
        Net.AddEvent(3, (id, status) =>
        {
            _told.Add(status);
            // The logon goes out from inside the event, so a refused connection never sends one
            // and expects Disconnected alone.
            if (status == Connected) Net.SendToSvr(id, 192, 5, new CMD_MB_LogonVisitor { szMachineID = "device" }.ToBytes());
        });
        Net.RegisterHandler(3, 192, packet =>
        {
            if (packet.SubCmd == 100) _told.Add((int)packet.SubCmd);
        });
        Net.Connect(3, "127.0.0.1", _server.LoginPort);
        Await(() => _told.Count >= told.Length);
        // Ten more frames let a surplus event arrive, which would make the lists differ.
        Frames(10);
        Assert.Equal(told, _told);
    }

    [Fact]
    public void APlayerRegistersAsksTheHallAndChats()
    {
        Net.AddComponent<UserServiceReplies>();
        AppConst.chatModels = Net.AddComponent<ChatModels>();
        AppConst.Network.RegisterHandler(2, 3, packet => _told.Add((int)packet.SubCmd));
        Net.Hall.RegisterHandler(192, packet =>
        {
            if (packet.SubCmd != 100) return;
            var success = packet.Read<CMD_MB_LogonSuccess>();
            var me = HallDataMgr.Instance.m_accountData;
            (me.m_dwUserID, me.m_szPassword, me.m_dynamicpass) = (success.dwUserID, success.szPassword, success.szDynamicPasswd);
        });
        Net.Hall.RegisterHandler(151, packet => EndBy(packet, 200));

        MsgCenter.Send(new MsgRegister(15037, "xiaohai", "secret", "secret", "127.0.0.1"));
        Await(() => _told.Count > 0);
        Net.RegisterHandler(20_000, 201, packet => _told.Add((int)packet.SubCmd));
        MsgCenter.Send(new MsgBool(15072, false));
        Await(() => _told.Count > 1);
        MsgCenter.Send(new MsgBase(15141));
        // The chat server begins with the player's state, and whether letters wait.
        Await(() => _told.Count > 3);
        // Sorted, so the order in which the two chat packets arrive doesn't matter.
        Assert.Equal([140, 200, 334, 510], _told.Order());

        void EndBy(Packet packet, int last)
        {
            // Earlier packets of the same command leave the connection open.
            if (packet.SubCmd != last) return;
            _told.Add(last);
            Net.Hall.Disconnect();
        }
    }
}
