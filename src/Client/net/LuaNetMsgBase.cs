using Client.Boot;
using Client.Net;
using Client.Ui;
using Engine;

namespace Client.Hall;

/// <summary>
/// A connection for a script, by default to the login server. It opens with the first request and closes with its object.
/// Requests wait until it is open; if that fails, the player is told and they are dropped.
/// </summary>
public sealed class LuaNetMsgBase : Component
{
    private readonly List<(int Main, int Sub, byte[]? Bytes)> cacheMsg = [];
    private readonly Dictionary<(uint Main, uint Sub), Action<uint, byte[]>> monitorMsgs = [];
    private readonly HashSet<uint> _mainCommands = [];
    private uint mainID;
    private int m_nSocketID;
    private bool _connecting;
    private Connection? _connection;

    public string strAddress { get => field ?? AppConst.LoginAddress; set; }

    public int nPort { get => field > 0 ? field : AppConst.LoginPort; set; }

    /// <summary>Connects this object with a socket ID. An earlier owner of that ID loses its connection.</summary>
    public void RegisterEvent(uint mainID, int socketID)
    {
        (this.mainID, m_nSocketID) = (mainID, socketID);
        AppConst.Network.AddEvent(socketID, (_, status) => OnStatus(status));
        _connection = AppConst.Network.GetConnect(socketID);

        // The connection is a new one, without handlers.
        uint[] commands = [.. _mainCommands, mainID];
        _mainCommands.Clear();
        foreach (var main in commands) Listen(main);
    }

    public void LuaSendToHallSvr(int main, int sub, byte[]? bytes)
    {
        if (!_connecting && AppConst.Network.IsConnectionVaild(m_nSocketID))
        {
            SendToHallSvr(main, sub, 0, bytes);
            return;
        }
        cacheMsg.Add((main, sub, bytes));
        if (!_connecting) ConnectToServer();
    }

    /// <summary>Sends a request immediately. If the connection isn't open, the request is lost.</summary>
    /// <param name="handleCode">Unused; scripts pass 0.</param>
    public void SendToHallSvr(int main, int sub, int handleCode, byte[]? bytes) => AppConst.Network.SendToSvr(m_nSocketID, main, sub, bytes);

    public void ConnectToServer()
    {
        _connecting = true;
        AppConst.Network.Connect(m_nSocketID, strAddress, nPort);
    }

    /// <summary>Closes the connection after sending queued packets. The next request opens it again.</summary>
    public void Disconnect()
    {
        _connecting = false;
        AppConst.Network.CloseConnect(m_nSocketID);
    }

    /// <summary>
    /// Handles an answer instead of the client. The record begins after the first ten bytes. If there are several handlers, the
    /// first one stays.
    /// </summary>
    public void AddLuaReceive(uint sub, Action<byte[]> callback) => AddLuaReceive(mainID, sub, (_, bytes) => callback(bytes));

    public void AddLuaReceive(uint main, uint sub, Action<uint, byte[]> callback)
    {
        monitorMsgs.TryAdd((main, sub), callback);
        Listen(main);
    }

    protected override void OnDestroyed()
    {
        if (!Scene.Quitting && AppConst.Network.GetConnect(m_nSocketID) == _connection) AppConst.Network.EraseEvent(m_nSocketID);
    }

    private void Listen(uint main)
    {
        if (_mainCommands.Add(main)) AppConst.Network.RegisterHandler(m_nSocketID, main, OnLogonResp);
    }

    private void OnLogonResp(Packet packet)
    {
        if (monitorMsgs.TryGetValue((packet.MainCmd, packet.SubCmd), out var callback)) callback(packet.SubCmd, packet.Bytes);
        else UserServiceReplies.Instance.OnTCPNetworkMainUserService(packet);
    }

    private void OnStatus(NetManager.Status status)
    {
        _connecting = false;
        if (status == NetManager.Status.Connected)
        {
            foreach (var (main, sub, bytes) in cacheMsg) SendToHallSvr(main, sub, 0, bytes);
        }
        else if (cacheMsg.Count > 0)
        {
            GlobalTip.Instance?.ShowErrorTip("与服务器连接失败,请检查网络后重试!");
        }
        cacheMsg.Clear();
    }
}
