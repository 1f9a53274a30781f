namespace Protocol;

/// <summary>Red packets, room cards and mail.</summary>
public static partial class CMD_User_Service
{
    /// <summary>201/327: exchanges part of the red-package balance for an exchange code.</summary>
    public sealed class CMD_GP_ExChange_RedPackage_Code : Record
    {
        public uint dwUserID;
        /// <summary>Amount to exchange.</summary>
        public float fRedPackageMoney;
        public string szPassword = "";

        protected override void Layout(Fields f)
        {
            f.UInt32(ref dwUserID);
            f.Float(ref fRedPackageMoney);
            f.Text(ref szPassword, 33);
        }
    }

    /// <summary>201/328: result of 327.</summary>
    public sealed class CMD_GP_ExChange_RedPackage_Code_Result : Record
    {
        public byte bSuccessed;
        public string szRedPackageCode = "";

        protected override void Layout(Fields f)
        {
            f.UInt8(ref bSuccessed);
            f.Text(ref szRedPackageCode, Fields.Rest);
        }
    }

    /// <summary>201/329: asks for the player's red-package exchange records.</summary>
    public sealed class CMD_GP_RedPackage_List : Record
    {
        public uint dwUserID;
        public string szPassword = "";

        protected override void Layout(Fields f)
        {
            f.UInt32(ref dwUserID);
            f.Text(ref szPassword, 33);
        }
    }

    /// <summary>201/330: the exchange records.</summary>
    public sealed class CMD_GP_RedPackage_List_Result : Record
    {
        public uint dwRedPackageCount;
        public tagPackageItem[] redPackageItem = Array<tagPackageItem>(10);

        protected override void Layout(Fields f)
        {
            f.UInt32(ref dwRedPackageCount);
            f.Records(redPackageItem);
        }
    }

    /// <summary>One exchange record.</summary>
    public sealed class tagPackageItem : Record
    {
        /// <summary>Amount exchanged.</summary>
        public float fRedPackageMoney;
        /// <summary>Exchange code.</summary>
        public string szRedPackageCode = "";
        /// <summary>Time of the exchange as text.</summary>
        public string szExchangeData = "";

        protected override void Layout(Fields f)
        {
            f.Float(ref fRedPackageMoney);
            f.Text(ref szRedPackageCode, 16);
            f.Text(ref szExchangeData, 22);
        }
    }

    /// <summary>201/331: asks for the player's room-card game records.</summary>
    public sealed class CMD_GP_Query_RoomCardRecord_List : Record
    {
        public uint dwUserID;
        public string szPassword = "";

        protected override void Layout(Fields f)
        {
            f.UInt32(ref dwUserID);
            f.Text(ref szPassword, 33);
        }
    }

    /// <summary>201/332: the record of one room.</summary>
    public sealed class CMD_GP_Query_RoomCardRecord_List_Result : Record
    {
        public uint dwRecordRoomCardCount;
        public tagRecordRoomCardAllUserItem RecordRoomCardAllUserItem = new();

        protected override void Layout(Fields f)
        {
            f.UInt32(ref dwRecordRoomCardCount);
            f.Record(RecordRoomCardAllUserItem);
        }
    }

    /// <summary>One room's record.</summary>
    public sealed class tagRecordRoomCardAllUserItem : Record
    {
        public string RoomNumber = "";
        public string szRoomCardRecordDate = "";
        public uint PeopleNumber;
        public uint GameCount;
        public tagRecordRoomCardUserItem[] RecordRoomCardItem = Array<tagRecordRoomCardUserItem>(4);

        protected override void Layout(Fields f)
        {
            f.Text(ref RoomNumber, 33);
            f.Text(ref szRoomCardRecordDate, 22);
            f.UInt32(ref PeopleNumber);
            f.UInt32(ref GameCount);
            f.Records(RecordRoomCardItem);
        }
    }

    /// <summary>One player of the room.</summary>
    public sealed class tagRecordRoomCardUserItem : Record
    {
        public int UserID;
        /// <summary>Head icon.</summary>
        public string szUserIcon = "";
        public string szNickName = "";
        public int[] UserIDScore1 = new int[5];

        protected override void Layout(Fields f)
        {
            f.Int32(ref UserID);
            f.Text(ref szUserIcon, 256);
            f.Text(ref szNickName, 32);
            f.Numbers<int>(UserIDScore1);
        }
    }

    /// <summary>201/333: asks for the mail list.</summary>
    public sealed class CMD_GP_QueryEmailList : Record
    {
        public uint dwUserID;
        public string szPassword = "";

        protected override void Layout(Fields f)
        {
            f.UInt32(ref dwUserID);
            f.Text(ref szPassword, 33);
        }
    }

    /// <summary>201/334: the mail list.</summary>
    public sealed class CMD_GP_QueryEmailListResult : Record
    {
        public uint dwEmailCount;
        public tagEmailItem[] EmailItem = [];

        protected override void Layout(Fields f)
        {
            f.Count(ref dwEmailCount, EmailItem.Length);
            f.Records(ref EmailItem, dwEmailCount);
        }
    }

    /// <summary>One line of the mail list.</summary>
    public sealed class tagEmailItem : Record
    {
        public int EmailID;
        public string EmailTitle = "";
        /// <summary>The mail has an attachment.</summary>
        public bool EmailAdjunct;
        /// <summary>The mail has been read.</summary>
        public bool Seeing;
        /// <summary>Date sent.</summary>
        public string szCreateDate = "";

        protected override void Layout(Fields f)
        {
            f.Int32(ref EmailID);
            f.Text(ref EmailTitle, 32);
            f.Bool(ref EmailAdjunct);
            f.Bool(ref Seeing);
            f.Text(ref szCreateDate, 22);
        }
    }

    /// <summary>201/335: opens one mail.</summary>
    public sealed class CMD_GP_QueryEmailItem : Record
    {
        public uint dwUserID;
        public uint dwEmailID;
        public string szPassword = "";

        protected override void Layout(Fields f)
        {
            f.UInt32(ref dwUserID);
            f.UInt32(ref dwEmailID);
            f.Text(ref szPassword, 33);
        }
    }

    /// <summary>201/336: one mail in full.</summary>
    public sealed class CMD_GP_QueryEmailItemResult : Record
    {
        public int EmailID;
        /// <summary>Sender.</summary>
        public int AddresserID;
        /// <summary>Receiver.</summary>
        public int AddresseeID;
        /// <summary>Mail kind.</summary>
        public int EmailType;
        public string EmailTitle = "";
        public string EmailContent = "";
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
        public string szCreateDate = "";
        /// <summary>Equipment attachment.</summary>
        public tagEquipInfo EquipInfo = new();
        public int nGiftCount;
        public tagGoodsInfo[] Goods = [];

        protected override void Layout(Fields f)
        {
            f.Int32(ref EmailID);
            f.Int32(ref AddresserID);
            f.Int32(ref AddresseeID);
            f.Int32(ref EmailType);
            f.Text(ref EmailTitle, 32);
            f.Text(ref EmailContent, 256);
            f.Bool(ref EmailAdjunct);
            f.UInt8(ref cbGift);
            f.Int32(ref GamePropertyID);
            f.Int32(ref GamePropertyCount);
            f.Bool(ref Seeing);
            f.Text(ref szCreateDate, 22);
            f.Record(EquipInfo);
            f.Count(ref nGiftCount, Goods.Length);
            f.Records(ref Goods, nGiftCount);
        }
    }

    /// <summary>201/337: takes the attachment of one mail.</summary>
    public sealed class CMD_GP_ReciveEmailAdjunct : Record
    {
        public uint dwUserID;
        public uint dwEmailID;
        public string szPassword = "";

        protected override void Layout(Fields f)
        {
            f.UInt32(ref dwUserID);
            f.UInt32(ref dwEmailID);
            f.Text(ref szPassword, 33);
        }
    }

    /// <summary>201/338: what the attachment gave.</summary>
    public sealed class CMD_GP_ReciveEmailAdjunctResult : Record
    {
        /// <summary>Attachment kind.</summary>
        public byte bGift;
        public int GamePropertyID;
        public int GamePropertyCount;
        public tagEquipInfo EquipInfo = new();
        public int nGiftCount;
        public tagGoodsInfo[] Goods = [];

        protected override void Layout(Fields f)
        {
            f.UInt8(ref bGift);
            f.Int32(ref GamePropertyID);
            f.Int32(ref GamePropertyCount);
            f.Record(EquipInfo);
            f.Count(ref nGiftCount, Goods.Length);
            f.Records(ref Goods, nGiftCount);
        }
    }

    /// <summary>201/339: deletes one mail.</summary>
    public sealed class CMD_GP_RemoveEmailItem : Record
    {
        public uint dwUserID;
        public uint dwEmailID;
        public string szPassword = "";

        protected override void Layout(Fields f)
        {
            f.UInt32(ref dwUserID);
            f.UInt32(ref dwEmailID);
            f.Text(ref szPassword, 33);
        }
    }

    /// <summary>201/387: takes the attachments of all mails.</summary>
    public sealed class CMD_GP_ReciveEmailAdjunctAll : Record
    {
        public uint dwUserID;
        public string szPassword = "";

        protected override void Layout(Fields f)
        {
            f.UInt32(ref dwUserID);
            f.Text(ref szPassword, 33);
        }
    }

    /// <summary>201/388 and 201/390: what the attachments of all mails gave, or why none could be taken.</summary>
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

    /// <summary>201/389: deletes all mails.</summary>
    public sealed class CMD_GP_RemoveEmailAll : Record
    {
        public uint dwUserID;
        public string szPassword = "";

        protected override void Layout(Fields f)
        {
            f.UInt32(ref dwUserID);
            f.Text(ref szPassword, 33);
        }
    }

    /// <summary>201/420: hands out a red packet with a title and an amount.</summary>
    public sealed class CMD_GP_AddRedPacket : Record
    {
        public uint dwUserID;
        public string szPassword = "";
        public string szRedPacketTitle = "";
        public uint dwRedPacketMoney;

        protected override void Layout(Fields f)
        {
            f.UInt32(ref dwUserID);
            f.Text(ref szPassword, 33);
            f.Text(ref szRedPacketTitle, 32);
            f.UInt32(ref dwRedPacketMoney);
        }
    }

    /// <summary>201/422: names one red packet by id and amount.</summary>
    public sealed class CMD_GP_GueryRedPacket : Record
    {
        public uint dwUserID;
        public uint dwRedPacketID;
        public uint dwRedPacketMoney;
        public string szPassword = "";

        protected override void Layout(Fields f)
        {
            f.UInt32(ref dwUserID);
            f.UInt32(ref dwRedPacketID);
            f.UInt32(ref dwRedPacketMoney);
            f.Text(ref szPassword, 33);
        }
    }

    /// <summary>201/424: asks for the red-packet list.</summary>
    public sealed class CMD_GP_QueryRedPacketList : Record
    {
        public uint dwUserID;
        public string szPassword = "";
        public uint dwRedPacketID;
        /// <summary>Selector.</summary>
        public uint dwRedPacketSelf;

        protected override void Layout(Fields f)
        {
            f.UInt32(ref dwUserID);
            f.Text(ref szPassword, 33);
            f.UInt32(ref dwRedPacketID);
            f.UInt32(ref dwRedPacketSelf);
        }
    }

    /// <summary>201/425: the red-packet list.</summary>
    public sealed class CMD_GP_QueryRedPacketListResult : Record
    {
        /// <summary>The selector field of 424.</summary>
        public uint dwRedPacketSelf;
        public uint dwRedPacketCount;
        public tagRedPackctItem[] RedPackctItem = Array<tagRedPackctItem>(20);

        protected override void Layout(Fields f)
        {
            f.UInt32(ref dwRedPacketSelf);
            f.UInt32(ref dwRedPacketCount);
            f.Records(RedPackctItem);
        }
    }

    /// <summary>One red packet.</summary>
    public sealed class tagRedPackctItem : Record
    {
        public uint RedPacketID;
        /// <summary>The giver's user id.</summary>
        public uint UserID;
        public string RedPacketTitle = "";
        public uint RedPacketMoney;
        /// <summary>Giver's nickname.</summary>
        public string szNickName = "";
        /// <summary>Giver's head icon.</summary>
        public string szUserIcon = "";
        /// <summary>Remaining validity.</summary>
        public uint validTime;

        protected override void Layout(Fields f)
        {
            f.UInt32(ref RedPacketID);
            f.UInt32(ref UserID);
            f.Text(ref RedPacketTitle, 32);
            f.UInt32(ref RedPacketMoney);
            f.Text(ref szNickName, 32);
            f.Text(ref szUserIcon, 256);
            f.UInt32(ref validTime);
        }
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

    /// <summary>8/100 of the chat server: the aquarium's betting cycle; a failure has only its text.</summary>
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
    public sealed class tagGamePropInfo : Record
    {
        public int nPropID;
        public long i64PropCount;
        public int nPauPrice;

        protected override void Layout(Fields f)
        {
            f.Int32(ref nPropID);
            f.Int64(ref i64PropCount);
            f.Int32(ref nPauPrice);
        }
    }
}
