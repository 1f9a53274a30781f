/*
 * Checks the rules and texts of the noble levels, first as plain calculations and then in a played
 * game. The calculations call static methods of the dialogs and NobleLevels, some of which read
 * the player's level and the table from HallDataMgr. That instance is shared, so the test that
 * replaces its values puts them back. The last two tests move the server's day and compare the
 * number of draws the wheel shows.
 */
using Client.Hall;
using static Protocol.CMD_User_Service;

namespace ClientTests.Vip;

public sealed class NobleTests
{
    /// <summary>
    /// Only the pack whose number equals next can be bought. A lower one is already bought, a
    /// higher one waits for the pack before it, and the level matters only when the turn is right.
    /// </summary>
    [Theory]
    [InlineData(0, 2, 5, 1, "已购买")]
    [InlineData(2, 2, 5, 3, null)]
    [InlineData(3, 2, 5, 4, "购买上一档解锁")]
    [InlineData(2, 2, 2, 3, "贵族等级未达到3")]
    public void PacksAreBoughtOneAfterTheOther(int pack, int next, int level, int needed, string? obstacle) =>
        Assert.Equal(obstacle, NewVipFunctionDialog.Obstacle(pack, next, level, needed));

    [Theory]
    [InlineData(2, 3, 25)]
    [InlineData(5, 5, 44)]
    [InlineData(1, 2, 16)]
    public void TheLightComesToRestOnWhatWasDrawn(int drawn, int cells, int end)
    {
        Assert.Equal(end, NewVipFunctionDialog.EndOfRun(drawn, cells));
        // The light runs eight full rounds and then on to the drawn cell, which counts from 1: for
        // 2 of 3 cells that is 8 * 3 + 1 = 25.
        Assert.Equal(drawn - 1, end % cells);
    }

    [Fact]
    public void PricesAreToldUpToTheNextLevelAndPrivilegesByTheTable()
    {
        var data = HallDataMgr.Instance;
        // Both values are kept for the finally block, because other tests read the same instance.
        var (level, table) = (data.m_accountData.m_MemberOrder, data.m_memberParameter);
        try
        {
            data.m_accountData.m_MemberOrder = 3;
            data.m_memberParameter = new()
            {
                MemberParameter = [.. Enumerable.Range(0, 15).Select(n => new tagMemberParameter
                {
                    lMemberPrice = n * 100, nOnlineMul = 50, i64MinGold = 500_000, nPayPresent = 8,
                })],
            };
            // At level 3 the price of level 4 is told, 4 * 100, and that of level 5 is hidden.
            Assert.Equal(("累计充值400元", "累计充值????元"), (NobleLevels.Price(4), NobleLevels.Price(5)));
            Assert.Contains("不足50万，补至50万\n6、商城、每日礼包充值金币额外赠送8%", NobleLevels.Privileges(9, "火焰凤凰"));
            // The bonus of 50 is in hundredths and comes on top of the normal reward: 1 + 50 / 100
            // = 1.5.
            Assert.Contains("在线奖励*1.5倍", NobleLevels.Privileges(1, ""));
            Assert.Equal(13, NobleLevels.Highest);
        }
        finally
        {
            (data.m_accountData.m_MemberOrder, data.m_memberParameter) = (level, table);
        }
    }

    /// <summary>
    /// The value at index level belongs to the next level. Kind 1 divides it by 100, so 50 becomes
    /// 0.5%, while kind 2 tells 200 as it is. Level 9 is past the nine values and thus the highest.
    /// </summary>
    [Theory]
    [InlineData(1, 0, "(下一阶增加至0.5%)")]
    [InlineData(2, 3, "(下一阶增加至200倍)")]
    [InlineData(1, 9, "(已达最高阶)")]
    public void RunesTellTheirNextLevelInTheWordsOfTheirKind(byte kind, int level, string text) =>
        Assert.Equal(text, GloryVipDialog.NextEffect(new() { cbAddType = kind, wAddProValue = [50, 100, 150, 200, 250, 300, 350, 400, 450] }, level));

    /// <summary>The hall may have been open since yesterday.</summary>
    [Fact]
    public void TheWheelCountsTheDrawsOfANewDay()
    {
        using var game = new SteppedGame();
        game.LogOn();
        // With no draw left, a 1 can only come from the new day. The visit to the other activity
        // makes the wheel's page load again.
        HallDataMgr.Instance.m_accountData.cbVipLotteryTimes = 0;
        game.Play("click Button_HallActivity", "wait Empty_Activity_Content/0 10", "click Empty_Activity_Content/[ActivityList10]", "pause 1",
            "expect Empty_AVL_My 0", "server days 1", "click Empty_Activity_Content/[ActivityList12]", "pause 1",
            "click Empty_Activity_Content/[ActivityList10]", "pause 1", "expect Empty_AVL_My 1");
        // A refusal says nothing about the number.
        game.Play("click Empty_AVL_GetBtn", "wait Empty_AwardTip 8", "pause 0.7", "click Empty_AwardTip_Btn", "gone Empty_AwardTip");
        // Today's draw is used up, and setting the number by hand lets the client ask for another
        // one.
        HallDataMgr.Instance.m_accountData.cbVipLotteryTimes = 1;
        game.Play("click Empty_AVL_GetBtn", "pause 1", "expect Empty_AVL_My 1");
    }

    /// <summary>The client hasn't noticed midnight yet. The draw must not come back when it does.</summary>
    [Fact]
    public void ADrawSoonAfterMidnightCountsForTheNewDay()
    {
        using var game = new SteppedGame();
        game.LogOn();
        // Right after the draw 2 - 1 = 1 is shown whichever day it was counted for. Only the
        // second look, after the page has been left, tells them apart: a 2 there would mean that
        // the new day had given the draw back.
        game.Play("server vip {Text_PlayerId} 3", "pause 1", "clear Empty_Dialog", "click Button_HallActivity", "wait Empty_Activity_Content/0 10",
            "click Empty_Activity_Content/[ActivityList10]", "pause 1", "expect Empty_AVL_My 2", "server days 1", "click Empty_AVL_GetBtn", "wait Empty_AwardTip 8",
            "pause 0.7", "click Empty_AwardTip_Btn", "gone Empty_AwardTip", "pause 1", "expect Empty_AVL_My 1", "click Empty_Activity_Content/[ActivityList12]",
            "pause 1", "click Empty_Activity_Content/[ActivityList10]", "pause 1", "expect Empty_AVL_My 1");
    }
}
