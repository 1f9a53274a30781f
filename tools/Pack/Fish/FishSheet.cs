/*
 * Lays out frames with captions in rows on a blue background and writes them as a PNG. One file
 * gives all its frames, numbered from 1; several files give the first frame of each with the
 * file's name. All places are computed before drawing, because the height of the sheet is known
 * only after the last row.
 */
using System.Xml.Linq;
using SkiaSharp;

namespace Pack.Fish;

/// <summary>Saves a picture of several fish side by side, or of all frames of one, to check drawings.</summary>
public static class FishSheet
{
    private const int Width = 1800, Gap = 14;

    public static void Save(string picture, IReadOnlyList<string> svgFiles)
    {
        var cells = svgFiles.Count == 1
            ? FishBender.Frames(svgFiles[0], FrameCount(svgFiles[0]), 1).Select((frame, i) => (frame, $"{i + 1}")).ToList()
            : svgFiles.Select(file => (FishBender.Frames(file, FrameCount(file), 1).First(), Path.GetFileNameWithoutExtension(file))).ToList();

        var places = new List<SKPoint>();
        float x = Gap, y = Gap, line = 0;
        foreach (var (frame, _) in cells)
        {
            // Begins a new row below the tallest frame of this one, with 16 pixels more for the
            // caption. Of frames 600 wide, two fit at x = 14 and 628; a third would end at 1842.
            if (x + frame.Width + Gap > Width) (x, y, line) = (Gap, y + line + Gap + 16, 0);
            places.Add(new SKPoint(x, y));
            x += frame.Width + Gap;
            line = Math.Max(line, frame.Height);
        }

        using var sheet = new SKBitmap(Width, (int)(y + line) + Gap + 16);
        using var canvas = new SKCanvas(sheet);
        SKColor[] colours = [new(0x2f, 0xa8, 0xe0), new(0x0b, 0x46, 0x92)];
        using var sea = new SKPaint { Shader = SKShader.CreateLinearGradient(default, new SKPoint(0, sheet.Height), colours, SKShaderTileMode.Clamp) };
        using var text = new SKPaint { Color = SKColors.White, IsAntialias = true };
        using var font = new SKFont(SKTypeface.Default, 13);
        canvas.DrawPaint(sea);
        foreach (var ((frame, name), place) in cells.Zip(places))
        {
            using var image = SKImage.FromBitmap(frame);
            canvas.DrawImage(image, place.X, place.Y, SKSamplingOptions.Default);
            canvas.DrawText(name, place.X, place.Y + frame.Height + 12, SKTextAlign.Left, font, text);
            frame.Dispose();
        }
        using var file = File.Create(picture);
        sheet.Encode(file, SKEncodedImageFormat.Png, 90);
    }

    /// <summary>
    /// A drawing without this attribute counts as one frame, drawn at phase 0.
    /// </summary>
    private static int FrameCount(string svgFile) => (int?)XDocument.Load(svgFile).Root!.Attribute("data-frames") ?? 1;
}
