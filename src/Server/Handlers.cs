using Protocol;

namespace Server;

/// <summary>The handlers of a port, by command.</summary>
/// <param name="prove">Returns the player who makes a request, or null if the request doesn't prove that.</param>
public sealed class Handlers(Func<Connection, Record?, Player?> prove)
{
    private readonly Dictionary<(int Main, int Sub), Action<Connection, byte[]>> _handlers = [];

    /// <summary>Sets a handler for whole packets. It gets requests from anybody.</summary>
    public Action<Connection, byte[]> this[int main, int sub]
    {
        set => _handlers[(main, sub)] = value;
    }

    /// <summary>Adds a handler that answers with one record, or not at all.</summary>
    public void On<T>(Func<Player, T, Record?> answer)
        where T : Record, new() => On<T>((from, player, request) => Answer(from, answer(player, request)));

    public void On<T>(Action<Connection, Player, T> handle)
        where T : Record, new() => OnAnybody<T>((from, request) =>
    {
        if (prove(from, request) is { } player) handle(from, player, request);
    });

    /// <summary>Adds a handler for a request that contains no record.</summary>
    public void On(int main, int sub, Func<Player, Record?> answer) => this[main, sub] = (from, _) =>
    {
        if (prove(from, null) is { } player) Answer(from, answer(player));
    };

    /// <summary>Adds a handler for requests from anybody. The handler has to check the player itself, if necessary.</summary>
    public void OnAnybody<T>(Action<Connection, T> handle)
        where T : Record, new()
    {
        var packet = PacketAttribute.Of(typeof(T));
        this[packet.Main, packet.Sub] = (from, bytes) => handle(from, Record.Read<T>(bytes));
    }

    /// <summary>Returns false if the command has no handler.</summary>
    internal bool Handle(Connection from, int main, int sub, byte[] packet)
    {
        if (!_handlers.TryGetValue((main, sub), out var handle)) return false;
        handle(from, packet);
        return true;
    }

    private static void Answer(Connection from, Record? answer)
    {
        if (answer != null) from.Send(answer);
    }
}
