using System.Diagnostics;
using System.Text.Json;
using Microsoft.Data.Sqlite;
using SQLitePCL;

namespace Server;

/// <summary>All players, in one SQLite file. A player who was loaded stays in memory, and changes are saved every second.</summary>
public sealed class Accounts : IDisposable
{
    /// <summary>How long to wait for another program that blocks the file, when the last changes are saved.</summary>
    private static readonly TimeSpan ClosingTimeout = TimeSpan.FromSeconds(5);

    /// <summary>How long another program may block the file before the player is told that nothing is saved.</summary>
    private static readonly TimeSpan LongestBlock = TimeSpan.FromSeconds(10);

    private readonly AccountFile? _file;
    private readonly SqliteConnection _database;
    private readonly Action<string>? _log;
    private readonly Dictionary<uint, Player> _loaded = [];
    private readonly Dictionary<uint, string> _saved = [];
    private readonly HashSet<string> _toldOfDamage = [];
    private bool _hasFailed;
    private TimeSpan? _blockedSince;

    /// <exception cref="AccountsException">The file can't be used; nothing stays open.</exception>
    internal Accounts(string? file, World world, Action<string>? log = null)
    {
        World = world;
        _log = log;
        try
        {
            if (file != null) _file = new AccountFile(file);
            _database = AccountFile.Open(file ?? ":memory:");
            Run("CREATE TABLE IF NOT EXISTS player (id INTEGER PRIMARY KEY, account TEXT NOT NULL UNIQUE, state TEXT NOT NULL)");
            Run("CREATE TABLE IF NOT EXISTS damaged (id, account, state)");
            Run("CREATE TABLE IF NOT EXISTS replaced (id, account, state)");
            // In this mode, programs that read the file, such as a backup, don't block the server.
            Run("PRAGMA journal_mode = WAL");
            RestoreReadablePlayers();
        }
        catch (Exception error)
        {
            _database?.Dispose();
            _file?.Dispose();
            if (error is AccountsException || error is not (IOException or UnauthorizedAccessException or SqliteException)) throw;
            throw new AccountsException(file ?? "", AccountsException.ProblemOf(error), error);
        }
    }

    /// <summary>Raised if the players can't be saved, and again only after they could be saved in between.</summary>
    public event Action<AccountsProblem>? SavingFailed;

    internal World World { get; }

    /// <summary>Players who are back after their data could not be read, and whose accounts were begun anew since then.</summary>
    internal List<uint> Returned { get; } = [];

    /// <summary>Where a damaged file was moved; null if it wasn't damaged.</summary>
    public string? PutAside => _file?.PutAside;

    /// <summary>Whether a copy has replaced the damaged file. Otherwise all players start from scratch.</summary>
    public bool AreRestored => _file?.IsRestored == true;

    public Player? Find(uint userID) =>
        _loaded.GetValueOrDefault(userID) ?? Load("SELECT state FROM player WHERE id = $key", userID);

    public Player? Find(string account) => _loaded.Values.FirstOrDefault(player => player.Account == account) ?? Load("SELECT state FROM player WHERE account = $key", account);

    /// <summary>Finds a player by account, nickname, user id or game id, as entered on the console.</summary>
    public Player? FindByAnyName(string name) =>
        Find(name)
        ?? _loaded.Values.FirstOrDefault(p => p.NickName == name)
        ?? (uint.TryParse(name, out var id) ? Find(id) ?? FindByGameID(id) : null);

    public Player? FindByGameID(uint gameID)
    {
        var offset = new Player().GameID;
        return gameID > offset ? Find(gameID - offset) : null;
    }

    /// <summary>Creates a player. There must be no such account yet.</summary>
    public Player Create(string account, string password, string nickName)
    {
        var player = new Player { UserID = FreeID(account), Account = account, NickName = nickName };
        player.SetPassword(password);
        foreach (var item in Item.All) player.Bag[item.ID] = item.AtStart;
        Add(player);
        Save();
        return player;
    }

    /// <summary>Adds a player who was created or loaded.</summary>
    public Player Add(Player player)
    {
        player.MoveInto(World);
        return _loaded[player.UserID] = player;
    }

    /// <summary>Everybody who has an account, whether online or not.</summary>
    public IReadOnlyCollection<Player> All()
    {
        var ids = new List<uint>();
        using (var command = Command("SELECT id FROM player", []))
        using (var rows = command.ExecuteReader())
            while (rows.Read()) ids.Add((uint)rows.GetInt64(0));
        foreach (var id in ids) Find(id);
        return _loaded.Values;
    }

    /// <summary>
    /// Saves all changes or none: a gift from one player to another must never be saved with only one of them. Returns false if the changes
    /// have to wait for the next attempt.
    /// </summary>
    public bool Save()
    {
        var changed = _loaded.Values.Select(static player => (Player: player, State: JsonSerializer.Serialize(player)))
            .Where(one => _saved.GetValueOrDefault(one.Player.UserID) != one.State).ToList();
        if (changed.Count == 0) return true;
        try
        {
            if (!Write(changed))
            {
                _blockedSince ??= World.Age;
                if (World.Age - _blockedSince > LongestBlock) TellFailure(AccountsProblem.Held, "another program blocks the file");
                return false;
            }
        }
        catch (SqliteException error)
        {
            _blockedSince = null;
            TellFailure(AccountsException.ProblemOf(error), error.Message);
            return false;
        }
        (_hasFailed, _blockedSince) = (false, null);
        foreach (var (player, state) in changed) _saved[player.UserID] = state;
        return true;
    }

    private void TellFailure(AccountsProblem problem, string reason)
    {
        if (_hasFailed) return;
        _hasFailed = true;
        _log?.Invoke($"the players can't be saved: {reason}");
        SavingFailed?.Invoke(problem);
    }

    /// <summary>Returns true, but only once, if an account's player could not be read. After that, the account can be created again.</summary>
    public bool TellOfDamage(string account) =>
        Find(account) == null && Scalar("SELECT id FROM damaged WHERE account = $account", ("$account", account)) != null && _toldOfDamage.Add(account);

    public void Dispose()
    {
        var isSaved = Save();
        for (var waited = Stopwatch.StartNew(); !isSaved && _blockedSince != null && waited.Elapsed < ClosingTimeout; isSaved = Save()) Thread.Sleep(100);
        if (!isSaved) _log?.Invoke("the last changes of the players are lost");
        _database.Dispose();
        _file?.Dispose();
    }

    /// <summary>Returns false if another program is writing to the file, because the server must not wait for it.</summary>
    private bool Write(List<(Player Player, string State)> changed)
    {
        if (!Try("BEGIN IMMEDIATE")) return false;
        var isDone = false;
        try
        {
            foreach (var (player, state) in changed)
            {
                Run("INSERT INTO player VALUES ($id, $account, $state) ON CONFLICT (id) DO UPDATE SET state = $state",
                    ("$id", player.UserID), ("$account", player.Account), ("$state", state));
            }
            return isDone = Try("COMMIT");
        }
        finally
        {
            // Some errors have already ended the transaction.
            if (!isDone) raw.sqlite3_exec(_database.Handle, "ROLLBACK");
        }
    }

    private bool Try(string sql)
    {
        var result = raw.sqlite3_exec(_database.Handle, sql);
        if (result == raw.SQLITE_BUSY) return false;
        SqliteException.ThrowExceptionForRC(result, _database.Handle);
        return true;
    }

    /// <summary>The id for a new player. One who replaces a damaged player gets the same id, which friends and guilds refer to.</summary>
    private uint FreeID(string account)
    {
        if (Scalar("SELECT id FROM damaged WHERE account = $account", ("$account", account)) is long former && Find((uint)former) == null) return (uint)former;
        var last = (long)Scalar("SELECT MAX(COALESCE((SELECT MAX(id) FROM player), 0), COALESCE((SELECT MAX(id) FROM damaged), 0))")!;
        return Math.Max(Math.Max((uint)last, Neighbour.LastID), _loaded.Keys.DefaultIfEmpty().Max()) + 1;
    }

    /// <summary>
    /// Restores damaged players that this version of the program can read. They replace accounts that were created since then, which are
    /// kept in the table "replaced".
    /// </summary>
    private void RestoreReadablePlayers()
    {
        var readable = new List<long>();
        using (var command = Command("SELECT rowid, state FROM damaged", []))
        using (var rows = command.ExecuteReader())
            while (rows.Read())
                if (Read(rows.GetString(1), out _) != null) readable.Add(rows.GetInt64(0));
        foreach (var row in readable)
        {
            if (Scalar("SELECT player.id FROM player JOIN damaged USING (account) WHERE damaged.rowid = $row", ("$row", row)) is long replaced)
            {
                Run("INSERT INTO replaced SELECT * FROM player WHERE id = $id", ("$id", replaced));
                Returned.Add((uint)(long)Scalar("SELECT id FROM damaged WHERE rowid = $row", ("$row", row))!);
            }
            Run("INSERT OR REPLACE INTO player SELECT id, account, state FROM damaged WHERE rowid = $row", ("$row", row));
            Run("DELETE FROM damaged WHERE rowid = $row", ("$row", row));
        }
    }

    private static Player? Read(string state, out string problem)
    {
        problem = "";
        try
        {
            return JsonSerializer.Deserialize<Player>(state);
        }
        catch (JsonException error)
        {
            problem = error.Message;
            return null;
        }
    }

    private Player? Load(string query, object key)
    {
        if (Scalar(query, ("$key", key)) is not string state) return null;
        if (Read(state, out var problem) is not { } player)
        {
            _log?.Invoke($"the data of player {key} can't be read and is kept in the table \"damaged\": {problem}");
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
