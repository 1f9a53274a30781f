using static Protocol.CMD_User_Service;

namespace Protocol;

/// <summary>Friends, private chat, guilds, quiz (main 3) and the dragon-palace battle (main 6).</summary>
public static partial class CMD_GC_USER
{
    /// <summary>A question that says nothing more. The server expects a body all the same.</summary>
    public abstract class CMD_GC_Plain : Record
    {
        protected override void Layout(Fields f) => f.Skip(10);
    }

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

    /// <summary>The players found.</summary>
    [Packet(3, 203)]
    public partial class CMD_GC_SearchByGameIDResult : Record
    {
        public byte cbUserCount;
        [Counted(nameof(cbUserCount))] public tagSearchFriendInfo[] PropInfo = [];
    }

    /// <summary>A friend came or went.</summary>
    [Packet(3, 1)]
    public sealed partial class CMD_GC_UserOnlineStatusNotify : Record
    {
        public uint dwUserID;
        /// <summary>New status.</summary>
        public byte cbMainStatus;
    }

    /// <summary>Looks for a player.</summary>
    [Packet(3, 103, "SUB_GC_SEARCH_USER")]
    public sealed partial class CMD_GC_SearchByGameID : Record
    {
        /// <summary>The game id looked for.</summary>
        public uint dwSearchByGameID;
    }

    /// <summary>Asks a player to become a friend.</summary>
    [Packet(3, 130, "SUB_GC_APPLYFOR_FRIEND")]
    public sealed partial class CMD_GC_ApplyForFriend : Record
    {
        public uint dwUserID;
        /// <summary>The player asked.</summary>
        public uint dwFriendID;
        /// <summary>Friend group.</summary>
        public byte cbGroupID;
    }

    /// <summary>Somebody asks to become a friend.</summary>
    [Packet(3, 201)]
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

    /// <summary>Answers such a request.</summary>
    [Packet(3, 102, "SUB_GC_RESPOND_FRIEND")]
    public sealed partial class CMD_GC_RespondFriend : Record
    {
        public uint dwUserID;
        public uint dwRequestID;
        public byte cbRequestGroupID;
        public uint dwClubID;
        public byte bAccepted;
    }

    /// <summary>How a request was answered.</summary>
    [Packet(3, 202)]
    public sealed partial class CMD_GC_RespondNotify : Record
    {
        [Units(128)] public string szNotifyContent = "";
    }

    /// <summary>Ends a friendship.</summary>
    [Packet(3, 106, "SUB_GC_DELETE_FRIEND")]
    public sealed partial class CMD_GC_DeleteFriend : Record
    {
        public uint dwUserID;
        /// <summary>The friend removed.</summary>
        public uint dwFriendUserID;
        /// <summary>Friend group.</summary>
        public byte cbGroupID;
    }

    /// <summary>A friend ended the friendship.</summary>
    [Packet(3, 206)]
    public sealed partial class CMD_GC_DeleteFriendNotify : Record
    {
        /// <summary>The former friend.</summary>
        public uint dwFriendUserID;
    }

    /// <summary>A private line.</summary>
    [Packet(3, 100)]
    public partial class CMD_GC_UserChat : Record
    {
        /// <summary>User id of the writer.</summary>
        public uint dwSenderID;
        /// <summary>User id of the addressee.</summary>
        public uint dwTargetUserID;
        [Units(512)] public string szMessageContent = "";
    }

    /// <summary>The own guild.</summary>
    [Packet(3, 320, "CMD_GC_UserClubInfo")]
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

    /// <summary>The guilds found.</summary>
    [Packet(3, 324, "SUB_S_FISHCLUB_LIST")]
    public sealed partial class CMD_GC_FishClubListInfo : Record
    {
        public ushort wFishClubCount;
        [Counted(nameof(wFishClubCount))] public tagFishClubInfo[] FishClubInfo = [];
    }

    /// <summary>Looks for guilds.</summary>
    [Packet(3, 114, "SUB_GC_FISHCLUB_LIST")]
    public sealed partial class CMD_GC_FisClubList : Record
    {
        /// <summary>Search text.</summary>
        [Units(16)] public string szClubSearch = "";
    }

    /// <summary>Founds or changes a guild.</summary>
    [Packet(3, 115, "SUB_GC_CREATE_FISHCLUBID")]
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

    /// <summary>Result of founding or changing a guild.</summary>
    [Packet(3, 325, "SUB_S_FISHCLUBID_RESULT")]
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

    /// <summary>Members, or people who want to join.</summary>
    [Packet(3, 321, "SUB_S_USER_MEMBER")]
    [Packet(3, 332, "SUB_S_AUDIT_MEMBER")]
    public sealed partial class CMD_GC_ClubMemberInfo : Record
    {
        public ushort wMemberCount;
        [Counted(nameof(wMemberCount))] public tagClubMemberInfo[] MemberInfo = [];
    }

    /// <summary>Somebody joined or left.</summary>
    [Packet(3, 3, "SUB_GC_CLUB_MEMBER_NOTIFY")]
    public sealed partial class CMD_GC_ClubMemberNotify : Record
    {
        public tagClubMemberInfo tagClubMemberInfo = new();
        public byte cbAddOrDelete;
    }

    /// <summary>Wants to join a guild.</summary>
    [Packet(3, 101, "SUB_GC_APPLYFOR_CLUB")]
    public partial class CMD_GC_ApplyForClub : Record
    {
        public uint dwUserID;
        /// <summary>The guild.</summary>
        public uint dwClubID;
    }

    /// <summary>Asks for the guild's people.</summary>
    [Packet(3, 118, "SUB_GC_MEMBER_LIST")]
    public partial class CMD_GC_GetMemberList : Record
    {
        public uint dwUserID;
        /// <summary>The guild.</summary>
        public uint dwClubID;
        public byte cbStatus;
    }

    /// <summary>Accepts, rejects or removes somebody.</summary>
    [Packet(3, 119, "SUB_GC_AUDIT_MEMBER")]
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

    /// <summary>Result of a guild request.</summary>
    [Packet(3, 327, "SUB_S_APPLY_CLUB_RESULT")]
    [Packet(3, 328, "SUB_S_APPLY_CLUB_RESULT")]
    [Packet(3, 329, "SUB_S_AUDIT_MEMBER_RESULT")]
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

    /// <summary>The guild bag, or its history.</summary>
    [Packet(3, 330, "SUB_S_FISHCLUB_PROP_LIST")]
    public sealed partial class CMD_GC_FishClubPropInfo : Record
    {
        public ushort wClubPropCount;
        /// <summary>Echo of the request's cbStatus.</summary>
        public byte cbStatus;
        [Counted(nameof(wClubPropCount))] public tagClubPropInfo[] ClubPropInfo = [];
    }

    /// <summary>Takes something out of the guild bag.</summary>
    [Packet(3, 121, "SUB_GC_CLUB_PROP_OPERATE")]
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

    /// <summary>What was taken.</summary>
    [Packet(3, 331, "SUB_S_CLUB_PROP_OPERATE_RESULT")]
    public sealed partial class CMD_GC_ClubPropOperateEcho : Record
    {
        /// <summary>Item ids whose own-bag count changed.</summary>
        public uint[] dwPropID = new uint[6];
        /// <summary>The player's new count of each of those items.</summary>
        public uint[] dwLeftPropCount = new uint[6];
        public int lErrorCode;
        [Units(128)] public string szDescribeString = "";
    }

    /// <summary>Asks for the player's wealth.</summary>
    [Packet(3, 122, "CMD_User_Service.CMD_GC_UpdateUserInfo")]
    public sealed partial class CMD_GC_UpdateUserInfo : Record
    {
        public uint dwUserID;
    }

    /// <summary>The player's wealth.</summary>
    [Packet(3, 334)]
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

    /// <summary>A new version of the client exists.</summary>
    [Packet(3, 349)]
    public sealed partial class CMD_GC_GameUpdateNotify : Record
    {
        /// <summary>Operating-system kind.</summary>
        public byte cbOsType;
        /// <summary>Current application version.</summary>
        public float fAppVer;
        /// <summary>Current resource version.</summary>
        public float fResVer;
    }

    /// <summary>A purchase was delivered.</summary>
    [Packet(3, 510)]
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

    /// <summary>A quiz question.</summary>
    [Packet(3, 502)]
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

    /// <summary>The answer to it.</summary>
    [Packet(3, 503)]
    public sealed partial class CMD_GC_UserAnswer : Record
    {
        /// <summary>The question answered.</summary>
        public ushort wAnswerIndex;
        /// <summary>The choice picked.</summary>
        public byte wUserIndex;
    }

    /// <summary>What the answer won.</summary>
    [Packet(3, 504)]
    public sealed partial class CMD_GS_UserAnswerResult : Record
    {
        public int lErrorCode;
        public ushort wGoodsCount;
        public tagGoodsInfo[] GoodsInfo = Array<tagGoodsInfo>(5);
        [Units(128)] public string szDescribeString = "";
    }

    /// <summary>Enters the dragon palace.</summary>
    [Packet(6, 1)]
    public sealed class CMD_CS_C_EnterPalaceDB : CMD_GC_Plain;

    /// <summary>Attacks the dragon palace.</summary>
    [Packet(6, 2)]
    public partial class CMD_CS_C_ChangeAttackPalaceDB : Record
    {
        /// <summary>The stake level played, 1 to 4.</summary>
        public int nEnterValue;
    }

    /// <summary>The state of the battle.</summary>
    [Packet(6, 100)]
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

    /// <summary>What an attack won.</summary>
    [Packet(6, 101)]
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

    /// <summary>What the treasure box held.</summary>
    [Packet(6, 103)]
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

    /// <summary>Past wins.</summary>
    [Packet(6, 104)]
    public sealed partial class CMD_GC_S_PalaceDBRecord : Record
    {
        public int nRecordCount;
        /// <summary>How often the player won each of nine award kinds.</summary>
        public int[] nMeAwardTimes = new int[9];
        [Counted(nameof(nRecordCount))] public tagPalaceDBRecordInfo[] tagRecord = [];
    }

    /// <summary>Asks for players who could be friends.</summary>
    [Packet(3, 131)]
    public sealed class CMD_GC_SearchByGameIDSpeed : CMD_GC_Plain;

    /// <summary>Players who could be friends.</summary>
    [Packet(3, 132)]
    public sealed class CMD_GC_SearchByGameIDSpeedResult : CMD_GC_SearchByGameIDResult;

    /// <summary>A private line for this player, 214 when it had to wait.</summary>
    [Packet(3, 200)]
    [Packet(3, 214)]
    public sealed class CMD_GC_RespondUserChatNotify : CMD_GC_UserChat;

    /// <summary>Leaves the guild.</summary>
    [Packet(3, 117, "SUB_GC_QUIT_CLUB")]
    public sealed class CMD_GC_QuitClub : CMD_GC_ApplyForClub;

    /// <summary>Asks for the guild bag.</summary>
    [Packet(3, 120, "SUB_GC_FISHCLUB_PROP")]
    public sealed class CMD_GC_ClubProp : CMD_GC_GetMemberList;

    /// <summary>Asks for the friends.</summary>
    [Packet(3, 124, "SUB_GC_LOAD_USER_FRIEND")]
    public sealed partial class CMD_GC_GetListFriend : Record;

    /// <summary>Opens the treasure box.</summary>
    [Packet(6, 3)]
    public sealed class CMD_CS_C_OpenTreasureBoxPalaceDB : CMD_CS_C_ChangeAttackPalaceDB;

    /// <summary>Result of sending a line; 0 is success.</summary>
    [Packet(3, 300)]
    public partial class CMD_GC_UserChatEcho : Record
    {
        public int lErrorCode;
        [Units(128)] public string szDescribeString = "";
    }

    /// <summary>Result of asking for a friendship.</summary>
    [Packet(3, 301)]
    public sealed class CMD_GC_ApplyForFriendEcho : CMD_GC_UserChatEcho;

    /// <summary>Result of answering a request.</summary>
    [Packet(3, 302)]
    public sealed class CMD_GC_RespondFriendEcho : CMD_GC_UserChatEcho;

    /// <summary>Result of a search.</summary>
    [Packet(3, 303)]
    public sealed class CMD_GC_SearchByGameIDEcho : CMD_GC_UserChatEcho;

    /// <summary>Result of ending a friendship.</summary>
    [Packet(3, 306)]
    public sealed class CMD_GC_DeleteFriendEcho : CMD_GC_UserChatEcho;
}
