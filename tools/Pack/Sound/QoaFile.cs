/*
 * Encodes two channels of floats as a file in memory: a header, then frames, then the tag. Each
 * frame stores the state of the predictors before its slices, so that decoding can begin there.
 * Slice chooses the coding of up to 20 samples by running copies of the predictor and keeping the
 * best one, which the next slice of that channel continues from. The predictor has to change just
 * as it would in a decoder, so it learns from decoded values and not from the real samples.
 */
using System.Buffers.Binary;

namespace Pack.Sound;

/// <summary>
/// Writes the "Quite OK Audio" format. It needs 3.2 bits per sample, is cheap to decode, and loops without a gap. A tag after the
/// audio ("VARY" and a number) gives the random variation of the pitch.
/// </summary>
internal static class QoaFile
{
    private const int SliceLength = 20;
    private const int FrameSlices = 256;

    private static readonly int[] ScaleFactors = [.. Enumerable.Range(1, 16).Select(s => (int)Math.Round(Math.Pow(s, 2.75)))];
    /// <summary>
    /// Reciprocals in 16-bit fixed point, rounded up, let Divide multiply and shift.
    /// </summary>
    private static readonly int[] Reciprocals = [.. ScaleFactors.Select(s => (65536 + s - 1) / s)];
    private static readonly int[] Codes = [7, 7, 7, 5, 5, 3, 3, 1, 0, 0, 2, 2, 4, 4, 6, 6, 6];
    private static readonly int[] Residuals = [.. ScaleFactors.SelectMany(s =>
        new[] { 0.75, -0.75, 2.5, -2.5, 4.5, -4.5, 7, -7 }.Select(d => (int)Math.Round(d * s, MidpointRounding.AwayFromZero)))];

    public static byte[] Write(float[] left, float[] right, float vary)
    {
        short[][] channels = left.AsSpan().SequenceEqual(right) ? [Quantise(left)] : [Quantise(left), Quantise(right)];
        var length = left.Length;
        var frameLength = SliceLength * FrameSlices;
        var file = new MemoryStream();
        Span<byte> word = stackalloc byte[8];

        // The buffer is a parameter because a local function can't capture a span.
        void Put(ulong value, Span<byte> word)
        {
            BinaryPrimitives.WriteUInt64BigEndian(word, value);
            file.Write(word);
        }

        // The header holds the four letters and then the number of samples per channel, not of
        // both together.
        Put((ulong)"qoaf"u8[0] << 56 | (ulong)"qoaf"u8[1] << 48 | (ulong)"qoaf"u8[2] << 40 | (ulong)"qoaf"u8[3] << 32 | (uint)length, word);
        var predictors = channels.Select(_ => Predictor.Fresh()).ToArray();
        var lastScale = new int[channels.Length];
        // Starting with the prediction from the end of the file makes the first samples of a loop as exact as all others.
        for (var c = 0; c < channels.Length; c++)
            for (var at = Math.Max(0, length - 100 * SliceLength); at < length; at += SliceLength)
                Slice(channels[c].AsSpan(at, Math.Min(SliceLength, length - at)), ref predictors[c], ref lastScale[c]);
        for (var start = 0; start < length; start += frameLength)
        {
            var count = Math.Min(frameLength, length - start);
            // The last slice may be partly filled but still takes 8 bytes: 50 samples need 3
            // slices, so a mono frame has 8 + 16 + 24 = 48 bytes.
            var slices = (count + SliceLength - 1) / SliceLength;
            var bytes = 8 + channels.Length * (16 + 8 * slices);
            Put((ulong)channels.Length << 56 | (ulong)Mixer.Rate << 32 | (ulong)count << 16 | (uint)bytes, word);
            foreach (ref var p in predictors.AsSpan())
            {
                // This has to come before the slices, which change the predictors. Only 16 bits of
                // each value are stored.
                Put(Pack(p.H0, p.H1, p.H2, p.H3), word);
                Put(Pack(p.W0, p.W1, p.W2, p.W3), word);
            }
            for (var at = start; at < start + count; at += SliceLength)
            {
                // The slices of the channels alternate, 20 samples of one and then the same 20 of
                // the other.
                var end = Math.Min(at + SliceLength, start + count);
                for (var c = 0; c < channels.Length; c++)
                    Put(Slice(channels[c].AsSpan(at, end - at), ref predictors[c], ref lastScale[c]), word);
            }
        }
        "VARY"u8.CopyTo(word);
        BinaryPrimitives.WriteSingleBigEndian(word[4..], vary);
        file.Write(word);
        return file.ToArray();
    }

    /// <summary>
    /// Rounds to 16 bits and clips what lies outside: 0.8 becomes 26214.
    /// </summary>
    private static short[] Quantise(float[] samples) =>
        Array.ConvertAll(samples, s => (short)Math.Clamp(MathF.Round(s * 32767), -32768, 32767));

    private static ulong Pack(int a, int b, int c, int d) =>
        (ulong)(ushort)a << 48 | (ulong)(ushort)b << 32 | (ulong)(ushort)c << 16 | (ushort)d;

    /// <summary>Tries all scale factors and returns the slice that is closest to the samples.</summary>
    private static ulong Slice(ReadOnlySpan<short> samples, ref Predictor predictor, ref int lastScale)
    {
        ulong best = 0;
        var bestError = long.MaxValue;
        var bestPredictor = predictor;
        var bestScale = 0;
        for (var i = 0; i < 16; i++)
        {
            // Starts with the scale of the previous slice, which often fits again. A low error
            // found early lets the other attempts stop sooner.
            var scale = (i + lastScale) & 15;
            // The predictor is a struct, so each attempt changes its own copy.
            var p = predictor;
            var slice = (ulong)scale;
            long error = 0;
            foreach (var sample in samples)
            {
                var predicted = p.Predict();
                // With scale 2, whose factor is 21, a difference of 50 is divided to 2, gets code
                // 2 and decodes as 53, a miss of 3.
                var scaled = Math.Clamp(Divide(sample - predicted, scale), -8, 8);
                var code = Codes[scaled + 8];
                var residual = Residuals[scale * 8 + code];
                var decoded = Math.Clamp(predicted + residual, -32768, 32767);
                var miss = sample - decoded;
                var penalty = p.Penalty();
                error += miss * miss + penalty * penalty;
                // An attempt that stops here is incomplete, but its error is already too high for
                // it to be chosen below.
                if (error > bestError) break;
                p.Learn(decoded, residual);
                slice = slice << 3 | (uint)code;
            }
            if (error >= bestError) continue;
            (bestError, best, bestPredictor, bestScale) = (error, slice, p, scale);
        }
        predictor = bestPredictor;
        lastScale = bestScale;
        // The scale takes the top 4 bits and each sample 3 more, 64 in all. A short slice is
        // shifted up to keep that layout: 5 samples move by 45 bits.
        return best << 3 * (SliceLength - samples.Length);
    }

    /// <summary>Divides and rounds away from zero, so that small differences aren't lost.</summary>
    private static int Divide(int value, int scale)
    {
        // Rounds to the nearest, but a result of 0 becomes 1 or -1 unless the value is 0. With
        // scale 2, a value of 3 gives 1.
        var n = (int)((value * (long)Reciprocals[scale] + (1 << 15)) >> 16);
        return n + Math.Sign(value) - Math.Sign(n);
    }

    private struct Predictor
    {
        public int H0, H1, H2, H3, W0, W1, W2, W3;

        /// <summary>
        /// In units of 8192 these weights are -1 and 2, so the first predictions continue a
        /// straight line: 100 and 110 give 120.
        /// </summary>
        public static Predictor Fresh() => new() { W2 = -(1 << 13), W3 = 1 << 14 };

        public readonly int Predict() => (H0 * W0 + H1 * W1 + H2 * W2 + H3 * W3) >> 13;

        /// <summary>Penalty for weights that become too large for the file format.</summary>
        public readonly long Penalty() =>
            Math.Max(0, (((long)W0 * W0 + (long)W1 * W1 + (long)W2 * W2 + (long)W3 * W3) >> 18) - 0x8ff);

        public void Learn(int sample, int residual)
        {
            // Each weight moves by a sixteenth of the residual, in the direction given by the sign
            // of its old sample. The history may shift only afterwards, because the signs must be
            // those the prediction used.
            var delta = residual >> 4;
            W0 += H0 < 0 ? -delta : delta;
            W1 += H1 < 0 ? -delta : delta;
            W2 += H2 < 0 ? -delta : delta;
            W3 += H3 < 0 ? -delta : delta;
            (H0, H1, H2, H3) = (H1, H2, H3, sample);
        }
    }
}
