using Client.Framework;
using Client.Login;
using Client.Net;
using Client.Ui;
using Engine;
using Protocol;
using static Protocol.CMD_Login;

namespace Client.Boot;

/// <summary>
/// The connection on which a starting client learns which version it should be and which bundles it should have. When there
/// is none, the player is asked to look at the network.
/// </summary>
public sealed class VersionService : NetBase
{
    private const int m_nSocketID = 1;

    private ServerLine _line = null!;

    /// <summary>The bundles to have; nothing before the server has told.</summary>
    public CMD_MB_PlatFormGameResConfig? abDic { get; private set; }

    private static string Version => $"v{AppConst.VERSION}{Host.Current.Settings.GetText("resversion")}";

    private static string Machine => Util.md5(AppConst.IDFA);

    /// <summary>The answer goes to <see cref="AppConst.versionDic"/>.</summary>
    public void SendVerRequest(string reason) => Util.GetExternalIP(ip => Ask(VersionQuery(reason, ip)));

    /// <summary>The answer goes to <see cref="abDic"/>.</summary>
    public void SendABRequest() => Ask(BundleQuery());

    /// <summary>What the servers want to know before they name the versions.</summary>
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

    /// <summary>The first screen connects before it has loaded what shows messages.</summary>
    private System.Collections.IEnumerator TellFailure()
    {
        yield return Wait.Until(() => GlobalTip.Instance != null);
        GlobalTip.Instance!.ShowErrorTip("与服务器连接失败,请检查网络后重试!", _line.ConnectToServer);
    }
}
