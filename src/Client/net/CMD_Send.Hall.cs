/*
 * Fills the table of CMD_Send with the messages that lead to requests over HallSession. An entry
 * made by Ask pairs a message ID and type with a function that builds the protocol record when the
 * message arrives. Account data such as user ID and password is read from Me at that moment, so
 * the sender supplies only the rest. Activity and Reward are internal and static, so the same
 * records can be built without a message; they hold the special cases of two activities.
 */
using Client.Boot;
using Client.Framework;
using Client.Hall;
using Protocol;
using static Protocol.CMD_Login;
using static Protocol.CMD_User_Service;

namespace Client.Net;

// Questions to the hall's user service, by the messages that ask them.
public sealed partial class CMD_Send
{
    /// <summary>
    /// Activity sets cbOperateID to 1 for this activity ID, and Reward adds cycle info to it.
    /// </summary>
    private const int LuckTreasure = 24;
    /// <summary>
    /// Activity ID for which Reward sends cycle info and three more values from HallDataMgr.
    /// </summary>
    private const int Aquarium = 26;
    /// <summary>
    /// Sent as wKindID by both 15092 and 15093, so that the two can't differ.
    /// </summary>
    private const int LotteryKind = 508;

    /// <summary>
    /// Has to run before OnCreated registers the keys of the table, as an ID added later wouldn't
    /// be among them. An ID may occur only once in the whole table: a second entry replaces the
    /// first without an error.
    /// </summary>
    private void AddHall()
    {
        AddAccount();
        AddBank();
        AddMail();
        AddDraws();
        AddTasks();
        AddActivities();
        AddShops();
        // The request goes out only when GetExternalIP calls back. The entry takes any MsgBase, so
        // a message without text counts, too: like a MsgString whose item is null, it gives an
        // empty reason.
        On<MsgBase>(15040, m => Util.GetExternalIP(ip => HallSession.Instance.Ask(VersionService.VersionQuery(m is MsgString { item: { } reason } ? reason : "", ip))));
    }

    private void AddAccount()
    {
        // Reads nothing from Me, so it doesn't depend on a logon; the phone number names the
        // account.
        Ask<MsgResetPas>(15047, m => new CMD_GP_ResetLogonPass { szAccounts = m.m_phone, szPassword = m.m_password, szVerKey = m.m_code, szMachineID = Util.md5(AppConst.IDFA) });
        // Modify needs a gender for each request, so this message brings one along with the
        // nickname.
        Ask<MsgStringByte>(15049, m => Modify(m.by, (tagDataDescribe.NickName, m.item)));
        // The message has no gender, so the stored one is sent and stays as it is. The bool isn't
        // sent.
        Ask<Msg<string, string, string, bool>>(15050, m => Modify(Me.m_cbGender, (tagDataDescribe.MobilePhone, m.value1), (tagDataDescribe.RealName, m.value2), (tagDataDescribe.Address, m.value3)));
        Ask<MsgTwoString>(15051, m => new CMD_GP_ModifyMobileWrite { dwUserID = Me.m_dwUserID, szPassword = Me.m_szPassword, szMobileWrite = m.item, szCode = m.item2 });
        // The sender fills in the record, and the account is added here. This changes the sender's
        // own object, not a copy.
        Ask<Msg<CMD_GP_BIND_WECHAT>>(15052, m =>
        {
            m.value.dwUserID = Me.m_dwUserID;
            m.value.szPassword = Me.m_szPassword;
            return m.value;
        });
        Ask<MsgString>(15053, m => new CMD_GP_TRANS_USER { dwUserID = Me.m_dwUserID, szPassword = Me.m_szPassword, szGUID = m.item });
        Ask<Msg<string, string>>(15062, m => new CMD_GP_Certification { dwUserID = Me.m_dwUserID, szUserNickName = m.value1, szUserIDCard = m.value2 });
        Ask<MsgBool>(15072, _ => new CMD_GP_QueryIndividual { dwUserID = Me.m_dwUserID, szPassword = Me.m_szPassword });
        Ask<MsgUInt>(15085, m => new CMD_GP_QueryUserNickName { QueryGameID = m.value });
        Ask<MsgUInt>(15134, m => new CMD_GP_SetRecommed { dwUserID = Me.m_dwUserID, dwRecommedKey = m.value });
        Ask<MsgBase>(15139, _ => new CMD_GP_GrowLevelQueryInfo { dwUserID = Me.m_dwUserID, szPassword = Me.m_szPassword });
        Ask<MsgBase>(15170, _ => new CMD_GP_LoadCannonUpgrade());
        // The type arguments must be those of the sent message: a Msg of ushort and byte without
        // the bool is another type and sends nothing. The bool itself isn't passed on.
        Ask<Msg<ushort, byte, bool>>(15179, m => new CMD_GP_LoadFuntion { wFuntionID = m.value1, cbOperateID = m.value2, dwUserID = Me.m_dwUserID });
        Ask<Msg<ushort, long, ushort, bool>>(15180, m => new CMD_GP_RewardFuntion { wFuntionID = m.value1, dwUserID = Me.m_dwUserID, dwFinishInfo = m.value2, wOperateIndex = m.value3 });
    }

    private void AddBank()
    {
        Ask<MsgBase>(15118, _ => new CMD_GP_QueryUserGold { dwUserID = Me.m_dwUserID, szPassword = Me.m_szPassword });
        // Only the text from the message is hashed here; m_szPassword goes out as it is stored.
        Ask<MsgString>(15056, m => new CMD_GP_UserEnableInsure { dwUserID = Me.m_dwUserID, szLogonPass = Me.m_szPassword, szInsurePass = Util.md5(m.item) });
        // Only the position tells the strings apart: the first becomes szDesPassword, the second
        // szScrPassword, and the third is the code, which isn't hashed.
        Ask<MsgThreeString>(15057, m => new CMD_GP_ModifyInsurePass { dwUserID = Me.m_dwUserID, szDesPassword = Util.md5(m.item), szScrPassword = Util.md5(m.item2), szCode = m.item3 });
        // Builds the same record as 15057 from two strings, so the second one is the code here and
        // not szScrPassword.
        Ask<MsgTwoString>(15058, m => new CMD_GP_ModifyInsurePass { dwUserID = Me.m_dwUserID, szDesPassword = Util.md5(m.item), szScrPassword = Util.md5(""), szCode = m.item2 });
        Ask<MsgString>(15059, m => new CMD_GP_QueryInsureInfo { dwUserID = Me.m_dwUserID, szPassword = Util.md5(m.item) });
        Ask<MsgInt64>(15060, m => new CMD_GP_UserSaveScore { dwUserID = Me.m_dwUserID, lSaveScore = m.value });
        // The password comes from the message and is hashed here, while 15060 sends none.
        Ask<MsgInt64String>(15061, m => new CMD_GP_UserTakeScore { dwUserID = Me.m_dwUserID, lTakeScore = m.value, szPassword = Util.md5(m.strValue) });
        // The sender must have filled in the rest of the record; only dwsSendGameID is
        // overwritten, in the sender's own object.
        Ask<Msg<CMD_GP_PresentedProperty>>(15084, m =>
        {
            m.value.dwsSendGameID = (uint)Me.m_dwGameID;
            return m.value;
        });
        // Needs a MsgUShort, whereas 15087 needs a MsgUInt for the field of the same name. With
        // the wrong one, nothing is sent.
        Ask<MsgUShort>(15086, m => new CMD_GP_SplitTorpedo { dwUserID = Me.m_dwUserID, szLogonPass = Me.m_szPassword, dwPropertyID = m.value });
        Ask<MsgUInt>(15087, m => new CMD_GP_UserFireTorpedo { dwUserID = Me.m_dwUserID, szLogonPass = Me.m_szPassword, dwPropertyID = m.value });
        Ask<Msg<int, int>>(15088, m => new CMD_GP_PayGoods { dwUserID = Me.m_dwUserID, nGoodsID = m.value1, nGoodsCount = m.value2 });
    }

    private void AddMail()
    {
        Ask<MsgBase>(15076, _ => new CMD_GP_Query_RoomCardRecord_List { dwUserID = Me.m_dwUserID, szPassword = Me.m_szPassword });
        Ask<MsgBase>(15078, _ => new CMD_GP_QueryEmailList { dwUserID = Me.m_dwUserID, szPassword = Me.m_szPassword });
        Ask<MsgUInt>(15079, m => new CMD_GP_QueryEmailItem { dwUserID = Me.m_dwUserID, dwEmailID = m.value, szPassword = Me.m_szPassword });
        Ask<MsgUInt>(15080, m => new CMD_GP_ReciveEmailAdjunct { dwUserID = Me.m_dwUserID, dwEmailID = m.value, szPassword = Me.m_szPassword });
        Ask<MsgBase>(15081, _ => new CMD_GP_ReciveEmailAdjunctAll { dwUserID = Me.m_dwUserID, szPassword = Me.m_szPassword });
        Ask<MsgUInt>(15082, m => new CMD_GP_RemoveEmailItem { dwUserID = Me.m_dwUserID, dwEmailID = m.value, szPassword = Me.m_szPassword });
        Ask<MsgBase>(15083, _ => new CMD_GP_RemoveEmailAll { dwUserID = Me.m_dwUserID, szPassword = Me.m_szPassword });
        Ask<MsgBase>(15119, _ => new CMD_GP_RealTimeNotice { dwUserID = Me.m_dwUserID, szPassword = Me.m_szPassword });
        Ask<Msg<byte>>(15121, m => new CMD_GP_LoadNoticeInfo { dwNoticeChannelID = Me.m_Channel, cbSceneType = m.value });
    }

    private void AddDraws()
    {
        Ask<MsgFloat>(15073, m => new CMD_GP_ExChange_RedPackage_Code { dwUserID = Me.m_dwUserID, fRedPackageMoney = m.value, szPassword = Me.m_szPassword });
        Ask<MsgBase>(15074, _ => new CMD_GP_RedPackage_List { dwUserID = Me.m_dwUserID, szPassword = Me.m_szPassword });
        // The count comes first, then the index. Both are ushort, so the compiler doesn't notice
        // if a sender swaps them.
        Ask<Msg<ushort, ushort, bool>>(15075, m => new CMD_GP_ExchangeScore { dwUserID = Me.m_dwUserID, szPassword = Me.m_szPassword, nExchangeCount = m.value1, wExchangeIndex = m.value2 });
        Ask<MsgStringUInt>(15089, m => new CMD_GP_AddRedPacket { dwUserID = Me.m_dwUserID, szPassword = Me.m_szPassword, szRedPacketTitle = m._string, dwRedPacketMoney = m._uint });
        // The ID comes first here but second in 15091. The values 7 and 1 mean ID 7 and money 1
        // here, but dwRedPacketSelf 7 and ID 1 there. With fewer than two values, building the
        // record throws and nothing is sent.
        Ask<MsgDwordArray>(15090, m => new CMD_GP_GueryRedPacket { dwUserID = Me.m_dwUserID, dwRedPacketID = m.value[0], dwRedPacketMoney = m.value[1], szPassword = Me.m_szPassword });
        Ask<MsgDwordArray>(15091, m => new CMD_GP_QueryRedPacketList { dwUserID = Me.m_dwUserID, szPassword = Me.m_szPassword, dwRedPacketID = m.value[1], dwRedPacketSelf = m.value[0] });
        Ask<MsgBase>(15092, _ => new CMD_GP_LotteryConfigReq { wKindID = LotteryKind, dwUserID = Me.m_dwUserID, szLogonPass = Me.m_szPassword });
        Ask<MsgBase>(15093, _ => new CMD_GP_LotteryStart { wKindID = LotteryKind, dwUserID = Me.m_dwUserID, szLogonPass = Me.m_szPassword });
        Ask<MsgBase>(15094, _ => new CMD_GP_LoadPrizeConfig());
        // The ushort isn't sent, but the type has to name it for the message to match.
        Ask<Msg<uint, ushort>>(15095, m => new CMD_GP_LuckyDrawStart { dwUserID = Me.m_dwUserID, dwFeeType = m.value1, szLogonPass = Me.m_szPassword });
        // Copies four fields into a new record, so the sender's object stays unchanged.
        Ask<Msg<tagRedPacketExchangeInfo>>(15096, m => new CMD_GP_RedPacketExchangeStart
        {
            dwUserID = Me.m_dwUserID,
            szLogonPass = Me.m_szPassword,
            dwConfigID = m.value.dwConfigID,
            fRedPacket = m.value.fRedPacket,
            dwPropertyID = m.value.dwPropertyID,
            lPropertyCount = m.value.lPropertyCount,
        });
        Ask<MsgByte>(15106, m => new CMD_GP_LotteryTick { dwUserID = Me.m_dwUserID, szPassword = Me.m_szPassword, cbTypeID = m.value });
        Ask<MsgBase>(15107, _ => new CMD_GP_QueryGoldFishInfo { dwUserID = Me.m_dwUserID, szLogonPass = Me.m_szPassword });
        Ask<MsgBase>(15108, _ => new CMD_GP_ReceiveGoldFish { dwUserID = Me.m_dwUserID, szLogonPass = Me.m_szPassword });
        Ask<MsgBase>(15116, _ => new CMD_GP_QueryKickbackInfo { dwUserID = Me.m_dwUserID });
        Ask<MsgBase>(15117, _ => new CMD_GP_ReceiveKickback { dwUserID = Me.m_dwUserID });
        Ask<MsgBase>(15125, _ => new CMD_GP_LoadPigStock());
    }

    private void AddTasks()
    {
        Ask<MsgBase>(15054, _ => new CMD_GP_CheckInQueryInfo { dwUserID = Me.m_dwUserID, szLogonPass = Me.m_szPassword });
        Ask<MsgBase>(15055, _ => new CMD_GP_CheckInDone { dwUserID = Me.m_dwUserID, szLogonPass = Me.m_szPassword });
        Ask<MsgBase>(15070, _ => new CMD_GP_LoadBaseEnsure { dwUserID = Me.m_dwUserID });
        Ask<MsgBase>(15071, _ => new CMD_GP_BaseEnsureTake { dwUserID = Me.m_dwUserID, szPassword = Me.m_szPassword });
        Ask<MsgBase>(15097, _ => new CMD_GP_QueryVipWelfare { dwUserID = Me.m_dwUserID, szLogonPass = Me.m_szPassword });
        Ask<MsgBase>(15098, _ => new CMD_GP_GetVipWelfare { dwUserID = Me.m_dwUserID, szLogonPass = Me.m_szPassword });
        // The bool isn't read, yet a plain MsgBase under this ID sends nothing, because On checks
        // the type.
        Ask<MsgBool>(15099, _ => new CMD_GP_TaskLoadInfo { dwUserID = Me.m_dwUserID, szPassword = Me.m_szPassword });
        Ask<Msg<ushort, bool>>(15100, m => new CMD_GP_TaskReward { wTaskID = m.value1, dwUserID = Me.m_dwUserID, szPassword = Me.m_szPassword });
        Ask<Msg<ushort, bool>>(15101, m => new CMD_GR_GetLivelyAward { dwUserID = Me.m_dwUserID, wLivelyIndex = m.value1 });
        Ask<MsgBase>(15109, _ => new CMD_GP_GiveResiterGift { dwUserID = Me.m_dwUserID, szPassword = Me.m_szPassword });
        Ask<MsgBase>(15113, _ => new CMD_GP_QueryTaskGroups());
        Ask<Msg<uint, bool>>(15114, m => new CMD_GP_QueryGameTaskInfo { dwUserID = Me.m_dwUserID, dwGroupID = m.value1 });
        // The group comes first, then the task; both must be present, or the indexing throws.
        Ask<MsgDwordArray>(15115, m => new CMD_GP_ReceiveGameTaskAward { dwUserID = Me.m_dwUserID, dwGroupID = m.value[0], dwTaskID = m.value[1] });
        Ask<MsgBase>(15136, _ => new CMD_GP_QueryOffLineAward { dwUserID = Me.m_dwUserID });
        Ask<MsgBool>(15137, _ => new CMD_GR_NewPlayGiftForDay { dwUserID = Me.m_dwUserID });
    }

    private void AddActivities()
    {
        Ask<MsgBase>(15102, _ => new CMD_GP_LoadActivityInfo { dwActivityChannelID = Me.m_Channel });
        Ask<Msg<ushort, uint, ushort>>(15103, m => Reward(m.value1, m.value2, m.value3));
        // Does the same as 15177: cbOperateID follows from the activity ID. With 15175, the sender
        // chooses it.
        Ask<MsgUShort>(15104, m => Activity(m.value));
        Ask<MsgUShort>(15177, m => Activity(m.value));
        Ask<Msg<ushort, byte>>(15175, m => new CMD_GP_LoadActivityUserInfo { dwUserID = Me.m_dwUserID, wActivityID = m.value1, cbOperateID = m.value2 });
        Ask<MsgUShort>(15105, m => new CMD_GP_ActiveRecord { wActivityID = m.value, dwUserID = Me.m_dwUserID });
        Ask<Msg<byte, byte>>(15133, m => new CMD_GP_TopCatchFishScore { dwUserID = Me.m_dwUserID, cbTopType = m.value1, cbOperateID = m.value2 });
        Ask<MsgBase>(15135, _ => new CMD_GP_OpenMatch { dwUserID = Me.m_dwUserID });
        Ask<MsgBase>(15176, _ => new CMD_GP_Worship { dwUserID = Me.m_dwUserID });
    }

    private void AddShops()
    {
        Ask<MsgString>(15120, m => new CMD_GP_GiftKeyExchange { dwUserID = Me.m_dwUserID, szGiftKey = m.item });
        Ask<Msg<int, bool>>(15122, m => new CMD_GP_LoadFilledConfig { dwUserID = Me.m_dwUserID, nScene = m.value1 });
        Ask<MsgBase>(15123, _ => new CMD_GP_LoadCannonShop { dwUserID = Me.m_dwUserID, szPassword = Me.m_szPassword });
        Ask<Msg<byte, bool>>(15124, m => new CMD_GP_LoadGloryVip { dwUserID = Me.m_dwUserID, cbTabIndex = m.value1 });
        Ask<MsgBase>(15126, _ => new CMD_GP_CatchFishShop { dwUserID = Me.m_dwUserID });
        Ask<Msg<ushort, bool>>(15127, m => new CMD_GP_CatchFishShopChange { dwUserID = Me.m_dwUserID, nChangeIndex = m.value1 });
        Ask<Msg<byte, bool>>(15128, m => new CMD_GP_QueryExchangeShop { dwUserID = Me.m_dwUserID, cbTabID = m.value1 });
        // Builds the same record as 15128, but leaves cbTabID as a new record has it.
        Ask<MsgBool>(15129, _ => new CMD_GP_QueryExchangeShop { dwUserID = Me.m_dwUserID });
        Ask<Msg<int, bool>>(15130, m => new CMD_GP_QueryMonthCardInfo { nScene = m.value1, dwUserID = Me.m_dwUserID });
        Ask<Msg<uint>>(15131, m => new CMD_GP_ReceiveMonthCard { dwUserID = Me.m_dwUserID, szLogonPass = Me.m_szPassword, dwCardID = m.value });
        Ask<MsgBase>(15132, _ => new CMD_GP_PayOnceGift { dwUserID = Me.m_dwUserID });
    }

    /// <summary>
    /// Adds an entry that builds the record anew for each message and hands it to HallSession
    /// without an asker, so the answer is sent on as a message and not to a view. A message that
    /// isn't a T never reaches build.
    /// </summary>
    private void Ask<T>(ushort id, Func<T, Record> build)
        where T : MsgBase => On<T>(id, m => HallSession.Instance.Ask(build(m)));

    /// <summary>
    /// Turns each pair into one tagDataDescribe, in the order given: 15049 yields one, 15050 three.
    /// The gender is always part of the request, so a caller that doesn't want to change it must
    /// pass the present one.
    /// </summary>
    private static CMD_GP_ModifyIndividual Modify(byte gender, params (ushort Kind, string Text)[] details) => new()
    {
        cbGender = gender,
        dwUserID = Me.m_dwUserID,
        szPassword = Me.m_szPassword,
        Details = [.. details.Select(d => new tagDataDescribe { wDataDecribe = d.Kind, szText = d.Text })],
    };

    /// <summary>
    /// Asks for the player's state in one activity. Activity(24) gives cbOperateID 1, while
    /// Activity(26) gives 0, like any other ID.
    /// </summary>
    internal static CMD_GP_LoadActivityUserInfo Activity(ushort id) => new()
    {
        dwUserID = Me.m_dwUserID,
        wActivityID = id,
        cbOperateID = (byte)(id == LuckTreasure ? 1 : 0),
    };

    /// <summary>
    /// Builds the claim for a reward. The common fields suffice for most IDs; 24 adds its cycle
    /// info, and 26 adds cycle info and the values in HallDataMgr.
    /// </summary>
    internal static CMD_GP_ActivityReward Reward(ushort id, uint info, ushort operation)
    {
        var reward = new CMD_GP_ActivityReward
        {
            wActivityID = id,
            dwUserID = Me.m_dwUserID,
            dwFinishInfo = info,
            wOperateIndex = operation,
            szPassword = Me.m_szPassword,
        };
        if (id == LuckTreasure) reward.szCycleInfo = Me.m_LuckTreasureCycleInfo;
        if (id != Aquarium) return reward;

        // Assigned from right to left: m_WaterFishCycleInfo is also kept as
        // m_JoinWaterFishCycleInfo. Building this record therefore changes the account data, even
        // if the record is never sent.
        reward.szCycleInfo = Me.m_JoinWaterFishCycleInfo = Me.m_WaterFishCycleInfo;
        // These three are read now, so they must be set in HallDataMgr before the reward is asked
        // for.
        reward.wAquerium = HallDataMgr.Instance.wAquerium;
        reward.wUserGoodsID = HallDataMgr.Instance.wUserGoodsID;
        reward.wUserGoodsCount = HallDataMgr.Instance.wUserGoodsCount;
        return reward;
    }
}
