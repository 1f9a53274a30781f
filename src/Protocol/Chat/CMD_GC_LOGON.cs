using static Protocol.CMD_GC_USER;

namespace Protocol;

/// <summary>Logon to the chat server (main 1), and bets on the aquarium (main 8).</summary>
public static partial class CMD_GC_LOGON
{
    /// <summary>Logs on to the chat server.</summary>
    [Packet(1, 101, "CMD_GR_LogonFriend")]
    public sealed partial class CMD_GC_MB_LogonByUserID : Record
    {
        public uint dwUserID;
        /// <summary>Dynamic password that the login server sent at logon.</summary>
        [Units(33)] public string szPassword = "";
        public ushort wPlatID;
        /// <summary>Kind of the operating system.</summary>
        public byte cbOsType;
        /// <summary>Application version number.</summary>
        public float fAppVer;
        /// <summary>Resource version number.</summary>
        public float fResVer;
    }

    /// <summary>Result of the logon to the chat server.</summary>
    [Packet(1, 200, "SUB_GC_LOGON_SUCCESS")]
    [Packet(1, 210, "SUB_GC_LOGON_FAILURE")]
    public sealed partial class CMD_GC_LogonEcho : Record
    {
        public int lErrorCode;
        [Units(128)] public string szDescribeString = "";
    }

    /// <summary>The player has logged on from another device, so this connection ends.</summary>
    [Packet(1, 306, "SUB_S_LOGON_AFRESH")]
    public sealed partial class CMD_GC_UserLogonAfresh : Record
    {
        [Units(128)] public string wNotifyMessage = "";
    }

    /// <summary>Friends of the player.</summary>
    [Packet(1, 303)]
    public sealed partial class CMD_GC_UserFriendInfo : Record
    {
        public ushort wFriendCount;
        [Counted(nameof(wFriendCount))] public tagSearchFriendInfo[] FriendInfo = [];
    }

    /// <summary>Opens the aquarium. The server reports its draws from then on.</summary>
    [Packet(8, 1)]
    public sealed partial class CMD_GP_EnterAquerium : Record;

    /// <summary>Bets on the aquarium.</summary>
    [Packet(8, 2, "SUB_CS_C_BET_AQUERIUM")]
    public sealed partial class CMD_GP_AqueriumBet : Record
    {
        public uint dwUserID;
        [Units(33)] public string szPassword = "";
        /// <summary>Current betting cycle.</summary>
        [Units(30)] public string szCycleInfo = "";
        /// <summary>Bet on each of the eight aquarium fish.</summary>
        public ushort[] wAquerium = new ushort[8];
        /// <summary>Goods ids staked on each fish.</summary>
        public ushort[,] wUserGoodsID = new ushort[8, 5];
        /// <summary>Number of each item staked on each fish.</summary>
        public ushort[,] wUserGoodsCount = new ushort[8, 5];
    }

    /// <summary>Result of a bet, with all current bets.</summary>
    [Packet(8, 200)]
    public sealed partial class CMD_CS_S_AqueriumBetResult : Record
    {
        /// <summary>Whether the bet was accepted.</summary>
        public bool bSuccessed;
        /// <summary>Gold of the player.</summary>
        public long i64Score;
        public int nYuerCount;
        public int nQTTorCount;
        public int nZJTorCount;
        public int nHNTorCount;
        public long i64Storage;
        /// <summary>Bets of all players on each fish.</summary>
        public int[] wAllBet = new int[8];
        /// <summary>Bets of the player on each fish.</summary>
        public int[] wMeBet = new int[8];
        [Units(128)] public string szNotifyContent = "";
    }

    /// <summary>Result of the aquarium's draw.</summary>
    [Packet(8, 300)]
    public sealed partial class CMD_CS_S_OpenAqueriumResult : Record
    {
        /// <summary>Length of the draw animation, in seconds.</summary>
        public ushort wTimes;
        /// <summary>Number of the winning fish.</summary>
        public ushort wOpenIndex;
        /// <summary>Gold that the player won.</summary>
        public long i64AwardScore;
        public ushort wLsatTimes;
    }

    /// <summary>Equipment that a player gets for a limited time.</summary>
    public sealed partial class tagUserEquipTimeInfo : Record
    {
        /// <summary>Kind of the equipment.</summary>
        public ushort wEquipType;
        public long i64EquipValue;
        public byte cbForever;
        /// <summary>Seconds for which the equipment can be used.</summary>
        public uint dwVaildSecond;
    }
}
