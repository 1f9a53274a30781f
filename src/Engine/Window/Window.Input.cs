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
        input.Shift = Raylib.IsKeyDown(KeyboardKey.LeftShift) || Raylib.IsKeyDown(KeyboardKey.RightShift);
        input.Control = Raylib.IsKeyDown(KeyboardKey.LeftControl) || Raylib.IsKeyDown(KeyboardKey.RightControl)
            || Raylib.IsKeyDown(KeyboardKey.LeftSuper) || Raylib.IsKeyDown(KeyboardKey.RightSuper);
        for (int pressed; (pressed = Raylib.GetKeyPressed()) != 0;)
            foreach (var (native, key) in Keys)
                if ((int)native == pressed) input.Keys.Add(key);
        foreach (var (native, key) in Keys)
            if (Raylib.IsKeyPressedRepeat(native)) input.Keys.Add(key);
        for (int typed; (typed = Raylib.GetCharPressed()) != 0;)
            if (Rune.IsValid(typed)) input.Typed.Append(new Rune(typed).ToString());
    }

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
