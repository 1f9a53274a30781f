using Protocol;

using static Protocol.CMD_User_Service;

namespace Server;

/// <summary>Gifts for nobles: one for each level, packs for money, and one draw a month.</summary>
public static class NobleGifts
{
    /// <summary>Id of the first pack. The shop's cannon packs and glory cards have lower ids of the same kind.</summary>
    public const int FirstPack = 71;

    /// <summary>Name under which diaries note the daily gift. The names of all other gifts for nobles begin in the same way.</summary>
    internal const string Welfare = "welfare";
    private const string Noble = "noble";
    private const string DrawTaken = $"{Noble}draw";

    /// <summary>Packs for money, one for each level. Players buy them in this order, each once a month.</summary>
    private static readonly (int Level, int Price, int Usual, (int Goods, int Count)[] Goods)[] Packs =
    [
        (1, 6, 18, [(Goods.Gold.ID, 180_000), (Goods.Freeze.ID, 10), (Goods.LockFish.ID, 10)]),
        (2, 12, 31, [(Goods.Gold.ID, 380_000), (Goods.Diamond.ID, 60), (Goods.CallFish.ID, 10)]),
        (3, 30, 88, [(Goods.Gold.ID, 980_000), (Goods.Diamond.ID, 150), (Goods.Rage.ID, 5), (Goods.BronzeTorpedo.ID, 3)]),
        (4, 68, 188, [(Goods.Gold.ID, 2_280_000), (Goods.Diamond.ID, 350), (Goods.Rage.ID, 8), (Goods.SilverTorpedo.ID, 2)]),
        (5, 98, 288, [(Goods.Gold.ID, 3_380_000), (Goods.Diamond.ID, 500), (Goods.CallSuperFish.ID, 3), (Goods.GoldTorpedo.ID, 1)]),
        (6, 128, 388, [(Goods.Gold.ID, 4_480_000), (Goods.Diamond.ID, 680), (Goods.CallSuperFish.ID, 5), (Goods.GoldTorpedo.ID, 2)]),
        (7, 198, 588, [(Goods.Gold.ID, 7_180_000), (Goods.Diamond.ID, 1_080), (Goods.Scatter.ID, 5), (Goods.GoldTorpedo.ID, 3)]),
        (8, 328, 888, [(Goods.Gold.ID, 12_800_000), (Goods.Diamond.ID, 1_880), (Goods.Scatter.ID, 10), (Goods.PurpleTorpedo.ID, 1)]),
        (9, 488, 1_288, [(Goods.Gold.ID, 19_800_000), (Goods.Diamond.ID, 2_880), (Goods.CallSeaGod.ID, 10), (Goods.PurpleTorpedo.ID, 2)]),
        (10, 648, 1_888, [(Goods.Gold.ID, 28_800_000), (Goods.Diamond.ID, 3_880), (Goods.CallSeaGod.ID, 20), (Goods.NuclearTorpedo.ID, 1)]),
        (11, 888, 2_588, [(Goods.Gold.ID, 39_800_000), (Goods.Diamond.ID, 5_280), (Goods.CallSeaGod.ID, 30), (Goods.NuclearTorpedo.ID, 2)]),
        (12, 998, 2_988, [(Goods.Gold.ID, 44_800_000), (Goods.Diamond.ID, 5_880), (Goods.CallSeaGod.ID, 40), (Goods.NuclearTorpedo.ID, 3)]),
        (13, 1_298, 3_888, [(Goods.Gold.ID, 58_800_000), (Goods.Diamond.ID, 7_680), (Goods.CallSeaGod.ID, 50), (Goods.NuclearTorpedo.ID, 4)]),
        (14, 1_598, 4_888, [(Goods.Gold.ID, 72_800_000), (Goods.Diamond.ID, 9_480), (Goods.CallSeaGod.ID, 60), (Goods.NuclearTorpedo.ID, 5)]),
        (15, 1_998, 5_988, [(Goods.Gold.ID, 91_800_000), (Goods.Diamond.ID, 11_880), (Goods.CallSeaGod.ID, 80), (Goods.NuclearTorpedo.ID, 7)]),
    ];

    /// <summary>Every month, one pack in five costs less, and another one contains torpedoes instead of its second goods.</summary>
    private const int PacksPerSurprise = 5;
    private const int Bargain = 0, TorpedoesInside = 2;
    private const int BargainPercent = 60;

    /// <summary>Prizes of the monthly draw, with the level that unlocks each one and its weight among the unlocked ones.</summary>
    private static readonly (int Level, int Goods, int Count, int Weight)[] Prizes =
        [(1, Goods.Gold.ID, 20_000, 10), (2, Goods.Diamond.ID, 30, 8), (4, 12, 3, 6), (6, 5, 1, 4), (8, 6, 1, 2)];

    private static readonly (int Level, int Times, int Weight)[] Multiples = [(1, 1, 10), (2, 2, 8), (4, 3, 5), (6, 5, 3), (9, 10, 1)];

    /// <summary>Gifts for the levels, starting with level 1. Equipment has a type, a bit and a number of days; 0 days means for good.</summary>
    private static readonly (byte Type, long Bit, int Days, (int Goods, int Count)[] Goods)[] Levels =
    [
        (0, 0, 0, [(Goods.Gold.ID, 20_000), (Goods.Freeze.ID, 10)]),
        (0, 0, 0, [(Goods.Gold.ID, 50_000), (Goods.CallFish.ID, 10), (Goods.LockFish.ID, 10)]),
        (Equipment.Wing, 2, 7, [(Goods.Gold.ID, 100_000), (Goods.Diamond.ID, 50), (Goods.NickNameCard.ID, 1)]),
        (0, 0, 0, [(Goods.Gold.ID, 200_000), (Goods.Diamond.ID, 100), (Goods.Rage.ID, 5), (Goods.BronzeTorpedo.ID, 2)]),
        (Equipment.Cannon, 32, 30, [(Goods.Gold.ID, 300_000), (Goods.Diamond.ID, 150), (Goods.SilverTorpedo.ID, 1)]),
        (0, 0, 0, [(Goods.Gold.ID, 500_000), (Goods.Diamond.ID, 300), (Goods.CallSuperFish.ID, 2), (Goods.SilverTorpedo.ID, 2)]),
        (Equipment.Wing, 4, 30, [(Goods.Gold.ID, 800_000), (Goods.Diamond.ID, 500), (Goods.GoldTorpedo.ID, 1)]),
        (Equipment.Cannon, 256, 30, [(Goods.Gold.ID, 1_200_000), (Goods.Diamond.ID, 800), (Goods.GoldTorpedo.ID, 2)]),
        (0, 0, 0, [(Goods.Gold.ID, 2_000_000), (Goods.Diamond.ID, 1_200), (Goods.Scatter.ID, 10), (Goods.CallSeaGod.ID, 10),
            (Goods.PurpleTorpedo.ID, 1)]),
        (Equipment.Wing, 8, 0, [(Goods.Gold.ID, 3_000_000), (Goods.Diamond.ID, 2_000), (Goods.PurpleTorpedo.ID, 2)]),
        (Equipment.Cannon, 2, 0, [(Goods.Gold.ID, 5_000_000), (Goods.Diamond.ID, 3_000), (Goods.NuclearTorpedo.ID, 1)]),
        (Equipment.Wing, 16, 0, [(Goods.Gold.ID, 8_000_000), (Goods.Diamond.ID, 5_000), (Goods.NuclearTorpedo.ID, 2)]),
        (Equipment.Cannon, 2048, 0, [(Goods.Gold.ID, 12_000_000), (Goods.Diamond.ID, 8_000), (Goods.NuclearTorpedo.ID, 3)]),
        (Equipment.Wing, 32, 0, [(Goods.Gold.ID, 20_000_000), (Goods.Diamond.ID, 12_000), (Goods.NuclearTorpedo.ID, 5)]),
    ];

    /// <summary>All packs, each at its normal and its reduced price. The month decides which price is valid.</summary>
    public static IEnumerable<Offer> Offers =>
        Enumerable.Range(0, Packs.Length).SelectMany(i => new[] { OfferOf(i, Packs[i].Price), OfferOf(i, BargainPrice(Packs[i].Price)) });

    private static Offer OfferOf(int pack, int price) => new(Sale.Pack, FirstPack + pack, price)
    {
        GoodsOf = player => GoodsInPack(pack, player.World.Today),
        Refuses = player => pack < NextPack(player) ? "该礼包本月已购买！"
            : pack > NextPack(player) ? "请先购买上一档礼包！"
            : VipLevel.Of(player) < Packs[pack].Level ? $"贵族等级未达到{Packs[pack].Level}"
            : price != PriceOf(pack, player.World.Today) ? "该礼包的价格已变动，请重新打开贵族礼包！" : null,
        Paid = player => player.Diary.Take(Span.Month, PackTaken(pack)),
    };

    private static int SurpriseOf(int pack, DateOnly day) => (pack + (day.Year * 12) + day.Month) % PacksPerSurprise;

    private static int BargainPrice(int price) => price * BargainPercent / 100;

    private static int PriceOf(int pack, DateOnly day) => SurpriseOf(pack, day) == Bargain ? BargainPrice(Packs[pack].Price) : Packs[pack].Price;

    private static tagGoodsInfo[] GoodsInPack(int pack, DateOnly day)
    {
        var goods = GoodsOf(Packs[pack].Goods);
        if (SurpriseOf(pack, day) != TorpedoesInside) return goods;
        // The torpedoes are worth half as much as the gold in the pack.
        var worth = goods[0].lPropertyCount / 2;
        var torpedo = Array.FindLast(Item.All, item => Torpedo.Is(item.ID) && item.Gold <= worth)!;
        goods[1] = Offer.Item(torpedo.Goods, worth / torpedo.Gold);
        return goods;
    }

    /// <summary>Index of the pack that the player can buy next this month; the number of packs if there is none left.</summary>
    public static byte NextPack(Player player) => (byte)Enumerable.Range(0, Packs.Length).TakeWhile(i => player.Diary.Has(Span.Month, PackTaken(i))).Count();

    public static tagVipFuntion Of(Player player)
    {
        var data = new tagVipFuntion
        {
            wMemberOrder = (ushort)VipLevel.Of(player),
            dVipExp = player.Paid,
            cbVipWelfareIndex = NextPack(player),
            cbVipLuckGiftStatus = player.Diary.Has(Span.Month, DrawTaken) ? (byte)1 : (byte)0,
            VipLevelGift = [.. Levels.Select((gift, i) => Fill(new tagVipLevelGift
            {
                wID = (ushort)(i + 1),
                wVipLevel = (ushort)(i + 1),
                cbGiveStatus = player.Diary.Has(Span.Ever, LevelTaken(i)) ? (byte)1 : (byte)0,
                wGoodsCount = (ushort)gift.Goods.Length,
                cbEquipType = gift.Type,
                i64EquipValue = gift.Bit,
                wValidCount = (ushort)gift.Days,
            }, gift.Goods))],
            WalfareGift = [.. Packs.Select((pack, i) =>
            {
                var offer = new tagWalfareGift
                {
                    wGiftID = (ushort)(FirstPack + i), nPayPrice = PriceOf(i, player.World.Today), nSysPrice = pack.Usual, wMemberOrder = (ushort)pack.Level,
                    wItemCount = (ushort)pack.Goods.Length,
                };
                GoodsInPack(i, player.World.Today).CopyTo(offer.GoodsInfo, 0);
                return offer;
            })],
        };
        var draw = data.VipMonthLuckGift;
        for (var i = 0; i < Prizes.Length; i++)
        {
            (draw.GoodsInfo[i], draw.wGoodsVipRight[i]) = (Offer.Item(Prizes[i].Goods, Prizes[i].Count), (ushort)Prizes[i].Level);
            (draw.wAwardMul[i], draw.wMulVipRight[i]) = ((ushort)Multiples[i].Times, (ushort)Multiples[i].Level);
        }
        return data;
    }

    /// <summary>Draws a prize and a multiple of it, from those that the player's level unlocks.</summary>
    public static CMD_GP_RewardFuntionResult Draw(Player player)
    {
        var level = VipLevel.Of(player);
        if (level < Prizes[0].Level) return Refused("成为贵族后才能抽取幸运礼包！");
        if (!player.Diary.Take(Span.Month, DrawTaken)) return Refused("本月的幸运礼包已经抽取，下个月再来吧！");
        var prize = Prize.Draw(player.World.Random, [.. Prizes.Where(one => one.Level <= level).Select(one => one.Weight)]);
        var multiple = Prize.Draw(player.World.Random, [.. Multiples.Where(one => one.Level <= level).Select(one => one.Weight)]);
        var result = Given(player, Offer.Item(Prizes[prize].Goods, Prizes[prize].Count * Multiples[multiple].Times));
        (result.wRecordIndex[0], result.wRecordIndex[1]) = ((uint)prize + 1, (uint)multiple + 1);
        return result;
    }

    /// <param name="number">Number of the gift, starting with 1.</param>
    public static CMD_GP_RewardFuntionResult TakeLevelGift(Player player, int number)
    {
        if (number < 1 || number > Levels.Length) return Refused("没有这个礼包！");
        if (VipLevel.Of(player) < number) return Refused($"达到贵族{number}后才能领取！");
        if (!player.Diary.Take(Span.Ever, LevelTaken(number - 1))) return Refused("该礼包已经领取！");
        var gift = Levels[number - 1];
        var result = Given(player, GoodsOf(gift.Goods));
        result.wRecordIndex[0] = (uint)number;
        if (gift.Type == 0) return result;
        player.Equip(gift.Type, gift.Bit, gift.Days);
        (result.cbEquipInfoCount, result.EquipInfo[0]) = (1, new() { cbEquipType = gift.Type, i64EquipValue = gift.Bit, wFragmentCount = (ushort)gift.Days });
        return result;
    }

    /// <summary>Whether an award that a diary notes as taken is a gift for nobles.</summary>
    internal static bool IsOne(string award) => award == Welfare || award.StartsWith(Noble, StringComparison.Ordinal);

    public static CMD_GP_RewardFuntionResult Refused(string reason) => new() { szNotifyContent = reason };

    private static CMD_GP_RewardFuntionResult Given(Player player, params tagGoodsInfo[] goods)
    {
        var result = new CMD_GP_RewardFuntionResult { bSuccessed = true, cbAwardCount = (byte)goods.Length };
        goods.CopyTo(result.GoodsInfo, 0);
        foreach (var one in goods) player.Earn(one.dwPropertyID, one.lPropertyCount);
        return result;
    }

    private static tagVipLevelGift Fill(tagVipLevelGift gift, (int Goods, int Count)[] goods)
    {
        GoodsOf(goods).CopyTo(gift.GoodsInfo, 0);
        return gift;
    }

    private static tagGoodsInfo[] GoodsOf((int Goods, int Count)[] goods) => [.. goods.Select(one => Offer.Item(one.Goods, one.Count))];

    private static string PackTaken(int pack) => $"{Noble}pack{pack}";

    private static string LevelTaken(int gift) => $"{Noble}level{gift + 1}";
}
