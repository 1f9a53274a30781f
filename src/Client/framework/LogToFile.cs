using Client.Hall;
using Engine;
using Protocol;

namespace Client.Boot;

/// <summary>The client's log: one file a day, in a folder of its own. Any thread may write; a full disk stops nobody.</summary>
public static class LogToFile
{
    private static readonly Lock Gate = new();

    [ThreadStatic]
    private static bool _writing;

    /// <summary>Stays open, as a table brings many packets a second.</summary>
    private static StreamWriter? _today;
    private static string _name = "";

    /// <summary>It and the cleaning know no other files.</summary>
    public static string path => Path.Combine(Host.Current.CacheFolder, "log");

    /// <summary>Not even today's is open when they are asked for.</summary>
    public static string[] Files
    {
        get
        {
            lock (Gate)
            {
                _today?.Dispose();
                _today = null;
            }
            return Directory.Exists(path) ? Directory.GetFiles(path, "log-*.txt") : [];
        }
    }

    /// <summary>From now on errors are written here, and what did not fit into a packet.</summary>
    public static void Listen()
    {
        Engine.Log.Written -= WriteError;
        Engine.Log.Written += WriteError;
        Fields.Log = Log;
    }

    /// <summary>One line; its words must hold no password, token or identity number.</summary>
    public static void Log(string message)
    {
        Engine.Log.Info(message);
        Write(message);
    }

    /// <summary>A request "[C]CMD_X.SUB_Y" or a reply "[S]…", never what they carry.</summary>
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
        // What goes wrong here is reported to the engine's log, which writes errors here.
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
                    _today?.Dispose();
                    _today = null;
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
            Engine.Log.Error(error, "the client log");
        }
        finally
        {
            _writing = false;
        }
    }

    /// <summary>Deletes what nobody has written to for two days: log files, and in the folder of the cache all but the chats.</summary>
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
                Engine.Log.Error(error, "an old file stays");
            }
        }
    }

    private static void WriteError(LogKind kind, string text, string stack)
    {
        if (kind == LogKind.Error) Write($"[error] {text}\n{stack}\n");
    }
}
