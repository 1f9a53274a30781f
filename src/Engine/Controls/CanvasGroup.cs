namespace Engine;

/// <summary>Fades a view with everything in it, or lets the pointer through.</summary>
public sealed class CanvasGroup : Component
{
    /// <summary>Opacity from 0 to 1, multiplied with that of everything on the object and below it.</summary>
    public float Alpha { get; set; } = 1;

    /// <summary>Whether the view reacts to the pointer. If not, the pointer reaches what is behind it.</summary>
    public bool TakesTouches { get; set; } = true;
}
