namespace Client.Games.GameWhacMole;

/// <summary>Constants for moles, scenes and seats.</summary>
internal static class WhacMoleDefine
{
    public const int HOLE_COUNT = Protocol.CMD_WhacMoleServer.HoleCount;
    public const int BossHoles = 7;

    /// <summary>Number of the hole in the boss's field where the boss is.</summary>
    public const int BossHole = 6;

    // Scenes.
    public const int Meadow = 0;
    public const int BoxScene = 1;
    public const int BossField = 2;

    // Seats in their order on the screen. The player's own seat is always the last.
    public const int Seats = Protocol.CMD_WhacMoleServer.Chairs;
    public const int Self = 3;

    // Kinds of moles with special effects.
    public const int King = 8;
    public const int Thunder = 10;
    public const int Dice = 11;
    public const int Bomb = 12;
    public const int Box = 13;
    public const int Boss = 14;

    /// <summary>Number of coins that fly out of the hole, by kind of mole.</summary>
    public static readonly int[] GlodCnt = [10, 10, 10, 12, 12, 14, 16, 18, 20, 22, 25, 28, 30, 35, 15];
}
