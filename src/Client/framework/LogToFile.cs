using Client.Hall;
using Engine;
using Protocol;

namespace Client.Boot;

/// <summary>The client's log: one file a day, in a folder of its own. All threads can write; if writing fails, the game continues.</summary>
public static class LogToFile
{
    private static readonly Lock Gate = new();

    [ThreadStatic]
    private static bool _writing;

    /// <summary>Today's log file. It stays open because a game receives many packets a second.</summary>
    private static StreamWriter? _today;
    private static string _name = "";

    /// <summary>The folder of the log files.</summary>
    public static string path => Path.Combine(Host.Current.CacheFolder, "log");

    /// <summary>All log files. They are closed first, so that they can be read or deleted.</summary>
    public static string[] Files
    {
        get
        {
            lock (Gate)
            {
                Close();
            }
            return Directory.Exists(path) ? Directory.GetFiles(path, "log-*.txt") : [];
        }
    }

    /// <summary>Starts to log errors, and protocol fields that were too long for their packet.</summary>
    public static void Listen()
    {
        Engine.Log.Written -= WriteError;
        Engine.Log.Written += WriteError;
        Fields.Log = Log;
    }

    /// <summary>Writes a line. It must not contain passwords, tokens or ID numbers.</summary>
    public static void Log(string message)
    {
        Engine.Log.Info(message);
        Write(message);
    }

    /// <summary>Logs the name of a request, "[C]CMD_X.SUB_Y", or a reply, "[S]…". The contents are never logged.</summary>
    public static void LogServer(string cmd) => Log(cmd);

    public static void LogRequest(PacketAttribute command)
    {
        if (command.Name != null) LogServer($"[C]{command.Name}");
    }

    public static void LogReply(PacketAttribute command)
    {
        if (command.Name != null) LogServer($"[S]{command.Name}");
    }

    public static void Write(string str)
    {
        // Errors in this method are reported to the engine's log, which would call it again.
        if (_writing) return;
        _writing = true;
        try
        {
            var now = DateTime.Now;
            var name = Path.Combine(path, $"log-{now:yyyyMMdd}.txt");
            lock (Gate)
            {
                if (_today == null || name != _name || !File.Exists(name))
                {
                    Close();
                    Directory.CreateDirectory(path);
                    _today = new StreamWriter(new FileStream(name, FileMode.Append, FileAccess.Write,
                        FileShare.ReadWrite | FileShare.Delete)) { AutoFlush = true };
                    _name = name;
                }
                _today.Write($"[{now:s}] {str}\r\n");
            }
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Engine.Log.Error(error, "the client's log can't be written");
        }
        finally
        {
            _writing = false;
        }
    }

    /// <summary>Deletes logs and cached files that are older than two days. Saved chats are kept.</summary>
    public static void Clean()
    {
        var others = Directory.Exists(Host.Current.CacheFolder) ? Directory.GetFiles(Host.Current.CacheFolder) : [];
        foreach (var file in Files.Concat(others.Where(static file => file != XMLGenerater.path)))
        {
            try
            {
                if (DateTime.UtcNow - File.GetLastWriteTimeUtc(file) > TimeSpan.FromDays(2)) File.Delete(file);
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                Engine.Log.Error(error, "an old file can't be deleted");
            }
        }
    }

    /// <summary>Closes today's file. If the disk is full, the lines that couldn't be written are lost.</summary>
    private static void Close()
    {
        var file = _today;
        _today = null;
        try
        {
            file?.Dispose();
        }
        catch (IOException)
        {
        }
    }

    private static void WriteError(LogKind kind, string text, string stack)
    {
        if (kind == LogKind.Error) Write($"[error] {text}\n{stack}\n");
    }
}
