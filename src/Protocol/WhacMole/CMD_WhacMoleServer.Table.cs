namespace Protocol;

// The table and who sits there.
public static partial class CMD_WhacMoleServer
{
    /// <summary>How the table stands.</summary>
    [Packet(232, 98)]
    public sealed partial class CMD_PM_S_SendMoleScene : Record
    {
        /// <summary>0 the meadow, 1 the box scene, 2 the boss's field.</summary>
        public ushort wSceneType;
        /// <summary>Off while the boss is beaten and his field is still to be left.</summary>
        public bool bBossEnd;
        /// <summary>Seconds left in the scene; 0 for no end.</summary>
        public uint dwBossLeaveTime;
        /// <summary>The mole in each hole, 0 for none.</summary>
        public int[] nHoleMoleInfo = new int[HoleCount];
        /// <summary>Who carries the dice, where the mole is a dice mole.</summary>
        public int[] nRandMoleInfo = new int[HoleCount];
        /// <summary>1 for a chair that is taken.</summary>
        public byte[] cbExists = new byte[Chairs];
        [Units(32)] public string[] szNickName = Texts(Chairs);
        [Units(256)] public string[] szUserIcon = Texts(Chairs);
        public long[] i64Gold = new long[Chairs];
    }

    /// <summary>What holds for the player at this table.</summary>
    [Packet(232, 99)]
    public sealed partial class CMD_PM_S_ServerConfigFour : Record
    {
        public ushort wTableID;
        public ushort wMyChairID;
        public bool bFirstLogon;
        public long i64Score;
        /// <summary>How far the boss is called, out of <see cref="nBossBoxTask"/>.</summary>
        public int nAttackProgress;
        /// <summary>What a strike of each hammer costs.</summary>
        public int[] nBaseScore = new int[Hammers];
        public int nBossBoxTask;
    }

    /// <summary>Another player sits down or stands up.</summary>
    [Packet(232, 106)]
    public sealed partial class CMD_PM_S_UserAction : Record
    {
        /// <summary>1 sits down; anything else stands up.</summary>
        public byte cbSitOrStandUp;
        public ushort wChairID;
        [Units(32)] public string szNickName = "";
        [Units(256)] public string szUserIcon = "";
        public long i64Gold;
    }

    /// <summary>A seat's coins.</summary>
    [Packet(232, 107)]
    public sealed partial class CMD_PM_S_UpdateScore : Record
    {
        public ushort wChairID;
        public long lUserScore;
    }
}
