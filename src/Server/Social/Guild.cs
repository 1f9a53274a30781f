namespace Server;

/// <summary>A guild; it goes by the user id of its leader, who keeps it.</summary>
public sealed class Guild
{
    public const int MostMembers = 30;

    public uint ID { get; init; }
    public string Name { get; set; } = "";
    public string Note { get; set; } = "";
    public ushort Emblem { get; set; }

    /// <summary>Whether the leader decides who joins.</summary>
    public bool Audit { get; set; }

    /// <summary>The VIP level that it takes.</summary>
    public byte LowestVip { get; set; }

    /// <summary>Its leader too.</summary>
    public List<uint> Members { get; set; } = [];
    public List<uint> Applicants { get; set; } = [];

    /// <summary>Its bag, and what was taken out of it.</summary>
    public List<Deposit> Deposits { get; set; } = [];
}
