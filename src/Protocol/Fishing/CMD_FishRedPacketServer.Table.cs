using static Protocol.CMD_User_Service;

namespace Protocol;

public static partial class CMD_FishRedPacketServer
{
    /// <summary>State of all players at the table, by chair.</summary>
    [Packet(135, 101)]
    [Packet(232, 199)]
    public sealed class CMD_S_GameStatus : Record
    {
        public uint _nGame_Version;
        public long[] _nFish_Score = new long[4];
        public long[] lIngot = new long[4];
        public long[] _nExchange_Fish_Score = new long[4];
        public long[] _nRedPackageValue = new long[4];
        public double[] fBoxValue = new double[4];
        public double[] dAwardTicket = new double[4];
        public float[] _lRedPackage = new float[4];
        /// <summary>Highest bullet id that the player has used.</summary>
        public int _nBulletIncrement;
        public string[] szUserIcon = Texts(4);
        public int nBaseInsureScore;
        /// <summary>Skills and bonus games that are active at each chair. The next six fields are of the same kind.</summary>
        public bool[] bUserLockProperty = new bool[4];
        public bool[] bViolentProperty = new bool[4];
        public bool[] bWanNengPao = new bool[4];
        public bool[] bSeaHappy = new bool[4];
        public bool[] bUsingTor = new bool[4];
        public bool[] bFrostProperty = new bool[4];
        public bool[] bScatterloa = new bool[4];
        public string[] szNickName = Texts(4);
        public ushort[] wMemberOrder = new ushort[4];
        public uint[] dwUserID = new uint[4];
        public int[] nLastBulletMul = new int[4];
        public bool[] bBoxFish = new bool[4];
        public bool[] bYQSFish = new bool[4];
        public bool[] bRobot = new bool[4];
        public ushort[] wVipCannonValue = new ushort[4];
        public long[] i64CannonValue = new long[4];
        public long[] i64WingValue = new long[4];
        /// <summary>Special cannons that the player owns, one bit each.</summary>
        public long i64CannonData;
        /// <summary>Wings that the player owns, one bit each.</summary>
        public long i64WingData;
        /// <summary>Seconds without a shot after which a player must leave the table; 0 for no limit.</summary>
        public ushort wIdleTime;
        public tagGamePropInfo[] tagGamePropInfo = [];
        public int wPropCount => tagGamePropInfo.Length;

        protected override void Layout(Fields f)
        {
            f.UInt32(ref _nGame_Version);
            f.Numbers<long>(_nFish_Score);
            f.Numbers<long>(lIngot);
            f.Numbers<long>(_nExchange_Fish_Score);
            f.Numbers<long>(_nRedPackageValue);
            f.Numbers<double>(fBoxValue);
            f.Numbers<double>(dAwardTicket);
            f.Numbers<float>(_lRedPackage);
            f.Int32(ref _nBulletIncrement);
            f.Texts(szUserIcon, 256);
            f.Int32(ref nBaseInsureScore);
            f.Bools(bUserLockProperty);
            f.Bools(bViolentProperty);
            f.Bools(bWanNengPao);
            f.Bools(bSeaHappy);
            f.Bools(bUsingTor);
            f.Bools(bFrostProperty);
            f.Bools(bScatterloa);
            f.Texts(szNickName, 32);
            f.Numbers<ushort>(wMemberOrder);
            f.Numbers<uint>(dwUserID);
            f.Numbers<int>(nLastBulletMul);
            f.Bools(bBoxFish);
            f.Bools(bYQSFish);
            f.Bools(bRobot);
            f.Numbers<ushort>(wVipCannonValue);
            f.Numbers<long>(i64CannonValue);
            f.Numbers<long>(i64WingValue);
            f.Int64(ref i64CannonData);
            f.Int64(ref i64WingData);
            f.UInt16(ref wIdleTime);
            ushort count = 0;
            f.Count(ref count, tagGamePropInfo.Length);
            f.Records(ref tagGamePropInfo, count);
        }
    }

    /// <summary>A player has sat down.</summary>
    [Packet(232, 204)]
    public sealed partial class CMD_S_UserEnterTable : Record
    {
        public ushort wChairID;
        public long lFishScore;
        public long lIngot;
        public double dAwardTicket;
        public float lRedPackage;
        public uint dwUserID;
        [Units(32)] public string szNickName = "";
        [Units(256)] public string szUserIcon = "";
        public ushort wMemberOrder;
        public bool bRobot;
        public ushort wVipCannonValue;
        public long i64CannonValue;
        public long i64WingValue;
    }

    /// <summary>Picture and equipment of a player.</summary>
    [Packet(232, 130)]
    public sealed partial class CMD_S_GameUserInfo : Record
    {
        public int chairId;
        [Units(256)] public string szUserIcon = "";
        public int nDefBulletMul;
        public ushort wVipCannonValue;
        public long i64CannonValue;
        public long i64WingValue;
    }

    /// <summary>Balances of all players in a 2D room.</summary>
    [Packet(232, 127)]
    public sealed partial class CMD_S_UpdateFishRedpacketData : Record
    {
        public long[] _nDwUserGoldNum = new long[4];
        public int[] dwUserRedPackageValue = new int[4];
        public long[] i64UserIgot = new long[4];
        public double[] dAwardTicket = new double[4];
    }

    /// <summary>Balances of all players in a 3D room.</summary>
    [Packet(232, 127)]
    public sealed partial class CMD_S_UpdateFish3DRedpacketData : Record
    {
        public long[] _nDwUserGoldNum = new long[4];
        public int[] _nDwUserRedPackageValue = new int[4];
        public int[] _nDwUserTorpedoBoxProgress = new int[4];
    }

    /// <summary>A player has put on a cannon or wing, or has taken it off.</summary>
    [Packet(232, 207)]
    public sealed partial class CMD_S_EquipCannon : Record
    {
        public bool bEquip;
        public byte cbEquipType;
        public ushort wChairID;
        public long i64EquipValue;
    }

    /// <summary>A player's cannon or wing has reached the end of its time.</summary>
    [Packet(232, 209)]
    public sealed partial class CMD_S_ReachEquipValid : Record
    {
        public ushort wChairID;
        public byte cbEquipType;
        public long i64EquipValue;
        public ushort wVipCannonValue;
    }

    /// <summary>The player has reached a new level.</summary>
    [Packet(232, 188)]
    public sealed class CMD_S_GrowLevelUp : Record
    {
        public int nLevel;
        public tagGoodsInfo[] GoodsInfo = [];
        public int wGoodsCount => GoodsInfo.Length;

        protected override void Layout(Fields f)
        {
            f.Int32(ref nLevel);
            ushort count = 0;
            f.Count(ref count, GoodsInfo.Length);
            f.Records(ref GoodsInfo, count);
        }
    }

    /// <summary>Result of a cannon upgrade.</summary>
    [Packet(232, 120)]
    public sealed partial class CMD_S_GunLvlResult : Record
    {
        public uint dwUserID;
        public int nResult;
        public int nGunLvl;
        public long nIngot;
        [Units(128)] public string szDescribeString = "";
        public int nLvlUpAward;
        public int nGunMul;
    }

    /// <summary>Cannon multiples that the player can unlock next.</summary>
    [Packet(232, 170)]
    public sealed partial class CMD_S_UserGunInfo : Record
    {
        public int nUserMaxBulletMul;
        public int[] nNextBulletMul = new int[4];
        public int[] nNextPrice = new int[4];
        public int[] nNextAward = new int[4];
    }

    /// <summary>The player got relief, which is gold for players who have almost none.</summary>
    [Packet(232, 185)]
    public sealed partial class CMD_S_BaseEnsure : Record
    {
        public int nBaseEnasure;
    }

    /// <summary>The player can ask for relief, which is gold for players who have almost none.</summary>
    [Packet(232, 186)]
    public sealed partial class CMD_S_BaseEnsureReach : Record
    {
        public int nBaseEnasure;
        public bool getAll;
    }
}
