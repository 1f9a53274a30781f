namespace Protocol;

/// <summary>
/// The play of dragon-and-tiger (main 232). Amounts are hundredths of a red packet; areas are 0 dragon, 1 draw and 2 tiger;
/// the low half of a card's byte is its rank, the high half its suit.
/// </summary>
public static partial class CMD_LonghuServer
{
    public const int Areas = 3;

    /// <summary>Lists by area have room for more of them.</summary>
    private const int Slots = 11;

    /// <summary>Ace to king in four suits.</summary>
    public static bool IsCard(int card) => card is > 0 and < 64 && (card & 15) is >= 1 and <= 13;

    /// <summary>A pause before the next round.</summary>
    [Packet(232, 99)]
    public sealed partial class CMD_S_GameFree : Record
    {
        public byte cbTimeLeave;
    }

    /// <summary>Bets are taken.</summary>
    [Packet(232, 100)]
    public sealed partial class CMD_S_GameStart : Record
    {
        public byte cbTimeLeave;
        public ushort wBankerUser;
        public long lBankerScore;
        public long lPlayBetScore;
        public long lPlayFreeSocre;
        public int nChipRobotCount;
        public long nListUserCount;
        public int nAndriodCount;
    }

    /// <summary>Somebody's bet lies on the table.</summary>
    [Packet(232, 101)]
    public sealed partial class CMD_S_PlaceBet : Record
    {
        public ushort wChairID;
        public byte cbBetArea;
        public long lBetScore;
        public byte cbAndroidUser;
        public byte cbAndroidUserT;
    }

    /// <summary>The cards, and what they brought.</summary>
    [Packet(232, 102)]
    public sealed partial class CMD_S_GameEnd : Record
    {
        public byte cbTimeLeave;
        public byte[] cbCardCount = new byte[2];
        /// <summary>The dragon's row and the tiger's; the first card of each decides.</summary>
        public byte[,] cbTableCardArray = new byte[2, 3];
        public long lBankerScore;
        public long lBankerTotallScore;
        public int nBankerTime;
        public long[] lPlayScore = new long[Slots];
        /// <summary>What the player has won or lost in this round, before the house takes its part.</summary>
        public long lPlayAllScore;
        public long lRevenue;
        /// <summary>What was paid on the winning area.</summary>
        public long lWinAreaScore;
    }

    /// <summary>How the table stands in the pause.</summary>
    [Packet(135, 101)]
    public sealed partial class CMD_S_StatusFree : Record
    {
        public byte cbTimeLeave;
        public long lPlayFreeSocre;
    }

    /// <summary>How the table stands while bets are taken, and after that.</summary>
    [Packet(135, 101)]
    public sealed partial class CMD_S_StatusPlay : Record
    {
        public byte cbTimeLeave;
        public byte cbGameStatus;
        /// <summary>All that lies on each area.</summary>
        public long[] lAllBet = new long[Slots];
        public long[] lPlayBet = new long[Slots];
        public long lPlayBetScore;
        public long lPlayFreeSocre;
        public long[] lPlayScore = new long[Slots];
        public long lPlayAllScore;
        public ushort wBankerUser;
        public long lBankerScore;
        public long lBankerWinScore;
        public ushort wBankerTime;
        public bool bEnableSysBanker;
        public long lApplyBankerCondition;
        public long lAreaLimitScore;
        public byte[] cbCardCount = new byte[2];
        public byte[,] cbTableCardArray = new byte[2, 3];
    }

    /// <summary>The rounds that are over, oldest first.</summary>
    [Packet(232, 106)]
    public sealed partial class CMD_S_GameRecords : Record
    {
        [Rest] public tagServerGameRecord[] Rounds = [];
    }

    /// <summary>The ranks of a round.</summary>
    public sealed partial class tagServerGameRecord : Record
    {
        public byte cbKingWinner;
        public bool bPlayerTwoPair;
        public bool bBankerTwoPair;
        /// <summary>The dragon's.</summary>
        public byte cbPlayerCount;
        /// <summary>The tiger's.</summary>
        public byte cbBankerCount;
    }

    /// <summary>The player bets.</summary>
    [Packet(232, 1, "SUB_C_PLACE_JETTON")]
    public sealed partial class CMD_C_PlaceBet : Record
    {
        public byte cbBetArea;
        public long lBetScore;
    }
}
