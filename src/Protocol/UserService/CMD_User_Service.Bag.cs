namespace Protocol;

/// <summary>Bag, lottery wheel and VIP levels.</summary>
public static partial class CMD_User_Service
{
    /// <summary>201/340: asks for the wheel's items.</summary>
    public sealed class CMD_GP_LotteryConfigReq : Record
    {
        /// <summary>Wheel kind.</summary>
        public ushort wKindID;
        public uint dwUserID;
        public string szLogonPass = "";

        protected override void Layout(Fields f)
        {
            f.UInt16(ref wKindID);
            f.UInt32(ref dwUserID);
            f.Text(ref szLogonPass, 33);
        }
    }

    /// <summary>201/341: the wheel's items.</summary>
    public sealed class CMD_GP_LotteryConfig : Record
    {
        public ushort wLotteryCount;
        public tagLotteryItem[] LotteryItem = [];

        protected override void Layout(Fields f)
        {
            f.Count(ref wLotteryCount, LotteryItem.Length);
            f.Records(ref LotteryItem, wLotteryCount);
        }
    }

    /// <summary>One item of the wheel.</summary>
    public sealed class tagLotteryItem : Record
    {
        public byte cbItemIndex;
        public uint cbItemType;
        public long lItemQuota;

        protected override void Layout(Fields f)
        {
            f.UInt8(ref cbItemIndex);
            f.UInt32(ref cbItemType);
            f.Int64(ref lItemQuota);
        }
    }

    /// <summary>201/342: the player's draws on the wheel.</summary>
    public sealed class CMD_GP_LotteryUserInfo : Record
    {
        /// <summary>Free draws.</summary>
        public byte cbFreeCount;
        public byte cbAlreadyCount;
        /// <summary>Wheel kind.</summary>
        public ushort wKindID;
        public uint dwUserID;
        public long lChargeFee;

        protected override void Layout(Fields f)
        {
            f.UInt8(ref cbFreeCount);
            f.UInt8(ref cbAlreadyCount);
            f.UInt16(ref wKindID);
            f.UInt32(ref dwUserID);
            f.Int64(ref lChargeFee);
        }
    }

    /// <summary>201/343: draws once.</summary>
    public sealed class CMD_GP_LotteryStart : Record
    {
        public ushort wKindID;
        public uint dwUserID;
        public string szLogonPass = "";
        public string szMachineID = "";

        protected override void Layout(Fields f)
        {
            f.UInt16(ref wKindID);
            f.UInt32(ref dwUserID);
            f.Text(ref szLogonPass, 33);
            f.Text(ref szMachineID, 33);
        }
    }

    /// <summary>201/344: result of a draw.</summary>
    public sealed class CMD_GP_LotteryResult : Record
    {
        /// <summary>The draw won.</summary>
        public bool bWined;
        public ushort wKindID;
        public uint dwUserID;
        /// <summary>The player's gold.</summary>
        public long lUserScore;
        public double dUserBeans;
        /// <summary>The item drawn.</summary>
        public tagLotteryItem LotteryItem = new();

        protected override void Layout(Fields f)
        {
            f.Bool(ref bWined);
            f.UInt16(ref wKindID);
            f.UInt32(ref dwUserID);
            f.Int64(ref lUserScore);
            f.Double(ref dUserBeans);
            f.Record(LotteryItem);
        }
    }

    /// <summary>201/361: asks for the player's unread-mail count.</summary>
    public sealed class CMD_GP_RealTimeNotice : Record
    {
        public uint dwUserID;
        public string szPassword = "";

        protected override void Layout(Fields f)
        {
            f.UInt32(ref dwUserID);
            f.Text(ref szPassword, 33);
        }
    }

    /// <summary>201/362: how many mails wait to be read.</summary>
    public sealed class CMD_GP_RealTimeNoticeResult : Record
    {
        public uint dwUserID;
        public ushort wEmailCount;
        public ushort wSystemEmailCount;

        public ushort cbSeeEmail => (ushort)(wEmailCount + wSystemEmailCount);

        protected override void Layout(Fields f)
        {
            f.UInt32(ref dwUserID);
            f.UInt16(ref wEmailCount);
            f.UInt16(ref wSystemEmailCount);
        }
    }

    /// <summary>201/381, and 192/110 at logon: the bag.</summary>
    public sealed class CMD_GP_QueryBagListResult : Record
    {
        public uint dwPropertyCount;
        public tagNewPropertyItem[] PropertyItem = [];

        protected override void Layout(Fields f)
        {
            f.Count(ref dwPropertyCount, PropertyItem.Length);
            f.Records(ref PropertyItem, dwPropertyCount);
        }
    }

    /// <summary>One item of the bag.</summary>
    public sealed class tagNewPropertyItem : Record
    {
        public int PropID;
        public int nGoodID;
        /// <summary>Count held.</summary>
        public int PropCount;
        public int nCash;
        /// <summary>Shown in the bag.</summary>
        public bool bShowForBag;
        /// <summary>Bought with diamonds.</summary>
        public bool bIngotPay;
        public bool bIsPre;
        public byte cbPreVip;
        public byte cbPayVip;

        protected override void Layout(Fields f)
        {
            f.Int32(ref PropID);
            f.Int32(ref nGoodID);
            f.Int32(ref PropCount);
            f.Int32(ref nCash);
            f.Bool(ref bShowForBag);
            f.Bool(ref bIngotPay);
            f.Bool(ref bIsPre);
            f.UInt8(ref cbPreVip);
            f.UInt8(ref cbPayVip);
        }
    }

    /// <summary>201/382: gives goods from the bag to another player.</summary>
    public sealed class CMD_GP_PresentedProperty : Record
    {
        /// <summary>The giver's game id.</summary>
        public uint dwsSendGameID;
        /// <summary>The receiver's game id.</summary>
        public uint dwsRecvGameID;
        public string szPassword = "";
        public int GamePropertyID;
        public int GamePropertyCount;

        protected override void Layout(Fields f)
        {
            f.UInt32(ref dwsSendGameID);
            f.UInt32(ref dwsRecvGameID);
            f.Text(ref szPassword, 33);
            f.Int32(ref GamePropertyID);
            f.Int32(ref GamePropertyCount);
        }
    }

    /// <summary>201/383: buys goods.</summary>
    public sealed class CMD_GP_PayGoods : Record
    {
        public uint dwUserID;
        public int nGoodsID;
        public int nGoodsCount;

        protected override void Layout(Fields f)
        {
            f.UInt32(ref dwUserID);
            f.Int32(ref nGoodsID);
            f.Int32(ref nGoodsCount);
        }
    }

    /// <summary>201/384: result of 383.</summary>
    public sealed class CMD_GP_PayGoodsResult : Record
    {
        /// <summary>The player's diamonds after the purchase.</summary>
        public long lIngot;
        /// <summary>Item id in the bag.</summary>
        public int nPropID;
        public int nGoodsID;
        /// <summary>Count now held.</summary>
        public int nGoodsCount;
        public int nResultID;
        public string szDescribeString = "";

        protected override void Layout(Fields f)
        {
            f.Int64(ref lIngot);
            f.Int32(ref nPropID);
            f.Int32(ref nGoodsID);
            f.Int32(ref nGoodsCount);
            f.Int32(ref nResultID);
            f.Text(ref szDescribeString, 128);
        }
    }

    /// <summary>201/385: uses one item (a torpedo) from the bag.</summary>
    public sealed class CMD_GP_UserFireTorpedo : Record
    {
        public uint dwUserID;
        public string szLogonPass = "";
        /// <summary>Goods id of the item.</summary>
        public uint dwPropertyID;

        protected override void Layout(Fields f)
        {
            f.UInt32(ref dwUserID);
            f.Text(ref szLogonPass, 33);
            f.UInt32(ref dwPropertyID);
        }
    }

    /// <summary>201/386: result of 385.</summary>
    public sealed class CMD_GP_UserFireTorpedoResult : Record
    {
        public bool bSuccess;
        public uint dwPropertyID;
        public long lPropertyCount;
        /// <summary>Reason when bSuccess is false.</summary>
        public string szDescribeString = "";

        protected override void Layout(Fields f)
        {
            f.Bool(ref bSuccess);
            f.UInt32(ref dwPropertyID);
            f.Int64(ref lPropertyCount);
            f.Text(ref szDescribeString, 128);
        }
    }

    /// <summary>201/391: splits a torpedo into two of the next lower kind; answered by 500 or 501.</summary>
    public sealed class CMD_GP_SplitTorpedo : Record
    {
        public uint dwUserID;
        public string szLogonPass = "";
        public uint dwPropertyID;

        protected override void Layout(Fields f)
        {
            f.UInt32(ref dwUserID);
            f.Text(ref szLogonPass, 33);
            f.UInt32(ref dwPropertyID);
        }
    }

    /// <summary>201/400, and 192/111 at logon: the VIP levels.</summary>
    public sealed class CMD_GP_MemberParameter : Record
    {
        public ushort wMemberCount;
        public tagMemberParameter[] MemberParameter = [];

        protected override void Layout(Fields f)
        {
            f.Count(ref wMemberCount, MemberParameter.Length);
            f.Records(ref MemberParameter, wMemberCount);
        }
    }

    /// <summary>One VIP level.</summary>
    public sealed class tagMemberParameter : Record
    {
        /// <summary>VIP level.</summary>
        public byte cbMemberOrder;
        /// <summary>Name of the level.</summary>
        public string szMemberName = "";
        public long lMemberPrice;
        public long lPresentScore;
        public int nBaseEnsure;
        /// <summary>Bonus in percent.</summary>
        public int nOnlineMul;
        public int nCatchFishMul;
        public long i64MinGold;
        public int nPayPresent;
        public int nLotteryTimes;
        public ushort wMatchTimes;
        public bool bValid;

        protected override void Layout(Fields f)
        {
            f.UInt8(ref cbMemberOrder);
            f.Text(ref szMemberName, 16);
            f.Int64(ref lMemberPrice);
            f.Int64(ref lPresentScore);
            f.Int32(ref nBaseEnsure);
            f.Int32(ref nOnlineMul);
            f.Int32(ref nCatchFishMul);
            f.Int64(ref i64MinGold);
            f.Int32(ref nPayPresent);
            f.Int32(ref nLotteryTimes);
            f.UInt16(ref wMatchTimes);
            f.Bool(ref bValid);
        }
    }
}
