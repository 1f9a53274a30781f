using SkiaSharp;

namespace Tour;

/// <summary>Compares two pictures on which the same things are in the same places. Their colours, outlines or order can still differ.</summary>
internal static class Pixels
{
    /// <summary>A smaller difference of a colour's part, of 255, can't be seen.</summary>
    private const int Visible = 40;

    /// <summary>The area in which the pictures differ, or null if they look the same.</summary>
    public static SKRectI? Difference(string before, string now)
    {
        if (!File.Exists(before) || !File.Exists(now) || File.ReadAllBytes(before).AsSpan().SequenceEqual(File.ReadAllBytes(now))) return null;
        using var old = SKBitmap.Decode(before);
        using var today = SKBitmap.Decode(now);
        if (old.Info.Size != today.Info.Size) return today.Info.Rect;
        ReadOnlySpan<byte> from = old.GetPixelSpan(), to = today.GetPixelSpan();
        SKRectI? area = null;
        for (var i = 0; i < from.Length; i++)
        {
            if (Math.Abs(from[i] - to[i]) < Visible) continue;
            var pixel = i / old.BytesPerPixel;
            var here = SKRectI.Create(pixel % old.Width, pixel / old.Width, 1, 1);
            area = area is { } known ? SKRectI.Union(known, here) : here;
        }
        return area;
    }
}
