namespace Server;

/// <summary>What players can be rich in. Each kind has a ranking with an order of its own.</summary>
public enum Riches { Gold, RedPackets, Torpedoes }
