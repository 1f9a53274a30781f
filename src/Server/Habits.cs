namespace Server;

/// <summary>What other servers may do otherwise than this one. Clients must get along with each of these habits, and with all at once.</summary>
[Flags]
public enum Habits
{
    None = 0,

    /// <summary>Each request to hall and chat takes its own time, so that later ones can be answered first.</summary>
    Overtaking = 1,

    /// <summary>Lists come in reverse order, and the fish of the aquarium are numbered backwards.</summary>
    Reversed = 2,

    /// <summary>The state of a fishing table comes before its configuration.</summary>
    StateFirst = 4,

    /// <summary>Nothing is told twice: neither unasked, nor with another answer, nor in two forms.</summary>
    Once = 8,

    /// <summary>There are no robots at the tables. Fish come seldom and together, and heartbeats are slow.</summary>
    Quiet = 16,

    /// <summary>Fields that don't count are filled with nonsense, and packets have more bytes than needed.</summary>
    Filled = 32,

    /// <summary>Of an answer in several packets, the last one comes first.</summary>
    Swapped = 64,

    /// <summary>The hall closes a connection as soon as it has answered everything that has arrived.</summary>
    Closing = 128,

    /// <summary>A client that has loaded its moles is told the table, even if it knows it already.</summary>
    Eager = 256,

    /// <summary>Things happen that no player has caused: the sea freezes for a moment, and dragon-and-tiger waits, for nobody knows how long.</summary>
    Uncaused = 512,

    All = 1023,
}
