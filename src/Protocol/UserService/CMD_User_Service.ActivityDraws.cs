/*
 * Holds the player's state for the draw, task and level activities, as plain data with no logic of
 * its own. CMD_GP_SendActivityUserInfo.Layout reads wActivityID, and its switch passes the one
 * matching record to Fields; the fields for other ids are left untouched, so callers must choose
 * by id and expect null elsewhere. Most tables are stored as parallel arrays, where one position
 * across the arrays describes one entry. Their lengths are set by the initializers and, unlike the
 * counted lists of the activity messages, no field tells how many entries are used.
 */
namespace Protocol;

/// <summary>Hall service (main 201): states of the draw and task activities.</summary>
public static partial class CMD_User_Service
{
    public sealed partial class tagTulongInfo : Record
    {
        public long i64Storage;
        /// <summary>
        /// Selected by activity id 1. Position i runs through the four arrays together, from 0 to
        /// 35, so sorting or filtering one array alone would pair goods with the wrong counts and
        /// weights.
        /// </summary>
        public int[] nIndex = new int[36];
        public int[] nGoodID = new int[36];
        public int[] nGoodCount = new int[36];
        public int[] nProbability = new int[36];
        public tagPropertyGift[] PropertyGift = Array<tagPropertyGift>(2);
        /// <summary>Time of the last pool update.</summary>
        [Units(22)] public string szLastUpdateTime = "";
    }

    public sealed partial class tagLotteryMammon : Record
    {
        public long i64Storage;
        /// <summary>
        /// Selected by activity id 5. The three arrays share positions 0 to 5.
        /// </summary>
        public int[] nMammonID = new int[6];
        public int[] nMammonMul = new int[6];
        public int[] nMammonPro = new int[6];
        public tagPropertyGift[] PropertyGift = Array<tagPropertyGift>(2);
        [Units(22)] public string szLastUpdateTime = "";
    }

    /// <summary>Activity 6, the family dinner.</summary>
    public sealed partial class tagNewYearDinner : Record
    {
        public long i64Storage;
        /// <summary>
        /// Two separate tables of five entries: nLeftMul[i] belongs with nLeftPro[i], and
        /// nRightMul[i] with nRightPro[i].
        /// </summary>
        public int[] nLeftMul = new int[5];
        public int[] nRightMul = new int[5];
        public int[] nLeftPro = new int[5];
        public int[] nRightPro = new int[5];
        public tagPropertyGift[] PropertyGift = Array<tagPropertyGift>(2);
    }

    public sealed partial class tagSeaMining : Record
    {
        public long i64Storage;
        /// <summary>
        /// Selected by activity id 9. It has the same shape as tagTulongInfo, but with 12 positions
        /// instead of 36, so loops should take their bound from the array.
        /// </summary>
        public int[] nIndex = new int[12];
        public int[] nGoodID = new int[12];
        public int[] nGoodCount = new int[12];
        public int[] nProbabily = new int[12];
        public tagPropertyGift[] PropertyGift = Array<tagPropertyGift>(2);
        [Units(22)] public string szLastUpdateTime = "";
    }

    /// <summary>Activity 8, the zodiac.</summary>
    public sealed partial class tagBaoDaShengXiao : Record
    {
        public ushort[] wAnimalID = new ushort[12];
        /// <summary>
        /// Lower bound for the animal at the same position; wMaxMul holds the upper one.
        /// </summary>
        public ushort[] wMinMul = new ushort[12];
        public ushort[] wMaxMul = new ushort[12];
        public int[] nShowPro = new int[12];
        public ushort[] wProIndex = new ushort[12];
        public tagPropertyGift[] PropertyGift = Array<tagPropertyGift>(2);
    }

    public sealed partial class tagShenMiLongDan : Record
    {
        public int[] nIndex = new int[3];
        /// <summary>
        /// Selected by activity id 3. The first subscript is the position in nIndex and nCash, the
        /// second one of seven goods, which gives 3 * 7 = 21 goods in all. Length returns 21 here,
        /// so nested loops need GetLength(0) and GetLength(1).
        /// </summary>
        public int[,] nGoodID = new int[3, 7];
        public int[,] nGoodCount = new int[3, 7];
        public int[,] nProbabily = new int[3, 7];
        public int[] nCash = new int[3];
    }

    /// <summary>Activity 7: a grid of packs, three goods each.</summary>
    public sealed partial class tagActivePayGift : Record
    {
        /// <summary>Ids of the packs.</summary>
        public int[,] nGiftID = new int[5, 2];
        /// <summary>First item of each pack.</summary>
        public ushort[,] nGoodID1 = new ushort[5, 2];
        /// <summary>Number of the first item in each pack.</summary>
        public int[,] nGoodCount1 = new int[5, 2];
        /// <summary>
        /// Second item of the pack at the same two subscripts. The pack nGiftID[4, 1], for example,
        /// consists of nGoodID1[4, 1], nGoodID2[4, 1] and nGoodID3[4, 1], with its price in
        /// nPayPrice[4, 1].
        /// </summary>
        public ushort[,] nGoodID2 = new ushort[5, 2];
        public int[,] nGoodCount2 = new int[5, 2];
        public ushort[,] nGoodID3 = new ushort[5, 2];
        public int[,] nGoodCount3 = new int[5, 2];
        public int[,] nPayPrice = new int[5, 2];
        public long i64UpdateTimes;
    }

    public sealed partial class tagActiveZhaoHuanLongZhu : Record
    {
        public int[] nIndex = new int[6];
        /// <summary>
        /// Selected by activity id 18. This array has seven texts while its neighbours have six
        /// numbers, so a loop bounded by its length would run past the end of the others at
        /// position 6.
        /// </summary>
        [Units(32)] public string[] szTypeName = Texts(7);
        public int[] nTypeMul = new int[6];
        public int[] nProbabily = new int[6];
    }

    public sealed partial class tagSeaBeastInfo : Record
    {
        public int[] nIndex = new int[5];
        public int[] nProbabily = new int[5];
        /// <summary>
        /// Selected by activity id 14. This is a 5 by 5 table of 25 values, unlike the single rows
        /// of five around it.
        /// </summary>
        public int[,] nSamePro = new int[5, 5];
        public int[] nSameValues = new int[5];
        public int[] nAnimalValues = new int[5];
    }

    public sealed partial class tagTreasureTaskInfo : Record
    {
        public int[] nIndex = new int[5];
        /// <summary>
        /// Selected by activity id 11. The text at position i describes the task whose target is
        /// nTaskObject[i].
        /// </summary>
        [Units(50)] public string[] szDescription = Texts(5);
        public int[] nTaskObject = new int[5];
        public long i64UpdateTimes;
    }

    public sealed partial class tagGunLevelUpAward : Record
    {
        /// <summary>
        /// Selected by activity id 12. Five rewards, with number, multiplier and text at the same
        /// position.
        /// </summary>
        public int[] nRewardID = new int[5];
        public int[] nGunMul = new int[5];
        [Units(50)] public string[] szRewardInfo = Texts(5);
    }

    public sealed partial class tagUserLevelUpAward : Record
    {
        /// <summary>
        /// Selected by activity id 13. The 21 positions link a reward number to its level and its
        /// goods.
        /// </summary>
        public int[] nRewardID = new int[21];
        public uint[] nUserLevel = new uint[21];
        public uint[] nAwardGood = new uint[21];
    }

    public sealed partial class tagActivePayCredit : Record
    {
        public int[] nIndex = new int[14];
        public int[] wTaskValue = new int[14];
        /// <summary>
        /// Selected by activity id 22. The first subscript is the task, as in wTaskValue and
        /// cbGiveStatus; the second runs over ten goods for it, so there are 140 entries.
        /// </summary>
        public tagGoodsInfo[,] GoodsInfo = Array<tagGoodsInfo>(14, 10);
        public byte[] cbGiveStatus = new byte[14];
        public long i64CurrentPayCredit;
    }

    /// <summary>Activity 10, the wheel for nobles: prizes and their weights.</summary>
    public sealed partial class tagVipLotteryInfo : Record
    {
        public int[] nIndex = new int[10];
        public int[] nGoodID = new int[10];
        public int[] nGoodCount = new int[10];
        public int[] nProbabily = new int[10];
    }

    /// <summary>Activity 15, the light board: prizes and their weights.</summary>
    public sealed partial class tagActiveLuckLotter : Record
    {
        public int[] nIndex = new int[14];
        /// <summary>
        /// An array of ushort, whereas tagVipLotteryInfo uses int for the same column, so code
        /// shared by both wheels can't take one array type.
        /// </summary>
        public ushort[] nGoodID = new ushort[14];
        public int[] nGoodCount = new int[14];
        public int[] nProbabily = new int[14];
    }

    /// <summary>Activity 17, the capsules: prizes and their weights.</summary>
    public sealed partial class tagActiveGashapon : Record
    {
        public int[] nIndex = new int[20];
        public ushort[] nGoodID = new ushort[20];
        public int[] nGoodCount = new int[20];
        public int[] nProbabily = new int[20];
    }

    /// <summary>Activity 20, the blessings: prizes and their weights.</summary>
    public sealed partial class tagActiveZhaoHuanDragon : Record
    {
        public int[] nIndex = new int[16];
        public ushort[] nGoodID = new ushort[16];
        public int[] nGoodCount = new int[16];
        public int[] nProbabily = new int[16];
    }

    /// <summary>Activity 19, the lucky number: ranges of numbers and their weights.</summary>
    public sealed partial class tagActiveLuckNumber : Record
    {
        public int[] nIndex = new int[14];
        /// <summary>
        /// Start of the number range at this position; nMaxNum[i] ends it and nProbabily[i] is its
        /// weight, so the three must be read with the same i.
        /// </summary>
        public int[] nMinNum = new int[14];
        public int[] nMaxNum = new int[14];
        public int[] nProbabily = new int[14];
    }
}
