using static Protocol.CMD_User_Service;

namespace Protocol;

public static partial class CMD_FishRedPacketServer
{
    /// <summary>Everyone at the table, by chair.</summary>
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
        /// <summary>Where the own bullet ids go on.</summary>
        public int _nBulletIncrement;
        public string[] szUserIcon = Texts(4);
        public int nBaseInsureScore;
        /// <summary>Skills and bonus games that run, from here on.</summary>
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
        /// <summary>The special cannons that the own player owns, one bit each.</summary>
        public long i64CannonData;
        /// <summary>The wings that the own player owns, one bit each.</summary>
        public long i64WingData;
        /// <summary>Seconds without a shot after which the player must leave; 0 for no limit.</summary>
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

    /// <summary>A player sat down.</summary>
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

    /// <summary>How a player looks.</summary>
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

    /// <summary>In a 2D room: what every chair owns.</summary>
    [Packet(232, 127)]
    public sealed partial class CMD_S_UpdateFishRedpacketData : Record
    {
        public long[] _nDwUserGoldNum = new long[4];
        public int[] dwUserRedPackageValue = new int[4];
        public long[] i64UserIgot = new long[4];
        public double[] dAwardTicket = new double[4];
    }

    /// <summary>In a 3D room: what every chair owns.</summary>
    [Packet(232, 127)]
    public sealed partial class CMD_S_UpdateFish3DRedpacketData : Record
    {
        public long[] _nDwUserGoldNum = new long[4];
        public int[] _nDwUserRedPackageValue = new int[4];
        public int[] _nDwUserTorpedoBoxProgress = new int[4];
    }

    /// <summary>A player put a cannon or wing on, or took it off.</summary>
    [Packet(232, 207)]
    public sealed partial class CMD_S_EquipCannon : Record
    {
        public bool bEquip;
        public byte cbEquipType;
        public ushort wChairID;
        public long i64EquipValue;
    }

    /// <summary>A player's cannon or wing ran out.</summary>
    [Packet(232, 209)]
    public sealed partial class CMD_S_ReachEquipValid : Record
    {
        public ushort wChairID;
        public byte cbEquipType;
        public long i64EquipValue;
        public ushort wVipCannonValue;
    }

    /// <summary>The player reached a new level.</summary>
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

    /// <summary>The answer to a cannon upgrade.</summary>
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

    /// <summary>The cannon multiples the player can unlock next.</summary>
    [Packet(232, 170)]
    public sealed partial class CMD_S_UserGunInfo : Record
    {
        public int nUserMaxBulletMul;
        public int[] nNextBulletMul = new int[4];
        public int[] nNextPrice = new int[4];
        public int[] nNextAward = new int[4];
    }

    /// <summary>Relief was paid.</summary>
    [Packet(232, 185)]
    public sealed partial class CMD_S_BaseEnsure : Record
    {
        public int nBaseEnasure;
    }

    /// <summary>The player may ask for relief.</summary>
    [Packet(232, 186)]
    public sealed partial class CMD_S_BaseEnsureReach : Record
    {
        public int nBaseEnasure;
        public bool getAll;
    }
}
