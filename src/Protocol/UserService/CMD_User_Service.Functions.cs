namespace Protocol;

/// <summary>Hall service (main 201): functions of the hall, glory membership and golden pigs.</summary>
public static partial class CMD_User_Service
{
    /// <summary>Asks for the data of one hall function.</summary>
    [Packet(201, 900, "SUB_GP_LOAD_FUNTION")]
    public sealed partial class CMD_GP_LoadFuntion : Record
    {
        public ushort wFuntionID;
        public byte cbOperateID;
        public uint dwUserID;
    }

    /// <summary>Data of one hall function. Only function 1, the VIP page, has any.</summary>
    [Packet(201, 901, "CMD_GP_LoadFuntionInfo")]
    public sealed class CMD_GP_LoadFuntionInfo : Record
    {
        public ushort wFuntionID;
        public byte cbOperateID;
        public tagVipFuntion? VipFuntion;

        protected override void Layout(Fields f)
        {
            f.UInt16(ref wFuntionID);
            f.UInt8(ref cbOperateID);
            if (wFuntionID == 1) f.Record(ref VipFuntion);
        }
    }

    public sealed partial class tagVipFuntion : Record
    {
        /// <summary>VIP level.</summary>
        public ushort wMemberOrder;
        /// <summary>VIP experience.</summary>
        public double dVipExp;
        public byte cbVipWelfareIndex;
        /// <summary>State of the monthly VIP draw.</summary>
        public byte cbVipLuckGiftStatus;
        public tagVipMonthLuckGift VipMonthLuckGift = new();
        public ushort VipLevelGiftCount;
        [Counted(nameof(VipLevelGiftCount))] public tagVipLevelGift[] VipLevelGift = [];
        public int WelfareGiftCount;
        [Counted(nameof(WelfareGiftCount))] public tagWalfareGift[] WalfareGift = [];
    }

    public sealed partial class tagVipMonthLuckGift : Record
    {
        /// <summary>Prizes of the monthly draw.</summary>
        public tagGoodsInfo[] GoodsInfo = Array<tagGoodsInfo>(5);
        public ushort[] wAwardMul = new ushort[5];
        public ushort[] wGoodsVipRight = new ushort[5];
        public ushort[] wMulVipRight = new ushort[5];
    }

    public sealed partial class tagVipLevelGift : Record
    {
        public ushort wID;
        /// <summary>Whether the player has claimed the gift.</summary>
        public byte cbGiveStatus;
        /// <summary>VIP level that earns the gift.</summary>
        public ushort wVipLevel;
        public ushort wGoodsCount;
        public tagGoodsInfo[] GoodsInfo = Array<tagGoodsInfo>(5);
        /// <summary>Kind of the equipment that is part of the gift.</summary>
        public byte cbEquipType;
        public long i64EquipValue;
        public ushort wValidCount;
    }

    /// <summary>Reason why the data of a hall function can't be loaded.</summary>
    [Packet(201, 902, "CMD_GP_LoadFuntionFailure")]
    public sealed partial class CMD_GP_LoadFuntionFailure : Record
    {
        [Units(128)] public string szDescribeString = "";
    }

    /// <summary>Claims an award of a hall function.</summary>
    [Packet(201, 903, "SUB_GP_RAWARD_FUNTION")]
    public sealed partial class CMD_GP_RewardFuntion : Record
    {
        public ushort wFuntionID;
        public uint dwUserID;
        public long dwFinishInfo;
        public ushort wOperateIndex;
    }

    /// <summary>Result of <see cref="CMD_GP_RewardFuntion"/>.</summary>
    [Packet(201, 904, "CMD_GP_RewardFuntionResult")]
    public sealed partial class CMD_GP_RewardFuntionResult : Record
    {
        public bool bSuccessed;
        public ushort wFuntionID;
        public ushort wTaskID;
        public uint[] wRecordIndex = new uint[5];
        public byte cbAwardCount;
        public tagGoodsInfo[] GoodsInfo = Array<tagGoodsInfo>(5);
        public byte cbEquipInfoCount;
        public tagEquipInfo[] EquipInfo = Array<tagEquipInfo>(5);
        [Units(128)] public string szNotifyContent = "";
    }

    /// <summary>Asks for the data of one tab of the glory VIP dialog.</summary>
    [Packet(201, 905, "SUB_GP_LOAD_GLORY_VIP")]
    public sealed partial class CMD_GP_LoadGloryVip : Record
    {
        public uint dwUserID;
        /// <summary>Number of the tab, from 0 to 6.</summary>
        public byte cbTabIndex;
    }

    /// <summary>One tab of the glory VIP dialog.</summary>
    [Packet(201, 906, "SUB_GP_LOAD_GLORY_VIP_RESULT")]
    public sealed class CMD_GP_LoadGloryVipResult : Record
    {
        public bool bSuccessed;
        /// <summary>Number of the tab; it selects the record that follows.</summary>
        public byte cbTabIndex;
        public byte cbTabCount;
        public string szNotifyContent = "";

        public tagGloryTabConfig[] GloryTabConfig = [];
        public tagGloryTop? GloryTopCount;
        public tagGloryTask? GloryTaskCount;
        public tagGloryShop? GloryShopCount;
        public tagGloryWing? GloryWingCount;
        public tagGloryCannon? GloryCannonCount;
        public tagGloryRunes? GloryRunesCount;

        /// <summary>Whether this packet has no page. Some servers never set <see cref="bSuccessed"/>.</summary>
        public bool IsRefusal => !bSuccessed && cbTabIndex == 0 && GloryTabConfig.Length == 0;

        protected override void Layout(Fields f)
        {
            f.Bool(ref bSuccessed);
            f.UInt8(ref cbTabIndex);
            f.Count(ref cbTabCount, GloryTabConfig.Length);
            f.Text(ref szNotifyContent, 128);
            switch (cbTabIndex)
            {
                case 0: f.Records(ref GloryTabConfig, cbTabCount); break;
                case 1: f.Record(ref GloryTopCount); break;
                case 2: f.Record(ref GloryTaskCount); break;
                case 3: f.Record(ref GloryShopCount); break;
                case 4: f.Record(ref GloryWingCount); break;
                case 5: f.Record(ref GloryCannonCount); break;
                case 6: f.Record(ref GloryRunesCount); break;
            }
        }
    }

    public sealed partial class tagGloryTabConfig : Record
    {
        public byte cbTabID;
        [Units(20)] public string szGloryName = "";
        public byte cbSortID;
    }

    public sealed partial class tagGloryTop : Record
    {
        /// <summary>Glory points of the player.</summary>
        public long i64GloryScore;
        /// <summary>Days for which the membership lasts.</summary>
        public int nGloryVipDay;
        /// <summary>Places of the player in the rankings.</summary>
        public byte[,] cbMyTopNum = new byte[2, 2];
        public long[,] i64MyGloryScore = new long[2, 2];
        /// <summary>First and last day of the season.</summary>
        [Units(22)] public string[] szQuarterDate = Texts(2);
        public tagGloryTopAward[] GloryTopAward = Array<tagGloryTopAward>(30);
        public tagGloryTopUser[] GloryTopUser = Array<tagGloryTopUser>(30);
    }

    public sealed partial class tagGloryTopAward : Record
    {
        public tagGoodsInfo[] GoodsInfo = Array<tagGoodsInfo>(2);
        public int[] nExtremeRunes = new int[2];
    }

    public sealed partial class tagGloryTopUser : Record
    {
        /// <summary>VIP levels of the players.</summary>
        public ushort[,] wMemberOrder = new ushort[2, 2];
        [Units(32)] public string[] szNickName = Texts(4);
        /// <summary>Glory points of the players.</summary>
        public long[,] i64GloryScore = new long[2, 2];
    }

    public sealed partial class tagGloryTask : Record
    {
        public byte wTaskCount;
        [Counted(nameof(wTaskCount))] public tagTaskParameter[] TaskParameter = [];
    }

    public sealed partial class tagGloryShop : Record
    {
        public ushort[] BoxId = new ushort[3];
        [Units(20)] public string[] szBoxName = Texts(3);
        public ushort[] wMinCount = new ushort[3];
        public ushort[] wMaxCount = new ushort[3];
        /// <summary>Price of each box in glory points.</summary>
        public long[] i64GloryScore = new long[3];
    }

    public sealed partial class tagGloryWing : Record
    {
        public tagWingInfo[] WingInfo = Array<tagWingInfo>(2);
        public bool[] bExists = new bool[2];
        /// <summary>Fragments of each wing that the player has.</summary>
        public ushort[] wFragmentCount = new ushort[2];
        public ushort[] wFullCount = new ushort[2];
    }

    public sealed partial class tagGloryCannon : Record
    {
        public tagCannonInfo[] CannonInfo = Array<tagCannonInfo>(2);
        public bool[] bExists = new bool[2];
        public ushort[] wFragmentCount = new ushort[2];
        public ushort[] wFullCount = new ushort[2];
    }

    public sealed partial class tagGloryRunes : Record
    {
        public tagRunesInfo[] RunesInfo = Array<tagRunesInfo>(11);
        /// <summary>Fragments of each rune that the player has.</summary>
        public ushort[] wFragmentCount = new ushort[11];
        /// <summary>Level of each of the player's runes.</summary>
        public ushort[] wRunesLvl = new ushort[11];
    }

    public sealed partial class tagRunesInfo : Record
    {
        /// <summary>Bit that stands for the rune.</summary>
        public long i64RunesData;
        [Units(20)] public string szRunesName = "";
        [Units(50)] public string szDescription = "";
        /// <summary>Kind of bonus that the rune gives.</summary>
        public byte cbAddType;
        /// <summary>Bonus at each level of the rune.</summary>
        public ushort[] wAddProValue = new ushort[9];
        /// <summary>Fragments needed for the next level, by current level.</summary>
        public ushort[] wLvlUpValue = new ushort[9];
        public byte cbSceneType;
        public byte cbTargetValue;
        public byte cbEquipStatus;
    }

    /// <summary>Gold in the golden pigs.</summary>
    [Packet(201, 910, "SUB_GP_LOAD_PIG_STOCK_RESULT")]
    public sealed partial class CMD_GP_LoadPigStockResult : Record
    {
        public ushort wConfigCount;
        [Counted(nameof(wConfigCount))] public tagPigWinnings[] PigWinnings = [];
    }

    public sealed partial class tagPigWinnings : Record
    {
        public byte nPigType;
        /// <summary>Level of the rooms to which the pig belongs.</summary>
        public ushort wServerLevel;
        /// <summary>Gold in the golden pig.</summary>
        public long i64PigStock;
    }
}
