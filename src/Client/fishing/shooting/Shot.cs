using System.Numerics;

namespace Client.Fishing.GameFishRedPackage;

/// <summary>What the bullets of one shot have in common, the own player's or another's.</summary>
/// <param name="Fish">That they follow; below 1 for none.</param>
/// <param name="Barrels">Of the cannon at this multiple.</param>
/// <param name="Target">Where the own player aimed, on the screen; of the shots of others nobody knows.</param>
/// <param name="Ids">As their shooter numbered them; 0 and beyond, they go on from the seat's last.</param>
internal sealed record Shot(SeatItem Seat, int Kind, int Multiple, int GameMultiple, int Fish, bool Rage, bool Scatter, int Barrels, Vector2? Target, int[] Ids)
{
    public Cannon Cannon => Seat.m_SeatData.Cannon;

    public bool IsOwn => Seat.IsOwn;

    public int Bullets => Scatter ? 3 : 1;
}
