namespace Pack.Sound;

/// <summary>
/// A value that may move while a note sounds: `900`, `900&gt;300`, `160&gt;50@0.06` (reaches 50 after 0.06 s).
/// Points without a time spread evenly over the note.
/// </summary>
internal sealed class Ramp
{
    private readonly float[] values;
    private readonly float[] times;
    private readonly bool geometric;

    /// <param name="geometric">Pitches and strengths move by equal factors, the rest by equal steps.</param>
    public Ramp(string text, bool geometric, Line line, Func<string, float>? value = null)
    {
        value ??= line.ToNumber;
        var points = text.Split('>');
        values = new float[points.Length];
        times = new float[points.Length];
        for (var i = 0; i < points.Length; i++)
        {
            var parts = points[i].Split('@');
            values[i] = value(parts[0]);
            times[i] = parts.Length > 1 ? line.ToNumber(parts[1]) : float.NaN;
        }
        this.geometric = geometric;
        if (!geometric) return;

        var floor = Math.Max(values.Max() / 200, 1e-6f);
        for (var i = 0; i < values.Length; i++) values[i] = Math.Max(values[i], floor);
    }

    public Ramp(float constant)
    {
        values = [constant];
        times = [0];
    }

    public float At(float time, float life)
    {
        float last = 0;
        for (var i = 1; i < values.Length; i++)
        {
            var end = float.IsNaN(times[i]) ? life * i / (values.Length - 1) : times[i];
            if (time < end)
            {
                var part = (time - last) / (end - last);
                return geometric
                    ? values[i - 1] * MathF.Pow(values[i] / values[i - 1], part)
                    : values[i - 1] + (values[i] - values[i - 1]) * part;
            }
            last = end;
        }
        return values[^1];
    }
}
