namespace Server;

/// <summary>A prize that can be drawn.</summary>
/// <param name="Weight">Chance of this prize in relation to the others.</param>
public readonly record struct Prize(int Goods, int Count, int Weight)
{
    /// <summary>Value of a diamond in gold. Skills are valued by their price in diamonds.</summary>
    private const int GoldPerDiamond = 1_600;

    public double Worth => Count * (double)(Goods switch
    {
        Protocol.Goods.Gold.ID => 1,
        Protocol.Goods.Diamond.ID => GoldPerDiamond,
        Protocol.Goods.RedPacket.ID => HallService.GoldPerTicket,
        >= Item.Ore and < Item.Ore + 3 => ActivityCentre.OrePrices[Goods - Item.Ore],
        _ => Item.OfGoods(Goods) is { } item ? Math.Max(item.Gold, item.Price * GoldPerDiamond) : 0,
    });

    /// <summary>Draws a prize and returns its index.</summary>
    public static int Draw(Random random, IReadOnlyList<Prize> prizes) => Draw(random, [.. prizes.Select(prize => prize.Weight)]);

    public static int Draw(Random random, int[] weights)
    {
        var rest = random.Next(weights.Sum());
        return Array.FindIndex(weights, weight => (rest -= weight) < 0);
    }

    /// <summary>Average value of a draw, in gold.</summary>
    public static double MeanOf(IReadOnlyList<Prize> prizes) => prizes.Sum(prize => prize.Worth * prize.Weight) / prizes.Sum(prize => prize.Weight);
}
