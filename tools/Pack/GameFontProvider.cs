using Engine;
using SkiaSharp;
using Svg.Skia.TypefaceProviders;

namespace Pack;

/// <summary>Writes the texts of drawings in the game's own font, so that the building machine needs none.</summary>
internal sealed class GameFontProvider : ITypefaceProvider
{
    private static readonly SKTypeface Regular = GameFont.Load(bold: false), Bold = GameFont.Load(bold: true);

    public SKTypeface FromFamilyName(string fontFamily, SKFontStyleWeight fontWeight, SKFontStyleWidth fontWidth, SKFontStyleSlant fontStyle) =>
        fontWeight > SKFontStyleWeight.Medium ? Bold : Regular;
}
