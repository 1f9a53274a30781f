namespace Protocol;

/// <summary>Logon to a room (main 133) or to a small game (main 1).</summary>
public static partial class CMD_GR_Login
{
    /// <summary>Logs on to a room.</summary>
    [Packet(133, 2, "SUB_GR_LOGON_MOBILE")]
    public sealed partial class CMD_GR_LogonMobile : Record
    {
        public ushort wPageTableCount = 1;
        [Units(32)] public string szValidate = WireSettings.Current.RoomValidateText;
        public byte cbDeviceType = 64;
        public uint dwProcessVersion = 0x06060003;
        public ushort wBehaviorFlags = 1;
        public ushort cbValidate = WireSettings.Current.RoomValidateNumber;
        public uint dwUserID;
        /// <summary>Dynamic password that the login server sent at logon.</summary>
        [Units(33)] public string szDynamicPassword = "";
        [Units(33)] public string szServerPasswd = "";
        public ushort wGameID;
        [Units(33)] public string szMachineID = "";
        /// <summary>Public IP address of the client.</summary>
        [Units(16)] public string szClientAddr = "";
    }

    /// <summary>Logs on to a small game.</summary>
    [Packet(1, 101, "CMD_PM_C_LogonByUserID")]
    public sealed partial class CMD_PM_C_LogonByUserID : Record
    {
        public uint dwUserID;
        [Units(33)] public string szPassword = "";
        public ushort wPMGameMode = 4;
        public ushort wTableID = 0xFFFF;
    }

    /// <summary>Result of the logon to a small game; 0 is success.</summary>
    [Packet(1, 200, "CMD_PM_S_LogonResult")]
    public sealed partial class CMD_PM_S_LogonResult : Record
    {
        public int lErrorCode;
        [Units(128)] public string szDescribeString = "";
    }

    /// <summary>Reason why the room refused the logon.</summary>
    [Packet(133, 101, "SUB_GR_LOGON_FAILURE")]
    public sealed partial class CMD_GR_LogonFailure : Record
    {
        public int lErrorCode;
        [Rest] public string szDescribeString = "";
    }

    /// <summary>The logon was refused because the player still sits in another room.</summary>
    [Packet(133, 103, "SUB_GR_LOGON_FAILURE_DISCONNECT")]
    public sealed partial class CMD_GR_LogonFailure_Disconnect : Record
    {
        public int lErrorCode;
        public uint dwLockKindID;
        public uint dwLockServerID;
        public ushort wPort;
        [Units(32)] public string szAddress = "";
        [Rest] public string szDescribeString = "";
    }
}
