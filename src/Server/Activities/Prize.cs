namespace Server;

/// <summary>Something that a draw can bring.</summary>
/// <param name="Weight">Its part of the chances.</param>
public readonly record struct Prize(int Goods, int Count, int Weight)
{
    /// <summary>What diamonds, torpedoes and skills would cost in gold.</summary>
    private const int GoldPerDiamond = 1_600;

    public double Worth => Count * (double)(Goods switch
    {
        Protocol.Goods.Gold.ID => 1,
        Protocol.Goods.Diamond.ID => GoldPerDiamond,
        Protocol.Goods.RedPacket.ID => HallService.GoldPerTicket,
        >= Item.Ore and < Item.Ore + 3 => ActivityCentre.OrePrices[Goods - Item.Ore],
        _ => Item.OfGoods(Goods) is { } item ? Math.Max(item.Gold, item.Price * GoldPerDiamond) : 0,
    });

    /// <summary>The place of the prize that is drawn.</summary>
    public static int Draw(Random random, IReadOnlyList<Prize> prizes) => Draw(random, [.. prizes.Select(prize => prize.Weight)]);

    public static int Draw(Random random, int[] weights)
    {
        var rest = random.Next(weights.Sum());
        return Array.FindIndex(weights, weight => (rest -= weight) < 0);
    }

    /// <summary>What a draw brings in the long run, in gold.</summary>
    public static double MeanOf(IReadOnlyList<Prize> prizes) => prizes.Sum(prize => prize.Worth * prize.Weight) / prizes.Sum(prize => prize.Weight);
}
