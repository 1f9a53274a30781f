using Protocol;

namespace Server;

/// <summary>What a port does with each packet, by its command.</summary>
/// <param name="prove">Who makes a request; nobody, when it doesn't prove that.</param>
public sealed class Handlers(Func<Connection, Record?, Player?> prove)
{
    private readonly Dictionary<(int Main, int Sub), Action<Connection, byte[]>> _handlers = [];

    /// <summary>For what has no record, and needs no proof.</summary>
    public Action<Connection, byte[]> this[int main, int sub]
    {
        set => _handlers[(main, sub)] = value;
    }

    /// <summary>A request that is answered with one record, or not at all.</summary>
    public void On<T>(Func<Player, T, Record?> answer)
        where T : Record, new() => On<T>((from, player, request) => Answer(from, answer(player, request)));

    public void On<T>(Action<Connection, Player, T> handle)
        where T : Record, new() => OnAnybody<T>((from, request) =>
    {
        if (prove(from, request) is { } player) handle(from, player, request);
    });

    /// <summary>The same for a request without a record.</summary>
    public void On(int main, int sub, Func<Player, Record?> answer) => this[main, sub] = (from, _) =>
    {
        if (prove(from, null) is { } player) Answer(from, answer(player));
    };

    /// <summary>A request that needs no proof, or another one.</summary>
    public void OnAnybody<T>(Action<Connection, T> handle)
        where T : Record, new()
    {
        var packet = PacketAttribute.Of(typeof(T));
        this[packet.Main, packet.Sub] = (from, bytes) => handle(from, Record.Read<T>(bytes));
    }

    /// <summary>False when nobody listens to such packets.</summary>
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
