/*
 * Plays in the rooms over real connections and checks what clients are told against the server's
 * own state. Most tests register in the hall, enter a room on a second connection, sit down and
 * send the game option (135, 1), which the table answers with its state. Then they set accounts
 * directly or enter console commands through Server.Execute, and move the game's time with
 * Server.Step. Ask sends a request and reads on to its answer, while Expect only reads, so
 * messages must be expected in the order in which they arrive.
 */
using Protocol;
using static Protocol.CMD_FishRedPacketServer;
using static Protocol.CMD_FishServer;
using static Protocol.CMD_GF_FRAME;
using static Protocol.CMD_GR_Login;
using static Protocol.CMD_GR_USER;
using static Protocol.CMD_Login;
using static Protocol.CMD_Server_List;
using static Protocol.CMD_User_Service;

namespace Server.Tests;

public class RoomTests : TableTest
{
    [Fact]
    public void APlayerSitsPlaysAndLeavesAndTheOthersSeeIt()
    {
        using var hall = Connect();
        var first = Register(hall, "xiaohai");
        var second = Register(hall, "ahai");
        using var one = Enter(first, out var self);
        // Status 0 belongs to a player without a seat, 5 to one who sits.
        Assert.Equal(("xiaohai", 0), (self.szNickName, self.cbUserStatus));
        Assert.Equal(5, Sit(one).UserStatus.cbUserStatus);
        Assert.Equal(1, one.Ask<CMD_GF_GameStatus>(135, 1, new CMD_GF_GameOption(), 100).cbGameStatus);

        using var two = Enter(second, out _);
        Sit(two);
        // The first player is told of the other's coming and going without asking. The arrival
        // must be read before the stand-up, because both come as the same message.
        Assert.Equal(second.dwUserID, one.Expect<CMD_GR_UserStatus>(164, 102).dwUserID);
        two.Send(164, 4, new CMD_GR_UserStandUp { cbForceLeave = 1 });
        var left = one.Expect<CMD_GR_UserStatus>(164, 102);
        Assert.Equal((second.dwUserID, 0), (left.dwUserID, left.UserStatus.cbUserStatus));
    }

    [Fact]
    public void AReconnectedPlayerGetsTheOldSeatAndNoOtherRoom()
    {
        using var hall = Connect();
        var player = Register(hall, "xiaohai");
        var room = Enter(player, out _);
        var seat = Sit(room).UserStatus;
        // Closing the connection isn't standing up: the seat stays reserved.
        room.Dispose();

        // The old seat is reported on entering, without a request to sit. The block closes this
        // connection again, so the player is away but still seated in the steps below.
        using (Enter(player, out var self))
            Assert.Equal($"status 5, table {seat.wTableID}, chair {seat.wChairID}", $"status {self.cbUserStatus}, table {self.wTableID}, chair {self.wChairID}");

        using var relogon = Connect();
        // The hall's logon names the room that holds the seat, here number 1, which is
        // Server.Rooms[0].
        Assert.Equal(1, relogon.Ask<CMD_MB_LogonSuccess>(192, 2, Logon("xiaohai", Password), 100).lServerID);
        var other = Server.Rooms[1];
        using var elsewhere = Connect(other.Port);
        // The dynamic password is the current one, so the refusal comes from the seat elsewhere.
        // It names the room that holds the player.
        var locked = elsewhere.Ask<CMD_GR_LogonFailure_Disconnect>(133, 2, new CMD_GR_LogonMobile
        {
            dwUserID = player.dwUserID, szDynamicPassword = Server.Accounts.Find(player.dwUserID)!.DynamicPassword,
        }, 103);
        Assert.Equal(1u, locked.dwLockServerID);
    }

    [Fact]
    public void TheDearestRoomAsksForGoldAndForItsCannon()
    {
        using var hall = Connect();
        using var room = Enter(Register(hall, "xiaohai"), out var self, level: 5000);
        var player = Server.Accounts.Find(self.dwUserID)!;
        // Gold is checked before the cannon: the first refusal names the 5,000,000 gold needed,
        // and the second, with exactly that much, says that the conditions of entry aren't met.
        Assert.Equal("进入该房间需要5000000金币！", Refusal());
        player.Gold = 5_000_000;
        Assert.Equal("您不符合进场条件！", Refusal());
        // With a multiple of 500 the same player is let in, so both limits include their own
        // value.
        player.GunMultiple = 500;
        Sit(room);

        string Refusal() => room.Ask<CMD_GR_RequestFailure>(164, 3, new CMD_GR_UserSitDown { wTableID = 0xFFFF, wChairID = 0xFFFF }, 103).szDescribeString;
    }

    [Fact]
    public void ASeatIsGivenUpAfterAWhile()
    {
        using var hall = Connect();
        var player = Register(hall, "xiaohai");
        var room = Enter(player, out _);
        Sit(room);
        room.Dispose();
        // The two steps enclose the limit: after 59 seconds the seat still counts, after 61 it is
        // free.
        Server.Step(59);
        Assert.Equal(1, Server.Rooms[0].Players);
        Server.Step(2);
        Assert.Equal(0, Server.Rooms[0].Players);
    }

    [Fact]
    public void ChangingTheTableLeavesOneAndSitsAtAnother()
    {
        using var hall = Connect();
        using var room = Enter(Register(hall, "xiaohai"), out _);
        var table = Sit(room).UserStatus.wTableID;
        // One request brings two status messages: first status 0 for leaving the old table, then
        // the new seat. Ask takes the first and Expect the second.
        Assert.Equal(0, room.Ask<CMD_GR_UserStatus>(164, 10, null, 102).UserStatus.cbUserStatus);
        Assert.NotEqual(table, room.Expect<CMD_GR_UserStatus>(164, 102).UserStatus.wTableID);
    }

    [Fact]
    public void WhereTablesCanBeChosenTheListShowsWhoSitsThere()
    {
        using var hall = Connect();
        var login = Register(hall, "xiaohai");
        // Gold and cannon are raised before the room is entered, as a room can refuse a seat for
        // want of either.
        var player = Server.Accounts.Find(login.dwUserID)!;
        (player.Gold, player.GunMultiple) = (1_000_000, 10_000);
        // The answer holds both the port of the room and the number of users at its tables, which
        // the loop compares with what a seated player sees.
        var list = hall.Ask<tagGamePrianhaScene>(151, 303, new CMD_GP_GetServerForLevel
        {
            dwUserID = login.dwUserID, szPassword = login.szPassword, ServerID = 0xFFFF, wServerLevel = Room.PiranhaTables, cbQueryType = 2,
        }, 104);
        using var room = Enter(login, out _, port: list.wServerPort);
        foreach (var table in Enumerable.Range(0, 5))
        {
            var seat = new CMD_GR_UserSitDown { wTableID = (ushort)table, wChairID = 0xFFFF };
            // A table listed as full must refuse. No seat was taken then, so the stand-up at the
            // end of the loop is skipped.
            if (list.wTableUser[table] == Table.Chairs)
            {
                Assert.Equal("座位已满，请稍后再试！", room.Ask<CMD_GR_RequestFailure>(164, 3, seat, 103).szDescribeString);
                continue;
            }
            room.Ask<CMD_GR_UserStatus>(164, 3, seat, 102);
            room.Ask<CMD_GF_GameStatus>(135, 1, new CMD_GF_GameOption(), 100);
            // The newcomer is no robot, so the robots alone must make up the listed number. The
            // table's number is on both sides to show in a failure.
            Assert.Equal((table, list.wTableUser[table]), (table, Robots()));
            // Ten seconds later the number must be the same: robots neither come nor go in that
            // time.
            Server.Step(10);
            Assert.Equal((table, list.wTableUser[table]), (table, Robots()));
            // The seat must be given back before the next table can be tried.
            room.Ask<CMD_GR_UserStatus>(164, 4, new CMD_GR_UserStandUp { cbForceLeave = 1 }, 102);
        }

        int Robots() => room.Ask<CMD_S_GameStatus>(232, 38, null, 199).bRobot.Count(isRobot => isRobot);
    }

    [Fact]
    public void CannonsAreUnlockedForDiamondsAndWornByTheirOwner()
    {
        using var hall = Connect();
        using var room = Enter(Register(hall, "xiaohai"), out var self);
        Sit(room);
        room.Send(135, 1, new CMD_GF_GameOption());
        // These are the next four multiples that can be unlocked, lowest first.
        Assert.Equal([200, 500, 1000, 2000], room.Expect<CMD_S_UserGunInfo>(232, 170).nNextBulletMul);

        var player = Server.Accounts.Find(self.dwUserID)!;
        var (diamonds, gold) = (player.Diamonds, player.Gold);
        // The upgrade takes the first of them, 200, for 20 diamonds and pays an award in gold.
        // Joining the values in one string shows all of them if one is wrong.
        var upgrade = room.Ask<CMD_S_GunLvlResult>(232, 22, null, 120);
        Assert.Equal($"result 0, multiple 200, diamonds {diamonds - 20}, gold {gold + upgrade.nLvlUpAward}",
            $"result {upgrade.nResult}, multiple {upgrade.nGunMul}, diamonds {upgrade.nIngot}, gold {player.Gold}");
        // The list has moved on by one: 200 is unlocked, so 500 is next.
        Assert.Equal(500, room.Expect<CMD_S_UserGunInfo>(232, 170).nNextBulletMul[0]);
        player.Diamonds = 10;
        // Ten diamonds are too few. The tuple is evaluated from left to right, so the multiple is
        // read after the refusal and must still be 200.
        Assert.Equal((1, 200), (room.Ask<CMD_S_GunLvlResult>(232, 22, null, 120).nResult, player.GunMultiple));

        // Neither of these two requests may be answered with 207: the Ask below would read that
        // answer first and find another value than 128.
        room.Send(232, 43, new CMD_C_Equip { cbEquipType = 1, i64EquipValue = 2048 });
        room.Send(232, 43, new CMD_C_Equip { cbEquipType = 3, i64EquipValue = 14 });
        Assert.Equal(128, room.Ask<CMD_S_EquipCannon>(232, 43, new CMD_C_Equip { cbEquipType = 1, i64EquipValue = 128 }, 207).i64EquipValue);

        // Gold is emptied behind the table's back. The table notices and offers relief, and as the
        // player starts from 0, the relief must equal all the gold afterwards.
        player.Gold = 0;
        room.Expect<CMD_S_BaseEnsureReach>(232, 186);
        var relief = room.Ask<CMD_S_BaseEnsure>(232, 30, null, 185).nBaseEnasure;
        Assert.Equal(relief, player.Gold);
    }

    [Fact]
    public void ARoomRefusesPlayersWhoHaveNotLoggedOn()
    {
        using var hall = Connect();
        var player = Register(hall, "xiaohai");
        using var room = Connect(Server.Rooms[0].Port);
        // No dynamic password is sent. This refusal is message 101, unlike 103 for a player who is
        // seated in another room.
        var failure = room.Ask<CMD_GR_LogonFailure>(133, 2, new CMD_GR_LogonMobile { dwUserID = player.dwUserID }, 101);
        Assert.Equal("登录已失效，请重新登录！", failure.szDescribeString);
    }

    /// <summary>Compares bonuses of levels, skills, equipment and runes with the numbers that their descriptions promise.</summary>
    [Theory]
    [InlineData("", 0, 1.0)]
    [InlineData("vip xiaohai 3", 0, 1.0)]
    [InlineData("vip xiaohai 8", 0, 1.01)]
    [InlineData("wear 1 1", 0, 1.05)] // for every fish
    [InlineData("wear 1 128", 0, 1.0)] // only for super fish
    [InlineData("wear 1 128", 21, 1.08)]
    [InlineData("wear 2 1", 0, 1.01)]
    [InlineData("wear 2 1", 18, 1.025)] // a higher bonus for big fish
    [InlineData("skill 113", 0, 2.0)]
    [InlineData("skill 112", 0, 1.02)]
    [InlineData("rune 1", 0, 1.027)] // only for small fish
    [InlineData("rune 1", 34, 1.0)]
    [InlineData("rune 2", 34, 1.0225)] // only for bosses
    [InlineData("rune 2", 21, 1.0)]
    public void BonusesRaiseTheChanceToCatch(string wears, int kind, double times)
    {
        using var hall = Connect();
        using var room = Enter(Register(hall, "xiaohai"), out _);
        Sit(room);
        room.Ask<CMD_GF_GameStatus>(135, 1, new CMD_GF_GameOption(), 100);
        // The first word chooses the way: "skill 113" uses property 113 through the client, "rune
        // 2" puts on rune 2, and the rest are console commands. The empty string is the plain case
        // without a bonus.
        if (wears.StartsWith("skill")) room.Ask<CMD_S_UserPropertyStart>(232, 23, new CMD_C_Uer_Property { nPropertyID = int.Parse(wears[6..]) }, 171);
        else if (wears.StartsWith("rune")) WearRune(int.Parse(wears[5..]));
        else Server.Execute(wears);
        // Nobody else has entered, so the first table with a player is the one where this player
        // sits.
        var table = (FishingTable)Server.Rooms[0].Tables.First(table => table.Players.Any()).Game;
        var fish = Species.Of(kind);
        // Without bonuses the chance is PaysBack divided by the fish's worth, so that dear fish
        // are caught less often. The bonus multiplies this, and nine decimals must agree.
        Assert.Equal(FishingTable.PaysBack / fish.Worth * times, table.Chance(table.FirstChair, fish, 100), 9);
    }

    /// <summary>Gives the player a rune of the highest level and puts it on.</summary>
    private Player WearRune(int rune)
    {
        // This finds the player by the seat, so somebody must sit in the first room before a rune
        // can be worn.
        var player = Server.Rooms[0].Tables.First(table => table.Players.Any()).Players.First().Player;
        // The sum of all steps is what it takes to climb from nothing to the highest level.
        player.Glory.AddRuneFragments(rune, GloryRune.Steps.Sum(step => step));
        // Worn runes are bits, and rune 2 is the value 4. Setting the bit with "or" keeps the
        // runes already worn, so several calls add up.
        player.Glory.Runes |= 1L << rune;
        return player;
    }

    [Fact]
    public void RunesBringGoldPointsAndLongerFrost()
    {
        using var hall = Connect();
        using var room = Enter(Register(hall, "xiaohai"), out _);
        Sit(room);
        room.Ask<CMD_GF_GameStatus>(135, 1, new CMD_GF_GameOption(), 100);
        Server.Execute("fish 21");
        Server.Execute("catch 21");
        // The catch without runes is the measure for the one below, so it must come before the
        // runes are put on.
        Assert.Equal(120_000, room.Expect<CMD_S_CatchFish>(232, 104).fish_score);
        WearRune((int)RunePower.Gold);
        WearRune((int)RunePower.Freeze);
        var player = WearRune((int)RunePower.Points);
        // Taken after the plain catch, so the difference below covers the second catch alone.
        var points = player.FishPoints;
        Server.Execute("fish 21");
        Server.Execute("catch 21");
        // The rune of gold adds 4.5 %: 120,000 × 1.045 = 125,400. Points are counted from this
        // raised amount, 125,400 × 1.135 = 142,329.
        Assert.Equal(125_400, room.Expect<CMD_S_CatchFish>(232, 104).fish_score);
        Assert.Equal(125_400 * 1.135, player.FishPoints - points);
        Assert.Equal(12, room.Ask<CMD_S_UserPropertyStart>(232, 23, new CMD_C_Uer_Property { nPropertyID = Goods.Freeze.Item }, 171).nTimes);
    }

    /// <summary>Plays the same game twice, the second time with the rune.</summary>
    [Theory]
    [InlineData(RunePower.Torpedoes, 1.09)]
    [InlineData(RunePower.Experience, 1.27)]
    [InlineData(RunePower.Tides, 1.072)]
    [InlineData(RunePower.Gods, 1.225)]
    public void ARuneRaisesRewardsByWhatItPromises(RunePower power, double times)
    {
        // Both games start from a new server with the same clock and seed, so the rune is the
        // intended difference between them.
        var plain = Evening(false);
        // The tolerance leaves room for rounding to whole numbers: for 1.09, a quotient from 1.08
        // to 1.10 passes.
        Assert.InRange(Evening(true) / plain, times - 0.01, times + 0.01);

        double Evening(bool worn)
        {
            Server.Dispose();
            // The new server replaces the shared one, because Connect, Enter and WearRune work on
            // it.
            Server = Start(new() { Clock = new SteppedClock(new(2026, 1, 5)), Seed = 5 });
            using var hall = Connect();
            using var room = Enter(Register(hall, "xiaohai"), out _);
            Sit(room);
            room.Ask<CMD_GF_GameStatus>(135, 1, new CMD_GF_GameOption(), 100);
            var player = Server.Rooms[0].Tables.First(table => table.Players.Any()).Players.First().Player;
            if (worn) WearRune((int)power);
            // Torpedoes and gods return their own measure here. Tides only starts a tide and goes
            // on to the catch below, as Experience does without a case.
            switch (power)
            {
                case RunePower.Torpedoes:
                    player.Bag[Goods.NuclearTorpedo.Item] = 1;
                    return room.Ask<CMD_S_UserFireTorpedo>(232, 26, null, 140).nTorpedoGold;
                case RunePower.Gods:
                    Server.Execute("beside 6");
                    return room.Ask<CMD_S_SeaFishStart>(232, 25, new CMD_C_Uer_Property { nFishId = 76 }, 166).nTimes;
                case RunePower.Tides:
                    Server.Execute("tide 1");
                    break;
            }
            Server.Execute("fish 21");
            Server.Execute("catch 21");
            // The account is new, so its whole experience comes from this game and needs no
            // earlier value to subtract.
            return power == RunePower.Tides ? room.Expect<CMD_S_CatchFish>(232, 104).fish_score : player.Experience;
        }
    }

    /// <summary>A table may have staked the gold that the hall still counts.</summary>
    [Fact]
    public void WhoSitsAtATableCantUseTheBank()
    {
        using var hall = Connect();
        var player = Register(hall, "xiaohai");
        var account = Server.Accounts.Find(player.dwUserID)!;
        (account.Bank, account.BankPasswordHash) = (1_000, Secret.Hash(Password));
        // The seat must be taken before the bank is asked, since it is the reason for both
        // refusals.
        using var room = Enter(player, out _);
        Sit(room);
        var before = account.Gold;
        hall.Ask<CMD_GP_UserInsureFailure>(201, 161, new CMD_GP_UserSaveScore { dwUserID = player.dwUserID, lSaveScore = 100 }, 167);
        // The right bank password is sent, so it can't be the cause of the refusal.
        hall.Ask<CMD_GP_UserInsureFailure>(201, 162, new CMD_GP_UserTakeScore { dwUserID = player.dwUserID, lTakeScore = 100, szPassword = Password }, 167);
        Assert.Equal($"gold {before}, bank 1000", $"gold {account.Gold}, bank {account.Bank}");
    }

    /// <summary>The rune only works now and then, and never multiplies by more than its level.</summary>
    [Fact]
    public void TheRuneOfRageMultipliesWhatIsCaughtInRage()
    {
        using var hall = Connect();
        using var room = Enter(Register(hall, "xiaohai"), out _);
        Sit(room);
        room.Ask<CMD_GF_GameStatus>(135, 1, new CMD_GF_GameOption(), 100);
        WearRune((int)RunePower.Rage);
        // Wearing the rune isn't enough: until rage is used, all 300 catches pay the plain
        // 120,000, which is factor 1.
        Assert.Equal([1L], Times());
        room.Ask<CMD_S_UserPropertyStart>(232, 23, new CMD_C_Uer_Property { nPropertyID = Goods.Rage.Item }, 171);
        var times = Times();
        // More than one factor shows that the rune works in some catches and not in others. The
        // factors are sorted, so the last is the highest.
        Assert.True(times.Length > 1);
        Assert.InRange(times[^1], 2, 1 + GloryRune.Levels);

        // Turns 300 catches into their different factors: 360,000 / 120,000 gives 3. The division
        // is between whole numbers, so a fraction would be cut off.
        long[] Times() => [.. Enumerable.Range(0, 300).Select(_ =>
        {
            Server.Execute("fish 21");
            Server.Execute("catch 21");
            return room.Expect<CMD_S_CatchFish>(232, 104).fish_score / 120_000;
        }).Distinct().Order()];
    }

    [Fact]
    public void In3DRoomsBossesPayTheirWorthAndFullStarsBringOneDraw()
    {
        using var hall = Connect();
        using var room = Enter(Register(hall, "xiaohai"), out _, level: 6000);
        Sit(room);
        room.Ask<CMD_GF_GameStatus>(135, 1, new CMD_GF_GameOption(), 100);
        Server.Execute("fish 93");
        Server.Execute("catch 93");
        Assert.Equal(520_000, room.Expect<CMD_S_CatchFish>(232, 104).fish_score);
        // This command fills the stars. The first draw uses them up, so the second one, without
        // new stars, must fail.
        Server.Execute("energy");
        Assert.True(room.Ask<CMD_S_OpenRedPackage>(232, 16, null, 169)._isSuccess);
        Assert.False(room.Ask<CMD_S_OpenRedPackage>(232, 16, null, 169)._isSuccess);
    }

    [Fact]
    public void In3DRoomsGodsDropTorpedoesAndTheSuperBossStays()
    {
        using var hall = Connect();
        var player = Register(hall, "xiaohai");
        using var room = Enter(player, out _, level: 7000);
        Sit(room);
        room.Send(135, 1, new CMD_GF_GameOption());
        // Until collects what arrives up to message 200, the end of the table's greeting. Last
        // takes the latest configuration if there are several.
        var config = new Told(room.Until(232, 200)).Of<CMD_S_GameConfig>(100).Last();
        // The array can be longer than the number of valid entries, so it is cut to that number.
        Assert.Equal([1, 2, 5, 10], config.game_multiple[..config.game_multiple_number]);
        Assert.Equal((20, 120), (config.fish_multiple[69], config.dFishMaxMultiple[69]));

        var torpedoes = Server.Accounts.Find(player.dwUserID)!.Bag[Goods.GoldTorpedo.Item];
        // Not every catch drops a golden torpedo, so the loop goes on until one does. Only that
        // last catch can then have changed the number in the bag.
        CMD_S_CatchFish god;
        do
        {
            Server.Execute("fish 93");
            Server.Execute("catch 93");
            god = room.Expect<CMD_S_CatchFish>(232, 104);
        }
        while (god.nGoodID != Goods.GoldTorpedo.ID);
        Assert.Equal(torpedoes + god.nPropertyCount, Server.Accounts.Find(player.dwUserID)!.Bag[Goods.GoldTorpedo.Item]);

        // One fish is put in and caught twice. The same fish number in both answers shows that the
        // first catch didn't remove it.
        Server.Execute("fish 51");
        Server.Execute("catch 51");
        Server.Execute("catch 51");
        var first = room.Expect<CMD_S_CatchFish>(232, 104);
        var second = room.Expect<CMD_S_CatchFish>(232, 104);
        Assert.Equal($"kind 51 for 100000, then fish {first.fish_id} again", $"kind {first.fish_kind} for {first.fish_score}, then fish {second.fish_id} again");
    }

    [Fact]
    public void FreeFireCostsNothingAndUnusedTimeIsKept()
    {
        using var hall = Connect();
        var player = Register(hall, "xiaohai");
        var account = Server.Accounts.Find(player.dwUserID)!;
        // The ten free seconds are given before the player sits down, and the table reports them
        // in its greeting.
        Server.Execute("free xiaohai 10");
        using var room = Enter(player, out _, level: 6000);
        Sit(room);
        room.Send(135, 1, new CMD_GF_GameOption());
        Assert.Equal(10, room.Expect<CMD_S_AutoFire>(232, 195).nFreeAutoTime);
        var gold = account.Gold;
        room.Send(232, 2, new CMD_C_UserFire { bullet_mulriple = 1, game_mulriple = 1, wBulletCount = 1 });
        // 80 steps of 0.05 make four seconds of fire.
        for (var i = 0; i < 80; i++) Server.Step(0.05);
        // An empty request switches the fire off, and the answer confirms it with 0. What is left
        // goes back to the account.
        Assert.Equal(0, room.Ask<CMD_S_AutoFire>(232, 36, new CMD_C_AutoFire(), 195).bOnOff);
        Assert.Equal(gold, account.Gold);
        // The range leaves out 10 and 0: some time must have been used, and some kept.
        Assert.InRange(account.FreeFire, 1, 9);
    }

    /// <summary>A lost connection changes nothing at the table, and new players see all fish that the others can catch.</summary>
    [Fact]
    public void NewPlayersSeeEverythingAtTheTable()
    {
        Server.Dispose();
        Server = Start(new() { Clock = new SteppedClock(new(2026, 1, 5)), Seed = 5 });
        using var hall = Connect();
        var player = Register(hall, "xiaohai");
        // ComeBack assigns a new connection to this variable, which C# forbids for one declared
        // with using. It is therefore closed by hand at the end.
        var room = Enter(player, out _);
        Sit(room);
        // The names around the table are kept to show later that the same neighbours sit there
        // after a reconnection.
        var neighbours = Ready().Of<CMD_S_GameStatus>(101).Single().szNickName;

        var called = room.Ask<CMD_S_UserPropertyStart>(232, 23, new CMD_C_Uer_Property { nPropertyID = 111 }, 171);
        Pass(7);
        var told = ComeBack();
        Assert.Equal(neighbours, told.Of<CMD_S_GameStatus>(101).Single().szNickName);
        // The called fish is found by its number in the greeting. Its path must begin with the
        // same two numbers, which the two messages hold in opposite order.
        var way = told.Of<CMD_S_FishTrace>(122).Single(fish => fish.fish_id == called.nFishID);
        Assert.Equal([called.Path[1], called.Path[0]], way.init_pos1[..2]);

        Server.Execute("fish 34");
        var boss = room.Expect<CMD_S_FishBossTrace>(232, 150);
        // About 22.8 seconds, by which time the boss has left its first path for the second.
        Pass(500.0 / 24 + 2);
        var back = ComeBack().Of<CMD_S_FishBossTrace>(150).Single(fish => fish.fish_id == boss.fish_id);
        // What was announced as the second path must now be sent as the first, or a newcomer would
        // see the boss in the wrong place. The arrays are cut to their counts.
        Assert.Equal(boss.init_pos2[..boss.init_count2], back.init_pos1[..back.init_count1]);
        Assert.NotEqual((boss.path_type_, boss.path_id_), (back.path_type_, back.path_id_));

        Server.Execute("tide 1");
        // No time has passed since the tide began, so the newcomer is told 0.
        Assert.Equal(0u, ComeBack().Of<CMD_S_FishArrayInfo>(113).Single().passTime);
        // Ten seconds later the greeting lists two stages with their remaining time, in
        // milliseconds, which is rounded to whole seconds to absorb the small steps.
        Pass(4 + 5 + 1);
        Assert.Equal([(1, 6), (2, 1)], ComeBack().Of<CMD_S_SceneStage>(198).Select(stage => (stage.nStageIndex, (int)Math.Round(stage.nTimeSpan / 1000.0)))
            .ToArray());

        Server.Execute("beside 6");
        var god = room.Ask<CMD_S_SeaFishStart>(232, 25, new CMD_C_Uer_Property { nFishId = 76 }, 166);
        Pass(20);
        var still = ComeBack().Of<CMD_S_SeaFishStart>(166).Single();
        // It is the same god, with its remaining time rather than a fresh start, and returning to
        // the table changes no diamonds.
        Assert.Equal($"god {god.nFishID}, 40 seconds left, diamonds 0", $"god {still.nFishID}, {still.nTimes} seconds left, diamonds {still.nChangeIngot}");
        room.Dispose();

        void Pass(double seconds)
        {
            // Time passes in small steps rather than one jump; 7 seconds are about 140 of them.
            for (; seconds > 0; seconds -= 0.05) Server.Step(0.05);
        }

        Told Ready()
        {
            // The greeting must be requested after sitting down or coming back. It is read to its
            // last message, so that tests can search it as a whole.
            room.Send(135, 1, new CMD_GF_GameOption());
            return new(room.Until(232, 200));
        }

        Told ComeBack()
        {
            // The old connection must go first. Entering with the same account then gives back the
            // reserved seat, so Sit isn't called.
            room.Dispose();
            room = Enter(player, out _);
            return Ready();
        }
    }

    /// <summary>Two players see each other's cannons. While one is away, the robots play on, and one of them takes the chair that is given up.</summary>
    [Fact]
    public void PlayersComeAndGoAtOneTable()
    {
        Server.Dispose();
        Server = Start(new() { Clock = new SteppedClock(new(2026, 1, 5)), Seed = 5 });
        using var hall = Connect();
        var (first, second) = (Register(hall, "xiaohai"), Register(hall, "ahai"));
        // The stake is set before entering, so that the cannon shown to the first player must have
        // it.
        Server.Accounts.Find(second.dwUserID)!.LastStake = 50;
        using var one = Enter(first, out _);
        Sit(one);
        one.Ask<CMD_GF_GameStatus>(135, 1, new CMD_GF_GameOption(), 100);
        using var two = Enter(second, out _);
        var chair = Sit(two).UserStatus.wChairID;
        two.Send(135, 1, new CMD_GF_GameOption());
        // The first player gets this message once the second is ready. It must name the second
        // player's chair and stake.
        var cannon = one.Expect<CMD_S_GameUserInfo>(232, 130);
        Assert.Equal((chair, 50), (cannon.chairId, cannon.nDefBulletMul));

        one.Dispose();
        var away = Server.Accounts.Find(first.dwUserID)!;
        // The server notices the closed connection in real time, not in game time, so the test
        // waits for it. The seat itself must still exist, or Seat would be null.
        Assert.True(SpinWait.SpinUntil(() => away.Seat!.Connection == null, TimeSpan.FromSeconds(40)));
        HashSet<int> fish = [];
        var isCaught = false;
        for (var seconds = 0; !isCaught && seconds < 50; seconds++)
        {
            var told = Second();
            // A second's messages contain just the fish that appeared in it, so the numbers are
            // gathered over the whole loop.
            fish.UnionWith(told.Of<CMD_S_FishTrace>(101).Select(trace => trace.fish_id));
            // The second player never fires and the first is away, so these shots come from
            // robots. The remaining client reports hits for them, under the chair of the shooter.
            foreach (var shot in told.Of<CMD_S_UserFire>(103))
                two.Send(232, 3, new CMD_C_CatchFish { chair_id = shot.chair_id, bullet_mulriple = shot.bullet_mulriple, fishs_Id = [.. fish.TakeLast(10)] });
            // The hits are sent after this second's messages were read, so a catch shows up in a
            // later round.
            isCaught = told.Of<CMD_S_CatchFish>(104).Any();
        }
        Assert.True(isCaught);

        // The seat of the player who stays away is given up, and a robot takes it.
        CMD_S_UserEnterTable? guest = null;
        // At most 80 seconds are played. SingleOrDefault gives null for a second without arrivals
        // and throws if two arrive in the same one.
        for (var seconds = 0; guest == null && seconds < 80; seconds++) guest = Second().Of<CMD_S_UserEnterTable>(204).SingleOrDefault();
        Assert.True(guest is { bRobot: true });

        Told Second()
        {
            // 20 steps of 0.05 make one second. The status request then serves as a marker:
            // whatever arrives before its answer, 199, belongs to this round, so nothing has to be
            // waited for.
            for (var i = 0; i < 20; i++) Server.Step(0.05);
            two.Send(232, 38);
            return new(two.Until(232, 199));
        }
    }
}
