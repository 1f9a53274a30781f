using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>Draws characters when they are first needed, and keeps them until their page is reused.</summary>
internal static class GlyphAtlas
{
    /// <summary>Largest size in pixels at which characters are drawn. Larger ones are stretched.</summary>
    public const float MaxSize = 200;

    private const int UsualPages = 8;

    /// <summary>Number of characters that each frame may draw. More follow if the frame has time left.</summary>
    private const int LettersOfFrame = 60;

    private static readonly Dictionary<Key, Glyph> Glyphs = [];
    private static readonly List<GlyphPage> Pages = [];
    private static readonly Glyph Empty = new();
    private static readonly SKPaint Fill = new() { Color = SKColors.White, IsAntialias = true };
    private static readonly SKPaint Line = new()
    {
        Color = SKColors.White, IsAntialias = true, Style = SKPaintStyle.StrokeAndFill, StrokeJoin = SKStrokeJoin.Round, StrokeCap = SKStrokeCap.Round,
    };

    private static long _frame;
    private static int _drawn;
    private static SKBitmap _paper = new(new SKImageInfo(64, 64, SKColorType.Rgba8888, SKAlphaType.Premul));

    /// <summary>Whether new characters have to wait for the next frame, so that a long text doesn't hold up the game.</summary>
    public static bool IsBusy => _frame == Time.Frame && _drawn >= LettersOfFrame && !Window.HasTime && !Window.Waits && !Window.KeepsPicture;

    /// <summary>
    /// Finds or draws a character. Size and outline are in pixels; quarters shifts it to the right by quarters of a pixel. Null if it
    /// has to wait.
    /// </summary>
    public static Glyph? Find(Face.Letter letter, float size, float outline, int quarters)
    {
        var key = new Key(letter.Font, letter.Glyph, (ushort)MathF.Round(size * 16), (ushort)MathF.Round(outline * 16), (byte)quarters);
        if (Glyphs.TryGetValue(key, out var glyph)) return glyph;
        if (IsBusy)
        {
            Texture.Miss();
            return null;
        }
        _drawn = _frame == Time.Frame ? _drawn + 1 : 1;
        _frame = Time.Frame;
        return Glyphs[key] = Draw(letter, key);
    }

    private static Glyph Draw(Face.Letter letter, Key key)
    {
        using var path = letter.Glyph == 0 && letter.Width == 0 ? null : letter.Font.GetGlyphPath(letter.Glyph);
        if (path == null || path.IsEmpty) return Empty;
        var scale = key.Size / 16f / letter.Font.Size;
        path.Transform(SKMatrix.CreateScaleTranslation(scale, scale, key.Quarters / 4f, 0));

        // A transparent pixel on each side keeps neighbours from showing through when the character is stretched.
        var outline = key.Outline / 16f;
        var bounds = path.TightBounds;
        var left = (int)MathF.Floor(bounds.Left - outline) - 1;
        var top = (int)MathF.Floor(bounds.Top - outline) - 1;
        var width = (int)MathF.Ceiling(bounds.Right + outline) + 1 - left;
        var height = (int)MathF.Ceiling(bounds.Bottom + outline) + 1 - top;

        if (_paper.Width < width || _paper.Height < height)
        {
            _paper.Dispose();
            _paper = new SKBitmap(new SKImageInfo(width + 64, height + 64, SKColorType.Rgba8888, SKAlphaType.Premul));
        }
        var info = new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul);
        using (var surface = SKSurface.Create(info, _paper.GetPixels(), width * 4))
        {
            surface.Canvas.Clear();
            surface.Canvas.Translate(-left, -top);
            Line.StrokeWidth = outline * 2;
            surface.Canvas.DrawPath(path, outline > 0 ? Line : Fill);
        }

        var page = Place(width, height, out var x, out var y);
        page.Texture.SetPart(x, y, width, height, _paper.GetPixels());
        var glyph = new Glyph
        {
            Page = page,
            // Half of the transparent pixel is enough. Beside it may be the remains of an earlier character.
            Points = new Vector4(x + 0.5f, y + 0.5f, x + width - 0.5f, y + height - 0.5f) / GlyphPage.Size,
            Box = new Vector4(left + 0.5f, -(top + height) + 0.5f, width - 1, height - 1),
        };
        page.Glyphs.Add((key, glyph));
        return glyph;
    }

    private static GlyphPage Place(int width, int height, out int x, out int y)
    {
        foreach (var page in Pages)
            if (page.TryPlace(width, height, out x, out y)) return page;
        var free = Pages.Count < UsualPages ? null : Pages.MinBy(p => p.LastUsed);
        if (free == null || free.LastUsed == Time.Frame)
        {
            free = new GlyphPage();
            Pages.Add(free);
        }
        foreach (var (key, _) in free.Glyphs) Glyphs.Remove(key);
        free.Clear();
        free.TryPlace(width, height, out x, out y);
        return free;
    }

    public readonly record struct Key(SKFont Font, ushort Glyph, ushort Size, ushort Outline, byte Quarters);
}
