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
        On(15065, () => Enter(SendSmallGameLogin));
        On(15066, () => Enter(SendRoomLogin));
        On(15067, () => SendMsg(new Net.TCPDisconnect(15003)));

        // Seats
        On(15182, () => Send(new CMD_GR_UserSitDown
        {
            wTableID = AppConst.SelectTableID,
            wChairID = Any,
            szPassword = Account.m_isBanker != 0 ? "" : Account.m_roomCardId,
        }));
        On<MsgString>(15184, m => SitDown(new CMD_GR_UserSitDownMatchFish { wTableID = Any, szPassword = m.item, wActionType = 1 }));
        On<MsgUShort>(15185, m => SitDown(new CMD_GR_UserSitDownMatchFish { wTableID = m.value, wActionType = 1 }));
        On<Msg<tagMobileMatchRules>>(15186, m => SitDown(new CMD_GR_UserSitDownMatchFish { wTableID = Any, wActionType = 2, rules = m.value }));
        On(15187, () => SendTableChange());

        // The game's frame
        On(15183, () => Send(new CMD_GF_GameOption()));
        On<Msg<string, string>>(15188, m => Send(new CMD_GF_Certification { szUserNickName = m.value1, szUserIDCard = m.value2 }));

        // Whack-a-mole
        On<Msg<int, int>>(15145, m => Send(new CMD_PM_C_AttackMole { nBaseScore = m.value1, nHoleID = m.value2 }));
        On<MsgInt>(15146, m => Send(new CMD_PM_C_OpenBox { nBaseScore = m.value }));
        On(15147, () => SendSocket(Game, 99, null));
        On(15148, () => SendSocket(Game, 102, null));
        On<Msg<ushort, ushort>>(15149, m => Send(new CMD_PM_C_SwitchTable { wTableID = m.value1, wChairID = m.value2 }));
        On(15150, () => Send(new CMD_GR_UserStandUp
        {
            wTableID = Account.m_wTableID,
            wChairID = Account.m_wChairID,
            cbForceLeave = 1,
        }));
        On<MsgByte>(15178, m => Send(new CMD_GR_C_LoadSmallGameTop { cbTopType = m.value }));
    }

    private void SendTableChange()
    {
        Session.m_bStartGame = GameState.TabelChange;
        SendSocket(164, 10, null);
        LogToFile.LogServer("[C]CMD_GR_USER.SUB_GR_USER_CHAIR_REQ");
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
        Send(request);
    }
}
