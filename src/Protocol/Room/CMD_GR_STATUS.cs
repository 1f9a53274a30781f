namespace Protocol;

/// <summary>Tables of a room (main 4).</summary>
public static partial class CMD_GR_STATUS
{
    /// <summary>Sits down in a room for cards or matches.</summary>
    [Packet(164, 50, "CMD_GR_USER.SUB_GR_USER_SITDOWN_MATCH_FISH")]
    public sealed partial class CMD_GR_UserSitDownMatchFish : Record
    {
        public ushort wTableID;
        public ushort wChairID;
        [Units(33)] public string szPassword = "";
        /// <summary>1 to join a table, 2 to open a new one.</summary>
        public ushort wActionType;
        public tagMobileMatchRules rules = new();
    }

    /// <summary>Rules for a new table.</summary>
    public sealed partial class tagMobileMatchRules : Record
    {
        public byte bMatchType;
        public byte bTimeType;
        public byte bBulletType;
        public byte bPlayerCountType;
        public byte bJushuType;
        public byte bCostTpye;
    }

    /// <summary>State of one table.</summary>
    public sealed partial class tagTableStatus : Record
    {
        public byte cbTableLock;
        public byte cbPlayStatus;
        public int lCellScore;
    }

    /// <summary>State of all tables.</summary>
    [Packet(4, 100, "SUB_GR_TABLE_INFO")]
    public sealed partial class CMD_GR_TableInfo : Record
    {
        public ushort wTableCount;
        [Counted(nameof(wTableCount))] public tagTableStatus[] TableStatus = [];
    }

    /// <summary>State of a table that has changed.</summary>
    [Packet(4, 101)]
    public sealed partial class CMD_GR_TableStatus : Record
    {
        public ushort wTableID;
        public tagTableStatus TableStatus = new();
    }

    /// <summary>Rules of a match table.</summary>
    public sealed partial class tagMobileMatchRulesValue : Record
    {
        public byte bMatchType;
        public ushort wTimeCount;
        public ushort wBulletCount;
        public ushort wPlayerCount;
        public ushort wJushuCount;
        public uint dwCostCount;
    }

    /// <summary>State of one match table.</summary>
    public sealed partial class tagTableStatusMatchFish : Record
    {
        public byte cbTableLock;
        public byte cbPlayStatus;
        public int lCellScore;
        public tagMobileMatchRulesValue mobileMatchRulesValue = new();
    }

    /// <summary>State of all match tables.</summary>
    [Packet(4, 110, "CMD_GR_TableInfoMatchFish")]
    public sealed partial class CMD_GR_TableInfoMatchFish : Record
    {
        public ushort wTableCount;
        [Counted(nameof(wTableCount))] public tagTableStatusMatchFish[] TableStatus = [];
    }

    /// <summary>Rules of one match table.</summary>
    [Packet(4, 111, "SUB_GR_TABLE_MATCH_FISH_RULES")]
    public sealed partial class CMD_GR_TableMatchRulesValue : Record
    {
        public ushort wTableID;
        public tagMobileMatchRulesValue mobileMatchRulesValue = new();
    }
}
