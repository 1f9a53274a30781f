/*
 * Turns the summed channels into a reverb for each side. Run calls Side twice with the same mono
 * input, but the right side gets longer delay lines, so the two differ and sound wide. In Side,
 * the comb filters all read the input and add up, and then each all-pass filter works on the
 * result of the one before.
 */
namespace Pack.Sound;

/// <summary>Reverb of a small, bright hall: parallel comb filters of different lengths, followed by all-pass filters.</summary>
internal sealed class Reverb(float time)
{
    private static readonly int[] Combs = [809, 863, 927, 984, 1033, 1082, 1130, 1174];
    private static readonly int[] Passes = [403, 320, 247, 163];
    private const int Spread = 17;

    public (float[] Left, float[] Right) Run((float[] Left, float[] Right) send, bool loops)
    {
        var mono = new float[send.Left.Length];
        for (var i = 0; i < mono.Length; i++) mono[i] = 0.06f * (send.Left[i] + send.Right[i]);
        return (Side(mono, 0, loops), Side(mono, Spread, loops));
    }

    private float[] Side(float[] input, int spread, bool loops)
    {
        var output = new float[input.Length];
        // At the start of a loop, the reverb of its end is still audible. So the end is played first, without output.
        var warmUp = loops ? Math.Min(input.Length, (int)(2 * time * Mixer.Rate)) : 0;
        foreach (var length in Combs)
        {
            var line = new float[length + spread];
            // Longer lines make fewer rounds, so each round must lose more for all combs to fall
            // to a thousandth in the same time. A line of 809 samples and 1 second give 0.84.
            var back = MathF.Pow(10, -3f * line.Length / Mixer.Rate / time);
            float dull = 0;
            var at = 0;
            for (var i = -warmUp; i < input.Length; i++)
            {
                var x = line[at];
                // Smoothing inside the feedback makes high frequencies fade faster than low ones.
                dull += 0.7f * (x - dull);
                line[at] = input[i < 0 ? i + input.Length : i] + back * dull;
                if (++at == line.Length) at = 0;
                if (i >= 0) output[i] += x;
            }
        }
        foreach (var length in Passes)
        {
            var line = new float[length + spread];
            var dry = (float[])output.Clone();
            var at = 0;
            for (var i = -Math.Min(warmUp, input.Length); i < input.Length; i++)
            {
                // Negative positions read the end of the input and only fill the delay line.
                var x = dry[i < 0 ? i + input.Length : i];
                var held = line[at];
                line[at] = x + 0.5f * held;
                if (++at == line.Length) at = 0;
                // A single 1 comes out as -0.5 at once, then as 1, 0.5, 0.25 and so on, one line
                // length apart.
                if (i >= 0) output[i] = held - x * 0.5f;
            }
        }
        return output;
    }
}
