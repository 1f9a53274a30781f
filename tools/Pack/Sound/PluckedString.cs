/*
 * Fill makes noise one period long, then reads it in a circle, writing each value back filtered,
 * which sets the pitch, the decay and the dulling.
 */
namespace Pack.Sound;

/// <summary>Simulates a plucked string: a burst of noise runs around a loop of the string's period and gets duller with each round.</summary>
internal static class PluckedString
{
    public static void Fill(float[] samples, float frequency, float ring, float bright, int seed)
    {
        var damping = 0.5f * (1 - bright);
        // The damping filter delays by about its own share of a sample, so the period is shortened
        // by it. The all-pass filter supplies the fraction that the whole length can't: 440 Hz
        // with bright 1 needs 72.73 samples, 72 in the loop and 0.73 from the filter.
        var period = Mixer.Rate / frequency - damping;
        var length = (int)(period - 0.1f);
        var rest = period - length;
        var tune = (1 - rest) / (1 + rest);
        // After `ring` seconds, or ring * frequency rounds, the level is a thousandth.
        var loss = MathF.Pow(10, -3 / (ring * frequency));

        var random = new Random(seed);
        var loop = new float[length];
        float soft = 0, sum = 0;
        // The first pass only settles the smoothing; the second overwrites its noise.
        for (var pass = 0; pass < 2; pass++)
            for (var i = 0; i < length; i++)
            {
                soft += (random.NextSingle() * 2 - 1 - soft) * (0.25f + 0.7f * bright);
                loop[i] = soft;
            }
        foreach (var x in loop) sum += x;
        // Damping wouldn't remove a constant offset, so it is subtracted here.
        for (var i = 0; i < length; i++) loop[i] -= sum / length;

        float last = 0, tuneIn = 0, tuneOut = 0;
        var at = 0;
        for (var i = 0; i < samples.Length; i++)
        {
            var x = loop[at];
            var damped = ((1 - damping) * x + damping * last) * loss;
            last = x;
            tuneOut = tune * (damped - tuneOut) + tuneIn;
            tuneIn = damped;
            loop[at] = tuneOut;
            samples[i] = x;
            if (++at == length) at = 0;
        }
    }
}
