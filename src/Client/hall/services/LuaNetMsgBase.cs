using Client.Boot;
using Client.Net;
using Client.Ui;
using Engine;
using Protocol;

namespace Client.Hall;

/// <summary>
/// A connection of its owner's own to the login server, for the hall's user service. It opens with the first request, keeps
/// what is asked meanwhile, and closes with its object.
/// </summary>
public sealed class LuaNetMsgBase : Component
{
    private const int MostTries = 5;

    /// <summary>Waits for the connection, in its order.</summary>
    private readonly List<(int Main, int Sub, byte[] Bytes)> cacheMsg = [];
    private int m_nSocketID;
    private int nConnectCount;
    private Connection? _connection;

    /// <summary>Another owner of the socket id loses his connection to this one.</summary>
    public void RegisterEvent(uint mainID, int socketID)
    {
        m_nSocketID = socketID;
        AppConst.Network.AddEvent(socketID, HandleNetworkStatusChangeEvent);
        AppConst.Network.RegisterHandler(socketID, mainID, UserServiceReplies.Instance.OnTCPNetworkMainUserService);
        _connection = AppConst.Network.GetConnect(socketID);
    }

    /// <param name="name">For the log.</param>
    public void LuaSendToHallSvr(int main, int sub, Record request, string name)
    {
        if (AppConst.Network.IsConnectionVaild(m_nSocketID))
        {
            AppConst.Network.SendToSvr(m_nSocketID, main, sub, request.ToBytes());
        }
        else
        {
            cacheMsg.Add((main, sub, request.ToBytes()));
            nConnectCount++;
            AppConst.Network.Connect(m_nSocketID, AppConst.LoginAddress, AppConst.LoginPort);
        }
        LogToFile.LogServer($"[C]CMD_User_Service.{name}");
    }

    protected override void OnDestroyed()
    {
        if (!Scene.Quitting && AppConst.Network.GetConnect(m_nSocketID) == _connection) AppConst.Network.EraseEvent(m_nSocketID);
    }

    private void HandleNetworkStatusChangeEvent(int socket, NetManager.Status wError)
    {
        if (wError == NetManager.Status.Connected)
        {
            nConnectCount = 0;
            foreach (var (main, sub, bytes) in cacheMsg) AppConst.Network.SendToSvr(socket, main, sub, bytes);
            cacheMsg.Clear();
        }
        else if (nConnectCount >= MostTries)
        {
            nConnectCount = 0;
            GlobalTip.Instance?.ShowErrorTip("与服务器连接失败,请检查网络后重试!");
        }
    }
}
