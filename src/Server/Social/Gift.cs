namespace Server;

/// <summary>Goods that lie in a letter.</summary>
public sealed record Gift(int Goods, int Count);
