namespace Server;

/// <summary>What swims in a room.</summary>
public enum Sea
{
    Open,

    /// <summary>Shown in 3D: other fish, no tides, and records of their own.</summary>
    Deep,

    /// <summary>Few kinds of fish, and often a boss.</summary>
    Bosses,
}
