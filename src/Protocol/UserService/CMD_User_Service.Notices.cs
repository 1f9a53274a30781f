namespace Protocol;

/// <summary>Notices, shop offers, exchanges and prize draws.</summary>
public static partial class CMD_User_Service
{
    /// <summary>Asks for the notices of a channel and scene.</summary>
    [Packet(201, 480, "SUB_GP_NOTICE_LIST")]
    public sealed partial class CMD_GP_LoadNoticeInfo : Record
    {
        /// <summary>The account's channel number.</summary>
        public uint dwNoticeChannelID;
        /// <summary>Scene the notices are for.</summary>
        public byte cbSceneType;
    }

    /// <summary>The notices.</summary>
    [Packet(201, 481, "SUB_GP_NOTICE_RESULT")]
    public sealed partial class CMD_GP_NoticeInfo : Record
    {
        public ushort wNoticeCount;
        [Counted(nameof(wNoticeCount))] public tagNoticeParameter[] tagNoticeStatus = [];
    }

    /// <summary>One notice.</summary>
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
        /// <summary>Picture address.</summary>
        [Units(200)] public string szNoticeImageLink = "";
    }

    /// <summary>Asks for the shop configuration of one scene.</summary>
    [Packet(201, 482, "SUB_GP_LOAD_FILLED_CONFIG")]
    public sealed partial class CMD_GP_LoadFilledConfig : Record
    {
        public uint dwUserID;
        public int nScene;
    }

    /// <summary>What the shop offers in one scene.</summary>
    [Packet(201, 483, "SUB_GP_FILLED_CONFIG_RESULT")]
    public sealed class CMD_GP_FilledConfigResult : Record
    {
        public bool bSuccess;
        /// <summary>Selects the list that follows.</summary>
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

    /// <summary>One shop tab.</summary>
    public sealed partial class tagShopTabConfig : Record
    {
        public byte cbTabID;
        /// <summary>Tab caption.</summary>
        [Units(20)] public string szShopName = "";
        /// <summary>Sort key.</summary>
        public byte cbSortID;
    }

    /// <summary>One recharge offer.</summary>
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

    /// <summary>Exchanges red-package balance for goods.</summary>
    [Packet(201, 484, "SUB_GP_EXCHANGE_SCORE")]
    public sealed partial class CMD_GP_ExchangeScore : Record
    {
        public uint dwUserID;
        [Units(33)] public string szPassword = "";
        public ushort nExchangeCount;
        public ushort wExchangeIndex;
    }

    /// <summary>What the exchange gave.</summary>
    [Packet(201, 484, "SUB_GP_EXCHANGE_SCORE")]
    public sealed partial class CMD_GP_ExchangeScoreResult : Record
    {
        /// <summary>Red-package amount.</summary>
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
        /// <summary>Ten flags.</summary>
        public bool[] bCaoZhiLianChong = new bool[10];
        /// <summary>Five progress values.</summary>
        public ushort[] wProgress = new ushort[5];
        public ushort wStatus;
        [Units(128)] public string szDescribeString = "";
    }

    /// <summary>The turntable's prizes and draw prices.</summary>
    [Packet(201, 491, "SUB_GP_PRIZE_CONFIG_RESULT")]
    public sealed partial class CMD_GP_PrizeConfig : Record
    {
        public ushort wPrizeSum;
        /// <summary>Charge of a draw in gold.</summary>
        public long lChargeScore;
        /// <summary>Charge of a draw in red package.</summary>
        public float fChargeRedPacket;
        [Counted(nameof(wPrizeSum))] public tagPrizeItem[] PrizeItem = [];
    }

    /// <summary>One prize.</summary>
    public sealed partial class tagPrizeItem : Record
    {
        public byte cbPrizeIndex;
        /// <summary>Goods id of the prize.</summary>
        public byte cbPrizeType;
        /// <summary>Prize amount.</summary>
        public long lPrizeQuota;
    }

    /// <summary>Turns the turntable once.</summary>
    [Packet(201, 492, "SUB_GP_LUCKY_DRAW_START")]
    public sealed partial class CMD_GP_LuckyDrawStart : Record
    {
        public uint dwUserID;
        /// <summary>How the draw is paid.</summary>
        public uint dwFeeType;
        [Units(33)] public string szLogonPass = "";
        [Units(33)] public string szMachineID = "";
    }

    /// <summary>Result of a draw.</summary>
    [Packet(201, 493, "SUB_GP_LUCKY_DRAW_RESULT")]
    public sealed partial class CMD_GP_LuckyDrawResult : Record
    {
        public bool bWined;
        /// <summary>The player's gold after the draw.</summary>
        public long lUserScore;
        /// <summary>The player's red-package balance after the draw.</summary>
        public double dUserRedPacket;
        /// <summary>The prize drawn.</summary>
        public tagPrizeItem PrizeItem = new();
    }

    /// <summary>The offers of the red-packet exchange.</summary>
    [Packet(201, 494, "SUB_GP_REDPACKET_EXCHANGE_CONFIG")]
    public sealed partial class CMD_GP_RedPacketExchangeConfigResult : Record
    {
        public uint dwCount;
        [Counted(nameof(dwCount))] public tagRedPacketExchangeInfo[] tagExchangedInfo = [];
    }

    /// <summary>One offer.</summary>
    public sealed partial class tagRedPacketExchangeInfo : Record
    {
        public uint dwConfigID;
        /// <summary>Red-packet amount.</summary>
        public float fRedPacket;
        /// <summary>What it gives.</summary>
        public uint dwPropertyID;
        /// <summary>How much it gives.</summary>
        public long lPropertyCount;
        public ushort wRepeatable;
        public ushort wMemberLimit;
    }

    /// <summary>Takes one offer.</summary>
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

    /// <summary>The result of <see cref="CMD_GP_RedPacketExchangeStart"/>.</summary>
    [Packet(201, 496, "SUB_GP_REDPACKET_EXCHANGE_RESULT")]
    public sealed partial class CMD_GP_RedPacketExchangeResult : Record
    {
        public uint dwConfigID;
        /// <summary>0 gold, otherwise the goods id.</summary>
        public uint dwPropertyID;
        /// <summary>Amount given.</summary>
        public long lPropertyCount;
        /// <summary>The player's red-package balance after the exchange.</summary>
        public float fUserRedPacket;
        /// <summary>What the player now holds of it.</summary>
        public long lUserPropertyCount;
        [Units(128)] public string szDescribeString = "";
    }

    /// <summary>The new player's seven gifts.</summary>
    [Packet(201, 497)]
    [Packet(192, 112)]
    public sealed partial class CMD_GP_NewPlayGiftForDay : Record
    {
        /// <summary>Current day.</summary>
        public ushort wDayID;
        /// <summary>Per day.</summary>
        public bool[] bGiveGiftForDay = new bool[7];
        public ushort[] wDay = new ushort[7];
        /// <summary>Goods entries in use per day.</summary>
        public ushort[] wItemCount = new ushort[7];
        /// <summary>Five goods per day, day by day.</summary>
        public tagGoodsInfo[,] GoodsInfo = Array<tagGoodsInfo>(7, 5);
        /// <summary>Equipment kind per day.</summary>
        public ushort[] wEquipType = new ushort[7];
        /// <summary>Equipment per day.</summary>
        public long[] i64EquipValue = new long[7];
        /// <summary>Validity in days per day.</summary>
        public ushort[] wValidDay = new ushort[7];
    }

    /// <summary>The awards for liveliness.</summary>
    [Packet(201, 498)]
    [Packet(192, 113)]
    public sealed partial class CMD_GP_LivelyAward : Record
    {
        /// <summary>Per step.</summary>
        public bool[] bGiveLivelyAward = new bool[6];
        public taglivelyAwardInfo[] LivelyAwardInfo = Array<taglivelyAwardInfo>(6);
    }

    /// <summary>One liveliness step.</summary>
    public sealed partial class taglivelyAwardInfo : Record
    {
        public ushort nLivelyIndex;
        public ushort nLively;
        public ushort wGoodsCount;
        public tagGoodsInfo[] GoodsInfo = Array<tagGoodsInfo>(5);
    }

    /// <summary>Why an operation failed; 502 is for red packets.</summary>
    [Packet(201, 501, "SUB_GP_OPERATE_FAILURE")]
    [Packet(201, 502, "SUB_GP_REDPACKAGE_OPERATE_FAILURE")]
    public sealed partial class CMD_GP_OperateFailure : Record
    {
        public int lResultCode;
        /// <summary>Operation.</summary>
        public ushort wModeID;
        /// <summary>Reason for the player.</summary>
        [Units(128)] public string szDescribeString = "";
    }

    /// <summary>Real-name certification.</summary>
    [Packet(201, 503, "SUB_GP_CERTIFICATION")]
    public sealed partial class CMD_GP_Certification : Record
    {
        public uint dwUserID;
        /// <summary>The name entered for the certification.</summary>
        [Units(16)] public string szUserNickName = "";
        /// <summary>The identity card number entered.</summary>
        [Units(19)] public string szUserIDCard = "";
    }

    /// <summary>The result of <see cref="CMD_GP_Certification"/>.</summary>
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

    /// <summary>Asks for what is in the pigs.</summary>
    [Packet(201, 909, "SUB_GP_LOAD_PIG_STOCK")]
    public sealed partial class CMD_GP_LoadPigStock : Record;
}
