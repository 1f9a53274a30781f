/*
 * Runs the games in which players mostly spend items from the bag for drawn prizes. Draws returns
 * the table that connects each activity with Show, which fills the client's message from the prize
 * tables, and Play, which carries out a turn. A turn with a stake keeps an order: check the
 * request, take the items with HallService.Spend, feed the pool if the game has one, draw with
 * _random, and pay through Win. The result then gets the positions that the client has to display.
 * TooFew answers an invalid count as well as a missing stake.
 */
using Protocol;

using static Protocol.CMD_User_Service;

namespace Server;

// Activities that are played with items from the bag.
public sealed partial class ActivityCentre
{
    /// <summary>A pickaxe is worth more than the items of other activities, because ore is valuable.</summary>
    public const int PickaxeWorth = 5 * Token;

    /// <summary>
    /// Gold for one ore of each kind. The kind is the index: operations 2, 3 and 4 of Mine sell the
    /// kinds 0, 1 and 2.
    /// </summary>
    public static readonly int[] OrePrices = [100_000, 500_000, 1_000_000];
    /// <summary>
    /// Ore of each kind that forging takes. Sold instead, it would bring 5 * 100,000 + 3 * 500,000
    /// + 1 * 1,000,000 = 3,000,000 gold, which is the stake to compare the prizes in Forged with.
    /// </summary>
    private static readonly int[] ForgeOre = [5, 3, 1];

    /// <summary>Things that a pickaxe can find. <see cref="Forged"/> is what players can make from all three kinds of ore.</summary>
    public static readonly Prize[] Mined =
        [new(Item.Ore, 1, 480), new(Item.Ore + 1, 1, 50), new(Item.Ore + 2, 1, 15), new(Goods.Gold.ID, 10_000, 385),
            new(Goods.BronzeTorpedo.ID, 1, 70)];

    /// <summary>
    /// The best prize has to stay last: Mine recognises it by its index and adds 20 percent of the
    /// pool to its count, which only makes sense for gold.
    /// </summary>
    public static readonly Prize[] Forged =
    [
        new(Goods.Gold.ID, 2_000_000, 30), new(Goods.Gold.ID, 2_500_000, 30), new(Goods.Gold.ID, 4_000_000, 14), new(Goods.Gold.ID, 8_000_000, 4),
        new(Goods.NuclearTorpedo.ID, 2, 6), new(Goods.NuclearTorpedo.ID, 4, 6),
        new(Goods.NuclearTorpedo.ID, 8, 1), new(Goods.PurpleTorpedo.ID, 4, 5), new(Goods.PurpleTorpedo.ID, 6, 4), new(Goods.Diamond.ID, 1_500, 5),
        new(Goods.Diamond.ID, 3_000, 3), new(Goods.Gold.ID, 20_000_000, 1),
    ];

    /// <summary>What a sword can win from the dragon. The count of the first prize is a part of the pool, in percent.</summary>
    public static readonly Prize[] Dragon =
        [new(Goods.Gold.ID, 1, 2), new(Goods.NuclearTorpedo.ID, 1, 1), new(Goods.PurpleTorpedo.ID, 1, 5), new(Goods.GoldTorpedo.ID, 1, 40),
            new(Goods.SilverTorpedo.ID, 1, 85), new(Goods.BronzeTorpedo.ID, 1, 520), new(Goods.Diamond.ID, 5, 200), new(Goods.Freeze.ID, 1, 110),
            new(Goods.Rage.ID, 1, 40)];

    /// <summary>Prizes in the eggs that take ten hammers, three hammers and one hammer.</summary>
    public static readonly Prize[][] DragonEggs =
    [
        [new(Goods.Gold.ID, 100_000, 340), new(Goods.Gold.ID, 150_000, 260), new(Goods.Gold.ID, 200_000, 200), new(Goods.Gold.ID, 300_000, 120),
            new(Goods.PurpleTorpedo.ID, 1, 50), new(Goods.NuclearTorpedo.ID, 1, 15), new(Goods.Diamond.ID, 100, 15)],
        [new(Goods.Gold.ID, 30_000, 340), new(Goods.Gold.ID, 45_000, 260), new(Goods.Gold.ID, 60_000, 200), new(Goods.Gold.ID, 90_000, 120),
            new(Goods.GoldTorpedo.ID, 1, 50), new(Goods.PurpleTorpedo.ID, 1, 15), new(Goods.Diamond.ID, 30, 15)],
        [new(Goods.Gold.ID, 10_000, 340), new(Goods.Gold.ID, 15_000, 260), new(Goods.Gold.ID, 20_000, 200), new(Goods.Gold.ID, 30_000, 120),
            new(Goods.SilverTorpedo.ID, 1, 50), new(Goods.GoldTorpedo.ID, 1, 15), new(Goods.Diamond.ID, 10, 15)],
    ];

    /// <summary>Prizes around the board, clockwise from the upper left corner.</summary>
    public static readonly Prize[] LightBoard =
    [
        new(Goods.Gold.ID, 8_000, 200), new(Goods.BronzeTorpedo.ID, 1, 160), new(Goods.Diamond.ID, 5, 150), new(Goods.Gold.ID, 500_000, 2),
        new(Goods.Freeze.ID, 2, 120), new(Goods.Gold.ID, 20_000, 110), new(Goods.SilverTorpedo.ID, 1, 46),
        new(Goods.Gold.ID, 50_000, 34), new(Goods.Rage.ID, 1, 50), new(Goods.Gold.ID, 15_000, 130), new(Goods.GoldTorpedo.ID, 1, 16),
        new(Goods.Diamond.ID, 10, 80), new(Goods.NuclearTorpedo.ID, 1, 1), new(Goods.Gold.ID, 100_000, 14),
    ];

    /// <summary>
    /// The same table is shown to clients and drawn from by PlayTable, so a change here alters
    /// both. Five items mean five separate draws, which can repeat a prize.
    /// </summary>
    public static readonly Prize[] Capsules =
    [
        new(Goods.Gold.ID, 5_000, 120), new(Goods.Gold.ID, 8_000, 120), new(Goods.Gold.ID, 10_000, 100), new(Goods.Gold.ID, 15_000, 80),
        new(Goods.Gold.ID, 20_000, 60), new(Goods.Gold.ID, 30_000, 40), new(Goods.Gold.ID, 50_000, 24),
        new(Goods.Gold.ID, 100_000, 9), new(Goods.Gold.ID, 300_000, 3), new(Goods.BronzeTorpedo.ID, 1, 120), new(Goods.BronzeTorpedo.ID, 2, 60),
        new(Goods.SilverTorpedo.ID, 1, 30), new(Goods.GoldTorpedo.ID, 1, 10), new(Goods.PurpleTorpedo.ID, 1, 3), new(Goods.Diamond.ID, 5, 60),
        new(Goods.Diamond.ID, 10, 40), new(Goods.Freeze.ID, 2, 40), new(Goods.LockFish.ID, 3, 40), new(Goods.Rage.ID, 1, 24),
        new(Goods.NuclearTorpedo.ID, 1, 1),
    ];

    /// <summary>
    /// Used in the same way as Capsules, but paid with blessing cards.
    /// </summary>
    public static readonly Prize[] Blessings =
    [
        new(Goods.Gold.ID, 6_000, 140), new(Goods.Gold.ID, 9_000, 120), new(Goods.Gold.ID, 12_000, 100), new(Goods.Gold.ID, 18_000, 90),
        new(Goods.Gold.ID, 28_000, 60), new(Goods.Gold.ID, 60_000, 24), new(Goods.Gold.ID, 88_000, 12),
        new(Goods.Gold.ID, 188_000, 5), new(Goods.Gold.ID, 888_000, 1), new(Goods.Diamond.ID, 6, 90), new(Goods.Diamond.ID, 18, 30),
        new(Goods.BronzeTorpedo.ID, 1, 120), new(Goods.SilverTorpedo.ID, 1, 36), new(Goods.GoldTorpedo.ID, 1, 12), new(Goods.CallFish.ID, 2, 60),
        new(Goods.PurpleTorpedo.ID, 1, 2),
    ];

    /// <summary>Prizes of the wheel for nobles, which is free.</summary>
    private static readonly Prize[] NobleWheel =
        [new(Goods.Gold.ID, 30_000, 20), new(Goods.Diamond.ID, 20, 15), new(Goods.BronzeTorpedo.ID, 2, 15), new(Goods.Gold.ID, 66_000, 12),
            new(Goods.Freeze.ID, 5, 12), new(Goods.SilverTorpedo.ID, 1, 10), new(Goods.Gold.ID, 100_000, 8), new(Goods.Rage.ID, 2, 5),
            new(Goods.GoldTorpedo.ID, 1, 2), new(Goods.Gold.ID, 888_000, 1)];

    /// <summary>The animals and their range of multiples. Some pay evenly and others rarely but much: the average is the same.</summary>
    public static readonly (string Name, int Least, int Most, int Shown)[] Zodiac =
    [
        ("灵鼠", 8, 12, 20), ("金牛", 7, 15, 18), ("猛虎", 6, 40, 9), ("玉兔", 8, 14, 18), ("神龙", 2, 200, 3), ("灵蛇", 6, 20, 14),
        ("骏马", 5, 30, 11), ("福羊", 7, 18, 15), ("金猴", 4, 50, 8), ("雄鸡", 6, 25, 12), ("旺犬", 5, 36, 10), ("福猪", 3, 88, 5),
    ];

    /// <summary>
    /// Average multiple of each animal before rounding. It must lie strictly between Least and Most
    /// of every animal: if it equalled Least, MultipleOf would divide by zero, and if it equalled
    /// Most, the result would be the same each time.
    /// </summary>
    public const double ZodiacMean = 9.5;
    /// <summary>
    /// With the average of 9.5, one item brings about 19,000 gold.
    /// </summary>
    public const int GoldPerMultiple = 2_000;

    /// <summary>
    /// Multiples of a dish. The left and the right one are multiplied with each other, so a turn
    /// pays between 1 and 100 times GoldPerDish for each spatula.
    /// </summary>
    private static readonly int[] DishMultiples = [1, 2, 3, 5, 10];
    /// <summary>
    /// Weights of the multiples at the same index. They add up to 100 and give an average of 2.45
    /// for one side, so about 6 for both. With GoldPerDish that is about 19,200 gold for a spatula,
    /// before the pool.
    /// </summary>
    private static readonly int[] DishWeights = [40, 30, 15, 10, 5];
    private const int GoldPerDish = 3_200;

    /// <summary>Multiples for three equal symbols. The sixth symbol wins a part of the pool instead.</summary>
    private static readonly int[] WealthMultiples = [8, 12, 15, 25, 50, 0];

    /// <summary>Tenths of the stake for a pair, two pairs, three, a full house, and four equal beasts. <see cref="FiveBeasts"/> has whole multiples.</summary>
    private static readonly int[] BeastHands = [4, 8, 15, 20, 40];
    /// <summary>
    /// Entry n - 1 belongs to beast n. TenthsOf multiplies it by 10 to get the unit of BeastHands.
    /// </summary>
    private static readonly int[] FiveBeasts = [10, 15, 20, 30, 50];

    /// <summary>Tenths of a pearl's value for nothing special, a pair, a straight, one colour, a straight of one colour, and three equal ones.</summary>
    public static readonly int[] PearlHands = [3, 8, 18, 12, 50, 70];

    /// <summary>Tenths of the stake that the slots pay, from left to right. The first and the last pay a part of the pool, in percent.</summary>
    private static readonly int[] MarbleSlots = [1, 40, 18, 8, 4, 3, 4, 8, 18, 40, 1];
    /// <summary>
    /// Marbles that each kind of turn costs. The same number multiplies the prize and is the
    /// percentage taken from the pool. Requests count the kinds from 1, so kind 1 costs 5 marbles.
    /// </summary>
    private static readonly int[] MarbleKinds = [5, 2, 1];
    /// <summary>
    /// Columns where a marble can start. They have to be even: each row moves it by one column, so
    /// after ten rows it is in an even column again, and half of that is its slot.
    /// </summary>
    private static readonly int[] MarbleEntries = [6, 8, 10, 12, 14];
    /// <summary>
    /// The columns 0 to 20, halved, give the eleven indexes of MarbleSlots. An odd number of rows
    /// would end in odd columns.
    /// </summary>
    private const int MarbleRows = 10, MarbleColumns = 21;

    private Activity[] Draws() =>
    [
        new(Activities.Mining, "深海挖矿", "来到深海矿场") { Show = ShowMining, Play = Mine },
        new(Activities.Zodiac, "暴打生肖", "打中{0}倍{1}") { Show = ShowZodiac, Play = HitZodiac },
        new(Activities.Marbles, "欢乐弹珠", "弹珠入袋") { Show = ShowMarbles, Play = DropMarble },
        new(Activities.DragonEggs, "神秘龙蛋", "砸开龙蛋")
        {
            Show = (_, info) =>
            {
                var eggs = info.ShenMiLongDan = new();
                // Three eggs with seven prizes each, the size of DragonEggs. Rows are in the order
                // of 10, 3 and 1 hammers, and Play finds the row by searching for the count in
                // that same order.
                Each(3, k => Each(7, i => (eggs.nGoodID[k, i], eggs.nGoodCount[k, i]) = (DragonEggs[k][i].Goods, DragonEggs[k][i].Count)));
            },
            Play = (player, count, _) => Array.IndexOf([10, 3, 1], count) is >= 0 and var row && HallService.Spend(player, Goods.Hammer.Item, count)
                ? Win(player, One(DragonEggs[row]))
                : TooFew(),
        },
        new(Activities.LightBoard, "幸运灯盘", "转动幸运灯盘")
        {
            Show = (_, info) => info.LuckLotter = new() { nGoodID = IDs(LightBoard), nGoodCount = Counts(LightBoard) },
            Play = (player, count, _) =>
            {
                if (count is not (1 or 5) || !HallService.Spend(player, Goods.WheelTicket.Item, count)) return TooFew();
                // One draw decides for the whole stake, because the light stops at a single slot.
                // Five tickets multiply that prize: 5 diamonds become 25.
                var slot = Prize.Draw(_random, LightBoard);
                return At(slot, Win(player, (LightBoard[slot].Goods, (long)LightBoard[slot].Count * count)));
            },
        },
        new(Activities.Capsules, "欢乐扭蛋", "扭出好运")
        {
            Show = (_, info) => info.NiuDan = new() { nGoodID = IDs(Capsules), nGoodCount = Counts(Capsules) },
            Play = PlayTable(Goods.CapsuleCard.Item, Capsules),
        },
        new(Activities.WealthReels, "财神转盘", "迎来财神") { Show = ShowWealth, Play = SpinWealth },
        new(Activities.FamilyDinner, "年夜大饭", "做出一桌好菜") { Show = ShowDinner, Play = Cook },
        new(Activities.LuckyNumber, "幸运数字", "摇出幸运数字") { Show = (_, info) => info.LuckNumber = new(), Play = DrawNumber },
        new(Activities.Pearls, "召唤龙珠", "召唤龙珠") { Show = (_, info) => info.ZHLongZhu = new(), Play = SummonPearls },
        new(Activities.SeaBeasts, "海兽召唤", "召唤海兽")
        {
            Show = (_, info) => info.SeaBeastInfo = new() { nSameValues = BeastHands, nAnimalValues = FiveBeasts }, Play = SummonBeasts,
        },
        new(Activities.Blessings, "龙神祈福", "向龙神祈福")
        {
            Show = (_, info) => info.ZhaoHuanDragon = new() { nGoodID = IDs(Blessings), nGoodCount = Counts(Blessings) },
            Play = PlayTable(Goods.BlessingCard.Item, Blessings),
        },
        new(Activities.DragonHunt, "屠龙宝刀", "击杀巨龙") { Show = ShowDragon, Play = StrikeDragon },
        new(Activities.FortuneCards, "福至金来", "翻开福牌") { Show = ShowCards, Play = TurnCard },
        new(Activities.NobleWheel, "贵族转盘", "")
        {
            Show = (_, info) => info.VipLottery = new() { nGoodID = [.. NobleWheel.Select(p => p.Goods)], nGoodCount = Counts(NobleWheel) },
            Play = (player, _, _) =>
            {
                // This wheel takes no item, so the number of today's plays is its only limit. At
                // noble level 7 there are 1 + 7 / 3 = 3 draws a day.
                if (VipDrawsOf(player) == 0) return Refuse("今日抽奖次数已用完，提升贵族等级可获得更多次数！");
                var sector = Prize.Draw(_random, NobleWheel);
                return At(sector, Win(player, (NobleWheel[sector].Goods, NobleWheel[sector].Count)));
            },
        },
    ];

    /// <summary>Number of draws at the wheel for nobles that the player has left today.</summary>
    public static int VipDrawsOf(Player player) => Math.Max(0, 1 + (VipLevel.Of(player) / 3) - player.Today.Plays.GetValueOrDefault(Activities.NobleWheel));

    /// <summary>
    /// For messages with ids of type ushort. The noble wheel and ShowMining pass the plain ids
    /// instead, because their fields take wider numbers.
    /// </summary>
    private static ushort[] IDs(Prize[] prizes) => [.. prizes.Select(prize => (ushort)prize.Goods)];

    private static int[] Counts(Prize[] prizes) => [.. prizes.Select(prize => prize.Count)];

    /// <summary>Adds to the answer where the client's light or wheel has to stop.</summary>
    private static CMD_GP_ActivityResult At(int place, CMD_GP_ActivityResult result)
    {
        result.wRecordIndex[0] = (ushort)place;
        return result;
    }

    /// <summary>
    /// Lets lambdas fill parallel arrays by index, from 0 to count - 1.
    /// </summary>
    private static void Each(int count, Action<int> act)
    {
        for (var i = 0; i < count; i++) act(i);
    }

    /// <summary>
    /// The count becomes a long, so that single prizes fit in the same sequence as shares of the
    /// pool.
    /// </summary>
    private (int Goods, long Count) One(Prize[] prizes)
    {
        var prize = prizes[Prize.Draw(_random, prizes)];
        return (prize.Goods, (long)prize.Count);
    }

    /// <summary>Creates an activity that takes one or five items and gives as many prizes.</summary>
    private Func<Player, int, int, CMD_GP_ActivityResult> PlayTable(int item, Prize[] prizes) => (player, count, _) =>
        count is 1 or 5 && HallService.Spend(player, item, count) ? Win(player, Enumerable.Range(0, count).Select(_ => One(prizes))) : TooFew();

    // ---- mining

    private void ShowMining(Player player, CMD_GP_SendActivityUserInfo info) => info.SeaMining = new()
    {
        i64Storage = PoolOf(Activities.Mining),
        nGoodID = [.. Forged.Select(prize => prize.Goods)],
        nGoodCount = Counts(Forged),
        PropertyGift = PacksOf(Activities.Mining),
        szLastUpdateTime = LastShare(Activities.Mining),
    };

    /// <summary>
    /// The operation decides what count means: 1 digs with that many pickaxes, 2 to 4 sell that
    /// many ores of one kind, and 5 forges once and ignores it. Any other operation is answered by
    /// TooFew.
    /// </summary>
    private CMD_GP_ActivityResult Mine(Player player, int count, int operation)
    {
        switch (operation)
        {
            case 1:
                if (count is not (1 or 5 or 10) || !HallService.Spend(player, Goods.Pickaxe.Item, count)) return TooFew();
                Feed(Activities.Mining, count);
                // The sequence is lazy: prizes are drawn while it is enumerated, and enumerating
                // it twice would draw different ones.
                return Win(player, Enumerable.Range(0, count).Select(_ => One(Mined)));
            case 2 or 3 or 4:
                var kind = operation - 2;
                return HallService.Spend(player, Item.Ore + kind, count) ? Win(player, (Goods.Gold.ID, (long)OrePrices[kind] * count)) : TooFew();
            // All three kinds are checked before the first is spent. Otherwise a player with
            // enough of kind 0 but too little of kind 1 would lose ore and get nothing. If the
            // check fails, the request ends in the default case.
            case 5 when ForgeOre.Index().All(ore => player.Bag.GetValueOrDefault(Item.Ore + ore.Index) >= ore.Item):
                foreach (var (i, ore) in ForgeOre.Index()) HallService.Spend(player, Item.Ore + i, ore);
                var forged = Prize.Draw(_random, Forged);
                // The best prize also brings a part of the pool.
                var fromPool = forged == Forged.Length - 1;
                // Only the last prize adds to its count: 20,000,000 gold plus 20 percent of the
                // pool.
                var result = Win(player, (Forged[forged].Goods, Forged[forged].Count + (fromPool ? Share(Activities.Mining, 20) : 0)));
                result.cbStorage = fromPool;
                return result;
            default:
                return TooFew();
        }
    }

    // ---- the zodiac

    private static void ShowZodiac(Player player, CMD_GP_SendActivityUserInfo info) => info.PlayZodiac = new()
    {
        wMinMul = [.. Zodiac.Select(animal => (ushort)animal.Least)],
        wMaxMul = [.. Zodiac.Select(animal => (ushort)animal.Most)],
        nShowPro = [.. Zodiac.Select(animal => animal.Shown)],
        PropertyGift = PacksOf(Activities.Zodiac),
    };

    private CMD_GP_ActivityResult HitZodiac(Player player, int count, int animal)
    {
        if (animal >= Zodiac.Length || count is not (1 or 5 or 10) || !HallService.Spend(player, Goods.Silver.Item, count)) return TooFew();
        // One multiple applies to the whole stake, so ten items don't get ten draws. A multiple of
        // 9 with ten items pays 9 * 10 * 2,000 = 180,000 gold.
        var multiple = MultipleOf(animal, _random.NextDouble());
        var result = Win(player, (Goods.Gold.ID, (long)multiple * count * GoldPerMultiple));
        (result.wRecordIndex[0], result.wRecordIndex[1]) = ((ushort)multiple, (ushort)animal);
        return result;
    }

    /// <summary>A multiple from the animal's range. All animals have the same average.</summary>
    public static int MultipleOf(int animal, double chance)
    {
        var (_, least, most, _) = Zodiac[animal];
        // A chance spread evenly from 0 to 1 and raised to the power b has the average 1 / (b +
        // 1). With this bend the average is least + (ZodiacMean - least), which is ZodiacMean for
        // any range. A wide range gets a large bend, so high multiples become rare.
        var bend = ((most - least) / (ZodiacMean - least)) - 1;
        // For the range 8 to 12 the bend is about 1.67, and a chance of 0.5 gives 9. For 2 to 200
        // it is 25.4: a chance of 0.5 gives only 2, while 0.99 gives 155.
        return (int)Math.Round(least + ((most - least) * Math.Pow(chance, bend)));
    }

    // ---- marbles

    private void ShowMarbles(Player player, CMD_GP_SendActivityUserInfo info)
    {
        var marbles = info.Marbles = new() { i64Storage = PoolOf(Activities.Marbles), PropertyGift = PacksOf(Activities.Marbles), szLastUpdateTime = LastShare(Activities.Marbles) };
        Each(MarbleKinds.Length, kind => Each(MarbleSlots.Length, slot =>
        {
            // The outer slots pay from the pool. There the field for gold holds a percentage
            // instead, and cbStorage tells the client which of the two it is.
            var isPool = slot is 0 or 10;
            marbles.i64GoldCount[kind, slot] = isPool ? MarbleKinds[kind] : (long)MarbleSlots[slot] * MarbleKinds[kind] * Token / 10;
            marbles.cbStorage[kind, slot] = isPool ? (byte)1 : (byte)0;
        }));
    }

    /// <summary>Lets a marble fall through rows of pegs. It moves left or right at each of them.</summary>
    private CMD_GP_ActivityResult DropMarble(Player player, int kind, int operation)
    {
        if (kind is < 1 or > 3 || !HallService.Spend(player, Goods.Marble.Item, MarbleKinds[kind - 1])) return TooFew();
        var count = MarbleKinds[kind - 1];
        // The pool is fed before the marble falls, so a share won in this turn is taken after the
        // player's own stake was added.
        Feed(Activities.Marbles, count);
        var entry = _random.Next(MarbleEntries.Length);
        var column = MarbleEntries[entry];
        // At the edges the marble can only move inwards, which keeps the column within 0 to 20.
        // Every row moves it by exactly one, even there, so the end column stays even.
        for (var row = 0; row < MarbleRows; row++) column += column == 0 ? 1 : column == MarbleColumns - 1 ? -1 : _random.Next(2) == 0 ? -1 : 1;
        // From column 10, seven steps to the right and three to the left end in column 14. That is
        // slot 7, which pays 8 tenths of a Token for each marble.
        var slot = column / 2;
        var fromPool = slot is 0 or 10;
        // For the outer slots, count is a percentage of the pool: 5 marbles win 5 percent and one
        // marble wins 1 percent, as ShowMarbles tells the client.
        var result = Win(player, (Goods.Gold.ID, fromPool ? Share(Activities.Marbles, count) : (long)MarbleSlots[slot] * count * Token / 10));
        (result.wRecordIndex[0], result.wRecordIndex[1], result.cbStorage) = ((ushort)entry, (ushort)column, fromPool);
        return result;
    }

    // ---- the reels of wealth

    private void ShowWealth(Player player, CMD_GP_SendActivityUserInfo info) =>
        info.LotteryMamon = new()
        {
            i64Storage = PoolOf(Activities.WealthReels), nMammonMul = WealthMultiples, PropertyGift = PacksOf(Activities.WealthReels),
            szLastUpdateTime = LastShare(Activities.WealthReels),
        };

    private CMD_GP_ActivityResult SpinWealth(Player player, int count, int operation)
    {
        if (count is not (1 or 5) || !HallService.Spend(player, Goods.LuckyCoin.Item, count)) return TooFew();
        Feed(Activities.WealthReels, count);
        // Each reel is drawn separately from six symbols, which makes 216 equally likely results:
        // 6 with three equal symbols, 90 with a pair and 120 with nothing.
        ushort[] reels = [(ushort)_random.Next(6), (ushort)_random.Next(6), (ushort)_random.Next(6)];
        var alike = reels.Distinct().Count();
        var fromPool = alike == 1 && reels[0] == 5;
        // A pair pays one Token for each coin, whatever the symbol. Three of symbol 5 take the
        // pool's branch, so the 0 in WealthMultiples isn't used for a payment. Without the pool,
        // the average is (110 + 90) / 216, about 0.93 Token for a coin.
        var won = fromPool ? Share(Activities.WealthReels, count) : (long)count * Token * (alike switch { 1 => WealthMultiples[reels[0]], 2 => 1, _ => 0 });
        // A spin without a win still has to succeed, because the coins are spent and the client
        // needs the reels. Win is left out, as there is nothing to pay.
        var result = won > 0 ? Win(player, (Goods.Gold.ID, won)) : new() { bSuccessed = true };
        (result.wRecordIndex, result.cbStorage) = (reels, fromPool);
        return result;
    }

    // ---- dinner

    private void ShowDinner(Player player, CMD_GP_SendActivityUserInfo info) =>
        info.FamilyDinner = new()
        {
            i64Storage = PoolOf(Activities.FamilyDinner), nLeftMul = DishMultiples, nRightMul = DishMultiples, PropertyGift = PacksOf(Activities.FamilyDinner),
        };

    private CMD_GP_ActivityResult Cook(Player player, int count, int operation)
    {
        if (count is not (1 or 5) || !HallService.Spend(player, Goods.Spatula.Item, count)) return TooFew();
        Feed(Activities.FamilyDinner, count);
        // Both sides are drawn independently, so the best dish comes up on both in 5 percent of 5
        // percent, or one turn in 400.
        var (left, right) = (Prize.Draw(_random, DishWeights), Prize.Draw(_random, DishWeights));
        // The best dish on both sides also brings a part of the pool.
        var fromPool = left == right && left == DishMultiples.Length - 1;
        // The pool is added to the normal prize here and doesn't replace it: two best dishes pay
        // 10 * 10 * 3,200 = 320,000 gold for each spatula, plus count percent of the pool.
        var result = Win(player,
            (Goods.Gold.ID, ((long)DishMultiples[left] * DishMultiples[right] * GoldPerDish * count) + (fromPool ? Share(Activities.FamilyDinner, count) : 0)));
        result.cbStorage = fromPool;
        (result.wRecordIndex[0], result.wRecordIndex[1]) = ((ushort)left, (ushort)right);
        return result;
    }

    // ---- the lucky number

    /// <summary>Draws a number, and pays four times as much gold for each coin.</summary>
    private CMD_GP_ActivityResult DrawNumber(Player player, int count, int operation)
    {
        if (count is not (1 or 5) || !HallService.Spend(player, Goods.StarCoin.Item, count)) return TooFew();
        // The upper bound is exclusive, so the number is 1 to 9,999 and fits in four digits. Its
        // average of 5,000 makes a coin worth 20,000 gold.
        var number = _random.Next(1, 10_000);
        var result = Win(player, (Goods.Gold.ID, 4L * number * count));
        // Sends the four digits from left to right with leading zeros: 42 becomes 0, 0, 4, 2.
        Each(4, i => result.wSecondRecordIndex[i] = (ushort)($"{number:0000}"[i] - '0'));
        return result;
    }

    // ---- pearls and sea beasts: players stake all that they have collected

    private CMD_GP_ActivityResult SummonPearls(Player player, int count, int operation)
    {
        if (!HallService.Spend(player, Goods.Pearl.Item, count)) return TooFew();
        // The stake may be any number that Spend accepts, but there is just one hand for all of
        // it. Stars are 1 to 6 and colours 0 to 2.
        int[] stars = [_random.Next(1, 7), _random.Next(1, 7), _random.Next(1, 7)];
        int[] colors = [_random.Next(3), _random.Next(3), _random.Next(3)];
        var hand = PearlHandOf(stars, colors);
        var result = Win(player, (Goods.Gold.ID, (long)PearlHands[hand] * count * Token / 10));
        // Packs a pearl into one number, with the colour above the lowest four bits and the star
        // in them: colour 2 with star 5 is 37.
        Each(3, i => result.wRecordIndex[i] = (ushort)((colors[i] << 4) | stars[i]));
        (result.wSecondRecordIndex[0], result.wSecondRecordIndex[1]) = ((ushort)PearlHands[hand], (ushort)(hand + 1));
        return result;
    }

    /// <summary>
    /// Returns the index of the hand in PearlHands. With these odds the hands pay about 9.6 tenths
    /// of the stake on average.
    /// </summary>
    private static int PearlHandOf(int[] stars, int[] colors)
    {
        // Three different stars with a distance of 2 are consecutive in any order, such as 4, 2,
        // 3.
        var straight = stars.Distinct().Count() == 3 && stars.Max() - stars.Min() == 2;
        var oneColor = colors.Distinct().Count() == 1;
        // The first matching arm wins, so the order matters. Three equal stars count as such even
        // in one colour, and a pair in one colour counts as one colour, which pays 12 tenths
        // instead of 8.
        return (stars.Distinct().Count(), straight, oneColor) switch
        {
            (1, _, _) => 5,
            (_, true, true) => 4,
            (_, true, _) => 2,
            (_, _, true) => 3,
            (2, _, _) => 1,
            _ => 0,
        };
    }

    private CMD_GP_ActivityResult SummonBeasts(Player player, int count, int operation)
    {
        if (!HallService.Spend(player, Goods.BeastQuota.Item, count)) return TooFew();
        // Five beasts from 1 to 5, as the upper bound is exclusive. Beasts can repeat.
        var cards = Enumerable.Range(0, 5).Select(_ => (ushort)_random.Next(1, 6)).ToArray();
        var tenths = TenthsOf(cards);
        // Five different beasts pay nothing, yet the turn succeeds, so that the client gets the
        // cards.
        var result = tenths > 0 ? Win(player, (Goods.Gold.ID, (long)tenths * count * Token / 10)) : new() { bSuccessed = true };
        result.wSecondRecordIndex = cards;
        return result;
    }

    /// <summary>
    /// Returns the tenths of the stake that the five cards pay. Over all 3,125 possible results the
    /// average is about 9.7.
    /// </summary>
    private static int TenthsOf(ushort[] cards)
    {
        // Sizes of the groups of equal cards, largest first, which the patterns below rely on. The
        // cards 3, 3, 5, 3, 5 give [3, 2], a full house with 20 tenths.
        var groups = cards.GroupBy(card => card).Select(group => group.Count()).OrderDescending().ToArray();
        // The exact patterns have to stand before the open ones: [3, ..] would also match a full
        // house, and [2, ..] would match two pairs. Five equal beasts are the only hand whose
        // value depends on the beast.
        return groups switch
        {
            [5] => FiveBeasts[cards[0] - 1] * 10,
            [4, 1] => BeastHands[4],
            [3, 2] => BeastHands[3],
            [3, ..] => BeastHands[2],
            [2, 2, 1] => BeastHands[1],
            [2, ..] => BeastHands[0],
            _ => 0,
        };
    }

    // ---- the dragon

    private void ShowDragon(Player player, CMD_GP_SendActivityUserInfo info)
    {
        var dragon = info.TuLong = new()
        {
            i64Storage = PoolOf(Activities.DragonHunt), PropertyGift = PacksOf(Activities.DragonHunt), szLastUpdateTime = LastShare(Activities.DragonHunt),
        };
        // The first count is a percentage of the pool, not an amount of gold, and is sent as it
        // stands in the table.
        Each(Dragon.Length, i => (dragon.nGoodID[i], dragon.nGoodCount[i]) = (Dragon[i].Goods, Dragon[i].Count));
    }

    private CMD_GP_ActivityResult StrikeDragon(Player player, int count, int operation)
    {
        if (count is not (1 or 5) || !HallService.Spend(player, Goods.DragonSword.Item, count)) return TooFew();
        Feed(Activities.DragonHunt, count);
        // Each sword has its own draw. Gold is recognised by its id alone and its count is taken
        // as a percentage, which works because Dragon has a single gold prize. A fixed amount of
        // gold in that table would be treated as a percentage too.
        return Win(player, Enumerable.Range(0, count).Select(_ => One(Dragon))
            .Select(prize => prize.Goods == Goods.Gold.ID ? (prize.Goods, Share(Activities.DragonHunt, (int)prize.Count)) : prize));
    }
}
