namespace Engine;

/// <summary>How a picture meets what lies below it.</summary>
public enum Blend
{
    Normal,
    Add,
    Multiply,
}
