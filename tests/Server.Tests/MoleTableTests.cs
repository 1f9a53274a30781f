/*
 * Strikes moles from a seat at a table and compares what the client is told with the account on
 * the server. The console command "mole" brings a chosen kind up in the hole that the tests aim
 * at, so it has to run before each strike. SitDown returns a client that has read the opening
 * messages, and Server.Step moves the game on.
 */
using static Protocol.CMD_GF_FRAME;
using static Protocol.CMD_WhacMoleServer;

namespace Server.Tests;

public sealed class MoleTableTests : TableTest
{
    /// <summary>Boxes belong to the hammer that won them.</summary>
    [Fact]
    public void ABoxIsOpenedWithItsHammer()
    {
        using var room = SitDown();
        var account = Server.Accounts.Find("xiaohai")!;
        for (var boxes = 0; boxes < 2; boxes++)
        {
            Server.Execute($"mole {MoleKind.Box}");
            Strike(room);
        }
        // Both boxes are counted in the second place, which belongs to hammer 500.
        Assert.Equal("0 2 0 0 0", string.Join(' ', account.MoleBoxes));

        // Hammer 100 has won no box, so it is refused. The gold is noted only afterwards, and the
        // difference is the prize of one box.
        Assert.NotEqual(0, Open(100).nResultID);
        var before = account.Gold;
        var opened = Open(500);
        Assert.Equal("hammer 1, 1 left", $"hammer {opened.wGameLevel}, {opened.nCurrentBoxCount} left");
        Assert.Equal("0 1 0 0 0", string.Join(' ', account.MoleBoxes));
        Assert.Equal(before + opened.i64ResultScore, account.Gold);

        CMD_PM_S_OpenBox Open(int hammer) => room.Ask<CMD_PM_S_OpenBox>(232, 101, new CMD_PM_C_OpenBox { nBaseScore = hammer }, 105);
    }

    /// <summary>A beaten ice mole freezes the others for 8 seconds: none of them ducks.</summary>
    [Fact]
    public void FrozenMolesStayUp()
    {
        using var room = SitDown();
        // Shows that moles do duck when nothing freezes them; without this, the 0 below would
        // prove nothing.
        Assert.True(Ducked(12) > 0);
        Server.Execute($"mole {MoleKind.Ice}");
        Strike(room);
        // Six seconds lie well within the eight of the frost.
        Assert.Equal(0, Ducked(6));

        int Ducked(double seconds)
        {
            for (; seconds > 0; seconds -= 0.1) Server.Step(0.1);
            // Everything told before the answer to 99 has arrived once that answer is read, so the
            // count is complete.
            room.Send(232, 99);
            // A mole has ducked where a hole is marked as refreshed but holds 0.
            return new Told(room.Until(232, 99)).Of<CMD_PM_S_SendMole>(100)
                .Sum(moles => moles.bRefresh.Zip(moles.nHoleMoleInfo).Count(hole => hole is { First: true, Second: 0 }));
        }
    }

    /// <summary>A player who strikes fast doesn't know yet that the last strike has taken the gold for this one.</summary>
    [Theory]
    [InlineData(700, "")]
    [InlineData(70, "金币不足！")]
    public void OnlyAPlayerWithoutGoldForAnyHammerIsTold(long gold, string text)
    {
        using var room = SitDown();
        var account = Server.Accounts.Find("xiaohai")!;
        // Gives the hammer something to hit, so that only the gold can be the reason for the
        // refusal.
        Server.Execute($"mole {MoleKind.Box}");
        account.Gold = gold;
        // Neither amount pays for hammer 1000. But 700 is enough for hammer 500, so no text is
        // sent, while 70 is too little even for hammer 100. No gold is taken in either case.
        var refusal = room.Ask<CMD_PM_S_AttackResult>(232, 100, new CMD_PM_C_AttackMole { nBaseScore = 1_000, nHoleID = 5 }, 102);
        Assert.Equal((false, text, gold), (refusal.bAttackSuccess, refusal.szMessage, account.Gold));
    }

    private TestClient SitDown()
    {
        using var hall = Connect();
        var room = Enter(Register(hall, "xiaohai"), out _, level: 200);
        Sit(room);
        room.Send(135, 1, new CMD_GF_GameOption());
        // Reads past the opening messages, so that a test sees only what follows.
        room.Until(232, 98);
        return room;
    }

    /// <summary>At the hole in which the console lets moles come up.</summary>
    private void Strike(TestClient room)
    {
        room.Send(232, 100, new CMD_PM_C_AttackMole { nBaseScore = 500, nHoleID = 5 });
        // Has the strike handled before the caller looks at the account.
        Server.Step(0);
    }
}
