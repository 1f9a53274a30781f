using static Protocol.CMD_User_Service;

namespace Protocol;

/// <summary>Friends, private chat, guilds, quiz (main 3) and the dragon-palace battle (main 6).</summary>
public static partial class CMD_GC_USER
{
    /// <summary>One friend or one search hit.</summary>
    public sealed partial class tagSearchFriendInfo : Record
    {
        public uint dwUserID;
        /// <summary>The game id that players see and search by.</summary>
        public uint dwGameID;
        public ushort wFaceID;
        /// <summary>Friend group.</summary>
        public byte cbGroupID;
        public ushort wMemberOrder;
        [Units(32)] public string szNickName = "";
        /// <summary>Address of the head picture.</summary>
        [Units(256)] public string szUserIcon = "";
        /// <summary>Online status.</summary>
        public byte cbMainStatus;
    }

    /// <summary>3/203: the players found.</summary>
    public partial class CMD_GC_SearchByGameIDResult : Record
    {
        public byte cbUserCount;
        [Counted(nameof(cbUserCount))] public tagSearchFriendInfo[] PropInfo = [];
    }

    /// <summary>3/1: a friend came or went.</summary>
    public sealed partial class CMD_GC_UserOnlineStatusNotify : Record
    {
        public uint dwUserID;
        /// <summary>New status.</summary>
        public byte cbMainStatus;
    }

    /// <summary>3/103: looks for a player.</summary>
    public sealed partial class CMD_GC_SearchByGameID : Record
    {
        /// <summary>The game id looked for.</summary>
        public uint dwSearchByGameID;
    }

    /// <summary>3/130: asks a player to become a friend.</summary>
    public sealed partial class CMD_GC_ApplyForFriend : Record
    {
        public uint dwUserID;
        /// <summary>The player asked.</summary>
        public uint dwFriendID;
        /// <summary>Friend group.</summary>
        public byte cbGroupID;
    }

    /// <summary>3/201: somebody asks to become a friend.</summary>
    public sealed partial class CMD_GC_ApplyForNotify : Record
    {
        /// <summary>User id of the asking player.</summary>
        public uint dwRequestID;
        /// <summary>The asker's game id.</summary>
        public uint dwGameID;
        public ushort wFaceID;
        /// <summary>Member level.</summary>
        public ushort wMemberOrder;
        /// <summary>Friend group.</summary>
        public byte cbGroupID;
        [Units(32)] public string szNickName = "";
        /// <summary>Address of the head picture.</summary>
        [Units(256)] public string szUserIcon = "";
    }

    /// <summary>3/102: answers such a request.</summary>
    public sealed partial class CMD_GC_RespondFriend : Record
    {
        public uint dwUserID;
        public uint dwRequestID;
        public byte cbRequestGroupID;
        public uint dwClubID;
        public byte bAccepted;
    }

    /// <summary>3/202: how a request was answered.</summary>
    public sealed partial class CMD_GC_RespondNotify : Record
    {
        [Units(128)] public string szNotifyContent = "";
    }

    /// <summary>3/106: ends a friendship.</summary>
    public sealed partial class CMD_GC_DeleteFriend : Record
    {
        public uint dwUserID;
        /// <summary>The friend removed.</summary>
        public uint dwFriendUserID;
        /// <summary>Friend group.</summary>
        public byte cbGroupID;
    }

    /// <summary>3/206: a friend ended the friendship.</summary>
    public sealed partial class CMD_GC_DeleteFriendNotify : Record
    {
        /// <summary>The former friend.</summary>
        public uint dwFriendUserID;
    }

    /// <summary>3/100: a private line.</summary>
    public partial class CMD_GC_UserChat : Record
    {
        /// <summary>User id of the writer.</summary>
        public uint dwSenderID;
        /// <summary>User id of the addressee.</summary>
        public uint dwTargetUserID;
        [Units(512)] public string szMessageContent = "";
    }

    /// <summary>3/320: the own guild.</summary>
    public sealed partial class CMD_GC_UserClubInfo : Record
    {
        /// <summary>User id of the guild's owner.</summary>
        public uint dwUserID;
        public uint dwClubID;
        public byte cbClubOrder;
        /// <summary>Current number of members.</summary>
        public uint dwClubNumber;
        /// <summary>Most members allowed.</summary>
        public uint dwClubLimit;
        public byte cbAudit;
        /// <summary>Lowest member level that may join.</summary>
        public byte cbMemOrderLimit;
        /// <summary>Emblem picture index.</summary>
        public ushort wClubImgIndex;
        [Units(16)] public string szClubName = "";
        [Units(512)] public string szClubNote = "";
    }

    /// <summary>One guild of a guild search.</summary>
    public sealed partial class tagFishClubInfo : Record
    {
        /// <summary>Owner's user id.</summary>
        public uint dwUserID;
        public uint dwClubID;
        public byte cbClubOrder;
        /// <summary>Current number of members.</summary>
        public uint dwClubNumber;
        /// <summary>Most members allowed.</summary>
        public uint dwClubLimit;
        public byte cbAudit;
        /// <summary>Lowest member level that may join.</summary>
        public byte cbMemOrderLimit;
        [Units(16)] public string szClubName = "";
        /// <summary>Emblem picture index.</summary>
        public ushort wClubImgIndex;
    }

    /// <summary>3/324: the guilds found.</summary>
    public sealed partial class CMD_GC_FishClubListInfo : Record
    {
        public ushort wFishClubCount;
        [Counted(nameof(wFishClubCount))] public tagFishClubInfo[] FishClubInfo = [];
    }

    /// <summary>3/114: looks for guilds.</summary>
    public sealed partial class CMD_GC_FisClubList : Record
    {
        /// <summary>Search text.</summary>
        [Units(16)] public string szClubSearch = "";
    }

    /// <summary>3/115: founds or changes a guild.</summary>
    public sealed partial class CMD_GC_CreateFishClubID : Record
    {
        /// <summary>0 creates a new guild.</summary>
        public uint dwClubID;
        [Units(16)] public string szClubName = "";
        /// <summary>Emblem picture index.</summary>
        public ushort wClubImgIndex;
        public byte cbClubAudit;
        /// <summary>Lowest member level that may join.</summary>
        public byte cbMemOrderLimit;
        [Units(512)] public string szClubNote = "";
    }

    /// <summary>3/325: result of founding or changing a guild.</summary>
    public sealed partial class CMD_GC_FishClubID_Result : Record
    {
        /// <summary>0 for success.</summary>
        public int lResultCode;
        [Units(128)] public string szDescribeString = "";
    }

    /// <summary>One member or applicant.</summary>
    public sealed partial class tagClubMemberInfo : Record
    {
        public uint dwUserID;
        /// <summary>Game id shown in the member list.</summary>
        public uint dwGameID;
        [Units(32)] public string szNickName = "";
        /// <summary>Address of the head picture.</summary>
        [Units(111)] public string szUserIcon = "";
        public uint dwFaceID;
        /// <summary>Custom face id.</summary>
        public uint dwCustomID;
        public byte cbGender;
        public ushort wMemberOrder;
        public ushort wGrowLevel;
        public uint dwClubID;
        /// <summary>Rank in the guild.</summary>
        public byte cbUserRight;
        /// <summary>0 applicant waiting for approval, 1 member.</summary>
        public byte cbStatus;
        /// <summary>Last logon, seconds since 1970-01-01 UTC.</summary>
        public long LastLogonDate;
        /// <summary>Online status.</summary>
        public byte cbMainStatus;
    }

    /// <summary>3/321 and 3/332: members, or people who want to join.</summary>
    public sealed partial class CMD_GC_ClubMemberInfo : Record
    {
        public ushort wMemberCount;
        [Counted(nameof(wMemberCount))] public tagClubMemberInfo[] MemberInfo = [];
    }

    /// <summary>3/3: somebody joined or left.</summary>
    public sealed partial class CMD_GC_ClubMemberNotify : Record
    {
        public tagClubMemberInfo tagClubMemberInfo = new();
        public byte cbAddOrDelete;
    }

    /// <summary>3/101: wants to join a guild.</summary>
    public partial class CMD_GC_ApplyForClub : Record
    {
        public uint dwUserID;
        /// <summary>The guild.</summary>
        public uint dwClubID;
    }

    /// <summary>3/118: asks for the guild's people.</summary>
    public partial class CMD_GC_GetMemberList : Record
    {
        public uint dwUserID;
        /// <summary>The guild.</summary>
        public uint dwClubID;
        public byte cbStatus;
    }

    /// <summary>3/119: accepts, rejects or removes somebody.</summary>
    public sealed partial class CMD_GC_AuditMember : Record
    {
        /// <summary>The own guild.</summary>
        public uint dwClubID;
        /// <summary>The person decided on.</summary>
        public uint dwApplicantUserID;
        public uint dwApproverUserID;
        /// <summary>1 accept an applicant, 2 reject an applicant, 4 remove a member.</summary>
        public byte cbStatus;
    }

    /// <summary>3/327 and 3/328: result of a guild request.</summary>
    public sealed partial class CMD_GC_ClubEcho : Record
    {
        public int lErrorCode;
        [Units(128)] public string szDescribeString = "";
    }

    /// <summary>One entry of the guild bag or of its history.</summary>
    public sealed partial class tagClubPropInfo : Record
    {
        public uint dwClubID;
        /// <summary>User id of the member who took the item.</summary>
        public uint dwGetUserID;
        /// <summary>That member's game id.</summary>
        public uint dwGetGameID;
        /// <summary>That member's nickname.</summary>
        [Units(32)] public string szGetNickName = "";
        /// <summary>User id of the member who deposited the item.</summary>
        public uint dwGiveUserID;
        /// <summary>That member's game id.</summary>
        public uint dwGiveGameID;
        /// <summary>That member's nickname.</summary>
        [Units(32)] public string szGiveNickName = "";
        /// <summary>Id of the bag entry.</summary>
        public uint dwUniqueID;
        /// <summary>Item.</summary>
        public uint dwPropID;
        public uint dwPropCount;
        /// <summary>Deposit time, seconds since 1970-01-01 UTC.</summary>
        public long dwCreateDate;
        /// <summary>Take time, seconds since 1970-01-01 UTC.</summary>
        public long dwGetPropDate;
    }

    /// <summary>3/330: the guild bag, or its history.</summary>
    public sealed partial class CMD_GC_FishClubPropInfo : Record
    {
        public ushort wClubPropCount;
        /// <summary>Echo of the request's cbStatus.</summary>
        public byte cbStatus;
        [Counted(nameof(wClubPropCount))] public tagClubPropInfo[] ClubPropInfo = [];
    }

    /// <summary>3/121: takes something out of the guild bag.</summary>
    public sealed partial class CMD_GC_ClubPropOperate : Record
    {
        /// <summary>The bag entry taken.</summary>
        public uint dwUniqueID;
        public uint dwUserID;
        /// <summary>The own guild.</summary>
        public uint dwClubID;
        public uint dwPropID;
        public uint dwPropCount;
        /// <summary>1 takes everything in the bag.</summary>
        public byte cbStatus;
    }

    /// <summary>3/331: what was taken.</summary>
    public sealed partial class CMD_GC_ClubPropOperateEcho : Record
    {
        /// <summary>Item ids whose own-bag count changed.</summary>
        public uint[] dwPropID = new uint[6];
        /// <summary>The player's new count of each of those items.</summary>
        public uint[] dwLeftPropCount = new uint[6];
        public int lErrorCode;
        [Units(128)] public string szDescribeString = "";
    }

    /// <summary>3/122: asks for the player's wealth.</summary>
    public sealed partial class CMD_GC_UpdateUserInfo : Record
    {
        public uint dwUserID;
    }

    /// <summary>3/334: the player's wealth.</summary>
    public sealed partial class CMD_GC_UpdateUserInfoResult : Record
    {
        public uint dwUserID;
        /// <summary>Gold.</summary>
        public long lScore;
        public long lIngot;
        public double dAwardTicket;
        /// <summary>Red-packet balance.</summary>
        public float dRedPackage;
        public int lErrorCode;
        [Units(128)] public string szDescribeString = "";
    }

    /// <summary>3/349: a new version of the client exists.</summary>
    public sealed partial class CMD_GC_GameUpdateNotify : Record
    {
        /// <summary>Operating-system kind.</summary>
        public byte cbOsType;
        /// <summary>Current application version.</summary>
        public float fAppVer;
        /// <summary>Current resource version.</summary>
        public float fResVer;
    }

    /// <summary>3/510: a purchase was delivered.</summary>
    public sealed partial class CMD_GC_UserDomePayResult : Record
    {
        public int nItemCount;
        /// <summary>Purchase kind.</summary>
        public int nApplySource;
        /// <summary>Goods id that was bought.</summary>
        public int nGiftID;
        public ushort wMemberOrder;
        /// <summary>The player's member experience now.</summary>
        public long dMemberExp;
        /// <summary>The player's cannon multiple now.</summary>
        public int nGunMul;
        /// <summary>Owned special cannons, one bit each.</summary>
        public long i64CannonData;
        /// <summary>Owned wings, one bit each.</summary>
        public long i64WingData;
        /// <summary>VIP welfare step now reached.</summary>
        public byte cbVipWelfareIndex;
        /// <summary>Lucky-bag type per fishing-room kind.</summary>
        public byte[] cbLuckyBagType = new byte[4];
        /// <summary>Lucky-bag time text per fishing-room kind.</summary>
        [Units(32)] public string[] szLuckBagTime = Texts(4);
        public ushort wEquipCount;
        /// <summary>Equipment granted.</summary>
        public tagEquipInfo[] EquipInfo = Array<tagEquipInfo>(5);
        /// <summary>Goods granted.</summary>
        [Counted(nameof(nItemCount))] public tagGoodsInfo[] GoodsInfo = [];
    }

    /// <summary>3/502: a quiz question.</summary>
    public sealed partial class tagActivityAnswer : Record
    {
        /// <summary>Question number.</summary>
        public int wIndex;
        [Units(128)] public string szSubject = "";
        [Units(32)] public string[] szChoice = Texts(4);
        public byte cbChoiceCount;
        /// <summary>Seconds allowed for the answer.</summary>
        public int cbAnswerTime;
    }

    /// <summary>3/503: the answer to it.</summary>
    public sealed partial class CMD_GC_UserAnswer : Record
    {
        /// <summary>The question answered.</summary>
        public ushort wAnswerIndex;
        /// <summary>The choice picked.</summary>
        public byte wUserIndex;
    }

    /// <summary>3/504: what the answer won.</summary>
    public sealed partial class CMD_GS_UserAnswerResult : Record
    {
        public int lErrorCode;
        public ushort wGoodsCount;
        public tagGoodsInfo[] GoodsInfo = Array<tagGoodsInfo>(5);
        [Units(128)] public string szDescribeString = "";
    }

    /// <summary>6/2: attacks the dragon palace.</summary>
    public partial class CMD_CS_C_ChangeAttackPalaceDB : Record
    {
        /// <summary>The stake level played, 1 to 4.</summary>
        public int nEnterValue;
    }

    /// <summary>6/100: the state of the battle.</summary>
    public sealed partial class CMD_CS_S_EnterPalaceDB : Record
    {
        public uint dwResult;
        public byte cbFirst;
        public int[] nEnterValueList = new int[4];
        /// <summary>Gold cost of one attack, per stake level.</summary>
        public int[] nAttackValue = new int[4];
        public int[] nEatValue = new int[4];
        /// <summary>Attacks needed to open the treasure box, per stake level.</summary>
        public int[] nTreasureBoxCondition = new int[4];
        /// <summary>Attacks already made, per stake level.</summary>
        public int[] nLastAttackTimes = new int[4];
        /// <summary>Current stake level.</summary>
        public int nEnterValue;
        public long i64AwardStorage;
        /// <summary>The player's gold.</summary>
        public long i64UserScore;
        [Units(128)] public string szDescribeString = "";
    }

    /// <summary>6/101: what an attack won.</summary>
    public sealed partial class CMD_CS_S_AttackPalaceDB : Record
    {
        public uint dwResult;
        public long i64AwardStorage;
        /// <summary>Award won by the attack.</summary>
        public int nAttackAwardIndex;
        /// <summary>Gold won by the attack.</summary>
        public long nAttackAwardScore;
        public int nEnterValue;
        /// <summary>Pool of the attack award.</summary>
        public long i64AttackAwardStorage;
        /// <summary>Attacks made at this stake level.</summary>
        public int nAttackTimes;
        /// <summary>The player's gold.</summary>
        public long i64UserScore;
        /// <summary>The five cards shown by the attack animation.</summary>
        public byte[] cbCardData = new byte[5];
        [Units(128)] public string szDescribeString = "";
    }

    /// <summary>6/103: what the treasure box held.</summary>
    public sealed partial class CMD_CS_S_PalaceDBOpenTreasureBox : Record
    {
        public uint dwResult;
        /// <summary>The player's gold.</summary>
        public long i64UserScore;
        public int nEnterValue;
        /// <summary>Gold won.</summary>
        public long i64AwardScore;
        public long i64AwardStorage;
        /// <summary>Attack count at this stake level.</summary>
        public int nAttackTimes;
        [Units(128)] public string szDescribeString = "";
    }

    /// <summary>One line of the battle's record.</summary>
    public sealed partial class tagPalaceDBRecordInfo : Record
    {
        /// <summary>Award kind.</summary>
        public int nAwardIndex;
        /// <summary>Gold won.</summary>
        public long i64AwardScore;
        /// <summary>Winner's nickname.</summary>
        [Units(32)] public string szNickName = "";
        /// <summary>Time as text.</summary>
        [Units(20)] public string szDateTime = "";
    }

    /// <summary>6/104: past wins.</summary>
    public sealed partial class CMD_GC_S_PalaceDBRecord : Record
    {
        public int nRecordCount;
        /// <summary>How often the player won each of nine award kinds.</summary>
        public int[] nMeAwardTimes = new int[9];
        [Counted(nameof(nRecordCount))] public tagPalaceDBRecordInfo[] tagRecord = [];
    }

    /// <summary>3/132: players who could be friends.</summary>
    public sealed class CMD_GC_SearchByGameIDSpeedResult : CMD_GC_SearchByGameIDResult;

    /// <summary>3/200 and 3/214: a private line for this player, 214 when it had to wait.</summary>
    public sealed class CMD_GC_RespondUserChatNotify : CMD_GC_UserChat;

    /// <summary>3/117: leaves the guild.</summary>
    public sealed class CMD_GC_QuitClub : CMD_GC_ApplyForClub;

    /// <summary>3/120: asks for the guild bag.</summary>
    public sealed class CMD_GC_ClubProp : CMD_GC_GetMemberList;

    /// <summary>3/124: asks for the friends.</summary>
    public sealed partial class CMD_GC_GetListFriend : Record;

    /// <summary>6/3: opens the treasure box.</summary>
    public sealed class CMD_CS_C_OpenTreasureBoxPalaceDB : CMD_CS_C_ChangeAttackPalaceDB;

    /// <summary>3/300: result of sending a line; 0 is success.</summary>
    public partial class CMD_GC_UserChatEcho : Record
    {
        public int lErrorCode;
        [Units(128)] public string szDescribeString = "";
    }

    /// <summary>3/301: result of asking for a friendship.</summary>
    public sealed class CMD_GC_ApplyForFriendEcho : CMD_GC_UserChatEcho;

    /// <summary>3/302: result of answering a request.</summary>
    public sealed class CMD_GC_RespondFriendEcho : CMD_GC_UserChatEcho;

    /// <summary>3/303: result of a search.</summary>
    public sealed class CMD_GC_SearchByGameIDEcho : CMD_GC_UserChatEcho;

    /// <summary>3/306: result of ending a friendship.</summary>
    public sealed class CMD_GC_DeleteFriendEcho : CMD_GC_UserChatEcho;
}
