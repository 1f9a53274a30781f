/*
 * Turns logon messages into requests on the hall queue, after SendLogin has closed the session of
 * the previous player.
 */
using System.Text;
using Client.Boot;
using Client.Framework;
using Client.Hall;
using Client.Login;
using Protocol;

namespace Client.Net;

// Logons by way of the message-driven connection.
public sealed partial class CMD_Send
{
    private void AddLogons()
    {
        On<MsgWXLogin>(15034, m =>
        {
            SendLogon(4, "SUB_MB_LOGON_OTHERPLATFORM", LogonRequests.OtherPlatform(m), m.m_szIp);
            HallDataMgr.Instance.m_loginSetting.m_loginType = LoginType.Load_WX;
        });
        On(15036, () => SendLogin(5, "SUB_MB_LOGON_VISITOR", LogonRequests.Visitor()));
        On<MsgRegister>(15037, m => SendLogin(3, "SUB_MB_REGISTER_ACCOUNTS", LogonRequests.Register(m.m_account, m.m_password, m.m_szIp)));
        On<MsgPhoneLogin>(15038, m => SendLogon(2, "SUB_MB_LOGON_ACCOUNTS", LogonRequests.Account(m.m_phone, m.m_password, m.m_szIp), m.m_szIp));
        // The password arrives as UTF-16 bytes, perhaps padded with zeros, which are cut off: the
        // bytes 97, 0, 0, 0 give "a".
        On<MsgRecordLogin>(15039, m => SendLogon(2, "SUB_MB_LOGON_ACCOUNTS", LogonRequests.Account(m.m_phone, Encoding.Unicode.GetString(m.m_password).TrimEnd('\0'), m.m_szIp), m.m_szIp));
    }

    /// <summary>
    /// Stores the address and sets the flag before the request is queued. Visitors and
    /// registrations skip this and leave both unchanged.
    /// </summary>
    private static void SendLogon(int sub, string name, Record record, string ip)
    {
        AppConst.AddressIp = ip;
        AppConst.MDM_MB_LOGON = true;
        SendLogin(sub, name, record);
    }

    private static void SendLogin(int sub, string name, Record record)
    {
        // Comes first, so that open requests fail now and no late answer reaches the next player.
        HallSession.Instance.Close();
        Net.Hall.Ask(192, sub, record.ToBytes());
        LogRequest($"CMD_Login.{name}");
    }
}
