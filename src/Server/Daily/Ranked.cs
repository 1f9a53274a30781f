namespace Server;

/// <summary>A place in a ranking; the best comes first.</summary>
/// <param name="UserID">Also of rivals, whom nobody can log on as.</param>
public sealed record Ranked(uint UserID, string Name, int VIP, long Score);
