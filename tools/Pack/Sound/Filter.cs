namespace Pack.Sound;

/// <summary>A state-variable filter with low-pass, band-pass and high-pass output. It stays stable while its frequency changes.</summary>
internal struct Filter
{
    private float _g, _k, _a1, _a2, _a3, _s1, _s2;

    public void Tune(float frequency, float q)
    {
        _g = MathF.Tan(MathF.PI * Math.Clamp(frequency, 10, Mixer.Rate * 0.46f) / Mixer.Rate);
        _k = 1 / q;
        _a1 = 1 / (1 + _g * (_g + _k));
        _a2 = _g * _a1;
        _a3 = _g * _a2;
    }

    public float Low(float x)
    {
        Step(x, out _, out var low);
        return low;
    }

    /// <summary>Band-pass output. The centre frequency keeps its volume.</summary>
    public float Band(float x)
    {
        Step(x, out var band, out _);
        return band * _k;
    }

    public float High(float x)
    {
        Step(x, out var band, out var low);
        return x - _k * band - low;
    }

    private void Step(float x, out float band, out float low)
    {
        var v3 = x - _s2;
        band = _a1 * _s1 + _a2 * v3;
        low = _s2 + _a2 * _s1 + _a3 * v3;
        _s1 = 2 * band - _s1;
        _s2 = 2 * low - _s2;
    }
}
