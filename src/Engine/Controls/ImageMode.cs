namespace Engine;

/// <summary>How a picture covers its rectangle.</summary>
public enum ImageMode
{
    /// <summary>Stretched; the edges that the sprite names keep their size.</summary>
    Plain,

    /// <summary>Repeated at its own size.</summary>
    Tiled,

    /// <summary>Shown from the left as far as it is filled.</summary>
    Horizontal,

    /// <summary>Shown from below as far as it is filled.</summary>
    Vertical,

    /// <summary>Shown clockwise from the top as far as it is filled.</summary>
    Radial,
}
