using System.Numerics;

namespace Engine;

/// <summary>A character drawn at one size, white on transparent, in a page of the atlas.</summary>
internal sealed class Glyph
{
    /// <summary>The texture that contains the character. Null for a space, or if the page was reused for other characters.</summary>
    public GlyphPage? Page { get; set; }

    /// <summary>The character's place in the page: left, top, right and bottom edges, from 0 to 1.</summary>
    public Vector4 Points { get; init; }

    /// <summary>The character's rectangle relative to the start of its baseline, y up: x, y, width and height in pixels.</summary>
    public Vector4 Box { get; init; }

    public bool IsEmpty => Box.Z == 0;

    public bool IsLost => Page == null && !IsEmpty;
}
