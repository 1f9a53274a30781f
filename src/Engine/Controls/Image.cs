using System.Numerics;

namespace Engine;

/// <summary>Draws a sprite, or a plain colour if there is none.</summary>
public class Image : Graphic
{
    public Sprite? Sprite { get; set; }

    /// <summary>Shown instead of Sprite until it is set to null.</summary>
    public Sprite? OverrideSprite { get; set; }

    public ImageMode Mode { get; set; }

    /// <summary>Visible part of the picture, from 0 to 1, for the modes Horizontal, Vertical and Radial.</summary>
    public float FillAmount { get; set => field = Math.Clamp(value, 0, 1); } = 1;

    /// <summary>Whether the picture is filled from the right, from the top or anticlockwise.</summary>
    public bool Reverse { get; set; }

    /// <summary>Whether the picture is cut to a circle.</summary>
    public bool Round { get; set; }

    /// <summary>Shift of the tiles to the left and downwards; 1 is a whole tile.</summary>
    public Vector2 TileOffset { get; set; }

    /// <summary>Whether the picture keeps its proportions and leaves space at two sides if necessary.</summary>
    public bool KeepShape { get; set; }

    internal Sprite? Shown => OverrideSprite ?? Sprite;

    public void SetNativeSize()
    {
        if (Shown is { } sprite) Object.Size = sprite.Size;
    }

    protected internal override void Draw(Batch batch, Color tint)
    {
        var rect = Object.Rect;
        var world = Object.World;
        if (Shown is not { } sprite)
        {
            // White without a sprite means that the picture hasn't been loaded yet, so nothing is drawn.
            if (Color != Color.White) batch.Fill(world, Cut(rect, Seen(rect)), tint);
            return;
        }
        if (KeepShape) rect = Shape(rect, sprite.Size);
        if (Round || (Mode == ImageMode.Radial && FillAmount < 1))
        {
            var turn = Mode == ImageMode.Radial ? FillAmount : 1;
            Sector.Draw(batch, sprite.Texture, world, rect, sprite.Points, tint, Reverse ? -turn : turn, Round);
        }
        else if (Mode == ImageMode.Tiled)
        {
            DrawTiles(batch, sprite, world, rect, tint);
        }
        else
        {
            DrawPatches(batch, sprite, world, rect, Seen(rect), tint);
        }
    }

    private static Vector4 Shape(Vector4 rect, Vector2 size)
    {
        var scale = Math.Min(rect.Z / size.X, rect.W / size.Y);
        var fitted = size * scale;
        return new Vector4(rect.X + ((rect.Z - fitted.X) / 2), rect.Y + ((rect.W - fitted.Y) / 2), fitted.X, fitted.Y);
    }

    /// <summary>The part of the rectangle that FillAmount leaves visible.</summary>
    private Vector4 Seen(Vector4 rect)
    {
        var rest = 1 - FillAmount;
        return Mode switch
        {
            ImageMode.Horizontal => new Vector4(rect.X + (Reverse ? rect.Z * rest : 0), rect.Y, rect.Z * FillAmount, rect.W),
            ImageMode.Vertical => new Vector4(rect.X, rect.Y + (Reverse ? rect.W * rest : 0), rect.Z, rect.W * FillAmount),
            _ => rect,
        };
    }

    private static Vector4 Cut(Vector4 rect, Vector4 to)
    {
        var left = Math.Max(rect.X, to.X);
        var bottom = Math.Max(rect.Y, to.Y);
        return new Vector4(left, bottom, Math.Min(rect.X + rect.Z, to.X + to.Z) - left, Math.Min(rect.Y + rect.W, to.Y + to.W) - bottom);
    }

    /// <summary>Draws the sprite as one quad, or as nine if it has a border that keeps its size.</summary>
    private static void DrawPatches(Batch batch, Sprite sprite, in Matrix4x4 world, Vector4 rect, Vector4 seen, Color tint)
    {
        var points = sprite.Points;
        if (sprite.Border == Vector4.Zero)
        {
            DrawPart(batch, sprite.Texture, world, rect, points, seen, tint);
            return;
        }

        var border = sprite.Border;
        var shrink = sprite.ShrinkOfBorder(rect.Z, rect.W);
        var point = new Vector2(points.Z - points.X, points.W - points.Y) / sprite.Size;
        Span<float> x = [rect.X, rect.X + (border.X * shrink), rect.X + rect.Z - (border.Z * shrink), rect.X + rect.Z];
        Span<float> y = [rect.Y + rect.W, rect.Y + rect.W - (border.Y * shrink), rect.Y + (border.W * shrink), rect.Y];
        Span<float> u = [points.X, points.X + (border.X * point.X), points.Z - (border.Z * point.X), points.Z];
        Span<float> v = [points.Y, points.Y + (border.Y * point.Y), points.W - (border.W * point.Y), points.W];
        for (var row = 0; row < 3; row++)
        {
            for (var column = 0; column < 3; column++)
            {
                var patch = new Vector4(x[column], y[row + 1], x[column + 1] - x[column], y[row] - y[row + 1]);
                DrawPart(batch, sprite.Texture, world, patch, new Vector4(u[column], v[row], u[column + 1], v[row + 1]), seen, tint);
            }
        }
    }

    private static void DrawPart(Batch batch, Texture texture, in Matrix4x4 world, Vector4 rect, Vector4 points, Vector4 seen, Color tint)
    {
        if (rect.Z <= 0 || rect.W <= 0) return;
        var part = Cut(rect, seen);
        if (part.Z <= 0 || part.W <= 0) return;
        if (part != rect)
        {
            var scale = new Vector2((points.Z - points.X) / rect.Z, (points.W - points.Y) / rect.W);
            var left = points.X + ((part.X - rect.X) * scale.X);
            var top = points.Y + ((rect.Y + rect.W - part.Y - part.W) * scale.Y);
            points = new Vector4(left, top, left + (part.Z * scale.X), top + (part.W * scale.Y));
        }
        batch.Quad(texture, world, part, points, tint);
    }

    private void DrawTiles(Batch batch, Sprite sprite, in Matrix4x4 world, Vector4 rect, Color tint)
    {
        var (width, height) = (Math.Max(1, sprite.Size.X), Math.Max(1, sprite.Size.Y));
        var (left, down) = (TileOffset.X - MathF.Floor(TileOffset.X), TileOffset.Y - MathF.Floor(TileOffset.Y));
        for (var y = rect.Y - (down * height); y < rect.Y + rect.W; y += height)
            for (var x = rect.X - (left * width); x < rect.X + rect.Z; x += width)
                DrawPart(batch, sprite.Texture, world, new Vector4(x, y, width, height), sprite.Points, rect, tint);
    }
}
