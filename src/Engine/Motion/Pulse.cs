using System.Numerics;

namespace Engine;

/// <summary>Enlarges and shrinks an object in turn.</summary>
public sealed class Pulse : Ambient
{
    public Pulse() => Seconds = 1.6f;

    /// <summary>Change of size in both directions: 0.05 is 5 %.</summary>
    public float Amount { get; set; } = 0.05f;

    private protected override void Move(Stir stir, double rounds) => stir.Scale = new Vector2(1 + (Amount * Wave(rounds)));
}
