using Client.Boot;
using Client.Framework;
using Client.Tables;
using Client.Ui;
using static Protocol.CMD_Server_List;

namespace Client.Hall;

// The ways into the games. Some open a picker of rooms; the others ask for a server of their level and enter it at once.
public sealed partial class Main
{
    private const ushort None = 65535;

    // ---- to the pickers

    public void OnClickFish()
    {
        AppConst.FishType = FishType.Fish_2D;
        Pick(GameServerKindID.Fish, GameRoomType.Fish2DRoom);
    }

    public void OnClickFish3DScore() => Pick(GameServerKindID.Fish, GameRoomType.Fish3DRoom);

    public void OnClickFish3DNormal() => Pick(GameServerKindID.Fish, GameRoomType.Fish3DRoomNormal);

    // ---- straight in

    public void OnClickCanVally()
    {
        Prepare2D(GameServerKindID.Fish, HallSoundType.Click);
        GameEnterManager.Instance?.EnterServer(GameServerServerLevel.FishPiranha);
    }

    public void OnClickSeaBoss()
    {
        Prepare2D(GameServerKindID.Fish, HallSoundType.Click);
        Ask(HallButtonClick.CannibalValley);
    }

    public void OnClickMatchScore()
    {
        Prepare2D(GameServerKindID.Fish, HallSoundType.Click);
        Ask(HallButtonClick.MatchScore);
    }

    public void OnClickPlaySmallGame0()
    {
        Prepare2D(GameServerKindID.SmallGame0, HallSoundType.EnterRoom);
        GameEnterManager.Instance?.EnterServer(GameServerServerLevel.SmallGame0);
    }

    public void OnClickPlaySmallGame2()
    {
        Prepare2D(GameServerKindID.SmallGame1, HallSoundType.EnterRoom);
        GameEnterManager.Instance?.EnterServer(GameServerServerLevel.SmallGame2);
    }

    /// <summary>Whack-a-mole.</summary>
    public void OnClickPlayMonster()
    {
        CallBackHallSound?.Invoke(HallSoundType.Click);
        if (Me.m_MemberOrder == 0)
        {
            GlobalTip.Instance?.ShowErrorTip("贵族1开放");
            return;
        }
        Prepare2D(GameServerKindID.WhacMole, HallSoundType.EnterRoom);
        GameEnterManager.Instance?.EnterServer(GameServerServerLevel.SmallGame1);
    }

    /// <summary>Dragon-and-tiger.</summary>
    public void OnClickMinigame()
    {
        CallBackHallSound?.Invoke(HallSoundType.EnterRoom);
        if (GetComponent<GameLoader>() == null) Object.AddComponent<GameLoader>().kind = GameServerKindID.LongHu;
    }

    public void OnClickDragon()
    {
        CallBackHallSound?.Invoke(HallSoundType.EnterRoom);
        if (Me.m_MemberOrder == 0) GlobalTip.Instance?.ShowErrorTip("贵族1才可进入");
        else SendMsg(new HunkAssetRes(true, 19001, "龙宫乱斗", "Hall_FightingDragonPalace.prefab", 26215));
    }

    public void FastStartGame()
    {
        Prepare2D(GameServerKindID.Fish, HallSoundType.Click);
        GameEnterManager.Instance?.FastStart();
    }

    /// <summary>Back into the game that the player has left unfinished, or else the greeting of the day.</summary>
    private void OnReConnectGame()
    {
        if ((ushort)Me.m_dwServer == 0)
        {
            OnFirstEnter();
            return;
        }
        GlobalTip.Instance?.ShowLoadingTip(15);
        SendMsg(new Msg<ushort, ushort, byte>(15069, None, (ushort)Me.m_dwServer, 1));
    }

    /// <summary>The servers are known: takes one, and asks to be let in.</summary>
    private void GameServerGetFinish()
    {
        GlobalTip.Instance?.HideLoadingTip();
        var data = HallDataMgr.Instance;
        var (unfinished, kind) = ((ushort)Me.m_dwServer, (GameServerKindID)Me.m_dwKindID);
        tagGameServer? server;
        if (unfinished != 0) data.TryGetGameServer(kind, GameServerServerLevel.Undefined, unfinished, out server);
        else data.TryGetGameServer(SceneManager.Instance.m_waitAddRoom, GameEnterManager.Instance!.m_level, 0, out server);

        // The room says which server the player is on; one that is gone would be asked for again and again.
        if (server == null || unfinished == 0) (Me.m_dwKindID, Me.m_dwServer) = (0, 0);
        if (server == null) return;

        (Session.m_roomAddress, Session.m_roomPort) = (server.szServerAddr, server.wServerPort);
        AppConst.gameLevelCurrent = (GameServerServerLevel)server.wServerLevel;
        AppConst.SelectTableID = AppConst.AnyTable;
        (AppConst.FishType, AppConst.GameRoomType) = FlavourOf(AppConst.gameLevelCurrent);
        if (unfinished != 0)
        {
            SceneManager.Instance.m_waitAddRoom = kind;
            var name = data.m_levelRoom.Values.FirstOrDefault(room => room.wServerLevel == server.wServerLevel)?.szModeName;
            GlobalTip.Instance?.ShowFlyTips($"重新连接上一次游戏 {name}");
        }
        GetUIComponent<HallLoad>("Empty_HallLoad")?.StartLoadRes(5);
        SendMsg(new MsgBase(15066));
    }

    /// <summary>Which game a level belongs to.</summary>
    internal static (FishType, GameRoomType) FlavourOf(GameServerServerLevel level) => level switch
    {
        GameServerServerLevel.Fish3D1 or GameServerServerLevel.Fish3D2 or GameServerServerLevel.Fish3D3
            or GameServerServerLevel.Fish3D7 or GameServerServerLevel.Fish3D8 or GameServerServerLevel.Fish3D9 => (FishType.Fish_3D, GameRoomType.Fish3DRoomNormal),
        GameServerServerLevel.Fish3D4 or GameServerServerLevel.Fish3D5 or GameServerServerLevel.Fish3D6 => (FishType.Fish_3D, GameRoomType.Fish3DRoom),
        _ => (FishType.Fish_2D, GameRoomType.Fish2DRoom),
    };

    private void Pick(GameServerKindID kind, GameRoomType room)
    {
        CallBackHallSound?.Invoke(HallSoundType.EnterRoom);
        AppConst.GameRoomType = room;
        ViewMessages.EnterRoom.Send(kind);
    }

    private void Prepare2D(GameServerKindID kind, HallSoundType sound)
    {
        CallBackHallSound?.Invoke(sound);
        GameEnterManager.Prepare2D(kind);
    }
}
