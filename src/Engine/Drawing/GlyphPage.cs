/*
 * Packs characters into rows, first fit, and frees space only all at once through Clear, before
 * which GlyphAtlas must read Glyphs to drop its keys.
 */
namespace Engine;

/// <summary>A texture with characters in rows.</summary>
internal sealed class GlyphPage
{
    public const int Size = 1024;

    private readonly List<(int Y, int Height, int End)> _rows = [];

    public Texture Texture { get; } = new(Size, Size);

    public long LastUsed { get; set; }

    public List<(GlyphAtlas.Key Key, Glyph Glyph)> Glyphs { get; } = [];

    public void Clear()
    {
        // Without a page, IsLost becomes true for whoever still holds the glyph.
        foreach (var (_, glyph) in Glyphs) glyph.Page = null;
        Glyphs.Clear();
        _rows.Clear();
    }

    public bool TryPlace(int width, int height, out int x, out int y)
    {
        for (var i = 0; i < _rows.Count; i++)
        {
            var row = _rows[i];
            // A row 30 high takes heights 22 to 30, so low characters don't waste tall rows.
            if (row.Height < height || row.Height > height + 8 || row.End + width > Size) continue;
            (x, y) = (row.End, row.Y);
            _rows[i] = row with { End = row.End + width };
            return true;
        }
        // The first rows contain the white corner.
        y = _rows.Count == 0 ? 4 : _rows[^1].Y + _rows[^1].Height;
        x = 0;
        // Nothing is added on failure, so the page stays usable for smaller characters.
        if (y + height > Size || width > Size) return false;
        _rows.Add((y, height, width));
        return true;
    }
}
