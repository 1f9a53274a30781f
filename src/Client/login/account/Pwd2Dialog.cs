using Client.Framework;
using Client.Hall;
using Client.Ui;
using static Protocol.CMD_User_Service;

namespace Client.Login;

/// <summary>Dialog for setting the second password, which protects the bank and gifts.</summary>
public sealed class Pwd2Dialog() : ServicePanel("Panel_Pwd2")
{
    public void OnClickOk()
    {
        var password = Typed("InputField_InputPwd");
        var again = Typed("InputField_InputPwdR");
        if (Fault(password, again) is { } fault) GlobalTip.Instance?.ShowFlyTips(fault);
        else Ask<CMD_GP_UserInsureEnableResult>(new CMD_GP_UserEnableInsure { szInsurePass = Util.md5(password) }, _ =>
        {
            GlobalTip.Instance?.ShowFlyTips("二级密码设置成功");
            Object.Destroy();
        });
    }

    /// <summary>Checks a new second password. Returns the error, or null if it is valid.</summary>
    internal static string? Fault(string password, string again)
    {
        if (password == "" || again == "") return "请输入密码";
        if (password.Length is < 6 or > 8 || !password.All(c => char.IsAsciiLetterOrDigit(c) || c == '_')) return "密码只能使用6-8位英文或数字";
        return password == again ? null : "密码不一致";
    }
}
