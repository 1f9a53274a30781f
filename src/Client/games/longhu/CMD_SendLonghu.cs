/*
 * Turns requests from the room into records for the game server. The handlers fill in a record,
 * and Send looks up its command numbers, writes its bytes to the socket and logs the command's
 * name. Nothing here waits for an answer; a bet counts only when CMD_ReceiveLonghu reports it.
 */
using Client.Boot;
using Client.Framework;
using Client.Hall;
using Protocol;
using static Protocol.CMD_GR_USER;
using static Protocol.CMD_LonghuServer;

namespace Client.Games.LongHu;

/// <summary>Sends bets and the request to leave to the game server. Without a connection they are lost.</summary>
public sealed class CMD_SendLonghu : NetBase
{
    protected override void OnCreated() 
    {
        On(CardRequests.Leave, SendLeaveGame);
        On(CardRequests.Bet, SendPlaceStake);
    }

    private static void SendPlaceStake(byte area, long amount) =>
        Send(new CMD_C_PlaceBet { cbBetArea = area, lBetScore = amount });

    private static void SendLeaveGame()
    {
        var me = HallDataMgr.Instance.m_accountData;
        Send(new CMD_GR_UserStandUp { wTableID = me.m_wTableID, wChairID = me.m_wChairID, cbForceLeave = 1 });
    }

    private static void Send(Record record)
    {
        // The runtime type is needed, because the parameter's declared type is just Record.
        var command = PacketAttribute.Of(record.GetType());
        AppConst.gameSvr.SendSocket(command.Main, command.Sub, record.ToBytes());
        LogToFile.LogServer($"[R]{command.Name}");
    }
}
