namespace Engine;

/// <summary>How a control shows that it is pressed or disabled.</summary>
public enum Transition
{
    None,
    Tint,

    /// <summary>Tinted, and slightly smaller while pressed.</summary>
    Give,
}
