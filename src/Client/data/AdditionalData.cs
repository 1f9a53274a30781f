namespace Client.Hall;

/// <summary>The player's personal details, with which the forms for exchanges are filled in.</summary>
public sealed class AdditionalData
{
    public string a_account = "";
    public string a_nickname = "";
    public string a_note = "";
    public string a_write = "";
    public string a_qq = "";
    public string a_email = "";
    public string a_seatphone = "";
    public string a_mobilephone = "";
    public string a_realname = "";
    public string a_address = "";
}
