using System.Net.Sockets;
using Protocol;
using Record = Protocol.Record;

namespace Server.Tests;

/// <summary>A simple client that sends packets and reads the answers one by one. While it waits, time passes for a stepped server.</summary>
public sealed class TestClient : IDisposable
{
    private const int Patience = 60;
    private const double Step = 0.05;

    private readonly PracticeServer _server;
    private readonly Stream _stream;
    private readonly PacketSplitter _splitter = new(65_535);

    public TestClient(PracticeServer server, int port)
    {
        _server = server;
        _stream = server.IsStepped ? server.Connect(port) : new TcpClient("127.0.0.1", port).GetStream();
    }

    public void Send(int main, int sub, Record? record = null) => SendRaw(TCP_Head.Packet(main, sub, record?.ToBytes()));

    public void SendRaw(byte[] packet) => _stream.Write(packet);

    public int ReceiveSome(byte[] buffer)
    {
        var received = _stream.ReadAsync(buffer).AsTask();
        for (var seconds = 0.0; _server.IsStepped && !received.IsCompleted; seconds += Step)
        {
            if (seconds > Patience) throw new TimeoutException("nothing came");
            // An answer that comes at once takes no time.
            _server.Step(seconds == 0 ? 0 : Step);
        }
        return received.GetAwaiter().GetResult();
    }

    /// <summary>The next packet; null if the connection has ended.</summary>
    public (int Main, int Sub, byte[] Packet)? Next()
    {
        byte[] packet;
        while (!_splitter.TryRead(out packet))
        {
            var buffer = new byte[8192];
            var received = ReceiveSome(buffer);
            if (received == 0) return null;
            _splitter.Write(buffer.AsSpan(0, received));
        }
        if (!PacketCipher.Decipher(packet)) throw new InvalidDataException("wrong checksum");
        var head = Record.Read<TCP_Head>(packet, 0);
        return (head.wMainCmdID, head.wSubCmdID, packet);
    }

    /// <summary>Reads all packets up to the wanted one.</summary>
    public List<(int Main, int Sub, byte[] Packet)> Until(int main, int sub)
    {
        List<(int Main, int Sub, byte[] Packet)> heard = [];
        Wait(main, sub, heard);
        return heard;
    }

    /// <summary>Reads packets until the wanted one comes, and returns it.</summary>
    public T Expect<T>(int main, int sub) where T : Record, new() => Record.Read<T>(Wait(main, sub, []));

    /// <summary>Reads packets until the wanted one comes. If it doesn't, the failure names those that came instead.</summary>
    private byte[] Wait(int main, int sub, List<(int Main, int Sub, byte[] Packet)> heard)
    {
        // Tables never stop sending, so a packet that doesn't come needs a limit in game time.
        var end = _server.Now.AddHours(1);
        try
        {
            while (_server.Now < end && Next() is { } next)
            {
                if ((next.Main, next.Sub) == (main, sub)) return next.Packet;
                heard.Add(next);
            }
        }
        catch (TimeoutException)
        {
            // Reported below, with what came instead.
        }
        throw new IOException($"{main}/{sub} didn't come, but: {string.Join(", ", heard.Select(one => $"{one.Main}/{one.Sub}").Distinct())}");
    }

    public T Ask<T>(int main, int sub, Record? question, int answer) where T : Record, new()
    {
        Send(main, sub, question);
        return Expect<T>(main, answer);
    }

    /// <summary>Only for a client with a socket: the server closes the connection when it has handled everything that was sent.</summary>
    public void EndSending() => ((NetworkStream)_stream).Socket.Shutdown(SocketShutdown.Send);

    /// <summary>Disconnects. A stepped server has then handled everything that was sent.</summary>
    public void Dispose()
    {
        _stream.Dispose();
        if (_server.IsStepped) _server.Step(0);
    }
}
