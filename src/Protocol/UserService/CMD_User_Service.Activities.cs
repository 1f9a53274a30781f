namespace Protocol;

/// <summary>Hall service (main 201): wealth, VIP welfare and activities.</summary>
public static partial class CMD_User_Service
{
    /// <summary>Asks for the player's current wealth and recharge totals.</summary>
    [Packet(201, 450, "SUB_GP_QUERY_USER_GOLD")]
    public sealed partial class CMD_GP_QueryUserGold : Record
    {
        public uint dwUserID;
        [Units(33)] public string szPassword = "";
    }

    /// <summary>The player's wealth, recharge totals and account flags.</summary>
    [Packet(201, 451, "SUB_GP_QUERY_USER_GOLD_RESULT")]
    public sealed partial class CMD_GP_QueryUserGoldResult : Record
    {
        /// <summary>Gold.</summary>
        public long lUserScore;
        /// <summary>Diamonds.</summary>
        public long lUserIngot;
        /// <summary>Total amount recharged.</summary>
        public long lPayCurrency;
        /// <summary>State of the first recharge.</summary>
        public byte FirstPay;
        /// <summary>Amount recharged today.</summary>
        public long lTodayPayCurrency;
        /// <summary>Red-packet balance.</summary>
        public float lUserRedPackage;
        /// <summary>State of the real-name certification.</summary>
        public byte cbUserView;
        /// <summary>Whether the real-name certification is done.</summary>
        public bool bCertification;
        /// <summary>Whether the player is a visitor without an account.</summary>
        public bool bVisitorMode;
    }

    /// <summary>Asks for the VIP welfare offers, and for how often the player took them.</summary>
    [Packet(201, 460, "SUB_GP_QUERY_VIP_WELFARE")]
    public sealed partial class CMD_GP_QueryVipWelfare : Record
    {
        public uint dwUserID;
        [Units(33)] public string szLogonPass = "";
    }

    /// <summary>Goods that VIP players can claim each day.</summary>
    [Packet(201, 461, "SUB_GP_VIP_WELFARE_CONFIG")]
    public sealed partial class CMD_GP_VipWelfareConfigResult : Record
    {
        public ushort wVipWelfareCount;
        [Counted(nameof(wVipWelfareCount))] public tagVipWelfare[] VipWelfare = [];
    }

    public sealed partial class tagVipWelfare : Record
    {
        public byte cbItemIndex;
        public uint cbItemType;
        /// <summary>Number of items.</summary>
        public long lItemQuota;
    }

    /// <summary>Number of times that the player has taken the welfare.</summary>
    [Packet(201, 462, "SUB_GP_VIP_WELFARE_USER_INFO")]
    public sealed partial class CMD_GP_VipWelfareUserInfo : Record
    {
        /// <summary>Number of times taken so far.</summary>
        public byte cbAlreadyCount;
        public uint dwUserID;
    }

    /// <summary>Claims today's VIP welfare.</summary>
    [Packet(201, 463, "SUB_GP_GET_VIP_WELFARE")]
    public sealed partial class CMD_GP_GetVipWelfare : Record
    {
        public uint dwUserID;
        [Units(33)] public string szLogonPass = "";
        [Units(33)] public string szMachineID = "";
    }

    /// <summary>Goods that the player got as VIP welfare.</summary>
    [Packet(201, 464, "SUB_GP_GET_VIP_WELFARE_RESULT")]
    public sealed partial class CMD_GP_VipWelfareResult : Record
    {
        public uint dwUserID;
        public tagVipWelfare VipWelfareItem = new();
    }

    /// <summary>Asks for the running activities of the player's channel.</summary>
    [Packet(201, 470, "SUB_GP_ACTIVITY_LOAD")]
    public sealed partial class CMD_GP_LoadActivityInfo : Record
    {
        /// <summary>Channel of the account.</summary>
        public uint dwActivityChannelID;
    }

    /// <summary>Part of the activity list. Command 476 marks its end.</summary>
    [Packet(201, 474, "SUB_GP_ACTIVITY_LIST")]
    public sealed partial class CMD_GP_ActivityInfo : Record
    {
        public ushort wActivityCount;
        [Counted(nameof(wActivityCount))] public tagActivityParameter[] ActivityStatus = [];
    }

    public sealed class tagActivityParameter : Record
    {
        public ushort wActivityID;
        public ushort wActivityType;
        public byte cbPlayerType;
        public byte cbPanelOpenType;
        public ushort wMemberOrder;
        public string szTaskName = "";
        public string szActiveTimeDes = "";
        // Picture and page of the activity. No server sends them.
        public string szActivityLink = "";
        public string szActivityImageLink = "";

        protected override void Layout(Fields f)
        {
            f.UInt16(ref wActivityID);
            f.UInt16(ref wActivityType);
            f.UInt8(ref cbPlayerType);
            f.UInt8(ref cbPanelOpenType);
            f.UInt16(ref wMemberOrder);
            f.Text(ref szTaskName, 64);
            f.Text(ref szActiveTimeDes, 60);
        }
    }

    /// <summary>Asks for the player's state in one activity.</summary>
    [Packet(201, 471, "SUB_GP_LOAD_ACTIVITY_USERINFO")]
    public sealed partial class CMD_GP_LoadActivityUserInfo : Record
    {
        public uint dwUserID;
        public ushort wActivityID;
        /// <summary>Selects a part of the state; only some activities have several.</summary>
        public byte cbOperateID;
    }

    /// <summary>State of the player in one activity. The activity's id selects the record that follows.</summary>
    [Packet(201, 477)]
    public sealed class CMD_GP_SendActivityUserInfo : Record
    {
        public ushort wActivityID;
        /// <summary>Same value as in the request.</summary>
        public byte cbOperateID;

        public tagTulongInfo? TuLong;
        public tagShenMiLongDan? ShenMiLongDan;
        public tagLotteryMammon? LotteryMamon;
        public tagNewYearDinner? FamilyDinner;
        public tagActivePayGift? SuperPay;
        public tagBaoDaShengXiao? PlayZodiac;
        public tagSeaMining? SeaMining;
        public tagVipLotteryInfo? VipLottery;
        public tagTreasureTaskInfo? DailyBox;
        public tagGunLevelUpAward? GunUp;
        public tagUserLevelUpAward? UserUp;
        public tagSeaBeastInfo? SeaBeastInfo;
        public tagActiveLuckLotter? LuckLotter;
        public tagActiveGashapon? NiuDan;
        public tagActiveZhaoHuanLongZhu? ZHLongZhu;
        public tagActiveLuckNumber? LuckNumber;
        public tagActiveZhaoHuanDragon? ZhaoHuanDragon;
        public tagActivePayCredit? PayCredit;
        public tagLuckTorInfo? LuckTorInfo;
        public tagLuckTreasureCycle? LuckTreasureCycle;
        public tagActivityRecommend? Recommend;
        public tagActivityRicePudding? RicePudding;
        public tagActivityTurnOverCard? TurnOverCard;
        public tagActivityMarbles? Marbles;
        public tagActivityRechargeTop? RechargeTop;
        public tagActivityRoseChange? RoseChange;
        public tagActivityMidAutumn? MidAutumn;
        public tagActivityBunting? LuckBuning;
        public tagAllSaintsInfo? AllSaintsInfo;
        public tagOnlinePrensentInfo? OnlinePre;
        public int nGiftCount;
        public tagWalfareGift[] WalfareGift = [];
        public tagWalfareGift[] OctopusGift = [];

        protected override void Layout(Fields f)
        {
            f.UInt16(ref wActivityID);
            f.UInt8(ref cbOperateID);
            switch (wActivityID)
            {
                case 1: f.Record(ref TuLong); break;
                case 3: f.Record(ref ShenMiLongDan); break;
                case 5: f.Record(ref LotteryMamon); break;
                case 6: f.Record(ref FamilyDinner); break;
                case 7: f.Record(ref SuperPay); break;
                case 8: f.Record(ref PlayZodiac); break;
                case 9: f.Record(ref SeaMining); break;
                case 10: f.Record(ref VipLottery); break;
                case 11: f.Record(ref DailyBox); break;
                case 12: f.Record(ref GunUp); break;
                case 13: f.Record(ref UserUp); break;
                case 14: f.Record(ref SeaBeastInfo); break;
                case 15: f.Record(ref LuckLotter); break;
                case 17: f.Record(ref NiuDan); break;
                case 18: f.Record(ref ZHLongZhu); break;
                case 19: f.Record(ref LuckNumber); break;
                case 20: f.Record(ref ZhaoHuanDragon); break;
                case 22: f.Record(ref PayCredit); break;
                case 23: f.Record(ref LuckTorInfo); break;
                case 24: f.Record(ref LuckTreasureCycle); break;
                case 27: f.Record(ref Recommend); break;
                case 28: f.Record(ref RicePudding); break;
                case 29: f.Record(ref TurnOverCard); break;
                case 30: f.Record(ref Marbles); break;
                case 31: f.Record(ref RechargeTop); break;
                case 32: f.Record(ref RoseChange); break;
                case 33: f.Record(ref MidAutumn); break;
                case 34: f.Record(ref LuckBuning); break;
                case 35: f.Record(ref AllSaintsInfo); break;
                case 100: f.Record(ref OnlinePre); break;
                case 150: Gifts(f, ref WalfareGift); break;
                case 152: Gifts(f, ref OctopusGift); break;
            }
        }

        private void Gifts(Fields f, ref tagWalfareGift[] gifts)
        {
            f.Count(ref nGiftCount, gifts.Length);
            f.Records(ref gifts, nGiftCount);
        }
    }

    /// <summary>Claims a reward, plays a draw or places a bet in one activity.</summary>
    [Packet(201, 472, "SUB_GP_ACTIVITY_REWARD")]
    public sealed partial class CMD_GP_ActivityReward : Record
    {
        public ushort wActivityID;
        public uint dwUserID;
        /// <summary>Number of the reward that is claimed.</summary>
        public uint dwFinishInfo;
        /// <summary>Number of the action within the activity.</summary>
        public ushort wOperateIndex;
        [Units(33)] public string szPassword = "";
        /// <summary>Betting cycle of the aquarium.</summary>
        [Units(30)] public string szCycleInfo = "";
        /// <summary>Bet on each fish of the aquarium.</summary>
        public ushort[] wAquerium = new ushort[8];
        /// <summary>Goods ids staked on each fish of the aquarium.</summary>
        public ushort[,] wUserGoodsID = new ushort[8, 5];
        /// <summary>Number of each item staked on each fish of the aquarium.</summary>
        public ushort[,] wUserGoodsCount = new ushort[8, 5];
    }

    /// <summary>Result of <see cref="CMD_GP_ActivityReward"/>.</summary>
    [Packet(201, 475, "SUB_GP_ACTIVITY_RESULT")]
    public sealed partial class CMD_GP_ActivityResult : Record
    {
        public bool bSuccessed;
        /// <summary>Command that this result belongs to.</summary>
        public ushort wCommandID;
        /// <summary>Prize pool after the action.</summary>
        public long i64Storage;
        public long i64Score;
        /// <summary>Positions of the results on the wheel or board.</summary>
        public ushort[] wRecordIndex = new ushort[3];
        /// <summary>Number of used entries in <see cref="GoodsInfo"/>.</summary>
        public byte cbAwardCount;
        public tagGoodsInfo[] GoodsInfo = Array<tagGoodsInfo>(5);
        /// <summary>Number of used entries in <see cref="EquipInfo"/>.</summary>
        public byte cbEquipCount;
        public tagEquipInfo[] EquipInfo = Array<tagEquipInfo>(5);
        [Units(128)] public string szNotifyContent = "";
        /// <summary>Positions of a second wheel or row.</summary>
        public ushort[] wSecondRecordIndex = new ushort[5];
        /// <summary>Whether the prize pool has changed.</summary>
        public bool cbStorage;
    }

    /// <summary>Asks for the records of one activity.</summary>
    [Packet(201, 478, "SUB_GP_ACTIVITY_RECORD")]
    public sealed partial class CMD_GP_ActiveRecord : Record
    {
        public ushort wActivityID;
        public uint dwUserID;
        /// <summary>Selects a part of the records; usually 0.</summary>
        public byte cbOperateID;
    }

    /// <summary>Past draws or rewards of one activity.</summary>
    [Packet(201, 479)]
    public sealed partial class CMD_GP_ActiveRecordResult : Record
    {
        public ushort wRecordCount;
        [Counted(nameof(wRecordCount))] public tagActiveRecord[] RecordList = [];
    }

    public sealed partial class tagActiveRecord : Record
    {
        /// <summary>VIP level of the player.</summary>
        public ushort wMemberOrder;
        [Units(32)] public string szNickName = "";
        /// <summary>Text that describes the record.</summary>
        [Units(100)] public string szRecordDes = "";
        /// <summary>Number of items used.</summary>
        public ushort wUseProperCount;
        /// <summary>Id of the item used.</summary>
        public ushort wProperID;
        /// <summary>Number of used entries in <see cref="GoodsInfo"/>.</summary>
        public ushort wItemCount;
        public tagGoodsInfo[] GoodsInfo = Array<tagGoodsInfo>(5);
        [Units(22)] public string szInsertDate = "";
    }
}
