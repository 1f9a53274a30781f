namespace Client.Net;

/// <summary>A request that is waiting for its connection.</summary>
public sealed record Message(ushort m_mainID, ushort m_subID, byte[]? bytes);
