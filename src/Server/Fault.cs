namespace Server;

/// <summary>What the server does wrong on purpose, so that the client can be seen to cope.</summary>
public enum Fault
{
    None,
    /// <summary>Nobody can connect.</summary>
    Refuse,
    /// <summary>Connects, and never answers.</summary>
    Silent,
    /// <summary>Takes everything and says nothing more, as a machine that hangs.</summary>
    Frozen,
    /// <summary>Answers so many seconds later.</summary>
    Late,
    /// <summary>Closes the connection behind every reply.</summary>
    CloseAfterReply,
    /// <summary>One byte at a time.</summary>
    Trickle,
    /// <summary>Three packets in one write.</summary>
    Burst,
    /// <summary>A wrong checksum.</summary>
    BadCheck,
    /// <summary>A wrong size field.</summary>
    BadSize,
    /// <summary>Half a packet, then the end.</summary>
    Half,
}
