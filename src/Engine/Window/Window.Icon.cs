using Raylib_cs;
using SkiaSharp;

namespace Engine;

public static partial class Window
{
    /// <summary>Sizes for title bar, task bar and desktop.</summary>
    private static readonly int[] IconSizes = [16, 32, 48, 256];

    /// <summary>Shows an icon (an .ico file) in the title bar and task bar from the first frame on. Has no effect on macOS.</summary>
    public static void SetIcon(Stream file)
    {
        using var whole = SKBitmap.Decode(file);
        var icons = IconSizes.Select(size => whole.Resize(new SKImageInfo(size, size, SKColorType.Rgba8888, SKAlphaType.Unpremul),
            new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear))).ToArray();
        Scene.Post(() => Show(icons));
    }

    private static unsafe void Show(SKBitmap[] icons)
    {
        var images = icons.Select(static icon =>
            new Raylib_cs.Image { Data = (void*)icon.GetPixels(), Width = icon.Width, Height = icon.Height, Mipmaps = 1, Format = PixelFormat.UncompressedR8G8B8A8 }).ToArray();
        fixed (Raylib_cs.Image* first = images) Raylib.SetWindowIcons(first, images.Length);
        foreach (var icon in icons) icon.Dispose();
    }
}
