/*
 * Sends a code to the phone number that is bound now, then asks the hall to remove the number with
 * the code the player typed, and closes after a success.
 */
using Engine;
using static Protocol.CMD_User_Service;

namespace Client.Login;

/// <summary>Dialog for removing the phone number from the account.</summary>
public sealed class ReleasePhoneDialog() : PhoneCodeDialog("Panel_ReleasePhone", "Button_ReleasePhone_GetCode", "Text_BindPhone_Retry")
{
    /// <summary>
    /// The {2} stands for the third value that SendCode passes on, the user ID.
    /// </summary>
    public void OnClickGetCode() => SendCode(Me.m_pPhoneNum, "&userid={2}&op=2");

    public override void OnClickQueDing()
    {
        if (ReadCode("InputField_CodeNum")) Ask<CMD_GP_OperateSuccess>(new CMD_GP_ModifyMobileWrite { szCode = code }, _ => Object.Destroy());
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        GetUIComponent<Text>("ReleasePhoneTxt")?.Value = Me.m_pPhoneNum;
    }
}
