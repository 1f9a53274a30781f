/*
 * Holds the shop's price tables, offers them for sale and shows them to players. RegisterShop runs
 * at startup and hands the till an Offer for what can be paid with money; Shop later answers a
 * client with the contents of one tab. Both sides build on the same tables and helpers, because
 * the id, price and goods on a page have to match the offer that the till knows. The refusal
 * checks are shared as well: a check returns null if the player may buy, or else the text to show.
 */
using Protocol;
using static Protocol.CMD_User_Service;

namespace Server;

// The shop: its tabs and their offers.
public sealed partial class HallService
{
    /// <summary>
    /// Gold for one yuan before bonuses: 6 yuan give 96,000.
    /// </summary>
    internal const int GoldPerYuan = 16_000;
    private const int FirstBonus = 120_000;
    private const int NobleLevel = 14;

    /// <summary>
    /// The ids are the values of nScene that Shop switches on, and also the sort order. A new tab
    /// therefore needs its own case there.
    /// </summary>
    private static readonly (byte ID, string Name)[] ShopTabs =
        [(1, "金币"), (2, "钻石"), (3, "每日礼包"), (4, "超值特惠"), (5, "道具"), (6, "炮台"), (7, "翅膀"), (8, "升炮礼包"), (9, "荣耀卡"), (10, "贵族专享")];

    /// <summary>
    /// Positions become offer ids: the index plus 1 for gold, plus 11 for diamonds and plus 21 for
    /// daily packs. A seventh price would get gold id 7, which belongs to the first-payment pack.
    /// The first entry is also the price of that pack.
    /// </summary>
    private static readonly int[] RechargePrices = [6, 30, 98, 198, 328, 648];

    /// <summary>Items for money, with their price in yuan.</summary>
    private static readonly (ushort Goods, int Count, int Price)[] Props =
    [
        (Goods.Freeze.ID, 40, 6), (Goods.CallFish.ID, 100, 6), (Goods.LockFish.ID, 100, 6), (Goods.Rage.ID, 10, 12),
        (Goods.CallSuperFish.ID, 4, 18), (Goods.CallSeaGod.ID, 5, 30),
    ];

    /// <summary>
    /// The position plus 1 is the id on the page and at the till, so reordering entries changes
    /// what an id buys. Entries for coupons keep their position but are not given to the till in
    /// RegisterShop.
    /// </summary>
    private static readonly (ushort Goods, string Name, int Count, int Price, bool ForCoupons)[] NobleGoods =
    [
        (Goods.NuclearTorpedo.ID, "核导弹", 1, 98, false), (Goods.PurpleTorpedo.ID, "紫金导弹", 2, 88, false), (Goods.CallSeaGod.ID, "海神召唤", 20, 98, false),
        (Goods.CallSuperFish.ID, "超级鱼卡", 5, 50, true), (Goods.Rage.ID, "狂暴卡", 10, 30, true),
    ];

    /// <summary>Id of the gift for beginners. It contains so much that players can buy it only once.</summary>
    private const int BeginnersGift = 31;

    private static readonly tagPropertyGift[] LimitedGifts =
    [
        Gift(BeginnersGift, 12, (Goods.Gold.ID, 300_000), (Goods.Diamond.ID, 60), (Goods.SilverTorpedo.ID, 1)),
        Gift(32, 68, (Goods.Gold.ID, 1_800_000), (Goods.Diamond.ID, 400), (Goods.Freeze.ID, 50), (Goods.GoldTorpedo.ID, 2)),
        Gift(33, 198, (Goods.Gold.ID, 6_000_000), (Goods.Diamond.ID, 1_500), (Goods.Rage.ID, 20), (Goods.PurpleTorpedo.ID, 1),
            (Goods.NuclearTorpedo.ID, 1)),
    ];

    /// <summary>Packs that also raise the cannon's multiple.</summary>
    private static readonly tagWalfareGift[] UpgradePacks =
    [
        Pack(61, 30, 500, (Goods.Gold.ID, 800_000), (Goods.Freeze.ID, 20), (Goods.CallFish.ID, 20), (Goods.LockFish.ID, 20)),
        Pack(62, 98, 1_000, (Goods.Gold.ID, 2_800_000), (Goods.Rage.ID, 10), (Goods.CallSuperFish.ID, 2), (Goods.SilverTorpedo.ID, 2)),
        Pack(63, 328, 5_000, (Goods.Gold.ID, 10_000_000), (Goods.Rage.ID, 30), (Goods.CallSuperFish.ID, 10), (Goods.PurpleTorpedo.ID, 1)),
    ];

    /// <summary>
    /// The multiple is 0, so these packs neither raise the cannon nor are refused because of it.
    /// </summary>
    private static readonly tagWalfareGift[] GloryCards =
    [
        Pack(40, 28, 0, (Goods.Gold.ID, 500_000), (Goods.Rage.ID, 5)),
        Pack(41, 88, 0, (Goods.Gold.ID, 2_000_000), (Goods.Rage.ID, 20)),
        Pack(42, 888, 0, (Goods.Gold.ID, 25_000_000), (Goods.Rage.ID, 200)),
    ];

    /// <summary>
    /// Days for the card at the same position in GloryCards. Zip stops at the shorter list, so a
    /// card without days here would be shown but have no offer.
    /// </summary>
    private static readonly int[] GloryDays = [7, 30, 365];

    /// <summary>
    /// Fills the slots of GoodsInfo from the front. wGoodCount tells how many are in use, and
    /// OfferOf cuts the array there so that unused slots don't become goods.
    /// </summary>
    private static tagPropertyGift Gift(int id, int price, params (int Goods, long Count)[] goods)
    {
        var gift = new tagPropertyGift { nGiftID = id, fPrice = price, wGoodCount = (ushort)goods.Length };
        for (var i = 0; i < goods.Length; i++) gift.GoodsInfo[i] = Offer.Item(goods[i].Goods, goods[i].Count);
        return gift;
    }

    private static tagWalfareGift Pack(int id, int price, int multiple, params (int Goods, long Count)[] goods)
    {
        var pack = new tagWalfareGift { wGiftID = (ushort)id, nPayPrice = price, nGunMul = multiple, wItemCount = (ushort)goods.Length };
        for (var i = 0; i < goods.Length; i++) pack.GoodsInfo[i] = Offer.Item(goods[i].Goods, goods[i].Count);
        return pack;
    }

    private static Offer OfferOf(tagPropertyGift gift) => new(Sale.Gift, gift.nGiftID, gift.fPrice, gift.GoodsInfo[..gift.wGoodCount]);

    /// <summary>
    /// A pack is refused if it wouldn't raise the multiple: at 500, the pack for 500 is refused and
    /// the one for 1,000 is sold. Taking the maximum after payment keeps a multiple that has grown
    /// in the meantime.
    /// </summary>
    private static Offer OfferOf(tagWalfareGift pack) => new(Sale.Pack, pack.wGiftID, pack.nPayPrice, pack.GoodsInfo[..pack.wItemCount])
    {
        Refuses = player => pack.nGunMul > 0 && pack.nGunMul <= player.GunMultiple ? "您的炮台倍数已经达到该礼包的倍数！" : null,
        Paid = player => player.GunMultiple = Math.Max(player.GunMultiple, pack.nGunMul),
    };

    /// <summary>
    /// Strictly above, which is the reverse of the refusal in OfferOf, so the page lists just the
    /// packs that can be bought.
    /// </summary>
    private static tagWalfareGift[] PacksAbove(int multiple) => Array.FindAll(UpgradePacks, pack => pack.nGunMul > multiple);

    /// <summary>
    /// Compares calendar days and not 24 hours: a pack bought at 23:59 is on sale again a minute
    /// later. The id must be the one that the offer was sold under, since the key is made from it.
    /// </summary>
    private string? OnceADay(Player player, int id) =>
        player.Bought.TryGetValue(Offer.KeyOf(Sale.Coins, id), out var last) && last.Date == server.Now.Date ? "该礼包今日已购买，请明天再来！" : null;

    private void RegisterShop(Handlers handlers)
    {
        handlers.On<CMD_GP_LoadFilledConfig>(Shop);
        handlers.On<CMD_GP_LoadCannonShop>((player, _) => new CMD_GP_CannonShopResult
        {
            i64CannonData = player.Cannons, CannonInfo = Equipment.CannonShop(player),
        });

        server.Till.Sell(Equipment.Offers);
        // The beginners' gift is the one entry here with a limit; the others can be bought again.
        server.Till.Sell(LimitedGifts.Select(gift => OfferOf(gift) with { Refuses = player => gift.nGiftID == BeginnersGift ? OnlyOnce(player, gift.nGiftID) : null }));
        server.Till.Sell(UpgradePacks.Select(OfferOf));
        // Replaces the pack's own Paid, which would do nothing at a multiple of 0, with an
        // extension of the glory card.
        server.Till.Sell(GloryCards.Zip(GloryDays, (card, days) => OfferOf(card) with { Paid = player => player.Glory.Extend(server.Now, days) }));
        server.Till.Sell(Props.Select(p => new Offer(Sale.Prop, p.Goods, p.Price, Offer.Item(p.Goods, p.Count))));
        // Index comes before Where so that ids still match the positions on the page after the
        // coupon entries are dropped.
        server.Till.Sell(NobleGoods.Index().Where(p => !p.Item.ForCoupons)
            .Select(p => new Offer(Sale.Noble, p.Index + 1, p.Item.Price, Offer.Item(p.Item.Goods, p.Item.Count))
        {
            Refuses = player => VipLevel.Of(player) < NobleLevel ? "贵族14及以上开启" : null,
        }));
        foreach (var (i, price) in RechargePrices.Index())
        {
            // The offer and its daily check must use the same id. These packs hold half as much
            // gold again: 96,000 * 3 / 2 = 144,000 for 6 yuan.
            var daily = 21 + i;
            server.Till.Sell(
                OrdinaryPack(Sale.Coins, i + 1, price),
                new Offer(Sale.Coins, 11 + i, price, Offer.Item(Goods.Diamond.ID, DiamondsFor(price))),
                GoldPack(Sale.Coins, daily, price, GoldFor(price) * 3 / 2) with { Refuses = player => OnceADay(player, daily) });
        }
        server.Till.Sell(FirstPack(Sale.Coins, 7));
        // Some dialogs order by price alone, and mean the gold for that price.
        server.Till.Sell(RechargePrices.Select(price => OrdinaryPack(Sale.Recharge, 0, price)));
        // Double gold for 3 yuan: 3 * 16,000 * 2 = 96,000, as much as 6 yuan buy ordinarily.
        server.Till.Sell(GoldPack(Sale.Recharge, 1, 3, GoldFor(3) * 2));
    }

    /// <summary>
    /// Any recorded purchase ends the first-payment offer, whatever was bought.
    /// </summary>
    private static string? OnlyFirst(Player player) => player.Bought.Count > 0 ? "首充礼包仅限首次充值购买！" : null;

    /// <summary>The gift for the first payment.</summary>
    private static Offer FirstPack(Sale kind, int id) => GoldPack(kind, id, RechargePrices[0], FirstGold) with { Refuses = OnlyFirst };

    /// <summary>The gold for a price. Whoever has never paid gets the gift for the first payment instead if it costs the same: that offer would be lost.</summary>
    private static Offer OrdinaryPack(Sale kind, int id, int price) => GoldPack(kind, id, price, GoldFor(price)) with
    {
        Better = player => price == RechargePrices[0] && OnlyFirst(player) == null ? FirstPack(kind, id) : null,
    };

    /// <summary>An offer of gold. Nobles get a bonus of some percent.</summary>
    private static Offer GoldPack(Sale kind, int id, int price, long gold) => new(kind, id, price)
    {
        GoodsOf = player => [Offer.Item(Goods.Gold.ID, gold + BonusOf(player, gold))],
    };

    /// <summary>
    /// A whole percentage, rounded down by the division: 5 percent of 96,000 is 4,800.
    /// </summary>
    private static long BonusOf(Player player, long gold) => gold * VipLevel.PayBonus(player) / 100;

    /// <summary>
    /// 96,000 + 120,000 = 216,000 with the present prices.
    /// </summary>
    private static long FirstGold => GoldFor(RechargePrices[0]) + FirstBonus;

    private static long GoldFor(int price) => (long)price * GoldPerYuan;

    private static int DiamondsFor(int price) => price * 10;

    /// <summary>
    /// Fills the one field that belongs to the requested tab and leaves the others at their
    /// defaults. An unknown scene is answered too, with bSuccess false.
    /// </summary>
    private Record Shop(Player player, CMD_GP_LoadFilledConfig request)
    {
        var result = new CMD_GP_FilledConfigResult { bSuccess = true, cbScene = (byte)request.nScene };
        switch (request.nScene)
        {
            case 0:
                result.ShopTabConfig = [.. ShopTabs.Select(tab => new tagShopTabConfig { cbTabID = tab.ID, szShopName = tab.Name, cbSortID = tab.ID })];
                break;
            case 1:
                result.tagFilled = [.. RechargePrices.Select((price, i) => Entry(i + 1, price, GoldFor(price), i))];
                // Players without a purchase see the first-payment pack in front of the ordinary
                // ones, under the id 7 that RegisterShop gave it.
                if (OnlyFirst(player) == null)
                {
                    var first = Entry(7, RechargePrices[0], FirstGold, 2);
                    first.bFirstPay = true;
                    result.tagFilled = [first, .. result.tagFilled];
                }
                break;
            case 2:
                result.tagFilled = [.. RechargePrices.Select((price, i) => new tagFilledParameter
                {
                    wConfigID = (ushort)(11 + i), fPrice = price, nIngot = DiamondsFor(price), cbPictureID = (byte)i,
                })];
                break;
            case 3:
                // Packs already bought today are left out. The filter uses the same check as the
                // offer's refusal.
                result.tagFilled = [.. RechargePrices.Select((price, i) => Entry(21 + i, price, GoldFor(price) * 3 / 2, i))
                    .Where(pack => OnceADay(player, pack.wConfigID) == null)];
                break;
            case 4: result.PropertyGift = Array.FindAll(LimitedGifts, gift => gift.nGiftID != BeginnersGift || OnlyOnce(player, gift.nGiftID) == null); break;
            case 5:
                // Props have no numbering of their own: the goods id is the offer id.
                result.tagFilled = [.. Props.Select(p => new tagFilledParameter
                {
                    wConfigID = p.Goods, fPrice = p.Price, lFilledCount = p.Count, bGoods = true,
                })];
                break;
            case 6: (result.i64EquipData, result.CannonInfo) = (player.Cannons, Equipment.CannonShop(player)); break;
            case 7: (result.i64EquipData, result.WingInfo) = (player.Wings, Equipment.WingShop(player)); break;
            case 8: result.WalfareGift = PacksAbove(player.GunMultiple); break;
            case 9: result.WalfareGift = GloryCards; break;
            case 10:
                // The picture is the item's id in bags, so an entry of NobleGoods has to be in
                // Item.All; otherwise OfGoods returns null and the page fails.
                result.tagFilled = [.. NobleGoods.Select((p, i) => new tagFilledParameter
                {
                    wConfigID = (ushort)(i + 1), fPrice = p.Price, lFilledCount = p.Count, cbPictureID = (byte)Item.OfGoods(p.Goods)!.ID,
                    IsIngotPay = p.ForCoupons ? (byte)3 : (byte)0,
                })];
                break;
            default: result.bSuccess = false; break;
        }
        return result;

        // Keeps the base gold and the noble bonus apart for display. GoldPack grants their sum.
        tagFilledParameter Entry(int id, int price, long gold, int picture) =>
            new() { wConfigID = (ushort)id, fPrice = price, lFilledCount = gold, lBundledCount = BonusOf(player, gold), cbPictureID = (byte)picture };
    }
}
