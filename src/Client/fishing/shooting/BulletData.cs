using System.Numerics;

namespace Client.Fishing.GameFishRedPackage;

/// <summary>Data of one bullet. Its id is unique among the bullets of its seat.</summary>
public sealed class BulletData
{
    public int m_nBulletId { get; init; }

    /// <summary>Screen position of the seat that fired it.</summary>
    public int m_nSeatId { get; init; }

    // Reported to the server with each hit.
    public int m_nBlletKind { get; init; }

    public int m_nBlletMultiple { get; init; }

    public int nGameMulriple { get; init; } = 1;

    /// <summary>Bit of the special cannon that fired it; 0 for plain bullets.</summary>
    public long i64GunType { get; init; }

    /// <summary>Selects the picture and the net: a cannon id, or the value for rage.</summary>
    public int m_nBlletActorKind { get; init; }

    /// <summary>Number of barrels that fired together.</summary>
    public int bulletGuanCount { get; init; } = 1;

    /// <summary>Whether a robot fired it, so that this client reports its hits.</summary>
    public bool isRobot { get; set; }

    /// <summary>Id of the fish that it follows; below 1 for none.</summary>
    public int m_nFouceFishId { get; set; } = -1;

    /// <summary>Speed in pixels per step.</summary>
    public int m_speedOffset { get; set; }

    /// <summary>Position; z is the direction of flight in degrees.</summary>
    public Vector3 m_curPoint { get; set; }

    /// <summary>Distance since the shot, as the sum of the squared steps.</summary>
    public float lockfreedistance { get; set; }

    public OBBRect m_obbRect { get; } = new();
}
