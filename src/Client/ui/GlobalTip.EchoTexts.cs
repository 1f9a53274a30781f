/*
 * Turns a report into one Chinese sentence with colour tags. TextOf picks a builder by
 * cbMessageType, and several builders then choose the wording by cbServerType. They join fragments
 * from the private helpers at the end of the class, which format the player, shot, reward, bonus
 * and dropped goods. An empty result means that there is nothing to announce, and ProductGlobalMsg
 * then neither stores nor shows it. Nothing is kept between calls; the VIP bonus is read from
 * HallDataMgr each time.
 */
using System.Runtime.CompilerServices;
using Client.Fishing.GameFishRedPackage;
using Client.Framework;
using Client.Hall;
using Client.Tables;
using Engine;
using Protocol;
using static Protocol.CMD_CM_SYSTEM;

namespace Client.Ui;

/// <summary>Texts of the chat server's reports about other players.</summary>
public sealed partial class GlobalTip
{
    /// <summary>
    /// Lowest VIP level whose bonus is mentioned: at level 4 Bonus returns an empty text, at level
    /// 5 the percentage appears. Points adds the bonus at lower levels too, if the table has one.
    /// </summary>
    private const int BonusFrom = 5;
    /// <summary>
    /// Value of cbServerType for which winnings are called 比赛分 (match score) instead of gold,
    /// without points or a VIP bonus.
    /// </summary>
    private const int Match = 3;

    /// <summary>The fish whose multiple is drawn only after the catch.</summary>
    private const int WheelFish = 70;

    public static readonly string[] VipEnterTipString = ["霸气回归，捕鱼世界的大门为您敞开！", "荣耀归来，捕鱼高手蓄势待发！"];

    /// <summary>The text of a report; empty for kinds that aren't shown.</summary>
    public static string TextOf(tagMessageEcho data) => data.cbMessageType switch
    {
        1 => GetFish2DEcho(data),
        2 => GetFish3DEcho(data),
        3 => GetDiceSilverPigWinnings(data),
        4 => GetDiceGoldPigWinnings(data),
        5 => GetDiceScoreChangeEcho(data),
        6 => GetDiceAwardChangeEcho(data),
        7 => GetMissleEcho(data),
        8 => GetDiceUserLogonEcho(data),
        10 => GetDiceSystemNoticeEcho(data),
        11 => GetDiceMemberUpEcho(data),
        14 => GetDiceLightningMoleEcho(data),
        15 => GetDiceBombMoleEcho(data),
        16 => GetDiceRandMoleEcho(data),
        17 => GetDiceBossMoleEcho(data),
        _ => LuaHotFixTip(data),
    };

    /// <summary>Empty: scripts replace it to add texts for newer kinds of reports.</summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    public static string LuaHotFixTip(tagMessageEcho data) => "";

    // ---- Caught fish

    public static string GetFish2DEcho(tagMessageEcho data)
    {
        // In server type 1 the kinds 59 to 65, both included, win 奖卷 (tickets) and need their own
        // sentence; 58 and 66 get the normal one. A server type other than 1, 2 and 3 gives an
        // empty text, so the report isn't shown.
        var echo = data.cbServerType switch
        {
            1 => data.wUserTorID is >= 59 and <= 65 ? GetAwardEcho(data) : GetNormalFish2DEcho(data),
            2 => GetBossSceneFishEcho(data),
            Match => GetMacthSceneFishEcho(data),
            _ => "",
        };
        Log.Info($"2D场通知:cbServerType:{data.cbServerType},echo:{echo}");
        return echo;
    }

    public static string GetFish3DEcho(tagMessageEcho data)
    {
        if (data.wUserTorID == WheelFish) Log.Info("3D场通知:转盘鱼");
        // The server type isn't checked here, so each 3D catch is worded with gold and points. For
        // the wheel fish ShotOf leaves out the multiple.
        return CatchText(data, ShotOf(data), Fish3D(data), Reward(data), Bonus(data), Drop(data));
    }

    /// <summary>
    /// Kind 45 is announced for its goods: the reward is left empty, the multiple is omitted, and
    /// the goods are named whatever their ID. For other kinds Drop names goods only with an ID from
    /// 4 to 8.
    /// </summary>
    public static string GetNormalFish2DEcho(tagMessageEcho data) => data.wUserTorID == 45
        ? CatchText(data, Caught(data), Fish2D(data), "", Bonus(data), $",爆出了{Green(data.i64GoodsCount)}个{Goods(data.wGoodsID)}")
        : CatchText(data, ShotOf(data), Fish2D(data), Reward(data), Bonus(data), Drop(data));

    public static string GetMacthSceneFishEcho(tagMessageEcho data) =>
        $"{Who(data)}在{data.szServerName}场{ShotOf(data)}{Fish2D(data)},赢得{Yellow(Score(data))}比赛分";

    /// <summary>
    /// The fish name comes from the table for boss scenes first; a kind that is missing there falls
    /// back to the general 2D name.
    /// </summary>
    public static string GetBossSceneFishEcho(tagMessageEcho data) =>
        $"{Who(data)}在{data.szServerName}场用{Yellow(data.nFireMul)}倍炮打死{Yellow(data.nFishMul)}倍" +
        $"{Define.BossScenFishNameForKind.GetValueOrDefault(data.wUserTorID) ?? Fish2D(data)},获得{Yellow(Score(data))}金币{BossDrop(data)}";

    /// <summary>
    /// For these kinds nFishMul is printed as a number of tickets, not as a multiple.
    /// </summary>
    public static string GetAwardEcho(tagMessageEcho data) =>
        $"{Who(data)}用{Yellow(data.nFireMul)}倍炮击中 ”{Yellow($"{data.nFishMul}张奖卷")}“ ，获得{Yellow(Score(data))}奖卷";

    /// <summary>
    /// Server type 2 has its own name table and mentions neither the gun nor the multiple. Match
    /// scores come without bonus and drop, so these fragments are passed as empty texts.
    /// </summary>
    public static string GetDiceBossFishEcho(tagMessageEcho data) => data.cbServerType switch
    {
        Match => CatchText(data, Caught(data, withMultiple: true), GetBossName(data.wUserTorID), $",赢得{Yellow(Score(data))}比赛分", "", ""),
        2 => CatchText(data, "打死", GetBossBossName(data.wUserTorID), $",获得{Yellow(Score(data))}金币", "", BossDrop(data)),
        _ => CatchText(data, Caught(data, withMultiple: true), GetBossName(data.wUserTorID), Reward(data), Bonus(data), BossDrop(data)),
    };

    public static string GetRandomFishEcho(tagMessageEcho data) => LuckyFish(data, "随机倍率鱼");

    public static string GetDiceSiceFishEcho(tagMessageEcho data) => LuckyFish(data, "骰子鱼");

    public static string GetDicePZFishEcho(tagMessageEcho data) =>
        $"{Who(data)}在{data.szServerName}场{Caught(data, withMultiple: true)}膨胀鱼," + data.cbServerType switch
        {
            Match => $"获得{Yellow(Score(data))}比赛分。",
            2 => $",赢得{Yellow(Score(data))}金币",
            _ => $"获得{Yellow(Score(data))}金币和{Yellow(Points(data))}积分。",
        };

    public static string GetBoxFishEcho(tagMessageEcho data) =>
        $"{Who(data)}运气大爆发击中神秘宝藏，累计获得{Yellow(Score(data))}{Money(data)}！";

    public static string GetSeaHappyEcho(tagMessageEcho data) =>
        $"{Who(data)}击中深海狂欢，累计获得{Yellow(Score(data))}{Money(data)}，嗨爆全场！";

    /// <summary>
    /// Here wUserTorID holds a prop ID instead of a fish kind. It has to be converted to a goods ID
    /// before the name can be looked up.
    /// </summary>
    public static string GetMissleEcho(tagMessageEcho data) =>
        $"弹无虚发！恭喜{Yellow($"贵族{data.wMemberOrder}")} “{Player(data.szNickName)}“ 扔出{data.i64GoodsCount}个" +
        $"{Goods(Util.PropIDToGoodID(data.wUserTorID))}，爆出{Yellow(Score(data))}金币！";

    // ---- Jackpots, exchanges and VIPs

    public static string GetDiceSilverPigWinnings(tagMessageEcho data) => Pig(data, "银");

    public static string GetDiceGoldPigWinnings(tagMessageEcho data) => Pig(data, "金");

    public static string GetDiceScoreChangeEcho(tagMessageEcho data) =>
        $"{Who(data)}使用积分兑换了{Yellow($"{Goods(data.wGoodsID)}x{data.i64GoodsCount}")},真的太厉害了！";

    /// <summary>
    /// The name of the goods is taken from the report itself, whereas GetDiceScoreChangeEcho looks
    /// it up by wGoodsID.
    /// </summary>
    public static string GetDiceAwardChangeEcho(tagMessageEcho data) =>
        $"{Who(data)}，使用{Yellow(data.nAwardCount)}奖卷兑换了{Yellow(data.i64GoodsCount)}个{Yellow(data.szGoodsName)},真的太厉害了！";

    /// <summary>
    /// The greeting is drawn at random on each call, so two calls for one report can differ. A
    /// caller that stores and shows the text must reuse one result, as ProductGlobalMsg does.
    /// </summary>
    public static string GetDiceUserLogonEcho(tagMessageEcho data) => $"{Who(data)}{Util.RandomArray(VipEnterTipString)}";

    public static string GetDiceMemberUpEcho(tagMessageEcho data) => $"{Who(data)}C位出道，大家快来沾点福气，吸点财气吧！";

    public static string GetDiceSystemNoticeEcho(tagMessageEcho data) => data.cbNoticeType switch
    {
        1 => "充值特惠 充值100元可获得666万金币！超级折扣机会难得！详情点击大厅活动—充值寻宝—我要参加！",
        2 => "充值特惠 新活动火爆上线！！百亿奖池让您一夜暴富！！详情点击大厅活动参与！",
        3 => DrawResult(data),
        _ => "",
    };

    // ---- Moles

    public static string GetDiceLightningMoleEcho(tagMessageEcho data) => Mole(data, "电闪雷鸣鼠");

    public static string GetDiceBombMoleEcho(tagMessageEcho data) => Mole(data, "全屏炸弹鼠");

    public static string GetDiceRandMoleEcho(tagMessageEcho data) => Mole(data, "幸运骰子鼠");

    public static string GetDiceBossMoleEcho(tagMessageEcho data) => Mole(data, "鼠老大");

    // ---- Bosses

    public static string GetBossName(uint FishKind) => FishKind switch
    {
        34 or 35 or 36 => SeaRules.Current.Bosses[(int)FishKind - 34],
        37 => "熔岩飞龙",
        39 => "西海之神",
        52 => "烈焰翼龙",
        53 => "烈焰凤凰",
        54 => "人鱼女皇",
        55 => "远古巨鲲",
        56 => "变异鲲",
        57 => "堕落天使",
        _ => "",
    };

    /// <summary>
    /// A kind without an entry gives an empty name, and the sentence is still built.
    /// </summary>
    public static string GetBossBossName(uint FishKind) => Define.BossSceneBossFishNameForKind.GetValueOrDefault((int)FishKind, "");

    // ---- Parts of sentences

    private static string CatchText(tagMessageEcho data, string shot, string fish, string reward, string bonus, string drop) =>
        $"{Who(data)}在{data.szServerName}场{shot}{fish}{reward}{Green(bonus)}{drop}";

    private static string ShotOf(tagMessageEcho data) => Caught(data, withMultiple: data.wUserTorID != WheelFish);

    /// <summary>
    /// The fish name must follow directly. With nFireMul 100 and nFishMul 20 the text is
    /// 用100倍炮捕获20倍, or 用100倍炮捕获了 without the multiple.
    /// </summary>
    private static string Caught(tagMessageEcho data, bool withMultiple = false) =>
        $"用{Yellow(data.nFireMul)}倍炮捕获{(withMultiple ? $"{Yellow(data.nFishMul)}倍" : "了")}";

    /// <summary>
    /// Starts with its own comma, so that CatchText can join the fragments without separators and
    /// an empty one leaves no trace.
    /// </summary>
    private static string Reward(tagMessageEcho data) => $",赢得{Yellow(Score(data))}金币和{Yellow(Points(data))}积分";

    /// <summary>
    /// Uses the same percentage as Points, so the bonus named here matches the points in the
    /// sentence. Level 5 with 10 percent gives （贵族5积分加成10%!）.
    /// </summary>
    private static string Bonus(tagMessageEcho data) => data.wMemberOrder < BonusFrom ? "" : $"（贵族{data.wMemberOrder}积分加成{BonusOf(data)}%!）";

    private static string Drop(tagMessageEcho data) =>
        data.wGoodsID is >= 4 and <= 8 ? $",并且爆出了{Green(data.i64GoodsCount)}个{Goods(data.wGoodsID)}" : "";

    /// <summary>
    /// Decides by the count, not by the goods ID as Drop does: 0 or less means that nothing was
    /// dropped.
    /// </summary>
    private static string BossDrop(tagMessageEcho data) =>
        data.i64GoodsCount < 1 ? "" : $",并且爆出了{Green(data.i64GoodsCount)}颗{Goods(data.wGoodsID)}";

    private static string LuckyFish(tagMessageEcho data, string fish)
    {
        var reward = data.cbServerType == Match ? $"赢得{Yellow(Score(data))}比赛分" : $"赢得{Yellow(Score(data))}金币和{Yellow(Points(data))}积分";
        var text = $"{Who(data)}在{data.szServerName}{Caught(data, withMultiple: true)}{fish}，{reward}";
        // The level is tested here although Bonus tests it too, because the text would otherwise
        // end with a space and an empty colour tag. Match scores earn no points, so there is no
        // bonus to mention.
        return data.wMemberOrder < BonusFrom || data.cbServerType == Match ? text : $"{text} {Green(Bonus(data))}";
    }

    /// <summary>
    /// The amount is written in full, not shortened by Score as in the other sentences about gold.
    /// </summary>
    private static string Pig(tagMessageEcho data, string metal) =>
        $"{Who(data)}在{data.szServerName}场击中了{Yellow(Fish3D(data))},获得了{metal}猪奖池{Green(data.i64Score)}金币奖励";

    private static string Mole(tagMessageEcho data, string mole) =>
        $"{Who(data)}在{data.szServerName}中用{Yellow(data.nFireMul)}倍锤子捕获{Yellow(data.nFishMul)}倍{mole},获得{Yellow(Score(data))}金币和{Yellow(Points(data))}积分。";

    private static string DrawResult(tagMessageEcho data)
    {
        // Entries 0 to 3 are read without a check, so a report with notice type 3 needs at least
        // four winners. Entry 0 is the top prize, 1 the first prize, and 2 and 3 share the second
        // prize, whose text is taken from entry 2.
        var won = data.RechargeWinning;
        return $"<color=#14DA42>喜讯！喜讯充值寻宝{data.szRecordDate}期开奖啦！中奖名单如下：</color>\n\n " +
            $"<color=yellow>特等奖:</color>{Player(won[0].szNickName)},{Prize(won[0])},真的喜从天降啊！\n" +
            $"<color=yellow>一等奖:</color> {Player(won[1].szNickName)},{Prize(won[1])},土豪我们可以做好朋友吗?\n" +
            $"<color=yellow>二等奖:</color> {Player(won[2].szNickName)}、{Player(won[3].szNickName)},{Prize(won[2])},特等奖不是梦哦\n\n" +
            "<color=yellow>点击大厅-》活动进行参与充值100元立即到账666万金币+666钻石+10个幸运夺宝号码，每天23点准时开奖，不见不散，下个幸运儿就是你！</color>";

        // A prize ID of 0 is raised to 1, so the goods table is never asked for 0.
        static string Prize(CMD_User_Service.tagRechargeWinning winner) =>
            $"获得{winner.lAwardScore}金币+{Goods(Math.Max((int)winner.wAwardProID, 1))}x{winner.wProCount}";
    }

    private static string Who(tagMessageEcho data) => $"恭喜{Yellow($"贵族{data.wMemberOrder}")} “{Player(data.szNickName)}”";

    /// <summary>A player's name with its tags escaped, so that it can't change the format of the text.</summary>
    private static string Player(string nickName) => TextLayout.Escape(nickName);

    /// <summary>
    /// Takes an object so that numbers and finished texts can both be passed.
    /// </summary>
    private static string Yellow(object what) => $"<color=yellow>{what}</color>";

    private static string Green(object what) => $"<color=#14DA42>{what}</color>";

    private static string Fish2D(tagMessageEcho data) => Define.FishName(Define.Fish2DNameForKind, data.wUserTorID);

    private static string Fish3D(tagMessageEcho data) => Define.FishName(Define.Fish3DNameForKind, data.wUserTorID);

    private static string Goods(int goods) => Define.GoodsName(goods);

    private static string Money(tagMessageEcho data) => data.cbServerType == Match ? "比赛分" : "金币";

    private static string Score(tagMessageEcho data) => Util.NumberChageToWan(data.i64Score);

    /// <summary>Points that were won: the gold plus the bonus of the VIP level.</summary>
    private static string Points(tagMessageEcho data) => Util.NumberChageToWan(data.i64Score * (100 + BonusOf(data)) / 100f);

    /// <summary>
    /// Bonus in percent, with the VIP level as index into the list. It is 0 while the parameters
    /// aren't loaded or when the list has no entry for the level; Points then equals the gold. With
    /// a score of 1000 and a bonus of 20, Points formats 1000 * 120 / 100 = 1200.
    /// </summary>
    private static int BonusOf(tagMessageEcho data) =>
        HallDataMgr.Instance.m_memberParameter?.MemberParameter.ElementAtOrDefault(data.wMemberOrder)?.nCatchFishMul ?? 0;
}
