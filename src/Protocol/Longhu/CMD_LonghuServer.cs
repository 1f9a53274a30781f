namespace Protocol;

/// <summary>
/// The play of dragon-and-tiger (main 232). Amounts are hundredths of a red packet; areas are 0 dragon, 1 draw and 2 tiger;
/// the low half of a card's byte is its rank, the high half its suit.
/// </summary>
public static class CMD_LonghuServer
{
    public const int Areas = 3;

    /// <summary>Lists by area have room for more of them.</summary>
    private const int Slots = 11;

    /// <summary>Ace to king in four suits.</summary>
    public static bool IsCard(int card) => card is > 0 and < 64 && (card & 15) is >= 1 and <= 13;

    /// <summary>Sub 99: a pause before the next round.</summary>
    public sealed class CMD_S_GameFree : Record
    {
        public byte cbTimeLeave;

        protected override void Layout(Fields f) => f.UInt8(ref cbTimeLeave);
    }

    /// <summary>Sub 100: bets are taken.</summary>
    public sealed class CMD_S_GameStart : Record
    {
        public byte cbTimeLeave;
        public ushort wBankerUser;
        public long lBankerScore;
        public long lPlayBetScore;
        public long lPlayFreeSocre;
        public int nChipRobotCount;
        public long nListUserCount;
        public int nAndriodCount;

        protected override void Layout(Fields f)
        {
            f.UInt8(ref cbTimeLeave);
            f.UInt16(ref wBankerUser);
            f.Int64(ref lBankerScore);
            f.Int64(ref lPlayBetScore);
            f.Int64(ref lPlayFreeSocre);
            f.Int32(ref nChipRobotCount);
            f.Int64(ref nListUserCount);
            f.Int32(ref nAndriodCount);
        }
    }

    /// <summary>Sub 101: somebody's bet lies on the table.</summary>
    public sealed class CMD_S_PlaceBet : Record
    {
        public ushort wChairID;
        public byte cbBetArea;
        public long lBetScore;
        public byte cbAndroidUser;
        public byte cbAndroidUserT;

        protected override void Layout(Fields f)
        {
            f.UInt16(ref wChairID);
            f.UInt8(ref cbBetArea);
            f.Int64(ref lBetScore);
            f.UInt8(ref cbAndroidUser);
            f.UInt8(ref cbAndroidUserT);
        }
    }

    /// <summary>Sub 102: the cards, and what they brought.</summary>
    public sealed class CMD_S_GameEnd : Record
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

        protected override void Layout(Fields f)
        {
            f.UInt8(ref cbTimeLeave);
            f.Numbers<byte>(cbCardCount);
            f.Numbers(cbTableCardArray);
            f.Int64(ref lBankerScore);
            f.Int64(ref lBankerTotallScore);
            f.Int32(ref nBankerTime);
            f.Numbers<long>(lPlayScore);
            f.Int64(ref lPlayAllScore);
            f.Int64(ref lRevenue);
            f.Int64(ref lWinAreaScore);
        }
    }

    /// <summary>Main 135 sub 101 in the pause.</summary>
    public sealed class CMD_S_StatusFree : Record
    {
        public byte cbTimeLeave;
        public long lPlayFreeSocre;

        protected override void Layout(Fields f)
        {
            f.UInt8(ref cbTimeLeave);
            f.Int64(ref lPlayFreeSocre);
        }
    }

    /// <summary>Main 135 sub 101 while bets are taken, and after that.</summary>
    public sealed class CMD_S_StatusPlay : Record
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

        protected override void Layout(Fields f)
        {
            f.UInt8(ref cbTimeLeave);
            f.UInt8(ref cbGameStatus);
            f.Numbers<long>(lAllBet);
            f.Numbers<long>(lPlayBet);
            f.Int64(ref lPlayBetScore);
            f.Int64(ref lPlayFreeSocre);
            f.Numbers<long>(lPlayScore);
            f.Int64(ref lPlayAllScore);
            f.UInt16(ref wBankerUser);
            f.Int64(ref lBankerScore);
            f.Int64(ref lBankerWinScore);
            f.UInt16(ref wBankerTime);
            f.Bool(ref bEnableSysBanker);
            f.Int64(ref lApplyBankerCondition);
            f.Int64(ref lAreaLimitScore);
            f.Numbers<byte>(cbCardCount);
            f.Numbers(cbTableCardArray);
        }
    }

    /// <summary>Sub 106: the rounds that are over, oldest first.</summary>
    public sealed class CMD_S_GameRecords : Record
    {
        public tagServerGameRecord[] Rounds = [];

        protected override void Layout(Fields f) => f.Records(ref Rounds, Fields.Rest);
    }

    /// <summary>The ranks of a round.</summary>
    public sealed class tagServerGameRecord : Record
    {
        public byte cbKingWinner;
        public bool bPlayerTwoPair;
        public bool bBankerTwoPair;
        /// <summary>The dragon's.</summary>
        public byte cbPlayerCount;
        /// <summary>The tiger's.</summary>
        public byte cbBankerCount;

        protected override void Layout(Fields f)
        {
            f.UInt8(ref cbKingWinner);
            f.Bool(ref bPlayerTwoPair);
            f.Bool(ref bBankerTwoPair);
            f.UInt8(ref cbPlayerCount);
            f.UInt8(ref cbBankerCount);
        }
    }

    /// <summary>Sub 1: the player bets.</summary>
    public sealed class CMD_C_PlaceBet : Record
    {
        public byte cbBetArea;
        public long lBetScore;

        protected override void Layout(Fields f)
        {
            f.UInt8(ref cbBetArea);
            f.Int64(ref lBetScore);
        }
    }
}
