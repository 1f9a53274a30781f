namespace Client.Hall;

/// <summary>A cannon or a wing on sale, as its page shows it.</summary>
/// <param name="Bit">By which the account knows that it is owned.</param>
/// <param name="Way">How one comes by it who does not have it.</param>
/// <param name="ShowPrice">Fills what the panel says of the price, and binds its button.</param>
public sealed record Ware(long Bit, int Id, string Name, bool IsForever, string TimeLeft, string Way, string Bonus, int Price, Action ShowPrice);
