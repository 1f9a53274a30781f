using System.Numerics;

namespace Engine;

/// <summary>Something drawn in its object's rectangle, where the pointer can touch it.</summary>
public abstract class Graphic : Drawable
{
    /// <summary>Whether the pointer stops here instead of reaching what lies behind.</summary>
    public bool CatchesTouches { get; set; } = true;

    internal int PointerSlot { get; set; } = -1;

    /// <summary>Whether a point of the object's own space belongs to it.</summary>
    public virtual bool Contains(Vector2 point)
    {
        var rect = Object.Rect;
        if (Object.Give != 1)
        {
            // What gives way must not slip from under the pointer.
            var middle = new Vector2(rect.X + (rect.Z / 2), rect.Y + (rect.W / 2));
            point = middle + ((point - middle) * Object.Give);
        }
        return point.X >= rect.X && point.Y >= rect.Y && point.X < rect.X + rect.Z && point.Y < rect.Y + rect.W;
    }

    protected override void OnEnabled() => Pointer.Add(this);

    protected override void OnDisabled() => Pointer.Remove(this);
}
