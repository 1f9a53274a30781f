using System.Numerics;

namespace Client.Fishing.GameFishRedPackage;

/// <summary>What all bullets of one shot have in common.</summary>
/// <param name="Fish">Id of the fish that the bullets follow; below 1 for none.</param>
/// <param name="Barrels">Number of barrels that fire together.</param>
/// <param name="Target">Screen position at which the player aimed; null for the shots of others.</param>
/// <param name="Ids">Bullet ids from the player who fired. Missing ones and zeros are replaced by the seat's next numbers.</param>
internal sealed record Shot(SeatItem Seat, int Kind, int Multiple, int GameMultiple, int Fish, bool Rage, bool Scatter, int Barrels, Vector2? Target, int[] Ids)
{
    public Cannon Cannon => Seat.m_SeatData.Cannon;

    public bool IsOwn => Seat.IsOwn;

    public int Bullets => Scatter ? 3 : 1;
}
