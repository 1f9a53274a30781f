namespace Engine;

/// <summary>Clips what is below its object to the object's rectangle, for the eye and for the pointer.</summary>
public class Mask : Component
{
    /// <summary>Whether the object's own graphic is drawn.</summary>
    public bool ShowGraphic { get; set; } = true;
}
