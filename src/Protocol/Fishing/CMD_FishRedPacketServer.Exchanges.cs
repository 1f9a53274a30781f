namespace Protocol;

public static partial class CMD_FishRedPacketServer
{
    /// <summary>Result of an exchange of jade.</summary>
    [Packet(232, 206)]
    public sealed partial class CMD_S_ChangeJade : Record
    {
        public ushort wReusltID;
        public byte cbChangeType;
        /// <summary>Number of the offer in the list of exchanges, not a chair.</summary>
        public ushort wChairID;
        /// <summary>Jade of the player after the exchange.</summary>
        public long i64Jade;
        public ushort wGoodsID;
        public int nUseCount;
        [Units(128)] public string szErrorMsg = "";
    }

    /// <summary>Result of an exchange of flowers.</summary>
    [Packet(232, 208)]
    public sealed partial class CMD_S_FlowerChange : Record
    {
        public bool bChange;
        public ushort wChairID;
        public long i64Gold;
        public short[] wGoodsID = new short[5];
        public int[] nRewardCount = new int[5];
        /// <summary>Number of flowers spent, by suit.</summary>
        public int[] nUseCount = new int[5];
        [Units(128)] public string szErrorMsg = "";
    }

    /// <summary>Result of opening boxes.</summary>
    [Packet(232, 210)]
    public sealed partial class CMD_S_OpenBox : Record
    {
        public bool bChange;
        public ushort wChairID;
        public long i64Gold;
        public int nBoxScore;
        public ushort[] wBoxUse = new ushort[4];
        /// <summary>Number of boxes left, by kind, and the number of keys.</summary>
        public ushort[] wBoxAndKey = new ushort[4];
        [Units(128)] public string szErrorMsg = "";
    }

    /// <summary>Result of exchanging or dropping luck gems.</summary>
    [Packet(232, 211)]
    public sealed partial class CMD_S_GemstonResult : Record
    {
        public byte cbOperateID;
        public ushort wChairID;
        public long i64Gold;
        public int nGemstonScore;
        public byte cbChangeType;
        public byte[] cbGemstonInfo = new byte[5];
        [Units(128)] public string szErrorMsg = "";
    }

    /// <summary>Result of throwing the dice.</summary>
    [Packet(232, 212)]
    public sealed partial class CMD_S_DiceResult : Record
    {
        /// <summary>1 if the dice were thrown; otherwise the message contains the reason.</summary>
        public byte cbOperateID;
        public ushort wChairID;
        public short wGoodsID;
        public long i64GoodsCount;
        public int nDiceScore;
        public byte cbStepNumber;
        public byte[] wDiceInfo = new byte[2];
        [Units(128)] public string szErrorMsg = "";
    }

    /// <summary>The last winners of the golden pig.</summary>
    [Packet(232, 213)]
    public sealed class CMD_S_PigAwardList : Record
    {
        public tagPigAwardUser[] tagList = [];
        public int wAwardListCount => tagList.Length;

        protected override void Layout(Fields f)
        {
            ushort count = 0;
            f.Count(ref count, tagList.Length);
            f.Records(ref tagList, count);
        }
    }

    /// <summary>One winner of the golden pig.</summary>
    public sealed partial class tagPigAwardUser : Record
    {
        public uint dwGameID;
        public ushort wMemberOrder;
        [Units(32)] public string szNickName = "";
        public long i64AwardScore;
        [Units(22)] public string szCollectDate = "";
    }
}
