using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// What the mouse did, as the X server tells it on Linux. Of all that happened between two polls the library keeps only the
/// last: a short click leaves no trace, nor do all notches of the wheel but one.
/// </summary>
public static partial class Window
{
    private const int ButtonPress = 4, ButtonRelease = 5;

    private enum XButton : uint
    {
        Left = 1,
        WheelUp = 4,
        WheelDown = 5,
    }

    /// <summary>Looks through the events that the library will read with its next poll.</summary>
    private static unsafe void ReadEvents()
    {
        var display = glXGetCurrentDisplay();
        while (display != 0 && XCheckIfEvent(display, out _, &Take, 0) != 0)
        {
        }
    }

    /// <summary>Whether this event is taken from the library: notches are, since it could count them again.</summary>
    [UnmanagedCallersOnly]
    private static unsafe int Take(nint display, XButtonEvent* happened, nint unused)
    {
        if (happened->Type is not (ButtonPress or ButtonRelease)) return 0;
        var input = Host.Current.Input;
        var isPress = happened->Type == ButtonPress;
        switch (happened->Button)
        {
            case XButton.Left:
                Point(new Vector2(happened->X, happened->Y));
                if (isPress) input.Pressed = true;
                else input.Released = true;
                return 0;
            case XButton.WheelUp or XButton.WheelDown:
                if (isPress) input.Wheel += happened->Button == XButton.WheelUp ? 1 : -1;
                return 1;
            default:
                return 0;
        }
    }

    [LibraryImport("libGL.so.1")]
    private static partial nint glXGetCurrentDisplay();

    [LibraryImport("libX11.so.6")]
    private static unsafe partial int XCheckIfEvent(nint display, out XButtonEvent taken, delegate* unmanaged<nint, XButtonEvent*, nint, int> take, nint argument);

    /// <summary>As large as the largest event.</summary>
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
