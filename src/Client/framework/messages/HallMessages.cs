/*
 * Ties the hall's message numbers to the type of their value, so that C# code names a field while
 * scripts go on using the number itself. A sender calls Send on a field; Of builds the message,
 * and MsgCenter hands it to the listeners before Send returns. The class keeps no state beyond
 * these read-only fields. Changing a number or a value type here also changes what scripts have to
 * send and expect. The groups follow topics, not numbers.
 */
using Client.Hall;
using static Protocol.CMD_GC_LOGON;
using static Protocol.CMD_FishRedPacketServer;
using static Protocol.CMD_GC_USER;
using static Protocol.CMD_GR_USER;
using static Protocol.CMD_User_Service;

namespace Client.Framework;

/// <summary>Messages between the parts of the hall, and answers of its servers.</summary>
public static class HallMessages
{
    // Entering a room or a game
    public static readonly Message RoomReady = new(26007);
    public static readonly Message RoomLoaded = new(26008);
    public static readonly Message ServersKnown = new(26108);
    public static readonly Message ServersUpdated = new(26110);
    public static readonly Message EntryGivenUp = new(26120);

    // Dialogs
    public static readonly Message<int> Open = new(26005);
    /// <summary>
    /// Takes an int just as Open does, and both go out as MsgInt. Only the number, 26006 against
    /// 26005, tells them apart, so the compiler doesn't notice a mix-up.
    /// </summary>
    public static readonly Message<int> OpenDialog = new(26006);
    public static readonly Message AwardButtons = new(26133);
    public static readonly Message PoolAward = new(26134);
    public static readonly Message CloseAward = new(26273);

    // The player's account, purse and equipment
    public static readonly Message WalletChanged = new(26121);
    /// <summary>
    /// Carries nothing, so a listener has to fetch the bag's present state from elsewhere.
    /// </summary>
    public static readonly Message BagChanged = new(26124);
    public static readonly Message CertificationKnown = new(26141);
    public static readonly Message<CMD_GP_OperateSuccess> PhoneBound = new(26022);
    /// <summary>
    /// Several answers here share CMD_GP_OperateSuccess. The type therefore can't show which action
    /// succeeded; that rests on the number, 26022 for binding and 26023 for releasing.
    /// </summary>
    public static readonly Message<CMD_GP_OperateSuccess> PhoneReleased = new(26023);
    public static readonly Message<CMD_GP_OperateSuccess> CodesMerged = new(26024);
    public static readonly Message<CMD_GP_OperateSuccess> NameAccepted = new(26025);
    public static readonly Message<CMD_GP_OperateSuccess> PasswordChanged = new(26028);
    public static readonly Message<CMD_GP_UserInsureEnableResult> SecondPasswordSet = new(26035);
    public static readonly Message<CMD_GP_SearUserNickNameResult> NickName = new(26041);
    public static readonly Message<CMD_GP_GrowLevelParameter> Levels = new(26113);
    public static readonly Message<CMD_GP_CannonParameter> Cannons = new(26114);
    public static readonly Message<CMD_GP_WingParameter> Wings = new(26115);
    public static readonly Message Certified = new(26140);

    // Bank and bag
    public static readonly Message<CMD_GP_OperateSuccess> ItemGiven = new(26026);
    /// <summary>
    /// The int makes this a MsgInt, unlike the neighbours with a protocol type. A handler that
    /// reads it as CMD_GP_OperateSuccess gets no call, only a logged error.
    /// </summary>
    public static readonly Message<int> ItemBought = new(26027);
    public static readonly Message<CMD_GP_UserInsureInfo> BankKnown = new(26036);
    public static readonly Message<CMD_GP_UserInsureSuccess> BankDone = new(26037);
    /// <summary>
    /// Success and refusal have their own numbers and types. A listener that waits for the bank's
    /// answer needs both, or a refusal passes it by.
    /// </summary>
    public static readonly Message<CMD_GP_UserInsureFailure> BankRefused = new(26038);
    public static readonly Message<CMD_GP_Query_RoomCardRecord_List_Result> RoomCards = new(26045);
    public static readonly Message<CMD_GP_UserFireTorpedoResult> TorpedoSold = new(26046);
    public static readonly Message<CMD_GP_OperateSuccess> BagAccepted = new(26051);
    public static readonly Message<CMD_GP_OperateSuccess> ItemSent = new(26053);
    public static readonly Message<CMD_GP_OperateSuccess> ItemMade = new(26054);

    // Shops
    public static readonly Message<int, tagPropertyGift[]> GiftsOffered = new(26010);
    /// <summary>
    /// Carries no purchase data, unlike PurchaseDelivered, 26142, which brings a result.
    /// </summary>
    public static readonly Message PurchaseCredited = new(26011);
    /// <summary>
    /// A float goes out as MsgFloat. An int passed here is converted by the compiler first, so 6
    /// arrives as 6f.
    /// </summary>
    public static readonly Message<float> BuyFromStore = new(26017);
    /// <summary>
    /// The value is itself a message, so Of returns it untouched and doesn't use the number
    /// declared here. The sender must put the number in, as in new Msg&lt;int, int,
    /// float&gt;(HallMessages.PayByAlipay, 1, 2, 6f), where the name converts to 26018.
    /// </summary>
    public static readonly Message<Msg<int, int, float>> PayByAlipay = new(26018);
    /// <summary>
    /// Takes the same type as PayByAlipay. A message built with 26018 and sent from here still goes
    /// out as 26018, not 26019.
    /// </summary>
    public static readonly Message<Msg<int, int, float>> PayByWeChat = new(26019);
    public static readonly Message<CMD_GC_UserDomePayResult> PurchaseDelivered = new(26142);
    public static readonly Message<CMD_GP_OperateSuccess> AddressSaved = new(26029);
    public static readonly Message<CMD_GP_ExChange_RedPackage_Code_Result> RedPacketExchanged = new(26042);
    public static readonly Message<CMD_GP_RedPackage_List_Result> RedPackets = new(26043);
    public static readonly Message<CMD_GP_OperateFailure> RedPacketRefused = new(26055);
    public static readonly Message<CMD_GP_QueryRedPacketListResult> RedPacketTakers = new(26056);
    /// <summary>
    /// Has no value, so a listener can't learn from it what was refused; RedPacketRefused, 26055,
    /// brings a CMD_GP_OperateFailure instead.
    /// </summary>
    public static readonly Message Refused = new(26060);
    public static readonly Message<CMD_GP_CatchFishShopReuslt> PointsShop = new(26064);
    public static readonly Message<CMD_GP_CatchFishChangeReuslt> PointsExchanged = new(26065);
    public static readonly Message<CMD_GP_ExchangeShop> ExchangeGoods = new(26066);
    public static readonly Message<CMD_GP_ExchangeRecord> ExchangeRecords = new(26067);
    public static readonly Message<CMD_GP_ExchangeList> ExchangeList = new(26068);
    public static readonly Message<CMD_GP_KickbackInfoResult> Kickback = new(26096);
    public static readonly Message<CMD_GP_ReceiveKickbackResult> KickbackPaid = new(26097);
    public static readonly Message<CMD_GP_FilledConfigResult> ShopPage = new(26100);
    public static readonly Message<CMD_GP_ReceiveMonthCardResult> MonthCardPaid = new(26111);
    public static readonly Message<CMD_GP_MonthCardInfoResult> MonthCards = new(26112);
    public static readonly Message<CMD_GP_ExchangeScoreResult> ScoreExchanged = new(26117);
    public static readonly Message<CMD_GP_OnceGiftResult> OnceGifts = new(26118);
    public static readonly Message<CMD_GP_CannonUpgradeResult> CannonPacks = new(26165);
    public static readonly Message<CMD_GP_CannonShopResult> CannonShop = new(26166);

    // Letters, notices and broadcasts
    public static readonly Message<string> Broadcast = new(26012);
    /// <summary>
    /// A text goes out as MsgString, but null matches no type pattern in Of and leaves as a plain
    /// Msg&lt;string&gt;. Read accepts both, because MsgString derives from Msg&lt;string&gt;; a
    /// direct cast to MsgString accepts only the first.
    /// </summary>
    public static readonly Message<string> ExchangeBroadcast = new(26013);
    public static readonly Message<string> BroadcastKept = new(26139);
    public static readonly Message<CMD_GP_QueryEmailListResult> Letters = new(26047);
    /// <summary>
    /// Only one character apart from Letters in name, but with a type of its own, so passing the
    /// wrong result doesn't compile.
    /// </summary>
    public static readonly Message<CMD_GP_QueryEmailItemResult> Letter = new(26048);
    public static readonly Message LetterTaken = new(26049);
    public static readonly Message LettersChanged = new(26050);
    public static readonly Message<CMD_GP_OperateSuccess> LetterDeleted = new(26052);
    public static readonly Message<CMD_GP_RealTimeNoticeResult> Notice = new(26098);
    public static readonly Message<CMD_GP_NoticeInfo> Notices = new(26099);
    public static readonly Message LettersWait = new(26122);

    // Daily gifts, tasks and contests
    public static readonly Message<ushort, bool> SignedIn = new(26030);
    public static readonly Message<CMD_GP_CheckInInfo> SignInDays = new(26031);
    public static readonly Message<tagTopCatchInfo> ContestPlaces = new(26032);
    public static readonly Message<CMD_GP_TopAwardList> ContestAwards = new(26033);
    /// <summary>
    /// Stands here for its topic: 26175 comes between 26033 and 26034. A gap in a group therefore
    /// doesn't mean a free number; search the whole class first.
    /// </summary>
    public static readonly Message<CMD_GP_OpenMatchResult> Match = new(26175);
    public static readonly Message<CMD_GP_WorshipResult> Worshipped = new(26177);
    public static readonly Message<CMD_GP_OffLineAwardResult> OfflineAward = new(26034);
    public static readonly Message<CMD_GP_BaseEnsureParamter> Relief = new(26039);
    public static readonly Message<CMD_GP_BaseEnsureResult> ReliefPaid = new(26040);
    public static readonly Message<CMD_GP_TaskParameter> Tasks = new(26073);
    public static readonly Message<CMD_GP_TaskInfo> TaskProgress = new(26075);
    /// <summary>
    /// Brings no tasks. A listener that wants to show them now must have kept what Tasks, 26073,
    /// brought before.
    /// </summary>
    public static readonly Message TasksComplete = new(26074);
    public static readonly Message<CMD_GP_TaskResult> TaskResult = new(26076);
    public static readonly Message<CMD_GP_GroupTaskInfoResult> TaskGroups = new(26093);
    public static readonly Message<CMD_GP_GameTaskInfoResult> TaskGroup = new(26094);
    public static readonly Message<CMD_GP_ReceiveGameTaskAwardResult> GroupTaskResult = new(26095);
    public static readonly Message<CMD_GP_LivelyAwardResult> LivelyAward = new(26119);
    public static readonly Message<CMD_GP_GiveResiterGiftResult> NewPlayerAward = new(26087);
    public static readonly Message<CMD_GP_GoldFishInfoResult> GoldFish = new(26088);
    public static readonly Message GoldFishTaken = new(26089);
    public static readonly Message<CMD_GR_GiftForDayResult> SevenDaysAward = new(26102);
    /// <summary>
    /// An array of this type has no case in Of, so it goes out as Msg&lt;RankData[]&gt;. An empty
    /// array is passed on like any other, so a listener must cope with no entries.
    /// </summary>
    public static readonly Message<RankData[]> Ranking = new(26123);
    public static readonly Message<tagActivityAnswer> QuizOffered = new(26170);
    /// <summary>
    /// Two values make a Msg&lt;tagActivityAnswer, bool&gt;. QuizOffered sends the first alone, and
    /// its Read accepts no such pair, so listeners of the two can't be exchanged.
    /// </summary>
    public static readonly Message<tagActivityAnswer, bool> QuizOpened = new(26171);
    public static readonly Message<CMD_GS_UserAnswerResult> QuizAnswered = new(26172);
    public static readonly Message QuizOver = new(26173);
    public static readonly Message QuizCloses = new(26174);

    // Activities and festivals
    public static readonly Message<CMD_GP_LotteryConfig> Lottery = new(26057);
    public static readonly Message<CMD_GP_LotteryUserInfo> LotteryPlayer = new(26058);
    public static readonly Message<CMD_GP_LotteryResult> LotteryResult = new(26059);
    public static readonly Message<CMD_GP_PrizeConfig> Wheel = new(26061);
    public static readonly Message<CMD_GP_LuckyDrawResult> WheelResult = new(26062);
    public static readonly Message<CMD_GP_ActivityInfo> Activities = new(26077);
    public static readonly Message ActivitiesComplete = new(26078);
    public static readonly Message<CMD_GP_ActivityResult> ActivityResult = new(26079);
    public static readonly Message<CMD_GP_SendActivityUserInfo> ActivityPlayer = new(26080);
    public static readonly Message<CMD_GP_UserActiveData> ActivityData = new(26081);
    public static readonly Message<CMD_GP_ActiveRecordResult> ActivityRecords = new(26082);
    public static readonly Message<CMD_GP_LotteryTickResult> LotteryTickets = new(26086);
    public static readonly Message<CMD_GP_LuckTreasureRecordResult> TreasureRecords = new(26164);
    public static readonly Message<CMD_GP_SetRecommedResult> Recommended = new(26176);
    public static readonly Message<CMD_CS_S_EnterPalaceDB> PalaceEntered = new(26135);
    public static readonly Message<CMD_CS_S_AttackPalaceDB> PalaceAttacked = new(26136);
    public static readonly Message<CMD_CS_S_PalaceDBOpenTreasureBox> PalaceBoxOpened = new(26137);
    public static readonly Message<CMD_GC_S_PalaceDBRecord> PalaceRecords = new(26138);
    public static readonly Message<tagAquariumConfig> Aquarium = new(26167);
    public static readonly Message<CMD_CS_S_AqueriumBetResult> AquariumBet = new(26168);
    public static readonly Message<CMD_CS_S_OpenAqueriumResult> AquariumOpened = new(26169);

    // Nobles
    public static readonly Message<CMD_GP_VipWelfareConfigResult> NobleWelfare = new(26070);
    public static readonly Message<CMD_GP_VipWelfareUserInfo> NobleWelfarePlayer = new(26071);
    public static readonly Message<CMD_GP_VipWelfareResult> NobleWelfareTaken = new(26072);
    public static readonly Message<CMD_GP_LoadFuntionInfo> Functions = new(26179);
    /// <summary>
    /// Has its own number and type beside Functions, so code that waits for Functions alone doesn't
    /// learn of a refusal.
    /// </summary>
    public static readonly Message<CMD_GP_LoadFuntionFailure> FunctionsRefused = new(26180);
    public static readonly Message<CMD_GP_RewardFuntionResult> FunctionTaken = new(26181);
    public static readonly Message<CMD_GP_LoadGloryVipResult> GloryVip = new(26182);

    // Friends and guilds
    public static readonly Message<CMD_GC_SearchByGameIDResult> FriendFound = new(26150);
    public static readonly Message FriendsChanged = new(26151);
    public static readonly Message<CMD_GC_SearchByGameIDSpeedResult> FriendsOffered = new(26152);
    public static readonly Message FriendAsks = new(26153);
    public static readonly Message<CMD_GC_ApplyForNotify> FriendAsked = new(26154);
    public static readonly Message FriendAnswered = new(26155);
    public static readonly Message<CMD_GC_RespondUserChatNotify> FriendWrote = new(26156);
    /// <summary>
    /// The same type as FriendWrote. Nothing in the type says which of the two it is, so a listener
    /// must keep the numbers apart, 26157 and 26156.
    /// </summary>
    public static readonly Message<CMD_GC_RespondUserChatNotify> FriendWroteBefore = new(26157);
    public static readonly Message<CMD_GC_UserChatEcho> ChatEcho = new(26158);
    public static readonly Message FriendGone = new(26159);
    public static readonly Message GuildChanged = new(26125);
    public static readonly Message GuildMembers = new(26126);
    public static readonly Message GuildBagChanged = new(26127);
    public static readonly Message GuildNewsOn = new(26128);
    /// <summary>
    /// On and off are two bare numbers instead of one bool, so a listener has to take both, 26128
    /// and 26129, to follow the state.
    /// </summary>
    public static readonly Message GuildNewsOff = new(26129);
    public static readonly Message<CMD_GC_FishClubListInfo> Guilds = new(26143);
    public static readonly Message GuildLeft = new(26145);
    public static readonly Message<CMD_GC_ClubMemberInfo> GuildApplicants = new(26146);
    public static readonly Message<CMD_GC_FishClubPropInfo> GuildBag = new(26147);
    public static readonly Message<CMD_GC_ClubPropOperateEcho> GuildBagDone = new(26148);
    public static readonly Message GuildBagEmptied = new(26149);

    // At a table
    public static readonly Message<CMD_S_ChangeJade> GemsExchanged = new(26103);
    public static readonly Message<CMD_S_FlowerChange> FlowersExchanged = new(26104);
    /// <summary>
    /// Whack-a-mole has a BoxOpened too, 36008, with CMD_PM_S_OpenBox. The types differ, so a
    /// handler for one doesn't compile for the other.
    /// </summary>
    public static readonly Message<CMD_S_OpenBox> BoxOpened = new(26105);
    public static readonly Message<CMD_S_DiceResult> DiceResult = new(26107);
    /// <summary>
    /// Not the form of Ranking, 26123, which brings RankData[]; a view that shows both lists needs
    /// a handler for each.
    /// </summary>
    public static readonly Message<CMD_GR_RewardMoneyTop> WeekRanking = new(26178);
}
