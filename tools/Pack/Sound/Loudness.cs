namespace Pack.Sound;

/// <summary>Measures how loud a sound seems. The ear is less sensitive to low frequencies, and more above 2 kHz.</summary>
internal static class Loudness
{
    private const int Window = Mixer.Rate / 10;

    public static float Peak(float[] left, float[] right) => MathF.Sqrt(Windows(left, right).Max());

    /// <summary>Average loudness, without quiet passages.</summary>
    public static float Mean(float[] left, float[] right)
    {
        var windows = Windows(left, right);
        var gate = windows.Max() / 100;
        return MathF.Sqrt(windows.Where(w => w >= gate).Average());
    }

    private static List<float> Windows(float[] left, float[] right)
    {
        var powers = new float[left.Length / Window + 1];
        foreach (var channel in new[] { left, right })
        {
            Filter deep = default, keen = default;
            deep.Tune(90, 0.6f);
            keen.Tune(1700, 0.7f);
            for (var i = 0; i < channel.Length; i++)
            {
                var x = deep.High(channel[i]);
                x += 0.6f * keen.High(x);
                powers[i / Window] += x * x / (2 * Window);
            }
        }
        return [.. powers];
    }
}
