/*
 * Steps run as coroutines that only change the pending pointer, button and text, which Apply then
 * copies into the engine's input. Each yield lets a frame pass, so that one state is delivered
 * before the next replaces it. Steps share these fields and have to run one after another.
 */
using System.Collections;
using System.Numerics;
using Engine;

namespace Tour;

/// <summary>Simulates the mouse and the keyboard.</summary>
internal sealed class Hand
{
    private Vector2 _pointer;
    private bool _held;
    /// <summary>
    /// Lasts for one Apply, while _held stays until Up.
    /// </summary>
    private bool _pressed;
    private bool _released;
    private string _typed = "";

    /// <summary>Sets the input of a frame. Has to be called before each one.</summary>
    public void Apply(InputState input)
    {
        input.Pointer = _pointer;
        (input.Pressed, input.Held, input.Released) = (_pressed, _held, _released);
        (_pressed, _released) = (false, false);
        input.Typed.Append(_typed);
        _typed = "";
    }

    public IEnumerator Press(Vector2 at, double seconds)
    {
        _pointer = at;
        yield return null;
        Down();
        for (var end = Time.Real + seconds; Time.Real < end;) yield return null;
        // Even for zero seconds, this keeps press and release in different frames.
        yield return null;
        Up();
        yield return null;
    }

    public IEnumerator Drag(Vector2 from, Vector2 way)
    {
        const int Frames = 15;
        const double Rest = 0.4;
        _pointer = from;
        yield return null;
        Down();
        yield return null;
        for (var n = 1; n <= Frames; n++)
        {
            // Multiplies before dividing: a way of 30 advances 2 per frame and ends at 30.
            _pointer = from + (way * n / Frames);
            yield return null;
        }
        // The pointer rests before its release, so that a list doesn't keep moving.
        for (var end = Time.Real + Rest; Time.Real < end;) yield return null;
        Up();
        yield return null;
    }

    public IEnumerator Type(string text)
    {
        // Replaces text that Apply hasn't delivered yet.
        _typed = text;
        yield return null;
        yield return null;
    }

    private void Down() => (_pressed, _held) = (true, true);

    private void Up() => (_released, _held) = (true, false);
}
