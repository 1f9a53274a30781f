namespace Protocol;

/// <summary>Hall service (main 201): states of the festival activities.</summary>
public static partial class CMD_User_Service
{
    public sealed partial class tagLuckTorInfo : Record
    {
        public ushort[] wIndexID = new ushort[14];
        /// <summary>Prize of each slot.</summary>
        public tagGoodsInfo[] GoodsInfo = Array<tagGoodsInfo>(14);
        public int[] nProbabily = new int[14];
        public tagLuckTorTask LuckTorTask = new();
        public uint dwPropID;
        public uint dwPropNum;
        public tagTopLuckTorInfo TopLuckTorInfo = new();
        public tagLuckTorMyRecord LuckTorMyRecord = new();
    }

    public sealed partial class tagLuckTorTask : Record
    {
        public ushort[] wIndexID = new ushort[3];
        public ushort[] wTaskPro = new ushort[3];
        /// <summary>Reward of each task.</summary>
        public tagGoodsInfo[] GoodsInfo = Array<tagGoodsInfo>(3);
    }

    public sealed partial class tagTopLuckTorInfo : Record
    {
        /// <summary>Number of players in the list, at most 20.</summary>
        public ushort wTopCount;
        [Units(32)] public string[] szNickName = Texts(20);
        public int[] nLuckTorCount = new int[20];
    }

    public sealed partial class tagLuckTorMyRecord : Record
    {
        /// <summary>Place of the player in the ranking.</summary>
        public ushort wMyTopNum;
        public int nMyLuckTorCout;
    }

    public sealed partial class tagLuckTreasureCycle : Record
    {
        [Units(30)] public string szCycleInfo = "";
        public long i64LutteryDrawTime;
        public ushort wItemCount;
        [Counted(nameof(wItemCount))] public tagLuckTreasureNew[] LuckTreasureNew = [];
    }

    public sealed partial class tagLuckTreasureNew : Record
    {
        public ushort wIndex;
        public tagGoodsInfo GoodsInfo = new();
        public ushort wFinishTimes;
        /// <summary>Number of bets that the player has placed.</summary>
        public ushort wMeBetTimes;
        public ushort wPro;
    }

    public sealed partial class tagActivityRecommend : Record
    {
        public long i64RecommendPool;
        public ushort wStatusValue;
        public bool bGive;
        /// <summary>Link that players share to recommend the game.</summary>
        [Units(128)] public string szShareUrl = "";
        /// <summary>Number of used entries in <see cref="RecommendPoolTop"/>.</summary>
        public ushort wTopCount;
        public tagRecommendPoolTop[] RecommendPoolTop = Array<tagRecommendPoolTop>(20);
        /// <summary>Number of used entries in <see cref="RecommendEcho"/>.</summary>
        public ushort wEchoCount;
        public tagRecommendEcho[] RecommendEcho = Array<tagRecommendEcho>(20);
        public ushort wTaskCount;
        [Counted(nameof(wTaskCount))] public tagRecommendTask[] RecommendTasks = [];
    }

    public sealed partial class tagRecommendTask : Record
    {
        public ushort wTaskIndex;
        [Units(50)] public string szTaskDes = "";
        public ushort wTaskObject;
        public ushort wFinishCount;
        /// <summary>Number of used entries in <see cref="GoodsInfo"/>.</summary>
        public ushort wGoodsCount;
        public tagGoodsInfo[] GoodsInfo = Array<tagGoodsInfo>(5);
        public byte cbStatus;
    }

    public sealed partial class tagActivityRicePudding : Record
    {
        public ushort[] wIndex = new ushort[10];
        [Units(16)] public string[] szRicePudding = Texts(10);
        public ushort[] wMul = new ushort[10];
        public int[] nProb = new int[10];
    }

    public sealed partial class tagActivityTurnOverCard : Record
    {
        public long i64Storage;
        public int[] nPayValue = new int[8];
        public int[] nAddtimes = new int[8];
        /// <summary>Number of cards that the player may still turn over.</summary>
        public int nMyTOCardTimes;
        /// <summary>Amount that the player has recharged.</summary>
        public int nMyPayValue;
        /// <summary>Number of used entries in <see cref="TOCardRecord"/>.</summary>
        public ushort wMyRecordCount;
        public tagMyTOCardRecord[] TOCardRecord = Array<tagMyTOCardRecord>(13);
        [Units(22)] public string szLastUpdateTime = "";
    }

    public sealed partial class tagMyTOCardRecord : Record
    {
        public ushort wTOIndex;
        public tagGoodsInfo GoodsInfo = new();
    }

    public sealed partial class tagActivityMarbles : Record
    {
        public long i64Storage;
        public long[,] i64GoldCount = new long[3, 11];
        public byte[,] cbStorage = new byte[3, 11];
        public int[,] nProb = new int[3, 11];
        public tagPropertyGift[] PropertyGift = Array<tagPropertyGift>(2);
        [Units(22)] public string szLastUpdateTime = "";
    }

    public sealed partial class tagActivityRechargeTop : Record
    {
        /// <summary>Amount that the player has recharged.</summary>
        public int nMyPayValue;
        /// <summary>Place of the player in the ranking.</summary>
        public ushort wRankID;
        /// <summary>Amount to recharge for a place in the ranking.</summary>
        public int nTopThreshold;
        /// <summary>State of the player's award.</summary>
        public byte cbGive;
        public int nTopInfoCount;
        [Counted(nameof(nTopInfoCount))] public tagRechargeTopInfo[] RechargeTopInfo = [];
    }

    public sealed partial class tagRechargeTopInfo : Record
    {
        /// <summary>Place in the ranking.</summary>
        public ushort wRankID;
        /// <summary>VIP level.</summary>
        public ushort wMemberOrder;
        [Units(32)] public string szNickName = "";
        /// <summary>Address of the player's picture.</summary>
        [Units(256)] public string szUserIcon = "";
        /// <summary>Amount recharged.</summary>
        public int nPayValue;
        /// <summary>Number of used entries in <see cref="GoodsInfo"/>.</summary>
        public ushort wItemCount;
        public tagGoodsInfo[] GoodsInfo = Array<tagGoodsInfo>(5);
        /// <summary>1 if the award is only a fragment of the equipment.</summary>
        public byte cbFragment;
        /// <summary>Kind of the equipment that is awarded.</summary>
        public byte cbEquipType;
        /// <summary>Bit that stands for the cannon or wing.</summary>
        public long i64EquipValue;
        /// <summary>Days for which the equipment can be used.</summary>
        public ushort wValidDay;
        public long i64CannonValue;
        public int nVipCannonValue;
        public long i64WingValue;
    }

    public sealed partial class tagActivityRoseChange : Record
    {
        public int nMyRoseCount;
        public tagRoseChangeInfo[] RoeseChangeInfo = Array<tagRoseChangeInfo>(10);
    }

    public sealed partial class tagRoseChangeInfo : Record
    {
        public ushort wChangeID;
        /// <summary>Roses needed.</summary>
        public ushort wRoseCount;
        /// <summary>Number of used entries in <see cref="GoodsInfo"/>.</summary>
        public ushort wItemCount;
        public tagGoodsInfo[] GoodsInfo = Array<tagGoodsInfo>(5);
    }

    public sealed partial class tagActivityMidAutumn : Record
    {
        public long i64MoonCakeCount;
        public long i64CardCount;
        public int[] nNutFruitCount = new int[7];
        public tagMakeMoonCake[] MakeMoonCake = Array<tagMakeMoonCake>(5);
        public tagMoonCakeChange[] MoonCakeChange = Array<tagMoonCakeChange>(7);
        public tagMidAutumnTree MidAutumnTree = new();
    }

    public sealed partial class tagMakeMoonCake : Record
    {
        public int[] nUseGood = new int[7];
        public ushort wAwardCount;
        public tagGoodsInfo[] GoodsInfo = Array<tagGoodsInfo>(2);
        public ushort wChangeCount;
    }

    public sealed partial class tagMidAutumnTree : Record
    {
        public ushort[] wIndex = new ushort[11];
        public ushort[] wGoodsID = new ushort[11];
        public long[] i64MinCount = new long[11];
        public long[] i64MidCount = new long[11];
        public long[] i64MaxCount = new long[11];
        public int[] nProp = new int[11];
    }

    public sealed partial class tagActivityBunting : Record
    {
        /// <summary>Number of draws that the player has left.</summary>
        public int nMyLottryTimes;
        public int nGiftID;
        /// <summary>Price of the pack.</summary>
        public int nPayPrice;
        /// <summary>Content of the pack.</summary>
        public tagGoodsInfo GoodsInfo = new();
        public int nLuckNumber;
        public int nLuckIndex;
        public int nMaxIndex;
        /// <summary>Gold that a draw gives.</summary>
        public long i64AwardGoods;
        /// <summary>Gold that the lucky number gives.</summary>
        public long i64SmallAwardGoods;
    }

    public sealed partial class tagAllSaintsInfo : Record
    {
        public tagAllSaintsUser AllSaintsUser = new();
        public tagWalfareGift WalfareGift = new();
        public tagAllSaintsBoss[] AllSaintsBoss = Array<tagAllSaintsBoss>(5);
        public tagAllSaintsAttack[] AllSaintsAttack = Array<tagAllSaintsAttack>(5);
    }

    public sealed partial class tagAllSaintsUser : Record
    {
        public int nPropCount;
        public ushort wCurrentLvl;
        public ushort wCurrentBossHP;
        public int nCurrentUse;
    }

    public sealed partial class tagAllSaintsBoss : Record
    {
        public ushort wLvlID;
        /// <summary>Number of used entries in <see cref="GoodsInfo"/>.</summary>
        public ushort wGoodsCount;
        public tagGoodsInfo[] GoodsInfo = Array<tagGoodsInfo>(5);
        public ushort wBossHP;
        public ushort wMinAtkHP;
        public ushort wMaxAtkHP;
        public ushort wAtkUseAdd;
        public ushort wBaseAtkUse;
    }

    public sealed partial class tagAllSaintsAttack : Record
    {
        public ushort wLvlID;
        /// <summary>Number of used entries in each of the three lists.</summary>
        public ushort wGoodsCount;
        public tagGoodsInfo[] MinGoodsInfo = Array<tagGoodsInfo>(10);
        public tagGoodsInfo[] MidGoodsInfo = Array<tagGoodsInfo>(10);
        public tagGoodsInfo[] MaxGoodsInfo = Array<tagGoodsInfo>(10);
        public int[] nGoodProbabily = new int[10];
    }

    public sealed partial class tagOnlinePrensentInfo : Record
    {
        [Units(22)] public string szStartTime = "";
        [Units(22)] public string szEndTime = "";
        public byte[] cbAwardType = new byte[2];
        public byte[] cbGiveStatus = new byte[2];
        [Units(64)] public string[] szDescription = Texts(2);
        /// <summary>Five items for each of the two awards.</summary>
        public tagGoodsInfo[,] GoodsInfo = Array<tagGoodsInfo>(2, 5);
    }

    /// <summary>One player in the ranking of recommenders.</summary>
    public sealed partial class tagRecommendPoolTop : Record
    {
        public ushort wMemberOrder;
        [Units(32)] public string szNickName = "";
        public long i64RecommendPool;
    }

    /// <summary>One reward that a recommender received.</summary>
    public sealed partial class tagRecommendEcho : Record
    {
        public ushort wMemberOrder;
        [Units(32)] public string szNickName = "";
        public long i64ReciveValue;
    }

    /// <summary>An offer that players buy with moon cakes.</summary>
    public sealed partial class tagMoonCakeChange : Record
    {
        public tagGoodsInfo GoodsInfo = new();
        public tagEquipInfo EquipInfo = new();
        public int nChangePrice;
        public ushort wChangeCount;
    }
}
