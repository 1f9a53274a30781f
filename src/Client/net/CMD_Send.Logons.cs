using Client.Boot;
using Client.Framework;
using Client.Hall;
using Protocol;
using static Protocol.CMD_Login;

namespace Client.Net;

// Logons by way of the message-driven connection.
public sealed partial class CMD_Send
{
    private const string NoPhone = "00000000000";

    private void AddLogons()
    {
        On<MsgWXLogin>(15034, SendWXLogin);
        On(15036, () => SendLogin(5, "SUB_MB_LOGON_VISITOR", new CMD_MB_LogonVisitor { szMachineID = Digest(AppConst.IDFA) }));
        On<MsgRegister>(15037, SendRegister);
        On<MsgPhoneLogin>(15038, m => SendAccountLogin(m.m_phone, m.m_password, m.m_szIp));
        On<MsgRecordLogin>(15039, m => SendAccountLogin(m.m_phone, System.Text.Encoding.Unicode.GetString(m.m_password).TrimEnd('\0'), m.m_szIp));
    }

    private static void SendLogin(int sub, string name, Record record)
    {
        Hall.SendShortConnect(192, sub, record.ToBytes());
        LogRequest($"CMD_Login.{name}");
    }

    /// <param name="password">Its digest.</param>
    private static void SendAccountLogin(string account, string password, string ip)
    {
        Begin(ip);
        SendLogin(2, "SUB_MB_LOGON_ACCOUNTS", new CMD_MB_LogonAccounts
        {
            cbPlatformID = AppConst.Channel,
            szRegisterChannel = AppConst.ChannelName,
            szAccounts = account,
            szPassword = password,
            szMachineID = Digest(AppConst.IDFA),
            szMobilePhone = NoPhone,
            sxIMEI = AppConst.IMEI,
            sxIDFA = AppConst.IDFA,
            oaid = AppConst.OAID,
            szClientAddr = ip,
        });
    }

    private static void SendRegister(MsgRegister msg) =>
        SendLogin(3, "SUB_MB_REGISTER_ACCOUNTS", new CMD_MB_RegisterAccounts
        {
            cbPlatformID = AppConst.Channel,
            szRegisterChannel = AppConst.ChannelName,
            szLogonPass = Digest(msg.m_password),
            wFaceID = 1,
            szAccounts = msg.m_account,
            szNickName = msg.m_account,
            szMachineID = Digest(AppConst.IDFA),
            szMobilePhone = NoPhone,
            sxIMEI = AppConst.IMEI,
            sxIDFA = AppConst.IDFA,
            oaid = AppConst.OAID,
            szClientAddr = msg.m_szIp,
        });

    private static void SendWXLogin(MsgWXLogin msg)
    {
        Begin(msg.m_szIp);
        SendLogin(4, "SUB_MB_LOGON_OTHERPLATFORM", new CMD_MB_LogonOtherPlatform
        {
            cbPlatformID = AppConst.Channel,
            szRegisterChannel = AppConst.ChannelName,
            cbGender = msg.m_cbGender,
            szUserUin = msg.m_szUserUin[..Math.Min(31, msg.m_szUserUin.Length)],
            szWechatUserUin = msg.m_szWechatUnionid[..Math.Min(128, msg.m_szWechatUnionid.Length)],
            szNickName = msg.m_szNickName,
            szUserIcon = msg.m_szUserIcon,
            szCompellation = msg.m_szCompellation,
            szMachineID = Digest(AppConst.IDFA),
            szMobilePhone = NoPhone,
            sxIMEI = AppConst.IMEI,
            sxIDFA = AppConst.IDFA,
            oaid = AppConst.OAID,
            szClientAddr = msg.m_szIp,
        });
        HallDataMgr.Instance.m_loginSetting.m_loginType = LoginType.Load_WX;
    }

    private static void Begin(string ip)
    {
        AppConst.AddressIp = ip;
        AppConst.MDM_MB_LOGON = true;
    }
}
