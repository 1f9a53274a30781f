/*
 * Registers new accounts, with two ways to send the form. Button_Ensure leads to
 * OnClickEnsureRegisterCheck, which checks the input and passes it to SendRegister, where it waits
 * for the connection to the login server. OnClickEnsureRegister checks only the phone number and
 * the agreement, and sends its message through SendMsg. Both set the login type to Load_Account,
 * so that LoginSuccess remembers the new account like one that logged on with a password.
 */
using Client.Framework;
using Client.Hall;
using Client.Ui;
using Engine;

namespace Client.Login;

// Registration of new accounts.
public sealed partial class Login
{
    /// <summary>Sends an older form, which also asks for a phone number but doesn't send it.</summary>
    public void OnClickEnsureRegister()
    {
        // Needs exactly 11 characters from 0 to 9. Digits of other scripts, such as full-width
        // ones, are refused.
        if (Typed("InputField_UserPhoneNum") is not { Length: 11 } phone || !phone.All(char.IsAsciiDigit)) GlobalTip.Instance?.ShowFlyTips("输入的手机号码信息有误请确认");
        else if (!GetUIComponent<Toggle>("Toggle_Deal")!.IsOn) GlobalTip.Instance?.ShowFlyTips("请阅读用户协议");
        else Util.GetExternalIP(ip =>
        {
            Setting.m_loginType = LoginType.Load_Account;
            SendMsg(new MsgRegister(15037, Typed("InputField_UserName"), Typed("InputField_UserPassword"), Typed("InputField_UserPassword2"), ip));
        });
    }

    private void AddRegistration()
    {
        OnClick("Button_NewRegistered", () => Switch("Empty_AccountPanel", "Empty_NewRegistered"));
        OnClick("Button_ExitNewRegister", () => Switch("Empty_NewRegistered", "Empty_AccountPanel"));
        OnClick("Button_Ensure", OnClickEnsureRegisterCheck);
    }

    /// <summary>
    /// Stops at the first check that fails, so the player sees one message at a time.
    /// </summary>
    private void OnClickEnsureRegisterCheck()
    {
        var (account, password) = (Typed("InputField_UserName"), Typed("InputField_UserPassword"));
        if (!HasLength(account)) Tell("请输入6到12位账号");
        else if (!HasLength(password)) Tell("请输入6到12位密码");
        else if (password != Typed("InputField_UserPassword2")) Tell("两次密码输入不一致，请确认");
        else if (!GetUIComponent<Toggle>("Toggle_Deal")!.IsOn)
        {
            GlobalTip.Instance?.ShowFlyTips("请阅读用户协议");
            ShowAgreement();
        }
        else SendRegister(account, password);
    }

    /// <summary>
    /// Gets the texts that were checked, so typing in the form while the connection opens doesn't
    /// change what is sent.
    /// </summary>
    private void SendRegister(string account, string password) => WhenConnected(() =>
    {
        LoginWait(Patience, "正在注册…");
        Util.WaitLoadingText("注册中");
        Setting.m_loginType = LoginType.Load_Account;
        LogOn(ip => LogonRequests.Register(account, password, ip));
    });

    /// <summary>
    /// Both limits are included: lengths 6 and 12 pass, 5 and 13 don't.
    /// </summary>
    private static bool HasLength(string text) => Functions.StrLength(text) is >= 6 and <= 12;
}
