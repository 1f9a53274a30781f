namespace Server;

/// <summary>What a player has done in activities on one day.</summary>
public sealed class PlayerDay
{
    public DateOnly Day { get; set; }

    /// <summary>How often the player has played each activity.</summary>
    public Dictionary<int, int> Plays { get; set; } = [];

    /// <summary>Fortune cards that the player has turned, each with the id and the count of the goods that it has won.</summary>
    public Dictionary<int, int[]> Cards { get; set; } = [];

    /// <summary>How often the player has used each recipe and exchange of the mid-autumn festival.</summary>
    public Dictionary<int, int> Trades { get; set; } = [];

    /// <summary>Whether the player has taken today's part of the referral pool.</summary>
    public bool TookShare { get; set; }

    /// <summary>The pumpkin lord that the player is fighting.</summary>
    public ActivityCentre.PumpkinLord Lord { get; set; } = ActivityCentre.PumpkinLord.Of(1);
}
