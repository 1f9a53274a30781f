/*
 * Feeds packets to CMD_ReceiveFishRedPacket without a connection and compares the messages that an
 * Ear has recorded. Most tests call ReceiveData with a packet number and a record behind ten
 * leading bytes, while one goes through MsgCenter to show that packets wait for the table's
 * configuration. The others look at values instead of messages: the rules made from a GameKind,
 * the payer mark in the account data and the countdown of DataManager.
 */
using Client.Fishing.GameFish;
using Client.Fishing.GameFishRedPackage;
using Client.Framework;
using Client.Hall;
using ClientTests.Boot;
using Engine;
using Protocol;
using static Protocol.CMD_FishRedPacketServer;
using static Protocol.CMD_FishServer;

namespace ClientTests.Room;

public sealed class FishingMessagesTests : IDisposable
{
    private readonly BundleFolder _folder = new();
    private readonly CMD_ReceiveFishRedPacket _door;
    private readonly Ear _ear;

    public FishingMessagesTests()
    {
        var room = new SceneObject("boot");
        room.AddComponent<MsgCenter>().AddManagers();
        // Range takes a start and a count, so this covers 32000 to 32999. An empty list in a test
        // means that none of these numbers was sent; other messages go unnoticed.
        _ear = Ear.For([15023, 15221, .. Enumerable.Range(32000, 1000).Select(id => (ushort)id)]);
        _door = room.AddComponent<CMD_ReceiveFishRedPacket>();
    }

    public void Dispose() => _folder.Dispose();

    private static CMD_S_FishTrace Trace(int kind, params FPoint[] way)
    {
        var trace = new CMD_S_FishTrace { fish_kind = kind, init_count1 = way.Length };
        // The points go into the array that the record already has, so a way longer than that
        // array throws. The count set above tells how many of its places are used.
        way.CopyTo(trace.init_pos1, 0);
        return trace;
    }

    /// <summary>Two small piranhas at a seat, and a third place with this fish.</summary>
    private static CMD_S_SmallPiranhaInfo Piranhas(int fish, int kind) => new() { SmallInfo = [new() { nFishID = [7, 8, fish], nFishKind = [49, 49, kind] }] };

    /// <summary>
    /// Left and Right differ only in x, so the way between them is level. Left given twice makes a
    /// way without length, for which no message is expected.
    /// </summary>
    private static readonly FPoint Left = new() { x = -100, y = 300 };
    private static readonly FPoint Right = new() { x = 1200, y = 300 };

    [Fact]
    public void APrivateTableHasTheRulesOfItsForm()
    {
        var rules = new GameKind { GameForm = GameMold.Buttle, GameBullet = 300, GameCount = 2, GameTime = 9, GamePoints = true }.Settings();
        var match = rules.tableBulletMatch;
        Assert.Equal("type 1, 300 bullets, 2 games, base 1, double 0",
            $"type {rules.gameTableType}, {match.nBulletNumber} bullets, {match.nGameNumber} games, base {match.blBase}, double {match.blDouble}");
        // GameTime is 9 above, yet both times stay 0: a table of the Buttle form passes its limits
        // on in tableBulletMatch.
        Assert.Equal((0, 0), (rules.tableTimeMatch.nGameTime, rules.tableJfMathch.nGameTime));
    }

    /// <summary>A packet of the game server, and the messages that the room gets.</summary>
    public static TheoryData<ushort, Protocol.Record?, int[]> Packets => new()
    {
        { 101, Trace(3, Left, Right), [32010] },
        { 101, Trace(94, Left, Right), [] },
        { 101, Trace(3, Left, Left), [] },
        { 103, new CMD_S_UserFire { chair_id = 3 }, [32012, 32011] },
        { 103, new CMD_S_UserFire { chair_id = ushort.MaxValue }, [] },
        { 104, new CMD_S_CatchFish { chair_id = 1, fish_kind = 22 }, [32015] },
        { 104, new CMD_S_CatchFish { chair_id = 1, fish_kind = -1 }, [] },
        { 124, null, [32039] },
        { 189, null, [32045, 32033] },
        { 190, Piranhas(0, -1), [32035] },
        { 190, Piranhas(9, -1), [] },
        { 190, new CMD_S_SmallPiranhaInfo { SmallInfo = [new() { wChairID = 65535, nFishKind = [-1, -1, -1] }] }, [32035] },
        { 190, new CMD_S_SmallPiranhaInfo { SmallInfo = [new() { wChairID = 65535, nFishID = [7, 0, 0] }] }, [] },
        { 202, new CMD_S_UserTreasure(), [32064, 32047] },
        { 205, new CMD_S_SvrHeartInfo { wHeartCount = 10 }, [15221] },
        { 205, new CMD_S_SvrHeartInfo { wHeartCount = 11 }, [32173] },
        { 100, new CMD_S_GameConfig(), [15023, 32044, 32089, 32037] },
        { 112, null, [] },
        { 999, null, [] },
    };

    [Theory]
    [MemberData(nameof(Packets))]
    public void PacketsBecomeMessages(ushort sub, Protocol.Record? record, int[] told)
    {
        // The record begins after ten bytes, which are zero here. A null record leaves a packet of
        // just these ten.
        _door.ReceiveData(sub, [.. new byte[10], .. record?.ToBytes() ?? []]);
        // Order counts: packet 103 from chair 3 must give 32012 before 32011, and from chair 65535
        // nothing. For packet 205, a heart count of 10 gives 15221 and 11 gives 32173, so the two
        // cases sit on either side of the limit.
        Assert.Equal(told, _ear.Ids);
    }

    /// <summary>Seats and buttons can't be shown without the configuration, whatever the server sends first.</summary>
    [Fact]
    public void TheTableIsShownOnceItsConfigurationIsThere()
    {
        FishDataMgrRedpackage.Instance.m_gameConfig = null;
        MsgCenter.Send(RoomRequests.Scene.Of([.. new byte[10], .. new CMD_S_GameStatus().ToBytes()]));
        Tell(103, new CMD_S_UserFire());
        // The scene and a shot have both been sent by now, and neither may be heard yet.
        Assert.Empty(_ear.Ids);
        Tell(100, new CMD_S_GameConfig());
        Tell(124, null);
        // The first four belong to the configuration, as in Packets. Then come the held packets in
        // the order they were sent, 32070 and 32178 for the scene, 32012 and 32011 for the shot,
        // and last 32039 for packet 124.
        Assert.Equal([15023, 32044, 32089, 32037, 32070, 32178, 32012, 32011, 32039], _ear.Ids);

        static void Tell(ushort sub, Protocol.Record? record) =>
            MsgCenter.Send(new MsgUShortByteArray(RoomRequests.GamePacket, sub, [.. new byte[10], .. record?.ToBytes() ?? []]));
    }

    [Fact]
    public void AListOfTracesGivesOneMessageEachAndIgnoresTheRest()
    {
        var trace = Trace(3, Left, Right).ToBytes();
        // Nothing in the packet states how many traces it holds. The 50 zero bytes at the end must
        // not become a fourth message.
        _door.ReceiveData(122, [.. new byte[10], .. trace, .. trace, .. trace, .. new byte[50]]);
        Assert.Equal([32010, 32010, 32010], _ear.Ids);
    }

    [Theory]
    [InlineData(0, 1, 1)]
    [InlineData(0, 0, 0)]
    [InlineData(1, 1, 0)]
    public void OnlyAnExchangeOfRealMoneyMakesAPayer(byte all, long score, byte payer)
    {
        // The account data is shared, so the mark is reset first; otherwise a 1 left from another
        // case would spoil those that expect 0.
        HallDataMgr.Instance.m_accountData.m_FirstPay = 0;
        // A score of 1 sets the mark while bAllScore is 0. The same score with bAllScore 1 leaves
        // it at 0, as does a score of 0.
        _door.ReceiveData(102, [.. new byte[10], .. new CMD_S_ExchangeFishScore { bAllScore = all, exchange_fish_score = score }.ToBytes()]);
        Assert.Equal(payer, HallDataMgr.Instance.m_accountData.m_FirstPay);
    }

    [Theory]
    [InlineData(90, 1, "0:1:29")]
    [InlineData(90, 90, "0:0:0")]
    [InlineData(86_400, 1, "23:59:59")]
    [InlineData(0, 0, "0:0:0")]
    [InlineData(-5, 3, "")]
    public void TheNextRewardIsCountedDown(int from, int seconds, string shown)
    {
        var store = _door.AddComponent<DataManager>();
        var last = "";
        // Attached before SetTimeData, because the case of 0 seconds runs no frame and still
        // expects "0:0:0", which must then come from SetTimeData itself.
        store.CallBackRemainTime += (h, m, s) => last = $"{h}:{m}:{s}";
        store.SetTimeData(from);
        // Each frame lasts one second: 90 less 1 is 89, shown as 0:1:29, and 86,400 less 1 is
        // 23:59:59. Starting from -5 the callback must stay silent, so the text remains empty
        // after three frames.
        for (var i = 0; i < seconds; i++) Scene.Frame(1);
        Assert.Equal(shown, last);
    }
}
