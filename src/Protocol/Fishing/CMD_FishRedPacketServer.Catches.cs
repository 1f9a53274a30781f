namespace Protocol;

public static partial class CMD_FishRedPacketServer
{
    /// <summary>Sub 103: someone at the table fired.</summary>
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
        /// <summary>The special cannon's bit; 0 for the cannon of the VIP level.</summary>
        public long i64GunType;
        public bool bScatterloa;
        /// <summary>Where the shot starts, for those who show it; not sent.</summary>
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

    /// <summary>Sub 104: a fish was caught, and all that it brings.</summary>
    public sealed class CMD_S_CatchFish : Record
    {
        public ushort table_id;
        public ushort chair_id;
        public int fish_id;
        public int fish_kind;
        public byte bullet_ion;
        public long fish_score;
        public long user_packscore;
        public double fBoxValue;
        /// <summary>An item that the fish drops.</summary>
        public int nPropertyID;
        public int nPropertyCount;
        public bool bHitLimit;
        /// <summary>Diamonds that the fish brings.</summary>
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
        /// <summary>What the catcher owns after the catch, from here on.</summary>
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
        /// <summary>What the golden pig holds.</summary>
        public long i64PigStock;
        public long[] i64LottryFish = new long[8];
        public tagSeaFishAward SeaFishAward = new();

        protected override void Layout(Fields f)
        {
            f.UInt16(ref table_id);
            f.UInt16(ref chair_id);
            f.Int32(ref fish_id);
            f.Int32(ref fish_kind);
            f.UInt8(ref bullet_ion);
            f.Int64(ref fish_score);
            f.Int64(ref user_packscore);
            f.Double(ref fBoxValue);
            f.Int32(ref nPropertyID);
            f.Int32(ref nPropertyCount);
            f.Bool(ref bHitLimit);
            f.Int64(ref fish_igot);
            f.Numbers<byte>(cbRandPoint);
            f.Bool(ref bOnWanNengPao);
            f.Int32(ref nAwardCard);
            f.Numbers<int>(nLotteryIndex);
            f.Numbers(nHappyIndex);
            f.Numbers<float>(nAwardScore);
            f.Numbers<byte>(cbLotteryType);
            f.Int64(ref AwardFishScore);
            f.Int32(ref AwardFishCount);
            f.Int32(ref nGoodID);
            f.Numbers<int>(nDieFishID);
            f.Numbers<long>(i64BoxFish);
            f.Int64(ref i64UserFishScore);
            f.Int64(ref i64UserIngot);
            f.Double(ref i64UserAwardTicket);
            f.Float(ref lRedPackage);
            f.Int64(ref i64MatchScore);
            f.Numbers<long>(i64BossFishScore);
            f.Numbers(nYQSMul);
            f.UInt16(ref wFlowerIndex);
            f.UInt16(ref wFlowerCount);
            f.UInt8(ref wBoxType);
            f.UInt16(ref wBoxCount);
            f.UInt16(ref wKeyCount);
            f.UInt8(ref cbLuckGemston);
            f.UInt8(ref cbCurrentType);
            f.UInt8(ref cbDice);
            f.Int64(ref i64AddGold);
            f.UInt16(ref wAddMul);
            f.UInt8(ref cbNutID);
            f.UInt8(ref cbNutCount);
            f.UInt8(ref cbSugerCount);
            f.Int64(ref i64PigScore);
            f.Int64(ref i64PigStock);
            f.Numbers<long>(i64LottryFish);
            f.Record(SeaFishAward);
        }
    }

    /// <summary>The wheels that a caught sea boss spins.</summary>
    public sealed class tagSeaFishAward : Record
    {
        public int[] iAwardValue = new int[16];
        public double[] dMulValue = new double[6];
        /// <summary>Where the first wheel stops in <see cref="iAwardValue"/>.</summary>
        public int iAwardIndex;
        /// <summary>Where the second wheel stops in <see cref="dMulValue"/>.</summary>
        public int iMulIndex;

        protected override void Layout(Fields f)
        {
            f.Numbers<int>(iAwardValue);
            f.Numbers<double>(dMulValue);
            f.Int32(ref iAwardIndex);
            f.Int32(ref iMulIndex);
        }
    }

    /// <summary>Sub 107: a bomb fish was caught; the client answers with the fish it takes along.</summary>
    public sealed class CMD_S_CatchSweepFish : Record
    {
        public ushort chair_id;
        public int fish_id;
        public int fish_kind;
        public byte android;

        protected override void Layout(Fields f)
        {
            f.UInt16(ref chair_id);
            f.Int32(ref fish_id);
            f.Int32(ref fish_kind);
            f.UInt8(ref android);
        }
    }

    /// <summary>Sub 108: what the bomb fish took along.</summary>
    public sealed class CMD_S_CatchSweepFishResult : Record
    {
        public ushort table_id;
        public ushort chair_id;
        public int fish_id;
        public long fish_score;
        /// <summary>How many entries of both lists count.</summary>
        public int catch_fish_count;
        public int[] catch_fish_id = new int[300];
        public int bulletMul;
        public int fish_kind;
        public int[] catch_fish_score = new int[300];
        /// <summary>What the catcher owns after that, from here on.</summary>
        public long i64FishScore;
        public long i64Ingot;
        public double dAwardTicket;
        public float lRedPackage;
        public long i64MatchScore;

        protected override void Layout(Fields f)
        {
            f.UInt16(ref table_id);
            f.UInt16(ref chair_id);
            f.Int32(ref fish_id);
            f.Int64(ref fish_score);
            f.Used(ref catch_fish_count, 300);
            f.Numbers<int>(catch_fish_id);
            f.Int32(ref bulletMul);
            f.Int32(ref fish_kind);
            f.Numbers<int>(catch_fish_score);
            f.Int64(ref i64FishScore);
            f.Int64(ref i64Ingot);
            f.Double(ref dAwardTicket);
            f.Float(ref lRedPackage);
            f.Int64(ref i64MatchScore);
        }
    }

    /// <summary>Sub 140: a torpedo hit.</summary>
    public sealed class CMD_S_UserFireTorpedo : Record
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

        protected override void Layout(Fields f)
        {
            f.Int32(ref chairId);
            f.Int64(ref nTorpedoGold);
            f.Int32(ref nPropertyID);
            f.Int32(ref nUseProCount);
            f.Int32(ref mFishID);
            f.Int32(ref nFishScore);
            f.Int32(ref nLastTorpedoScore);
            f.Int64(ref i64AwardScore);
            f.Int32(ref nAwardFishCount);
        }
    }
}
