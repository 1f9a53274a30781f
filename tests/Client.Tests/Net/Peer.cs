using System.Net;
using System.Net.Sockets;
using Protocol;

namespace ClientTests.Net;

/// <summary>The server's end of a connection, controlled by a test.</summary>
public sealed class Peer : IDisposable
{
    /// <summary>A port on which nobody listens. A port that was only just released could be taken by another program.</summary>
    public const int NobodysPort = 1;

    private readonly TcpListener _listener = new(IPAddress.Loopback, 0);
    private Socket? _socket;

    public Peer() => _listener.Start();

    public int Port => ((IPEndPoint)_listener.LocalEndpoint).Port;

    public bool HasCaller => _listener.Pending();

    public bool HasData => _socket is { Available: > 0 };

    public void Accept()
    {
        _socket?.Dispose();
        _socket = _listener.AcceptSocket();
        _socket.ReceiveTimeout = 30_000;
    }

    public void Send(params byte[][] packets) => _socket!.Send([.. packets.SelectMany(p => p)]);

    /// <summary>Reads the next packet and deciphers it.</summary>
    public byte[] Read()
    {
        var packet = Bytes(Protocol.Record.HeaderSize);
        packet = [.. packet, .. Bytes((int)TCP_Head.SizeIn(packet) - packet.Length)];
        Assert.True(PacketCipher.Decipher(packet));
        return packet;
    }

    /// <summary>Whether the client has closed the connection without sending more.</summary>
    public bool IsLeft() => _socket!.Receive(new byte[1]) == 0;

    public void Close() => _socket!.Close();

    public void Dispose()
    {
        _socket?.Dispose();
        _listener.Dispose();
    }

    private byte[] Bytes(int count)
    {
        var bytes = new byte[count];
        for (var read = 0; read < count;)
        {
            var more = _socket!.Receive(bytes, read, count - read, SocketFlags.None);
            if (more == 0) throw new EndOfStreamException();
            read += more;
        }
        return bytes;
    }
}
