namespace Client.Tables;

/// <summary>An item of the bag that players can use.</summary>
/// <param name="isNormal">True for torpedoes, false for skills.</param>
public record ItemData(int id, string name, string description, bool isNormal);
