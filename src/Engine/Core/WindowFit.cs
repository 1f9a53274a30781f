namespace Engine;

/// <summary>How an object adapts to a window whose shape differs from the design size of 1136 x 640.</summary>
public enum WindowFit
{
    None,

    /// <summary>Has the size of the window. Children stay in the centre, or at the edge that their anchors name.</summary>
    Covers,

    /// <summary>Enlarged until it covers the window, for scenery. It stays on the lower edge, and what lies outside is cut off.</summary>
    Grows,

    /// <summary>Stretched to the window, for pictures that don't look distorted by it: light, frost and frames.</summary>
    Stretches,

    /// <summary>Stretched to the window's width. The height stays.</summary>
    Widens,

    /// <summary>Positions of the children are moved apart until they fill the window. The children keep their shape, and directions are adapted.</summary>
    Spreads,
}
