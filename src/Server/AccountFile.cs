using Microsoft.Data.Sqlite;

namespace Server;

/// <summary>
/// The file with the players. One program at a time has it. Whenever it is opened or closed whole, a copy is made, which takes
/// its place if it is damaged one day.
/// </summary>
internal sealed class AccountFile : IDisposable
{
    /// <summary>What SQLite keeps beside a file that was not closed.</summary>
    private static readonly string[] Companions = ["-journal", "-wal", "-shm"];

    private readonly string _file;

    /// <summary>Each world keeps its players in memory, and two would undo each other's deals.</summary>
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

    /// <summary>Where the damaged file lies now.</summary>
    public string? PutAside { get; private set; }

    /// <summary>The copy has taken its place; otherwise all players begin anew.</summary>
    public bool IsRestored { get; private set; }

    private string Copy => Path.ChangeExtension(_file, ".copy" + Path.GetExtension(_file));

    public static SqliteConnection Open(string file)
    {
        // A second is the least that can be said. Whoever holds the file for longer is told of, or waited for without holding up anybody.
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
            // Another program holds it; there is the copy of the start.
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
            // A full disk: the last copy stays.
            File.Delete(next);
        }
    }

    private void Replace()
    {
        var hasCopy = IsWhole(Copy);
        // The first start on a full disk leaves an empty file, in which nobody has ever played.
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
        // They would be made a part of the new file.
        foreach (var ending in Companions.Where(ending => File.Exists(_file + ending))) File.Move(_file + ending, aside + ending);
        return aside;
    }
}
