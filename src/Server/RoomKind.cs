namespace Server;

/// <summary>What a room offers.</summary>
/// <param name="Level">Its level, a thousand times the number of its picture; 0 for games without levels.</param>
/// <param name="MaxGun">The highest cannon multiple.</param>
/// <param name="MinGold">What a player has to bring.</param>
/// <param name="Game">Makes the game of one table.</param>
public sealed record RoomKind(ushort Kind, ushort Level, string Name, int MaxGun, long MinGold, Func<Table, TableGame> Game)
{
    public static readonly RoomKind[] All =
    [
        Fishing(1000, "新手海湾", 100, 0),
        Fishing(2000, "珊瑚浅滩", 1_000, 50_000),
        Fishing(3000, "沉船秘境", 5_000, 200_000),
        Fishing(4000, "深海峡谷", 10_000, 1_000_000),
        Fishing(5000, "龙宫禁地", 50_000, 5_000_000),
        Fishing(Room.Piranha, "食人鱼谷", 10_000, 100_000),
        Fishing(Room.PiranhaTables, "食人鱼巢", 10_000, 100_000),
        Fishing(Room.PiranhaTables, "鱼王深潭", 10_000, 100_000) with { Crowd = 3 },
        Fishing(6000, "立体浅海", 1_000, 0),
        Fishing(7000, "立体深海", 5_000, 200_000),
        Fishing(8000, "立体龙宫", 10_000, 1_000_000),
        Fishing(11000, "暴击浅海", 1_000, 0),
        Fishing(12000, "暴击深海", 5_000, 200_000),
        Fishing(13000, "暴击龙宫", 10_000, 1_000_000),
        Fishing(14000, "立体秘境", 10_000, 2_000_000),
        Fishing(15000, "立体禁地", 50_000, 5_000_000),
        Fishing(16000, "暴击禁地", 50_000, 5_000_000),
        new(Room.WhacMole, 200, "疯狂打地鼠", 0, 0, table => new WhacMoleTable(table)),
        Fishing(Room.Match, "积分赛场", 1_000, 0),
        Fishing(0, "红包渔场", 1_000, 0) with { Kind = Room.RedPacketFish },
        Fishing(0, "现金渔场", 100, 0) with { Kind = Room.CashFish, Unit = 160 },
        new(Room.Longhu, 0, "龙虎斗", 0, 0, table => new LonghuTable(table)),
    ];

    /// <summary>At least so many robots sit at each table that its lists show.</summary>
    public int Crowd { get; init; }

    /// <summary>Gold that its players see as one: in the cash room a hundredth of a red packet.</summary>
    public int Unit { get; init; } = 1;

    private static RoomKind Fishing(ushort level, string name, int maxGun, long minGold) =>
        new(Room.Fish, level, name, maxGun, minGold, table => new FishingTable(table));
}
