/*
 * Checks the four seats of the table: who sits where, what coins, points and cannon each shows,
 * and what changes when players come, leave or reconnect. Each test builds its own ShootingSea,
 * sends the messages a server or a button would cause, or calls the seat directly, and then reads
 * m_SeatData, the shown text or the account. HallDataMgr and AppConst keep static state between
 * tests, so tests that change a value which ShootingSea.Dispose doesn't reset set it before use or
 * put it back at the end. Unless a test says otherwise, the player sits in chair 2, with a robot
 * in chair 3, another player in chair 0 and chair 1 free.
 */
using Client.Boot;
using Client.Fishing.GameFishRedPackage;
using Client.Framework;
using Client.Hall;
using ClientTests.Fish;
using Engine;
using static Protocol.CMD_FishRedPacketServer;
using static Protocol.CMD_GR_USER;

namespace ClientTests.Shooting;

public sealed class SeatTests
{
    /// <summary>
    /// The array gives the place for each chair. Players in chairs 0 and 1 see the table turned,
    /// with place = 3 - chair, so chair 0 gets place 3; for chairs 2 and 3 the place is the chair.
    /// Places 2 and 3 are the lower ones.
    /// </summary>
    [Theory]
    [InlineData(0, new[] { 3, 2, 1, 0 })]
    [InlineData(1, new[] { 3, 2, 1, 0 })]
    [InlineData(2, new[] { 0, 1, 2, 3 })]
    [InlineData(3, new[] { 0, 1, 2, 3 })]
    public void TheOwnSeatIsAlwaysBelow(ushort chair, int[] places)
    {
        using var sea = new ShootingSea(chair);
        for (var other = 0; other < 4; other++)
        {
            var data = sea.Seats.m_listSeat[places[other]].m_SeatData;
            // The free chair is compared too: its user id is 0 and it is no robot.
            Assert.Equal((sea.Status.dwUserID[other], other == sea.Robot), (data.m_nPlayerId, data.bRobot));
        }
        Assert.True(sea.Own is { IsOwn: true, Place: 2 or 3 });
    }

    [Fact]
    public void MoneyKeepsAllItsDigits()
    {
        using var sea = new ShootingSea();
        // Five billion doesn't fit into 32 bits, signed or unsigned. The amount is added to the
        // 1000 that every seat starts with, and the account must follow the seat.
        MsgCenter.Send(new MsgTowInt64(32219, sea.Own.Place, 5_000_000_000));
        Assert.Equal(5_000_001_000, sea.Own.m_SeatData.m_nCoinNum);
        Assert.Equal(5_000_001_000, HallDataMgr.Instance.m_accountData.m_UserScore);
        // There is no place 9. Nothing is asserted; the test passes as long as Send doesn't throw.
        MsgCenter.Send(new MsgTowInt64(32219, 9, 1));
    }

    /// <summary>The server tells the points of others in a match only with their catches.</summary>
    [Fact]
    public void ANeighbourKeepsHisPointsWhenTheTableIsLoadedAgain()
    {
        using var sea = new ShootingSea();
        // First finds a neighbour because the own seat is excluded. Only this seat's data object
        // is used from here on, with different users put into it.
        var seat = sea.Seats.m_listSeat.First(seat => !seat.IsOwn).m_SeatData;
        SitDown(71);
        seat.i64MatchScore = 1940;
        SitDown(71);
        Assert.Equal(1940, seat.i64MatchScore);
        SitDown(72);
        Assert.Equal(0, seat.i64MatchScore);

        // Whoever leaves the table and comes back begins anew.
        seat.i64MatchScore = 1940;
        // Leaving must forget the points even though the same user 72 returns, unlike loading the
        // table again with nobody leaving.
        sea.Seats.UserExit(new MsgUInt(0, 72));
        SitDown(72);
        Assert.Equal(0, seat.i64MatchScore);

        void SitDown(uint user)
        {
            // Between them, Reset and Init have to keep the points for the same dwUserID and set
            // them to zero for another one.
            seat.Reset();
            seat.Init(new UserData(new tagMobileSmallUserInfo { dwUserID = user }), 1);
        }
    }

    /// <summary>The 2D room has no button for three barrels, but scripts can send the message.</summary>
    [Fact]
    public void AMessageGivesTheOwnCannonThreeBarrelsAndTakesThemBack()
    {
        using var sea = new ShootingSea();
        // The message carries nothing but its number, so it can't name a seat and applies to the
        // own one.
        MsgCenter.Send(new MsgBase(32148));
        Assert.Equal(3, sea.Own.m_SeatData.wBulletCount);
        MsgCenter.Send(new MsgBase(32149));
        Assert.Equal(1, sea.Own.m_SeatData.wBulletCount);
    }

    [Fact]
    public void WhatIsWonIsCountedWhenItsCoinsHaveArrived()
    {
        using var sea = new ShootingSea();
        FishDataMgrRedpackage.Instance.m_gameConfig!.exchange_ratio_userscore = 1;
        var text = sea.Own.Object.FindBelow("Text_SeatCoin$3")!.GetComponent<Text>()!;
        Win(500);
        // The balance has already risen here, but the text must stay at 1000 until the coins
        // arrive, which happens within the next 1.5.
        Sea.Play(1.5);
        Assert.Equal("1000", text.Value);
        Sea.Play(1.5);
        Assert.Equal("1500", text.Value);

        // A player who sits down again sees the whole balance at once: coins that were still flying are counted once.
        Win(200);
        sea.Own.OnUserEnter(ismy: true, isReset: true);
        Sea.Play(3);
        Assert.Equal("1700", text.Value);
        // Sitting down again must not switch the waiting off: after 1 the text may not show 1800
        // yet.
        Win(100);
        Sea.Play(1);
        Assert.Equal("1700", text.Value);

        void Win(long coins)
        {
            // Await comes before the balance message so that the seat already knows which part of
            // the new balance to hold back from the text.
            sea.Own.Await(coins);
            MsgCenter.Send(new MsgTowInt64(32219, sea.Own.Place, coins));
        }
    }

    /// <summary>
    /// With bAllScore 1 the amount is the whole new balance, but a zero is ignored and 1500 stays.
    /// With 0 the shown gold doesn't change, and 96,000 adds 6 to m_TodayPayCurrency.
    /// </summary>
    [Theory]
    [InlineData(1, 700_000, 700_000, 0)]
    [InlineData(1, 0, 1500, 0)]
    [InlineData(0, 96_000, 1500, 6)]
    public void TheSeatShowsGoldThatIsBroughtToTheTable(byte all, long amount, long shown, long paid)
    {
        using var sea = new ShootingSea();
        var account = HallDataMgr.Instance.m_accountData;
        (account.m_TodayPayCurrency, account.m_FirstPay) = (0, 0);
        sea.Own.m_SeatData.m_nCoinNum = 1500;
        // The same message goes to the own chair, another player's and one that doesn't exist.
        // Only the first may count: if all did, the last case would give 18 instead of 6.
        foreach (var chair in new[] { sea.Own.m_SeatData.m_nChairId, 0, 9 })
            RoomMessages.ScoreExchanged.Send(new() { chair_id = (ushort)chair, exchange_fish_score = amount, bAllScore = all });
        Assert.Equal((shown, paid), (sea.Own.m_SeatData.m_nCoinNum, account.m_TodayPayCurrency));
    }

    /// <summary>Another player's expired equipment doesn't affect ours, and an expired cannon is taken off.</summary>
    [Theory]
    [InlineData(1, 2, 2 | 8, 8)]
    [InlineData(1, 3, 2 | 8, 2 | 8)]
    [InlineData(1, 2, 8, 8)]
    public void OnlyTheOwnExpiryTakesSomethingAway(byte type, ushort chair, long owned, long left)
    {
        using var sea = new ShootingSea();
        var account = HallDataMgr.Instance.m_accountData;
        account.i64CannonData = owned;
        MsgCenter.Send(new Msg<CMD_S_EquipCannon>(32067, new() { bEquip = true, cbEquipType = type, wChairID = chair, i64EquipValue = 2 }));
        // A cannon of type 1 gets the id 3000 + its value.
        Assert.Equal(3002, sea.Seats.m_listSeat[chair].m_SeatData.connonId);
        MsgCenter.Send(new Msg<CMD_S_ReachEquipValid>(32068, new() { wChairID = chair, cbEquipType = type, i64EquipValue = 2, wVipCannonValue = 12 }));
        Assert.Equal(left, account.i64CannonData);
        // The seat's cannon changes for either chair, because everyone at the table sees it; only
        // the account depends on whose equipment expired. The wVipCannonValue of 12 comes out as
        // id 22.
        Assert.Equal(22, sea.Seats.m_listSeat[chair].m_SeatData.connonId);
    }

    /// <summary>A new VIP level brings its cannon; any other purchase leaves the one that the player has chosen.</summary>
    [Fact]
    public void OnlyANewLevelChangesTheCannon()
    {
        using var sea = new ShootingSea();
        var account = HallDataMgr.Instance.m_accountData;
        account.m_MemberOrder = 7;
        MsgCenter.Send(new MsgBase(32058));
        Assert.Equal(7, sea.Own.m_SeatData.connonId);
        // For type 3 the value itself is the cannon id. The level is still 7 when 32058 is sent
        // again, so the chosen cannon 3 must stay.
        MsgCenter.Send(new Msg<CMD_S_EquipCannon>(32067, new() { bEquip = true, cbEquipType = 3, wChairID = 2, i64EquipValue = 3 }));
        MsgCenter.Send(new MsgBase(32058));
        Assert.Equal(3, sea.Own.m_SeatData.connonId);
        // The account outlives the test and Dispose doesn't reset this level.
        account.m_MemberOrder = 0;
    }

    /// <summary>A win that was still rolling when its player left doesn't go to the next player in that seat.</summary>
    [Fact]
    public void ARollEndsWithItsPlayer()
    {
        using var sea = new ShootingSea(2);
        sea.Sea.Listen(32119);
        // The roll starts at place 0, where user 100 sits, and that player leaves before it ends.
        sea.Seats.OpenSeatRoll(0, [0, 0, 5, 0], 50);
        sea.Seats.UserExit(new MsgUInt(0, 100));
        // UserEnter gets only the user's id, so the chair and name must be in the dictionary
        // before the message.
        HallDataMgr.Instance.m_dicMobileUserInfo[200] = new UserData(new Protocol.CMD_GR_USER.tagMobileSmallUserInfo { dwUserID = 200, wChairID = 0 });
        sea.Seats.UserEnter(new MsgUInt(0, 200));
        // A roll that survived the change of players would send 32119 during this time.
        Sea.Play(12);
        Assert.Empty(sea.Sea.Heard);
    }

    [Fact]
    public void AnothersTorpedoLeavesTheOwnChoice()
    {
        using var sea = new ShootingSea(2);
        // The prepared torpedo is static, so it is given a known value first and put back to -1 at
        // the end. Chair 0 fires 103, which must not replace it.
        AppConst.boomPrepareId = 100;
        MsgCenter.Send(new Msg<CMD_S_UserFireTorpedo>(32014, new() { chairId = 0, nPropertyID = 103 }));
        Assert.Equal(100, AppConst.boomPrepareId);
        AppConst.boomPrepareId = -1;
    }

    [Fact]
    public void APlayerComesAndGoes()
    {
        using var sea = new ShootingSea(2);
        sea.Sea.Listen(32007, 32110);
        var free = sea.Seats.m_listSeat[1];
        Assert.False(free.Enabled);
        // Taken while the seat is empty, so the comparison at the end finds anything that the
        // player leaves behind.
        var look = Look.At(free.Object);
        HallDataMgr.Instance.m_dicMobileUserInfo[200] = new UserData(new Protocol.CMD_GR_USER.tagMobileSmallUserInfo
        {
            dwUserID = 200, wChairID = 1, cbMemberOrder = 7, szNickName = "阿海",
        });
        // The second, repeated arrival must change nothing; Single below fails if the crown is
        // announced twice.
        for (var twice = 0; twice < 2; twice++) sea.Seats.UserEnter(new MsgUInt(0, 200));
        Assert.Equal("player 200, 阿海, cannon 7", $"player {free.m_SeatData.m_nPlayerId}, {free.m_SeatData.m_sPlayerName}, cannon {free.m_SeatData.connonId}");
        Assert.Empty(sea.Sea.Heard);
        Sea.Play(2.1);
        var crown = (Msg<int, int>)Assert.Single(sea.Sea.Heard);
        Assert.Equal((1, 7), (crown.value1, crown.value2));

        sea.Seats.UserExit(new MsgUInt(0, 200));
        Assert.False(free.Enabled);
        Assert.Equal(0u, free.m_SeatData.m_nPlayerId);
        Assert.Equal(look, Look.At(free.Object));
    }

    /// <summary>After a lost connection, players, coins and robots are those that the server names.</summary>
    [Fact]
    public void TheWholeTableIsRefreshed()
    {
        using var sea = new ShootingSea();
        // Sends the status that filled the table at first, with chair 0 emptied, user 500 in the
        // free chair 1 and new values for the robot. Seats must be cleared as well as filled.
        sea.Status._nFish_Score[3] = 77;
        sea.Status.nLastBulletMul[3] = 100;
        (sea.Status.dwUserID[0], sea.Status.dwUserID[1]) = (0, 500);
        MsgCenter.Send(new Msg<CMD_S_GameStatus>(32082, sea.Status));
        Assert.Equal([0u, 500, ShootingSea.Me, 103], sea.Seats.m_listSeat.Select(seat => seat.m_SeatData.m_nPlayerId));
        var robot = sea.Seats.m_listSeat[3].m_SeatData;
        Assert.Equal("robot True, gold 77, multiple 100", $"robot {robot.bRobot}, gold {robot.m_nCoinNum}, multiple {robot.m_nBullentMultiple}");
    }

    /// <summary>
    /// The multiples are 1, 10 and 100 and the player begins at 10. One step up gives 100, a second
    /// wraps round to 1; two steps down wrap from 1 to 100. FireType follows the multiple through
    /// bullet_avatar, so 100 goes with 3.
    /// </summary>
    [Theory]
    [InlineData(1, 100, 3)]
    [InlineData(2, 1, 1)]
    [InlineData(-1, 1, 1)]
    [InlineData(-2, 100, 3)]
    public void TheMultiplesGoRound(int steps, int multiple, int barrels)
    {
        using var sea = new ShootingSea();
        for (var i = 0; i < Math.Abs(steps); i++) sea.Own.OnBtnClickAddMinus(Math.Sign(steps));
        Assert.Equal((multiple, barrels), (sea.Own.m_SeatData.m_nBullentMultiple, sea.Own.m_SeatData.FireType));
    }

    /// <summary>The player begins with a multiple of 10, and may have chosen a higher one before it is unlocked.</summary>
    [Theory]
    [InlineData(0, 100, 100)]
    [InlineData(1, 10, 100)]
    public void ABetterCannonNeverStakesLess(int steps, int unlocked, int multiple)
    {
        using var sea = new ShootingSea();
        sea.Own.OnBtnClickAddMinus(steps);
        MsgCenter.Send(new Msg<CMD_S_UserGunInfo>(32020, new() { nUserMaxBulletMul = unlocked }));
        // The limit becomes whatever the message says, but the multiple only ever rises to it: 10
        // goes up to 100, while a chosen 100 stays although the limit is 10.
        Assert.Equal((unlocked, multiple), (sea.Own.m_SeatData.m_nBullentSelectMax, sea.Own.m_SeatData.m_nBullentMultiple));
    }
}
