using Client.Boot;
using Client.Framework;
using Client.Tables;
using Client.Ui;
using Engine;

namespace Client.Hall;

/// <summary>
/// The one way into a game, from the press to the shown room: finds a server, logs on there, waits for a seat, and shows the
/// game. Each step has its time. Whoever is refused or waits in vain stays where he was, and nothing of it comes later.
/// </summary>
public sealed class RoomEntry : HallBase
{
    private const ushort Any = 0xFFFF;
    private const double Patience = 15;

    private static RoomEntry? _instance;

    private Step _step;

    /// <summary>Which picker is open.</summary>
    private GameState _from = GameState.FishRoom;
    private RoomLoad? _bar;

    private enum Step
    {
        None,
        Server,
        Seat,
        Game,
    }

    /// <summary>The room that is being entered or played.</summary>
    public static RoomChoice Current { get; internal set; } = RoomChoice.None;

    /// <summary>From the press until the game is there, or will not come.</summary>
    public static bool IsUnderWay => _instance is { _step: not Step.None };

    private static LoginSetting Session => HallDataMgr.Instance.m_loginSetting;

    private static CAccountData Me => HallDataMgr.Instance.m_accountData;

    /// <summary>Does nothing while the player is on his way already, or at a table.</summary>
    public static void Enter(RoomChoice choice)
    {
        if (_instance is not { _step: Step.None } entry || Session.m_bStartGame is < GameState.Hall or > GameState.ReadpacketRoom
            || !GameEnterManager.IsUpToDate())
            return;
        if (AwaitsFiles(choice)) return;
        Current = choice;
        entry._from = Session.m_bStartGame;
        entry.AskForServer();
    }

    /// <summary>The game has left the screen: the player is in the hall, or on his way to the next table.</summary>
    public static void Leave(bool toOtherTable)
    {
        var next = AppConst.NextLevel;
        AppConst.NextLevel = GameServerServerLevel.FishUnUse;
        if (toOtherTable)
        {
            _instance?.AwaitSeat();
            return;
        }
        Cancel();
        if (next != GameServerServerLevel.FishUnUse) Enter(new RoomChoice(GameServerKindID.Fish, next));
    }

    /// <summary>Nobody wants to get there any more. A seat that was taken is given back.</summary>
    public static void Cancel() => _instance?.Stop();

    /// <summary>The game is on the screen.</summary>
    public static void Arrive() => _instance?.End();

    protected override void OnCreated()
    {
        _instance = this;
        On(HallMessages.ServersKnown, LogOn);
        On(HallMessages.RoomReady, ShowGame);
        On(HallMessages.EntryGivenUp, () =>
        {
            if (_step != Step.None) Stop();
        });
        // Scripts know these, one for each view from which the player enters.
        On(HallMessages.RoomLoaded, RunOn);
        On(LevelMessages.RoomLoaded, RunOn);
        On(LevelMessages.RedPacketRoomLoaded, RunOn);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        if (_instance == this) _instance = null;
    }

    // ---- the steps

    private void AskForServer()
    {
        Begin(Step.Server);
        GlobalTip.Instance?.BeginWait(this, this);
        SendMsg(Current switch
        {
            { Server: not 0 } => RoomRequests.FindServer.Of(Any, Current.Server, 1),
            { Level: GameServerServerLevel.Undefined } => RoomRequests.FindServers.Of([(ushort)Current.Kind]),
            _ => RoomRequests.FindServer.Of((ushort)Current.Level, Any, 1),
        });
    }

    private void LogOn()
    {
        if (_step != Step.Server) return;
        GlobalTip.Instance?.EndWait(this);
        var data = HallDataMgr.Instance;
        var returns = Current.Server != 0 && Current.Server == (ushort)Me.m_dwServer;
        if (!data.TryGetGameServer(Current.Kind, Current.Level, Current.Server, out var server))
        {
            Stop();
            return;
        }
        Current = Current with { Kind = (GameServerKindID)server.wKindID, Level = (GameServerServerLevel)server.wServerLevel };
        if (AwaitsFiles(Current with { Server = server.wServerID }))
        {
            End();
            return;
        }
        if (returns)
            GlobalTip.Instance?.ShowFlyTips($"重新连接上一次游戏 {data.m_levelRoom.Values.FirstOrDefault(level => level.wServerLevel == server.wServerLevel)?.szModeName}");
        AppConst.gameSvr.Disconnect();
        (Session.m_roomAddress, Session.m_roomPort) = (server.szServerAddr, server.wServerPort);
        AwaitSeat();
        RoomRequests.Enter.Send();
    }

    /// <summary>The game's own files are fetched first, if they are not there; then the player is led in by himself.</summary>
    private static bool AwaitsFiles(RoomChoice choice)
    {
        if (GameModule.MissingFor(choice) is not { } module) return false;
        GlobalTip.Instance?.ShowFlyTips("游戏资源下载中，完成后自动进入");
        ModuleDownload.Fetch(module, () => Enter(choice));
        return true;
    }

    private void AwaitSeat()
    {
        Begin(Step.Seat);
        _bar = SceneManager.Instance.Shown?.GetBelow<RoomLoad>(inactiveToo: true);
        _bar?.Run();
    }

    /// <summary>A script waits no longer for the room.</summary>
    private void RunOn()
    {
        if (_step == Step.Seat) _bar?.RunOn(ShowGame);
    }

    private void ShowGame()
    {
        Begin(Step.Game);
        ViewMessages.EnterGame.Send(Current.Kind);
    }

    // ---- the ways out of them

    private void Begin(Step step)
    {
        _step = step;
        Tween.Kill(this);
        Tween.After(Patience, GiveUp, realTime: false, this, id: this);
    }

    private void End()
    {
        _step = Step.None;
        Tween.Kill(this);
        GlobalTip.Instance?.EndWait(this);
        _bar?.Hide();
        _bar = null;
    }

    private void Stop()
    {
        End();
        AppConst.gameList.Forget();
        RoomRequests.StandUp.Send();
        AppConst.gameSvr.Disconnect();
        (Me.m_dwKindID, Me.m_dwServer) = (0, 0);
        if (Session.m_bStartGame is GameState.GameResLoad or GameState.Game) Session.m_bStartGame = SceneManager.Instance.IsHallShown ? GameState.Hall : _from;
        Current = RoomChoice.None;
        // There is nothing to choose from.
        if (Session.m_bStartGame == GameState.ReadpacketRoom) ViewMessages.ExitRoom.Send();
    }

    private void GiveUp()
    {
        // The 2D levels stay open for another choice.
        var isDeep = Current.Sea == FishType.Fish_3D;
        Stop();
        GlobalTip.Instance?.ShowFlyTips("连接超时");
        if (isDeep && !SceneManager.Instance.IsHallShown) ViewMessages.ExitRoom.Send();
    }
}
