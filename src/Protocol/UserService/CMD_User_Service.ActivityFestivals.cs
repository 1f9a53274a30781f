namespace Protocol;

/// <summary>What the festival activities show.</summary>
public static partial class CMD_User_Service
{
    public sealed class tagLuckTorInfo : Record
    {
        public ushort[] wIndexID = new ushort[14];
        /// <summary>Prize of each slot.</summary>
        public tagGoodsInfo[] GoodsInfo = Array<tagGoodsInfo>(14);
        public int[] nProbabily = new int[14];
        public tagLuckTorTask LuckTorTask = new();
        public uint dwPropID;
        /// <summary>A count of that item.</summary>
        public uint dwPropNum;
        public tagTopLuckTorInfo TopLuckTorInfo = new();
        public tagLuckTorMyRecord LuckTorMyRecord = new();

        protected override void Layout(Fields f)
        {
            f.Numbers<ushort>(wIndexID);
            f.Records(GoodsInfo);
            f.Numbers<int>(nProbabily);
            f.Record(LuckTorTask);
            f.UInt32(ref dwPropID);
            f.UInt32(ref dwPropNum);
            f.Record(TopLuckTorInfo);
            f.Record(LuckTorMyRecord);
        }
    }

    public sealed class tagLuckTorTask : Record
    {
        public ushort[] wIndexID = new ushort[3];
        public ushort[] wTaskPro = new ushort[3];
        /// <summary>Reward of each task.</summary>
        public tagGoodsInfo[] GoodsInfo = Array<tagGoodsInfo>(3);

        protected override void Layout(Fields f)
        {
            f.Numbers<ushort>(wIndexID);
            f.Numbers<ushort>(wTaskPro);
            f.Records(GoodsInfo);
        }
    }

    public sealed class tagTopLuckTorInfo : Record
    {
        /// <summary>How many of the 20 rows are meaningful.</summary>
        public ushort wTopCount;
        public string[] szNickName = Texts(20);
        /// <summary>20 counts, one 32-bit read each.</summary>
        public int[] nLuckTorCount = new int[20];

        protected override void Layout(Fields f)
        {
            f.UInt16(ref wTopCount);
            f.Texts(szNickName, 32);
            f.Numbers<int>(nLuckTorCount);
        }
    }

    public sealed class tagLuckTorMyRecord : Record
    {
        /// <summary>The player's place.</summary>
        public ushort wMyTopNum;
        /// <summary>The player's count.</summary>
        public int nMyLuckTorCout;

        protected override void Layout(Fields f)
        {
            f.UInt16(ref wMyTopNum);
            f.Int32(ref nMyLuckTorCout);
        }
    }

    public sealed class tagLuckTreasureCycle : Record
    {
        public string szCycleInfo = "";
        public long i64LutteryDrawTime;
        public ushort wItemCount;
        public tagLuckTreasureNew[] LuckTreasureNew = [];

        protected override void Layout(Fields f)
        {
            f.Text(ref szCycleInfo, 30);
            f.Int64(ref i64LutteryDrawTime);
            f.Count(ref wItemCount, LuckTreasureNew.Length);
            f.Records(ref LuckTreasureNew, wItemCount);
        }
    }

    public sealed class tagLuckTreasureNew : Record
    {
        public ushort wIndex;
        public tagGoodsInfo GoodsInfo = new();
        public ushort wFinishTimes;
        /// <summary>The player's bets.</summary>
        public ushort wMeBetTimes;
        public ushort wPro;

        protected override void Layout(Fields f)
        {
            f.UInt16(ref wIndex);
            f.Record(GoodsInfo);
            f.UInt16(ref wFinishTimes);
            f.UInt16(ref wMeBetTimes);
            f.UInt16(ref wPro);
        }
    }

    public sealed class tagActivityRecommend : Record
    {
        public long i64RecommendPool;
        public ushort wStatusValue;
        public bool bGive;
        /// <summary>Share link.</summary>
        public string szShareUrl = "";
        /// <summary>How many of the 20 top rows are meaningful.</summary>
        public ushort wTopCount;
        public tagRecommendPoolTop[] RecommendPoolTop = Array<tagRecommendPoolTop>(20);
        /// <summary>How many of the 20 echo rows are meaningful.</summary>
        public ushort wEchoCount;
        public tagRecommendEcho[] RecommendEcho = Array<tagRecommendEcho>(20);
        public ushort wTaskCount;
        public tagRecommendTask[] RecommendTasks = [];

        protected override void Layout(Fields f)
        {
            f.Int64(ref i64RecommendPool);
            f.UInt16(ref wStatusValue);
            f.Bool(ref bGive);
            f.Text(ref szShareUrl, 128);
            f.UInt16(ref wTopCount);
            f.Records(RecommendPoolTop);
            f.UInt16(ref wEchoCount);
            f.Records(RecommendEcho);
            f.Count(ref wTaskCount, RecommendTasks.Length);
            f.Records(ref RecommendTasks, wTaskCount);
        }
    }

    public sealed class tagRecommendTask : Record
    {
        public ushort wTaskIndex;
        /// <summary>Task text.</summary>
        public string szTaskDes = "";
        public ushort wTaskObject;
        public ushort wFinishCount;
        /// <summary>How many of the 5 goods are meaningful.</summary>
        public ushort wGoodsCount;
        public tagGoodsInfo[] GoodsInfo = Array<tagGoodsInfo>(5);
        /// <summary>Task state.</summary>
        public byte cbStatus;

        protected override void Layout(Fields f)
        {
            f.UInt16(ref wTaskIndex);
            f.Text(ref szTaskDes, 50);
            f.UInt16(ref wTaskObject);
            f.UInt16(ref wFinishCount);
            f.UInt16(ref wGoodsCount);
            f.Records(GoodsInfo);
            f.UInt8(ref cbStatus);
        }
    }

    public sealed class tagActivityRicePudding : Record
    {
        public ushort[] wIndex = new ushort[10];
        public string[] szRicePudding = Texts(10);
        public ushort[] wMul = new ushort[10];
        public int[] nProb = new int[10];

        protected override void Layout(Fields f)
        {
            f.Numbers<ushort>(wIndex);
            f.Texts(szRicePudding, 16);
            f.Numbers<ushort>(wMul);
            f.Numbers<int>(nProb);
        }
    }

    public sealed class tagActivityTurnOverCard : Record
    {
        public long i64Storage;
        public int[] nPayValue = new int[8];
        public int[] nAddtimes = new int[8];
        /// <summary>The player's turns.</summary>
        public int nMyTOCardTimes;
        /// <summary>The player's recharge.</summary>
        public int nMyPayValue;
        /// <summary>How many of the 13 records are meaningful.</summary>
        public ushort wMyRecordCount;
        public tagMyTOCardRecord[] TOCardRecord = Array<tagMyTOCardRecord>(13);
        public string szLastUpdateTime = "";

        protected override void Layout(Fields f)
        {
            f.Int64(ref i64Storage);
            f.Numbers<int>(nPayValue);
            f.Numbers<int>(nAddtimes);
            f.Int32(ref nMyTOCardTimes);
            f.Int32(ref nMyPayValue);
            f.UInt16(ref wMyRecordCount);
            f.Records(TOCardRecord);
            f.Text(ref szLastUpdateTime, 22);
        }
    }

    public sealed class tagMyTOCardRecord : Record
    {
        public ushort wTOIndex;
        public tagGoodsInfo GoodsInfo = new();

        protected override void Layout(Fields f)
        {
            f.UInt16(ref wTOIndex);
            f.Record(GoodsInfo);
        }
    }

    public sealed class tagActivityMarbles : Record
    {
        public long i64Storage;
        public long[,] i64GoldCount = new long[3, 11];
        public byte[,] cbStorage = new byte[3, 11];
        public int[,] nProb = new int[3, 11];
        /// <summary>Two packs.</summary>
        public tagPropertyGift[] PropertyGift = Array<tagPropertyGift>(2);
        public string szLastUpdateTime = "";

        protected override void Layout(Fields f)
        {
            f.Int64(ref i64Storage);
            f.Numbers(i64GoldCount);
            f.Numbers(cbStorage);
            f.Numbers(nProb);
            f.Records(PropertyGift);
            f.Text(ref szLastUpdateTime, 22);
        }
    }

    public sealed class tagActivityRechargeTop : Record
    {
        /// <summary>The player's recharge.</summary>
        public int nMyPayValue;
        /// <summary>The player's place.</summary>
        public ushort wRankID;
        /// <summary>Recharge needed to enter the list.</summary>
        public int nTopThreshold;
        /// <summary>Award state.</summary>
        public byte cbGive;
        public int nTopInfoCount;
        public tagRechargeTopInfo[] RechargeTopInfo = [];

        protected override void Layout(Fields f)
        {
            f.Int32(ref nMyPayValue);
            f.UInt16(ref wRankID);
            f.Int32(ref nTopThreshold);
            f.UInt8(ref cbGive);
            f.Count(ref nTopInfoCount, RechargeTopInfo.Length);
            f.Records(ref RechargeTopInfo, nTopInfoCount);
        }
    }

    public sealed class tagRechargeTopInfo : Record
    {
        /// <summary>Place.</summary>
        public ushort wRankID;
        /// <summary>VIP level.</summary>
        public ushort wMemberOrder;
        public string szNickName = "";
        /// <summary>Avatar reference.</summary>
        public string szUserIcon = "";
        /// <summary>Recharge.</summary>
        public int nPayValue;
        /// <summary>How many of the 5 goods are meaningful.</summary>
        public ushort wItemCount;
        public tagGoodsInfo[] GoodsInfo = Array<tagGoodsInfo>(5);
        /// <summary>The equipment award is a fragment.</summary>
        public byte cbFragment;
        /// <summary>Kind of equipment award.</summary>
        public byte cbEquipType;
        /// <summary>Equipment id value.</summary>
        public long i64EquipValue;
        /// <summary>Days the equipment is valid.</summary>
        public ushort wValidDay;
        public long i64CannonValue;
        public int nVipCannonValue;
        public long i64WingValue;

        protected override void Layout(Fields f)
        {
            f.UInt16(ref wRankID);
            f.UInt16(ref wMemberOrder);
            f.Text(ref szNickName, 32);
            f.Text(ref szUserIcon, 256);
            f.Int32(ref nPayValue);
            f.UInt16(ref wItemCount);
            f.Records(GoodsInfo);
            f.UInt8(ref cbFragment);
            f.UInt8(ref cbEquipType);
            f.Int64(ref i64EquipValue);
            f.UInt16(ref wValidDay);
            f.Int64(ref i64CannonValue);
            f.Int32(ref nVipCannonValue);
            f.Int64(ref i64WingValue);
        }
    }

    public sealed class tagActivityRoseChange : Record
    {
        public int nMyRoseCount;
        public tagRoseChangeInfo[] RoeseChangeInfo = Array<tagRoseChangeInfo>(10);

        protected override void Layout(Fields f)
        {
            f.Int32(ref nMyRoseCount);
            f.Records(RoeseChangeInfo);
        }
    }

    public sealed class tagRoseChangeInfo : Record
    {
        /// <summary>Exchange id.</summary>
        public ushort wChangeID;
        /// <summary>Roses needed.</summary>
        public ushort wRoseCount;
        /// <summary>How many of the 5 goods are meaningful.</summary>
        public ushort wItemCount;
        public tagGoodsInfo[] GoodsInfo = Array<tagGoodsInfo>(5);

        protected override void Layout(Fields f)
        {
            f.UInt16(ref wChangeID);
            f.UInt16(ref wRoseCount);
            f.UInt16(ref wItemCount);
            f.Records(GoodsInfo);
        }
    }

    public sealed class tagActivityMidAutumn : Record
    {
        public long i64MoonCakeCount;
        public long i64CardCount;
        public int[] nNutFruitCount = new int[7];
        public tagMakeMoonCake[] MakeMoonCake = Array<tagMakeMoonCake>(5);
        public tagMoonCakeChange[] MoonCakeChange = Array<tagMoonCakeChange>(7);
        public tagMidAutumnTree MidAutumnTree = new();

        protected override void Layout(Fields f)
        {
            f.Int64(ref i64MoonCakeCount);
            f.Int64(ref i64CardCount);
            f.Numbers<int>(nNutFruitCount);
            f.Records(MakeMoonCake);
            f.Records(MoonCakeChange);
            f.Record(MidAutumnTree);
        }
    }

    public sealed class tagMakeMoonCake : Record
    {
        public int[] nUseGood = new int[7];
        public ushort wAwardCount;
        public tagGoodsInfo[] GoodsInfo = Array<tagGoodsInfo>(2);
        public ushort wChangeCount;

        protected override void Layout(Fields f)
        {
            f.Numbers<int>(nUseGood);
            f.UInt16(ref wAwardCount);
            f.Records(GoodsInfo);
            f.UInt16(ref wChangeCount);
        }
    }

    public sealed class tagMidAutumnTree : Record
    {
        public ushort[] wIndex = new ushort[11];
        public ushort[] wGoodsID = new ushort[11];
        public long[] i64MinCount = new long[11];
        public long[] i64MidCount = new long[11];
        public long[] i64MaxCount = new long[11];
        public int[] nProp = new int[11];

        protected override void Layout(Fields f)
        {
            f.Numbers<ushort>(wIndex);
            f.Numbers<ushort>(wGoodsID);
            f.Numbers<long>(i64MinCount);
            f.Numbers<long>(i64MidCount);
            f.Numbers<long>(i64MaxCount);
            f.Numbers<int>(nProp);
        }
    }

    public sealed class tagActivityBunting : Record
    {
        /// <summary>The player's draws.</summary>
        public int nMyLottryTimes;
        /// <summary>Pack id.</summary>
        public int nGiftID;
        /// <summary>Pack price.</summary>
        public int nPayPrice;
        /// <summary>Pack content.</summary>
        public tagGoodsInfo GoodsInfo = new();
        public int nLuckNumber;
        public int nLuckIndex;
        public int nMaxIndex;
        /// <summary>Gold award.</summary>
        public long i64AwardGoods;
        /// <summary>Gold award on the lucky number.</summary>
        public long i64SmallAwardGoods;

        protected override void Layout(Fields f)
        {
            f.Int32(ref nMyLottryTimes);
            f.Int32(ref nGiftID);
            f.Int32(ref nPayPrice);
            f.Record(GoodsInfo);
            f.Int32(ref nLuckNumber);
            f.Int32(ref nLuckIndex);
            f.Int32(ref nMaxIndex);
            f.Int64(ref i64AwardGoods);
            f.Int64(ref i64SmallAwardGoods);
        }
    }

    public sealed class tagAllSaintsInfo : Record
    {
        public tagAllSaintsUser AllSaintsUser = new();
        /// <summary>One pack.</summary>
        public tagWalfareGift WalfareGift = new();
        public tagAllSaintsBoss[] AllSaintsBoss = Array<tagAllSaintsBoss>(5);
        public tagAllSaintsAttack[] AllSaintsAttack = Array<tagAllSaintsAttack>(5);

        protected override void Layout(Fields f)
        {
            f.Record(AllSaintsUser);
            f.Record(WalfareGift);
            f.Records(AllSaintsBoss);
            f.Records(AllSaintsAttack);
        }
    }

    public sealed class tagAllSaintsUser : Record
    {
        public int nPropCount;
        public ushort wCurrentLvl;
        public ushort wCurrentBossHP;
        public int nCurrentUse;

        protected override void Layout(Fields f)
        {
            f.Int32(ref nPropCount);
            f.UInt16(ref wCurrentLvl);
            f.UInt16(ref wCurrentBossHP);
            f.Int32(ref nCurrentUse);
        }
    }

    public sealed class tagAllSaintsBoss : Record
    {
        public ushort wLvlID;
        /// <summary>How many of the 5 goods are meaningful.</summary>
        public ushort wGoodsCount;
        public tagGoodsInfo[] GoodsInfo = Array<tagGoodsInfo>(5);
        public ushort wBossHP;
        public ushort wMinAtkHP;
        public ushort wMaxAtkHP;
        public ushort wAtkUseAdd;
        public ushort wBaseAtkUse;

        protected override void Layout(Fields f)
        {
            f.UInt16(ref wLvlID);
            f.UInt16(ref wGoodsCount);
            f.Records(GoodsInfo);
            f.UInt16(ref wBossHP);
            f.UInt16(ref wMinAtkHP);
            f.UInt16(ref wMaxAtkHP);
            f.UInt16(ref wAtkUseAdd);
            f.UInt16(ref wBaseAtkUse);
        }
    }

    public sealed class tagAllSaintsAttack : Record
    {
        public ushort wLvlID;
        /// <summary>How many of the 10 goods per list are meaningful.</summary>
        public ushort wGoodsCount;
        public tagGoodsInfo[] MinGoodsInfo = Array<tagGoodsInfo>(10);
        public tagGoodsInfo[] MidGoodsInfo = Array<tagGoodsInfo>(10);
        public tagGoodsInfo[] MaxGoodsInfo = Array<tagGoodsInfo>(10);
        public int[] nGoodProbabily = new int[10];

        protected override void Layout(Fields f)
        {
            f.UInt16(ref wLvlID);
            f.UInt16(ref wGoodsCount);
            f.Records(MinGoodsInfo);
            f.Records(MidGoodsInfo);
            f.Records(MaxGoodsInfo);
            f.Numbers<int>(nGoodProbabily);
        }
    }

    public sealed class tagOnlinePrensentInfo : Record
    {
        public string szStartTime = "";
        public string szEndTime = "";
        public byte[] cbAwardType = new byte[2];
        public byte[] cbGiveStatus = new byte[2];
        public string[] szDescription = Texts(2);
        /// <summary>Two rows of 5, row by row.</summary>
        public tagGoodsInfo[,] GoodsInfo = Array<tagGoodsInfo>(2, 5);

        protected override void Layout(Fields f)
        {
            f.Text(ref szStartTime, 22);
            f.Text(ref szEndTime, 22);
            f.Numbers<byte>(cbAwardType);
            f.Numbers<byte>(cbGiveStatus);
            f.Texts(szDescription, 64);
            f.Records(GoodsInfo);
        }
    }

    /// <summary>One line of the recommenders' pool.</summary>
    public sealed class tagRecommendPoolTop : Record
    {
        public ushort wMemberOrder;
        public string szNickName = "";
        public long i64RecommendPool;

        protected override void Layout(Fields f)
        {
            f.UInt16(ref wMemberOrder);
            f.Text(ref szNickName, 32);
            f.Int64(ref i64RecommendPool);
        }
    }

    /// <summary>One reward that a recommender received.</summary>
    public sealed class tagRecommendEcho : Record
    {
        public ushort wMemberOrder;
        public string szNickName = "";
        public long i64ReciveValue;

        protected override void Layout(Fields f)
        {
            f.UInt16(ref wMemberOrder);
            f.Text(ref szNickName, 32);
            f.Int64(ref i64ReciveValue);
        }
    }

    /// <summary>What a moon cake buys.</summary>
    public sealed class tagMoonCakeChange : Record
    {
        public tagGoodsInfo GoodsInfo = new();
        public tagEquipInfo EquipInfo = new();
        public int nChangePrice;
        public ushort wChangeCount;

        protected override void Layout(Fields f)
        {
            f.Record(GoodsInfo);
            f.Record(EquipInfo);
            f.Int32(ref nChangePrice);
            f.UInt16(ref wChangeCount);
        }
    }
}
