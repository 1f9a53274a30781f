/*
 * Sets the sizes as compile-time constants that count characters, not bytes: with two bytes per
 * character, a field of 33 takes 66 bytes. Both ends of the protocol must agree on each value.
 * Since constants are copied into the code that uses them, other assemblies need a rebuild after a
 * change. Equal values are still separate limits, such as the 32 of nicknames and of group names.
 */
namespace Client.Tables.Fish3D;

// Lengths of the protocol's text fields, in characters.
public static partial class Define
{
    /// <summary>
    /// An MD5 hash in hexadecimal has 32 digits, which leaves one character over.
    /// </summary>
    public const int LEN_MD5 = 33;
    public const int LEN_USER_UIN = 128;
    public const int LEN_ACCOUNTS = 128;
    public const int LEN_USERICON = 256;
    public const int LEN_NICKNAME = 32;
    public const int LEN_PASSWORD = 33;
    public const int LEN_GROUP_NAME = 32;
    public const int LEN_UNDER_WRITE = 32;
    public const int LEN_REDPACKAGE_CODE = 16;
    public const int LEN_REDPACKAGE_LIST = 10;
    public const int LEN_EXCHANGE_DATA = 20;
    public const int LEN_EMAIL_TITLE = 32;
    public const int LEN_EMAIL_CONTENT = 256;
    public const int LEN_MemberName = 16;
    public const int LEN_REDPACKET_TITLE = 32;
    public const int LEN_QQ = 16;
    public const int LEN_EMAIL = 33;
    public const int LEN_USER_NOTE = 256;
    public const int LEN_SEAT_PHONE = 33;
    public const int LEN_MOBILE_PHONE = 12;
    public const int LEN_PASS_PORT_ID = 19;
    public const int LEN_COMPELLATION = 16;
    public const int LEN_DWELLING_PLACE = 128;
    public const int LEN_WEEK = 7;
    public const int LEN_TASK_NAME = 64;
    public const int LEN_TRANS_REMARK = 32;
    public const int LEN_CHANNEL = 32;
    /// <summary>
    /// An IMEI has 15 digits, which again leaves one over.
    /// </summary>
    public const int LEN_IMEI = 16;
    public const int LEN_IDFA = 41;
    public const int LEN_OAID = 65;
    public const int LEN_PHONE_MODE = 21;
    public const int LEN_MACHINE_ID = 37;
    public const int LEN_NETWORK_ID = 13;
    public const int LEN_TYPE = 32;
    public const int LEN_KIND = 32;
    public const int LEN_NODE = 32;
    public const int LEN_PAGE = 32;
    public const int LEN_SERVER = 32;
    public const int LEN_PROCESS = 32;
}
