using Client.Boot;
using Client.Framework;
using Client.Hall;

namespace Client.Net;

/// <summary>Turns messages into requests to the hall: a table from message id to what it sends.</summary>
public sealed partial class CMD_Send : NetBase
{
    private static NetManager Net => AppConst.Network;

    private static CAccountData Me => HallDataMgr.Instance.m_accountData;

    protected override void OnCreated()
    {
        AddLines();
        AddLogons();
        AddHall();
    }

    /// <summary>By these, scripts drive the connections themselves.</summary>
    private void AddLines()
    {
        On<TCPConnectMsg>(15001, m => Of(m.m_dataType).Connect(m));
        On<TCPMsg>(15002, m => Of(m.m_dataType).Send(m.packet));
        On<MsgBase>(15003, m => Of(m is TCPDisconnect which ? which.m_dataType : DataType.Data_Login).Disconnect());

        On(15010, Net.Hall.SendNext);
        On(15024, Net.Hall.DropFirst);
        On(15025, Net.Hall.Clear);
        On(15035, Net.Hall.Validate);
        On(HallRequests.SendHeartbeat, Net.Hall.SendHeartBeat);
        On(15019, Net.GameLogin.SendNext);
        On(15021, Net.GameLogin.DropFirst);
        On(15043, Net.GameLogin.Validate);
        On(15022, Net.GameLogin.SendHeartBeat);
    }

    private static MessageLine Of(DataType dataType) => dataType switch
    {
        DataType.Data_Game => Net.Room,
        DataType.Data_GameLogin => Net.GameLogin,
        _ => Net.Hall,
    };
}

