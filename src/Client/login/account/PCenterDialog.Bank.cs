using Client.Framework;
using Client.Ui;
using Engine;
using static Protocol.CMD_User_Service;

namespace Client.Login;

// The bank behind the profile asks for its password once, before it shows anything.
public sealed partial class PCenterDialog
{
    private const string Amount = "PCenter_B_InputOperetaNumber";

    /// <summary>What the server has agreed to.</summary>
    private string bankPassward = "";

    public void OnClickBank()
    {
        if (!HasPwd2)
        {
            GlobalTip.Instance?.ShowFlyTips("您需要先设置二级密码才能使用此功能");
            SecurityInformationShow();
            return;
        }
        SetBankPanel(inputPassward: true);
        ShowPart("PCenter_BankPassward", true);
    }

    public void OnClickCloseBank() => ShowPart("PCenter_BankPassward", false);

    public void OnClickBankInputPassward()
    {
        var typed = Typed("PCenter_BP_InputField");
        GetUIComponent<InputField>("PCenter_BP_InputField")!.Value = "";
        Ask<CMD_GP_UserInsureInfo>(new CMD_GP_QueryInsureInfo { szPassword = Util.md5(typed) }, _ =>
        {
            bankPassward = typed;
            ShowBalance();
            SetBankPanel(inputPassward: false);
        });
    }

    public void OnClickBankOperetaSave()
    {
        if (TakeAmount(Amount) is { } score)
            Ask<CMD_GP_UserInsureSuccess>(new CMD_GP_UserSaveScore { lSaveScore = score }, OnProcessOperate);
    }

    public void OnClickBankOperetaGet()
    {
        if (TakeAmount(Amount) is { } score)
            Ask<CMD_GP_UserInsureSuccess>(new CMD_GP_UserTakeScore { lTakeScore = score, szPassword = Util.md5(bankPassward) }, OnProcessOperate);
    }

    private void SetBankPanel(bool inputPassward)
    {
        GetHolon("Empty_PCenter_BankPassward")?.Active = inputPassward;
        GetHolon("Empty_PCenter_Bank")?.Active = !inputPassward;
    }

    private void OnProcessOperate(CMD_GP_UserInsureSuccess done)
    {
        GlobalTip.Instance?.ShowFlyTips(done.szDescribeString);
        ShowBalance();
    }

    private void ShowBalance() => Write("Text_PCenter_BankInfo", $"{Me.m_UserInsure}");
}
