using Protocol;

namespace Server;

/// <summary>
/// What belongs to whoever sits in a chair of a fishing table, a player or a robot. It ends with him: who comes next gets a
/// new one. Times are seconds of the table's own clock.
/// </summary>
public sealed class Chair
{
    /// <summary>Company while no player wants the chair.</summary>
    public Robot? Robot { get; set; }

    /// <summary>When a robot takes a chair that was left.</summary>
    public double RobotComes { get; set; }

    /// <summary>What was paid for shots that have not hit yet: nobody wins with shots that were not paid.</summary>
    public long Staked { get; set; }

    /// <summary>What was shot since a piranha last bit there.</summary>
    public long ShotSinceBite { get; set; }

    /// <summary>By how much the last shot counted. Hits don't say it.</summary>
    public int Times { get; set; }

    /// <summary>What was shot since the last red packet, draw or box.</summary>
    public long Energy { get; set; }

    /// <summary>Shots in a 3D room; every few of them, the player is told how much energy they have gathered.</summary>
    public int Shots { get; set; }

    /// <summary>Until when the cannon shoots for nothing.</summary>
    public double FreeUntil { get; set; }

    /// <summary>Until when a torpedo may be aimed; 0 while none is.</summary>
    public double AimsUntil { get; set; }

    /// <summary>When the next reward for staying is due; 0 when there is none.</summary>
    public double RewardDue { get; set; }

    /// <summary>The day for which that was reckoned: each begins with the first reward.</summary>
    public DateOnly RewardDay { get; set; }

    /// <summary>The player was told that he may ask for relief.</summary>
    public bool ReliefOffered { get; set; }

    /// <summary>The multiple of the player's cannon, as he was told last. He can also raise it in the shop.</summary>
    public int GunMultiple { get; set; }

    /// <summary>The player was told that his diamonds are enough for the next multiple.</summary>
    public bool UpgradeOffered { get; set; }

    /// <summary>Catches that count towards a search for treasure.</summary>
    public CMD_FishRedPacketServer.CMD_S_ReachInfo? Search { get; set; }

    /// <summary>What a game has brought that is still being shown.</summary>
    public (int EndType, long Score, int Tickets, double Until)? Prize { get; set; }
}
