namespace Server;

/// <summary>A room and what it offers.</summary>
/// <param name="Level">The room's level. Its picture has a thousandth of this number. 0 for games without levels.</param>
/// <param name="MaxGun">The highest cannon multiple.</param>
/// <param name="MinGold">Gold that players need to sit down.</param>
/// <param name="Game">Creates the game for a table.</param>
public sealed record RoomKind(ushort Kind, ushort Level, string Name, int MaxGun, long MinGold, Func<Table, TableGame> Game)
{
    public static readonly RoomKind[] All =
    [
        Fishing(1000, "新手渔村", 100, 0),
        Fishing(2000, "珊瑚浅滩", 1_000, 50_000) with { Beside = Collection.Flowers, HasHorn = true },
        Fishing(3000, "沉船秘境", 5_000, 200_000) with { Beside = Collection.Boxes, HasHorn = true },
        Fishing(4000, "深海峡谷", 10_000, 1_000_000) with { Beside = Collection.Gems, HasHorn = true, HasFactors = true },
        Fishing(5000, "龙宫禁地", 50_000, 5_000_000) with { Beside = Collection.Dice, HasHorn = true },
        OfBosses(Room.Piranha, "大闹龙宫", 10_000, 100_000),
        OfBosses(Room.PiranhaTables, "群妖洞府", 10_000, 100_000),
        OfBosses(Room.PiranhaTables, "妖王深潭", 10_000, 100_000) with { Crowd = 3 },
        Deep(6000, "碧波浅海", 1_000, 0),
        Deep(7000, "幽蓝深海", 5_000, 200_000) with { Pig = PigPool.Silver, HasFactors = true },
        Deep(8000, "水晶龙宫", 10_000, 1_000_000) with { Pig = PigPool.Silver },
        Deep(11000, "惊涛浅海", 1_000, 0) with { Pig = PigPool.Silver, IsCritical = true, Stars = 1 },
        Deep(12000, "怒涛深海", 5_000, 200_000) with { Pig = PigPool.Silver, IsCritical = true },
        Deep(13000, "雷霆龙宫", 10_000, 1_000_000) with { Pig = PigPool.Silver, IsCritical = true },
        Deep(14000, "迷雾秘境", 10_000, 2_000_000) with { Pig = PigPool.Gold, Stars = 0 },
        Deep(15000, "远古禁地", 50_000, 5_000_000) with { Pig = PigPool.Gold, Stars = 0 },
        Deep(16000, "风暴禁地", 50_000, 5_000_000) with { Pig = PigPool.Gold, IsCritical = true, Stars = 0 },
        new(Room.WhacMole, 200, "疯狂打地鼠", 0, 0, table => new WhacMoleTable(table)),
        Fishing(Room.Match, "积分赛场", 1_000, 0) with { IsMatch = true },
        Fishing(0, "红包渔场", 1_000, 0) with { Kind = Room.RedPacketFish },
        Fishing(0, "现金渔场", 100, 0) with { Kind = Room.CashFish, Unit = 160 },
        new(Room.Longhu, 0, "龙虎斗", 0, 0, table => new LonghuTable(table)),
    ];

    /// <summary>The multiples that players can choose for their cannons: 1, 2, 5, 10 and so on, from a hundredth of the highest one.</summary>
    public int[] Multiples => [.. new[] { 1, 10, 100, 1_000, 10_000 }.SelectMany(static unit => new[] { unit, 2 * unit, 5 * unit })
        .Where(multiple => multiple * 100 >= MaxGun && multiple <= Math.Max(1, MaxGun))];

    /// <summary>The lowest number of robots at a table, where players choose one.</summary>
    public int Crowd { get; init; }

    /// <summary>Gold for one unit on the clients' displays. In the cash room, a unit is a hundredth of a red packet.</summary>
    public int Unit { get; init; } = 1;

    public Sea Sea { get; init; }

    /// <summary>The collecting game of the room, a constant of <see cref="Collection"/>; 0 for none.</summary>
    public byte Beside { get; init; }

    /// <summary>Whether players can call piranhas with a horn.</summary>
    public bool HasHorn { get; init; }

    /// <summary>Whether players can choose a factor for stakes and winnings.</summary>
    public bool HasFactors { get; init; }

    /// <summary>Whether players compete for points, in rounds.</summary>
    public bool IsMatch { get; init; }

    /// <summary>Whether catches can be critical hits, which pay more.</summary>
    public bool IsCritical { get; init; }

    /// <summary>Number of stars that shots can fill in a 3D room: the more, the better the draw. With 0, shots fill boxes instead.</summary>
    public int Stars { get; init; } = 3;

    /// <summary>The golden pig that catches can break open, a constant of <see cref="PigPool"/>; 0 for none.</summary>
    public byte Pig { get; init; }

    private static RoomKind Fishing(ushort level, string name, int maxGun, long minGold) =>
        new(Room.Fish, level, name, maxGun, minGold, table => new FishingTable(table));

    private static RoomKind Deep(ushort level, string name, int maxGun, long minGold) => Fishing(level, name, maxGun, minGold) with { Sea = Sea.Deep };

    private static RoomKind OfBosses(ushort level, string name, int maxGun, long minGold) =>
        Fishing(level, name, maxGun, minGold) with { Sea = Sea.Bosses, Beside = Collection.SeaBosses };
}
