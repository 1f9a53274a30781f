using System.Numerics;
using System.Text;

namespace Engine;

/// <summary>
/// Mouse, touch and keyboard input of the current frame. The window fills it before each frame; tests and tours set it themselves.
/// Pressed, Released, Wheel, Typed and Keys are cleared at the end of the frame.
/// </summary>
public sealed class InputState
{
    /// <summary>The pointer's position in design pixels, from the lower left corner, y up.</summary>
    public Vector2 Pointer { get; set; }

    /// <summary>Whether the mouse button or a finger went down in this frame.</summary>
    public bool Pressed { get; set; }

    public bool Held { get; set; }

    public bool Released { get; set; }

    /// <summary>Notches of the mouse wheel; positive when turned away from the player.</summary>
    public float Wheel { get; set; }

    /// <summary>Characters typed in this frame.</summary>
    public StringBuilder Typed { get; } = new();

    /// <summary>Keys that went down in this frame, including repeats of keys that are held down.</summary>
    public List<Key> Keys { get; } = [];

    public bool Shift { get; set; }

    public bool Control { get; set; }

    internal void EndFrame()
    {
        Pressed = Released = false;
        Wheel = 0;
        Typed.Clear();
        Keys.Clear();
    }
}
