using System.Numerics;

namespace Client.Fishing.GameFishRedPackage;

/// <summary>What one bullet is. Its id is its own among the bullets of its seat.</summary>
public sealed class BulletData
{
    public int m_nBulletId { get; init; }

    /// <summary>The display seat that shot it.</summary>
    public int m_nSeatId { get; init; }

    // What its hits report.
    public int m_nBlletKind { get; init; }

    public int m_nBlletMultiple { get; init; }

    public int nGameMulriple { get; init; } = 1;

    /// <summary>The special cannon's bit; 0 for plain bullets.</summary>
    public long i64GunType { get; init; }

    /// <summary>Its picture and its net: the cannon that shot it, or rage.</summary>
    public int m_nBlletActorKind { get; init; }

    /// <summary>The barrels that shot together.</summary>
    public int bulletGuanCount { get; init; } = 1;

    /// <summary>A robot shot it, so this client reports its hits.</summary>
    public bool isRobot { get; set; }

    /// <summary>The fish that it follows; below 1 for none.</summary>
    public int m_nFouceFishId { get; set; } = -1;

    /// <summary>Pixels of a step.</summary>
    public int m_speedOffset { get; set; }

    /// <summary>Where it is, and in z the angle in which it flies.</summary>
    public Vector3 m_curPoint { get; set; }

    /// <summary>The way that it has gone since the shot, each step squared.</summary>
    public float lockfreedistance { get; set; }

    public OBBRect m_obbRect { get; } = new();
}
