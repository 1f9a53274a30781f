namespace Protocol;

/// <summary>Sign-in, tasks, relief, level, cannons and wings.</summary>
public static partial class CMD_User_Service
{
    /// <summary>201/220: asks for the sign-in calendar and state.</summary>
    public sealed class CMD_GP_CheckInQueryInfo : Record
    {
        public uint dwUserID;
        public string szLogonPass = "";

        protected override void Layout(Fields f)
        {
            f.UInt32(ref dwUserID);
            f.Text(ref szLogonPass, 33);
        }
    }

    /// <summary>201/221: the 30-day sign-in calendar.</summary>
    public sealed class CMD_GP_CheckInInfo : Record
    {
        /// <summary>Days signed in a row.</summary>
        public ushort wSeriesDate;
        /// <summary>Already signed today.</summary>
        public bool bTodayChecked;
        public tagSigninConfig[] SigninConfig = Array<tagSigninConfig>(30);

        protected override void Layout(Fields f)
        {
            f.UInt16(ref wSeriesDate);
            f.Bool(ref bTodayChecked);
            f.Records(SigninConfig);
        }
    }

    public sealed class tagSigninConfig : Record
    {
        /// <summary>Day number.</summary>
        public int nDayID;
        /// <summary>Goods id of the day's award.</summary>
        public int nGoodID;
        public int nGoodCount;
        /// <summary>The day carries a VIP extra.</summary>
        public bool bVipExtra;

        protected override void Layout(Fields f)
        {
            f.Int32(ref nDayID);
            f.Int32(ref nGoodID);
            f.Int32(ref nGoodCount);
            f.Bool(ref bVipExtra);
        }
    }

    /// <summary>201/222: signs in for today.</summary>
    public sealed class CMD_GP_CheckInDone : Record
    {
        public uint dwUserID;
        public string szLogonPass = "";

        protected override void Layout(Fields f)
        {
            f.UInt32(ref dwUserID);
            f.Text(ref szLogonPass, 33);
        }
    }

    /// <summary>201/223: result of 222.</summary>
    public sealed class CMD_GP_CheckInResult : Record
    {
        public bool bSuccessed;
        /// <summary>Goods id awarded.</summary>
        public int nGoodID;
        /// <summary>Count awarded.</summary>
        public int nGoodCount;
        /// <summary>Days signed in a row.</summary>
        public ushort wSeriesDate;
        public bool bTodayChecked;
        public string szNotifyContent = "";

        protected override void Layout(Fields f)
        {
            f.Bool(ref bSuccessed);
            f.Int32(ref nGoodID);
            f.Int32(ref nGoodCount);
            f.UInt16(ref wSeriesDate);
            f.Bool(ref bTodayChecked);
            f.Text(ref szNotifyContent, 128);
        }
    }

    /// <summary>201/240: asks for the task list and the player's progress.</summary>
    public sealed class CMD_GP_TaskLoadInfo : Record
    {
        public uint dwUserID;
        public string szPassword = "";

        protected override void Layout(Fields f)
        {
            f.UInt32(ref dwUserID);
            f.Text(ref szPassword, 33);
        }
    }

    /// <summary>201/242: claims the reward of one task.</summary>
    public sealed class CMD_GP_TaskReward : Record
    {
        public ushort wTaskID;
        public uint dwUserID;
        public string szPassword = "";

        protected override void Layout(Fields f)
        {
            f.UInt16(ref wTaskID);
            f.UInt32(ref dwUserID);
            f.Text(ref szPassword, 33);
        }
    }

    /// <summary>201/243: the player's progress in the tasks.</summary>
    public sealed class CMD_GP_TaskInfo : Record
    {
        public ushort wTaskCount;
        public tagTaskStatus[] TaskStatus = [];

        protected override void Layout(Fields f)
        {
            f.Count(ref wTaskCount, TaskStatus.Length);
            f.Records(ref TaskStatus, wTaskCount);
        }
    }

    public sealed class tagTaskStatus : Record
    {
        public ushort wTaskID;
        public ushort wTaskProgress;
        public byte cbTaskStatus;

        protected override void Layout(Fields f)
        {
            f.UInt16(ref wTaskID);
            f.UInt16(ref wTaskProgress);
            f.UInt8(ref cbTaskStatus);
        }
    }

    /// <summary>201/245: result of 242.</summary>
    public sealed class CMD_GP_TaskResult : Record
    {
        public bool bSuccessed;
        /// <summary>Goods id of the award.</summary>
        public int lAwardType;
        public int lAwardCount;
        public string szNotifyContent = "";

        protected override void Layout(Fields f)
        {
            f.Bool(ref bSuccessed);
            f.Int32(ref lAwardType);
            f.Int32(ref lAwardCount);
            f.Text(ref szNotifyContent, Fields.Rest);
        }
    }

    /// <summary>201/246: the task definitions with the player's progress.</summary>
    public sealed class CMD_GP_TaskParameter : Record
    {
        public ushort wTaskCount;
        public tagTaskParameter[] TaskParameter = [];

        protected override void Layout(Fields f)
        {
            f.Count(ref wTaskCount, TaskParameter.Length);
            f.Records(ref TaskParameter, wTaskCount);
        }
    }

    public sealed class tagTaskParameter : Record
    {
        public ushort wTaskID;
        public ushort wTaskType;
        public uint wTaskObject;
        public uint wTaskProgress;
        public byte cbTaskStatus;
        public ushort wTaskMode;
        public byte cbTarget;
        /// <summary>Award kind.</summary>
        public uint dwAwardType;
        public uint dwAwardValue;
        /// <summary>Task text.</summary>
        public string szTaskName = "";

        protected override void Layout(Fields f)
        {
            f.UInt16(ref wTaskID);
            f.UInt16(ref wTaskType);
            f.UInt32(ref wTaskObject);
            f.UInt32(ref wTaskProgress);
            f.UInt8(ref cbTaskStatus);
            f.UInt16(ref wTaskMode);
            f.UInt8(ref cbTarget);
            f.UInt32(ref dwAwardType);
            f.UInt32(ref dwAwardValue);
            f.Text(ref szTaskName, 64);
        }
    }

    /// <summary>201/260: asks for the relief conditions.</summary>
    public sealed class CMD_GP_LoadBaseEnsure : Record
    {
        public uint dwUserID;

        protected override void Layout(Fields f) => f.UInt32(ref dwUserID);
    }

    /// <summary>201/261: takes the relief.</summary>
    public sealed class CMD_GP_BaseEnsureTake : Record
    {
        public uint dwUserID;
        public string szPassword = "";
        public string szMachineID = "";

        protected override void Layout(Fields f)
        {
            f.UInt32(ref dwUserID);
            f.Text(ref szPassword, 33);
            f.Text(ref szMachineID, 33);
        }
    }

    /// <summary>201/262: the relief conditions.</summary>
    public sealed class CMD_GP_BaseEnsureParamter : Record
    {
        /// <summary>Gold condition for taking relief.</summary>
        public long lScoreCondition;
        /// <summary>Gold granted.</summary>
        public long lScoreAmount;
        /// <summary>Gold granted to VIP players.</summary>
        public long lVIPScoreAmount;
        public byte cbTakeTimes;
        public uint dwLostTime;

        protected override void Layout(Fields f)
        {
            f.Int64(ref lScoreCondition);
            f.Int64(ref lScoreAmount);
            f.Int64(ref lVIPScoreAmount);
            f.UInt8(ref cbTakeTimes);
            f.UInt32(ref dwLostTime);
        }
    }

    /// <summary>201/263: result of 261.</summary>
    public sealed class CMD_GP_BaseEnsureResult : Record
    {
        public bool bSuccessed;
        /// <summary>Gold granted.</summary>
        public long lGameScore;
        public string szNotifyContent = "";

        protected override void Layout(Fields f)
        {
            f.Bool(ref bSuccessed);
            f.Int64(ref lGameScore);
            f.Text(ref szNotifyContent, 128);
        }
    }

    /// <summary>201/300: asks for the player's level.</summary>
    public sealed class CMD_GP_GrowLevelQueryInfo : Record
    {
        public uint dwUserID;
        public string szPassword = "";

        protected override void Layout(Fields f)
        {
            f.UInt32(ref dwUserID);
            f.Text(ref szPassword, 33);
        }
    }

    /// <summary>201/301: the player's level, experience and the next level's award.</summary>
    public sealed class CMD_GP_GrowLevelParameter : Record
    {
        public ushort wCurrLevelID;
        public long dwExperience;
        /// <summary>Experience of the next level.</summary>
        public long dwUpgradeExperience;
        /// <summary>How many of the 5 goods are meaningful.</summary>
        public ushort nGoodCount;
        public tagGoodsInfo[] GoodsInfo = Array<tagGoodsInfo>(5);
        /// <summary>Bank.</summary>
        public byte cbInsureStatus;

        protected override void Layout(Fields f)
        {
            f.UInt16(ref wCurrLevelID);
            f.Int64(ref dwExperience);
            f.Int64(ref dwUpgradeExperience);
            f.UInt16(ref nGoodCount);
            f.Records(GoodsInfo);
            f.UInt8(ref cbInsureStatus);
        }
    }

    /// <summary>201/310: the player's special cannons.</summary>
    public sealed class CMD_GP_CannonParameter : Record
    {
        /// <summary>The player's owned-cannon set.</summary>
        public long i64CannonData;
        public ushort wCannonCount;
        public tagCannonInfoForUser[] CannonInfoForUser = [];

        protected override void Layout(Fields f)
        {
            f.Int64(ref i64CannonData);
            f.Count(ref wCannonCount, CannonInfoForUser.Length);
            f.Records(ref CannonInfoForUser, wCannonCount);
        }
    }

    public sealed class tagCannonInfoForUser : Record
    {
        public string szCannonName = "";
        /// <summary>The cannon's value.</summary>
        public long i64CannonData;
        public int nCannonValue;
        public byte cbValueType;
        public byte cbAddFire;
        /// <summary>Owned without time limit.</summary>
        public byte cbForever;
        /// <summary>Seconds of validity left.</summary>
        public uint dwVaildSecond;

        protected override void Layout(Fields f)
        {
            f.Text(ref szCannonName, 20);
            f.Int64(ref i64CannonData);
            f.Int32(ref nCannonValue);
            f.UInt8(ref cbValueType);
            f.UInt8(ref cbAddFire);
            f.UInt8(ref cbForever);
            f.UInt32(ref dwVaildSecond);
        }
    }

    /// <summary>201/311: the player's wings.</summary>
    public sealed class CMD_GP_WingParameter : Record
    {
        /// <summary>The player's owned-wing set.</summary>
        public long i64WingData;
        public ushort wWingCount;
        public tagWingInfoForUser[] WingInfoForUser = [];

        protected override void Layout(Fields f)
        {
            f.Int64(ref i64WingData);
            f.Count(ref wWingCount, WingInfoForUser.Length);
            f.Records(ref WingInfoForUser, wWingCount);
        }
    }

    public sealed class tagWingInfoForUser : Record
    {
        public string szWingName = "";
        /// <summary>The wing's value.</summary>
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
        /// <summary>Owned without time limit.</summary>
        public byte cbValidForever;
        /// <summary>Seconds of validity left.</summary>
        public uint dwVaildSecond;

        protected override void Layout(Fields f)
        {
            f.Text(ref szWingName, 20);
            f.Int64(ref i64WingData);
            f.Numbers<ushort>(wAddProValue);
            f.UInt16(ref wAddExp);
            f.UInt16(ref wAddCatchScore);
            f.UInt16(ref wFireCount);
            f.UInt16(ref wAddProForFire);
            f.UInt16(ref wMaxFireAdd);
            f.UInt16(ref wCatchCount);
            f.UInt16(ref wAddProForCatch);
            f.UInt16(ref wMaxCatchAdd);
            f.UInt8(ref cbValidForever);
            f.UInt32(ref dwVaildSecond);
        }
    }
}
