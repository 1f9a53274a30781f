/*
 * Turns three bus messages into requests to the hall server: the wallet, the list of activities
 * and the platform's version configuration. Requests go through a LuaNetMsgBase component, which
 * opens the connection when the first one is sent and holds requests back until it stands. Answers
 * on main command 201 end up in UserServiceReplies, while those on main 192 are handled here and
 * passed to VersionService.
 */
using Client.Boot;
using Client.Framework;
using static Protocol.CMD_Login;
using static Protocol.CMD_User_Service;

namespace Client.Hall;

/// <summary>Asks for the player's wallet, the activities and the versions, over a connection that stays while the client runs.</summary>
public sealed class CMD_UserSend : NetBase
{
    private const int SocketID = 20000;

    private LuaNetMsgBase _net = null!;

    private static CAccountData Me => HallDataMgr.Instance.m_accountData;

    public override void ProcessEvent(MsgBase tmpMsg)
    {
        switch (tmpMsg.msgId)
        {
            case 15118: SendUserGoldQuery(); break;
            case 15102: SendActivityListQuery(); break;
            case 15040: SendVersionQuery(); break;
        }
    }

    protected override void OnCreated()
    {
        _net = AddComponent<LuaNetMsgBase>();
        _net.RegisterEvent(201, SocketID);
        // On main 192, sub command 103 is the only one acted upon; others are dropped without a
        // log entry.
        AppConst.Network.RegisterHandler(SocketID, 192, static packet =>
        {
            if (packet.SubCmd == 103) VersionService.FileVersions(packet.Read<CMD_MB_PlatFormGameConfig>());
        });
        // These ids must match the cases in ProcessEvent: an id listed here without a case there
        // arrives and does nothing.
        RegisterSelf(this, msgIds = [15118, 15102, 15040]);
    }

    private void SendUserGoldQuery() =>
        _net.LuaSendToHallSvr(201, 450, new CMD_GP_QueryUserGold { dwUserID = Me.m_dwUserID, szPassword = Me.m_szPassword }, "SUB_GP_QUERY_USER_GOLD");

    private void SendActivityListQuery() =>
        _net.LuaSendToHallSvr(201, 470, new CMD_GP_LoadActivityInfo { dwActivityChannelID = Me.m_Channel }, "SUB_GP_ACTIVITY_LOAD");

    /// <summary>
    /// The query waits for the external IP, so the callback may run after this object is gone;
    /// IsAlive then keeps it from sending.
    /// </summary>
    private void SendVersionQuery() => Util.GetExternalIP(ip =>
    {
        if (IsAlive) _net.LuaSendToHallSvr(192, 6, VersionService.VersionQuery("", ip), "SUB_MB_PLATFORM_GAME_CONFIG");
    });
}
