namespace Engine;

/// <summary>What a routine can wait for. It keeps no state of its own, so one can serve many routines.</summary>
public sealed class Wait
{
    private readonly double _seconds;
    private readonly bool _real;
    private readonly Func<bool>? _condition;

    private Wait(double seconds, bool real = false, Func<bool>? condition = null)
    {
        _seconds = seconds;
        _real = real;
        _condition = condition;
    }

    /// <summary>Until all has been drawn.</summary>
    public static Wait EndOfFrame { get; } = new(0);

    /// <summary>The time by which it counts.</summary>
    internal double Clock => _real ? Time.Real : Time.Now;

    public static Wait Seconds(double seconds) => new(seconds);

    public static Wait RealSeconds(double seconds) => new(seconds, real: true);

    public static Wait Until(Func<bool> condition) => new(0, condition: condition);

    internal bool IsOver(double since) => _condition?.Invoke() ?? Clock >= since + _seconds;
}
