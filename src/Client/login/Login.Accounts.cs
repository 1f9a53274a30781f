using Client.Boot;
using Client.Framework;
using Client.Hall;
using Client.Net;
using Client.Ui;
using Engine;

namespace Client.Login;

// Logon with account and password, with a remembered account, or as a visitor.
public sealed partial class Login
{
    private const float Patience = 10;

    public void OnClickEye()
    {
        var field = GetUIComponent<InputField>("InputField_Password")!;
        field.Kind = field.Kind == InputKind.Password ? InputKind.VisiblePassword : InputKind.Password;
        GetUIComponent<Image>("Image_Eye")!.Sprite = Bundles.Sprite(field.Kind == InputKind.Password ? "icon_eye" : "icon_eye_off");
    }

    /// <summary>Logs on as a visitor. The server recognizes the player by the device.</summary>
    public void OnClickVisitor()
    {
        if (!LoginCheck()) return;
        ForgetLogon();
        LoginWait(Patience, "正在登录…");
        Setting.m_loginType = LoginType.Load_Visitor;
        HallRequests.LogOnAsVisitor.Send();
    }

    private void AddAccounts()
    {
        OnClick("Button_Login_Account", () => Show("Empty_AccountPanel"));
        OnClick("Button_LoginClose", () => Show("Empty_AccountPanel", false));
        OnClick("Button_QueDingLogin", OnClickSureLogin);

        // Players of an app store use the store's account, so there is no list of accounts.
        Show("Button_ChangeAcc", !AppConst.IsOnlineChannel);
        if (!AppConst.IsOnlineChannel) ReadAccounts();
        CloseAccounts();
        if (AppConst.IsOnlineChannel) return;
        OnClick("Button_ChangeAcc", ChangeAccountAction);
        OnClick("Empty_LoginCA_Close", CloseAccounts);
        OnClick("Empty_LoginCASure", SureSelectLoginItem);
    }

    private void OnClickSureLogin()
    {
        var (account, password) = (Typed("InputField_Account"), Typed("InputField_Password"));
        if (account == "" || password == "") GlobalTip.Instance?.ShowFlyTips("请确认账号或密码是否正确");
        else LogOn(account, Util.md5(password));
    }

    /// <param name="digest">MD5 digest of the password.</param>
    private void LogOn(string account, string digest) => WhenConnected(() =>
    {
        LoginWait(Patience, "正在登录…");
        Util.WaitLoadingText("登录中");
        Setting.m_loginType = LoginType.Load_Account;
        LogOn(ip => LogonRequests.Account(account, digest, ip));
    });

    /// <summary>Sends a logon with the client's public IP address, which the servers require.</summary>
    private void LogOn(Func<string, Protocol.Record> request) => Util.GetExternalIP(ip =>
    {
        if (!IsAlive) return;
        HallSession.Instance.Close();
        AppConst.MDM_MB_LOGON = true;
        Send(request(ip));
    });

    private bool LoginCheck()
    {
        if (!Util.NetAvailable) Tell("当前无网络连接，请联网后重试。");
        else if (!GetUIComponent<Toggle>("Toggle_Deal")!.IsOn) Tell("您未同意用户协议\n本游戏不能为您提供服务哦~");
        else return true;
        return false;
    }
}
