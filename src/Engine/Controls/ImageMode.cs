namespace Engine;

/// <summary>How a picture fills its rectangle.</summary>
public enum ImageMode
{
    /// <summary>Stretched, except for the sprite's border, which keeps its size.</summary>
    Plain,

    /// <summary>Repeated at its original size.</summary>
    Tiled,

    /// <summary>Visible from the left up to FillAmount.</summary>
    Horizontal,

    /// <summary>Visible from the bottom up to FillAmount.</summary>
    Vertical,

    /// <summary>Visible clockwise from the top up to FillAmount.</summary>
    Radial,
}
