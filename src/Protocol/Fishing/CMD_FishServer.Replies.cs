namespace Protocol;

public static partial class CMD_FishServer
{
    /// <summary>Gold was moved between the account and the table.</summary>
    [Packet(232, 102)]
    public sealed partial class CMD_S_ExchangeFishScore : Record
    {
        public ushort chair_id;
        public long swap_fish_score;
        public long exchange_fish_score;
        public byte bAllScore;
    }

    /// <summary>A formation of fish arrives and replaces all other fish.</summary>
    [Packet(232, 110)]
    public sealed partial class CMD_S_NewSwitchScene : Record
    {
        /// <summary>Kind of the formation, see <see cref="SceneKind"/>.</summary>
        public int scene_kind;
        public int fish_count;
        /// <summary>Id of the first fish in the formation.</summary>
        public int fish_strat_id;
    }

    /// <summary>The formation that is swimming when the player joins the table.</summary>
    [Packet(232, 113)]
    public sealed partial class CMD_S_FishArrayInfo : Record
    {
        public byte isFishArray;
        public int sceneKind;
        public CMD_S_NewSwitchScene initSwitchScene = new();
        /// <summary>Fish of the formation that were caught.</summary>
        public int[] dieFishId = new int[300];
        /// <summary>Number of used entries in <see cref="dieFishId"/>.</summary>
        [Used(nameof(dieFishId))] public int dieFishCount;
        /// <summary>Time since the formation arrived.</summary>
        public uint passTime;
    }

    /// <summary>The formation of fish reaches its next stage.</summary>
    [Packet(232, 198)]
    public sealed partial class CMD_S_SceneStage : Record
    {
        public int nStageIndex;
        public uint nTimeSpan;
    }

    /// <summary>Balances of a player after a bonus game.</summary>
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
        /// <summary>Gold in the golden pig.</summary>
        public long i64PigStock;
    }

    /// <summary>Asks the client to answer, which shows that the player is still there.</summary>
    [Packet(232, 205)]
    public sealed partial class CMD_S_SvrHeartInfo : Record
    {
        public ushort wHeartCount;
    }

    /// <summary>Result of the vote on dissolving a private table.</summary>
    public sealed partial class CMD_S_DisolveResult : Record
    {
        public byte m_isSuccessDiss;
    }
}
