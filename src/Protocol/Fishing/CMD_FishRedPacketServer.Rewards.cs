namespace Protocol;

public static partial class CMD_FishRedPacketServer
{
    /// <summary>A bonus game has ended.</summary>
    [Packet(232, 183)]
    public sealed partial class CMD_S_SeeHappyEnd : Record
    {
        public ushort wChairID;
        public long i64AwardScore;
        public int nEndType;
    }

    /// <summary>State of the treasure search.</summary>
    [Packet(232, 178)]
    public sealed partial class CMD_S_UserAwardLotteryInfo : Record
    {
        public int nCatchAwardFishCount;
        public long m_i64CatchAwardFishScore;
        public int nAwardStartCount;
        public int[] nLuckIndex = new int[6];
        public int[] nCondition = new int[6];
        public int[,] nGoodsID = new int[6, 6];
        public int[,] nGoodsCount = new int[6, 6];
    }

    /// <summary>Content of the card that the player picked in the treasure search.</summary>
    [Packet(232, 179)]
    public sealed partial class CMD_S_UserAwardResult : Record
    {
        public int nHitIndex;
        public int nGoodID;
        public int nGoodCount;
        public byte[] nAwardPosInfo = new byte[6];
        public int nAwardStartCount;
    }

    /// <summary>Progress towards the next treasure search.</summary>
    [Packet(232, 184)]
    public sealed partial class CMD_S_ReachInfo : Record
    {
        public int nCatchCount;
        public int nReachCount;
        public long lCatchScore;
        public int nReachIndex;
    }

    /// <summary>A reward for the time that a player spends at the table.</summary>
    public sealed partial class tagOnlineTask : Record
    {
        public int nOnlineID;
        public int nTimes;
        public uint dwAwardID;
        public uint dwAwardCount;
    }

    /// <summary>All online rewards, in their order.</summary>
    [Packet(232, 174)]
    public sealed partial class CMD_S_OnlineTasks : Record
    {
        [Rest] public tagOnlineTask[] Tasks = [];
    }

    /// <summary>Online reward for which the time is running.</summary>
    [Packet(232, 180)]
    public sealed partial class CMD_S_UserOnlineTask : Record
    {
        public int nOnlineID;
        public int nStartTimer;
        public int nTimeProcess;
        /// <summary>1 when the reward can be claimed.</summary>
        public int nStatus;
        public int nVipMul;
    }

    /// <summary>An online reward was paid. The time for the next one is running.</summary>
    [Packet(232, 181)]
    public sealed partial class CMD_S_UserOnlineFinish : Record
    {
        public int nOnlineID;
        public int nNextOnlineID;
        public int nStartTimer;
        public int nTimeProcess;
        public int nStatus;
        public int nAwardID;
        public int nAward;
        public int nVipMul;
    }

    /// <summary>Task that a new player completes for a cash red packet.</summary>
    [Packet(232, 125)]
    public sealed partial class CMD_S_CashRedStatus : Record
    {
        public bool bFinish;
        public ushort wTaskTimes;
        public float fMeRedPacket;
        /// <summary>Score that the player must fire in total; the next field is the score fired so far.</summary>
        public int nAllFireMul;
        public int nFireMul;
        /// <summary>Amounts that can be drawn.</summary>
        public float[] fRedPacket = new float[5];
        /// <summary>Seconds left for the task.</summary>
        public int dtEndTime;
    }

    /// <summary>Result of drawing a cash red packet.</summary>
    [Packet(232, 126)]
    public sealed partial class CMD_S_CashRedResult : Record
    {
        /// <summary>Index of the drawn amount in <see cref="CMD_S_CashRedStatus.fRedPacket"/>.</summary>
        public int nResultIndex;
        public ushort wTaskTimes;
        public int nAllFireMul;
        public int nFireMul;
        /// <summary>Seconds left for the task.</summary>
        public int dtEndTime;
    }

    /// <summary>Result of exchanging a cash red packet.</summary>
    [Packet(232, 194)]
    public sealed partial class CMD_S_CashRedPacketExchange : Record
    {
        public int nResult;
        public double dAwardTicket;
        [Units(128)] public string szErrorDescribe = "";
    }

    /// <summary>The player has earned a red packet, or has opened one.</summary>
    [Packet(232, 151)]
    public sealed partial class CMD_S_RedPacketReach : Record
    {
        public bool bAdd;
    }

    /// <summary>Content of a red packet that the player opened.</summary>
    [Packet(232, 152)]
    public sealed partial class CMD_S_RedPacketResult : Record
    {
        public long lGold;
        public bool bFinish;
        [Units(128)] public string szMessage = "";
    }

    /// <summary>A player has opened a shell.</summary>
    [Packet(232, 169)]
    public sealed class CMD_S_OpenRedPackage : Record
    {
        public bool _isSuccess;
        public float _nRedPackage;
        public byte cbType;
        public int _nUserId;
        public ushort _wChairId;
        public long user_score;

        protected override void Layout(Fields f)
        {
            var success = _isSuccess ? (byte)1 : (byte)0;
            f.UInt8(ref success);
            _isSuccess = success == 1;
            f.Float(ref _nRedPackage);
            f.UInt8(ref cbType);
            f.Int32(ref _nUserId);
            f.UInt16(ref _wChairId);
            f.Int64(ref user_score);
        }
    }

    /// <summary>Result of the turning box in a 3D room.</summary>
    [Packet(232, 165)]
    public sealed partial class CMD_S_OpenRedPackageBox : Record
    {
        public ushort wChairID;
        public uint dwUserID;
        public tagPropItemBox[] PropItemBox = Array<tagPropItemBox>(8);
        /// <summary>Index of the prize that was won.</summary>
        public int cbIndex;
        public double dBoxValue;
    }

    /// <summary>One prize of the turning box.</summary>
    public sealed partial class tagPropItemBox : Record
    {
        public int iPropID;
        public double dPropNum;
        [Units(8)] public string szPropName = "";
    }

    /// <summary>Result of opening a torpedo box in a 2D room.</summary>
    [Packet(232, 165)]
    public sealed partial class CMD_S_OpenTorpedoBox : Record
    {
        public bool isSuccess;
        public uint dwTorpedoCount;
        public uint dwTorpedoID;
        public uint dwUserID;
    }
}
