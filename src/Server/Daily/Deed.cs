namespace Server;

/// <summary>What is counted for tasks and rankings.</summary>
public enum Deed
{
    Fish,
    /// <summary>Fish that pay at least 30 times the stake.</summary>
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
    /// <summary>Payments in yuan.</summary>
    Payments,

    // Points of the contests.
    Catches,
    TorpedoPoints,
    /// <summary>The best round in the match room.</summary>
    Match,
    /// <summary>Rounds played in the match room.</summary>
    Rounds,
    SuperFish,
    MolePoints,
    /// <summary>Points from the boss scenes.</summary>
    PiranhaPoints,
    /// <summary>Points earned in the hall of glory, including those that were spent.</summary>
    Glory,

    /// <summary>Draws for cash red packets.</summary>
    CashDraws,

    // Points of the collecting games.
    Flowers,
    Boxes,
    Gems,
    Dice,

    /// <summary>Gold from fish and torpedoes. <see cref="Catches"/> includes the bonus of nobles.</summary>
    CaughtGold,

    /// <summary>Torpedoes that others have given the player, in gold. High nobles' gifts don't count.</summary>
    Gifts,
}
