namespace Server;

/// <summary>Torpedoes that a member has put into the guild's bag. The leader can take them out.</summary>
public sealed class Deposit
{
    public uint ID { get; init; }
    public uint Giver { get; init; }
    public int Item { get; init; }
    public int Count { get; init; }
    public long Given { get; init; }

    /// <summary>User id of the leader who took them out; 0 while they are in the bag.</summary>
    public uint Taker { get; set; }
    public long Taken { get; set; }
}
