namespace Protocol;

/// <summary>Hall service (main 201): account, profile and bank.</summary>
public static partial class CMD_User_Service
{
    /// <summary>Changes the bank password or the gift password.</summary>
    [Packet(201, 102, "SUB_GP_MODIFY_INSURE_PASS")]
    public sealed partial class CMD_GP_ModifyInsurePass : Record
    {
        public uint dwUserID;
        [Units(33)] public string szDesPassword = "";
        [Units(33)] public string szScrPassword = "";
        /// <summary>Verification code that was sent to the phone.</summary>
        [Units(7)] public string szCode = "";
    }

    /// <summary>Binds or releases a mobile number.</summary>
    [Packet(201, 104, "SUB_GP_MODIFY_MOBILE_WRITE")]
    public sealed partial class CMD_GP_ModifyMobileWrite : Record
    {
        public uint dwUserID;
        [Units(33)] public string szPassword = "";
        /// <summary>Mobile number.</summary>
        [Units(12)] public string szMobileWrite = "";
        /// <summary>Verification code that was sent to the phone.</summary>
        [Units(7)] public string szCode = "";
    }

    /// <summary>Binds a WeChat account.</summary>
    [Packet(201, 105, "SUB_GP_BIND_WXCHAT")]
    public sealed partial class CMD_GP_BIND_WECHAT : Record
    {
        public uint dwUserID;
        [Units(33)] public string szPassword = "";
        /// <summary>Gender from the WeChat profile.</summary>
        public byte cbGender;
        /// <summary>WeChat id of the player.</summary>
        [Units(128)] public string szUserUin = "";
        /// <summary>Nickname on WeChat.</summary>
        [Units(32)] public string szNickName = "";
        /// <summary>Address of the WeChat picture.</summary>
        [Units(256)] public string szUserIcon = "";
    }

    /// <summary>Merges another account, given by its migration code, into the player's account.</summary>
    [Packet(201, 106, "SUB_GP_TRANS_USER")]
    public sealed partial class CMD_GP_TRANS_USER : Record
    {
        public uint dwUserID;
        [Units(33)] public string szPassword = "";
        /// <summary>Migration code of the other account.</summary>
        [Units(37)] public string szGUID = "";
    }

    /// <summary>Asks for the personal details.</summary>
    [Packet(201, 141, "SUB_GP_QUERY_INDIVIDUAL")]
    public sealed partial class CMD_GP_QueryIndividual : Record
    {
        public uint dwUserID;
        [Units(33)] public string szPassword = "";
    }

    /// <summary>Looks up a nickname by game id.</summary>
    [Packet(201, 142, "SUB_GP_QUERY_NICKNAME")]
    public sealed partial class CMD_GP_QueryUserNickName : Record
    {
        public uint QueryGameID;
    }

    /// <summary>Changes personal details. The changed texts follow as tagged blocks.</summary>
    [Packet(201, 152, "SUB_GP_MODIFY_INDIVIDUAL")]
    public sealed partial class CMD_GP_ModifyIndividual : Record
    {
        public byte cbGender;
        public uint dwUserID;
        [Units(33)] public string szPassword = "";
        [Rest] public tagDataDescribe[] Details = [];
    }

    /// <summary>Personal details of the account.</summary>
    [Packet(201, 140)]
    public sealed partial class CMD_GP_UserIndividual : Record
    {
        public uint dwUserID;
        [Rest] public tagDataDescribe[] Details = [];
    }

    /// <summary>Opens the bank with a new bank password.</summary>
    [Packet(201, 160, "SUB_GP_USER_ENABLE_INSURE")]
    public sealed partial class CMD_GP_UserEnableInsure : Record
    {
        public uint dwUserID;
        [Units(33)] public string szLogonPass = "";
        [Units(33)] public string szInsurePass = "";
        [Units(33)] public string szMachineID = "";
    }

    /// <summary>Deposits gold into the bank.</summary>
    [Packet(201, 161, "SUB_GP_USER_SAVE_SCORE")]
    public sealed partial class CMD_GP_UserSaveScore : Record
    {
        public uint dwUserID;
        /// <summary>Amount to deposit.</summary>
        public long lSaveScore;
        [Units(33)] public string szMachineID = "";
    }

    /// <summary>Withdraws gold from the bank.</summary>
    [Packet(201, 162, "SUB_GP_USER_TAKE_SCORE")]
    public sealed partial class CMD_GP_UserTakeScore : Record
    {
        public uint dwUserID;
        /// <summary>Amount to withdraw.</summary>
        public long lTakeScore;
        [Units(33)] public string szPassword = "";
        [Units(33)] public string szMachineID = "";
    }

    /// <summary>Asks for the balance of the bank.</summary>
    [Packet(201, 165, "SUB_GP_QUERY_INSURE_INFO")]
    public sealed partial class CMD_GP_QueryInsureInfo : Record
    {
        public uint dwUserID;
        [Units(33)] public string szPassword = "";
    }

    /// <summary>Balance of the bank.</summary>
    [Packet(201, 164, "SUB_GP_USER_INSURE_INFO")]
    public sealed partial class CMD_GP_UserInsureInfo : Record
    {
        /// <summary>Gold that the player carries.</summary>
        public long lUserScore;
        /// <summary>Gold in the bank.</summary>
        public long lUserInsure;
    }

    /// <summary>A deposit or withdrawal succeeded.</summary>
    [Packet(201, 166, "SUB_GP_USER_INSURE_SUCCESS")]
    public sealed partial class CMD_GP_UserInsureSuccess : Record
    {
        public uint dwUserID;
        /// <summary>Gold that the player carries after the transfer.</summary>
        public long lUserScore;
        /// <summary>Gold in the bank after the transfer.</summary>
        public long lUserInsure;
        [Rest] public string szDescribeString = "";
    }

    /// <summary>Reason why a deposit or withdrawal failed.</summary>
    [Packet(201, 167, "SUB_GP_USER_INSURE_FAILURE")]
    public sealed partial class CMD_GP_UserInsureFailure : Record
    {
        public int lResultCode;
        [Rest] public string szDescribeString = "";
    }

    /// <summary>Result of <see cref="CMD_GP_UserEnableInsure"/>.</summary>
    [Packet(201, 170, "SUB_GP_USER_INSURE_ENABLE_RESULT")]
    public sealed partial class CMD_GP_UserInsureEnableResult : Record
    {
        public byte cbInsureEnabled;
        [Rest] public string szDescribeString = "";
    }

    /// <summary>Result of <see cref="CMD_GP_QueryUserNickName"/>.</summary>
    [Packet(201, 171)]
    public sealed partial class CMD_GP_SearUserNickNameResult : Record
    {
        public int lResultCode;
        [Units(32)] public string szNickName = "";
        [Units(128)] public string szDescribeString = "";
    }

    /// <summary>Result of an operation that has no reply of its own.</summary>
    [Packet(201, 500)]
    public sealed partial class CMD_GP_OperateSuccess : Record
    {
        public int lResultCode;
        /// <summary>Number of the operation that succeeded.</summary>
        public ushort wModeID;
        [Rest] public string szDescribeString = "";
    }

    /// <summary>One personal detail: its kind and its text.</summary>
    public sealed class tagDataDescribe : Record
    {
        public const ushort Account = 1;
        public const ushort NickName = 2;
        public const ushort Note = 3;
        public const ushort Write = 4;
        public const ushort QQ = 5;
        public const ushort Email = 6;
        public const ushort SeatPhone = 7;
        public const ushort MobilePhone = 8;
        public const ushort RealName = 9;
        public const ushort Address = 10;

        /// <summary>Size of the text in bytes. A nickname includes its closing zero.</summary>
        public ushort wDataSize;
        public ushort wDataDecribe;
        public string szText = "";

        protected override void Layout(Fields f)
        {
            f.Count(ref wDataSize, 2 * szText.Length + (wDataDecribe == NickName ? 2 : 0));
            f.UInt16(ref wDataDecribe);
            f.Text(ref szText, wDataSize / 2);
        }
    }
}
