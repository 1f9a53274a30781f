/*
 * Holds the table that tells which sub commands answer a request, looked up by the type of the
 * record that was sent. A dialog thus only sends its record and needs no numbers of its own:
 * Pwd2Dialog sends CMD_GP_UserEnableInsure, whose answer is 170, and ReleasePhoneDialog sends
 * CMD_GP_ModifyMobileWrite, whose answer is 500. The packets collected for an answer are what an
 * Asker hands to its view. A new kind of request needs an entry here before its answer can be
 * found.
 */
using static Protocol.CMD_GC_LOGON;
using static Protocol.CMD_GC_USER;
using static Protocol.CMD_Login;
using static Protocol.CMD_User_Service;

namespace Client.Net;

/// <summary>Lists all requests to the hall and the chat server by their record type, with the sub commands of the answer; the last one ends it.</summary>
internal static class Answers
{
    /// <summary>
    /// The order within an array matters, because its last number completes the answer: for
    /// CMD_GP_TaskLoadInfo, 246 leaves the request open and 247 ends it. The six numbers of
    /// CMD_GP_QueryUserGold aren't ascending, so don't sort them. A number doesn't identify a
    /// request by itself: many share 500, and 301 answers both CMD_GP_GrowLevelQueryInfo and
    /// CMD_GC_ApplyForFriend. The table is built once, when the class is first used. Listing a type
    /// twice raises no error; the later entry silently replaces the earlier one.
    /// </summary>
    public static IReadOnlyDictionary<Type, int[]> To { get; } = new Dictionary<Type, int[]>
    {
        [typeof(CMD_MB_PlatFormGameConfigQuery)] = [103],

        // Account
        [typeof(CMD_GP_ModifyInsurePass)] = [500],
        [typeof(CMD_GP_ModifyMobileWrite)] = [500],
        [typeof(CMD_GP_BIND_WECHAT)] = [500],
        [typeof(CMD_GP_TRANS_USER)] = [500],
        [typeof(CMD_GP_ResetLogonPass)] = [500],
        [typeof(CMD_GP_QueryIndividual)] = [140],
        [typeof(CMD_GP_QueryUserNickName)] = [171],
        [typeof(CMD_GP_ModifyIndividual)] = [500],
        [typeof(CMD_GP_GrowLevelQueryInfo)] = [301],
        [typeof(CMD_GP_Certification)] = [504],

        // Purse, bank and bag
        [typeof(CMD_GP_QueryUserGold)] = [497, 498, 494, 381, 164, 451],
        [typeof(CMD_GP_UserEnableInsure)] = [170],
        [typeof(CMD_GP_UserSaveScore)] = [166],
        [typeof(CMD_GP_UserTakeScore)] = [166],
        [typeof(CMD_GP_QueryInsureInfo)] = [164],
        [typeof(CMD_GP_Query_RoomCardRecord_List)] = [332],
        [typeof(CMD_GP_PresentedProperty)] = [500],
        [typeof(CMD_GP_PayGoods)] = [384],
        [typeof(CMD_GP_UserFireTorpedo)] = [386],
        [typeof(CMD_GP_SplitTorpedo)] = [500],

        // Letters and notices
        [typeof(CMD_GP_QueryEmailList)] = [334],
        [typeof(CMD_GP_QueryEmailItem)] = [336],
        [typeof(CMD_GP_ReciveEmailAdjunct)] = [338],
        [typeof(CMD_GP_RemoveEmailItem)] = [500],
        [typeof(CMD_GP_RealTimeNotice)] = [362],
        [typeof(CMD_GP_ReciveEmailAdjunctAll)] = [388],
        [typeof(CMD_GP_RemoveEmailAll)] = [390],
        [typeof(CMD_GP_LoadNoticeInfo)] = [481],

        // Daily
        [typeof(CMD_GP_CheckInQueryInfo)] = [221],
        [typeof(CMD_GP_CheckInDone)] = [223],
        [typeof(CMD_GP_TaskLoadInfo)] = [246, 247],
        [typeof(CMD_GP_TaskReward)] = [245],
        [typeof(CMD_GP_LoadBaseEnsure)] = [262],
        [typeof(CMD_GP_BaseEnsureTake)] = [263],
        [typeof(CMD_GP_QueryGoldFishInfo)] = [605],
        [typeof(CMD_GP_ReceiveGoldFish)] = [607],
        [typeof(CMD_GP_QueryGameTaskInfo)] = [609],
        [typeof(CMD_GP_ReceiveGameTaskAward)] = [611],
        [typeof(CMD_GP_QueryTaskGroups)] = [613],
        [typeof(CMD_GP_QueryOffLineAward)] = [825],
        [typeof(CMD_GR_NewPlayGiftForDay)] = [827],
        [typeof(CMD_GR_GetLivelyAward)] = [829],
        [typeof(CMD_GP_GiveResiterGift)] = [832],

        // Contests
        [typeof(CMD_GP_TopCatchFishScore)] = [811],
        [typeof(CMD_GP_OpenMatch)] = [842],
        [typeof(CMD_GP_Worship)] = [844],

        // Activities and draws
        [typeof(CMD_GP_LoadActivityInfo)] = [474, 476],
        [typeof(CMD_GP_LoadActivityUserInfo)] = [485, 477],
        [typeof(CMD_GP_ActivityReward)] = [475],
        [typeof(CMD_GP_ActiveRecord)] = [479],
        [typeof(CMD_GP_LotteryConfigReq)] = [341, 342],
        [typeof(CMD_GP_LotteryStart)] = [344],
        [typeof(CMD_GP_LoadPrizeConfig)] = [491],
        [typeof(CMD_GP_LuckyDrawStart)] = [493],
        [typeof(CMD_GP_LotteryTick)] = [701],
        [typeof(CMD_GP_LuckTreasureRecord)] = [834],
        [typeof(CMD_GP_SetRecommed)] = [840],
        [typeof(CMD_GP_LoadPigStock)] = [910],

        // Shops and exchanges
        [typeof(CMD_GP_ExChange_RedPackage_Code)] = [328],
        [typeof(CMD_GP_RedPackage_List)] = [330],
        [typeof(CMD_GP_AddRedPacket)] = [421],
        [typeof(CMD_GP_GueryRedPacket)] = [423],
        [typeof(CMD_GP_QueryRedPacketList)] = [425],
        [typeof(CMD_GP_LoadFilledConfig)] = [483],
        [typeof(CMD_GP_ExchangeScore)] = [484],
        [typeof(CMD_GP_RedPacketExchangeStart)] = [496],
        [typeof(CMD_GP_QueryKickbackInfo)] = [615],
        [typeof(CMD_GP_ReceiveKickback)] = [617],
        [typeof(CMD_GP_QueryMonthCardInfo)] = [619],
        [typeof(CMD_GP_ReceiveMonthCard)] = [621],
        [typeof(CMD_GP_LoadCannonUpgrade)] = [631],
        [typeof(CMD_GP_PayOnceGift)] = [801],
        [typeof(CMD_GP_CatchFishShop)] = [813],
        [typeof(CMD_GP_CatchFishShopChange)] = [815],
        [typeof(CMD_GP_QueryExchangeShop)] = [821],
        [typeof(CMD_GP_GiftKeyExchange)] = [500],
        [typeof(CMD_GP_LoadCannonShop)] = [838],

        // Nobles
        [typeof(CMD_GP_QueryVipWelfare)] = [461, 462],
        [typeof(CMD_GP_GetVipWelfare)] = [464],
        [typeof(CMD_GP_LoadFuntion)] = [901],
        [typeof(CMD_GP_RewardFuntion)] = [904],
        [typeof(CMD_GP_LoadGloryVip)] = [906],

        // Chat server: friends, guilds, the player's data, the quiz, the palace and the aquarium
        [typeof(CMD_GC_SearchByGameID)] = [203],
        [typeof(CMD_GC_SearchByGameIDSpeed)] = [132],
        [typeof(CMD_GC_ApplyForFriend)] = [301],
        [typeof(CMD_GC_RespondFriend)] = [302],
        [typeof(CMD_GC_DeleteFriend)] = [306],
        [typeof(CMD_GC_FisClubList)] = [324],
        [typeof(CMD_GC_CreateFishClubID)] = [325],
        [typeof(CMD_GC_ApplyForClub)] = [327],
        [typeof(CMD_GC_QuitClub)] = [328],
        [typeof(CMD_GC_AuditMember)] = [329],
        [typeof(CMD_GC_ClubProp)] = [330],
        [typeof(CMD_GC_ClubPropOperate)] = [331],
        [typeof(CMD_GC_GetListFriend)] = [303],
        [typeof(CMD_GC_UpdateUserInfo)] = [334],
        [typeof(CMD_GC_UserAnswer)] = [504],
        [typeof(CMD_CS_C_EnterPalaceDB)] = [100],
        [typeof(CMD_CS_C_ChangeAttackPalaceDB)] = [101],
        [typeof(CMD_CS_C_OpenTreasureBoxPalaceDB)] = [103],
        [typeof(CMD_GP_EnterAquerium)] = [100],
        [typeof(CMD_GP_AqueriumBet)] = [200],
    };
}
