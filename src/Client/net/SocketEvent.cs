namespace Client.Net;

/// <summary>An event of a socket: a complete decrypted packet, or the reason why a connection failed.</summary>
public readonly record struct SocketEvent(ErrorSocket Error, byte[] Packet, string Reason = "");
