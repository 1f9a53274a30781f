using static Protocol.CMD_GC_LOGON;

namespace Protocol;

/// <summary>Hall service (main 201): rankings, points shops and gifts.</summary>
public static partial class CMD_User_Service
{
    /// <summary>Asks for the one-time gift packs on offer.</summary>
    [Packet(201, 800, "SUB_GP_ONCE_GIFT_PAY")]
    public sealed partial class CMD_GP_PayOnceGift : Record
    {
        public uint dwUserID;
    }

    /// <summary>One-time gift packs on offer.</summary>
    [Packet(201, 801)]
    public sealed partial class CMD_GP_OnceGiftResult : Record
    {
        public uint dwGiftCount;
        [Counted(nameof(dwGiftCount))] public tagPropertyGift[] PropertyGift = [];
    }

    /// <summary>Asks for a ranking.</summary>
    [Packet(201, 810, "SUB_GP_TOP_CATCHFASIHSCORE")]
    public sealed partial class CMD_GP_TopCatchFishScore : Record
    {
        public uint dwUserID;
        public byte cbTopType;
        /// <summary>1 for yesterday's recharge ranking, otherwise 0.</summary>
        public byte cbOperateID;
    }

    /// <summary>A ranking, or the list of rankings.</summary>
    [Packet(201, 811)]
    public sealed class tagTopCatchInfo : Record
    {
        /// <summary>0 for the list of rankings, 1 for the recharge ranking, higher numbers for the catch rankings.</summary>
        public byte cbTopType;
        public byte cbTopTypeCount;
        public tagTopSortInfo[] tagTopSortInfo = [];
        public tagActivityRechargeTop? RechargeTop;
        public CMD_GP_UserCatchFishTop? UserCatchFishTops;

        protected override void Layout(Fields f)
        {
            f.UInt8(ref cbTopType);
            f.Count(ref cbTopTypeCount, tagTopSortInfo.Length);
            if (cbTopType == 0) f.Records(ref tagTopSortInfo, cbTopTypeCount);
            else if (cbTopType == 1) f.Record(ref RechargeTop);
            else f.Record(ref UserCatchFishTops);
        }
    }

    public sealed partial class tagTopSortInfo : Record
    {
        public ushort wTopID;
        [Units(20)] public string szTopName = "";
        public byte cbSortID;
    }

    public sealed partial class CMD_GP_UserCatchFishTop : Record
    {
        /// <summary>Places of the player in the rankings.</summary>
        public ushort[,] wMyTopNum = new ushort[3, 2];
        public long[,] wMyCatchFishScore = new long[3, 2];
        public byte[,] cbItemCpunt = new byte[3, 2];
        public tagTopCatchFishItem[,] TopCatchFishItem = Array<tagTopCatchFishItem>(6, 30);
    }

    public sealed partial class tagTopCatchFishItem : Record
    {
        /// <summary>VIP level.</summary>
        public ushort wMemberOrder;
        [Units(32)] public string szNickName = "";
        /// <summary>Points of the player's catches.</summary>
        public long lCatchFish;
    }

    /// <summary>Awards of the catch rankings.</summary>
    [Packet(201, 809)]
    public sealed partial class CMD_GP_TopAwardList : Record
    {
        /// <summary>Awards of the 30 places in each of the three rankings.</summary>
        public tagTopCatchFishAward[,] TopCatchFishAward = Array<tagTopCatchFishAward>(3, 30);
    }

    public sealed partial class tagTopCatchFishAward : Record
    {
        public bool bScore;
        public long lAwardCount;
    }

    /// <summary>Worships the leaders of the ranking.</summary>
    [Packet(201, 843, "SUB_GP_WORSHIP")]
    public sealed partial class CMD_GP_Worship : Record
    {
        public uint dwUserID;
    }

    /// <summary>Result of <see cref="CMD_GP_Worship"/>.</summary>
    [Packet(201, 844, "CMD_GP_WorshipResult")]
    public sealed partial class CMD_GP_WorshipResult : Record
    {
        public uint dwResultCode;
        public ushort wGoodsCount;
        public tagGoodsInfo[] GoodsInfo = Array<tagGoodsInfo>(8);
        [Units(128)] public string szDescribeString = "";
    }

    /// <summary>Asks for the shop whose goods are paid with catch points.</summary>
    [Packet(201, 812, "SUB_GP_CATCHFISH_SHOP")]
    public sealed partial class CMD_GP_CatchFishShop : Record
    {
        public uint dwUserID;
    }

    /// <summary>Goods of the shop that are paid with catch points.</summary>
    [Packet(201, 813)]
    public sealed partial class CMD_GP_CatchFishShopReuslt : Record
    {
        /// <summary>Catch points of the player.</summary>
        public long lCatchFishScore;
        public int nItemCount;
        [Counted(nameof(nItemCount))] public tagCatchFishScoreShop[] tagExchangedInfo = [];
    }

    public sealed partial class tagCatchFishScoreShop : Record
    {
        public ushort nChangeIndex;
        public ushort nGoodsID;
        public long lGoodsCount;
        /// <summary>Price in catch points.</summary>
        public long lCatchFishScore;
        public long lGold;
        /// <summary>Lowest VIP level that can buy the item.</summary>
        public byte cbMemberOrder;
    }

    /// <summary>Buys an item with catch points.</summary>
    [Packet(201, 814, "SUB_GP_CATCHFISH_CHANGE")]
    public sealed partial class CMD_GP_CatchFishShopChange : Record
    {
        public uint dwUserID;
        public ushort nChangeIndex;
    }

    /// <summary>Result of <see cref="CMD_GP_CatchFishShopChange"/>.</summary>
    [Packet(201, 815)]
    public sealed partial class CMD_GP_CatchFishChangeReuslt : Record
    {
        /// <summary>Catch points of the player after the purchase.</summary>
        public long lCatchFishScore;
        /// <summary>Diamonds of the player after the purchase.</summary>
        public long lIngot;
        /// <summary>Gold of the player after the purchase.</summary>
        public long lScore;
        /// <summary>Goods id of the item that was bought.</summary>
        public ushort wGoodID;
        public int nPropCount;
        public int lResultCode;
        [Units(128)] public string szDescribeString = "";
    }

    /// <summary>Asks for one tab of the exchange shop.</summary>
    [Packet(201, 820, "SUB_GP_QUERY_EXCHANGE_SHOP")]
    public sealed partial class CMD_GP_QueryExchangeShop : Record
    {
        public uint dwUserID;
        /// <summary>Number of the wanted tab.</summary>
        public byte cbTabID;
    }

    /// <summary>One tab of the exchange shop.</summary>
    [Packet(201, 821)]
    public sealed class CMD_GP_ExchangeList : Record
    {
        public int nResutlID;
        /// <summary>Catch points of the player.</summary>
        public long i64CatchFishScore;
        /// <summary>Number of the tab; it selects the list that follows.</summary>
        public byte cbTabID;
        public ushort wItemCount;

        public tagExchangeTabInfo[] ExchangeTabInfo = [];
        public tagCatchFishScoreShop[] CatchFishScoreShop = [];
        public tagExchangeGoodsInfo[] ExchangeGoodsInfo = [];
        public tagExchangeRecord[] ExchangeRecord = [];

        protected override void Layout(Fields f)
        {
            f.Int32(ref nResutlID);
            f.Int64(ref i64CatchFishScore);
            f.UInt8(ref cbTabID);
            f.Count(ref wItemCount, ExchangeTabInfo.Length + CatchFishScoreShop.Length + ExchangeGoodsInfo.Length + ExchangeRecord.Length);
            switch (cbTabID)
            {
                case 0: f.Records(ref ExchangeTabInfo, wItemCount); break;
                case 1: f.Records(ref CatchFishScoreShop, wItemCount); break;
                case 2 or 3: f.Records(ref ExchangeGoodsInfo, wItemCount); break;
                case 4: f.Records(ref ExchangeRecord, wItemCount); break;
            }
        }
    }

    public sealed partial class tagExchangeTabInfo : Record
    {
        /// <summary>Number by which the tab is asked for.</summary>
        public byte cbTabID;
        [Units(20)] public string szTabName = "";
        public byte cbSortID;
    }

    public sealed partial class tagExchangeGoodsInfo : Record
    {
        public ushort wGId;
        [Units(32)] public string GoodsName = "";
        public long lSoldPrice;
        /// <summary>Lowest VIP level that can buy the item.</summary>
        public ushort wMemberOrder;
        /// <summary>Number of the picture.</summary>
        public ushort wImgID;
        public bool bPlatGoods;
        public ushort wItemCount;
        public byte cbStatus;
        [Units(20)] public string szPSort = "";
    }

    public sealed partial class tagExchangeRecord : Record
    {
        /// <summary>Number of the order.</summary>
        [Units(32)] public string szOrder = "";
        [Units(22)] public string szDate = "";
        public int nGid;
        public int nPayAwardTicket;
        public bool bStatus;
    }

    /// <summary>Goods of all pages that are bought with coupons. Used only within the client.</summary>
    public sealed class CMD_GP_ExchangeShop
    {
        public ushort wExchangeCount;
        public tagExchangeGoodsInfo[] tagExchangedInfo = [];
    }

    /// <summary>Past exchanges of the player.</summary>
    [Packet(201, 822)]
    public sealed partial class CMD_GP_ExchangeRecord : Record
    {
        public ushort wItemCount;
        [Counted(nameof(wItemCount))] public tagExchangeRecord[] tagExchangedInfo = [];
    }

    /// <summary>Claims the award for the time spent offline.</summary>
    [Packet(201, 824, "SUB_GP_QUERY_OFFLINE_AWARD")]
    public sealed partial class CMD_GP_QueryOffLineAward : Record
    {
        public uint dwUserID;
    }

    /// <summary>Result of <see cref="CMD_GP_QueryOffLineAward"/>.</summary>
    [Packet(201, 825)]
    public sealed partial class CMD_GP_OffLineAwardResult : Record
    {
        /// <summary>Gold of the player after the claim.</summary>
        public long lScore;
        /// <summary>Gold that was awarded.</summary>
        public int AwardScore;
    }

    /// <summary>Claims today's gift for new players.</summary>
    [Packet(201, 826, "SUB_GP_GIFT_FOR_DAY")]
    public sealed partial class CMD_GR_NewPlayGiftForDay : Record
    {
        public uint dwUserID;
    }

    /// <summary>Result of <see cref="CMD_GR_NewPlayGiftForDay"/>.</summary>
    [Packet(201, 827)]
    public sealed partial class CMD_GR_GiftForDayResult : Record
    {
        public uint dwUserID;
        /// <summary>Day whose gift was claimed.</summary>
        public ushort wDayID;
        /// <summary>Equipment that is part of the gift.</summary>
        public tagUserEquipTimeInfo UserEquipTimeInfo = new();
        public uint dwResultCode;
        [Units(128)] public string szDescribeString = "";
    }

    /// <summary>Opens a box that needs activity points.</summary>
    [Packet(201, 828, "SUB_GP_LIVELY_AWARD_GET")]
    public sealed partial class CMD_GR_GetLivelyAward : Record
    {
        public uint dwUserID;
        public ushort wLivelyIndex;
    }

    /// <summary>Result of <see cref="CMD_GR_GetLivelyAward"/>.</summary>
    [Packet(201, 829)]
    public sealed partial class CMD_GP_LivelyAwardResult : Record
    {
        /// <summary>Number of the opened box.</summary>
        public ushort wLivelyIndex;
        public int nResultCode;
        [Units(128)] public string szDescribeString = "";
    }

    /// <summary>Redeems a gift key.</summary>
    [Packet(201, 830, "SUB_GP_GIFT_KEY_EXCHANGE")]
    public sealed partial class CMD_GP_GiftKeyExchange : Record
    {
        public uint dwUserID;
        /// <summary>The key as typed, cut to 20 characters.</summary>
        [Units(20)] public string szGiftKey = "";
    }

    /// <summary>Claims the registration gift of a new player.</summary>
    [Packet(201, 831, "SUB_GP_GIVE_RESITER_GIFT")]
    public sealed partial class CMD_GP_GiveResiterGift : Record
    {
        public uint dwUserID;
        [Units(33)] public string szPassword = "";
    }

    /// <summary>Result of <see cref="CMD_GP_GiveResiterGift"/>.</summary>
    [Packet(201, 832)]
    public sealed partial class CMD_GP_GiveResiterGiftResult : Record
    {
        public uint dwResultCode;
        public ushort wAwardCount;
        public ushort[] wGoodsID = new ushort[10];
        public int[] nGoodsCount = new int[10];
        [Units(128)] public string szDescribeString = "";
    }

    /// <summary>Asks for the records of the luck-treasure activity.</summary>
    [Packet(201, 833, "SUB_GP_LUCK_TREASURE_RECORD")]
    public sealed partial class CMD_GP_LuckTreasureRecord : Record
    {
        /// <summary>User id for the bets of one player; 0 for the wins of all players.</summary>
        public uint dwUserID;

        public override uint Asker { get => dwUserID; set { } }
    }

    /// <summary>Bets or wins of the luck-treasure activity.</summary>
    [Packet(201, 834, "CMD_GP_LuckTreasureRecordResult")]
    public sealed class CMD_GP_LuckTreasureRecordResult : Record
    {
        /// <summary>1 for the wins of all players, 2 for the player's bets.</summary>
        public byte cbRecordType;
        public ushort wRecordCount;
        public tagLuckTreasureRecord[] otherRecord = [];
        public tagMyLuckTreasureRecord[] selfRecord = [];

        protected override void Layout(Fields f)
        {
            f.UInt8(ref cbRecordType);
            f.Count(ref wRecordCount, otherRecord.Length + selfRecord.Length);
            if (cbRecordType == 1) f.Records(ref otherRecord, wRecordCount);
            if (cbRecordType == 2) f.Records(ref selfRecord, wRecordCount);
        }
    }

    public sealed partial class tagLuckTreasureRecord : Record
    {
        public tagGoodsInfo GoodsInfo = new();
        /// <summary>Cycle of the draw.</summary>
        [Units(30)] public string szCycleInfo = "";
        [Units(22)] public string szTime = "";
    }

    public sealed partial class tagMyLuckTreasureRecord : Record
    {
        public ushort wBetTimes;
        /// <summary>Cycle of the draw.</summary>
        [Units(30)] public string szCycleInfo = "";
        [Units(22)] public string szTime = "";
    }

    /// <summary>Asks for the cannon shop.</summary>
    [Packet(201, 837, "SUB_GP_CANNON_SHOP")]
    public sealed partial class CMD_GP_LoadCannonShop : Record
    {
        public uint dwUserID;
        [Units(33)] public string szPassword = "";
    }

    /// <summary>Offers of the cannon shop.</summary>
    [Packet(201, 838, "CMD_GP_CannonShopResult")]
    public sealed partial class CMD_GP_CannonShopResult : Record
    {
        public uint dwResultCode;
        /// <summary>Special cannons that the player owns, one bit each.</summary>
        public long i64CannonData;
        public ushort wCannonCount;
        [Counted(nameof(wCannonCount))] public tagCannonInfo[] CannonInfo = [];
    }

    /// <summary>Names the player who recommended the game.</summary>
    [Packet(201, 839, "SUB_GP_SET_RECOMMEND")]
    public sealed partial class CMD_GP_SetRecommed : Record
    {
        public uint dwUserID;
        /// <summary>Id of the player who recommended the game.</summary>
        public uint dwRecommedKey;
    }

    /// <summary>Result of <see cref="CMD_GP_SetRecommed"/>.</summary>
    [Packet(201, 840, "CMD_GP_SetRecommedResult")]
    public sealed partial class CMD_GP_SetRecommedResult : Record
    {
        public uint dwResultCode;
        /// <summary>Id of the player who recommended the game.</summary>
        public uint dwRecommedKey;
        public ushort wGoodsCount;
        public tagGoodsInfo[] GoodsInfo = Array<tagGoodsInfo>(5);
        [Units(128)] public string szDescribeString = "";
    }

    /// <summary>Asks for the player's scores and places in the matches.</summary>
    [Packet(201, 841, "SUB_GP_OPEN_MATCH_GAME")]
    public sealed partial class CMD_GP_OpenMatch : Record
    {
        public uint dwUserID;
    }

    /// <summary>Scores and places of the player in the matches.</summary>
    [Packet(201, 842, "CMD_GP_OpenMatchResult")]
    public sealed partial class CMD_GP_OpenMatchResult : Record
    {
        public uint dwResultCode;
        public int nRemaining;
        public int nFreeTimes;
        public long i64EnterCost;
        /// <summary>Place in the ranking of the day.</summary>
        public ushort wDayTop;
        /// <summary>Score of the day.</summary>
        public long i64DayScore;
        /// <summary>Place in the ranking of the week.</summary>
        public ushort wWeekTop;
        public long i64WeekScore;
        /// <summary>Place in the ranking of the month.</summary>
        public ushort wMonthTop;
        public long i64MonthScore;
        [Units(128)] public string szDescribeString = "";
    }
}
