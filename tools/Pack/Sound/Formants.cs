namespace Pack.Sound;

/// <summary>The resonances of a mouth, which turn a hum into vowels. Small creatures have small mouths.</summary>
internal static class Formants
{
    /// <summary>Vowels in an order in which neighbours sound similar, so that a voice can glide between them.</summary>
    public const string Vowels = "uoaei";

    private static readonly float[][] Peaks =
    [
        [325, 700, 2700],
        [450, 830, 2830],
        [800, 1200, 2900],
        [430, 1850, 2650],
        [290, 2300, 3100],
    ];

    private static readonly float[] Strengths = [1, 0.75f, 0.5f];

    public static void Apply(float[] samples, Ramp vowel, float size, float life)
    {
        var peaks = new Filter[3];
        for (var i = 0; i < samples.Length; i++)
        {
            if (i % 32 == 0)
            {
                var shape = vowel.At((float)i / Mixer.Rate, life);
                var at = Math.Clamp((int)shape, 0, Peaks.Length - 2);
                for (var p = 0; p < 3; p++)
                    peaks[p].Tune((Peaks[at][p] + (Peaks[at + 1][p] - Peaks[at][p]) * (shape - at)) / size, 5 + 2 * p);
            }
            float sum = 0;
            for (var p = 0; p < 3; p++) sum += Strengths[p] * peaks[p].Band(samples[i]);
            samples[i] = sum + 0.04f * samples[i];
        }
    }
}
