namespace Protocol;

// Moles, strikes and what they bring.
public static partial class CMD_WhacMoleServer
{
    /// <summary>Moles come and go.</summary>
    [Packet(232, 100)]
    public sealed partial class CMD_PM_S_SendMole : Record
    {
        public ushort wSceneType;
        /// <summary>The mole that comes to each hole, 0 for none.</summary>
        public int[] nHoleMoleInfo = new int[HoleCount];
        /// <summary>Who carries the dice, where the mole is a dice mole.</summary>
        public int[] nRandMoleInfo = new int[HoleCount];
        /// <summary>The holes whose old mole goes.</summary>
        public bool[] bRefresh = new bool[HoleCount];
        /// <summary>All moles of the last scene go.</summary>
        public bool bReset;
        public ushort wLastSceneType;
    }

    /// <summary>The moles of the boss's field.</summary>
    [Packet(232, 101)]
    public sealed partial class CMD_PM_S_SendBossMole : Record
    {
        public int[] nHoleMoleInfo = new int[7];
    }

    /// <summary>What came of somebody's strike.</summary>
    [Packet(232, 102)]
    public sealed partial class CMD_PM_S_AttackResult : Record
    {
        public ushort wChairID;
        public ushort wSceneType;
        public bool bSwitchScene;
        public ushort wNextScene;
        /// <summary>How long the next scene will last, in seconds; 0 for no end.</summary>
        public ushort wSceneTime;
        public bool bMoleDie;
        public int nHoleID;
        public int nMoleID;
        public int nBaseScore;
        /// <summary>All that the strike won.</summary>
        public long i64AttackScore;
        /// <summary>What a dice mole is worth before its dice are counted.</summary>
        public long i64BaseMoleScore;
        public int nBoxCount;
        public bool bFrost;
        /// <summary>The hammer, 0 to 4.</summary>
        public int nLevelIndex;
        public int nAttackProgress;
        /// <summary>The points of both dice.</summary>
        public byte[] cbRandNum = new byte[2];
        public int nFuntionCount;
        /// <summary>The holes that thunder or a bomb hits as well; less than 0 for none.</summary>
        public int[] nFuntionHoleID = NoHoles();
        public int nFrostTime;
        public bool bAttackSuccess;
        /// <summary>What the seat has now.</summary>
        public long UserScore;
        /// <summary>Why the strike was refused.</summary>
        [Rest] public string szMessage = "";

        private static int[] NoHoles()
        {
            var holes = new int[HoleCount];
            System.Array.Fill(holes, -1);
            return holes;
        }
    }

    /// <summary>The time of a scene is up; the meadow follows.</summary>
    [Packet(232, 104)]
    public sealed partial class CMD_PM_S_SceneEnd : Record
    {
        public ushort wGameLevel;
        public int AttackProgress;
    }

    /// <summary>What was in the box.</summary>
    [Packet(232, 105)]
    public sealed partial class CMD_PM_S_OpenBox : Record
    {
        /// <summary>0 when it was opened.</summary>
        public int nResultID;
        public long i64ResultScore;
        /// <summary>What the player has now.</summary>
        public long CurUserScore;
        /// <summary>The hammer it was won with.</summary>
        public ushort wGameLevel;
        public int nCurrentBoxCount;
        /// <summary>Why it was not opened.</summary>
        [Units(128)] public string szDescribeString = "";
    }
}
