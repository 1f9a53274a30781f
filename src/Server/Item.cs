using static Protocol.Goods;

namespace Server;

/// <summary>An item that players keep in their bags. Bags and shops use different ids for the same item.</summary>
/// <param name="ID">The id in bags.</param>
/// <param name="Price">Price in diamonds; 0 if it is not for sale.</param>
/// <param name="VIP">The VIP level needed to buy it.</param>
/// <param name="Gold">List price of a torpedo in gold; 0 for other items.</param>
public sealed record Item(int ID, int Price, int VIP, long Gold, int AtStart)
{
    public const int Ore = 120;

    public static readonly Item[] All =
    [
        new(BronzeTorpedo.Item, 0, 0, 10_000, 3),
        new(SilverTorpedo.Item, 0, 0, 50_000, 2),
        new(GoldTorpedo.Item, 0, 0, 100_000, 1),
        new(PurpleTorpedo.Item, 0, 0, 500_000, 0),
        new(NuclearTorpedo.Item, 0, 0, 1_000_000, 0),
        new(Freeze.Item, 5, 2, 0, 20),
        new(CallFish.Item, 2, 2, 0, 20),
        new(LockFish.Item, 2, 2, 0, 20),
        new(Rage.Item, 20, 3, 0, 5),
        new(CallSuperFish.Item, 50, 5, 0, 2),
        // Items for activities. There are three kinds of ore.
        new(DragonSword.Item, 0, 0, 0, 12),
        new(LuckyCoin.Item, 0, 0, 0, 12),
        new(Spatula.Item, 0, 0, 0, 12),
        new(Silver.Item, 0, 0, 0, 20),
        new(Pickaxe.Item, 0, 0, 0, 20),
        new(Ore, 0, 0, 0, 0),
        new(Ore + 1, 0, 0, 0, 0),
        new(Ore + 2, 0, 0, 0, 0),
        new(Hammer.Item, 0, 0, 0, 15),
        new(CapsuleCard.Item, 0, 0, 0, 12),
        new(WheelTicket.Item, 0, 0, 0, 12),
        new(BlessingCard.Item, 0, 0, 0, 12),
        new(Pearl.Item, 0, 0, 0, 10),
        new(StarCoin.Item, 0, 0, 0, 12),
        new(BeastQuota.Item, 0, 0, 0, 10),
        new(Leaf.Item, 0, 0, 0, 1),
        new(Rice.Item, 0, 0, 0, 1),
        new(Straw.Item, 0, 0, 0, 1),
        new(Bait.Item, 0, 0, 0, 12),
        new(Marble.Item, 0, 0, 0, 20),
        new(NickNameCard.Item, 1, 1, 0, 1),
        new(Rose.Item, 0, 0, 0, 12),
        new(WishCard.Item, 0, 0, 0, 2),
        new(Scatter.Item, 20, 1, 0, 5),
        // Not for diamonds: clients would offer it for a single one. The shop sells it for money.
        new(CallSeaGod.Item, 0, 0, 0, 5),
    ];

    /// <summary>The id in shops, awards and letters. Ore has the same id everywhere.</summary>
    public int Goods => ID is >= Ore and < Ore + 3 ? ID : Protocol.Goods.OfItem(ID);

    public static Item? OfGoods(int goods) => Array.Find(All, i => i.Goods == goods);

    public static Item? Find(int id) => Array.Find(All, i => i.ID == id);
}
