namespace Protocol;

// State of the table, and its players.
public static partial class CMD_WhacMoleServer
{
    /// <summary>Scene, moles and players of the table.</summary>
    [Packet(232, 98)]
    public sealed partial class CMD_PM_S_SendMoleScene : Record
    {
        /// <summary>Number of the scene: 0 the meadow, 1 the box scene, 2 the boss's field.</summary>
        public ushort wSceneType;
        /// <summary>False while the boss is beaten but the scene hasn't changed yet.</summary>
        public bool bBossEnd;
        /// <summary>Seconds left in the scene; 0 for no limit.</summary>
        public uint dwBossLeaveTime;
        /// <summary>Kind of the mole in each hole; 0 for none.</summary>
        public int[] nHoleMoleInfo = new int[HoleCount];
        /// <summary>Kind of the mole that carries the dice, for each dice mole.</summary>
        public int[] nRandMoleInfo = new int[HoleCount];
        /// <summary>1 if the chair is taken.</summary>
        public byte[] cbExists = new byte[Chairs];
        [Units(32)] public string[] szNickName = Texts(Chairs);
        [Units(256)] public string[] szUserIcon = Texts(Chairs);
        public long[] i64Gold = new long[Chairs];
    }

    /// <summary>The player's chair, and the prices of the table.</summary>
    [Packet(232, 99)]
    public sealed partial class CMD_PM_S_ServerConfigFour : Record
    {
        public ushort wTableID;
        public ushort wMyChairID;
        public bool bFirstLogon;
        public long i64Score;
        /// <summary>Progress towards the boss. He comes when it reaches <see cref="nBossBoxTask"/>.</summary>
        public int nAttackProgress;
        /// <summary>Price of a strike with each hammer.</summary>
        public int[] nBaseScore = new int[Hammers];
        public int nBossBoxTask;
    }

    /// <summary>A player has sat down or stood up.</summary>
    [Packet(232, 106)]
    public sealed partial class CMD_PM_S_UserAction : Record
    {
        /// <summary>1 if the player has sat down, otherwise the player has stood up.</summary>
        public byte cbSitOrStandUp;
        public ushort wChairID;
        [Units(32)] public string szNickName = "";
        [Units(256)] public string szUserIcon = "";
        public long i64Gold;
    }

    /// <summary>Coins of a player.</summary>
    [Packet(232, 107)]
    public sealed partial class CMD_PM_S_UpdateScore : Record
    {
        public ushort wChairID;
        public long lUserScore;
    }
}
