namespace Server;

/// <summary>The result of a strike at a mole.</summary>
/// <param name="Won">Win as a multiple of the strike's price.</param>
/// <param name="Others">Holes of other moles that were beaten by the same strike.</param>
public sealed record Blow(Mole Mole, bool Dies, int Won)
{
    public int[] Others { get; init; } = [];

    /// <summary>The two dice that a dice mole throws; 0 for other moles.</summary>
    public byte[] Dice { get; init; } = [0, 0];
}
