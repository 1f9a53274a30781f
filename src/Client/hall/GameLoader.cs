/*
 * Carries the player from the hall into a game without room selection. Small games and
 * whack-a-mole take their server from data already held, while other kinds first request the
 * server list and continue when it is known. Both ways meet in Enter, which stores the address in
 * the session and sends the logon message. The loader destroys itself when the game is ready, the
 * entry is given up, no server is found or the wait runs out.
 */
using Client.Boot;
using Client.Framework;
using Client.Tables;
using Client.Ui;
using Engine;

namespace Client.Hall;

/// <summary>Enters a game that has no rooms to pick: finds its server, lets the session log on there, and then shows the game.</summary>
public sealed class GameLoader : HallBase
{
    /// <summary>For the list of servers, and again for the room.</summary>
    private const double Patience = 15;

    /// <summary>
    /// Read in the first run, so it has to be set before then.
    /// </summary>
    public GameServerKindID kind { get; set; }

    /// <summary>
    /// Selects the server together with the kind; whack-a-mole ignores it.
    /// </summary>
    public GameServerServerLevel level { get; set; }

    private static LoginSetting Session => HallDataMgr.Instance.m_loginSetting;

    protected override void OnCreated()
    {
        On(HallMessages.GameServersKnown, GameServerGetFinish);
        On(HallMessages.GameReady, () =>
        {
            ViewMessages.EnterGame.Send(kind);
            Exit();
        });
        On(HallMessages.EntryGivenUp, Exit);
    }

    protected override void OnFirstRun()
    {
        if (!GameEnterManager.IsUpToDate())
        {
            Exit();
            return;
        }
        switch (kind)
        {
            case GameServerKindID.SmallGame0 or GameServerKindID.SmallGame1:
                if (HallDataMgr.Instance.TryGetGameServer(kind, level, 0, out var server)) EnterSmallGame(server.szServerAddr, server.wServerPort);
                else Exit();
                break;
            case GameServerKindID.WhacMole:
                if (HallDataMgr.Instance.TrySmallGameServer(SmallServerType.PM_SERVER, out var small)) EnterSmallGame(small.szServerAddr, small.wPortID);
                else Exit();
                break;
            default:
                // Marks the session as loading before the request, so that Exit can tell that the
                // state is its own to take back.
                Session.m_bStartGame = GameState.GameLoading;
                BeginWait();
                SendMsg(new MsgArr<ushort>(15068, [(ushort)kind]));
                break;
        }
    }

    private void EnterSmallGame(string address, ushort port)
    {
        Session.m_bStartGame = GameState.GameLoading;
        AppConst.gameLevelCurrent = GameServerServerLevel.Undefined;
        Enter(address, port, 15065);
    }

    private void GameServerGetFinish()
    {
        if (HallDataMgr.Instance.TryGetGameServer(kind, level, 0, out var server)) Enter(server.szServerAddr, server.wServerPort, 15066);
        else Exit();
    }

    private void Enter(string address, ushort port, ushort logon)
    {
        // Starts the wait afresh: a game that needed the list gets up to 15 seconds for it and
        // another 15 for the room.
        BeginWait();
        SceneManager.Instance.m_waitAddRoom = kind;
        (Session.m_roomAddress, Session.m_roomPort) = (address, port);
        SendMsg(new MsgBase(logon));
    }

    private void BeginWait()
    {
        GlobalTip.Instance?.ShowLoadingTip(-1);
        // The timer's ID is the loader itself. Killing the earlier one keeps the list's timer from
        // ending the wait for the room.
        Tween.Kill(this);
        Tween.After(Patience, GiveUp, realTime: false, this, id: this);
    }

    /// <summary>
    /// Serves both waits, so it drops the list request as well as the connection, whichever was
    /// pending.
    /// </summary>
    private void GiveUp()
    {
        AppConst.gameList.Forget();
        AppConst.gameSvr.Disconnect();
        GlobalTip.Instance?.ShowFlyTips("连接超时");
        Exit();
    }

    /// <summary>Nothing came of it, or the game has taken over.</summary>
    private void Exit()
    {
        // Only a state that is still GameLoading goes back to Hall; one set by other code in the
        // meantime is kept.
        if (Session.m_bStartGame == GameState.GameLoading) Session.m_bStartGame = GameState.Hall;
        GlobalTip.Instance?.HideLoadingTip();
        Destroy();
    }
}
