namespace Protocol;

/// <summary>Hall service (main 201): notices, shop offers, exchanges and prize draws.</summary>
public static partial class CMD_User_Service
{
    /// <summary>Asks for the notices of a channel and scene.</summary>
    [Packet(201, 480, "SUB_GP_NOTICE_LIST")]
    public sealed partial class CMD_GP_LoadNoticeInfo : Record
    {
        /// <summary>Channel of the account.</summary>
        public uint dwNoticeChannelID;
        /// <summary>Scene the notices are for.</summary>
        public byte cbSceneType;
    }

    /// <summary>Notices to the players.</summary>
    [Packet(201, 481, "SUB_GP_NOTICE_RESULT")]
    public sealed partial class CMD_GP_NoticeInfo : Record
    {
        public ushort wNoticeCount;
        [Counted(nameof(wNoticeCount))] public tagNoticeParameter[] tagNoticeStatus = [];
    }

    /// <summary>A notice to the players.</summary>
    public sealed partial class tagNoticeParameter : Record
    {
        public ushort wNoticeID;
        public ushort wNoticeType;
        public byte cbPlayerType;
        public byte cbPanelOpenType;
        [Units(22)] public string InputDate = "";
        [Units(200)] public string szNoticeLink = "";
        [Units(64)] public string szNoticeName = "";
        [Units(500)] public string szNoticeDescribe = "";
        /// <summary>Address of the notice's picture.</summary>
        [Units(200)] public string szNoticeImageLink = "";
    }

    /// <summary>Asks for the offers of the shop in one scene.</summary>
    [Packet(201, 482, "SUB_GP_LOAD_FILLED_CONFIG")]
    public sealed partial class CMD_GP_LoadFilledConfig : Record
    {
        public uint dwUserID;
        public int nScene;
    }

    /// <summary>Offers of the shop in one scene.</summary>
    [Packet(201, 483, "SUB_GP_FILLED_CONFIG_RESULT")]
    public sealed class CMD_GP_FilledConfigResult : Record
    {
        public bool bSuccess;
        /// <summary>Number of the scene; it selects the list that follows.</summary>
        public byte cbScene;
        public string szDescribeString = "";
        public ushort wFilledCount;
        public long i64EquipData;

        public tagShopTabConfig[] ShopTabConfig = [];
        public tagFilledParameter[] tagFilled = [];
        public tagPropertyGift[] PropertyGift = [];
        public tagCannonInfo[] CannonInfo = [];
        public tagWingInfo[] WingInfo = [];
        public tagWalfareGift[] WalfareGift = [];

        /// <summary>Whether the shop gives a reason instead of a page. Some servers never set <see cref="bSuccess"/>.</summary>
        public bool IsRefusal => !bSuccess && wFilledCount == 0 && szDescribeString != "";

        protected override void Layout(Fields f)
        {
            f.Bool(ref bSuccess);
            f.UInt8(ref cbScene);
            f.Text(ref szDescribeString, 128);
            f.Count(ref wFilledCount,
                ShopTabConfig.Length + tagFilled.Length + PropertyGift.Length + CannonInfo.Length + WingInfo.Length + WalfareGift.Length);
            f.Int64(ref i64EquipData);
            switch (cbScene)
            {
                case 0: f.Records(ref ShopTabConfig, wFilledCount); break;
                case 1 or 2 or 3 or 5 or 10: f.Records(ref tagFilled, wFilledCount); break;
                case 4: f.Records(ref PropertyGift, wFilledCount); break;
                case 6: f.Records(ref CannonInfo, wFilledCount); break;
                case 7: f.Records(ref WingInfo, wFilledCount); break;
                case 8 or 9: f.Records(ref WalfareGift, wFilledCount); break;
            }
        }
    }

    /// <summary>One tab of the shop.</summary>
    public sealed partial class tagShopTabConfig : Record
    {
        public byte cbTabID;
        [Units(20)] public string szShopName = "";
        /// <summary>Position of the tab.</summary>
        public byte cbSortID;
    }

    /// <summary>An offer that is bought with money.</summary>
    public sealed partial class tagFilledParameter : Record
    {
        public ushort wConfigID;
        public float fPrice;
        public int nIngot;
        public long lFilledCount;
        public long lBundledCount;
        public bool bSale;
        public bool bFirstPay;
        public byte cbRightLevel;
        public byte cbPictureID;
        public bool bGoods;
        public byte IsIngotPay;
        public byte cbPayVip;
    }

    /// <summary>Exchanges red packets for goods.</summary>
    [Packet(201, 484, "SUB_GP_EXCHANGE_SCORE")]
    public sealed partial class CMD_GP_ExchangeScore : Record
    {
        public uint dwUserID;
        [Units(33)] public string szPassword = "";
        public ushort nExchangeCount;
        public ushort wExchangeIndex;
    }

    /// <summary>Result of <see cref="CMD_GP_ExchangeScore"/>.</summary>
    [Packet(201, 484, "SUB_GP_EXCHANGE_SCORE")]
    public sealed partial class CMD_GP_ExchangeScoreResult : Record
    {
        /// <summary>Amount of red packets.</summary>
        public float lRedPackage;
        public ushort wGoodsID;
        public long nGoodsCount;
    }

    /// <summary>The player's progress in one activity.</summary>
    [Packet(201, 485)]
    public sealed partial class CMD_GP_UserActiveData : Record
    {
        public int lResultCode;
        public ushort wActivityID;
        /// <summary>Whether the first and the second half of each double pack has been bought.</summary>
        public bool[] bCaoZhiLianChong = new bool[10];
        /// <summary>Progress of each goal.</summary>
        public ushort[] wProgress = new ushort[5];
        public ushort wStatus;
        [Units(128)] public string szDescribeString = "";
    }

    /// <summary>Prizes of the turntable and the price of a draw.</summary>
    [Packet(201, 491, "SUB_GP_PRIZE_CONFIG_RESULT")]
    public sealed partial class CMD_GP_PrizeConfig : Record
    {
        public ushort wPrizeSum;
        /// <summary>Price of a draw in gold.</summary>
        public long lChargeScore;
        /// <summary>Price of a draw in red packets.</summary>
        public float fChargeRedPacket;
        [Counted(nameof(wPrizeSum))] public tagPrizeItem[] PrizeItem = [];
    }

    /// <summary>One prize of the turntable.</summary>
    public sealed partial class tagPrizeItem : Record
    {
        public byte cbPrizeIndex;
        /// <summary>Goods id of the prize.</summary>
        public byte cbPrizeType;
        /// <summary>Number of items or amount of gold.</summary>
        public long lPrizeQuota;
    }

    /// <summary>Turns the turntable once.</summary>
    [Packet(201, 492, "SUB_GP_LUCKY_DRAW_START")]
    public sealed partial class CMD_GP_LuckyDrawStart : Record
    {
        public uint dwUserID;
        /// <summary>0 to pay with gold, 1 to pay with red packets.</summary>
        public uint dwFeeType;
        [Units(33)] public string szLogonPass = "";
        [Units(33)] public string szMachineID = "";
    }

    /// <summary>Result of <see cref="CMD_GP_LuckyDrawStart"/>.</summary>
    [Packet(201, 493, "SUB_GP_LUCKY_DRAW_RESULT")]
    public sealed partial class CMD_GP_LuckyDrawResult : Record
    {
        public bool bWined;
        /// <summary>Gold of the player after the draw.</summary>
        public long lUserScore;
        /// <summary>Red packets of the player after the draw.</summary>
        public double dUserRedPacket;
        /// <summary>Prize that was drawn.</summary>
        public tagPrizeItem PrizeItem = new();
    }

    /// <summary>Offers that are bought with red packets.</summary>
    [Packet(201, 494, "SUB_GP_REDPACKET_EXCHANGE_CONFIG")]
    public sealed partial class CMD_GP_RedPacketExchangeConfigResult : Record
    {
        public uint dwCount;
        [Counted(nameof(dwCount))] public tagRedPacketExchangeInfo[] tagExchangedInfo = [];
    }

    /// <summary>An offer that is bought with red packets.</summary>
    public sealed partial class tagRedPacketExchangeInfo : Record
    {
        public uint dwConfigID;
        /// <summary>Price in red packets.</summary>
        public float fRedPacket;
        /// <summary>Goods id of the item that the offer gives.</summary>
        public uint dwPropertyID;
        /// <summary>Number of items that the offer gives.</summary>
        public long lPropertyCount;
        public ushort wRepeatable;
        public ushort wMemberLimit;
    }

    /// <summary>Buys an offer with red packets.</summary>
    [Packet(201, 495, "SUB_GP_REDPACKET_EXCHANGE_START")]
    public sealed partial class CMD_GP_RedPacketExchangeStart : Record
    {
        public uint dwUserID;
        [Units(33)] public string szLogonPass = "";
        public uint dwConfigID;
        public float fRedPacket;
        public uint dwPropertyID;
        public long lPropertyCount;
    }

    /// <summary>Result of <see cref="CMD_GP_RedPacketExchangeStart"/>.</summary>
    [Packet(201, 496, "SUB_GP_REDPACKET_EXCHANGE_RESULT")]
    public sealed partial class CMD_GP_RedPacketExchangeResult : Record
    {
        public uint dwConfigID;
        /// <summary>Goods id of the item; 0 is gold.</summary>
        public uint dwPropertyID;
        /// <summary>Number of items that the player got.</summary>
        public long lPropertyCount;
        /// <summary>Red packets of the player after the exchange.</summary>
        public float fUserRedPacket;
        /// <summary>Number of these items that the player has now.</summary>
        public long lUserPropertyCount;
        [Units(128)] public string szDescribeString = "";
    }

    /// <summary>Gifts for the first seven days of a new player.</summary>
    [Packet(201, 497)]
    [Packet(192, 112)]
    public sealed partial class CMD_GP_NewPlayGiftForDay : Record
    {
        /// <summary>Current day, from 1 to 7.</summary>
        public ushort wDayID;
        /// <summary>Whether the gift of each day has been claimed.</summary>
        public bool[] bGiveGiftForDay = new bool[7];
        public ushort[] wDay = new ushort[7];
        /// <summary>Number of used goods for each day.</summary>
        public ushort[] wItemCount = new ushort[7];
        /// <summary>Goods of each day.</summary>
        public tagGoodsInfo[,] GoodsInfo = Array<tagGoodsInfo>(7, 5);
        /// <summary>Kind of equipment for each day.</summary>
        public ushort[] wEquipType = new ushort[7];
        /// <summary>Bit that stands for the cannon or wing for each day.</summary>
        public long[] i64EquipValue = new long[7];
        /// <summary>Days for which the equipment of each day can be used.</summary>
        public ushort[] wValidDay = new ushort[7];
    }

    /// <summary>Boxes that players open with the activity points of their tasks.</summary>
    [Packet(201, 498)]
    [Packet(192, 113)]
    public sealed partial class CMD_GP_LivelyAward : Record
    {
        /// <summary>Whether each box has been opened.</summary>
        public bool[] bGiveLivelyAward = new bool[6];
        public taglivelyAwardInfo[] LivelyAwardInfo = Array<taglivelyAwardInfo>(6);
    }

    /// <summary>One box, the activity points that it needs, and its goods.</summary>
    public sealed partial class taglivelyAwardInfo : Record
    {
        public ushort nLivelyIndex;
        public ushort nLively;
        public ushort wGoodsCount;
        public tagGoodsInfo[] GoodsInfo = Array<tagGoodsInfo>(5);
    }

    /// <summary>Reason why an operation failed. Command 502 is for red packets.</summary>
    [Packet(201, 501, "SUB_GP_OPERATE_FAILURE")]
    [Packet(201, 502, "SUB_GP_REDPACKAGE_OPERATE_FAILURE")]
    public sealed partial class CMD_GP_OperateFailure : Record
    {
        public int lResultCode;
        /// <summary>Number of the operation that failed.</summary>
        public ushort wModeID;
        /// <summary>Reason in words for the player.</summary>
        [Units(128)] public string szDescribeString = "";
    }

    /// <summary>Proves the player's age with name and identity card.</summary>
    [Packet(201, 503, "SUB_GP_CERTIFICATION")]
    public sealed partial class CMD_GP_Certification : Record
    {
        public uint dwUserID;
        [Units(16)] public string szUserNickName = "";
        [Units(19)] public string szUserIDCard = "";
    }

    /// <summary>Result of <see cref="CMD_GP_Certification"/>.</summary>
    [Packet(201, 504, "SUB_GP_CERTIFICATION_RESULT")]
    public sealed partial class CMD_GP_CertificationResult : Record
    {
        /// <summary>0 failed, 1 certified, 2 certified as a minor.</summary>
        public byte cbUserView;
    }

    /// <summary>Asks for the prizes of the turntable.</summary>
    [Packet(201, 490, "SUB_GP_LOAD_PRIZE_CONFIG")]
    public sealed partial class CMD_GP_LoadPrizeConfig : Record;

    /// <summary>Asks for the groups of game tasks.</summary>
    [Packet(201, 612, "SUB_GP_QUERY_TASK_GROUP_INFO")]
    public sealed partial class CMD_GP_QueryTaskGroups : Record;

    /// <summary>Asks for the packs that upgrade a cannon.</summary>
    [Packet(201, 630)]
    public sealed partial class CMD_GP_LoadCannonUpgrade : Record;

    /// <summary>Asks for the gold in the golden pigs.</summary>
    [Packet(201, 909, "SUB_GP_LOAD_PIG_STOCK")]
    public sealed partial class CMD_GP_LoadPigStock : Record;
}
