/*
 * Checks room entry, the quick start's choice of a room and the offer of help to a poor player, in
 * a scene without pictures. The constructor builds the components and two listeners, which write
 * into one list: network requests as ids or tuples, opened panels as text. The tests call
 * RoomEntry or GameEnterManager directly, or send through MsgCenter the message that would follow
 * a server's answer, and then read the list and HallDataMgr. HallDataMgr and AppConst are shared
 * by the whole process, so the constructor resets what the tests depend on.
 */
using Client.Boot;
using Client.Framework;
using Client.Hall;
using Client.Room;
using Client.Tables;
using ClientTests.Net;
using Engine;
using static Protocol.CMD_Server_List;

namespace ClientTests.Hall;

/// <summary>The hall's parts without pictures, and the messages that they send to the rest of the client.</summary>
public sealed class HallTests : NetTests
{
    private readonly List<object> _asked = [];
    private readonly HallDataMgr _data = HallDataMgr.Instance;
    private readonly Main _main;

    /// <summary>
    /// The listed version is set equal to the client's own, because a higher one keeps the player
    /// out of the rooms. The purse, the unfinished game and the room list are emptied, since an
    /// earlier test may have filled them.
    /// </summary>
    public HallTests()
    {
        _data.m_accountData.m_dwServer = _data.m_accountData.m_dwKindID = 0;
        _data.m_accountData.HaveCatchFishScore = 0;
        _data.m_dicRoom.Clear();
        AppConst.versionDic["android_appversion"] = AppConst.VERSION;
        var hall = new SceneObject("hall");
        _main = new SceneObject("Empty_Main", hall).AddComponent<Main>();
        AppConst.gameList = _main.AddComponent<GameList>();
        AppConst.gameSvr = _main.AddComponent<GameService>();
        _main.AddComponent<RoomEntry>();
        _data.m_loginSetting.m_bStartGame = GameState.Hall;
        // Both listeners get the same list, so that a test sees network and panel messages in the
        // order in which they were sent.
        new SceneObject("net").AddComponent<NetEar>().Told = _asked;
        new SceneObject("ear").AddComponent<HallEar>().Told = _asked;
    }

    private sealed class NetEar : NetBase
    {
        [NotCopied]
        public List<object> Told { get; set; } = [];

        /// <summary>
        /// A request with three values is kept with its contents. Of other messages only the id is
        /// kept, so 15066 appears as a plain int.
        /// </summary>
        public override void ProcessEvent(MsgBase tmpMsg) =>
            Told.Add(tmpMsg is Msg<ushort, ushort, byte> m ? (m.value1, m.value2, m.value3) : (int)tmpMsg.msgId);

        protected override void OnCreated() => RegisterSelf(this, msgIds = [15069, 15066]);
    }

    private sealed class HallEar : HallBase
    {
        [NotCopied]
        public List<object> Told { get; set; } = [];

        public override void ProcessEvent(MsgBase tmpMsg) => Told.Add($"panel {((MsgInt)tmpMsg).value}");

        protected override void OnCreated() => RegisterSelf(this, msgIds = [26005, 26006]);
    }

    [Fact]
    public void ARoomIsEnteredThroughTheListOfItsLevel()
    {
        // The two calls in a row leave a single request for a list of rooms.
        RoomEntry.Enter(new RoomChoice(GameServerKindID.Fish, GameServerServerLevel.Fish3D8));
        RoomEntry.Enter(new RoomChoice(GameServerKindID.Fish, GameServerServerLevel.Fish1));
        Assert.Equal([((ushort)15000, (ushort)65535, (byte)1)], _asked);
        _data.m_dicRoom.Add(new tagGameServer
        {
            wServerID = 7, wKindID = 2019, wServerLevel = 15000, dwFullCount = 9, szServerAddr = "here", wServerPort = 12,
        });
        // The room must be in the dictionary before this message goes out, because RoomEntry looks
        // for it then. The address and port that the game will connect to are copied from the room
        // that it finds.
        MsgCenter.Send(new MsgBase(26108));
        Assert.Equal(15066, _asked[^1]);
        Assert.Equal(("here", 12), (_data.m_loginSetting.m_roomAddress, _data.m_loginSetting.m_roomPort));
        Assert.Equal(FishType.Fish_3D, AppConst.FishType);
    }

    [Fact]
    public void AnOldClientIsLetIntoNoRoom()
    {
        AppConst.versionDic["android_appversion"] = AppConst.VERSION + 1;
        RoomEntry.Enter(new RoomChoice(GameServerKindID.Fish, GameServerServerLevel.Fish1));
        Assert.Empty(_asked);
        // The audit version equals the client's and lets it in although the ordinary version is
        // higher. The key is removed before the assertion, so that a failure there doesn't leave
        // it in the static dictionary for other tests.
        AppConst.versionDic["android_audit_appversion"] = AppConst.VERSION;
        RoomEntry.Enter(new RoomChoice(GameServerKindID.Fish, GameServerServerLevel.Fish1));
        AppConst.versionDic.Remove("android_audit_appversion");
        Assert.Single(_asked);
    }

    [Fact]
    public void AnUnfinishedGameWhoseServerIsGoneIsForgotten()
    {
        var unfinished = new RoomChoice(GameServerKindID.Fish, GameServerServerLevel.Undefined, Server: 7);
        // In the first round the room list is empty, so server 7 isn't found and both fields of
        // the unfinished game return to zero. In the second round the server is listed, and the
        // kind that is waited for is Fish3D although the choice names Fish.
        _data.m_accountData.m_dwServer = 7;
        RoomEntry.Enter(unfinished);
        MsgCenter.Send(new MsgBase(26108));
        Assert.Equal((0L, (ushort)0), (_data.m_accountData.m_dwServer, _data.m_accountData.m_dwKindID));
        _data.m_dicRoom.Add(new tagGameServer { wServerID = 7, wKindID = 2021 });
        RoomEntry.Enter(unfinished);
        MsgCenter.Send(new MsgBase(26108));
        Assert.Equal(15066, _asked[^1]);
        Assert.Equal(GameServerKindID.Fish3D, SceneManager.Instance.m_waitAddRoom);
    }

    [Theory]
    [InlineData(5000, 50, 1000)]
    [InlineData(20000, 200, 2000)]
    [InlineData(20000, 50, 1000)]
    [InlineData(5000, 200, 0)]
    public void AQuickStartPicksTheDearestRoomThatIsOpenToThePlayer(long score, int gun, int level)
    {
        tagGameServerLevel[] levels =
        [
            new() { wImgID = 1, nMinGunlvl = 1, nMaxGunlvl = 100, i64MaxEnterScore = 4000 },
            new() { wImgID = 2, nMinGunlvl = 100, nMaxGunlvl = 1000, i64MinEnterScore = 10000 },
            new() { wImgID = 6, nMinGunlvl = 1, nMaxGunlvl = 1000 },
        ];
        Assert.Equal(level, (int)(GameEnterManager.Choose(levels, score, gun) ?? 0));
    }

    [Fact]
    public void WhoHasNothingLeftIsHelpedAtOnceButNotAgainAndAgain()
    {
        var me = _data.m_accountData;
        // The fall from 999 to 10 gold brings no second panel. Once the purse has risen to 6,000,
        // emptying it asks again, which makes two panels for five messages.
        foreach (var (gold, bank) in new[] { (0, 5_000), (999, 0), (10, 0), (6_000, 0), (0, 0) })
        {
            me.SetPurse(gold, bank);
            MsgCenter.Send(new MsgBase(26036));
        }
        Assert.Equal(["panel 40", "panel 40"], _asked);
    }
}
