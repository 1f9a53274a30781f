using SkiaSharp;

namespace Tour;

/// <summary>Compares the pixels of two pictures where they show the same things in the same places. Outlines or letters can still differ.</summary>
internal static class Pixels
{
    /// <summary>A smaller difference of a colour's part, of 255, can't be seen.</summary>
    private const int Visible = 40;

    /// <summary>Fewer pixels can't be seen, either.</summary>
    private const int Least = 12;

    /// <summary>Finds things that look different, though they are the same in both pictures.</summary>
    /// <param name="width">Width of the pictures in design pixels.</param>
    public static IEnumerable<Difference> Compare(string before, string now, float width, Comparison known)
    {
        if (!File.Exists(before) || !File.Exists(now) || File.ReadAllBytes(before).AsSpan().SequenceEqual(File.ReadAllBytes(now))) yield break;
        using var old = SKBitmap.Decode(before);
        using var today = SKBitmap.Decode(now);
        if (old.Info.Size != today.Info.Size) yield break;
        var differ = Compare(old, today);
        var scale = old.Width / width;
        foreach (var other in known.Others) Count(other, forget: true);

        // What differs in many of its pixels has changed, not the panel around it or the letters on it.
        foreach (var sight in known.Same.OrderByDescending(Share))
        {
            if (Count(sight, forget: true) < Least) continue;
            var words = $"{Comparison.Title(sight)} in {before}";
            yield return new Difference("look " + sight.What, words, $"it looks different in {now}", sight, sight);
        }

        double Share(Sight sight) => Math.Pow(Count(sight, forget: false), 2) / Math.Max(1, (sight.Right - sight.Left) * (sight.Bottom - sight.Top));

        // Counts the different pixels of a thing.
        int Count(Sight sight, bool forget)
        {
            var count = 0;
            for (var y = Math.Max(0, (int)(sight.Top * scale)); y < Math.Min(old.Height, sight.Bottom * scale); y++)
            {
                var (left, right) = (Math.Max(0, (int)(sight.Left * scale)), Math.Min(old.Width, (int)MathF.Ceiling(sight.Right * scale)));
                var row = differ.AsSpan((y * old.Width) + left, right - left);
                count += row.Count(true);
                if (forget) row.Clear();
            }
            return count;
        }
    }

    private static bool[] Compare(SKBitmap old, SKBitmap today)
    {
        ReadOnlySpan<byte> from = old.GetPixelSpan(), to = today.GetPixelSpan();
        var differ = new bool[old.Width * old.Height];
        for (var i = 0; i < from.Length; i++)
            if (Math.Abs(from[i] - to[i]) >= Visible) differ[i / old.BytesPerPixel] = true;
        return differ;
    }
}
