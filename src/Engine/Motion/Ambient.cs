namespace Engine;

/// <summary>
/// A motion without end that a template gives to anything, beside whatever else moves it. Neighbours move one after
/// the other, like a wave.
/// </summary>
public abstract class Ambient : Component
{
    private readonly Stir _stir = new();
    private float _lag;

    /// <summary>How long a round takes.</summary>
    public float Seconds { get; set; } = 3;

    /// <summary>The part of a round, 0 to 1, by which it runs ahead of others.</summary>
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

    /// <param name="rounds">How many rounds have passed.</param>
    private protected abstract void Move(Stir stir, double rounds);

    private protected static float Wave(double rounds) => (float)Math.Sin(rounds * Math.Tau);
}
