using Protocol;
using static Protocol.CMD_GF_FRAME;

namespace Server.Tests;

/// <summary>No weapon or prize may cost players their gold quickly, or let them make gold without end.</summary>
public sealed class FairGameTests : TableTest
{
    private const int Shots = 8_000;

    /// <summary>Results vary in one room, but hardly in all rooms together.</summary>
    [Fact]
    public void SmallShotsPayAsMuchAsDearOnes()
    {
        using var hall = Connect();
        var player = Register(hall, "xiaohai");
        Dictionary<string, double> small = [], dear = [];
        foreach (var room in Server.Rooms.Where(room => room.Tables[0].Game is FishingTable))
        {
            var shooter = SitDown(player, room);
            small[room.Name] = shooter.Shoot(Shots, Math.Max(1, room.RoomKind.MaxGun / 100));
            dear[room.Name] = shooter.Shoot(Shots, room.RoomKind.MaxGun);
            shooter.Leave();
        }
        foreach (var paid in new[] { small, dear })
        {
            Assert.All(paid, room => Assert.InRange(room.Value, 0.6, 2));
            Assert.InRange(paid.Values.Average(), 0.9, 1.1);
        }
    }

    /// <summary>Tables buy and sell torpedoes at their price. If one brought more on average, players could make gold without end.</summary>
    [Theory]
    [InlineData(Goods.BronzeTorpedo.Item)]
    [InlineData(Goods.SilverTorpedo.Item)]
    [InlineData(Goods.GoldTorpedo.Item)]
    [InlineData(Goods.PurpleTorpedo.Item)]
    [InlineData(Goods.NuclearTorpedo.Item)]
    public void ATorpedoBringsAlmostItsPriceOnAverage(int item)
    {
        var luck = new Random(1);
        Assert.InRange(Enumerable.Range(0, 200_000).Average(_ => Torpedo.Draw(luck, item, 1)) / Item.Find(item)!.Gold, 0.96, 1);
    }

    private Shooter SitDown(CMD_Login.CMD_MB_LogonSuccess player, Room room)
    {
        var account = Server.Accounts.Find(player.dwUserID)!;
        (account.Gold, account.GunMultiple) = (1_000_000_000, 50_000);
        using var client = Enter(player, out _, port: room.Port);
        Sit(client);
        client.Send(135, 1, new CMD_GF_GameOption());
        client.Until(232, TableCommand.SceneKnown);
        return new Shooter(Server.Accounts.Find(player.dwUserID)!.Seat!);
    }
}
