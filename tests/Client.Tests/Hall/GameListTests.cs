/*
 * Lets the client's GameList talk to a peer in the test that plays the login server. Requests go
 * in as messages and are read from the peer as packets; replies go the other way and end up in
 * HallDataMgr. The constructor points the login port at the peer and clears the shared hall data
 * before it adds the list. The connection opens only with the first request, so tests must accept
 * it before they read or send.
 */
using Client.Boot;
using Client.Framework;
using Client.Hall;
using ClientTests.Net;
using Protocol;
using static Protocol.CMD_Server_List;

namespace ClientTests.Hall;

public sealed class GameListTests : NetTests
{
    private readonly Peer _peer = new();
    private readonly Ear _ear;

    public GameListTests()
    {
        AppConst.LoginPort = _peer.Port;
        HallDataMgr.Instance.Clear();
        HallDataMgr.Instance.m_accountData.m_dwUserID = 7;
        HallDataMgr.Instance.m_accountData.m_szPassword = "secret";
        HallDataMgr.Instance.m_loginSetting.m_bStartGame = GameState.Hall;
        HallDataMgr.Instance.m_dicRoom.Clear();
        Net.AddComponent<GameList>();
        _ear = Ear.For(26108, 26110);
    }

    public override void Dispose()
    {
        base.Dispose();
        _peer.Dispose();
    }

    [Fact]
    public void OfRequestsThatWaitForTheConnectionTheLastGoesOutAsItWasMeant()
    {
        MsgCenter.Send(new Msg<ushort, ushort, byte>(15069, 3000, 65535, 1));
        // Sent before the connection is up, this request takes the place of the one above.
        MsgCenter.Send(new MsgArr<ushort>(15068, [111, 2018]));
        // Each request has opened a new connection.
        Until(() =>
        {
            // A later connection takes over from an earlier one, so callers are accepted until one
            // brings data.
            if (_peer.HasCaller) _peer.Accept();
            return _peer.HasData;
        });
        var kinds = Protocol.Record.Read<CMD_GP_KindID>(_peer.Read());
        Assert.Equal((7u, "secret"), (kinds.dwUserID, kinds.szPassword));
        Assert.Equal([111, 2018], kinds.KindID);

        // The connection is open now, so the request goes out at once. 65535 must arrive
        // unchanged.
        MsgCenter.Send(new Msg<ushort, ushort, byte>(15069, 3000, 65535, 2));
        Frames(3);
        var level = Protocol.Record.Read<CMD_GP_GetServerForLevel>(_peer.Read());
        Assert.Equal("level 3000, server 65535, query 2", $"level {level.wServerLevel}, server {level.ServerID}, query {level.cbQueryType}");
    }

    [Fact]
    public void ListsAreStoredAndTheirEndIsReportedOnce()
    {
        MsgCenter.Send(new Msg<ushort, ushort, byte>(15069, 3000, 65535, 1));
        Until(() => _peer.HasCaller);
        _peer.Accept();
        Frames(5);
        byte[] Server(ushort id) => new tagGameServer { wServerID = id }.ToBytes();
        byte[] Level(string name) => new tagGameServerLevel { wImgID = 3, szModeName = name }.ToBytes();
        byte[] Table(ushort sort) => new tagGamePrianhaScene { wSortID = sort }.ToBytes();
        // The two odd bytes after server 2 are too few for a record and are dropped. Servers 4 and
        // 5 are cut to 176 bytes and must still be read. Both levels have the same key, so "new"
        // replaces "old", and the tables are put in order of wSortID.
        _peer.Send(
            TCP_Head.Packet(151, 101, [.. Server(1), .. Server(2), 9, 9]),
            TCP_Head.Packet(151, 101, Server(3)),
            TCP_Head.Packet(151, 101, [.. Server(4)[..176], .. Server(5)[..176]]),
            TCP_Head.Packet(151, 103, [.. Level("old"), .. Level("new")]),
            TCP_Head.Packet(151, 104, [.. Table(5), .. Table(2)]),
            TCP_Head.Packet(151, 200, []),
            TCP_Head.Packet(151, 200, []));
        Until(() => _ear.Ids.Contains(26108));
        // Further frames give the second end packet time to be read, so that a second report would
        // show.
        Frames(10);
        var data = HallDataMgr.Instance;
        Assert.Equal([1, 2, 3, 4, 5], data.m_dicRoom.Select(server => (int)server.wServerID));
        Assert.Equal("new", Assert.Single(data.m_levelRoom).Value.szModeName);
        Assert.Equal([2, 5], data.m_PiranhaRoom.Select(table => (int)table.wSortID));
        Assert.Equal([26110, 26108], _ear.Ids);
    }
}
