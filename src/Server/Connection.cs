using System.Buffers.Binary;
using System.Threading.Channels;
using Protocol;

namespace Server;

/// <summary>A client's connection. Sending never blocks: packets are queued and follow in order.</summary>
public sealed class Connection
{
    private const int MaxPacketSize = 16_384;

    /// <summary>Number of unsent packets at which the client is considered gone.</summary>
    private const int MostWaiting = 5_000;

    /// <summary>Seconds that a connection has to send its last packets after it was closed.</summary>
    private const double ClosingSeconds = 5;

    private const int MostWrongPasswords = 5;

    private readonly Stream _stream;
    private readonly PracticeServer _server;
    private readonly Door _door;
    private readonly Channel<byte[]> _outgoing = Channel.CreateUnbounded<byte[]>(new() { AllowSynchronousContinuations = true });

    private readonly OtherServer _other;

    private int _wrongPasswords;

    internal Connection(PracticeServer server, Door door, Stream stream)
    {
        _server = server;
        _stream = stream;
        _door = door;
        _other = new OtherServer(server.Options.Habits);
    }

    /// <summary>The player who logged on here, or who has proved a request with a password.</summary>
    public Player? Player { get; set; }

    /// <summary>Closes the connection after several wrong passwords, because checking each of them holds up all players.</summary>
    internal void CountWrongPassword()
    {
        if (++_wrongPasswords == MostWrongPasswords) Close();
    }

    /// <summary>Number of packets that have arrived and aren't handled yet.</summary>
    internal int Waiting { get; set; }

    /// <summary>The player's seat, on a connection to a room.</summary>
    public Seat? Seat { get; set; }

    public void Send(Record record)
    {
        var packet = PacketAttribute.Of(record.GetType());
        Send(packet.Main, packet.Sub, record);
    }

    public void Send(int main, int sub, Record? record = null)
    {
        foreach (var packet in _other.Pass(main, sub, record)) _outgoing.Writer.TryWrite(TCP_Head.Packet(packet.Main, packet.Sub, packet.Content));
        if (_outgoing.Reader.Count > MostWaiting) Abort();
    }

    /// <summary>Closes the connection when everything is sent, or after a few seconds. No more packets are accepted from it.</summary>
    public void Close()
    {
        IsClosed = true;
        if (_outgoing.Writer.TryComplete()) _server.After(ClosingSeconds, Abort);
    }

    internal bool IsClosed { get; private set; }

    internal void Abort() => _stream.Dispose();

    internal async Task Run()
    {
        var sending = SendAll();
        try
        {
            await ReceiveAll().ConfigureAwait(false);
        }
        catch (InvalidDataException error)
        {
            _server.Options.Log($"can't read a client's packet: {error.Message}; does its wire.json match the server's?");
        }
        catch (Exception e) when (e is IOException or ObjectDisposedException)
        {
            // The client has disconnected.
        }
        Close();
        await sending.ConfigureAwait(false);
    }

    private async Task ReceiveAll()
    {
        var splitter = new PacketSplitter(MaxPacketSize);
        var buffer = new byte[8192];
        while (await _stream.ReadAsync(buffer).ConfigureAwait(false) is int received and > 0)
        {
            splitter.Write(buffer.AsSpan(0, received));
            while (splitter.TryRead(out var packet))
            {
                if (!PacketCipher.Decipher(packet)) throw new InvalidDataException("wrong checksum");
                _door.Receive(this, packet);
            }
        }
    }

    private async Task SendAll()
    {
        try
        {
            await foreach (var packet in _outgoing.Reader.ReadAllAsync().ConfigureAwait(false))
            {
                if (!await Send(packet).ConfigureAwait(false)) break;
            }
        }
        catch (Exception e) when (e is IOException or ObjectDisposedException)
        {
            // The client has disconnected, and what was not sent yet is lost.
        }
        _stream.Dispose();
    }

    /// <summary>Returns false if the connection has to end after this packet.</summary>
    private async Task<bool> Send(byte[] packet)
    {
        switch (_door.Fault)
        {
            case Fault.Frozen:
                return true;
            case Fault.Trickle:
                foreach (var b in packet) await _stream.WriteAsync(new[] { b }).ConfigureAwait(false);
                return true;
            case Fault.Burst:
                await _stream.WriteAsync(await WithTheNextTwo(packet).ConfigureAwait(false)).ConfigureAwait(false);
                return true;
            case Fault.BadCheck:
                packet[1]++;
                break;
            case Fault.BadSize:
                BinaryPrimitives.WriteUInt32LittleEndian(packet.AsSpan(2), _door.FaultNumber);
                break;
            case Fault.Half:
                await _stream.WriteAsync(packet.AsMemory(0, packet.Length / 2)).ConfigureAwait(false);
                return false;
        }
        await _stream.WriteAsync(packet).ConfigureAwait(false);
        return _door.Fault != Fault.CloseAfterReply;
    }

    private async Task<byte[]> WithTheNextTwo(byte[] packet)
    {
        var together = new List<byte>(packet);
        var patience = new CancellationTokenSource();
        _server.After(0.2, patience.Cancel);
        try
        {
            for (var i = 0; i < 2; i++) together.AddRange(await _outgoing.Reader.ReadAsync(patience.Token).ConfigureAwait(false));
        }
        catch (Exception e) when (e is OperationCanceledException or ChannelClosedException)
        {
            // No more packets came in time.
        }
        return [.. together];
    }
}
