/*
 * Plays rounds of the dragon-and-tiger table by sending the server's messages and reading texts,
 * chips and sprites. Each test opens its own room in a given state, and Sea.Play lets game time
 * pass so that animations finish before the table is read. Amounts travel in hundredths: 20000 is
 * a balance of 200.
 */
using Client.Games.LongHu;
using ClientTests.Fish;
using Engine;
using static Protocol.CMD_LonghuServer;
using Record = Protocol.Record;

namespace ClientTests.Longhu;

public sealed class RoundTests
{
    public static TheoryData<State, Record, bool, string, string> Arrivals => new()
    {
        { State.Free, new CMD_S_StatusFree { cbTimeLeave = 3, lPlayFreeSocre = 1234 }, false, "0.00", "12.34" },
        { State.Play, Table(State.Play), true, "12.50", "200" },
        { State.End, Table(State.End), false, "0.00", "200" },
    };

    private static CMD_S_StatusPlay Table(State state)
    {
        var table = new CMD_S_StatusPlay { cbTimeLeave = 9, cbGameStatus = (byte)state, lPlayFreeSocre = 20000 };
        table.lAllBet[1] = 1250;
        return table;
    }

    private static LonghuRoom Open(long balance) => new(State.Play, new CMD_S_StatusPlay { cbTimeLeave = 9, lPlayFreeSocre = balance });

    [Theory]
    [MemberData(nameof(Arrivals))]
    public void WhoJoinsSeesHowTheRoundStands(State state, Record scene, bool open, string draw, string balance)
    {
        using var room = new LonghuRoom(state, scene);
        Assert.Equal($"open {open}, staked on a draw {draw}, balance {balance}",
            $"open {!room.Shows("Empty_InputMask")}, staked on a draw {room.Read("Text_BetAmount_1")}, balance {room.Read("Text_MyRp")}");
        // Compares all timers at once: the one of the current state is shown and the others are
        // hidden.
        Assert.Equal(Enum.GetValues<State>().Select(s => s == state), Enum.GetValues<State>().Select(s => room.Shows($"Timer_State_{(int)s}")));
    }

    /// <summary>The balance, the chips that are staked one after the other, and the number of bets sent to the server.</summary>
    [Theory]
    [InlineData(100, new[] { 100 }, 1)]
    [InlineData(99, new[] { 100 }, 0)]
    [InlineData(90000, new[] { 10000, 10000, 10000, 10000, 10000, 100 }, 5)]
    [InlineData(90000, new[] { 10000, 10000, 10000, 10000, 5000, 2000, 2000, 500, 500 }, 9)]
    [InlineData(90000, new int[0], 0)]
    public void ChipsAreAskedForWithinThePurseAndTheLimit(long balance, int[] chips, int asked)
    {
        using var room = Open(balance);
        // No chip has been selected yet, so this must send nothing; the case without chips counts
        // 0.
        room.Game.PlaceStake(0);
        foreach (var chip in chips)
        {
            // The server confirms none of these bets, so the client has to add up its own
            // requests. Five chips of 10000 reach the limit of 50000 and the 100 after them is not
            // sent; the nine mixed chips make exactly 50000 and all go out.
            room.Game.SelectStake(chip);
            room.Game.PlaceStake(0);
        }
        Assert.Equal(asked, room.Asked.Count);
    }

    [Fact]
    public void ConfirmedBetsLieOnTheTableAndCanBeMadeAgain()
    {
        // The player's own bets come to 1100, which leaves 18900 or 189. The dragon's total also
        // includes the crowd: 100 + 10000 + 500 = 10600.
        using var room = Open(20000);
        LonghuRoom.Bet(LonghuRoom.Me, 2, 500);
        LonghuRoom.Bet(LonghuRoom.Me, 0, 100);
        LonghuRoom.Bet(LonghuRoom.Crowd, 0, 10000);
        LonghuRoom.Bet(LonghuRoom.Me, 0, 500);
        LonghuRoom.Bet(LonghuRoom.Crowd, 3, 500);
        Assert.Equal("balance 189, dragon 106.00, tiger 5.00",
            $"balance {room.Read("Text_MyRp")}, dragon {room.Read("Text_BetAmount_0")}, tiger {room.Read("Text_BetAmount_2")}");
        // Gives the chips time to reach their areas before they are counted.
        Sea.Play(0.5);
        Assert.Equal((3, 1), (room.ChipsOn(0), room.ChipsOn(2)));

        // The last bets can still be repeated after a round without any.
        LonghuRoom.End(13, 17);
        LonghuRoom.Say(100, new CMD_S_GameStart { cbTimeLeave = 15 });
        LonghuRoom.End(13, 17);
        LonghuRoom.Say(100, new CMD_S_GameStart { cbTimeLeave = 15 });
        room.Game.MultipleBet();
        Sea.Play(0.2);
        // Only the player's own bets are repeated, area by area, although the one on area 2 was
        // made first.
        Assert.Equal([(0, 100), (0, 500), (2, 500)], room.Asked.Select(bet => ((int)bet.Area, (int)bet.Amount)));
        Assert.False(room.Game.GetUIComponent<Button>("Button_MultipleBet")!.Interactable);
    }

    /// <summary>The player's bet, the cards, the server's settlement, and the expected texts for the win and the balance.</summary>
    [Theory]
    [InlineData(1000, 13, 33, 1000, 50, "+19.5", "209.5")]
    [InlineData(1000, 7, 55, 0, 0, "+10", "200")]
    [InlineData(1000, 1, 18, -1000, 0, "", "190")]
    [InlineData(0, 1, 18, 0, 0, "", "200")]
    public void ASettledRoundIsCountedIntoTheBalance(long bet, byte dragon, byte tiger, long won, long revenue, string part, string balance)
    {
        // In the first case the stake of 1000 leaves 19000. Stake, win and revenue then give 1000
        // + 1000 - 50 = 1950, shown as +19.5, and the balance becomes 20950. On a draw just the
        // stake returns, and a loss shows no text.
        using var room = Open(20000);
        if (bet > 0) LonghuRoom.Bet(LonghuRoom.Me, 0, bet);
        LonghuRoom.Bet(LonghuRoom.Crowd, 1, 500);
        Sea.Play(0.5);
        LonghuRoom.End(dragon, tiger, won, revenue);
        Assert.True(room.Shows("Empty_InputMask"));
        Sea.Play(9.5);
        Assert.Equal(part, room.Shows("Text_MyWinLose") ? room.Read("Text_MyWinLose") : "");
        Assert.Equal(balance, room.Read("Text_MyRp"));
        // After the result has been shown, chips and stakes are cleared without a further message
        // from the server.
        Sea.Play(5);
        Assert.Equal("chips 0 0 0, dragon 0.00", $"chips {room.ChipsOn(0)} {room.ChipsOn(1)} {room.ChipsOn(2)}, dragon {room.Read("Text_BetAmount_0")}");
    }

    [Fact]
    public void TheLoserIsMarkedUntilBothFightAgain()
    {
        using var room = Open(20000);
        LonghuRoom.End(2, 19);
        Sea.Play(8);
        // The losing dragon has changed to its second sprite, while the tiger keeps the first.
        Assert.Equal((false, true, true, false), (room.Shows("Sprite_Long"), room.Shows("Sprite_Long2"), room.Shows("Sprite_Hu"), room.Shows("Sprite_Hu2")));
        Sea.Play(8);
        LonghuRoom.Say(99, new CMD_S_GameFree { cbTimeLeave = 4 });
        Sea.Play(6.5);
        Assert.Equal((true, false, true, false), (room.Shows("Sprite_Long"), room.Shows("Sprite_Long2"), room.Shows("Sprite_Hu"), room.Shows("Sprite_Hu2")));
        // An active sprite could still be faded out, so its opacity is checked too.
        Assert.Equal(1, room.Game.GetUIComponent<CanvasGroup>("Sprite_Long")!.Alpha);
    }
}
