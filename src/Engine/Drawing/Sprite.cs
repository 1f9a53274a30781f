using System.Numerics;

namespace Engine;

/// <summary>A part of a texture (x, y from the upper left, width, height in its pixels), with its size in design pixels.</summary>
public sealed record Sprite(string Name, Texture Texture, Vector4 Source, Vector2 Size)
{
    /// <summary>Where its own position lies, 0 to 1 from the lower left.</summary>
    public Vector2 Pivot { get; init; } = new(0.5f);

    /// <summary>Left, top, right and bottom edges that keep their size when it is stretched, in design pixels.</summary>
    public Vector4 Border { get; init; }

    /// <summary>
    /// The scale of its edges in a rectangle of this size: 1 where the picture is stretched, less where it is drawn smaller than it is,
    /// since corners of full size would leave almost no room for the middle.
    /// </summary>
    internal float ShrinkOfBorder(float width, float height) =>
        Border == Vector4.Zero ? 1 : Math.Min(
            Math.Min(1, Math.Max(width / Size.X, height / Size.Y)),
            Math.Min(width / (Border.X + Border.Z), height / (Border.Y + Border.W)));

    /// <summary>The same part by its left, upper, right and lower ends, 0 to 1.</summary>
    public Vector4 Points { get; } = new(
        Source.X / Texture.Width, Source.Y / Texture.Height, (Source.X + Source.Z) / Texture.Width, (Source.Y + Source.W) / Texture.Height);

    /// <summary>A whole texture, a pixel of it to a design pixel.</summary>
    public static Sprite Whole(string name, Texture texture) =>
        new(name, texture, new Vector4(0, 0, texture.Width, texture.Height), new Vector2(texture.Width, texture.Height));
}
