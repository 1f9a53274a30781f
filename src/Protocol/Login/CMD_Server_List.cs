namespace Protocol;

/// <summary>Lists of game kinds and rooms (main 151).</summary>
public static partial class CMD_Server_List
{
    /// <summary>One room and the address of its server.</summary>
    [Packet(151, 101, "SUB_MB_LIST_SERVER")]
    public sealed partial class tagGameServer : Record
    {
        public ushort wKindID;
        public ushort wNodeID;
        public ushort wSortID;
        public ushort wServerID;
        public ushort wServerKind;
        public ushort wServerType;
        public ushort wServerLevel;
        public ushort wServerPort;
        public ushort wChairCount;
        public ushort wTableCount;
        public long lCellScore;
        public long lEnterScore;
        public int dwServerRule;
        public int dwOnLineCount;
        public int dwAndroidCount;
        public int dwFullCount;
        [Units(32)] public string szServerAddr = "";
        [Units(32)] public string szServerName = "";
    }

    /// <summary>Asks for the rooms of one level.</summary>
    [Packet(151, 303)]
    public sealed partial class CMD_GP_GetServerForLevel : Record
    {
        public uint dwUserID;
        [Units(33)] public string szPassword = "";
        public ushort ServerID;
        public ushort wServerLevel;
        public byte cbQueryType;
    }

    /// <summary>Asks for the rooms of some game kinds.</summary>
    [Packet(151, 303)]
    public sealed partial class CMD_GP_KindID : Record
    {
        public uint dwUserID;
        [Units(33)] public string szPassword = "";
        [Rest] public ushort[] KindID = [];
    }

    /// <summary>A kind of game, such as 2D fishing.</summary>
    [Packet(151, 100, "SUB_MB_LIST_KIND")]
    public sealed partial class tagGameKind : Record
    {
        public ushort wTypeID;
        public ushort wJoinID;
        public ushort wSortID;
        public ushort wKindID;
        public ushort wGameID;
        public byte cbSuportMobile;
        public uint dwOnLineCount;
        public uint dwAndroidCount;
        public uint dwFullCount;
        [Units(32)] public string szKindName = "";
        [Units(32)] public string szProcessName = "";
    }

    /// <summary>Conditions for entering a room level.</summary>
    [Packet(151, 103)]
    public sealed partial class tagGameServerLevel : Record
    {
        public ushort wServerLevel;
        public int nMinGunlvl;
        public int nMaxGunlvl;
        public long i64MinEnterScore;
        public long i64MaxEnterScore;
        public ushort wImgID;
        public byte cbSceneType;
        public uint dwOnLineCount;
        public uint dwAndroidCount;
        [Units(32)] public string szModeName = "";
    }

    /// <summary>A piranha room and the address of its server.</summary>
    [Packet(151, 104, "SUB_MB_SERVER_LEVEL")]
    public sealed partial class tagGamePrianhaScene : Record
    {
        public ushort wKindID;
        public ushort wServerID;
        public ushort wSortID;
        public int nMinGunlvl;
        public long i64MinEnterScore;
        public ushort wMinMemberOrder;
        public ushort wServerPort;
        [Units(32)] public string szServerAddr = "";
        public ushort wChairCount;
        public ushort wTableCount;
        /// <summary>Number of players at each table.</summary>
        public ushort[] wTableUser = new ushort[200];
        [Units(32)] public string szPiranhaName = "";
    }

    /// <summary>Address of the server of a small game.</summary>
    [Packet(151, 105)]
    public sealed partial class tagSmallGameServerConfig : Record
    {
        public ushort wServerType;
        public ushort wPortID;
        [Units(32)] public string szServerAddr = "";
    }
}
