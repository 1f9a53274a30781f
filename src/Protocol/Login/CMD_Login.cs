namespace Protocol;

/// <summary>The login server: logon, versions and the resource list (main 192).</summary>
public static partial class CMD_Login
{
    /// <summary>Logon with account and password.</summary>
    [Packet(192, 2, "SUB_MB_LOGON_ACCOUNTS")]
    public sealed partial class CMD_MB_LogonAccounts : Record
    {
        public ushort cbPlatformID;
        public ushort wModuleID = 0xFFFF;
        public int dwPlazaVersion = 0x06070001;
        public byte cbDeviceType = 64;
        [Units(32)] public string szRegisterChannel = "";
        [Units(32)] public string szAccounts = "";
        [Units(33)] public string szPassword = "";
        [Units(33)] public string szMachineID = "";
        [Units(12)] public string szMobilePhone = "";
        [Units(16)] public string sxIMEI = "";
        [Units(41)] public string sxIDFA = "";
        [Units(65)] public string oaid = "";
        /// <summary>The client's external IP address.</summary>
        [Units(16)] public string szClientAddr = "";
    }

    /// <summary>A new account.</summary>
    [Packet(192, 3, "SUB_MB_REGISTER_ACCOUNTS")]
    public sealed partial class CMD_MB_RegisterAccounts : Record
    {
        public ushort cbPlatformID;
        public ushort wModuleID = 0xFFFF;
        public uint dwPlazaVersion = 0x06070001;
        public byte cbDeviceType = 64;
        [Units(33)] public string szLogonPass = "";
        public ushort wFaceID;
        public byte cbGender;
        [Units(32)] public string szAccounts = "";
        [Units(32)] public string szNickName = "";
        [Units(33)] public string szMachineID = "";
        [Units(12)] public string szMobilePhone = "";
        [Units(32)] public string szRegisterChannel = "";
        [Units(16)] public string sxIMEI = "";
        [Units(41)] public string sxIDFA = "";
        [Units(65)] public string oaid = "";
        [Units(16)] public string szClientAddr = "";
    }

    /// <summary>Logon with an account of another platform.</summary>
    [Packet(192, 4, "SUB_MB_LOGON_OTHERPLATFORM")]
    public sealed partial class CMD_MB_LogonOtherPlatform : Record
    {
        public ushort cbPlatformID;
        public ushort wModuleID = 0xFFFF;
        public byte cbDeviceType = 64;
        /// <summary>Gender reported by the platform.</summary>
        public byte cbGender;
        public int dwPlazaVersion = 0x06070001;
        public ushort cbValidate = WireSettings.Current.LogonValidateNumber;
        [Units(32)] public string szRegisterChannel = "";
        [Units(128)] public string szUserUin = "";
        [Units(128)] public string szWechatUserUin = "";
        [Units(32)] public string szNickName = "";
        [Units(256)] public string szUserIcon = "";
        [Units(16)] public string szCompellation = "";
        [Units(32)] public string szValidate = WireSettings.Current.LogonValidateText;
        [Units(33)] public string szMachineID = "";
        [Units(12)] public string szMobilePhone = "";
        [Units(16)] public string sxIMEI = "";
        [Units(41)] public string sxIDFA = "";
        [Units(65)] public string oaid = "";
        [Units(16)] public string szClientAddr = "";
    }

    /// <summary>Who has logged on.</summary>
    [Packet(192, 100, "SUB_MB_LOGON_SUCCESS")]
    public sealed partial class CMD_MB_LogonSuccess : Record
    {
        public short wFaceID;
        public byte cbGender;
        /// <summary>Custom face id.</summary>
        public int cbCustomID;
        public uint dwUserID;
        /// <summary>Game id shown to players.</summary>
        public int dwGameID;
        public long dwExperience;
        public int dwGrowLevelID;
        /// <summary>Loveliness value.</summary>
        public int dwLoveLiness;
        [Units(33)] public string szPassword = "";
        [Units(32)] public string szAccounts = "";
        [Units(32)] public string szNickName = "";
        /// <summary>Head-picture reference.</summary>
        [Units(256)] public string szUserIcon = "";
        /// <summary>Dynamic password for game-server logons.</summary>
        [Units(33)] public string szDynamicPasswd = "";
        /// <summary>Net supervision text.</summary>
        [Units(32)] public string szNetSupervise = "";
        /// <summary>Bound mobile number.</summary>
        [Units(12)] public string szMobile = "";
        /// <summary>Gold.</summary>
        public long lUserScore;
        public long lUserIngot;
        public long i64GloryScore;
        /// <summary>Total paid.</summary>
        public long lPayCurrency;
        /// <summary>First-purchase state.</summary>
        public byte FirstPay;
        /// <summary>First red-packet exchange.</summary>
        public bool FirstExchangePacket2;
        /// <summary>First red-packet exchange.</summary>
        public bool FirstExchangePacket5;
        public long lUserRoomCard;
        /// <summary>Red-packet balance.</summary>
        public float lUserRedPackage;
        /// <summary>Game kind recorded for the account.</summary>
        public long lKindID;
        /// <summary>Game server recorded for the account.</summary>
        public long lServerID;
        public double dAwardTicket;
        /// <summary>The bank has its password.</summary>
        public byte cbInsureEnable;
        /// <summary>A phone is bound.</summary>
        public byte cbBindEnabled;
        public ushort wEmailCount;
        public ushort wSystemEmailCount;
        /// <summary>Account registered just now.</summary>
        public bool cbNewRegister;
        /// <summary>Red packets withdrawable.</summary>
        public float fExtractRedPacket;
        /// <summary>Gold withdrawable.</summary>
        public long lExtractScore;
        public uint dwPlatformId;
        /// <summary>VIP level.</summary>
        public ushort dwMemberOrder;
        /// <summary>Paid today.</summary>
        public long lTodayPayCurrency;
        public uint dwRechargeChannel;
        [Units(200)] public string szRechargeParam = "";
        /// <summary>Official-account notice text.</summary>
        [Units(50)] public string wxgzh = "";
        /// <summary>Second recharge channel.</summary>
        public uint dwRechargeChannelZFB;
        /// <summary>Its parameters, split at '$'.</summary>
        [Units(200)] public string szRechargeZFBParam = "";
        /// <summary>Real-name certification state.</summary>
        public byte cbUserView;
        /// <summary>Real-name certification is enforced for this account.</summary>
        public bool bCertification;
        /// <summary>Visitor account.</summary>
        public bool bVisitorMode;
        /// <summary>One-time gift state.</summary>
        public bool bOnceGift;
        /// <summary>Daily gift shop state.</summary>
        public bool bDayGiftShop;
        /// <summary>Gave today.</summary>
        public bool bTodayGive;
        /// <summary>Show the daily gift.</summary>
        public bool bShowGiftForDay;
        /// <summary>Daily check-in done.</summary>
        public bool bChenckIN;
        public bool bTaskFinish;
        public long OffLineTimes;
        public int nOffLineAward;
        /// <summary>Activity points.</summary>
        public ushort wlively;
        /// <summary>Cannon multiple.</summary>
        public int nUserGunMul;
        /// <summary>VIP draws left.</summary>
        public ushort cbVipLotteryTimes;
        /// <summary>Daily treasure state.</summary>
        public bool bBaoZangForDay;
        /// <summary>Registration gift state.</summary>
        public bool bResiterGift;
        /// <summary>Gift state.</summary>
        public bool bWiseManGift;
        /// <summary>Cannon level-up awards taken.</summary>
        public byte[] wGunLvlUpAwardRecord = new byte[10];
        /// <summary>Player level-up awards taken.</summary>
        public byte[] wPlayLvlUpAwardRecord = new byte[21];
        /// <summary>Missiles enabled.</summary>
        public bool bMissileSwitch;
        /// <summary>Show the catch ranking.</summary>
        public bool bShowFishScoreTop;
        /// <summary>Show the ping display.</summary>
        public bool bPing;
        /// <summary>Mystery gift state.</summary>
        public bool bMysteriousGift;
        public uint dwRecommendID;
        /// <summary>Reconnect flag.</summary>
        public byte cbReLink;
        /// <summary>Feature switch bits.</summary>
        public long i64FuntionOnOff;
        /// <summary>Owned wings.</summary>
        public long i64WingData;
        /// <summary>Owned cannons.</summary>
        public long i64CannonData;
        /// <summary>Wing selection.</summary>
        public long i64WingValue;
        /// <summary>Cannon selection.</summary>
        public long i64CannonValue;
        /// <summary>VIP cannon selection.</summary>
        public long i64VipCannonValue;
        [Units(16)] public string szChatServerAddr = "";

        /// <summary>Mails that wait to be read.</summary>
        public int cbSeeEmailCount => wEmailCount + wSystemEmailCount;
    }

    /// <summary>Logon without an account; the device is the player.</summary>
    [Packet(192, 5, "SUB_MB_LOGON_VISITOR")]
    public sealed partial class CMD_MB_LogonVisitor : Record
    {
        public ushort wModuleID = 0xFFFF;
        public int dwPlazaVersion = 0x06070001;
        public byte cbDeviceType = 64;
        [Units(33)] public string szMachineID = "";
        [Units(12)] public string szMobilePhone = "";
    }

    /// <summary>Asks which versions the servers expect.</summary>
    [Packet(192, 6, "SUB_MB_PLATFORM_GAME_CONFIG")]
    public sealed partial class CMD_MB_PlatFormGameConfigQuery : Record
    {
        public ushort cbPlatformID;
        [Units(128)] public string szWechatUnionid = "";
        [Units(16)] public string sxIMEI = "";
        [Units(41)] public string sxIDFA = "";
        [Units(65)] public string oaid = "";
        /// <summary>Application version and resource version, as "v" and both numbers.</summary>
        [Units(16)] public string szVersion = "";
        [Units(33)] public string szMachineID = "";
        /// <summary>The device in words, for support.</summary>
        [Units(512)] public string szDescribe = "";
    }

    /// <summary>Asks which bundles to hold.</summary>
    [Packet(192, 7, "SUB_MB_PLATFORM_GAMERES_CONFIG")]
    public sealed partial class CMD_MB_PlatFormGameResConfigQuery : Record
    {
        public ushort cbPlatformID;
        public byte cbOperate;
        [Units(16)] public string szVersion = "";
        [Units(33)] public string szMachineID = "";
    }

    /// <summary>A new password, proved by a code sent to the phone.</summary>
    [Packet(201, 107, "SUB_GP_RESET_LOGON_PASS")]
    public sealed partial class CMD_GP_ResetLogonPass : Record
    {
        [Units(32)] public string szAccounts = "";
        [Units(33)] public string szPassword = "";
        [Units(7)] public string szVerKey = "";
        [Units(33)] public string szMachineID = "";
    }

    /// <summary>Why a logon was refused.</summary>
    [Packet(192, 101, "SUB_MB_LOGON_FAILURE")]
    public sealed partial class CMD_MB_LogonFailure : Record
    {
        public int lErrorCode;
        [Rest] public string szDescribeString = "";
    }

    /// <summary>The versions that the servers expect.</summary>
    [Packet(192, 103, "SUB_MB_PLATFORM_GAME_CONFIG_RESULT")]
    public sealed partial class CMD_MB_PlatFormGameConfig : Record
    {
        public float fAndroid_AppVersion;
        public float fAndroid_ResVersion;
        public float fIOS_AppVersion;
        public float fIOS_ResVersion;
        public float fIOS_Audit_Appversion;
    }

    /// <summary>The bundles to hold, and where to fetch them.</summary>
    [Packet(192, 104, "SUB_MB_PLATFORM_GAMERES_CONFIG_RESULT")]
    public sealed partial class CMD_MB_PlatFormGameResConfig : Record
    {
        public byte cbOperate;
        public byte cbSystemType;
        public int iFileVersion;
        public int iFileNum;
        [Units(128)] public string[] szDownUrl = Texts(2);
        [Counted(nameof(iFileNum))] public GameResItem[] FileItem = [];
    }

    /// <summary>One bundle file.</summary>
    public sealed partial class GameResItem : Record
    {
        [Units(32)] public string szFileName = "";
        [Units(41)] public string szSha1Value = "";
        public int iFileLength;
    }
}
