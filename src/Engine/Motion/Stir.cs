using System.Numerics;

namespace Engine;

/// <summary>A small movement that is added to an object's own position, so that code can still set and animate that.</summary>
internal sealed class Stir
{
    public Vector2 Move { get; set; }

    /// <summary>Rotation in degrees.</summary>
    public float Turn { get; set; }

    public Vector2 Scale { get; set; } = Vector2.One;
}
