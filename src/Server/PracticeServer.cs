using Protocol;
using static Protocol.CMD_GC_USER;

namespace Server;

/// <summary>
/// All servers that a client needs, on loopback and in one process: login and hall, chat, rooms, and HTTP.
/// They use threads of their own, but handle one thing at a time.
/// </summary>
public sealed partial class PracticeServer : IDisposable
{
    private static readonly TimeSpan Interval = TimeSpan.FromMilliseconds(50);

    private readonly Door _login;
    private readonly Door _chat;
    private readonly Timer? _timer;

    /// <summary>What players without a hall connection haven't been told yet.</summary>
    private readonly Dictionary<Player, Record> _untold = [];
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

            // The chat answers only players who have logged on. The sender that a request names is ignored.
            var chat = new Handlers((from, _) => from.Player);
            Neighbour.MoveIn(Accounts);
            Chat = new ChatService(this);
            Chat.Register(chat);
            chat.On<CMD_GC_UserAnswer>(_quiz.Judge);
            _chat = new Door(this, options.ChatPort, chat) { Closed = Chat.Leave };

            News = new News(this);
            TurnPages();
            lock (Gate) Accounts.Returned.ForEach(TellOfReturn);
        }
        catch
        {
            // Releases the file and the ports for the next attempt.
            Close();
            throw;
        }
        if (!IsStepped) _timer = new Timer(_ => Tick(), null, Interval, Interval);
    }

    /// <summary>Whether time only passes when <see cref="Step"/> is called.</summary>
    public bool IsStepped => Options.Clock is SteppedClock;

    public int LoginPort => _login.Port;
    public int ChatPort => _chat.Port;
    public int HttpPort => Web.Port;

    /// <summary>Where the damaged accounts file was moved, if it was damaged at the start.</summary>
    public string? DamagedAccounts => Accounts.PutAside;

    /// <summary>Whether a copy has replaced the damaged file. Otherwise all players start from scratch.</summary>
    public bool AccountsAreRestored => Accounts.AreRestored;

    /// <summary>Address of the server configuration that clients load first.</summary>
    public string ConfigAddress => $"http://127.0.0.1:{HttpPort}/config.json";

    /// <summary>Protects the state of all servers. It is held while a packet or a tick is handled.</summary>
    internal Lock Gate { get; } = new();
    internal ServerOptions Options { get; }

    internal bool Has(Habits habit) => Options.Habits.HasFlag(habit);

    internal Accounts Accounts { get; }
    internal ChatService Chat { get; }
    internal VerifyCodes Codes { get; }

    /// <summary>Accounts whose possessions can be moved to another one, by migration code.</summary>
    internal Dictionary<string, Player> Migrations { get; } = [];

    /// <summary>Handles everything that players pay for with money.</summary>
    internal Till Till { get; }
    internal Room[] Rooms { get; }
    internal RoomList RoomList { get; }
    internal WebService Web { get; }

    /// <summary>All open ports. Each one adds itself.</summary>
    internal List<Door> Doors { get; } = [];

    public static PracticeServer Start(ServerOptions? options = null) => new(options ?? new ServerOptions());

    /// <summary>Advances a server with a stepped clock, and delivers what it and clients in this process have sent each other.</summary>
    public void Step(double seconds)
    {
        // Code that awaits a packet must continue here: a test runner's context or scheduler would move it to another thread.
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

    /// <summary>Connects a client in this process without a socket. What either side writes arrives with the next step.</summary>
    public Stream Connect(int port)
    {
        var door = Doors.First(door => door.Port == port);
        if (door.Fault == Fault.Refuse) throw new IOException("the connection was refused");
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

    /// <summary>Releases the ports and the file, also after a start that has failed halfway.</summary>
    private void Close()
    {
        foreach (var door in Doors) door.Close();
        Web?.Dispose();
        Accounts?.Dispose();
    }

    /// <summary>
    /// The player who makes a request, if it contains the right password, or if it has none and the player has logged on. Otherwise the
    /// client is told to log on again, and the result is null.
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

    private void TellOfReturn(uint userID) => Chat.Send(Accounts.Find(userID)!, new Letter
    {
        Title = "您的旧存档已恢复", Text = "您的旧存档现在可以读取了，已经恢复。\n在此期间重新开始的存档没有删除，另外保存在存档文件中。",
    });

    /// <summary>Sends a record over the hall connection that the player opened last. If there is none, it waits for the next one.</summary>
    internal void TellInHall(Player player, Record record)
    {
        if (_login.Connections.LastOrDefault(c => c.Player == player && !c.IsClosed) is { } line) line.Send(record);
        else _untold[player] = record;
    }

    /// <summary>Gives a player bought or donated goods, and reports them over the chat connection.</summary>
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
        if (player.Seat is { Table.Game: FishingTable game } seat) game.TellCannon(seat.Chair); // A higher VIP level has a different cannon.
    }

    /// <summary>The player's oldest chat connection. It carries everything that the player didn't request.</summary>
    internal Connection? LineTo(Player player) => _chat.Connections.FirstOrDefault(c => c.Player == player);

    /// <summary>One chat connection for each player who is online.</summary>
    private IEnumerable<Connection> Lines => _chat.Connections.Where(c => c.Player != null).DistinctBy(c => c.Player);

    /// <summary>Who sends a request that doesn't say it. On a new connection, nobody is known yet, and the only player online is meant.</summary>
    internal Player? SenderOn(Connection from) => from.Player ?? (Lines.Take(2).ToArray() is [var only] ? only.Player : null);

    private Player? Admit(Connection from, Player? player)
    {
        if (player != null)
        {
            TurnPages();
            from.Player = player;
            if (_login.Connections.Contains(from) && _untold.Remove(player, out var record)) from.Send(record);
            player.ReturnEquipment();
        }
        else from.Send(new CMD_User_Service.CMD_GP_OperateFailure { lResultCode = 1, szDescribeString = "登录已失效，请重新登录！" });
        return player;
    }

    private void Tick()
    {
        // A tick is skipped if the last one is still running or waiting for the gate.
        if (Interlocked.Exchange(ref _isTicking, true)) return;
        Gate.Enter();
        try
        {
            var now = World.Age;
            var passed = now - _lastTick;
            _lastTick = now;
            foreach (var room in Rooms) room.Tick(passed * Options.Speed);
            RunDueActions(passed * Options.Speed);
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
