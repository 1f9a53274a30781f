using static Protocol.CMD_User_Service;

namespace Server;

/// <summary>An activity or festival in the hall.</summary>
/// <param name="Deed">Text for a win in the list of winners; empty if others don't see it.</param>
internal sealed record Activity(ushort ID, string Name, string Deed)
{
    /// <summary>Whether the activity isn't listed, because players open it elsewhere.</summary>
    public bool IsHidden { get; init; }

    /// <summary>Whether the activity has no end. Players get each of its rewards only once.</summary>
    public bool IsForEver { get; init; }

    /// <summary>The panel of the hall that the older list of activities opens.</summary>
    public byte Panel { get; init; } = ActivityCentre.CentrePanel;

    /// <summary>The noble level that players need.</summary>
    public int Level { get; init; }

    /// <summary>Adds the activity's data to what a player is shown.</summary>
    public Action<Player, CMD_GP_SendActivityUserInfo> Show { get; init; } = (_, _) => { };

    /// <summary>Returns the player's own progress, which is sent before the other data.</summary>
    public Func<Player, CMD_GP_UserActiveData>? Progress { get; init; }

    /// <summary>Carries out what the player does. The two numbers of the request mean something else in each activity.</summary>
    public Func<Player, int, int, CMD_GP_ActivityResult>? Play { get; init; }

    /// <summary>Returns the player's own wins, if the activity doesn't show those of others.</summary>
    public Func<Player, IEnumerable<tagActiveRecord>>? Own { get; init; }
}
