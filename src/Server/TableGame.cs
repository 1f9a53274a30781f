using Protocol;

namespace Server;

/// <summary>
/// The play at one table. It is told who is there and what they send under main command 232,
/// and answers through <see cref="Seat.Send"/> or <see cref="Table.Send"/>.
/// Nothing here runs at the same time as anything else.
/// </summary>
public abstract class TableGame(Table table)
{
    private readonly Dictionary<int, Action<Seat, byte[]>> _requests = [];

    protected Table Table { get; } = table;

    private protected World World => Table.Room.World;

    private protected Random Luck { get; } = table.Room.World.Luck();

    /// <summary>How the game stands, in its own numbers; clients hear it before the state itself.</summary>
    public virtual byte Status => 1;

    /// <summary>A player's client is ready, also after a lost connection: it needs the whole state of the game.</summary>
    public abstract void Enter(Seat seat);

    /// <param name="packet">The whole packet; records are read from its payload.</param>
    public void Receive(Seat seat, int sub, byte[] packet) => _requests.GetValueOrDefault(sub)?.Invoke(seat, packet);

    public virtual void Leave(Seat seat) { }

    /// <summary>Comes twenty times a second while somebody sits at the table.</summary>
    public virtual void Tick(TimeSpan passed) { }

    protected void On<T>(Action<Seat, T> handle)
        where T : Record, new() => On(PacketAttribute.Of(typeof(T)).Sub, handle);

    /// <summary>For a record that means something else under this command.</summary>
    protected void On<T>(int sub, Action<Seat, T> handle)
        where T : Record, new() => _requests[sub] = (seat, packet) => handle(seat, Record.Read<T>(packet));

    protected void On(int sub, Action<Seat> handle) => _requests[sub] = (seat, _) => handle(seat);
}
