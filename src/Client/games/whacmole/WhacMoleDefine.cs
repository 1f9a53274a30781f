namespace Client.Games.GameWhacMole;

/// <summary>What is fixed about moles, scenes and seats.</summary>
internal static class WhacMoleDefine
{
    public const int HOLE_COUNT = Protocol.CMD_WhacMoleServer.HoleCount;
    public const int BossHoles = 7;

    /// <summary>The boss's own hole in his field.</summary>
    public const int BossHole = 6;

    // Scenes.
    public const int Meadow = 0;
    public const int BoxScene = 1;
    public const int BossField = 2;

    // Seats as they are shown; the own one is always the last.
    public const int Seats = Protocol.CMD_WhacMoleServer.Chairs;
    public const int Self = 3;

    // Moles that do more than pay.
    public const int King = 8;
    public const int Thunder = 10;
    public const int Dice = 11;
    public const int Bomb = 12;
    public const int Box = 13;
    public const int Boss = 14;

    /// <summary>How many coins fly for each mole.</summary>
    public static readonly int[] GlodCnt = [10, 10, 10, 12, 12, 14, 16, 18, 20, 22, 25, 28, 30, 35, 15];
}
