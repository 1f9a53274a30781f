using Client.Boot;
using Client.Framework;
using Client.Hall;
using Client.Net;
using Protocol;

namespace Client.Login;

// The view's own connection to the login server. What needs it waits until it stands.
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
            // Of the news he has not heard yet, he misses nothing.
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

    /// <summary>A late answer to an earlier one would bring another player into the hall, or his bag.</summary>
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
