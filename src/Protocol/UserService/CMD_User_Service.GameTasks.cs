namespace Protocol;

/// <summary>Hall service (main 201): gold fish, game tasks, month cards and lottery tickets.</summary>
public static partial class CMD_User_Service
{
    /// <summary>Asks whether the gold-fish reward can be claimed.</summary>
    [Packet(201, 604, "SUB_GP_QUERY_GOLD_FISH_INFO")]
    public sealed partial class CMD_GP_QueryGoldFishInfo : Record
    {
        public uint dwUserID;
        [Units(33)] public string szLogonPass = "";
    }

    /// <summary>State of the gold-fish reward.</summary>
    [Packet(201, 605, "SUB_GP_GOLD_FISH_INFO_RESULT")]
    public sealed partial class CMD_GP_GoldFishInfoResult : Record
    {
        public long lGodFishScore;
        public uint dwMinCash;
        public bool HavePay;
    }

    /// <summary>Claims the gold-fish reward.</summary>
    [Packet(201, 606, "SUB_GP_RECEIVE_GOLD_FISH")]
    public sealed partial class CMD_GP_ReceiveGoldFish : Record
    {
        public uint dwUserID;
        [Units(33)] public string szLogonPass = "";
    }

    /// <summary>Result of <see cref="CMD_GP_ReceiveGoldFish"/>.</summary>
    [Packet(201, 607, "SUB_GP_RECEIVE_GOLD_FISH_RESULT")]
    public sealed partial class CMD_GP_ReceiveGoldFishResult : Record
    {
        /// <summary>Gold of the player after the claim.</summary>
        public long lScore;
        [Units(128)] public string szDescribeString = "";
    }

    /// <summary>Asks for the tasks of one task group.</summary>
    [Packet(201, 608, "SUB_GP_QUERY_TASK_GAME_INFO")]
    public sealed partial class CMD_GP_QueryGameTaskInfo : Record
    {
        public uint dwUserID;
        public uint dwGroupID;
    }

    /// <summary>Tasks of one task group.</summary>
    [Packet(201, 609, "SUB_GP_TASK_GAME_INFO_RESULT")]
    public sealed partial class CMD_GP_GameTaskInfoResult : Record
    {
        public uint dwTaskCount;
        [Units(101)] public string strGroupDescription = "";
        public tagGameTaskItem[] GameTaskItem = Array<tagGameTaskItem>(20);
    }

    /// <summary>A task with its progress and its award.</summary>
    public sealed class tagGameTaskItem : Record
    {
        private static readonly int[] GoodsInOrder = [0, 2, 100, 101, 102, 103, 104, 105];

        public uint dwTaskID;
        public uint dwTaskPropertyID;
        public long lTaskStandard;
        public long lTaskPropress;
        /// <summary>Goods that the task gives, with their number. The packet has room for eight kinds.</summary>
        public Dictionary<int, long> awards = [];
        public int nTaskStatus;

        protected override void Layout(Fields f)
        {
            f.UInt32(ref dwTaskID);
            f.UInt32(ref dwTaskPropertyID);
            f.Int64(ref lTaskStandard);
            f.Int64(ref lTaskPropress);
            foreach (var goods in GoodsInOrder)
            {
                var count = awards.GetValueOrDefault(goods);
                f.Int64(ref count);
                if (count > 0) awards[goods] = count;
            }
            f.Int32(ref nTaskStatus);
        }
    }

    /// <summary>Claims the award of one task.</summary>
    [Packet(201, 610, "SUB_GP_RECEIVE_TASK_GAME_AWARD")]
    public sealed partial class CMD_GP_ReceiveGameTaskAward : Record
    {
        public uint dwUserID;
        public uint dwGroupID;
        public uint dwTaskID;
    }

    /// <summary>Result of <see cref="CMD_GP_ReceiveGameTaskAward"/>.</summary>
    [Packet(201, 611, "SUB_GP_RECEIVE_TASK_GAME_AWARD_RESULT")]
    public sealed partial class CMD_GP_ReceiveGameTaskAwardResult : Record
    {
        public bool bSuccess;
        [Units(128)] public string szDescribeString = "";
    }

    /// <summary>All groups of game tasks.</summary>
    [Packet(201, 613, "SUB_GP_TASK_GROUP_INFO_RESULT")]
    public sealed partial class CMD_GP_GroupTaskInfoResult : Record
    {
        public uint dwGroupCount;
        public tagGroupTaskItem[] GroupTaskItem = Array<tagGroupTaskItem>(20);
    }

    /// <summary>A group of game tasks.</summary>
    public sealed partial class tagGroupTaskItem : Record
    {
        public uint dwGroupID;
    }

    /// <summary>Asks for the state of the kickback box.</summary>
    [Packet(201, 614, "SUB_GP_QUERY_KICKBACK_BOX_INFO")]
    public sealed partial class CMD_GP_QueryKickbackInfo : Record
    {
        public uint dwUserID;
    }

    /// <summary>State of the kickback box.</summary>
    [Packet(201, 615, "SUB_GP_KICKBACK_BOX_INFO_RESULT")]
    public sealed partial class CMD_GP_KickbackInfoResult : Record
    {
        public long lKickBackPropress;
        public long lKickBackStandard;
    }

    /// <summary>Opens the kickback box.</summary>
    [Packet(201, 616, "SUB_GP_RECEIVE_KICKBACK_BOX")]
    public sealed partial class CMD_GP_ReceiveKickback : Record
    {
        public uint dwUserID;
    }

    /// <summary>Result of <see cref="CMD_GP_ReceiveKickback"/>.</summary>
    [Packet(201, 617, "SUB_GP_RECEIVE_KICKBACK_BOX_RESULT")]
    public sealed partial class CMD_GP_ReceiveKickbackResult : Record
    {
        public bool bSuccess;
        [Units(128)] public string szDescribeString = "";
    }

    /// <summary>Asks for the month cards of one scene.</summary>
    [Packet(201, 618, "SUB_GP_QUERY_MONTH_CARD_INFO")]
    public sealed partial class CMD_GP_QueryMonthCardInfo : Record
    {
        public uint dwUserID;
        public int nScene;
    }

    /// <summary>Month cards on offer, and whether the player has them.</summary>
    [Packet(201, 619, "CMD_GP_MonthCardInfoResult")]
    public sealed partial class CMD_GP_MonthCardInfoResult : Record
    {
        public uint dwCardCount;
        [Counted(nameof(dwCardCount))] public tagMonthCardItem[] MonthCardItem = [];
    }

    /// <summary>A month card, which gives an award each day.</summary>
    public sealed partial class tagMonthCardItem : Record
    {
        public uint dwCardID;
        public float fPrice;
        public uint dwVaildDate;
        public uint dwCardStatus;
        public long lProperty_Score_Single;
        /// <summary>Goods that the card gives, as text.</summary>
        [Units(100)] public string szGoods = "";
    }

    /// <summary>Claims today's award of one month card.</summary>
    [Packet(201, 620, "SUB_GP_RECEIVE_MONTH_CARD")]
    public sealed partial class CMD_GP_ReceiveMonthCard : Record
    {
        public uint dwUserID;
        [Units(33)] public string szLogonPass = "";
        public uint dwCardID;
    }

    /// <summary>Result of <see cref="CMD_GP_ReceiveMonthCard"/>.</summary>
    [Packet(201, 621, "CMD_GP_ReceiveMonthCardResult")]
    public sealed partial class CMD_GP_ReceiveMonthCardResult : Record
    {
        /// <summary>Gold awarded.</summary>
        public long lProperty_Score_Repeat;
        /// <summary>Number of freeze items (110) awarded.</summary>
        public uint dwProperty_BT_Repeat;
        /// <summary>Number of calls for a fish (111) awarded.</summary>
        public uint dwProperty_ZH_Repeat;
        [Units(128)] public string szDescribeString = "";
    }

    /// <summary>Packs that upgrade a cannon.</summary>
    [Packet(201, 631)]
    public sealed partial class CMD_GP_CannonUpgradeResult : Record
    {
        public int Count;
        [Counted(nameof(Count))] public tagWalfareGift[] Gift = [];
    }

    /// <summary>Asks for a part of the ticket lottery.</summary>
    [Packet(201, 700, "SUB_GP_LOTTERY_TICKET")]
    public sealed partial class CMD_GP_LotteryTick : Record
    {
        public uint dwUserID;
        [Units(33)] public string szPassword = "";
        /// <summary>Wanted part: 0 the pool and its prizes, 1 the player's tickets, 2 the last winners.</summary>
        public byte cbTypeID;
    }

    /// <summary>A part of the ticket lottery. After a failure, the packet ends with the reason.</summary>
    [Packet(201, 701, "CMD_GP_LotteryTickResult")]
    public sealed class CMD_GP_LotteryTickResult : Record
    {
        /// <summary>Sent part: 0 the pool and its prizes, 1 the player's tickets, 2 the last winners.</summary>
        public byte cbTypeID;
        /// <summary>Reason for a failure, otherwise empty.</summary>
        public string szDescribeString = "";

        public tagRechargeStorage? tagRechargeStorage;
        public tagRechargeAwardInfo? tagRechargeAwardInfo;
        public int UserLotteryCount;
        public tagUserLotteryNumber[] UserLotteryNumber = [];
        public int iRechargeCount;
        public string szRecordDate = "";
        public tagRechargeWinning[] RechargeWinning = [];

        protected override void Layout(Fields f)
        {
            f.UInt8(ref cbTypeID);
            f.Text(ref szDescribeString, 128);
            if (szDescribeString.Length > 0) return;
            switch (cbTypeID)
            {
                case 0:
                    f.Record(ref tagRechargeStorage);
                    f.Record(ref tagRechargeAwardInfo);
                    break;
                case 1:
                    f.Count(ref UserLotteryCount, UserLotteryNumber.Length);
                    f.Records(ref UserLotteryNumber, UserLotteryCount);
                    break;
                case 2:
                    f.Count(ref iRechargeCount, RechargeWinning.Length);
                    f.Text(ref szRecordDate, 10);
                    f.Records(ref RechargeWinning, iRechargeCount);
                    break;
            }
        }
    }

    /// <summary>Prize pool of the ticket lottery.</summary>
    public sealed partial class tagRechargeStorage : Record
    {
        public long i64Storage;
        /// <summary>Time left until the draw.</summary>
        public long i64UpdateTimes;
    }

    /// <summary>The five ranks of prizes.</summary>
    public sealed partial class tagRechargeAwardInfo : Record
    {
        /// <summary>Place of each rank.</summary>
        public ushort[] wTopIndex = new ushort[5];
        /// <summary>Name of each rank.</summary>
        [Units(16)] public string[] szRankName = Texts(5);
        public ushort[] wRanCount = new ushort[5];
        /// <summary>Whether each rank is paid from the pool.</summary>
        public bool[] bStorage = new bool[5];
        /// <summary>Goods that each rank wins.</summary>
        public tagGoodsInfo[,] GoodsInfo = Array<tagGoodsInfo>(5, 2);
    }

    /// <summary>One ticket of the player.</summary>
    public sealed partial class tagUserLotteryNumber : Record
    {
        [Units(15)] public string szPeriods = "";
        public byte cbStatus;
        [Units(9)] public string szFindNumber = "";
        public long lAwardScore;
        public ushort wAwardProID;
        public ushort wProCount;
    }

    /// <summary>One winner of the ticket lottery.</summary>
    public sealed partial class tagRechargeWinning : Record
    {
        public ushort wRankID;
        /// <summary>VIP level.</summary>
        public ushort wMemberOrder;
        [Units(32)] public string szNickName = "";
        public uint wFindCount;
        [Units(9)] public string szFindNumber = "";
        public long lAwardScore;
        public ushort wAwardProID;
        public ushort wProCount;
    }
}
