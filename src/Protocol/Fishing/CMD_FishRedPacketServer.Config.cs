using System.Runtime.InteropServices;

namespace Protocol;

/// <summary>Packets from the server of a fishing table (main 232), for the 2D and the 3D game.</summary>
public static partial class CMD_FishRedPacketServer
{
    /// <summary>Rules of the table: cannon multiples, fish and collection games.</summary>
    [Packet(232, 100)]
    public sealed class CMD_S_GameConfig : Record
    {
        public int exchange_ratio_userscore;
        public int min_bullet_multiple;
        public int max_bullet_multiple;
        public int def_bullet_multiple;
        public int bullet_number;
        /// <summary>Multiples that a cannon can have at this table.</summary>
        public int[] bullet_multiple = new int[27];
        public int[] bullet_avatar = new int[27];
        public int def_canSize;
        public int[] cannon_Size = new int[27];
        public int game_multiple_number;
        public int[] game_multiple = new int[10];
        /// <summary>Lowest VIP level for each room multiple.</summary>
        public int[] memberOrder = new int[10];
        /// <summary>Value of each kind of fish, as a multiple of the shot's cost.</summary>
        public double[] fish_multiple = new double[94];
        /// <summary>Speed of each kind of fish.</summary>
        public int[] fish_speed = new int[94];
        public bool bPiranha;
        public bool bSmallPiranha;
        public double[] dFishMaxMultiple = new double[94];
        public int[] fish_show = new int[94];
        public int nFreeAutoTime;
        /// <summary>Kind of the room; 2 has bosses.</summary>
        public int nGameType;
        public string[] szTaunt = Texts(8);
        public long i64MatchScore;
        /// <summary>Number of the background picture.</summary>
        public byte cbSceneIndex;
        /// <summary>For each torpedo: goods id, price in jade, and 1 if it is on offer.</summary>
        public int[,] nChangeJade = new int[5, 3];
        /// <summary>Collection game of the table: 1 flowers, 2 boxes, 3 luck gems, 4 the dice board.</summary>
        public byte cbSmallGameType;
        public tagFlowerChange[] FlowerChange = Array<tagFlowerChange>(9);
        /// <summary>Three kinds of boxes, and the keys.</summary>
        public tagBoxInfo[] BoxInfos = Array<tagBoxInfo>(4);
        public tagLuckGemston[] LuckGemstons = Array<tagLuckGemston>(9);
        public tagDiceConfig DiceConfig = new();
        /// <summary>Number of flowers that the player has, by suit.</summary>
        public int[] nUserFlower = new int[5];
        /// <summary>Number of boxes that the player has, by kind, and the number of keys.</summary>
        public ushort[] wBoxAndKey = new ushort[4];
        /// <summary>Luck gems that the player has.</summary>
        public byte[] cbGemston = new byte[5];
        public ushort[] wDiceInfo = new ushort[2];
        public byte cbCurrentCardType;
        public byte cbLuckyBagType;
        public string szLuckBagTime = "";
        public byte cbPigWinnings;
        public byte cbPigType;
        /// <summary>Gold in the golden pig.</summary>
        public long i64PigStock;
        public byte cbShell;
        /// <summary>Scores at which the red-packet energy reaches its next level. Room level 11000 uses only the first.</summary>
        public long[] nRedPackageValue = new long[3];
        public RedPackConfig[,] redPackConfig = new RedPackConfig[3, 8];
        public tagCannonFireValue[] CannonFireValue = [];
        public int nCannonCount => CannonFireValue.Length;

        protected override void Layout(Fields f)
        {
            f.Int32(ref exchange_ratio_userscore);
            f.Int32(ref min_bullet_multiple);
            f.Int32(ref max_bullet_multiple);
            f.Int32(ref def_bullet_multiple);
            f.Int32(ref bullet_number);
            f.Numbers<int>(bullet_multiple);
            f.Numbers<int>(bullet_avatar);
            f.Int32(ref def_canSize);
            f.Numbers<int>(cannon_Size);
            f.Int32(ref game_multiple_number);
            f.Numbers<int>(game_multiple);
            f.Numbers<int>(memberOrder);
            if (!f.Writing) CountMultiples();
            f.Numbers<double>(fish_multiple);
            f.Numbers<int>(fish_speed);
            f.Bool(ref bPiranha);
            f.Bool(ref bSmallPiranha);
            f.Numbers<double>(dFishMaxMultiple);
            f.Numbers<int>(fish_show);
            f.Int32(ref nFreeAutoTime);
            f.Int32(ref nGameType);
            f.Texts(szTaunt, 32);
            f.Int64(ref i64MatchScore);
            f.UInt8(ref cbSceneIndex);
            f.Numbers(nChangeJade);
            f.UInt8(ref cbSmallGameType);
            f.Records(FlowerChange);
            f.Records(BoxInfos);
            f.Records(LuckGemstons);
            f.Record(DiceConfig);
            f.Numbers<int>(nUserFlower);
            f.Numbers<ushort>(wBoxAndKey);
            f.Numbers<byte>(cbGemston);
            f.Numbers<ushort>(wDiceInfo);
            f.UInt8(ref cbCurrentCardType);
            f.UInt8(ref cbLuckyBagType);
            f.Text(ref szLuckBagTime, 32);
            f.UInt8(ref cbPigWinnings);
            f.UInt8(ref cbPigType);
            f.Int64(ref i64PigStock);
            f.UInt8(ref cbShell);
            f.Numbers<long>(nRedPackageValue);
            f.Numbers(redPackConfig);
            var count = 0;
            f.Count(ref count, CannonFireValue.Length);
            f.Records(ref CannonFireValue, Math.Max(0, count));
        }

        /// <summary>Counts the room's multiples up to the first 0, because the count in the packet may be too high.</summary>
        private void CountMultiples()
        {
            var end = game_multiple.AsSpan().IndexOf(0);
            if (end >= 0) game_multiple_number = end;
        }
    }

    /// <summary>Price and reward of one exchange of flowers.</summary>
    public sealed partial class tagFlowerChange : Record
    {
        public int[] nUseCount = new int[5];
        public int nFirstAward;
        public int nSecondType;
        public int nSecondMin;
        public int nSecondMax;
    }

    /// <summary>Rules of one kind of box, or of the keys.</summary>
    public sealed partial class tagBoxInfo : Record
    {
        public ushort wKeyCount;
        public int nMinGold;
        public int nMaxGold;
        public int nMinBoxScore;
        public int nMaxBoxScore;
        public int nProbabily;
        /// <summary>Highest number that a player can have.</summary>
        public ushort nMaxCount;
    }

    /// <summary>Reward for one combination of luck gems.</summary>
    public sealed partial class tagLuckGemston : Record
    {
        public byte cbTypeID;
        public int nMinGold;
        public int nMaxGold;
        public int nMinLuckScore;
        public int nMaxLuckScore;
    }

    /// <summary>Goods on the 40 squares of the dice board.</summary>
    public sealed partial class tagDiceConfig : Record
    {
        public short[] wGoodsID = new short[40];
    }

    /// <summary>Bonus of a special cannon to the rate of fire.</summary>
    public sealed partial class tagCannonFireValue : Record
    {
        /// <summary>Bit that stands for the cannon.</summary>
        public long i64CannonData;
        /// <summary>Bonus to the rate of fire, in percent.</summary>
        public byte wAddFire;
    }

    /// <summary>One of the red packets that players can win at the table.</summary>
    [StructLayout(LayoutKind.Sequential, Pack = 1)]
    public struct RedPackConfig
    {
        public float money;
        public float probability;
        public byte type;
    }
}
