namespace Server;

/// <summary>An entry of a ranking.</summary>
/// <param name="UserID">Id of a player or a rival. Rivals have no accounts.</param>
public sealed record Ranked(uint UserID, string Name, int VIP, long Score);
