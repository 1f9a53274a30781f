namespace Client.Hall;

/// <summary>A cannon or a pair of wings in the shop.</summary>
/// <param name="Bit">Bit of the equipment in the account's data.</param>
/// <param name="Way">Text for players who don't own the equipment, about how to get it.</param>
/// <param name="ShowPrice">Shows the price in the panel, and sets the action of its button.</param>
public sealed record Ware(long Bit, int Id, string Name, bool IsForever, string TimeLeft, string Way, string Bonus, int Price, Action ShowPrice);
