/*
 * Plays rounds of a game with three betting areas, 0 for the dragon, 1 for a draw and 2 for the
 * tiger, and checks which bets are taken and what they pay. SitDown leads a new player from the
 * hall to a table and keeps that table in _table; Pass then moves its game on by hand, so it can
 * only be called afterwards. The console decides the cards, which makes the results certain. The
 * last test settles Stakes directly, with no table.
 */
using static Protocol.CMD_GF_FRAME;
using static Protocol.CMD_GR_Login;
using static Protocol.CMD_GR_USER;
using static Protocol.CMD_LonghuServer;

namespace Server.Tests;

public class LonghuTests : ServerTest
{
    /// <summary>
    /// Sent as both table and chair to leave the choice to the server; the seat taken is read from
    /// the answer.
    /// </summary>
    private const ushort Any = 0xFFFF;

    private Table _table = null!;

    private TestClient SitDown()
    {
        using var hall = Connect();
        var player = Register(hall, "xiaohai");
        // Set before the room is entered: 200 red packets become the 20000 points that the table
        // reports, 100 points each.
        Server.Accounts.Find(player.dwUserID)!.RedPackets = 200;
        var server = Server.Rooms.Single(r => r.Kind == Room.Longhu);
        var room = Connect(server.Port);
        room.Send(133, 2, new CMD_GR_LogonMobile { dwUserID = player.dwUserID, szDynamicPassword = player.szDynamicPasswd });
        var seat = room.Ask<CMD_GR_UserStatus>(164, 3, new CMD_GR_UserSitDown { wTableID = Any, wChairID = Any }, 102).UserStatus;
        _table = server.Tables[seat.wTableID];
        Assert.Equal(0, room.Ask<CMD_GF_GameStatus>(135, 1, new CMD_GF_GameOption(), 100).cbGameStatus);
        return room;
    }

    private void Pass(double seconds)
    {
        // Holds the server's lock, so that the tick doesn't mix with other work done under it.
        lock (Server.Gate) _table.Game.Tick(TimeSpan.FromSeconds(seconds));
    }

    [Fact]
    public void ARoundTakesOnlyValidBetsAndPaysByTheCards()
    {
        using var room = SitDown();
        Assert.Equal(20000, room.Expect<CMD_S_StatusFree>(135, 101).lPlayFreeSocre);
        Assert.Equal(20, room.Expect<CMD_S_GameRecords>(232, 106).Rounds.Length);
        Pass(7);
        room.Expect<CMD_S_GameStart>(232, 100);

        // Wrong areas and amounts, and more than the player has: only the second and the fifth bet are valid.
        Bet(3, 100);
        Bet(2, 10000);
        Bet(0, -100);
        Bet(0, 300);
        Bet(0, 10000);
        Bet(1, 100);
        // The two valid bets of 10000 use up all 20000 points, so not even 100 more is accepted;
        // 300 is refused although it could be paid.
        Assert.Equal(2, OwnBet().cbBetArea);
        Assert.Equal(0, OwnBet().cbBetArea);

        Server.Execute("deal 13 18");
        Pass(20);
        var end = room.Expect<CMD_S_GameEnd>(232, 102);
        Assert.Equal([13, 0, 0, 18, 0, 0], end.cbTableCardArray.Cast<byte>());
        // Equal stakes on dragon and tiger cancel out, so nothing is won and no revenue is due.
        Assert.Equal(0, end.lPlayAllScore);

        // Bets after the betting time are ignored, and the next round begins with empty areas.
        Bet(0, 100);
        // Waits for an answer, so that the late bet has been handled before time moves on.
        room.Ask<CMD_GF_GameStatus>(135, 1, new CMD_GF_GameOption(), 100);
        Pass(20);
        Pass(7);
        Bet(1, 500);
        // Had the late bet counted, its 100 would be reported here first.
        Assert.Equal(500, OwnBet().lBetScore);
        Server.Execute("deal 7 55");
        Pass(20);
        end = room.Expect<CMD_S_GameEnd>(232, 102);
        Assert.Equal((8000, 400), (end.lPlayAllScore, end.lRevenue));
        // A stake of 500 on the draw wins 16 times as much: 20000 + 8000 - 400 = 27600.
        Assert.Equal(27600, room.Expect<CMD_GR_MobileUserScore>(164, 101).UserScore.lScore);

        void Bet(byte area, long amount) => room.Send(232, 1, new CMD_C_PlaceBet { cbBetArea = area, lBetScore = amount });

        // Skips the bets of the crowd, whose chairs don't exist at the table.
        CMD_S_PlaceBet OwnBet()
        {
            CMD_S_PlaceBet bet;
            do bet = room.Expect<CMD_S_PlaceBet>(232, 101);
            while (bet.wChairID >= Table.Chairs);
            return bet;
        }
    }

    [Fact]
    public void WhoLeavesBeforeTheResultTakesTheStakeAlong()
    {
        using var room = SitDown();
        var account = Server.Accounts.Find("xiaohai")!;
        var before = account.RedPackets;
        Pass(7);
        room.Send(232, 1, new CMD_C_PlaceBet { cbBetArea = 0, lBetScore = 500 });
        Server.Step(0);
        // At 100 points to a red packet, the stake of 500 costs 5 at once, not only at the result.
        Assert.Equal(before - 5, account.RedPackets);
        room.Send(164, 4, new CMD_GR_UserStandUp { cbForceLeave = 1 });
        Server.Step(0);
        Assert.Equal(before, account.RedPackets);
    }

    /// <summary>
    /// Stakes of 2000, 500 and 500: if the dragon wins, 2000 - 500 - 500 = 1000, with 5% revenue;
    /// if the tiger wins, 500 - 2000 - 500 = -2000, with none. A draw pays 16 × 500 = 8000 and
    /// returns the other stakes, as the last case shows.
    /// </summary>
    [Theory]
    [InlineData(0, 1000, 0, 0, 1000, 50)]
    [InlineData(0, 2000, 500, 500, 1000, 50)]
    [InlineData(2, 2000, 500, 500, -2000, 0)]
    [InlineData(1, 2000, 500, 500, 8000, 400)]
    [InlineData(1, 2000, 0, 500, 0, 0)]
    public void ARoundIsSettledByItsWinner(int winner, long dragon, long draw, long tiger, long won, long revenue)
    {
        var stakes = new Stakes();
        // Places each amount in bets of 500, so the amounts must be multiples of it: 1200 would be
        // staked as 1500.
        foreach (var (area, amount) in new[] { dragon, draw, tiger }.Index())
            for (var left = amount; left > 0; left -= 500) Assert.True(stakes.Place(area, 500, 10000));
        Assert.Equal((won, revenue), stakes.Settle(winner));
    }
}
