/*
 * Checks the sentences that GlobalTip.TextOf makes from a tagMessageEcho record. TextOf takes the
 * bonus of a member level from the shared HallDataMgr, so the constructor puts a small table there
 * before each case and Dispose removes it. Where colours don't matter, Tags strips the markup
 * before the comparison; the last two tests compare the raw text.
 */
using System.Text.RegularExpressions;
using Client.Hall;
using Client.Ui;
using static Protocol.CMD_CM_SYSTEM;
using static Protocol.CMD_User_Service;

namespace ClientTests.Ui;

public sealed partial class EchoTextTests : IDisposable
{
    /// <summary>
    /// Level n gets a bonus of n times 10 percent: at level 6, 250,000 coins give 400,000 points,
    /// told as 40万. The table ends at level 9, so level 999 has no entry and its row expects a
    /// bonus of 0%.
    /// </summary>
    public EchoTextTests() => HallDataMgr.Instance.m_memberParameter = new CMD_GP_MemberParameter
    {
        MemberParameter = [.. Enumerable.Range(0, 10).Select(level => new tagMemberParameter { nCatchFishMul = level * 10 })],
    };

    public void Dispose() => HallDataMgr.Instance.m_memberParameter = null;

    [GeneratedRegex("<[^>]*>")]
    private static partial Regex Tags { get; }

    /// <summary>Kind of news, room kind, level, fish or item, goods and their count, and the expected sentence without colours.</summary>
    [Theory]
    [InlineData(2, 1, 6, 0, 5, 2, "恭喜贵族6 “阿海”在深海场用100倍炮捕获50倍红鲷鱼,赢得25万金币和40万积分（贵族6积分加成60%!）,并且爆出了2个白银导弹")]
    [InlineData(2, 1, 4, 70, 9, 2, "恭喜贵族4 “阿海”在深海场用100倍炮捕获了转盘鱼,赢得25万金币和35万积分")]
    [InlineData(1, 1, 0, 45, 12, 3, "恭喜贵族0 “阿海”在深海场用100倍炮捕获了导弹鱼,爆出了3个狂暴卡")]
    [InlineData(1, 1, 0, 62, 0, 0, "恭喜贵族0 “阿海”用100倍炮击中 ”50张奖卷“ ，获得25万奖卷")]
    [InlineData(1, 2, 0, 35, 5, 1, "恭喜贵族0 “阿海”在深海场用100倍炮打死50倍牛魔王,获得25万金币,并且爆出了1颗白银导弹")]
    [InlineData(1, 2, 0, 46, 5, 1, "恭喜贵族0 “阿海”在深海场用100倍炮打死50倍摇钱树,获得25万金币,并且爆出了1颗白银导弹")]
    [InlineData(1, 3, 0, 0, 0, 0, "恭喜贵族0 “阿海”在深海场用100倍炮捕获50倍小红鱼,赢得25万比赛分")]
    [InlineData(1, 4, 0, 0, 0, 0, "")]
    [InlineData(3, 0, 0, 0, 0, 0, "恭喜贵族0 “阿海”在深海场击中了红鲷鱼,获得了银猪奖池250000金币奖励")]
    [InlineData(5, 0, 0, 0, 5, 7, "恭喜贵族0 “阿海”使用积分兑换了白银导弹x7,真的太厉害了！")]
    [InlineData(6, 0, 0, 0, 0, 7, "恭喜贵族0 “阿海”，使用9奖卷兑换了7个手机,真的太厉害了！")]
    [InlineData(7, 0, 0, 101, 0, 7, "弹无虚发！恭喜贵族0 “阿海“ 扔出7个白银导弹，爆出25万金币！")]
    [InlineData(14, 0, 1, 0, 0, 0, "恭喜贵族1 “阿海”在深海中用100倍锤子捕获50倍电闪雷鸣鼠,获得25万金币和27.5万积分。")]
    [InlineData(9, 1, 0, 0, 0, 0, "")]
    [InlineData(2, 1, 999, 9999, 0, 0, "恭喜贵族999 “阿海”在深海场用100倍炮捕获50倍鱼,赢得25万金币和25万积分（贵族999积分加成0%!）")]
    public void ARecordBecomesASentence(byte kind, byte room, ushort level, ushort what, ushort goods, long count, string expected)
    {
        // Names, multipliers and score are the same in each row, so a row differs just by its
        // parameters. The score of 250,000 is expected as 25万, but written out as 250000 for kind
        // 3.
        var text = GlobalTip.TextOf(new tagMessageEcho
        {
            cbMessageType = kind,
            cbServerType = room,
            wMemberOrder = level,
            wUserTorID = what,
            wGoodsID = goods,
            i64GoodsCount = count,
            szServerName = "深海",
            szNickName = "阿海",
            szGoodsName = "手机",
            nFireMul = 100,
            nFishMul = 50,
            nAwardCount = 9,
            i64Score = 250_000,
        });
        Assert.Equal(expected, Tags.Replace(text, ""));
    }

    [Fact]
    public void PointsAreToldExactly()
    {
        // Replaces the constructor's table. The record names no level, so level 0 applies with 6
        // percent: 70,000 + 4,200 = 74,200, which must appear as 7.42万 and not be rounded to 7万.
        HallDataMgr.Instance.m_memberParameter = new CMD_GP_MemberParameter { MemberParameter = [new tagMemberParameter { nCatchFishMul = 6 }] };
        var text = GlobalTip.TextOf(new tagMessageEcho { cbMessageType = 2, cbServerType = 1, i64Score = 70_000, szNickName = "阿海", szServerName = "深海" });
        Assert.Contains("7万金币和7.42万积分", Tags.Replace(text, ""));
    }

    [Fact]
    public void TagsInAPlayersNameHaveNoEffect()
    {
        var text = GlobalTip.TextOf(new tagMessageEcho { cbMessageType = 11, szNickName = "<size=200>x" });
        // A zero-width space is expected after the "<". The name looks unchanged to a reader but
        // no longer forms a size tag.
        Assert.Contains("“<\u200Bsize=200>x”", text);
    }

    [Fact]
    public void TheDrawNamesItsWinners()
    {
        var text = GlobalTip.TextOf(new tagMessageEcho
        {
            cbMessageType = 10,
            cbNoticeType = 3,
            szRecordDate = "0801",
            RechargeWinning = [.. "甲乙丙丁".Select((name, i) => new tagRechargeWinning
            {
                szNickName = $"{name}", lAwardScore = i + 1, wAwardProID = (ushort)i, wProCount = 5,
            })],
        });
        Assert.Contains("充值寻宝0801期", text);
        Assert.Contains("特等奖:</color>甲,获得1金币+金币x5", text);
        Assert.Contains("一等奖:</color> 乙,获得2金币+金币x5", text);
        // The third and fourth winners share one line, which tells the third's score of 3 and not
        // the fourth's 4.
        Assert.Contains("二等奖:</color> 丙、丁,获得3金币+钻石x5", text);
    }
}
