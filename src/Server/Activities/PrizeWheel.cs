/*
 * Sells turns at a weighted draw. Register answers anybody who asks for the price and prizes, and
 * hands turns to Turn, which charges, draws, pays out and replies. Clients know a prize by its
 * place in Prizes, which ItemOf sends as the index.
 */
using Protocol;
using static Protocol.CMD_User_Service;

namespace Server;

/// <summary>A wheel with six prizes, which players turn for gold or for red packets.</summary>
internal sealed class PrizeWheel(PracticeServer server)
{
    public const int Price = 50_000;

    /// <summary>Price of a turn in red packets, which are worth as much as the price in gold.</summary>
    private const float RedPacketPrice = 3;

    /// <summary>
    /// The weights add up to 1,127, so the 888,000 gold has a chance of 7 in 1,127, about 0.6%. A
    /// roll of 500 passes the first prize (500 - 490 = 10) and stops at the second, as 10 &lt; 280.
    /// </summary>
    public static readonly Prize[] Prizes =
    [
        new(Goods.Gold.ID, 20_000, 490), new(Goods.BronzeTorpedo.ID, 3, 280), new(Goods.RedPacket.ID, 5, 120), new(Goods.Gold.ID, 66_000, 140),
        new(Goods.GoldTorpedo.ID, 1, 90), new(Goods.Gold.ID, 888_000, 7),
    ];

    private readonly Random _random = server.World.Luck();

    public void Register(Handlers handlers)
    {
        handlers.OnAnybody<CMD_GP_LoadPrizeConfig>((from, _) => from.Send(new CMD_GP_PrizeConfig
        {
            lChargeScore = Price, fChargeRedPacket = RedPacketPrice, PrizeItem = [.. Prizes.Select((_, i) => ItemOf(i))],
        }));
        handlers.On<CMD_GP_LuckyDrawStart>(Turn);
    }

    private static tagPrizeItem ItemOf(int place) => new()
    {
        cbPrizeIndex = (byte)place,
        cbPrizeType = (byte)(Prizes[place].Goods switch { Goods.Gold.ID => 0, Goods.RedPacket.ID => 2, var goods => Item.OfGoods(goods)!.ID }),
        lPrizeQuota = Prizes[place].Count,
    };

    /// <summary>
    /// Any fee type but 0 means red packets. A refused turn costs nothing, and the reply is built
    /// last so that its balances include price and prize.
    /// </summary>
    private Record Turn(Player player, CMD_GP_LuckyDrawStart request)
    {
        var forGold = request.dwFeeType == 0;
        if (forGold ? player.Gold < Price : player.RedPackets < RedPacketPrice)
            return new CMD_GP_OperateFailure { lResultCode = 1, szDescribeString = forGold ? "金币数量不足。" : "红包数量不足" };
        if (forGold) player.Gold -= Price;
        else player.RedPackets -= RedPacketPrice;
        var place = Prize.Draw(_random, Prizes);
        player.Earn(Prizes[place].Goods, Prizes[place].Count);
        return new CMD_GP_LuckyDrawResult { bWined = true, lUserScore = player.Gold, dUserRedPacket = player.RedPackets, PrizeItem = ItemOf(place) };
    }
}
