using System.Numerics;

namespace Client.Tables.Fish3D;

public static partial class Define
{
    /// <summary>Number of coins that a caught fish scatters, by kind.</summary>
    public static readonly int[] GlodCnt =
    [
        5, 5, 7, 7, 7, 10, 10, 13, 13, 13,
        13, 15, 15, 15, 15, 18, 18, 18, 21, 23,
        15, 21, 21, 21, 15, 15, 15, 15, 21, 23,
        25, 15, 15, 15, 15, 25, 15, 15, 15, 15,
        25, 15, 15, 15, 15, 25, 15, 15, 15, 15,
        25, 15, 15, 15, 15, 25, 15, 15, 15, 0,
        0, 0, 0, 0, 0, 0, 0, 0, 0, 0,
        0, 15, 15, 15, 15, 25, 15, 15, 15, 15,
        15, 25, 15, 15, 15, 15, 15, 15, 15, 15,
        15, 15, 15, 15, 15, 15, 15, 15, 15, 15,
    ];

    /// <summary>Positions of the coins relative to the catch, by number of coins.</summary>
    public static readonly Dictionary<int, Vector2[]> coinDropPoints = new()
    {
        [5] = Tables.Define.coinDropPoints[2],
        [7] = Tables.Define.coinDropPoints[5],
        [10] = Tables.Define.coinDropPoints[7],
        [13] = Tables.Define.coinDropPoints[8],
        [15] = Tables.Define.coinDropPoints[9],
        [18] = Tables.Define.coinDropPoints[10],
        [21] = Tables.Define.coinDropPoints[11],
        [23] = Tables.Define.coinDropPoints[23],
        [25] = Tables.Define.coinDropPoints[25][^25..],
        [27] = Tables.Define.coinDropPoints[27],
        [29] = Tables.Define.coinDropPoints[29],
        [30] = [.. Tables.Define.coinDropPoints[29], new(-101, 115)],
    };

    public static readonly Vector2[][] boomCoinDropPoints = Tables.Define.boomCoinDropPoints;

    /// <summary>Positions of the coins around a caught fish; empty for kinds that scatter none.</summary>
    public static Vector2[] CoinDrop(int kind) =>
        kind >= 0 && kind < GlodCnt.Length ? coinDropPoints.GetValueOrDefault(GlodCnt[kind], []) : [];
}
