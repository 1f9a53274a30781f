/*
 * Ties each activity ID to its page name, the method that opens the page, and the handlers for the
 * server's answers. The dialog's other methods then need no switch over activities: a stake made
 * on a page leads to the Result handler of its entry, and lists of records lead to Record or Rank.
 * Item and Count belong together, as the goods that the activity consumes and the label that shows
 * how many the player holds. Entries set just what their activity needs, so the simple offer pages
 * have a name and an opening method alone.
 */
using Protocol;

namespace Client.Hall;

public sealed partial class NewActivityDialog
{
    /// <summary>
    /// The handlers are bound to this dialog, so the table can't be static. An ID that is listed
    /// twice would not throw, as the later entry silently replaces the earlier one. Paths in Count
    /// and Buttons must match the names of the objects in the page. TicketLottery opens with an
    /// empty action because its page can't be filled before the server's answer, which goes to
    /// InitPaySearch instead. Buttons of Marbles are derived from MarbleKinds: 5, 2 and 1 give six
    /// paths, from "Button_Select5" and "Button_Select5/Button_Atack" down to those of 1.
    /// </summary>
    private Dictionary<int, ActivityPage> MakePages() => new()
    {
        [Activities.DragonHunt] = new("KillDragon", InitKD) { Item = Goods.DragonSword.ID, Count = "KD_MyProCount", Result = KDKillResult, Record = KDRecord },
        [Activities.FirstPay] = new("FirstPay", InitFirstPay),
        [Activities.DragonEggs] = new("ShenMiLongDan", InitShenMiLongDan)
        {
            Item = Goods.Hammer.ID, Count = "Text_Hoe", Wait = "请等待战斗结束", Result = SMLResult, Record = SMLDRecord,
        },
        [Activities.TicketLottery] = new("PaySearch", () => { }),
        [Activities.WealthReels] = new("TurnGod", InitLotteryMamon)
        {
            Item = Goods.LuckyCoin.ID, Count = "Property_number", Buttons = ["Turn_one", "Turn_five"], Result = LmTurnResult, Record = LMRecord,
        },
        [Activities.FamilyDinner] = new("FamilyDinner", InitFamilyDinner)
        {
            Item = Goods.Spatula.ID, Count = "pronumber", Buttons = ["btn_op1", "btn_op2", "JC_BTN"],
            Result = AFDResult, Record = AFDRecord, Rank = AFDRecordRank,
        },
        [Activities.DoublePacks] = new("SuperShop", InitSuperShop),
        [Activities.Zodiac] = new("PlayingZodiac", InitPlayingZodiac)
        {
            Item = Goods.Silver.ID, Count = "pronumber", Result = APZResult, Record = APZRecord, Rank = APZRecordRank,
        },
        [Activities.Mining] = new("DeepSeaMining", InitDeepSeaMining)
        {
            Item = Goods.Pickaxe.ID, Count = "Text_Hoe", Wait = "请等待战斗结束", Result = DSMResult, Record = DSMRecord,
        },
        [Activities.NobleWheel] = new("VipLuck", InitVipLuck) { Buttons = ["Empty_AVL_GetBtn"], Result = VLGetResult },
        [Activities.DailyBox] = new("DailyBox", InitDailyBox) { Result = ADBResult },
        [Activities.CannonGoals] = new("UpgradeBattery", InitUpgradeBattery),
        [Activities.LevelGoals] = new("UserLevelFudai", InitUserLevelFudai),
        [Activities.SeaBeasts] = new("HaiShouZhaoHuan", InitHaiShouZhaoHuan)
        {
            Item = Goods.BeastQuota.ID, Count = "Text_score", Buttons = ["Button_zhaohuan"], Wait = "请等待战斗结束", Result = HSResult, Record = HSRecord,
        },
        [Activities.LightBoard] = new("LuckTurnning", InitLuckTurnning)
        {
            Item = Goods.WheelTicket.ID, Count = "Text_Energy", Wait = "请等待转盘结束", Result = LTResult, Record = LTRecord, Rank = LTRecord,
        },
        [Activities.Capsules] = new("ChaoJiNiuDan", InitChaoJiNiuDan)
        {
            Item = Goods.CapsuleCard.ID, Count = "ND_MyProCount", Buttons = ["ND_One", "ND_Five"], Wait = "请等待扭蛋结束！", Result = NDKillResult, Record = NDRecord,
        },
        [Activities.Pearls] = new("ZhaoHuanLongZhu", InitZhaoHuanLongZhu)
        {
            Item = Goods.Pearl.ID, Count = "Text_score", Buttons = ["Button_zhaohuan"], Wait = "请等待战斗结束", Result = LZResult, Record = LZRecord,
        },
        [Activities.LuckyNumber] = new("LuckNumber", InitLuckNumber)
        {
            Item = Goods.StarCoin.ID, Count = "Property_number", Buttons = ["Turn_one", "Turn_five"], Result = LNTurnResult, Record = LNRecord,
        },
        [Activities.Blessings] = new("LongShenQiFu", InitShenLongQiFu)
        {
            Item = Goods.BlessingCard.ID, Count = "Text_count", Buttons = ["Button_1", "Button_5"], Result = SLQFResult, Record = QFRecord,
        },
        [Activities.Recharges] = new("PaymentAward", InitPaymentAward),
        [Activities.FortuneCards] = new("FuZhiJinLai", InitFuZhiJinLai) { Wait = "请等待翻牌结束", Result = FZResult, Record = FZRecord },
        [Activities.Marbles] = new("Marbles", InitMarbles)
        {
            Item = Goods.Marble.ID, Count = "Button_MyProCountBg/DZ_MyProCount", Wait = "请等待游戏结束", Result = DZResult, Record = DZRecord,
            Buttons = [.. MarbleKinds.SelectMany(kind => new[] { $"Button_Select{kind}", $"Button_Select{kind}/Button_Atack" })],
        },
        [Activities.SuperGifts] = new("SuperGift", InitSuperGift),
    };
}
