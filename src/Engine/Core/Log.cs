namespace Engine;

/// <summary>The game's log. Lines go to the console and to the client's log file.</summary>
public static class Log
{
    /// <summary>Raised for each line, on any thread, with its text and, for errors, the call stack.</summary>
    public static event Action<LogKind, string, string>? Written;

    /// <summary>Whether lines are also printed on the console.</summary>
    public static bool ToConsole { get; set; } = true;

    public static void Info(string text) => Write(LogKind.Info, text);

    public static void Warn(string text) => Write(LogKind.Warning, text);

    public static void Error(string text) => Write(LogKind.Error, text);

    /// <summary>Logs an exception with its call stack and the exceptions that caused it.</summary>
    public static void Error(Exception error, string where) =>
        Write(LogKind.Error, $"{where}: {error.GetType().Name}: {error.Message}", error.InnerException == null ? error.StackTrace ?? "" : error.ToString());

    private static void Write(LogKind kind, string text, string stack = "")
    {
        if (ToConsole)
        {
            Console.Error.WriteLine(kind == LogKind.Info ? text : $"{kind}: {text}");
            if (stack != "") Console.Error.WriteLine(stack);
        }
        Written?.Invoke(kind, text, stack);
    }
}
