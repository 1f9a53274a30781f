namespace Server;

/// <summary>A code that is worth money, for red packets.</summary>
public sealed record MoneyCode(string Code, DateTime Date, float Amount);
