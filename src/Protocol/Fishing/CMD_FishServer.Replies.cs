namespace Protocol;

public static partial class CMD_FishServer
{
    /// <summary>Sub 102: gold moved between account and table.</summary>
    public sealed class CMD_S_ExchangeFishScore : Record
    {
        public ushort chair_id;
        public long swap_fish_score;
        public long exchange_fish_score;
        public byte bAllScore;

        protected override void Layout(Fields f)
        {
            f.UInt16(ref chair_id);
            f.Int64(ref swap_fish_score);
            f.Int64(ref exchange_fish_score);
            f.UInt8(ref bAllScore);
        }
    }

    /// <summary>Sub 110: a tide of fish begins.</summary>
    public sealed class CMD_S_NewSwitchScene : Record
    {
        /// <summary>See <see cref="SceneKind"/>.</summary>
        public int scene_kind;
        public int fish_count;
        /// <summary>The id of the first fish of the tide.</summary>
        public int fish_strat_id;

        protected override void Layout(Fields f)
        {
            f.Int32(ref scene_kind);
            f.Int32(ref fish_count);
            f.Int32(ref fish_strat_id);
        }
    }

    /// <summary>Sub 113: the tide that runs while the player arrives.</summary>
    public sealed class CMD_S_FishArrayInfo : Record
    {
        public byte isFishArray;
        public int sceneKind;
        public CMD_S_NewSwitchScene initSwitchScene = new();
        /// <summary>Fish of the tide that are dead.</summary>
        public int[] dieFishId = new int[300];
        /// <summary>How many entries of the list count.</summary>
        public int dieFishCount;
        /// <summary>How long the tide has run.</summary>
        public uint passTime;

        protected override void Layout(Fields f)
        {
            f.UInt8(ref isFishArray);
            f.Int32(ref sceneKind);
            f.Record(initSwitchScene);
            f.Numbers<int>(dieFishId);
            f.Used(ref dieFishCount, 300);
            f.UInt32(ref passTime);
        }
    }

    /// <summary>Sub 198: the next stage of a tide.</summary>
    public sealed class CMD_S_SceneStage : Record
    {
        public int nStageIndex;
        public uint nTimeSpan;

        protected override void Layout(Fields f)
        {
            f.Int32(ref nStageIndex);
            f.UInt32(ref nTimeSpan);
        }
    }

    /// <summary>Sub 202: what a player owns after a bonus.</summary>
    public sealed class CMD_S_UserTreasure : Record
    {
        public ushort wChairID;
        public long i64FishScore;
        public long user_packscore;
        public long i64Ingot;
        public double dAwardTicket;
        public float lRedPackage;
        public double dBoxValue;
        /// <summary>What the golden pig holds.</summary>
        public long i64PigStock;

        protected override void Layout(Fields f)
        {
            f.UInt16(ref wChairID);
            f.Int64(ref i64FishScore);
            f.Int64(ref user_packscore);
            f.Int64(ref i64Ingot);
            f.Double(ref dAwardTicket);
            f.Float(ref lRedPackage);
            f.Double(ref dBoxValue);
            f.Int64(ref i64PigStock);
        }
    }

    /// <summary>Sub 205: the server asks whether the player is still there.</summary>
    public sealed class CMD_S_SvrHeartInfo : Record
    {
        public ushort wHeartCount;

        protected override void Layout(Fields f) => f.UInt16(ref wHeartCount);
    }

    /// <summary>Whether a private table was dissolved.</summary>
    public sealed class CMD_S_DisolveResult : Record
    {
        public byte m_isSuccessDiss;

        protected override void Layout(Fields f) => f.UInt8(ref m_isSuccessDiss);
    }
}
