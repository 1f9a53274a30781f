using Protocol;

namespace Server;

/// <summary>A player's seat at a table. It is kept for a while if the player loses the connection.</summary>
public sealed class Seat(Table table, ushort chair, Player player)
{
    public Table Table { get; } = table;
    public ushort Chair { get; } = chair;
    public Player Player { get; } = player;

    /// <summary>The player's connection; null while it is lost.</summary>
    public Connection? Connection { get; set; }

    /// <summary>Whether the player's client has loaded the game and expects its packets.</summary>
    public bool IsReady { get; set; }

    /// <summary>Whether the client was ready before. Then the game continues with what the player left at the table.</summary>
    public bool HasPlayed { get; set; }

    /// <summary>Gold won in the current round of the match room; null in other rooms.</summary>
    public long? Round { get; set; }

    public TimeSpan AwaySince { get; set; }

    /// <summary>The gold that a player who is away was last told of.</summary>
    public long AwayGold { get; set; }

    public void Send(Record record) => Connection?.Send(record);

    public void Send(int main, int sub, Record? record = null) => Connection?.Send(main, sub, record);
}
