/*
 * Runs the fight with the pumpkin lords on a small state, player.Today.Lord, which holds the
 * level, the health left and the price of the next blow. ShowSaints copies that state and the
 * prize tables into the panel. StrikeLord checks a blow against the state, takes the bombs, draws
 * damage and a prize, stores the next state and pays through Win. Both work from the same tables,
 * so a changed prize or range of damage shows up in the panel too.
 */
using Protocol;

using static Protocol.CMD_User_Service;

namespace Server;

// The pumpkin lords (festival 35): players fight five of them in turn, and each blow costs more candy bombs than the last.
public sealed partial class ActivityCentre
{
    public const int PumpkinLords = 5;

    /// <summary>Average value of what a candy bomb wins, in gold.</summary>
    public const int CandyBombWorth = 4_000;
    private const int BombPack = 3501, BombPrice = 6, BombsInPack = 20, LordHealth = 100, LeastBlow = 12, MostBlow = 24;

    /// <summary>Prizes for a blow at the first lord. Blows at the others multiply them by the lord's level.</summary>
    private static readonly (int Goods, int Least, int Most, int Weight)[] BlowPrizes =
    [
        (1, 8_000, 20_000, 60), (2, 4, 10, 20), (4, 1, 1, 14), (9, 1, 2, 4), (5, 1, 1, 2),
    ];

    /// <summary>
    /// Multiplied by the lord's level, so the fifth lord leaves 150,000 gold and five torpedoes.
    /// </summary>
    private static readonly (int Goods, int Count)[] LordPack = [(Goods.Gold.ID, 30_000), (Goods.BronzeTorpedo.ID, 1)];

    private static void ShowSaints(Player player, CMD_GP_SendActivityUserInfo info)
    {
        var (level, health, cost) = player.Today.Lord;
        info.AllSaintsInfo = new()
        {
            AllSaintsUser = new()
            {
                nPropCount = player.Tokens.GetValueOrDefault(Goods.CandyBomb.ID), wCurrentLvl = (ushort)level, wCurrentBossHP = (ushort)health,
                nCurrentUse = cost,
            },
            WalfareGift = new() { wGiftID = BombPack, nPayPrice = BombPrice, wItemCount = 1 },
        };
        info.AllSaintsInfo.WalfareGift.GoodsInfo[0] = Offer.Item(Goods.CandyBomb.ID, BombsInPack);
        for (var i = 0; i < PumpkinLords; i++)
        {
            // The base price and its increase repeat the arithmetic in PumpkinLord.Of and
            // StrikeLord, so they must change together.
            var (lord, blows, times) = (info.AllSaintsInfo.AllSaintsBoss[i], info.AllSaintsInfo.AllSaintsAttack[i], i + 1);
            (lord.wLvlID, lord.wGoodsCount, lord.wBossHP) = ((ushort)times, (ushort)LordPack.Length, LordHealth);
            (lord.wMinAtkHP, lord.wMaxAtkHP, lord.wAtkUseAdd, lord.wBaseAtkUse) = (LeastBlow, MostBlow, (ushort)times, (ushort)(2 * times));
            foreach (var (j, (goods, count)) in LordPack.Index()) lord.GoodsInfo[j] = Offer.Item(goods, count * times);
            (blows.wLvlID, blows.wGoodsCount) = ((ushort)times, (ushort)BlowPrizes.Length);
            foreach (var (j, prize) in BlowPrizes.Index())
                (blows.MinGoodsInfo[j], blows.MaxGoodsInfo[j]) = (Offer.Item(prize.Goods, prize.Least * times), Offer.Item(prize.Goods, prize.Most * times));
        }
    }

    private CMD_GP_ActivityResult StrikeLord(Player player, int info, int level)
    {
        var lord = player.Today.Lord;
        // Health is zero only after the last lord has died, because the death of an earlier one
        // brings in the next at full health.
        if (lord.Health == 0) return Refuse("今日的南瓜领主已全部被击杀！");
        if (level != lord.Level) return Refuse("您要攻击的南瓜领主已经不在了，请攻击新的领主！");
        if (!player.Use(Goods.CandyBomb.ID, lord.Cost)) return Refuse("糖果炸弹数量不足！");
        // The upper bound of Next is exclusive, hence the + 1. The cap keeps health from going
        // below zero: with 10 left, a blow of 17 counts as 10 and kills.
        var blow = Math.Min(lord.Health, _random.Next(LeastBlow, MostBlow + 1));
        var prize = BlowPrizes[Prize.Draw(_random, [.. BlowPrizes.Select(one => one.Weight)])];
        var won = new List<(int, long)> { (prize.Goods, (long)_random.Next(prize.Least, prize.Most + 1) * level) };
        var health = lord.Health - blow;
        var dies = health == 0;
        if (dies) won.AddRange(LordPack.Select(one => (one.Goods, (long)one.Count * level)));
        // At level 2 the blows cost 4, 6, 8 and so on; the kill then brings lord 3 with 100 health
        // and a price of 6.
        player.Today.Lord = !dies ? new(level, health, lord.Cost + level) : level == PumpkinLords ? lord with { Health = 0 } : PumpkinLord.Of(level + 1);
        var result = Win(player, won);
        // This is the health of the lord just struck, not of the one that follows.
        result.wRecordIndex = [(ushort)health, (ushort)blow, dies ? (ushort)1 : (ushort)0];
        return result;
    }

    /// <param name="Cost">Number of candy bombs for the next blow.</param>
    public readonly record struct PumpkinLord(int Level, int Health, int Cost)
    {
        public static PumpkinLord Of(int level) => new(level, LordHealth, 2 * level);
    }
}
