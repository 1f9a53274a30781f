using System.Text;
using Client.Boot;
using Client.Framework;
using Client.Hall;
using Client.Login;
using Protocol;

namespace Client.Net;

// Logons over the connection for single requests.
public sealed partial class CMD_Send
{
    private void AddLogons()
    {
        On(HallRequests.LogOnByPlatform, m =>
        {
            SendLogon(LogonRequests.OtherPlatform(m), m.m_szIp);
            HallDataMgr.Instance.m_loginSetting.m_loginType = LoginType.Load_WX;
        });
        On(HallRequests.LogOnAsVisitor, () => SendLogin(LogonRequests.Visitor()));
        On(HallRequests.Register, m => SendLogin(LogonRequests.Register(m.m_account, m.m_password, m.m_szIp)));
        On(HallRequests.LogOn, m => SendLogon(LogonRequests.Account(m.m_phone, m.m_password, m.m_szIp), m.m_szIp));
        On(HallRequests.LogOnRemembered, m => SendLogon(LogonRequests.Account(m.m_phone, Encoding.Unicode.GetString(m.m_password).TrimEnd('\0'), m.m_szIp), m.m_szIp));
    }

    /// <summary>Asks for the current versions, for scripts. The answer is sent as message 25011.</summary>
    public void SendVerRequest(string reason) => Util.GetExternalIP(ip => AskLogin(VersionService.VersionQuery(reason, ip)));

    /// <summary>Asks for the list of bundles, for scripts. The answer is sent as message 25012.</summary>
    public void SendABRequest() => AskLogin(VersionService.BundleQuery());

    private static void SendLogon(Record record, string ip)
    {
        AppConst.AddressIp = ip;
        AppConst.MDM_MB_LOGON = true;
        SendLogin(record);
    }

    private static void SendLogin(Record record)
    {
        HallSession.Instance.Close();
        AskLogin(record);
    }

    private static void AskLogin(Record record)
    {
        var command = PacketAttribute.Of(record.GetType());
        Net.Hall.Ask(command.Main, command.Sub, record.ToBytes());
        LogToFile.LogRequest(command);
    }
}
