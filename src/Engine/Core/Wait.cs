namespace Engine;

/// <summary>What a routine can wait for.</summary>
public sealed class Wait
{
    private readonly double _seconds;
    private readonly bool _real;
    private readonly Func<bool>? _condition;
    private double _end;

    private Wait(double seconds, bool real, Func<bool>? condition, bool atEndOfFrame)
    {
        _seconds = seconds;
        _real = real;
        _condition = condition;
        AtEndOfFrame = atEndOfFrame;
    }

    /// <summary>Until all has been drawn.</summary>
    public static Wait EndOfFrame { get; } = new(0, false, null, true);

    internal bool AtEndOfFrame { get; }

    internal bool IsOver => AtEndOfFrame || (_condition?.Invoke() ?? Clock >= _end);

    private double Clock => _real ? Time.Real : Time.Now;

    public static Wait Seconds(double seconds) => new(seconds, false, null, false);

    public static Wait RealSeconds(double seconds) => new(seconds, true, null, false);

    public static Wait Until(Func<bool> condition) => new(0, false, condition, false);

    internal void Begin() => _end = Clock + _seconds;
}
