using Client.Boot;
using Client.Net;
using Client.Ui;
using Engine;

namespace Client.Hall;

/// <summary>
/// A connection of a script's own, to the login server unless it names another. It opens with the first request and closes with its object. What is
/// asked meanwhile waits for it; when it does not open, that is said and forgotten.
/// </summary>
public sealed class LuaNetMsgBase : Component
{
    private readonly List<(int Main, int Sub, byte[]? Bytes)> cacheMsg = [];
    private readonly Dictionary<(uint Main, uint Sub), Action<uint, byte[]>> monitorMsgs = [];
    private readonly HashSet<uint> _heard = [];
    private uint mainID;
    private int m_nSocketID;
    private bool _connecting;
    private Connection? _connection;

    public string strAddress { get => field ?? AppConst.LoginAddress; set; }

    public int nPort { get => field > 0 ? field : AppConst.LoginPort; set; }

    /// <summary>Another owner of the socket id loses his connection to this one.</summary>
    public void RegisterEvent(uint mainID, int socketID)
    {
        (this.mainID, m_nSocketID) = (mainID, socketID);
        AppConst.Network.AddEvent(socketID, (_, status) => OnStatus(status));
        _connection = AppConst.Network.GetConnect(socketID);
        Hear(mainID);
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

    /// <summary>Sends at once; without an open connection the request is lost.</summary>
    /// <param name="handleCode">Scripts pass 0. No server looks at it.</param>
    public void SendToHallSvr(int main, int sub, int handleCode, byte[]? bytes) => AppConst.Network.SendToSvr(m_nSocketID, main, sub, bytes);

    public void ConnectToServer()
    {
        _connecting = true;
        AppConst.Network.Connect(m_nSocketID, strAddress, nPort);
    }

    /// <summary>What was sent still goes out. The next request connects again.</summary>
    public void Disconnect()
    {
        _connecting = false;
        AppConst.Network.CloseConnect(m_nSocketID);
    }

    /// <summary>Takes an answer in place of the client, with its record behind ten bytes. Of several takers the first one stays.</summary>
    public void AddLuaReceive(uint sub, Action<byte[]> callback) => AddLuaReceive(mainID, sub, (_, bytes) => callback(bytes));

    public void AddLuaReceive(uint main, uint sub, Action<uint, byte[]> callback)
    {
        monitorMsgs.TryAdd((main, sub), callback);
        Hear(main);
    }

    protected override void OnDestroyed()
    {
        if (!Scene.Quitting && AppConst.Network.GetConnect(m_nSocketID) == _connection) AppConst.Network.EraseEvent(m_nSocketID);
    }

    private void Hear(uint main)
    {
        if (_heard.Add(main)) AppConst.Network.RegisterHandler(m_nSocketID, main, OnLogonResp);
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
