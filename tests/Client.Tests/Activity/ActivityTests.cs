/*
 * Checks the activity dialog with the test in the server's place: it lists activities by number,
 * delivers the reply that fills a page, asks for a draw, sends the result and lets time pass. What
 * a draw wins and what the page shows of it can change at different moments, so several tests look
 * both before and after the animation. Others call static helpers of the dialog without building a
 * scene. Hall data outlives a test, so the values that matter are set first.
 */
using System.Numerics;
using Client.Framework;
using Client.Hall;
using Engine;
using static ClientTests.Activity.ActivityCentre;
using static Protocol.CMD_User_Service;

namespace ClientTests.Activity;

/// <summary>The activity centre's list and stakes, and its draws, which stop on the server's result.</summary>
public sealed class ActivityTests
{
    private static readonly CMD_GP_SendActivityUserInfo Mining = new() { wActivityID = 9, SeaMining = new() { i64Storage = 5000 } };

    /// <summary>
    /// The hall's choice must be set before the centre is built, because the constructor already
    /// delivers the list. Four activities are sent and three entries appear; 9 opens although it
    /// isn't the first in the list.
    /// </summary>
    [Fact]
    public void TheListLeavesOutWhatOpensElsewhereAndBeginsWhereTheHallSaid()
    {
        (Data.m_accountData.bOpenInActivity, Data.m_accountData.nCurOutActivityID) = (false, 9);
        using var centre = new ActivityCentre(8, 24, 9, 150);
        Assert.Equal(3, centre.Dialog.GetHolon("Empty_Activity_Content")!.Children.Count);
        Tell(477, Mining);
        Assert.Equal("Empty_Activity_DeepSeaMining", centre.Page!.Name);
        centre.Dialog.OnClickExit();
        Assert.Equal((true, 0), (Data.m_accountData.bOpenInActivity, Data.m_accountData.nCurOutActivityID));
    }

    /// <summary>
    /// The old page bridges the wait for the next reply but takes no touches meanwhile. The reply
    /// removes it at once; without one, it is gone after 0.6 seconds and no page is left.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void APageThatIsLeftStaysUntilTheNextOneComesButNotForLong(bool isAnswered)
    {
        using var centre = new ActivityCentre(9, 15);
        Tell(477, Mining);
        var mine = centre.Page!;
        centre.Dialog.SwitchPage(15, null);
        Play(0.1);
        Assert.True(mine is { IsAlive: true } && !mine.GetComponent<CanvasGroup>()!.TakesTouches);
        if (isAnswered) Tell(477, new CMD_GP_SendActivityUserInfo { wActivityID = 15, LuckLotter = new() });
        else Play(0.5);
        Assert.False(mine.IsAlive);
        Assert.Equal(isAnswered ? "Empty_Activity_LuckTurnning" : null, centre.Page?.Name);
    }

    /// <summary>
    /// When the player leaves, the award is told immediately (1 panel); when he stays, it waits for
    /// the page (0 panels at first). Either way there is exactly one panel in the end.
    /// </summary>
    [Theory]
    [InlineData(false, 0)]
    [InlineData(true, 1)]
    public void AStakeIsPaidAtOnceAndTellsItsAwardWhenItsPageHasPlayedOrIsLeft(bool leaves, int soon)
    {
        using var centre = new ActivityCentre(9, 8);
        Tell(477, Mining);
        Data.m_bag[119] = 5;
        Data.m_accountData.SetPurse(gold: 0);
        centre.Dialog.DSMGetAward(5);
        // This second request comes before the reply to the first. The tickets stay at 5 until the
        // result arrives.
        centre.Dialog.DSMGetAward(5);
        Assert.Equal(5, Data.m_bag[119]);
        Win(700);
        Assert.Equal((0, 700), (Data.m_bag[119], Data.m_accountData.m_UserScore));
        if (leaves) centre.Dialog.SwitchPage(8, null);
        Assert.Equal(soon, centre.Panels.Count);
        Play(1.2);
        // The end of the animation must not pay the 700 or take the tickets a second time.
        Assert.Equal((0, 700), (Data.m_bag[119], Data.m_accountData.m_UserScore));
        Assert.Equal([(int)HallButtonClick.AwardTip], centre.Panels);
    }

    /// <summary>
    /// A result without bSuccessed leaves the ticket in the bag. It must also end the wait for a
    /// reply, so that the same ticket can be staked again and is then used up.
    /// </summary>
    [Fact]
    public void ARefusedStakeCostsNothingAndTheNextMayBegin()
    {
        using var centre = new ActivityCentre(9);
        Tell(477, Mining);
        Data.m_bag[119] = 1;
        centre.Dialog.DSMGetAward(1);
        Tell(475, new CMD_GP_ActivityResult { szNotifyContent = "no" });
        Assert.Equal(1, Data.m_bag[119]);
        centre.Dialog.DSMGetAward(1);
        Win(1);
        Assert.Equal(0, Data.m_bag[119]);
    }

    /// <summary>
    /// The slot in the result decides where the light stands after the draw. Slot 13 lies 112 below
    /// slot 0, and slot 5 is at the same height as 13 on the other side.
    /// </summary>
    [Theory]
    [InlineData(0, -305, 146.5f)]
    [InlineData(5, 306, 34.5f)]
    [InlineData(13, -305, 34.5f)]
    public void TheLightStopsOnTheSlotThatWon(int slot, float x, float y)
    {
        using var centre = new ActivityCentre(15);
        Tell(477, new CMD_GP_SendActivityUserInfo { wActivityID = 15, LuckLotter = new() });
        Data.m_bag[126] = 5;
        centre.Dialog.LTGetAward(5);
        Win(1, result => result.wRecordIndex[0] = (ushort)slot);
        Play(4.1);
        Assert.Equal(new Vector3(x, y, 0), centre.Page!.Find("Image_Light")!.LocalPosition);
    }

    /// <summary>
    /// Three draws on one page make each later turn start at the angle where the last one stopped.
    /// An error in adding up the turns would show in the second or third draw.
    /// </summary>
    [Fact]
    public void TheWheelTurnsOnFromWhereItStands()
    {
        using var centre = new ActivityCentre(10);
        Tell(477, new CMD_GP_SendActivityUserInfo { wActivityID = 10, VipLottery = new() });
        foreach (var sector in new[] { 7, 3, 0 })
        {
            centre.Dialog.VLGetAward();
            Win(1, result => result.wRecordIndex[0] = (ushort)sector);
            Play(4.1);
            // A sector takes 36 degrees, so 7 stands at 252. The remainder can be negative in C#;
            // adding 360 and taking it again turns -108 into 252.
            Assert.Equal(36 * sector, ((centre.Page!.Find("Empty_AVl_bg")!.LocalAngles.Z % 360) + 360) % 360, 0.01);
        }
    }

    /// <summary>
    /// A path has 11 columns and so 10 moves of one column to the left or right. The slot can thus
    /// be at most 10 away, and by an even number: 10 to 20 just works, 6 to 18 is too far, and 6 to
    /// 7 is odd. 99 lies outside the columns 0 to 20.
    /// </summary>
    [Theory]
    [InlineData(6, 0, true)]
    [InlineData(10, 20, true)]
    [InlineData(14, 4, true)]
    [InlineData(6, 18, false)]
    [InlineData(6, 7, false)]
    [InlineData(6, 99, false)]
    public void AMarbleFallsFromPegToPegIntoItsSlot(int from, int to, bool can)
    {
        // Several paths can join the same two columns, so one good path proves little. From 6 to
        // 0, for example, a wrong order of moves would pass the left edge.
        for (var i = 0; i < 20; i++)
        {
            var path = NewActivityDialog.GetPointIndex(from, to);
            Assert.Equal(can, path != null);
            if (path == null) return;
            Assert.Equal($"11 steps from {from} to {to}", $"{path.Length} steps from {path[0]} to {path[^1]}");
            Assert.All(path.Zip(path.Skip(1)), step => Assert.Equal(1, Math.Abs(step.First - step.Second)));
            Assert.All(path, column => Assert.InRange(column, 0, 20));
        }
    }

    /// <summary>
    /// The goals aren't spaced by their amounts: 100 of 10,000 already fills 0.112 of the bar. 65
    /// lies halfway between the goals 30 and 100, and payments beyond the last goal stay at 1.
    /// </summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(65, 0.0785)]
    [InlineData(100, 0.112)]
    [InlineData(99_999, 1)]
    public void TheBarOfGoalsFillsFromGoalToGoal(int paid, float fill) =>
        Assert.Equal(fill, NewActivityDialog.FillOf(paid, [30, 100, 300, 500, 1_000, 2_000, 5_000, 10_000]), 0.0001f);

    [Fact]
    public void TheBoxOfTheNextDayIsThereWhenTheDayHasEnded()
    {
        using var centre = new ActivityCentre(11);
        TellBox(status: 2, secondsLeft: 3);
        Assert.True(centre.Page!.Find("box_have")!.Active);
        // Six seconds outlast the three that were left, so the countdown has run out before the
        // new day's replies come.
        Play(6);
        TellBox(status: 0, secondsLeft: 86_400);
        Assert.Equal((true, false), (centre.Page.Find("box_no")!.Active, centre.Page.Find("box_have")!.Active));

        static void TellBox(ushort status, long secondsLeft)
        {
            // The status goes first, so that it is already known when the second reply fills the
            // page.
            Tell(485, new CMD_GP_UserActiveData { wStatus = status });
            Tell(477, new CMD_GP_SendActivityUserInfo { wActivityID = 11, DailyBox = new() { i64UpdateTimes = secondsLeft } });
        }
    }

    /// <summary>
    /// A reply that comes while the card still turns leaves the count at 0, although it says 2. The
    /// same reply shows 2 once the card has had 1.5 seconds to open.
    /// </summary>
    [Fact]
    public void WhatARechargeHasEarnedShowsWhenTheCardThatTurnsIsOpen()
    {
        using var centre = new ActivityCentre(29);
        TellFlips(1);
        centre.Dialog.FZGetAward(1, centre.Page!.Find("FZ_GiftContent")!.Children[0]);
        Win(1);
        HallMessages.PurchaseCredited.Send();
        TellFlips(2);
        Assert.Contains("0次", centre.Page.Find("FZ_Count")!.GetComponent<Text>()!.Value);
        Play(1.5);
        TellFlips(2);
        Assert.Contains("2次", centre.Page.Find("FZ_Count")!.GetComponent<Text>()!.Value);

        static void TellFlips(int left) => Tell(477, new CMD_GP_SendActivityUserInfo { wActivityID = 29, TurnOverCard = new() { nMyTOCardTimes = left } });
    }

    /// <summary>A payment can arrive in the middle of a draw, which has won three tickets as well.</summary>
    [Fact]
    public void PaidTicketsAreCountedAtOnceAndWonOnesWhenTheLightHasStopped()
    {
        // The text goes from 6 to 1 for the stake, to 6 for the five paid tickets, and to 9 when
        // the three won ones are added after the light has stopped. Showing the whole bag at the
        // payment would give the result away.
        using var centre = new ActivityCentre(15);
        Tell(477, new CMD_GP_SendActivityUserInfo { wActivityID = 15, LuckLotter = new() });
        Data.m_bag[126] = 6;
        centre.Dialog.LTGetAward(5);
        Win(0, static result => result.GoodsInfo[0] = new() { dwPropertyID = 26, lPropertyCount = 3 });
        Assert.Equal("1", Tickets());
        Data.m_bag[126] += 5;
        HallMessages.BagChanged.Send();
        Assert.Equal("6", Tickets());
        Play(4.1);
        Assert.Equal("9", Tickets());

        string Tickets() => centre.Page!.Find("Text_Energy")!.GetComponent<Text>()!.Value;
    }

    /// <summary>
    /// The result already carries the new pool of 1,000, but the page keeps showing 9,000 after
    /// three seconds and changes by the fourth. An earlier change would tell the win while the
    /// marble falls.
    /// </summary>
    [Fact]
    public void AMarbleTellsWhatItWinsFromThePoolOnlyWhenItIsDown()
    {
        using var centre = new ActivityCentre(30);
        Tell(477, new CMD_GP_SendActivityUserInfo { wActivityID = 30, Marbles = new() { i64Storage = 9_000 } });
        Data.m_bag[137] = 5;
        centre.Dialog.DZGetAward(0);
        Win(8_000, static result => (result.i64Storage, result.wRecordIndex[1]) = (1_000, 4));
        Play(3);
        Assert.Equal("00000009000", Pool());
        Play(1);
        Assert.Equal("00000001000", Pool());

        string Pool() => centre.Page!.Find("AwardPoolBg/DZ_AwardPool")!.GetComponent<Text>()!.Value;
    }

    [Fact]
    public void TheFirstRechargeIsNoLongerOfferedWhenItHasBeenPaid()
    {
        (Data.m_shopData.m_bAllowFirstPay, Data.m_accountData.m_FirstPay) = (true, 0);
        using var centre = new ActivityCentre(2);
        new SceneObject("watch").AddComponent<AccountWatch>();
        centre.Page!.Find("Button")!.GetComponent<Button>()!.Click();
        Assert.Equal("首次充值只要6元", Offer());
        // No message announces this change; it has to be noticed within the next 0.1 seconds of
        // frames.
        Data.m_accountData.m_FirstPay = 1;
        Play(0.1);
        Assert.Equal("首充特惠已结束", Offer());
        Assert.False(centre.Page.Find("Button")!.Active);

        string Offer() => centre.Page!.Find("Offer_n")!.GetComponent<Text>()!.Value;
    }

    /// <summary>
    /// The purchase makes the server's data come again and fill the page anew. Pack 3, which the
    /// player had chosen, must remain the single open one of the five.
    /// </summary>
    [Fact]
    public void ThePackThatWasBoughtStaysOpen()
    {
        using var centre = new ActivityCentre(7);
        TellPacks(false);
        centre.Dialog.SuperShopSwitch(3, centre.Page!);
        HallMessages.PurchaseCredited.Send();
        TellPacks(true);
        Assert.Equal([3], Enumerable.Range(1, 5).Where(pack => centre.Page!.Find($"Empty_ASS_Git{pack}_Content")!.Active));

        static void TellPacks(bool isFirstBought)
        {
            var bought = new CMD_GP_UserActiveData();
            bought.bCaoZhiLianChong[4] = isFirstBought;
            Tell(485, bought);
            Tell(477, new CMD_GP_SendActivityUserInfo { wActivityID = 7, SuperPay = new() { i64UpdateTimes = 60 } });
        }
    }

    [Fact]
    public void OthersHearWhatWasWon()
    {
        // The name looks like markup on purpose. The text uses colour tags itself, so a name that
        // isn't escaped could change how the line is shown.
        var record = new tagActiveRecord { wMemberOrder = 3, szNickName = "<b>", szRecordDes = "挖矿", wItemCount = 2 };
        (record.GoodsInfo[0], record.GoodsInfo[1]) = (new() { dwPropertyID = 1, lPropertyCount = 5000 }, new() { dwPropertyID = 18, lPropertyCount = 3 });
        Assert.Equal($"恭喜贵族3“{TextLayout.Escape("<b>")}”挖矿,获得<color=yellow>5000金币、3个矿镐</color>", NewActivityDialog.GetDSMRecordString(record));
        // The multiple and the name of the catch are cut out of the sentence, without the words
        // around them.
        Assert.Equal(["10", "神龙"], NewActivityDialog.SplitAPZTip("打中10倍神龙"));
    }
}
