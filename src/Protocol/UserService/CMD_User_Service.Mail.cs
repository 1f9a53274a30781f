namespace Protocol;

/// <summary>Hall service (main 201): red packets, room cards and mail.</summary>
public static partial class CMD_User_Service
{
    /// <summary>Exchanges part of the red-packet balance for an exchange code.</summary>
    [Packet(201, 327, "SUB_GP_EXCHANGE_REDPACKAGE_CODE")]
    public sealed partial class CMD_GP_ExChange_RedPackage_Code : Record
    {
        public uint dwUserID;
        /// <summary>Amount of red packets to exchange.</summary>
        public float fRedPackageMoney;
        [Units(33)] public string szPassword = "";
    }

    /// <summary>Result of <see cref="CMD_GP_ExChange_RedPackage_Code"/>.</summary>
    [Packet(201, 328, "CMD_GP_ExChange_RedPackage_Code_Result")]
    public sealed partial class CMD_GP_ExChange_RedPackage_Code_Result : Record
    {
        public byte bSuccessed;
        [Rest] public string szRedPackageCode = "";
    }

    /// <summary>Asks for the player's past red-packet exchanges.</summary>
    [Packet(201, 329, "SUB_GP_REDPACKAGE_LIST")]
    public sealed partial class CMD_GP_RedPackage_List : Record
    {
        public uint dwUserID;
        [Units(33)] public string szPassword = "";
    }

    /// <summary>Past red-packet exchanges of the player.</summary>
    [Packet(201, 330)]
    public sealed partial class CMD_GP_RedPackage_List_Result : Record
    {
        public uint dwRedPackageCount;
        public tagPackageItem[] redPackageItem = Array<tagPackageItem>(10);
    }

    /// <summary>One past red-packet exchange.</summary>
    public sealed partial class tagPackageItem : Record
    {
        /// <summary>Amount of red packets that was exchanged.</summary>
        public float fRedPackageMoney;
        [Units(16)] public string szRedPackageCode = "";
        /// <summary>Time of the exchange.</summary>
        [Units(22)] public string szExchangeData = "";
    }

    /// <summary>Asks for the games that the player played in private rooms.</summary>
    [Packet(201, 331, "SUB_GP_QUERY_ROOMCARD_LIST")]
    public sealed partial class CMD_GP_Query_RoomCardRecord_List : Record
    {
        public uint dwUserID;
        [Units(33)] public string szPassword = "";
    }

    /// <summary>Past games of one private room.</summary>
    [Packet(201, 332)]
    public sealed partial class CMD_GP_Query_RoomCardRecord_List_Result : Record
    {
        public uint dwRecordRoomCardCount;
        public tagRecordRoomCardAllUserItem RecordRoomCardAllUserItem = new();
    }

    /// <summary>Games of one private room and their players.</summary>
    public sealed partial class tagRecordRoomCardAllUserItem : Record
    {
        [Units(33)] public string RoomNumber = "";
        [Units(22)] public string szRoomCardRecordDate = "";
        public uint PeopleNumber;
        public uint GameCount;
        public tagRecordRoomCardUserItem[] RecordRoomCardItem = Array<tagRecordRoomCardUserItem>(4);
    }

    /// <summary>One player of a private room.</summary>
    public sealed partial class tagRecordRoomCardUserItem : Record
    {
        public int UserID;
        /// <summary>Address of the player's picture.</summary>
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

    /// <summary>Mails of the player, without their texts.</summary>
    [Packet(201, 334)]
    public sealed partial class CMD_GP_QueryEmailListResult : Record
    {
        public uint dwEmailCount;
        [Counted(nameof(dwEmailCount))] public tagEmailItem[] EmailItem = [];
    }

    /// <summary>One mail in the list, without its text.</summary>
    public sealed partial class tagEmailItem : Record
    {
        public int EmailID;
        [Units(32)] public string EmailTitle = "";
        /// <summary>Whether the mail has an attachment.</summary>
        public bool EmailAdjunct;
        /// <summary>Whether the mail has been read.</summary>
        public bool Seeing;
        /// <summary>Date on which the mail was sent.</summary>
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

    /// <summary>One mail with its text.</summary>
    [Packet(201, 336)]
    public sealed partial class CMD_GP_QueryEmailItemResult : Record
    {
        public int EmailID;
        /// <summary>User id of the sender.</summary>
        public int AddresserID;
        /// <summary>User id of the receiver.</summary>
        public int AddresseeID;
        public int EmailType;
        [Units(32)] public string EmailTitle = "";
        [Units(256)] public string EmailContent = "";
        /// <summary>Whether the mail has an attachment.</summary>
        public bool EmailAdjunct;
        /// <summary>Kind of the attachment, see <see cref="CMD_GP_ReciveEmailAdjunctResult.bGift"/>.</summary>
        public byte cbGift;
        /// <summary>Goods id, if the attachment is a single item.</summary>
        public int GamePropertyID;
        public int GamePropertyCount;
        /// <summary>Whether the mail has been read.</summary>
        public bool Seeing;
        /// <summary>Date on which the mail was sent.</summary>
        [Units(22)] public string szCreateDate = "";
        /// <summary>Cannon or wing in the attachment.</summary>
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

    /// <summary>Content of the attachment that was taken.</summary>
    [Packet(201, 338, "SUB_GP_RECEIVE_EMAIL_ADJUNCT_RESULT")]
    public sealed partial class CMD_GP_ReciveEmailAdjunctResult : Record
    {
        /// <summary>Kind of the mail's attachment.</summary>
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

    /// <summary>Content of all attachments, or the reason why none could be taken.</summary>
    [Packet(201, 388, "SUB_GP_RECEIVE_EMAIL_ADJUNCT_ALL_RESULT")]
    [Packet(201, 390, "SUB_GP_RECEIVE_EMAIL_ADJUNCT_ALL_RESULT")]
    public sealed class CMD_GP_ReciveEmailAdjunctAllResult : Record
    {
        public bool bSuccessed;
        /// <summary>Number of mails whose attachment was taken.</summary>
        public uint dwSuccessedCount;
        /// <summary>Number of mails whose attachment couldn't be taken.</summary>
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

    /// <summary>Gives away a red packet.</summary>
    [Packet(201, 420, "SUB_GP_ADD_REDPACKET")]
    public sealed partial class CMD_GP_AddRedPacket : Record
    {
        public uint dwUserID;
        [Units(33)] public string szPassword = "";
        [Units(32)] public string szRedPacketTitle = "";
        public uint dwRedPacketMoney;
    }

    /// <summary>Asks for one red packet, by its id and amount.</summary>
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
        /// <summary>Selects the red packets that are wanted.</summary>
        public uint dwRedPacketSelf;
    }

    /// <summary>Red packets that players give away.</summary>
    [Packet(201, 425, "SUB_GP_QUERY_REDPACKET_LIST_RESULT")]
    public sealed partial class CMD_GP_QueryRedPacketListResult : Record
    {
        /// <summary>Same value as in the request.</summary>
        public uint dwRedPacketSelf;
        public uint dwRedPacketCount;
        public tagRedPackctItem[] RedPackctItem = Array<tagRedPackctItem>(20);
    }

    /// <summary>A red packet that a player gives away.</summary>
    public sealed partial class tagRedPackctItem : Record
    {
        public uint RedPacketID;
        /// <summary>User id of the giver.</summary>
        public uint UserID;
        [Units(32)] public string RedPacketTitle = "";
        public uint RedPacketMoney;
        /// <summary>Nickname of the giver.</summary>
        [Units(32)] public string szNickName = "";
        /// <summary>Address of the giver's picture.</summary>
        [Units(256)] public string szUserIcon = "";
        /// <summary>Time for which the red packet can still be taken.</summary>
        public uint validTime;
    }

    /// <summary>A cannon or wing in the player's bag. Used only within the client.</summary>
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
        /// <summary>1 if the cannon or wing is in use.</summary>
        public byte cbUsed;
        public byte cbOwned;
        public long TrialStartDate;
        public long TrialOverDate;
    }

    /// <summary>Cannons or wings in the player's bag. Used only within the client.</summary>
    public sealed class CMD_GP_FireListResult
    {
        public int dwFireCount;
        public tagFireItem[] FireItem = [];
    }

    /// <summary>Betting cycle of the aquarium. After a failure, the packet ends with the reason.</summary>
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

    /// <summary>One kind of goods that the player has at a fishing table.</summary>
    public sealed partial class tagGamePropInfo : Record
    {
        public int nPropID;
        public long i64PropCount;
        public int nPauPrice;
    }
}
