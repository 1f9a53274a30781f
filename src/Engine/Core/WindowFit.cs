namespace Engine;

/// <summary>How an object follows a window of another shape than 1136 x 640, in which everything is drawn up.</summary>
public enum WindowFit
{
    None,

    /// <summary>It is as large as the window. What stands in it stays in the middle or at the edge that it names.</summary>
    Covers,

    /// <summary>A scenery that is enlarged until it covers the window. It stands on the lower edge and loses what lies outside.</summary>
    Grows,

    /// <summary>It is stretched, which does no harm to light, frost and frames.</summary>
    Stretches,

    /// <summary>Places in it are drawn apart until they fill the window. What stands there keeps its shape, and points where its way leads.</summary>
    Spreads,
}
