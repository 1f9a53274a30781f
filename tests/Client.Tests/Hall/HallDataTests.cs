/*
 * Checks the player's data in the hall: how seats are shown, which server is chosen, and how
 * awards and scores are booked. Most tests work on a HallDataMgr of their own. The last uses the
 * shared instance and sets the current room, because UserData reads both from there.
 */
using Client.Hall;
using Client.Tables;
using Protocol;
using static Protocol.CMD_GR_USER;
using static Protocol.CMD_Server_List;

namespace ClientTests.Hall;

public sealed class HallDataTests
{
    private readonly HallDataMgr _data = new();

    /// <summary>
    /// Players in chairs 0 and 1 see the table turned round: chair 1 is shown at 3 - 1 = 2. Places
    /// 2 and 3 turn by 30 degrees, 0 and 1 by 330. With 65535, which is no chair, nothing is turned
    /// round and all get 330.
    /// </summary>
    [Theory]
    [InlineData(1, new[] { 3, 2, 1, 0 }, new[] { 30f, 30f, 330f, 330f })]
    [InlineData(2, new[] { 0, 1, 2, 3 }, new[] { 330f, 330f, 30f, 30f })]
    [InlineData(65535, new[] { 0, 1, 2, 3 }, new[] { 330f, 330f, 330f, 330f })]
    public void TheOwnSideOfTheTableIsAlwaysBelow(int own, int[] places, float[] angles)
    {
        _data.m_accountData.m_wChairID = (ushort)own;
        Assert.Equal(places, Enumerable.Range(0, 4).Select(_data.GetDisplayChairID));
        Assert.Equal(angles, Enumerable.Range(0, 4).Select(chair => _data.GetDisplayRotate(chair, 30)));
    }

    /// <summary>
    /// A server counts as full for newcomers at 80 of 100 players. A wanted server is taken even at
    /// 100, but an unknown one, such as 9, gives no result, although server 4 has room.
    /// </summary>
    [Theory]
    [InlineData(79, 0, 0, 3)] // the first server that is not full
    [InlineData(80, 0, 0, 4)]
    [InlineData(100, 4, 0, 4)]
    [InlineData(100, 3, 0, 3)] // a player who comes back gets into a full server
    [InlineData(80, 9, 0, 0)]
    [InlineData(79, 0, 1000, 0)]
    public void ChoosesAServerThatHasRoom(int players, ushort wanted, int otherLevel, int chosen)
    {
        // This server comes first but is of another kind, so it must be passed over.
        _data.m_dicRoom.Add(new tagGameServer { wServerID = 2, wKindID = 2021, wServerLevel = 3000, dwFullCount = 100 });
        _data.m_dicRoom.Add(new tagGameServer
        {
            wServerID = 3, wKindID = 2019, wServerLevel = 3000, dwFullCount = 100, dwOnLineCount = players - 9, dwAndroidCount = 9,
        });
        _data.m_dicRoom.Add(new tagGameServer { wServerID = 4, wKindID = 2019, wServerLevel = 3000, dwFullCount = 100 });
        // The choice is also stored in the account, as 0 when there is none.
        var found = _data.TryGetGameServer(GameServerKindID.Fish, (GameServerServerLevel)(3000 + otherLevel), wanted, out var server);
        Assert.Equal((chosen != 0, chosen, (long)chosen), (found, server?.wServerID ?? 0, _data.m_accountData.m_dwServer));
    }

    [Fact]
    public void AwardsReachTheWalletAndTheBagWhole()
    {
        const long Much = 9_007_199_254_740_993; // a double would lose the last digit
        // Diamonds are cut to whole numbers, so 2.9 becomes 2, while red packets keep their
        // fraction. Freeze goes into the bag as 3 - 1 = 2, under its item number and not its goods
        // number. The unknown number 0 changes nothing.
        _data.RefreshPropertyAndWealth(Goods.Gold.ID, Much);
        _data.RefreshPropertyAndWealth(Goods.Diamond.ID, 2.9m);
        _data.RefreshPropertyAndWealth(Goods.RedPacket.ID, 2.9m);
        _data.RefreshPropertyAndWealth(Goods.Freeze.ID, 3);
        _data.RefreshPropertyAndWealth(Goods.Freeze.ID, -1);
        _data.RefreshPropertyAndWealth(0, 5);
        var account = _data.m_accountData;
        Assert.Equal(FormattableString.Invariant($"gold {Much}, diamonds 2, red packets 2.9"),
            FormattableString.Invariant($"gold {account.m_UserScore}, diamonds {account.m_Ingot}, red packets {account.m_RedPackage}"));
        Assert.Equal([new(Goods.Freeze.Item, 2L)], _data.m_bag);
    }

    [Fact]
    public void AwardedEquipmentIsOwnedOnceAndUnknownEquipmentIsLeftOut()
    {
        // The same cannon comes twice: it is owned once, as 4 and not 8, and the award keeps the
        // later number, 7. The wing is recorded as an award only, so the wings owned stay 0. The
        // last two calls match no equipment and leave no entry.
        _data.RefreshCannonAndWing(1, 0, 4, 1);
        _data.RefreshCannonAndWing(1, 0, 4, 7);
        _data.RefreshCannonAndWing(2, 1, 2, 5);
        _data.RefreshCannonAndWing(3, 0, 1, 1);
        _data.RefreshCannonAndWing(1, 0, 1L << 40, 1);
        _data.RefreshCannonAndWing(2, 0, 0, 1);
        Assert.Equal((4L, 0L), (_data.m_accountData.i64CannonData, _data.m_accountData.i64WingData));
        Assert.Equal(
            new() { [3006] = new(false, 7), [8002] = new(true, 5), [5001] = new(false, 1) },
            _data.AwardEuqipData);
    }

    /// <summary>
    /// The server sends both lScore and dBean, and the room decides which counts: FishCash takes
    /// dBean, LongHu takes lScore in hundredths, so 12345 becomes 123.45, and Fish takes lScore as
    /// gold. The other purse stays 0.
    /// </summary>
    [Theory]
    [InlineData(GameServerKindID.FishCash, 0, 6.5f)]
    [InlineData(GameServerKindID.LongHu, 0, 123.45f)]
    [InlineData(GameServerKindID.Fish, 12345, 0)]
    public void AScoreIsGoldOrRedPacketsByTheRoom(GameServerKindID room, long gold, float redPackets)
    {
        RoomEntry.Current = new RoomChoice(room, GameServerServerLevel.Undefined);
        var account = HallDataMgr.Instance.m_accountData;
        account.m_dwUserID = 7;
        account.SetPurse(gold: 0, redPackets: 0);
        // The user has the same id as the account, so his score must reach the account's purse as
        // well.
        var user = new UserData(new tagMobileUserInfoHead { dwUserID = 7 });
        user.UpdateData(new CMD_GR_MobileUserScore { dwUserID = 7, UserScore = { lScore = 12345, dBean = 6.5 } });
        Assert.Equal((gold, redPackets), (user.m_tagUserInfo.lScore, user.m_tagUserInfo.lRedPackage));
        Assert.Equal((gold, (double)redPackets), (account.m_UserScore, account.m_RedPackage));
    }
}
