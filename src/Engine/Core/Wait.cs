namespace Engine;

/// <summary>What a routine can wait for. It has no state of its own, so several routines can share one.</summary>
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

    /// <summary>Waits until the frame has been drawn.</summary>
    public static Wait EndOfFrame { get; } = new(0);

    /// <summary>The current time on the clock that this wait uses.</summary>
    internal double Clock => _real ? Time.Real : Time.Now;

    public static Wait Seconds(double seconds) => new(seconds);

    public static Wait RealSeconds(double seconds) => new(seconds, real: true);

    public static Wait Until(Func<bool> condition) => new(0, condition: condition);

    internal bool IsOver(double since) => _condition?.Invoke() ?? Clock >= since + _seconds;
}
