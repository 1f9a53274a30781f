/*
 * Decodes QOA audio one frame at a time into a buffer that is reused. The constructor checks the
 * header and takes the format from it; Read then copies from the buffer and calls Decode whenever
 * it is used up, while Skip computes where a frame starts and decodes from there. The position is
 * part of the object, so each playback needs its own reader, though several can share one byte
 * array.
 */
using System.Buffers.Binary;

namespace Engine;

/// <summary>Decodes "Quite OK Audio" piece by piece, so that long music needs little memory.</summary>
public sealed class QoaReader
{
    /// <summary>
    /// A slice has 8 bytes: 4 bits for the scale and 20 codes of 3 bits.
    /// </summary>
    private const int SliceLength = 20;
    private const int FirstFrame = 8;

    /// <summary>
    /// Eight residuals for each of 16 scales, found at scale * 8 + code. The second scale rounds
    /// 6.73 to 7, so its first entry is 5.25, rounded to 5.
    /// </summary>
    private static readonly int[] Residuals = [.. Enumerable.Range(1, 16).SelectMany(s =>
        new[] { 0.75, -0.75, 2.5, -2.5, 4.5, -4.5, 7, -7 }
            .Select(d => (int)Math.Round(d * Math.Round(Math.Pow(s, 2.75)), MidpointRounding.AwayFromZero)))];

    private readonly byte[] _file;
    private readonly short[] _frame;
    private int _next = FirstFrame;
    /// <summary>
    /// Like _held, this counts values of all channels together, as they alternate in _frame. When
    /// both are equal, the buffer is used up.
    /// </summary>
    private int _taken;
    private int _held;

    /// <exception cref="InvalidDataException">The file has no valid header.</exception>
    public QoaReader(byte[] file)
    {
        if (file.Length < 16 || !file.AsSpan().StartsWith("qoaf"u8)) throw new InvalidDataException("the data are not QOA audio");
        _file = file;
        FrameCount = BinaryPrimitives.ReadInt32BigEndian(file.AsSpan(4));
        Channels = file[FirstFrame];
        Rate = BinaryPrimitives.ReadInt32BigEndian(file.AsSpan(FirstFrame)) & 0xffffff;
        // A slice holds 2.5 samples per byte, so a count above 3 per byte can't be true. The long
        // factor keeps the product from overflowing.
        if (Rate == 0 || Channels is not (1 or 2) || FrameCount <= 0 || FrameCount > file.Length * 3L / Channels)
            throw new InvalidDataException("the header of the audio file is damaged");
        _frame = new short[256 * SliceLength * Channels];
    }

    /// <summary>Number of samples in each channel.</summary>
    public int FrameCount { get; }

    public int Channels { get; }

    public int Rate { get; }

    /// <summary>Moves to a sample, counted from the start of the file. Beyond its end, counting starts again.</summary>
    public void Skip(int samples)
    {
        const int Slices = 256;
        samples %= FrameCount;
        // Every frame before the target must be full for this to hold. In mono a full one has 2072
        // bytes, so sample 12000 is in the frame at 8 + 2 * 2072 = 4152, with 1760 samples to pass
        // over.
        _next = FirstFrame + (samples / (Slices * SliceLength) * (8 + (Channels * (16 + (8 * Slices)))));
        _taken = _held = 0;
        // Set after Decode, which resets it, and limited to what a short last frame holds.
        if (Decode()) _taken = Math.Min(samples % (Slices * SliceLength) * Channels, _held);
    }

    /// <summary>Fills the span with the next samples. At the end of the file it starts again if it loops, or continues with silence.</summary>
    public void Read(Span<short> samples, bool loop)
    {
        while (samples.Length > 0)
        {
            if (_taken == _held && !Decode())
            {
                // If even the first frame can't be decoded, starting again would never end.
                if (!loop || _next == FirstFrame)
                {
                    samples.Clear();
                    return;
                }
                _next = FirstFrame;
                continue;
            }
            var count = Math.Min(samples.Length, _held - _taken);
            _frame.AsSpan(_taken, count).CopyTo(samples);
            _taken += count;
            samples = samples[count..];
        }
    }

    /// <summary>Decodes the next frame. Returns false at the end of the file or if it is damaged.</summary>
    private bool Decode()
    {
        _taken = _held = 0;
        var rest = _file.AsSpan(_next);
        if (rest.Length < 8 || rest[0] != Channels) return false;
        var count = BinaryPrimitives.ReadUInt16BigEndian(rest[4..]);
        var size = BinaryPrimitives.ReadUInt16BigEndian(rest[6..]);
        var slices = (count + SliceLength - 1) / SliceLength;
        // Everything is checked before the buffer or the position changes. In mono, 50 samples
        // need 3 slices and thus exactly 48 bytes.
        if (count == 0 || count * Channels > _frame.Length || size != 8 + Channels * (16 + 8 * slices) || size > rest.Length) return false;

        for (var channel = 0; channel < Channels; channel++)
        {
            // Each frame stores the last four samples and the weights anew, which lets Skip begin
            // at any frame.
            var state = rest[(8 + 16 * channel)..];
            int h0 = Short(state, 0), h1 = Short(state, 1), h2 = Short(state, 2), h3 = Short(state, 3);
            int w0 = Short(state, 4), w1 = Short(state, 5), w2 = Short(state, 6), w3 = Short(state, 7);
            for (var s = 0; s < slices; s++)
            {
                // The slices of the channels alternate.
                var slice = BinaryPrimitives.ReadUInt64BigEndian(rest[(8 + 16 * Channels + 8 * (s * Channels + channel))..]);
                var scale = (int)(slice >> 60) * 8;
                var end = Math.Min(count, (s + 1) * SliceLength);
                for (var i = s * SliceLength; i < end; i++)
                {
                    // Shifts out the scale first and later the previous code, so the next code is
                    // always in the top 3 bits.
                    slice <<= i == s * SliceLength ? 4 : 3;
                    var residual = Residuals[scale + (int)(slice >> 61)];
                    var sample = Math.Clamp(((h0 * w0 + h1 * w1 + h2 * w2 + h3 * w3) >> 13) + residual, short.MinValue, short.MaxValue);
                    _frame[i * Channels + channel] = (short)sample;
                    // The weights must change before the history moves on, because the signs
                    // belong to the samples that made this prediction.
                    var delta = residual >> 4;
                    w0 += h0 < 0 ? -delta : delta;
                    w1 += h1 < 0 ? -delta : delta;
                    w2 += h2 < 0 ? -delta : delta;
                    w3 += h3 < 0 ? -delta : delta;
                    (h0, h1, h2, h3) = (h1, h2, h3, sample);
                }
            }
        }
        _held = count * Channels;
        _next += size;
        return true;

        static short Short(ReadOnlySpan<byte> state, int index) => BinaryPrimitives.ReadInt16BigEndian(state[(2 * index)..]);
    }
}
