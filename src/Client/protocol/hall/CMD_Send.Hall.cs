/*
 * Connects message numbers to requests for the hall. AddHall runs while the object is created and
 * calls one method per subject, and these register a builder for each message number. When a
 * message arrives, its builder makes a record from the message, and Ask hands that record to
 * HallSession. Some builders also read the player's account or HallDataMgr, so those values must
 * be up to date before the message is sent. Modify, Address, Activity and Reward build the
 * requests that need more than a plain copy of the message's values.
 */
using Client.Boot;
using Client.Framework;
using Client.Hall;
using Protocol;
using static Protocol.CMD_Login;
using static Protocol.CMD_User_Service;

namespace Client.Net;

// Requests to the hall, by the messages that trigger them.
public sealed partial class CMD_Send
{
    /// <summary>
    /// Activity ID that changes two requests: Activity sends operation 1 for it, and Reward adds
    /// the stored cycle text.
    /// </summary>
    private const int LuckTreasure = 24;
    /// <summary>
    /// Activity ID for which Reward also sends the aquarium and goods chosen in HallDataMgr.
    /// Activity treats it like the others, with operation 0.
    /// </summary>
    private const int Aquarium = 26;
    /// <summary>
    /// Sent both when asking for the lottery's settings (15092) and when starting it (15093), so
    /// that both requests name the same kind.
    /// </summary>
    private const int LotteryKind = 508;

    private void AddHall()
    {
        AddAccount();
        AddBank();
        AddMail();
        AddDraws();
        AddTasks();
        AddActivities();
        AddShops();
        // Registered with On instead of Ask, because the external IP arrives in a callback and the
        // request can only be built then. A MsgString with a text gives the reason; a plain
        // message, or one whose text is null, gives an empty reason.
        On<MsgBase>(HallRequests.AskVersion,
            m => Util.GetExternalIP(ip => HallSession.Instance.Ask(VersionService.VersionQuery(m is MsgString { item: { } reason } ? reason : "", ip))));
    }

    private void AddAccount()
    {
        Ask<MsgResetPas>(15047, m => new CMD_GP_ResetLogonPass
        {
            szAccounts = m.m_phone, szPassword = m.m_password, szVerKey = m.m_code, szMachineID = Util.md5(AppConst.IDFA),
        });
        // The gender comes from the message here, whereas Address takes it from the account. The
        // request carries a gender in either case.
        Ask<MsgStringByte>(15049, m => Modify(m.by, (tagDataDescribe.NickName, m.item)));
        // The values are phone, recipient and address, in this order. The trailing bool isn't
        // sent, as in the other messages here that end with one.
        Ask<Msg<string, string, string, bool>>(15050, m => Address(m.value1, m.value2, m.value3));
        Ask<MsgTwoString>(15051, m => new CMD_GP_ModifyMobileWrite { szMobileWrite = m.item, szCode = m.item2 });
        // The message already carries the finished record, which is passed on unchanged.
        Ask<Msg<CMD_GP_BIND_WECHAT>>(15052, static m => m.value);
        Ask<MsgString>(15053, m => new CMD_GP_TRANS_USER { szGUID = m.item });
        Ask<Msg<string, string>>(15062, m => new CMD_GP_Certification { szUserNickName = m.value1, szUserIDCard = m.value2 });
        Ask<MsgBool>(HallRequests.AskProfile, _ => new CMD_GP_QueryIndividual());
        Ask<MsgUInt>(15085, m => new CMD_GP_QueryUserNickName { QueryGameID = m.value });
        Ask<MsgUInt>(15134, m => new CMD_GP_SetRecommed { dwRecommedKey = m.value });
        Ask<MsgBase>(15139, _ => new CMD_GP_GrowLevelQueryInfo());
        Ask<MsgBase>(15170, _ => new CMD_GP_LoadCannonUpgrade());
        Ask<Msg<ushort, byte, bool>>(15179, m => new CMD_GP_LoadFuntion { wFuntionID = m.value1, cbOperateID = m.value2 });
        Ask<Msg<ushort, long, ushort, bool>>(15180, m => new CMD_GP_RewardFuntion { wFuntionID = m.value1, dwFinishInfo = m.value2, wOperateIndex = m.value3 });
    }

    private void AddBank()
    {
        Ask<MsgBase>(HallRequests.ReadPurse, _ => new CMD_GP_QueryUserGold());
        Ask<MsgString>(15056, m => new CMD_GP_UserEnableInsure { szInsurePass = Util.md5(m.item) });
        // The first text goes to szDesPassword and the second to szScrPassword, both as MD5
        // hashes. The third, the code, is sent as it is. Swapping the first two would still
        // compile, as all three are strings.
        Ask<MsgThreeString>(15057, m => new CMD_GP_ModifyInsurePass { szDesPassword = Util.md5(m.item), szScrPassword = Util.md5(m.item2), szCode = m.item3 });
        // Here the second text is the code, not a password as in 15057. Both messages build the
        // same record type, so UserServiceReplies.Accept treats their success alike.
        Ask<MsgTwoString>(15058, m => new CMD_GP_ModifyInsurePass { szDesPassword = Util.md5(m.item), szScrPassword = Util.md5(""), szCode = m.item2 });
        Ask<MsgString>(15059, m => new CMD_GP_QueryInsureInfo { szPassword = Util.md5(m.item) });
        Ask<MsgInt64>(15060, m => new CMD_GP_UserSaveScore { lSaveScore = m.value });
        Ask<MsgInt64String>(15061, m => new CMD_GP_UserTakeScore { lTakeScore = m.value, szPassword = Util.md5(m.strValue) });
        // The message brings a prepared record. Its sender is overwritten with the player's own
        // game ID, so whatever the caller put there isn't sent.
        Ask<Msg<CMD_GP_PresentedProperty>>(15084, m =>
        {
            m.value.dwsSendGameID = (uint)Me.m_dwGameID;
            return m.value;
        });
        // Once this succeeds, UserServiceReplies.Accept takes one item of this ID from the bag and
        // adds two of the ID below it.
        Ask<MsgUShort>(15086, m => new CMD_GP_SplitTorpedo { dwPropertyID = m.value });
        Ask<MsgUInt>(15087, m => new CMD_GP_UserFireTorpedo { dwPropertyID = m.value });
        Ask<Msg<int, int>>(15088, m => new CMD_GP_PayGoods { nGoodsID = m.value1, nGoodsCount = m.value2 });
    }

    private void AddMail()
    {
        Ask<MsgBase>(15076, _ => new CMD_GP_Query_RoomCardRecord_List());
        Ask<MsgBase>(15078, _ => new CMD_GP_QueryEmailList());
        Ask<MsgUInt>(15079, m => new CMD_GP_QueryEmailItem { dwEmailID = m.value });
        Ask<MsgUInt>(15080, m => new CMD_GP_ReciveEmailAdjunct { dwEmailID = m.value });
        Ask<MsgBase>(15081, _ => new CMD_GP_ReciveEmailAdjunctAll());
        Ask<MsgUInt>(15082, m => new CMD_GP_RemoveEmailItem { dwEmailID = m.value });
        Ask<MsgBase>(15083, _ => new CMD_GP_RemoveEmailAll());
        Ask<MsgBase>(HallRequests.AskNews, _ => new CMD_GP_RealTimeNotice());
        // The channel is read from the account when the message arrives, not when the handler is
        // registered. Only the scene comes from the message.
        Ask<Msg<byte>>(15121, m => new CMD_GP_LoadNoticeInfo { dwNoticeChannelID = Me.m_Channel, cbSceneType = m.value });
    }

    private void AddDraws()
    {
        Ask<MsgFloat>(15073, m => new CMD_GP_ExChange_RedPackage_Code { fRedPackageMoney = m.value });
        Ask<MsgBase>(15074, _ => new CMD_GP_RedPackage_List());
        Ask<Msg<ushort, ushort, bool>>(15075, m => new CMD_GP_ExchangeScore { nExchangeCount = m.value1, wExchangeIndex = m.value2 });
        Ask<MsgStringUInt>(15089, m => new CMD_GP_AddRedPacket { szRedPacketTitle = m._string, dwRedPacketMoney = m._uint });
        // The array holds the ID first and the money second, so [7, 100] asks for packet 7 with
        // 100. An array with fewer than two values throws.
        Ask<MsgDwordArray>(15090, m => new CMD_GP_GueryRedPacket { dwRedPacketID = m.value[0], dwRedPacketMoney = m.value[1] });
        // The order is the reverse of 15090: the ID comes second here, after dwRedPacketSelf. With
        // [1, 7] the request is for packet 7.
        Ask<MsgDwordArray>(15091, m => new CMD_GP_QueryRedPacketList { dwRedPacketID = m.value[1], dwRedPacketSelf = m.value[0] });
        Ask<MsgBase>(15092, _ => new CMD_GP_LotteryConfigReq { wKindID = LotteryKind });
        Ask<MsgBase>(15093, _ => new CMD_GP_LotteryStart { wKindID = LotteryKind });
        Ask<MsgBase>(15094, _ => new CMD_GP_LoadPrizeConfig());
        // Only the first value is sent; the ushort is ignored.
        Ask<Msg<uint, ushort>>(15095, m => new CMD_GP_LuckyDrawStart { dwFeeType = m.value1 });
        // Copies the chosen entry field by field into the request's own record type. A field added
        // to the request has to be filled in here as well.
        Ask<Msg<tagRedPacketExchangeInfo>>(15096, m => new CMD_GP_RedPacketExchangeStart
        {
            dwConfigID = m.value.dwConfigID,
            fRedPacket = m.value.fRedPacket,
            dwPropertyID = m.value.dwPropertyID,
            lPropertyCount = m.value.lPropertyCount,
        });
        Ask<MsgByte>(15106, m => new CMD_GP_LotteryTick { cbTypeID = m.value });
        Ask<MsgBase>(15107, _ => new CMD_GP_QueryGoldFishInfo());
        Ask<MsgBase>(15108, _ => new CMD_GP_ReceiveGoldFish());
        Ask<MsgBase>(15116, _ => new CMD_GP_QueryKickbackInfo());
        Ask<MsgBase>(15117, _ => new CMD_GP_ReceiveKickback());
        Ask<MsgBase>(HallRequests.AskPigStock, _ => new CMD_GP_LoadPigStock());
    }

    private void AddTasks()
    {
        Ask<MsgBase>(15054, _ => new CMD_GP_CheckInQueryInfo());
        Ask<MsgBase>(15055, _ => new CMD_GP_CheckInDone());
        Ask<MsgBase>(15070, _ => new CMD_GP_LoadBaseEnsure());
        Ask<MsgBase>(15071, _ => new CMD_GP_BaseEnsureTake());
        Ask<MsgBase>(15097, _ => new CMD_GP_QueryVipWelfare());
        Ask<MsgBase>(15098, _ => new CMD_GP_GetVipWelfare());
        Ask<MsgBool>(15099, _ => new CMD_GP_TaskLoadInfo());
        Ask<Msg<ushort, bool>>(15100, m => new CMD_GP_TaskReward { wTaskID = m.value1 });
        Ask<Msg<ushort, bool>>(15101, m => new CMD_GR_GetLivelyAward { wLivelyIndex = m.value1 });
        Ask<MsgBase>(15109, _ => new CMD_GP_GiveResiterGift());
        Ask<MsgBase>(15113, _ => new CMD_GP_QueryTaskGroups());
        Ask<Msg<uint, bool>>(15114, m => new CMD_GP_QueryGameTaskInfo { dwGroupID = m.value1 });
        // Group first, then task. The array needs at least two values.
        Ask<MsgDwordArray>(15115, m => new CMD_GP_ReceiveGameTaskAward { dwGroupID = m.value[0], dwTaskID = m.value[1] });
        Ask<MsgBase>(15136, _ => new CMD_GP_QueryOffLineAward());
        Ask<MsgBool>(15137, _ => new CMD_GR_NewPlayGiftForDay());
    }

    private void AddActivities()
    {
        Ask<MsgBase>(HallRequests.AskActivities, _ => new CMD_GP_LoadActivityInfo { dwActivityChannelID = Me.m_Channel });
        Ask<Msg<ushort, uint, ushort>>(15103, m => Reward(m.value1, m.value2, m.value3));
        // Messages 15104 and 15177 build the same request, in which Activity chooses the operation
        // from the ID.
        Ask<MsgUShort>(15104, m => Activity(m.value));
        Ask<MsgUShort>(15177, m => Activity(m.value));
        // Unlike 15104 and 15177, the sender chooses the operation itself, and the luck treasure
        // rule of Activity doesn't apply.
        Ask<Msg<ushort, byte>>(15175, m => new CMD_GP_LoadActivityUserInfo { wActivityID = m.value1, cbOperateID = m.value2 });
        Ask<MsgUShort>(15105, m => new CMD_GP_ActiveRecord { wActivityID = m.value });
        Ask<Msg<byte, byte>>(15133, m => new CMD_GP_TopCatchFishScore { cbTopType = m.value1, cbOperateID = m.value2 });
        Ask<MsgBase>(15135, _ => new CMD_GP_OpenMatch());
        Ask<MsgBase>(15176, _ => new CMD_GP_Worship());
    }

    private void AddShops()
    {
        Ask<MsgString>(15120, m => new CMD_GP_GiftKeyExchange { szGiftKey = m.item });
        Ask<Msg<int, bool>>(HallRequests.AskShopPage, m => new CMD_GP_LoadFilledConfig { nScene = m.value1 });
        Ask<MsgBase>(15123, _ => new CMD_GP_LoadCannonShop());
        Ask<Msg<byte, bool>>(15124, m => new CMD_GP_LoadGloryVip { cbTabIndex = m.value1 });
        Ask<MsgBase>(15126, _ => new CMD_GP_CatchFishShop());
        Ask<Msg<ushort, bool>>(15127, m => new CMD_GP_CatchFishShopChange { nChangeIndex = m.value1 });
        // Messages 15128 and 15129 ask with the same record type. This one names a tab; the other
        // leaves cbTabID unset.
        Ask<Msg<byte, bool>>(15128, m => new CMD_GP_QueryExchangeShop { cbTabID = m.value1 });
        Ask<MsgBool>(15129, _ => new CMD_GP_QueryExchangeShop());
        Ask<Msg<int, bool>>(15130, m => new CMD_GP_QueryMonthCardInfo { nScene = m.value1 });
        Ask<Msg<uint>>(15131, m => new CMD_GP_ReceiveMonthCard { dwCardID = m.value });
        Ask<MsgBase>(15132, _ => new CMD_GP_PayOnceGift());
    }

    /// <summary>
    /// Registers a builder for a message number. The builder runs anew for each message, so it sees
    /// the player's data of that moment. T has to be the message type that is sent under this
    /// number, as the builder reads its values.
    /// </summary>
    private void Ask<T>(ushort id, Func<T, Record> build)
        where T : MsgBase => On<T>(id, m => HallSession.Instance.Ask(build(m)));

    /// <summary>
    /// Builds a change of personal details, with one entry for each pair and in the same order.
    /// Modify(1, (NickName, "Ann")) gives gender 1 and a single entry. The gender is part of each
    /// such request, so callers that don't want to change it must pass the current one, as Address
    /// does. After a success, UserServiceReplies.Accept files the entries from this same record.
    /// </summary>
    internal static CMD_GP_ModifyIndividual Modify(byte gender, params (ushort Kind, string Text)[] details) => new()
    {
        cbGender = gender,
        Details = [.. details.Select(d => new tagDataDescribe { wDataDecribe = d.Kind, szText = d.Text })],
    };

    /// <summary>The address to which prizes are sent.</summary>
    internal static CMD_GP_ModifyIndividual Address(string phone, string recipient, string address) =>
        Modify(Me.m_cbGender, (tagDataDescribe.MobilePhone, phone), (tagDataDescribe.RealName, recipient), (tagDataDescribe.Address, address));

    /// <summary>
    /// Asks for the player's state in an activity. ID 24 gives operation 1, any other ID operation
    /// 0; 26, for example, gives 0.
    /// </summary>
    internal static CMD_GP_LoadActivityUserInfo Activity(ushort id) => new()
    {
        wActivityID = id,
        cbOperateID = (byte)(id == LuckTreasure ? 1 : 0),
    };

    /// <summary>
    /// Builds the request for an activity's reward. For most IDs it only copies the three
    /// arguments. For the aquarium it also changes the account's data, so it should be called only
    /// when the request is really going to be sent.
    /// </summary>
    internal static CMD_GP_ActivityReward Reward(ushort id, uint info, ushort operation)
    {
        var reward = new CMD_GP_ActivityReward
        {
            wActivityID = id,
            dwFinishInfo = info,
            wOperateIndex = operation,
        };
        // This ID differs from the aquarium's, so the next line returns the record with the cycle
        // text added.
        if (id == LuckTreasure) reward.szCycleInfo = Me.m_LuckTreasureCycleInfo;
        if (id != Aquarium) return reward;

        // Assigned from right to left: the current cycle is first stored as the joined one, then
        // put into the request. This happens before the server has answered, whether or not it
        // accepts.
        reward.szCycleInfo = Me.m_JoinWaterFishCycleInfo = Me.m_WaterFishCycleInfo;
        // These three values aren't in the message. They must be set in HallDataMgr before it is
        // sent, or the request carries the previous choice.
        reward.wAquerium = HallDataMgr.Instance.wAquerium;
        reward.wUserGoodsID = HallDataMgr.Instance.wUserGoodsID;
        reward.wUserGoodsCount = HallDataMgr.Instance.wUserGoodsCount;
        return reward;
    }
}
