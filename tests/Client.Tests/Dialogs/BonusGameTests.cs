using Client.Fishing.GameFishRedPackage;
using Client.Framework;
using Client.Tables;
using ClientTests.Fish;
using Engine;
using static Protocol.CMD_FishRedPacketServer;
using static Protocol.CMD_FishServer;

namespace ClientTests.Dialogs;

public class BonusGameTests
{
    private static readonly CMD_S_CatchFish Record = new() { chair_id = RoomWithDialogs.Chair, i64UserFishScore = 9000 };

    /// <summary>The card game ends with a bomb or when time is up. Either way the player wins all the gold, and the server is told once.</summary>
    [Theory]
    [InlineData(0, 8)]
    [InlineData(3, 4)]
    [InlineData(1, 8)]
    public void AllCardsPay(int picks, double seconds)
    {
        using var room = new RoomWithDialogs(15201);
        var games = MiniGameManager.Instance!;
        games.SetBoxCardData([100, 50, 0, 25, 0, 0, 0, 0, 0, 0, 0, 0], Record);
        Sea.Play(0.1);
        var panel = games.Find("Empty_FishBox")!;
        for (var i = 0; i < picks; i++)
        {
            // The second press comes while the card is still turning.
            RoomWithDialogs.Press(panel, $"Card{i + 4}");
            RoomWithDialogs.Press(panel, $"Card{i}");
            Sea.Play(0.6);
        }
        Sea.Play(seconds);
        var end = (Msg<long, int>)Assert.Single(room.Asked);
        Assert.Equal((175, 1), (end.value1, end.value2));
        Assert.Equal(9000, room.Own.m_SeatData.m_nCoinNum);
        Assert.Null(games.Find("Empty_FishBox"));
    }

    [Fact]
    public void CardsWithoutGoldOpenNoGame()
    {
        using var room = new RoomWithDialogs(15201);
        MiniGameManager.Instance!.SetBoxCardData(new long[12], Record);
        Sea.Play(8);
        Assert.Empty(room.Asked);
        Assert.Null(MiniGameManager.Instance!.Find("Empty_FishBox"));
    }

    /// <summary>The light stops on the server's result, even one that lies behind its start, and only gold prizes count as gold.</summary>
    [Fact]
    public void TheCarnivalPlaysThreeTurns()
    {
        using var room = new RoomWithDialogs(15201);
        Define.IsUnderWater = true;
        var games = MiniGameManager.Instance!;
        games.SetData([10, 5, 5], new byte[3, 4], [100.7f, 30, 50], [1, 2, 1], Record);
        Sea.Play(0.6 + 8);
        var carnival = games.Find("Fish_MiniGame")!;
        var lights = carnival.FindBelow("light_map")!.GetAllBelow<Image>();
        Assert.Equal([10], Lit());
        Sea.Play(13);
        Assert.Equal([5], Lit());
        Sea.Play(15);
        Assert.Equal("150.7", RoomWithDialogs.Read(carnival, "TotalGold"));
        Assert.Equal("30", RoomWithDialogs.Read(carnival, "TotalAward"));
        Assert.Empty(room.Asked);
        RoomWithDialogs.Press(carnival, "TotalBtn");
        Assert.Equal(150, ((Msg<long, int>)Assert.Single(room.Asked)).value1);
        Sea.Play(0.1);
        Assert.False(Define.IsUnderWater);

        IEnumerable<int> Lit() => lights.Index().Where(light => light.Item.Color.A == 255).Select(light => light.Index);
    }

    /// <summary>While the digits roll, the seat's coins don't change and the sea ignores touches. The server is told once, at the end.</summary>
    [Fact]
    public void TheRollEnds()
    {
        using var room = new RoomWithDialogs(15201);
        Define.IsRandomRoll = true;
        MiniGameManager.Instance!.SetRandomRollData([0, 1, 2, 9], 1290, 66, Record);
        MsgCenter.Send(new MsgBool(32198, false));
        room.Own.OnBtnClickAddMinus(1);
        Sea.Play(11);
        Assert.False(room.Table.Touch.Enabled);
        Assert.False(Define.UpdateDataFromSever);
        Assert.Empty(room.Asked);
        Sea.Play(2);
        var end = (Msg<long, int>)Assert.Single(room.Asked);
        Assert.Equal((1290, 3), (end.value1, end.value2));
        Sea.Play(0.1);
        Assert.True(Define.UpdateDataFromSever && !Define.IsRandomRoll && room.Table.Touch.Enabled);
    }

    /// <summary>Two bonus games can run at once: the shorter one ends while the longer one still covers the sea.</summary>
    [Fact]
    public void TheSeaWaitsForBothGames()
    {
        using var room = new RoomWithDialogs(15201);
        MiniGameManager.Instance!.SetData([10, 5, 5], new byte[3, 4], [1, 1, 1], [1, 1, 1], Record);
        MiniGameManager.Instance!.SetRandomRollData([0, 1, 2, 9], 1290, 66, Record);
        MsgCenter.Send(new MsgBool(32198, false));
        Sea.Play(13.1);
        Assert.Single(room.Asked);
        Assert.False(room.Table.Touch.Enabled);
    }

    [Fact]
    public void OneTreasureCardIsPicked()
    {
        using var room = new RoomWithDialogs(15213);
        MsgCenter.Send(new MsgTwoIntArray(32206, [1, 2, 9, 10, 11, 12], [10, 20, 30, 40, 50, 60]));
        Sea.Play(6);
        var page = MiniGameManager.Instance!.Find("fish_searchtreasure")!;
        RoomWithDialogs.Press(page.FindBelow("card3"), "back");
        RoomWithDialogs.Press(page.FindBelow("card5"), "back");
        Assert.Equal(2, ((Msg<CMD_C_UserHitAwardIndex>)Assert.Single(room.Asked)).value.nHitIndex);

        var diamonds = room.Own.m_SeatData.m_nDiamond;
        // The card that was pressed opens, whatever number the server gives it.
        DataManager.Instance!.Receive(new CMD_S_UserAwardResult { nHitIndex = 6, nGoodID = 2, nGoodCount = 20, nAwardPosInfo = [5, 4, 1, 2, 3, 0] });
        Sea.Play(1.5);
        Assert.Equal(["60", "50", "20", "30", "40", "10"], Enumerable.Range(1, 6).Select(n => RoomWithDialogs.Read(page.FindBelow($"card{n}"), "num")));
        Assert.Equal(diamonds + 20, room.Own.m_SeatData.m_nDiamond);
        Assert.Equal(page.FindBelow("card3")!.LocalPosition, page.FindBelow("select_light")!.LocalPosition);
        Sea.Play(8);
        Assert.False(page.IsAlive);
    }
}
