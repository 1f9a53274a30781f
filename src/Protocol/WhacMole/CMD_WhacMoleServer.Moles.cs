namespace Protocol;

// Moles, strikes and their results.
public static partial class CMD_WhacMoleServer
{
    /// <summary>Moles that appear and disappear.</summary>
    [Packet(232, 100)]
    public sealed partial class CMD_PM_S_SendMole : Record
    {
        public ushort wSceneType;
        /// <summary>Kind of the new mole in each hole; 0 for none.</summary>
        public int[] nHoleMoleInfo = new int[HoleCount];
        /// <summary>Kind of the mole that carries the dice, for each dice mole.</summary>
        public int[] nRandMoleInfo = new int[HoleCount];
        /// <summary>Whether the old mole of each hole disappears.</summary>
        public bool[] bRefresh = new bool[HoleCount];
        /// <summary>Whether all moles of the last scene disappear.</summary>
        public bool bReset;
        public ushort wLastSceneType;
    }

    /// <summary>Moles in the boss's field.</summary>
    [Packet(232, 101)]
    public sealed partial class CMD_PM_S_SendBossMole : Record
    {
        public int[] nHoleMoleInfo = new int[7];
    }

    /// <summary>Result of a player's strike.</summary>
    [Packet(232, 102)]
    public sealed partial class CMD_PM_S_AttackResult : Record
    {
        public ushort wChairID;
        public ushort wSceneType;
        public bool bSwitchScene;
        public ushort wNextScene;
        /// <summary>Duration of the next scene in seconds; 0 for no limit.</summary>
        public ushort wSceneTime;
        public bool bMoleDie;
        public int nHoleID;
        public int nMoleID;
        public int nBaseScore;
        /// <summary>Coins that the strike won.</summary>
        public long i64AttackScore;
        /// <summary>Coins that a dice mole gives before they are multiplied by the dice.</summary>
        public long i64BaseMoleScore;
        public int nBoxCount;
        public bool bFrost;
        /// <summary>Number of the hammer, from 0 to 4.</summary>
        public int nLevelIndex;
        public int nAttackProgress;
        /// <summary>Points of the two dice.</summary>
        public byte[] cbRandNum = new byte[2];
        public int nFuntionCount;
        /// <summary>Other holes that lightning or a bomb hits; less than 0 for none.</summary>
        public int[] nFuntionHoleID = NoHoles();
        public int nFrostTime;
        public bool bAttackSuccess;
        /// <summary>Coins of the player after the strike.</summary>
        public long UserScore;
        /// <summary>Reason why the strike was refused.</summary>
        [Rest] public string szMessage = "";

        private static int[] NoHoles()
        {
            var holes = new int[HoleCount];
            System.Array.Fill(holes, -1);
            return holes;
        }
    }

    /// <summary>The time of a scene is over. The meadow follows.</summary>
    [Packet(232, 104)]
    public sealed partial class CMD_PM_S_SceneEnd : Record
    {
        public ushort wGameLevel;
        public int AttackProgress;
    }

    /// <summary>Result of opening a box.</summary>
    [Packet(232, 105)]
    public sealed partial class CMD_PM_S_OpenBox : Record
    {
        /// <summary>0 if the box was opened.</summary>
        public int nResultID;
        public long i64ResultScore;
        /// <summary>Coins of the player after the box was opened.</summary>
        public long CurUserScore;
        /// <summary>Number of the hammer that won the box.</summary>
        public ushort wGameLevel;
        public int nCurrentBoxCount;
        /// <summary>Reason why the box wasn't opened.</summary>
        [Units(128)] public string szDescribeString = "";
    }
}
