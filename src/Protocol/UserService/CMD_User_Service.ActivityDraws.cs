namespace Protocol;

/// <summary>What the draw and task activities show.</summary>
public static partial class CMD_User_Service
{
    public sealed class tagTulongInfo : Record
    {
        public long i64Storage;
        public int[] nIndex = new int[36];
        public int[] nGoodID = new int[36];
        public int[] nGoodCount = new int[36];
        public int[] nProbability = new int[36];
        public tagPropertyGift[] PropertyGift = Array<tagPropertyGift>(2);
        /// <summary>Time of the last pool update.</summary>
        public string szLastUpdateTime = "";

        protected override void Layout(Fields f)
        {
            f.Int64(ref i64Storage);
            f.Numbers<int>(nIndex);
            f.Numbers<int>(nGoodID);
            f.Numbers<int>(nGoodCount);
            f.Numbers<int>(nProbability);
            f.Records(PropertyGift);
            f.Text(ref szLastUpdateTime, 22);
        }
    }

    public sealed class tagLotteryMammon : Record
    {
        public long i64Storage;
        public int[] nMammonID = new int[6];
        public int[] nMammonMul = new int[6];
        public int[] nMammonPro = new int[6];
        public tagPropertyGift[] PropertyGift = Array<tagPropertyGift>(2);
        public string szLastUpdateTime = "";

        protected override void Layout(Fields f)
        {
            f.Int64(ref i64Storage);
            f.Numbers<int>(nMammonID);
            f.Numbers<int>(nMammonMul);
            f.Numbers<int>(nMammonPro);
            f.Records(PropertyGift);
            f.Text(ref szLastUpdateTime, 22);
        }
    }

    /// <summary>Activity 6.</summary>
    public sealed class tagNewYearDinner : Record
    {
        public long i64Storage;
        public int[] nLeftMul = new int[5];
        public int[] nRightMul = new int[5];
        public int[] nLeftPro = new int[5];
        public int[] nRightPro = new int[5];
        public tagPropertyGift[] PropertyGift = Array<tagPropertyGift>(2);

        protected override void Layout(Fields f)
        {
            f.Int64(ref i64Storage);
            f.Numbers<int>(nLeftMul);
            f.Numbers<int>(nRightMul);
            f.Numbers<int>(nLeftPro);
            f.Numbers<int>(nRightPro);
            f.Records(PropertyGift);
        }
    }

    public sealed class tagSeaMining : Record
    {
        public long i64Storage;
        public int[] nIndex = new int[12];
        public int[] nGoodID = new int[12];
        public int[] nGoodCount = new int[12];
        public int[] nProbabily = new int[12];
        public tagPropertyGift[] PropertyGift = Array<tagPropertyGift>(2);
        public string szLastUpdateTime = "";

        protected override void Layout(Fields f)
        {
            f.Int64(ref i64Storage);
            f.Numbers<int>(nIndex);
            f.Numbers<int>(nGoodID);
            f.Numbers<int>(nGoodCount);
            f.Numbers<int>(nProbabily);
            f.Records(PropertyGift);
            f.Text(ref szLastUpdateTime, 22);
        }
    }

    /// <summary>Activity 8.</summary>
    public sealed class tagBaoDaShengXiao : Record
    {
        public ushort[] wAnimalID = new ushort[12];
        public ushort[] wMinMul = new ushort[12];
        public ushort[] wMaxMul = new ushort[12];
        public int[] nShowPro = new int[12];
        public ushort[] wProIndex = new ushort[12];
        public tagPropertyGift[] PropertyGift = Array<tagPropertyGift>(2);

        protected override void Layout(Fields f)
        {
            f.Numbers<ushort>(wAnimalID);
            f.Numbers<ushort>(wMinMul);
            f.Numbers<ushort>(wMaxMul);
            f.Numbers<int>(nShowPro);
            f.Numbers<ushort>(wProIndex);
            f.Records(PropertyGift);
        }
    }

    public sealed class tagShenMiLongDan : Record
    {
        public int[] nIndex = new int[3];
        public int[,] nGoodID = new int[3, 7];
        public int[,] nGoodCount = new int[3, 7];
        public int[,] nProbabily = new int[3, 7];
        public int[] nCash = new int[3];

        protected override void Layout(Fields f)
        {
            f.Numbers<int>(nIndex);
            f.Numbers(nGoodID);
            f.Numbers(nGoodCount);
            f.Numbers(nProbabily);
            f.Numbers<int>(nCash);
        }
    }

    /// <summary>Activity 7: a grid of packs, three goods each.</summary>
    public sealed class tagActivePayGift : Record
    {
        /// <summary>Pack id.</summary>
        public int[,] nGiftID = new int[5, 2];
        /// <summary>First goods id.</summary>
        public ushort[,] nGoodID1 = new ushort[5, 2];
        /// <summary>First goods count.</summary>
        public int[,] nGoodCount1 = new int[5, 2];
        public ushort[,] nGoodID2 = new ushort[5, 2];
        public int[,] nGoodCount2 = new int[5, 2];
        public ushort[,] nGoodID3 = new ushort[5, 2];
        public int[,] nGoodCount3 = new int[5, 2];
        public int[,] nPayPrice = new int[5, 2];
        public long i64UpdateTimes;

        protected override void Layout(Fields f)
        {
            f.Numbers(nGiftID);
            f.Numbers(nGoodID1);
            f.Numbers(nGoodCount1);
            f.Numbers(nGoodID2);
            f.Numbers(nGoodCount2);
            f.Numbers(nGoodID3);
            f.Numbers(nGoodCount3);
            f.Numbers(nPayPrice);
            f.Int64(ref i64UpdateTimes);
        }
    }

    public sealed class tagActiveZhaoHuanLongZhu : Record
    {
        public int[] nIndex = new int[6];
        public string[] szTypeName = Texts(7);
        public int[] nTypeMul = new int[6];
        public int[] nProbabily = new int[6];

        protected override void Layout(Fields f)
        {
            f.Numbers<int>(nIndex);
            f.Texts(szTypeName, 32);
            f.Numbers<int>(nTypeMul);
            f.Numbers<int>(nProbabily);
        }
    }

    public sealed class tagSeaBeastInfo : Record
    {
        public int[] nIndex = new int[5];
        public int[] nProbabily = new int[5];
        public int[,] nSamePro = new int[5, 5];
        public int[] nSameValues = new int[5];
        public int[] nAnimalValues = new int[5];

        protected override void Layout(Fields f)
        {
            f.Numbers<int>(nIndex);
            f.Numbers<int>(nProbabily);
            f.Numbers(nSamePro);
            f.Numbers<int>(nSameValues);
            f.Numbers<int>(nAnimalValues);
        }
    }

    public sealed class tagTreasureTaskInfo : Record
    {
        public int[] nIndex = new int[5];
        public string[] szDescription = Texts(5);
        public int[] nTaskObject = new int[5];
        public long i64UpdateTimes;

        protected override void Layout(Fields f)
        {
            f.Numbers<int>(nIndex);
            f.Texts(szDescription, 50);
            f.Numbers<int>(nTaskObject);
            f.Int64(ref i64UpdateTimes);
        }
    }

    public sealed class tagGunLevelUpAward : Record
    {
        public int[] nRewardID = new int[5];
        public int[] nGunMul = new int[5];
        public string[] szRewardInfo = Texts(5);

        protected override void Layout(Fields f)
        {
            f.Numbers<int>(nRewardID);
            f.Numbers<int>(nGunMul);
            f.Texts(szRewardInfo, 50);
        }
    }

    public sealed class tagUserLevelUpAward : Record
    {
        public int[] nRewardID = new int[21];
        public uint[] nUserLevel = new uint[21];
        public uint[] nAwardGood = new uint[21];

        protected override void Layout(Fields f)
        {
            f.Numbers<int>(nRewardID);
            f.Numbers<uint>(nUserLevel);
            f.Numbers<uint>(nAwardGood);
        }
    }

    public sealed class tagActivePayCredit : Record
    {
        public int[] nIndex = new int[14];
        public int[] wTaskValue = new int[14];
        public tagGoodsInfo[,] GoodsInfo = Array<tagGoodsInfo>(14, 10);
        public byte[] cbGiveStatus = new byte[14];
        public long i64CurrentPayCredit;

        protected override void Layout(Fields f)
        {
            f.Numbers<int>(nIndex);
            f.Numbers<int>(wTaskValue);
            f.Records(GoodsInfo);
            f.Numbers<byte>(cbGiveStatus);
            f.Int64(ref i64CurrentPayCredit);
        }
    }

    /// <summary>Activity 10: prizes and their weights.</summary>
    public sealed class tagVipLotteryInfo : Record
    {
        public int[] nIndex = new int[10];
        public int[] nGoodID = new int[10];
        public int[] nGoodCount = new int[10];
        public int[] nProbabily = new int[10];

        protected override void Layout(Fields f)
        {
            f.Numbers<int>(nIndex);
            f.Numbers<int>(nGoodID);
            f.Numbers<int>(nGoodCount);
            f.Numbers<int>(nProbabily);
        }
    }

    /// <summary>Activity 15: prizes and their weights.</summary>
    public sealed class tagActiveLuckLotter : Record
    {
        public int[] nIndex = new int[14];
        public ushort[] nGoodID = new ushort[14];
        public int[] nGoodCount = new int[14];
        public int[] nProbabily = new int[14];

        protected override void Layout(Fields f)
        {
            f.Numbers<int>(nIndex);
            f.Numbers<ushort>(nGoodID);
            f.Numbers<int>(nGoodCount);
            f.Numbers<int>(nProbabily);
        }
    }

    /// <summary>Activity 17: prizes and their weights.</summary>
    public sealed class tagActiveGashapon : Record
    {
        public int[] nIndex = new int[20];
        public ushort[] nGoodID = new ushort[20];
        public int[] nGoodCount = new int[20];
        public int[] nProbabily = new int[20];

        protected override void Layout(Fields f)
        {
            f.Numbers<int>(nIndex);
            f.Numbers<ushort>(nGoodID);
            f.Numbers<int>(nGoodCount);
            f.Numbers<int>(nProbabily);
        }
    }

    /// <summary>Activity 20: prizes and their weights.</summary>
    public sealed class tagActiveZhaoHuanDragon : Record
    {
        public int[] nIndex = new int[16];
        public ushort[] nGoodID = new ushort[16];
        public int[] nGoodCount = new int[16];
        public int[] nProbabily = new int[16];

        protected override void Layout(Fields f)
        {
            f.Numbers<int>(nIndex);
            f.Numbers<ushort>(nGoodID);
            f.Numbers<int>(nGoodCount);
            f.Numbers<int>(nProbabily);
        }
    }

    /// <summary>Activity 19: ranges of numbers and their weights.</summary>
    public sealed class tagActiveLuckNumber : Record
    {
        public int[] nIndex = new int[14];
        public int[] nMinNum = new int[14];
        public int[] nMaxNum = new int[14];
        public int[] nProbabily = new int[14];

        protected override void Layout(Fields f)
        {
            f.Numbers<int>(nIndex);
            f.Numbers<int>(nMinNum);
            f.Numbers<int>(nMaxNum);
            f.Numbers<int>(nProbabily);
        }
    }
}
