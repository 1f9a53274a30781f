using Protocol;

using static Protocol.CMD_User_Service;

namespace Server;

// Lucky bags (activity 152): there are two for each collecting game, and they raise its points for a day.
public sealed partial class ActivityCentre
{
    private const int BagGames = 4, FirstBag = 11;

    /// <summary>The small and the large bag: price in yuan, bonus to points in percent, and the value of its goods in relation to the price.</summary>
    private static readonly (int Price, int Percent, int Worth, (int Goods, int Count)[] Goods)[] LuckyBags =
    [
        (30, 5, 2, [(Goods.Gold.ID, 900_000), (Goods.Freeze.ID, 20), (Goods.CallFish.ID, 20)]),
        (68, 10, 3, [(Goods.Gold.ID, 2_400_000), (Goods.Rage.ID, 20), (Goods.SilverTorpedo.ID, 10)]),
    ];

    public static int PercentOf(int bag) => bag > 0 && bag <= LuckyBags.Length ? LuckyBags[bag - 1].Percent : 0;

    private static IEnumerable<(int ID, int Game, int Bag)> AllBags =>
        Enumerable.Range(0, BagGames * LuckyBags.Length).Select(i => (FirstBag + i, (i / LuckyBags.Length) + 1, (i % LuckyBags.Length) + 1));

    private static void ShowLuckyBags(Player player, CMD_GP_SendActivityUserInfo info) => info.OctopusGift = [.. AllBags.Select(one =>
    {
        var bag = LuckyBags[one.Bag - 1];
        var gift = new tagWalfareGift { wGiftID = (ushort)one.ID, nPayPrice = bag.Price, nSysPrice = bag.Worth, wItemCount = (ushort)bag.Goods.Length };
        foreach (var (i, (goods, count)) in bag.Goods.Index()) gift.GoodsInfo[i] = Offer.Item(goods, count);
        return gift;
    })];

    private static IEnumerable<Offer> LuckyBagOffers =>
        AllBags.Select(one =>
            new Offer(Sale.Pack, one.ID, LuckyBags[one.Bag - 1].Price, [.. LuckyBags[one.Bag - 1].Goods.Select(goods => Offer.Item(goods.Goods, goods.Count))])
    {
        Refuses = player => player.BagOf(one.Game).Bag > 0 ? "您已拥有福袋！" : null,
        Paid = player => player.LuckyBags[one.Game] = new(one.Bag, player.World.Now.AddDays(1)),
    });
}
