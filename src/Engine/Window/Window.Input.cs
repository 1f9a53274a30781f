using System.Numerics;
using System.Text;
using Raylib_cs;

namespace Engine;

/// <summary>Mouse and keyboard input.</summary>
public static partial class Window
{
    private static readonly (KeyboardKey Native, Key Key)[] Keys =
    [
        (KeyboardKey.Left, Key.Left), (KeyboardKey.Right, Key.Right), (KeyboardKey.Up, Key.Up), (KeyboardKey.Down, Key.Down),
        (KeyboardKey.Home, Key.Home), (KeyboardKey.End, Key.End), (KeyboardKey.Backspace, Key.Backspace), (KeyboardKey.Delete, Key.Delete),
        (KeyboardKey.Enter, Key.Enter), (KeyboardKey.KpEnter, Key.Enter), (KeyboardKey.Escape, Key.Escape), (KeyboardKey.Tab, Key.Tab),
        (KeyboardKey.A, Key.A), (KeyboardKey.C, Key.C), (KeyboardKey.V, Key.V), (KeyboardKey.X, Key.X), (KeyboardKey.Z, Key.Z),
    ];

    /// <summary>Keys and letters of one poll, which <see cref="ReadKeys"/> brings into their order.</summary>
    private static readonly Queue<KeyboardKey> Pressed = [];
    private static readonly Queue<Rune> Letters = [];

    /// <summary>Whether Shift and Ctrl were held at the last poll.</summary>
    private static bool _shift, _control;

    /// <summary>
    /// Reads the input. Called several times in each frame, because several things can happen within one. Events are kept until the
    /// frame has used them.
    /// </summary>
    private static void ReadInput()
    {
        if (OperatingSystem.IsLinux()) ReadEvents();
        Raylib.PollInputEvents();
        Measure();

        // The library reports the wish to close the window only until the next poll.
        if (Raylib.WindowShouldClose()) Host.Current.Quit();
        var input = Host.Current.Input;
        var mouse = Raylib.GetMousePosition();
        if (OperatingSystem.IsMacOS()) mouse *= _pixels / new Vector2(Raylib.GetScreenWidth(), Raylib.GetScreenHeight());
        input.Pointer = ToWorld(mouse);

        // The library releases the button when the window loses the focus. On macOS, only the library knows of any click.
        input.Turn(Raylib.IsMouseButtonDown(MouseButton.Left), input.Pointer);
        input.Wheel += Raylib.GetMouseWheelMove();
        ReadKeys(input);
    }

    /// <summary>
    /// Reads letters and keys in their order. The library lists them separately, but each key that writes takes the next letter. If there are
    /// fewer letters than such keys, those that were pressed with Ctrl are commands.
    /// </summary>
    private static void ReadKeys(InputState input)
    {
        for (int letter; (letter = Raylib.GetCharPressed()) != 0;)
            if (Rune.IsValid(letter)) Letters.Enqueue(new Rune(letter));
        var writing = 0;
        for (int key; (key = Raylib.GetKeyPressed()) != 0;)
        {
            Pressed.Enqueue((KeyboardKey)key);
            if (Writes((KeyboardKey)key)) writing++;
        }

        // Shift and Ctrl may have been released since the keys were pressed. A Shift that was released belongs to the key right behind it, as
        // in a capital letter with Tab behind it.
        var (shift, control) = (_shift, _control);
        _shift = Raylib.IsKeyDown(KeyboardKey.LeftShift) || Raylib.IsKeyDown(KeyboardKey.RightShift);
        _control = Raylib.IsKeyDown(KeyboardKey.LeftControl) || Raylib.IsKeyDown(KeyboardKey.RightControl)
            || Raylib.IsKeyDown(KeyboardKey.LeftSuper) || Raylib.IsKeyDown(KeyboardKey.RightSuper);
        (input.Shift, input.Control) = (_shift, _control);
        shift &= _shift;
        while (Pressed.TryDequeue(out var pressed))
        {
            if (pressed is KeyboardKey.LeftShift or KeyboardKey.RightShift)
            {
                shift = true;
                continue;
            }
            control |= pressed is KeyboardKey.LeftControl or KeyboardKey.RightControl or KeyboardKey.LeftSuper or KeyboardKey.RightSuper;
            if (Writes(pressed) && (Letters.Count >= writing-- || !control))
            {
                if (Letters.TryDequeue(out var letter)) input.Type(letter);
            }
            else
            {
                Press(pressed, shift, control);
            }
            shift &= _shift;
        }
        while (Letters.TryDequeue(out var letter)) input.Type(letter);
        foreach (var (native, key) in Keys)
            if (Raylib.IsKeyPressedRepeat(native) && Repeats(key) && (_control || !Writes(native))) Press(native, _shift, _control);

        // Only letters are commands. With Ctrl still held after pasting, Enter and Tab do what they always do.
        void Press(KeyboardKey pressed, bool shift, bool control)
        {
            foreach (var (native, key) in Keys)
                if (native == pressed) input.Press(key, shift, control && Writes(pressed));
        }
    }

    /// <summary>Whether a key goes on while it is held. Enter and Escape don't, as they would answer one question after the other.</summary>
    private static bool Repeats(Key key) => key is not (Key.Enter or Key.Escape);

    /// <summary>Whether a key writes a letter when it is pressed alone or with Shift.</summary>
    private static bool Writes(KeyboardKey key) =>
        key is >= KeyboardKey.Space and < KeyboardKey.Escape or >= KeyboardKey.Kp0 and <= KeyboardKey.KpAdd or KeyboardKey.KpEqual;

    private static Vector2 ToWorld(Vector2 mouse) => View.ToWorld(mouse with { Y = _pixels.Y - mouse.Y });

    private static Vector2 RenderSize => new(Raylib.GetRenderWidth(), Raylib.GetRenderHeight());

    private static void Measure()
    {
        var pixels = RenderSize;

        // A minimised window can have a size of 0.
        if (pixels.X < 1 || pixels.Y < 1) return;
        _pixels = pixels;
        TakeShape(pixels);
    }
}
