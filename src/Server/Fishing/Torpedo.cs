using Protocol;

namespace Server;

/// <summary>What torpedoes cost and win, at a table or used from the bag.</summary>
public static class Torpedo
{
    /// <summary>The most gold that one torpedo can win, and its contest points, from bronze to nuclear.</summary>
    private static readonly (long Most, int Points)[] Kinds = [(1_000_000, 10), (1_500_000, 15), (2_500_000, 25), (5_000_000, 50), (10_000_000, 100)];

    public static bool Is(int item) => item is >= Goods.BronzeTorpedo.Item and <= Goods.NuclearTorpedo.Item;

    /// <summary>Uses up torpedoes and returns the gold that they have won.</summary>
    public static long Fire(Random luck, Player player, int item, int count)
    {
        player.Bag[item] -= count;
        player.Diary.Note(Deed.Torpedoes, count);
        player.Diary.Note(Deed.TorpedoPoints, count * Kinds[item - Goods.BronzeTorpedo.Item].Points);
        var gold = WithRune(player, Draw(luck, item, count));
        player.Gold += gold;
        return gold;
    }

    /// <summary>Gold that a torpedo wins on average: 90 % of its list price, so that not even the best rune makes a profit of buying and firing it.</summary>
    public static long MeanOf(int item) => Item.Find(item)!.Gold * 90 / 100;

    /// <summary>Gold that torpedoes win. Mostly it is a little less than their list price, and rarely many times as much.</summary>
    public static long Draw(Random luck, int item, int count)
    {
        var (price, most) = (Item.Find(item)!.Gold, Kinds[item - Goods.BronzeTorpedo.Item].Most);
        var least = price * 85 / 100;
        var mean = MeanOf(item);
        // The average of x to the power of n, with x between 0 and 1, is 1 / (n + 1).
        var rarity = (double)(most - mean) / (mean - least);
        return count * (least + (long)((most - least) * Math.Pow(luck.NextDouble(), rarity)));
    }

    private static long WithRune(Player player, long gold) => gold + (gold * GloryRune.BonusOf(player, RunePower.Torpedoes) / 10_000);
}
