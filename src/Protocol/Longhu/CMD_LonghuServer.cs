namespace Protocol;

/// <summary>
/// Dragon-and-tiger (main 232). Amounts are hundredths of a red packet. Areas are 0 dragon, 1 draw and 2 tiger.
/// The low half of a card's byte is its rank, the high half its suit.
/// </summary>
public static partial class CMD_LonghuServer
{
    public const int Areas = 3;

    /// <summary>Length of the lists that have an entry for each area. Only the first three entries are used.</summary>
    private const int Slots = 11;

    /// <summary>Whether the number is a card, from ace to king in four suits.</summary>
    public static bool IsCard(int card) => card is > 0 and < 64 && (card & 15) is >= 1 and <= 13;

    /// <summary>The pause before a round begins.</summary>
    [Packet(232, 99)]
    public sealed partial class CMD_S_GameFree : Record
    {
        public byte cbTimeLeave;
    }

    /// <summary>The round begins, and players can bet.</summary>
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

    /// <summary>A player has placed a bet.</summary>
    [Packet(232, 101)]
    public sealed partial class CMD_S_PlaceBet : Record
    {
        public ushort wChairID;
        public byte cbBetArea;
        public long lBetScore;
        public byte cbAndroidUser;
        public byte cbAndroidUserT;
    }

    /// <summary>Cards and results of a round.</summary>
    [Packet(232, 102)]
    public sealed partial class CMD_S_GameEnd : Record
    {
        public byte cbTimeLeave;
        public byte[] cbCardCount = new byte[2];
        /// <summary>Cards of the dragon and of the tiger. Only the first card of each counts.</summary>
        public byte[,] cbTableCardArray = new byte[2, 3];
        public long lBankerScore;
        public long lBankerTotallScore;
        public int nBankerTime;
        public long[] lPlayScore = new long[Slots];
        /// <summary>Amount that the player has won or lost in this round, before the fee.</summary>
        public long lPlayAllScore;
        public long lRevenue;
        /// <summary>Amount that was paid on the winning area.</summary>
        public long lWinAreaScore;
    }

    /// <summary>State of the table in the pause between two rounds.</summary>
    [Packet(135, 101)]
    public sealed partial class CMD_S_StatusFree : Record
    {
        public byte cbTimeLeave;
        public long lPlayFreeSocre;
    }

    /// <summary>State of the table during a round.</summary>
    [Packet(135, 101)]
    public sealed partial class CMD_S_StatusPlay : Record
    {
        public byte cbTimeLeave;
        public byte cbGameStatus;
        /// <summary>Bets of all players on each area.</summary>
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

    /// <summary>Results of past rounds, oldest first.</summary>
    [Packet(232, 106)]
    public sealed partial class CMD_S_GameRecords : Record
    {
        [Rest] public tagServerGameRecord[] Rounds = [];
    }

    /// <summary>Ranks of the cards in a past round.</summary>
    public sealed partial class tagServerGameRecord : Record
    {
        public byte cbKingWinner;
        public bool bPlayerTwoPair;
        public bool bBankerTwoPair;
        /// <summary>Rank of the dragon's card.</summary>
        public byte cbPlayerCount;
        /// <summary>Rank of the tiger's card.</summary>
        public byte cbBankerCount;
    }

    /// <summary>Places a bet.</summary>
    [Packet(232, 1, "SUB_C_PLACE_JETTON")]
    public sealed partial class CMD_C_PlaceBet : Record
    {
        public byte cbBetArea;
        public long lBetScore;
    }
}
