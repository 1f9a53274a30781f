using System.Numerics;

namespace Engine;

/// <summary>A part of a texture, with its size in design pixels.</summary>
public sealed record Sprite(string Name, Texture Texture, Vector4 Source, Vector2 Size)
{
    /// <summary>Where its own position lies, 0 to 1 from the lower left.</summary>
    public Vector2 Pivot { get; init; } = new(0.5f);

    /// <summary>Left, top, right and bottom edges that keep their size when it is stretched, in design pixels.</summary>
    public Vector4 Border { get; init; }
}
