using System.Text.Json;
using Microsoft.Data.Sqlite;

namespace Server;

/// <summary>All players, in one SQLite file. Who was once loaded stays in memory, and every change is saved with the next tick.</summary>
public sealed class Accounts : IDisposable
{
    private readonly SqliteConnection _database;
    private readonly Dictionary<uint, Player> _loaded = [];
    private readonly Dictionary<uint, string> _saved = [];

    internal Accounts(string? file, World world)
    {
        World = world;
        if (file != null && Path.GetDirectoryName(Path.GetFullPath(file)) is { } folder) Directory.CreateDirectory(folder);
        _database = new SqliteConnection(new SqliteConnectionStringBuilder { DataSource = file ?? ":memory:", Pooling = false }.ToString());
        _database.Open();
        Run("CREATE TABLE IF NOT EXISTS player (id INTEGER PRIMARY KEY, account TEXT NOT NULL UNIQUE, state TEXT NOT NULL)");
    }

    internal World World { get; }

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
        using (var command = Command("SELECT id FROM player", []))
        using (var rows = command.ExecuteReader())
            while (rows.Read()) Find((uint)rows.GetInt64(0));
        return _loaded.Values;
    }

    public void Save()
    {
        foreach (var player in _loaded.Values)
        {
            var state = JsonSerializer.Serialize(player);
            if (_saved.GetValueOrDefault(player.UserID) == state) continue;
            Run("INSERT INTO player VALUES ($id, $account, $state) ON CONFLICT (id) DO UPDATE SET state = $state",
                ("$id", player.UserID), ("$account", player.Account), ("$state", state));
            _saved[player.UserID] = state;
        }
    }

    public void Dispose()
    {
        Save();
        _database.Dispose();
    }

    private Player? Load(string query, object key)
    {
        if (Scalar(query, ("$key", key)) is not string state) return null;
        var player = JsonSerializer.Deserialize<Player>(state)!;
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
