namespace Server;

/// <summary>Goods in a letter.</summary>
public sealed record Gift(int Goods, long Count);
