using System.Net.Sockets;
using Protocol;
using Record = Protocol.Record;

namespace Server.Tests;

/// <summary>A bare client: sends packets, and waits for one after the other.</summary>
public sealed class TestClient : IDisposable
{
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(5);

    private readonly TcpClient _tcp;
    private readonly PacketSplitter _splitter = new(65_535);

    public TestClient(int port)
    {
        _tcp = new TcpClient("127.0.0.1", port) { ReceiveTimeout = (int)Patience.TotalMilliseconds };
    }

    public void Send(int main, int sub, Record? record = null) => SendRaw(TCP_Head.Packet(main, sub, record?.ToBytes()));

    public void SendRaw(byte[] packet) => _tcp.Client.Send(packet);

    public int ReceiveSome(byte[] buffer) => _tcp.Client.Receive(buffer);

    /// <summary>The next packet; none when the connection has ended.</summary>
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

    /// <summary>All packets until the wanted one.</summary>
    public List<(int Main, int Sub, byte[] Packet)> Until(int main, int sub)
    {
        List<(int Main, int Sub, byte[] Packet)> heard = [];
        while (Next() is { } next)
        {
            if ((next.Main, next.Sub) == (main, sub)) return heard;
            heard.Add(next);
        }
        throw new IOException($"the connection ended before {main}/{sub}");
    }

    /// <summary>Reads on until the wanted packet comes.</summary>
    public T Expect<T>(int main, int sub) where T : Record, new()
    {
        while (Next() is { } next)
        {
            if ((next.Main, next.Sub) == (main, sub)) return Record.Read<T>(next.Packet);
        }
        throw new IOException($"the connection ended before {main}/{sub}");
    }

    public T Ask<T>(int main, int sub, Record? question, int answer) where T : Record, new()
    {
        Send(main, sub, question);
        return Expect<T>(main, answer);
    }

    /// <summary>The server ends the connection when it has dealt with all that was sent.</summary>
    public void EndSending() => _tcp.Client.Shutdown(SocketShutdown.Send);

    /// <summary>Sends no more, and waits until the server has dealt with all that was sent.</summary>
    public void Finish()
    {
        EndSending();
        while (Next() != null) { }
    }

    public void Dispose() => _tcp.Dispose();
}
