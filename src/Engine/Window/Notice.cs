using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Tells the player why the program ends when no window of the game can say it.</summary>
public static partial class Notice
{
    private const uint ErrorIcon = 0x10, ToTheFront = 0x10000;

    /// <summary>A box on Windows, where the game has no console, and a line on the console elsewhere. Returns when the player has closed the box.</summary>
    public static void Show(string text)
    {
        if (OperatingSystem.IsWindows()) MessageBoxW(0, text, null, ErrorIcon | ToTheFront);
        else Console.Error.WriteLine(text);
    }

    /// <summary>Any exception that ends the program is shown too. Outside of Windows the runtime writes it on the console by itself.</summary>
    public static void ShowCrashes()
    {
        if (!OperatingSystem.IsWindows()) return;
        AppDomain.CurrentDomain.UnhandledException += static (_, crash) =>
        {
            var error = (Exception)crash.ExceptionObject;
            Log.Error(error, "the program ends");
            error = error.GetBaseException();
            Show($"游戏出错，必须关闭。\n\n{error.GetType().Name}: {error.Message}");

            // Otherwise the dead window would stay open for a while.
            Environment.Exit(1);
        };
    }

    /// <summary>Without a title the system writes "Error" there, in the player's language.</summary>
    [LibraryImport("user32", StringMarshalling = StringMarshalling.Utf16)]
    private static partial int MessageBoxW(nint owner, string text, string? title, uint kind);
}
