using static Protocol.CMD_GC_USER;

namespace Protocol;

/// <summary>Entering the chat server (main 1), and its aquarium bets (main 8).</summary>
public static partial class CMD_GC_LOGON
{
    /// <summary>Chat logon.</summary>
    [Packet(1, 101, "CMD_GR_LogonFriend")]
    public sealed partial class CMD_GC_MB_LogonByUserID : Record
    {
        public uint dwUserID;
        /// <summary>The dynamic password that the login server handed out at logon.</summary>
        [Units(33)] public string szPassword = "";
        public ushort wPlatID;
        /// <summary>Operating-system kind.</summary>
        public byte cbOsType;
        /// <summary>Application version number.</summary>
        public float fAppVer;
        /// <summary>Resource version number.</summary>
        public float fResVer;
    }

    /// <summary>Chat logon succeeded or failed.</summary>
    [Packet(1, 200, "SUB_GC_LOGON_SUCCESS")]
    [Packet(1, 210, "SUB_GC_LOGON_FAILURE")]
    public sealed partial class CMD_GC_LogonEcho : Record
    {
        public int lErrorCode;
        [Units(128)] public string szDescribeString = "";
    }

    /// <summary>The account was logged on elsewhere.</summary>
    [Packet(1, 306, "SUB_S_LOGON_AFRESH")]
    public sealed partial class CMD_GC_UserLogonAfresh : Record
    {
        [Units(128)] public string wNotifyMessage = "";
    }

    /// <summary>The friend list.</summary>
    [Packet(1, 303)]
    public sealed partial class CMD_GC_UserFriendInfo : Record
    {
        public ushort wFriendCount;
        [Counted(nameof(wFriendCount))] public tagSearchFriendInfo[] FriendInfo = [];
    }

    /// <summary>Looks into the aquarium, and is told of its draw from then on.</summary>
    [Packet(8, 1)]
    public sealed partial class CMD_GP_EnterAquerium : Record;

    /// <summary>Bets on the aquarium.</summary>
    [Packet(8, 2, "SUB_CS_C_BET_AQUERIUM")]
    public sealed partial class CMD_GP_AqueriumBet : Record
    {
        public uint dwUserID;
        [Units(33)] public string szPassword = "";
        /// <summary>The current aquarium cycle.</summary>
        [Units(30)] public string szCycleInfo = "";
        /// <summary>Bet on each of the eight aquarium fish.</summary>
        public ushort[] wAquerium = new ushort[8];
        /// <summary>Per fish, the item ids staked.</summary>
        public ushort[,] wUserGoodsID = new ushort[8, 5];
        /// <summary>Per fish, the number of each item staked.</summary>
        public ushort[,] wUserGoodsCount = new ushort[8, 5];
    }

    /// <summary>The bets as they stand.</summary>
    [Packet(8, 200)]
    public sealed partial class CMD_CS_S_AqueriumBetResult : Record
    {
        /// <summary>The bet was accepted.</summary>
        public bool bSuccessed;
        /// <summary>The player's gold.</summary>
        public long i64Score;
        public int nYuerCount;
        public int nQTTorCount;
        public int nZJTorCount;
        public int nHNTorCount;
        public long i64Storage;
        /// <summary>All players' bets on each fish.</summary>
        public int[] wAllBet = new int[8];
        /// <summary>The player's bets on each fish.</summary>
        public int[] wMeBet = new int[8];
        [Units(128)] public string szNotifyContent = "";
    }

    /// <summary>The fish that won.</summary>
    [Packet(8, 300)]
    public sealed partial class CMD_CS_S_OpenAqueriumResult : Record
    {
        /// <summary>Length of the draw animation, in seconds.</summary>
        public ushort wTimes;
        /// <summary>The winning fish.</summary>
        public ushort wOpenIndex;
        /// <summary>Gold won by the player.</summary>
        public long i64AwardScore;
        public ushort wLsatTimes;
    }

    /// <summary>An equipment grant with a time limit.</summary>
    public sealed partial class tagUserEquipTimeInfo : Record
    {
        /// <summary>Equipment kind.</summary>
        public ushort wEquipType;
        public long i64EquipValue;
        public byte cbForever;
        /// <summary>Seconds of validity.</summary>
        public uint dwVaildSecond;
    }
}
