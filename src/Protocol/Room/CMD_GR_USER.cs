namespace Protocol;

/// <summary>The people in a room and their seats (main 164).</summary>
public static partial class CMD_GR_USER
{
    /// <summary>Sits down; 0xFFFF is any table or chair.</summary>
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

    /// <summary>Asks for the leaderboard of rewards.</summary>
    [Packet(164, 421, "SUB_GR_LOAD_REWARD_MONEY_TOP")]
    public sealed partial class CMD_GR_C_LoadSmallGameTop : Record
    {
        public byte cbTopType;
    }

    /// <summary>What a player holds and has won.</summary>
    public sealed partial class tagMobileUserScore : Record
    {
        public long lScore;
        public double dBean;
        public uint dwWinCount;
        public uint dwLostCount;
        public uint dwDrawCount;
        public uint dwFleeCount;
    }

    /// <summary>Somebody's score has changed.</summary>
    [Packet(164, 101, "CMD_GR_MobileUserScore")]
    public sealed partial class CMD_GR_MobileUserScore : Record
    {
        public uint dwUserID;
        public tagMobileUserScore UserScore = new();
    }

    /// <summary>Where a player sits; below 2 is not seated, 5 is playing.</summary>
    public sealed partial class tagUserStatus : Record
    {
        public ushort wTableID;
        public ushort wChairID;
        public byte cbUserStatus;
    }

    /// <summary>Somebody sat down, stood up or left.</summary>
    [Packet(164, 102, "SUB_GR_USER_STATUS")]
    public sealed partial class CMD_GR_UserStatus : Record
    {
        public uint dwUserID;
        public tagUserStatus UserStatus = new();
    }

    /// <summary>Why a request was refused.</summary>
    [Packet(164, 103, "SUB_GR_REQUEST_FAILURE")]
    public sealed partial class CMD_GR_RequestFailure : Record
    {
        public int lErrorCode;
        [Rest] public string szDescribeString = "";
    }

    /// <summary>The password of the table.</summary>
    [Packet(164, 105, "CMD_GR_UserTablePassword")]
    public sealed partial class CMD_GR_UserTablePassword : Record
    {
        [Rest] public string szDescribeString = "";
    }

    /// <summary>Back at a private table after a lost connection.</summary>
    [Packet(164, 106, "SUB_GR_USER_RESULT_DISCONNECTED_ENTER")]
    public sealed partial class CMD_GR_S_UserDisconnectedEnter : Record
    {
        public int m_nTableOwnerId;
        [Rest] public string m_sEnterPassword = "";
    }

    /// <summary>Somebody shouts through the trumpet.</summary>
    [Packet(164, 305, "SUB_GR_PROPERTY_TRUMPET")]
    public sealed partial class CMD_GR_S_SendTrumpet : Record
    {
        public ushort wPropertyIndex;
        public uint dwSendUserID;
        public uint TrumpetColor;
        [Units(32)] public string szSendNickName = "";
        [Units(128)] public string szTrumpetContent = "";
    }

    /// <summary>One line of the leaderboard.</summary>
    public sealed partial class tagRewardMoneyTop : Record
    {
        public ushort wMemberOrder;
        [Units(32)] public string szNickName = "";
        public long i64RewardMoney;
        public ushort wGoodsID;
        public long nGoodsCount;
    }

    /// <summary>The own place and the first twenty.</summary>
    [Packet(164, 422, "CMD_GR_RewardMoneyTop")]
    public sealed partial class CMD_GR_RewardMoneyTop : Record
    {
        public ushort wRank;
        public long i64RewardMoney;
        public tagRewardMoneyTop[] RewardMoneyTopArray = Array<tagRewardMoneyTop>(20);
    }

    /// <summary>The own VIP level has changed.</summary>
    [Packet(164, 500, "CMD_GR_MerberOrder")]
    public sealed partial class CMD_GR_MerberOrder : Record
    {
        public byte cbMemberOrder;
    }

    /// <summary>Somebody is in the room. Tagged blocks follow the fixed part; only the nickname is known.</summary>
    [Packet(164, 100, "SUB_GR_USER_ENTER")]
    public sealed class tagMobileUserInfoHead : Record
    {
        private const short NickNameBlock = 10;

        public uint dwGameID;
        public uint dwUserID;
        public ushort wFaceID;
        /// <summary>Avatar frame.</summary>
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

    /// <summary>A player of a small game, as its modules fill it; it never travels.</summary>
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
