namespace Client.Net;

/// <summary>What a connection reports.</summary>
public enum ErrorSocket
{
    ConnectSuccess = 3,
    ConnectUnSuccessUnKnow = 6,
    /// <summary>It was open already.</summary>
    ConnectRepeatError = 9,
    /// <summary>A whole packet has arrived.</summary>
    RecvSuccess = 16,
    /// <summary>It was closed from here.</summary>
    DiConnectSuccess = 23,
    /// <summary>Of the machine, not of one connection.</summary>
    InternetReachabilityChanged = 27,
    /// <summary>The server closed it, or it broke.</summary>
    ServerDisconnect = 28,
}
