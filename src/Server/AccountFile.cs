using Microsoft.Data.Sqlite;

namespace Server;

/// <summary>
/// The file with the players, which only one server can use at a time. A copy is made whenever it is opened or closed undamaged. If the
/// file is damaged later, the copy replaces it.
/// </summary>
internal sealed class AccountFile : IDisposable
{
    /// <summary>Endings of the files that SQLite keeps beside a database that was not closed.</summary>
    private static readonly string[] Companions = ["-journal", "-wal", "-shm"];

    private readonly string _file;

    /// <summary>Keeps other servers away. Each server has its players in memory, so two would overwrite each other's changes.</summary>
    private readonly FileStream _lock;

    public AccountFile(string file)
    {
        _file = file;
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(file))!);
        try
        {
            _lock = new FileStream(file + ".lock", FileMode.Create, FileAccess.Write, FileShare.None, 1, FileOptions.DeleteOnClose);
        }
        catch (IOException error) when (AccountsException.ProblemOf(error) == AccountsProblem.Held)
        {
            throw new AccountsException(file, AccountsProblem.InUse, error);
        }
        try
        {
            if (IsWhole(file)) KeepCopy();
            else if (Directory.Exists(file) || File.Exists(file)) Replace();
        }
        catch
        {
            _lock.Dispose();
            throw;
        }
    }

    /// <summary>Where the damaged file was moved; null if it wasn't damaged.</summary>
    public string? PutAside { get; private set; }

    /// <summary>Whether the copy has replaced the damaged file. Otherwise all players start from scratch.</summary>
    public bool IsRestored { get; private set; }

    private string Copy => Path.ChangeExtension(_file, ".copy" + Path.GetExtension(_file));

    public static SqliteConnection Open(string file)
    {
        // One second is the shortest timeout possible. Callers report a file that is blocked for longer, or try again later.
        var database = new SqliteConnection(new SqliteConnectionStringBuilder { DataSource = file, Pooling = false, DefaultTimeout = 1 }.ToString());
        try
        {
            database.Open();
        }
        catch
        {
            database.Dispose();
            throw;
        }
        return database;
    }

    public void Dispose()
    {
        try
        {
            if (IsWhole(_file)) KeepCopy();
        }
        catch (SqliteException)
        {
            // Another program blocks the file. The copy from the server's start remains.
        }
        _lock.Dispose();
    }

    private static bool IsWhole(string file)
    {
        const int Unknown = 1;
        const int Corrupt = 11;
        const int NoDatabase = 26;
        if (!File.Exists(file)) return false;
        try
        {
            using var database = Open(file);
            using var check = database.CreateCommand();
            check.CommandText = "SELECT id, account, state FROM player LIMIT 1";
            check.ExecuteScalar();
            check.CommandText = "PRAGMA quick_check(1)";
            return check.ExecuteScalar() is "ok";
        }
        catch (SqliteException error) when (error.SqliteErrorCode is Unknown or Corrupt or NoDatabase)
        {
            return false;
        }
    }

    private void KeepCopy()
    {
        var next = Copy + ".new";
        try
        {
            File.Copy(_file, next, overwrite: true);
            File.Move(next, Copy, overwrite: true);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // The disk is probably full. The last copy remains.
            File.Delete(next);
        }
    }

    private void Replace()
    {
        var hasCopy = IsWhole(Copy);
        // The first start on a full disk leaves an empty file, which needn't be kept.
        if (hasCopy || Directory.Exists(_file) || new FileInfo(_file).Length > 0) PutAside = MoveAway();
        if (!hasCopy) return;
        File.Copy(Copy, _file);
        IsRestored = true;
    }

    private string MoveAway()
    {
        var aside = Enumerable.Range(1, int.MaxValue).Select(number => Path.ChangeExtension(_file, $".damaged{(number == 1 ? "" : number)}{Path.GetExtension(_file)}"))
            .First(static name => !Path.Exists(name));
        if (Directory.Exists(_file)) Directory.Move(_file, aside);
        else File.Move(_file, aside);
        // SQLite would apply these files to the new database.
        foreach (var ending in Companions.Where(ending => File.Exists(_file + ending))) File.Move(_file + ending, aside + ending);
        return aside;
    }
}
