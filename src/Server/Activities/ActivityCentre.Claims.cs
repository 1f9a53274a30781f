/*
 * Builds the activities whose rewards players claim or buy, and turns the fortune cards that Draws
 * lists. Claims returns the table: Show fills the client's message from the goal and award tables,
 * and Play checks the goal and pays through Win. SellPacks registers packs at the till with the
 * same helpers that Show uses, so that what is displayed matches what is sold. The state is kept
 * in the player: claims, dates of purchases, and the plays and cards of today.
 */
using Protocol;

using static Protocol.CMD_User_Service;

namespace Server;

// Rewards that players claim, packs that they buy, and the fortune cards.
public sealed partial class ActivityCentre
{
    /// <summary>Goods that each activity is played with, their value in gold, and the ids of its small and its large pack.</summary>
    private static readonly Dictionary<int, (int Goods, int Worth, int Small, int Large)> Packs = new()
    {
        [Activities.DragonHunt] = (14, Token, 1, 2),
        [Activities.WealthReels] = (15, Token, 3, 4),
        [Activities.FamilyDinner] = (16, Token, 5, 6),
        [Activities.Zodiac] = (17, Token, 7, 8),
        [Activities.Mining] = (18, PickaxeWorth, 9, 10),
        [Activities.Aquarium] = (36, Token, 20, 21),
        [Activities.Marbles] = (37, Token, 22, 23),
    };

    /// <summary>
    /// Total payments needed, in ascending order. Rewards are numbered from 1, so reward 3 is index
    /// 2 and needs 98. Claims are recorded under these numbers, so inserting a goal would shift the
    /// meaning of those already made.
    /// </summary>
    private static readonly int[] RechargeGoals = [6, 30, 98, 198, 328, 648, 1_000, 2_000, 3_000, 5_000, 8_000, 10_000, 20_000, 50_000];

    /// <summary>Yuan that players have to pay in a day for further fortune cards. <see cref="FlipTurns"/> has the number of cards for each.</summary>
    private static readonly int[] FlipGoals = [30, 100, 300, 500, 1_000, 2_000, 5_000, 10_000];
    /// <summary>
    /// Cards added at the goal with the same index, not a running total: all eight together give
    /// 13. Both arrays need the same length, because Zip drops an entry without a partner.
    /// </summary>
    private static readonly int[] FlipTurns = [1, 1, 2, 1, 2, 2, 2, 2];

    /// <summary>Prizes of the fortune cards. The count of the first one is a part of the pool, in percent.</summary>
    public static readonly Prize[] FortuneCards =
        [new(Goods.Gold.ID, 4, 1), new(Goods.Gold.ID, 20_000, 30), new(Goods.Gold.ID, 38_000, 24), new(Goods.Gold.ID, 66_000, 14),
            new(Goods.Gold.ID, 88_000, 10), new(Goods.Gold.ID, 188_000, 5), new(Goods.Diamond.ID, 30, 12), new(Goods.SilverTorpedo.ID, 1, 8),
            new(Goods.GoldTorpedo.ID, 1, 4), new(Goods.Rage.ID, 3, 8)];

    /// <summary>
    /// Reward n is entry n - 1. ShowCannonGoals has the ids 1 to 5 written out, so a sixth goal
    /// needs a change there too.
    /// </summary>
    private static readonly (int Multiple, int Gold, int Diamonds)[] CannonGoals =
    [
        (100, 20_000, 20), (500, 60_000, 50), (1_000, 150_000, 100), (5_000, 500_000, 300), (10_000, 1_000_000, 600),
    ];

    /// <summary>
    /// Index i belongs to the packs 2i + 1 and 2i + 2, so the five prices make up the ids 1 to 10
    /// that the activity's progress lists.
    /// </summary>
    private static readonly int[] SuperPrices = [30, 98, 198, 328, 648];

    /// <summary>
    /// Tasks for the daily box. Activity is the id whose plays of today count. ProgressOf treats
    /// two values apart: 0 is fulfilled at once, and -1 adds up the plays of all activities except
    /// the box itself.
    /// </summary>
    private static readonly (string Text, int Activity, int Goal)[] Tasks =
    [
        ("登录游戏", 0, 1), ("在活动中心抽奖", -1, 8), ("深海挖矿", 9, 2), ("暴打生肖", 8, 3), ("欢乐弹珠", 30, 2),
    ];

    /// <summary>
    /// The cast drops fractions of a second, so 23:59:30.5 gives 29.
    /// </summary>
    private long SecondsToMidnight => (long)(server.Now.Date.AddDays(1) - server.Now).TotalSeconds;

    private Activity[] Claims() =>
    [
        new(Activities.DailyBox, "每日宝箱", "")
        {
            // The status is 2 once today's plays have an entry for the box, 1 when all tasks are
            // done, and 0 before. The entry is tested first, because the tasks stay done after the
            // box was opened.
            Progress = player => new()
            {
                wActivityID = Activities.DailyBox, wProgress = ProgressOf(player),
                wStatus = (ushort)(player.Today.Plays.ContainsKey(Activities.DailyBox) ? 2 : BoxIsReady(player) ? 1 : 0),
            },
            Show = (_, info) => info.DailyBox = new()
            {
                szDescription = [.. Tasks.Select(task => task.Text)],
                nTaskObject = [.. Tasks.Select(task => task.Goal)],
                i64UpdateTimes = SecondsToMidnight,
            },
            Play = (player, _, _) => player.Today.Plays.ContainsKey(Activities.DailyBox) ? Refuse("今日宝箱已领取，请明天再来！")
                : !BoxIsReady(player) ? Refuse("请先完成全部任务！") : Win(player, (Goods.Gold.ID, 100_000), (Goods.Diamond.ID, 50), (Goods.Pickaxe.ID, 2),
                    (Goods.Silver.ID, 5), (Goods.Marble.ID, 5)),
        },
        new(Activities.DoublePacks, "超值特卖", "")
        {
            Progress = player => new()
            {
                wActivityID = Activities.DoublePacks, bCaoZhiLianChong = [.. Enumerable.Range(1, 10).Select(id => IsBoughtToday(player, id))],
            },
            Show = ShowDoublePacks,
        },
        new(Activities.Recharges, "累充豪礼", "") { IsForEver = true, Show = ShowRecharges, Play = ClaimRecharge },
        new(Activities.CannonGoals, "炮台升级", "") { IsForEver = true, Show = ShowCannonGoals, Play = ClaimCannonGoal },
        new(Activities.LevelGoals, "等级福袋", "") { IsForEver = true, Show = ShowLevelGoals, Play = ClaimLevelGoal },
        new(Activities.TicketLottery, "充值寻宝", ""),
        new(Activities.FirstPay, "首充礼包", "") { IsForEver = true, Panel = 12 },
        new(Activities.SuperGifts, "超级礼包", "") { Show = (player, info) => info.WalfareGift = SuperGifts(player) },
    ];

    // ---- sales

    /// <summary>Packs with bait for the aquarium.</summary>
    internal static tagPropertyGift[] BaitPacks => PacksOf(Activities.Aquarium);

    /// <summary>
    /// Builds both packs of an activity: the small one for 20 yuan at its plain value, the large
    /// one for 100 yuan with 10 percent extra. Apart from rounding, the large one has 5.5 times the
    /// goods.
    /// </summary>
    private static tagPropertyGift[] PacksOf(int activity)
    {
        var pack = Packs[activity];
        return [Make(pack.Small, 20, 100), Make(pack.Large, 100, 110)];

        tagPropertyGift Make(int id, int price, int percent)
        {
            var gift = new tagPropertyGift { nGiftID = id, fPrice = price, wGoodCount = 1 };
            // Turns the price into gold, applies the percentage and divides by the value of one
            // item. Dividing last keeps the loss from rounding below one item.
            gift.GoodsInfo[0] = Offer.Item(pack.Goods, price * HallService.GoldPerYuan * percent / 100 / pack.Worth);
            return gift;
        }
    }

    private void SellPacks()
    {
        foreach (var activity in Packs.Keys)
            server.Till.Sell(PacksOf(activity).Select(gift => new Offer(Sale.Gift, gift.nGiftID, gift.fPrice, gift.GoodsInfo[0])));
        server.Till.Sell(new Offer(Sale.Gift, TicketOffer, YuanPerTicket, Offer.Item(Goods.Gold.ID, YuanPerTicket * HallService.GoldPerYuan)));
        for (var i = 0; i < SuperPrices.Length; i++)
        {
            // Has to be declared inside the loop. Refuses runs later, at a purchase, and captures
            // this variable; a captured i would have its end value for all packs by then.
            var first = (2 * i) + 1;
            // The second pack needs the first one on the same day: whoever bought pack 5 yesterday
            // has to buy it again before pack 6.
            server.Till.Sell(
                new Offer(Sale.DoublePack, first, SuperPrices[i], DoublePack(i, 0)) { Refuses = player => IsBoughtToday(player, first) ? "该礼包今日已购买！" : null },
                new Offer(Sale.DoublePack, first + 1, SuperPrices[i], DoublePack(i, 1))
                {
                    Refuses = player => !IsBoughtToday(player, first) ? "请先购买前一个礼包！" : IsBoughtToday(player, first + 1) ? "该礼包今日已购买！" : null,
                });
        }
        // Built without a player, because Refuses checks the buyer at the time of the purchase.
        // The slice leaves out places of GoodsInfo beyond the goods that Make filled in.
        server.Till.Sell(SuperGifts(null).Select(gift => new Offer(Sale.Pack, gift.wGiftID, gift.nPayPrice, gift.GoodsInfo[..gift.wItemCount])
        {
            Refuses = player => IsBought(player, Sale.Pack, gift.wGiftID) ? "该礼包今日已购买！" : null,
        }));
    }

    private static bool IsBoughtToday(Player player, int id) => IsBought(player, Sale.DoublePack, id);

    /// <summary>
    /// Compares calendar days, not 24 hours: a pack bought at 23:59 is available again a minute
    /// later. A pack that was never bought has no entry and gives false.
    /// </summary>
    private static bool IsBought(Player player, Sale kind, int id) =>
        player.Bought.TryGetValue(Offer.KeyOf(kind, id), out var last) && last.Date == player.World.Now.Date;

    /// <summary>Goods of a double pack. The second pack of each price contains more.</summary>
    private static tagGoodsInfo[] DoublePack(int pack, int stage)
    {
        var gold = (long)SuperPrices[pack] * HallService.GoldPerYuan;
        // For pack 1, which costs 98, stage 0 has 1.2 times the gold for the price, 98 diamonds
        // and 6 of goods 9. Stage 1 has 1.6 times the gold, 196 diamonds and 6 of goods 12.
        return [Offer.Item(Goods.Gold.ID, gold * (stage == 0 ? 12 : 16) / 10), Offer.Item(Goods.Diamond.ID, SuperPrices[pack] * (stage + 1)),
            Offer.Item(stage == 0 ? 9 : 12, 2 + (pack * 4))];
    }

    private void ShowDoublePacks(Player player, CMD_GP_SendActivityUserInfo info)
    {
        var packs = info.SuperPay = new() { i64UpdateTimes = SecondsToMidnight };
        Each(SuperPrices.Length, p => Each(2, s =>
        {
            // The ids below repeat the numbering of SellPacks: p = 2 and s = 1 is pack 6. Both
            // places have to change together.
            var goods = DoublePack(p, s);
            (packs.nGiftID[p, s], packs.nPayPrice[p, s]) = ((2 * p) + s + 1, SuperPrices[p]);
            (packs.nGoodID1[p, s], packs.nGoodCount1[p, s]) = (goods[0].dwPropertyID, (int)goods[0].lPropertyCount);
            (packs.nGoodID2[p, s], packs.nGoodCount2[p, s]) = (goods[1].dwPropertyID, (int)goods[1].lPropertyCount);
            (packs.nGoodID3[p, s], packs.nGoodCount3[p, s]) = (goods[2].dwPropertyID, (int)goods[2].lPropertyCount);
        }));
    }

    /// <summary>
    /// With null, the gifts are built for the till. With a player, those bought today are also
    /// marked in wCurrentCount.
    /// </summary>
    private static tagWalfareGift[] SuperGifts(Player? player)
    {
        return [Make(101, 1_280, (Goods.Gold.ID, 15_000_000), (Goods.Diamond.ID, 3_000), (Goods.NuclearTorpedo.ID, 2), (Goods.CallSuperFish.ID, 10)),
            Make(102, 1_250, (Goods.Gold.ID, 12_000_000), (Goods.Pickaxe.ID, 30), (Goods.DragonSword.ID, 120), (Goods.Marble.ID, 120)),
            Make(103, 1_520, (Goods.Gold.ID, 18_000_000), (Goods.Rage.ID, 60), (Goods.PurpleTorpedo.ID, 4), (Goods.CallSuperFish.ID, 20))];

        tagWalfareGift Make(int id, int worth, params (int Goods, int Count)[] goods)
        {
            var gift = new tagWalfareGift { wGiftID = (ushort)id, nPayPrice = 888, nSysPrice = worth, wItemCount = (ushort)goods.Length, wAllCount = 1 };
            if (player != null && IsBought(player, Sale.Pack, id)) gift.wCurrentCount = 1;
            Each(goods.Length, i => gift.GoodsInfo[i] = Offer.Item(goods[i].Goods, goods[i].Count));
            return gift;
        }
    }

    // ---- rewards

    private static ushort[] ProgressOf(Player player) => [.. Tasks.Select(task => (ushort)Math.Min(task.Goal, task.Activity switch
    {
        0 => 1,
        -1 => player.Today.Plays.Where(static plays => plays.Key != Activities.DailyBox).Sum(static plays => plays.Value),
        _ => player.Today.Plays.GetValueOrDefault(task.Activity),
    }))];

    /// <summary>
    /// ProgressOf caps each count at its goal, so surplus plays in one task don't make up for
    /// another.
    /// </summary>
    private static bool BoxIsReady(Player player) => ProgressOf(player).Zip(Tasks).All(pair => pair.First >= pair.Second.Goal);

    private static void ShowRecharges(Player player, CMD_GP_SendActivityUserInfo info)
    {
        var recharges = info.PayCredit = new() { wTaskValue = RechargeGoals, i64CurrentPayCredit = player.Paid };
        Each(RechargeGoals.Length, t =>
        {
            recharges.cbGiveStatus[t] = State(player, Activities.Recharges, t + 1, player.Paid >= RechargeGoals[t]);
            foreach (var (n, goods) in RechargeAward(t).Index()) recharges.GoodsInfo[t, n] = Offer.Item(goods.Goods, goods.Count);
        });
    }

    /// <summary>
    /// Goods for the goal at index t, counted from 0. Index 0 gives 6,000 gold, 6 diamonds and 1 of
    /// goods 18; index 13 gives 50,000,000, 50,000 and 14.
    /// </summary>
    private static (int Goods, long Count)[] RechargeAward(int t) => [(1, RechargeGoals[t] * 1_000L), (2, RechargeGoals[t]), (18, 1 + t)];

    /// <summary>
    /// The range is tested first, because reward comes from the request and is used as an index.
    /// Claim has to come last: it records the reward, and would use it up if it ran before the goal
    /// was checked.
    /// </summary>
    private static CMD_GP_ActivityResult ClaimRecharge(Player player, int reward, int operation) =>
        reward < 1 || reward > RechargeGoals.Length || player.Paid < RechargeGoals[reward - 1] ? Refuse("累计充值未达到要求！")
        : !player.Claim(Activities.Recharges, reward) ? Refuse("该奖励已领取！") : Win(player, RechargeAward(reward - 1));

    private static void ShowCannonGoals(Player player, CMD_GP_SendActivityUserInfo info) => info.GunUp = new()
    {
        nRewardID = [1, 2, 3, 4, 5],
        nGunMul = [.. CannonGoals.Select(goal => goal.Multiple)],
        szRewardInfo = [.. CannonGoals.Select(goal => $"{goal.Gold},{goal.Diamonds}")],
    };

    private static CMD_GP_ActivityResult ClaimCannonGoal(Player player, int reward, int operation)
    {
        if (reward < 1 || reward > CannonGoals.Length || player.GunMultiple < CannonGoals[reward - 1].Multiple) return Refuse("炮台倍数未达到要求！");
        var (_, gold, diamonds) = CannonGoals[reward - 1];
        return player.Claim(Activities.CannonGoals, reward) ? Win(player, (1, gold), (2, diamonds)) : Refuse("该奖励已领取！");
    }

    private static void ShowLevelGoals(Player player, CMD_GP_SendActivityUserInfo info) => info.UserUp = new()
    {
        nRewardID = [.. Enumerable.Range(1, 21)],
        nUserLevel = [.. Enumerable.Range(1, 21).Select(LevelGoal)],
        nAwardGood = [.. Enumerable.Range(1, 21).Select(LevelAward)],
    };

    /// <summary>
    /// Rewards 1, 2, 3 and 21 need the levels 1, 5, 10 and 100. The first is an exception, since
    /// the formula would give level 0.
    /// </summary>
    private static uint LevelGoal(int reward) => (uint)(reward == 1 ? 1 : (reward - 1) * 5);

    private static uint LevelAward(int reward) => (uint)reward * 10_000;

    private static CMD_GP_ActivityResult ClaimLevelGoal(Player player, int reward, int operation) =>
        reward is < 1 or > 21 || player.Level < LevelGoal(reward) ? Refuse("等级未达到要求！")
        : !player.Claim(Activities.LevelGoals, reward) ? Refuse("该奖励已领取！") : Win(player, (1, LevelAward(reward)));

    /// <summary>
    /// Returns 2 for taken, 1 for ready and 0 for not reached. The claim is tested first, because a
    /// goal stays reached after its reward was taken.
    /// </summary>
    private static byte State(Player player, int activity, int reward, bool reached) => (byte)(player.HasClaimed(activity, reward) ? 2 : reached ? 1 : 0);

    /// <summary>Whether the rewards for cannon multiples can be taken. Clients get this at the logon.</summary>
    public static byte[] CannonStates(Player player) =>
        [.. Enumerable.Range(1, 10)
            .Select(reward => State(player, Activities.CannonGoals, reward,
                reward <= CannonGoals.Length && player.GunMultiple >= CannonGoals[reward - 1].Multiple))];

    /// <summary>
    /// ShowLevelGoals and ClaimLevelGoal have the 21 rewards written out as well, so all three must
    /// change together.
    /// </summary>
    public static byte[] LevelStates(Player player) =>
        [.. Enumerable.Range(1, 21).Select(reward => State(player, Activities.LevelGoals, reward, player.Level >= LevelGoal(reward)))];

    // ---- fortune cards

    private static int PaidToday(Player player) => (int)Math.Min(player.Diary.Count(Deed.Payments), int.MaxValue);

    /// <summary>
    /// Adds up the cards of each goal reached today and subtracts those already turned. After
    /// paying 500 that is 1 + 1 + 2 + 1 = 5 cards; with three turned, two remain.
    /// </summary>
    private static int FlipsOf(Player player) =>
        FlipGoals.Zip(FlipTurns).Where(goal => PaidToday(player) >= goal.First).Sum(goal => goal.Second) - player.Today.Cards.Count;

    private void ShowCards(Player player, CMD_GP_SendActivityUserInfo info)
    {
        var cards = info.TurnOverCard = new()
        {
            i64Storage = PoolOf(Activities.FortuneCards),
            nPayValue = FlipGoals,
            nAddtimes = FlipTurns,
            nMyTOCardTimes = FlipsOf(player),
            nMyPayValue = PaidToday(player),
            wMyRecordCount = (ushort)player.Today.Cards.Count,
            szLastUpdateTime = LastShare(Activities.FortuneCards),
        };
        foreach (var (i, card) in player.Today.Cards.Index())
            cards.TOCardRecord[i] = new() { wTOIndex = (ushort)card.Key, GoodsInfo = Offer.Item(card.Value[0], card.Value[1]) };
    }

    private CMD_GP_ActivityResult TurnCard(Player player, int card, int operation)
    {
        if (card is < 1 or > 18 || player.Today.Cards.ContainsKey(card)) return Refuse("这张牌已经翻开了！");
        if (FlipsOf(player) < 1) return Refuse("翻牌次数不足！");
        var place = Prize.Draw(_random, FortuneCards);
        var fromPool = place == 0;
        // Place 0 is the prize from the pool: its count of 4 is a percentage, which Share turns
        // into gold. Other counts are paid as they stand.
        var (goods, count) = (FortuneCards[place].Goods, fromPool ? Share(Activities.FortuneCards, FortuneCards[place].Count) : FortuneCards[place].Count);
        // This entry also uses up the turn, since FlipsOf subtracts the number of cards, and it
        // blocks the same card from being turned again.
        player.Today.Cards[card] = [goods, (int)count];
        var result = Win(player, (goods, count));
        result.cbStorage = fromPool;
        return result;
    }
}
