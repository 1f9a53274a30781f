using Engine;

namespace Client.Boot;

/// <summary>The client's log: one file a day in the cache folder. Any thread may write.</summary>
public static class LogToFile
{
    private static readonly Lock s_lock = new();

    public static void Log(string message)
    {
        var now = DateTime.Now;
        try
        {
            lock (s_lock)
            {
                Directory.CreateDirectory(Host.Current.CacheFolder);
                File.AppendAllText(Path.Combine(Host.Current.CacheFolder, $"log-{now:yyyyMMdd}.txt"), $"[{now:s}] {message}\r\n");
            }
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // A full disk must not stop the game.
            Engine.Log.Warn($"the log was not written: {error.Message}");
        }
    }

    /// <summary>One line for a request "[C]…" or a reply "[S]…"; never what they carry.</summary>
    public static void LogServer(string cmd) => Log(cmd);

    /// <summary>Deletes what has lain in the cache folder for more than two days.</summary>
    public static void Clean()
    {
        var folder = new DirectoryInfo(Host.Current.CacheFolder);
        if (!folder.Exists) return;
        foreach (var file in folder.GetFiles())
            if (DateTime.UtcNow - file.LastWriteTimeUtc > TimeSpan.FromDays(2)) file.Delete();
    }
}
