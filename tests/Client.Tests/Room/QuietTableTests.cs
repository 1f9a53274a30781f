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

        var told = Ear.For(RoomMessages.ConfigReceived.Id).Heard;
        game.Pass(60);
        Assert.Empty(told);
        for (var frame = 0; frame < 300; frame++) Scene.Frame(1.0 / 60);
        for (var step = 0; step < 100; step++) game.Server.Step(0.05);
        game.Pass(30);
        Assert.Single(told);
    }
}
