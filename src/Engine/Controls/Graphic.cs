using System.Numerics;

namespace Engine;

/// <summary>Something drawn in its object's rectangle, where the pointer can touch it.</summary>
public abstract class Graphic : Drawable
{
    /// <summary>Whether the pointer stops here instead of reaching what lies behind.</summary>
    public bool CatchesTouches { get; set; } = true;

    /// <summary>Whether a point of the object's own space belongs to it.</summary>
    public virtual bool Contains(Vector2 point)
    {
        var rect = Object.Rect;
        return point.X >= rect.X && point.Y >= rect.Y && point.X < rect.X + rect.Z && point.Y < rect.Y + rect.W;
    }
}
