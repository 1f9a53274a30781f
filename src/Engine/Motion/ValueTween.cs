namespace Engine;

/// <summary>Brings a value to another. The value it starts from is read when it begins.</summary>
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

    /// <param name="mix">The way between the two values, when it is not straight.</param>
    internal ValueTween(Values<T> values, object? target, Func<T>? read, Action<T> write, T to, double seconds, Func<T, T, double, T>? mix = null)
        : base(seconds, Ease.OutQuad, target)
    {
        _values = values;
        _mix = mix ?? values.Mix;
        _read = read;
        _write = write;
        _to = to;
    }

    /// <summary>Starts from this value, whatever the present one is.</summary>
    public ValueTween<T> From(T value)
    {
        _from = value;
        _fromGiven = true;
        return this;
    }

    /// <summary>The end is counted from the start value.</summary>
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
