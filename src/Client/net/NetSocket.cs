using Engine;
using Protocol;

namespace Client.Net;

/// <summary>
/// A TCP connection that can be opened repeatedly. Its events are queued until the main thread takes them. Events of earlier
/// connections are dropped.
/// </summary>
/// <param name="checksums">Whether packets with a wrong checksum are dropped.</param>
public sealed class NetSocket(bool checksums)
{
    /// <summary>Time limit for connecting. The operating system itself would try for minutes.</summary>
    internal static TimeSpan Patience { get; set; } = TimeSpan.FromSeconds(4);

    private readonly Lock _lock = new();
    private readonly Queue<SocketEvent> _events = [];
    private Attempt? _attempt;
    private long _lastReceived;

    public bool IsConnected => _attempt is { Stream: not null };

    /// <summary>Time since the last data were received.</summary>
    public TimeSpan Silence => Host.Current.Clock.GetElapsedTime(Volatile.Read(ref _lastReceived));

    /// <summary>Starts to connect, closing any earlier connection. The result is an event: connected or failed.</summary>
    public void Connect(string host, int port)
    {
        Close();
        NoteReceived();
        var attempt = _attempt = new Attempt();
        _ = Run(attempt, host, port);
    }

    /// <summary>Sends a complete packet, which may block for a few seconds. False if that fails; the connection is then lost.</summary>
    public bool Send(ReadOnlySpan<byte> packet)
    {
        if (packet.Length > TCP_Head.MaxSize)
        {
            Log.Error($"a packet of {packet.Length} bytes is too long and was not sent");
            return true;
        }
        if (_attempt is not { Stream: { } stream } attempt) return false;
        try
        {
            stream.Write(packet);
            return true;
        }
        catch (Exception error) when (error is IOException or ObjectDisposedException)
        {
            End(attempt, ErrorSocket.ServerDisconnect, error.Message);
            return false;
        }
    }

    /// <summary>Closes the connection without an event. Received packets that are still queued are kept.</summary>
    public void Close()
    {
        lock (_lock)
        {
            for (var i = _events.Count; i > 0; i--)
                if (_events.Dequeue() is { Error: ErrorSocket.RecvSuccess } packet) _events.Enqueue(packet);
            Release();
        }
    }

    /// <summary>Closes the connection and reports it as lost, as if the server had closed it.</summary>
    public void GiveUp(string reason)
    {
        if (_attempt is { } attempt) End(attempt, ErrorSocket.ServerDisconnect, reason);
    }

    /// <summary>Number of queued events. More may arrive while they are taken.</summary>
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

    private async Task Run(Attempt attempt, string host, int port)
    {
        var end = ErrorSocket.ConnectUnSuccessUnKnow;
        string reason;
        try
        {
            attempt.CancelAfter(Patience);
            await using var stream = await Host.Current.Connect(host, port, attempt.Token).ConfigureAwait(false);
            end = ErrorSocket.ServerDisconnect;
            lock (_lock)
            {
                if (_attempt != attempt) return;
                attempt.Stream = stream;
                _events.Enqueue(new SocketEvent(ErrorSocket.ConnectSuccess, []));
            }
            await Receive(attempt, stream).ConfigureAwait(false);
            reason = "the peer closed the connection";
        }
        catch (Exception error)
        {
            reason = error.Message;
        }
        End(attempt, end, reason);
    }

    private async Task Receive(Attempt attempt, Stream stream)
    {
        var splitter = new PacketSplitter(TCP_Head.MaxSize);
        var buffer = new byte[32_768];
        while (await stream.ReadAsync(buffer).ConfigureAwait(false) is int received and > 0)
        {
            NoteReceived();
            splitter.Write(buffer.AsSpan(0, received));
            while (splitter.TryRead(out var packet))
            {
                if (!Decipher(packet)) continue;
                lock (_lock)
                {
                    if (_attempt == attempt) _events.Enqueue(new SocketEvent(ErrorSocket.RecvSuccess, packet));
                }
            }
        }
    }

    private bool Decipher(byte[] packet)
    {
        // On connections with checksums, packets may also be unencrypted.
        if (checksums && (packet[0] & 1) == 0) return true;
        return PacketCipher.Decipher(packet) || !checksums;
    }

    private void NoteReceived() => Volatile.Write(ref _lastReceived, Host.Current.Clock.GetTimestamp());

    private void End(Attempt attempt, ErrorSocket error, string reason)
    {
        lock (_lock)
        {
            if (_attempt != attempt) return;
            _events.Enqueue(new SocketEvent(error, [], reason));
            Release();
        }
    }

    private void Release()
    {
        var attempt = _attempt;
        _attempt = null;
        attempt?.Cancel();
        attempt?.Stream?.Dispose();
    }

    /// <summary>A single connection. Cancelling it stops the attempt to connect.</summary>
    private sealed class Attempt : CancellationTokenSource
    {
        public Stream? Stream { get; set; }
    }
}
