using static Protocol.CMD_GC_LOGON;

namespace Protocol;

/// <summary>Contests, points shops and gifts.</summary>
public static partial class CMD_User_Service
{
    /// <summary>201/800: asks for the one-time gift packs on offer.</summary>
    public sealed class CMD_GP_PayOnceGift : Record
    {
        public uint dwUserID;

        protected override void Layout(Fields f) => f.UInt32(ref dwUserID);
    }

    /// <summary>201/801: the one-time gift packs.</summary>
    public sealed class CMD_GP_OnceGiftResult : Record
    {
        public uint dwGiftCount;
        public tagPropertyGift[] PropertyGift = [];

        protected override void Layout(Fields f)
        {
            f.Count(ref dwGiftCount, PropertyGift.Length);
            f.Records(ref PropertyGift, dwGiftCount);
        }
    }

    /// <summary>201/810: asks for a contest list.</summary>
    public sealed class CMD_GP_TopCatchFishScore : Record
    {
        public uint dwUserID;
        public byte cbTopType;
        /// <summary>Operation code given by the caller.</summary>
        public byte cbOperateID;

        protected override void Layout(Fields f)
        {
            f.UInt32(ref dwUserID);
            f.UInt8(ref cbTopType);
            f.UInt8(ref cbOperateID);
        }
    }

    /// <summary>201/811: a contest list.</summary>
    public sealed class tagTopCatchInfo : Record
    {
        /// <summary>0 lists the kinds of ranking, 1 the recharge ranking, more the catch rankings.</summary>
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

    public sealed class tagTopSortInfo : Record
    {
        /// <summary>Ranking id.</summary>
        public ushort wTopID;
        /// <summary>Ranking name.</summary>
        public string szTopName = "";
        public byte cbSortID;

        protected override void Layout(Fields f)
        {
            f.UInt16(ref wTopID);
            f.Text(ref szTopName, 20);
            f.UInt8(ref cbSortID);
        }
    }

    public sealed class CMD_GP_UserCatchFishTop : Record
    {
        /// <summary>The player's place.</summary>
        public ushort[,] wMyTopNum = new ushort[3, 2];
        public long[,] wMyCatchFishScore = new long[3, 2];
        public byte[,] cbItemCpunt = new byte[3, 2];
        public tagTopCatchFishItem[,] TopCatchFishItem = Array<tagTopCatchFishItem>(6, 30);

        protected override void Layout(Fields f)
        {
            f.Numbers(wMyTopNum);
            f.Numbers(wMyCatchFishScore);
            f.Numbers(cbItemCpunt);
            f.Records(TopCatchFishItem);
        }
    }

    public sealed class tagTopCatchFishItem : Record
    {
        /// <summary>VIP level.</summary>
        public ushort wMemberOrder;
        public string szNickName = "";
        /// <summary>Score.</summary>
        public long lCatchFish;

        protected override void Layout(Fields f)
        {
            f.UInt16(ref wMemberOrder);
            f.Text(ref szNickName, 32);
            f.Int64(ref lCatchFish);
        }
    }

    /// <summary>201/809: the contest award grid.</summary>
    public sealed class CMD_GP_TopAwardList : Record
    {
        /// <summary>Award of each of 30 places in three lists.</summary>
        public tagTopCatchFishAward[,] TopCatchFishAward = Array<tagTopCatchFishAward>(3, 30);

        protected override void Layout(Fields f) => f.Records(TopCatchFishAward);
    }

    public sealed class tagTopCatchFishAward : Record
    {
        public bool bScore;
        public long lAwardCount;

        protected override void Layout(Fields f)
        {
            f.Bool(ref bScore);
            f.Int64(ref lAwardCount);
        }
    }

    /// <summary>201/843: worships the contest leaders.</summary>
    public sealed class CMD_GP_Worship : Record
    {
        public uint dwUserID;

        protected override void Layout(Fields f) => f.UInt32(ref dwUserID);
    }

    /// <summary>201/844: result of 843.</summary>
    public sealed class CMD_GP_WorshipResult : Record
    {
        public uint dwResultCode;
        public ushort wGoodsCount;
        public tagGoodsInfo[] GoodsInfo = Array<tagGoodsInfo>(8);
        public string szDescribeString = "";

        protected override void Layout(Fields f)
        {
            f.UInt32(ref dwResultCode);
            f.UInt16(ref wGoodsCount);
            f.Records(GoodsInfo);
            f.Text(ref szDescribeString, 128);
        }
    }

    /// <summary>201/812: asks for the shop paid in catch-fish points.</summary>
    public sealed class CMD_GP_CatchFishShop : Record
    {
        public uint dwUserID;

        protected override void Layout(Fields f) => f.UInt32(ref dwUserID);
    }

    /// <summary>201/813: the points shop.</summary>
    public sealed class CMD_GP_CatchFishShopReuslt : Record
    {
        /// <summary>The player's catch-fish points.</summary>
        public long lCatchFishScore;
        public int nItemCount;
        public tagCatchFishScoreShop[] tagExchangedInfo = [];

        protected override void Layout(Fields f)
        {
            f.Int64(ref lCatchFishScore);
            f.Count(ref nItemCount, tagExchangedInfo.Length);
            f.Records(ref tagExchangedInfo, nItemCount);
        }
    }

    public sealed class tagCatchFishScoreShop : Record
    {
        public ushort nChangeIndex;
        public ushort nGoodsID;
        public long lGoodsCount;
        /// <summary>Catch-fish points.</summary>
        public long lCatchFishScore;
        public long lGold;
        /// <summary>VIP level.</summary>
        public byte cbMemberOrder;

        protected override void Layout(Fields f)
        {
            f.UInt16(ref nChangeIndex);
            f.UInt16(ref nGoodsID);
            f.Int64(ref lGoodsCount);
            f.Int64(ref lCatchFishScore);
            f.Int64(ref lGold);
            f.UInt8(ref cbMemberOrder);
        }
    }

    /// <summary>201/814: buys one item of the points shop.</summary>
    public sealed class CMD_GP_CatchFishShopChange : Record
    {
        public uint dwUserID;
        public ushort nChangeIndex;

        protected override void Layout(Fields f)
        {
            f.UInt32(ref dwUserID);
            f.UInt16(ref nChangeIndex);
        }
    }

    /// <summary>201/815: result of 814.</summary>
    public sealed class CMD_GP_CatchFishChangeReuslt : Record
    {
        /// <summary>Points left.</summary>
        public long lCatchFishScore;
        /// <summary>Diamonds now.</summary>
        public long lIngot;
        /// <summary>Gold now.</summary>
        public long lScore;
        /// <summary>Goods id received.</summary>
        public ushort wGoodID;
        public int nPropCount;
        public int lResultCode;
        public string szDescribeString = "";

        protected override void Layout(Fields f)
        {
            f.Int64(ref lCatchFishScore);
            f.Int64(ref lIngot);
            f.Int64(ref lScore);
            f.UInt16(ref wGoodID);
            f.Int32(ref nPropCount);
            f.Int32(ref lResultCode);
            f.Text(ref szDescribeString, 128);
        }
    }

    /// <summary>201/820: asks for one tab of the exchange shop.</summary>
    public sealed class CMD_GP_QueryExchangeShop : Record
    {
        public uint dwUserID;
        /// <summary>Tab wanted.</summary>
        public byte cbTabID;

        protected override void Layout(Fields f)
        {
            f.UInt32(ref dwUserID);
            f.UInt8(ref cbTabID);
        }
    }

    /// <summary>201/821: one tab of the exchange shop.</summary>
    public sealed class CMD_GP_ExchangeList : Record
    {
        public int nResutlID;
        /// <summary>The player's catch-fish points.</summary>
        public long i64CatchFishScore;
        /// <summary>Selects the list that follows.</summary>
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

    public sealed class tagExchangeTabInfo : Record
    {
        /// <summary>Tab id for 820.</summary>
        public byte cbTabID;
        public string szTabName = "";
        public byte cbSortID;

        protected override void Layout(Fields f)
        {
            f.UInt8(ref cbTabID);
            f.Text(ref szTabName, 20);
            f.UInt8(ref cbSortID);
        }
    }

    public sealed class tagExchangeGoodsInfo : Record
    {
        public ushort wGId;
        public string GoodsName = "";
        public long lSoldPrice;
        /// <summary>VIP level.</summary>
        public ushort wMemberOrder;
        /// <summary>Picture id.</summary>
        public ushort wImgID;
        public bool bPlatGoods;
        public ushort wItemCount;
        public byte cbStatus;
        public string szPSort = "";

        protected override void Layout(Fields f)
        {
            f.UInt16(ref wGId);
            f.Text(ref GoodsName, 32);
            f.Int64(ref lSoldPrice);
            f.UInt16(ref wMemberOrder);
            f.UInt16(ref wImgID);
            f.Bool(ref bPlatGoods);
            f.UInt16(ref wItemCount);
            f.UInt8(ref cbStatus);
            f.Text(ref szPSort, 20);
        }
    }

    public sealed class tagExchangeRecord : Record
    {
        /// <summary>Order number.</summary>
        public string szOrder = "";
        public string szDate = "";
        public int nGid;
        public int nPayAwardTicket;
        public bool bStatus;

        protected override void Layout(Fields f)
        {
            f.Text(ref szOrder, 32);
            f.Text(ref szDate, 22);
            f.Int32(ref nGid);
            f.Int32(ref nPayAwardTicket);
            f.Bool(ref bStatus);
        }
    }

    /// <summary>201/822: the player's exchange records.</summary>
    public sealed class CMD_GP_ExchangeRecord : Record
    {
        public ushort wItemCount;
        public tagExchangeRecord[] tagExchangedInfo = [];

        protected override void Layout(Fields f)
        {
            f.Count(ref wItemCount, tagExchangedInfo.Length);
            f.Records(ref tagExchangedInfo, wItemCount);
        }
    }

    /// <summary>201/824: claims the award for the time spent off line.</summary>
    public sealed class CMD_GP_QueryOffLineAward : Record
    {
        public uint dwUserID;

        protected override void Layout(Fields f) => f.UInt32(ref dwUserID);
    }

    /// <summary>201/825: result of 824.</summary>
    public sealed class CMD_GP_OffLineAwardResult : Record
    {
        /// <summary>Gold now.</summary>
        public long lScore;
        /// <summary>Gold awarded.</summary>
        public int AwardScore;

        protected override void Layout(Fields f)
        {
            f.Int64(ref lScore);
            f.Int32(ref AwardScore);
        }
    }

    /// <summary>201/826: claims today's gift of the seven-day gifts.</summary>
    public sealed class CMD_GR_NewPlayGiftForDay : Record
    {
        public uint dwUserID;

        protected override void Layout(Fields f) => f.UInt32(ref dwUserID);
    }

    /// <summary>201/827: result of 826.</summary>
    public sealed class CMD_GR_GiftForDayResult : Record
    {
        public uint dwUserID;
        /// <summary>Day claimed.</summary>
        public ushort wDayID;
        /// <summary>A timed equipment given with the gift.</summary>
        public tagUserEquipTimeInfo UserEquipTimeInfo = new();
        public uint dwResultCode;
        public string szDescribeString = "";

        protected override void Layout(Fields f)
        {
            f.UInt32(ref dwUserID);
            f.UInt16(ref wDayID);
            f.Record(UserEquipTimeInfo);
            f.UInt32(ref dwResultCode);
            f.Text(ref szDescribeString, 128);
        }
    }

    /// <summary>201/828: claims one liveliness award.</summary>
    public sealed class CMD_GR_GetLivelyAward : Record
    {
        public uint dwUserID;
        public ushort wLivelyIndex;

        protected override void Layout(Fields f)
        {
            f.UInt32(ref dwUserID);
            f.UInt16(ref wLivelyIndex);
        }
    }

    /// <summary>201/829: result of 828.</summary>
    public sealed class CMD_GP_LivelyAwardResult : Record
    {
        /// <summary>Award claimed.</summary>
        public ushort wLivelyIndex;
        public int nResultCode;
        public string szDescribeString = "";

        protected override void Layout(Fields f)
        {
            f.UInt16(ref wLivelyIndex);
            f.Int32(ref nResultCode);
            f.Text(ref szDescribeString, 128);
        }
    }

    /// <summary>201/830: redeems a gift key typed by the player.</summary>
    public sealed class CMD_GP_GiftKeyExchange : Record
    {
        public uint dwUserID;
        /// <summary>The key as typed, cut to 20 units.</summary>
        public string szGiftKey = "";

        protected override void Layout(Fields f)
        {
            f.UInt32(ref dwUserID);
            f.Text(ref szGiftKey, 20);
        }
    }

    /// <summary>201/831: claims the registration gift of a new player.</summary>
    public sealed class CMD_GP_GiveResiterGift : Record
    {
        public uint dwUserID;
        public string szPassword = "";

        protected override void Layout(Fields f)
        {
            f.UInt32(ref dwUserID);
            f.Text(ref szPassword, 33);
        }
    }

    /// <summary>201/832: result of 831.</summary>
    public sealed class CMD_GP_GiveResiterGiftResult : Record
    {
        public uint dwResultCode;
        public ushort wAwardCount;
        public ushort[] wGoodsID = new ushort[10];
        public int[] nGoodsCount = new int[10];
        public string szDescribeString = "";

        protected override void Layout(Fields f)
        {
            f.UInt32(ref dwResultCode);
            f.UInt16(ref wAwardCount);
            f.Numbers<ushort>(wGoodsID);
            f.Numbers<int>(nGoodsCount);
            f.Text(ref szDescribeString, 128);
        }
    }

    /// <summary>201/833: asks for the records of the luck-treasure activity.</summary>
    public sealed class CMD_GP_LuckTreasureRecord : Record
    {
        public uint dwUserID;

        protected override void Layout(Fields f) => f.UInt32(ref dwUserID);
    }

    /// <summary>201/834: records of the luck treasure.</summary>
    public sealed class CMD_GP_LuckTreasureRecordResult : Record
    {
        /// <summary>1 everyone's wins, 2 the player's bets.</summary>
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

    public sealed class tagLuckTreasureRecord : Record
    {
        public tagGoodsInfo GoodsInfo = new();
        /// <summary>Draw cycle.</summary>
        public string szCycleInfo = "";
        public string szTime = "";

        protected override void Layout(Fields f)
        {
            f.Record(GoodsInfo);
            f.Text(ref szCycleInfo, 30);
            f.Text(ref szTime, 22);
        }
    }

    public sealed class tagMyLuckTreasureRecord : Record
    {
        public ushort wBetTimes;
        /// <summary>Draw cycle.</summary>
        public string szCycleInfo = "";
        public string szTime = "";

        protected override void Layout(Fields f)
        {
            f.UInt16(ref wBetTimes);
            f.Text(ref szCycleInfo, 30);
            f.Text(ref szTime, 22);
        }
    }

    /// <summary>201/837: asks for the cannon shop.</summary>
    public sealed class CMD_GP_LoadCannonShop : Record
    {
        public uint dwUserID;
        public string szPassword = "";

        protected override void Layout(Fields f)
        {
            f.UInt32(ref dwUserID);
            f.Text(ref szPassword, 33);
        }
    }

    /// <summary>201/838: the cannon shop.</summary>
    public sealed class CMD_GP_CannonShopResult : Record
    {
        public uint dwResultCode;
        /// <summary>Bit mask of the special cannons the player owns.</summary>
        public long i64CannonData;
        public ushort wCannonCount;
        public tagCannonInfo[] CannonInfo = [];

        protected override void Layout(Fields f)
        {
            f.UInt32(ref dwResultCode);
            f.Int64(ref i64CannonData);
            f.Count(ref wCannonCount, CannonInfo.Length);
            f.Records(ref CannonInfo, wCannonCount);
        }
    }

    /// <summary>201/839: names the player's referrer.</summary>
    public sealed class CMD_GP_SetRecommed : Record
    {
        public uint dwUserID;
        /// <summary>The referrer's id given by the caller.</summary>
        public uint dwRecommedKey;

        protected override void Layout(Fields f)
        {
            f.UInt32(ref dwUserID);
            f.UInt32(ref dwRecommedKey);
        }
    }

    /// <summary>201/840: result of 839.</summary>
    public sealed class CMD_GP_SetRecommedResult : Record
    {
        public uint dwResultCode;
        /// <summary>Referrer id.</summary>
        public uint dwRecommedKey;
        public ushort wGoodsCount;
        public tagGoodsInfo[] GoodsInfo = Array<tagGoodsInfo>(5);
        public string szDescribeString = "";

        protected override void Layout(Fields f)
        {
            f.UInt32(ref dwResultCode);
            f.UInt32(ref dwRecommedKey);
            f.UInt16(ref wGoodsCount);
            f.Records(GoodsInfo);
            f.Text(ref szDescribeString, 128);
        }
    }

    /// <summary>201/841: asks for the data of the match score panel.</summary>
    public sealed class CMD_GP_OpenMatch : Record
    {
        public uint dwUserID;

        protected override void Layout(Fields f) => f.UInt32(ref dwUserID);
    }

    /// <summary>201/842: the match score panel.</summary>
    public sealed class CMD_GP_OpenMatchResult : Record
    {
        public uint dwResultCode;
        public int nRemaining;
        public int nFreeTimes;
        public long i64EnterCost;
        /// <summary>The player's daily place.</summary>
        public ushort wDayTop;
        /// <summary>Daily score.</summary>
        public long i64DayScore;
        /// <summary>Weekly place.</summary>
        public ushort wWeekTop;
        public long i64WeekScore;
        /// <summary>Monthly place.</summary>
        public ushort wMonthTop;
        public long i64MonthScore;
        public string szDescribeString = "";

        protected override void Layout(Fields f)
        {
            f.UInt32(ref dwResultCode);
            f.Int32(ref nRemaining);
            f.Int32(ref nFreeTimes);
            f.Int64(ref i64EnterCost);
            f.UInt16(ref wDayTop);
            f.Int64(ref i64DayScore);
            f.UInt16(ref wWeekTop);
            f.Int64(ref i64WeekScore);
            f.UInt16(ref wMonthTop);
            f.Int64(ref i64MonthScore);
            f.Text(ref szDescribeString, 128);
        }
    }
}
