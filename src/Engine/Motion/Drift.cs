using System.Numerics;

namespace Engine;

/// <summary>Lets an object drift around its position, on a path that doesn't repeat visibly.</summary>
public sealed class Drift : Ambient
{
    public Drift() => Seconds = 8;

    /// <summary>Largest distance to each side, and up and down.</summary>
    public Vector2 Reach { get; set; } = new(14, 7);

    private protected override void Move(Stir stir, double rounds) => stir.Move = Reach * new Vector2(Wave(rounds), Wave((rounds * 1.618) + 0.2));
}
