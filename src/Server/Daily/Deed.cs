namespace Server;

/// <summary>What tasks and rankings count.</summary>
public enum Deed
{
    Fish,
    /// <summary>Those that pay thirty times the shot and more.</summary>
    BigFish,
    Bosses,
    Shots,
    Torpedoes,
    Moles,
    /// <summary>Seconds in the game.</summary>
    Time,
    CheckIns,
    Tasks,
    /// <summary>Activity points, which open the boxes of the day.</summary>
    Activity,
    /// <summary>Yuan.</summary>
    Payments,

    // Points of the contests.
    Catches,
    TorpedoPoints,
    /// <summary>The best round in the match room.</summary>
    Match,
    /// <summary>Rounds played there.</summary>
    Rounds,
    SuperFish,
    MolePoints,
    /// <summary>Of the piranhas' scenes.</summary>
    PiranhaPoints,
    /// <summary>Points of the hall of glory, as they were earned.</summary>
    Glory,

    /// <summary>Draws for cash at the tables.</summary>
    CashDraws,

    // Points of the games beside the fishing.
    Flowers,
    Boxes,
    Gems,
    Dice,
}
