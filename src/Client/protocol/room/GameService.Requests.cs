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

// What the client asks of a room, by message.
public sealed partial class GameService
{
    private const ushort Any = 0xFFFF;
    private const float Patience = 10;

    private void AddRequests()
    {
        _requests[15065] = _ => Enter(SendSmallGameLogin);
        _requests[15066] = _ => Enter(SendRoomLogin);
        _requests[15067] = _ => SendMsg(new Net.TCPDisconnect(15003));

        // Seats
        On<MsgBase>(15182, _ => Send(164, 3, "CMD_GR_USER.SUB_GR_USER_SITDOWN", new CMD_GR_UserSitDown
        {
            wTableID = AppConst.SelectTableID,
            wChairID = Any,
            szPassword = Account.m_isBanker != 0 ? "" : Account.m_roomCardId,
        }));
        On<MsgString>(15184, m => SitDown(new CMD_GR_UserSitDownMatchFish { wTableID = Any, szPassword = m.item, wActionType = 1 }));
        On<MsgUShort>(15185, m => SitDown(new CMD_GR_UserSitDownMatchFish { wTableID = m.value, wActionType = 1 }));
        On<Msg<tagMobileMatchRules>>(15186, m => SitDown(new CMD_GR_UserSitDownMatchFish { wTableID = Any, wActionType = 2, rules = m.value }));
        On<MsgBase>(15187, _ => SendTableChange());

        // The game's frame
        On<MsgBase>(15183, _ => SendSocket(135, 1, new CMD_GF_GameOption().ToBytes()));
        On<Msg<string, string>>(15188, m => Send(135, 301, "CMD_User_Service.SUB_GP_CERTIFICATION", new CMD_GF_Certification { szUserNickName = m.value1, szUserIDCard = m.value2 }));

        // Whack-a-mole
        On<Msg<int, int>>(15145, m => SendSocket(Game, 100, new CMD_PM_C_AttackMole { nBaseScore = m.value1, nHoleID = m.value2 }.ToBytes()));
        On<MsgInt>(15146, m => SendSocket(Game, 101, new CMD_PM_C_OpenBox { nBaseScore = m.value }.ToBytes()));
        On<MsgBase>(15147, _ => SendSocket(Game, 99, null));
        On<MsgBase>(15148, _ => SendSocket(Game, 102, null));
        On<Msg<ushort, ushort>>(15149, m => Send(164, 1, "CMD_GR_USER.SUB_GR_USER_CHAIR_REQ", new CMD_PM_C_SwitchTable { wTableID = m.value1, wChairID = m.value2 }));
        On<MsgBase>(15150, _ => Send(164, 4, "CMD_GR_USER.SUB_GR_USER_STANDUP", new CMD_GR_UserStandUp
        {
            wTableID = Account.m_wTableID,
            wChairID = Account.m_wChairID,
            cbForceLeave = 1,
        }));
        On<MsgByte>(15178, m => Send(164, 421, "CMD_GR_USER.SUB_GR_LOAD_REWARD_MONEY_TOP", new CMD_GR_C_LoadSmallGameTop { cbTopType = m.value }));
    }

    /// <summary>A message of another type says nothing that could be sent.</summary>
    private void On<T>(ushort id, Action<T> request)
        where T : MsgBase => _requests[id] = msg =>
    {
        if (msg is T right) request(right);
    };

    private void SendTableChange()
    {
        Session.m_bStartGame = GameState.TabelChange;
        Send(164, 10, "CMD_GR_USER.SUB_GR_USER_CHAIR_REQ", null);
        CancelCalls(OnNoOtherTable);
        CallAfter(Patience, OnNoOtherTable);
    }

    /// <summary>The player's own table was closed to him when he asked for another one.</summary>
    private void OnNoOtherTable()
    {
        if (Session.m_bStartGame != GameState.TabelChange) return;
        Disconnect();
        GlobalTip.Instance?.ShowErrorTip("连接超时", LeaveGame);
    }

    private void SitDown(CMD_GR_UserSitDownMatchFish request)
    {
        request.wChairID = Any;
        Send(164, 50, "CMD_GR_USER.SUB_GR_USER_SITDOWN_MATCH_FISH", request);
    }
}
