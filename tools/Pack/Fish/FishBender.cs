/*
 * Renders an SVG drawing into a texture and draws that through a grid of triangles whose corners
 * Motion shifts, once for each frame. Frames reads the size and the motion from the root element;
 * Pose sets the moving parts for a phase before Draw makes the texture, and Bend turns the texture
 * into a frame. A drawing without moving parts needs only one texture for all frames. Frames are
 * made one at a time as the caller asks for them, and the caller owns the bitmaps.
 */
using System.Xml.Linq;
using SkiaSharp;
using Svg.Skia;

namespace Pack.Fish;

/// <summary>
/// Draws the frames of a fish's swimming cycle. The moving parts of the drawing are posed first; then the whole picture is bent by
/// the fish's <see cref="Motion"/>.
/// </summary>
public static class FishBender
{
    /// <summary>
    /// The grid has 41 * 21 = 861 corners. Their numbers must fit into the ushort indices of
    /// Triangles.
    /// </summary>
    private const int Columns = 40, Rows = 20;

    /// <summary>Resolution of the drawing relative to the frame, so that outlines stay sharp when they are bent.</summary>
    private const float Fineness = 2;

    public static IEnumerable<SKBitmap> Frames(string svgFile, int frames, float scale)
    {
        var drawing = XDocument.Load(svgFile);
        var size = new SKSize(Number(drawing, "width"), Number(drawing, "height"));
        var motion = Motion.Of(drawing.Root!, size);
        var pose = new Pose(drawing.Root!);

        SKImage? texture = null;
        for (var i = 0; i < frames; i++)
        {
            // Stays below 1, so that the last frame doesn't repeat the first: 4 frames have the
            // phases 0, 0.25, 0.5 and 0.75.
            var phase = (float)i / frames;
            if (texture == null || pose.HasParts)
            {
                pose.Take(phase);
                texture?.Dispose();
                texture = Draw(drawing, size, scale * Fineness);
            }
            yield return Bend(texture, size, scale, motion, phase);
        }
        texture?.Dispose();
    }

    /// <summary>
    /// A missing attribute becomes null and is reported here; a value with a unit, such as 40px,
    /// already fails in the conversion.
    /// </summary>
    private static float Number(XDocument drawing, string attribute) => (float?)drawing.Root!.Attribute(attribute)
        ?? throw new InvalidDataException($"the drawing has no {attribute}");

    private static SKImage Draw(XDocument drawing, SKSize size, float scale)
    {
        // Parses the current text of the drawing again, so that the picture shows the pose just
        // taken.
        using var svg = SKSvg.CreateFromSvg(drawing.ToString(SaveOptions.DisableFormatting));
        using var surface = SKSurface.Create(Info(size, scale));
        surface.Canvas.Scale(scale);
        surface.Canvas.DrawPicture(svg.Picture);
        return surface.Snapshot();
    }

    private static SKBitmap Bend(SKImage texture, SKSize size, float scale, Motion motion, float phase)
    {
        var bent = new SKPoint[(Columns + 1) * (Rows + 1)];
        var flat = new SKPoint[bent.Length];
        var light = new SKColor[bent.Length];
        for (var n = 0; n < bent.Length; n++)
        {
            // Corners are numbered row by row. Number 42 is column 1 of row 1, which is the point
            // (10, 10) in a drawing of 400 by 200.
            var point = new SKPoint(size.Width * (n % (Columns + 1)) / Columns, size.Height * (n / (Columns + 1)) / Rows);
            // Move takes coordinates relative to the middle of the drawing, so half of the size is
            // subtracted here and added again afterwards.
            var (x, y, brightness) = motion.Move(point.X - size.Width / 2, point.Y - size.Height / 2, phase);
            bent[n] = new SKPoint((x + size.Width / 2) * scale, (y + size.Height / 2) * scale);
            // Points in the texture are measured in its own pixels, and it is Fineness times as
            // large as the frame.
            flat[n] = new SKPoint(point.X * scale * Fineness, point.Y * scale * Fineness);
            // Modulate multiplies the texture by this grey: 1 keeps the colours, less darkens
            // them. The clamp keeps the product within a byte.
            var grey = (byte)(255 * Math.Clamp(brightness, 0, 1));
            light[n] = new SKColor(grey, grey, grey);
        }

        var frame = new SKBitmap(Info(size, scale));
        using var canvas = new SKCanvas(frame);
        canvas.Clear();
        using var shader = texture.ToShader(SKShaderTileMode.Decal, SKShaderTileMode.Decal,
            new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        using var paint = new SKPaint { Shader = shader };
        using var vertices = SKVertices.CreateCopy(SKVertexMode.Triangles, bent, flat, light, Triangles);
        canvas.DrawVertices(vertices, SKBlendMode.Modulate, paint);
        return frame;
    }

    /// <summary>
    /// Rounds up, so that a fraction of a pixel at the edge isn't cut off: 100.5 becomes 101.
    /// </summary>
    private static SKImageInfo Info(SKSize size, float scale) =>
        new((int)MathF.Ceiling(size.Width * scale), (int)MathF.Ceiling(size.Height * scale), SKColorType.Rgba8888, SKAlphaType.Premul);

    /// <summary>
    /// Two triangles for each cell, which share a diagonal. The first cell gives 0, 1, 41 and 1,
    /// 42, 41.
    /// </summary>
    private static readonly ushort[] Triangles = (
        from row in Enumerable.Range(0, Rows)
        from column in Enumerable.Range(0, Columns)
        let corner = row * (Columns + 1) + column
        from index in new[] { corner, corner + 1, corner + Columns + 1, corner + 1, corner + Columns + 2, corner + Columns + 1 }
        select (ushort)index).ToArray();
}
