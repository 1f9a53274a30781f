using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// Reads mouse events of the X server on Linux. The library keeps only the last event between two polls, so short clicks and fast
/// turns of the wheel would get lost.
/// </summary>
public static partial class Window
{
    private const int ButtonPress = 4, ButtonRelease = 5;

    private static readonly List<(bool IsDown, Vector2 At)> Clicks = [];

    private enum XButton : uint
    {
        Left = 1,
        WheelUp = 4,
        WheelDown = 5,
    }

    /// <summary>Checks all events that the library will read at its next poll. After each event of the wheel, it begins again.</summary>
    private static unsafe void ReadEvents()
    {
        var display = glXGetCurrentDisplay();
        do Clicks.Clear();
        while (display != 0 && XCheckIfEvent(display, out _, &Take, 0) != 0);
        foreach (var (isDown, at) in Clicks) Host.Current.Input.Turn(isDown, at);
    }

    /// <summary>Returns 1 for events of the wheel, which are removed so that the library doesn't count them again.</summary>
    [UnmanagedCallersOnly]
    private static unsafe int Take(nint display, XButtonEvent* happened, nint unused)
    {
        if (happened->Type is not (ButtonPress or ButtonRelease)) return 0;
        var isPress = happened->Type == ButtonPress;
        switch (happened->Button)
        {
            case XButton.Left:
                Clicks.Add((isPress, ToWorld(new Vector2(happened->X, happened->Y))));
                return 0;
            case XButton.WheelUp or XButton.WheelDown:
                if (isPress) Host.Current.Input.Wheel += happened->Button == XButton.WheelUp ? 1 : -1;
                return 1;
            default:
                return 0;
        }
    }

    [LibraryImport("libGL.so.1")]
    private static partial nint glXGetCurrentDisplay();

    [LibraryImport("libX11.so.6")]
    private static unsafe partial int XCheckIfEvent(nint display, out XButtonEvent taken, delegate* unmanaged<nint, XButtonEvent*, nint, int> take, nint argument);

    /// <summary>Has the size of the largest event.</summary>
    [StructLayout(LayoutKind.Explicit, Size = 192)]
    private struct XButtonEvent
    {
        [FieldOffset(0)]
        public int Type;

        [FieldOffset(64)]
        public int X;

        [FieldOffset(68)]
        public int Y;

        [FieldOffset(84)]
        public XButton Button;
    }
}
