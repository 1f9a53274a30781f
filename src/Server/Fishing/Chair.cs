using Protocol;

namespace Server;

/// <summary>
/// State of one chair at a fishing table, for as long as the same player or robot sits there. Times are seconds of the table's own clock.
/// </summary>
public sealed class Chair
{
    /// <summary>The robot that plays here until a player takes the chair.</summary>
    public Robot? Robot { get; set; }

    /// <summary>When a robot takes the empty chair.</summary>
    public double RobotComes { get; set; }

    /// <summary>Gold paid for shots that have not hit yet. Hits without a paid shot don't count.</summary>
    public long Staked { get; set; }

    /// <summary>The time until which the player's cannon has been busy with the shots that have arrived.</summary>
    public double FiredUntil { get; set; } = double.NegativeInfinity;

    /// <summary>Gold shot since a piranha last bit this chair. It limits what the next bite can win.</summary>
    public long ShotSinceBite { get; set; }

    /// <summary>Factor that the player chose for the last shot. Reported hits don't contain it.</summary>
    public int Times { get; set; }

    /// <summary>Shots fired in a 3D room. After every few, the player's energy is reported.</summary>
    public int Shots { get; set; }

    /// <summary>When free automatic fire ends.</summary>
    public double FreeUntil { get; set; }

    /// <summary>When aiming a torpedo times out; 0 while none is aimed.</summary>
    public double AimsUntil { get; set; }

    /// <summary>Whether the player was told that relief is available.</summary>
    public bool ReliefOffered { get; set; }

    /// <summary>The cannon multiple that the client was told last. It can also be raised in the shop.</summary>
    public int GunMultiple { get; set; }

    /// <summary>Whether the player was told that the diamonds are enough for the next multiple.</summary>
    public bool UpgradeOffered { get; set; }

    /// <summary>Winnings of a mini game that is still being shown. They are paid when it ends.</summary>
    public (int EndType, long Score, int Tickets, double Until)? Prize { get; set; }

    /// <summary>The announcement of that prize, if it is a great one. It would reveal the result if it were made before the game ends.</summary>
    public CMD_CM_SYSTEM.tagMessageEcho? PrizeNews { get; set; }
}
