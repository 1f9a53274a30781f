using System.Numerics;

namespace Engine;

/// <summary>Swells and shrinks.</summary>
public sealed class Pulse : Ambient
{
    public Pulse() => Seconds = 1.6f;

    /// <summary>The part of its size by which it grows.</summary>
    public float Amount { get; set; } = 0.05f;

    private protected override void Move(Stir stir, double rounds) => stir.Scale = new Vector2(1 + (Amount * Wave(rounds)));
}
