namespace Protocol;

/// <summary>The login server: logon, versions and the resource list (main 192).</summary>
public static partial class CMD_Login
{
    /// <summary>192/2: logon with account and password.</summary>
    public sealed class CMD_MB_LogonAccounts : Record
    {
        public ushort cbPlatformID;
        public ushort wModuleID = 0xFFFF;
        public int dwPlazaVersion = 0x06070001;
        public byte cbDeviceType = 64;
        public string szRegisterChannel = "";
        public string szAccounts = "";
        public string szPassword = "";
        public string szMachineID = "";
        public string szMobilePhone = "";
        public string sxIMEI = "";
        public string sxIDFA = "";
        public string oaid = "";
        /// <summary>The client's external IP address.</summary>
        public string szClientAddr = "";

        protected override void Layout(Fields f)
        {
            f.UInt16(ref cbPlatformID);
            f.UInt16(ref wModuleID);
            f.Int32(ref dwPlazaVersion);
            f.UInt8(ref cbDeviceType);
            f.Text(ref szRegisterChannel, 32);
            f.Text(ref szAccounts, 32);
            f.Text(ref szPassword, 33);
            f.Text(ref szMachineID, 33);
            f.Text(ref szMobilePhone, 12);
            f.Text(ref sxIMEI, 16);
            f.Text(ref sxIDFA, 41);
            f.Text(ref oaid, 65);
            f.Text(ref szClientAddr, 16);
        }
    }

    /// <summary>192/3: a new account.</summary>
    public sealed class CMD_MB_RegisterAccounts : Record
    {
        public ushort cbPlatformID;
        public ushort wModuleID = 0xFFFF;
        public uint dwPlazaVersion = 0x06070001;
        public byte cbDeviceType = 64;
        public string szLogonPass = "";
        public ushort wFaceID;
        public byte cbGender;
        public string szAccounts = "";
        public string szNickName = "";
        public string szMachineID = "";
        public string szMobilePhone = "";
        public string szRegisterChannel = "";
        public string sxIMEI = "";
        public string sxIDFA = "";
        public string oaid = "";
        public string szClientAddr = "";

        protected override void Layout(Fields f)
        {
            f.UInt16(ref cbPlatformID);
            f.UInt16(ref wModuleID);
            f.UInt32(ref dwPlazaVersion);
            f.UInt8(ref cbDeviceType);
            f.Text(ref szLogonPass, 33);
            f.UInt16(ref wFaceID);
            f.UInt8(ref cbGender);
            f.Text(ref szAccounts, 32);
            f.Text(ref szNickName, 32);
            f.Text(ref szMachineID, 33);
            f.Text(ref szMobilePhone, 12);
            f.Text(ref szRegisterChannel, 32);
            f.Text(ref sxIMEI, 16);
            f.Text(ref sxIDFA, 41);
            f.Text(ref oaid, 65);
            f.Text(ref szClientAddr, 16);
        }
    }

    /// <summary>192/4: logon with an account of another platform.</summary>
    public sealed class CMD_MB_LogonOtherPlatform : Record
    {
        public ushort cbPlatformID;
        public ushort wModuleID = 0xFFFF;
        public byte cbDeviceType = 64;
        /// <summary>Gender reported by the platform.</summary>
        public byte cbGender;
        public int dwPlazaVersion = 0x06070001;
        public ushort cbValidate = WireSettings.Current.LogonValidateNumber;
        public string szRegisterChannel = "";
        public string szUserUin = "";
        public string szWechatUserUin = "";
        public string szNickName = "";
        public string szUserIcon = "";
        public string szCompellation = "";
        public string szValidate = WireSettings.Current.LogonValidateText;
        public string szMachineID = "";
        public string szMobilePhone = "";
        public string sxIMEI = "";
        public string sxIDFA = "";
        public string oaid = "";
        public string szClientAddr = "";

        protected override void Layout(Fields f)
        {
            f.UInt16(ref cbPlatformID);
            f.UInt16(ref wModuleID);
            f.UInt8(ref cbDeviceType);
            f.UInt8(ref cbGender);
            f.Int32(ref dwPlazaVersion);
            f.UInt16(ref cbValidate);
            f.Text(ref szRegisterChannel, 32);
            f.Text(ref szUserUin, 128);
            f.Text(ref szWechatUserUin, 128);
            f.Text(ref szNickName, 32);
            f.Text(ref szUserIcon, 256);
            f.Text(ref szCompellation, 16);
            f.Text(ref szValidate, 32);
            f.Text(ref szMachineID, 33);
            f.Text(ref szMobilePhone, 12);
            f.Text(ref sxIMEI, 16);
            f.Text(ref sxIDFA, 41);
            f.Text(ref oaid, 65);
            f.Text(ref szClientAddr, 16);
        }
    }

    /// <summary>192/100: who has logged on.</summary>
    public sealed class CMD_MB_LogonSuccess : Record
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
        public string szPassword = "";
        public string szAccounts = "";
        public string szNickName = "";
        /// <summary>Head-picture reference.</summary>
        public string szUserIcon = "";
        /// <summary>Dynamic password for game-server logons.</summary>
        public string szDynamicPasswd = "";
        /// <summary>Net supervision text.</summary>
        public string szNetSupervise = "";
        /// <summary>Bound mobile number.</summary>
        public string szMobile = "";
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
        public string szRechargeParam = "";
        /// <summary>Official-account notice text.</summary>
        public string wxgzh = "";
        /// <summary>Second recharge channel.</summary>
        public uint dwRechargeChannelZFB;
        /// <summary>Its parameters, split at '$'.</summary>
        public string szRechargeZFBParam = "";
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
        public string szChatServerAddr = "";

        /// <summary>Mails that wait to be read.</summary>
        public int cbSeeEmailCount => wEmailCount + wSystemEmailCount;

        protected override void Layout(Fields f)
        {
            f.Int16(ref wFaceID);
            f.UInt8(ref cbGender);
            f.Int32(ref cbCustomID);
            f.UInt32(ref dwUserID);
            f.Int32(ref dwGameID);
            f.Int64(ref dwExperience);
            f.Int32(ref dwGrowLevelID);
            f.Int32(ref dwLoveLiness);
            f.Text(ref szPassword, 33);
            f.Text(ref szAccounts, 32);
            f.Text(ref szNickName, 32);
            f.Text(ref szUserIcon, 256);
            f.Text(ref szDynamicPasswd, 33);
            f.Text(ref szNetSupervise, 32);
            f.Text(ref szMobile, 12);
            f.Int64(ref lUserScore);
            f.Int64(ref lUserIngot);
            f.Int64(ref i64GloryScore);
            f.Int64(ref lPayCurrency);
            f.UInt8(ref FirstPay);
            f.Bool(ref FirstExchangePacket2);
            f.Bool(ref FirstExchangePacket5);
            f.Int64(ref lUserRoomCard);
            f.Float(ref lUserRedPackage);
            f.Int64(ref lKindID);
            f.Int64(ref lServerID);
            f.Double(ref dAwardTicket);
            f.UInt8(ref cbInsureEnable);
            f.UInt8(ref cbBindEnabled);
            f.UInt16(ref wEmailCount);
            f.UInt16(ref wSystemEmailCount);
            f.Bool(ref cbNewRegister);
            f.Float(ref fExtractRedPacket);
            f.Int64(ref lExtractScore);
            f.UInt32(ref dwPlatformId);
            f.UInt16(ref dwMemberOrder);
            f.Int64(ref lTodayPayCurrency);
            f.UInt32(ref dwRechargeChannel);
            f.Text(ref szRechargeParam, 200);
            f.Text(ref wxgzh, 50);
            f.UInt32(ref dwRechargeChannelZFB);
            f.Text(ref szRechargeZFBParam, 200);
            f.UInt8(ref cbUserView);
            f.Bool(ref bCertification);
            f.Bool(ref bVisitorMode);
            f.Bool(ref bOnceGift);
            f.Bool(ref bDayGiftShop);
            f.Bool(ref bTodayGive);
            f.Bool(ref bShowGiftForDay);
            f.Bool(ref bChenckIN);
            f.Bool(ref bTaskFinish);
            f.Int64(ref OffLineTimes);
            f.Int32(ref nOffLineAward);
            f.UInt16(ref wlively);
            f.Int32(ref nUserGunMul);
            f.UInt16(ref cbVipLotteryTimes);
            f.Bool(ref bBaoZangForDay);
            f.Bool(ref bResiterGift);
            f.Bool(ref bWiseManGift);
            f.Numbers<byte>(wGunLvlUpAwardRecord);
            f.Numbers<byte>(wPlayLvlUpAwardRecord);
            f.Bool(ref bMissileSwitch);
            f.Bool(ref bShowFishScoreTop);
            f.Bool(ref bPing);
            f.Bool(ref bMysteriousGift);
            f.UInt32(ref dwRecommendID);
            f.UInt8(ref cbReLink);
            f.Int64(ref i64FuntionOnOff);
            f.Int64(ref i64WingData);
            f.Int64(ref i64CannonData);
            f.Int64(ref i64WingValue);
            f.Int64(ref i64CannonValue);
            f.Int64(ref i64VipCannonValue);
            f.Text(ref szChatServerAddr, 16);
        }
    }

    /// <summary>192/5: logon without an account; the device is the player.</summary>
    public sealed class CMD_MB_LogonVisitor : Record
    {
        public ushort wModuleID = 0xFFFF;
        public int dwPlazaVersion = 0x06070001;
        public byte cbDeviceType = 64;
        public string szMachineID = "";
        public string szMobilePhone = "";

        protected override void Layout(Fields f)
        {
            f.UInt16(ref wModuleID);
            f.Int32(ref dwPlazaVersion);
            f.UInt8(ref cbDeviceType);
            f.Text(ref szMachineID, 33);
            f.Text(ref szMobilePhone, 12);
        }
    }

    /// <summary>192/6: asks which versions the servers expect.</summary>
    public sealed class CMD_MB_PlatFormGameConfigQuery : Record
    {
        public ushort cbPlatformID;
        public string szWechatUnionid = "";
        public string sxIMEI = "";
        public string sxIDFA = "";
        public string oaid = "";
        /// <summary>Application version and resource version, as "v" and both numbers.</summary>
        public string szVersion = "";
        public string szMachineID = "";
        /// <summary>The device in words, for support.</summary>
        public string szDescribe = "";

        protected override void Layout(Fields f)
        {
            f.UInt16(ref cbPlatformID);
            f.Text(ref szWechatUnionid, 128);
            f.Text(ref sxIMEI, 16);
            f.Text(ref sxIDFA, 41);
            f.Text(ref oaid, 65);
            f.Text(ref szVersion, 16);
            f.Text(ref szMachineID, 33);
            f.Text(ref szDescribe, 512);
        }
    }

    /// <summary>192/7: asks which bundles to hold.</summary>
    public sealed class CMD_MB_PlatFormGameResConfigQuery : Record
    {
        public ushort cbPlatformID;
        public byte cbOperate;
        public string szVersion = "";
        public string szMachineID = "";

        protected override void Layout(Fields f)
        {
            f.UInt16(ref cbPlatformID);
            f.UInt8(ref cbOperate);
            f.Text(ref szVersion, 16);
            f.Text(ref szMachineID, 33);
        }
    }

    /// <summary>201/107: a new password, proved by a code sent to the phone.</summary>
    public sealed class CMD_GP_ResetLogonPass : Record
    {
        public string szAccounts = "";
        public string szPassword = "";
        public string szVerKey = "";
        public string szMachineID = "";

        protected override void Layout(Fields f)
        {
            f.Text(ref szAccounts, 32);
            f.Text(ref szPassword, 33);
            f.Text(ref szVerKey, 7);
            f.Text(ref szMachineID, 33);
        }
    }

    /// <summary>192/101: why a logon was refused.</summary>
    public sealed class CMD_MB_LogonFailure : Record
    {
        public int lErrorCode;
        public string szDescribeString = "";

        protected override void Layout(Fields f)
        {
            f.Int32(ref lErrorCode);
            f.Text(ref szDescribeString, Fields.Rest);
        }
    }

    /// <summary>192/103: the versions that the servers expect.</summary>
    public sealed class CMD_MB_PlatFormGameConfig : Record
    {
        public float fAndroid_AppVersion;
        public float fAndroid_ResVersion;
        public float fIOS_AppVersion;
        public float fIOS_ResVersion;
        public float fIOS_Audit_Appversion;

        protected override void Layout(Fields f)
        {
            f.Float(ref fAndroid_AppVersion);
            f.Float(ref fAndroid_ResVersion);
            f.Float(ref fIOS_AppVersion);
            f.Float(ref fIOS_ResVersion);
            f.Float(ref fIOS_Audit_Appversion);
        }
    }

    /// <summary>192/104: the bundles to hold, and where to fetch them.</summary>
    public sealed class CMD_MB_PlatFormGameResConfig : Record
    {
        public byte cbOperate;
        public byte cbSystemType;
        public int iFileVersion;
        public int iFileNum;
        public string[] szDownUrl = Texts(2);
        public GameResItem[] FileItem = [];

        protected override void Layout(Fields f)
        {
            f.UInt8(ref cbOperate);
            f.UInt8(ref cbSystemType);
            f.Int32(ref iFileVersion);
            f.Count(ref iFileNum, FileItem.Length);
            f.Texts(szDownUrl, 128);
            f.Records(ref FileItem, iFileNum);
        }
    }

    /// <summary>One bundle file.</summary>
    public sealed class GameResItem : Record
    {
        public string szFileName = "";
        public string szSha1Value = "";
        public int iFileLength;

        protected override void Layout(Fields f)
        {
            f.Text(ref szFileName, 32);
            f.Text(ref szSha1Value, 41);
            f.Int32(ref iFileLength);
        }
    }
}
