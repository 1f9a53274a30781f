namespace Server;

/// <summary>Kinds of sea, which decide what fish a room has.</summary>
public enum Sea
{
    Open,

    /// <summary>The 3D levels: other fish, no tides, and some packets of their own.</summary>
    Deep,

    /// <summary>Few kinds of fish, and often a boss.</summary>
    Bosses,
}
