using System.Numerics;
using System.Text;

namespace Engine;

/// <summary>
/// What the player's hands do in this frame. The window fills it before the frame; tests and tours set it themselves.
/// What lasts one frame only is emptied when the frame ends.
/// </summary>
public sealed class InputState
{
    /// <summary>In design pixels, from the lower left corner, y up.</summary>
    public Vector2 Pointer { get; set; }

    /// <summary>Whether the button, or a finger, went down in this frame.</summary>
    public bool Pressed { get; set; }

    public bool Held { get; set; }

    public bool Released { get; set; }

    /// <summary>Notches, positive away from the player.</summary>
    public float Wheel { get; set; }

    /// <summary>The characters typed in this frame.</summary>
    public StringBuilder Typed { get; } = new();

    /// <summary>The keys that went down in this frame, or repeated while they are held.</summary>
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
