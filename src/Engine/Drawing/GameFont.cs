using SkiaSharp;

namespace Engine;

/// <summary>The font that comes with the game, so that texts look the same on every machine.</summary>
public static class GameFont
{
    public static SKTypeface Load(bool bold) =>
        SKTypeface.FromFile(Path.Combine(AppContext.BaseDirectory, "fonts", bold ? "NotoSansCJKsc-Bold.otf" : "NotoSansCJKsc-Regular.otf"))
        ?? SKTypeface.Default;
}
