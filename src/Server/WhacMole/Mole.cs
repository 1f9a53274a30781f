namespace Server;

/// <summary>A mole in its hole.</summary>
/// <param name="Carrier">Whoever carries the dice, when it is a dice mole.</param>
public sealed record Mole(MoleKind Kind, MoleKind? Carrier = null)
{
    /// <summary>The table's time at which it ducks.</summary>
    public double Until { get; set; }
}
