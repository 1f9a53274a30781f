namespace Protocol;

/// <summary>Players in a room and their seats (main 164).</summary>
public static partial class CMD_GR_USER
{
    /// <summary>Sits down at a table; 0xFFFF stands for any table or any chair.</summary>
    [Packet(164, 3, "SUB_GR_USER_SITDOWN")]
    public sealed partial class CMD_GR_UserSitDown : Record
    {
        public ushort wTableID;
        public ushort wChairID;
        [Units(33)] public string szPassword = "";
    }

    /// <summary>Leaves the table.</summary>
    [Packet(164, 4, "SUB_GR_USER_STANDUP")]
    public sealed partial class CMD_GR_UserStandUp : Record
    {
        public ushort wTableID;
        public ushort wChairID;
        public byte cbForceLeave;
    }

    /// <summary>Asks for the ranking of rewards.</summary>
    [Packet(164, 421, "SUB_GR_LOAD_REWARD_MONEY_TOP")]
    public sealed partial class CMD_GR_C_LoadSmallGameTop : Record
    {
        public byte cbTopType;
    }

    /// <summary>Balances of a player, and the number of games won and lost.</summary>
    public sealed partial class tagMobileUserScore : Record
    {
        public long lScore;
        public double dBean;
        public uint dwWinCount;
        public uint dwLostCount;
        public uint dwDrawCount;
        public uint dwFleeCount;
    }

    /// <summary>The score of a player has changed.</summary>
    [Packet(164, 101, "CMD_GR_MobileUserScore")]
    public sealed partial class CMD_GR_MobileUserScore : Record
    {
        public uint dwUserID;
        public tagMobileUserScore UserScore = new();
    }

    /// <summary>Seat and status of a player. A status below 2 means not seated, 5 means playing.</summary>
    public sealed partial class tagUserStatus : Record
    {
        public ushort wTableID;
        public ushort wChairID;
        public byte cbUserStatus;
    }

    /// <summary>A player has sat down, stood up or left the room.</summary>
    [Packet(164, 102, "SUB_GR_USER_STATUS")]
    public sealed partial class CMD_GR_UserStatus : Record
    {
        public uint dwUserID;
        public tagUserStatus UserStatus = new();
    }

    /// <summary>Reason why a request was refused.</summary>
    [Packet(164, 103, "SUB_GR_REQUEST_FAILURE")]
    public sealed partial class CMD_GR_RequestFailure : Record
    {
        public int lErrorCode;
        [Rest] public string szDescribeString = "";
    }

    /// <summary>Password of the private table.</summary>
    [Packet(164, 105, "CMD_GR_UserTablePassword")]
    public sealed partial class CMD_GR_UserTablePassword : Record
    {
        [Rest] public string szDescribeString = "";
    }

    /// <summary>The player is back at a private table after a lost connection.</summary>
    [Packet(164, 106, "SUB_GR_USER_RESULT_DISCONNECTED_ENTER")]
    public sealed partial class CMD_GR_S_UserDisconnectedEnter : Record
    {
        public int m_nTableOwnerId;
        [Rest] public string m_sEnterPassword = "";
    }

    /// <summary>A message from a player to everybody in the room.</summary>
    [Packet(164, 305, "SUB_GR_PROPERTY_TRUMPET")]
    public sealed partial class CMD_GR_S_SendTrumpet : Record
    {
        public ushort wPropertyIndex;
        public uint dwSendUserID;
        public uint TrumpetColor;
        [Units(32)] public string szSendNickName = "";
        [Units(128)] public string szTrumpetContent = "";
    }

    /// <summary>One player in the ranking of rewards.</summary>
    public sealed partial class tagRewardMoneyTop : Record
    {
        public ushort wMemberOrder;
        [Units(32)] public string szNickName = "";
        public long i64RewardMoney;
        public ushort wGoodsID;
        public long nGoodsCount;
    }

    /// <summary>The player's place, and the first twenty in the ranking of rewards.</summary>
    [Packet(164, 422, "CMD_GR_RewardMoneyTop")]
    public sealed partial class CMD_GR_RewardMoneyTop : Record
    {
        public ushort wRank;
        public long i64RewardMoney;
        public tagRewardMoneyTop[] RewardMoneyTopArray = Array<tagRewardMoneyTop>(20);
    }

    /// <summary>The player's VIP level has changed.</summary>
    [Packet(164, 500, "CMD_GR_MerberOrder")]
    public sealed partial class CMD_GR_MerberOrder : Record
    {
        public byte cbMemberOrder;
    }

    /// <summary>A player in the room. Tagged blocks follow the fixed part; only the block with the nickname is used.</summary>
    [Packet(164, 100, "SUB_GR_USER_ENTER")]
    public sealed class tagMobileUserInfoHead : Record
    {
        private const short NickNameBlock = 10;

        public uint dwGameID;
        public uint dwUserID;
        public ushort wFaceID;
        /// <summary>Id of the picture's frame.</summary>
        public uint dwCustomID;
        public byte cbGender;
        /// <summary>VIP level.</summary>
        public byte cbMemberOrder;
        public bool bRobot;
        public ushort wTableID;
        public ushort wChairID;
        public byte cbUserStatus;
        /// <summary>Gold.</summary>
        public long lScore;
        /// <summary>Diamonds.</summary>
        public long lIngot;
        public double dAwardTicket;
        public float lRedPackage;
        public uint dwWinCount;
        public uint dwLostCount;
        public uint dwDrawCount;
        public uint dwFleeCount;
        public long dwExperience;
        public string szNickName = "";
        public string szUserIcon = "";

        protected override void Layout(Fields f)
        {
            f.UInt32(ref dwGameID);
            f.UInt32(ref dwUserID);
            f.UInt16(ref wFaceID);
            f.UInt32(ref dwCustomID);
            f.UInt8(ref cbGender);
            f.UInt8(ref cbMemberOrder);
            f.Bool(ref bRobot);
            f.UInt16(ref wTableID);
            f.UInt16(ref wChairID);
            f.UInt8(ref cbUserStatus);
            f.Int64(ref lScore);
            f.Int64(ref lIngot);
            f.Double(ref dAwardTicket);
            f.Float(ref lRedPackage);
            f.UInt32(ref dwWinCount);
            f.UInt32(ref dwLostCount);
            f.UInt32(ref dwDrawCount);
            f.UInt32(ref dwFleeCount);
            f.Int64(ref dwExperience);

            var type = NickNameBlock;
            do
            {
                var size = (short)(2 * szNickName.Length);
                f.Int16(ref size);
                f.Int16(ref type);
                if (type == NickNameBlock) f.Text(ref szNickName, size / 2);
                else f.Skip(Math.Max((short)0, size));
            }
            while (f.Left >= 4);
        }
    }

    /// <summary>A player of a small game. Used only within the client.</summary>
    public sealed class tagMobileSmallUserInfo
    {
        public uint dwUserID;
        public byte cbMemberOrder;
        public ushort wChairID;
        public long lScore;
        public long lIngot;
        public double dAwardTicket;
        public float lRedPackage;
        public ushort wTableID;
        public string szNickName = "";
        public string szUserIcon = "";
    }
}
