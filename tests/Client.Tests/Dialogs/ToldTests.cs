/*
 * Opens the dialogs and activity pages named in two text tables and compares what is visible there
 * with known data: the packets that arrive while a page opens, or the values set on the server's
 * player. Both tests log on and prepare the player first, then take their table line by line
 * through Open, which returns the visible texts and pictures that Seen collects. For the packets,
 * IsShown and Values read record fields by reflection, so the names in that table must be spelled
 * like the fields. Faults are gathered over the whole table and asserted at the end, so one run
 * reports them together.
 */
using System.Globalization;
using System.Reflection;
using System.Text.RegularExpressions;
using Client.Boot;
using Client.Framework;
using Client.Hall;
using Client.Net;
using Engine;
using Protocol;
using Record = Protocol.Record;

namespace ClientTests.Dialogs;

/// <summary>Dialogs show what the server tells: every name, amount, price and picture of its lists, in its order.</summary>
public sealed class ToldTests : IDisposable
{
    /// <summary>
    /// What players see of the server's answers. A line names a dialog, or a page of the activity centre, and the button of one of its
    /// pages; then the fields of the records. Of fields with a "#", it shows the picture with this number.
    /// </summary>
    private const string Pages = """
        Empty_NewShop: ShopTabConfig.szShopName tagFilled.fPrice tagFilled.lFilledCount
        Empty_NewShop NewShop_Tab2: tagFilled.fPrice tagFilled.nIngot
        Empty_NewShop NewShop_Tab3: tagFilled.fPrice tagFilled.lFilledCount
        Empty_NewShop NewShop_Tab5: #tagFilled.wConfigID tagFilled.fPrice tagFilled.lFilledCount
        Empty_NewShop NewShop_Tab6: CannonInfo.szCannonName
        Empty_NewShop NewShop_Tab7: WingInfo.szWingName WingInfo.nDayPrice
        Empty_NewShop NewShop_Tab9: #WalfareGift.wGiftID WalfareGift.nPayPrice
        Empty_Shop: tagFilled.fPrice
        Empty_DailyBuy: tagFilled.fPrice tagFilled.lFilledCount
        Empty_Mail: EmailItem.EmailTitle EmailItem.szCreateDate EmailTitle EmailContent GamePropertyCount
        Empty_PublicNotice: tagNoticeStatus.szNoticeName
        Empty_SignIn: SigninConfig.nDayID SigninConfig.nGoodCount #SigninConfig.nGoodID
        Empty_SevenDays: wDay GoodsInfo.lPropertyCount #GoodsInfo.dwPropertyID
        Empty_OnLineAward: OnlinePre.szDescription OnlinePre.GoodsInfo.lPropertyCount #OnlinePre.GoodsInfo.dwPropertyID
        Empty_NewPCenter: dwUpgradeExperience
        Empty_NewPCenter PCenter_RightButton_1: CannonInfoForUser.szCannonName
        Empty_NewPCenter PCenter_RightButton_2: WingInfoForUser.szWingName
        Empty_VipFunction Button_VipFunction_VipPackage: VipFuntion.WalfareGift.GoodsInfo.lPropertyCount VipFuntion.WalfareGift.nSysPrice #VipFuntion.WalfareGift.GoodsInfo.dwPropertyID
        Empty_VipFunction Button_VipFunction_Lucky: VipFuntion.VipMonthLuckGift.GoodsInfo.lPropertyCount VipFuntion.VipMonthLuckGift.wAwardMul
        Empty_VipFunction Button_VipFunction_VipLevel: VipFuntion.VipLevelGift.GoodsInfo.lPropertyCount #VipFuntion.VipLevelGift.GoodsInfo.dwPropertyID
        Empty_TaskPage: TaskParameter.szTaskName TaskParameter.wTaskObject TaskParameter.dwAwardValue LivelyAwardInfo.nLively
        Empty_TaskPage Empty_A_Button_GrowthMission: TaskParameter.wTaskObject TaskParameter.dwAwardValue
        Empty_NewPointConversion: #tagExchangedInfo.nGoodsID tagExchangedInfo.lGoodsCount tagExchangedInfo.lCatchFishScore tagExchangedInfo.lGold
        Empty_NewExchangeShop: ExchangeTabInfo.szTabName #CatchFishScoreShop.nGoodsID CatchFishScoreShop.lGoodsCount CatchFishScoreShop.lCatchFishScore
        Empty_NewExchangeShop NewExchange_Tab2: #ExchangeGoodsInfo.wImgID ExchangeGoodsInfo.GoodsName ExchangeGoodsInfo.lSoldPrice
        Empty_NewExchangeShop NewExchange_Tab3: #ExchangeGoodsInfo.wImgID ExchangeGoodsInfo.GoodsName ExchangeGoodsInfo.lSoldPrice
        Empty_ExchangeAward: #ExchangeGoodsInfo.wImgID ExchangeGoodsInfo.GoodsName ExchangeGoodsInfo.lSoldPrice
        Empty_FishingContest: tagTopSortInfo.szTopName
        Empty_Charity: lScoreAmount lVIPScoreAmount
        Empty_Kickback: lKickBackPropress lKickBackStandard
        Empty_GiftBag: MonthCardItem.lProperty_Score_Single
        Empty_MatchScore: nRemaining nFreeTimes i64EnterCost
        Empty_Welfare: MonthCardItem.fPrice MonthCardItem.lProperty_Score_Single
        Empty_Guild: MemberInfo.szNickName MemberInfo.dwGameID MemberInfo.wMemberOrder ClubPropInfo.szGiveNickName
        Empty_GuildList: FishClubInfo.szClubName FishClubInfo.dwClubID FishClubInfo.dwClubNumber
        Empty_NewHallCannon: #Gift.wGiftID Gift.nPayPrice Gift.GoodsInfo.lPropertyCount #Gift.GoodsInfo.dwPropertyID
        Empty_LuckTreasure: otherRecord.GoodsInfo.lPropertyCount otherRecord.szTime LuckTreasureCycle.LuckTreasureNew.GoodsInfo.lPropertyCount #LuckTreasureCycle.LuckTreasureNew.GoodsInfo.dwPropertyID
        Empty_LuckyTor: LuckTorInfo.GoodsInfo.lPropertyCount LuckTorInfo.LuckTorTask.wTaskPro LuckTorInfo.LuckTorTask.GoodsInfo.lPropertyCount #LuckTorInfo.GoodsInfo.dwPropertyID
        Empty_LuckyTor: LuckTorInfo.TopLuckTorInfo.szNickName LuckTorInfo.TopLuckTorInfo.nLuckTorCount
        Empty_LuckyTurning: PrizeItem.lPrizeQuota lChargeScore
        Empty_WaterFish: i64Storage nFishMul
        Empty_Recommend Button_RecommendTask: Recommend.RecommendTasks.szTaskDes Recommend.RecommendTasks.GoodsInfo.lPropertyCount #Recommend.RecommendTasks.GoodsInfo.dwPropertyID
        Empty_Recommend Button_RecommendPool: Recommend.i64RecommendPool
        Empty_Recommend Button_RecommendRank: Recommend.RecommendPoolTop.szNickName Recommend.RecommendPoolTop.i64RecommendPool
        Empty_RoseChange: RoseChange.RoeseChangeInfo.wRoseCount RoseChange.RoeseChangeInfo.GoodsInfo.lPropertyCount #RoseChange.RoeseChangeInfo.GoodsInfo.dwPropertyID
        Empty_MidAutumn: MidAutumn.MakeMoonCake.nUseGood MidAutumn.MakeMoonCake.GoodsInfo.lPropertyCount #MidAutumn.MakeMoonCake.GoodsInfo.dwPropertyID
        Empty_GloryVip: GloryTabConfig.szGloryName GloryTopCount.GloryTopAward.nExtremeRunes
        Empty_GloryVip GloryVip_Tab3: GloryShopCount.szBoxName GloryShopCount.wMinCount GloryShopCount.wMaxCount GloryShopCount.i64GloryScore
        Empty_GloryVip GloryVip_Tab4: GloryWingCount.WingInfo.szWingName GloryWingCount.wFullCount
        Empty_GloryVip GloryVip_Tab5: GloryCannonCount.CannonInfo.szCannonName GloryCannonCount.wFullCount
        Empty_GloryVip GloryVip_Tab6: GloryRunesCount.RunesInfo.szRunesName
        Empty_LuckBuning: LuckBuning.i64AwardGoods LuckBuning.i64SmallAwardGoods
        Hall_FightingDragonPalace: i64AwardStorage
        Mining: SeaMining.i64Storage
        Marbles: Marbles.i64Storage
        LightBoard: LuckLotter.nGoodCount #LuckLotter.nGoodID
        WealthReels: LotteryMamon.i64Storage
        FamilyDinner: FamilyDinner.i64Storage FamilyDinner.nLeftMul FamilyDinner.nRightMul
        DragonHunt: TuLong.i64Storage TuLong.nGoodCount #TuLong.nGoodID
        FortuneCards: TurnOverCard.i64Storage TurnOverCard.nPayValue TurnOverCard.nAddtimes
        NobleWheel: VipLottery.nGoodCount #VipLottery.nGoodID
        DailyBox: DailyBox.szDescription DailyBox.nTaskObject
        Recharges: PayCredit.wTaskValue PayCredit.GoodsInfo.lPropertyCount #PayCredit.GoodsInfo.dwPropertyID
        CannonGoals: GunUp.nGunMul
        LevelGoals: UserUp.nUserLevel UserUp.nAwardGood
        TicketLottery: tagRechargeStorage.i64Storage tagRechargeAwardInfo.szRankName tagRechargeAwardInfo.GoodsInfo.lPropertyCount #tagRechargeAwardInfo.GoodsInfo.dwPropertyID
        SuperGifts: WalfareGift.nSysPrice WalfareGift.GoodsInfo.lPropertyCount #WalfareGift.GoodsInfo.dwPropertyID
        """;

    /// <summary>What players see of their possessions, by the names of <see cref="Server.Player"/> and <see cref="Goods"/>.</summary>
    private const string Possessions = """
        Hall: NickName GameID NobleLevel Gold Diamonds RedPackets
        Empty_Bank: Gold Bank
        Empty_NewShop: Gold Diamonds RedPackets Paid
        Empty_VipFunction: NobleLevel Paid
        Empty_HallVip: NobleLevel Paid
        Empty_Vip: Paid
        Empty_CannonShop: Paid
        Empty_Shop: Gold RedPackets
        Empty_Redpacket: RedPackets
        Empty_ExchangeAward: RedPackets
        Empty_NewExchangeShop: FishPoints Gold RedPackets
        Empty_NewPointConversion: FishPoints
        Empty_Kickback: Rebate
        Empty_NewPCenter: NickName GameID Level BronzeTorpedo NuclearTorpedo Freeze Rage CallSeaGod
        Empty_Bag: BronzeTorpedo SilverTorpedo GoldTorpedo PurpleTorpedo NuclearTorpedo Freeze CallFish LockFish Rage CallSuperFish Rose CallSeaGod
        Empty_Recommend: GameID
        Empty_Guild: NickName GameID NobleLevel
        Empty_GloryVip: NickName GameID Level NobleLevel
        Empty_LuckTreasure: NuclearTorpedo
        Empty_WaterFish: BronzeTorpedo PurpleTorpedo NuclearTorpedo Bait
        Empty_RicePudding: Leaf Rice Straw
        Empty_RoseChange: Rose
        Empty_MidAutumn: WishCard
        Hall_FightingDragonPalace: Gold
        Mining: Pickaxe
        Zodiac: Silver
        Marbles: Marble
        DragonEggs: Hammer
        LightBoard: WheelTicket
        Capsules: CapsuleCard
        WealthReels: LuckyCoin
        FamilyDinner: Spatula
        LuckyNumber: StarCoin
        Pearls: Pearl
        SeaBeasts: BeastQuota
        Blessings: BlessingCard
        DragonHunt: DragonSword
        FortuneCards: Paid
        Recharges: Paid
        """;

    /// <summary>
    /// A record type may carry several packet attributes, and several types may share one pair of
    /// numbers, so this is a lookup and not a dictionary. A pair without any type gives an empty
    /// sequence, and such a packet simply shows nothing in IsShown.
    /// </summary>
    private static readonly ILookup<(int Main, int Sub), Type> Records = typeof(Record).Assembly.GetTypes()
        .SelectMany(static type => type.GetCustomAttributes<PacketAttribute>(inherit: false).Select(packet => (packet, type)))
        .ToLookup(static row => (row.packet.Main, row.packet.Sub), static row => row.type);

    /// <summary>
    /// xUnit creates a new instance of the class for each test, so the tests don't share a game,
    /// and changes to the player in one can't reach the other.
    /// </summary>
    private readonly SteppedGame _game = new();

    public void Dispose() => _game.Dispose();

    /// <summary>
    /// A field passes if at least one packet received for its page shows it completely. The other
    /// packets of the same page may fail to contain the field at all.
    /// </summary>
    [Fact]
    public void EachPageShowsWhatTheServerTells()
    {
        _game.LogOn();
        var hall = new HallPages(_game);
        hall.Enrich();
        hall.Tell("letter USER");
        hall.JoinGuild();
        var told = new List<Packet>();
        // Packets of both connections go into one list. The handlers are added after the
        // preparation, so answers to the log-on aren't recorded.
        foreach (var line in new[] { 2, 20_000 }) AppConst.Network.GetConnect(line)!.Received += told.Add;
        var faults = new List<string>();
        foreach (var line in Pages.Split('\n'))
        {
            // Only what arrives from here on counts for this line. A page that is filled from data
            // received earlier, without a new packet, is reported as a fault.
            told.Clear();
            var (seen, fields) = Open(hall, line);
            // AddRange runs the query at once, so the packets are examined before the next line
            // clears the list. The message names the page by the part of the line before the
            // colon.
            faults.AddRange(fields.Where(field => !told.Any(packet => IsShown(packet, field, seen))).Select(field => $"{line.Split(": ")[0]} doesn't show {field}"));
        }
        Assert.True(faults.Count == 0, string.Join("\n", faults));
    }

    [Fact]
    public void PossessionsAreTheSameWhereverTheyAreShown()
    {
        _game.LogOn();
        var hall = new HallPages(_game);
        var me = hall.Player;
        // The level given here is the "9" that Held expects for NobleLevel; the two must be
        // changed together.
        hall.Tell("vip USER 9");
        hall.JoinGuild();
        (me.Gold, me.Bank, me.Diamonds, me.RedPackets, me.FishPoints, me.Rebate, me.Level) = (81_234_567, 4_567_891, 7_654, 321.5, 65_432, 234_567, 17);
        // Each item gets a count of its own, for example 1,007 for an item with ID 7. A page that
        // shows the count of a wrong item therefore doesn't pass by chance, as it could with equal
        // counts.
        foreach (var item in Server.Item.All) me.Bag[item.ID] = 1_000 + item.ID;
        // The values above are set directly on the server's player. The purse is requested after
        // that, and time passes for the answer before the first page opens.
        HallRequests.ReadPurse.Send();
        _game.Pass(1);
        var faults = new List<string>();
        foreach (var line in Possessions.Split('\n'))
        {
            var (seen, names) = Open(hall, line);
            // It is enough that the value appears somewhere on the page; unlike in the other test,
            // neither the order nor the place matters.
            faults.AddRange(names.Where(name => !seen.Any(part => IsText(part, Held(name)))).Select(name => $"{line.Split(": ")[0]} doesn't show {name}"));
        }
        Assert.True(faults.Count == 0, string.Join("\n", faults));

        // Finds the expected text of a possession in three steps: the fixed noble level, then a
        // property of the player with this name, and otherwise the nested type of Goods, whose
        // constant Item leads to the count put into the bag. A red packet balance of 321.5 becomes
        // "321.5" in any culture. A name that neither type knows ends in an exception, not in a
        // reported fault.
        string Held(string name) => name == "NobleLevel" ? "9" : typeof(Server.Player).GetProperty(name)?.GetValue(me) is { } value
            ? Convert.ToString(value, CultureInfo.InvariantCulture)!
            : $"{1_000 + (int)typeof(Goods).GetNestedType(name)!.GetField("Item")!.GetRawConstantValue()!}";
    }

    /// <summary>Opens the page that a line names. Returns what is seen there, and the rest of the line.</summary>
    private (string[] Seen, string[] Names) Open(HallPages hall, string line)
    {
        // "Empty_Shop: Gold RedPackets" gives the place ["Empty_Shop"] and the names ["Gold",
        // "RedPackets"]. A second word before the colon is the button to click.
        var (place, names) = (line.Split(": ")[0].Split(' '), line.Split(": ")[1].Split(' '));
        // The hall itself isn't opened as a panel. Its root is reached as the parent of one of its
        // known parts.
        if (place[0] == "Hall") return ([.. Seen(Scene.Find("Hall_Broadcast")!.Parent!)], names);
        // The name is looked up among the constants of Activities. If there is none, the result is
        // 0, and the name is taken as the template of a dialog; all activities share one template
        // and differ by this number.
        var activity = typeof(Activities).GetField(place[0])?.GetRawConstantValue() as int? ?? 0;
        var template = activity == 0 ? place[0] : "Empty_Activity";
        var open = hall.Open(Array.Find(HallPanelKind.All, kind => kind.Template == template)!, activity)!;
        if (place.Length > 1)
        {
            open.Object.FindBelow(place[1])!.GetComponent<Button>()!.Click();
            // The click may cause a request, so time must pass before the page is read. Packets
            // from the opening and from the click are both kept in the caller's list.
            _game.Pass(1);
        }
        return ([.. Seen(open.Object)], names);
    }

    /// <summary>All visible texts and the names of all visible pictures, in the order of the template.</summary>
    private static IEnumerable<string> Seen(SceneObject part)
    {
        // Some numbers consist of pictures, one for each digit.
        var digits = part.Children.Select(static child => Regex.Match($"{child.GetComponent<Image>()?.Sprite?.Name}", @"^h(\d)$").Groups[1].Value);
        // Children with the pictures h1, h0 and h5 give the text "105". Children with other
        // pictures, or with none, add an empty string, so a part without digits yields nothing
        // here.
        if (string.Concat(digits) is { Length: > 0 } number) yield return number;
        // The "#" marks a picture, so that IsText and IsPicture can tell the two kinds apart in a
        // single list.
        if (part.GetComponent<Image>() is { Sprite: { } picture }) yield return $"#{picture.Name}";
        if (part.GetComponent<Text>() is { Value: not "" } text) yield return text.Value;
        // Goes down depth first, each part before its children, and skips hidden branches
        // entirely. IsShown relies on this order when it looks for the values of a list one behind
        // the other.
        foreach (var seen in part.Children.Where(static child => child.Active).SelectMany(Seen)) yield return seen;
    }

    /// <summary>Whether all that a packet tells in a field is seen, one after the other. Zeros and empty texts may be left out.</summary>
    private static bool IsShown(Packet packet, string field, string[] seen)
    {
        // Packets with the same numbers may fit several record types, so each is tried, and one
        // that fits is enough.
        foreach (var type in Records[(packet.MainCmd, packet.SubCmd)])
        {
            var record = (Record)Activator.CreateInstance(type)!;
            record.ToClass(packet.Bytes);
            // Empty texts and zeros are dropped because a page may leave them out. If nothing
            // remains, the field counts as not shown, so the server has to tell at least one real
            // value.
            var values = Values(record, field.TrimStart('#').Split('.')).Where(static value => value is not ("" or "0")).ToArray();
            // Holds the index of the last match. Each value is searched behind it, so a part
            // serves only one value: 100, 100 is found in ["100", "250", "100"] at 0 and 2, but
            // not in ["100", "250"].
            var place = -1;
            if (values.Length > 0 && Array.TrueForAll(values, value => (place = Array.FindIndex(seen, place + 1, part => Shows(part, value))) >= 0)) return true;
        }
        return false;

        bool Shows(string part, string value) => field[0] == '#' ? IsPicture(part, value) : IsText(part, value);
    }

    /// <summary>
    /// Follows a path through nested records and flattens arrays on the way: "tagFilled.fPrice"
    /// with three entries in tagFilled gives three prices, in the order of the array.
    /// </summary>
    private static IEnumerable<string> Values(object record, string[] path)
    {
        // A field that is missing or null gives no values, so a misspelled name in the table
        // appears as a fault of its page.
        if (record.GetType().GetField(path[0])?.GetValue(record) is not { } value) return [];
        var all = value is Array list ? list.Cast<object>() : [value];
        return path.Length > 1 ? all.SelectMany(one => Values(one, path[1..])) : all.Select(static one => Convert.ToString(one, CultureInfo.InvariantCulture)!);
    }

    /// <summary>
    /// The number must end the name and follow a character that isn't a digit: "#goods_12" is
    /// picture 12, but neither picture 2 nor picture 112.
    /// </summary>
    private static bool IsPicture(string seen, string number) => Regex.IsMatch(seen, $@"^#.*\D{number}$");

    private static bool IsText(string seen, string value)
    {
        if (seen[0] == '#') return false;
        // Numbers are compared by value, so "6.00" matches 6, and 5 isn't found within 150 as it
        // would be in a search for text. Other values only have to be contained, since a label may
        // surround a name.
        return decimal.TryParse(value, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) ? HallPages.Numbers(seen).Contains(number) : seen.Contains(value);
    }
}
