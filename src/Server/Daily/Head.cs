/*
 * Paints a small cartoon animal from a user id and encodes it as a PNG file, without an image
 * library or random numbers. Png creates a Head, whose constructor fills a buffer of colours from
 * back to front: background, limbs, body, face. Each shape goes through Blot, which blends single
 * pixels with Mix, so later shapes cover earlier ones. Png then compresses the finished rows and
 * wraps them with Chunk.
 */
using System.Buffers.Binary;
using System.IO.Compression;

namespace Server;

/// <summary>Draws a portrait for users without a picture: a sea creature that is always the same for the same id.</summary>
public sealed class Head
{
    private const int Size = 96;

    /// <summary>
    /// The CRC-32 remainder of each byte value, worked out bit by bit, so that Chunk can handle a
    /// whole byte per step.
    /// </summary>
    private static readonly uint[] CrcTable =
        [.. Enumerable.Range(0, 256).Select(n => Enumerable.Range(0, 8).Aggregate((uint)n, (c, _) => (c & 1) != 0 ? 0xEDB88320 ^ (c >> 1) : c >> 1))];

    /// <summary>
    /// Red, green and blue from 0 to 1 for each pixel, row by row from the top.
    /// </summary>
    private readonly float[] _pixels = new float[Size * Size * 3];

    private Head(uint id)
    {
        // Only the fraction counts, so consecutive ids get distant hues: id 1 gives about 0.38, id
        // 2 0.76 and id 3 0.15.
        var hue = id * 0.381966f % 1;
        var (skin, dark) = (Hue(hue, 0.62f, 1), Hue(hue, 0.8f, 0.42f));
        for (var y = 0; y < Size; y++)
            for (var x = 0; x < Size; x++) Mix(x, y, Hue(hue + 0.5f, 0.35f, 1 - (y * 0.0045f)), 1);

        // These parts must be drawn before the body, which hides their inner ends.
        switch (id % 5)
        {
            case 0: // an octopus with five arms
                for (var arm = 0; arm < 5; arm++) Spot(18 + (arm * 15), 80, 9, 12);
                break;
            case 1: // a crab with claws
                foreach (var side in new[] { -1, 1 })
                {
                    Spot(48 + (side * 36), 26, 11, 11);
                    Spot(48 + (side * 33), 44, 5, 12);
                }
                break;
            case 2: // a puffer fish with spikes
                // 14 steps of 0.449 make about 6.286, one full turn, so the spikes are spread
                // evenly.
                for (var spike = 0; spike < 14; spike++) Spot(48 + (37 * MathF.Cos(spike * 0.449f)), 54 + (34 * MathF.Sin(spike * 0.449f)), 5, 5);
                break;
            case 3: // a fish with fins
                Spot(12, 58, 13, 9);
                Spot(84, 58, 13, 9);
                Spot(48, 20, 9, 14);
                break;
            default: // a seal with ears
                Spot(22, 30, 9, 9);
                Spot(74, 30, 9, 9);
                break;
        }
        Spot(48, 54, 33, 30);
        Blot(38, 38, 15, 7, (1, 1, 1), 0.3f);
        foreach (var eye in new[] { 34, 62 })
        {
            Blot(eye, 50, 9.5f, 10.5f, dark, 1);
            Blot(eye, 50, 8, 9, (1, 1, 1), 1);
            Blot(eye + 1, 52, 5, 6, (0.1f, 0.12f, 0.25f), 1);
            Blot(eye - 1, 49, 2, 2, (1, 1, 1), 1);
        }
        Blot(48, 67, 9, 6, dark, 1);
        // Covers the upper part of the dark ellipse, which leaves a crescent as the smile.
        Blot(48, 64, 10, 5, skin, 1);
        Blot(22, 64, 6, 4, (1, 0.45f, 0.5f), 0.5f);
        Blot(74, 64, 6, 4, (1, 0.45f, 0.5f), 0.5f);

        void Spot(float x, float y, float width, float height)
        {
            Blot(x, y, width + 2.5f, height + 2.5f, dark, 1);
            Blot(x, y, width, height, skin, 1);
        }
    }

    public static byte[] Png(uint id)
    {
        var head = new Head(id);
        using var rows = new MemoryStream();
        // The stream must be disposed before the rows are read, because that writes the last
        // compressed data and the checksum.
        using (var zip = new ZLibStream(rows, CompressionLevel.Fastest, leaveOpen: true))
        {
            for (var y = 0; y < Size; y++)
            {
                // In PNG, each row starts with its filter type; 0 means unfiltered bytes.
                zip.WriteByte(0);
                for (var i = 0; i < Size * 3; i++) zip.WriteByte((byte)(head._pixels[(y * Size * 3) + i] * 255));
            }
        }
        // Width and height as big-endian numbers, then 8 bits per channel and colour type 2, RGB.
        // Size has to fit into one byte here.
        byte[] about = [0, 0, 0, Size, 0, 0, 0, Size, 8, 2, 0, 0, 0];
        return [0x89, .. "PNG\r\n\u001a\n"u8, .. Chunk("IHDR"u8, about), .. Chunk("IDAT"u8, rows.ToArray()), .. Chunk("IEND"u8, [])];
    }

    private static byte[] Chunk(ReadOnlySpan<byte> name, byte[] data)
    {
        byte[] chunk = [0, 0, 0, 0, .. name, .. data, 0, 0, 0, 0];
        BinaryPrimitives.WriteInt32BigEndian(chunk, data.Length);
        var crc = uint.MaxValue;
        // The checksum covers the name and the data, but not the length before them.
        foreach (var b in chunk.AsSpan(4, data.Length + 4)) crc = CrcTable[(byte)(crc ^ b)] ^ (crc >> 8);
        BinaryPrimitives.WriteUInt32BigEndian(chunk.AsSpan(data.Length + 8), ~crc);
        return chunk;
    }

    /// <summary>Draws an ellipse with a soft edge.</summary>
    private void Blot(float x, float y, float width, float height, (float R, float G, float B) color, float cover)
    {
        for (var py = Math.Max(0, (int)(y - height - 1)); py < Math.Min(Size, y + height + 2); py++)
        {
            for (var px = Math.Max(0, (int)(x - width - 1)); px < Math.Min(Size, x + width + 2); px++)
            {
                var (dx, dy) = ((px - x) / width, (py - y) / height);
                // Roughly the distance to the edge in pixels, negative outside. The edge itself
                // gets half the cover, and half a pixel further out nothing is left.
                var inside = (1 - MathF.Sqrt((dx * dx) + (dy * dy))) * Math.Min(width, height);
                Mix(px, py, color, cover * Math.Clamp(inside + 0.5f, 0, 1));
            }
        }
    }

    /// <summary>
    /// Moves a pixel towards the colour: cover 1 replaces it, 0 keeps it. There is no check of x,
    /// so 96 would hit the next row; callers must clip.
    /// </summary>
    private void Mix(int x, int y, (float R, float G, float B) color, float cover)
    {
        var at = ((y * Size) + x) * 3;
        _pixels[at] += (color.R - _pixels[at]) * cover;
        _pixels[at + 1] += (color.G - _pixels[at + 1]) * cover;
        _pixels[at + 2] += (color.B - _pixels[at + 2]) * cover;
    }

    private static (float R, float G, float B) Hue(float hue, float strength, float light)
    {
        return (Part(0), Part(2 / 3f), Part(1 / 3f));

        // Adding 1 between the two remainders also wraps negative hues. Hue 0 with strength 0.62
        // and light 1 gives (1, 0.38, 0.38), a light red.
        float Part(float shift) => light * (1 - (strength * Math.Clamp(1 - (Math.Abs(((((hue + shift) % 1) + 1) % 1 * 6) - 3) - 1), 0, 1)));
    }
}
