namespace Engine;

/// <summary>Swings an object around its pivot.</summary>
public sealed class Sway : Ambient
{
    public float Angle { get; set; } = 4;

    private protected override void Move(Stir stir, double rounds) => stir.Turn = Angle * Wave(rounds);
}
