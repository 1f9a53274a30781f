namespace Client.Net;

public enum SocketEventKind
{
    Connected,
    ConnectFailed,
    Packet,
    /// <summary>The peer closed the connection, or it broke.</summary>
    Lost,
}

/// <summary>Something that happened on a socket: a whole deciphered packet, or why a connection failed.</summary>
public readonly record struct SocketEvent(SocketEventKind Kind, byte[] Packet, string Reason = "");
