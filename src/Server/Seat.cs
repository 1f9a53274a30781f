using Protocol;

namespace Server;

/// <summary>A player at a table. The seat waits a while for a player whose connection broke.</summary>
public sealed class Seat(Table table, ushort chair, Player player)
{
    public Table Table { get; } = table;
    public ushort Chair { get; } = chair;
    public Player Player { get; } = player;

    /// <summary>None while the player is away.</summary>
    public Connection? Connection { get; set; }

    /// <summary>The player's client has loaded the game and wants its packets.</summary>
    public bool IsReady { get; set; }

    /// <summary>It has been ready before: what it has at the table is as it left it.</summary>
    public bool HasPlayed { get; set; }

    /// <summary>What the player has won in the match room since he sat down; nothing anywhere else.</summary>
    public long? Round { get; set; }

    public TimeSpan AwaySince { get; set; }

    /// <summary>What the absent player was told last that he has.</summary>
    public long AwayGold { get; set; }

    public void Send(Record record) => Connection?.Send(record);

    public void Send(int main, int sub, Record? record = null) => Connection?.Send(main, sub, record);
}
