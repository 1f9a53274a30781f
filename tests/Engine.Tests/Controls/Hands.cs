/*
 * Turns short scripts into input for the current Host and runs the scene so that controls react to
 * it. Play handles the pointer, Type sends text and Keys sends key presses, and all three write to
 * the same Input object before they call Scene.Frame. A script therefore takes effect at once, and
 * the caller can check the result on the next line.
 */
using System.Numerics;
using Engine;

namespace EngineTests.Controls;

/// <summary>Simulates the mouse frame by frame: "press 10 20, move 30 20, release, tap 5 5, wheel -1, wait 0.5".</summary>
internal static class Hands
{
    public static void Play(string steps, double frame = 1.0 / 60)
    {
        var input = Host.Current.Input;
        foreach (var step in steps.Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
        {
            var words = step.Split(' ');
            // Two numbers after any word move the pointer first, so "release 250 50" lets go at
            // the new place.
            if (words.Length == 3) input.Pointer = new Vector2(float.Parse(words[1]), float.Parse(words[2]));
            switch (words[0])
            {
                case "press":
                    input.Pressed = input.Held = true;
                    break;
                case "release":
                    input.Released = true;
                    input.Held = false;
                    break;
                case "tap":
                    // Press and release fall into one frame, and Held is left as it was.
                    input.Pressed = input.Released = true;
                    break;
                case "wheel":
                    input.Wheel = float.Parse(words[1]);
                    break;
                case "wait":
                    // The last frame of the wait is the one after the switch: with frames of 0.25,
                    // "wait 0.5" runs one here and one there.
                    for (var left = double.Parse(words[1]); left > frame; left -= frame) Scene.Frame(frame);
                    break;
                case "move":
                    break;
                default:
                    throw new ArgumentException(step);
            }
            Scene.Frame(frame);
        }
    }

    public static void Type(string text)
    {
        Host.Current.Input.Typed.Append(text);
        Scene.Frame(1.0 / 60);
    }

    /// <summary>Presses keys by their names: "Shift+Left Control+C".</summary>
    public static void Keys(string keys)
    {
        var input = Host.Current.Input;
        foreach (var key in keys.Split(' '))
        {
            var parts = key.Split('+');
            // The modifiers are set anew for each key, so Shift in "Shift+Left Right" doesn't
            // reach Right.
            input.Shift = parts.Contains("Shift");
            input.Control = parts.Contains("Control");
            input.Keys.Add(Enum.Parse<Key>(parts[^1]));
            Scene.Frame(1.0 / 60);
        }
        input.Shift = input.Control = false;
    }
}
