/*
 * Shows the page of the player's profile for the phone number and the second password, and opens
 * the dialogs that change them. Its texts and button labels are written anew from the session and
 * the player's data whenever it is shown. The messages registered in OnCreated lead here as well,
 * so a change made in another dialog appears without reopening the profile.
 */
using System.Text.RegularExpressions;
using Engine;

namespace Client.Login;

// Page for changing the phone number and the second password.
public sealed partial class PCenterDialog
{
    public void OnClickSecurity() => SecurityInformationShow();

    public void OnClickSecurityClose() => ShowPart("PCenter_SecurityInformation", false);

    public void OnClickBindPhone()
    {
        OnClickSecurityClose();
        if (Session.m_cbBindEnabled == 0) Open<BindPhoneDialog>();
        else Open<ReleasePhoneDialog>();
    }

    public void OnClickModifyGivePassword() => Open<ModifyGivePassDialog>();

    /// <summary>Masks a phone number, except for the first three and the last four digits.</summary>
    internal static string PhoneChange(string phone, char mask)
    {
        phone = phone.Trim();
        // Exactly eleven characters are masked: 12345678901 becomes 123****8901. A text of another
        // length is returned trimmed but otherwise unchanged.
        return phone.Length == 11 ? ElevenDigits().Replace(phone, $"$1{new string(mask, 4)}$2") : phone;
    }

    [GeneratedRegex(@"(\w{3})\w*(\w{4})")]
    private static partial Regex ElevenDigits();

    private void SecurityInformationShow()
    {
        WriteSecurity();
        ShowPart("PCenter_SecurityInformation", true);
    }

    private void WriteSecurity()
    {
        var bound = Session.m_cbBindEnabled != 0;
        GetHolon("PCenter_PGP_RedPoint")?.Active = !bound;
        Write("PCenter_PGP_Phone", bound ? PhoneChange(Me.m_pPhoneNum, '*') : "未绑定手机号");
        GetHolon("PCenter_PGP_BindPhone")?.GetBelow<Text>()?.Value = bound ? "修改" : "绑定";
        GetHolon("PCenter_PGP_SetPassword")?.GetBelow<Text>()?.Value = HasPwd2 ? "修改" : "设置";
        Write("PCenter_PGP_Password", HasPwd2 ? "******" : "未设置密码");
    }
}
