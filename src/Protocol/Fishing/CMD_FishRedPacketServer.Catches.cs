namespace Protocol;

public static partial class CMD_FishRedPacketServer
{
    /// <summary>A player at the table has fired.</summary>
    [Packet(232, 103)]
    public sealed class CMD_S_UserFire : Record
    {
        public int[] bullet_idArray = new int[7];
        public ushort chair_id;
        public float angle;
        public int bullet_mulriple;
        public int game_mulriple;
        public int lock_fishid;
        public byte android;
        public int laserValue;
        public ushort wBulletCount;
        public byte wFireType;
        public bool bViolent;
        public bool bFireWanNeng;
        public bool bWangNengEnd;
        public ushort mFortLevel;
        public long i64CashRedPacket;
        /// <summary>Bit that stands for the special cannon; 0 for the cannon of a VIP level.</summary>
        public long i64GunType;
        public bool bScatterloa;
        /// <summary>Start of the shot. The client sets it for its own use; it isn't sent.</summary>
        public float x;
        public float y;

        protected override void Layout(Fields f)
        {
            f.Skip(4);
            f.Numbers<int>(bullet_idArray);
            f.UInt16(ref chair_id);
            f.Float(ref angle);
            f.Int32(ref bullet_mulriple);
            f.Int32(ref game_mulriple);
            f.Int32(ref lock_fishid);
            f.UInt8(ref android);
            f.Int32(ref laserValue);
            f.UInt16(ref wBulletCount);
            f.UInt8(ref wFireType);
            f.Bool(ref bViolent);
            f.Bool(ref bFireWanNeng);
            f.Bool(ref bWangNengEnd);
            f.UInt16(ref mFortLevel);
            f.Int64(ref i64CashRedPacket);
            f.Int64(ref i64GunType);
            f.Bool(ref bScatterloa);
        }
    }

    /// <summary>A player has caught a fish.</summary>
    [Packet(232, 104)]
    public sealed partial class CMD_S_CatchFish : Record
    {
        public ushort table_id;
        public ushort chair_id;
        public int fish_id;
        public int fish_kind;
        public byte bullet_ion;
        public long fish_score;
        public long user_packscore;
        public double fBoxValue;
        /// <summary>Number of the item that the fish drops.</summary>
        public int nPropertyID;
        public int nPropertyCount;
        public bool bHitLimit;
        /// <summary>Diamonds that the fish gives.</summary>
        public long fish_igot;
        public byte[] cbRandPoint = new byte[4];
        public bool bOnWanNengPao;
        public int nAwardCard;
        public int[] nLotteryIndex = new int[3];
        public byte[,] nHappyIndex = new byte[3, 4];
        public float[] nAwardScore = new float[3];
        public byte[] cbLotteryType = new byte[3];
        public long AwardFishScore;
        public int AwardFishCount;
        public int nGoodID;
        public int[] nDieFishID = new int[12];
        public long[] i64BoxFish = new long[12];
        /// <summary>Gold of the player after the catch. The next four fields are balances, too.</summary>
        public long i64UserFishScore;
        public long i64UserIngot;
        public double i64UserAwardTicket;
        public float lRedPackage;
        public long i64MatchScore;
        public long[] i64BossFishScore = new long[12];
        public int[,] nYQSMul = new int[12, 4];
        public ushort wFlowerIndex;
        public ushort wFlowerCount;
        public byte wBoxType;
        public ushort wBoxCount;
        public ushort wKeyCount;
        public byte cbLuckGemston;
        public byte cbCurrentType;
        public byte cbDice;
        public long i64AddGold;
        public ushort wAddMul;
        public byte cbNutID;
        public byte cbNutCount;
        public byte cbSugerCount;
        public long i64PigScore;
        /// <summary>Gold in the golden pig.</summary>
        public long i64PigStock;
        public long[] i64LottryFish = new long[8];
        public tagSeaFishAward SeaFishAward = new();
    }

    /// <summary>Wheels that turn when a sea boss is caught.</summary>
    public sealed partial class tagSeaFishAward : Record
    {
        public int[] iAwardValue = new int[16];
        public double[] dMulValue = new double[6];
        /// <summary>Index in <see cref="iAwardValue"/> at which the first wheel stops.</summary>
        public int iAwardIndex;
        /// <summary>Index in <see cref="dMulValue"/> at which the second wheel stops.</summary>
        public int iMulIndex;
    }

    /// <summary>A player has caught a bomb fish. The client answers with the fish that explode with it.</summary>
    [Packet(232, 107)]
    public sealed partial class CMD_S_CatchSweepFish : Record
    {
        public ushort chair_id;
        public int fish_id;
        public int fish_kind;
        public byte android;
    }

    /// <summary>Fish that a bomb fish has destroyed, and their score.</summary>
    [Packet(232, 108)]
    public sealed partial class CMD_S_CatchSweepFishResult : Record
    {
        public ushort table_id;
        public ushort chair_id;
        public int fish_id;
        public long fish_score;
        /// <summary>Number of used entries in both lists.</summary>
        [Used(nameof(catch_fish_id))] public int catch_fish_count;
        public int[] catch_fish_id = new int[300];
        public int bulletMul;
        public int fish_kind;
        public int[] catch_fish_score = new int[300];
        /// <summary>Gold of the player after the catch. The next four fields are balances, too.</summary>
        public long i64FishScore;
        public long i64Ingot;
        public double dAwardTicket;
        public float lRedPackage;
        public long i64MatchScore;
    }

    /// <summary>A torpedo has hit.</summary>
    [Packet(232, 140)]
    public sealed partial class CMD_S_UserFireTorpedo : Record
    {
        public int chairId;
        public long nTorpedoGold;
        public int nPropertyID;
        public int nUseProCount;
        public int mFishID;
        public int nFishScore;
        public int nLastTorpedoScore;
        public long i64AwardScore;
        public int nAwardFishCount;
    }
}
