/*
 * Checks how the client treats a server that says little or nothing: ordinary quiet must not
 * disturb the table, while a real hang or a dead connection must be noticed. Each test starts a
 * game of its own with the server habits it needs, enters a room, and then lets time pass or
 * causes a fault. The outcome is read from messages inside the client, from its flags, or from the
 * windows that appear.
 */
using Client.Fishing.GameFishRedPackage;
using Client.Framework;
using Client.Hall;
using Engine;
using Server;

namespace ClientTests.Room;

/// <summary>A table without neighbours, whose server speaks every few seconds and tells the table's state first.</summary>
public sealed class QuietTableTests
{
    [Theory]
    [InlineData("Button_HallClassic", 2)]
    [InlineData("Button_HallFish3DNormal", 6)]
    public void TheSeaIsLoadedAgainOnlyWhenTheLineHasHung(string way, int level)
    {
        using var game = new SteppedGame(habits: Habits.Quiet | Habits.StateFirst);
        game.LogOn();
        game.Sit(way, level);
        var seat = SeatManager.Instance!.GetMySelfSeat()!.Object;
        Assert.Equal($"{HallDataMgr.Instance.m_accountData.m_UserScore}", seat.FindBelow("Text_SeatCoin$3")!.GetComponent<Text>()!.Value);

        // Listening begins after the player has sat down, so the first loading of the table isn't
        // counted.
        var told = Ear.For(RoomMessages.ConfigReceived.Id).Heard;
        game.Pass(60);
        Assert.Empty(told);
        // The client runs 300 / 60 = 5 seconds while the server stands still. Then the server
        // makes up 100 × 0.05 = 5 seconds without a client frame, so its messages arrive in a
        // heap.
        for (var frame = 0; frame < 300; frame++) Scene.Frame(1.0 / 60);
        for (var step = 0; step < 100; step++) game.Server.Step(0.05);
        game.Pass(30);
        // The long wait before this shows that one hang causes one reload, not a series of them.
        Assert.Single(told);
    }

    /// <summary>Such a server doesn't answer who asks for the table's state on the same connection.</summary>
    [Fact]
    public void TheSeaComesBackFromAServerThatTellsItOnceOnEachConnection()
    {
        using var game = new SteppedGame(habits: Habits.Quiet | Habits.Once);
        game.LogOn();
        game.Sit();
        game.Pass(10);
        // The client starts this reconnect itself, without any fault of the server.
        RoomMessages.Reconnect.Send();
        // The pause after the return leaves time for a late error message to show up.
        game.Play("wait ReconnectBg", "gone ReconnectBg 15", "pause 15", "gone Button_ErrorTip1", "wait Empty_SeatManager");
    }

    /// <summary>The server may freeze the sea itself.</summary>
    [Theory]
    [InlineData("Button_HallClassic", 2)]
    [InlineData("Button_HallFish3DNormal", 6)]
    public void AFreezeThatBelongsToNobodyIsShown(string way, int level)
    {
        using var game = new SteppedGame(habits: Habits.Quiet);
        game.LogOn();
        game.Sit(way, level);
        // Chair 65535 belongs to no player, so the client can't look up a seat for this freeze.
        game.Play("server send CMD_S_UserPropertyStart wChairID=65535 nPropertyID=110 nTimes=6", "pause 1");
        Assert.True(Client.Tables.Define.FrogenFish);
        game.Play("server send CMD_S_UserPropertyEnd wChairID=65535 nPropertyID=110", "pause 1");
        Assert.False(Client.Tables.Define.FrogenFish);
    }

    /// <summary>Nothing may happen at the cards until a second player comes.</summary>
    [Fact]
    public void WhoWaitsForTheCardsKeepsTheSeat()
    {
        using var game = new SteppedGame(habits: Habits.Uncaused | Habits.Once);
        game.LogOn();
        game.Play("click Button_HallLongHu", "wait Text_Timer 20", "wait Timer_State_100 60", "gone Button_ErrorTip1");
    }

    /// <summary>The server may begin to wait right after a result.</summary>
    [Fact]
    public void WhoWaitsAfterAResultKeepsTheSeat()
    {
        using var game = new SteppedGame();
        game.LogOn();
        // In this state the silence after a result is legitimate, so a minute of it must bring no
        // error. The next state has to follow once the server speaks again.
        game.Play("click Button_HallLongHu", "wait Timer_State_101 60", "server frozen rooms", "pause 60", "gone Button_ErrorTip1",
            "server normal", "wait Timer_State_100 60");
    }

    [Fact]
    public void WhoHearsNothingOfTheCardsIsTold()
    {
        using var game = new SteppedGame();
        game.LogOn();
        // The same silence in state 100 is a fault, and the player must be told within 60 seconds
        // that the server has disconnected.
        game.Play("click Button_HallLongHu", "wait Timer_State_100 60", "server frozen rooms", "wait Button_ErrorTip1 60",
            "expect Text_ErrorTip1 服务器断开连接");
    }
}
