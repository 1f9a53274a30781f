using Protocol;

namespace Server;

/// <summary>
/// The game at one table. It receives what players do and send under main command 232, and answers through <see cref="Seat.Send(Record)"/>
/// or <see cref="Table.Send(Record, Seat?)"/>. Its methods never run at the same time.
/// </summary>
public abstract class TableGame(Table table)
{
    private readonly Dictionary<int, Action<Seat, byte[]>> _requests = [];

    protected Table Table { get; } = table;

    private protected World World => Table.Room.World;

    private protected Random Luck { get; } = table.Room.World.Luck();

    /// <summary>State of the game, in numbers that each game defines. Clients get it before everything else.</summary>
    public virtual byte Status => 1;

    /// <summary>Called when a player's client is ready, also after a lost connection. It needs the whole state of the game.</summary>
    public abstract void Enter(Seat seat);

    /// <param name="packet">The whole packet; records are read from its payload.</param>
    public void Receive(Seat seat, int sub, byte[] packet) => _requests.GetValueOrDefault(sub)?.Invoke(seat, packet);

    public virtual void Leave(Seat seat) { }

    /// <summary>Called 20 times a second while somebody sits at the table.</summary>
    public virtual void Tick(TimeSpan passed) { }

    protected void On<T>(Action<Seat, T> handle)
        where T : Record, new() => On(PacketAttribute.Of(typeof(T)).Sub, handle);

    /// <summary>Handles a record under another command than its own.</summary>
    protected void On<T>(int sub, Action<Seat, T> handle)
        where T : Record, new() => _requests[sub] = (seat, packet) => handle(seat, Record.Read<T>(packet));

    protected void On(int sub, Action<Seat> handle) => _requests[sub] = (seat, _) => handle(seat);
}
