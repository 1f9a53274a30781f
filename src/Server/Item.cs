namespace Server;

/// <summary>Something that bags hold. Bags and shops number the same things apart.</summary>
/// <param name="ID">Its number in bags.</param>
/// <param name="Goods">Its number in shops, awards and mails.</param>
/// <param name="Price">Diamonds for one; 0 is not for sale.</param>
/// <param name="VIP">The VIP level that may buy it.</param>
/// <param name="Gold">What using it brings.</param>
public sealed record Item(int ID, int Goods, int Price, int VIP, long Gold, int AtStart)
{
    public const int GoldGoods = 1;
    public const int DiamondGoods = 2;
    public const int RedPacketGoods = 3;
    public const int NickNameCard = 138;
    public const int Ore = 120;

    public static readonly Item[] All =
    [
        new(100, 4, 0, 0, 10_000, 3),
        new(101, 5, 0, 0, 50_000, 2),
        new(102, 6, 0, 0, 100_000, 1),
        new(103, 7, 0, 0, 500_000, 0),
        new(104, 8, 0, 0, 1_000_000, 0),
        new(110, 9, 5, 2, 0, 20),
        new(111, 10, 2, 2, 0, 20),
        new(112, 11, 2, 2, 0, 20),
        new(113, 12, 20, 3, 0, 5),
        new(114, 13, 50, 5, 0, 2),
        // What activities are played with. Ore comes in three kinds.
        new(115, 14, 0, 0, 0, 12),
        new(116, 15, 0, 0, 0, 12),
        new(117, 16, 0, 0, 0, 12),
        new(118, 17, 0, 0, 0, 20),
        new(119, 18, 0, 0, 0, 20),
        new(Ore, 120, 0, 0, 0, 0),
        new(Ore + 1, 121, 0, 0, 0, 0),
        new(Ore + 2, 122, 0, 0, 0, 0),
        new(124, 24, 0, 0, 0, 15),
        new(125, 25, 0, 0, 0, 12),
        new(126, 26, 0, 0, 0, 12),
        new(127, 27, 0, 0, 0, 12),
        new(128, 28, 0, 0, 0, 10),
        new(129, 29, 0, 0, 0, 12),
        new(131, 31, 0, 0, 0, 10),
        new(132, 32, 0, 0, 0, 1),
        new(133, 33, 0, 0, 0, 1),
        new(134, 34, 0, 0, 0, 1),
        new(136, 36, 0, 0, 0, 12),
        new(137, 37, 0, 0, 0, 20),
        new(NickNameCard, 38, 1, 1, 0, 1),
        new(143, 43, 0, 0, 0, 12),
        new(144, 44, 0, 0, 0, 2),
        new(145, 45, 20, 1, 0, 5),
        new(146, 46, 1, 1, 0, 5),
    ];

    public static Item? OfGoods(int goods) => Array.Find(All, i => i.Goods == goods);

    public static Item? Find(int id) => Array.Find(All, i => i.ID == id);
}
