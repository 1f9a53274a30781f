using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Tells the player why the program ends if the game's own window can't.</summary>
public static partial class Notice
{
    private const uint ErrorIcon = 0x10, ToTheFront = 0x10000;

    /// <summary>
    /// Shows a message box on Windows, where the game has no console, and a line on the console elsewhere. Returns when the box was
    /// closed.
    /// </summary>
    public static void Show(string text)
    {
        if (OperatingSystem.IsWindows()) MessageBoxW(0, text, null, ErrorIcon | ToTheFront);
        else Console.Error.WriteLine(text);
    }

    /// <summary>Logs an exception that ends the program, and tells the player what to do.</summary>
    public static void ShowCrashes()
    {
        AppDomain.CurrentDomain.UnhandledException += static (_, crash) =>
        {
            var error = (Exception)crash.ExceptionObject;
            Log.Error(error, "the program ends");
            error = error.GetBaseException();
            Show($"游戏出错，即将关闭。请重新打开游戏；如果再次出错，请联系客服。\n\n{error.GetType().Name}: {error.Message}");

            // Without this, the frozen window would stay open for a while.
            Environment.Exit(1);
        };
    }

    /// <summary>Without a title, the system shows "Error" in the player's language.</summary>
    [LibraryImport("user32", StringMarshalling = StringMarshalling.Utf16)]
    private static partial int MessageBoxW(nint owner, string text, string? title, uint kind);
}
