using Client.Boot;
using Client.Hall;
using Client.Net;
using Protocol;

namespace Client.Login;

// The view's own connection to the login server. What needs it waits until it stands.
public sealed partial class Login
{
    private const int m_nSocketID = 3;
    private const int MostTries = 5;

    /// <summary>The last request that found no connection.</summary>
    private Action? _waiting;
    private int nConnectCount;
    private bool _connecting;

    private void RegisterEvent()
    {
        AppConst.Network.AddEvent(m_nSocketID, HandleNetworkStatusChangeEvent);
        AppConst.Network.RegisterHandler(m_nSocketID, 192, AppConst.LoginNetMsg.OnTCPNetworkMainLogin);
        AppConst.Network.RegisterHandler(m_nSocketID, 151, AppConst.gameList.OnServerListResp);
        AppConst.Network.RegisterHandler(m_nSocketID, 201, UserServiceReplies.Instance.OnTCPNetworkMainUserService);
    }

    private void WhenConnected(Action request)
    {
        if (AppConst.Network.IsConnectionVaild(m_nSocketID))
        {
            request();
            return;
        }
        _waiting = request;
        LoginWait(0, "正在连接服务器…");
        if (!_connecting) ConnectToServer();
    }

    private void ConnectToServer()
    {
        _connecting = true;
        nConnectCount++;
        AppConst.Network.Connect(m_nSocketID, AppConst.LoginAddress, AppConst.LoginPort);
    }

    private void Disconnect() => AppConst.Network.CloseConnect(m_nSocketID);

    private void SendToHallSvr(int main, int sub, Record request, string name)
    {
        AppConst.Network.SendToSvr(m_nSocketID, main, sub, request.ToBytes());
        LogToFile.LogServer($"[C]{name}");
    }

    private void HandleNetworkStatusChangeEvent(int socket, NetManager.Status wError)
    {
        if (wError == NetManager.Status.Connected)
        {
            _connecting = false;
            nConnectCount = 0;
            var request = _waiting;
            _waiting = null;
            request?.Invoke();
        }
        else if (nConnectCount < MostTries)
        {
            _connecting = true;
            CallAfter((2 * nConnectCount) + 2, ConnectToServer);
        }
        else
        {
            _connecting = false;
            nConnectCount = 0;
            Refuse("与服务器连接失败,请检查网络后重试!");
        }
    }
}
