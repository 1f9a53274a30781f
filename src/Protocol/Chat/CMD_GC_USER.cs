using static Protocol.CMD_User_Service;

namespace Protocol;

/// <summary>Friends, private chat, guilds, quiz (main 3) and the dragon-palace battle (main 6).</summary>
public static partial class CMD_GC_USER
{
    /// <summary>One friend or one search hit.</summary>
    public sealed class tagSearchFriendInfo : Record
    {
        public uint dwUserID;
        /// <summary>The game id that players see and search by.</summary>
        public uint dwGameID;
        public ushort wFaceID;
        /// <summary>Friend group.</summary>
        public byte cbGroupID;
        public ushort wMemberOrder;
        public string szNickName = "";
        /// <summary>Address of the head picture.</summary>
        public string szUserIcon = "";
        /// <summary>Online status.</summary>
        public byte cbMainStatus;

        protected override void Layout(Fields f)
        {
            f.UInt32(ref dwUserID);
            f.UInt32(ref dwGameID);
            f.UInt16(ref wFaceID);
            f.UInt8(ref cbGroupID);
            f.UInt16(ref wMemberOrder);
            f.Text(ref szNickName, 32);
            f.Text(ref szUserIcon, 256);
            f.UInt8(ref cbMainStatus);
        }
    }

    /// <summary>3/203: the players found.</summary>
    public class CMD_GC_SearchByGameIDResult : Record
    {
        public byte cbUserCount;
        public tagSearchFriendInfo[] PropInfo = [];

        protected override void Layout(Fields f)
        {
            f.Count(ref cbUserCount, PropInfo.Length);
            f.Records(ref PropInfo, cbUserCount);
        }
    }

    /// <summary>3/1: a friend came or went.</summary>
    public sealed class CMD_GC_UserOnlineStatusNotify : Record
    {
        public uint dwUserID;
        /// <summary>New status.</summary>
        public byte cbMainStatus;

        protected override void Layout(Fields f)
        {
            f.UInt32(ref dwUserID);
            f.UInt8(ref cbMainStatus);
        }
    }

    /// <summary>3/103: looks for a player.</summary>
    public sealed class CMD_GC_SearchByGameID : Record
    {
        /// <summary>The game id looked for.</summary>
        public uint dwSearchByGameID;

        protected override void Layout(Fields f) => f.UInt32(ref dwSearchByGameID);
    }

    /// <summary>3/130: asks a player to become a friend.</summary>
    public sealed class CMD_GC_ApplyForFriend : Record
    {
        public uint dwUserID;
        /// <summary>The player asked.</summary>
        public uint dwFriendID;
        /// <summary>Friend group.</summary>
        public byte cbGroupID;

        protected override void Layout(Fields f)
        {
            f.UInt32(ref dwUserID);
            f.UInt32(ref dwFriendID);
            f.UInt8(ref cbGroupID);
        }
    }

    /// <summary>3/201: somebody asks to become a friend.</summary>
    public sealed class CMD_GC_ApplyForNotify : Record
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
        public string szNickName = "";
        /// <summary>Address of the head picture.</summary>
        public string szUserIcon = "";

        protected override void Layout(Fields f)
        {
            f.UInt32(ref dwRequestID);
            f.UInt32(ref dwGameID);
            f.UInt16(ref wFaceID);
            f.UInt16(ref wMemberOrder);
            f.UInt8(ref cbGroupID);
            f.Text(ref szNickName, 32);
            f.Text(ref szUserIcon, 256);
        }
    }

    /// <summary>3/102: answers such a request.</summary>
    public sealed class CMD_GC_RespondFriend : Record
    {
        public uint dwUserID;
        public uint dwRequestID;
        public byte cbRequestGroupID;
        public uint dwClubID;
        public byte bAccepted;

        protected override void Layout(Fields f)
        {
            f.UInt32(ref dwUserID);
            f.UInt32(ref dwRequestID);
            f.UInt8(ref cbRequestGroupID);
            f.UInt32(ref dwClubID);
            f.UInt8(ref bAccepted);
        }
    }

    /// <summary>3/202: how a request was answered.</summary>
    public sealed class CMD_GC_RespondNotify : Record
    {
        public string szNotifyContent = "";

        protected override void Layout(Fields f) => f.Text(ref szNotifyContent, 128);
    }

    /// <summary>3/106: ends a friendship.</summary>
    public sealed class CMD_GC_DeleteFriend : Record
    {
        public uint dwUserID;
        /// <summary>The friend removed.</summary>
        public uint dwFriendUserID;
        /// <summary>Friend group.</summary>
        public byte cbGroupID;

        protected override void Layout(Fields f)
        {
            f.UInt32(ref dwUserID);
            f.UInt32(ref dwFriendUserID);
            f.UInt8(ref cbGroupID);
        }
    }

    /// <summary>3/206: a friend ended the friendship.</summary>
    public sealed class CMD_GC_DeleteFriendNotify : Record
    {
        /// <summary>The former friend.</summary>
        public uint dwFriendUserID;

        protected override void Layout(Fields f) => f.UInt32(ref dwFriendUserID);
    }

    /// <summary>3/100: a private line.</summary>
    public class CMD_GC_UserChat : Record
    {
        /// <summary>User id of the writer.</summary>
        public uint dwSenderID;
        /// <summary>User id of the addressee.</summary>
        public uint dwTargetUserID;
        public string szMessageContent = "";

        protected override void Layout(Fields f)
        {
            f.UInt32(ref dwSenderID);
            f.UInt32(ref dwTargetUserID);
            f.Text(ref szMessageContent, 512);
        }
    }

    /// <summary>3/320: the own guild.</summary>
    public sealed class CMD_GC_UserClubInfo : Record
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
        public string szClubName = "";
        public string szClubNote = "";

        protected override void Layout(Fields f)
        {
            f.UInt32(ref dwUserID);
            f.UInt32(ref dwClubID);
            f.UInt8(ref cbClubOrder);
            f.UInt32(ref dwClubNumber);
            f.UInt32(ref dwClubLimit);
            f.UInt8(ref cbAudit);
            f.UInt8(ref cbMemOrderLimit);
            f.UInt16(ref wClubImgIndex);
            f.Text(ref szClubName, 16);
            f.Text(ref szClubNote, 512);
        }
    }

    /// <summary>One guild of a guild search.</summary>
    public sealed class tagFishClubInfo : Record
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
        public string szClubName = "";
        /// <summary>Emblem picture index.</summary>
        public ushort wClubImgIndex;

        protected override void Layout(Fields f)
        {
            f.UInt32(ref dwUserID);
            f.UInt32(ref dwClubID);
            f.UInt8(ref cbClubOrder);
            f.UInt32(ref dwClubNumber);
            f.UInt32(ref dwClubLimit);
            f.UInt8(ref cbAudit);
            f.UInt8(ref cbMemOrderLimit);
            f.Text(ref szClubName, 16);
            f.UInt16(ref wClubImgIndex);
        }
    }

    /// <summary>3/324: the guilds found.</summary>
    public sealed class CMD_GC_FishClubListInfo : Record
    {
        public ushort wFishClubCount;
        public tagFishClubInfo[] FishClubInfo = [];

        protected override void Layout(Fields f)
        {
            f.Count(ref wFishClubCount, FishClubInfo.Length);
            f.Records(ref FishClubInfo, wFishClubCount);
        }
    }

    /// <summary>3/114: looks for guilds.</summary>
    public sealed class CMD_GC_FisClubList : Record
    {
        /// <summary>Search text.</summary>
        public string szClubSearch = "";

        protected override void Layout(Fields f) => f.Text(ref szClubSearch, 16);
    }

    /// <summary>3/115: founds or changes a guild.</summary>
    public sealed class CMD_GC_CreateFishClubID : Record
    {
        /// <summary>0 creates a new guild.</summary>
        public uint dwClubID;
        public string szClubName = "";
        /// <summary>Emblem picture index.</summary>
        public ushort wClubImgIndex;
        public byte cbClubAudit;
        /// <summary>Lowest member level that may join.</summary>
        public byte cbMemOrderLimit;
        public string szClubNote = "";

        protected override void Layout(Fields f)
        {
            f.UInt32(ref dwClubID);
            f.Text(ref szClubName, 16);
            f.UInt16(ref wClubImgIndex);
            f.UInt8(ref cbClubAudit);
            f.UInt8(ref cbMemOrderLimit);
            f.Text(ref szClubNote, 512);
        }
    }

    /// <summary>3/325: result of founding or changing a guild.</summary>
    public sealed class CMD_GC_FishClubID_Result : Record
    {
        /// <summary>0 for success.</summary>
        public int lResultCode;
        public string szDescribeString = "";

        protected override void Layout(Fields f)
        {
            f.Int32(ref lResultCode);
            f.Text(ref szDescribeString, 128);
        }
    }

    /// <summary>One member or applicant.</summary>
    public sealed class tagClubMemberInfo : Record
    {
        public uint dwUserID;
        /// <summary>Game id shown in the member list.</summary>
        public uint dwGameID;
        public string szNickName = "";
        /// <summary>Address of the head picture.</summary>
        public string szUserIcon = "";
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

        protected override void Layout(Fields f)
        {
            f.UInt32(ref dwUserID);
            f.UInt32(ref dwGameID);
            f.Text(ref szNickName, 32);
            f.Text(ref szUserIcon, 111);
            f.UInt32(ref dwFaceID);
            f.UInt32(ref dwCustomID);
            f.UInt8(ref cbGender);
            f.UInt16(ref wMemberOrder);
            f.UInt16(ref wGrowLevel);
            f.UInt32(ref dwClubID);
            f.UInt8(ref cbUserRight);
            f.UInt8(ref cbStatus);
            f.Int64(ref LastLogonDate);
            f.UInt8(ref cbMainStatus);
        }
    }

    /// <summary>3/321 and 3/332: members, or people who want to join.</summary>
    public sealed class CMD_GC_ClubMemberInfo : Record
    {
        public ushort wMemberCount;
        public tagClubMemberInfo[] MemberInfo = [];

        protected override void Layout(Fields f)
        {
            f.Count(ref wMemberCount, MemberInfo.Length);
            f.Records(ref MemberInfo, wMemberCount);
        }
    }

    /// <summary>3/3: somebody joined or left.</summary>
    public sealed class CMD_GC_ClubMemberNotify : Record
    {
        public tagClubMemberInfo tagClubMemberInfo = new();
        public byte cbAddOrDelete;

        protected override void Layout(Fields f)
        {
            f.Record(tagClubMemberInfo);
            f.UInt8(ref cbAddOrDelete);
        }
    }

    /// <summary>3/101: wants to join a guild.</summary>
    public class CMD_GC_ApplyForClub : Record
    {
        public uint dwUserID;
        /// <summary>The guild.</summary>
        public uint dwClubID;

        protected override void Layout(Fields f)
        {
            f.UInt32(ref dwUserID);
            f.UInt32(ref dwClubID);
        }
    }

    /// <summary>3/118: asks for the guild's people.</summary>
    public class CMD_GC_GetMemberList : Record
    {
        public uint dwUserID;
        /// <summary>The guild.</summary>
        public uint dwClubID;
        public byte cbStatus;

        protected override void Layout(Fields f)
        {
            f.UInt32(ref dwUserID);
            f.UInt32(ref dwClubID);
            f.UInt8(ref cbStatus);
        }
    }

    /// <summary>3/119: accepts, rejects or removes somebody.</summary>
    public sealed class CMD_GC_AuditMember : Record
    {
        /// <summary>The own guild.</summary>
        public uint dwClubID;
        /// <summary>The person decided on.</summary>
        public uint dwApplicantUserID;
        public uint dwApproverUserID;
        /// <summary>1 accept an applicant, 2 reject an applicant, 4 remove a member.</summary>
        public byte cbStatus;

        protected override void Layout(Fields f)
        {
            f.UInt32(ref dwClubID);
            f.UInt32(ref dwApplicantUserID);
            f.UInt32(ref dwApproverUserID);
            f.UInt8(ref cbStatus);
        }
    }

    /// <summary>3/327 and 3/328: result of a guild request.</summary>
    public sealed class CMD_GC_ClubEcho : Record
    {
        public int lErrorCode;
        public string szDescribeString = "";

        protected override void Layout(Fields f)
        {
            f.Int32(ref lErrorCode);
            f.Text(ref szDescribeString, 128);
        }
    }

    /// <summary>One entry of the guild bag or of its history.</summary>
    public sealed class tagClubPropInfo : Record
    {
        public uint dwClubID;
        /// <summary>User id of the member who took the item.</summary>
        public uint dwGetUserID;
        /// <summary>That member's game id.</summary>
        public uint dwGetGameID;
        /// <summary>That member's nickname.</summary>
        public string szGetNickName = "";
        /// <summary>User id of the member who deposited the item.</summary>
        public uint dwGiveUserID;
        /// <summary>That member's game id.</summary>
        public uint dwGiveGameID;
        /// <summary>That member's nickname.</summary>
        public string szGiveNickName = "";
        /// <summary>Id of the bag entry.</summary>
        public uint dwUniqueID;
        /// <summary>Item.</summary>
        public uint dwPropID;
        public uint dwPropCount;
        /// <summary>Deposit time, seconds since 1970-01-01 UTC.</summary>
        public long dwCreateDate;
        /// <summary>Take time, seconds since 1970-01-01 UTC.</summary>
        public long dwGetPropDate;

        protected override void Layout(Fields f)
        {
            f.UInt32(ref dwClubID);
            f.UInt32(ref dwGetUserID);
            f.UInt32(ref dwGetGameID);
            f.Text(ref szGetNickName, 32);
            f.UInt32(ref dwGiveUserID);
            f.UInt32(ref dwGiveGameID);
            f.Text(ref szGiveNickName, 32);
            f.UInt32(ref dwUniqueID);
            f.UInt32(ref dwPropID);
            f.UInt32(ref dwPropCount);
            f.Int64(ref dwCreateDate);
            f.Int64(ref dwGetPropDate);
        }
    }

    /// <summary>3/330: the guild bag, or its history.</summary>
    public sealed class CMD_GC_FishClubPropInfo : Record
    {
        public ushort wClubPropCount;
        /// <summary>Echo of the request's cbStatus.</summary>
        public byte cbStatus;
        public tagClubPropInfo[] ClubPropInfo = [];

        protected override void Layout(Fields f)
        {
            f.Count(ref wClubPropCount, ClubPropInfo.Length);
            f.UInt8(ref cbStatus);
            f.Records(ref ClubPropInfo, wClubPropCount);
        }
    }

    /// <summary>3/121: takes something out of the guild bag.</summary>
    public sealed class CMD_GC_ClubPropOperate : Record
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

        protected override void Layout(Fields f)
        {
            f.UInt32(ref dwUniqueID);
            f.UInt32(ref dwUserID);
            f.UInt32(ref dwClubID);
            f.UInt32(ref dwPropID);
            f.UInt32(ref dwPropCount);
            f.UInt8(ref cbStatus);
        }
    }

    /// <summary>3/331: what was taken.</summary>
    public sealed class CMD_GC_ClubPropOperateEcho : Record
    {
        /// <summary>Item ids whose own-bag count changed.</summary>
        public uint[] dwPropID = new uint[6];
        /// <summary>The player's new count of each of those items.</summary>
        public uint[] dwLeftPropCount = new uint[6];
        public int lErrorCode;
        public string szDescribeString = "";

        protected override void Layout(Fields f)
        {
            f.Numbers<uint>(dwPropID);
            f.Numbers<uint>(dwLeftPropCount);
            f.Int32(ref lErrorCode);
            f.Text(ref szDescribeString, 128);
        }
    }

    /// <summary>3/122: asks for the player's wealth.</summary>
    public sealed class CMD_GC_UpdateUserInfo : Record
    {
        public uint dwUserID;

        protected override void Layout(Fields f) => f.UInt32(ref dwUserID);
    }

    /// <summary>3/334: the player's wealth.</summary>
    public sealed class CMD_GC_UpdateUserInfoResult : Record
    {
        public uint dwUserID;
        /// <summary>Gold.</summary>
        public long lScore;
        public long lIngot;
        public double dAwardTicket;
        /// <summary>Red-packet balance.</summary>
        public float dRedPackage;
        public int lErrorCode;
        public string szDescribeString = "";

        protected override void Layout(Fields f)
        {
            f.UInt32(ref dwUserID);
            f.Int64(ref lScore);
            f.Int64(ref lIngot);
            f.Double(ref dAwardTicket);
            f.Float(ref dRedPackage);
            f.Int32(ref lErrorCode);
            f.Text(ref szDescribeString, 128);
        }
    }

    /// <summary>3/349: a new version of the client exists.</summary>
    public sealed class CMD_GC_GameUpdateNotify : Record
    {
        /// <summary>Operating-system kind.</summary>
        public byte cbOsType;
        /// <summary>Current application version.</summary>
        public float fAppVer;
        /// <summary>Current resource version.</summary>
        public float fResVer;

        protected override void Layout(Fields f)
        {
            f.UInt8(ref cbOsType);
            f.Float(ref fAppVer);
            f.Float(ref fResVer);
        }
    }

    /// <summary>3/510: a purchase was delivered.</summary>
    public sealed class CMD_GC_UserDomePayResult : Record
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
        public string[] szLuckBagTime = Texts(4);
        public ushort wEquipCount;
        /// <summary>Equipment granted.</summary>
        public tagEquipInfo[] EquipInfo = Array<tagEquipInfo>(5);
        /// <summary>Goods granted.</summary>
        public tagGoodsInfo[] GoodsInfo = [];

        protected override void Layout(Fields f)
        {
            f.Count(ref nItemCount, GoodsInfo.Length);
            f.Int32(ref nApplySource);
            f.Int32(ref nGiftID);
            f.UInt16(ref wMemberOrder);
            f.Int64(ref dMemberExp);
            f.Int32(ref nGunMul);
            f.Int64(ref i64CannonData);
            f.Int64(ref i64WingData);
            f.UInt8(ref cbVipWelfareIndex);
            f.Numbers<byte>(cbLuckyBagType);
            f.Texts(szLuckBagTime, 32);
            f.UInt16(ref wEquipCount);
            f.Records(EquipInfo);
            f.Records(ref GoodsInfo, nItemCount);
        }
    }

    /// <summary>3/502: a quiz question.</summary>
    public sealed class tagActivityAnswer : Record
    {
        /// <summary>Question number.</summary>
        public int wIndex;
        public string szSubject = "";
        public string[] szChoice = Texts(4);
        public byte cbChoiceCount;
        /// <summary>Seconds allowed for the answer.</summary>
        public int cbAnswerTime;

        protected override void Layout(Fields f)
        {
            f.Int32(ref wIndex);
            f.Text(ref szSubject, 128);
            f.Texts(szChoice, 32);
            f.UInt8(ref cbChoiceCount);
            f.Int32(ref cbAnswerTime);
        }
    }

    /// <summary>3/503: the answer to it.</summary>
    public sealed class CMD_GC_UserAnswer : Record
    {
        /// <summary>The question answered.</summary>
        public ushort wAnswerIndex;
        /// <summary>The choice picked.</summary>
        public byte wUserIndex;

        protected override void Layout(Fields f)
        {
            f.UInt16(ref wAnswerIndex);
            f.UInt8(ref wUserIndex);
        }
    }

    /// <summary>3/504: what the answer won.</summary>
    public sealed class CMD_GS_UserAnswerResult : Record
    {
        public int lErrorCode;
        public ushort wGoodsCount;
        public tagGoodsInfo[] GoodsInfo = Array<tagGoodsInfo>(5);
        public string szDescribeString = "";

        protected override void Layout(Fields f)
        {
            f.Int32(ref lErrorCode);
            f.UInt16(ref wGoodsCount);
            f.Records(GoodsInfo);
            f.Text(ref szDescribeString, 128);
        }
    }

    /// <summary>6/2: attacks the dragon palace.</summary>
    public class CMD_CS_C_ChangeAttackPalaceDB : Record
    {
        /// <summary>The stake level played, 1 to 4.</summary>
        public int nEnterValue;

        protected override void Layout(Fields f) => f.Int32(ref nEnterValue);
    }

    /// <summary>6/100: the state of the battle.</summary>
    public sealed class CMD_CS_S_EnterPalaceDB : Record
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
        public string szDescribeString = "";

        protected override void Layout(Fields f)
        {
            f.UInt32(ref dwResult);
            f.UInt8(ref cbFirst);
            f.Numbers<int>(nEnterValueList);
            f.Numbers<int>(nAttackValue);
            f.Numbers<int>(nEatValue);
            f.Numbers<int>(nTreasureBoxCondition);
            f.Numbers<int>(nLastAttackTimes);
            f.Int32(ref nEnterValue);
            f.Int64(ref i64AwardStorage);
            f.Int64(ref i64UserScore);
            f.Text(ref szDescribeString, 128);
        }
    }

    /// <summary>6/101: what an attack won.</summary>
    public sealed class CMD_CS_S_AttackPalaceDB : Record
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
        public string szDescribeString = "";

        protected override void Layout(Fields f)
        {
            f.UInt32(ref dwResult);
            f.Int64(ref i64AwardStorage);
            f.Int32(ref nAttackAwardIndex);
            f.Int64(ref nAttackAwardScore);
            f.Int32(ref nEnterValue);
            f.Int64(ref i64AttackAwardStorage);
            f.Int32(ref nAttackTimes);
            f.Int64(ref i64UserScore);
            f.Numbers<byte>(cbCardData);
            f.Text(ref szDescribeString, 128);
        }
    }

    /// <summary>6/103: what the treasure box held.</summary>
    public sealed class CMD_CS_S_PalaceDBOpenTreasureBox : Record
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
        public string szDescribeString = "";

        protected override void Layout(Fields f)
        {
            f.UInt32(ref dwResult);
            f.Int64(ref i64UserScore);
            f.Int32(ref nEnterValue);
            f.Int64(ref i64AwardScore);
            f.Int64(ref i64AwardStorage);
            f.Int32(ref nAttackTimes);
            f.Text(ref szDescribeString, 128);
        }
    }

    /// <summary>One line of the battle's record.</summary>
    public sealed class tagPalaceDBRecordInfo : Record
    {
        /// <summary>Award kind.</summary>
        public int nAwardIndex;
        /// <summary>Gold won.</summary>
        public long i64AwardScore;
        /// <summary>Winner's nickname.</summary>
        public string szNickName = "";
        /// <summary>Time as text.</summary>
        public string szDateTime = "";

        protected override void Layout(Fields f)
        {
            f.Int32(ref nAwardIndex);
            f.Int64(ref i64AwardScore);
            f.Text(ref szNickName, 32);
            f.Text(ref szDateTime, 20);
        }
    }

    /// <summary>6/104: past wins.</summary>
    public sealed class CMD_GC_S_PalaceDBRecord : Record
    {
        public int nRecordCount;
        /// <summary>How often the player won each of nine award kinds.</summary>
        public int[] nMeAwardTimes = new int[9];
        public tagPalaceDBRecordInfo[] tagRecord = [];

        protected override void Layout(Fields f)
        {
            f.Count(ref nRecordCount, tagRecord.Length);
            f.Numbers<int>(nMeAwardTimes);
            f.Records(ref tagRecord, nRecordCount);
        }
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
    public sealed class CMD_GC_GetListFriend : Record
    {
        protected override void Layout(Fields f)
        {
        }
    }

    /// <summary>6/3: opens the treasure box.</summary>
    public sealed class CMD_CS_C_OpenTreasureBoxPalaceDB : CMD_CS_C_ChangeAttackPalaceDB;

    /// <summary>3/300: result of sending a line; 0 is success.</summary>
    public class CMD_GC_UserChatEcho : Record
    {
        public int lErrorCode;
        public string szDescribeString = "";

        protected override void Layout(Fields f)
        {
            f.Int32(ref lErrorCode);
            f.Text(ref szDescribeString, 128);
        }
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
