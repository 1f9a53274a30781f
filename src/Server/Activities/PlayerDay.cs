namespace Server;

/// <summary>What a player has done in activities on one day.</summary>
public sealed class PlayerDay
{
    public DateOnly Day { get; set; }

    /// <summary>How often he has played, by activity.</summary>
    public Dictionary<int, int> Plays { get; set; } = [];

    /// <summary>The cards that he has turned, with the goods and the count that were under them.</summary>
    public Dictionary<int, int[]> Cards { get; set; } = [];

    /// <summary>What he made and traded at the mid-autumn festival, and how often.</summary>
    public Dictionary<int, int> Trades { get; set; } = [];

    /// <summary>His share of the pool that his friends fill was paid.</summary>
    public bool TookShare { get; set; }

    /// <summary>The pumpkin lord whom he fights.</summary>
    public ActivityCentre.PumpkinLord Lord { get; set; } = ActivityCentre.PumpkinLord.Of(1);
}
