namespace Protocol;

/// <summary>Login server: logon, versions and the list of files to download (main 192).</summary>
public static partial class CMD_Login
{
    /// <summary>Logs on with account and password.</summary>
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
        /// <summary>Public IP address of the client.</summary>
        [Units(16)] public string szClientAddr = "";
    }

    /// <summary>Registers a new account.</summary>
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

    /// <summary>Logs on with an account of another platform.</summary>
    [Packet(192, 4, "SUB_MB_LOGON_OTHERPLATFORM")]
    public sealed partial class CMD_MB_LogonOtherPlatform : Record
    {
        public ushort cbPlatformID;
        public ushort wModuleID = 0xFFFF;
        public byte cbDeviceType = 64;
        /// <summary>Gender that the platform reports.</summary>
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

    /// <summary>Result of a successful logon: the player's account and settings.</summary>
    [Packet(192, 100, "SUB_MB_LOGON_SUCCESS")]
    public sealed partial class CMD_MB_LogonSuccess : Record
    {
        public short wFaceID;
        public byte cbGender;
        /// <summary>Id of the picture's frame.</summary>
        public int cbCustomID;
        public uint dwUserID;
        /// <summary>Game id, by which players find each other.</summary>
        public int dwGameID;
        public long dwExperience;
        public int dwGrowLevelID;
        public int dwLoveLiness;
        [Units(33)] public string szPassword = "";
        [Units(32)] public string szAccounts = "";
        [Units(32)] public string szNickName = "";
        /// <summary>Address of the player's picture, or a part of it.</summary>
        [Units(256)] public string szUserIcon = "";
        /// <summary>Password for the logon to rooms and to the chat server.</summary>
        [Units(33)] public string szDynamicPasswd = "";
        [Units(32)] public string szNetSupervise = "";
        /// <summary>Phone number that is bound to the account.</summary>
        [Units(12)] public string szMobile = "";
        /// <summary>Gold.</summary>
        public long lUserScore;
        public long lUserIngot;
        public long i64GloryScore;
        /// <summary>Amount paid in total.</summary>
        public long lPayCurrency;
        /// <summary>State of the first purchase.</summary>
        public byte FirstPay;
        /// <summary>Whether the player has exchanged a red packet for 2 yuan.</summary>
        public bool FirstExchangePacket2;
        /// <summary>Whether the player has exchanged a red packet for 5 yuan.</summary>
        public bool FirstExchangePacket5;
        public long lUserRoomCard;
        /// <summary>Red packets of the player.</summary>
        public float lUserRedPackage;
        /// <summary>Game kind of the room that the player has not left yet.</summary>
        public long lKindID;
        /// <summary>Id of the room that the player has not left yet.</summary>
        public long lServerID;
        public double dAwardTicket;
        /// <summary>Whether the bank has a password.</summary>
        public byte cbInsureEnable;
        /// <summary>Whether a phone is bound.</summary>
        public byte cbBindEnabled;
        public ushort wEmailCount;
        public ushort wSystemEmailCount;
        /// <summary>Whether the account is new.</summary>
        public bool cbNewRegister;
        /// <summary>Amount of red packets that can be withdrawn.</summary>
        public float fExtractRedPacket;
        /// <summary>Gold that can be withdrawn.</summary>
        public long lExtractScore;
        public uint dwPlatformId;
        /// <summary>VIP level.</summary>
        public ushort dwMemberOrder;
        /// <summary>Amount paid today.</summary>
        public long lTodayPayCurrency;
        public uint dwRechargeChannel;
        [Units(200)] public string szRechargeParam = "";
        /// <summary>Text about the official account on WeChat.</summary>
        [Units(50)] public string wxgzh = "";
        /// <summary>Number of the second payment channel.</summary>
        public uint dwRechargeChannelZFB;
        /// <summary>Parameters of the second payment channel, separated by '$'.</summary>
        [Units(200)] public string szRechargeZFBParam = "";
        /// <summary>Real-name certification: 0 not certified, 1 adult, 2 minor.</summary>
        public byte cbUserView;
        /// <summary>Whether the player must be certified to play.</summary>
        public bool bCertification;
        /// <summary>Whether the player is a visitor without an account.</summary>
        public bool bVisitorMode;
        public bool bOnceGift;
        public bool bDayGiftShop;
        /// <summary>Whether today's gift has been claimed.</summary>
        public bool bTodayGive;
        /// <summary>Whether the gifts for new players are shown.</summary>
        public bool bShowGiftForDay;
        /// <summary>Whether the player has signed in today.</summary>
        public bool bChenckIN;
        public bool bTaskFinish;
        public long OffLineTimes;
        public int nOffLineAward;
        /// <summary>Activity points from today's tasks.</summary>
        public ushort wlively;
        /// <summary>Cannon multiple.</summary>
        public int nUserGunMul;
        /// <summary>Number of VIP draws left.</summary>
        public ushort cbVipLotteryTimes;
        public bool bBaoZangForDay;
        public bool bResiterGift;
        public bool bWiseManGift;
        /// <summary>Awards for cannon levels that the player has taken.</summary>
        public byte[] wGunLvlUpAwardRecord = new byte[10];
        /// <summary>Awards for player levels that the player has taken.</summary>
        public byte[] wPlayLvlUpAwardRecord = new byte[21];
        /// <summary>Whether torpedoes can be used.</summary>
        public bool bMissileSwitch;
        /// <summary>Whether the catch ranking is shown.</summary>
        public bool bShowFishScoreTop;
        /// <summary>Whether the response time of the server is shown.</summary>
        public bool bPing;
        public bool bMysteriousGift;
        public uint dwRecommendID;
        /// <summary>1 if the client may reconnect by itself.</summary>
        public byte cbReLink;
        /// <summary>Parts of the hall that are switched on, one bit each.</summary>
        public long i64FuntionOnOff;
        /// <summary>Wings that the player owns, one bit each.</summary>
        public long i64WingData;
        /// <summary>Special cannons that the player owns, one bit each.</summary>
        public long i64CannonData;
        /// <summary>Bit that stands for the wing in use.</summary>
        public long i64WingValue;
        /// <summary>Bit that stands for the special cannon in use; 0 for the cannon of a VIP level.</summary>
        public long i64CannonValue;
        /// <summary>VIP level whose cannon is in use; less than 0 for the player's own level.</summary>
        public long i64VipCannonValue;
        [Units(16)] public string szChatServerAddr = "";

        /// <summary>Number of unread mails.</summary>
        public int cbSeeEmailCount => wEmailCount + wSystemEmailCount;
    }

    /// <summary>Logs on without an account. The device identifies the player.</summary>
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
        /// <summary>Application version and resource version, as "v" followed by both numbers.</summary>
        [Units(16)] public string szVersion = "";
        [Units(33)] public string szMachineID = "";
        /// <summary>Description of the device, for support.</summary>
        [Units(512)] public string szDescribe = "";
    }

    /// <summary>Asks which resource files the client needs.</summary>
    [Packet(192, 7, "SUB_MB_PLATFORM_GAMERES_CONFIG")]
    public sealed partial class CMD_MB_PlatFormGameResConfigQuery : Record
    {
        public ushort cbPlatformID;
        public byte cbOperate;
        [Units(16)] public string szVersion = "";
        [Units(33)] public string szMachineID = "";
    }

    /// <summary>Sets a new password. A code that was sent to the phone proves who asks.</summary>
    [Packet(201, 107, "SUB_GP_RESET_LOGON_PASS")]
    public sealed partial class CMD_GP_ResetLogonPass : Record
    {
        [Units(32)] public string szAccounts = "";
        [Units(33)] public string szPassword = "";
        [Units(7)] public string szVerKey = "";
        [Units(33)] public string szMachineID = "";
    }

    /// <summary>Reason why a logon was refused.</summary>
    [Packet(192, 101, "SUB_MB_LOGON_FAILURE")]
    public sealed partial class CMD_MB_LogonFailure : Record
    {
        public int lErrorCode;
        [Rest] public string szDescribeString = "";
    }

    /// <summary>Versions that the servers expect.</summary>
    [Packet(192, 103, "SUB_MB_PLATFORM_GAME_CONFIG_RESULT")]
    public sealed partial class CMD_MB_PlatFormGameConfig : Record
    {
        public float fAndroid_AppVersion;
        public float fAndroid_ResVersion;
        public float fIOS_AppVersion;
        public float fIOS_ResVersion;
        public float fIOS_Audit_Appversion;
    }

    /// <summary>Resource files that the client needs, and where to download them.</summary>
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

    /// <summary>A resource file with its checksum.</summary>
    public sealed partial class GameResItem : Record
    {
        [Units(32)] public string szFileName = "";
        [Units(41)] public string szSha1Value = "";
        public int iFileLength;
    }
}
