namespace Engine;

/// <summary>Fades a whole view, or takes it out of the pointer's reach.</summary>
public sealed class CanvasGroup : Component
{
    /// <summary>Multiplied with the cover of everything on the object and below it.</summary>
    public float Alpha { get; set; } = 1;

    /// <summary>When off, the pointer reaches what lies behind the view.</summary>
    public bool TakesTouches { get; set; } = true;
}
