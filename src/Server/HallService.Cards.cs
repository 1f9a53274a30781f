/*
 * Sells through server.Till and answers what a player owns, can still buy or can collect.
 * RegisterCards binds the requests and hands the offers to the till, with functions that decide
 * for each player whether a purchase is refused. Past purchases are looked up in player.Bought,
 * from which EndOf gets the validity of a card and OnlyOnce the refusal of a second gift. The
 * rebate box depends on player.Rebate alone, and opening it, paid or free, sets that back to 0.
 */
using Protocol;
using static Protocol.CMD_User_Service;

namespace Server;

// Daily cards, gifts that can be bought once, cannon packs, and the rebate box, which fills with every catch.
public sealed partial class HallService
{
    /// <summary>
    /// Gold at which the box is full and opens for free. It is also the most that one opening pays.
    /// </summary>
    private const int RebateStandard = 500_000;
    /// <summary>
    /// Price in yuan for opening the box early. GoldFor turns it into the least gold that the box
    /// must hold for that.
    /// </summary>
    private const int RebatePrice = 10;
    /// <summary>
    /// The gifts have the ids 12, 13 and 14. These are part of the key in player.Bought, so a gift
    /// with a changed id could be bought again.
    /// </summary>
    private const int FirstOnceGift = 12;

    /// <summary>The supreme gift bag. It brings everything at once instead of daily, and can't be bought again before its days are over.</summary>
    internal const uint GiftBag = 1;

    /// <summary>Id, price and days of each card, and what it brings: gold, freezing cards and calling cards.</summary>
    private static readonly (uint ID, int Price, int Days, long Gold, int Freezes, int Calls)[] DailyCards =
        [(GiftBag, 28, 30, 680_000, 5, 5), (2, 12, 7, 60_000, 5, 5), (3, 38, 30, 88_000, 10, 10), (4, 298, 365, 128_000, 20, 20)];

    private static readonly tagPropertyGift[] OnceGifts =
    [
        Gift(FirstOnceGift, 6, (Goods.Gold.ID, 188_000), (Goods.Freeze.ID, 20)),
        Gift(FirstOnceGift + 1, 12, (Goods.Gold.ID, 388_000), (Goods.CallFish.ID, 30), (Goods.BronzeTorpedo.ID, 2)),
        Gift(FirstOnceGift + 2, 30, (Goods.Gold.ID, 1_088_000), (Goods.Rage.ID, 10), (Goods.SilverTorpedo.ID, 2), (Goods.GoldTorpedo.ID, 1)),
    ];

    /// <summary>
    /// Days count from the start of the day of purchase: a card for 7 days bought on a Monday
    /// evening ends when the next Monday begins. A card never bought gives the earliest possible
    /// date, which every comparison treats as expired.
    /// </summary>
    private static DateTime EndOf(Player player, uint card) =>
        player.Bought.TryGetValue(Offer.KeyOf(Sale.MonthCard, (int)card), out var bought)
            ? bought.Date.AddDays(Array.Find(DailyCards, c => c.ID == card).Days)
            : default;

    private void RegisterCards(Handlers handlers)
    {
        handlers.On<CMD_GP_QueryKickbackInfo>((player, _) => new CMD_GP_KickbackInfoResult
        {
            lKickBackPropress = Math.Min(player.Rebate, RebateStandard), lKickBackStandard = RebateStandard,
        });
        handlers.On<CMD_GP_ReceiveKickback>(TakeRebate);
        handlers.On<CMD_GP_QueryMonthCardInfo>(CardList);
        handlers.On<CMD_GP_ReceiveMonthCard>(TakeDailyAward);
        // A connection without a player gets the whole list of packs instead of a refusal.
        handlers.OnAnybody<CMD_GP_LoadCannonUpgrade>((from, _) =>
            from.Send(new CMD_GP_CannonUpgradeResult { Gift = server.SenderOn(from) is { } player ? PacksAbove(player.GunMultiple) : UpgradePacks }));
        handlers.On<CMD_GP_PayOnceGift>((player, _) =>
            new CMD_GP_OnceGiftResult { PropertyGift = [.. OnceGifts.Where(gift => OnlyOnce(player, gift.nGiftID) == null)] });

        // The refusal holds for each card in the table, so a card can't be extended while it is
        // valid.
        server.Till.Sell(DailyCards.Select(card =>
            new Offer(Sale.MonthCard, (int)card.ID, card.Price, Offer.Item(Goods.Gold.ID, card.Gold), Offer.Item(Goods.Freeze.ID, card.Freezes),
                Offer.Item(Goods.CallFish.ID, card.Calls))
        {
            Refuses = player => EndOf(player, card.ID) > server.Now ? "您的卡还在有效期内！" : null,
        }));
        // The same check filters the list of gifts above, so what is shown and what can be bought
        // agree.
        server.Till.Sell(OnceGifts.Select(gift => OfferOf(gift) with { Refuses = player => OnlyOnce(player, gift.nGiftID) }));
        // The offer has no fixed goods. GoodsOf reads the rebate that Paid clears, so the goods
        // must be worked out before Paid runs.
        server.Till.Sell(new Offer(Sale.Recharge, 0, RebatePrice)
        {
            Refuses = player => player.Rebate < GoldFor(RebatePrice) ? $"宝箱里满{GoldFor(RebatePrice) / 10_000}万金币后才能提前打开！" : null,
            GoodsOf = player => [RebateOf(player)],
            Paid = player => player.Rebate = 0,
        });
    }

    private static string? OnlyOnce(Player player, int gift) => player.Bought.ContainsKey(Offer.KeyOf(Sale.Gift, gift)) ? "该礼包仅限购买一次！" : null;

    /// <summary>
    /// Scene 1 lists only the gift bag, any other scene only the remaining cards. Days left are
    /// rounded up, so 6 days and 6 hours show as 7, and an expired card shows 0.
    /// </summary>
    private CMD_GP_MonthCardInfoResult CardList(Player player, CMD_GP_QueryMonthCardInfo request) => new()
    {
        MonthCardItem = [.. DailyCards.Where(card => card.ID == GiftBag == (request.nScene == 1)).Select(card => new tagMonthCardItem
        {
            dwCardID = card.ID,
            fPrice = card.Price,
            dwVaildDate = (uint)Math.Max(0, Math.Ceiling((EndOf(player, card.ID) - server.Now).TotalDays)),
            // 0 means that there is no valid card, 1 that today's award is available, and 2 that it was taken.
            dwCardStatus = EndOf(player, card.ID) <= server.Now ? 0u : player.CardAwards.GetValueOrDefault(card.ID) == server.Today ? 2u : 1,
            lProperty_Score_Single = card.Gold,
            // A list with a count for each goods id, starting with 1.
            szGoods = $",,,,,,,,{card.Freezes},{card.Calls}",
        })],
    };

    private Record TakeDailyAward(Player player, CMD_GP_ReceiveMonthCard request)
    {
        if (request.dwCardID == GiftBag) return Failure("至尊礼包没有每日奖励！");
        // This also stops unknown ids, which have no purchase, so the search in the table below
        // finds a card.
        if (EndOf(player, request.dwCardID) < server.Now) return Failure("您还没有购买该卡！");
        if (player.CardAwards.GetValueOrDefault(request.dwCardID) == server.Today) return Failure("今日奖励已领取，请明天再来！");
        // The day is kept for each card, so a player with two cards can collect from both on the
        // same day.
        player.CardAwards[request.dwCardID] = server.Today;
        var card = Array.Find(DailyCards, c => c.ID == request.dwCardID);
        player.Earn(Goods.Gold.ID, card.Gold);
        player.Earn(Goods.Freeze.ID, card.Freezes);
        player.Earn(Goods.CallFish.ID, card.Calls);
        return new CMD_GP_ReceiveMonthCardResult
        {
            lProperty_Score_Repeat = card.Gold, dwProperty_BT_Repeat = (uint)card.Freezes, dwProperty_ZH_Repeat = (uint)card.Calls,
        };
    }

    /// <summary>
    /// A rebate of 620,000 pays 500,000. Both ways of opening the box use this amount.
    /// </summary>
    private static tagGoodsInfo RebateOf(Player player) => Offer.Item(Goods.Gold.ID, Math.Min(player.Rebate, RebateStandard));

    /// <summary>Opens a full box for free. Players can also pay to open it earlier.</summary>
    private CMD_GP_ReceiveKickbackResult TakeRebate(Player player, CMD_GP_ReceiveKickback _)
    {
        // Below this amount paying isn't possible either, so only the second refusal mentions it.
        if (player.Rebate < GoldFor(RebatePrice)) return new() { szDescribeString = "宝箱还没有装满，继续捕鱼吧！" };
        if (player.Rebate < RebateStandard) return new() { szDescribeString = "宝箱还没有装满，继续捕鱼，或者支付10元提前打开！" };
        // The amount must be fixed before the rebate is cleared, or the delivery would contain 0
        // gold.
        var gold = RebateOf(player);
        player.Rebate = 0;
        server.Deliver(player, new Offer(Sale.Recharge, 0, 0, gold));
        return new() { bSuccess = true, szDescribeString = "返利已到账！" };
    }
}
