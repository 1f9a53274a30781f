using Engine;
using SkiaSharp;
using Svg.Skia.TypefaceProviders;

namespace Pack;

/// <summary>Provides the game's font for texts in drawings, so that the result doesn't depend on the fonts of the building machine.</summary>
internal sealed class GameFontProvider : ITypefaceProvider
{
    private static readonly SKTypeface Regular = GameFont.Load(bold: false), Bold = GameFont.Load(bold: true);

    public SKTypeface FromFamilyName(string fontFamily, SKFontStyleWeight fontWeight, SKFontStyleWidth fontWidth, SKFontStyleSlant fontStyle) =>
        fontWeight > SKFontStyleWeight.Medium ? Bold : Regular;
}
