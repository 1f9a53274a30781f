namespace Server;

/// <summary>An exchange of coupons, as the player's record shows it.</summary>
public sealed record Exchange(string Order, DateTime Date, int ID, int Price);
