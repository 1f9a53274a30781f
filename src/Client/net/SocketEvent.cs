namespace Client.Net;

/// <summary>Something that happened on a socket: a whole deciphered packet, or why a connection failed.</summary>
public readonly record struct SocketEvent(ErrorSocket Error, byte[] Packet, string Reason = "");
