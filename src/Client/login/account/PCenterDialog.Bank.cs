using Client.Framework;
using Client.Ui;
using Engine;
using static Protocol.CMD_User_Service;

namespace Client.Login;

// The bank in the profile. It asks for its password when it is opened.
public sealed partial class PCenterDialog
{
    private const string Amount = "PCenter_B_InputOperetaNumber";

    /// <summary>Bank password, after the server has accepted it.</summary>
    private string bankPassword = "";

    public void OnClickBank()
    {
        if (!HasPwd2)
        {
            GlobalTip.Instance?.ShowFlyTips("您需要先设置二级密码才能使用此功能");
            SecurityInformationShow();
            return;
        }
        SetBankPanel(asksPassword: true);
        ShowPart("PCenter_BankPassward", true);
    }

    public void OnClickCloseBank() => ShowPart("PCenter_BankPassward", false);

    public void OnClickBankInputPassward()
    {
        if (!HasTypedPassword("PCenter_BP_InputField")) return;
        var typed = Typed("PCenter_BP_InputField");
        GetUIComponent<InputField>("PCenter_BP_InputField")!.Value = "";
        Ask<CMD_GP_UserInsureInfo>(new CMD_GP_QueryInsureInfo { szPassword = Util.md5(typed) }, _ =>
        {
            bankPassword = typed;
            ShowBalance();
            SetBankPanel(asksPassword: false);
        });
    }

    public void OnClickBankOperetaSave() => MoveGold(Amount, static score => new CMD_GP_UserSaveScore { lSaveScore = score }, OnProcessOperate);

    public void OnClickBankOperetaGet() =>
        MoveGold(Amount, score => new CMD_GP_UserTakeScore { lTakeScore = score, szPassword = Util.md5(bankPassword) }, OnProcessOperate);

    private void SetBankPanel(bool asksPassword)
    {
        GetHolon("Empty_PCenter_BankPassward")?.Active = asksPassword;
        GetHolon("Empty_PCenter_Bank")?.Active = !asksPassword;
    }

    private void OnProcessOperate(CMD_GP_UserInsureSuccess done)
    {
        GlobalTip.Instance?.ShowFlyTips(done.szDescribeString);
        ShowBalance();
    }

    private void ShowBalance() => Write("Text_PCenter_BankInfo", $"{Me.m_UserInsure}");
}
