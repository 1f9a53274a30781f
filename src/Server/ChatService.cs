/*
 * Answers two packets, registered by main and sub number: a logon and a query of the player's
 * balances. Logon ties the player to the connection, and Wealth relies on that tie instead of an
 * id in its packet.
 */
using Protocol;
using static Protocol.CMD_GC_LOGON;
using static Protocol.CMD_GC_USER;

namespace Server;

/// <summary>The chat server: who is there, and what all of them are told.</summary>
public sealed class ChatService(PracticeServer server)
{
    public void Register(Handlers handlers)
    {
        handlers[(1, 101)] = Logon;
        handlers[(3, 122)] = Wealth;
    }

    private void Logon(Connection from, byte[] packet)
    {
        var request = Record.Read<CMD_GC_MB_LogonByUserID>(packet);
        var player = server.Accounts.Find(request.dwUserID);
        // The dynamic password must be set and match. On failure the connection stays open but
        // gets no player from here.
        if (player == null || player.DynamicPassword == "" || player.DynamicPassword != request.szPassword)
        {
            from.Send(1, 210, new CMD_GC_LogonEcho { lErrorCode = 1, szDescribeString = "登录已失效，请重新登录！" });
            return;
        }
        from.Player = player;
        from.Send(1, 200, new CMD_GC_LogonEcho());
        from.Send(1, 303, new CMD_GC_UserFriendInfo());
    }

    private static void Wealth(Connection from, byte[] packet)
    {
        // Without a player on the connection, the query gets no answer.
        if (from.Player is not { } player) return;
        from.Send(3, 334, new CMD_GC_UpdateUserInfoResult
        {
            dwUserID = player.UserID,
            lScore = player.Gold,
            lIngot = player.Diamonds,
            dRedPackage = (float)player.RedPackets,
        });
    }
}
