/*
 * Places the coins and diamonds that scatter around a caught fish, and the coins that a torpedo
 * throws out. CoinDrop turns a fish's kind into a count through GlodCnt, turns the count into a
 * list through coinDropPoints, and returns the first points of that list. DiamondDrop does the
 * same from a count of 5 or 10, while TorpedoCoinDrop picks a whole row by tag. The results refer
 * to the shared static arrays without copying, so callers must treat them as read-only.
 */
using System.Numerics;

namespace Client.Tables;

public static partial class Define
{
    /// <summary>
    /// Serves the counts 2, 3 and 4 in coinDropPoints. Points are taken from the front, so their
    /// order matters: a count of 2 uses only (6, 6) and (62, -7).
    /// </summary>
    private static readonly Vector2[] Coins5 = [        new(6, 6), new(62, -7), new(-45, -31), new(-12, 40), new(-102, 10),];

    /// <summary>
    /// Serves count 5, which DiamondDrop asks for with kinds below 22. It then leaves out the last
    /// two points, (-26, 42) and (-10, 2).
    /// </summary>
    private static readonly Vector2[] Coins7 =
    [
        new(-94, 0), new(117, 0), new(23, 29), new(23, -25), new(71, -6), new(-26, 42),
        new(-10, 2),
    ];

    /// <summary>
    /// The first seven points also start Coins28 and the lists for 25 and 30, and all ten start
    /// Coins39, so moving a point here changes those layouts too.
    /// </summary>
    private static readonly Vector2[] Coins10 =
    [
        new(-70, 9), new(101, -15), new(23, 0), new(-30, 0), new(0, 26), new(51, 9),
        new(-63, -35), new(-142, -6), new(32, 45), new(32, -41),
    ];

    private static readonly Vector2[] Coins13 =
    [
        new(-70, 9), new(101, -15), new(23, 0), new(-30, 58), new(0, 26), new(51, 53),
        new(-63, -35), new(-142, -6), new(-126, 41), new(119, 25), new(76, 25), new(168, 25),
        new(-19, -21),
    ];

    private static readonly Vector2[] Coins15 =
    [
        new(-148, -40), new(0, -77), new(60, 35), new(-18, -36), new(122, -62), new(31, -6),
        new(-28, -12), new(-60, -26), new(-92, -59), new(94, -20), new(-118, 13), new(-58, 38),
        new(-105, -6), new(-105, -55), new(28, -37),
    ];

    /// <summary>
    /// Serves count 10, used by CoinDrop for kinds 0 and 1 and by DiamondDrop for kinds from 22 on.
    /// Both take only the first ten of the 18 points.
    /// </summary>
    private static readonly Vector2[] Coins18 =
    [
        new(-49, -54), new(-23, 29), new(76, 17), new(26, 59), new(40, -22), new(137, -31),
        new(-56, 43), new(-90, -20), new(16, -20), new(-140, -1), new(182, -1), new(122, -1),
        new(-190, -38), new(-189, 17), new(63, -81), new(20, -105), new(-118, -81), new(-3, -81),
    ];

    /// <summary>
    /// Serves the counts 11 and 12 directly, and 14 to 20 as the tail of Coins28.
    /// </summary>
    private static readonly Vector2[] Coins21 =
    [
        new(-49, -54), new(-105, 29), new(76, 38), new(26, 50), new(40, -22), new(97, -12),
        new(-56, -2), new(-90, -20), new(16, 101), new(-140, 77), new(-187, 47), new(-142, -15),
        new(-90, 56), new(-56, 81), new(127, 22), new(40, 27), new(-147, 44), new(-37, 110),
        new(88, 60), new(-23, 43), new(85, 1),
    ];

    /// <summary>
    /// Has exactly 23 points for key 23, so none can be removed without making a segment of that
    /// count fail.
    /// </summary>
    private static readonly Vector2[] Coins23 =
    [
        new(-49, -54), new(-129, -9), new(76, 17), new(26, 9), new(-18, -30), new(40, -22),
        new(137, -31), new(-56, -2), new(-90, -20), new(16, -53), new(-166, -39), new(-98, -71),
        new(19, -90), new(-129, -99), new(-57, 48), new(107, -101), new(-133, -65), new(-18, -145),
        new(26, -141), new(76, -53), new(-23, -91), new(-49, -124), new(154, -91),
    ];

    private static readonly Vector2[] Coins25 =
    [
        new(-148, 14), new(-93, 50), new(14, 3), new(-18, 35), new(122, -7), new(-28, -30),
        new(-132, -48), new(-58, 20), new(-139, -26), new(4, 58), new(47, -106), new(-65, -131),
        new(43, -63), new(78, -101), new(7, -54), new(60, -23), new(-93, -60), new(-64, -40),
        new(-186, -40), new(-93, -8), new(60, 13), new(-19, -19), new(104, -61), new(-28, -96),
        new(-132, -102),
    ];

    private static readonly Vector2[] Coins27 =
    [
        new(-49, -11), new(-23, 29), new(76, 17), new(26, -19), new(-24, -66), new(137, -31),
        new(137, 49), new(-90, -20), new(16, 74), new(-140, -1), new(182, -1), new(182, -84),
        new(-140, -84), new(16, -9), new(-90, -103), new(137, -34), new(137, -114), new(-24, -149),
        new(-85, -35), new(26, -102), new(76, -67), new(-23, -54), new(-49, -112), new(-49, 39),
        new(46, 56), new(-88, 64), new(26, -144),
    ];

    private static readonly Vector2[] Coins29 =
    [
        new(-49, 66), new(-23, 29), new(76, 17), new(26, 9), new(40, -63), new(137, -31),
        new(-77, -2), new(-90, -74), new(16, -94), new(-140, -1), new(169, 42), new(115, 59),
        new(-195, -38), new(-196, 39), new(118, 135), new(133, 101), new(-152, 76), new(-16, -18),
        new(-122, 23), new(-77, 46), new(137, 21), new(40, 44), new(-18, 68), new(26, 93),
        new(76, 93), new(-30, 106), new(-49, 145), new(-151, 142), new(-99, 111),
    ];

    /// <summary>
    /// Gives 7 + 21 = 28 points, shared by the counts 14, 16, 18 and 20. Static fields are
    /// initialized in textual order, so this must stay below Coins10 and Coins21, which would
    /// otherwise still be null.
    /// </summary>
    private static readonly Vector2[] Coins28 = [.. Coins10[..7], .. Coins21];
    private static readonly Vector2[] Coins39 = [.. Coins10, .. Coins29];

    /// <summary>Number of coins that a caught fish scatters, by kind.</summary>
    public static readonly int[] GlodCnt =
    [
        10, 10, 12, 12, 14, 14, 14, 16, 16, 16,
        18, 18, 18, 20, 20, 20, 25, 25, 25, 30,
        30, 30, 30, 30, 30, 35, 35, 35, 40, 40,
        40,
    ];

    /// <summary>Positions of the coins relative to the catch, by number of coins. A list may have more points than needed.</summary>
    public static readonly Dictionary<int, Vector2[]> coinDropPoints = new()
    {
        [2] = Coins5,
        [3] = Coins5,
        [4] = Coins5,
        [5] = Coins7,
        [7] = Coins10,
        [8] = Coins13,
        [9] = Coins15,
        [10] = Coins18,
        [11] = Coins21,
        [12] = Coins21,
        [14] = Coins28,
        [16] = Coins28,
        [18] = Coins28,
        [20] = Coins28,
        [23] = Coins23,
        [25] = [.. Coins10[..7], .. Coins25],
        [27] = Coins27,
        [29] = Coins29,
        [30] = [.. Coins10[..7], .. Coins29],
        [35] = Coins39,
        [40] = Coins39,
    };

    /// <summary>Landing points of a torpedo's coins relative to its hit, by torpedo tag - 4.</summary>
    public static readonly Vector2[][] boomCoinDropPoints = TorpedoCoins();

    /// <summary>Positions of the coins around a caught fish. Kinds above 22 scatter as many as kind 22.</summary>
    public static ArraySegment<Vector2> CoinDrop(int kind)
    {
        // Min limits the index only from above, so a negative kind has to be caught here or it
        // would index before the array.
        if (kind < 0)
            return [];
        // Kind 4 gives 14 coins; kind 30 is cut to 22 and gives 30.
        var count = GlodCnt[Math.Min(kind, 22)];
        // The segment's constructor throws if the list is shorter than the count, and the lookup
        // throws if the count is no key. A new value among the first 23 of GlodCnt therefore needs
        // a list with at least that many points. For 14, the result is seven points from Coins10
        // and the first seven from Coins21.
        return new(coinDropPoints[count], 0, count);
    }

    /// <summary>Positions of the diamonds around a caught fish.</summary>
    public static ArraySegment<Vector2> DiamondDrop(int kind)
    {
        // Negative kinds get five diamonds here, whereas CoinDrop gives them no coins.
        var count = kind < 22 ? 5 : 10;
        return new(coinDropPoints[count], 0, count);
    }

    /// <summary>Landing points of a torpedo's coins; empty for tags outside 4 to 8.</summary>
    public static Vector2[] TorpedoCoinDrop(int tag) =>
        tag - 4 is >= 0 and < 5 ? boomCoinDropPoints[tag - 4] : [];

    /// <summary>
    /// Builds the five rows for the tags 4 to 8, with 8, 10, 12, 14 and 16 points. It reads no
    /// other static field, so its place among the initializers doesn't matter.
    /// </summary>
    private static Vector2[][] TorpedoCoins()
    {
        // Kept as a local because the last two rows both use it: tag 7 as it is, and tag 8 with
        // two outer points added.
        Vector2[] fourteen =
        [
            new(-49, 66), new(-23, 29), new(76, 17), new(26, 9), new(-18, -30), new(40, -63),
            new(137, -31), new(-77, -2), new(-90, -74), new(16, -94), new(-140, -1), new(182, 42),
            new(122, 59), new(-190, -38),
        ];
        return
        [
            [
            new(-29, 38), new(83, 7), new(-10, -37), new(-87, 91), new(55, 74), new(74, -59),
            new(-60, -11), new(-120, 3),
            ],
            [
            new(-148, 14), new(-93, 50), new(60, 57), new(-18, 35), new(122, -7), new(31, -54),
            new(-28, -30), new(-132, -48), new(-76, 1), new(57, 2),
            ],
            [
            new(-49, -11), new(-23, 29), new(76, 17), new(26, -19), new(-85, 48), new(-24, -66),
            new(137, -31), new(137, 49), new(-90, -20), new(16, 74), new(-140, -1), new(182, -1),
            ],
            fourteen,
            [.. fourteen, new(-242, -38), new(204, -38)],
        ];
    }
}
