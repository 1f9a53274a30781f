using System.Numerics;

namespace Engine;

/// <summary>A reflection that regularly moves across the object's image, within its visible shape. Disabled controls have none.</summary>
public sealed class Shine : Drawable
{
    private const int Strips = 6;
    private const float Slant = 0.5f;

    private static readonly Material White = CreateWhite();

    public Shine() => Color = Color.White.WithAlpha(0.6f);

    /// <summary>Seconds from one reflection to the next.</summary>
    public float Seconds { get; set; } = 5;

    public float Width { get; set; } = 60;

    /// <summary>Pixels per second.</summary>
    public float Speed { get; set; } = 500;

    protected internal override void Draw(Batch batch, Color tint)
    {
        if (GetComponent<Image>() is not { IsRunning: true, Shown: { } sprite }) return;
        if (GetComponent<Selectable>() is { Interactable: false }) return;
        var rect = Object.Rect;
        var place = Object.LocalPosition;
        var lag = (place.X - place.Y) / 900;
        var front = (float)((((Time.Now - lag) % Seconds) + Seconds) % Seconds) * Speed;
        if (front > rect.Z + Width + (rect.W * Slant)) return;

        // The material is set as late as this, because it begins a new call to the graphics card.
        batch.Material = White;
        var world = Object.World;
        var border = sprite.Border;
        var fit = sprite.ShrinkOfBorder(rect.Z, rect.W);
        // The sprite's borders are scaled separately, so the strips are split at them.
        Span<float> rows = [0, border.Y * fit, rect.W - (border.W * fit), rect.W];
        for (var row = 0; row < 3; row++)
        {
            if (rows[row + 1] <= rows[row]) continue;
            for (var strip = 0; strip < Strips; strip++)
            {
                batch.Corners(sprite.Texture,
                    At(strip, rows[row]), At(strip + 1, rows[row]), At(strip + 1, rows[row + 1]), At(strip, rows[row + 1]));
            }
        }
        batch.Material = Material;

        Corner At(int strip, float down)
        {
            var part = (float)strip / Strips;
            var across = Math.Clamp(front - (Width * part) - (down * Slant), 0, rect.Z);
            var point = new Vector2(
                Along(across, rect.Z, sprite.Size.X, border.X, border.Z, fit),
                Along(down, rect.W, sprite.Size.Y, border.Y, border.W, fit));
            var points = sprite.Points;
            return new Corner(
                Vector3.Transform(new Vector3(rect.X + across, rect.Y + rect.W - down, 0), world),
                new Vector2(points.X + (point.X * (points.Z - points.X)), points.Y + (point.Y * (points.W - points.Y))),
                tint with { A = (byte)(tint.A * MathF.Sin(part * MathF.PI)) });
        }
    }

    private static Material CreateWhite()
    {
        var white = new Material(Shader.Own("flash"));
        white.SetVector("flash", Vector4.One);
        return white;
    }

    /// <summary>Converts a distance on the stretched side to a position in the picture, from 0 to 1.</summary>
    private static float Along(float at, float length, float size, float first, float last, float fit)
    {
        if (at <= first * fit) return at / fit / size;
        if (at >= length - (last * fit)) return 1 - ((length - at) / fit / size);
        return (first + ((at - (first * fit)) / (length - ((first + last) * fit)) * (size - first - last))) / size;
    }
}
