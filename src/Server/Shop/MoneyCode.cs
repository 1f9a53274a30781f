namespace Server;

/// <summary>A code worth money that a player has got for red packets.</summary>
public sealed record MoneyCode(string Code, DateTime Date, float Amount);
