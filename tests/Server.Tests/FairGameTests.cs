using Protocol;
using static Protocol.CMD_FishRedPacketServer;
using static Protocol.CMD_FishServer;
using static Protocol.CMD_GF_FRAME;
using static Protocol.CMD_User_Service;

namespace Server.Tests;

/// <summary>No weapon or prize may cost players their gold quickly, or let them make gold without end.</summary>
public sealed class FairGameTests : TableTest
{
    private const int Shots = 4_000;

    /// <summary>What players can wear, from nothing to the best that a noble can have.</summary>
    private static readonly Action<Player>[] Outfits =
    [
        player => (player.Cannon, player.Wing) = (0, 0),
        player => (player.Cannon, player.Wing) = (4, 1),
        player =>
        {
            (player.Paid, player.Cannon, player.Wing) = (1_000_000, 2048, 32);
            player.Diary.Note(Deed.Shots, 10_000);
            foreach (var rune in new[] { RunePower.Gold, RunePower.Bosses })
            {
                player.Glory.AddRuneFragments((int)rune, GloryRune.Steps.Sum(step => step));
                player.Glory.Runes |= 1L << (int)rune;
            }
        },
    ];

    /// <summary>Results vary in one room, but hardly in all rooms together. Better equipment must help, but never so much that players win.</summary>
    [Fact]
    public void SmallShotsPayAsMuchAsDearOnes()
    {
        using var hall = Connect();
        var player = Register(hall, "xiaohai");
        var account = Server.Accounts.Find(player.dwUserID)!;
        var averages = new List<double>();
        foreach (var wear in Outfits)
        {
            wear(account);
            Dictionary<string, double> small = [], dear = [];
            foreach (var room in Server.Rooms.Where(room => room.Tables[0].Game is FishingTable))
            {
                (account.Gold, account.GunMultiple) = (1_000_000_000, 50_000);
                var shooter = SitDown(player, room);
                small[room.Name] = shooter.Shoot(Shots, Math.Max(1, room.RoomKind.MaxGun / 10));
                dear[room.Name] = shooter.Shoot(Shots, room.RoomKind.MaxGun);
                shooter.Leave();
            }
            Assert.All(small.Concat(dear), room => Assert.InRange(room.Value, 0.6, 2));
            // Prizes that don't depend on the stake make the results of small shots vary more.
            Assert.InRange(small.Values.Average(), 0.86, 1.02);
            Assert.InRange(dear.Values.Average(), 0.9, 1);
            averages.Add(dear.Values.Average());
        }
        Assert.Equal(averages.Order(), averages);
    }

    /// <summary>
    /// Two months in which a player shoots every day, and takes what the calendar, tasks and letters bring. Without paying, everybody must be
    /// able to go on: always with gold to play, and never with so much that it has lost its meaning.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(2)]
    public void SixtyDaysLeaveEverybodySomethingToPlayFor(int outfit)
    {
        const long Most = 25_000_000;
        using var hall = Connect();
        var known = Register(hall, "xiaohai");
        var player = Server.Accounts.Find(known.dwUserID)!;
        player.GunMultiple = 50_000;
        var least = long.MaxValue;
        for (var day = 0; day < 60; day++)
        {
            known = hall.Ask<CMD_Login.CMD_MB_LogonSuccess>(192, 2, Logon("xiaohai", Password), 100);
            hall.Ask<CMD_GP_CheckInResult>(201, 222, new CMD_GP_CheckInDone { dwUserID = player.UserID, szLogonPass = Password }, 223);
            hall.Ask<CMD_GP_ReciveEmailAdjunctAllResult>(201, 387, new CMD_GP_ReciveEmailAdjunctAll { dwUserID = player.UserID, szPassword = Password }, 388);
            Outfits[outfit](player);
            foreach (var torpedo in Item.All.Where(item => Torpedo.Is(item.ID)))
            {
                player.Gold += player.Bag[torpedo.ID] * torpedo.Gold;
                player.Bag[torpedo.ID] = 0;
            }
            var shooter = SitDown(known, Server.Rooms.Last(room => room.Kind == Room.Fish && room.RoomKind.MinGold <= player.Gold && room.Level <= 5000));
            shooter.Play(1_000);
            shooter.Leave();
            foreach (var errand in Errand.All.Where(errand => errand.Status(player) == 1))
                hall.Ask<CMD_GP_TaskResult>(201, 242, new CMD_GP_TaskReward { wTaskID = errand.ID, dwUserID = player.UserID, szPassword = Password }, 245);
            least = Math.Min(least, player.Gold);
            Server.Execute("days 1");
        }
        Assert.InRange(least, 50_000, Most);
        Assert.InRange(player.Savings, least, Most);
    }

    /// <summary>
    /// Players can drop luck stones and wait for others. Whoever waits for a run of one shape must not get more than the 12 shots that a stone
    /// is worth when it drops.
    /// </summary>
    [Fact]
    public void WaitingForTheBestLuckStonesDoesNotPay()
    {
        const int Stones = 400_000;
        var luck = new Random(1);
        var held = new Collection();
        long paid = 0;
        for (var i = 0; i < Stones; i++)
        {
            held.Stones[Array.IndexOf(held.Stones, (byte)0)] = (byte)((luck.Next(4) << 4) | luck.Next(1, 11));
            if (held.Combination == 0) continue;
            if (held.Combination >= 7)
            {
                paid += FishingTable.StonesPay[held.Combination - 1];
                Array.Clear(held.Stones);
                continue;
            }
            var kept = held.Stones.Select(first => held.Stones.Distinct().Where(stone => stone >> 4 == first >> 4 && stone - first is >= 0 and < 5)).MaxBy(run => run.Count())!;
            held.Stones = [.. kept.Concat(new byte[5]).Take(5)];
        }
        Assert.InRange((double)paid / Stones, 6, 12);
    }

    /// <summary>
    /// Tables buy and sell torpedoes at their list price, whatever the player wears. If one brought more on average, even with the best rune,
    /// players could make gold without end.
    /// </summary>
    [Theory]
    [InlineData(Goods.BronzeTorpedo.Item)]
    [InlineData(Goods.SilverTorpedo.Item)]
    [InlineData(Goods.GoldTorpedo.Item)]
    [InlineData(Goods.PurpleTorpedo.Item)]
    [InlineData(Goods.NuclearTorpedo.Item)]
    public void ATorpedoBringsAlmostItsPriceOnAverage(int item)
    {
        var luck = new Random(1);
        var part = Enumerable.Range(0, 200_000).Average(_ => Torpedo.Draw(luck, item, 1)) / Item.Find(item)!.Gold;
        Assert.InRange(part, 0.88, 0.92);
        Assert.InRange(part * (1 + (GloryRune.Levels * GloryRune.All[(int)RunePower.Torpedoes].Step / 10_000.0)), 0.96, 1);
    }

    /// <summary>Players can put a rune on or take it off at any time. Between buying and selling, that must not make a difference.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void TorpedoesAreBoughtBackForWhatTheyWin(bool wearsRuneFirst)
    {
        const long Rune = 1L << (int)RunePower.Torpedoes;
        using var hall = Connect();
        using var room = Enter(Register(hall, "xiaohai"), out var self);
        Sit(room);
        room.Ask<CMD_GF_GameStatus>(135, 1, new CMD_GF_GameOption(), 100);
        var player = Server.Accounts.Find(self.dwUserID)!;
        player.Glory.RuneLevels[(int)RunePower.Torpedoes] = GloryRune.Levels;
        player.Glory.Runes = wearsRuneFirst ? Rune : 0;
        var gold = player.Gold;
        var trade = new CMD_C_ChangeJade { wUsePropID = (ushort)Goods.BronzeTorpedo.ID, nChangeCount = 10, cbChangeType = 2 };
        var price = 10 * Item.Find(Goods.BronzeTorpedo.Item)!.Gold;
        Assert.Equal(gold - price, room.Ask<CMD_S_ChangeJade>(232, 42, trade, 206).i64Jade);
        player.Glory.Runes ^= Rune;
        trade.cbChangeType = 1;
        Assert.Equal(gold - (price / 10), room.Ask<CMD_S_ChangeJade>(232, 42, trade, 206).i64Jade);
    }

    private Shooter SitDown(CMD_Login.CMD_MB_LogonSuccess player, Room room)
    {
        using var client = Enter(player, out _, port: room.Port);
        Sit(client);
        client.Send(135, 1, new CMD_GF_GameOption());
        client.Until(232, TableCommand.SceneKnown);
        return new Shooter(Server.Accounts.Find(player.dwUserID)!.Seat!);
    }
}
