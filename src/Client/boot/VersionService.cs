using System.Collections;
using Client.Framework;
using Client.Login;
using Client.Net;
using Client.Ui;
using Engine;
using Protocol;
using static Protocol.CMD_Login;

namespace Client.Boot;

/// <summary>
/// Asks the login server which version of the program and which bundles are current. If there is no connection, the player is
/// asked to check the network.
/// </summary>
public sealed class VersionService : NetBase
{
    private const int m_nSocketID = 1;

    private ServerLine _line = null!;

    /// <summary>The bundles that the client should have; null until the server has answered.</summary>
    public CMD_MB_PlatFormGameResConfig? abDic { get; private set; }

    private static string Version => $"v{AppConst.VERSION}{Host.Current.Settings.GetText("resversion")}";

    private static string Machine => Util.md5(AppConst.IDFA);

    /// <summary>Asks for the current versions. The answer is stored in <see cref="AppConst.versionDic"/>.</summary>
    public void SendVerRequest(string reason) => Util.GetExternalIP(ip => Ask(VersionQuery(reason, ip)));

    /// <summary>Asks for the list of bundles. The answer is stored in <see cref="abDic"/>.</summary>
    public void SendABRequest() => Ask(BundleQuery());

    /// <summary>The request for the current versions, with what the server wants to know about this device.</summary>
    internal static CMD_MB_PlatFormGameConfigQuery VersionQuery(string reason, string ip) => new()
    {
        cbPlatformID = AppConst.Channel,
        szWechatUnionid = Wechat.Decryptor(Host.Current.Settings.GetText("unionid")),
        sxIMEI = Host.Current.Settings.GetText("imei", "no imei saved"),
        sxIDFA = AppConst.IDFA,
        oaid = AppConst.OAID,
        szVersion = Version,
        szMachineID = Machine,
        szDescribe = $"{reason} IP:{ip} {Device.Description}",
    };

    internal static CMD_MB_PlatFormGameResConfigQuery BundleQuery() => new()
    {
        cbPlatformID = AppConst.Channel,
        szVersion = Version,
        szMachineID = Machine,
    };

    protected override void OnCreated()
    {
        _line = new ServerLine(this, m_nSocketID, static () => (AppConst.LoginAddress, AppConst.LoginPort));
        _line.GivenUp += () => StartRoutine(TellFailure());
        AppConst.Network.RegisterHandler(m_nSocketID, 192, static packet => AppConst.LoginNetMsg.OnTCPNetworkMainLogin(packet));
        On(LoginMessages.BundlesListed, list => abDic = list);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        _line.Erase();
    }

    private void Ask(Record request)
    {
        if (IsAlive) _line.WhenConnected(() => AppConst.Network.Send(m_nSocketID, request));
    }

    /// <summary>
    /// Reports the failed connection as soon as messages can be shown; at first, the client can't show any. The message disappears when the
    /// server is back.
    /// </summary>
    private IEnumerator TellFailure()
    {
        yield return Wait.Until(() => GlobalTip.Instance != null);
        var isRead = false;
        GlobalTip.Instance!.ShowErrorTip("与服务器连接失败,请检查网络后重试!", () =>
        {
            isRead = true;
            _line.ConnectToServer();
        });
        yield return Wait.Until(() => isRead || _line.IsConnected);
        if (!isRead) GlobalTip.Instance?.HideByOutTime();
    }
}
