using System.Numerics;

namespace Engine;

/// <summary>Moves an object up and down.</summary>
public sealed class Bob : Ambient
{
    public float Height { get; set; } = 5;

    private protected override void Move(Stir stir, double rounds) => stir.Move = new Vector2(0, Height * Wave(rounds));
}
