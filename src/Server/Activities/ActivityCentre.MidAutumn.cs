/*
 * Lets players turn nuts into moon cakes, cakes into goods or a cannon, and wish cards into random
 * prizes. ShowMidAutumn sends the whole state and notes the day on which the player saw it;
 * PlayMidAutumn then carries out one of the three operations. Both take offers from TradesOf and
 * limits from TimesLeft, so what is shown and what is granted follow the same rules. Trade adds to
 * the day's counters, which are kept in player.Today, once an exchange has been paid for. A trade
 * for cakes is refused unless the page was shown on the same day.
 */
using Protocol;

using static Protocol.CMD_User_Service;

namespace Server;

// The mid-autumn festival (33): nuts from the sea become moon cakes, and moon cakes buy goods. Players who pay can also make a wish.
public sealed partial class ActivityCentre
{
    /// <summary>
    /// MakesADay holds for each recipe separately. ForEver marks a trade without a limit: TimesLeft
    /// returns it unchanged, however often the player has traded.
    /// </summary>
    private const int Nut = Player.FirstNut, MakesADay = 10, ForEver = 9_999;
    /// <summary>
    /// Operations as the request names them. They also form the keys of the day's counters and go
    /// back to the player in the answer.
    /// </summary>
    private const int MakeCake = 1, TradeCake = 2, MakeWish = 3;

    /// <summary>The two cannons that players can get for moon cakes, on alternate days.</summary>
    private static readonly long[] MoonCannons = [1024, 16];
    /// <summary>
    /// Passed to Equip with the cannon, and shown in the offer as wFragmentCount.
    /// </summary>
    private const int MoonDays = 7;

    /// <summary>Average value of a nut, in gold.</summary>
    public const int NutWorth = 5_000;

    /// <summary>Number of nuts of each kind that a recipe takes, and the cakes and the gold that it gives.</summary>
    private static readonly (int[] Nuts, int Cakes, int Gold)[] Recipes =
    [
        ([0, 0, 0, 0, 0, 1, 1], 1, 1_000),
        ([0, 0, 0, 1, 1, 0, 1], 2, 2_000),
        ([1, 1, 0, 0, 0, 1, 1], 3, 4_000),
        ([1, 1, 1, 1, 0, 0, 2], 5, 8_000),
        ([2, 2, 2, 2, 2, 2, 2], 12, 30_000),
    ];

    /// <summary>Goods that moon cakes buy on every day, and how often. The first offer is a cannon.</summary>
    private static readonly (int Goods, int Count, int Price, int Times)[] CakeTrades =
        [(0, 0, 188, 1), (Goods.Gold.ID, 10_000, 3, ForEver), (Goods.BronzeTorpedo.ID, 3, 8, 10)];

    /// <summary>Further goods for moon cakes. A few of them are offered each day.</summary>
    private static readonly (int Goods, int Count, int Price, int Times)[] ChangingTrades =
    [
        (Goods.Freeze.ID, 5, 10, 5), (Goods.SilverTorpedo.ID, 1, 14, 5), (Goods.Diamond.ID, 60, 25, 3), (Goods.GoldTorpedo.ID, 1, 28, 2),
        (Goods.CallFish.ID, 10, 4, 5), (Goods.Rage.ID, 2, 12, 5), (Goods.CallSuperFish.ID, 1, 22, 2),
    ];
    /// <summary>
    /// May not exceed the length of ChangingTrades, or an offer would appear twice on the same day.
    /// </summary>
    private const int ChangingTradesADay = 4;

    /// <summary>
    /// The order matters: the page lists the prizes in this order, and the answer to a wish names
    /// the drawn one by its index here.
    /// </summary>
    private static readonly Prize[] WishPrizes =
    [
        new(Goods.Gold.ID, 20_000, 24), new(Goods.BronzeTorpedo.ID, 2, 16), new(Goods.Diamond.ID, 10, 14), new(Goods.Gold.ID, 50_000, 12),
        new(Goods.Freeze.ID, 5, 10), new(Goods.SilverTorpedo.ID, 1, 8), new(Goods.MoonCake.ID, 20, 6), new(Goods.Gold.ID, 100_000, 5),
        new(Goods.GoldTorpedo.ID, 1, 3), new(Goods.Rage.ID, 5, 1), new(Goods.Gold.ID, 888_000, 1),
    ];

    /// <summary>
    /// Even day numbers give the first cannon, odd ones the second.
    /// </summary>
    private static long MoonCannonOf(DateOnly day) => MoonCannons[day.DayNumber % MoonCannons.Length];

    /// <summary>
    /// Places 0 to 2 stay the same and 3 to 6 change. The start moves on by 4 a day and wraps
    /// around at 7: a day that offers 0, 1, 2, 3 is followed by 4, 5, 6, 0 and then by 1, 2, 3, 4.
    /// After seven days the cycle repeats.
    /// </summary>
    private static (int Goods, int Count, int Price, int Times)[] TradesOf(DateOnly day) =>
    [
        .. CakeTrades,
        .. Enumerable.Range(day.DayNumber * ChangingTradesADay % ChangingTrades.Length, ChangingTradesADay).Select(i => ChangingTrades[i % ChangingTrades.Length]),
    ];

    /// <summary>
    /// Operation and entry share one key: the third recipe is 102 and the third trade 202. This
    /// keeps them apart as long as there are fewer than 100 entries. The result does not fall below
    /// zero.
    /// </summary>
    private static int TimesLeft(Player player, int operation, int entry, int most) =>
        most == ForEver ? ForEver : Math.Max(0, most - player.Today.Trades.GetValueOrDefault((operation * 100) + entry));

    /// <summary>
    /// Call it after the payment, with the same operation and entry as TimesLeft, or the limit
    /// would not take effect.
    /// </summary>
    private static void Trade(Player player, int operation, int entry)
    {
        var trades = player.Today.Trades;
        trades[(operation * 100) + entry] = trades.GetValueOrDefault((operation * 100) + entry) + 1;
    }

    private static void ShowMidAutumn(Player player, CMD_GP_SendActivityUserInfo info)
    {
        // Without this note PlayMidAutumn refuses trades. A page opened at 23:59 cannot be used at
        // 00:01 until it is shown again.
        player.CakeTradesSeen = player.World.Today;
        info.MidAutumn = MidAutumnOf(player);
    }

    /// <summary>
    /// The index of each recipe and trade here is the entry that PlayMidAutumn counts under, so the
    /// times left match what it will allow.
    /// </summary>
    private static tagActivityMidAutumn MidAutumnOf(Player player) => new()
    {
        i64MoonCakeCount = player.Tokens.GetValueOrDefault(Goods.MoonCake.ID),
        i64CardCount = player.Bag.GetValueOrDefault(Goods.WishCard.Item),
        nNutFruitCount = [.. Enumerable.Range(Nut, Player.Nuts).Select(nut => player.Tokens.GetValueOrDefault(nut))],
        MakeMoonCake = [.. Recipes.Select((recipe, i) => new tagMakeMoonCake
        {
            nUseGood = recipe.Nuts,
            wAwardCount = 2,
            GoodsInfo = [Offer.Item(Goods.MoonCake.ID, recipe.Cakes), Offer.Item(Goods.Gold.ID, recipe.Gold)],
            wChangeCount = (ushort)TimesLeft(player, MakeCake, i, MakesADay),
        })],
        MoonCakeChange = [.. TradesOf(player.World.Today).Select((trade, i) => new tagMoonCakeChange
        {
            GoodsInfo = Offer.Item(trade.Goods, trade.Count),
            EquipInfo = i == 0 ? CannonFromCakes(player) : new(),
            nChangePrice = trade.Price,
            wChangeCount = (ushort)TimesLeft(player, TradeCake, i, trade.Times),
        })],
        MidAutumnTree = new()
        {
            wGoodsID = IDs(WishPrizes),
            i64MinCount = [.. WishPrizes.Select(prize => (long)prize.Count)],
            i64MaxCount = [.. WishPrizes.Select(prize => (long)prize.Count)],
        },
    };

    /// <summary>
    /// Describes the cannon both in the list of offers and in the answer to the trade.
    /// </summary>
    private static tagEquipInfo CannonFromCakes(Player player) =>
        new() { cbEquipType = Equipment.Cannon, i64EquipValue = MoonCannonOf(player.World.Today), wFragmentCount = MoonDays };

    private CMD_GP_ActivityResult PlayMidAutumn(Player player, int number, int operation)
    {
        // Requests count from 1. The result starts as a failure and stays so if no branch below
        // applies, for example when there is no wish card to spend.
        var (result, entry) = (TooFew(), number - 1);
        if (operation == MakeCake && entry >= 0 && entry < Recipes.Length)
        {
            var (nuts, cakes, gold) = Recipes[entry];
            if (TimesLeft(player, MakeCake, entry, MakesADay) == 0) return Refuse("今日制作次数已用完！");
            // Checks all kinds before any nut is used, so that a player who lacks one kind loses
            // none of the others.
            if (nuts.Index().Any(nut => player.Tokens.GetValueOrDefault(Nut + nut.Index) < nut.Item)) return result;
            foreach (var (i, count) in nuts.Index()) player.Use(Nut + i, count);
            Trade(player, MakeCake, entry);
            result = Win(player, (Goods.MoonCake.ID, cakes), (Goods.Gold.ID, gold));
        }
        else if (operation == TradeCake && entry >= 0 && entry < TradesOf(server.Today).Length)
        {
            // Players choose by place. A page that was open at midnight still shows what that place had yesterday.
            if (player.CakeTradesSeen != server.Today) return Refuse("兑换物品已刷新，请重新选择！");
            var (trade, cannon) = (TradesOf(server.Today)[entry], MoonCannonOf(server.Today));
            // The limit and the ownership are tested before the cakes are taken, so a refused
            // player keeps them. Use comes last because it is the test that also pays.
            if (TimesLeft(player, TradeCake, entry, trade.Times) == 0) return Refuse("今日兑换次数已用完！");
            if (entry == 0 && Equipment.IsOwnedForGood(player, Equipment.Cannon, cannon)) return Refuse(Equipment.OwnedForGood);
            if (!player.Use(Goods.MoonCake.ID, trade.Price)) return Refuse("您的月饼不足！");
            Trade(player, TradeCake, entry);
            if (entry > 0) result = Win(player, (trade.Goods, trade.Count));
            else
            {
                // The first offer has no goods, only 0 as a placeholder, so it cannot go through
                // Win; the cannon is put into the answer by hand.
                player.Equip(Equipment.Cannon, cannon, MoonDays);
                result = new() { bSuccessed = true, cbEquipCount = 1 };
                result.EquipInfo[0] = CannonFromCakes(player);
            }
        }
        else if (operation == MakeWish && HallService.Spend(player, Goods.WishCard.Item, 1))
        {
            var card = Prize.Draw(_random, WishPrizes);
            result = Win(player, (WishPrizes[card].Goods, WishPrizes[card].Count));
            // Tells the page which prize was drawn. Goods alone would not do, since gold is there
            // four times.
            result.wRecordIndex[1] = (ushort)card;
        }
        result.wRecordIndex[0] = (ushort)operation;
        return result;
    }
}
