using Client.Boot;
using Client.Framework;
using Client.Hall;
using Protocol;
using static Protocol.CMD_GR_USER;
using static Protocol.CMD_LonghuServer;

namespace Client.Games.LongHu;

/// <summary>Hands the room's two requests to the session with the game server. While that is away they are dropped.</summary>
public sealed class CMD_SendLonghu : NetBase
{
    protected override void OnCreated() 
    {
        On(15190, SendLeaveGame);
        On<Msg<byte, long>>(15192, bet => SendPlaceStake(bet.value1, bet.value2));
    }

    private static void SendPlaceStake(byte area, long amount) =>
        Send(232, 1, "CMD_LonghuServer.SUB_C_PLACE_JETTON", new CMD_C_PlaceBet { cbBetArea = area, lBetScore = amount });

    private static void SendLeaveGame()
    {
        var me = HallDataMgr.Instance.m_accountData;
        Send(164, 4, "CMD_GR_USER.SUB_GR_USER_STANDUP", new CMD_GR_UserStandUp { wTableID = me.m_wTableID, wChairID = me.m_wChairID, cbForceLeave = 1 });
    }

    private static void Send(int main, int sub, string name, Record record)
    {
        AppConst.gameSvr.SendSocket(main, sub, record.ToBytes());
        LogToFile.LogServer("[R]" + name);
    }
}
