namespace Server;

/// <summary>What a strike at a mole came to.</summary>
/// <param name="Won">All that it pays, in strikes.</param>
/// <param name="Others">Holes whose moles went with it.</param>
public sealed record Blow(Mole Mole, bool Dies, int Won)
{
    public int[] Others { get; init; } = [];

    /// <summary>Of a dice mole.</summary>
    public byte[] Dice { get; init; } = [0, 0];
}
