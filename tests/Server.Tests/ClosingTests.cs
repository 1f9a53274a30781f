/*
 * Ends the server at awkward moments, with a stake on the table, a mini game running or a draw
 * still open, and checks that the player gets his due from the next one. Restart carries each
 * test: it closes the server, starts another on the same database and returns the player as loaded
 * there. Players and connections obtained before a restart belong to the old server, so results
 * must be read from the returned player.
 */
using Protocol;
using static Protocol.CMD_GC_LOGON;
using static Protocol.CMD_GF_FRAME;
using static Protocol.CMD_GR_Login;
using static Protocol.CMD_GR_USER;
using static Protocol.CMD_LonghuServer;
using static Protocol.CMD_User_Service;

namespace Server.Tests;

/// <summary>Open stakes and winnings must not be lost if the game is closed or killed.</summary>
public sealed class ClosingTests : ServerTest
{
    /// <summary>
    /// Sent for both table and chair when the player asks for no particular seat.
    /// </summary>
    private const ushort Any = 0xFFFF;

    /// <summary>
    /// Outlives the restarts within a test, so each new server finds the database of the one
    /// before.
    /// </summary>
    private readonly string _folder = Directory.CreateTempSubdirectory("closing").FullName;

    [Fact]
    public void AStakeCannotBeSpentElsewhereAndIsNotLost()
    {
        var player = Restart();
        player.RedPackets = 200;
        using var room = SitDown(player, Room.Longhu);
        var table = (LonghuTable)player.Seat!.Table.Game;
        // The gate keeps the server's own work off the table meanwhile. The table must have moved
        // on by these seconds before the bet is sent.
        lock (Server.Gate) table.Tick(TimeSpan.FromSeconds(7));
        room.Ask<CMD_S_PlaceBet>(232, 1, new CMD_C_PlaceBet { cbBetArea = 0, lBetScore = 10_000 }, 101);
        // The stake of 10,000 takes 100 of the 200 red packets at once. The restart then returns
        // them, as the round was never settled.
        Assert.Equal(100, player.RedPackets);
        Assert.Equal(200, Restart().RedPackets);
    }

    [Fact]
    public void AMiniGamePaysEvenIfTheServerEndsBeforeIt()
    {
        var player = Restart();
        using var room = SitDown(player, Room.Fish);
        long before;
        lock (Server.Gate) before = player.Gold;
        Server.Execute("fish 66");
        Server.Execute("catch 66");
        // The catch starts the mini game but pays nothing yet; the win shows only after the
        // restart.
        Assert.Equal(before, player.Gold);
        Assert.True(Restart().Gold > before);
    }

    [Fact]
    public void FoodForTheAquariumIsReturnedAfterARestart()
    {
        var player = Restart();
        using var chat = ConnectToChat(player.UserID, player.DynamicPassword);
        // The bet has to name the current cycle, so this is asked from the server first.
        var bet = new CMD_GP_AqueriumBet { dwUserID = player.UserID, szCycleInfo = chat.Ask<tagAquariumConfig>(8, 1, null, 100).szCycleInfo };
        (bet.wUserGoodsID[1, 0], bet.wUserGoodsCount[1, 0]) = (36, 3);
        Assert.True(chat.Ask<CMD_CS_S_AqueriumBetResult>(8, 2, bet, 200).bSuccessed);
        // Goods 36 lie in the bag as item 136: 12 less the 3 staked leaves 9.
        Assert.Equal(9, player.Bag[136]);
        Assert.Equal(12, Restart().Bag[136]);
    }

    /// <summary>The missiles come by letter, so that players get them even if they never open that activity again.</summary>
    [Fact]
    public void MissilesForADrawThatNeverCameAreGivenBack()
    {
        var player = Restart();
        // Puts in an open stake of three missiles by hand, as if the server had ended before the
        // draw.
        player.TreasureStakes.Insert(0, new("2606011000", 0, 3, Server.Now, Open: true));
        player = Restart();
        Server.Step(1);
        Assert.Equal([new(Goods.NuclearTorpedo.ID, 3)], Assert.Single(player.Letters, letter => letter.Title == "夺宝取消").Gifts);
        // Another restart must not send the letter again.
        Assert.Single(Restart().Letters, letter => letter.Title == "夺宝取消");
    }

    public override void Dispose()
    {
        // The server must stop first, as it holds the database in the folder.
        base.Dispose();
        Directory.Delete(_folder, recursive: true);
    }

    /// <summary>Restarts the server with the same file, and logs the player on.</summary>
    private Player Restart()
    {
        // The old server has to let go of the file before the new one can open it.
        Server.Dispose();
        Server = Start(new() { Database = Path.Combine(_folder, "practice.db") });
        using var hall = Connect();
        var player = Server.Accounts.Find("xiaohai");
        // The first call of a test finds no player and registers him; later calls log him on.
        if (player == null) Register(hall, "xiaohai");
        else hall.Ask<CMD_Login.CMD_MB_LogonSuccess>(192, 2, Logon("xiaohai", Password), 100);
        return Server.Accounts.Find("xiaohai")!;
    }

    private TestClient SitDown(Player player, ushort kind)
    {
        // The logon needs the dynamic password from the hall, so Restart must come first. Logon,
        // seat and game option go out in this order, and waiting for the last two answers makes
        // sure that the player sits when this returns. The caller disposes the client.
        var room = Connect(Server.Rooms.First(r => r.Kind == kind).Port);
        room.Send(133, 2, new CMD_GR_LogonMobile { dwUserID = player.UserID, szDynamicPassword = player.DynamicPassword, wGameID = kind });
        room.Ask<CMD_GR_UserStatus>(164, 3, new CMD_GR_UserSitDown { wTableID = Any, wChairID = Any }, 102);
        room.Ask<CMD_GF_GameStatus>(135, 1, new CMD_GF_GameOption(), 100);
        return room;
    }
}
