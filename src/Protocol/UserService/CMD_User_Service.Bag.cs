namespace Protocol;

/// <summary>Hall service (main 201): bag, lottery wheel and VIP levels.</summary>
public static partial class CMD_User_Service
{
    /// <summary>Asks for the wheel's items.</summary>
    [Packet(201, 340, "SUB_GP_LOTTERY_CONFIG_REQ")]
    public sealed partial class CMD_GP_LotteryConfigReq : Record
    {
        /// <summary>Kind of the wheel.</summary>
        public ushort wKindID;
        public uint dwUserID;
        [Units(33)] public string szLogonPass = "";
    }

    /// <summary>Prizes of the lottery wheel.</summary>
    [Packet(201, 341, "SUB_GP_LOTTERY_CONFIG")]
    public sealed partial class CMD_GP_LotteryConfig : Record
    {
        public ushort wLotteryCount;
        [Counted(nameof(wLotteryCount))] public tagLotteryItem[] LotteryItem = [];
    }

    /// <summary>One item of the wheel.</summary>
    public sealed partial class tagLotteryItem : Record
    {
        public byte cbItemIndex;
        public uint cbItemType;
        public long lItemQuota;
    }

    /// <summary>Draws that the player has on the wheel.</summary>
    [Packet(201, 342, "SUB_GP_LOTTERY_USER_INFO")]
    public sealed partial class CMD_GP_LotteryUserInfo : Record
    {
        /// <summary>Number of free draws.</summary>
        public byte cbFreeCount;
        public byte cbAlreadyCount;
        /// <summary>Kind of the wheel.</summary>
        public ushort wKindID;
        public uint dwUserID;
        public long lChargeFee;
    }

    /// <summary>Turns the lottery wheel once.</summary>
    [Packet(201, 343, "SUB_GP_LOTTERY_START")]
    public sealed partial class CMD_GP_LotteryStart : Record
    {
        public ushort wKindID;
        public uint dwUserID;
        [Units(33)] public string szLogonPass = "";
        [Units(33)] public string szMachineID = "";
    }

    /// <summary>Result of <see cref="CMD_GP_LotteryStart"/>.</summary>
    [Packet(201, 344, "SUB_GP_LOTTERY_RESULT")]
    public sealed partial class CMD_GP_LotteryResult : Record
    {
        public bool bWined;
        public ushort wKindID;
        public uint dwUserID;
        /// <summary>Gold of the player after the draw.</summary>
        public long lUserScore;
        public double dUserBeans;
        /// <summary>Prize that was drawn.</summary>
        public tagLotteryItem LotteryItem = new();
    }

    /// <summary>Asks for the number of unread mails.</summary>
    [Packet(201, 361, "SUB_GP_REALTIME_NOTICE")]
    public sealed partial class CMD_GP_RealTimeNotice : Record
    {
        public uint dwUserID;
        [Units(33)] public string szPassword = "";
    }

    /// <summary>Number of unread mails.</summary>
    [Packet(201, 362, "SUB_GP_REALTIME_NOTICE_RESULT")]
    public sealed partial class CMD_GP_RealTimeNoticeResult : Record
    {
        public uint dwUserID;
        public ushort wEmailCount;
        public ushort wSystemEmailCount;

        public ushort cbSeeEmail => (ushort)(wEmailCount + wSystemEmailCount);
    }

    /// <summary>Items in the player's bag.</summary>
    [Packet(201, 381, "SUB_GP_QUERY_BAG_LIST_RESULT")]
    [Packet(192, 110, "SUB_GP_QUERY_LOGIN_BAG_LIST_RESULT")]
    public sealed partial class CMD_GP_QueryBagListResult : Record
    {
        public uint dwPropertyCount;
        [Counted(nameof(dwPropertyCount))] public tagNewPropertyItem[] PropertyItem = [];
    }

    /// <summary>One item of the bag.</summary>
    public sealed partial class tagNewPropertyItem : Record
    {
        public int PropID;
        public int nGoodID;
        /// <summary>Number of items that the player has.</summary>
        public int PropCount;
        public int nCash;
        /// <summary>Whether the bag shows the item.</summary>
        public bool bShowForBag;
        /// <summary>Whether the item is bought with diamonds.</summary>
        public bool bIngotPay;
        public bool bIsPre;
        public byte cbPreVip;
        public byte cbPayVip;
    }

    /// <summary>Gives goods from the bag to another player.</summary>
    [Packet(201, 382, "SUB_GP_PRESENTED_PROPERTY")]
    public sealed partial class CMD_GP_PresentedProperty : Record
    {
        /// <summary>Game id of the giver.</summary>
        public uint dwsSendGameID;
        /// <summary>Game id of the receiver.</summary>
        public uint dwsRecvGameID;
        [Units(33)] public string szPassword = "";
        public int GamePropertyID;
        public int GamePropertyCount;
    }

    /// <summary>Buys goods with diamonds.</summary>
    [Packet(201, 383, "SUB_GP_PAY_GOODS")]
    public sealed partial class CMD_GP_PayGoods : Record
    {
        public uint dwUserID;
        public int nGoodsID;
        public int nGoodsCount;
    }

    /// <summary>Result of <see cref="CMD_GP_PayGoods"/>.</summary>
    [Packet(201, 384)]
    public sealed partial class CMD_GP_PayGoodsResult : Record
    {
        /// <summary>Diamonds of the player after the purchase.</summary>
        public long lIngot;
        /// <summary>Number of the item in the bag.</summary>
        public int nPropID;
        public int nGoodsID;
        /// <summary>Number of these items that the player has now.</summary>
        public int nGoodsCount;
        public int nResultID;
        [Units(128)] public string szDescribeString = "";
    }

    /// <summary>Uses a torpedo from the bag.</summary>
    [Packet(201, 385, "SUB_GP_USER_FIRE_TORPEDO")]
    public sealed partial class CMD_GP_UserFireTorpedo : Record
    {
        public uint dwUserID;
        [Units(33)] public string szLogonPass = "";
        public uint dwPropertyID;
    }

    /// <summary>Result of <see cref="CMD_GP_UserFireTorpedo"/>.</summary>
    [Packet(201, 386, "CMD_GP_UserFireTorpedoResult")]
    public sealed partial class CMD_GP_UserFireTorpedoResult : Record
    {
        public bool bSuccess;
        public uint dwPropertyID;
        public long lPropertyCount;
        /// <summary>Reason if the torpedo couldn't be used.</summary>
        [Units(128)] public string szDescribeString = "";
    }

    /// <summary>Splits a torpedo into two of the next lower kind. The reply is command 500 or 501.</summary>
    [Packet(201, 391, "SUB_GP_SPLIT_TORPEDO")]
    public sealed partial class CMD_GP_SplitTorpedo : Record
    {
        public uint dwUserID;
        [Units(33)] public string szLogonPass = "";
        public uint dwPropertyID;
    }

    /// <summary>All VIP levels with their prices and bonuses.</summary>
    [Packet(201, 400, "SUB_GP_QUERY_MEMBER_LIST_RESULT")]
    [Packet(192, 111, "SUB_GP_QUERY_MEMBER_LIST_RESULT")]
    public sealed partial class CMD_GP_MemberParameter : Record
    {
        public ushort wMemberCount;
        [Counted(nameof(wMemberCount))] public tagMemberParameter[] MemberParameter = [];
    }

    /// <summary>Price and bonuses of one VIP level.</summary>
    public sealed partial class tagMemberParameter : Record
    {
        /// <summary>VIP level.</summary>
        public byte cbMemberOrder;
        [Units(16)] public string szMemberName = "";
        public long lMemberPrice;
        public long lPresentScore;
        public int nBaseEnsure;
        /// <summary>Bonus to online rewards, in percent.</summary>
        public int nOnlineMul;
        public int nCatchFishMul;
        public long i64MinGold;
        public int nPayPresent;
        public int nLotteryTimes;
        public ushort wMatchTimes;
        public bool bValid;
    }
}
