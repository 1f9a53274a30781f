/*
 * Spends a player's fish points and RedPackets balance on goods, gold, money codes and cards, and
 * redeems gift keys. RegisterExchange binds each request type to its handler, while TakeCard is
 * called directly with a card id and phone number. The methods that pay something out look the
 * offer up in a static table, check the player's level and balances, and only then debit, so a
 * refusal leaves the player unchanged. Coupons and red packets both come out of player.RedPackets.
 * Note stores coupon exchanges in player.Exchanges, which ExchangeShop reads back as the list of
 * records.
 */
using Protocol;
using static Protocol.CMD_User_Service;

namespace Server;

// The exchange of fish points, coupons and red packets.
public sealed partial class HallService
{
    /// <summary>
    /// The sort decides how TakeCard delivers. A card yields a password by letter, while phone
    /// credit needs a number of eleven characters and returns no password.
    /// </summary>
    private const int CardSort = 1;
    private const int PhoneSort = 2;
    /// <summary>
    /// Sent as the status of a card marked Gone. Cards that can still be had are sent with 1.
    /// </summary>
    private const byte SoldOut = 2;

    /// <summary>Property id of money in exchanges of red packets. Gold has the id 0.</summary>
    private const uint Money = 999;

    /// <summary>
    /// The ids are the tab numbers that ExchangeShop switches on, so a new tab needs an entry here
    /// and a case there.
    /// </summary>
    private static readonly (byte ID, string Name)[] ExchangeTabs = [(1, "积分兑换"), (2, "电子卡类"), (3, "游戏道具"), (4, "兑换记录")];

    /// <summary>Goods for fish points and gold, with the noble level that players need.</summary>
    private static readonly (ushort Goods, long Count, long Points, long Gold, byte VIP)[] PointsShop =
    [
        (Goods.Diamond.ID, 100, 20_000, 10_000, 0), (Goods.Freeze.ID, 10, 10_000, 5_000, 0), (Goods.CallFish.ID, 10, 10_000, 5_000, 0),
        (Goods.Rage.ID, 5, 30_000, 20_000, 0), (Goods.BronzeTorpedo.ID, 1, 50_000, 8_500, 1),
        (Goods.SilverTorpedo.ID, 1, 150_000, 43_500, 2), (Goods.GoldTorpedo.ID, 1, 400_000, 86_000, 4),
        (Goods.CallSeaGod.ID, 1, 250_000, 60_000, 5),
    ];

    /// <summary>Gift cards and phone credit, with the id of their picture and the price in coupons.</summary>
    private static readonly (ushort ID, string Name, int Price, int Sort, bool Gone)[] Cards =
        [(35, "10元京东卡", 10, CardSort, false), (26, "30元话费", 30, PhoneSort, false), (24, "优酷月卡", 20, CardSort, false),
            (27, "星巴克50元券", 50, CardSort, false), (21, "100元加油卡", 100, CardSort, false), (34, "50元京东卡", 50, CardSort, false),
            (29, "肯德基30元券", 30, CardSort, true), (1, "200元京东卡", 200, CardSort, false)];

    /// <summary>The cards of the older shop, which orders them by other numbers.</summary>
    private static readonly (int Number, ushort ID, string Name, int Price, int Sort)[] OldCards =
    [
        (2, 50, "2元话费", 2, PhoneSort), (13, 51, "10元话费", 10, PhoneSort), (16, 10, "50元话费", 50, PhoneSort), (17, 11, "100元话费", 100, PhoneSort),
        (3, 20, "100元京东卡", 100, CardSort), (4, 1, "200元京东卡", 200, CardSort), (5, 21, "100元加油卡", 100, CardSort),
        (6, 22, "200元加油卡", 200, CardSort), (11, 4, "爱奇艺月卡", 20, CardSort), (12, 5, "爱奇艺季卡", 58, CardSort),
        (9, 7, "腾讯视频月卡", 20, CardSort), (10, 8, "腾讯视频季卡", 58, CardSort), (7, 24, "优酷月卡", 20, CardSort), (8, 25, "优酷季卡", 58, CardSort),
    ];

    /// <summary>Time until phone credit arrives. Cards arrive at once.</summary>
    private static readonly TimeSpan CreditDelay = TimeSpan.FromMinutes(5);

    /// <summary>Goods for coupons. Their ids and pictures in the shop are the goods id plus 100.</summary>
    private static readonly (ushort Goods, string Name, long Count, int Price)[] CouponGoods =
    [
        (Goods.BronzeTorpedo.ID, "青铜导弹", 1, 1), (Goods.SilverTorpedo.ID, "白银导弹", 1, 3), (Goods.GoldTorpedo.ID, "黄金导弹", 1, 6),
        (Goods.PurpleTorpedo.ID, "紫金导弹", 1, 30), (Goods.Freeze.ID, "冰冻卡", 20, 2), (Goods.CallFish.ID, "召唤卡", 20, 2),
    ];

    /// <summary>Gold for a ticket at the best rate of exchange.</summary>
    internal const int GoldPerTicket = 20_000;

    /// <summary>
    /// Money offers get the ids 1 to 5 and gold offers 11 to 14, so the two groups never share an
    /// id. The cheapest money offer must stay first, because RedPacketToMoney refers to it by
    /// position. The gold rate improves with size: 1 brings 16,000, while 100 bring 2,000,000, or
    /// 20,000 each.
    /// </summary>
    private static readonly tagRedPacketExchangeInfo[] RedPacketOffers =
    [
        .. new[] { (2f, 2L), (5f, 5L), (10f, 10L), (20f, 20L), (50f, 50L) }.Select((o, i) => new tagRedPacketExchangeInfo
        {
            dwConfigID = (uint)(i + 1), fRedPacket = o.Item1, dwPropertyID = Money, lPropertyCount = o.Item2,
        }),
        .. new[] { (1f, 16_000L), (5f, 85_000L), (20f, 360_000L), (100f, 100L * GoldPerTicket) }.Select((o, i) => new tagRedPacketExchangeInfo
        {
            dwConfigID = (uint)(i + 11), fRedPacket = o.Item1, lPropertyCount = o.Item2,
        }),
    ];

    /// <summary>Gift codes, which work once for each player.</summary>
    private static readonly Dictionary<string, tagGoodsInfo[]> GiftKeys = new(StringComparer.OrdinalIgnoreCase)
    {
        [GiftKey] = [Offer.Item(Goods.Gold.ID, 188_888), Offer.Item(Goods.Diamond.ID, 88), Offer.Item(Goods.Freeze.ID, 10)],
    };

    /// <summary>
    /// A constant and not a static field, because static fields are initialised in textual order
    /// and GiftKeys, which stands above, would read null as its key.
    /// </summary>
    private const string GiftKey = "HAIYANG888";

    /// <summary>Exchanges coupons for a gift card or phone credit, ordered over HTTP. Returns a message and, for a card, its password.</summary>
    internal static (bool Done, string Message, string? Card) TakeCard(PracticeServer server, Player player, string id, string phone)
    {
        // Compares as text, so an id that is not a number finds nothing. Array.Find then returns a
        // default tuple, recognised below by its null Name.
        var card = Array.Find(Cards, c => id == $"{c.ID}");
        // A number of the older shop replaces whatever was found above. For example, "4" matches
        // no entry in Cards but becomes card 1 for 200 coupons. The two sets of numbers don't
        // overlap at present; if they did, the older shop would win.
        if (Array.Find(OldCards, c => id == $"{c.Number}") is { Name: not null } old) card = (old.ID, old.Name, old.Price, old.Sort, false);
        // Unknown and sold out cards get the same answer. This and the next two checks must stay
        // above the debit.
        if (card.Name == null || card.Gone) return (false, "该商品已兑完，请选择其他商品！", null);
        if (card.Sort == PhoneSort && phone.Length != 11) return (false, "手机号码不正确！", null);
        if (player.RedPackets < card.Price) return (false, "奖券不足！", null);
        player.RedPackets -= card.Price;
        // Records the card's own id and not the number from the older shop, because IsCredit looks
        // records up by that id.
        Note(player, card.ID, card.Price);
        // Phone credit ends here, without a letter and with null for the password.
        if (card.Sort == PhoneSort) return (true, $"兑换成功！{card.Name}将充值到{phone}（练习场不会真的充值）", null);
        // Drawn once and handed to TextOf, so that the letter and the returned value show the same
        // password. Without the argument TextOf would draw another.
        var password = NewPassword(server.World.Random);
        server.Chat.Send(player, new Letter { Title = $"您兑换的{card.Name}", Text = TextOf(server.World.Random, password) });
        return (true, "兑换成功！请在邮件中领取", password);
    }

    /// <summary>The text on a gift card: its number and password.</summary>
    internal static string TextOf(Random random, string? password = null) =>
        $"卡号：LX{random.Next(100_000, 999_999)}\n密码：{password ?? NewPassword(random)}\n练习场的卡只供练习，不能真的使用。";

    /// <summary>
    /// Random.Next excludes its upper bound, so both halves run from 1000 to 9998 and have four
    /// digits.
    /// </summary>
    private static string NewPassword(Random random) => $"{random.Next(1000, 9999)}-{random.Next(1000, 9999)}";

    /// <summary>
    /// Puts the newest exchange first, which ExchangeShop relies on when it takes the first 50. The
    /// order number is the time to the second plus the count of earlier exchanges modulo 100, so
    /// the eighth exchange ends in 07 and two within one second still differ.
    /// </summary>
    private static void Note(Player player, int id, int price) =>
        player.Exchanges.Insert(0, new Exchange($"{player.World.Now:yyyyMMddHHmmss}{player.Exchanges.Count % 100:00}", player.World.Now, id, price));

    private void RegisterExchange(Handlers handlers)
    {
        handlers.On<CMD_GP_ExChange_RedPackage_Code>(RedPacketToMoney);
        handlers.On<CMD_GP_RedPackage_List>(RedPacketRecords);
        handlers.On<CMD_GP_ExchangeScore>(CouponsToGoods);
        handlers.On<CMD_GP_RedPacketExchangeStart>(RedPacketToGold);
        // Sends the same numbered list as tab 1 of ExchangeShop, so an index picked from either
        // means the same offer to PointsToGoods.
        handlers.On<CMD_GP_CatchFishShop>((player, _) => new CMD_GP_CatchFishShopReuslt { lCatchFishScore = player.FishPoints, tagExchangedInfo = PointsList });
        handlers.On<CMD_GP_CatchFishShopChange>(PointsToGoods);
        handlers.On<CMD_GP_QueryExchangeShop>(ExchangeShop);
        handlers.On<CMD_GP_GiftKeyExchange>(RedeemKey);
    }

    /// <summary>
    /// The index sent to the player is the position in PointsShop plus 1, from 1 to 8.
    /// PointsToGoods reverses this, so reordering the table changes what an index buys.
    /// </summary>
    private static tagCatchFishScoreShop[] PointsList =>
        [.. PointsShop.Select((p, i) => new tagCatchFishScoreShop
        {
            nChangeIndex = (ushort)(i + 1), nGoodsID = p.Goods, lGoodsCount = p.Count, lCatchFishScore = p.Points, lGold = p.Gold, cbMemberOrder = p.VIP,
        })];

    /// <summary>
    /// Charges both points and gold for one offer. The result starts with code 1 and gets 0 only
    /// once the exchange is done. The balances are filled in at the end for refusals too.
    /// </summary>
    private Record PointsToGoods(Player player, CMD_GP_CatchFishShopChange request)
    {
        var result = new CMD_GP_CatchFishChangeReuslt { lResultCode = 1 };
        // An index of 0 or beyond the table gives a default tuple whose Goods is 0, which the
        // first check below refuses.
        var offer = PointsShop.ElementAtOrDefault(request.nChangeIndex - 1);
        if (offer.Goods == 0) result.szDescribeString = "该商品已下架！";
        else if (VipLevel.Of(player) < offer.VIP) result.szDescribeString = $"该商品需要贵族{offer.VIP}才能兑换！";
        else if (player.FishPoints < offer.Points) result.szDescribeString = "积分不足，快去捕鱼赚积分吧！";
        else if (player.Gold < offer.Gold) result.szDescribeString = "金币不足！";
        else
        {
            player.FishPoints -= offer.Points;
            player.Gold -= offer.Gold;
            player.Earn(offer.Goods, offer.Count);
            result.lResultCode = 0;
            result.wGoodID = offer.Goods;
            // Read after Earn, so that it reports the holding after the exchange. Goods that have
            // no matching item report 0.
            result.nPropCount = Item.OfGoods(offer.Goods) is { } item ? player.Bag[item.ID] : 0;
            server.News.Tell(new()
            {
                cbMessageType = News.PointsExchanged, wMemberOrder = (ushort)VipLevel.Of(player), szNickName = player.NickName, wGoodsID = offer.Goods,
                i64GoodsCount = offer.Count,
            });
        }
        (result.lCatchFishScore, result.lIngot, result.lScore) = (player.FishPoints, player.Diamonds, player.Gold);
        return result;
    }

    /// <summary>
    /// Tab 0 asks for the list of tabs and 1 to 4 for the contents of one. An unknown tab still
    /// gets a page, with result 1 and no contents.
    /// </summary>
    private Record ExchangeShop(Player player, CMD_GP_QueryExchangeShop request)
    {
        var page = new CMD_GP_ExchangeList { cbTabID = request.cbTabID, i64CatchFishScore = player.FishPoints };
        switch (request.cbTabID)
        {
            case 0:
                page.ExchangeTabInfo = [.. ExchangeTabs.Select(tab => new tagExchangeTabInfo { cbTabID = tab.ID, szTabName = tab.Name, cbSortID = tab.ID })];
                break;
            case 1: page.CatchFishScoreShop = PointsList; break;
            case 2:
                // Sold out cards stay in the list and differ only by their status.
                page.ExchangeGoodsInfo = [.. Cards.Select(c => new tagExchangeGoodsInfo
                {
                    wGId = c.ID, GoodsName = c.Name, lSoldPrice = c.Price, wImgID = c.ID, wItemCount = 1,
                    cbStatus = c.Gone ? SoldOut : (byte)1, szPSort = c.Sort == PhoneSort ? "mob" : "card",
                })];
                break;
            case 3:
                // The count joins the name only for packs, so 20 freeze cards show as 冰冻卡x20 and a
                // single torpedo by its bare name.
                page.ExchangeGoodsInfo = [.. CouponGoods.Select(g => new tagExchangeGoodsInfo
                {
                    wGId = (ushort)(100 + g.Goods), GoodsName = g.Count > 1 ? $"{g.Name}x{g.Count}" : g.Name, lSoldPrice = g.Price,
                    wImgID = (ushort)(100 + g.Goods), bPlatGoods = true, wItemCount = 1, cbStatus = 1, szPSort = "coin",
                })];
                break;
            case 4:
                // Whether an exchange is complete is worked out at each reading, with nothing
                // scheduled. Credit ordered at 12:00:00 is still pending at 12:05:00 and complete
                // just after; everything else is complete at once.
                page.ExchangeRecord = [.. player.Exchanges.Take(50).Select(e => new tagExchangeRecord
                {
                    szOrder = e.Order, szDate = $"{e.Date:yyyy-MM-dd HH:mm}", nGid = e.ID, nPayAwardTicket = e.Price,
                    bStatus = !IsCredit(e.ID) || player.World.Now - e.Date > CreditDelay,
                })];
                break;
            default: page.nResutlID = 1; break;
        }
        return page;
    }

    /// <summary>
    /// Searches both tables, since TakeCard records ids from either. Coupon goods are recorded with
    /// ids from 100 up and credit has ids below that, so the two can't be confused.
    /// </summary>
    private static bool IsCredit(int id) => Array.Exists(Cards, c => c.ID == id && c.Sort == PhoneSort) || Array.Exists(OldCards, c => c.ID == id && c.Sort == PhoneSort);

    /// <summary>Exchanges coupons for goods, including those that the shop offers only to high nobles.</summary>
    private Record CouponsToGoods(Player player, CMD_GP_ExchangeScore request)
    {
        var offer = Array.Find(CouponGoods, g => 100 + g.Goods == request.wExchangeIndex);
        // From NobleLevel up, a match in NobleGoods replaces the ordinary offer. Below that level
        // such goods aren't looked up, so they are refused like unknown ones. The test of Name
        // tells a found row from the default tuple.
        if (VipLevel.Of(player) >= NobleLevel && Array.Find(NobleGoods, g => g.ForCoupons && 100 + g.Goods == request.wExchangeIndex) is { Name: not null } own)
            offer = (own.Goods, own.Name, own.Count, own.Price);
        // Multiplied as long, so the balance is compared with the full product. An offer that
        // wasn't found has the price 0 and is refused on the next line.
        var price = (long)offer.Price * request.nExchangeCount;
        if (offer.Goods == 0 || request.nExchangeCount == 0) return Failure("该商品已下架！");
        if (player.RedPackets < price) return Failure("奖券不足！");
        player.RedPackets -= price;
        // Counts pieces, not packs: two packs of 20 freeze cards cost 4 coupons and bring 40.
        var count = offer.Count * request.nExchangeCount;
        player.Earn(offer.Goods, count);
        Note(player, request.wExchangeIndex, (int)price);
        server.News.Tell(new()
        {
            cbMessageType = News.CouponsExchanged, wMemberOrder = (ushort)VipLevel.Of(player), szNickName = player.NickName, nAwardCount = (int)price,
            i64GoodsCount = count, szGoodsName = offer.Name,
        });
        return new CMD_GP_ExchangeScoreResult { lRedPackage = (float)player.RedPackets, wGoodsID = offer.Goods, nGoodsCount = count };
    }

    private Record RedPacketToMoney(Player player, CMD_GP_ExChange_RedPackage_Code request)
    {
        // Matches the exact amount, so 2, 5, 10, 20 and 50 are found and 3 is not.
        var offer = Array.Find(RedPacketOffers, o => o.dwPropertyID == Money && o.fRedPacket == request.fRedPackageMoney);
        // The first offer, for 2, is open to each player once. A refusal returns a result without
        // a code.
        if (offer == null || player.RedPackets < offer.fRedPacket || (offer == RedPacketOffers[0] && player.TookFirstMoney))
            return new CMD_GP_ExChange_RedPackage_Code_Result();
        player.RedPackets -= offer.fRedPacket;
        // The |= keeps the mark once it is set. A plain assignment would clear it at the next
        // larger exchange.
        player.TookFirstMoney |= offer == RedPacketOffers[0];
        var code = $"HB{server.World.Random.Next(100_000, 999_999)}";
        // Newest first, so that RedPacketRecords shows the latest codes when not all fit.
        player.MoneyCodes.Insert(0, new MoneyCode(code, player.World.Now, offer.fRedPacket));
        server.Chat.Send(player, new Letter { Title = "红包兑换码", Text = $"您的{offer.lPropertyCount}元红包兑换码：{code}\n练习场的红包只供练习，不能真的提现。" });
        return new CMD_GP_ExChange_RedPackage_Code_Result { bSuccessed = 1, szRedPackageCode = code };
    }

    private Record RedPacketRecords(Player player, CMD_GP_RedPackage_List _)
    {
        var result = new CMD_GP_RedPackage_List_Result();
        foreach (var (i, code) in player.MoneyCodes.Take(result.redPackageItem.Length).Index())
            result.redPackageItem[i] = new() { fRedPackageMoney = code.Amount, szRedPackageCode = code.Code, szExchangeData = $"{code.Date:yyyy-MM-dd HH:mm}" };
        // Capped at the length of the array, to match the entries filled above. Older codes beyond
        // that aren't sent.
        result.dwRedPackageCount = (uint)Math.Min(player.MoneyCodes.Count, result.redPackageItem.Length);
        return result;
    }

    /// <summary>
    /// Money offers are skipped here because RedPacketToMoney pays them out as codes. For example,
    /// id 12 costs 5 and brings 85,000 gold, while id 1 is refused.
    /// </summary>
    private Record RedPacketToGold(Player player, CMD_GP_RedPacketExchangeStart request)
    {
        // Only the offer's id counts. The price and the goods in the request are ignored.
        var offer = Array.Find(RedPacketOffers, o => o.dwConfigID == request.dwConfigID && o.dwPropertyID != Money);
        if (offer == null || player.RedPackets < offer.fRedPacket) return Failure("红包数量不足");
        player.RedPackets -= offer.fRedPacket;
        player.Gold += offer.lPropertyCount;
        return new CMD_GP_RedPacketExchangeResult
        {
            dwConfigID = offer.dwConfigID, lPropertyCount = offer.lPropertyCount, fUserRedPacket = (float)player.RedPackets, lUserPropertyCount = player.Gold,
            szDescribeString = "兑换成功！",
        };
    }

    private Record RedeemKey(Player player, CMD_GP_GiftKeyExchange request)
    {
        if (!GiftKeys.TryGetValue(request.szGiftKey, out var gift)) return Failure("礼包码不存在！");
        // GiftKeys ignores case, so the key is stored in upper case; otherwise another spelling
        // would count as a new key. Add tests and records in one step, before the delivery.
        if (!player.UsedKeys.Add(request.szGiftKey.ToUpperInvariant())) return Failure("您已领取过该礼包！");
        // The award that the delivery opens says enough. A text would cover it.
        server.Deliver(player, new Offer(0, 0, 0, gift));
        return Success(2, "");
    }
}
