using System.Runtime.CompilerServices;
using Client.Boot;
using Client.Framework;
using Client.Net;
using Client.Ui;
using Engine;
using static Protocol.CMD_Login;

namespace Client.Login;

// Setting a new password after the player has forgotten the old one. A code that is sent to the phone proves who asks.
public sealed partial class Login
{
    /// <summary>Seconds until the player can ask for another code.</summary>
    private const int m_IInitDownTime = 60;

    private string InputAccount = "";
    private string InputPas = "";
    private Countdown? _countdown;

    private void AddReset()
    {
        OnClick("Button_ForgetPsw", () => ShowOrHideForgetPass1(true));
        OnClick("Empty_GetPass1_Close", () => ShowOrHideForgetPass1(false));
        OnClick("Empty_GetPass1GetCode", StartCodeAction);
        OnClick("Empty_GetPass1Next", NextBtnOnClick);
    }

    private void ShowOrHideForgetPass1(bool flag)
    {
        Show("Empty_GetPass1", flag);
        Show("Empty_AccountPanel", !flag);
        StopCountdown();
        if (flag) Clear("InputField_GetPass1Account", "InputField_GetPass1Code", "InputField_GetPass2Password", "InputField_GetPass2SurePass");
    }

    private void StartCodeAction()
    {
        var account = Typed("InputField_GetPass1Account");
        if (account == "")
        {
            Tell("请输入账号");
            return;
        }
        GenerateCode();
        AskWeb(WebAnswer.Address(AppConst.PasswordBack, account), OnCodeReply);
    }

    /// <summary>For scripts: called before the client asks for a code.</summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    public void GenerateCode()
    {
    }

    private void OnCodeReply(WebAnswer answer)
    {
        if (!IsAlive) return;
        Tell(answer.Msg);
        if (answer.Code == 0) (_countdown ??= new(this, ShowCountdown)).Start(m_IInitDownTime);
        else StopCountdown();
    }

    private void StopCountdown()
    {
        _countdown?.Stop();
        ShowCountdown(TimeSpan.Zero);
    }

    private void ShowCountdown(TimeSpan left)
    {
        var on = left > TimeSpan.Zero;
        if (on) GetUIComponent<Text>("GetCodeNumber")!.Value = $"{left.TotalSeconds - 1}";
        Show("GetCodeNumber", on);
        Show("GetCodeTips", !on);
        GetUIComponent<Button>("Empty_GetPass1GetCode")!.Interactable = !on;
    }

    private void NextBtnOnClick()
    {
        var code = Typed("InputField_GetPass1Code");
        InputAccount = Typed("InputField_GetPass1Account");
        InputPas = Typed("InputField_GetPass2Password");
        if (InputAccount == "") Tell("请输入账号");
        else if (code == "") Tell("验证码不正确！");
        else if (InputPas != Typed("InputField_GetPass2SurePass")) Tell("两次密码输入不一致,请确认！");
        else if (!HasLength(InputPas)) Tell("请输入6-12位密码");
        else SendModifyPassword(InputAccount, Util.md5(InputPas), code);
    }

    private void SendModifyPassword(string account, string digest, string code) => WhenConnected(() =>
    {
        LoginWait(Patience, "正在提交…");
        Send(new CMD_GP_ResetLogonPass { szAccounts = account, szPassword = digest, szVerKey = code, szMachineID = Util.md5(AppConst.IDFA) });
    });

    private void ModifyPasswordResult()
    {
        HiddenLoginWait();
        AccountRecord.AddOrUpdateAccountItem(InputAccount, Util.md5(InputPas));
        ShowOrHideForgetPass1(false);
        GetUIComponent<InputField>("InputField_Account")!.Value = InputAccount;
        GetUIComponent<InputField>("InputField_Password")!.Value = InputPas;
    }
}
