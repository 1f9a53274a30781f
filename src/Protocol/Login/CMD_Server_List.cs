namespace Protocol;

/// <summary>Game kinds and rooms (main 151).</summary>
public static partial class CMD_Server_List
{
    /// <summary>151/101: one room server.</summary>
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

    /// <summary>151/303: asks for the rooms of one level.</summary>
    public sealed partial class CMD_GP_GetServerForLevel : Record
    {
        public uint dwUserID;
        [Units(33)] public string szPassword = "";
        public ushort ServerID;
        public ushort wServerLevel;
        public byte cbQueryType;
    }

    /// <summary>151/303: asks for the rooms of some game kinds.</summary>
    public sealed partial class CMD_GP_KindID : Record
    {
        public uint dwUserID;
        [Units(33)] public string szPassword = "";
        [Rest] public ushort[] KindID = [];
    }

    /// <summary>151/100: one game kind.</summary>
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

    /// <summary>151/103: the conditions of one room level.</summary>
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

    /// <summary>151/104: one piranha room.</summary>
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
        /// <summary>Players at each table.</summary>
        public ushort[] wTableUser = new ushort[200];
        [Units(32)] public string szPiranhaName = "";
    }

    /// <summary>151/105: where a small game is served.</summary>
    public sealed partial class tagSmallGameServerConfig : Record
    {
        public ushort wServerType;
        public ushort wPortID;
        [Units(32)] public string szServerAddr = "";
    }
}
