/*
 * Binds the messages of RoomRequests to packets for the game server. OnCreated calls AddRequests
 * once; after that most messages build one record and hand it to Send, while the two Enter
 * messages choose the logon that Enter keeps and repeats on each new connection. A table change
 * goes on after its packet: it sets the session to TabelChange and starts a timer that ends in
 * OnNoOtherTable.
 */
using Client.Boot;
using Client.Framework;
using Client.Hall;
using Client.Ui;
using static Protocol.CMD_GF_FRAME;
using static Protocol.CMD_GR_STATUS;
using static Protocol.CMD_GR_USER;
using static Protocol.CMD_PM_FRAME;
using static Protocol.CMD_WhacMoleServer;

namespace Client.Room;

// Requests to a room, by the messages that trigger them.
public sealed partial class GameService
{
    /// <summary>
    /// Fills a table or chair number when no particular one is asked for.
    /// </summary>
    private const ushort Any = 0xFFFF;
    /// <summary>
    /// Seconds, shared by two timers: the wait for a logon answer (OnSilence) and for another table
    /// (OnNoOtherTable).
    /// </summary>
    private const float Patience = 10;

    private void AddRequests()
    {
        On(RoomRequests.EnterSmallGame, () => Enter(SendSmallGameLogin));
        On(RoomRequests.Enter, () => Enter(SendRoomLogin));
        // Closes the connection to the hall, not the one to the room.
        On(RoomRequests.EndLogon, AppConst.Network.Hall.Disconnect);

        // Seats
        On(RoomRequests.SitDown, () => Send(AnySeat()));
        On(RoomRequests.SitAtCode, code => Send(MatchSeat(password: code)));
        On(RoomRequests.SitAtTable, table => Send(MatchSeat(table)));
        On(RoomRequests.OpenMatch, rules => Send(MatchSeat(rules: rules)));
        On(RoomRequests.ChangeTable, () => SendTableChange());

        // General requests of all games
        On(RoomRequests.TellReady, () => Send(new CMD_GF_GameOption()));
        On(RoomRequests.Certify, (name, card) => Send(new CMD_GF_Certification { szUserNickName = name, szUserIDCard = card }));

        // Whack-a-mole
        On(RoomRequests.Strike, (stake, hole) => Send(new CMD_PM_C_AttackMole { nBaseScore = stake, nHoleID = hole }));
        On(RoomRequests.OpenMoleBox, stake => Send(new CMD_PM_C_OpenBox { nBaseScore = stake }));
        // LineWatch also sends this as its question in whack-a-mole, after 15 quiet seconds.
        On(RoomRequests.AskMoleConfig, () => SendSocket(Game, 99, null));
        On(RoomRequests.AskMoles, () => SendSocket(Game, 102, null));
        On(RoomRequests.SwitchMoleTable, (table, chair) => Send(new CMD_PM_C_SwitchTable { wTableID = table, wChairID = chair }));
        On(RoomRequests.StandUp, () => Send(new CMD_GR_UserStandUp
        {
            wTableID = Account.m_wTableID,
            wChairID = Account.m_wChairID,
            cbForceLeave = 1,
        }));
        On(RoomRequests.AskWeekRanking, kind => Send(new CMD_GR_C_LoadSmallGameTop { cbTopType = kind }));
    }

    private void SendTableChange()
    {
        // Must be set before the server answers: losing the old seat in this state keeps the
        // connection, while in state Game it would close it.
        Session.m_bStartGame = GameState.TabelChange;
        SendSocket(164, 10, new byte[10]);
        LogToFile.LogServer("[C]CMD_GR_USER.SUB_GR_USER_CHAIR_REQ");
        // A second request restarts the full wait, so that an older timer can't end it early.
        CancelCalls(OnNoOtherTable);
        CallAfter(Patience, OnNoOtherTable);
        GlobalTip.Instance?.ShowLoadingTip(-1);
    }

    /// <summary>Called when the server has found no other table. The player has already left the old one.</summary>
    private void OnNoOtherTable()
    {
        GlobalTip.Instance?.HideLoadingTip();
        // A successful change doesn't stop the timer. If CMD_GF_GameStatus has set the state back
        // to Game by then, only the loading tip is hidden.
        if (Session.m_bStartGame != GameState.TabelChange) return;
        Disconnect();
        GlobalTip.Instance?.ShowErrorTip("连接超时", LeaveGame);
    }

    /// <summary>
    /// The room card id serves as the password only while m_isBanker is 0. OnLogonFinish sets that
    /// flag just before it sends SitDown, so the order matters.
    /// </summary>
    internal static CMD_GR_UserSitDown AnySeat() => new()
    {
        wTableID = AppConst.SelectTableID,
        wChairID = Any,
        szPassword = Account.m_isBanker != 0 ? "" : Account.m_roomCardId,
    };

    /// <summary>Asks for a seat at a private table. With rules, opens a new table.</summary>
    internal static CMD_GR_UserSitDownMatchFish MatchSeat(ushort table = Any, string password = "", tagMobileMatchRules? rules = null) => new()
    {
        wTableID = table,
        wChairID = Any,
        szPassword = password,
        wActionType = rules == null ? (ushort)1 : (ushort)2,
        rules = rules ?? new(),
    };
}
