namespace Protocol;

/// <summary>Entering a room server (main 133) or a small game (main 1).</summary>
public static partial class CMD_GR_Login
{
    /// <summary>133/2: room logon.</summary>
    public sealed class CMD_GR_LogonMobile : Record
    {
        public ushort wPageTableCount = 1;
        public string szValidate = WireSettings.Current.RoomValidateText;
        public byte cbDeviceType = 64;
        public uint dwProcessVersion = 0x06060003;
        public ushort wBehaviorFlags = 1;
        public ushort cbValidate = WireSettings.Current.RoomValidateNumber;
        public uint dwUserID;
        /// <summary>The dynamic password received at login.</summary>
        public string szDynamicPassword = "";
        public string szServerPasswd = "";
        /// <summary>The game kind being entered.</summary>
        public ushort wGameID;
        public string szMachineID = "";
        /// <summary>The client's public IP address text.</summary>
        public string szClientAddr = "";

        protected override void Layout(Fields f)
        {
            f.UInt16(ref wPageTableCount);
            f.Text(ref szValidate, 32);
            f.UInt8(ref cbDeviceType);
            f.UInt32(ref dwProcessVersion);
            f.UInt16(ref wBehaviorFlags);
            f.UInt16(ref cbValidate);
            f.UInt32(ref dwUserID);
            f.Text(ref szDynamicPassword, 33);
            f.Text(ref szServerPasswd, 33);
            f.UInt16(ref wGameID);
            f.Text(ref szMachineID, 33);
            f.Text(ref szClientAddr, 16);
        }
    }

    /// <summary>1/101: small-game logon.</summary>
    public sealed class CMD_PM_C_LogonByUserID : Record
    {
        public uint dwUserID;
        public string szPassword = "";
        public ushort wPMGameMode = 4;
        public ushort wTableID = 0xFFFF;

        protected override void Layout(Fields f)
        {
            f.UInt32(ref dwUserID);
            f.Text(ref szPassword, 33);
            f.UInt16(ref wPMGameMode);
            f.UInt16(ref wTableID);
        }
    }

    /// <summary>1/200: result of it; 0 is success.</summary>
    public sealed class CMD_PM_S_LogonResult : Record
    {
        public int lErrorCode;
        public string szDescribeString = "";

        protected override void Layout(Fields f)
        {
            f.Int32(ref lErrorCode);
            f.Text(ref szDescribeString, 128);
        }
    }

    /// <summary>133/101: why the room refused the logon.</summary>
    public sealed class CMD_GR_LogonFailure : Record
    {
        public int lErrorCode;
        public string szDescribeString = "";

        protected override void Layout(Fields f)
        {
            f.Int32(ref lErrorCode);
            f.Text(ref szDescribeString, Fields.Rest);
        }
    }

    /// <summary>133/103: the player still sits in another room.</summary>
    public sealed class CMD_GR_LogonFailure_Disconnect : Record
    {
        public int lErrorCode;
        public uint dwLockKindID;
        public uint dwLockServerID;
        public ushort wPort;
        public string szAddress = "";
        public string szDescribeString = "";

        protected override void Layout(Fields f)
        {
            f.Int32(ref lErrorCode);
            f.UInt32(ref dwLockKindID);
            f.UInt32(ref dwLockServerID);
            f.UInt16(ref wPort);
            f.Text(ref szAddress, 32);
            f.Text(ref szDescribeString, Fields.Rest);
        }
    }
}
