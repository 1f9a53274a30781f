using static Protocol.CMD_User_Service;

namespace Server;

/// <summary>Something that runs in the activity centre.</summary>
/// <param name="Deed">What players did there, as others hear of it.</param>
internal sealed record Activity(ushort ID, string Name, string Deed)
{
    /// <summary>It runs, but players find it elsewhere.</summary>
    public bool IsHidden { get; init; }

    /// <summary>Its rewards are given once in a player's life.</summary>
    public bool IsForEver { get; init; }

    /// <summary>Where the older list of activities leads: a panel of the hall.</summary>
    public byte Panel { get; init; } = ActivityCentre.CentrePanel;

    /// <summary>The rank that one must have.</summary>
    public int Level { get; init; }

    /// <summary>Fills in the activity's part of what a player is shown.</summary>
    public Action<Player, CMD_GP_SendActivityUserInfo> Show { get; init; } = (_, _) => { };

    /// <summary>The player's own progress; it is told before the rest.</summary>
    public Func<Player, CMD_GP_UserActiveData>? Progress { get; init; }

    /// <summary>Does what the player asked for, by the two numbers of his request.</summary>
    public Func<Player, int, int, CMD_GP_ActivityResult>? Play { get; init; }

    /// <summary>A player's own records, where he does not hear of others.</summary>
    public Func<Player, IEnumerable<tagActiveRecord>>? Own { get; init; }
}
