/*
 * Holds the shared base of the request methods: access to the network and the account, and the
 * start-up that registers the handlers. OnCreated registers those for connections, logons and the
 * hall. Room requests need no registration, as scripts call their methods directly.
 */
using Client.Boot;
using Client.Framework;
using Client.Hall;

namespace Client.Net;

/// <summary>Turns messages into requests to the hall, by message number.</summary>
public sealed partial class CMD_Send : NetBase
{
    private static NetManager Net => AppConst.Network;

    /// <summary>
    /// Looked up at each use, so builders see the account as it is when they run.
    /// </summary>
    private static CAccountData Me => HallDataMgr.Instance.m_accountData;

    protected override void OnCreated()
    {
        AddLines();
        AddLogons();
        AddHall();
    }

    /// <summary>Messages with which scripts open, use and close connections themselves.</summary>
    private void AddLines()
    {
        On(HallRequests.OpenLine, m => Of(m.m_dataType).Connect(m));
        On(HallRequests.SendOverLine, m => Of(m.m_dataType).Send(m.packet));
        // A message that isn't a TCPDisconnect names no connection. It counts as Data_Login, for
        // which Of returns the hall connection.
        On(HallRequests.CloseLine, m => Of(m is TCPDisconnect which ? which.m_dataType : DataType.Data_Login).Disconnect());

        // These method references are bound to the connection objects that exist now, while the
        // handlers above look theirs up for each message. AppConst.Network must therefore be set
        // before OnCreated runs.
        On(HallRequests.SendNext, Net.Hall.SendNext);
        On(HallRequests.DropFirst, Net.Hall.DropFirst);
        On(HallRequests.DropAll, Net.Hall.Clear);
        On(HallRequests.ProveClient, Net.Hall.Validate);
        On(HallRequests.SendHeartbeat, Net.Hall.SendHeartBeat);
        On(HallRequests.SendNextOfGame, Net.GameLogin.SendNext);
        On(HallRequests.DropFirstOfGame, Net.GameLogin.DropFirst);
        On(HallRequests.ProveClientOfGame, Net.GameLogin.Validate);
        On(HallRequests.SendHeartbeatOfGame, Net.GameLogin.SendHeartBeat);
    }

    /// <summary>
    /// Any data type without a case of its own, Data_Login included, means the hall connection.
    /// </summary>
    private static MessageLine Of(DataType dataType) => dataType switch
    {
        DataType.Data_Game => Net.Room,
        DataType.Data_GameLogin => Net.GameLogin,
        _ => Net.Hall,
    };
}

