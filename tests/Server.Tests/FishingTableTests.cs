/*
 * Plays at fishing tables through test clients and compares what the clients are told with the
 * accounts and tables inside the server. A usual test connects to the hall, registers a player,
 * enters a room and then calls Ready, which takes the seat and collects the opening messages that
 * many assertions read. After that it sends numbered messages, or forces an event with
 * Server.Execute, and lets Pass move the game time on. Server.Step(0) is for moments when sent
 * messages must take effect without time going by. The first two tests only examine swim paths and
 * need no client.
 */
using Protocol;
using static Protocol.CMD_FishRedPacketServer;
using static Protocol.CMD_FishServer;
using static Protocol.CMD_GF_FRAME;

namespace Server.Tests;

public sealed class FishingTableTests : TableTest
{
    [Fact]
    public void EveryPathCrossesTheScreenFromOutsideToOutside()
    {
        // The fixed seed gives the same paths in each run, so a failure can be repeated.
        var random = new Random(1);
        for (var i = 0; i < 500; i++)
        {
            var path = SwimPath.Any(Species.Common[random.Next(Species.Common.Length)], random);
            // The bounds are strict, so a point exactly on the edge, such as x = 0 or y = 640,
            // counts as outside.
            bool InSight(float part) => path.At(part) is { x: > 0 and < 1136, y: > 0 and < 640 };
            Assert.False(InSight(0));
            Assert.False(InSight(1));
            // Looks at 19 inner points, from 0.05 to 0.95 of the way. One in sight is enough, but
            // a path that clips a corner only between two of these points would fail.
            Assert.Contains(Enumerable.Range(1, 19), step => InSight(step / 20f));
        }
    }

    /// <summary>Fish look in the direction in which they swim, so a path that turned round would flip a boss over in the middle of the sea.</summary>
    [Fact]
    public void FishThatAppearInTheSeaLeaveItWithoutTurningRound()
    {
        var random = new Random(1);
        for (var i = 0; i < 200; i++)
        {
            var path = SwimPath.FromWithin(random);
            float[] way = [.. Enumerable.Range(0, 21).Select(step => path.At(step / 20f).x)];
            // The 21 positions must already be sorted, rising if the last is greater than the
            // first and falling otherwise. A way such as 100, 140, 130, 200 differs from its
            // sorted copy and fails. Height is not examined.
            Assert.Equal(way[0] < way[20] ? way.Order() : way.OrderDescending(), way);
        }
    }

    /// <summary>The formation of a tide takes up to 13 seconds to arrive.</summary>
    [Fact]
    public void OtherFishAreSeenSoonAfterATideBegins()
    {
        using var hall = Connect();
        var player = Register(hall, "xiaohai");
        using var room = Enter(player, out _, level: 2000);
        Ready(room);
        // The game is reached through the player's seat, because the test needs the server's own
        // list of fish and not only the messages about them.
        var table = (FishingTable)Server.Accounts.Find(player.dwUserID)!.Seat!.Table.Game;
        for (var tide = 0; tide < 200; tide++)
        {
            Server.Execute("tide 2");
            // The start of the first fish without a path serves as the beginning of the tide.
            // Place is asked below with a time on the same clock, so the steps made by Pass need
            // not add up to exactly four seconds.
            var begun = table.Swimming.First(fish => fish.Path == null).Start;
            Pass(4);
            Assert.Contains(table.Swimming, fish => fish.Place(begun + 4) != null);
        }
    }

    /// <summary>By turns, the horn calls a boss that swims through and one that stays with small piranhas. Later players see that one, too.</summary>
    [Fact]
    public void TheHornCallsPiranhas()
    {
        using var hall = Connect();
        var (first, second) = (Register(hall, "xiaohai"), Register(hall, "ahai"));
        using var one = Enter(first, out _, level: 2000);
        Ready(one);
        // Blows the horn until it brings the king for which bBoss is false, the one that stays
        // with small piranhas. The test doesn't assume which of the two kinds comes first.
        CMD_S_UserPropertyStart king;
        while ((king = Blow()).bBoss) Pass(46);
        // Puts the fish numbers of all seats into one row, three to a seat. The fish with index 1
        // at chair 2 is therefore at 2 * 3 + 1 = 7, and the check of the bites below relies on
        // this order.
        var small = one.Expect<CMD_S_SmallPiranhaInfo>(232, 190).SmallInfo.SelectMany(seat => seat.nFishID).ToArray();
        Assert.Equal(12, small.Distinct().Count());

        using var two = Enter(second, out _, level: 2000);
        var told = Ready(two);
        // Single also proves that the newcomer is told of one call only, with the same fish and
        // kind as the first player saw.
        Assert.Equal((king.nFishID, king.nFishKind, false), told.Of<CMD_S_UserPropertyStart>(171).Select(start => (start.nFishID, start.nFishKind, start.bBoss))
            .Single());
        Assert.Equal(small, told.Of<CMD_S_SmallPiranhaInfo>(190).Single().SmallInfo.SelectMany(seat => seat.nFishID));

        Assert.Equal("食人鱼已经来了，请稍后再召唤！", two.Ask<CMD_S_UserPropertyError>(232, 23, Horn, 173).szErrorMsg);

        // A bite that does harm pays gold to a player who has shot enough.
        var account = Server.Accounts.Find(first.dwUserID)!;
        CMD_S_PiranhaAttack bite;
        long before;
        // Each round pays for 20 shots and then waits for the next bite. The gold is read before
        // that wait, because the parts of a tuple are evaluated from left to right. A bite without
        // harm, or at another chair, leads to another round.
        do
        {
            for (var i = 0; i < 20; i++) one.Send(232, 2, new CMD_C_UserFire { bullet_mulriple = 10, game_mulriple = 1, wBulletCount = 1 });
            Server.Step(0);
            (before, bite) = (account.Gold, one.Expect<CMD_S_PiranhaAttack>(232, 191));
        }
        while (bite.nHarmScore == 0 || bite.wChairID != account.Seat!.Chair);
        Pass(1);
        Assert.Equal(before + bite.nHarmScore, account.Gold);
        for (var i = 0; i < 9; i++)
        {
            Pass(2);
            bite = one.Expect<CMD_S_PiranhaAttack>(232, 191);
            Assert.Equal(small[(bite.wChairID * 3) + bite.nIndexForPlayer], bite.nFishID);
        }

        // Catching the king takes its company along: the message must list the same twelve numbers
        // in the same order.
        Server.Execute($"catch {king.nFishKind}");
        Assert.Equal(small, one.Expect<CMD_S_CatchFish>(232, 104).nDieFishID);
        one.Until(232, 189);

        // A robot may have used its horn just before.
        CMD_S_UserPropertyStart Blow()
        {
            while (true)
            {
                one.Send(232, 23, Horn);
                // Message 38 is answered with 199, after whatever the horn brought. Reading up to
                // 199 thus collects the outcome, be it a start or an error, without waiting for
                // one that may not come.
                one.Send(232, 38);
                var heard = new Told(one.Until(232, 199));
                // A refusal leads to another try ten seconds later. Among several starts of this
                // item the last one is taken, since older ones may still have been unread.
                if (!heard.Of<CMD_S_UserPropertyError>(173).Any())
                    return heard.Of<CMD_S_UserPropertyStart>(171).Last(start => start.nPropertyID == Goods.CallSuperFish.Item);
                Pass(10);
            }
        }
    }

    private static CMD_C_Uer_Property Horn => new() { nPropertyID = Goods.CallSuperFish.Item };

    /// <summary>The table starts with the highest multiple that the player can use, and tells when the diamonds are enough for the next one.</summary>
    [Fact]
    public void StrongerCannonsAreOffered()
    {
        using var hall = Connect();
        var player = Register(hall, "xiaohai");
        var account = Server.Accounts.Find(player.dwUserID)!;
        (account.Gold, account.Diamonds, account.GunMultiple) = (5_000_000, 10, 200);
        // The account is prepared before the player enters, because the opening messages report
        // the multiple.
        using var room = Enter(player, out _, level: 2000);
        var told = Ready(room);
        Assert.Equal((200, 200), (told.Of<CMD_S_UserGunInfo>(170).Single().nUserMaxBulletMul, told.Of<CMD_S_GameConfig>(100).Single().def_bullet_multiple));
        Assert.Equal(200, told.Of<CMD_S_GameStatus>(101).Single().nLastBulletMul[account.Seat!.Chair]);
        // The rise from 10 to 50 diamonds must bring message 121 without any request from the
        // client.
        account.Diamonds = 50;
        room.Until(232, 121);
    }

    /// <summary>
    /// Multiples in this room are hundredths of a red packet, so one that was used in another room doesn't count here. Cannons with a higher
    /// rate of fire keep it.
    /// </summary>
    [Fact]
    public void TheCashRoomCountsInRedPackets()
    {
        using var hall = Connect();
        var player = Register(hall, "xiaohai");
        var account = Server.Accounts.Find(player.dwUserID)!;
        (account.Gold, account.LastStake) = (600_000, 100);
        using var room = Enter(player, out _, port: Server.Rooms.First(one => one.Kind == Room.CashFish).Port);
        var told = Ready(room);
        Assert.Equal(1, told.Of<CMD_S_GameStatus>(101).Single().nLastBulletMul[account.Seat!.Chair]);
        var config = told.Of<CMD_S_GameConfig>(100).Single();
        Assert.Contains(config.CannonFireValue, cannon => (cannon.i64CannonData, cannon.wAddFire) == (2, 10));
        var before = account.Gold;
        room.Send(232, 2, new CMD_C_UserFire { bullet_mulriple = 2, game_mulriple = 1, wBulletCount = 1 });
        // The answer to this message shows that the shot before it has been handled, so the gold
        // can be compared.
        room.Send(232, 38);
        room.Until(232, 199);
        // A shot at multiple 2 costs 2 * 160 = 320 gold, which leaves 599,680. The ratio is
        // compared with 160 separately, because this line alone would accept any ratio that the
        // server both announces and charges.
        Assert.Equal(before - (2 * config.exchange_ratio_userscore), account.Gold);
        Assert.Equal(160, config.exchange_ratio_userscore);
    }

    /// <summary>Rage doubles the chance of a catch, and the price. Of three piercing bullets only one is tested for hits, and paid.</summary>
    [Fact]
    public void ShotsCostWhatTheyCanWin()
    {
        using var hall = Connect();
        var player = Register(hall, "xiaohai");
        var account = Server.Accounts.Find(player.dwUserID)!;
        using var room = Enter(player, out _);
        Ready(room);
        // The order matters: both prices are taken before a cannon is chosen. Cannon 1 then makes
        // three bullets pierce, so they cost 10 instead of 30. The last price is measured inside
        // the text below, after rage has started.
        var (plain, scattered) = (Cost(1), Cost(3));
        account.Cannon = 1;
        var piercing = Cost(3);
        room.Ask<CMD_S_UserPropertyStart>(232, 23, new CMD_C_Uer_Property { nPropertyID = Goods.Rage.Item }, 171);
        Assert.Equal("plain 10, scattered 30, piercing 10, piercing in rage 20",
            $"plain {plain}, scattered {scattered}, piercing {piercing}, piercing in rage {Cost(3)}");

        long Cost(ushort bullets)
        {
            var before = account.Gold;
            room.Send(232, 2, new CMD_C_UserFire { bullet_mulriple = 10, game_mulriple = 1, wBulletCount = bullets });
            // Handles the shot without letting time pass, so that nothing else that depends on
            // time blurs the difference in gold.
            Server.Step(0);
            return before - account.Gold;
        }
    }

    /// <summary>The fastest cannon fires almost nine times a second. When the line has hung for a while, all its shots arrive at once.</summary>
    [Theory]
    [InlineData(5, 44, 44)]
    [InlineData(25, 222, 222)]
    [InlineData(25, 1000, 250)]
    public void OnlyAsManyShotsCountAsACannonCanFire(int seconds, int shots, int counted)
    {
        using var hall = Connect();
        var player = Register(hall, "xiaohai");
        var account = Server.Accounts.Find(player.dwUserID)!;
        using var room = Enter(player, out _);
        Ready(room);
        // Uses up the shots that the cannon may have saved until now. Without this burst, the
        // later count could include time from before the measured seconds.
        Shoot(1000);
        Pass(seconds);
        var before = account.Gold;
        Shoot(shots);
        // Each counted shot costs 10 gold. After 25 seconds, 222 shots all count, but of 1000 only
        // 250 do, which is ten for each second. One more is tolerated, as rounding can make Pass
        // run one step longer.
        Assert.InRange((before - account.Gold) / 10, counted, counted + 1);

        void Shoot(int count)
        {
            for (var i = 0; i < count; i++) room.Send(232, 2, new CMD_C_UserFire { bullet_mulriple = 10, game_mulriple = 1, wBulletCount = 1 });
            Server.Step(0);
        }
    }

    /// <summary>A catch pays the factor of the shot, although the client doesn't repeat it with the hit.</summary>
    [Fact]
    public void AChosenFactorCountsForCatchesToo()
    {
        using var hall = Connect();
        var player = Register(hall, "xiaohai");
        Server.Execute("vip xiaohai 3");
        Server.Accounts.Find(player.dwUserID)!.Gold = 1_000_000_000;
        using var room = Enter(player, out _, level: 4000);
        Ready(room);
        var chair = Server.Accounts.Find(player.dwUserID)!.Seat!.Chair;
        for (var shots = 0; ; shots++)
        {
            // Ends the test with a failure if luck, or an error, brings no suitable catch in 200
            // shots.
            Assert.True(shots < 200);
            room.Send(232, 2, new CMD_C_UserFire { bullet_mulriple = 100, game_mulriple = 5, wBulletCount = 1 });
            // The hit names 20 fish numbers without knowing which of them are in the sea: 1 to 20
            // for the first shot, 21 to 40 for the second, up to 81 to 100 for the fifth, then
            // from 1 again. Its factor is 1 although the shot was fired with 5.
            room.Send(232, 3, new CMD_C_CatchFish
            {
                chair_id = chair, bullet_mulriple = 100, nGameMulriple = 1, fishs_Id = [.. Enumerable.Range(1, 20).Select(i => shots % 5 * 20 + i)],
            });
            room.Send(232, 38);
            // Catches of other chairs and of kinds from 20 upwards are passed over. If nothing is
            // left, the next shot follows.
            if (new Told(room.Until(232, 199)).Of<CMD_S_CatchFish>(104).FirstOrDefault(c => c.chair_id == chair && c.fish_kind < 20) is not { } caught)
                continue;
            // The stake is 100 * 5 = 500, so a fish worth 2 must bring 1000. With the factor of
            // the hit it would be only 200.
            Assert.Equal(500 * Species.Of(caught.fish_kind).Worth, caught.fish_score);
            break;
        }
    }

    /// <summary>
    /// Cannon holds the number of the one in use, while Cannons is a set of bits with those that
    /// the player owns. That is why the numbers here are powers of two.
    /// </summary>
    [Fact]
    public void EquipmentThatRunsOutAtATableIsTakenOff()
    {
        using var hall = Connect();
        var player = Register(hall, "xiaohai");
        var account = Server.Accounts.Find(player.dwUserID)!;
        account.Equip(Equipment.Cannon, 2, days: 1);
        account.Equip(Equipment.Cannon, 8, days: 1);
        using var room = Enter(player, out _);
        Ready(room);
        room.Ask<CMD_S_EquipCannon>(232, 43, new CMD_C_Equip { cbEquipType = 1, i64EquipValue = 2 }, 207);
        Server.Execute("days 2");
        Assert.Equal(2, room.Expect<CMD_S_ReachEquipValid>(232, 209).i64EquipValue);
        // The bit of 2 is gone and that of 8 is still set, yet Cannon is 0: no other cannon is put
        // on in place of the lost one.
        Assert.Equal((0, 8), (account.Cannon, account.Cannons & (2 | 8)));
        // It must not replace one that the player still has.
        account.Equip(Equipment.Cannon, 4);
        room.Ask<CMD_S_EquipCannon>(232, 43, new CMD_C_Equip { cbEquipType = 1, i64EquipValue = 4 }, 207);
        // This request is sent without waiting for an answer. Cannon 8 had a term of one day as
        // well, and two seconds later cannon 4 must still be in use.
        room.Send(232, 43, new CMD_C_Equip { cbEquipType = 1, i64EquipValue = 8 });
        Pass(2);
        Assert.Equal(4, account.Cannon);
    }

    /// <summary>Nobles get more points for the same gold.</summary>
    [Fact]
    public void TheGoldOfATorpedoCountsInTheContests()
    {
        using var hall = Connect();
        var player = Register(hall, "xiaohai");
        var account = Server.Accounts.Find(player.dwUserID)!;
        Server.Execute("vip xiaohai 10");
        account.Bag[Goods.NuclearTorpedo.Item] = 1;
        var points = account.FishPoints;
        using var room = Enter(player, out _, level: Room.Piranha);
        Ready(room);
        var gold = room.Ask<CMD_S_UserFireTorpedo>(232, 26, null, 140).nTorpedoGold;
        // Integer arithmetic drops the fraction: 10,005 gold give 11,005 points.
        var more = gold * 11 / 10;
        // Both sides are texts, so a failure shows all the values together.
        Assert.Equal($"gold {gold}, contest points {more} and {more}, fish points {points + more}",
            $"gold {account.Diary.Count(Deed.CaughtGold)}, contest points {account.Diary.Count(Deed.Catches)} and {account.Diary.Count(Deed.PiranhaPoints)}, "
            + $"fish points {account.FishPoints}");
    }

    /// <summary>With a lucky bag, players also get the bonus that is shown beside each offer.</summary>
    [Theory]
    [InlineData(0, 100)]
    [InlineData(1, 115)]
    public void FlowersPayWhatTheirOfferPromises(int bag, int percent)
    {
        using var hall = Connect();
        var player = Register(hall, "xiaohai");
        var account = Server.Accounts.Find(player.dwUserID)!;
        // The bag is valid until one day after the server's present time, which is long enough for
        // all the trades below.
        if (bag > 0) account.LuckyBags[Collection.Flowers] = new(bag, Server.Now.AddDays(1));
        using var room = Enter(player, out _, level: 2000);
        var offers = Ready(room).Of<CMD_S_GameConfig>(100).Single().FlowerChange;
        for (byte i = 0; i < offers.Length; i++)
        {
            // Gives the player just the flowers that this offer uses. They are put into a new
            // collection, so spending them cannot alter the offer that is compared afterwards.
            account.Collection.Suits = [.. offers[i].nUseCount];
            var (gold, diamonds, points) = (account.Gold, account.Diamonds, account.Diary.Count(Deed.Flowers));
            // The request counts offers from 1, the array from 0.
            var traded = room.Ask<CMD_S_FlowerChange>(232, 44, new CMD_C_ChangeFlower { cbChangeIndex = (byte)(i + 1) }, 208);
            // A place with the number 0 holds no award. Without a second award the result is (0,
            // 0), which matches an offer whose second type is 0. Two such awards would throw.
            var second = traded.wGoodsID.Zip(traded.nRewardCount).SingleOrDefault(award => award.First != 0);
            // With a bag, a first award of 1000 must become 1150.
            Assert.Equal((offers[i].nFirstAward * percent / 100, offers[i].nSecondType), ((int)traded.i64Gold, (int)second.First));
            Assert.InRange(second.Second, offers[i].nSecondMin, offers[i].nSecondMax);
            Assert.Equal((gold + traded.i64Gold, diamonds + (second.First > 0 ? second.Second : 0)), (account.Gold, account.Diamonds));
            // The sign of the second award tells its kind: above zero it is paid in diamonds,
            // below zero it counts for Deed.Flowers. An award of 20 of the latter must raise that
            // count by at least 20, and the other trades by at least 1.
            Assert.True(account.Diary.Count(Deed.Flowers) >= points + (second.First < 0 ? second.Second : 1));
        }
    }

    /// <summary>Tickets won in the carnival are paid at its end, like its gold.</summary>
    [Fact]
    public void TheCarnivalPaysTickets()
    {
        using var hall = Connect();
        var player = Register(hall, "xiaohai");
        var account = Server.Accounts.Find(player.dwUserID)!;
        using var room = Enter(player, out _);
        Ready(room);
        // A carnival may bring no tickets, so it is repeated until one does, at most 30 times.
        for (var games = 0; ; games++)
        {
            Assert.True(games < 30);
            var tickets = account.RedPackets;
            Server.Execute("fish 70");
            Server.Execute("catch 70");
            var won = room.Expect<CMD_S_CatchFish>(232, 104);
            // The catch message already holds the totals after the win, while the account must
            // still have its old tickets. Only message 27 may bring the account up to those
            // totals.
            Assert.Equal(tickets, account.RedPackets);
            room.Send(232, 27, new CMD_C_SeeHappyEnd());
            Server.Step(0);
            Assert.Equal((won.lRedPackage, won.i64UserFishScore), (account.RedPackets, account.Gold));
            if (account.RedPackets > tickets) break;
        }
    }

    /// <summary>Each catch tells clients how many diamonds and red packets the robot has.</summary>
    [Fact]
    public void RobotsKeepTheirDiamondsAndRedPackets()
    {
        using var hall = Connect();
        using var room = Enter(Register(hall, "xiaohai"), out _);
        var seats = Ready(room).Of<CMD_S_GameStatus>(101).Single();
        // Takes the first chair with a robot, so the test needs at least one robot at the table.
        var robot = (ushort)Array.IndexOf(seats.bRobot, true);
        Server.Execute("fish 3");
        Server.Execute($"catch 3 {robot}");
        CMD_S_CatchFish caught;
        // Others at the table may catch something first, so their messages are skipped.
        do caught = room.Expect<CMD_S_CatchFish>(232, 104);
        while (caught.chair_id != robot);
        // The catch itself may add to both values, therefore they may be higher than at the start.
        // Values that were lost would be lower.
        Assert.True(caught.i64UserIngot >= seats.lIngot[robot] && caught.lRedPackage >= seats._lRedPackage[robot]);
    }

    [Fact]
    public void ANewRobotHasWhatTheRankingsSay()
    {
        using var hall = Connect();
        using var room = Enter(Register(hall, "xiaohai"), out _);
        var seats = Ready(room).Of<CMD_S_GameStatus>(101).Single();
        var robots = Enumerable.Range(0, Table.Chairs).Where(chair => seats.bRobot[chair]).ToList();
        // At a table without robots the loop would compare nothing and the test would pass.
        Assert.NotEmpty(robots);
        foreach (var chair in robots)
        {
            Assert.Equal((Ranked(Riches.Gold), Ranked(Riches.RedPackets)), (seats._nFish_Score[chair], (long)seats._lRedPackage[chair]));

            // Single also demands that the robot stands in this ranking exactly once.
            long Ranked(Riches kind) => Server.Rankings.Richest(kind).Single(one => one.UserID == seats.dwUserID[chair]).Score;
        }
    }

    /// <summary>One yuan becomes one ticket, and the rest is kept for the next draw.</summary>
    [Fact]
    public void CashBecomesTickets()
    {
        using var hall = Connect();
        var player = Register(hall, "xiaohai");
        var account = Server.Accounts.Find(player.dwUserID)!;
        using var room = Enter(player, out _);
        Ready(room);
        var before = account.RedPackets;
        account.Cash = 2.5f;
        // Of 2.5, two whole tickets are paid and 0.5 remains. Both numbers are exact as floats, so
        // the rest can be compared directly. It is less than 1, which is why the second request is
        // refused.
        Assert.Equal(2, room.Ask<CMD_S_CashRedPacketExchange>(232, TableCommand.ExchangeCash, null, 194).dAwardTicket);
        Assert.Equal((before + 2, 0.5f), (account.RedPackets, room.Expect<CMD_S_CashRedStatus>(232, 125).fMeRedPacket));
        Assert.Equal("满1元即可兑换！", room.Ask<CMD_S_CashRedPacketExchange>(232, TableCommand.ExchangeCash, null, 194).szErrorDescribe);
    }

    [Fact]
    public void WhatARobotHasWonIsNotPaidToWhoTakesItsChair()
    {
        using var hall = Connect();
        var (first, second) = (Register(hall, "xiaohai"), Register(hall, "ahai"));
        using var one = Enter(first, out _);
        Ready(one);
        // The chair after the player's own, counted round the table, so the last chair is followed
        // by chair 0.
        var next = (Server.Accounts.Find(first.dwUserID)!.Seat!.Chair + 1) % Table.Chairs;
        Server.Execute("fish 70");
        Server.Execute($"catch 70 {next}");
        using var two = Enter(second, out _);
        Ready(two);
        var account = Server.Accounts.Find(second.dwUserID)!;
        var before = account.Gold;
        Pass(50);
        // The chair is compared as well, because unchanged gold at any other chair would prove
        // nothing about the robot's win.
        Assert.Equal((next, before), (account.Seat!.Chair, account.Gold));
    }

    /// <summary>Where shots are dearer, the same gold is a smaller part of a red packet. Who returns finds it as it was.</summary>
    [Fact]
    public void WhatWasEarnedGoesWithThePlayerToTheNextTable()
    {
        using var hall = Connect();
        var player = Register(hall, "xiaohai");
        var account = Server.Accounts.Find(player.dwUserID)!;
        using (var cheap = Enter(player, out _))
        {
            // An empty text means that there is no red packet and no search, and that the full 60
            // seconds are left until the reward.
            Assert.Equal("", Earned(Ready(cheap)));
            Server.Execute("energy");
            Server.Execute("search");
            Pass(40);
            Leave(cheap);
        }
        using (var dear = Enter(player, out _, level: 2000))
        {
            // After 40 of the 60 seconds, 20 remain. The search has come along, but the energy
            // that was enough for a red packet at the first table isn't enough here.
            Assert.Equal("search for 100000, reward in 20 s", Earned(Ready(dear)));
            Leave(dear);
        }
        using (var deep = Enter(player, out _, level: 6000))
        {
            var status = Ready(deep).Of<CMD_S_GameStatus>(101).Single();
            Assert.Equal(0, status._nRedPackageValue[account.Seat!.Chair]);
            Leave(deep);
        }
        using var again = Enter(player, out _);
        // Back at the first kind of table the red packet is there again, so the visits in between
        // have not used up the energy.
        Assert.Equal("red packet, search for 100000, reward in 20 s", Earned(Ready(again)));
        var before = account.Gold;
        Assert.InRange(again.Ask<CMD_S_RedPacketResult>(232, TableCommand.TakeRedPacket, null, 152).lGold, 200, 600);
        Assert.InRange(account.Gold - before, 200, 600);

        // Stands up and waits for the new status. The server has thus handled the leaving before
        // the connection closes and the next room is entered.
        static void Leave(TestClient room) => room.Ask<CMD_GR_USER.CMD_GR_UserStatus>(164, 4, new CMD_GR_USER.CMD_GR_UserStandUp(), 102);

        static string Earned(Told told)
        {
            var (packets, searches) = (told.Of<CMD_S_RedPacketReach>(151), told.Of<CMD_S_ReachInfo>(184));
            // If the time was told more than once, the last message is the current one.
            var left = told.Of<CMD_S_UserOnlineTask>(180).Last().nTimeProcess;
            return string.Join(", ", packets.Select(_ => "red packet").Concat(searches.Select(search => $"search for {search.lCatchScore}"))
                .Concat(left < 60 ? [$"reward in {left} s"] : []));
        }
    }

    [Fact]
    public void Each3DLevelKeepsItsOwnStars()
    {
        using var hall = Connect();
        var player = Register(hall, "xiaohai");
        var account = Server.Accounts.Find(player.dwUserID)!;
        // The visits run one after the other, each with its own connection. Only the first one
        // gets energy, as the third already finds some. The visit to level 7000 must see 0,
        // although level 6000 has 360,000 by then.
        long[] seen = [.. new ushort[] { 6000, 7000, 6000 }.Select(level =>
        {
            using var room = Enter(player, out _, level);
            var energy = Ready(room).Of<CMD_S_GameStatus>(101).Single()._nRedPackageValue[account.Seat!.Chair];
            if (energy == 0 && level == 6000) Server.Execute("energy");
            room.Ask<CMD_GR_USER.CMD_GR_UserStatus>(164, 4, new CMD_GR_USER.CMD_GR_UserStandUp(), 102);
            return energy;
        })];
        Assert.Equal([0, 0, 360_000], seen);
    }

    /// <summary>Who hasn't drawn for long has energy for several draws, one after the other.</summary>
    [Fact]
    public void MuchEnergyBringsManyDraws()
    {
        using var hall = Connect();
        var player = Register(hall, "xiaohai");
        // Three draws must succeed and the fourth must not. If each costs the same, its price lies
        // above 210,000 and is at most 280,000.
        Server.Accounts.Find(player.dwUserID)!.EnergyIn3D[6000] = 840_000;
        using var room = Enter(player, out _, level: 6000);
        Ready(room);
        // Select is lazy, so the draws are made when the assertion walks through the sequence.
        var draws = Enumerable.Range(0, 5).Select(_ => room.Ask<CMD_S_OpenRedPackage>(232, 16, null, 169)._isSuccess);
        Assert.Equal([true, true, true, false, false], draws);
    }

    /// <summary>Clients show the same probability for each prize of a draw.</summary>
    [Fact]
    public void EachPrizeOfADrawIsAsLikely()
    {
        using var hall = Connect();
        var player = Register(hall, "xiaohai");
        var energy = Server.Accounts.Find(player.dwUserID)!.EnergyIn3D;
        using var room = Enter(player, out _, level: 6000);
        var config = Ready(room).Of<CMD_S_GameConfig>(100).Single();
        // Places without money are not prizes. Six of the eight must remain, which is checked
        // below.
        var prizes = Enumerable.Range(0, 8).Select(i => config.redPackConfig[0, i]).Where(prize => prize.money > 0).Select(prize => (prize.type, prize.money)).ToArray();
        var drawn = Enumerable.Range(0, 1200).Select(_ =>
        {
            // Refills the energy before each draw with the first value of the configuration, the
            // one that goes with row 0 of the prizes. The dictionary was fetched before the player
            // entered, and the table must work with this same one.
            energy[6000] = config.nRedPackageValue[0];
            var result = room.Ask<CMD_S_OpenRedPackage>(232, 16, null, 169);
            return (result.cbType, result._nRedPackage);
        }).CountBy(prize => prize).ToDictionary();
        Assert.Equal(6, prizes.Length);
        // With 1200 draws and six prizes, 200 of each are expected. The standard deviation is
        // about 13, so a fair draw rarely leaves the range. A prize that was never drawn is
        // missing from the dictionary and fails, too.
        Assert.All(prizes, prize => Assert.InRange(drawn[prize], 150, 250));
    }

    [Fact]
    public void ASkillLastsAsLongAsItsStartSays()
    {
        using var hall = Connect();
        using var room = Enter(Register(hall, "xiaohai"), out _);
        Ready(room);
        var freeze = new CMD_C_Uer_Property { nPropertyID = Goods.Freeze.Item };
        var seconds = room.Ask<CMD_S_UserPropertyStart>(232, 23, freeze, 171).nTimes;
        // For a skill of 10 seconds, the second use is refused after 9 and accepted after 11. The
        // margin of one second on either side absorbs the rounding in Pass.
        Pass(seconds - 1);
        Assert.Equal("技能正在使用中！", room.Ask<CMD_S_UserPropertyError>(232, 23, freeze, 173).szErrorMsg);
        Pass(2);
        room.Ask<CMD_S_UserPropertyStart>(232, 23, freeze, 171);
    }

    [Fact]
    public void ABossOnAVisitLeavesWhenItSaid()
    {
        using var hall = Connect();
        using var room = Enter(Register(hall, "xiaohai"), out _, Room.Piranha);
        Server.Execute("give xiaohai 1 1000000");
        Ready(room);
        Server.Execute("boss 34");
        var visit = room.Expect<CMD_S_FishBossComing>(232, 153);
        // Waits one second longer than announced. The fish that leaves must be the one that came,
        // as another boss might be at the table.
        Pass(visit.wBossLeaveTimes + 1);
        Assert.Equal(visit.nFishID, room.Expect<CMD_S_FishBossLeave>(232, 154).nLeaveFishID);
    }

    /// <summary>
    /// Takes a seat, sends the game options and returns what arrives until message 200. Call it
    /// once after Enter: tests look up the state of the table in the result, and later calls of
    /// Expect find only newer messages.
    /// </summary>
    private static Told Ready(TestClient room)
    {
        Sit(room);
        room.Send(135, 1, new CMD_GF_GameOption());
        return new(room.Until(232, 200));
    }

    /// <summary>
    /// Moves the game on in steps of a twentieth of a second, so that events follow each other as
    /// in play instead of falling into one long step. Four seconds take about 80 steps; zero or
    /// less does nothing.
    /// </summary>
    private void Pass(double seconds)
    {
        for (; seconds > 0; seconds -= 0.05) Server.Step(0.05);
    }
}
