/*
 * Runs one room: it accepts logons, gives players chairs at its tables and passes their game
 * packets on to the table's game. A connection goes through Logon, SitDown and Ready in this
 * order, and Play ignores game packets until Ready has marked the seat. A seat and its connection
 * refer to each other, and Welcome, Seat, Leave and Closed keep both links in step. When a
 * connection is lost, the seat stays without one until the player logs on again or Tick finds that
 * the hold time is over.
 */
using Protocol;
using static Protocol.CMD_GF_FRAME;
using static Protocol.CMD_GR_CONFIG;
using static Protocol.CMD_GR_Login;
using static Protocol.CMD_GR_USER;

namespace Server;

/// <summary>A room server: its port, its tables, and the players who log on, sit down and leave.</summary>
public sealed class Room
{
    public const ushort Fish = 2019;
    public const ushort RedPacketFish = 2219;
    public const ushort CashFish = 2419;
    public const ushort WhacMole = 2018;
    public const ushort Longhu = 111;
    /// <summary>
    /// Used as the level of a room whose kind is Fish, not as a kind of its own. The same goes for
    /// Match and PiranhaTables.
    /// </summary>
    public const ushort Piranha = 9000;
    public const ushort Match = 10000;

    /// <summary>Kind of the boss rooms in which players choose their table.</summary>
    public const ushort PiranhaTables = 17000;

    public const int TableCount = 20;

    /// <summary>
    /// In a request, leaves the choice of table or chair to the server. In the answer to a logon,
    /// it means that the player has no seat.
    /// </summary>
    private const ushort Any = 0xFFFF;
    private const byte Gone = 0;
    private const byte Playing = 5;
    private const byte Adult = 1;

    private readonly PracticeServer _server;
    private readonly Door _door;

    /// <summary>All rivals. Those who sat down in this room last are at the end.</summary>
    private readonly List<Rival> _guests = [.. Rival.All];

    public Room(PracticeServer server, ushort serverID, RoomKind kind)
    {
        _server = server;
        ServerID = serverID;
        RoomKind = kind;
        // The ID of a table is its index in this array, so SitDown can look up the requested
        // number directly.
        Tables = [.. Enumerable.Range(0, TableCount).Select(i => new Table(this, (ushort)i))];
        // Handlers that need a player get the one Welcome stored in the connection. ChangeTable
        // takes the raw packet and checks for a seat itself.
        var handlers = new Handlers((from, _) => from.Player) { [164, 10] = ChangeTable };
        handlers.OnAnybody<CMD_GR_LogonMobile>(Logon);
        handlers.On<CMD_GR_UserSitDown>(SitDown);
        handlers.On<CMD_GR_UserStandUp>(StandUp);
        handlers.On<CMD_GR_C_LoadSmallGameTop>((player, request) => RankingOf(player, request.cbTopType));
        handlers.On<CMD_GF_GameOption>(Ready);
        handlers.On<CMD_GF_Certification>((player, proof) => Certify(player, proof.szUserIDCard));
        // Play gets the packets for which no handler is registered, among them those of the games.
        _door = new Door(server, 0, handlers) { Others = Play, Closed = Closed };
    }

    public RoomKind RoomKind { get; }
    public ushort ServerID { get; }
    public ushort Kind => RoomKind.Kind;
    public ushort Level => RoomKind.Level;
    public string Name => RoomKind.Name;
    public int Port => _door.Port;
    public Table[] Tables { get; }

    /// <summary>Lists the room as full. <see cref="LooksGone"/> leaves it out of the lists. Both are for testing clients.</summary>
    public bool LooksFull { get; set; }
    public bool LooksGone { get; set; }

    /// <summary>Refuses every logon, although the lists show the room.</summary>
    public bool IsShut { get; set; }

    public int Players => Tables.Sum(t => t.Players.Count());

    /// <summary>Number of robots in the room, as the lists show it. It changes with time.</summary>
    public int Company => 18 + (int)(14 * Math.Sin((World.Now.TimeOfDay.TotalMinutes / 7) + ServerID)) + (ServerID % 5 * 6);

    /// <summary>Number of chairs that robots take at a table. Where players choose a table, the lists show it; elsewhere, robots fill all.</summary>
    public int CompanyAt(int table) => Level == PiranhaTables
        ? RoomKind.Crowd + (((table * 7) + 3) % (Table.Chairs + 1 - RoomKind.Crowd))
        : Table.Chairs;

    internal Door Door => _door;

    /// <summary>Whether nothing happens at the tables but what players do.</summary>
    internal bool IsQuiet => Has(Habits.Quiet);

    internal bool Has(Habits habit) => _server.Has(habit);

    internal World World => _server.World;
    internal News News => _server.News;

    internal string HeadOf(Robot robot) => _server.Web.HeadOf(robot.UserID);

    /// <summary>Invites a rival who can afford the room, but isn't too rich for it. Players don't meet the same ones again at their next table.</summary>
    internal Robot NextRobot(Random luck, int highestStake)
    {
        // For a highest stake of 100, this takes rivals who have at least 10,000 gold and no more
        // than about 2,000,000.
        var suitable = _guests.FindAll(who => who.Has(Riches.Gold, World.Today) / highestStake is >= 100 and <= 20_000);
        // The last suitable rivals, enough for two tables, are left out of the draw because they
        // were invited most recently. There must be more suitable ones than that.
        var guest = suitable[luck.Next(suitable.Count - (2 * Table.Chairs))];
        // Moving the guest to the end keeps the list in the order of the last invitation, on which
        // the draw above depends.
        _guests.Remove(guest);
        _guests.Add(guest);
        return new Robot(guest, World.Today, luck);
    }

    internal TableGame NewGame(Table table) => RoomKind.Game(table);

    internal void Tick(TimeSpan passed)
    {
        // Closed sets AwaySince from the same clock, so the two can be subtracted.
        var now = World.Age;
        foreach (var table in Tables)
        {
            // Most tables are empty, and this runs 20 times a second.
            if (table.IsEmpty) continue;
            // Leave takes the seat from the table, so the loop needs a copy of the list.
            foreach (var seat in table.Players.ToArray())
            {
                if (seat.Connection != null) continue;
                // There is no jump to the next seat after this, so gold that changes while the
                // player leaves is still reported below.
                if (now - seat.AwaySince > _server.Options.SeatHold) Leave(seat);

                // Shots and prizes are still paid to a player who is away, and the hall may show the old balance.
                if (seat.Player.Gold == seat.AwayGold) continue;
                // Keeping the amount that was told limits the messages to ticks in which the gold
                // has changed.
                seat.AwayGold = seat.Player.Gold;
                _server.Chat.TellWealth(seat.Player);
            }
            // The last player may have left in the loop above; then the game doesn't go on.
            if (table.Players.Any()) table.Game.Tick(passed);
        }
    }

    /// <summary>
    /// The first check that fails decides the answer: a shut room, the client's version, the
    /// password, then a seat in another room. A seat in this room is no obstacle, since Welcome
    /// hands it to the new connection.
    /// </summary>
    private void Logon(Connection from, CMD_GR_LogonMobile request)
    {
        var player = _server.Accounts.Find(request.dwUserID);
        if (IsShut)
        {
            RefuseLogon(from, "服务器维护中，请稍后再试！");
        }
        else if (request.cbValidate != WireSettings.Current.RoomValidateNumber || request.szValidate != WireSettings.Current.RoomValidateText)
        {
            RefuseLogon(from, "游戏版本不符，请更新游戏后重试！");
        }
        else if (player == null || player.DynamicPassword == "" || player.DynamicPassword != request.szDynamicPassword)
        {
            // An unknown player gets the same answer as one whose dynamic password doesn't match.
            RefuseLogon(from, "登录已失效，请重新登录！");
        }
        else if (player.Seat is { } seat && seat.Table.Room != this)
        {
            // The player still holds a seat elsewhere, so the answer names that room and its port,
            // and the client can return to it.
            var locked = seat.Table.Room;
            from.Send(new CMD_GR_LogonFailure_Disconnect
            {
                lErrorCode = 1,
                dwLockKindID = locked.Kind,
                dwLockServerID = locked.ServerID,
                wPort = (ushort)locked.Port,
                szAddress = "127.0.0.1",
                szDescribeString = "您还在其他房间中！",
            });
        }
        else
        {
            Welcome(from, player);
        }
    }

    private static void RefuseLogon(Connection to, string reason) =>
        to.Send(new CMD_GR_LogonFailure { lErrorCode = 1, szDescribeString = reason });

    private void Welcome(Connection to, Player player)
    {
        to.Player = player;
        if (player.Seat is { } seat)
        {
            // The old connection may still deliver packets, which must not reach this seat.
            if (seat.Connection is { } former)
            {
                // This has to come before Close. Otherwise Closed would still find the seat on the
                // old connection and mark the player as away.
                former.Seat = null;
                former.Close();
            }
            seat.Connection = to;
            // The new client has to send its game option again. Until then Play drops its game
            // packets, and with this reset Ready accepts the option even under Habits.Once.
            seat.IsReady = false;
            to.Seat = seat;
        }
        to.Send(new CMD_GR_ConfigServer { wTableCount = TableCount, wChairCount = Table.Chairs, wServerType = 1 });
        to.Send(2, 103);
        to.Send(new tagMobileUserInfoHead
        {
            dwGameID = player.GameID,
            dwUserID = player.UserID,
            wFaceID = player.Face,
            cbGender = player.Gender,
            cbMemberOrder = (byte)VipLevel.Of(player),
            wTableID = player.Seat?.Table.ID ?? Any,
            wChairID = player.Seat?.Chair ?? Any,
            cbUserStatus = player.Seat != null ? Playing : Gone,
            lScore = player.Gold,
            lIngot = player.Diamonds,
            lRedPackage = (float)player.RedPackets,
            dwExperience = player.Experience,
            szNickName = player.NickName,
        });
        to.Send(133, 102);
    }

    private void SitDown(Connection from, Player player, CMD_GR_UserSitDown request)
    {
        // A player who has a seat gets no answer here. Moving to another table is the task of
        // ChangeTable.
        if (player.Seat != null) return;
        if (player.Gold < RoomKind.MinGold)
        {
            from.Send(new CMD_GR_RequestFailure { lErrorCode = 1, szDescribeString = $"进入该房间需要{RoomKind.MinGold}金币！" });
            return;
        }
        // In a 2D room, players can choose any of its multiples, but they must have unlocked the lowest one.
        if (RoomKind.Sea != Sea.Deep && player.GunMultiple < RoomKind.Multiples[0])
        {
            from.Send(new CMD_GR_RequestFailure { lErrorCode = 1, szDescribeString = "您不符合进场条件！" });
            return;
        }
        // Without a wish, the fullest table that has a free chair is taken, which brings players
        // together. The result is null if no table has one, or if the requested number is 20 or
        // more.
        var table = request.wTableID == Any
            ? Tables.Where(t => t.FreeChair != null).MaxBy(t => t.Players.Count())
            : Tables.ElementAtOrDefault(request.wTableID);
        var chair = request.wChairID == Any ? table?.FreeChair : request.wChairID;
        // Robots count only where the player has picked the table, as the lists show them there.
        // With Any, a table that robots fill is still allowed.
        var isFull = Level == PiranhaTables && request.wTableID != Any && CompanyAt(request.wTableID) >= Table.Chairs;
        // The order matters: the chair is looked up only once there is a table and the number is
        // within its range.
        if (isFull || table == null || chair is not { } free || free >= Table.Chairs || table[free] != null)
        {
            from.Send(new CMD_GR_RequestFailure { lErrorCode = 1, szDescribeString = "座位已满，请稍后再试！" });
            return;
        }
        Seat(from, player, table, free);
    }

    private static void Seat(Connection from, Player player, Table table, ushort chair)
    {
        var seat = table.Sit(player, chair);
        // Both links are set before the status is told, because a seat without a connection drops
        // what is sent to it.
        seat.Connection = from;
        from.Seat = seat;
        TellStatus(seat, Playing);
    }

    private void Ready(Connection from, Player player, CMD_GF_GameOption _)
    {
        // A repeated request enters the game again, unless Habits.Once is set, in which case it is
        // ignored.
        if (from.Seat is not { } seat || (seat.IsReady && Has(Habits.Once))) return;
        // From here on, Play passes the player's packets to the game.
        seat.IsReady = true;
        from.Send(new CMD_GF_GameStatus { cbGameStatus = seat.Table.Game.Status });
        seat.Table.Game.Enter(seat);
        if (_server.Options.DemandsNames) DemandName(seat);
    }

    /// <summary>Asks for proof of age from players who have not given it. The client stops the game until then.</summary>
    internal static void DemandName(Seat seat)
    {
        if (seat.Player.UserView != Adult) seat.Send(135, 300);
    }

    private CMD_GF_CertificationResult Certify(Player player, string card)
    {
        var view = RealName.ViewOf(card, _server.Today);
        // An invalid number keeps the view the player had. That of a minor is stored and reported
        // as a success, but DemandName goes on asking, since only an adult satisfies it.
        if (view != 0) player.UserView = view;
        return new() { bSuccess = view != 0, cbUserView = view, szDescribeString = view != 0 ? "" : "身份证号码不正确！" };
    }

    private void Play(Connection from, int main, int sub, byte[] packet)
    {
        // A game packet from a player without a seat, or before Ready, is not handled but logged
        // like an unknown command.
        if (main == 232 && from.Seat is { IsReady: true } seat) seat.Table.Game.Receive(seat, sub, packet);
        else _server.Options.Log($"room {Level}: no handler for {main}/{sub}");
    }

    private void StandUp(Connection from, Player player, CMD_GR_UserStandUp _)
    {
        if (from.Seat is { } seat) Leave(seat);
    }

    private void ChangeTable(Connection from, byte[] packet)
    {
        if (from.Seat is not { } seat) return;
        // The new table is found before the old one is left, so a player who is refused keeps the
        // seat.
        var other = Tables.Where(t => t != seat.Table && t.FreeChair != null).MaxBy(t => t.Players.Count());
        if (other == null)
        {
            from.Send(new CMD_GR_RequestFailure { lErrorCode = 1, szDescribeString = "没有其他空闲的桌子！" });
            return;
        }
        // Leave sets the connection's seat to null, so it must run before Seat links the new one.
        // The old seat object still knows its player afterwards.
        Leave(seat);
        Seat(from, seat.Player, other, other.FreeChair!.Value);
    }

    /// <summary>The weekly ranking of a collecting game.</summary>
    private CMD_GR_RewardMoneyTop? RankingOf(Player player, byte game)
    {
        // If the game has no ranking, Find returns a tuple of default values, which the missing
        // name reveals.
        var (_, name, deed) = Array.Find(Collection.Ranked, one => one.Game == game);
        if (name == null) return null;
        var all = _server.Rankings.Of(deed, Span.Week);
        var rank = Rankings.PlaceOf(all, player);
        // A rank below the listed places is sent as 0. The player's own score comes from the
        // diary, so it is filled in even then.
        var top = new CMD_GR_RewardMoneyTop { wRank = rank <= Collection.Places ? rank : (ushort)0, i64RewardMoney = player.Diary.Count(deed, Span.Week) };
        foreach (var (i, place) in all.Take(Collection.Places).Index())
        {
            // Places count from 1 but the array from 0: entry 0 gets the prize for place 1.
            var prize = Collection.Prize(i + 1);
            top.RewardMoneyTopArray[i] = new tagRewardMoneyTop
            {
                szNickName = place.Name, wMemberOrder = (ushort)place.VIP, i64RewardMoney = place.Score, wGoodsID = (ushort)prize.Goods,
                nGoodsCount = prize.Count,
            };
        }
        return top;
    }

    private static void Leave(Seat seat)
    {
        // The game and the table are told while the player still has the chair, so the status also
        // reaches the one who leaves. Only then is the chair cleared.
        seat.Table.Game.Leave(seat);
        TellStatus(seat, Gone);
        seat.Table.Clear(seat);
        // A player who is removed after losing the connection has none to unlink.
        if (seat.Connection != null) seat.Connection.Seat = null;
    }

    private static void TellStatus(Seat about, byte status)
    {
        var record = new CMD_GR_UserStatus { dwUserID = about.Player.UserID };
        record.UserStatus.wTableID = about.Table.ID;
        record.UserStatus.wChairID = about.Chair;
        record.UserStatus.cbUserStatus = status;
        // Seats of players who are away stay in this list, but sending to them does nothing.
        foreach (var seat in about.Table.Players) seat.Send(record);
    }

    private void Closed(Connection connection)
    {
        // A connection that Welcome has replaced no longer owns the seat, and its end must not
        // mark the player as away.
        if (connection.Seat is not { } seat || seat.Connection != connection) return;
        // The chair stays taken. Tick frees it once the time in SeatHold has passed, unless
        // Welcome sets a new connection before.
        seat.Connection = null;
        seat.IsReady = false;
        (seat.AwaySince, seat.AwayGold) = (World.Age, seat.Player.Gold);
    }
}
