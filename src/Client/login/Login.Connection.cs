using Client.Boot;
using Client.Framework;
using Client.Hall;
using Client.Net;
using Protocol;

namespace Client.Login;

// Connection of the login page to the login server. Requests wait until it is open.
public sealed partial class Login
{
    private const int m_nSocketID = 3;

    private ServerLine _line = null!;

    private void RegisterEvent()
    {
        _line = new ServerLine(this, m_nSocketID, static () => (AppConst.LoginAddress, AppConst.LoginPort));
        _line.GivenUp += () =>
        {
            _line.Disconnect();
            // Without a logon under way, the player needs no message about the lost connection.
            if (IsWaiting) Refuse("与服务器连接失败,请检查网络后重试!");
        };
        AppConst.Network.RegisterHandler(m_nSocketID, 192, AppConst.LoginNetMsg.OnTCPNetworkMainLogin);
        AppConst.Network.RegisterHandler(m_nSocketID, 151, AppConst.gameList.OnServerListResp);
        AppConst.Network.RegisterHandler(m_nSocketID, 201, UserServiceReplies.Instance.OnTCPNetworkMainUserService);
    }

    private void WhenConnected(Action request)
    {
        ForgetLogon();
        LoginWait(0, "正在连接服务器…");
        Util.WaitLoadingText("正在连接服务器......");
        Show("Button_CancelConnect");
        _line.WhenConnected(request);
    }

    /// <summary>Closes the connection and drops its packets. A late reply to an earlier logon could log on the wrong player.</summary>
    private void ForgetLogon()
    {
        _line.Disconnect();
        AppConst.Network.Forget();
    }

    private void CancelConnect()
    {
        _line.Disconnect();
        HiddenLoginWait();
    }

    private static void Send(Record request) => AppConst.Network.Send(m_nSocketID, request);
}
