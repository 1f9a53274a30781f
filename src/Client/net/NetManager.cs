using Client.Boot;
using Client.Framework;
using Client.Hall;
using Engine;
using Protocol;

namespace Client.Net;

/// <summary>
/// All connections of the client, pumped once a frame. The owner of a socket id hears of its connection's state
/// and registers handlers for the packets of a main command.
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

    /// <summary>The ways that messages drive.</summary>
    public MessageLine Hall { get; } = new("", DataType.Data_Login, 15008, LoginServer);

    /// <summary>To the login server from inside a game.</summary>
    public MessageLine GameLogin { get; } = new("游戏内登陆", DataType.Data_GameLogin, 15016, LoginServer);

    public MessageLine Room { get; } = new("房间", DataType.Data_Game, 15008, static () => (Session.m_roomAddress, Session.m_roomPort), stays: true);

    private static LoginSetting Session => HallDataMgr.Instance.m_loginSetting;

    /// <summary>Gives a socket id its connection, in place of any earlier one.</summary>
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

    /// <summary>Begins to connect; the owner is told how it ended. Nothing is tried again by itself.</summary>
    public void Connect(int nID, string ip, int port)
    {
        if (GetConnect(nID) is not { } connection) return;
        Log.Info($"connect to server,SocketID:+{nID}+ ip:{ip} Port:{port}");
        connection.Connect(ip, port);
    }

    /// <summary>Sends a record under its own command with the next frame, and notes it in the log.</summary>
    public void Send(int nID, Record record)
    {
        var command = PacketAttribute.Of(record.GetType());
        SendToSvr(nID, command.Main, command.Sub, record.ToBytes());
        LogToFile.LogRequest(command);
    }

    /// <summary>Sends a request with the next frame.</summary>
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

    /// <summary>Closes when all that was sent is out. The owner is told nothing of it.</summary>
    public void CloseConnect(int nID) => GetConnect(nID)?.Close();

    public void CloseAllSocket()
    {
        foreach (var connection in _connections.Values) connection.Close();
        _connections.Clear();
    }

    /// <summary>The player has gone: nobody waits for answers any more.</summary>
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
        // Handlers may add and erase connections meanwhile; an erased one has nobody left to tell.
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
