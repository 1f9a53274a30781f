using System.Numerics;
using System.Runtime.InteropServices;
using System.Text;
using Raylib_cs;

namespace Engine;

/// <summary>
/// Reads messages of Windows before the library does. The library keeps only some of the clicks, wheel notches and letters between
/// two polls, and stops the game while the player holds the title bar or an edge.
/// </summary>
public static partial class Window
{
    /// <summary>Timer that runs the frames while Windows blocks the main thread.</summary>
    private const nint FrameTimer = 1;

    /// <summary>The library's window procedure.</summary>
    private static nint _library;

    /// <summary>Whether the player is moving or resizing the window, or has opened its menu.</summary>
    private static bool _isHeld;

    private static char _lastTyped;

    private enum WindowMessage : uint
    {
        Character = 0x102,
        Timer = 0x113,
        LeftButtonDown = 0x201,
        LeftButtonUp = 0x202,
        Wheel = 0x20A,
        SidewaysWheel = 0x20E,
        MenuOpened = 0x211,
        MenuClosed = 0x212,
        MoveBegan = 0x231,
        MoveEnded = 0x232,
        GesturesAsked = 0x2CC,
    }

    private static unsafe void ReadMessages()
    {
        const int Procedure = -4;
        _library = SetWindowLongPtrW((nint)Raylib.GetWindowHandle(), Procedure, (nint)(delegate* unmanaged<nint, WindowMessage, nint, nint, nint>)&Receive);
    }

    [UnmanagedCallersOnly]
    private static nint Receive(nint window, WindowMessage message, nint first, nint second)
    {
        const float Notch = 120;
        var input = Host.Current.Input;
        switch (message)
        {
            case WindowMessage.Character:
                // A rare letter arrives in two halves.
                var typed = (char)first;
                if (Rune.TryCreate(_lastTyped, typed, out var letter) || (Rune.TryCreate(typed, out letter) && !Rune.IsControl(letter))) Letters.Enqueue(letter);
                _lastTyped = typed;
                return 0;
            case WindowMessage.LeftButtonDown or WindowMessage.LeftButtonUp:
                input.Turn(message == WindowMessage.LeftButtonDown, ToWorld(new Vector2(Low(second), High(second))));
                break;
            case WindowMessage.GesturesAsked:
                // Otherwise a finger counts only when it is lifted again, and as the right button if that takes long.
                const int NoRightClick = 1;
                return NoRightClick;
            case WindowMessage.Wheel:
                input.Wheel += High(first) / Notch;
                return 0;
            case WindowMessage.SidewaysWheel:
                input.Wheel -= High(first) / Notch;
                return 0;
            case WindowMessage.MoveBegan or WindowMessage.MenuOpened:
                _isHeld = true;
                AwaitFrame(window);
                break;
            case WindowMessage.MoveEnded or WindowMessage.MenuClosed:
                _isHeld = false;
                break;
            case WindowMessage.Timer when first == FrameTimer:
                // The timer is started again only after the frame. If the frame fails, the error message mustn't cause more frames.
                KillTimer(window, FrameTimer);
                if (!_isHeld) return 0;
                Frame();
                AwaitFrame(window);
                return 0;
        }
        return CallWindowProcW(_library, window, message, first, second);

        static short Low(nint value) => (short)value;

        static short High(nint value) => (short)(value >> 16);
    }

    private static void AwaitFrame(nint window) => SetTimer(window, FrameTimer, (uint)(Step * 1000), 0);

    /// <summary>
    /// Moves the window into the free part of the screen and makes it smaller if necessary. The library centres the window without
    /// its frame, so the title bar may be above the screen.
    /// </summary>
    private static unsafe void FitScreen()
    {
        const uint Nearest = 2, KeepOrder = 4, KeepFocus = 16;
        var window = (nint)Raylib.GetWindowHandle();
        var screen = new ScreenInfo { Size = sizeof(ScreenInfo) };
        if (!GetWindowRect(window, out var frame) || !GetMonitorInfoW(MonitorFromWindow(window, Nearest), ref screen)) return;
        var free = screen.Free;
        var (width, height) = (Math.Min(frame.Right - frame.Left, free.Right - free.Left), Math.Min(frame.Bottom - frame.Top, free.Bottom - free.Top));
        SetWindowPos(window, 0, Math.Clamp(frame.Left, free.Left, free.Right - width), Math.Clamp(frame.Top, free.Top, free.Bottom - height), width, height,
            KeepOrder | KeepFocus);
    }

    [LibraryImport("user32")]
    private static partial nint SetWindowLongPtrW(nint window, int index, nint value);

    [LibraryImport("user32")]
    private static partial nint CallWindowProcW(nint procedure, nint window, WindowMessage message, nint first, nint second);

    [LibraryImport("user32")]
    private static partial nint SetTimer(nint window, nint timer, uint milliseconds, nint procedure);

    [LibraryImport("user32")]
    private static partial int KillTimer(nint window, nint timer);

    [LibraryImport("user32")]
    [return: MarshalAs(UnmanagedType.Bool)]
    private static partial bool GetWindowRect(nint window, out Edges edges);

    [LibraryImport("user32")]
    private static partial nint MonitorFromWindow(nint window, uint otherwise);

    [LibraryImport("user32")]
    [return: MarshalAs(UnmanagedType.Bool)]
    private static partial bool GetMonitorInfoW(nint screen, ref ScreenInfo info);

    [LibraryImport("user32")]
    private static partial int SetWindowPos(nint window, nint behind, int x, int y, int width, int height, uint flags);

    private struct Edges
    {
        public int Left, Top, Right, Bottom;
    }

    private struct ScreenInfo
    {
        public int Size;
        public Edges All, Free;
        public uint Flags;
    }
}
