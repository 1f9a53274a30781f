using System.Numerics;

namespace Engine;

/// <summary>What an event of the pointer tells. There is one pointer, so all events share one of these.</summary>
public sealed class PointerData
{
    /// <summary>In design pixels, from the lower left corner, y up.</summary>
    public Vector2 Position { get; internal set; }

    /// <summary>Since the last frame; for an arrow key, its direction.</summary>
    public Vector2 Movement { get; internal set; }

    /// <summary>Where the button went down.</summary>
    public Vector2 PressPosition { get; internal set; }

    /// <summary>Notches of the wheel, positive away from the player.</summary>
    public float Wheel { get; internal set; }

    /// <summary>The object on which the press began. A handler that clears it takes back the click.</summary>
    public SceneObject? Pressed { get; set; }

    /// <summary>The object that is being dragged, or would be.</summary>
    public SceneObject? Dragged { get; internal set; }

    /// <summary>The topmost object under the pointer now.</summary>
    public SceneObject? Hit { get; internal set; }

    /// <summary>The pointer in the space of an object. A drag that leaves the window goes on along its edge.</summary>
    public Vector2 In(SceneObject obj) => Pointer.ToLocal(obj, Vector2.Clamp(Position, Vector2.Zero, Window.Design)) ?? default;
}
