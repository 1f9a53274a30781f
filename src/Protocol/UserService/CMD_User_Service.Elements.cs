namespace Protocol;

/// <summary>Hall service (main 201): goods, equipment and gifts, which are parts of many packets.</summary>
public static partial class CMD_User_Service
{
    /// <summary>One item and its count.</summary>
    public sealed partial class tagGoodsInfo : Record
    {
        /// <summary>Goods id of the item.</summary>
        public ushort dwPropertyID;
        public long lPropertyCount;
    }

    /// <summary>A cannon or wing that is awarded.</summary>
    public sealed partial class tagEquipInfo : Record
    {
        public byte cbEquipType;
        public byte cbFragment;
        /// <summary>Bit that stands for the cannon or wing.</summary>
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
        /// <summary>Scene in which the gift is offered.</summary>
        public ushort wSceneID;
        /// <summary>Number of times that the player has bought or claimed the gift.</summary>
        public ushort wCurrentCount;
        /// <summary>Number of times that the gift can be bought or claimed.</summary>
        public ushort wAllCount;
        /// <summary>Price without the discount.</summary>
        public int nSysPrice;
        /// <summary>Cannon multiple that the gift is for.</summary>
        public int nGunMul;
        public byte cbGameType;
        /// <summary>Lowest VIP level that can have the gift.</summary>
        public ushort wMemberOrder;
    }

    /// <summary>A cannon for sale.</summary>
    public sealed partial class tagCannonInfo : Record
    {
        /// <summary>Number of the cannon's offer.</summary>
        public ushort wGiftID;
        [Units(20)] public string szCannonName = "";
        /// <summary>Bit that stands for the cannon.</summary>
        public long i64CannonData;
        /// <summary>Lowest VIP level that can buy the cannon.</summary>
        public ushort wMinVipLvl;
        public int nPrice;
        public int nCannonValue;
        /// <summary>Kind of bonus that the cannon gives.</summary>
        public byte cbValueType;
        /// <summary>Bonus to the rate of fire, in percent.</summary>
        public byte cbAddFire;
        /// <summary>Source of the cannon: 0 the shop, 1 an activity, 2 the glory hall.</summary>
        public byte cbGiveScene;
        public ushort wGoodsCount;
        public byte cbForever;
        /// <summary>Seconds for which the cannon can be used.</summary>
        public uint dwVaildSecond;
        public tagGoodsInfo[] GoodsInfo = Array<tagGoodsInfo>(5);
        public byte cbSceneType;
        public byte cbGiveValue;
        [Units(16)] public string szDescribe = "";
    }

    /// <summary>A wing for sale.</summary>
    public sealed partial class tagWingInfo : Record
    {
        /// <summary>Number of the wing's offer.</summary>
        public ushort wGiftID;
        [Units(20)] public string szWingName = "";
        /// <summary>Bit that stands for the wing.</summary>
        public long i64WingData;
        /// <summary>Lowest VIP level that can buy the wing.</summary>
        public ushort wMinVipLvl;
        /// <summary>Price for a day.</summary>
        public int nDayPrice;
        /// <summary>Price for a month.</summary>
        public int nMonthPrice;
        public int nForeverPrice;
        /// <summary>Bonuses to the chance of a catch, by kind of fish. All bonuses of a wing are in hundredths of a percent.</summary>
        public ushort[] wAddProValue = new ushort[6];
        /// <summary>Bonus to experience.</summary>
        public ushort wAddExp;
        /// <summary>Bonus to the score of a catch.</summary>
        public ushort wAddCatchScore;
        /// <summary>Number of shots after which the chance of a catch grows.</summary>
        public ushort wFireCount;
        /// <summary>Bonus to the chance of a catch each time after that many shots.</summary>
        public ushort wAddProForFire;
        /// <summary>Highest bonus to the chance of a catch that shots can give.</summary>
        public ushort wMaxFireAdd;
        /// <summary>Number of catches after which the chance of a catch grows.</summary>
        public ushort wCatchCount;
        /// <summary>Bonus to the chance of a catch each time after that many catches.</summary>
        public ushort wAddProForCatch;
        /// <summary>Highest bonus to the chance of a catch that catches can give.</summary>
        public ushort wMaxCatchAdd;
        /// <summary>Source of the wing: 0 the shop, 1 an activity, 2 the glory hall.</summary>
        public byte cbGiveScene;
        public byte cbGiveValue;
        /// <summary>Whether the player owns the wing for good.</summary>
        public bool bForver;
        /// <summary>1 if the wing has no time limit.</summary>
        public byte cbValidForever;
        /// <summary>Seconds for which the wing can be used.</summary>
        public uint dwVaildSecond;
        public byte cbSceneType;
    }
}
