using System.Net;
using System.Net.Sockets;
using Protocol;

namespace Server;

/// <summary>A port of the server. It accepts connections and passes each packet to the handler of its command.</summary>
public sealed class Door
{
    private const int Heartbeat = 1;

    /// <summary>Seconds between two delayed answers, which keeps them in order.</summary>
    private const double AnswerInterval = 0.001;
    private const int Validation = 2;

    /// <summary>Main command of the requests to the hall.</summary>
    private const int Hall = 201;

    private readonly PracticeServer _server;
    private readonly Handlers _handlers;
    private readonly List<Connection> _connections = [];
    private readonly Random _delays = new(1);
    private TcpListener _listener;

    /// <summary>Reserves the port while connections are refused, so that no other program takes it.</summary>
    private Socket? _reservedPort;

    /// <summary>When the last delayed answer is due.</summary>
    private double _lastAnswer = double.NegativeInfinity;

    internal Door(PracticeServer server, int port, Handlers handlers)
    {
        _server = server;
        _handlers = handlers;
        _listener = Open(port);
        Port = ((IPEndPoint)_listener.LocalEndpoint).Port;
        server.Doors.Add(this);
    }

    public int Port { get; }

    /// <summary>Receives packets without a handler: the connection, main command, sub-command and whole packet.</summary>
    public Action<Connection, int, int, byte[]>? Others { get; init; }

    /// <summary>Called when a connection has ended.</summary>
    public Action<Connection>? Closed { get; init; }

    internal Fault Fault { get; private set; }

    /// <summary>Parameter of the fault: a packet size, or seconds of delay.</summary>
    internal uint FaultNumber { get; private set; }

    /// <summary>The open connections. They may only be read while holding the server's gate.</summary>
    public IReadOnlyList<Connection> Connections => _connections;

    internal void Misbehave(Fault fault, uint number)
    {
        var wasClosed = Fault == Fault.Refuse;
        Fault = fault;
        FaultNumber = number;
        if (wasClosed == (fault == Fault.Refuse)) return;
        if (wasClosed)
        {
            _reservedPort!.Dispose();
            _listener = Open(Port);
        }
        else
        {
            _listener.Stop();
            _reservedPort = Reserve(Port);
        }
    }

    internal void Close()
    {
        _listener.Stop();
        _reservedPort?.Dispose();
        foreach (var connection in _connections) connection.Abort();
    }

    internal void Receive(Connection from, byte[] packet)
    {
        if (Fault is Fault.Silent or Fault.Frozen || from.IsClosed) return;
        lock (_server.Gate)
        {
            from.Waiting++;
            var late = Fault == Fault.Late ? FaultNumber : 0;
            if (Fault == Fault.Mixed || (Others == null && _server.Has(Habits.Overtaking)))
            {
                _server.After(late + (_delays.NextDouble() / 2), () => Answer(from, packet));
                return;
            }
            // Answers keep their order, even if the fault ends while some are still waiting.
            var now = _server.Clock;
            var due = Math.Max(now + late, _lastAnswer + AnswerInterval);
            if (due > now)
            {
                _lastAnswer = due;
                _server.After(due - now, () => Answer(from, packet));
            }
            else
            {
                Answer(from, packet);
            }
        }
    }

    private void Answer(Connection from, byte[] packet)
    {
        var head = Record.Read<TCP_Head>(packet, 0);
        from.Waiting--;
        try
        {
            Handle(from, head.wMainCmdID, head.wSubCmdID, packet);
        }
        catch (Exception e)
        {
            // An error in one request must not stop the server.
            _server.Options.Fail(e, $"{head.wMainCmdID}/{head.wSubCmdID}");
            from.Close();
        }
        if (head.wMainCmdID == Hall && from.Waiting == 0 && _server.Has(Habits.Closing)) from.Close();
    }

    private void Handle(Connection from, int main, int sub, byte[] packet)
    {
        if (_handlers.Handle(from, main, sub, packet)) return;
        if (main == 0) Greet(from, sub, packet);
        else if (Others != null) Others(from, main, sub, packet);
        else _server.Options.Log($"no handler for {main}/{sub}");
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
        try
        {
            listener.Start();
        }
        catch (SocketException error)
        {
            throw new IOException($"port {port} can't be opened: {error.Message}", error);
        }
        _ = Accept(listener);
        return listener;
    }

    /// <summary>Opens a socket that doesn't listen, so that connections to its port are refused.</summary>
    private static Socket Reserve(int port)
    {
        for (var tries = 1; ; tries++)
        {
            var socket = new Socket(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp);
            try
            {
                socket.Bind(new IPEndPoint(IPAddress.Loopback, port));
                return socket;
            }
            catch (SocketException) when (tries < 50)
            {
                // On Windows, a listener that was stopped can keep its port for a moment.
                socket.Dispose();
                Thread.Sleep(20);
            }
        }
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
            catch (SocketException e) when (e.SocketErrorCode != SocketError.OperationAborted)
            {
                // The system has no resources for another connection at the moment.
                await Task.Delay(100);
                continue;
            }
            catch (Exception e) when (e is SocketException or ObjectDisposedException or InvalidOperationException)
            {
                // The port was closed.
                return;
            }
            socket.NoDelay = true;
            _ = Serve(new NetworkStream(socket, ownsSocket: true));
        }
    }

    internal async Task Serve(Stream stream)
    {
        var connection = new Connection(_server, this, stream);
        lock (_server.Gate) _connections.Add(connection);
        await connection.Run().ConfigureAwait(false);
        lock (_server.Gate)
        {
            _connections.Remove(connection);
            Closed?.Invoke(connection);
        }
    }
}
