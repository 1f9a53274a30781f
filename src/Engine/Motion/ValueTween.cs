namespace Engine;

/// <summary>Changes a value gradually. The start value is read when the tween begins.</summary>
public sealed class ValueTween<T> : Tween
    where T : struct
{
    private readonly Values<T> _values;
    private readonly Func<T, T, double, T> _mix;
    private readonly Func<T>? _read;
    private readonly Action<T> _write;
    private T _from;
    private T _to;
    private bool _fromGiven;
    private bool _relative;

    /// <param name="mix">Computes the values between start and end. Null for a straight line.</param>
    internal ValueTween(Values<T> values, object? target, Func<T>? read, Action<T> write, T to, double seconds, Func<T, T, double, T>? mix = null)
        : base(seconds, Ease.OutQuad, target)
    {
        _values = values;
        _mix = mix ?? values.Mix;
        _read = read;
        _write = write;
        _to = to;
    }

    /// <summary>Sets the start value, instead of reading the current one.</summary>
    public ValueTween<T> From(T value)
    {
        _from = value;
        _fromGiven = true;
        return this;
    }

    /// <summary>Makes the end value relative to the start value.</summary>
    public ValueTween<T> Relative()
    {
        _relative = true;
        return this;
    }

    protected override void ReadStart()
    {
        if (!_fromGiven && _read != null) _from = _read();
        if (_relative) _to = _values.Add(_from, _to);
    }

    protected override void Show(int run, long at)
    {
        var part = at < 0 ? 0 : Duration == 0 ? 1 : (double)at / Duration;
        if (LoopKind == LoopKind.YoYo && run % 2 == 1) part = 1 - part;
        part = Curve.At(part);
        if (LoopKind == LoopKind.Incremental) part += run + (Shift * Math.Max(Runs, 1));
        else part += Shift;
        _write(part == 0 ? _from : part == 1 ? _to : _mix(_from, _to, part));
    }
}
