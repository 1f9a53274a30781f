namespace Protocol;

/// <summary>Goods, equipment and gifts, as many records hold them.</summary>
public static partial class CMD_User_Service
{
    /// <summary>One item and its count.</summary>
    public sealed partial class tagGoodsInfo : Record
    {
        /// <summary>Item.</summary>
        public ushort dwPropertyID;
        public long lPropertyCount;
    }

    /// <summary>One awarded equipment piece (cannon or wing).</summary>
    public sealed partial class tagEquipInfo : Record
    {
        public byte cbEquipType;
        public byte cbFragment;
        /// <summary>Equipment value bits.</summary>
        public long i64EquipValue;
        public ushort wFragmentCount;
    }

    /// <summary>A gift pack for sale.</summary>
    public sealed partial class tagPropertyGift : Record
    {
        public int nGiftID;
        public int fPrice;
        public ushort wGoodCount;
        public tagGoodsInfo[] GoodsInfo = Array<tagGoodsInfo>(5);
    }

    /// <summary>A welfare or upgrade gift.</summary>
    public sealed partial class tagWalfareGift : Record
    {
        public ushort wGiftID;
        /// <summary>Price to pay.</summary>
        public int nPayPrice;
        public ushort wItemCount;
        public tagGoodsInfo[] GoodsInfo = Array<tagGoodsInfo>(10);
        /// <summary>Scene the gift belongs to.</summary>
        public ushort wSceneID;
        /// <summary>Times bought or claimed so far.</summary>
        public ushort wCurrentCount;
        /// <summary>Times allowed.</summary>
        public ushort wAllCount;
        /// <summary>System.</summary>
        public int nSysPrice;
        /// <summary>Cannon multiple the gift refers to.</summary>
        public int nGunMul;
        public byte cbGameType;
        /// <summary>VIP order required.</summary>
        public ushort wMemberOrder;
    }

    /// <summary>A cannon for sale.</summary>
    public sealed partial class tagCannonInfo : Record
    {
        /// <summary>Cannon offer id.</summary>
        public ushort wGiftID;
        [Units(20)] public string szCannonName = "";
        /// <summary>Cannon bits.</summary>
        public long i64CannonData;
        /// <summary>Minimum VIP level.</summary>
        public ushort wMinVipLvl;
        public int nPrice;
        public int nCannonValue;
        /// <summary>Kind of value.</summary>
        public byte cbValueType;
        /// <summary>Fire bonus.</summary>
        public byte cbAddFire;
        /// <summary>Scene in which it is given.</summary>
        public byte cbGiveScene;
        public ushort wGoodsCount;
        public byte cbForever;
        /// <summary>Validity in seconds.</summary>
        public uint dwVaildSecond;
        public tagGoodsInfo[] GoodsInfo = Array<tagGoodsInfo>(5);
        public byte cbSceneType;
        public byte cbGiveValue;
        [Units(16)] public string szDescribe = "";
    }

    /// <summary>A wing for sale.</summary>
    public sealed partial class tagWingInfo : Record
    {
        /// <summary>Wing offer id.</summary>
        public ushort wGiftID;
        [Units(20)] public string szWingName = "";
        /// <summary>Wing bits.</summary>
        public long i64WingData;
        /// <summary>Minimum VIP level.</summary>
        public ushort wMinVipLvl;
        /// <summary>Price for a day.</summary>
        public int nDayPrice;
        /// <summary>Price for a month.</summary>
        public int nMonthPrice;
        public int nForeverPrice;
        /// <summary>Six property bonuses.</summary>
        public ushort[] wAddProValue = new ushort[6];
        /// <summary>Experience bonus.</summary>
        public ushort wAddExp;
        /// <summary>Catch-score bonus.</summary>
        public ushort wAddCatchScore;
        /// <summary>Shots per fire bonus step.</summary>
        public ushort wFireCount;
        /// <summary>Bonus per fire step.</summary>
        public ushort wAddProForFire;
        /// <summary>Maximum fire bonus.</summary>
        public ushort wMaxFireAdd;
        /// <summary>Catches per catch bonus step.</summary>
        public ushort wCatchCount;
        /// <summary>Bonus per catch step.</summary>
        public ushort wAddProForCatch;
        /// <summary>Maximum catch bonus.</summary>
        public ushort wMaxCatchAdd;
        /// <summary>Scene in which it is given.</summary>
        public byte cbGiveScene;
        public byte cbGiveValue;
        /// <summary>Permanent.</summary>
        public bool bForver;
        /// <summary>Permanent-validity flag.</summary>
        public byte cbValidForever;
        /// <summary>Validity in seconds.</summary>
        public uint dwVaildSecond;
        public byte cbSceneType;
    }
}
