/*
 * Lists the numbers of goods as constants and converts between goods ids and bag numbers. ItemOf
 * and OfItem calculate by ranges and never read the constants, so an entry's Item has to agree
 * with the range that its ID falls in. Converting an id below 100 with ItemOf and back with OfItem
 * returns the same id. The other direction is not one to one: OfItem turns both 105 and 110 into
 * 9, but ItemOf turns 9 only into 110.
 */
namespace Protocol;

/// <summary>
/// Ids of everything that players can own. ID is used in shops, awards and mails, Item in bags and at tables. Received is used
/// in the pop-up of received goods, where it differs from Item.
/// </summary>
public static class Goods
{
    /// <summary>
    /// ItemOf returns ids below 4 unchanged, so it gives 1 here and not the 0 of Received.
    /// </summary>
    public static class Gold { public const int ID = 1, Received = 0; }
    public static class Diamond { public const int ID = 2; }
    /// <summary>
    /// Received equals Diamond.ID, so a Received number must not be read as a goods id.
    /// </summary>
    public static class RedPacket { public const int ID = 3, Received = 2; }
    /// <summary>
    /// Ids 4 to 8 are 96 below their bag numbers: 4 + 96 = 100.
    /// </summary>
    public static class BronzeTorpedo { public const int ID = 4, Item = 100; }
    public static class SilverTorpedo { public const int ID = 5, Item = 101; }
    public static class GoldTorpedo { public const int ID = 6, Item = 102; }
    public static class PurpleTorpedo { public const int ID = 7, Item = 103; }
    public static class NuclearTorpedo { public const int ID = 8, Item = 104; }
    /// <summary>
    /// The distance changes to 101 for ids 9 to 18, which leaves 105 to 109 without an entry: 9 +
    /// 101 = 110.
    /// </summary>
    public static class Freeze { public const int ID = 9, Item = 110; }
    public static class CallFish { public const int ID = 10, Item = 111; }
    public static class LockFish { public const int ID = 11, Item = 112; }
    public static class Rage { public const int ID = 12, Item = 113; }
    public static class CallSuperFish { public const int ID = 13, Item = 114; }
    public static class DragonSword { public const int ID = 14, Item = 115; }
    public static class LuckyCoin { public const int ID = 15, Item = 116; }
    public static class Spatula { public const int ID = 16, Item = 117; }
    public static class Silver { public const int ID = 17, Item = 118; }
    public static class Pickaxe { public const int ID = 18, Item = 119; }
    /// <summary>
    /// From id 20 to 50 the distance is 100, so ItemOf gives 120 here although no Item is declared.
    /// Id 19 is returned unchanged.
    /// </summary>
    public static class MoonCake { public const int ID = 20; }
    public static class Bunting { public const int ID = 21; }
    public static class CandyBomb { public const int ID = 22; }
    public static class Hammer { public const int ID = 24, Item = 124; }
    public static class CapsuleCard { public const int ID = 25, Item = 125; }
    public static class WheelTicket { public const int ID = 26, Item = 126; }
    public static class BlessingCard { public const int ID = 27, Item = 127; }
    public static class Pearl { public const int ID = 28, Item = 128; }
    public static class StarCoin { public const int ID = 29, Item = 129; }
    public static class BeastQuota { public const int ID = 31, Item = 131; }
    public static class Leaf { public const int ID = 32, Item = 132; }
    public static class Rice { public const int ID = 33, Item = 133; }
    public static class Straw { public const int ID = 34, Item = 134; }
    public static class Bait { public const int ID = 36, Item = 136; }
    public static class Marble { public const int ID = 37, Item = 137; }
    public static class NickNameCard { public const int ID = 38, Item = 138; }
    public static class Rose { public const int ID = 43, Item = 143; }
    public static class WishCard { public const int ID = 44, Item = 144; }
    public static class Scatter { public const int ID = 45, Item = 145; }
    /// <summary>
    /// ItemOf stops adding 100 after id 50, while OfItem subtracts it up to 199: 151 becomes 51,
    /// but 51 stays 51.
    /// </summary>
    public static class CallSeaGod { public const int ID = 46, Item = 146; }

    /// <summary>Converts a goods id into the number that bags use.</summary>
    public static int ItemOf(int id) => id switch
    {
        < 4 or 19 or > 50 => id,
        <= 8 => id + 96,
        <= 18 => id + 101,
        _ => id + 100,
    };

    /// <summary>Converts the number that bags use into a goods id.</summary>
    public static int OfItem(int item) => item switch
    {
        < 100 or >= 200 => item,
        <= 105 => item - 96,
        <= 109 => item - 100,
        <= 119 => item - 101,
        _ => item - 100,
    };
}
