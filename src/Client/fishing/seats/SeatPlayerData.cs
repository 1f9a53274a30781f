namespace Client.Fishing.GameFishRedPackage;

/// <summary>Who sits in a seat, and with what.</summary>
public sealed class SeatPlayerData
{
    public long m_nCoinNum { get; set; }

    public long m_nDiamond { get; set; }

    public float m_nRedPacketNum { get; set; }

    public double m_nAwardNum { get; set; }
}
