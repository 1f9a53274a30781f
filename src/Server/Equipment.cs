using Protocol;

using static Protocol.CMD_User_Service;

namespace Server;

/// <summary>The special cannons and wings that players can own, each with a bit of its own, and their effects.</summary>
public static class Equipment
{
    private const uint Day = 86_400;

    // Bonuses of every wing, in hundredths of a percent: for experience, and for luck with every hundred shots of a day.
    private const ushort WingExperience = 1_000;
    private const ushort ShotsForLuck = 100;
    private const ushort LuckForShots = 10;
    private const ushort MostLuckForShots = 200;

    // Kinds of bonus that a cannon can have.
    private const byte Gold = 1;
    private const byte SuperFish = 4;
    private const byte EveryFish = 7;

    /// <summary>Types of equipment in awards.</summary>
    public const byte Cannon = 1;
    public const byte Wing = 2;

    // Sources of cannons and wings.
    private const byte ForMoney = 0;
    private const byte InActivity = 1;
    private const byte InGloryHall = 2;

    /// <summary>All cannons. The bonus is in hundredths of a percent and applies to what Kind says. From tells where to get a cannon without a price.</summary>
    private static readonly (long Bit, string Name, int Bonus, byte Kind, byte Fire, uint Days, int Price, string From)[] Cannons =
    [
        (2, "灵魂猎手", 300, EveryFish, 10, 30, 98, ""),
        (2048, "能源核爆", 600, EveryFish, 25, 0, 488, ""),
        (1, "光棱战机", 500, EveryFish, 20, 0, 648, ""),
        (128, "致命打击", 800, SuperFish, 15, 0, 328, ""),
        (32, "圣诞雪人", 300, SuperFish, 0, 30, 68, ""),
        (64, "2021牛年", 300, SuperFish, 0, 30, 68, ""),
        (4, "夏日海风", 300, Gold, 30, 7, 0, "新玩家注册即可获得"),
        (8, "牛气冲天", 400, Gold, 30, 30, 0, "七日好礼获取"),
        (16, "寒宫玉兔", 500, Gold, 35, 30, 0, "中秋活动获取"),
        (256, "粽情四海", 200, Gold, 0, 30, 0, "贵族8礼包获取"),
        (1024, "花好月圆", 300, Gold, 0, 30, 0, "中秋活动获取"),
        (512, "招财猫", 600, Gold, 0, 30, 0, ""),
    ];

    public static int CannonKinds => Cannons.Length;

    /// <summary>Refusal for players who want more days of equipment that they own for good.</summary>
    public const string OwnedForGood = "您已永久拥有该装备！";

    public static bool IsOwnedForGood(Player player, byte type, long bit) => player.Owns(type, bit) && player.TimeLeft(type, bit) == null;

    /// <summary>All wings, with their prices in yuan for a day, for a month and for good.</summary>
    private static readonly (string Name, int Day, int Month, int Forever)[] Wings =
    [
        ("天使圣翼", 0, 0, 328), ("精灵轻羽", 6, 68, 0), ("蝶梦灵羽", 8, 88, 0), ("盛宴", 12, 128, 0), ("蝴蝶梦境", 0, 0, 488), ("梦幻机甲", 0, 0, 0),
    ];

    public static IEnumerable<Offer> Offers =>
    [
        .. Cannons.Where(c => c.Price > 0).Select(c => OfferOf(Sale.Cannon, c.Bit, c.Price, c.Days, GoodsWith(c.Price))),
        .. Wings.Index().SelectMany(w => new[] { (w.Item.Day, 1u), (w.Item.Month, 30u), (w.Item.Forever, 0u) }.Where(o => o.Item1 > 0)
            .Select(o => OfferOf(Sale.Wing, 1L << w.Index, o.Item1, o.Item2, []))),
    ];

    public static tagCannonInfo[] CannonShop(Player player) => [.. Cannons.Select(c => new tagCannonInfo
    {
        wGiftID = Number(c.Bit),
        szCannonName = c.Name,
        i64CannonData = c.Bit,
        nPrice = c.Price,
        nCannonValue = c.Bonus,
        cbValueType = c.Kind,
        cbAddFire = c.Fire,
        cbGiveScene = c.Price > 0 ? ForMoney : c.From != "" ? InActivity : InGloryHall,
        wGoodsCount = (ushort)GoodsWith(c.Price).Length,
        cbForever = IsForever(player, Cannon, c.Bit, c.Days == 0),
        dwVaildSecond = player.TimeLeft(Cannon, c.Bit) ?? c.Days * Day,
        GoodsInfo = [.. GoodsWith(c.Price), .. Enumerable.Range(0, 5 - GoodsWith(c.Price).Length).Select(_ => new tagGoodsInfo())],
        szDescribe = c.From,
    })];

    public static tagWingInfo[] WingShop(Player player) => [.. Wings.Index().Select(w => new tagWingInfo
    {
        wGiftID = Number(1L << w.Index),
        szWingName = w.Item.Name,
        i64WingData = 1L << w.Index,
        nDayPrice = w.Item.Day,
        nMonthPrice = w.Item.Month,
        nForeverPrice = w.Item.Forever,
        wAddProValue = Bonus(w.Index),
        wAddExp = WingExperience,
        wFireCount = ShotsForLuck,
        wAddProForFire = LuckForShots,
        wMaxFireAdd = MostLuckForShots,
        cbGiveScene = w.Item is { Day: 0, Forever: 0 } ? InGloryHall : ForMoney,
        bForver = w.Item.Day == 0,
        cbValidForever = IsForever(player, Wing, 1L << w.Index, w.Item.Day == 0),
        dwVaildSecond = player.TimeLeft(Wing, 1L << w.Index) ?? 30 * Day,
    })];

    /// <summary>Bonus to the rate of fire for each cannon, in percent.</summary>
    public static CMD_FishRedPacketServer.tagCannonFireValue[] FireValues =>
        [.. Cannons.Where(c => c.Fire > 0).Select(c => new CMD_FishRedPacketServer.tagCannonFireValue { i64CannonData = c.Bit, wAddFire = c.Fire })];

    // ---- effects of the cannon and the wing that a player wears, in hundredths of a percent

    /// <summary>Bonus to the chance of catching a fish.</summary>
    public static int LuckOf(Player player, Species species)
    {
        var cannon = WornCannon(player);
        var luck = cannon.Kind == EveryFish || (cannon.Kind == SuperFish && species.Group == Species.Super) ? cannon.Bonus : 0;
        if (player.Wing == 0) return luck;
        var wing = Bonus((int)long.Log2(player.Wing));
        var shots = player.Diary.Count(Deed.Shots) / ShotsForLuck * LuckForShots;
        return luck + wing[0] + wing[species.Group] + (int)Math.Min(shots, MostLuckForShots);
    }

    /// <summary>Bonus to the gold of a catch.</summary>
    public static int GoldBonusOf(Player? player) => player != null && WornCannon(player) is { Kind: Gold } cannon ? cannon.Bonus : 0;

    public static int ExperienceBonusOf(Player player) => player.Wing == 0 ? 0 : WingExperience;

    private static (int Bonus, byte Kind) WornCannon(Player player) =>
        Array.Find(Cannons, one => one.Bit == player.Cannon) is var worn ? (worn.Bonus, worn.Kind) : default;

    /// <summary>Bonuses of a wing: the first one is for every fish, the others for each <see cref="Species.Group"/>.</summary>
    private static ushort[] Bonus(int wing) => [(ushort)(100 + 50 * wing), 0, 150, 0, 0, 0];

    private static ushort Number(long bit) => (ushort)(1 + long.Log2(bit));

    /// <summary>Goods that come with a bought cannon: gold, and skill cards with the most expensive ones.</summary>
    private static tagGoodsInfo[] GoodsWith(int price) => price switch
    {
        0 => [],
        < 600 => [Offer.Item(Goods.Gold.ID, price * 16_000L)],
        _ => [Offer.Item(Goods.Gold.ID, price * 16_000L),
            .. new[] { Goods.Freeze.ID, Goods.CallFish.ID, Goods.LockFish.ID, Goods.Rage.ID }.Select(card => Offer.Item(card, 50))],
    };

    private static Offer OfferOf(Sale kind, long bit, int price, uint days, tagGoodsInfo[] goods)
    {
        var type = kind == Sale.Cannon ? Cannon : Wing;
        return new Offer(kind, Number(bit), price, goods)
        {
            Equipment = [new() { cbEquipType = type, i64EquipValue = bit, wFragmentCount = (ushort)days }],
            Refuses = player => IsOwnedForGood(player, type, bit) ? OwnedForGood : null,
        };
    }

    /// <param name="sold">Whether players who don't own it can buy it for good.</param>
    private static byte IsForever(Player player, byte type, long bit, bool sold) =>
        (player.Owns(type, bit) ? player.TimeLeft(type, bit) == null : sold) ? (byte)1 : (byte)0;

    public static CMD_GP_CannonParameter CannonsOf(Player player) => new()
    {
        i64CannonData = player.Cannons,
        CannonInfoForUser = [.. Cannons.Where(c => (c.Bit & player.Cannons) != 0).Select(c => new tagCannonInfoForUser
        {
            szCannonName = c.Name,
            i64CannonData = c.Bit,
            nCannonValue = c.Bonus,
            cbValueType = c.Kind,
            cbAddFire = c.Fire,
            cbForever = IsForever(player, Cannon, c.Bit, sold: false),
            dwVaildSecond = player.TimeLeft(Cannon, c.Bit) ?? 0,
        })],
    };

    public static CMD_GP_WingParameter WingsOf(Player player) => new()
    {
        i64WingData = player.Wings,
        WingInfoForUser = [.. Wings.Index().Where(w => (1L << w.Index & player.Wings) != 0).Select(w => new tagWingInfoForUser
        {
            szWingName = w.Item.Name,
            i64WingData = 1L << w.Index,
            wAddProValue = Bonus(w.Index),
            wAddExp = WingExperience,
            wFireCount = ShotsForLuck,
            wAddProForFire = LuckForShots,
            wMaxFireAdd = MostLuckForShots,
            cbValidForever = IsForever(player, Wing, 1L << w.Index, sold: false),
            dwVaildSecond = player.TimeLeft(Wing, 1L << w.Index) ?? 0,
        })],
    };
}
