namespace Protocol;

/// <summary>Account, profile and bank.</summary>
public static partial class CMD_User_Service
{
    /// <summary>201/102: change the bank password or the gift password.</summary>
    public sealed class CMD_GP_ModifyInsurePass : Record
    {
        public uint dwUserID;
        public string szDesPassword = "";
        public string szScrPassword = "";
        /// <summary>Verification code.</summary>
        public string szCode = "";

        protected override void Layout(Fields f)
        {
            f.UInt32(ref dwUserID);
            f.Text(ref szDesPassword, 33);
            f.Text(ref szScrPassword, 33);
            f.Text(ref szCode, 7);
        }
    }

    /// <summary>201/104: bind or release a mobile number.</summary>
    public sealed class CMD_GP_ModifyMobileWrite : Record
    {
        public uint dwUserID;
        public string szPassword = "";
        /// <summary>Mobile number.</summary>
        public string szMobileWrite = "";
        /// <summary>Verification code.</summary>
        public string szCode = "";

        protected override void Layout(Fields f)
        {
            f.UInt32(ref dwUserID);
            f.Text(ref szPassword, 33);
            f.Text(ref szMobileWrite, 12);
            f.Text(ref szCode, 7);
        }
    }

    /// <summary>201/105: bind a WeChat account.</summary>
    public sealed class CMD_GP_BIND_WECHAT : Record
    {
        public uint dwUserID;
        public string szPassword = "";
        /// <summary>Gender from the WeChat profile.</summary>
        public byte cbGender;
        /// <summary>WeChat user identifier.</summary>
        public string szUserUin = "";
        /// <summary>WeChat nick name.</summary>
        public string szNickName = "";
        /// <summary>WeChat head-image address.</summary>
        public string szUserIcon = "";

        protected override void Layout(Fields f)
        {
            f.UInt32(ref dwUserID);
            f.Text(ref szPassword, 33);
            f.UInt8(ref cbGender);
            f.Text(ref szUserUin, 128);
            f.Text(ref szNickName, 32);
            f.Text(ref szUserIcon, 256);
        }
    }

    /// <summary>201/106: move an account by its migration code.</summary>
    public sealed class CMD_GP_TRANS_USER : Record
    {
        public uint dwUserID;
        public string szPassword = "";
        /// <summary>Migration code.</summary>
        public string szGUID = "";

        protected override void Layout(Fields f)
        {
            f.UInt32(ref dwUserID);
            f.Text(ref szPassword, 33);
            f.Text(ref szGUID, 37);
        }
    }

    /// <summary>201/141: ask for the personal details (answered by sub 140, below).</summary>
    public sealed class CMD_GP_QueryIndividual : Record
    {
        public uint dwUserID;
        public string szPassword = "";

        protected override void Layout(Fields f)
        {
            f.UInt32(ref dwUserID);
            f.Text(ref szPassword, 33);
        }
    }

    /// <summary>201/142: look a nick name up by game id (answered by sub 171).</summary>
    public sealed class CMD_GP_QueryUserNickName : Record
    {
        /// <summary>Game id to look up.</summary>
        public uint QueryGameID;

        protected override void Layout(Fields f) => f.UInt32(ref QueryGameID);
    }

    /// <summary>201/152: changes personal details; tagged texts follow.</summary>
    public sealed class CMD_GP_ModifyIndividual : Record
    {
        public byte cbGender;
        public uint dwUserID;
        public string szPassword = "";
        public tagDataDescribe[] Details = [];

        protected override void Layout(Fields f)
        {
            f.UInt8(ref cbGender);
            f.UInt32(ref dwUserID);
            f.Text(ref szPassword, 33);
            f.Records(ref Details, Fields.Rest);
        }
    }

    /// <summary>201/140: the personal details that the account has.</summary>
    public sealed class CMD_GP_UserIndividual : Record
    {
        public uint dwUserID;
        public tagDataDescribe[] Details = [];

        protected override void Layout(Fields f)
        {
            f.UInt32(ref dwUserID);
            f.Records(ref Details, Fields.Rest);
        }
    }

    /// <summary>201/160: open the bank with a new bank password.</summary>
    public sealed class CMD_GP_UserEnableInsure : Record
    {
        public uint dwUserID;
        public string szLogonPass = "";
        public string szInsurePass = "";
        public string szMachineID = "";

        protected override void Layout(Fields f)
        {
            f.UInt32(ref dwUserID);
            f.Text(ref szLogonPass, 33);
            f.Text(ref szInsurePass, 33);
            f.Text(ref szMachineID, 33);
        }
    }

    /// <summary>201/161: deposit gold into the bank.</summary>
    public sealed class CMD_GP_UserSaveScore : Record
    {
        public uint dwUserID;
        /// <summary>Amount to deposit.</summary>
        public long lSaveScore;
        public string szMachineID = "";

        protected override void Layout(Fields f)
        {
            f.UInt32(ref dwUserID);
            f.Int64(ref lSaveScore);
            f.Text(ref szMachineID, 33);
        }
    }

    /// <summary>201/162: withdraw gold from the bank.</summary>
    public sealed class CMD_GP_UserTakeScore : Record
    {
        public uint dwUserID;
        /// <summary>Amount to withdraw.</summary>
        public long lTakeScore;
        public string szPassword = "";
        public string szMachineID = "";

        protected override void Layout(Fields f)
        {
            f.UInt32(ref dwUserID);
            f.Int64(ref lTakeScore);
            f.Text(ref szPassword, 33);
            f.Text(ref szMachineID, 33);
        }
    }

    /// <summary>201/165: ask for the bank state (answered by 164).</summary>
    public sealed class CMD_GP_QueryInsureInfo : Record
    {
        public uint dwUserID;
        public string szPassword = "";

        protected override void Layout(Fields f)
        {
            f.UInt32(ref dwUserID);
            f.Text(ref szPassword, 33);
        }
    }

    /// <summary>201/164: the bank state.</summary>
    public sealed class CMD_GP_UserInsureInfo : Record
    {
        /// <summary>Gold carried.</summary>
        public long lUserScore;
        /// <summary>Gold in the bank.</summary>
        public long lUserInsure;

        protected override void Layout(Fields f)
        {
            f.Int64(ref lUserScore);
            f.Int64(ref lUserInsure);
        }
    }

    /// <summary>201/166: a deposit or withdrawal succeeded.</summary>
    public sealed class CMD_GP_UserInsureSuccess : Record
    {
        public uint dwUserID;
        /// <summary>Gold carried afterwards.</summary>
        public long lUserScore;
        /// <summary>Gold in the bank afterwards.</summary>
        public long lUserInsure;
        public string szDescribeString = "";

        protected override void Layout(Fields f)
        {
            f.UInt32(ref dwUserID);
            f.Int64(ref lUserScore);
            f.Int64(ref lUserInsure);
            f.Text(ref szDescribeString, Fields.Rest);
        }
    }

    /// <summary>201/167: a bank operation failed.</summary>
    public sealed class CMD_GP_UserInsureFailure : Record
    {
        public int lResultCode;
        public string szDescribeString = "";

        protected override void Layout(Fields f)
        {
            f.Int32(ref lResultCode);
            f.Text(ref szDescribeString, Fields.Rest);
        }
    }

    /// <summary>201/170: result of opening the bank.</summary>
    public sealed class CMD_GP_UserInsureEnableResult : Record
    {
        public byte cbInsureEnabled;
        public string szDescribeString = "";

        protected override void Layout(Fields f)
        {
            f.UInt8(ref cbInsureEnabled);
            f.Text(ref szDescribeString, Fields.Rest);
        }
    }

    /// <summary>201/171: result of the nick-name look-up.</summary>
    public sealed class CMD_GP_SearUserNickNameResult : Record
    {
        public int lResultCode;
        /// <summary>Nick name found.</summary>
        public string szNickName = "";
        public string szDescribeString = "";

        protected override void Layout(Fields f)
        {
            f.Int32(ref lResultCode);
            f.Text(ref szNickName, 32);
            f.Text(ref szDescribeString, 128);
        }
    }

    /// <summary>201/500: the generic result of an operation.</summary>
    public sealed class CMD_GP_OperateSuccess : Record
    {
        public int lResultCode;
        /// <summary>Which operation the result belongs to.</summary>
        public ushort wModeID;
        public string szDescribeString = "";

        protected override void Layout(Fields f)
        {
            f.Int32(ref lResultCode);
            f.UInt16(ref wModeID);
            f.Text(ref szDescribeString, Fields.Rest);
        }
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
