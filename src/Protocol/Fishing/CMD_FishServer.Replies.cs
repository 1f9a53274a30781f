namespace Protocol;

public static partial class CMD_FishServer
{
    /// <summary>Gold moved between account and table.</summary>
    [Packet(232, 102)]
    public sealed partial class CMD_S_ExchangeFishScore : Record
    {
        public ushort chair_id;
        public long swap_fish_score;
        public long exchange_fish_score;
        public byte bAllScore;
    }

    /// <summary>A tide of fish begins.</summary>
    [Packet(232, 110)]
    public sealed partial class CMD_S_NewSwitchScene : Record
    {
        /// <summary>See <see cref="SceneKind"/>.</summary>
        public int scene_kind;
        public int fish_count;
        /// <summary>The id of the first fish of the tide.</summary>
        public int fish_strat_id;
    }

    /// <summary>The tide that runs while the player arrives.</summary>
    [Packet(232, 113)]
    public sealed partial class CMD_S_FishArrayInfo : Record
    {
        public byte isFishArray;
        public int sceneKind;
        public CMD_S_NewSwitchScene initSwitchScene = new();
        /// <summary>Fish of the tide that are dead.</summary>
        public int[] dieFishId = new int[300];
        /// <summary>How many entries of the list count.</summary>
        [Used(nameof(dieFishId))] public int dieFishCount;
        /// <summary>How long the tide has run.</summary>
        public uint passTime;
    }

    /// <summary>The next stage of a tide.</summary>
    [Packet(232, 198)]
    public sealed partial class CMD_S_SceneStage : Record
    {
        public int nStageIndex;
        public uint nTimeSpan;
    }

    /// <summary>What a player owns after a bonus.</summary>
    [Packet(232, 202)]
    public sealed partial class CMD_S_UserTreasure : Record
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
    }

    /// <summary>The server asks whether the player is still there.</summary>
    [Packet(232, 205)]
    public sealed partial class CMD_S_SvrHeartInfo : Record
    {
        public ushort wHeartCount;
    }

    /// <summary>Whether a private table was dissolved.</summary>
    public sealed partial class CMD_S_DisolveResult : Record
    {
        public byte m_isSuccessDiss;
    }
}
