using Protocol;

using static Protocol.CMD_User_Service;

namespace Server;

// Festivals 28 and 32: items that come with payments become rice dumplings, or are exchanged for goods.
public sealed partial class ActivityCentre
{
    private const int Rose = 143, Leaf = 132, GoldPerDumpling = 100_000, FewYuan = 10, MoreYuan = 20, YuanPerMissile = 100;

    /// <summary>Fortune cards are turned for payments. Each yuan adds as much to their pool as this number of stakes elsewhere.</summary>
    private const int YuanToPool = 4;

    /// <summary>Items for activities that no shop sells. They come with payments and daily tasks.</summary>
    private static readonly int[] Stakes = [Goods.Hammer.ID, Goods.CapsuleCard.ID, Goods.WheelTicket.ID, Goods.BlessingCard.ID, Goods.StarCoin.ID];

    /// <summary>Kinds of dumplings, with their multiple of the gold and their weight in the draw.</summary>
    public static readonly (string Name, int Multiple, int Weight)[] Dumplings =
    [
        ("白米粽", 4, 20), ("红枣粽", 5, 18), ("豆沙粽", 6, 16), ("蛋黄粽", 8, 14), ("鲜肉粽", 10, 11), ("腊味粽", 12, 8), ("八宝粽", 16, 6), ("鲍鱼粽", 22, 4), ("海参粽", 30, 2),
        ("龙王粽", 88, 1),
    ];

    private static readonly (int Price, (int Goods, int Count)[] Rewards)[] RoseTrades =
    [
        (1, [(Goods.Gold.ID, 12_000)]),
        (3, [(Goods.Gold.ID, 20_000), (Goods.BronzeTorpedo.ID, 2)]),
        (5, [(Goods.SilverTorpedo.ID, 1), (Goods.Freeze.ID, 2)]),
        (9, [(Goods.GoldTorpedo.ID, 1), (Goods.Diamond.ID, 5)]),
        (11, [(Goods.Gold.ID, 110_000), (Goods.Rage.ID, 1)]),
        (19, [(Goods.GoldTorpedo.ID, 2), (Goods.Diamond.ID, 20), (Goods.Freeze.ID, 3)]),
        (33, [(Goods.Gold.ID, 330_000), (Goods.Diamond.ID, 40), (Goods.Freeze.ID, 5)]),
        (52, [(Goods.PurpleTorpedo.ID, 1), (Goods.Diamond.ID, 52)]),
        (99, [(Goods.NuclearTorpedo.ID, 1), (Goods.Gold.ID, 99_000), (Goods.Diamond.ID, 99)]),
        (999, [(Goods.NuclearTorpedo.ID, 10), (Goods.Gold.ID, 990_000), (Goods.Diamond.ID, 999), (Goods.Rage.ID, 9)]),
    ];

    private CMD_GP_ActivityResult WrapDumplings(Player player, int count, int operation)
    {
        if (count is not (1 or 5) || Enumerable.Range(Leaf, 3).Any(item => player.Bag.GetValueOrDefault(item) < count)) return Refuse("材料不足！");
        for (var item = Leaf; item < Leaf + 3; item++) HallService.Spend(player, item, count);
        var kinds = Enumerable.Range(0, count).Select(_ => Prize.Draw(_random, [.. Dumplings.Select(kind => kind.Weight)])).ToArray();
        var result = Win(player, (Goods.Gold.ID, kinds.Sum(kind => (long)Dumplings[kind].Multiple * GoldPerDumpling)));
        foreach (var (i, kind) in kinds.Index()) result.wSecondRecordIndex[i] = (ushort)(kind + 1);
        return result;
    }

    private static void ShowDumplings(Player player, CMD_GP_SendActivityUserInfo info) => info.RicePudding = new()
    {
        szRicePudding = [.. Dumplings.Select(kind => kind.Name)],
        wMul = [.. Dumplings.Select(kind => (ushort)kind.Multiple)],
    };

    private static void ShowRoses(Player player, CMD_GP_SendActivityUserInfo info)
    {
        info.RoseChange = new() { nMyRoseCount = player.Bag.GetValueOrDefault(Rose) };
        foreach (var (i, (price, rewards)) in RoseTrades.Index())
        {
            var offer = info.RoseChange.RoeseChangeInfo[i];
            (offer.wChangeID, offer.wRoseCount, offer.wItemCount) = ((ushort)(i + 1), (ushort)price, (ushort)rewards.Length);
            foreach (var (j, (goods, count)) in rewards.Index()) offer.GoodsInfo[j] = Offer.Item(goods, count);
        }
    }

    private static CMD_GP_ActivityResult TradeRoses(Player player, int number, int operation) =>
        number < 1 || number > RoseTrades.Length || !HallService.Spend(player, Rose, RoseTrades[number - 1].Price) ? Refuse("您的玫瑰花不足！")
            : Win(player, RoseTrades[number - 1].Rewards.Select(reward => (reward.Goods, (long)reward.Count)));

    /// <summary>Items for activities that come with each payment. They come at once, because the player may have paid to go on playing.</summary>
    private IEnumerable<tagGoodsInfo> GiftsFor(Player player, decimal price)
    {
        Feed(Activities.FortuneCards, (int)Math.Min(price, 10_000) * YuanToPool);
        var (few, more, missiles) = (Full(FewYuan), Full(MoreYuan), Full(YuanPerMissile));
        if (few == 0) return [];
        server.Chat.Send(player, new() { Title = "充值赠礼", Text = "感谢您的支持！节日和活动中心的道具已经放入您的背包，祝您好运连连。" });
        var leaves = Enumerable.Range(0, more).GroupBy(_ => _random.Next(3), static (leaf, found) => Offer.Item(Leaf - 100 + leaf, found.Count()));
        tagGoodsInfo[] gifts = [Offer.Item(Goods.WishCard.ID, few), Offer.Item(Rose - 100, few), .. leaves, .. Stakes.Select(stake => Offer.Item(stake, Math.Max(1, more)))];
        return missiles > 0 ? [.. gifts, Offer.Item(Goods.NuclearTorpedo.ID, missiles)] : gifts;

        // Counts the full amounts that this payment has completed, so that small payments add up.
        int Full(int yuan) => (int)((player.Paid / yuan) - ((player.Paid - (long)Math.Ceiling(price)) / yuan));
    }
}
