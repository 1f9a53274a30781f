using Protocol;

namespace Server;

/// <summary>What a torpedo brings, at a table as out of the bag.</summary>
public static class Torpedo
{
    /// <summary>The most that one can win, and its contest points, from bronze on.</summary>
    private static readonly (long Most, int Points)[] Kinds = [(1_000_000, 10), (1_500_000, 15), (2_500_000, 25), (5_000_000, 50), (10_000_000, 100)];

    public static bool Is(int item) => item is >= Goods.BronzeTorpedo.Item and <= Goods.NuclearTorpedo.Item;

    /// <summary>Uses them up and returns the gold that they have won.</summary>
    public static long Fire(Random luck, Player player, int item, int count)
    {
        player.Bag[item] -= count;
        player.Diary.Note(Deed.Torpedoes, count);
        player.Diary.Note(Deed.TorpedoPoints, count * Kinds[item - Goods.BronzeTorpedo.Item].Points);
        var gold = WithRune(player, Draw(luck, item, count));
        player.Gold += gold;
        return gold;
    }

    /// <summary>For what tables buy and sell one. Whoever wins more with it pays more, or he would only have to go on buying.</summary>
    public static long PriceFor(Player player, Item item) => WithRune(player, item.Gold);

    /// <summary>
    /// On average almost the price that all lists name, so that nobody gets rich by trading them: mostly a little less, now and
    /// then many times as much.
    /// </summary>
    public static long Draw(Random luck, int item, int count)
    {
        var (price, most) = (Item.Find(item)!.Gold, Kinds[item - Goods.BronzeTorpedo.Item].Most);
        var least = price * 9 / 10;
        var mean = price * 98 / 100;
        // The mean of a chance to the power of n is one in n + 1.
        var rarity = (double)(most - mean) / (mean - least);
        return count * (least + (long)((most - least) * Math.Pow(luck.NextDouble(), rarity)));
    }

    private static long WithRune(Player player, long gold) => gold + (gold * GloryRune.BonusOf(player, RunePower.Torpedoes) / 10_000);
}
