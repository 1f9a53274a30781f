namespace Protocol;

/// <summary>Hall service (main 201): sign-in, tasks, relief, level, cannons and wings.</summary>
public static partial class CMD_User_Service
{
    /// <summary>Asks for the sign-in calendar.</summary>
    [Packet(201, 220, "SUB_GP_CHECKIN_QUERY")]
    public sealed partial class CMD_GP_CheckInQueryInfo : Record
    {
        public uint dwUserID;
        [Units(33)] public string szLogonPass = "";
    }

    /// <summary>Sign-in calendar of 30 days.</summary>
    [Packet(201, 221, "SUB_GP_CHECKIN_INFO")]
    public sealed partial class CMD_GP_CheckInInfo : Record
    {
        /// <summary>Number of days signed in a row.</summary>
        public ushort wSeriesDate;
        /// <summary>Whether the player has signed in today.</summary>
        public bool bTodayChecked;
        public tagSigninConfig[] SigninConfig = Array<tagSigninConfig>(30);
    }

    public sealed partial class tagSigninConfig : Record
    {
        public int nDayID;
        /// <summary>Goods id of the item that the day gives.</summary>
        public int nGoodID;
        public int nGoodCount;
        /// <summary>Whether VIP players get more on this day.</summary>
        public bool bVipExtra;
    }

    /// <summary>Signs in for today.</summary>
    [Packet(201, 222, "SUB_GP_CHECKIN_DONE")]
    public sealed partial class CMD_GP_CheckInDone : Record
    {
        public uint dwUserID;
        [Units(33)] public string szLogonPass = "";
    }

    /// <summary>Result of <see cref="CMD_GP_CheckInDone"/>.</summary>
    [Packet(201, 223, "SUB_GP_SIGN_IN_INFO_RESULT")]
    public sealed partial class CMD_GP_CheckInResult : Record
    {
        public bool bSuccessed;
        /// <summary>Goods id of the item that was given.</summary>
        public int nGoodID;
        /// <summary>Number of items that were given.</summary>
        public int nGoodCount;
        /// <summary>Number of days signed in a row.</summary>
        public ushort wSeriesDate;
        public bool bTodayChecked;
        [Units(128)] public string szNotifyContent = "";
    }

    /// <summary>Asks for the task list and the player's progress.</summary>
    [Packet(201, 240, "SUB_GP_TASK_LOAD")]
    public sealed partial class CMD_GP_TaskLoadInfo : Record
    {
        public uint dwUserID;
        [Units(33)] public string szPassword = "";
    }

    /// <summary>Claims the reward of one task.</summary>
    [Packet(201, 242, "SUB_GP_TASK_REWARD")]
    public sealed partial class CMD_GP_TaskReward : Record
    {
        public ushort wTaskID;
        public uint dwUserID;
        [Units(33)] public string szPassword = "";
    }

    /// <summary>The player's progress in the tasks.</summary>
    [Packet(201, 243, "SUB_GP_TASK_INFO")]
    public sealed partial class CMD_GP_TaskInfo : Record
    {
        public ushort wTaskCount;
        [Counted(nameof(wTaskCount))] public tagTaskStatus[] TaskStatus = [];
    }

    public sealed partial class tagTaskStatus : Record
    {
        public ushort wTaskID;
        public ushort wTaskProgress;
        public byte cbTaskStatus;
    }

    /// <summary>Result of <see cref="CMD_GP_TaskReward"/>.</summary>
    [Packet(201, 245, "SUB_GP_TASK_RESULT")]
    public sealed partial class CMD_GP_TaskResult : Record
    {
        public bool bSuccessed;
        /// <summary>Goods id of the award.</summary>
        public int lAwardType;
        public int lAwardCount;
        [Rest] public string szNotifyContent = "";
    }

    /// <summary>All tasks, with the player's progress.</summary>
    [Packet(201, 246, "SUB_GP_TASK_LIST")]
    public sealed partial class CMD_GP_TaskParameter : Record
    {
        public ushort wTaskCount;
        [Counted(nameof(wTaskCount))] public tagTaskParameter[] TaskParameter = [];
    }

    public sealed partial class tagTaskParameter : Record
    {
        public ushort wTaskID;
        public ushort wTaskType;
        public uint wTaskObject;
        public uint wTaskProgress;
        public byte cbTaskStatus;
        public ushort wTaskMode;
        public byte cbTarget;
        /// <summary>Goods id of the award.</summary>
        public uint dwAwardType;
        public uint dwAwardValue;
        [Units(64)] public string szTaskName = "";
    }

    /// <summary>Asks for the conditions of the relief, which is gold for players who have almost none.</summary>
    [Packet(201, 260, "SUB_GP_BASEENSURE_LOAD")]
    public sealed partial class CMD_GP_LoadBaseEnsure : Record
    {
        public uint dwUserID;
    }

    /// <summary>Claims the relief.</summary>
    [Packet(201, 261, "SUB_GP_BASEENSURE_TAKE")]
    public sealed partial class CMD_GP_BaseEnsureTake : Record
    {
        public uint dwUserID;
        [Units(33)] public string szPassword = "";
        [Units(33)] public string szMachineID = "";
    }

    /// <summary>Conditions of the relief.</summary>
    [Packet(201, 262, "SUB_GP_BASEENSURE_PARAMETER")]
    public sealed partial class CMD_GP_BaseEnsureParamter : Record
    {
        /// <summary>Relief is paid to players with less gold than this.</summary>
        public long lScoreCondition;
        /// <summary>Gold that the relief pays.</summary>
        public long lScoreAmount;
        /// <summary>Gold that the relief pays to VIP players.</summary>
        public long lVIPScoreAmount;
        public byte cbTakeTimes;
        public uint dwLostTime;
    }

    /// <summary>Result of <see cref="CMD_GP_BaseEnsureTake"/>.</summary>
    [Packet(201, 263, "SUB_GP_BASEENSURE_RESULT")]
    public sealed partial class CMD_GP_BaseEnsureResult : Record
    {
        public bool bSuccessed;
        /// <summary>Gold that was paid.</summary>
        public long lGameScore;
        [Units(128)] public string szNotifyContent = "";
    }

    /// <summary>Asks for the player's level.</summary>
    [Packet(201, 300, "SUB_GP_GROWLEVEL_QUERY")]
    public sealed partial class CMD_GP_GrowLevelQueryInfo : Record
    {
        public uint dwUserID;
        [Units(33)] public string szPassword = "";
    }

    /// <summary>Level and experience of the player, and the award of the next level.</summary>
    [Packet(201, 301)]
    public sealed partial class CMD_GP_GrowLevelParameter : Record
    {
        public ushort wCurrLevelID;
        public long dwExperience;
        /// <summary>Experience that the next level needs.</summary>
        public long dwUpgradeExperience;
        /// <summary>Number of used entries in <see cref="GoodsInfo"/>.</summary>
        public ushort nGoodCount;
        public tagGoodsInfo[] GoodsInfo = Array<tagGoodsInfo>(5);
        /// <summary>Whether the bank has been opened.</summary>
        public byte cbInsureStatus;
    }

    /// <summary>The player's special cannons.</summary>
    [Packet(201, 310)]
    public sealed partial class CMD_GP_CannonParameter : Record
    {
        /// <summary>Special cannons that the player owns, one bit each.</summary>
        public long i64CannonData;
        public ushort wCannonCount;
        [Counted(nameof(wCannonCount))] public tagCannonInfoForUser[] CannonInfoForUser = [];
    }

    public sealed partial class tagCannonInfoForUser : Record
    {
        [Units(20)] public string szCannonName = "";
        /// <summary>Bit that stands for the cannon.</summary>
        public long i64CannonData;
        public int nCannonValue;
        public byte cbValueType;
        public byte cbAddFire;
        /// <summary>1 if the cannon has no time limit.</summary>
        public byte cbForever;
        /// <summary>Seconds for which the cannon can still be used.</summary>
        public uint dwVaildSecond;
    }

    /// <summary>The player's wings.</summary>
    [Packet(201, 311)]
    public sealed partial class CMD_GP_WingParameter : Record
    {
        /// <summary>Wings that the player owns, one bit each.</summary>
        public long i64WingData;
        public ushort wWingCount;
        [Counted(nameof(wWingCount))] public tagWingInfoForUser[] WingInfoForUser = [];
    }

    public sealed partial class tagWingInfoForUser : Record
    {
        [Units(20)] public string szWingName = "";
        /// <summary>Bit that stands for the wing.</summary>
        public long i64WingData;
        public ushort[] wAddProValue = new ushort[6];
        public ushort wAddExp;
        public ushort wAddCatchScore;
        public ushort wFireCount;
        public ushort wAddProForFire;
        public ushort wMaxFireAdd;
        public ushort wCatchCount;
        public ushort wAddProForCatch;
        public ushort wMaxCatchAdd;
        /// <summary>1 if the wing has no time limit.</summary>
        public byte cbValidForever;
        /// <summary>Seconds for which the wing can still be used.</summary>
        public uint dwVaildSecond;
    }
}
