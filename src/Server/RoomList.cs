/*
 * Answers requests for the list of games and rooms, and for the stocks of the golden pigs. SendAll
 * and Search both end in Send, which writes the records of the chosen rooms and then a closing
 * packet. Rooms that look gone are left out both there and in the overview of tables. Counts of
 * players are taken from the rooms at the moment of sending.
 */
using Protocol;
using static Protocol.CMD_Server_List;
using static Protocol.CMD_User_Service;

namespace Server;

/// <summary>Tells clients which games and rooms there are, and where to connect (main command 151).</summary>
public sealed class RoomList(PracticeServer server)
{
    /// <summary>
    /// Turns off a filter in Search, as 0 does.
    /// </summary>
    private const ushort Any = 0xFFFF;
    private const byte Tables = 2;

    private static readonly (ushort Kind, string Name)[] Kinds = [(Room.Fish, "捕鱼"), (Room.WhacMole, "疯狂打地鼠"), (Room.Longhu, "龙虎斗")];

    public void Register(Handlers handlers)
    {
        // Registered for the raw packet because two record types share this command, so Search has
        // to find out which one came and check the sender itself.
        handlers[151, 303] = Search;
        handlers.OnAnybody<CMD_GP_LoadPigStock>((from, _) =>
            from.Send(new CMD_GP_LoadPigStockResult { PigWinnings = [Pool(PigPool.Silver), Pool(PigPool.Gold)] }));
    }

    /// <summary>Sends all games and rooms, after a logon.</summary>
    public void SendAll(Connection to)
    {
        foreach (var (kind, name) in Kinds)
            to.Send(new tagGameKind { wKindID = kind, wGameID = kind, cbSuportMobile = 1, dwFullCount = 1000, szKindName = name });
        Send(to, server.Rooms);
    }

    private void Search(Connection from, byte[] packet)
    {
        // Two requests have the same command. Only their length tells them apart.
        if (packet.Length - Record.HeaderSize != Record.SizeOf<CMD_GP_GetServerForLevel>())
        {
            var kinds = Record.Read<CMD_GP_KindID>(packet);
            // If Proven returns null, the request is dropped without an answer.
            if (server.Proven(from, kinds) == null) return;
            Send(from, server.Rooms.Where(r => kinds.KindID.Contains(r.Kind)));
            return;
        }
        var wanted = Record.Read<CMD_GP_GetServerForLevel>(packet);
        if (server.Proven(from, wanted) == null) return;
        // The tables are sent in addition: the ordinary list of rooms follows in any case.
        if (wanted.cbQueryType == Tables)
        {
            foreach (var room in server.Rooms.Where(r => r.Level == Room.PiranhaTables && !r.LooksGone)) from.Send(TablesOf(room));
        }
        // A room must pass both filters. Level 3000 with server 0 gives all rooms of level 3000.
        Send(from, server.Rooms.Where(r =>
            (wanted.wServerLevel is Any or 0 || wanted.wServerLevel == r.Level)
            && (wanted.ServerID is Any or 0 || wanted.ServerID == r.ServerID)));
    }

    private static void Send(Connection to, IEnumerable<Room> rooms)
    {
        foreach (var room in rooms.Where(r => !r.LooksGone))
        {
            to.Send(new tagGameServer
            {
                wKindID = room.Kind,
                wServerID = room.ServerID,
                wServerKind = room.Kind,
                wServerType = 1,
                wServerLevel = room.Level,
                wServerPort = (ushort)room.Port,
                wChairCount = Table.Chairs,
                wTableCount = Room.TableCount,
                dwOnLineCount = room.LooksFull ? Table.Chairs * Room.TableCount : room.Players,
                dwFullCount = Table.Chairs * Room.TableCount,
                szServerAddr = "127.0.0.1",
                szServerName = room.Name,
            });
            // Only rooms of kind Fish have a second record, with their level. The red packet and
            // cash rooms have kinds of their own and get none.
            if (room.Kind != Room.Fish) continue;
            // A highest multiple of 10,000 gives a lowest one of 100, and one of 100 gives 1.
            // Level 11000 has picture 11. The count here includes robots, unlike the one in the
            // record before.
            to.Send(new tagGameServerLevel
            {
                wServerLevel = room.Level,
                nMinGunlvl = Math.Max(1, room.RoomKind.MaxGun / 100),
                nMaxGunlvl = room.RoomKind.MaxGun,
                i64MinEnterScore = room.RoomKind.MinGold,
                wImgID = (ushort)(room.Level / 1000),
                dwOnLineCount = (uint)(room.Players + room.Company),
                szModeName = room.Name,
            });
        }
        // Sent once after the last room, even if no room was chosen.
        to.Send(151, 200);
    }

    private tagPigWinnings Pool(byte pig) => new() { nPigType = pig, i64PigStock = PigPool.StockOf(pig, server.Now) };

    private static tagGamePrianhaScene TablesOf(Room room)
    {
        var scene = new tagGamePrianhaScene
        {
            wKindID = room.Kind,
            wServerID = room.ServerID,
            wServerPort = (ushort)room.Port,
            szServerAddr = "127.0.0.1",
            wChairCount = Table.Chairs,
            wTableCount = Room.TableCount,
            szPiranhaName = room.Name,
        };
        // Players and robots are counted separately and together may exceed the chairs, so the sum
        // is capped at a full table.
        for (var i = 0; i < Room.TableCount; i++) scene.wTableUser[i] = (ushort)Math.Min(Table.Chairs, room.Tables[i].Players.Count() + room.CompanyAt(i));
        return scene;
    }
}
