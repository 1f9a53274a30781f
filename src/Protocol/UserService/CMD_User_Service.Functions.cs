namespace Protocol;

/// <summary>Hall functions, glory membership and pig pools.</summary>
public static partial class CMD_User_Service
{
    /// <summary>201/900: asks for the data of one hall function.</summary>
    public sealed class CMD_GP_LoadFuntion : Record
    {
        /// <summary>Function id.</summary>
        public ushort wFuntionID;
        public byte cbOperateID;
        public uint dwUserID;

        protected override void Layout(Fields f)
        {
            f.UInt16(ref wFuntionID);
            f.UInt8(ref cbOperateID);
            f.UInt32(ref dwUserID);
        }
    }

    /// <summary>201/901: the data of one hall function; only function 1, VIP, has any.</summary>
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

    public sealed class tagVipFuntion : Record
    {
        /// <summary>VIP level.</summary>
        public ushort wMemberOrder;
        /// <summary>VIP experience.</summary>
        public double dVipExp;
        public byte cbVipWelfareIndex;
        /// <summary>State of the monthly VIP draw.</summary>
        public byte cbVipLuckGiftStatus;
        /// <summary>The monthly draw.</summary>
        public tagVipMonthLuckGift VipMonthLuckGift = new();
        public ushort VipLevelGiftCount;
        public tagVipLevelGift[] VipLevelGift = [];
        public int WelfareGiftCount;
        public tagWalfareGift[] WalfareGift = [];

        protected override void Layout(Fields f)
        {
            f.UInt16(ref wMemberOrder);
            f.Double(ref dVipExp);
            f.UInt8(ref cbVipWelfareIndex);
            f.UInt8(ref cbVipLuckGiftStatus);
            f.Record(VipMonthLuckGift);
            f.Count(ref VipLevelGiftCount, VipLevelGift.Length);
            f.Records(ref VipLevelGift, VipLevelGiftCount);
            f.Count(ref WelfareGiftCount, WalfareGift.Length);
            f.Records(ref WalfareGift, WelfareGiftCount);
        }
    }

    public sealed class tagVipMonthLuckGift : Record
    {
        /// <summary>Prizes.</summary>
        public tagGoodsInfo[] GoodsInfo = Array<tagGoodsInfo>(5);
        public ushort[] wAwardMul = new ushort[5];
        public ushort[] wGoodsVipRight = new ushort[5];
        public ushort[] wMulVipRight = new ushort[5];

        protected override void Layout(Fields f)
        {
            f.Records(GoodsInfo);
            f.Numbers<ushort>(wAwardMul);
            f.Numbers<ushort>(wGoodsVipRight);
            f.Numbers<ushort>(wMulVipRight);
        }
    }

    public sealed class tagVipLevelGift : Record
    {
        /// <summary>Gift id.</summary>
        public ushort wID;
        /// <summary>Claim state.</summary>
        public byte cbGiveStatus;
        /// <summary>VIP level of the gift.</summary>
        public ushort wVipLevel;
        public ushort wGoodsCount;
        public tagGoodsInfo[] GoodsInfo = Array<tagGoodsInfo>(5);
        /// <summary>Equipment given with the gift.</summary>
        public byte cbEquipType;
        public long i64EquipValue;
        public ushort wValidCount;

        protected override void Layout(Fields f)
        {
            f.UInt16(ref wID);
            f.UInt8(ref cbGiveStatus);
            f.UInt16(ref wVipLevel);
            f.UInt16(ref wGoodsCount);
            f.Records(GoodsInfo);
            f.UInt8(ref cbEquipType);
            f.Int64(ref i64EquipValue);
            f.UInt16(ref wValidCount);
        }
    }

    /// <summary>201/902: loading a function failed.</summary>
    public sealed class CMD_GP_LoadFuntionFailure : Record
    {
        public string szDescribeString = "";

        protected override void Layout(Fields f) => f.Text(ref szDescribeString, 128);
    }

    /// <summary>201/903: claims an award of a hall function.</summary>
    public sealed class CMD_GP_RewardFuntion : Record
    {
        public ushort wFuntionID;
        public uint dwUserID;
        public long dwFinishInfo;
        public ushort wOperateIndex;

        protected override void Layout(Fields f)
        {
            f.UInt16(ref wFuntionID);
            f.UInt32(ref dwUserID);
            f.Int64(ref dwFinishInfo);
            f.UInt16(ref wOperateIndex);
        }
    }

    /// <summary>201/904: result of 903.</summary>
    public sealed class CMD_GP_RewardFuntionResult : Record
    {
        public bool bSuccessed;
        /// <summary>Function of the claim.</summary>
        public ushort wFuntionID;
        public ushort wTaskID;
        public uint[] wRecordIndex = new uint[5];
        public byte cbAwardCount;
        public tagGoodsInfo[] GoodsInfo = Array<tagGoodsInfo>(5);
        public byte cbEquipInfoCount;
        public tagEquipInfo[] EquipInfo = Array<tagEquipInfo>(5);
        public string szNotifyContent = "";

        protected override void Layout(Fields f)
        {
            f.Bool(ref bSuccessed);
            f.UInt16(ref wFuntionID);
            f.UInt16(ref wTaskID);
            f.Numbers<uint>(wRecordIndex);
            f.UInt8(ref cbAwardCount);
            f.Records(GoodsInfo);
            f.UInt8(ref cbEquipInfoCount);
            f.Records(EquipInfo);
            f.Text(ref szNotifyContent, 128);
        }
    }

    /// <summary>201/905: asks for the data of one tab of the glory VIP dialog.</summary>
    public sealed class CMD_GP_LoadGloryVip : Record
    {
        public uint dwUserID;
        /// <summary>0 to 6.</summary>
        public byte cbTabIndex;

        protected override void Layout(Fields f)
        {
            f.UInt32(ref dwUserID);
            f.UInt8(ref cbTabIndex);
        }
    }

    /// <summary>201/906: one tab of the glory membership.</summary>
    public sealed class CMD_GP_LoadGloryVipResult : Record
    {
        public bool bSuccessed;
        /// <summary>Selects the record that follows.</summary>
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

    public sealed class tagGloryTabConfig : Record
    {
        public byte cbTabID;
        /// <summary>Tab name.</summary>
        public string szGloryName = "";
        public byte cbSortID;

        protected override void Layout(Fields f)
        {
            f.UInt8(ref cbTabID);
            f.Text(ref szGloryName, 20);
            f.UInt8(ref cbSortID);
        }
    }

    public sealed class tagGloryTop : Record
    {
        /// <summary>The player's glory points.</summary>
        public long i64GloryScore;
        /// <summary>Days of membership.</summary>
        public int nGloryVipDay;
        /// <summary>The player's places.</summary>
        public byte[,] cbMyTopNum = new byte[2, 2];
        public long[,] i64MyGloryScore = new long[2, 2];
        /// <summary>Two date texts.</summary>
        public string[] szQuarterDate = Texts(2);
        public tagGloryTopAward[] GloryTopAward = Array<tagGloryTopAward>(30);
        public tagGloryTopUser[] GloryTopUser = Array<tagGloryTopUser>(30);

        protected override void Layout(Fields f)
        {
            f.Int64(ref i64GloryScore);
            f.Int32(ref nGloryVipDay);
            f.Numbers(cbMyTopNum);
            f.Numbers(i64MyGloryScore);
            f.Texts(szQuarterDate, 22);
            f.Records(GloryTopAward);
            f.Records(GloryTopUser);
        }
    }

    public sealed class tagGloryTopAward : Record
    {
        public tagGoodsInfo[] GoodsInfo = Array<tagGoodsInfo>(2);
        public int[] nExtremeRunes = new int[2];

        protected override void Layout(Fields f)
        {
            f.Records(GoodsInfo);
            f.Numbers<int>(nExtremeRunes);
        }
    }

    public sealed class tagGloryTopUser : Record
    {
        /// <summary>VIP levels.</summary>
        public ushort[,] wMemberOrder = new ushort[2, 2];
        public string[] szNickName = Texts(4);
        /// <summary>Glory points.</summary>
        public long[,] i64GloryScore = new long[2, 2];

        protected override void Layout(Fields f)
        {
            f.Numbers(wMemberOrder);
            f.Texts(szNickName, 32);
            f.Numbers(i64GloryScore);
        }
    }

    public sealed class tagGloryTask : Record
    {
        public byte wTaskCount;
        public tagTaskParameter[] TaskParameter = [];

        protected override void Layout(Fields f)
        {
            f.Count(ref wTaskCount, TaskParameter.Length);
            f.Records(ref TaskParameter, wTaskCount);
        }
    }

    public sealed class tagGloryShop : Record
    {
        /// <summary>Box ids.</summary>
        public ushort[] BoxId = new ushort[3];
        public string[] szBoxName = Texts(3);
        public ushort[] wMinCount = new ushort[3];
        public ushort[] wMaxCount = new ushort[3];
        /// <summary>Price in glory points.</summary>
        public long[] i64GloryScore = new long[3];

        protected override void Layout(Fields f)
        {
            f.Numbers<ushort>(BoxId);
            f.Texts(szBoxName, 20);
            f.Numbers<ushort>(wMinCount);
            f.Numbers<ushort>(wMaxCount);
            f.Numbers<long>(i64GloryScore);
        }
    }

    public sealed class tagGloryWing : Record
    {
        public tagWingInfo[] WingInfo = Array<tagWingInfo>(2);
        public bool[] bExists = new bool[2];
        /// <summary>Fragments held.</summary>
        public ushort[] wFragmentCount = new ushort[2];
        public ushort[] wFullCount = new ushort[2];

        protected override void Layout(Fields f)
        {
            f.Records(WingInfo);
            f.Bools(bExists);
            f.Numbers<ushort>(wFragmentCount);
            f.Numbers<ushort>(wFullCount);
        }
    }

    public sealed class tagGloryCannon : Record
    {
        public tagCannonInfo[] CannonInfo = Array<tagCannonInfo>(2);
        public bool[] bExists = new bool[2];
        public ushort[] wFragmentCount = new ushort[2];
        public ushort[] wFullCount = new ushort[2];

        protected override void Layout(Fields f)
        {
            f.Records(CannonInfo);
            f.Bools(bExists);
            f.Numbers<ushort>(wFragmentCount);
            f.Numbers<ushort>(wFullCount);
        }
    }

    public sealed class tagGloryRunes : Record
    {
        public tagRunesInfo[] RunesInfo = Array<tagRunesInfo>(11);
        /// <summary>Fragments held per rune.</summary>
        public ushort[] wFragmentCount = new ushort[11];
        /// <summary>Level per rune.</summary>
        public ushort[] wRunesLvl = new ushort[11];

        protected override void Layout(Fields f)
        {
            f.Records(RunesInfo);
            f.Numbers<ushort>(wFragmentCount);
            f.Numbers<ushort>(wRunesLvl);
        }
    }

    public sealed class tagRunesInfo : Record
    {
        /// <summary>Rune data value.</summary>
        public long i64RunesData;
        public string szRunesName = "";
        public string szDescription = "";
        /// <summary>Kind of bonus.</summary>
        public byte cbAddType;
        /// <summary>Bonus value per level.</summary>
        public ushort[] wAddProValue = new ushort[9];
        /// <summary>Fragments needed for the next level, by current level.</summary>
        public ushort[] wLvlUpValue = new ushort[9];
        public byte cbSceneType;
        public byte cbTargetValue;
        public byte cbEquipStatus;

        protected override void Layout(Fields f)
        {
            f.Int64(ref i64RunesData);
            f.Text(ref szRunesName, 20);
            f.Text(ref szDescription, 50);
            f.UInt8(ref cbAddType);
            f.Numbers<ushort>(wAddProValue);
            f.Numbers<ushort>(wLvlUpValue);
            f.UInt8(ref cbSceneType);
            f.UInt8(ref cbTargetValue);
            f.UInt8(ref cbEquipStatus);
        }
    }

    /// <summary>201/910: the golden-pig pools.</summary>
    public sealed class CMD_GP_LoadPigStockResult : Record
    {
        public ushort wConfigCount;
        public tagPigWinnings[] PigWinnings = [];

        protected override void Layout(Fields f)
        {
            f.Count(ref wConfigCount, PigWinnings.Length);
            f.Records(ref PigWinnings, wConfigCount);
        }
    }

    public sealed class tagPigWinnings : Record
    {
        /// <summary>Kind of pig.</summary>
        public byte nPigType;
        /// <summary>Room level.</summary>
        public ushort wServerLevel;
        /// <summary>Amount in the pool.</summary>
        public long i64PigStock;

        protected override void Layout(Fields f)
        {
            f.UInt8(ref nPigType);
            f.UInt16(ref wServerLevel);
            f.Int64(ref i64PigStock);
        }
    }
}
