namespace Client.Net;

/// <summary>Events of a connection.</summary>
public enum ErrorSocket
{
    ConnectSuccess = 3,
    ConnectUnSuccessUnKnow = 6,
    /// <summary>The connection was already open.</summary>
    ConnectRepeatError = 9,
    /// <summary>A complete packet has arrived.</summary>
    RecvSuccess = 16,
    /// <summary>The client closed the connection.</summary>
    DiConnectSuccess = 23,
    /// <summary>The network of the machine has changed; not an event of a single connection.</summary>
    InternetReachabilityChanged = 27,
    /// <summary>The server closed the connection, or it broke.</summary>
    ServerDisconnect = 28,
}
