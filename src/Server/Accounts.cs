using System.Text.Json;
using Microsoft.Data.Sqlite;

namespace Server;

/// <summary>All players, in one SQLite file. Who was once loaded stays in memory, and every change is saved with the next tick.</summary>
public sealed class Accounts : IDisposable
{
    private readonly SqliteConnection _database;

    /// <summary>Held as long as the file is ours: each world keeps its players in memory, and two would undo each other's deals.</summary>
    private readonly FileStream? _lock;
    private readonly Action<string>? _log;
    private readonly Dictionary<uint, Player> _loaded = [];
    private readonly Dictionary<uint, string> _saved = [];

    internal Accounts(string? file, World world, Action<string>? log = null)
    {
        World = world;
        _log = log;
        if (file != null && Path.GetDirectoryName(Path.GetFullPath(file)) is { } folder) Directory.CreateDirectory(folder);
        if (file != null) _lock = Claim(file);
        if (file != null && (Directory.Exists(file) || (File.Exists(file) && !IsWhole(file)))) PutAside = MoveAway(file);
        _database = Open(file ?? ":memory:");
        Run("CREATE TABLE IF NOT EXISTS player (id INTEGER PRIMARY KEY, account TEXT NOT NULL UNIQUE, state TEXT NOT NULL)");
    }

    internal World World { get; }

    /// <summary>Where a damaged file lies now; all players begin anew.</summary>
    public string? PutAside { get; }

    public Player? Find(uint userID) =>
        _loaded.GetValueOrDefault(userID) ?? Load("SELECT state FROM player WHERE id = $key", userID);

    public Player? Find(string account) => Load("SELECT state FROM player WHERE account = $key", account);

    /// <summary>By account, nickname, user id or game id: as a person at the console names somebody.</summary>
    public Player? FindByAnyName(string name) =>
        Find(name)
        ?? _loaded.Values.FirstOrDefault(p => p.NickName == name)
        ?? (uint.TryParse(name, out var id) ? Find(id) ?? FindByGameID(id) : null);

    public Player? FindByGameID(uint gameID)
    {
        var offset = new Player().GameID;
        return gameID > offset ? Find(gameID - offset) : null;
    }

    /// <summary>A new player; the account must be free.</summary>
    public Player Create(string account, string password, string nickName)
    {
        var last = (long)Scalar($"SELECT MAX({Neighbour.LastID}, COALESCE(MAX(id), 0)) FROM player")!;
        var player = new Player { UserID = (uint)last + 1, Account = account, NickName = nickName };
        player.SetPassword(password);
        foreach (var item in Item.All) player.Bag[item.ID] = item.AtStart;
        Add(player);
        Save();
        return player;
    }

    /// <summary>Puts somebody into the world.</summary>
    public Player Add(Player player)
    {
        player.MoveInto(World);
        return _loaded[player.UserID] = player;
    }

    /// <summary>Everybody who was ever here.</summary>
    public IReadOnlyCollection<Player> All()
    {
        var ids = new List<uint>();
        using (var command = Command("SELECT id FROM player", []))
        using (var rows = command.ExecuteReader())
            while (rows.Read()) ids.Add((uint)rows.GetInt64(0));
        foreach (var id in ids) Find(id);
        return _loaded.Values;
    }

    /// <summary>All changes or none: what one player gives another is never with both, or with neither.</summary>
    public void Save()
    {
        var changed = _loaded.Values.Select(static player => (Player: player, State: JsonSerializer.Serialize(player)))
            .Where(one => _saved.GetValueOrDefault(one.Player.UserID) != one.State).ToList();
        if (changed.Count == 0) return;
        using (var transaction = _database.BeginTransaction())
        {
            foreach (var (player, state) in changed)
            {
                Run("INSERT INTO player VALUES ($id, $account, $state) ON CONFLICT (id) DO UPDATE SET state = $state",
                    ("$id", player.UserID), ("$account", player.Account), ("$state", state));
            }
            transaction.Commit();
        }
        foreach (var (player, state) in changed) _saved[player.UserID] = state;
    }

    /// <summary>A full disk does not keep it from being closed.</summary>
    public void Dispose()
    {
        try
        {
            Save();
        }
        catch (SqliteException error)
        {
            _log?.Invoke($"the last changes of the players could not be saved: {error.Message}");
        }
        _database.Dispose();
        _lock?.Dispose();
    }

    private static FileStream Claim(string file)
    {
        try
        {
            return new FileStream(file + ".lock", FileMode.Create, FileAccess.Write, FileShare.None, 1, FileOptions.DeleteOnClose);
        }
        catch (IOException error) when (error is not (DirectoryNotFoundException or PathTooLongException))
        {
            throw new WorldInUseException(file, error);
        }
    }

    private static SqliteConnection Open(string file)
    {
        var database = new SqliteConnection(new SqliteConnectionStringBuilder { DataSource = file, Pooling = false }.ToString());
        database.Open();
        return database;
    }

    private static bool IsWhole(string file)
    {
        const int Corrupt = 11;
        const int NoDatabase = 26;
        try
        {
            using var database = Open(file);
            using var check = database.CreateCommand();
            check.CommandText = "PRAGMA quick_check(1)";
            return check.ExecuteScalar() is "ok";
        }
        catch (SqliteException error) when (error.SqliteErrorCode is Corrupt or NoDatabase)
        {
            return false;
        }
    }

    private static string MoveAway(string file)
    {
        var aside = Path.ChangeExtension(file, ".damaged" + Path.GetExtension(file));
        if (Directory.Exists(file))
        {
            if (!Directory.Exists(aside)) Directory.Move(file, aside);
            return aside;
        }
        File.Move(file, aside, overwrite: true);
        // The changes that it had not finished would be made to the new file.
        if (File.Exists(file + "-journal")) File.Move(file + "-journal", aside + "-journal", overwrite: true);
        return aside;
    }

    private Player? Load(string query, object key)
    {
        if (Scalar(query, ("$key", key)) is not string state) return null;
        Player player;
        try
        {
            player = JsonSerializer.Deserialize<Player>(state)!;
        }
        catch (JsonException error)
        {
            _log?.Invoke($"player {key} cannot be read and is put aside: {error.Message}");
            Run("CREATE TABLE IF NOT EXISTS damaged (id, account, state)");
            Run("INSERT INTO damaged SELECT * FROM player WHERE state = $state", ("$state", state));
            Run("DELETE FROM player WHERE state = $state", ("$state", state));
            return null;
        }
        if (_loaded.TryGetValue(player.UserID, out var known)) return known;
        _saved[player.UserID] = state;
        return Add(player);
    }

    private object? Scalar(string sql, params (string Name, object Value)[] values)
    {
        using var command = Command(sql, values);
        return command.ExecuteScalar();
    }

    private void Run(string sql, params (string Name, object Value)[] values)
    {
        using var command = Command(sql, values);
        command.ExecuteNonQuery();
    }

    private SqliteCommand Command(string sql, (string Name, object Value)[] values)
    {
        var command = _database.CreateCommand();
        command.CommandText = sql;
        foreach (var (name, value) in values) command.Parameters.AddWithValue(name, value);
        return command;
    }
}
