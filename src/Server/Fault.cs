namespace Server;

/// <summary>Faults that the server can simulate, to test how clients cope.</summary>
public enum Fault
{
    None,
    /// <summary>Refuses all connections.</summary>
    Refuse,
    /// <summary>Accepts connections, but never answers a request.</summary>
    Silent,
    /// <summary>Accepts everything, but sends nothing at all, like a machine that hangs.</summary>
    Frozen,
    /// <summary>Answers with a delay.</summary>
    Late,
    /// <summary>Answers each request after up to half a second, in any order.</summary>
    Mixed,
    /// <summary>Closes the connection after each packet that it sends.</summary>
    CloseAfterReply,
    /// <summary>Sends one byte at a time.</summary>
    Trickle,
    /// <summary>Sends three packets in one write.</summary>
    Burst,
    /// <summary>Sends wrong checksums.</summary>
    BadCheck,
    /// <summary>Sends a wrong size for each packet.</summary>
    BadSize,
    /// <summary>Sends half a packet and closes the connection.</summary>
    Half,
}
