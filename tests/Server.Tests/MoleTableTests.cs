using static Protocol.CMD_GF_FRAME;
using static Protocol.CMD_WhacMoleServer;

namespace Server.Tests;

public sealed class MoleTableTests : TableTest
{
    /// <summary>Boxes belong to the hammer that won them.</summary>
    [Fact]
    public void ABoxIsOpenedWithItsHammer()
    {
        using var hall = Connect();
        var player = Register(hall, "xiaohai");
        var account = Server.Accounts.Find(player.dwUserID)!;
        using var room = Enter(player, out _, level: 200);
        Sit(room);
        room.Send(135, 1, new CMD_GF_GameOption());
        room.Until(232, 98);
        for (var boxes = 0; boxes < 2; boxes++)
        {
            Server.Execute($"mole {MoleKind.Box}");
            room.Send(232, 100, new CMD_PM_C_AttackMole { nBaseScore = 500, nHoleID = 5 });
            Server.Step(0);
        }
        Assert.Equal("0 2 0 0 0", string.Join(' ', account.MoleBoxes));

        Assert.NotEqual(0, Open(100).nResultID);
        var before = account.Gold;
        var opened = Open(500);
        Assert.Equal("hammer 1, 1 left", $"hammer {opened.wGameLevel}, {opened.nCurrentBoxCount} left");
        Assert.Equal("0 1 0 0 0", string.Join(' ', account.MoleBoxes));
        Assert.Equal(before + opened.i64ResultScore, account.Gold);

        CMD_PM_S_OpenBox Open(int hammer) => room.Ask<CMD_PM_S_OpenBox>(232, 101, new CMD_PM_C_OpenBox { nBaseScore = hammer }, 105);
    }
}
