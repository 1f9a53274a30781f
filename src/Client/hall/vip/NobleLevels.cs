using Client.Ui;
using static Protocol.CMD_User_Service;

namespace Client.Hall;

/// <summary>Texts about the price and privileges of each noble level.</summary>
internal static class NobleLevels
{
    private static readonly string[] VipDetails =
    [
        "1、贵族{0}专属炮台:{1}\n2、签到奖励翻倍,在线奖励*{2}倍以及离线奖励*{3}倍\n3、每日{4}次贵族转盘",
        "1、贵族{0}专属炮台:{1}\n2、签到奖励翻倍,在线奖励*{2}倍以及离线奖励*{3}倍\n3、每日{4}次贵族转盘,每日救济金领取金币*{5}",
        "1、贵族{0}专属炮台:{1}\n2、签到奖励翻倍,在线奖励*{2}倍以及离线奖励*{3}倍\n3、每日{4}次贵族转盘,每日救济金领取金币*{5}\n4、开启:“狂暴”技能购买\n5、获得一张改名卡",
        "1、贵族{0}专属炮台:{1}\n2、签到奖励翻倍,在线奖励*{2}倍以及离线奖励*{3}倍\n3、每日{4}次贵族转盘,每日救济金领取金币*{5}\n4、开启:“狂暴”技能购买\n5、小幅提升捕鱼概率",
        "1、贵族{0}专属炮台:{1}\n2、签到奖励翻倍,在线奖励*{2}倍以及离线奖励*{3}倍\n3、每日{4}次贵族转盘,每日救济金领取金币*{5}\n4、获得积分额外加成{6}%,小幅提升捕鱼概率\n5、每日首次登陆金币不足{7}万，补至{8}万\n6、商城、每日礼包充值金币额外赠送{9}%",
    ];

    /// <summary>The highest level that is shown. The last one in the table is hidden.</summary>
    public static int Highest => Math.Max(1, Table.Length - 2);

    private static CAccountData Me => HallDataMgr.Instance.m_accountData;

    private static tagMemberParameter[] Table => HallDataMgr.Instance.m_memberParameter?.MemberParameter ?? [];

    /// <summary>Tells the player why a noble level is required, and offers to show the levels.</summary>
    public static void Refuse(string reason) => GlobalTip.Instance?.ShowMessageBoxOkCanel(reason, () => Dialogs.Open(HallButtonClick.Vip));

    /// <summary>Sets a new noble level. Its additional draws on the noble wheel are available on the same day.</summary>
    public static void Change(ushort level)
    {
        Me.cbVipLotteryTimes = (ushort)Math.Max(0, Me.cbVipLotteryTimes + Of(level).nLotteryTimes - Of(Me.m_MemberOrder).nLotteryTimes);
        Me.m_MemberOrder = level;
    }

    /// <summary>Raises the level to what the player has paid for in all. Never lowers it, because levels can also be presents.</summary>
    public static void Raise(long paid)
    {
        if (Array.FindLast(Table, level => level.lMemberPrice <= paid) is { } reached && reached.cbMemberOrder > Me.m_MemberOrder) Change(reached.cbMemberOrder);
    }

    /// <summary>Resets the draws on the noble wheel after midnight.</summary>
    public static void BeginDay() => Me.cbVipLotteryTimes = (ushort)Of(Me.m_MemberOrder).nLotteryTimes;

    /// <summary>Total of recharges that a level requires. It is a secret for levels above the player's next one.</summary>
    public static string Price(int level) => $"累计充值{(level < Me.m_MemberOrder + 2 ? $"{Of(level).lMemberPrice}" : "????")}元";

    public static string Privileges(int level, string cannon)
    {
        var row = Of(level);
        var times = (row.nOnlineMul / 100f) + 1;
        var gold = row.i64MinGold / 10000f;
        return string.Format(VipDetails[Math.Clamp(level, 1, VipDetails.Length) - 1], level, cannon, times, times, row.nLotteryTimes, row.nBaseEnsure,
            row.nCatchFishMul, gold, gold, row.nPayPresent);
    }

    private static tagMemberParameter Of(int level) => Table.ElementAtOrDefault(level) ?? new();
}
