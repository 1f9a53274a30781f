using System.Numerics;

namespace Engine;

/// <summary>A component that draws inside its object's rectangle and can be touched there.</summary>
public abstract class Graphic : Drawable
{
    /// <summary>Whether the pointer stops here instead of reaching what is behind.</summary>
    public bool CatchesTouches { get; set; } = true;

    internal int PointerSlot { get; set; } = -1;

    /// <summary>Whether a point, in the object's own coordinates, lies inside.</summary>
    public virtual bool Contains(Vector2 point)
    {
        var rect = Object.Rect;
        if (Object.Give != 1)
        {
            // The area for touches keeps its size when a pressed control shrinks; otherwise its edge would slip away from the pointer.
            var middle = new Vector2(rect.X + (rect.Z / 2), rect.Y + (rect.W / 2));
            point = middle + ((point - middle) * Object.Give);
        }
        return point.X >= rect.X && point.Y >= rect.Y && point.X < rect.X + rect.Z && point.Y < rect.Y + rect.W;
    }

    protected override void OnEnabled() => Pointer.Add(this);

    protected override void OnDisabled() => Pointer.Remove(this);
}
