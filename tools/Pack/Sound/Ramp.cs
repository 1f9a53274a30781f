namespace Pack.Sound;

/// <summary>
/// A value that can change while a note sounds: `900`, `900&gt;300`, or `160&gt;50@0.06`, which reaches 50 after 0.06 seconds. Points
/// without a time are spread evenly over the note.
/// </summary>
internal sealed class Ramp
{
    private readonly float[] _values;
    private readonly float[] _times;
    private readonly bool _geometric;

    /// <param name="geometric">Whether the value changes by equal factors, for frequencies and strengths, instead of equal steps.</param>
    public Ramp(string text, bool geometric, Line line, Func<string, float>? value = null)
    {
        value ??= line.ToNumber;
        var points = text.Split('>');
        _values = new float[points.Length];
        _times = new float[points.Length];
        for (var i = 0; i < points.Length; i++)
        {
            var parts = points[i].Split('@');
            _values[i] = value(parts[0]);
            _times[i] = parts.Length > 1 ? line.ToNumber(parts[1]) : float.NaN;
        }
        _geometric = geometric;
        if (!geometric) return;

        var floor = Math.Max(_values.Max() / 200, 1e-6f);
        for (var i = 0; i < _values.Length; i++) _values[i] = Math.Max(_values[i], floor);
    }

    public Ramp(float constant)
    {
        _values = [constant];
        _times = [0];
    }

    public float At(float time, float life)
    {
        float last = 0;
        for (var i = 1; i < _values.Length; i++)
        {
            var end = float.IsNaN(_times[i]) ? life * i / (_values.Length - 1) : _times[i];
            if (time < end)
            {
                var part = (time - last) / (end - last);
                return _geometric
                    ? _values[i - 1] * MathF.Pow(_values[i] / _values[i - 1], part)
                    : _values[i - 1] + (_values[i] - _values[i - 1]) * part;
            }
            last = end;
        }
        return _values[^1];
    }
}
