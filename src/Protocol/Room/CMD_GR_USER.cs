namespace Protocol;

/// <summary>The people in a room and their seats (main 164).</summary>
public static partial class CMD_GR_USER
{
    /// <summary>164/3: sits down; 0xFFFF is any table or chair.</summary>
    public sealed partial class CMD_GR_UserSitDown : Record
    {
        public ushort wTableID;
        public ushort wChairID;
        [Units(33)] public string szPassword = "";
    }

    /// <summary>164/4: leaves the table.</summary>
    public sealed partial class CMD_GR_UserStandUp : Record
    {
        public ushort wTableID;
        public ushort wChairID;
        public byte cbForceLeave;
    }

    /// <summary>164/421: asks for the leaderboard of rewards.</summary>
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

    /// <summary>164/101: somebody's score has changed.</summary>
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

    /// <summary>164/102: somebody sat down, stood up or left.</summary>
    public sealed partial class CMD_GR_UserStatus : Record
    {
        public uint dwUserID;
        public tagUserStatus UserStatus = new();
    }

    /// <summary>164/103: why a request was refused.</summary>
    public sealed partial class CMD_GR_RequestFailure : Record
    {
        public int lErrorCode;
        [Rest] public string szDescribeString = "";
    }

    /// <summary>164/105: the password of the table.</summary>
    public sealed partial class CMD_GR_UserTablePassword : Record
    {
        [Rest] public string szDescribeString = "";
    }

    /// <summary>164/106: back at a private table after a lost connection.</summary>
    public sealed partial class CMD_GR_S_UserDisconnectedEnter : Record
    {
        public int m_nTableOwnerId;
        [Rest] public string m_sEnterPassword = "";
    }

    /// <summary>164/305: somebody shouts through the trumpet.</summary>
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

    /// <summary>164/422: the own place and the first twenty.</summary>
    public sealed partial class CMD_GR_RewardMoneyTop : Record
    {
        public ushort wRank;
        public long i64RewardMoney;
        public tagRewardMoneyTop[] RewardMoneyTopArray = Array<tagRewardMoneyTop>(20);
    }

    /// <summary>164/500: the own VIP level has changed.</summary>
    public sealed partial class CMD_GR_MerberOrder : Record
    {
        public byte cbMemberOrder;
    }

    /// <summary>164/100: somebody is in the room. Tagged blocks follow the fixed part; only the nickname is known.</summary>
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
