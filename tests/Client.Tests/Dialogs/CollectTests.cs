/*
 * Tests what a player at a table does with the things won there: flowers, boxes, dice, gems,
 * torpedoes and red packets. A test builds a RoomWithDialogs, fills the config or the player's
 * stock, and usually opens a dialog through the message that reports a loaded template. It then
 * reads the requests gathered in room.Asked and plays the server's part by sending the replies
 * itself. Sea.Play lets time pass in between, which timeouts and countdowns need.
 */
using System.Numerics;
using Client.Fishing.GameFishRedPackage;
using Client.Framework;
using Client.Hall;
using Client.Ui;
using ClientTests.Fish;
using Engine;
using static Protocol.CMD_FishRedPacketServer;
using static Protocol.CMD_GR_USER;

namespace ClientTests.Dialogs;

public class CollectTests
{
    private static void Open(string template, ushort reply)
    {
        MsgCenter.Send(new HunkAssetRes(true, 19001, "hall_prefab", template + ".prefab", reply));
        Sea.Play(0.3);
    }

    [Fact]
    public void FlowersAreTraded()
    {
        using var room = new RoomWithDialogs(15224);
        room.Table.Sea.Config.cbSmallGameType = 1;
        room.Table.Sea.Config.nUserFlower = [2, 0, 1, 0, 0];
        room.Table.Sea.Config.FlowerChange[0].nUseCount = [2, 0, 1, 0, 0];
        room.Table.Sea.Config.FlowerChange[1].nUseCount = [2, 0, 2, 0, 0];
        MsgCenter.Send(new MsgBase(32089));
        Open("Empty_ChangeFlower", 32348);
        var dialog = room.Dialogs.Find("Empty_ChangeFlower")!;
        // The player has flowers [2, 0, 1]. The first exchange costs just that, while the second
        // wants two of the third flower, so only the first shows its button.
        Assert.Equal([true, false], new[] { 0, 1 }.Select(i => dialog.FindBelow($"Item_{i}")!.Find("Button_Change")!.Active));
        RoomWithDialogs.Press(dialog.FindBelow("Item_0"), "Button_Change");
        Assert.Equal(1, ((Msg<byte, byte>)Assert.Single(room.Asked)).value2);

        var coins = room.Own.m_SeatData.m_nCoinNum;
        var other = room.Table.Seats.m_listSeat[0].m_SeatData;
        var others = other.m_nCoinNum;
        // An exchange at chair 0 adds 7 to that neighbour's gold only. The player's own gold and
        // the 2 flowers in MyFlowers[1], which come from nUserFlower[0], stay as they are.
        DataManager.Instance!.Receive(new CMD_S_FlowerChange { bChange = true, wChairID = 0, i64Gold = 7 });
        Assert.Equal($"neighbour's gold {others + 7}, own gold {coins}, own flowers 2",
            $"neighbour's gold {other.m_nCoinNum}, own gold {room.Own.m_SeatData.m_nCoinNum}, own flowers {FishManager.Instance!.MyFlowers[1]}");
        // For the player's own chair the used flowers are taken off as well, 2 - 2 = 0. The gold
        // appears in AwardData[1], and the 3 pieces with goods number -1 in AwardData[10000].
        DataManager.Instance!.Receive(new CMD_S_FlowerChange
        {
            bChange = true, wChairID = RoomWithDialogs.Chair, i64Gold = 500, nUseCount = [2, 0, 1, 0, 0], wGoodsID = [-1, 0, 0, 0, 0],
            nRewardCount = [3, 0, 0, 0, 0],
        });
        Assert.Equal((coins + 500, 0), (room.Own.m_SeatData.m_nCoinNum, FishManager.Instance.MyFlowers[1]));
        Assert.Equal((500m, 3m), (HallDataMgr.Instance.AwardData[1], HallDataMgr.Instance.AwardData[10000]));
        Assert.Equal("0", RoomWithDialogs.Read(room.Buttons.Object, "Text_MyFlower_1"));
    }

    /// <summary>The cannon may go on shooting by itself behind the dialog.</summary>
    [Theory]
    [InlineData("Empty_ChangeFlower", 32348, "flower_1", "2/10", "3/10")]
    [InlineData("Empty_ChangeBox", 32349, "Text_BxxsType0_NowBoxCount_1", "2/9", "3/9")]
    [InlineData("Empty_LuckDiceGamer", 32351, "Text_MyLuckDice_Num", "2", "3")]
    public void WhatIsCaughtAppearsInTheOpenDialog(string template, ushort reply, string text, string before, string after)
    {
        using var room = new RoomWithDialogs();
        room.Table.Sea.Config.BoxInfos[0].nMaxCount = 9;
        var fish = FishManager.Instance!;
        fish.MyFlowers[1] = fish.MyBox[1] = fish.MyDicesData[0] = 2;
        Open(template, reply);
        var dialog = room.Dialogs.Find(template)!;
        Assert.Equal(before, RoomWithDialogs.Read(dialog, text));
        room.Table.Sea.Bring(5, 71);
        Sea.Send(32015, new CMD_S_CatchFish
        {
            fish_id = 5, fish_kind = 71, chair_id = RoomWithDialogs.Chair, wFlowerIndex = 1, wFlowerCount = 1, wBoxType = 1, wBoxCount = 1, cbDice = 1,
        });
        Assert.Equal(after, RoomWithDialogs.Read(dialog, text));
    }

    /// <summary>After a refusal a box can be opened again, and its gold is counted once.</summary>
    [Fact]
    public void BoxesAreOpened()
    {
        using var room = new RoomWithDialogs(15225);
        room.Table.Sea.Config.cbSmallGameType = 2;
        // The player has no box of the first kind, so its button asks nothing. For the second kind
        // there is one box, and the 3 keys that it costs.
        room.Table.Sea.Config.wBoxAndKey = [0, 1, 0, 3];
        room.Table.Sea.Config.BoxInfos[1].wKeyCount = 3;
        MsgCenter.Send(new MsgBase(32089));
        Open("Empty_ChangeBox", 32349);
        var dialog = room.Dialogs.Find("Empty_ChangeBox")!;
        var open = dialog.FindBelow("Button_BoxOpen_2")!.GetComponent<Button>()!;
        RoomWithDialogs.Press(dialog, "Button_BoxOpen_1");
        Assert.Empty(room.Asked);
        open.Click();
        Assert.Single(room.Asked);
        Assert.False(open.Interactable);
        // A reply without bChange is a refusal. It has to free the button, which is locked while a
        // request is under way.
        DataManager.Instance!.Receive(new CMD_S_OpenBox { wChairID = RoomWithDialogs.Chair });
        Assert.True(open.Interactable);

        var coins = room.Own.m_SeatData.m_nCoinNum;
        DataManager.Instance!.Receive(new CMD_S_OpenBox { bChange = true, wChairID = RoomWithDialogs.Chair, i64Gold = 90, wBoxAndKey = [4, 0, 0, 0] });
        // Two seconds pass before the gold is read, so gold added a second time within them would
        // show up as 180 instead of 90.
        Sea.Play(2);
        Assert.Equal((coins + 90, 4), (room.Own.m_SeatData.m_nCoinNum, FishManager.Instance!.MyBox[1]));
    }

    /// <summary>A ranking that arrives late removes the retry button.</summary>
    [Fact]
    public void ARankingThatDoesNotComeIsAskedForAgain()
    {
        using var room = new RoomWithDialogs(15178);
        Open("Empty_ChangeBox", 32349);
        room.Dialogs.FindBelow("Empty_ChangeBox")!.GetComponent<ChangeBoxDialog>()!.OnSelectUpType(1);
        // No ranking comes within 16 seconds, which brings up the retry button. Clicking it makes
        // the second request; the first came from choosing the tab.
        Sea.Play(16);
        Scene.Find("Empty_Retry")!.GetBelow<Button>()!.Click();
        Assert.Equal(2, room.Asked.Count);
        Sea.Play(16);
        Assert.NotNull(Scene.Find("Empty_Retry"));
        HallMessages.WeekRanking.Send(new CMD_GR_RewardMoneyTop());
        Sea.Play(0.1);
        Assert.Null(Scene.Find("Empty_Retry"));

        // A later ranking takes the rows of the first.
        var rows = Scene.Find("Empty_BxxsType1_Content")!.Children.Count;
        HallMessages.WeekRanking.Send(new CMD_GR_RewardMoneyTop());
        Assert.Equal((true, rows), (rows > 0, Scene.Find("Empty_BxxsType1_Content")!.Children.Count));
    }

    [Theory]
    [InlineData(-221, 0, true)]
    [InlineData(-220, 0, false)]
    [InlineData(-150, 65, false)]
    [InlineData(-150, 66, true)]
    [InlineData(-150, -66, true)]
    public void AGemIsThrownAwayByDraggingItOut(float x, float y, bool isOut)
    {
        using var room = new RoomWithDialogs(15226);
        room.Table.Sea.Config.cbSmallGameType = 3;
        room.Table.Sea.Config.cbGemston = [0x21, 0x00, 0x13, 0x00, 0x35];
        MsgCenter.Send(new MsgBase(32089));
        var row = room.Buttons.Object.FindBelow("Empty_LuckSton_Root")!;
        // Slots with 0x00 leave no gap: the three gems from five slots stand side by side, 75
        // apart, starting at -150.
        Assert.Equal([-150f, -75, 0], row.Children.Select(gem => gem.LocalPosition.X));
        var gem = row.Find("Item_0")!;
        gem.LocalPosition = new Vector3(x, y, 0);
        // The handler is called directly, so the gem had to be moved by hand first. From its home
        // at (-150, 0) it may go 70 to the left, to -220, or 65 up; one step more in either
        // direction throws it away, and the request then carries its value 0x21.
        gem.GetComponent<DragItem>()!.CallBackDragEnd!(gem, new Vector2(-150, 0), new Vector2(x, y), 0x21);
        Assert.Equal(isOut ? [0x21] : [], room.Asked.Cast<Msg<byte, byte>>().Select(m => (int)m.value2));
        DataManager.Instance!.Receive(new CMD_S_GemstonResult { wChairID = RoomWithDialogs.Chair });
        Sea.Play(0.5);
        // Whether or not it was dragged out, the gem is back at its place half a second after this
        // reply, to within 1.
        Assert.Equal(-150, gem.LocalPosition.X, 1f);
    }

    /// <summary>The reply is applied as it is, even if the dialog shows the opposite exchange by then.</summary>
    [Fact]
    public void TorpedoesBecomeJade()
    {
        using var room = new RoomWithDialogs(15222);
        for (var i = 0; i < 5; i++)
            (room.Table.Sea.Config.nChangeJade[i, 0], room.Table.Sea.Config.nChangeJade[i, 1], room.Table.Sea.Config.nChangeJade[i, 2]) =
                (4 + i, 300, i < 2 ? 1 : 0);
        HallDataMgr.Instance.m_bag[101] = 3;
        HallDataMgr.Instance.m_accountData.m_UserJade = 1000;
        Open("Empty_ChangeJade", 32346);
        var dialog = room.Dialogs.Find("Empty_ChangeJade")!;
        RoomWithDialogs.Press(dialog, "Button_Daodan_5");
        RoomWithDialogs.Press(dialog, "Button_CJ_Max");
        RoomWithDialogs.Press(dialog, "Button_CJ_Exchange");
        var asked = (Msg<byte, int, ushort>)Assert.Single(room.Asked);
        Assert.Equal((1, 3, 5), (asked.value1, asked.value2, asked.value3));

        RoomWithDialogs.Press(dialog, "Button_J2P");
        RoomWithDialogs.Press(dialog, "Button_CJ_Max");
        // In the opposite direction Max is what the jade pays for: 1000 at 300 apiece gives 3,
        // with the rest left over.
        Assert.Equal("3", RoomWithDialogs.Read(dialog, "CJ_PropertyNumber"));
        // This reply belongs to the first exchange. It takes 3 torpedoes out of the bag, sets the
        // seat's coins to the new total of 1900, and shows the gain over the old 1000 as the
        // award.
        DataManager.Instance!.Receive(new CMD_S_ChangeJade { wChairID = RoomWithDialogs.Chair, cbChangeType = 1, wGoodsID = 5, nUseCount = 3, i64Jade = 1900 });
        Assert.Equal("torpedoes 0, gold 1900, award 900",
            $"torpedoes {HallDataMgr.Instance.m_bag[101]}, gold {room.Own.m_SeatData.m_nCoinNum}, award {HallDataMgr.Instance.AwardData[100]}");
    }

    /// <summary>The task's time runs on while its dialog is closed, and shots are counted while it is open.</summary>
    [Fact]
    public void TheCashTaskGoesOn()
    {
        using var room = new RoomWithDialogs();
        Tell(50);
        Assert.Equal("0天2小时0分", RoomWithDialogs.Read(Open(), "PopRedBag_LeaveTime"));
        room.Dialogs.Find("Empty_PopRedBag")!.DestroyNow();
        Sea.Play(90);
        var dialog = Open();
        // 7200 seconds less the 90 played leave 1 hour, 58 minutes and about 30 seconds, and the
        // seconds are not shown.
        Assert.Equal("0天1小时58分", RoomWithDialogs.Read(dialog, "PopRedBag_LeaveTime"));
        Tell(60);
        Assert.Equal(("抽取红包", true), Draw());
        Tell(0);
        Assert.Equal(("还需60发", false), Draw());
        Tell(0, draws: 0);
        Assert.Equal(("抽取红包", false), Draw());

        (string, bool) Draw() => (RoomWithDialogs.Read(dialog, "PopRedBag_NeedNumber"), dialog.FindBelow("PopRedBag_Go")!.GetComponent<Button>()!.Interactable);

        // Sends the task's state as the server does: shots fired out of 60, draws left, and 7200
        // seconds to go. The button needs both all 60 shots and a draw. Without a draw the label
        // doesn't count the missing shots, and the button is grey.
        static void Tell(int shots, ushort draws = 1) =>
            Sea.Send(32043, new CMD_S_CashRedStatus { wTaskTimes = draws, nAllFireMul = 60, nFireMul = shots, fRedPacket = [1, 2, 3, 4, 5], dtEndTime = 7200 });

        SceneObject Open()
        {
            MsgCenter.Send(new HunkAssetRes(true, 19001, "fish_redpackage_prefab", "Empty_PopRedBag.prefab", 32306));
            Sea.Play(0.1);
            return room.Dialogs.Find("Empty_PopRedBag")!;
        }
    }
}
