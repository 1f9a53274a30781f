using Client.Framework;
using static Protocol.CMD_FishServer;

namespace Client.Fishing.GameFish;

/// <summary>Rules of the private table that is about to be opened. Set by scripts.</summary>
public sealed class GameKind : Singleton<GameKind>
{
    public GameMold GameForm { get; set; }

    public int GameTime { get; set; }

    public int GameBullet { get; set; }

    /// <summary>Number of games in the match.</summary>
    public int GameCount { get; set; }

    /// <summary>Number of game points for one point of the final result.</summary>
    public int GameRotio { get; set; }

    public bool GamePoints { get; set; }

    public bool GameDouble { get; set; }

    public static GameKind GetSingleton() => Instance;

    /// <summary>Fills only the settings of the chosen form of match.</summary>
    internal CMD_C_GameTableSet Settings()
    {
        var settings = new CMD_C_GameTableSet { gameTableType = (int)GameForm };
        var (points, twice) = (Convert.ToByte(GamePoints), Convert.ToByte(GameDouble));
        if (GameForm == GameMold.Integral) settings.tableJfMathch = new() { nGameTime = GameTime, nGameNumber = GameCount, nSettlementScale = GameRotio };
        else if (GameForm == GameMold.Buttle)
            settings.tableBulletMatch = new() { nBulletNumber = GameBullet, nGameNumber = GameCount, blBase = points, blDouble = twice };
        else settings.tableTimeMatch = new() { nGameTime = GameTime, nGameNumber = GameCount, blBase = points, blDouble = twice };
        return settings;
    }
}
