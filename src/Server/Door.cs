using System.Net;
using System.Net.Sockets;
using Protocol;

namespace Server;

/// <summary>A port of the server: takes connections, and gives every packet to the handler of its command.</summary>
public sealed class Door
{
    private const int Heartbeat = 1;
    private const int Validation = 2;

    private readonly Lock _gate;
    private readonly Handlers _handlers;
    private readonly Action<string> _log;
    private readonly List<Connection> _connections = [];
    private TcpListener _listener;

    /// <param name="gate">Held while a packet is handled: the whole server does one thing at a time.</param>
    public Door(int port, Lock gate, Handlers handlers, Action<string> log)
    {
        _gate = gate;
        _handlers = handlers;
        _log = log;
        _listener = Open(port);
        Port = ((IPEndPoint)_listener.LocalEndpoint).Port;
    }

    public int Port { get; }

    /// <summary>Takes packets that no handler is named for.</summary>
    public Action<Connection, int, int, byte[]>? Others { get; init; }

    /// <summary>Told when a connection has ended.</summary>
    public Action<Connection>? Closed { get; init; }

    internal Fault Fault { get; private set; }
    internal uint BadSize { get; private set; }

    /// <summary>Everybody who is connected; to be read only while the gate is held.</summary>
    public IReadOnlyList<Connection> Connections => _connections;

    internal void Misbehave(Fault fault, uint badSize)
    {
        var wasClosed = Fault == Fault.Refuse;
        Fault = fault;
        BadSize = badSize;
        if (fault == Fault.Refuse) _listener.Stop();
        else if (wasClosed) _listener = Open(Port);
    }

    internal void Close()
    {
        _listener.Stop();
        foreach (var connection in _connections) connection.Abort();
    }

    internal void Receive(Connection from, byte[] packet)
    {
        if (Fault == Fault.Silent) return;
        var head = Record.Read<TCP_Head>(packet, 0);
        lock (_gate)
        {
            try
            {
                Handle(from, head.wMainCmdID, head.wSubCmdID, packet);
            }
            catch (Exception e)
            {
                // One request that goes wrong must not take the server down.
                _log($"{head.wMainCmdID}/{head.wSubCmdID}: {e}");
                from.Close();
            }
        }
    }

    private void Handle(Connection from, int main, int sub, byte[] packet)
    {
        if (_handlers.Handle(from, main, sub, packet)) return;
        if (main == 0) Greet(from, sub, packet);
        else if (Others != null) Others(from, main, sub, packet);
        else _log($"no answer to {main}/{sub}");
    }

    private void Greet(Connection from, int sub, byte[] packet)
    {
        if (sub == Heartbeat) return;
        if (sub == Validation && Record.Read<TCP_Validate>(packet).szValidateKey == WireSettings.Current.ValidateKey) return;
        from.Close();
    }

    private TcpListener Open(int port)
    {
        var listener = new TcpListener(IPAddress.Loopback, port);
        listener.Server.SetSocketOption(SocketOptionLevel.Socket, SocketOptionName.ReuseAddress, true);
        listener.Start();
        _ = Accept(listener);
        return listener;
    }

    private async Task Accept(TcpListener listener)
    {
        while (true)
        {
            Socket socket;
            try
            {
                socket = await listener.AcceptSocketAsync();
            }
            catch (Exception e) when (e is SocketException or ObjectDisposedException)
            {
                return;
            }
            socket.NoDelay = true;
            _ = Serve(new NetworkStream(socket, ownsSocket: true));
        }
    }

    internal async Task Serve(Stream stream)
    {
        var connection = new Connection(stream, this);
        lock (_gate) _connections.Add(connection);
        await connection.Run();
        lock (_gate)
        {
            _connections.Remove(connection);
            Closed?.Invoke(connection);
        }
    }
}
