using System.Numerics;
using Engine;

namespace Pack;

/// <summary>Lays pictures side by side on pages, each atlas on pages of its own.</summary>
internal static class AtlasPages
{
    private const int Side = 2048;

    /// <summary>
    /// Room around a picture; its own edge is repeated there, so that nothing shines in from its neighbours. Places are multiples
    /// of it: then that also holds for copies of a half and of a quarter.
    /// </summary>
    private const int Gap = 4;

    /// <summary>A page begins with white pixels, so that plain colours can be drawn with it.</summary>
    private const int White = 4;

    public static IEnumerable<(string Name, byte[] Data)> Lay(List<Picture> pictures, BundleIndex index)
    {
        var places = new Dictionary<Picture, (int Page, int X, int Y)>();
        var sizes = new List<(int Width, int Height)>();
        foreach (var atlas in pictures.GroupBy(p => p.Atlas).OrderBy(g => g.Key, StringComparer.Ordinal))
        {
            var (page, x, y, row) = (-1, 0, 0, 0);
            foreach (var p in atlas.OrderByDescending(p => p.Height).ThenBy(p => p.Name, StringComparer.Ordinal))
            {
                var (w, h) = (Room(p.Width), Room(p.Height));
                if (w > Side || h > Side || w * h > Side * Side / 3)
                {
                    places[p] = (sizes.Count, 0, White);
                    sizes.Add((w, h + White));
                    continue;
                }
                if (page < 0 || (x + w > Side && y + row + h > Side))
                {
                    (page, x, y, row) = (sizes.Count, 0, White, 0);
                    sizes.Add((0, 0));
                }
                else if (x + w > Side)
                {
                    (x, y, row) = (0, y + row, 0);
                }
                places[p] = (page, x, y);
                x += w;
                row = Math.Max(row, h);
                sizes[page] = (Math.Max(sizes[page].Width, x), Math.Max(sizes[page].Height, y + row));
            }
        }

        var pages = sizes.Select(s => new byte[s.Width * s.Height * 4]).ToArray();
        foreach (var (page, size) in pages.Zip(sizes))
            for (var row = 0; row < White; row++) page.AsSpan(row * size.Width * 4, White * 4).Fill(255);
        for (var i = 0; i < pages.Length; i++) index.Pages.Add(new BundleIndex.PageEntry($"page{i}.rgba", sizes[i].Width, sizes[i].Height));
        foreach (var (p, (page, x, y)) in places.OrderBy(e => e.Key.Atlas, StringComparer.Ordinal).ThenBy(e => e.Key.Name, NaturalOrder.Instance))
        {
            Copy(p, pages[page], sizes[page].Width, x, y);
            index.Sprites.Add(new BundleIndex.SpriteEntry(p.Atlas, p.Name, page, new Vector4(x + Gap, y + Gap, p.Width, p.Height), p.Size, p.Pivot, p.Border));
        }
        return pages.Select((data, i) => (index.Pages[i].File, data));
    }

    private static int Room(int length) => (2 * Gap) + ((length + Gap - 1) / Gap * Gap);

    private static void Copy(Picture p, byte[] page, int pageWidth, int left, int top)
    {
        for (var y = -Gap; y < Room(p.Height) - Gap; y++)
        {
            var source = Math.Clamp(y, 0, p.Height - 1) * p.Width * 4;
            var target = (((top + Gap + y) * pageWidth) + left) * 4;
            for (var x = 0; x < Gap; x++) p.Pixels.AsSpan(source, 4).CopyTo(page.AsSpan(target + (x * 4)));
            p.Pixels.AsSpan(source, p.Width * 4).CopyTo(page.AsSpan(target + (Gap * 4)));
            for (var x = Gap + p.Width; x < Room(p.Width); x++) p.Pixels.AsSpan(source + ((p.Width - 1) * 4), 4).CopyTo(page.AsSpan(target + (x * 4)));
        }
    }
}
