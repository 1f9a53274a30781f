using System.Numerics;
using Engine;

namespace Pack;

/// <summary>
/// Arranges pictures on pages, with separate pages for each atlas. The game loads a page as a whole. So pages are small, and pictures
/// that are seen together, such as the frames of one fish, share a page.
/// </summary>
internal static class AtlasPages
{
    /// <summary>Size of a normal page in pixels. A block that needs more than a third of it gets a page of its own.</summary>
    private const int Side = 1024, Most = Side * Side;

    /// <summary>Longest side of a page. Narrow pages can be longer than normal ones.</summary>
    private const int Longest = 2048;

    /// <summary>
    /// Border around each picture. It repeats the picture's edge, so that neighbours don't show through. Positions are multiples of
    /// it, so that this also works for mipmaps of half and a quarter of the size.
    /// </summary>
    private const int Gap = 4;

    /// <summary>Height of the white corner at the start of each page, which is used to draw plain colours.</summary>
    private const int White = 4;

    public static IEnumerable<(string Name, byte[] Data)> Lay(List<Picture> pictures, BundleIndex index)
    {
        var places = new Dictionary<Picture, (int Page, int X, int Y)>();
        var sizes = new List<(int Width, int Height)>();
        foreach (var atlas in pictures.GroupBy(p => p.Atlas).OrderBy(g => g.Key, StringComparer.Ordinal))
        {
            var (page, x, y, row) = (-1, 0, 0, 0);
            foreach (var block in atlas.GroupBy(p => (p.Kind, p.Width, p.Height)).SelectMany(Blocks).OrderByDescending(b => b.Height)
                .ThenBy(b => b.Pictures[0].Name, NaturalOrder.Instance))
            {
                if (block.Width > Side || block.Height > Side - White || block.Width * block.Height > Most / 3)
                {
                    block.Place(places, sizes.Count, 0, White);
                    sizes.Add((block.Width, block.Height + White));
                    continue;
                }
                if (x + block.Width > Side) (x, y, row) = (0, y + row, 0);
                if (page < 0 || y + block.Height > Side)
                {
                    (page, x, y, row) = (sizes.Count, 0, White, 0);
                    sizes.Add((0, 0));
                }
                block.Place(places, page, x, y);
                x += block.Width;
                row = Math.Max(row, block.Height);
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

    /// <summary>Divides frames of equal size into as few blocks as fit on pages.</summary>
    private static IEnumerable<Block> Blocks(IEnumerable<Picture> frames)
    {
        var all = frames.OrderBy(p => p.Name, NaturalOrder.Instance).ToArray();
        var (width, height) = (Room(all[0].Width), Room(all[0].Height));
        var parts = Math.Min(all.Length, (all.Length * width * height / Most) + 1);
        return all.Chunk((all.Length + parts - 1) / parts).Select(part => new Block(part, Columns(part.Length, width, height), width, height));
    }

    /// <summary>Chooses the number of columns that leaves the fewest empty cells, then the one that is closest to a square.</summary>
    private static int Columns(int count, int width, int height) => Enumerable.Range(1, count)
        .Where(columns => columns == 1 || columns * width <= Longest)
        .OrderBy(columns => Rows(count, columns) * height > Longest)
        .ThenBy(columns => Rows(count, columns) * columns)
        .ThenBy(columns => Math.Max(columns * width, Rows(count, columns) * height)).First();

    private static int Rows(int count, int columns) => (count + columns - 1) / columns;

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

    /// <summary>Pictures of equal size in rows. CellWidth and CellHeight include the border.</summary>
    private sealed record Block(Picture[] Pictures, int Columns, int CellWidth, int CellHeight)
    {
        public int Width => Columns * CellWidth;

        public int Height => Rows(Pictures.Length, Columns) * CellHeight;

        public void Place(Dictionary<Picture, (int Page, int X, int Y)> places, int page, int x, int y)
        {
            for (var i = 0; i < Pictures.Length; i++) places[Pictures[i]] = (page, x + (i % Columns * CellWidth), y + (i / Columns * CellHeight));
        }
    }
}
