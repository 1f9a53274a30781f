namespace Server;

/// <summary>A kind of fish.</summary>
/// <param name="Worth">Payment for a catch, in stakes.</param>
/// <param name="Speed">The fish takes 500 / Speed seconds for each leg of its path.</param>
/// <param name="Often">Frequency in relation to the other kinds; 0 if the kind never comes by itself.</param>
/// <param name="School">The largest number that comes together.</param>
public sealed record Species(int Kind, int Worth, int Speed, int Often, int School = 1)
{
    public const int Kinds = 94;
    public const int SwellingKind = 67;
    public const int TorpedoFish = 45;
    public const int CandyFish = 58;
    public const int SuperBoss = 51;

    // Groups of fish for bonuses.
    public const int Small = 1;
    public const int Super = 5;

    /// <summary>The lowest payment in stakes, if a mini game decides; <see cref="Most"/> is the highest one.</summary>
    public int Least { get; init; } = Worth;
    public int Most { get; init; } = Worth;

    /// <summary>Fish that come by themselves: many small ones, few big ones.</summary>
    public static readonly Species[] Common =
    [
        new(0, 2, 42, 10, 9), new(1, 2, 44, 10, 8), new(2, 3, 40, 9, 7), new(3, 3, 38, 8, 6), new(4, 4, 38, 8, 6),
        new(5, 5, 36, 8, 5), new(6, 2, 46, 9, 10), new(7, 6, 32, 6, 3), new(8, 7, 34, 6, 3), new(9, 8, 38, 6, 4),
        new(10, 9, 34, 6, 3), new(11, 10, 28, 6, 2), new(12, 12, 30, 5, 2), new(13, 15, 30, 5, 2), new(14, 18, 36, 4),
        new(15, 20, 36, 4), new(16, 25, 38, 4), new(17, 30, 28, 4), new(18, 40, 30, 3), new(19, 60, 24, 3),
        new(20, 35, 30, 3), new(21, 120, 24, 2), new(22, 100, 28, 2), new(23, 150, 22, 1), new(25, 180, 22, 1), new(26, 50, 34, 3),
        new(28, 80, 24, 2), new(31, 200, 22, 1), new(32, 130, 26, 1), new(33, 110, 34, 1),

        // Fish on a turning plate, with tickets, and the one that swells when it is hit.
        new(24, 90, 26, 1), new(27, 70, 26, 1), new(29, 120, 26, 1), new(30, 140, 24, 1),
        new(59, 20, 26, 2), new(61, 40, 26, 1), new(SwellingKind, 100, 20, 1),

        // Fish with phone credit, a torpedo or a candy bomb; a gold tree; and half a cannon.
        new(42, 50, 28, 1), new(43, 70, 28, 1), new(44, 90, 28, 1), new(TorpedoFish, 150, 24, 1), new(CandyFish, 80, 26, 1), new(46, 150, 22, 1),
        new(68, 160, 24, 1),

        // Fish with a mini game. Their worth is what it pays on average.
        new(48, 130, 26, 1), new(66, 140, 26, 1), new(69, 11, 26, 1), new(70, 273, 24, 1),

        // Bombs, which take other fish with them.
        new(38, 60, 26, 1), new(40, 90, 24, 1), new(41, 120, 26, 1), new(47, 110, 24, 1),

        // Bosses.
        new(34, 300, 26, 1), new(35, 350, 24, 1), new(36, 400, 24, 1), new(37, 450, 26, 1), new(39, 500, 24, 1),
    ];

    /// <summary>Suit of the flower card that this fish drops: 1 is the crown, 0 means none.</summary>
    public int Flower => Kind is >= 71 and <= 75 ? Kind == 75 ? 1 : Kind - 69 : 0;

    /// <summary>The common fish, and those that drop flower cards, for rooms where these are collected.</summary>
    public static readonly Species[] WithFlowers =
    [
        .. Common, new(71, 12, 32, 5, 2), new(72, 12, 32, 5, 2), new(73, 12, 32, 5, 2), new(74, 12, 32, 5, 2), new(75, 40, 28, 2),
    ];

    public bool IsBomb => Kind is 38 or 40 or 41 or 47;

    public bool IsBoss => Kind is (>= 34 and <= 39) or >= 84 && !IsBomb;

    /// <summary>Whether the fish carries award tickets.</summary>
    public bool HasTickets => Kind is >= 59 and <= 65;

    /// <summary>Group for bonuses: 1 small, 2 big, 3 with a mini game or a bomb, 4 with tickets, 5 super.</summary>
    public int Group => HasTickets ? 4 : IsBomb || FishingTable.IsGame(Kind) ? 3 : Worth >= FishingTable.Super ? Super : Worth >= FishingTable.Big ? 2 : Small;

    /// <summary>Fish of the boss scene: few kinds, and often a boss.</summary>
    public static readonly Species[] BossScene =
    [
        .. Common.Where(s => s.Kind < 15), new(46, 150, 22, 2),
        .. Common.Where(s => s.IsBoss).Select(s => s with { Often = 4 }),
    ];

    /// <summary>Fish of the 3D levels.</summary>
    public static readonly Species[] Deep =
    [
        new(0, 2, 42, 10, 8), new(1, 3, 42, 9, 7), new(2, 4, 38, 9, 6), new(3, 5, 34, 6, 4), new(4, 6, 34, 5, 2),
        new(5, 7, 32, 6, 3), new(6, 2, 46, 10, 10), new(7, 8, 28, 4, 2), new(8, 8, 30, 5, 3), new(9, 9, 38, 6, 5),
        new(10, 9, 36, 6, 4), new(11, 10, 28, 5, 2), new(12, 12, 28, 4, 2), new(13, 15, 30, 4, 2), new(14, 18, 38, 3, 2),
        new(15, 20, 30, 3, 2), new(16, 25, 40, 3, 2), new(17, 30, 28, 3), new(18, 40, 28, 3, 2), new(19, 60, 22, 2),
        new(20, 160, 24, 2), new(21, 220, 22, 2), new(22, 190, 26, 2), new(23, 130, 20, 1), new(24, 180, 22, 1),
        new(25, 110, 24, 1), new(26, 50, 34, 2, 2), new(27, 70, 26, 1), new(28, 80, 24, 1), new(29, 60, 30, 1),
        new(30, 90, 28, 1), new(31, 200, 22, 1), new(59, 20, 28, 2), new(61, 40, 28, 1),

        // Fish with a mini game. Their worth is what it pays on average.
        new(66, 140, 26, 1) { Least = 30, Most = 799 }, new(69, 70, 26, 1) { Least = 20, Most = 120 },
        new(70, 177, 26, 1) { Least = 50, Most = 500 },

        // The super boss, which pays for hits as long as it is there.
        new(SuperBoss, -1, 14, 1),

        // The gods, bosses of the 3D levels.
        .. Enumerable.Range(84, 10).Select(kind => new Species(kind, 250 + ((kind - 84) * 30), 22, 1)),
    ];

    /// <summary>Fish that only the piranha horn brings: small piranhas, golden ones, their king, and other bosses.</summary>
    private static readonly Species[] OfHorn =
    [
        new(49, 20, 30, 0), new(50, 60, 30, 0), new(51, 200, 14, 0), new(52, 250, 14, 0), new(53, 260, 14, 0), new(54, 280, 14, 0),
        new(55, 300, 14, 0), new(56, 350, 14, 0), new(57, 400, 14, 0),
    ];

    private static readonly Species?[] ByKind = [.. Enumerable.Range(0, Kinds).Select(kind => WithFlowers.Concat(OfHorn).FirstOrDefault(s => s.Kind == kind))];
    private static readonly Species?[] DeepByKind = [.. Enumerable.Range(0, Kinds).Select(kind => Array.Find(Deep, s => s.Kind == kind))];

    /// <summary>The species of a kind. Kinds that only a tide or a call brings are worth 100.</summary>
    public static Species Of(int kind, bool deep = false) => (deep ? DeepByKind : ByKind).ElementAtOrDefault(kind) ?? new Species(kind, 100, 24, 0);
}
