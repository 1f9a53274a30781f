/*
 * Lists the festival activities and runs two of them, a lucky wheel paid in gold and a draw of
 * flags paid with tickets. Festivals ties an activity to a Show method, which fills the packet for
 * its page, and to a Play method where there is something to play. The two Play methods here take
 * the payment, draw at random and hand the winnings to Win. The wheel counts draws per player in
 * TorDraws, while the flags share one counter among all players. SellFestivalPacks offers the
 * packs at the till, among them the tickets that TurnBunting uses up.
 */
using Protocol;

using static Protocol.CMD_User_Service;

namespace Server;

// Festivals: activities with dialogs of their own, which use the same packets.
public sealed partial class ActivityCentre
{
    /// <summary>
    /// Gold for one draw. Ten draws at once cost 500,000, so there is no discount.
    /// </summary>
    public const int TorPrice = 50_000;
    /// <summary>
    /// PlayTor takes the player's total modulo this number, so after 180 draws the awards in
    /// TorTasks can be won again.
    /// </summary>
    public const int TorRound = 180;

    /// <summary>Awards for a number of draws in a round. They are small, because the prizes alone are worth almost as much as the draws.</summary>
    public static readonly (int Draws, int Goods, int Count)[] TorTasks =
        [(30, Goods.Gold.ID, 50_000), (90, Goods.Gold.ID, 100_000), (TorRound, Goods.GoldTorpedo.ID, 2)];

    /// <summary>Prizes around the lucky wheel. They use only five kinds of goods, because the answer to ten draws has no room for more.</summary>
    public static readonly Prize[] TorPrizes =
    [
        new(Goods.Gold.ID, 20_000, 270), new(Goods.BronzeTorpedo.ID, 2, 200), new(Goods.Gold.ID, 888_000, 5), new(Goods.Diamond.ID, 10, 170),
        new(Goods.Gold.ID, 66_000, 110), new(Goods.GoldTorpedo.ID, 1, 70), new(Goods.BronzeTorpedo.ID, 5, 100),
        new(Goods.NuclearTorpedo.ID, 1, 4), new(Goods.Gold.ID, 38_000, 200), new(Goods.Diamond.ID, 30, 70), new(Goods.GoldTorpedo.ID, 2, 20),
        new(Goods.Gold.ID, 188_000, 20), new(Goods.BronzeTorpedo.ID, 3, 120), new(Goods.Diamond.ID, 188, 10),
    ];

    private const int Flags = 12;
    /// <summary>
    /// FlagAward is for the flag of the day, FlagComfort for any other, and DigitAward comes on top
    /// of either. With 12 equally likely flags, a ticket brings 150,000 / 12 + 5,000 * 11 / 12 +
    /// 15,000 / 10, about 18,600 gold on average.
    /// </summary>
    public const int FlagAward = 150_000, FlagComfort = 5_000, DigitAward = 15_000;
    /// <summary>
    /// The page names BuntingPack and the till sells under the same ID, so the two must stay equal.
    /// LuckyDigit is compared with a last digit and has to be from 0 to 9.
    /// </summary>
    private const int BuntingPack = 3401, BuntingPrice = 6, BuntingTickets = 5, LuckyDigit = 8;

    /// <summary>Number of flags that all players have drawn.</summary>
    private int _flagDraws = 1_803;

    /// <summary>
    /// Ranges from 1 to 12, like the draw in TurnBunting. Day 45 of the year gives 45 % 12 + 1 =
    /// 10.
    /// </summary>
    private int FlagOfToday => (server.Today.DayOfYear % Flags) + 1;

    /// <summary>
    /// Guide has only a panel, and LuckyBags has no Play because its bags are bought through offers
    /// at the till.
    /// </summary>
    private Activity[] Festivals() =>
    [
        new(Activities.LuckyWheel, "幸运转转乐", "") { Panel = 49, Level = 1, Show = ShowTor, Play = PlayTor, Own = player => player.TorWins },
        new(Activities.Treasure, "幸运夺宝", "") { Panel = 48, Show = (player, info) => info.LuckTreasureCycle = _treasure.Show(player), Play = _treasure.Stake },
        new(Activities.Referral, "推荐好友", "") { Panel = 54, Show = ShowRecommend, Play = ClaimRecommend },
        new(Activities.Dumplings, "端午粽香", "包出好粽子") { Panel = 55, Show = ShowDumplings, Play = WrapDumplings },
        new(Activities.Roses, "玫瑰之约", "") { Panel = 56, Show = ShowRoses, Play = TradeRoses },
        new(Activities.MidAutumn, "中秋团圆", "") { Panel = 57, Show = ShowMidAutumn, Play = PlayMidAutumn },
        new(Activities.Bunting, "鸿运当头", "摇动彩旗") { Panel = 59, Show = ShowBunting, Play = TurnBunting },
        new(Activities.Saints, "南瓜狂欢", "攻击南瓜领主") { Panel = 60, Show = ShowSaints, Play = StrikeLord },
        new(Activities.Guide, "新手攻略", "") { Panel = NoticePanel },
        new(Activities.OnlinePresent, "在线奖励", "")
        {
            IsHidden = true,
            Show = (player, info) => info.OnlinePre = HallService.OnlinePresentOf(player),
            Play = (player, stay, _) => HallService.TakeOnlinePresent(player, stay),
        },
        new(Activities.LuckyBags, "幸运福袋", "") { IsHidden = true, Show = ShowLuckyBags },
    ];

    // ---- the lucky wheel

    private static void ShowTor(Player player, CMD_GP_SendActivityUserInfo info)
    {
        // Rivals get 260, 229, 198 draws and so on. A ninth would have 12 and a tenth -19, which
        // the filter below drops, as it drops a player who has not drawn yet.
        var others = Neighbour.All.Select((neighbour, i) => (neighbour.Name, Draws: 260 - (31 * i)));
        // The player is appended last and the sort is stable, so a neighbour with equally many
        // draws ranks higher. Outside the first 20 the player is not found in this array, and -1 +
        // 1 gives rank 0.
        var top = others.Append((Name: player.NickName, Draws: player.TorDraws)).Where(one => one.Draws > 0).OrderByDescending(one => one.Draws).Take(20)
            .ToArray();
        var list = new tagTopLuckTorInfo { wTopCount = (ushort)top.Length };
        foreach (var (i, (name, draws)) in top.Index()) (list.szNickName[i], list.nLuckTorCount[i]) = (name, draws);
        info.LuckTorInfo = new()
        {
            GoodsInfo = [.. TorPrizes.Select(prize => Offer.Item(prize.Goods, prize.Count))],
            LuckTorTask = new()
            {
                wTaskPro = [.. TorTasks.Select(task => (ushort)task.Draws)], GoodsInfo = [.. TorTasks.Select(task => Offer.Item(task.Goods, task.Count))],
            },
            dwPropID = Goods.Gold.ID,
            dwPropNum = TorPrice,
            TopLuckTorInfo = list,
            LuckTorMyRecord = new() { nMyLuckTorCout = player.TorDraws, wMyTopNum = (ushort)(Array.FindIndex(top, one => one.Name == player.NickName) + 1) },
        };
    }

    /// <summary>Draws one or ten prizes; the wheel stops at the last one. Awards for the number of draws come by letter.</summary>
    private CMD_GP_ActivityResult PlayTor(Player player, int count, int operation)
    {
        // The count is tested first, which limits the cost to 500,000. A wrong count gets the same
        // answer as too little gold.
        if (count is not (1 or 10) || player.Gold < count * TorPrice) return Refuse("您的金币不足！");
        player.Gold -= count * TorPrice;
        // Keeps places on the wheel rather than goods, because the same goods lie at several
        // places and the answer must name one.
        var slots = Enumerable.Range(0, count).Select(_ => Prize.Draw(_random, TorPrizes)).ToArray();
        // Must be read before TorDraws grows. From 25, ten draws pass 30 and bring that letter.
        // From 175 they reach 185, which brings the award for 180, and the next call starts at 5
        // in the new round.
        var before = player.TorDraws % TorRound;
        player.TorDraws += count;
        var prizes = slots.Select(slot => (TorPrizes[slot].Goods, (long)TorPrizes[slot].Count)).ToArray();
        foreach (var prize in prizes) player.NoteTor(prize);
        foreach (var (draws, goods, award) in TorTasks.Where(task => before < task.Draws && before + count >= task.Draws))
        {
            server.Chat.Send(player, new()
            {
                Title = $"幸运转转乐：累计抽奖{draws}次", Text = $"您在本轮幸运转转乐中已累计抽奖{draws}次，请领取额外奖励！", Gifts = [new(goods, award)],
            });
        }
        // The answer counts places from 1, the array from 0.
        return At(slots[^1] + 1, Win(player, prizes));
    }

    // ---- bunting

    private void ShowBunting(Player player, CMD_GP_SendActivityUserInfo info) => info.LuckBuning = new()
    {
        nMyLottryTimes = player.Tokens.GetValueOrDefault(Goods.Bunting.ID),
        nGiftID = BuntingPack,
        nPayPrice = BuntingPrice,
        GoodsInfo = Offer.Item(Goods.Bunting.ID, BuntingTickets),
        nLuckNumber = LuckyDigit,
        nLuckIndex = FlagOfToday,
        nMaxIndex = Flags,
        i64AwardGoods = FlagAward,
        i64SmallAwardGoods = DigitAward,
    };

    /// <summary>
    /// The ticket is used up only when the count is right, because the count is tested before Use.
    /// </summary>
    private CMD_GP_ActivityResult TurnBunting(Player player, int count, int operation)
    {
        if (count != 1 || !player.Use(Goods.Bunting.ID, 1)) return Refuse("您的摇奖券不足！");
        var flag = _random.Next(Flags) + 1;
        var gold = flag == FlagOfToday ? FlagAward : FlagComfort;
        // Counts each paid draw, whatever flag it hit. From 1,803 the fifth draw makes 1,808 and
        // earns the extra gold, no matter which player makes it. Together with the flag of the day
        // that is 165,000.
        if (++_flagDraws % 10 == LuckyDigit) gold += DigitAward;
        return At(flag, Win(player, (Goods.Gold.ID, gold)));
    }

    /// <summary>
    /// A pack must be on offer here under the ID that its page shows, or players could not buy what
    /// they see.
    /// </summary>
    private void SellFestivalPacks()
    {
        server.Till.Sell(
            new Offer(Sale.Pack, BuntingPack, BuntingPrice, Offer.Item(Goods.Bunting.ID, BuntingTickets)),
            new Offer(Sale.Pack, BombPack, BombPrice, Offer.Item(Goods.CandyBomb.ID, BombsInPack)));
        server.Till.Sell(LuckyBagOffers);
        server.Till.Gifts = GiftsFor;
    }
}
