using Protocol;
using static Protocol.CMD_GC_USER;

namespace Server;

/// <summary>
/// The servers that a client needs, on loopback and in one process: login and hall, chat, rooms, and HTTP.
/// They run on threads of their own, one thing at a time.
/// </summary>
public sealed partial class PracticeServer : IDisposable
{
    private static readonly TimeSpan Interval = TimeSpan.FromMilliseconds(50);

    private readonly Door _login;
    private readonly Door _chat;
    private readonly Timer? _timer;
    private readonly List<(Pipe Client, Pipe Server)> _pipes = [];
    private bool _isTicking;
    private TimeSpan _lastTick;
    private TimeSpan _lastSave;

    private PracticeServer(ServerOptions options)
    {
        Options = options;
        World = new World(options.Clock, options.Seed);
        try
        {
            Accounts = new Accounts(options.Database, World, options.Log);
            Accounts.SavingFailed += options.SavingFailed;
            Codes = new VerifyCodes(World);
            _quiz = new Quiz(World);
            Rankings = new Rankings(this);
            Rooms = [.. RoomKind.All.Select((kind, i) => new Room(this, (ushort)(i + 1), kind))];
            RoomList = new RoomList(this);
            Web = new WebService(this);
            Till = new Till(this);

            var hall = new Handlers(Proven);
            new LoginService(this).Register(hall);
            RoomList.Register(hall);
            new HallService(this).Register(hall);
            _login = new Door(this, options.LoginPort, hall);

            // Only who has logged on is answered; whom a request names as its sender does not count.
            var chat = new Handlers((from, _) => from.Player);
            Neighbour.MoveIn(Accounts);
            Chat = new ChatService(this);
            Chat.Register(chat);
            chat.On<CMD_GC_UserAnswer>(_quiz.Judge);
            _chat = new Door(this, options.ChatPort, chat) { Closed = Chat.Leave };

            News = new News(this);
            TurnPages();
        }
        catch
        {
            // The next attempt needs the file and the ports.
            Close();
            throw;
        }
        if (!IsStepped) _timer = new Timer(_ => Tick(), null, Interval, Interval);
    }

    /// <summary>It moves only when it is told to.</summary>
    public bool IsStepped => Options.Clock is SteppedClock;

    public int LoginPort => _login.Port;
    public int ChatPort => _chat.Port;
    public int HttpPort => Web.Port;

    /// <summary>The damaged file of accounts, when there was one.</summary>
    public string? DamagedAccounts => Accounts.PutAside;

    /// <summary>A copy has taken the place of the damaged file; otherwise all players begin anew.</summary>
    public bool AccountsAreRestored => Accounts.AreRestored;

    /// <summary>Where clients fetch the server configuration.</summary>
    public string ConfigAddress => $"http://127.0.0.1:{HttpPort}/config.json";

    /// <summary>Held while anything happens.</summary>
    internal Lock Gate { get; } = new();
    internal ServerOptions Options { get; }
    internal Accounts Accounts { get; }
    internal ChatService Chat { get; }
    internal VerifyCodes Codes { get; }

    /// <summary>Accounts that can be moved onto others, by their migration codes.</summary>
    internal Dictionary<string, Player> Migrations { get; } = [];

    /// <summary>Where everything is paid that costs money.</summary>
    internal Till Till { get; }
    internal Room[] Rooms { get; }
    internal RoomList RoomList { get; }
    internal WebService Web { get; }

    /// <summary>All that are open; each adds itself.</summary>
    internal List<Door> Doors { get; } = [];

    public static PracticeServer Start(ServerOptions? options = null) => new(options ?? new ServerOptions());

    /// <summary>Moves a server on that has a stepped clock, and brings what clients in this process and it have written to each other.</summary>
    public void Step(double seconds)
    {
        // Whoever waits for a packet goes on here and now; a test runner's context or scheduler would carry him to another thread.
        SynchronizationContext.SetSynchronizationContext(null);
        var move = new Task(() => Move(seconds));
        move.RunSynchronously(TaskScheduler.Default);
        move.GetAwaiter().GetResult();
    }

    private void Move(double seconds)
    {
        ((SteppedClock)Options.Clock).Advance(seconds);
        foreach (var (_, server) in _pipes.ToArray()) server.Deliver();
        lock (Gate)
        {
            if (World.Age - _lastTick >= Interval) Tick();
        }
        foreach (var (client, _) in _pipes.ToArray()) client.Deliver();
        _pipes.RemoveAll(static pair => pair.Client.HasEnded && pair.Server.HasEnded);
    }

    /// <summary>A connection without a socket, for a client in this process. What is written to it arrives with the next step.</summary>
    public Stream Connect(int port)
    {
        var door = Doors.First(door => door.Port == port);
        if (door.Fault == Fault.Refuse) throw new IOException("nobody can connect");
        var pair = Pipe.Pair();
        _pipes.Add(pair);
        _ = door.Serve(pair.Server);
        return pair.Client;
    }

    public void Dispose()
    {
        _timer?.Dispose();
        lock (Gate) Close();
    }

    /// <summary>Also in the middle of its start.</summary>
    private void Close()
    {
        foreach (var door in Doors) door.Close();
        Web?.Dispose();
        Accounts?.Dispose();
    }

    /// <summary>
    /// The player, when the request has the right password, or none and he has logged on; else the client is told, and nothing
    /// more happens.
    /// </summary>
    internal Player? Proven(Connection from, Record? request)
    {
        if (request?.Proof is not { } password) return LoggedOn(from, request?.Asker ?? 0);
        var player = Accounts.Find(request.Asker);
        if (player?.HasPassword(password) == true) return Admit(from, player);
        Admit(from, null);
        from.CountWrongPassword();
        return null;
    }

    internal Player? LoggedOn(Connection from, uint userID)
    {
        var player = Accounts.Find(userID);
        return Admit(from, player is { DynamicPassword: not "" } ? player : null);
    }

    /// <summary>The hall's news for one player, on the connection that he opened last.</summary>
    internal void TellInHall(Player player, Record record) =>
        _login.Connections.LastOrDefault(c => c.Player == player)?.Send(record);

    /// <summary>Gives a player what he has bought or been given, and tells him over the chat.</summary>
    internal void Deliver(Player player, Offer offer, bool tells = true)
    {
        foreach (var goods in offer.Goods) player.Earn(goods.dwPropertyID, goods.lPropertyCount);
        foreach (var item in offer.Equipment.Where(e => e.cbFragment == 0)) player.Equip(item.cbEquipType, item.i64EquipValue, item.wFragmentCount);
        if (!tells) return;
        var delivered = new CMD_GC_UserDomePayResult
        {
            nApplySource = (int)offer.Kind,
            nGiftID = offer.ID,
            wMemberOrder = (ushort)VipLevel.Of(player),
            dMemberExp = player.Paid,
            nGunMul = player.GunMultiple,
            i64CannonData = player.Cannons,
            i64WingData = player.Wings,
            cbVipWelfareIndex = NobleGifts.NextPack(player),
            cbLuckyBagType = [.. Enumerable.Range(1, 4).Select(game => (byte)player.BagOf(game).Bag)],
            szLuckBagTime = [.. Enumerable.Range(1, 4).Select(game => player.BagOf(game).Text)],
            GoodsInfo = offer.Goods,
            wEquipCount = (ushort)offer.Equipment.Length,
        };
        offer.Equipment.CopyTo(delivered.EquipInfo, 0);
        LineTo(player)?.Send(delivered);
        if (player.Seat is { Table.Game: FishingTable game } seat) game.TellCannon(seat.Chair); // A higher level has another one.
    }

    /// <summary>Where the player hears what he did not ask for: on the chat connection that he opened first.</summary>
    internal Connection? LineTo(Player player) => _chat.Connections.FirstOrDefault(c => c.Player == player);

    /// <summary>One for everybody who is here.</summary>
    private IEnumerable<Connection> Lines => _chat.Connections.Where(c => c.Player != null).DistinctBy(c => c.Player);

    private Player? Admit(Connection from, Player? player)
    {
        if (player != null)
        {
            TurnPages();
            from.Player = player;
            player.ReturnEquipment();
        }
        else from.Send(new CMD_User_Service.CMD_GP_OperateFailure { lResultCode = 1, szDescribeString = "登录已失效，请重新登录！" });
        return player;
    }

    private void Tick()
    {
        // A tick that comes while the last one still runs, or waits for its turn, is left out.
        if (Interlocked.Exchange(ref _isTicking, true)) return;
        Gate.Enter();
        try
        {
            var now = World.Age;
            var passed = now - _lastTick;
            _lastTick = now;
            foreach (var room in Rooms) room.Tick(passed * Options.Speed);
            ActWhatIsDue(passed * Options.Speed);
            if (now - _lastSave < TimeSpan.FromSeconds(1)) return;
            WatchPlayers((int)(now - _lastSave).TotalSeconds);
            _lastSave = now;
            Accounts.Save();
        }
        catch (Exception e)
        {
            Options.Fail(e, "tick");
        }
        finally
        {
            _isTicking = false;
            Gate.Exit();
        }
    }
}
