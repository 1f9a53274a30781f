using Client.Framework;
using Client.Ui;
using static Protocol.CMD_User_Service;

namespace Client.Login;

/// <summary>Dialog for a new second password. A code that is sent to the phone replaces the old password.</summary>
public sealed class ModifyGivePassDialog() : PhoneCodeDialog("Empty_MGP_Bg", "Empty_MGP_BindPhone_GetCode", "Empty_MGP_BindPhone_Retry")
{
    public void OnClickGetCode()
    {
        if (Me.m_pPhoneNum != "")
        {
            SendCode(Me.m_pPhoneNum);
            return;
        }
        Tell("请先绑定手机");
        Dialogs.Open<BindPhoneDialog>();
    }

    public override void OnClickQueDing()
    {
        var (password, again) = (Typed("Empty_MGP_Input1"), Typed("Empty_MGP_Input2"));
        if (password == "") Tell("请输入密码");
        else if (again == "") Tell("请确认密码");
        else if (again != password) Tell("两次密码输入不一致");
        else if (Pwd2Dialog.Fault(password, again) is { } fault) Tell(fault);
        else if (ReadCode("Empty_MGP_Input3"))
            Ask<CMD_GP_OperateSuccess>(new CMD_GP_ModifyInsurePass { szDesPassword = Util.md5(password), szScrPassword = Util.md5(""), szCode = code },
                _ => OnClickExit());
    }
}
