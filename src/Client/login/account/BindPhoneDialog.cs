using static Protocol.CMD_User_Service;

namespace Client.Login;

/// <summary>Dialog for binding a phone to the account.</summary>
public sealed class BindPhoneDialog() : PhoneCodeDialog("Panel_BindPhone", "Button_BindPhone_GetCode", "Text_BindPhone_Retry")
{
    private string phone = "";

    public void OnClickGetCode()
    {
        phone = Typed("InputField_PhoneNum");
        if (phone.Length == 11 && phone.All(char.IsAsciiDigit)) SendCode(phone);
        else Tell("错误的手机号码");
    }

    public override void OnClickQueDing()
    {
        phone = Typed("InputField_PhoneNum");
        if (phone == "") Tell("请输入手机号码");
        else if (ReadCode("InputField_CodeNum")) Ask<CMD_GP_OperateSuccess>(new CMD_GP_ModifyMobileWrite { szMobileWrite = phone, szCode = code }, _ =>
        {
            Tell("绑定成功");
            Object.Destroy();
        });
    }
}
