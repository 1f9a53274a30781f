using Client.Boot;
using Client.Framework;
using Client.Tables;
using Client.Ui;
using Engine;

namespace Client.Hall;

/// <summary>
/// Leads into a game, from the click to the visible room: finds a server, logs on, waits for a seat, and shows the game. Each step has a time
/// limit. After a refusal or a timeout, the player stays in the current view, and late answers are ignored.
/// </summary>
public sealed class RoomEntry : HallBase
{
    private const ushort Any = 0xFFFF;
    private const double StepSeconds = 15;

    private static RoomEntry? _instance;

    private Step _step;

    /// <summary>The view from which the player enters the room.</summary>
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

    /// <summary>Whether a room is being entered, from the click until the game is shown or the entry has failed.</summary>
    public static bool IsUnderWay => _instance is { _step: not Step.None };

    private static LoginSetting Session => HallDataMgr.Instance.m_loginSetting;

    private static CAccountData Me => HallDataMgr.Instance.m_accountData;

    /// <summary>Enters a room. Does nothing while another one is being entered, or at a table.</summary>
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

    /// <summary>Called when the game was closed, and the player returns to the hall or changes to another table.</summary>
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

    /// <summary>Gives up entering a room. A seat that was already taken is released.</summary>
    public static void Cancel() => _instance?.Stop();

    /// <summary>Called when the game is visible.</summary>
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
        // Messages of scripts, one for each view from which rooms are entered.
        On(HallMessages.RoomLoaded, RunOn);
        On(LevelMessages.RoomLoaded, RunOn);
        On(LevelMessages.RedPacketRoomLoaded, RunOn);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        if (_instance == this) _instance = null;
    }

    // ---- steps of entering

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

    /// <summary>Downloads the game's files first if they are missing, and then enters automatically.</summary>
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

    /// <summary>Fills the loading bar, then shows the game. Called when a script has finished waiting for the room.</summary>
    private void RunOn()
    {
        if (_step == Step.Seat) _bar?.RunOn(ShowGame);
    }

    private void ShowGame()
    {
        Begin(Step.Game);
        ViewMessages.EnterGame.Send(Current.Kind);
    }

    // ---- timeout and end

    private void Begin(Step step)
    {
        _step = step;
        Tween.Kill(this);
        Tween.After(StepSeconds, GiveUp, realTime: false, this, id: this);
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
        // The list of red packet rooms has no other room to offer.
        if (Session.m_bStartGame == GameState.ReadpacketRoom) ViewMessages.ExitRoom.Send();
    }

    private void GiveUp()
    {
        // The list of 2D levels stays open for another choice.
        var isDeep = Current.Sea == FishType.Fish_3D;
        Stop();
        GlobalTip.Instance?.ShowFlyTips("连接超时");
        if (isDeep && !SceneManager.Instance.IsHallShown) ViewMessages.ExitRoom.Send();
    }
}
