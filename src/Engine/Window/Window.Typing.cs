using System.Numerics;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Engine;

/// <summary>
/// Tells the input method of Windows, with which Chinese is typed, about the field that has the focus. Without that, its words stand in the
/// corner of the window.
/// </summary>
public static partial class Window
{
    private static Vector2 _caret;

    private static bool HasInputMethod => OperatingSystem.IsWindows() && Raylib.IsWindowReady();

    /// <summary>Called when a field takes the focus. A password is typed without input method, which would show its letters.</summary>
    internal static unsafe void BeginTyping(bool isSecret)
    {
        const uint Usual = 16;
        if (HasInputMethod) ImmAssociateContextEx((nint)Raylib.GetWindowHandle(), 0, isSecret ? 0 : Usual);
    }

    /// <summary>Called when a field loses the focus. Letters for which no word was chosen don't move on to the next field.</summary>
    internal static void EndTyping()
    {
        const uint Composition = 21, Cancel = 4;
        WithInputMethod(static method => ImmNotifyIME(method, Composition, Cancel, 0));
    }

    /// <summary>Puts the words to choose from below the caret.</summary>
    /// <param name="caret">The caret's lower end in pixels, from the window's lower left corner.</param>
    internal static void PlaceWords(Vector2 caret)
    {
        const uint AtPoint = 2;
        if (caret == _caret) return;
        _caret = caret;
        WithInputMethod(static method =>
        {
            var place = new WordsPlace { Style = AtPoint, X = (int)_caret.X, Y = (int)(_pixels.Y - _caret.Y) };
            return ImmSetCompositionWindow(method, ref place);
        });
    }

    private static unsafe void WithInputMethod(Func<nint, int> tell)
    {
        if (!HasInputMethod) return;
        var window = (nint)Raylib.GetWindowHandle();
        var method = ImmGetContext(window);
        if (method == 0) return;
        tell(method);
        ImmReleaseContext(window, method);
    }

    [LibraryImport("imm32")]
    private static partial nint ImmGetContext(nint window);

    [LibraryImport("imm32")]
    private static partial int ImmReleaseContext(nint window, nint method);

    [LibraryImport("imm32")]
    private static partial int ImmAssociateContextEx(nint window, nint method, uint how);

    [LibraryImport("imm32")]
    private static partial int ImmNotifyIME(nint method, uint what, uint how, uint value);

    [LibraryImport("imm32")]
    private static partial int ImmSetCompositionWindow(nint method, ref WordsPlace place);

    private struct WordsPlace
    {
        public uint Style;
        public int X, Y;
        public Edges Area;
    }
}
