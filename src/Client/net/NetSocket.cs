using System.Net.Sockets;
using Engine;
using Protocol;

namespace Client.Net;

/// <summary>
/// A TCP connection that can be opened again and again. What happens on it waits until the main thread takes it.
/// Each attempt has a socket of its own, and what a socket says is heard only while it is the current one.
/// </summary>
/// <param name="checksums">Whether packets with a wrong checksum are dropped.</param>
public sealed class NetSocket(int maxPacketSize, bool checksums)
{
    private const int SendTimeout = 6000;

    /// <summary>How long an attempt may take; the system itself would try for minutes.</summary>
    internal static TimeSpan Patience { get; set; } = TimeSpan.FromSeconds(4);

    private readonly Lock _lock = new();
    private readonly Queue<SocketEvent> _events = [];
    private Socket? _socket;
    private long _lastReceived;

    public bool IsConnected => _socket is { Connected: true };

    /// <summary>How long nothing has come in.</summary>
    public TimeSpan Silence => TimeSpan.FromMilliseconds(Environment.TickCount64 - Volatile.Read(ref _lastReceived));

    /// <summary>Begins a new attempt in place of any other. It ends in one event: connected or failed.</summary>
    public void Connect(string host, int port)
    {
        Close();
        var socket = new Socket(SocketType.Stream, ProtocolType.Tcp) { NoDelay = true, SendTimeout = SendTimeout };
        socket.SetSocketOption(SocketOptionLevel.Socket, SocketOptionName.KeepAlive, true);
        Volatile.Write(ref _lastReceived, Environment.TickCount64);
        _socket = socket;
        _ = Run(socket, host, port);
    }

    /// <summary>Sends a whole packet, waiting a few seconds at most. False when it did not go out: then the connection is lost.</summary>
    public bool Send(ReadOnlySpan<byte> packet)
    {
        if (packet.Length > maxPacketSize)
        {
            Log.Error($"a packet of {packet.Length} bytes is too long and was not sent");
            return true;
        }
        if (_socket is not { Connected: true } socket) return false;
        try
        {
            if (socket.Send(packet) == packet.Length) return true;
            End(socket, ErrorSocket.ServerDisconnect, "only a part was sent");
        }
        catch (Exception error) when (error is SocketException or ObjectDisposedException)
        {
            End(socket, ErrorSocket.ServerDisconnect, error.Message);
        }
        return false;
    }

    /// <summary>Closes without an event. Of what has not been taken yet, only packets are kept.</summary>
    public void Close()
    {
        lock (_lock)
        {
            for (var i = _events.Count; i > 0; i--)
                if (_events.Dequeue() is { Error: ErrorSocket.RecvSuccess } packet) _events.Enqueue(packet);
            if (_socket != null) Release(_socket);
        }
    }

    /// <summary>How many events wait now; more may come while they are taken.</summary>
    public int Waiting
    {
        get
        {
            lock (_lock) return _events.Count;
        }
    }

    public bool TryTake(out SocketEvent what)
    {
        lock (_lock) return _events.TryDequeue(out what);
    }

    private async Task Run(Socket socket, string host, int port)
    {
        var end = ErrorSocket.ConnectUnSuccessUnKnow;
        string reason;
        try
        {
            using (var patience = new CancellationTokenSource(Patience)) await socket.ConnectAsync(host, port, patience.Token).ConfigureAwait(false);
            end = ErrorSocket.ServerDisconnect;
            Tell(socket, new SocketEvent(ErrorSocket.ConnectSuccess, []));
            await Receive(socket).ConfigureAwait(false);
            reason = "the peer closed the connection";
        }
        catch (Exception error)
        {
            reason = error.Message;
        }
        End(socket, end, reason);
    }

    private async Task Receive(Socket socket)
    {
        var splitter = new PacketSplitter(maxPacketSize);
        var buffer = new byte[32_768];
        while (await socket.ReceiveAsync(buffer).ConfigureAwait(false) is int received and > 0)
        {
            Volatile.Write(ref _lastReceived, Environment.TickCount64);
            splitter.Write(buffer.AsSpan(0, received));
            while (splitter.TryRead(out var packet))
            {
                if (Decipher(packet)) Tell(socket, new SocketEvent(ErrorSocket.RecvSuccess, packet));
            }
        }
    }

    private bool Decipher(byte[] packet)
    {
        // Where checksums count, a packet may also say that it travels in the clear.
        if (checksums && (packet[0] & 1) == 0) return true;
        return PacketCipher.Decipher(packet) || !checksums;
    }

    private void Tell(Socket socket, SocketEvent what)
    {
        lock (_lock)
        {
            if (_socket == socket) _events.Enqueue(what);
        }
    }

    private void End(Socket socket, ErrorSocket error, string reason)
    {
        lock (_lock)
        {
            if (_socket != socket) return;
            _events.Enqueue(new SocketEvent(error, [], reason));
            Release(socket);
        }
    }

    private void Release(Socket socket)
    {
        _socket = null;
        try
        {
            if (socket.Connected) socket.Shutdown(SocketShutdown.Both);
        }
        catch (SocketException)
        {
            // The peer was faster.
        }
        socket.Dispose();
    }
}
