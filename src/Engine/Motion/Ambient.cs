namespace Engine;

/// <summary>
/// Base class of endless movements that templates add to an object. They don't affect other movements of the object. Neighbours move
/// with a slight delay, like a wave.
/// </summary>
public abstract class Ambient : Component
{
    private readonly Stir _stir = new();
    private float _lag;

    /// <summary>Seconds for each round.</summary>
    public float Seconds { get; set; } = 3;

    /// <summary>How far the movement is ahead of others, as a part of a round from 0 to 1.</summary>
    public float Phase { get; set; }

    protected override void OnEnabled() => Object.Add(_stir);

    protected override void OnDisabled() => Object.Remove(_stir);

    protected override void OnFirstRun()
    {
        var at = Object.LocalPosition;
        _lag = (at.X - at.Y) / 900;
    }

    protected override void OnFrame()
    {
        if (Seconds == 0) return;
        Move(_stir, (Time.Now / Seconds) + Phase - _lag);
        Object.Stirred();
    }

    /// <param name="rounds">Number of rounds since the start of the game, with fractions.</param>
    private protected abstract void Move(Stir stir, double rounds);

    private protected static float Wave(double rounds) => (float)Math.Sin(rounds * Math.Tau);
}
