namespace Protocol;

public static partial class CMD_FishRedPacketServer
{
    /// <summary>Sub 183: a bonus game ended.</summary>
    public sealed partial class CMD_S_SeeHappyEnd : Record
    {
        public ushort wChairID;
        public long i64AwardScore;
        public int nEndType;
    }

    /// <summary>Sub 178: the treasure search.</summary>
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

    /// <summary>Sub 179: what the picked card of the treasure search hid.</summary>
    public sealed partial class CMD_S_UserAwardResult : Record
    {
        public int nHitIndex;
        public int nGoodID;
        public int nGoodCount;
        public byte[] nAwardPosInfo = new byte[6];
        public int nAwardStartCount;
    }

    /// <summary>Sub 184: how far the next treasure search is.</summary>
    public sealed partial class CMD_S_ReachInfo : Record
    {
        public int nCatchCount;
        public int nReachCount;
        public long lCatchScore;
        public int nReachIndex;
    }

    /// <summary>Sub 174 is a list of these: the online rewards.</summary>
    public sealed partial class tagOnlineTask : Record
    {
        public int nOnlineID;
        public int nTimes;
        public uint dwAwardID;
        public uint dwAwardCount;
    }

    /// <summary>Sub 180: the online reward that is running.</summary>
    /// <summary>All of them, the first one first.</summary>
    public sealed partial class CMD_S_OnlineTasks : Record
    {
        [Rest] public tagOnlineTask[] Tasks = [];
    }

    public sealed partial class CMD_S_UserOnlineTask : Record
    {
        public int nOnlineID;
        public int nStartTimer;
        public int nTimeProcess;
        /// <summary>1 when the reward can be claimed.</summary>
        public int nStatus;
        public int nVipMul;
    }

    /// <summary>Sub 181: an online reward was paid, and the next one runs.</summary>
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

    /// <summary>Sub 125: the task of a new player's cash red packet.</summary>
    public sealed partial class CMD_S_CashRedStatus : Record
    {
        public bool bFinish;
        public ushort wTaskTimes;
        public float fMeRedPacket;
        /// <summary>How much the player must fire in all, and how much was fired.</summary>
        public int nAllFireMul;
        public int nFireMul;
        /// <summary>The amounts that can be drawn.</summary>
        public float[] fRedPacket = new float[5];
        /// <summary>Seconds left.</summary>
        public int dtEndTime;
    }

    /// <summary>Sub 126: the cash red packet was drawn.</summary>
    public sealed partial class CMD_S_CashRedResult : Record
    {
        /// <summary>The amount drawn, by its place in <see cref="CMD_S_CashRedStatus.fRedPacket"/>.</summary>
        public int nResultIndex;
        public ushort wTaskTimes;
        public int nAllFireMul;
        public int nFireMul;
        /// <summary>Seconds left.</summary>
        public int dtEndTime;
    }

    /// <summary>Sub 194: the answer to its exchange.</summary>
    public sealed partial class CMD_S_CashRedPacketExchange : Record
    {
        public int nResult;
        public double dAwardTicket;
        [Units(128)] public string szErrorDescribe = "";
    }

    /// <summary>Sub 151: the player earned a red packet, or used one up.</summary>
    public sealed partial class CMD_S_RedPacketReach : Record
    {
        public bool bAdd;
    }

    /// <summary>Sub 152: what the red packet held.</summary>
    public sealed partial class CMD_S_RedPacketResult : Record
    {
        public long lGold;
        public bool bFinish;
        [Units(128)] public string szMessage = "";
    }

    /// <summary>Sub 169: a player opened a shell.</summary>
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

    /// <summary>Sub 165 in a 3D room: the turning box stopped.</summary>
    public sealed partial class CMD_S_OpenRedPackageBox : Record
    {
        public ushort wChairID;
        public uint dwUserID;
        public tagPropItemBox[] PropItemBox = Array<tagPropItemBox>(8);
        /// <summary>Where the box stopped.</summary>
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

    /// <summary>Sub 165 in a 2D room: a torpedo box was opened.</summary>
    public sealed partial class CMD_S_OpenTorpedoBox : Record
    {
        public bool isSuccess;
        public uint dwTorpedoCount;
        public uint dwTorpedoID;
        public uint dwUserID;
    }
}
