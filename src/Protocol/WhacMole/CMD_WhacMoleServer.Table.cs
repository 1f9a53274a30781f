namespace Protocol;

// The table and who sits there.
public static partial class CMD_WhacMoleServer
{
    /// <summary>Sub 98: how the table stands.</summary>
    public sealed class CMD_PM_S_SendMoleScene : Record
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
        public string[] szNickName = Texts(Chairs);
        public string[] szUserIcon = Texts(Chairs);
        public long[] i64Gold = new long[Chairs];

        protected override void Layout(Fields f)
        {
            f.UInt16(ref wSceneType);
            f.Bool(ref bBossEnd);
            f.UInt32(ref dwBossLeaveTime);
            f.Numbers<int>(nHoleMoleInfo);
            f.Numbers<int>(nRandMoleInfo);
            f.Numbers<byte>(cbExists);
            f.Texts(szNickName, 32);
            f.Texts(szUserIcon, 256);
            f.Numbers<long>(i64Gold);
        }
    }

    /// <summary>Sub 99: what holds for the player at this table.</summary>
    public sealed class CMD_PM_S_ServerConfigFour : Record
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

        protected override void Layout(Fields f)
        {
            f.UInt16(ref wTableID);
            f.UInt16(ref wMyChairID);
            f.Bool(ref bFirstLogon);
            f.Int64(ref i64Score);
            f.Int32(ref nAttackProgress);
            f.Numbers<int>(nBaseScore);
            f.Int32(ref nBossBoxTask);
        }
    }

    /// <summary>Sub 106: another player sits down or stands up.</summary>
    public sealed class CMD_PM_S_UserAction : Record
    {
        /// <summary>1 sits down; anything else stands up.</summary>
        public byte cbSitOrStandUp;
        public ushort wChairID;
        public string szNickName = "";
        public string szUserIcon = "";
        public long i64Gold;

        protected override void Layout(Fields f)
        {
            f.UInt8(ref cbSitOrStandUp);
            f.UInt16(ref wChairID);
            f.Text(ref szNickName, 32);
            f.Text(ref szUserIcon, 256);
            f.Int64(ref i64Gold);
        }
    }

    /// <summary>Sub 107: a seat's coins.</summary>
    public sealed class CMD_PM_S_UpdateScore : Record
    {
        public ushort wChairID;
        public long lUserScore;

        protected override void Layout(Fields f)
        {
            f.UInt16(ref wChairID);
            f.Int64(ref lUserScore);
        }
    }
}
