using System.Numerics;

namespace Engine;

/// <summary>A letter drawn at one size, white on clear, waiting in a page of the atlas.</summary>
internal sealed class Glyph
{
    /// <summary>None for a space, and once the page was given to other letters.</summary>
    public GlyphPage? Page { get; set; }

    /// <summary>Its place in the page: left, upper, right and lower end, 0 to 1.</summary>
    public Vector4 Points { get; init; }

    /// <summary>Around the letter's own point, y up: x, y, width and height in pixels.</summary>
    public Vector4 Box { get; init; }

    public bool IsEmpty => Box.Z == 0;

    public bool IsLost => Page == null && !IsEmpty;
}
