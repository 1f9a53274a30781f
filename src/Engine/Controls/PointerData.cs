using System.Numerics;

namespace Engine;

/// <summary>Details of a pointer event. All events share one instance, because there is only one pointer.</summary>
public sealed class PointerData
{
    /// <summary>Position in design pixels, from the lower left corner, y up.</summary>
    public Vector2 Position { get; internal set; }

    /// <summary>Movement since the last frame; for PointerKind.Move, the arrow key's direction.</summary>
    public Vector2 Movement { get; internal set; }

    /// <summary>Position at which the button went down.</summary>
    public Vector2 PressPosition { get; internal set; }

    /// <summary>Notches of the wheel; positive when turned away from the player.</summary>
    public float Wheel { get; internal set; }

    /// <summary>The object on which the press began. Setting it to null cancels the click.</summary>
    public SceneObject? Pressed { get; set; }

    /// <summary>The object that is dragged, or will be once the pointer has moved far enough.</summary>
    public SceneObject? Dragged { get; internal set; }

    /// <summary>The topmost object under the pointer.</summary>
    public SceneObject? Hit { get; internal set; }

    /// <summary>The pointer's position in an object's coordinates. Outside of the window, the nearest point on its edge counts.</summary>
    public Vector2 In(SceneObject obj) => Pointer.ToLocal(obj, Vector2.Clamp(Position, Vector2.Zero, Window.Design)) ?? default;
}
