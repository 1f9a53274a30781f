/*
 * Takes a player who has logged in through the steps that lead to a table. One connection to the
 * hall turns a room level into a port, a second one to that port logs on with the dynamic
 * password, and the client returned from there is what Sit needs. The caller has to dispose that
 * client.
 */
using Protocol;
using static Protocol.CMD_GF_FRAME;
using static Protocol.CMD_GR_Login;
using static Protocol.CMD_GR_USER;
using static Protocol.CMD_Login;
using static Protocol.CMD_Server_List;

namespace Server.Tests;

/// <summary>Lets tests enter rooms and sit down at tables.</summary>
public abstract class TableTest : ServerTest
{
    /// <summary>
    /// Sent in place of a server, table or chair number when a test doesn't ask for a particular
    /// one.
    /// </summary>
    private const ushort Any = 0xFFFF;

    protected TestClient Enter(CMD_MB_LogonSuccess player, out tagMobileUserInfoHead self, ushort level = 1000)
    {
        using var hall = Connect();
        var server = hall.Ask<tagGameServer>(151, 303, new CMD_GP_GetServerForLevel
        {
            dwUserID = player.dwUserID, szPassword = player.szPassword, ServerID = Any, wServerLevel = level, cbQueryType = 1,
        }, 101);
        Assert.Equal(level, server.wServerLevel);
        return Enter(player, out self, port: server.wServerPort);
    }

    /// <summary>
    /// Expect drops whatever comes before the wanted packet, so the two packets must be awaited in
    /// the order in which they arrive.
    /// </summary>
    protected TestClient Enter(CMD_MB_LogonSuccess player, out tagMobileUserInfoHead self, int port)
    {
        var room = Connect(port);
        room.Send(133, 2, new CMD_GR_LogonMobile { dwUserID = player.dwUserID, szDynamicPassword = player.szDynamicPasswd, wGameID = 2019 });
        self = room.Expect<tagMobileUserInfoHead>(164, 100);
        room.Expect<CMD_GF_GameOption>(133, 102);
        return room;
    }

    protected static CMD_GR_UserStatus Sit(TestClient room) =>
        room.Ask<CMD_GR_UserStatus>(164, 3, new CMD_GR_UserSitDown { wTableID = Any, wChairID = Any }, 102);

    /// <summary>The packets that a table has sent.</summary>
    protected sealed record Told(List<(int Main, int Sub, byte[] Packet)> Packets)
    {
        /// <summary>
        /// The main number comes from the attribute of T and only the sub number from the caller.
        /// The query is lazy, so each enumeration reads the records anew.
        /// </summary>
        public IEnumerable<T> Of<T>(int sub)
            where T : Protocol.Record, new() =>
                Packets.Where(next => (next.Main, next.Sub) == (PacketAttribute.Of(typeof(T)).Main, sub)).Select(next => Protocol.Record.Read<T>(next.Packet));
    }
}
