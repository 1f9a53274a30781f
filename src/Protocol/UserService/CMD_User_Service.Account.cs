namespace Protocol;

/// <summary>Account, profile and bank.</summary>
public static partial class CMD_User_Service
{
    /// <summary>201/102: change the bank password or the gift password.</summary>
    public sealed partial class CMD_GP_ModifyInsurePass : Record
    {
        public uint dwUserID;
        [Units(33)] public string szDesPassword = "";
        [Units(33)] public string szScrPassword = "";
        /// <summary>Verification code.</summary>
        [Units(7)] public string szCode = "";
    }

    /// <summary>201/104: bind or release a mobile number.</summary>
    public sealed partial class CMD_GP_ModifyMobileWrite : Record
    {
        public uint dwUserID;
        [Units(33)] public string szPassword = "";
        /// <summary>Mobile number.</summary>
        [Units(12)] public string szMobileWrite = "";
        /// <summary>Verification code.</summary>
        [Units(7)] public string szCode = "";
    }

    /// <summary>201/105: bind a WeChat account.</summary>
    public sealed partial class CMD_GP_BIND_WECHAT : Record
    {
        public uint dwUserID;
        [Units(33)] public string szPassword = "";
        /// <summary>Gender from the WeChat profile.</summary>
        public byte cbGender;
        /// <summary>WeChat user identifier.</summary>
        [Units(128)] public string szUserUin = "";
        /// <summary>WeChat nick name.</summary>
        [Units(32)] public string szNickName = "";
        /// <summary>WeChat head-image address.</summary>
        [Units(256)] public string szUserIcon = "";
    }

    /// <summary>201/106: move an account by its migration code.</summary>
    public sealed partial class CMD_GP_TRANS_USER : Record
    {
        public uint dwUserID;
        [Units(33)] public string szPassword = "";
        /// <summary>Migration code.</summary>
        [Units(37)] public string szGUID = "";
    }

    /// <summary>201/141: ask for the personal details (answered by sub 140, below).</summary>
    public sealed partial class CMD_GP_QueryIndividual : Record
    {
        public uint dwUserID;
        [Units(33)] public string szPassword = "";
    }

    /// <summary>201/142: look a nick name up by game id (answered by sub 171).</summary>
    public sealed partial class CMD_GP_QueryUserNickName : Record
    {
        /// <summary>Game id to look up.</summary>
        public uint QueryGameID;
    }

    /// <summary>201/152: changes personal details; tagged texts follow.</summary>
    public sealed partial class CMD_GP_ModifyIndividual : Record
    {
        public byte cbGender;
        public uint dwUserID;
        [Units(33)] public string szPassword = "";
        [Rest] public tagDataDescribe[] Details = [];
    }

    /// <summary>201/140: the personal details that the account has.</summary>
    public sealed partial class CMD_GP_UserIndividual : Record
    {
        public uint dwUserID;
        [Rest] public tagDataDescribe[] Details = [];
    }

    /// <summary>201/160: open the bank with a new bank password.</summary>
    public sealed partial class CMD_GP_UserEnableInsure : Record
    {
        public uint dwUserID;
        [Units(33)] public string szLogonPass = "";
        [Units(33)] public string szInsurePass = "";
        [Units(33)] public string szMachineID = "";
    }

    /// <summary>201/161: deposit gold into the bank.</summary>
    public sealed partial class CMD_GP_UserSaveScore : Record
    {
        public uint dwUserID;
        /// <summary>Amount to deposit.</summary>
        public long lSaveScore;
        [Units(33)] public string szMachineID = "";
    }

    /// <summary>201/162: withdraw gold from the bank.</summary>
    public sealed partial class CMD_GP_UserTakeScore : Record
    {
        public uint dwUserID;
        /// <summary>Amount to withdraw.</summary>
        public long lTakeScore;
        [Units(33)] public string szPassword = "";
        [Units(33)] public string szMachineID = "";
    }

    /// <summary>201/165: ask for the bank state (answered by 164).</summary>
    public sealed partial class CMD_GP_QueryInsureInfo : Record
    {
        public uint dwUserID;
        [Units(33)] public string szPassword = "";
    }

    /// <summary>201/164: the bank state.</summary>
    public sealed partial class CMD_GP_UserInsureInfo : Record
    {
        /// <summary>Gold carried.</summary>
        public long lUserScore;
        /// <summary>Gold in the bank.</summary>
        public long lUserInsure;
    }

    /// <summary>201/166: a deposit or withdrawal succeeded.</summary>
    public sealed partial class CMD_GP_UserInsureSuccess : Record
    {
        public uint dwUserID;
        /// <summary>Gold carried afterwards.</summary>
        public long lUserScore;
        /// <summary>Gold in the bank afterwards.</summary>
        public long lUserInsure;
        [Rest] public string szDescribeString = "";
    }

    /// <summary>201/167: a bank operation failed.</summary>
    public sealed partial class CMD_GP_UserInsureFailure : Record
    {
        public int lResultCode;
        [Rest] public string szDescribeString = "";
    }

    /// <summary>201/170: result of opening the bank.</summary>
    public sealed partial class CMD_GP_UserInsureEnableResult : Record
    {
        public byte cbInsureEnabled;
        [Rest] public string szDescribeString = "";
    }

    /// <summary>201/171: result of the nick-name look-up.</summary>
    public sealed partial class CMD_GP_SearUserNickNameResult : Record
    {
        public int lResultCode;
        /// <summary>Nick name found.</summary>
        [Units(32)] public string szNickName = "";
        [Units(128)] public string szDescribeString = "";
    }

    /// <summary>201/500: the generic result of an operation.</summary>
    public sealed partial class CMD_GP_OperateSuccess : Record
    {
        public int lResultCode;
        /// <summary>Which operation the result belongs to.</summary>
        public ushort wModeID;
        [Rest] public string szDescribeString = "";
    }

    /// <summary>One personal detail: a text, and what it tells.</summary>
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

        /// <summary>Bytes of the text; a nickname counts its closing zero.</summary>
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
