namespace Server;

/// <summary>A mole in its hole.</summary>
/// <param name="Carrier">The plain mole that carries the dice, if this is a dice mole.</param>
public sealed record Mole(MoleKind Kind, MoleKind? Carrier = null)
{
    /// <summary>Table time at which the mole ducks.</summary>
    public double Until { get; set; }
}
