using static Protocol.CMD_User_Service;

namespace Protocol;

/// <summary>Friends, private chat, guilds, quiz (main 3) and the dragon-palace battle (main 6).</summary>
public static partial class CMD_GC_USER
{
    /// <summary>A request without parameters. The server expects ten bytes of content all the same.</summary>
    public abstract class CMD_GC_Plain : Record
    {
        protected override void Layout(Fields f) => f.Skip(10);
    }

    /// <summary>A friend, or a player found by a search.</summary>
    public sealed partial class tagSearchFriendInfo : Record
    {
        public uint dwUserID;
        /// <summary>Game id, by which players find each other.</summary>
        public uint dwGameID;
        public ushort wFaceID;
        /// <summary>Group in the player's friend list.</summary>
        public byte cbGroupID;
        public ushort wMemberOrder;
        [Units(32)] public string szNickName = "";
        /// <summary>Address of the player's picture.</summary>
        [Units(256)] public string szUserIcon = "";
        /// <summary>Online status.</summary>
        public byte cbMainStatus;
    }

    /// <summary>Players found by a search.</summary>
    [Packet(3, 203)]
    public partial class CMD_GC_SearchByGameIDResult : Record
    {
        public byte cbUserCount;
        [Counted(nameof(cbUserCount))] public tagSearchFriendInfo[] PropInfo = [];
    }

    /// <summary>A friend has come online or gone offline.</summary>
    [Packet(3, 1)]
    public sealed partial class CMD_GC_UserOnlineStatusNotify : Record
    {
        public uint dwUserID;
        /// <summary>New online status.</summary>
        public byte cbMainStatus;
    }

    /// <summary>Searches for a player.</summary>
    [Packet(3, 103, "SUB_GC_SEARCH_USER")]
    public sealed partial class CMD_GC_SearchByGameID : Record
    {
        public uint dwSearchByGameID;
    }

    /// <summary>Asks a player to become a friend.</summary>
    [Packet(3, 130, "SUB_GC_APPLYFOR_FRIEND")]
    public sealed partial class CMD_GC_ApplyForFriend : Record
    {
        public uint dwUserID;
        /// <summary>User id of the player who is asked.</summary>
        public uint dwFriendID;
        /// <summary>Group in the player's friend list.</summary>
        public byte cbGroupID;
    }

    /// <summary>Another player asks for a friendship.</summary>
    [Packet(3, 201)]
    public sealed partial class CMD_GC_ApplyForNotify : Record
    {
        /// <summary>User id of the player who asks.</summary>
        public uint dwRequestID;
        /// <summary>Game id of the player who asks.</summary>
        public uint dwGameID;
        public ushort wFaceID;
        /// <summary>VIP level.</summary>
        public ushort wMemberOrder;
        /// <summary>Group in the player's friend list.</summary>
        public byte cbGroupID;
        [Units(32)] public string szNickName = "";
        /// <summary>Address of the player's picture.</summary>
        [Units(256)] public string szUserIcon = "";
    }

    /// <summary>Accepts or refuses a friendship.</summary>
    [Packet(3, 102, "SUB_GC_RESPOND_FRIEND")]
    public sealed partial class CMD_GC_RespondFriend : Record
    {
        public uint dwUserID;
        public uint dwRequestID;
        public byte cbRequestGroupID;
        public uint dwClubID;
        public byte bAccepted;
    }

    /// <summary>Another player's answer to a request for a friendship.</summary>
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
        /// <summary>User id of the former friend.</summary>
        public uint dwFriendUserID;
        /// <summary>Group in the player's friend list.</summary>
        public byte cbGroupID;
    }

    /// <summary>A friend ended the friendship.</summary>
    [Packet(3, 206)]
    public sealed partial class CMD_GC_DeleteFriendNotify : Record
    {
        /// <summary>User id of the former friend.</summary>
        public uint dwFriendUserID;
    }

    /// <summary>A private message.</summary>
    [Packet(3, 100)]
    public partial class CMD_GC_UserChat : Record
    {
        /// <summary>User id of the sender.</summary>
        public uint dwSenderID;
        /// <summary>User id of the receiver.</summary>
        public uint dwTargetUserID;
        [Units(512)] public string szMessageContent = "";
    }

    /// <summary>The player's guild.</summary>
    [Packet(3, 320, "CMD_GC_UserClubInfo")]
    public sealed partial class CMD_GC_UserClubInfo : Record
    {
        /// <summary>User id of the guild's owner.</summary>
        public uint dwUserID;
        public uint dwClubID;
        public byte cbClubOrder;
        /// <summary>Number of members.</summary>
        public uint dwClubNumber;
        /// <summary>Highest number of members that the guild can have.</summary>
        public uint dwClubLimit;
        public byte cbAudit;
        /// <summary>Lowest VIP level that may join.</summary>
        public byte cbMemOrderLimit;
        /// <summary>Number of the guild's emblem.</summary>
        public ushort wClubImgIndex;
        [Units(16)] public string szClubName = "";
        [Units(512)] public string szClubNote = "";
    }

    /// <summary>A guild found by a search.</summary>
    public sealed partial class tagFishClubInfo : Record
    {
        /// <summary>User id of the guild's owner.</summary>
        public uint dwUserID;
        public uint dwClubID;
        public byte cbClubOrder;
        /// <summary>Number of members.</summary>
        public uint dwClubNumber;
        /// <summary>Highest number of members that the guild can have.</summary>
        public uint dwClubLimit;
        public byte cbAudit;
        /// <summary>Lowest VIP level that may join.</summary>
        public byte cbMemOrderLimit;
        [Units(16)] public string szClubName = "";
        /// <summary>Number of the guild's emblem.</summary>
        public ushort wClubImgIndex;
    }

    /// <summary>Guilds found by a search.</summary>
    [Packet(3, 324, "SUB_S_FISHCLUB_LIST")]
    public sealed partial class CMD_GC_FishClubListInfo : Record
    {
        public ushort wFishClubCount;
        [Counted(nameof(wFishClubCount))] public tagFishClubInfo[] FishClubInfo = [];
    }

    /// <summary>Searches for guilds.</summary>
    [Packet(3, 114, "SUB_GC_FISHCLUB_LIST")]
    public sealed partial class CMD_GC_FisClubList : Record
    {
        [Units(16)] public string szClubSearch = "";
    }

    /// <summary>Founds a guild, or changes it.</summary>
    [Packet(3, 115, "SUB_GC_CREATE_FISHCLUBID")]
    public sealed partial class CMD_GC_CreateFishClubID : Record
    {
        /// <summary>Id of the guild to change; 0 founds a new one.</summary>
        public uint dwClubID;
        [Units(16)] public string szClubName = "";
        /// <summary>Number of the guild's emblem.</summary>
        public ushort wClubImgIndex;
        public byte cbClubAudit;
        /// <summary>Lowest VIP level that may join.</summary>
        public byte cbMemOrderLimit;
        [Units(512)] public string szClubNote = "";
    }

    /// <summary>Result of founding or changing a guild.</summary>
    [Packet(3, 325, "SUB_S_FISHCLUBID_RESULT")]
    public sealed partial class CMD_GC_FishClubID_Result : Record
    {
        /// <summary>0 if the guild was founded or changed.</summary>
        public int lResultCode;
        [Units(128)] public string szDescribeString = "";
    }

    /// <summary>A member of a guild, or a player who wants to join.</summary>
    public sealed partial class tagClubMemberInfo : Record
    {
        public uint dwUserID;
        public uint dwGameID;
        [Units(32)] public string szNickName = "";
        /// <summary>Address of the player's picture.</summary>
        [Units(111)] public string szUserIcon = "";
        public uint dwFaceID;
        /// <summary>Id of the picture's frame.</summary>
        public uint dwCustomID;
        public byte cbGender;
        public ushort wMemberOrder;
        public ushort wGrowLevel;
        public uint dwClubID;
        /// <summary>Rank in the guild.</summary>
        public byte cbUserRight;
        /// <summary>0 for a player who waits for approval, 1 for a member.</summary>
        public byte cbStatus;
        /// <summary>Last logon, in seconds since 1970-01-01 UTC.</summary>
        public long LastLogonDate;
        /// <summary>Online status.</summary>
        public byte cbMainStatus;
    }

    /// <summary>Members of a guild, or players who want to join.</summary>
    [Packet(3, 321, "SUB_S_USER_MEMBER")]
    [Packet(3, 332, "SUB_S_AUDIT_MEMBER")]
    public sealed partial class CMD_GC_ClubMemberInfo : Record
    {
        public ushort wMemberCount;
        [Counted(nameof(wMemberCount))] public tagClubMemberInfo[] MemberInfo = [];
    }

    /// <summary>A player has joined the guild or left it.</summary>
    [Packet(3, 3, "SUB_GC_CLUB_MEMBER_NOTIFY")]
    public sealed partial class CMD_GC_ClubMemberNotify : Record
    {
        public tagClubMemberInfo tagClubMemberInfo = new();
        public byte cbAddOrDelete;
    }

    /// <summary>Asks to join a guild.</summary>
    [Packet(3, 101, "SUB_GC_APPLYFOR_CLUB")]
    public partial class CMD_GC_ApplyForClub : Record
    {
        public uint dwUserID;
        public uint dwClubID;
    }

    /// <summary>Asks for the members of a guild.</summary>
    [Packet(3, 118, "SUB_GC_MEMBER_LIST")]
    public partial class CMD_GC_GetMemberList : Record
    {
        public uint dwUserID;
        public uint dwClubID;
        public byte cbStatus;
    }

    /// <summary>Accepts or rejects a player who wants to join, or removes a member.</summary>
    [Packet(3, 119, "SUB_GC_AUDIT_MEMBER")]
    public sealed partial class CMD_GC_AuditMember : Record
    {
        /// <summary>Id of the player's own guild.</summary>
        public uint dwClubID;
        /// <summary>User id of the player who is accepted, rejected or removed.</summary>
        public uint dwApplicantUserID;
        public uint dwApproverUserID;
        /// <summary>1 to accept, 2 to reject, 4 to remove a member.</summary>
        public byte cbStatus;
    }

    /// <summary>Result of a request about guilds.</summary>
    [Packet(3, 327, "SUB_S_APPLY_CLUB_RESULT")]
    [Packet(3, 328, "SUB_S_APPLY_CLUB_RESULT")]
    [Packet(3, 329, "SUB_S_AUDIT_MEMBER_RESULT")]
    public sealed partial class CMD_GC_ClubEcho : Record
    {
        public int lErrorCode;
        [Units(128)] public string szDescribeString = "";
    }

    /// <summary>An item in the guild bag, or in its history.</summary>
    public sealed partial class tagClubPropInfo : Record
    {
        public uint dwClubID;
        /// <summary>User id of the member who took the item.</summary>
        public uint dwGetUserID;
        /// <summary>Game id of the member who took the item.</summary>
        public uint dwGetGameID;
        /// <summary>Nickname of the member who took the item.</summary>
        [Units(32)] public string szGetNickName = "";
        /// <summary>User id of the member who deposited the item.</summary>
        public uint dwGiveUserID;
        /// <summary>Game id of the member who deposited the item.</summary>
        public uint dwGiveGameID;
        /// <summary>Nickname of the member who deposited the item.</summary>
        [Units(32)] public string szGiveNickName = "";
        /// <summary>Number of the entry in the bag.</summary>
        public uint dwUniqueID;
        /// <summary>Number of the item in bags.</summary>
        public uint dwPropID;
        public uint dwPropCount;
        /// <summary>Time of the deposit, in seconds since 1970-01-01 UTC.</summary>
        public long dwCreateDate;
        /// <summary>Time when the item was taken, in seconds since 1970-01-01 UTC.</summary>
        public long dwGetPropDate;
    }

    /// <summary>Content of the guild bag, or its history.</summary>
    [Packet(3, 330, "SUB_S_FISHCLUB_PROP_LIST")]
    public sealed partial class CMD_GC_FishClubPropInfo : Record
    {
        public ushort wClubPropCount;
        /// <summary>Same value as in the request.</summary>
        public byte cbStatus;
        [Counted(nameof(wClubPropCount))] public tagClubPropInfo[] ClubPropInfo = [];
    }

    /// <summary>Takes items out of the guild bag.</summary>
    [Packet(3, 121, "SUB_GC_CLUB_PROP_OPERATE")]
    public sealed partial class CMD_GC_ClubPropOperate : Record
    {
        /// <summary>Number of the entry in the bag.</summary>
        public uint dwUniqueID;
        public uint dwUserID;
        /// <summary>Id of the player's own guild.</summary>
        public uint dwClubID;
        public uint dwPropID;
        public uint dwPropCount;
        /// <summary>1 to take everything in the bag.</summary>
        public byte cbStatus;
    }

    /// <summary>Result of taking items out of the guild bag.</summary>
    [Packet(3, 331, "SUB_S_CLUB_PROP_OPERATE_RESULT")]
    public sealed partial class CMD_GC_ClubPropOperateEcho : Record
    {
        /// <summary>Items whose number in the player's own bag has changed.</summary>
        public uint[] dwPropID = new uint[6];
        /// <summary>New number of each of these items.</summary>
        public uint[] dwLeftPropCount = new uint[6];
        public int lErrorCode;
        [Units(128)] public string szDescribeString = "";
    }

    /// <summary>Asks for the player's gold, diamonds and red packets.</summary>
    [Packet(3, 122, "CMD_User_Service.CMD_GC_UpdateUserInfo")]
    public sealed partial class CMD_GC_UpdateUserInfo : Record
    {
        public uint dwUserID;
    }

    /// <summary>Gold, diamonds and red packets of the player.</summary>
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
        /// <summary>Kind of the operating system.</summary>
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
        /// <summary>Kind of the purchase, see <see cref="Sale"/>.</summary>
        public int nApplySource;
        /// <summary>Number of the offer that was bought.</summary>
        public int nGiftID;
        public ushort wMemberOrder;
        /// <summary>VIP experience of the player after the purchase.</summary>
        public long dMemberExp;
        /// <summary>Cannon multiple of the player after the purchase.</summary>
        public int nGunMul;
        /// <summary>Special cannons that the player owns, one bit each.</summary>
        public long i64CannonData;
        /// <summary>Wings that the player owns, one bit each.</summary>
        public long i64WingData;
        /// <summary>Step of the VIP welfare that the player has reached.</summary>
        public byte cbVipWelfareIndex;
        /// <summary>Kind of lucky bag in each kind of fishing room.</summary>
        public byte[] cbLuckyBagType = new byte[4];
        /// <summary>Time of the lucky bag in each kind of fishing room.</summary>
        [Units(32)] public string[] szLuckBagTime = Texts(4);
        public ushort wEquipCount;
        /// <summary>Equipment that was delivered.</summary>
        public tagEquipInfo[] EquipInfo = Array<tagEquipInfo>(5);
        /// <summary>Goods that were delivered.</summary>
        [Counted(nameof(nItemCount))] public tagGoodsInfo[] GoodsInfo = [];
    }

    /// <summary>A quiz question.</summary>
    [Packet(3, 502)]
    public sealed partial class tagActivityAnswer : Record
    {
        /// <summary>Number of the question.</summary>
        public int wIndex;
        [Units(128)] public string szSubject = "";
        [Units(32)] public string[] szChoice = Texts(4);
        public byte cbChoiceCount;
        /// <summary>Seconds that players have for the answer.</summary>
        public int cbAnswerTime;
    }

    /// <summary>The player's answer to a quiz question.</summary>
    [Packet(3, 503)]
    public sealed partial class CMD_GC_UserAnswer : Record
    {
        /// <summary>Number of the question.</summary>
        public ushort wAnswerIndex;
        /// <summary>Number of the chosen answer.</summary>
        public byte wUserIndex;
    }

    /// <summary>Result of an answer, and what it won.</summary>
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
        /// <summary>Stake level, from 1 to 4.</summary>
        public int nEnterValue;
    }

    /// <summary>State of the dragon-palace battle.</summary>
    [Packet(6, 100)]
    public sealed partial class CMD_CS_S_EnterPalaceDB : Record
    {
        public uint dwResult;
        public byte cbFirst;
        public int[] nEnterValueList = new int[4];
        /// <summary>Gold that an attack costs at each stake level.</summary>
        public int[] nAttackValue = new int[4];
        public int[] nEatValue = new int[4];
        /// <summary>Number of attacks that open the treasure box at each stake level.</summary>
        public int[] nTreasureBoxCondition = new int[4];
        /// <summary>Number of attacks made so far at each stake level.</summary>
        public int[] nLastAttackTimes = new int[4];
        /// <summary>Current stake level.</summary>
        public int nEnterValue;
        public long i64AwardStorage;
        /// <summary>Gold of the player.</summary>
        public long i64UserScore;
        [Units(128)] public string szDescribeString = "";
    }

    /// <summary>Result of an attack on the dragon palace.</summary>
    [Packet(6, 101)]
    public sealed partial class CMD_CS_S_AttackPalaceDB : Record
    {
        public uint dwResult;
        public long i64AwardStorage;
        /// <summary>Number of the award that the attack won.</summary>
        public int nAttackAwardIndex;
        /// <summary>Gold that the attack won.</summary>
        public long nAttackAwardScore;
        public int nEnterValue;
        /// <summary>Prize pool of the attack awards.</summary>
        public long i64AttackAwardStorage;
        /// <summary>Number of attacks made so far at this stake level.</summary>
        public int nAttackTimes;
        /// <summary>Gold of the player.</summary>
        public long i64UserScore;
        /// <summary>Cards that the animation of the attack shows.</summary>
        public byte[] cbCardData = new byte[5];
        [Units(128)] public string szDescribeString = "";
    }

    /// <summary>Content of the treasure box in the dragon palace.</summary>
    [Packet(6, 103)]
    public sealed partial class CMD_CS_S_PalaceDBOpenTreasureBox : Record
    {
        public uint dwResult;
        /// <summary>Gold of the player.</summary>
        public long i64UserScore;
        public int nEnterValue;
        /// <summary>Gold that the box contained.</summary>
        public long i64AwardScore;
        public long i64AwardStorage;
        /// <summary>Number of attacks made so far at this stake level.</summary>
        public int nAttackTimes;
        [Units(128)] public string szDescribeString = "";
    }

    /// <summary>One win in the dragon palace.</summary>
    public sealed partial class tagPalaceDBRecordInfo : Record
    {
        /// <summary>Number of the award that was won.</summary>
        public int nAwardIndex;
        /// <summary>Gold that was won.</summary>
        public long i64AwardScore;
        /// <summary>Nickname of the winner.</summary>
        [Units(32)] public string szNickName = "";
        /// <summary>Time of the win.</summary>
        [Units(20)] public string szDateTime = "";
    }

    /// <summary>Last wins in the dragon palace.</summary>
    [Packet(6, 104)]
    public sealed partial class CMD_GC_S_PalaceDBRecord : Record
    {
        public int nRecordCount;
        /// <summary>Number of times that the player has won each of the nine awards.</summary>
        public int[] nMeAwardTimes = new int[9];
        [Counted(nameof(nRecordCount))] public tagPalaceDBRecordInfo[] tagRecord = [];
    }

    /// <summary>Asks for suggestions of new friends.</summary>
    [Packet(3, 131)]
    public sealed class CMD_GC_SearchByGameIDSpeed : CMD_GC_Plain;

    /// <summary>Suggestions of new friends.</summary>
    [Packet(3, 132)]
    public sealed class CMD_GC_SearchByGameIDSpeedResult : CMD_GC_SearchByGameIDResult;

    /// <summary>A private message for this player. Command 214 is for messages that were sent while the player was offline.</summary>
    [Packet(3, 200)]
    [Packet(3, 214)]
    public sealed class CMD_GC_RespondUserChatNotify : CMD_GC_UserChat;

    /// <summary>Leaves the guild.</summary>
    [Packet(3, 117, "SUB_GC_QUIT_CLUB")]
    public sealed class CMD_GC_QuitClub : CMD_GC_ApplyForClub;

    /// <summary>Asks for the guild bag.</summary>
    [Packet(3, 120, "SUB_GC_FISHCLUB_PROP")]
    public sealed class CMD_GC_ClubProp : CMD_GC_GetMemberList;

    /// <summary>Asks for the friend list.</summary>
    [Packet(3, 124, "SUB_GC_LOAD_USER_FRIEND")]
    public sealed partial class CMD_GC_GetListFriend : Record;

    /// <summary>Opens the treasure box in the dragon palace.</summary>
    [Packet(6, 3)]
    public sealed class CMD_CS_C_OpenTreasureBoxPalaceDB : CMD_CS_C_ChangeAttackPalaceDB;

    /// <summary>Result of sending a private message; 0 is success.</summary>
    [Packet(3, 300)]
    public partial class CMD_GC_UserChatEcho : Record
    {
        public int lErrorCode;
        [Units(128)] public string szDescribeString = "";
    }

    /// <summary>Result of asking for a friendship; 0 is success.</summary>
    [Packet(3, 301)]
    public sealed class CMD_GC_ApplyForFriendEcho : CMD_GC_UserChatEcho;

    /// <summary>Result of accepting or refusing a friendship; 0 is success.</summary>
    [Packet(3, 302)]
    public sealed class CMD_GC_RespondFriendEcho : CMD_GC_UserChatEcho;

    /// <summary>Result of a search for players; 0 is success.</summary>
    [Packet(3, 303)]
    public sealed class CMD_GC_SearchByGameIDEcho : CMD_GC_UserChatEcho;

    /// <summary>Result of ending a friendship; 0 is success.</summary>
    [Packet(3, 306)]
    public sealed class CMD_GC_DeleteFriendEcho : CMD_GC_UserChatEcho;
}
