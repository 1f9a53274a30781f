namespace Protocol;

/// <summary>Red packets, room cards and mail.</summary>
public static partial class CMD_User_Service
{
    /// <summary>Exchanges part of the red-package balance for an exchange code.</summary>
    [Packet(201, 327, "SUB_GP_EXCHANGE_REDPACKAGE_CODE")]
    public sealed partial class CMD_GP_ExChange_RedPackage_Code : Record
    {
        public uint dwUserID;
        /// <summary>Amount to exchange.</summary>
        public float fRedPackageMoney;
        [Units(33)] public string szPassword = "";
    }

    /// <summary>The result of <see cref="CMD_GP_ExChange_RedPackage_Code"/>.</summary>
    [Packet(201, 328, "CMD_GP_ExChange_RedPackage_Code_Result")]
    public sealed partial class CMD_GP_ExChange_RedPackage_Code_Result : Record
    {
        public byte bSuccessed;
        [Rest] public string szRedPackageCode = "";
    }

    /// <summary>Asks for the player's red-package exchange records.</summary>
    [Packet(201, 329, "SUB_GP_REDPACKAGE_LIST")]
    public sealed partial class CMD_GP_RedPackage_List : Record
    {
        public uint dwUserID;
        [Units(33)] public string szPassword = "";
    }

    /// <summary>The exchange records.</summary>
    [Packet(201, 330)]
    public sealed partial class CMD_GP_RedPackage_List_Result : Record
    {
        public uint dwRedPackageCount;
        public tagPackageItem[] redPackageItem = Array<tagPackageItem>(10);
    }

    /// <summary>One exchange record.</summary>
    public sealed partial class tagPackageItem : Record
    {
        /// <summary>Amount exchanged.</summary>
        public float fRedPackageMoney;
        /// <summary>Exchange code.</summary>
        [Units(16)] public string szRedPackageCode = "";
        /// <summary>Time of the exchange as text.</summary>
        [Units(22)] public string szExchangeData = "";
    }

    /// <summary>Asks for the player's room-card game records.</summary>
    [Packet(201, 331, "SUB_GP_QUERY_ROOMCARD_LIST")]
    public sealed partial class CMD_GP_Query_RoomCardRecord_List : Record
    {
        public uint dwUserID;
        [Units(33)] public string szPassword = "";
    }

    /// <summary>The record of one room.</summary>
    [Packet(201, 332)]
    public sealed partial class CMD_GP_Query_RoomCardRecord_List_Result : Record
    {
        public uint dwRecordRoomCardCount;
        public tagRecordRoomCardAllUserItem RecordRoomCardAllUserItem = new();
    }

    /// <summary>One room's record.</summary>
    public sealed partial class tagRecordRoomCardAllUserItem : Record
    {
        [Units(33)] public string RoomNumber = "";
        [Units(22)] public string szRoomCardRecordDate = "";
        public uint PeopleNumber;
        public uint GameCount;
        public tagRecordRoomCardUserItem[] RecordRoomCardItem = Array<tagRecordRoomCardUserItem>(4);
    }

    /// <summary>One player of the room.</summary>
    public sealed partial class tagRecordRoomCardUserItem : Record
    {
        public int UserID;
        /// <summary>Head icon.</summary>
        [Units(256)] public string szUserIcon = "";
        [Units(32)] public string szNickName = "";
        public int[] UserIDScore1 = new int[5];
    }

    /// <summary>Asks for the mail list.</summary>
    [Packet(201, 333, "SUB_GP_QUERY_EMAIL_LIST")]
    public sealed partial class CMD_GP_QueryEmailList : Record
    {
        public uint dwUserID;
        [Units(33)] public string szPassword = "";
    }

    /// <summary>The mail list.</summary>
    [Packet(201, 334)]
    public sealed partial class CMD_GP_QueryEmailListResult : Record
    {
        public uint dwEmailCount;
        [Counted(nameof(dwEmailCount))] public tagEmailItem[] EmailItem = [];
    }

    /// <summary>One line of the mail list.</summary>
    public sealed partial class tagEmailItem : Record
    {
        public int EmailID;
        [Units(32)] public string EmailTitle = "";
        /// <summary>The mail has an attachment.</summary>
        public bool EmailAdjunct;
        /// <summary>The mail has been read.</summary>
        public bool Seeing;
        /// <summary>Date sent.</summary>
        [Units(22)] public string szCreateDate = "";
    }

    /// <summary>Opens one mail.</summary>
    [Packet(201, 335, "SUB_GP_QUERY_EMAIL_ITEM")]
    public sealed partial class CMD_GP_QueryEmailItem : Record
    {
        public uint dwUserID;
        public uint dwEmailID;
        [Units(33)] public string szPassword = "";
    }

    /// <summary>One mail in full.</summary>
    [Packet(201, 336)]
    public sealed partial class CMD_GP_QueryEmailItemResult : Record
    {
        public int EmailID;
        /// <summary>Sender.</summary>
        public int AddresserID;
        /// <summary>Receiver.</summary>
        public int AddresseeID;
        /// <summary>Mail kind.</summary>
        public int EmailType;
        [Units(32)] public string EmailTitle = "";
        [Units(256)] public string EmailContent = "";
        /// <summary>The mail has an attachment.</summary>
        public bool EmailAdjunct;
        /// <summary>Attachment kind, with the values of bGift in 338.</summary>
        public byte cbGift;
        /// <summary>Goods id of a single-item attachment.</summary>
        public int GamePropertyID;
        public int GamePropertyCount;
        /// <summary>The mail has been read.</summary>
        public bool Seeing;
        /// <summary>Date sent.</summary>
        [Units(22)] public string szCreateDate = "";
        /// <summary>Equipment attachment.</summary>
        public tagEquipInfo EquipInfo = new();
        public int nGiftCount;
        [Counted(nameof(nGiftCount))] public tagGoodsInfo[] Goods = [];
    }

    /// <summary>Takes the attachment of one mail.</summary>
    [Packet(201, 337, "SUB_GP_RECEIVE_EMAIL_ADJUNCT")]
    public sealed partial class CMD_GP_ReciveEmailAdjunct : Record
    {
        public uint dwUserID;
        public uint dwEmailID;
        [Units(33)] public string szPassword = "";
    }

    /// <summary>What the attachment gave.</summary>
    [Packet(201, 338, "SUB_GP_RECEIVE_EMAIL_ADJUNCT_RESULT")]
    public sealed partial class CMD_GP_ReciveEmailAdjunctResult : Record
    {
        /// <summary>Attachment kind.</summary>
        public byte bGift;
        public int GamePropertyID;
        public int GamePropertyCount;
        public tagEquipInfo EquipInfo = new();
        public int nGiftCount;
        [Counted(nameof(nGiftCount))] public tagGoodsInfo[] Goods = [];
    }

    /// <summary>Deletes one mail.</summary>
    [Packet(201, 339, "SUB_GP_REMOVE_EMAIL_ITEM")]
    public sealed partial class CMD_GP_RemoveEmailItem : Record
    {
        public uint dwUserID;
        public uint dwEmailID;
        [Units(33)] public string szPassword = "";
    }

    /// <summary>Takes the attachments of all mails.</summary>
    [Packet(201, 387, "SUB_GP_RECEIVE_EMAIL_ADJUNCT_ALL")]
    public sealed partial class CMD_GP_ReciveEmailAdjunctAll : Record
    {
        public uint dwUserID;
        [Units(33)] public string szPassword = "";
    }

    /// <summary>What the attachments of all mails gave, or why none could be taken.</summary>
    [Packet(201, 388, "SUB_GP_RECEIVE_EMAIL_ADJUNCT_ALL_RESULT")]
    [Packet(201, 390, "SUB_GP_RECEIVE_EMAIL_ADJUNCT_ALL_RESULT")]
    public sealed class CMD_GP_ReciveEmailAdjunctAllResult : Record
    {
        public bool bSuccessed;
        /// <summary>Mails whose attachment was taken.</summary>
        public uint dwSuccessedCount;
        /// <summary>Mails whose attachment failed.</summary>
        public uint dwFailedCount;
        public ushort wItemCount;
        public tagGoodsInfo[] GoodsInfo = [];
        public ushort wEquipCount;
        public tagEquipInfo[] EquipInfo = [];
        public string szDescribeString = "";

        protected override void Layout(Fields f)
        {
            f.Bool(ref bSuccessed);
            f.UInt32(ref dwSuccessedCount);
            f.UInt32(ref dwFailedCount);
            f.Count(ref wItemCount, GoodsInfo.Length);
            if (!bSuccessed)
            {
                f.Text(ref szDescribeString, 128);
                return;
            }
            f.Records(ref GoodsInfo, wItemCount);
            f.Count(ref wEquipCount, EquipInfo.Length);
            f.Records(ref EquipInfo, wEquipCount);
        }
    }

    /// <summary>Deletes all mails.</summary>
    [Packet(201, 389, "SUB_GP_REMOVE_EMAIL_ALL")]
    public sealed partial class CMD_GP_RemoveEmailAll : Record
    {
        public uint dwUserID;
        [Units(33)] public string szPassword = "";
    }

    /// <summary>Hands out a red packet with a title and an amount.</summary>
    [Packet(201, 420, "SUB_GP_ADD_REDPACKET")]
    public sealed partial class CMD_GP_AddRedPacket : Record
    {
        public uint dwUserID;
        [Units(33)] public string szPassword = "";
        [Units(32)] public string szRedPacketTitle = "";
        public uint dwRedPacketMoney;
    }

    /// <summary>Names one red packet by id and amount.</summary>
    [Packet(201, 422, "SUB_GP_GUERY_REDPACKET")]
    public sealed partial class CMD_GP_GueryRedPacket : Record
    {
        public uint dwUserID;
        public uint dwRedPacketID;
        public uint dwRedPacketMoney;
        [Units(33)] public string szPassword = "";
    }

    /// <summary>Asks for the red-packet list.</summary>
    [Packet(201, 424, "SUB_GP_QUERY_REDPACKET_LIST")]
    public sealed partial class CMD_GP_QueryRedPacketList : Record
    {
        public uint dwUserID;
        [Units(33)] public string szPassword = "";
        public uint dwRedPacketID;
        /// <summary>Selector.</summary>
        public uint dwRedPacketSelf;
    }

    /// <summary>The red-packet list.</summary>
    [Packet(201, 425, "SUB_GP_QUERY_REDPACKET_LIST_RESULT")]
    public sealed partial class CMD_GP_QueryRedPacketListResult : Record
    {
        /// <summary>The selector field of 424.</summary>
        public uint dwRedPacketSelf;
        public uint dwRedPacketCount;
        public tagRedPackctItem[] RedPackctItem = Array<tagRedPackctItem>(20);
    }

    /// <summary>One red packet.</summary>
    public sealed partial class tagRedPackctItem : Record
    {
        public uint RedPacketID;
        /// <summary>The giver's user id.</summary>
        public uint UserID;
        [Units(32)] public string RedPacketTitle = "";
        public uint RedPacketMoney;
        /// <summary>Giver's nickname.</summary>
        [Units(32)] public string szNickName = "";
        /// <summary>Giver's head icon.</summary>
        [Units(256)] public string szUserIcon = "";
        /// <summary>Remaining validity.</summary>
        public uint validTime;
    }

    /// <summary>One cannon or wing of a bag; it never travels.</summary>
    public sealed class tagFireItem
    {
        public int dwFireID;
        public byte cbFireType;
        public byte cbGetType;
        public byte cbAddType;
        public byte cbVipUnLock;
        public byte cbTrialDay;
        public long ActivStartDate;
        public long ActivEndDate;
        public double dPrice;
        public long PresentScore;
        public byte cbProperty100;
        public byte cbProperty101;
        public byte cbProperty102;
        public byte cbProperty103;
        public byte cbProperty104;
        public byte cbProperty105;
        public byte cbProperty110;
        public byte cbProperty111;
        /// <summary>1 for the one in use.</summary>
        public byte cbUsed;
        public byte cbOwned;
        public long TrialStartDate;
        public long TrialOverDate;
    }

    /// <summary>The entries of a cannon or wing bag; they never travel.</summary>
    public sealed class CMD_GP_FireListResult
    {
        public int dwFireCount;
        public tagFireItem[] FireItem = [];
    }

    /// <summary>The aquarium's betting cycle; a failure has only its text.</summary>
    [Packet(8, 100)]
    public sealed class tagAquariumConfig : Record
    {
        public bool bSuccess;
        public string szMessage = "";
        public string szCycleInfo = "";
        public long i64LutteryDrawTime;
        public ushort wItemCount;
        public ushort wLastOpenIndex;
        public byte cbStatus;
        public uint dwOpenEndTicket;
        public long i64Storage;
        public string szLastUpdateTime = "";
        public int[] nFishID = new int[8];
        public string[] szFishName = Texts(8);
        public byte[] bStorage = new byte[8];
        public int[] nFishMul = new int[8];
        public tagPropertyGift[] PropertyGift = Array<tagPropertyGift>(2);
        public int[] nProp = new int[8];
        /// <summary>Bets of all players on each fish.</summary>
        public int[] wAllBet = new int[8];
        /// <summary>The player's bets on each fish.</summary>
        public int[] wMeBet = new int[8];

        protected override void Layout(Fields f)
        {
            f.Bool(ref bSuccess);
            f.Text(ref szMessage, 128);
            if (!bSuccess) return;
            f.Text(ref szCycleInfo, 30);
            f.Int64(ref i64LutteryDrawTime);
            f.UInt16(ref wItemCount);
            f.UInt16(ref wLastOpenIndex);
            f.UInt8(ref cbStatus);
            f.UInt32(ref dwOpenEndTicket);
            f.Int64(ref i64Storage);
            f.Text(ref szLastUpdateTime, 22);
            f.Numbers<int>(nFishID);
            f.Texts(szFishName, 20);
            f.Numbers<byte>(bStorage);
            f.Numbers<int>(nFishMul);
            f.Records(PropertyGift);
            f.Numbers<int>(nProp);
            f.Numbers<int>(wAllBet);
            f.Numbers<int>(wMeBet);
        }
    }

    /// <summary>One goods kind at a fishing table.</summary>
    public sealed partial class tagGamePropInfo : Record
    {
        public int nPropID;
        public long i64PropCount;
        public int nPauPrice;
    }
}
