namespace Client.Fishing.GameFishRedPackage;

/// <summary>Who sits in a seat, and with what.</summary>
public sealed class SeatPlayerData
{
    public long m_nCoinNum { get; set; }

    public long m_nDiamond { get; set; }

    public float m_nRedPacketNum { get; set; }

    public double m_nAwardNum { get; set; }

    public long i64MatchScore { get; set; }

    /// <summary>The fish that the seat aims at; -1 for none.</summary>
    public int m_nLockFish { get; set; } = -1;
}
