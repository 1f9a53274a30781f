using SkiaSharp;

namespace Engine;

/// <summary>The font that comes with the game, so that every machine shows the same letters.</summary>
public static class GameFont
{
    public static SKTypeface Load(bool bold) =>
        SKTypeface.FromFile(Path.Combine(AppContext.BaseDirectory, "fonts", bold ? "NotoSansCJKsc-Bold.otf" : "NotoSansCJKsc-Regular.otf"))
        ?? SKTypeface.Default;
}
