/*
 * Collects rendered sounds in a list and turns them into one pair of channels at the end. Finish
 * lays the sounds down up to three times, dry and weighted by their shares of reverb and echo,
 * joins the results, then sets the volume and limits the peaks. Length, times and loudness depend
 * on the score. In a loop, sounds and echoes past the end wrap to the beginning; otherwise they
 * are cut off and the end is faded. Add has to be called for a sound before Finish.
 */
namespace Pack.Sound;

/// <summary>Mixes sounds, adds reverb and echo, and brings the result to the wanted loudness without clipping.</summary>
internal sealed class Mixer(Score score)
{
    public const int Rate = 32000;
    private const float Ceiling = 0.8f;

    private readonly List<(float[] Samples, int Start, float Left, float Right, float Room, float Echo)> _sounds = [];

    public void Add(float[] samples, float at, float gain, float pan, float room, float echo)
    {
        // The pan follows a quarter circle, which keeps the total power constant: -1 gives 1.41
        // times the gain on the left and 0 on the right. The centre is handled apart so that
        // rounding can't make the sides differ, because QoaFile stores equal channels only once.
        var angle = (Math.Clamp(pan, -1, 1) + 1) * MathF.PI / 4;
        var left = pan == 0 ? gain : gain * MathF.Cos(angle) * MathF.Sqrt(2);
        var right = pan == 0 ? gain : gain * MathF.Sin(angle) * MathF.Sqrt(2);
        _sounds.Add((samples, (int)(at * Rate), left, right, room, echo));
    }

    /// <param name="seconds">Exact length of the result. If it is null, the sound ends when it has faded.</param>
    public (float[] Left, float[] Right) Finish(float? seconds)
    {
        var hasRoom = _sounds.Exists(s => s.Room > 0);
        var hasEcho = _sounds.Exists(s => s.Echo > 0);
        // Leaves time for the reverb to fall to a thousandth and for six echoes, which take 1.8
        // seconds at an echo time of 0.3.
        var tail = (hasRoom ? score.RoomTime : 0) + (hasEcho ? 6 * score.EchoTime : 0);
        var end = _sounds.Count == 0 ? 0 : _sounds.Max(s => s.Start + s.Samples.Length) + (int)(tail * Rate);
        var length = seconds is { } exact ? (int)MathF.Round(exact * Rate) : end;

        // Whatever still sounds at the end of a loop is added to its beginning.
        var dry = Lay(length, _ => 1);
        if (hasRoom) Join(dry, new Reverb(score.RoomTime).Run(Lay(length, s => s.Room), score.Loops));
        if (hasEcho) Join(dry, Delay(Lay(length, s => s.Echo)));

        var (left, right) = dry;
        Level(left, right);
        if (score.Loops) return dry;

        // Without an exact length, the end is dropped while both sides stay below 0.001, but 640
        // samples (20 ms) are kept.
        var last = length;
        if (seconds is null)
            while (last > Rate / 50 && Math.Abs(left[last - 1]) < 0.001f && Math.Abs(right[last - 1]) < 0.001f) last--;
        // The last sample becomes 0 and those before it rise evenly to full volume, so that a
        // sound cut at an exact length doesn't end with a click.
        var fade = Math.Min(last, Rate / 50);
        for (var i = 0; i < fade; i++)
        {
            left[last - 1 - i] *= (float)i / fade;
            right[last - 1 - i] *= (float)i / fade;
        }
        return (left[..last], right[..last]);
    }

    private (float[] Left, float[] Right) Lay(int length, Func<(float[], int, float, float, float Room, float Echo), float> send)
    {
        var left = new float[length];
        var right = new float[length];
        foreach (var sound in _sounds)
        {
            var amount = send(sound);
            if (amount == 0) continue;
            var l = sound.Left * amount;
            var r = sound.Right * amount;
            var at = score.Loops ? sound.Start % length : sound.Start;
            foreach (var sample in sound.Samples)
            {
                if (at >= length)
                {
                    if (!score.Loops) break;
                    at = 0;
                }
                left[at] += sample * l;
                right[at++] += sample * r;
            }
        }
        return (left, right);
    }

    private static void Join((float[] Left, float[] Right) to, (float[] Left, float[] Right) from)
    {
        for (var i = 0; i < to.Left.Length; i++)
        {
            to.Left[i] += from.Left[i];
            to.Right[i] += from.Right[i];
        }
    }

    /// <summary>Adds echoes. Each one comes from the other side and is a little duller.</summary>
    private (float[] Left, float[] Right) Delay((float[] Left, float[] Right) send)
    {
        var length = send.Left.Length;
        var time = (int)(score.EchoTime * Rate);
        var (left, right) = (new float[length], new float[length]);
        float dullLeft = 0, dullRight = 0;
        // A loop needs two passes: the first fills the buffers, so that the second finds the
        // echoes of the end when it looks back past the beginning.
        for (var pass = score.Loops ? 0 : 1; pass < 2; pass++)
            for (var i = 0; i < length; i++)
            {
                var from = i - time;
                if (from < 0)
                {
                    if (!score.Loops) continue;
                    // The double remainder also works if the echo time exceeds the loop: with a
                    // length of 100 and a time of 250, sample 0 reads from -250, which becomes 50.
                    from = (from % length + length) % length;
                }
                dullLeft += 0.5f * (send.Left[from] + score.EchoBack * right[from] - dullLeft);
                dullRight += 0.5f * (send.Right[from] + score.EchoBack * left[from] - dullRight);
                left[i] = dullRight;
                right[i] = dullLeft;
            }
        return (left, right);
    }

    private void Level(float[] left, float[] right)
    {
        // A loop is judged by its average, a single sound by its loudest tenth of a second.
        // Silence gives 0 and must not reach the division below.
        var loudness = score.Loops ? Loudness.Mean(left, right) : Loudness.Peak(left, right);
        if (loudness <= 0) return;
        // The wanted loudness is in decibels: -16 means 0.158, so a measured 0.05 gives a gain of
        // 3.2.
        var gain = MathF.Pow(10, score.Loudness / 20) / loudness;
        for (var i = 0; i < left.Length; i++)
        {
            left[i] *= gain;
            right[i] *= gain;
        }
        Limit(left, right);
    }

    /// <summary>Lowers the volume of loud moments. The gain changes gradually, so that it adds no clicks.</summary>
    private void Limit(float[] left, float[] right)
    {
        var blocks = left.Length / 64 + 1;
        var size = (float)left.Length / blocks;
        var gains = new float[blocks + 1];
        Array.Fill(gains, 1);
        for (var i = 0; i < left.Length; i++)
        {
            var peak = Math.Max(Math.Abs(left[i]), Math.Abs(right[i]));
            if (peak <= Ceiling) continue;
            var b = (int)(i / size);
            // Both ends of the block get the lower gain, so any value interpolated between them
            // also keeps the peak under the ceiling. A peak of 1.6 needs 0.5.
            gains[b] = Math.Min(gains[b], Ceiling / peak);
            gains[b + 1] = Math.Min(gains[b + 1], Ceiling / peak);
        }
        // Gains are only ever lowered here, so the ceiling still holds. Volume recovers by at most
        // 2% per block, and falls ahead of a peak by at most a factor of 1.2. The second pass
        // carries these slopes across the seam of a loop.
        for (var pass = 0; pass < 2; pass++)
        {
            if (score.Loops) gains[0] = gains[blocks] = Math.Min(gains[0], gains[blocks]);
            for (var b = 1; b <= blocks; b++) gains[b] = Math.Min(gains[b], gains[b - 1] * 1.02f);
            for (var b = blocks; b > 0; b--) gains[b - 1] = Math.Min(gains[b - 1], gains[b] * 1.2f);
        }
        for (var i = 0; i < left.Length; i++)
        {
            var b = (int)(i / size);
            var part = i / size - b;
            var gain = gains[b] * (1 - part) + gains[b + 1] * part;
            left[i] *= gain;
            right[i] *= gain;
        }
    }
}
