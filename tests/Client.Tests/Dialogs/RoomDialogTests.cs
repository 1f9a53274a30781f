/*
 * Plays the dialogs and buttons of a room against a simulated table. Apart from the plain check of
 * `TierFor`, each test builds its own `RoomWithDialogs`, sends messages as the server would, lets
 * time pass with `Sea.Play`, and then reads texts, buttons and the requests that went out.
 * Requests land in `room.Asked` only for the ids given to the constructor, so a test that checks
 * them must name them there. `HallDataMgr.Instance` and `AppConst` outlive a room, so what is set
 * there can reach the next test.
 */
using Client.Boot;
using Client.Fishing.GameFishRedPackage;
using Client.Framework;
using Client.Hall;
using ClientTests.Boot;
using ClientTests.Fish;
using Engine;
using static Protocol.CMD_FishRedPacketServer;

namespace ClientTests.Dialogs;

public class RoomDialogTests
{
    /// <summary>A shot during the countdown keeps the seat. Without one, the player leaves the table, once.</summary>
    [Fact]
    public void WhoDoesNotShootLeaves()
    {
        using var room = new RoomWithDialogs();
        // Request 32222 is the leaving. It is recorded by the table's own sea, so it appears in
        // `Heard` and not in `room.Asked`.
        room.Table.Sea.Listen(32222);
        MsgCenter.Send(new MsgBase(32137));
        Sea.Play(5.5);
        // After 5.5 seconds 4 is shown, and below, after 0.1 seconds, 9: both fit a count from ten
        // without its fraction.
        Assert.Equal("4", RoomWithDialogs.Read(room.Dialogs, "Text_Remaining"));
        MsgCenter.Send(new MsgBase(32138));
        // Longer than the rest of the countdown, so one that was still running after 32138 would
        // have sent the request by now.
        Sea.Play(10);
        Assert.Empty(room.Table.Sea.Heard);

        MsgCenter.Send(new MsgBase(32137));
        Sea.Play(0.1);
        Assert.Equal("9", RoomWithDialogs.Read(room.Dialogs, "Text_Remaining"));
        Sea.Play(15);
        // The 15 seconds go well past the end, so a countdown that sent its request again and
        // again would be caught too.
        Assert.Single(room.Table.Sea.Heard);
    }

    /// <summary>
    /// The tier is the index of the first step above the score: 700 lies below 1000, which gives 2.
    /// A step that is just reached counts as done, so 100 gives 1. Beyond the last step the index
    /// stays at 5, inside the list.
    /// </summary>
    [Theory]
    [InlineData(50, 0)]
    [InlineData(700, 2)]
    [InlineData(100, 1)]
    [InlineData(20000, 5)]
    public void WhoWantsToLeaveSeesTheNextTreasure(long score, int tier) =>
        Assert.Equal(tier, ExitDialog.TierFor(score, [100, 500, 1000, 2000, 5000, 10000]));

    /// <summary>
    /// The value asked for isn't the id on the button. For cannon 3006 and wing 8003 it is 4, a bit
    /// that the player's data below must contain. In the first tab, 21 becomes 11, which is below
    /// the member order of 12.
    /// </summary>
    [Theory]
    [InlineData(0, 21, 3, 11)]
    [InlineData(1, 3006, 1, 4)]
    [InlineData(2, 8003, 2, 4)]
    public void WhatIsChosenInTheBagIsAskedFor(int tab, int id, byte type, long value)
    {
        using var room = new RoomWithDialogs(15223);
        var me = HallDataMgr.Instance.m_accountData;
        (me.m_MemberOrder, me.i64CannonData, me.i64WingData) = (12, 1 | 4, 4);
        MsgCenter.Send(new HunkAssetRes(true, 19001, "fish_redpackage_prefab", "Empty_CannonWingBag.prefab", 32226));
        Sea.Play(0.1);
        var bag = room.Dialogs.Find("Empty_CannonWingBag")!;
        bag.GetComponent<CannonWingBagDialog>()!.SwitchTabPage(tab);
        RoomWithDialogs.Press(bag.FindBelow($"Cannon_{id}"), "Button_Select");
        RoomWithDialogs.Press(bag, "Button_Equip");
        // The second press must send nothing more, as `Assert.Single` accepts just one request.
        RoomWithDialogs.Press(bag, "Button_Equip");
        var asked = (Msg<byte, long>)Assert.Single(room.Asked);
        Assert.Equal((type, value), (asked.value1, asked.value2));
        // Disposing the room doesn't reset the member order, so it is put back here for the tests
        // that follow.
        me.m_MemberOrder = 0;
    }

    /// <summary>A dialog that is opened again replaces the first one: two of them would count each message twice.</summary>
    [Fact]
    public void NoDialogOpensTwice()
    {
        using var room = new RoomWithDialogs();
        // The two awards hold different goods, so even a dialog with new content has to take the
        // place of the one before.
        Award.Goods(1, 5).Show();
        Award.Goods(2, 7).Show();
        for (var twice = 0; twice < 2; twice++)
        {
            MsgCenter.Send(new MsgBase(32153));
            MsgCenter.Send(new HunkAssetRes(true, 19001, "hall_prefab", "Empty_VipFunction.prefab", 32343));
        }
        Assert.Equal(["Empty_AwardTip", "Empty_OnlineReward", "Empty_VipFunction"], room.Dialogs.Children.Select(d => d.Name)
            .Where(n => n != "Empty_ExitTipDialog"));
    }

    [Fact]
    public void OnlyTheDueRewardCanBeTakenAndOnlyOnce()
    {
        using var room = new RoomWithDialogs(15215);
        var store = DataManager.Instance!;
        store.SetOnlineData([.. Enumerable.Range(1, 4).Select(n => new tagOnlineTask { nOnlineID = n, nTimes = 600 })]);
        // Reward 3 is the current one but not yet due: 1 and 2 count as taken, and no button can
        // be pressed.
        store.SetOnlineIDAndStatus(3, 0, 0);
        MsgCenter.Send(new MsgBase(32153));
        Sea.Play(0.1);
        var dialog = room.Dialogs.Find("Empty_OnlineReward")!;
        Assert.Equal([false, false, false, false], Due());
        Assert.Equal([true, true, false, false], Rows().Select(row => row.Find("have")!.Active));
        // No time passes before the next check, so the open dialog has to follow this change at
        // once.
        store.SetOnlineIDAndStatus(3, 1, 0);
        Assert.Equal([false, false, true, false], Due());
        for (var twice = 0; twice < 2; twice++) RoomWithDialogs.Press(dialog.FindBelow("online_3"), "get");
        Assert.Equal(3, ((MsgInt)Assert.Single(room.Asked)).value);

        IEnumerable<SceneObject> Rows() => dialog.FindBelow("onlineContent")!.Children;

        // The rows are looked up anew at each call, so the result shows the present state even if
        // the list was rebuilt.
        IEnumerable<bool> Due() => Rows().Select(row => row.Find("get")!.GetComponent<Button>()!.Interactable);
    }

    /// <summary>With many torpedoes, a dialog asks how many to fire. With a few, a single one is prepared at once.</summary>
    [Theory]
    [InlineData(0, -1, new ushort[0])]
    [InlineData(3, 100, new ushort[] { 15198 })]
    [InlineData(12, 100, new ushort[0])]
    public void ATorpedoIsChosen(int held, int prepared, ushort[] asked)
    {
        using var room = new RoomWithDialogs(15198);
        BundleFolder.Pack("fish_image4", ("empty.txt", ""));
        HallDataMgr.Instance.m_bag[100] = held;
        RoomWithDialogs.Press(room.Buttons.Object, "Button_Boom");
        RoomWithDialogs.Press(room.Buttons.Object, "Button_100");
        // With 12 torpedoes the kind is already prepared here, but nothing is asked until their
        // number is chosen. With none, it stays at -1.
        Assert.Equal(prepared, AppConst.boomPrepareId);
        Assert.Equal(asked, room.Asked.Select(m => m.msgId));
        Assert.False(room.Buttons.Object.FindBelow("ButtonBoomGroup")!.Active);
        if (held < 5) return;
        // Of 1, 10 and 50 torpedoes, 50 can't be chosen: the player has only 12.
        var choices = room.Dialogs.Find("Empty_FishYuLeiSelect");
        Assert.Equal([true, true, false], Enumerable.Range(1, 3).Select(i => choices!.FindBelow($"Item{i}")!.GetComponent<Button>()!.Interactable));
        RoomWithDialogs.Press(choices, "Item2");
        Assert.Equal((10, 15198), (AppConst.boomUseCount, room.Asked.Single().msgId));
    }

    /// <summary>Aiming ends when its time is over, or as soon as the server says so.</summary>
    [Theory]
    [InlineData(3, 3.5)]
    [InlineData(0, 0)]
    public void AimingEnds(int seconds, double passed)
    {
        using var room = new RoomWithDialogs();
        Sea.Send(32055, new CMD_S_TorStatus { wChairID = RoomWithDialogs.Chair, bUsing = true, nEffectTime = seconds });
        // An effect time of 0 doesn't end the aiming by itself: it has begun here in both cases,
        // and touches on the table are off.
        Assert.True(room.Own.IsUseYulei);
        Assert.False(room.Table.Touch.Enabled);
        Sea.Play(passed);
        // `bUsing` is left out and therefore false, which is how the server ends the aiming early.
        if (seconds == 0) Sea.Send(32055, new CMD_S_TorStatus { wChairID = RoomWithDialogs.Chair });
        Assert.False(room.Own.IsUseYulei);
        Assert.True(room.Table.Touch.Enabled);
    }
}
