using System.Numerics;
using System.Text;

namespace Engine;

/// <summary>
/// Mouse, touch and keyboard input of the current frame. The window fills it before each frame; tests and tours set it themselves.
/// Pressed, Released, Wheel, Typed and Keys are cleared at the end of the frame.
/// </summary>
public sealed class InputState
{
    /// <summary>Presses and releases that no frame has used yet, in their order and with their places.</summary>
    private readonly Queue<(bool IsDown, Vector2 At)> _changes = [];
    private bool _isDown;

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

    /// <summary>
    /// Tells that the mouse button or a finger is down, or is not. Each press and each release gets a frame of its own, however fast they
    /// follow one another.
    /// </summary>
    internal void Turn(bool isDown, Vector2 at)
    {
        if (isDown == _isDown) return;
        _isDown = isDown;
        _changes.Enqueue((isDown, at));
    }

    internal void BeginFrame()
    {
        if (!_changes.TryDequeue(out var change)) return;
        (Pointer, Pressed, Released, Held) = (change.At, change.IsDown, !change.IsDown, change.IsDown);

        // If the next press is waiting already, this one ends in the same frame. Otherwise, the game would lag behind fast taps.
        if (Pressed && _changes.Count > 1) (_, Released, Held) = (_changes.Dequeue(), true, false);
    }

    internal void EndFrame()
    {
        Pressed = Released = false;
        Wheel = 0;
        Typed.Clear();
        Keys.Clear();
    }
}
