using System.Numerics;

namespace Engine;

/// <summary>A part of a texture (x and y from the upper left, width, height in pixels) with its size in design pixels.</summary>
public sealed record Sprite(string Name, Texture Texture, Vector4 Source, Vector2 Size)
{
    /// <summary>The sprite's own origin, from 0 to 1 from the lower left.</summary>
    public Vector2 Pivot { get; init; } = new(0.5f);

    /// <summary>Left, top, right and bottom borders that keep their size when the sprite is stretched, in design pixels.</summary>
    public Vector4 Border { get; init; }

    /// <summary>
    /// Scale of the borders in a rectangle of the given size. It is 1 if the sprite is enlarged, and less if it is drawn smaller than
    /// its own size, where full-sized corners would leave no space for the centre.
    /// </summary>
    internal float ShrinkOfBorder(float width, float height) =>
        Border == Vector4.Zero ? 1 : Math.Min(
            Math.Min(1, Math.Max(width / Size.X, height / Size.Y)),
            Math.Min(width / (Border.X + Border.Z), height / (Border.Y + Border.W)));

    /// <summary>The sprite's part of the texture as left, top, right and bottom edges, from 0 to 1.</summary>
    public Vector4 Points { get; } = new(
        Source.X / Texture.Width, Source.Y / Texture.Height, (Source.X + Source.Z) / Texture.Width, (Source.Y + Source.W) / Texture.Height);

    /// <summary>Creates a sprite from a whole texture, with one design pixel for each of its pixels.</summary>
    public static Sprite Whole(string name, Texture texture) =>
        new(name, texture, new Vector4(0, 0, texture.Width, texture.Height), new Vector2(texture.Width, texture.Height));
}
