namespace Protocol;

/// <summary>The tables of a room (main 4).</summary>
public static partial class CMD_GR_STATUS
{
    /// <summary>164/50: sits down in a card or match room.</summary>
    public sealed class CMD_GR_UserSitDownMatchFish : Record
    {
        public ushort wTableID;
        public ushort wChairID;
        public string szPassword = "";
        /// <summary>1 joins a table, 2 opens a new one.</summary>
        public ushort wActionType;
        public tagMobileMatchRules rules = new();

        protected override void Layout(Fields f)
        {
            f.UInt16(ref wTableID);
            f.UInt16(ref wChairID);
            f.Text(ref szPassword, 33);
            f.UInt16(ref wActionType);
            f.Record(rules);
        }
    }

    /// <summary>The rules that a new table shall have.</summary>
    public sealed class tagMobileMatchRules : Record
    {
        public byte bMatchType;
        public byte bTimeType;
        public byte bBulletType;
        public byte bPlayerCountType;
        public byte bJushuType;
        public byte bCostTpye;

        protected override void Layout(Fields f)
        {
            f.UInt8(ref bMatchType);
            f.UInt8(ref bTimeType);
            f.UInt8(ref bBulletType);
            f.UInt8(ref bPlayerCountType);
            f.UInt8(ref bJushuType);
            f.UInt8(ref bCostTpye);
        }
    }

    /// <summary>One table.</summary>
    public sealed class tagTableStatus : Record
    {
        public byte cbTableLock;
        public byte cbPlayStatus;
        public int lCellScore;

        protected override void Layout(Fields f)
        {
            f.UInt8(ref cbTableLock);
            f.UInt8(ref cbPlayStatus);
            f.Int32(ref lCellScore);
        }
    }

    /// <summary>4/100: all tables.</summary>
    public sealed class CMD_GR_TableInfo : Record
    {
        public ushort wTableCount;
        public tagTableStatus[] TableStatus = [];

        protected override void Layout(Fields f)
        {
            f.Count(ref wTableCount, TableStatus.Length);
            f.Records(ref TableStatus, wTableCount);
        }
    }

    /// <summary>4/101: one table has changed.</summary>
    public sealed class CMD_GR_TableStatus : Record
    {
        public ushort wTableID;
        public tagTableStatus TableStatus = new();

        protected override void Layout(Fields f)
        {
            f.UInt16(ref wTableID);
            f.Record(TableStatus);
        }
    }

    /// <summary>The rules of a match table.</summary>
    public sealed class tagMobileMatchRulesValue : Record
    {
        public byte bMatchType;
        public ushort wTimeCount;
        public ushort wBulletCount;
        public ushort wPlayerCount;
        public ushort wJushuCount;
        public uint dwCostCount;

        protected override void Layout(Fields f)
        {
            f.UInt8(ref bMatchType);
            f.UInt16(ref wTimeCount);
            f.UInt16(ref wBulletCount);
            f.UInt16(ref wPlayerCount);
            f.UInt16(ref wJushuCount);
            f.UInt32(ref dwCostCount);
        }
    }

    /// <summary>One match table.</summary>
    public sealed class tagTableStatusMatchFish : Record
    {
        public byte cbTableLock;
        public byte cbPlayStatus;
        public int lCellScore;
        public tagMobileMatchRulesValue mobileMatchRulesValue = new();

        protected override void Layout(Fields f)
        {
            f.UInt8(ref cbTableLock);
            f.UInt8(ref cbPlayStatus);
            f.Int32(ref lCellScore);
            f.Record(mobileMatchRulesValue);
        }
    }

    /// <summary>4/110: all match tables.</summary>
    public sealed class CMD_GR_TableInfoMatchFish : Record
    {
        public ushort wTableCount;
        public tagTableStatusMatchFish[] TableStatus = [];

        protected override void Layout(Fields f)
        {
            f.Count(ref wTableCount, TableStatus.Length);
            f.Records(ref TableStatus, wTableCount);
        }
    }

    /// <summary>4/111: the rules of one match table.</summary>
    public sealed class CMD_GR_TableMatchRulesValue : Record
    {
        public ushort wTableID;
        public tagMobileMatchRulesValue mobileMatchRulesValue = new();

        protected override void Layout(Fields f)
        {
            f.UInt16(ref wTableID);
            f.Record(mobileMatchRulesValue);
        }
    }
}
