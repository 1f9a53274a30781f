/*
 * Turns an SVG file into pictures with raw pixels, one for a plain drawing or one for each frame
 * of an animated one. Draw reads size and settings from the root element, then asks the cache for
 * the pixels under a key made of everything that affects them. Only if they aren't cached does it
 * render, through Plain or FishBender, and Pixels joins the bitmaps into one byte array. Draw then
 * cuts that array into frames again, so it and Pixels must agree on the layout.
 */
using System.Numerics;
using System.Security.Cryptography;
using System.Text.RegularExpressions;
using System.Xml.Linq;
using Pack.Fish;
using SkiaSharp;
using Svg.Skia;

namespace Pack;

/// <summary>Draws SVG files. The scale is 2, unless the drawing is large, animated, or names another one.</summary>
internal static partial class Pictures
{
    /// <summary>Has to be increased when a change makes the same drawing look different.</summary>
    private const int Version = 1;

    /// <summary>
    /// Longest side, in design pixels, above which a drawing without frames gets the scale 1.5.
    /// </summary>
    private const float Large = 800;

    public static List<Picture> Draw(string file, string atlas, Cache cache)
    {
        var bytes = File.ReadAllBytes(file);
        var root = XDocument.Load(new MemoryStream(bytes)).Root!;
        var width = Length(root, "width");
        var height = Length(root, "height");
        var frames = (int?)root.Attribute("data-frames") ?? 0;
        // The first rule that applies wins: data-scale, then the scale for frames, then the size.
        // A still drawing 900 wide gets 1.5, one 800 wide gets 2.
        var scale = (float?)root.Attribute("data-scale") ?? (frames > 0 ? FrameScale(Math.Max(width, height)) : Math.Max(width, height) > Large ? 1.5f : 2);
        var name = Path.GetFileNameWithoutExtension(file);
        var pivot = Numbers(root, "data-pivot", 2) is { } point ? new Vector2(point) : new Vector2(0.5f);
        var border = Numbers(root, "data-slice", 4) is { } sides ? new Vector4(sides) : default;

        // The linked drawings are hashed too, because a change to one of them changes this picture
        // while its own file stays the same.
        var source = $"{Version} {scale} {frames} {Convert.ToHexString(SHA256.HashData([.. bytes, .. Shown(file).SelectMany(File.ReadAllBytes)]))}";
        var pixels = cache.Get(source, "picture", () => Pixels(frames > 0 ? FishBender.Frames(file, frames, scale) : [Plain(file, width, height, scale)]));

        // Eight bytes of width and height come first, then the frames at four bytes per pixel. A
        // frame of 100 by 50 takes 20,000 bytes, so the third one starts at 40,008.
        var (w, h) = (BitConverter.ToInt32(pixels, 0), BitConverter.ToInt32(pixels, 4));
        var one = w * h * 4;
        return Enumerable.Range(0, Math.Max(frames, 1)).Select(i =>
            new Picture(atlas, name, frames > 0 ? $"{name}_{i + 1}" : name, w, h, pixels.AsSpan(8 + (i * one), one).ToArray(), new Vector2(width, height),
                pivot, border)).ToList();
    }

    /// <summary>The other drawings that a drawing contains as images.</summary>
    public static IEnumerable<string> Shown(string file) =>
        from Match link in PictureLink().Matches(File.ReadAllText(file))
        select Path.GetFullPath(Path.Combine(Path.GetDirectoryName(file)!, link.Groups[1].Value));

    /// <summary>
    /// Finds only links in double quotes that end in .svg and have no "#", so references within a
    /// drawing are left out.
    /// </summary>
    [GeneratedRegex("href=\"([^\"#]+\\.svg)\"")]
    private static partial Regex PictureLink();

    /// <summary>A smaller scale for animations: they have hundreds of frames, and fish are shown at two thirds of their size.</summary>
    private static float FrameScale(float side) => side > 300 ? 1.1f : side > 150 ? 1.25f : 1.5f;

    private static SKBitmap Plain(string file, float width, float height, float scale)
    {
        using var svg = new SKSvg();
        // Has to be set before Load, which lays out the texts.
        svg.Settings.TypefaceProviders = [new GameFontProvider()];
        if (svg.Load(file) is not { } picture) throw new InvalidDataException("the drawing is empty");
        var bitmap = new SKBitmap(new SKImageInfo((int)MathF.Ceiling(width * scale), (int)MathF.Ceiling(height * scale), SKColorType.Rgba8888,
            SKAlphaType.Premul));
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear(SKColors.Transparent);
        // The bitmap's size was rounded up, so the scale is worked out again to fill it exactly. A
        // width of 100.5 at scale 1.5 gives 151 pixels and a real scale of about 1.5025.
        canvas.Scale(bitmap.Width / width, bitmap.Height / height);
        canvas.DrawPicture(picture);
        return bitmap;
    }

    /// <summary>Serialises pictures of equal size: width and height, then the pixels of all frames.</summary>
    private static byte[] Pixels(IEnumerable<SKBitmap> bitmaps)
    {
        var all = new MemoryStream();
        foreach (var bitmap in bitmaps)
        {
            // Takes ownership of the bitmaps and frees each one once its pixels are copied.
            using (bitmap)
            {
                if (all.Length == 0)
                {
                    all.Write(BitConverter.GetBytes(bitmap.Width));
                    all.Write(BitConverter.GetBytes(bitmap.Height));
                }
                // The bytes are stored without their format, so readers rely on this one.
                if (bitmap.ColorType != SKColorType.Rgba8888 || bitmap.AlphaType != SKAlphaType.Premul)
                    throw new InvalidDataException("pixels must be RGBA with premultiplied alpha");
                all.Write(bitmap.GetPixelSpan());
            }
        }
        return all.ToArray();
    }

    /// <summary>
    /// Accepts "120" and "120px". A missing, zero or negative length, or one in another unit such
    /// as "100%", is an error.
    /// </summary>
    private static float Length(XElement root, string name) =>
        float.TryParse(root.Attribute(name)?.Value.Replace("px", ""), out var value) && value > 0
            ? value
            : throw new InvalidDataException($"the drawing has no {name}");

    /// <summary>
    /// Returns null if the attribute is missing, so that the caller can use its default. A wrong
    /// count of numbers is an error.
    /// </summary>
    private static float[]? Numbers(XElement root, string name, int count)
    {
        if (root.Attribute(name) is not { } attribute) return null;
        var numbers = attribute.Value.Split([' ', ','], StringSplitOptions.RemoveEmptyEntries).Select(float.Parse).ToArray();
        return numbers.Length == count ? numbers : throw new InvalidDataException($"{name} needs {count} numbers");
    }
}
