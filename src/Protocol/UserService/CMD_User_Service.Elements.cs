namespace Protocol;

/// <summary>Goods, equipment and gifts, as many records hold them.</summary>
public static partial class CMD_User_Service
{
    /// <summary>One item and its count.</summary>
    public sealed class tagGoodsInfo : Record
    {
        /// <summary>Item.</summary>
        public ushort dwPropertyID;
        public long lPropertyCount;

        protected override void Layout(Fields f)
        {
            f.UInt16(ref dwPropertyID);
            f.Int64(ref lPropertyCount);
        }
    }

    /// <summary>One awarded equipment piece (cannon or wing).</summary>
    public sealed class tagEquipInfo : Record
    {
        public byte cbEquipType;
        public byte cbFragment;
        /// <summary>Equipment value bits.</summary>
        public long i64EquipValue;
        public ushort wFragmentCount;

        protected override void Layout(Fields f)
        {
            f.UInt8(ref cbEquipType);
            f.UInt8(ref cbFragment);
            f.Int64(ref i64EquipValue);
            f.UInt16(ref wFragmentCount);
        }
    }

    /// <summary>A gift pack for sale.</summary>
    public sealed class tagPropertyGift : Record
    {
        public int nGiftID;
        public int fPrice;
        public ushort wGoodCount;
        public tagGoodsInfo[] GoodsInfo = Array<tagGoodsInfo>(5);

        protected override void Layout(Fields f)
        {
            f.Int32(ref nGiftID);
            f.Int32(ref fPrice);
            f.UInt16(ref wGoodCount);
            f.Records(GoodsInfo);
        }
    }

    /// <summary>A welfare or upgrade gift.</summary>
    public sealed class tagWalfareGift : Record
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

        protected override void Layout(Fields f)
        {
            f.UInt16(ref wGiftID);
            f.Int32(ref nPayPrice);
            f.UInt16(ref wItemCount);
            f.Records(GoodsInfo);
            f.UInt16(ref wSceneID);
            f.UInt16(ref wCurrentCount);
            f.UInt16(ref wAllCount);
            f.Int32(ref nSysPrice);
            f.Int32(ref nGunMul);
            f.UInt8(ref cbGameType);
            f.UInt16(ref wMemberOrder);
        }
    }

    /// <summary>A cannon for sale.</summary>
    public sealed class tagCannonInfo : Record
    {
        /// <summary>Cannon offer id.</summary>
        public ushort wGiftID;
        public string szCannonName = "";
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
        public string szDescribe = "";

        protected override void Layout(Fields f)
        {
            f.UInt16(ref wGiftID);
            f.Text(ref szCannonName, 20);
            f.Int64(ref i64CannonData);
            f.UInt16(ref wMinVipLvl);
            f.Int32(ref nPrice);
            f.Int32(ref nCannonValue);
            f.UInt8(ref cbValueType);
            f.UInt8(ref cbAddFire);
            f.UInt8(ref cbGiveScene);
            f.UInt16(ref wGoodsCount);
            f.UInt8(ref cbForever);
            f.UInt32(ref dwVaildSecond);
            f.Records(GoodsInfo);
            f.UInt8(ref cbSceneType);
            f.UInt8(ref cbGiveValue);
            f.Text(ref szDescribe, 16);
        }
    }

    /// <summary>A wing for sale.</summary>
    public sealed class tagWingInfo : Record
    {
        /// <summary>Wing offer id.</summary>
        public ushort wGiftID;
        public string szWingName = "";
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

        protected override void Layout(Fields f)
        {
            f.UInt16(ref wGiftID);
            f.Text(ref szWingName, 20);
            f.Int64(ref i64WingData);
            f.UInt16(ref wMinVipLvl);
            f.Int32(ref nDayPrice);
            f.Int32(ref nMonthPrice);
            f.Int32(ref nForeverPrice);
            f.Numbers<ushort>(wAddProValue);
            f.UInt16(ref wAddExp);
            f.UInt16(ref wAddCatchScore);
            f.UInt16(ref wFireCount);
            f.UInt16(ref wAddProForFire);
            f.UInt16(ref wMaxFireAdd);
            f.UInt16(ref wCatchCount);
            f.UInt16(ref wAddProForCatch);
            f.UInt16(ref wMaxCatchAdd);
            f.UInt8(ref cbGiveScene);
            f.UInt8(ref cbGiveValue);
            f.Bool(ref bForver);
            f.UInt8(ref cbValidForever);
            f.UInt32(ref dwVaildSecond);
            f.UInt8(ref cbSceneType);
        }
    }
}
