/*
 * Checks the hall's festival dialogs: a result from the server must decide where the light stops,
 * and prizes must appear at the right moment and be counted once. Each test creates an
 * ActivityCentre, opens a dialog through Open, feeds it its activity data with Tell and presses a
 * button. A result then arrives while the animation is still running. Assertions before and after
 * Play separate what has to change at once from what must wait for the end of the draw.
 */
using Client.Chat;
using Client.Framework;
using Client.Hall;
using Client.Net;
using ClientTests.Activity;
using Engine;
using static ClientTests.Activity.ActivityCentre;
using static Protocol.CMD_GC_LOGON;
using static Protocol.CMD_User_Service;

namespace ClientTests.Events;

/// <summary>Festival draws stop on the server's result and pay once.</summary>
public sealed class FestivalTests
{
    [Theory]
    [InlineData(5)]
    [InlineData(12)]
    public void TheLightStopsOnTheFlagThatWon(int flag)
    {
        using var hall = new ActivityCentre();
        var dialog = Open<LuckBuningDialog>("Empty_LuckBuning");
        Tell(477, new CMD_GP_SendActivityUserInfo { wActivityID = 34, LuckBuning = new() { nMyLottryTimes = 1, nMaxIndex = 12 } });
        Data.m_accountData.SetPurse(gold: 0);
        dialog.OnClickTurn();
        Win(700, result => result.wRecordIndex[0] = (ushort)flag);
        // The balance is credited as soon as the result arrives, but the award panel has to wait
        // until the light has stopped, or it would give the result away.
        Assert.Equal((700, 0), (Data.m_accountData.m_UserScore, hall.Panels.Count));
        Play(6.1);
        // The light must lie exactly on the winning flag. The row with 12 covers the highest index
        // named in the activity data.
        Assert.Equal(dialog.GetHolon($"LuckBuning{flag}")!.LocalPosition, dialog.GetHolon("Image_light_buning")!.LocalPosition);
        Assert.Equal([(int)HallButtonClick.AwardTip], hall.Panels);
        // The player had one try, which is now used, so the button for buying more is expected.
        Assert.True(dialog.GetHolon("Button_LuckBuning_Buy")!.Active);
    }

    [Fact]
    public void WhoLeavesTheWheelWhileItTurnsIsToldWhatHeHasWon()
    {
        using var hall = new ActivityCentre();
        var dialog = Open<LuckyTorDialog>("Empty_LuckyTor");
        Data.m_accountData.SetPurse(gold: 1_000);
        Tell(477, new CMD_GP_SendActivityUserInfo { wActivityID = 23, LuckTorInfo = new() { dwPropID = 1, dwPropNum = 100 } });
        dialog.OnClickTor(10);
        Win(7_000, result => result.wRecordIndex[0] = 3);
        // The result carries the new balance and not an amount to add: 1,000 becomes 7,000, not
        // 8,000.
        Assert.Equal(7_000, Data.m_accountData.m_UserScore);
        Play(1);
        Assert.Empty(hall.Panels);
        // Leaving after one second cuts the turn short. The award must still be told, and just
        // once, although the dialog that started it has been left.
        dialog.OnClickExit();
        Play(5);
        Assert.Equal([(int)HallButtonClick.AwardTip], hall.Panels);
    }

    /// <summary>Each server has goals of its own. The rewards stay beside each other, below the bar.</summary>
    [Theory]
    [InlineData(30, 90, 180)]
    [InlineData(160, 170, 180)]
    [InlineData(1, 2, 1000)]
    public void RewardsOfTheWheelHaveRoomForAnyGoals(ushort first, ushort second, ushort third)
    {
        using var hall = new ActivityCentre();
        Open<LuckyTorDialog>("Empty_LuckyTor");
        Tell(477, new CMD_GP_SendActivityUserInfo { wActivityID = 23, LuckTorInfo = new() { LuckTorTask = new() { wTaskPro = [first, second, third] } } });
        var bar = Look.Find("Slider_Task")!;
        // Places are compared from left to right: at least 100 units between neighbours, and the
        // third not beyond the right end of the bar. With goals of 1, 2 and 1000, spacing in
        // proportion to the goals would put the first two almost on top of each other.
        var places = Enumerable.Range(1, 3).Select(static i => Look.Find($"Task{i}")!.AnchoredPosition.X).ToArray();
        Assert.True(places[0] + 100 <= places[1] && places[1] + 100 <= places[2] && places[2] <= bar.AnchoredPosition.X + (bar.Size.X / 2), string.Join(" ", places));
    }

    [Fact]
    public void MoonCakesThatAWishWinsAreCountedWhenTheLightHasStopped()
    {
        using var hall = new ActivityCentre();
        var dialog = Open<MidAutumnDialog>("Empty_MidAutumn");
        Tell(477, new CMD_GP_SendActivityUserInfo { wActivityID = 33, MidAutumn = new() { i64MoonCakeCount = 10, i64CardCount = 1 } });
        dialog.OnclickTreeSwitch();
        Win(0, static result => (result.GoodsInfo[0], result.wRecordIndex[0], result.wRecordIndex[1]) = (new() { dwPropertyID = 20, lPropertyCount = 20 }, 3, 5));
        // The card is taken off at once, from 1 to 0, while the cakes stay at 10 until the light
        // has stopped. Then the 20 that were won make 30.
        Assert.Equal(("10", "0"), Counts());
        Play(6.1);
        Assert.Equal(("30", "0"), Counts());

        (string, string) Counts() =>
            (dialog.GetUIComponent<Text>("Text_MoonCakeCount")!.Value, dialog.GetUIComponent<Text>("Text_MidAutumn_CardCount")!.Value);
    }

    [Fact]
    public void WhatDumplingsAreMadeOfIsTakenOffAtOnce()
    {
        using var hall = new ActivityCentre();
        var dialog = Open<RicePuddingDialog>("Empty_RicePudding");
        Tell(477, new CMD_GP_SendActivityUserInfo { wActivityID = 28, RicePudding = new() });
        (Data.m_bag[132], Data.m_bag[133], Data.m_bag[134]) = (7, 6, 5);
        dialog.OnClickRice(5);
        Win(1, static result => result.wSecondRecordIndex = [3, 7, 1, 2, 9]);
        // Five dumplings take five of each ingredient: 7, 6 and 5 become 2, 1 and 0. The number
        // after the slash is still 1.
        Assert.Equal(["2/1", "1/1", "0/1"], new[] { "Text_ZY", "Text_MI", "Text_CS" }.Select(name => dialog.GetUIComponent<Text>(name)!.Value));
    }

    /// <summary>A purchase loads the wheel again.</summary>
    [Fact]
    public void TheWheelTurnsToTheEndAlsoWhenSomethingIsBoughtMeanwhile()
    {
        using var hall = new ActivityCentre();
        var dialog = Open<LuckyTurningDialog>("Empty_LuckyTurning");
        Data.m_accountData.SetPurse(gold: 100);
        Tell(491, new CMD_GP_PrizeConfig());
        dialog.OnClickLuckDraw(0);
        Tell(493, new CMD_GP_LuckyDrawResult());
        // The purchase and the configuration that follows arrive in the middle of the turn.
        // Loading the wheel again must not release the draw button before the turn has ended.
        HallMessages.PurchaseCredited.Send();
        Tell(491, new CMD_GP_PrizeConfig());
        Assert.False(CanDraw());
        Play(5.1);
        Assert.True(CanDraw());

        bool CanDraw() => dialog.GetUIComponent<Button>("Button_coin")!.Interactable;
    }

    [Fact]
    public void RefusedMoonCakesCostNothing()
    {
        using var hall = new ActivityCentre();
        var dialog = Open<MidAutumnDialog>("Empty_MidAutumn");
        var festival = new tagActivityMidAutumn { i64MoonCakeCount = 10 };
        (festival.MoonCakeChange[1].nChangePrice, festival.MoonCakeChange[1].wChangeCount, festival.MoonCakeChange[2].nChangePrice,
            festival.MoonCakeChange[2].wChangeCount) = (10, 2, 11, 2);
        Tell(477, new CMD_GP_SendActivityUserInfo { wActivityID = 33, MidAutumn = festival });
        // With 10 cakes, the entry that costs 10 can be bought and the one that costs 11 can't.
        Assert.Equal((true, false), (CanBuy(1), CanBuy(2)));
        dialog.OnClickExchange(2);
        // A refusal must leave the cakes alone, which shows in entry 1 still being affordable.
        Tell(475, new CMD_GP_ActivityResult { szNotifyContent = "no" });
        Assert.True(CanBuy(1));
        dialog.OnClickExchange(2);
        // This time the exchange succeeds. The count drops to 0, so entry 1 can no longer be paid
        // for.
        Win(1, result => result.wRecordIndex[0] = 2);
        Assert.Equal((false, "0"), (CanBuy(1), dialog.GetUIComponent<Text>("Text_MoonCakeCount")!.Value));

        bool CanBuy(int entry) => dialog.GetUIComponent<Button>($"Button_Exchange{entry}")!.Interactable;
    }

    [Fact]
    public void AfterAPumpkinLordComesTheNextOneAlsoWhenBombsAreDeliveredMeanwhile()
    {
        using var hall = new ActivityCentre();
        var dialog = Open<SaintsDialog>("Empty_Saints");
        TellLevel(1);
        dialog.OnClickAttack();
        Win(1, result => result.wRecordIndex = [0, 20, 1]);
        // The delivery of bombs brings the next lord's data while the attack is still being shown.
        // The same data comes again after the attack, and the dialog must end at level 2 instead
        // of skipping or repeating a lord.
        HallMessages.PurchaseDelivered.Send(new() { nItemCount = 1 });
        TellLevel(2);
        Play(5);
        TellLevel(2);
        Assert.Equal("2级.南瓜领主", dialog.GetUIComponent<Text>("Text_CurrentBossLevel")!.Value);

        // Sends the same lord each time except for the level, so the label can change for no other
        // reason.
        static void TellLevel(ushort level)
        {
            var lords = new tagAllSaintsInfo { AllSaintsUser = new() { nPropCount = 9, wCurrentLvl = level, wCurrentBossHP = 20, nCurrentUse = 1 } };
            Tell(477, new CMD_GP_SendActivityUserInfo { wActivityID = 35, AllSaintsInfo = lords });
        }
    }

    [Fact]
    public void FoodThatWasNotSentStaysWhenTheAquariumDraws()
    {
        using var hall = new ActivityCentre();
        var dialog = Open<WaterFishDialog>("Empty_WaterFish");
        Data.m_bag[136] = 2;
        Data.m_accountData.SetPurse(gold: 0);
        MsgCenter.Send(new Msg<tagAquariumConfig>(26167, new() { bSuccess = true, i64LutteryDrawTime = 60 }));
        // Children count from zero and the result's index from one, so this is the fish that
        // wOpenIndex = 3 selects below.
        var fish = dialog.GetHolon("Empty_WaterFish_Root")!.Children[2];
        fish.Find("Image_Fish_Btn_bg")!.GetComponent<Button>()!.Click();
        // The food is placed on the fish in the dialog, but the play button is never pressed. It
        // therefore still belongs to the player when the draw comes, and the bag must keep both
        // pieces.
        Assert.Equal("我参与:1", fish.Find("Image_Fish_Btn_bg/Text_WY_Count")!.GetComponent<Text>()!.Value);
        // The result enters as raw bytes through the chat receiver, so reading the packet is
        // tested too. Ten bytes stand before the serialized structure.
        new SceneObject("chat").AddComponent<ChatReplies>()
            .Receive(new Packet([.. new byte[6], 8, 0, 44, 1,
                .. new CMD_CS_S_OpenAqueriumResult { wTimes = 5, wOpenIndex = 3, i64AwardScore = 500 }.ToBytes()]));
        ActivityCentre.Play(6.1);
        Assert.Equal(fish.LocalPosition, dialog.GetHolon("Image_WaterFish_Light")!.LocalPosition);
        Assert.Equal((2, 500), (Data.m_bag[136], Data.m_accountData.m_UserScore));
    }

    /// <summary>
    /// Clones the template, attaches the dialog and lets it settle for 0.3 seconds. Festival
    /// dialogs also need the activity list before their data can be told. An ActivityCentre must
    /// already exist, which is why each test creates one first.
    /// </summary>
    private static T Open<T>(string template)
        where T : HallPanel, new()
    {
        var dialog = Bundles.Template($"hall_prefab/{template}.prefab").Clone().AddComponent<T>();
        dialog.Show();
        ActivityCentre.Play(0.3);
        if (dialog is FestivalDialog) ActivityCentre.List();
        return dialog;
    }
}
