namespace Server;

/// <summary>Torpedoes that a member has given his guild. The leader takes them out.</summary>
public sealed class Deposit
{
    public uint ID { get; init; }
    public uint Giver { get; init; }
    public int Item { get; init; }
    public int Count { get; init; }
    public long Given { get; init; }

    /// <summary>0 until then.</summary>
    public uint Taker { get; set; }
    public long Taken { get; set; }
}
