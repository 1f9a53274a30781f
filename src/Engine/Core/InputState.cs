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

    /// <summary>Letters and keys that no frame has used yet, in their order.</summary>
    private readonly Queue<Stroke> _strokes = [];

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

    /// <summary>Tells that a letter was typed.</summary>
    internal void Type(Rune letter) => _strokes.Enqueue(new Stroke(letter, default, false, false));

    /// <summary>Tells that a key was pressed which writes nothing, and whether Shift and Ctrl were held meanwhile.</summary>
    internal void Press(Key key, bool shift, bool control) => _strokes.Enqueue(new Stroke(null, key, shift, control));

    internal void BeginFrame()
    {
        TakeStrokes();
        if (!_changes.TryDequeue(out var change)) return;
        (Pointer, Pressed, Released, Held) = (change.At, change.IsDown, !change.IsDown, change.IsDown);

        // If the next press is waiting already, this one ends in the same frame. Otherwise, the game would lag behind fast taps.
        if (Pressed && _changes.Count > 1) (_, Released, Held) = (_changes.Dequeue(), true, false);
    }

    /// <summary>
    /// A frame uses its letters before its keys, so a letter that follows a key waits for the next frame. So does everything behind a key
    /// that may leave the field.
    /// </summary>
    private void TakeStrokes()
    {
        while (_strokes.TryPeek(out var next))
        {
            if (Keys.Count > 0 && (next.Letter != null || (next.Shift, next.Control) != (Shift, Control) || Keys[^1] is Key.Tab or Key.Enter or Key.Escape)) return;
            _strokes.Dequeue();
            if (next.Letter is { } letter)
            {
                Typed.Append(letter.ToString());
                continue;
            }
            Keys.Add(next.Key);
            (Shift, Control) = (next.Shift, next.Control);
        }
    }

    internal void EndFrame()
    {
        Pressed = Released = false;
        Wheel = 0;
        Typed.Clear();
        Keys.Clear();
    }

    private readonly record struct Stroke(Rune? Letter, Key Key, bool Shift, bool Control);
}
