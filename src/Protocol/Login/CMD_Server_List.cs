namespace Protocol;

/// <summary>Game kinds and rooms (main 151).</summary>
public static partial class CMD_Server_List
{
    /// <summary>151/101: one room server.</summary>
    public sealed class tagGameServer : Record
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
        public string szServerAddr = "";
        public string szServerName = "";

        protected override void Layout(Fields f)
        {
            f.UInt16(ref wKindID);
            f.UInt16(ref wNodeID);
            f.UInt16(ref wSortID);
            f.UInt16(ref wServerID);
            f.UInt16(ref wServerKind);
            f.UInt16(ref wServerType);
            f.UInt16(ref wServerLevel);
            f.UInt16(ref wServerPort);
            f.UInt16(ref wChairCount);
            f.UInt16(ref wTableCount);
            f.Int64(ref lCellScore);
            f.Int64(ref lEnterScore);
            f.Int32(ref dwServerRule);
            f.Int32(ref dwOnLineCount);
            f.Int32(ref dwAndroidCount);
            f.Int32(ref dwFullCount);
            f.Text(ref szServerAddr, 32);
            f.Text(ref szServerName, 32);
        }
    }

    /// <summary>151/303: asks for the rooms of one level.</summary>
    public sealed class CMD_GP_GetServerForLevel : Record
    {
        public uint dwUserID;
        public string szPassword = "";
        public ushort ServerID;
        public ushort wServerLevel;
        public byte cbQueryType;

        protected override void Layout(Fields f)
        {
            f.UInt32(ref dwUserID);
            f.Text(ref szPassword, 33);
            f.UInt16(ref ServerID);
            f.UInt16(ref wServerLevel);
            f.UInt8(ref cbQueryType);
        }
    }

    /// <summary>151/303: asks for the rooms of some game kinds.</summary>
    public sealed class CMD_GP_KindID : Record
    {
        public uint dwUserID;
        public string szPassword = "";
        public ushort[] KindID = [];

        protected override void Layout(Fields f)
        {
            f.UInt32(ref dwUserID);
            f.Text(ref szPassword, 33);
            f.Numbers(ref KindID, Fields.Rest);
        }
    }

    /// <summary>151/100: one game kind.</summary>
    public sealed class tagGameKind : Record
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
        public string szKindName = "";
        public string szProcessName = "";

        protected override void Layout(Fields f)
        {
            f.UInt16(ref wTypeID);
            f.UInt16(ref wJoinID);
            f.UInt16(ref wSortID);
            f.UInt16(ref wKindID);
            f.UInt16(ref wGameID);
            f.UInt8(ref cbSuportMobile);
            f.UInt32(ref dwOnLineCount);
            f.UInt32(ref dwAndroidCount);
            f.UInt32(ref dwFullCount);
            f.Text(ref szKindName, 32);
            f.Text(ref szProcessName, 32);
        }
    }

    /// <summary>151/103: the conditions of one room level.</summary>
    public sealed class tagGameServerLevel : Record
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
        public string szModeName = "";

        protected override void Layout(Fields f)
        {
            f.UInt16(ref wServerLevel);
            f.Int32(ref nMinGunlvl);
            f.Int32(ref nMaxGunlvl);
            f.Int64(ref i64MinEnterScore);
            f.Int64(ref i64MaxEnterScore);
            f.UInt16(ref wImgID);
            f.UInt8(ref cbSceneType);
            f.UInt32(ref dwOnLineCount);
            f.UInt32(ref dwAndroidCount);
            f.Text(ref szModeName, 32);
        }
    }

    /// <summary>151/104: one piranha room.</summary>
    public sealed class tagGamePrianhaScene : Record
    {
        public ushort wKindID;
        public ushort wServerID;
        public ushort wSortID;
        public int nMinGunlvl;
        public long i64MinEnterScore;
        public ushort wMinMemberOrder;
        public ushort wServerPort;
        public string szServerAddr = "";
        public ushort wChairCount;
        public ushort wTableCount;
        /// <summary>Players at each table.</summary>
        public ushort[] wTableUser = new ushort[200];
        public string szPiranhaName = "";

        protected override void Layout(Fields f)
        {
            f.UInt16(ref wKindID);
            f.UInt16(ref wServerID);
            f.UInt16(ref wSortID);
            f.Int32(ref nMinGunlvl);
            f.Int64(ref i64MinEnterScore);
            f.UInt16(ref wMinMemberOrder);
            f.UInt16(ref wServerPort);
            f.Text(ref szServerAddr, 32);
            f.UInt16(ref wChairCount);
            f.UInt16(ref wTableCount);
            f.Numbers<ushort>(wTableUser);
            f.Text(ref szPiranhaName, 32);
        }
    }

    /// <summary>151/105: where a small game is served.</summary>
    public sealed class tagSmallGameServerConfig : Record
    {
        public ushort wServerType;
        public ushort wPortID;
        public string szServerAddr = "";

        protected override void Layout(Fields f)
        {
            f.UInt16(ref wServerType);
            f.UInt16(ref wPortID);
            f.Text(ref szServerAddr, 32);
        }
    }
}
