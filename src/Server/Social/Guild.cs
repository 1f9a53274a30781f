namespace Server;

/// <summary>A guild. Its id is the user id of its leader, and it is saved with the leader's account.</summary>
public sealed class Guild
{
    public const int MostMembers = 30;

    public uint ID { get; init; }
    public string Name { get; set; } = "";
    public string Note { get; set; } = "";
    public ushort Emblem { get; set; }

    /// <summary>Whether the leader decides who joins.</summary>
    public bool Audit { get; set; }

    /// <summary>The VIP level that new members need.</summary>
    public byte LowestVip { get; set; }

    /// <summary>User ids of all members. The leader comes first.</summary>
    public List<uint> Members { get; set; } = [];
    public List<uint> Applicants { get; set; } = [];

    /// <summary>The torpedoes in the guild's bag, and those that were taken out.</summary>
    public List<Deposit> Deposits { get; set; } = [];
}
