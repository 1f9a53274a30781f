using Client.Boot;
using Client.Framework;
using Client.Hall;
using Protocol;
using static Protocol.CMD_Login;
using static Protocol.CMD_User_Service;

namespace Client.Net;

// Requests to the hall's user service (main 201): message, sub command, name in the log, record.
// Where a message says that it comes from inside a game, the request goes the other way.
public sealed partial class CMD_Send
{
    private const int LuckTreasure = 24;
    private const int Aquarium = 26;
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
    }

    private void AddAccount()
    {
        Ask<MsgResetPas>(15047, 107, "SUB_GP_RESET_LOGON_PASS", m => new CMD_GP_ResetLogonPass { szAccounts = m.m_phone, szPassword = m.m_password, szVerKey = m.m_code, szMachineID = Util.md5(AppConst.IDFA) });
        Ask<MsgStringByte>(15049, 152, "SUB_GP_MODIFY_INDIVIDUAL", m => Modify(m.by, (tagDataDescribe.NickName, m.item)));
        Ask<Msg<string, string, string, bool>>(15050, 152, "SUB_GP_MODIFY_INDIVIDUAL", m => Modify(Me.m_cbGender, (tagDataDescribe.MobilePhone, m.value1), (tagDataDescribe.RealName, m.value2), (tagDataDescribe.Address, m.value3)), m => m.value4);
        Ask<MsgTwoString>(15051, 104, "SUB_GP_MODIFY_MOBILE_WRITE", m => new CMD_GP_ModifyMobileWrite { dwUserID = Me.m_dwUserID, szPassword = Me.m_szPassword, szMobileWrite = m.item, szCode = m.item2 });
        Ask<Msg<CMD_GP_BIND_WECHAT>>(15052, 105, "SUB_GP_BIND_WXCHAT", m =>
        {
            m.value.dwUserID = Me.m_dwUserID;
            m.value.szPassword = Me.m_szPassword;
            return m.value;
        });
        Ask<MsgString>(15053, 106, "SUB_GP_TRANS_USER", m => new CMD_GP_TRANS_USER { dwUserID = Me.m_dwUserID, szPassword = Me.m_szPassword, szGUID = m.item });
        Ask<Msg<string, string>>(15062, 503, "SUB_GP_CERTIFICATION", m => new CMD_GP_Certification { dwUserID = Me.m_dwUserID, szUserNickName = m.value1, szUserIDCard = m.value2 });
        Ask<MsgBool>(15072, 141, null, _ => new CMD_GP_QueryIndividual { dwUserID = Me.m_dwUserID, szPassword = Me.m_szPassword }, m => m.active);
        Ask<MsgUInt>(15085, 142, null, m => new CMD_GP_QueryUserNickName { QueryGameID = m.value });
        Ask<MsgUInt>(15134, 839, "SUB_GP_SET_RECOMMEND", m => new CMD_GP_SetRecommed { dwUserID = Me.m_dwUserID, dwRecommedKey = m.value });
        Ask<MsgBase>(15139, 300, "SUB_GP_GROWLEVEL_QUERY", _ => new CMD_GP_GrowLevelQueryInfo { dwUserID = Me.m_dwUserID, szPassword = Me.m_szPassword });
        Ask<MsgBase>(15170, 630, null, _ => null);
        Ask<Msg<ushort, byte, bool>>(15179, 900, "SUB_GP_LOAD_FUNTION", m => new CMD_GP_LoadFuntion { wFuntionID = m.value1, cbOperateID = m.value2, dwUserID = Me.m_dwUserID }, m => m.value3);
        Ask<Msg<ushort, long, ushort, bool>>(15180, 903, "SUB_GP_RAWARD_FUNTION", m => new CMD_GP_RewardFuntion { wFuntionID = m.value1, dwUserID = Me.m_dwUserID, dwFinishInfo = m.value2, wOperateIndex = m.value3 }, m => m.value4);
    }

    private void AddBank()
    {
        Ask<MsgString>(15056, 160, "SUB_GP_USER_ENABLE_INSURE", m => new CMD_GP_UserEnableInsure { dwUserID = Me.m_dwUserID, szLogonPass = Me.m_szPassword, szInsurePass = Util.md5(m.item) });
        Ask<MsgThreeString>(15057, 102, "SUB_GP_MODIFY_INSURE_PASS", m => new CMD_GP_ModifyInsurePass { dwUserID = Me.m_dwUserID, szDesPassword = Util.md5(m.item), szScrPassword = Util.md5(m.item2), szCode = m.item3 });
        Ask<MsgTwoString>(15058, 102, "SUB_GP_MODIFY_INSURE_PASS", m => new CMD_GP_ModifyInsurePass { dwUserID = Me.m_dwUserID, szDesPassword = Util.md5(m.item), szScrPassword = Util.md5(""), szCode = m.item2 });
        Ask<MsgString>(15059, 165, "SUB_GP_QUERY_INSURE_INFO", m => new CMD_GP_QueryInsureInfo { dwUserID = Me.m_dwUserID, szPassword = Util.md5(m.item) });
        Ask<MsgInt64>(15060, 161, "SUB_GP_USER_SAVE_SCORE", m => new CMD_GP_UserSaveScore { dwUserID = Me.m_dwUserID, lSaveScore = m.value });
        Ask<MsgInt64String>(15061, 162, "SUB_GP_USER_TAKE_SCORE", m => new CMD_GP_UserTakeScore { dwUserID = Me.m_dwUserID, lTakeScore = m.value, szPassword = Util.md5(m.strValue) });
        Ask<Msg<CMD_GP_PresentedProperty>>(15084, 382, "SUB_GP_PRESENTED_PROPERTY", m =>
        {
            m.value.dwsSendGameID = (uint)Me.m_dwGameID;
            return m.value;
        });
        Ask<MsgUShort>(15086, 391, "SUB_GP_SPLIT_TORPEDO", m => new CMD_GP_SplitTorpedo { dwUserID = Me.m_dwUserID, szLogonPass = Me.m_szPassword, dwPropertyID = m.value });
        Ask<MsgUInt>(15087, 385, "SUB_GP_USER_FIRE_TORPEDO", m => new CMD_GP_UserFireTorpedo { dwUserID = Me.m_dwUserID, szLogonPass = Me.m_szPassword, dwPropertyID = m.value });
        Ask<Msg<int, int>>(15088, 383, "SUB_GP_PAY_GOODS", m => new CMD_GP_PayGoods { dwUserID = Me.m_dwUserID, nGoodsID = m.value1, nGoodsCount = m.value2 });
    }

    private void AddMail()
    {
        Ask<MsgBase>(15076, 331, "SUB_GP_QUERY_ROOMCARD_LIST", _ => new CMD_GP_Query_RoomCardRecord_List { dwUserID = Me.m_dwUserID, szPassword = Me.m_szPassword });
        Ask<MsgBase>(15078, 333, "SUB_GP_QUERY_EMAIL_LIST", _ => new CMD_GP_QueryEmailList { dwUserID = Me.m_dwUserID, szPassword = Me.m_szPassword });
        Ask<MsgUInt>(15079, 335, "SUB_GP_QUERY_EMAIL_ITEM", m => new CMD_GP_QueryEmailItem { dwUserID = Me.m_dwUserID, dwEmailID = m.value, szPassword = Me.m_szPassword });
        Ask<MsgUInt>(15080, 337, "SUB_GP_RECEIVE_EMAIL_ADJUNCT", m => new CMD_GP_ReciveEmailAdjunct { dwUserID = Me.m_dwUserID, dwEmailID = m.value, szPassword = Me.m_szPassword });
        Ask<MsgBase>(15081, 387, "SUB_GP_RECEIVE_EMAIL_ADJUNCT_ALL", _ => new CMD_GP_ReciveEmailAdjunctAll { dwUserID = Me.m_dwUserID, szPassword = Me.m_szPassword });
        Ask<MsgUInt>(15082, 339, "SUB_GP_REMOVE_EMAIL_ITEM", m => new CMD_GP_RemoveEmailItem { dwUserID = Me.m_dwUserID, dwEmailID = m.value, szPassword = Me.m_szPassword });
        Ask<MsgBase>(15083, 389, "SUB_GP_REMOVE_EMAIL_ALL", _ => new CMD_GP_RemoveEmailAll { dwUserID = Me.m_dwUserID, szPassword = Me.m_szPassword });
        Ask<MsgBase>(15119, 361, "SUB_GP_REALTIME_NOTICE", _ => new CMD_GP_RealTimeNotice { dwUserID = Me.m_dwUserID, szPassword = Me.m_szPassword });
        Ask<Msg<byte>>(15121, 480, "SUB_GP_NOTICE_LIST", m => new CMD_GP_LoadNoticeInfo { dwNoticeChannelID = Me.m_Channel, cbSceneType = m.value });
    }

    private void AddDraws()
    {
        Ask<MsgFloat>(15073, 327, "SUB_GP_EXCHANGE_REDPACKAGE_CODE", m => new CMD_GP_ExChange_RedPackage_Code { dwUserID = Me.m_dwUserID, fRedPackageMoney = m.value, szPassword = Me.m_szPassword });
        Ask<MsgBase>(15074, 329, "SUB_GP_REDPACKAGE_LIST", _ => new CMD_GP_RedPackage_List { dwUserID = Me.m_dwUserID, szPassword = Me.m_szPassword });
        Ask<Msg<ushort, ushort, bool>>(15075, 484, "SUB_GP_EXCHANGE_SCORE", m => new CMD_GP_ExchangeScore { dwUserID = Me.m_dwUserID, szPassword = Me.m_szPassword, nExchangeCount = m.value1, wExchangeIndex = m.value2 }, m => m.value3);
        Ask<MsgStringUInt>(15089, 420, "SUB_GP_ADD_REDPACKET", m => new CMD_GP_AddRedPacket { dwUserID = Me.m_dwUserID, szPassword = Me.m_szPassword, szRedPacketTitle = m._string, dwRedPacketMoney = m._uint });
        Ask<MsgDwordArray>(15090, 422, "SUB_GP_GUERY_REDPACKET", m => new CMD_GP_GueryRedPacket { dwUserID = Me.m_dwUserID, dwRedPacketID = m.value[0], dwRedPacketMoney = m.value[1], szPassword = Me.m_szPassword });
        Ask<MsgDwordArray>(15091, 424, "SUB_GP_QUERY_REDPACKET_LIST", m => new CMD_GP_QueryRedPacketList { dwUserID = Me.m_dwUserID, szPassword = Me.m_szPassword, dwRedPacketID = m.value[1], dwRedPacketSelf = m.value[0] });
        Ask<MsgBase>(15092, 340, "SUB_GP_LOTTERY_CONFIG_REQ", _ => new CMD_GP_LotteryConfigReq { wKindID = LotteryKind, dwUserID = Me.m_dwUserID, szLogonPass = Me.m_szPassword });
        Ask<MsgBase>(15093, 343, "SUB_GP_LOTTERY_START", _ => new CMD_GP_LotteryStart { wKindID = LotteryKind, dwUserID = Me.m_dwUserID, szLogonPass = Me.m_szPassword });
        Ask<MsgBase>(15094, 490, "SUB_GP_LOAD_PRIZE_CONFIG", _ => new CMD_GP_LoadPrizeConfig());
        Ask<Msg<uint, ushort>>(15095, 492, "SUB_GP_LUCKY_DRAW_START", m => new CMD_GP_LuckyDrawStart { dwUserID = Me.m_dwUserID, dwFeeType = m.value1, szLogonPass = Me.m_szPassword });
        Ask<Msg<tagRedPacketExchangeInfo>>(15096, 495, "SUB_GP_REDPACKET_EXCHANGE_START", m => new CMD_GP_RedPacketExchangeStart
        {
            dwUserID = Me.m_dwUserID,
            szLogonPass = Me.m_szPassword,
            dwConfigID = m.value.dwConfigID,
            fRedPacket = m.value.fRedPacket,
            dwPropertyID = m.value.dwPropertyID,
            lPropertyCount = m.value.lPropertyCount,
        });
        Ask<MsgByte>(15106, 700, "SUB_GP_LOTTERY_TICKET ", m => new CMD_GP_LotteryTick { dwUserID = Me.m_dwUserID, szPassword = Me.m_szPassword, cbTypeID = m.value });
        Ask<MsgBase>(15107, 604, "SUB_GP_QUERY_GOLD_FISH_INFO", _ => new CMD_GP_QueryGoldFishInfo { dwUserID = Me.m_dwUserID, szLogonPass = Me.m_szPassword });
        Ask<MsgBase>(15108, 606, "SUB_GP_RECEIVE_GOLD_FISH", _ => new CMD_GP_ReceiveGoldFish { dwUserID = Me.m_dwUserID, szLogonPass = Me.m_szPassword });
        Ask<MsgBase>(15116, 614, "SUB_GP_QUERY_KICKBACK_BOX_INFO", _ => new CMD_GP_QueryKickbackInfo { dwUserID = Me.m_dwUserID });
        Ask<MsgBase>(15117, 616, "SUB_GP_RECEIVE_KICKBACK_BOX", _ => new CMD_GP_ReceiveKickback { dwUserID = Me.m_dwUserID });
        Ask<MsgBase>(15125, 909, "SUB_GP_LOAD_PIG_STOCK", _ => null);
    }

    private void AddTasks()
    {
        Ask<MsgBase>(15054, 220, "SUB_GP_CHECKIN_QUERY", _ => new CMD_GP_CheckInQueryInfo { dwUserID = Me.m_dwUserID, szLogonPass = Me.m_szPassword });
        Ask<MsgBase>(15055, 222, "SUB_GP_CHECKIN_DONE", _ => new CMD_GP_CheckInDone { dwUserID = Me.m_dwUserID, szLogonPass = Me.m_szPassword });
        Ask<MsgBase>(15070, 260, "SUB_GP_BASEENSURE_LOAD", _ => new CMD_GP_LoadBaseEnsure { dwUserID = Me.m_dwUserID });
        Ask<MsgBase>(15071, 261, "SUB_GP_BASEENSURE_TAKE", _ => new CMD_GP_BaseEnsureTake { dwUserID = Me.m_dwUserID, szPassword = Me.m_szPassword });
        Ask<MsgBase>(15097, 460, "SUB_GP_QUERY_VIP_WELFARE", _ => new CMD_GP_QueryVipWelfare { dwUserID = Me.m_dwUserID, szLogonPass = Me.m_szPassword });
        Ask<MsgBase>(15098, 463, "SUB_GP_GET_VIP_WELFARE", _ => new CMD_GP_GetVipWelfare { dwUserID = Me.m_dwUserID, szLogonPass = Me.m_szPassword });
        Ask<MsgBool>(15099, 240, "SUB_GP_TASK_LOAD", _ => new CMD_GP_TaskLoadInfo { dwUserID = Me.m_dwUserID, szPassword = Me.m_szPassword }, m => m.active);
        Ask<Msg<ushort, bool>>(15100, 242, "SUB_GP_TASK_REWARD", m => new CMD_GP_TaskReward { wTaskID = m.value1, dwUserID = Me.m_dwUserID, szPassword = Me.m_szPassword }, m => m.value2);
        Ask<Msg<ushort, bool>>(15101, 828, "SUB_GP_LIVELY_AWARD_GET", m => new CMD_GR_GetLivelyAward { dwUserID = Me.m_dwUserID, wLivelyIndex = m.value1 }, m => m.value2);
        Ask<MsgBase>(15109, 831, "SUB_GP_GIVE_RESITER_GIFT", _ => new CMD_GP_GiveResiterGift { dwUserID = Me.m_dwUserID, szPassword = Me.m_szPassword });
        Ask<MsgBase>(15113, 612, "SUB_GP_QUERY_TASK_GROUP_INFO", _ => null);
        Ask<Msg<uint, bool>>(15114, 608, "SUB_GP_QUERY_TASK_GAME_INFO", m => new CMD_GP_QueryGameTaskInfo { dwUserID = Me.m_dwUserID, dwGroupID = m.value1 }, m => m.value2);
        Ask<MsgDwordArray>(15115, 610, "SUB_GP_RECEIVE_TASK_GAME_AWARD", m => new CMD_GP_ReceiveGameTaskAward { dwUserID = Me.m_dwUserID, dwGroupID = m.value[0], dwTaskID = m.value[1] });
        Ask<MsgBase>(15136, 824, null, _ => new CMD_GP_QueryOffLineAward { dwUserID = Me.m_dwUserID });
        Ask<MsgBool>(15137, 826, null, _ => new CMD_GR_NewPlayGiftForDay { dwUserID = Me.m_dwUserID }, m => m.active);
    }

    private void AddActivities()
    {
        Ask<Msg<ushort, uint, ushort>>(15103, 472, "SUB_GP_ACTIVITY_REWARD", m => Reward(m.value1, m.value2, m.value3));
        Ask<MsgUShort>(15104, 471, "SUB_GP_LOAD_ACTIVITY_USERINFO", m => Activity(m.value));
        Ask<MsgUShort>(15177, 471, "SUB_GP_LOAD_ACTIVITY_USERINFO", m => Activity(m.value), _ => true);
        Ask<Msg<ushort, byte>>(15175, 471, "SUB_GP_LOAD_ACTIVITY_USERINFO", m => new CMD_GP_LoadActivityUserInfo { dwUserID = Me.m_dwUserID, wActivityID = m.value1, cbOperateID = m.value2 });
        Ask<MsgUShort>(15105, 478, null, m => new CMD_GP_ActiveRecord { wActivityID = m.value, dwUserID = Me.m_dwUserID });
        Ask<Msg<byte, byte>>(15133, 810, "SUB_GP_TOP_CATCHFASIHSCORE", m => new CMD_GP_TopCatchFishScore { dwUserID = Me.m_dwUserID, cbTopType = m.value1, cbOperateID = m.value2 });
        Ask<MsgBase>(15135, 841, "SUB_GP_OPEN_MATCH_GAME", _ => new CMD_GP_OpenMatch { dwUserID = Me.m_dwUserID });
        Ask<MsgBase>(15176, 843, "SUB_GP_WORSHIP", _ => new CMD_GP_Worship { dwUserID = Me.m_dwUserID });
    }

    private void AddShops()
    {
        Ask<MsgString>(15120, 830, null, m => new CMD_GP_GiftKeyExchange { dwUserID = Me.m_dwUserID, szGiftKey = m.item });
        Ask<Msg<int, bool>>(15122, 482, "SUB_GP_LOAD_FILLED_CONFIG", m => new CMD_GP_LoadFilledConfig { dwUserID = Me.m_dwUserID, nScene = m.value1 }, m => m.value2);
        Ask<MsgBase>(15123, 837, "SUB_GP_CANNON_SHOP", _ => new CMD_GP_LoadCannonShop { dwUserID = Me.m_dwUserID, szPassword = Me.m_szPassword });
        Ask<Msg<byte, bool>>(15124, 905, "SUB_GP_LOAD_GLORY_VIP", m => new CMD_GP_LoadGloryVip { dwUserID = Me.m_dwUserID, cbTabIndex = m.value1 }, m => m.value2);
        Ask<MsgBase>(15126, 812, "SUB_GP_CATCHFISH_SHOP", _ => new CMD_GP_CatchFishShop { dwUserID = Me.m_dwUserID });
        Ask<Msg<ushort, bool>>(15127, 814, "SUB_GP_CATCHFISH_CHANGE", m => new CMD_GP_CatchFishShopChange { dwUserID = Me.m_dwUserID, nChangeIndex = m.value1 }, m => m.value2);
        Ask<Msg<byte, bool>>(15128, 820, "SUB_GP_QUERY_EXCHANGE_SHOP", m => new CMD_GP_QueryExchangeShop { dwUserID = Me.m_dwUserID, cbTabID = m.value1 }, m => m.value2);
        Ask<MsgBool>(15129, 820, null, _ => new CMD_GP_QueryExchangeShop { dwUserID = Me.m_dwUserID }, m => m.active);
        Ask<Msg<int, bool>>(15130, 618, "SUB_GP_QUERY_MONTH_CARD_INFO", m => new CMD_GP_QueryMonthCardInfo { nScene = m.value1, dwUserID = Me.m_dwUserID }, m => m.value2);
        Ask<Msg<uint>>(15131, 620, "SUB_GP_RECEIVE_MONTH_CARD", m => new CMD_GP_ReceiveMonthCard { dwUserID = Me.m_dwUserID, szLogonPass = Me.m_szPassword, dwCardID = m.value });
        Ask<MsgBase>(15132, 800, "SUB_GP_ONCE_GIFT_PAY", _ => new CMD_GP_PayOnceGift { dwUserID = Me.m_dwUserID });
    }

    private void Ask<T>(ushort id, int sub, string? name, Func<T, Record?> build, Func<T, bool>? inGame = null)
        where T : MsgBase => On<T>(id, m =>
    {
        var way = inGame?.Invoke(m) == true ? Net.GameLogin : Net.Hall;
        way.Ask(201, sub, build(m)?.ToBytes());
        LogRequest(name == null ? null : $"CMD_User_Service.{name}");
    });

    private static CMD_GP_ModifyIndividual Modify(byte gender, params (ushort Kind, string Text)[] details) => new()
    {
        cbGender = gender,
        dwUserID = Me.m_dwUserID,
        szPassword = Me.m_szPassword,
        Details = [.. details.Select(d => new tagDataDescribe { wDataDecribe = d.Kind, szText = d.Text })],
    };

    internal static CMD_GP_LoadActivityUserInfo Activity(ushort id) => new()
    {
        dwUserID = Me.m_dwUserID,
        wActivityID = id,
        cbOperateID = (byte)(id == LuckTreasure ? 1 : 0),
    };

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

        reward.szCycleInfo = Me.m_JoinWaterFishCycleInfo = Me.m_WaterFishCycleInfo;
        reward.wAquerium = HallDataMgr.Instance.wAquerium;
        reward.wUserGoodsID = HallDataMgr.Instance.wUserGoodsID;
        reward.wUserGoodsCount = HallDataMgr.Instance.wUserGoodsCount;
        return reward;
    }
}
