using System.Diagnostics.CodeAnalysis;
using Client.Tables;
using Client.Ui;
using static Protocol.CMD_Server_List;

namespace Client.Hall;

// Selects game servers, and converts seats and angles of a table to the player's view.
public sealed partial class HallDataMgr
{
    /// <summary>Position of a chair on the screen. The player's own chair is always at the bottom.</summary>
    public int GetDisplayChairID(int chairID) => m_accountData.NeedFilp ? 3 - chairID : chairID;

    /// <summary>Whether a chair is on the player's side of the table: chairs 0 and 1 are on one side, 2 and 3 on the other.</summary>
    public bool IsSameLine(int chairId) => (m_accountData.m_wChairID, chairId) is (0 or 1, 0 or 1) or (2 or 3, 2 or 3);

    /// <summary>Angle of a cannon on the screen.</summary>
    public float GetDisplayRotate(int chairID, float angle) => IsSameLine(chairID) ? angle : 360 - angle;

    public float GetDisplayRotate3D(int chairID, float angle) => IsSameLine(chairID) ? angle : angle + 180;

    public Dictionary<uint, UserData> GetTableAllUserInfo(int nTableID) =>
        m_dicMobileUserInfo.Values.Where(user => user.m_tagUserInfo.wTableID == nTableID).ToDictionary(user => user.m_tagUserInfo.dwUserID);

    public Dictionary<uint, UserData> GetMyTableAllUserInfo() => GetTableAllUserInfo(m_accountData.m_wTableID);

    public void UpdateTableUserMoney(uint userid, long score, long got, double aw, float rp)
    {
        if (!m_dicMobileUserInfo.TryGetValue(userid, out var user)) return;
        user.m_tagUserInfo.lScore = score;
        user.m_tagUserInfo.lIngot = got;
        user.m_tagUserInfo.dAwardTicket = aw;
        user.m_tagUserInfo.lRedPackage = rp;
    }

    /// <summary>
    /// Finds the server with that ID, or with ID 0 the first server of that kind and level that isn't full, and stores it as the
    /// account's server. If there is none, the player is told.
    /// </summary>
    public bool TryGetGameServer(GameServerKindID kindID, GameServerServerLevel serverLevel, ushort serverID,
        [NotNullWhen(true)] out tagGameServer? tagGameServer)
    {
        string problem;
        if (serverID != 0)
        {
            tagGameServer = m_dicRoom.Find(server => server.wServerID == serverID);
            // The level is undefined only when the player returns to an earlier game.
            problem = serverLevel == GameServerServerLevel.Undefined ? "服务器关闭，不能重新进入上一次游戏。" : "服务器未开启";
        }
        else
        {
            var fitting = m_dicRoom.FindAll(server =>
                server.wKindID == (ushort)kindID && (serverLevel == GameServerServerLevel.Undefined || server.wServerLevel == (ushort)serverLevel));
            // Keeps 20 % of the places free.
            tagGameServer = fitting.Find(server => (server.dwOnLineCount + server.dwAndroidCount) * 1.25f < server.dwFullCount);
            problem = fitting.Count == 0 ? "服务器未开启" : "服务器人数已满，\n请稍后尝试。";
        }
        if (tagGameServer == null)
        {
            GlobalTip.Instance?.ShowErrorTip(problem);
            return false;
        }
        m_accountData.m_dwServer = tagGameServer.wServerID;
        m_accountData.m_dwKindID = tagGameServer.wKindID;
        return true;
    }

    public bool TrySmallGameServer(SmallServerType ID, [NotNullWhen(true)] out tagSmallGameServerConfig? tagSmallServer)
    {
        tagSmallServer = m_SmallGame.Find(server => server.wServerType == (ushort)ID);
        if (tagSmallServer == null) GlobalTip.Instance?.ShowErrorTip("服务器未开启");
        return tagSmallServer != null;
    }
}
