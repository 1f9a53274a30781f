namespace Client.Net;

/// <summary>What a message-driven connection reports.</summary>
public enum ErrorSocket
{
    ConnectSuccess = 3,
    ConnectUnSuccessUnKnow = 6,
    ConnectRepeatError = 9,
    /// <summary>A whole packet has arrived.</summary>
    RecvSuccess = 16,
    /// <summary>It was closed from here.</summary>
    DiConnectSuccess = 23,
    InternetReachabilityChanged = 27,
    /// <summary>The server closed it, or it broke.</summary>
    ServerDisconnect = 28,
}
