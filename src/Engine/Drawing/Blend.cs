namespace Engine;

/// <summary>How a picture is combined with what is behind it.</summary>
public enum Blend
{
    Normal,
    Add,
    Multiply,
}
