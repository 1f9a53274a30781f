namespace Server;

/// <summary>Something that a player has got for coupons.</summary>
public sealed record Exchange(string Order, DateTime Date, int ID, int Price);
