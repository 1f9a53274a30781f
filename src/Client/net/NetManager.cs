using Client.Boot;
using Client.Framework;
using Client.Hall;
using Engine;
using Protocol;

namespace Client.Net;

/// <summary>
/// All connections of the client, updated once a frame. The owner of a socket ID is told when its connection opens or closes, and
/// registers handlers for the packets of a main command.
/// </summary>
public sealed class NetManager : NetBase
{
    public enum Status
    {
        Connected,
        TimeOut,
        Disconnected,
    }

    public delegate void NetworkStatusChangeHandler(int nID, Status wError);

    private readonly Dictionary<int, Connection> _connections = [];

    /// <summary>Single requests to the login server and the hall.</summary>
    public MessageLine Hall { get; } = new("", DataType.Data_Login, 15008, LoginServer);

    /// <summary>Single requests to the login server from inside a game.</summary>
    public MessageLine GameLogin { get; } = new("游戏内登陆", DataType.Data_GameLogin, 15016, LoginServer);

    public MessageLine Room { get; } = new("房间", DataType.Data_Game, 15008, static () => (Session.m_roomAddress, Session.m_roomPort), stays: true);

    private static LoginSetting Session => HallDataMgr.Instance.m_loginSetting;

    /// <summary>Creates a connection with a socket ID, replacing an earlier one.</summary>
    public void AddEvent(int nID, NetworkStatusChangeHandler statusChanged)
    {
        CloseConnect(nID);
        _connections[nID] = new Connection(nID, statusChanged);
    }

    public void EraseEvent(int nID)
    {
        CloseConnect(nID);
        _connections.Remove(nID);
    }

    public void RegisterHandler(int nID, uint cmd, Action<Packet> handler) => GetConnect(nID)?.RegisterHandler(cmd, handler);

    public void UnRegisterHandler(int nID, uint cmd, Action<Packet> handler) => GetConnect(nID)?.UnRegisterHandler(cmd, handler);

    public Connection? GetConnect(int nID) => _connections.GetValueOrDefault(nID);

    /// <summary>Starts to connect. The owner is told whether it succeeded; there is no second attempt.</summary>
    public void Connect(int nID, string ip, int port)
    {
        if (GetConnect(nID) is not { } connection) return;
        Log.Info($"connect to server,SocketID:+{nID}+ ip:{ip} Port:{port}");
        connection.Connect(ip, port);
    }

    /// <summary>Sends a record with its own command in the next frame, and logs its name.</summary>
    public void Send(int nID, Record record)
    {
        var command = PacketAttribute.Of(record.GetType());
        SendToSvr(nID, command.Main, command.Sub, record.ToBytes());
        LogToFile.LogRequest(command);
    }

    /// <summary>Sends a request in the next frame.</summary>
    public void SendToSvr(int nID, int mainCmd, int subCmd, byte[]? data = null)
    {
        if (GetConnect(nID) is not { } connection)
        {
            Log.Error($"未找到  m_nSocketID= {nID}   wMainCmd= {mainCmd}  wSubCmdID= {subCmd}");
            return;
        }
        Log.Info($"发送  m_nSocketID= {nID}   wMainCmd= {mainCmd}  wSubCmdID= {subCmd}");
        connection.SendData(mainCmd, subCmd, data);
    }

    public bool IsConnectionVaild(int nID) => GetConnect(nID) is { IsConnected: true };

    public bool IsConnectionActive(int nID) => GetConnect(nID) is { IsAlive: true };

    /// <summary>Closes a connection after sending queued packets. The owner isn't told.</summary>
    public void CloseConnect(int nID) => GetConnect(nID)?.Close();

    public void CloseAllSocket()
    {
        foreach (var connection in _connections.Values) connection.Close();
        _connections.Clear();
    }

    /// <summary>Drops all single requests when the player logs off.</summary>
    public void Forget()
    {
        foreach (var line in new[] { Hall, GameLogin, Room })
        {
            line.Clear();
            line.Close();
        }
    }

    protected override void OnCreated()
    {
        AddComponent<CMD_Send>();
        AddComponent<HallSession>();
        AddComponent<NetworkWatch>();
    }

    protected override void OnFrame()
    {
        Hall.Update();
        GameLogin.Update();
        Room.Update();
        // Handlers may add or remove connections. The callbacks of a removed one must not be called any more.
        foreach (var (id, connection) in _connections.ToArray())
            if (GetConnect(id) == connection) connection.Update();
    }

    protected override void OnQuit() => CloseAllSocket();

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        CloseAllSocket();
        Forget();
    }

    private static (string, int) LoginServer() => (AppConst.LoginAddress, AppConst.LoginPort);
}
