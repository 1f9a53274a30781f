using Protocol;

namespace Client.Hall;

public sealed partial class NewActivityDialog
{
    private Dictionary<int, ActivityPage> MakePages() => new()
    {
        [1] = new("KillDragon", InitKD) { Item = Goods.DragonSword.ID, Count = "KD_MyProCount", Result = KDKillResult, Record = KDRecord },
        [2] = new("FirstPay", InitFirstPay),
        [3] = new("ShenMiLongDan", InitShenMiLongDan) { Item = Goods.Hammer.ID, Count = "Text_Hoe", Wait = "请等待战斗结束", Result = SMLResult, Record = SMLDRecord },
        [4] = new("PaySearch", () => { }),
        [5] = new("TurnGod", InitLotteryMamon) { Item = Goods.LuckyCoin.ID, Count = "Property_number", Buttons = ["Turn_one", "Turn_five"], Result = LmTurnResult, Record = LMRecord },
        [6] = new("FamilyDinner", InitFamilyDinner) { Item = Goods.Spatula.ID, Count = "pronumber", Buttons = ["btn_op1", "btn_op2"], Result = AFDResult, Record = AFDRecord, Rank = AFDRecordRank },
        [7] = new("SuperShop", InitSuperShop),
        [8] = new("PlayingZodiac", InitPlayingZodiac) { Item = Goods.Silver.ID, Count = "pronumber", Result = APZResult, Record = APZRecord, Rank = APZRecordRank },
        [9] = new("DeepSeaMining", InitDeepSeaMining) { Item = Goods.Pickaxe.ID, Count = "Text_Hoe", Wait = "请等待战斗结束", Result = DSMResult, Record = DSMRecord },
        [10] = new("VipLuck", InitVipLuck) { Buttons = ["Empty_AVL_GetBtn"], Result = VLGetResult },
        [11] = new("DailyBox", InitDailyBox) { Result = ADBResult },
        [12] = new("UpgradeBattery", InitUpgradeBattery),
        [13] = new("UserLevelFudai", InitUserLevelFudai),
        [14] = new("HaiShouZhaoHuan", InitHaiShouZhaoHuan) { Item = Goods.BeastQuota.ID, Count = "Text_score", Buttons = ["Button_zhaohuan"], Wait = "请等待战斗结束", Result = HSResult, Record = HSRecord },
        [15] = new("LuckTurnning", InitLuckTurnning) { Item = Goods.WheelTicket.ID, Count = "Text_Energy", Wait = "请等待转盘结束", Result = LTResult, Record = LTRecord, Rank = LTRecord },
        [17] = new("ChaoJiNiuDan", InitChaoJiNiuDan) { Item = Goods.CapsuleCard.ID, Count = "ND_MyProCount", Buttons = ["ND_One", "ND_Five"], Wait = "请等待扭蛋结束！", Result = NDKillResult, Record = NDRecord },
        [18] = new("ZhaoHuanLongZhu", InitZhaoHuanLongZhu) { Item = Goods.Pearl.ID, Count = "Text_score", Buttons = ["Button_zhaohuan"], Wait = "请等待战斗结束", Result = LZResult, Record = LZRecord },
        [19] = new("LuckNumber", InitLuckNumber) { Item = Goods.StarCoin.ID, Count = "Property_number", Buttons = ["Turn_one", "Turn_five"], Result = LNTurnResult, Record = LNRecord },
        [20] = new("LongShenQiFu", InitShenLongQiFu) { Item = Goods.BlessingCard.ID, Count = "Text_count", Buttons = ["Button_1", "Button_5"], Result = SLQFResult, Record = QFRecord },
        [22] = new("PaymentAward", InitPaymentAward),
        [29] = new("FuZhiJinLai", InitFuZhiJinLai) { Wait = "请等待翻牌结束", Result = FZResult, Record = FZRecord },
        [30] = new("Marbles", InitMarbles)
        {
            Item = Goods.Marble.ID, Count = "Button_MyProCountBg/DZ_MyProCount", Wait = "请等待游戏结束", Result = DZResult, Record = DZRecord,
            Buttons = [.. MarbleKinds.SelectMany(kind => new[] { $"Button_Select{kind}", $"Button_Select{kind}/Button_Atack" })],
        },
        [150] = new("SuperGift", InitSuperGift),
    };
}
