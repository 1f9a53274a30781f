using SkiaSharp;

namespace Engine;

/// <summary>The game's font, normal or bold. Characters that it lacks come from the system's fonts.</summary>
internal sealed class Face
{
    private const float Units = 1000;

    private static readonly Face Regular = new(bold: false), Heavy = new(bold: true);

    private readonly Letter[]?[] _letters = new Letter[0x1100][];
    private readonly SKFontStyle _style;
    private readonly SKFont _font;

    private Face(bool bold)
    {
        _style = bold ? SKFontStyle.Bold : SKFontStyle.Normal;
        _font = FontOf(GameFont.Load(bold));
    }

    /// <summary>Loads both fonts on another thread while the window opens, because they are large.</summary>
    public static void Prepare() => Task.Run(() => Regular.Find('渔').Font.GetGlyphPath(Heavy.Find('鱼').Glyph)?.Dispose());

    public static Face Of(bool bold) => bold ? Heavy : Regular;

    /// <summary>Finds a character's glyph and its width at size 1.</summary>
    public Letter Find(int codePoint)
    {
        var page = _letters[codePoint >> 8] ??= new Letter[256];
        ref var letter = ref page[codePoint & 255];
        if (letter.Font == null) letter = Load(codePoint);
        return letter;
    }

    private Letter Load(int codePoint)
    {
        if (codePoint is < ' ' or 0x200B or 0x200C or 0x200D or 0xFEFF or (>= 0xFE00 and <= 0xFE0F)) return new Letter(_font, 0, 0);
        var font = _font;
        var glyph = font.GetGlyph(codePoint);
        if (glyph == 0 && SKFontManager.Default.MatchCharacter(null, _style, null, codePoint) is { } other)
        {
            font = FontOf(other);
            glyph = font.GetGlyph(codePoint);
        }
        return new Letter(font, glyph, font.GetGlyphWidths([glyph])[0] / Units);
    }

    private static SKFont FontOf(SKTypeface typeface) => new(typeface, Units) { Hinting = SKFontHinting.None, Subpixel = true, LinearMetrics = true };

    /// <summary>A character's glyph in one of the fonts, with its width at size 1.</summary>
    public readonly record struct Letter(SKFont Font, ushort Glyph, float Width);
}
