using Client.Boot;
using Client.Framework;
using static Protocol.CMD_Login;

namespace Client.Login;

/// <summary>Creates the requests for logging on, with the details that servers need about this device.</summary>
public static class LogonRequests
{
    private const string NoPhone = "00000000000";

    private static string Machine => Util.md5(AppConst.IDFA);

    /// <param name="password">MD5 hash of the password.</param>
    public static CMD_MB_LogonAccounts Account(string account, string password, string ip) => new()
    {
        cbPlatformID = AppConst.Channel,
        szRegisterChannel = AppConst.ChannelName,
        szAccounts = account,
        szPassword = password,
        szMachineID = Machine,
        szMobilePhone = NoPhone,
        sxIMEI = AppConst.IMEI,
        sxIDFA = AppConst.IDFA,
        oaid = AppConst.OAID,
        szClientAddr = ip,
    };

    /// <summary>Registers an account. Its name is also the first nickname.</summary>
    /// <param name="password">The password itself; the request contains its hash.</param>
    public static CMD_MB_RegisterAccounts Register(string account, string password, string ip) => new()
    {
        cbPlatformID = AppConst.Channel,
        szRegisterChannel = AppConst.ChannelName,
        szLogonPass = Util.md5(password),
        wFaceID = 1,
        szAccounts = account,
        szNickName = account,
        szMachineID = Machine,
        szMobilePhone = NoPhone,
        sxIMEI = AppConst.IMEI,
        sxIDFA = AppConst.IDFA,
        oaid = AppConst.OAID,
        szClientAddr = ip,
    };

    public static CMD_MB_LogonOtherPlatform OtherPlatform(MsgWXLogin msg) => new()
    {
        cbPlatformID = AppConst.Channel,
        szRegisterChannel = AppConst.ChannelName,
        cbGender = msg.m_cbGender,
        szUserUin = msg.m_szUserUin[..Math.Min(31, msg.m_szUserUin.Length)],
        szWechatUserUin = msg.m_szWechatUnionid[..Math.Min(128, msg.m_szWechatUnionid.Length)],
        szNickName = msg.m_szNickName,
        szUserIcon = msg.m_szUserIcon,
        szCompellation = msg.m_szCompellation,
        szMachineID = Machine,
        szMobilePhone = NoPhone,
        sxIMEI = AppConst.IMEI,
        sxIDFA = AppConst.IDFA,
        oaid = AppConst.OAID,
        szClientAddr = msg.m_szIp,
    };

    /// <summary>Logs on without an account. The device ID identifies the player.</summary>
    public static CMD_MB_LogonVisitor Visitor() => new() { szMachineID = Machine };
}
