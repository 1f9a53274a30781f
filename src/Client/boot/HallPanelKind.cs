/*
 * Describes which template, bundle and class make up each dialog, and finds the description for a
 * request. A request by name or by class goes through one of the two Of methods, while message
 * numbers are only stored in the rows. The lookup by name first settles the names whose dialog
 * depends on the present state, two of them by handing over to the lookup by class, and searches
 * the table for the rest. That state is read at each call, so one name can give different rows:
 * Guild stands for Empty_GuildList until the player has a guild, and for Empty_Guild afterwards.
 */
using Client.Boot;
using Client.Fishing.Fish3D;
using Client.Fishing.GameFish;
using Client.Fishing.GameFishRedPackage;
using Client.Login;
using FishDescDialog = Client.Fishing.GameFishRedPackage.FishDescDialog;

namespace Client.Hall;

/// <summary>A dialog: its template and its class.</summary>
/// <param name="Component">The dialog's class; null if it was never made.</param>
/// <param name="Index">The name by which scripts and messages open the dialog. Dialogs without one are opened by their class.</param>
/// <param name="Reply">Message number: a template that the hall requests under this number opens the dialog.</param>
/// <param name="RoomReply">Like Reply, for requests made at a table.</param>
/// <param name="Over">Whether it opens on top of another dialog, which already blurs the background.</param>
/// <param name="Stays">Whether opening the dialog again keeps the one that is open.</param>
/// <param name="Bundle">The template's bundle; null if the 2D and 3D games have a template each.</param>
internal sealed record HallPanelKind(
    string Template, Type? Component, HallButtonClick Index = HallButtonClick.None, ushort Reply = 0, ushort RoomReply = 0, bool Over = false,
    bool Stays = false, string? Bundle = "hall_prefab")
{
    /// <summary>
    /// The bundle from which GameView takes the 2D fishing view, so a new name has to be entered in
    /// both places. A row that names it, such as Empty_Bind or Empty_FishExit, has its template
    /// here whatever FishType says. A dialog with a template in each game needs an explicit null
    /// instead, as Empty_PopFish has. Leaving the argument out doesn't have that effect, because
    /// the default is "hall_prefab".
    /// </summary>
    private const string Table = "fish_redpackage_prefab";
    /// <summary>
    /// The bundle of GameView's 3D fishing view, with the same tie between the two names. The rows
    /// that use it are Empty_TurnFish, Empty_TurnBox, Empty_BonusDraw and Empty_GoldenPig, whose
    /// templates are thus taken from the 3D bundle only. Like the constant above, it is fixed at
    /// compile time, so its place relative to the table doesn't matter, which it would for a static
    /// readonly field that the rows read while they are being built.
    /// </summary>
    private const string Table3D = "fish_prefab";

    /// <summary>
    /// Both lookups return the first match, so the order of rows counts where a key repeats.
    /// FudaiDialog has four rows, for Fudai, ExCode, EarnRedPack and StimulusReturn; its class
    /// finds Empty_StorageTank, and the others need their names. A template's name is no key
    /// either: Empty_Set belongs to SetDialog in the hall and to SettingDialog at a table. Numbers
    /// other than 0 occur once in their column, and a new row must keep that; 0 means that there is
    /// no such request. HongbaoGuess and TaskSignin find rows whose Component is null, so whoever
    /// uses a row must check it before creating the dialog.
    /// </summary>
    public static readonly HallPanelKind[] All =
    [
        new("Empty_NewShop", typeof(NewShopDialog), HallButtonClick.Shop, Reply: 26191, RoomReply: 32338),
        new("Empty_Mail", typeof(MailDialog), HallButtonClick.Mail, Reply: 26189),
        new("Empty_AwardTip", typeof(AwardTipDialog), HallButtonClick.AwardTip, Reply: 26247, RoomReply: 32169, Over: true),
        new("Empty_Activity", typeof(NewActivityDialog), HallButtonClick.Activity, Reply: 26204),
        new("Empty_Bank", typeof(BankDialog), HallButtonClick.Bank, Reply: 26198),
        new("Empty_SignIn", typeof(SignInDialog), HallButtonClick.SignIn, Reply: 26199),
        new("Empty_SevenDays", typeof(SevenDaysDialog), HallButtonClick.SevenDay, Reply: 26200, RoomReply: 32345),
        new("Empty_OnLineAward", typeof(OnLineAwardDialog), HallButtonClick.OnLineAward, Reply: 26201),
        new("Empty_Set", typeof(SetDialog), HallButtonClick.Set, Reply: 26193),
        new("Empty_KF", typeof(KFDialog), HallButtonClick.KF, Reply: 26194),
        new("Empty_NewPCenter", typeof(PCenterDialog), HallButtonClick.Head, Reply: 26217),
        new("Empty_VipFunction", typeof(NewVipFunctionDialog), HallButtonClick.Vip, Reply: 26206, RoomReply: 32343),
        new("Empty_SC", typeof(SCDialog), HallButtonClick.FirstPay, Reply: 26205, RoomReply: 32337),
        new("Empty_TaskPage", typeof(TaskDialog), HallButtonClick.Task, Reply: 26202, RoomReply: 32344),
        new("Empty_GiftPack", typeof(GiftPackDialog), HallButtonClick.GiftPack, Reply: 26203),
        new("Empty_Record", typeof(RecordDialog), HallButtonClick.Record, Reply: 26192),
        new("Empty_Share", typeof(ShareDialog), HallButtonClick.Share, Reply: 26195),
        new("Empty_Bag", typeof(BagDialog), HallButtonClick.Bag, Reply: 26197),
        new("Empty_Back", typeof(BackDialog), HallButtonClick.Back, Reply: 26188),
        new("Empty_Guess", null, HallButtonClick.HongbaoGuess, Reply: 26213),
        new("Empty_Rank", typeof(RankDialog), HallButtonClick.Rank, Reply: 26218),
        new("Empty_Introduce", typeof(IntroduceDialog), HallButtonClick.Privacy, Reply: 26232),
        new("Empty_GiftBag", typeof(GiftBagDialog), HallButtonClick.GitBag, Reply: 26233, RoomReply: 32342),
        new("Empty_LimitedGift", typeof(LimitedDialog), HallButtonClick.LimitedGit, Reply: 26234),
        new("Empty_PublicNotice", typeof(GongGaoDialog), HallButtonClick.GongGao, Reply: 26222),
        new("Empty_ActivityShop", typeof(ActivityShopDialog), HallButtonClick.ActivityShop, Reply: 26223, Over: true),
        new("Empty_StorageTank", typeof(FudaiDialog), HallButtonClick.Fudai, Reply: 26224),
        new("Empty_Friend", typeof(FriendDialog), HallButtonClick.Friend, Reply: 26220),
        new("Empty_ExCode", typeof(FudaiDialog), HallButtonClick.ExCode, Reply: 26238),
        new("Empty_EarnRedPack", typeof(FudaiDialog), HallButtonClick.EarnRedPack, Reply: 26237),
        new("Empty_TaskSignIn", null, HallButtonClick.TaskSignin, Reply: 26235),
        new("Empty_StimulusReturn", typeof(FudaiDialog), HallButtonClick.StimulusReturn, Reply: 26236),
        new("Empty_NewPointConversion", typeof(PointsExchangeDialog), HallButtonClick.PointExchange, Reply: 26225),
        new("Empty_OfflineReward", typeof(OfflineRewardDialog), HallButtonClick.OffLineAward, Reply: 26226),
        new("Empty_NewExchangeShop", typeof(NewExchangeShopDialog), HallButtonClick.ExchangeAward, Reply: 26227, RoomReply: 32340),
        new("Empty_CannibalValley", typeof(CannibalValleyDialog), HallButtonClick.CannibalValley, Reply: 26229),
        new("Empty_FishingContest", typeof(FishContestDialog), HallButtonClick.FishCompetition, Reply: 26231),
        new("Empty_DailyBuy", typeof(DailyBuyDialog), HallButtonClick.DailyBuy, Reply: 26239, RoomReply: 32341),
        new("Empty_Charity", typeof(CharityDialog), HallButtonClick.Charity, Reply: 26240),
        new("Empty_Kickback", typeof(KickbackDialog), HallButtonClick.Kickback, Reply: 26241),
        new("Empty_Welfare", typeof(MonthCardDialog), HallButtonClick.MonthCard, Reply: 26243),
        new("Empty_NewPlayerAward", typeof(NewPlayerAwardDialog), HallButtonClick.NewPlayerAward, Reply: 26221),
        new("Empty_FishCatchTip", typeof(CatchFishTipDialog), HallButtonClick.CatchFishTip, Reply: 26244),
        new("Empty_MsgRecord", typeof(HallMsgRecord), HallButtonClick.Broadcast, Reply: 26190, RoomReply: 32357, Stays: true),
        new("Empty_Guild", typeof(GuildDialog), HallButtonClick.Guild, Reply: 26245),
        new("Empty_NewHallCannon", typeof(CannonUpgrade), HallButtonClick.CannonUpgrade, Reply: 26228),
        new("Empty_LuckTreasure", typeof(LuckTreasureDialog), HallButtonClick.LuckTreasure, Reply: 26259),
        new("Empty_LuckyTor", typeof(LuckyTorDialog), HallButtonClick.LuckyTor, Reply: 26260),
        new("Empty_WaterFish", typeof(WaterFishDialog), HallButtonClick.WaterFish, Reply: 26261),
        new("Empty_CannonShop", typeof(CannonShopDialog), HallButtonClick.CannonShop, Reply: 26262),
        new("Empty_ActivityGongGao", typeof(ActivityDialog), HallButtonClick.ActivityGongGao, Reply: 26263),
        new("Empty_MatchScore", typeof(MatchScoreDialog), HallButtonClick.MatchScore, Reply: 26230),
        new("Empty_Recommend", typeof(RecommendDialog), HallButtonClick.Recommend, Reply: 26265),
        new("Empty_RicePudding", typeof(RicePuddingDialog), HallButtonClick.RicePudding, Reply: 26266),
        new("Empty_RoseChange", typeof(RoseChangeDialog), HallButtonClick.RoseChange, Reply: 26267),
        new("Empty_MidAutumn", typeof(MidAutumnDialog), HallButtonClick.MidAutumn, Reply: 26268),
        new("Empty_GloryVip", typeof(GloryVipDialog), HallButtonClick.GloryVip, Reply: 26269, RoomReply: 32354),
        new("Empty_LuckBuning", typeof(LuckBuningDialog), HallButtonClick.LuckBuning, Reply: 26270),
        new("Empty_Saints", typeof(SaintsDialog), HallButtonClick.Saints, Reply: 26271),
        new("Empty_InputData", typeof(InputDataDialog), HallButtonClick.InputData, Reply: 26272),
        new("Empty_GuildList", typeof(GuildListDialog), Reply: 26246),
        new("Empty_HallVip", typeof(NewVipDialog), Reply: 26290, Over: true),
        new("Empty_Vip", typeof(VipDialog), Reply: 26291, Over: true),
        new("Empty_AddRoomCard", typeof(AddCardDialog), Reply: 26187),
        new("Empty_Pwd2", typeof(Pwd2Dialog), Reply: 26207, Over: true),
        new("Empty_BindPhone", typeof(BindPhoneDialog), Reply: 26208, Over: true),
        new("Empty_ReleasePhone", typeof(ReleasePhoneDialog), Reply: 26209, Over: true),
        new("Empty_ModifyNickname", typeof(ModifyNickNameDialog), Reply: 26210, Over: true),
        new("Empty_ModifyGivePass", typeof(ModifyGivePassDialog), Reply: 26211, Over: true),
        new("Empty_MergeCode", typeof(MergeCodeDialog), Reply: 26212, Over: true),
        new("Empty_Receive", typeof(ReceiveDialog), Reply: 26214, Over: true),
        new("Hall_FightingDragonPalace", typeof(DragonPlayingDialog), Reply: 26215, Bundle: "龙宫乱斗"),
        new("Empty_ArderRoom", null, Reply: 26216),
        new("Empty_LuckyTurning", typeof(LuckyTurningDialog), Reply: 26219),
        new("Empty_Certification", typeof(CertificationDialog), Reply: 26242, RoomReply: 32355),
        new("Empty_Redpacket", typeof(RedPacketDialog), Reply: 26274),
        new("Empty_Shop", typeof(ShopDialog), Reply: 26276),
        new("Empty_ExchangeAward", typeof(ExchangeAwardDialog), Reply: 26275),
        new("Empty_Activity_Answer", typeof(ActivityAnswerDialog), Reply: 26264, Over: true),
        new("Empty_PaymentChoose", typeof(PaymentChooseDialog), Over: true),
        new("Empty_GuildBagRecode", typeof(GuilBagRecordDialog), Over: true),

        // At a fishing table
        new("Empty_ChangeJade", typeof(ChangeJadeDialog), RoomReply: 32346),
        new("Empty_ChangeFlower", typeof(ChangeFlowerDialog), RoomReply: 32348),
        new("Empty_ChangeBox", typeof(ChangeBoxDialog), RoomReply: 32349),
        new("Empty_LuckSton", typeof(ChangeLuckStonDialog), RoomReply: 32350),
        new("Empty_LuckDiceGamer", typeof(LuckDiceGamerDialog), RoomReply: 32351),
        new("Empty_LuckDice", typeof(LuckDiceRankDialog), RoomReply: 32352),
        new("Empty_FudaiAward", typeof(ZYFudaiAwardDialog), RoomReply: 32353),
        new("Empty_CallSeaFishBoss", typeof(CallSeaFishBossDialog), RoomReply: 32347),
        new("Empty_FastRecharge", typeof(FastRechargeDialog), RoomReply: 32339),
        new("Empty_Set", typeof(SettingDialog), RoomReply: 32300),
        new("Empty_PopFish", typeof(FishDescDialog), RoomReply: 32301, Bundle: null),
        new("Empty_GameRule", typeof(GameRule), RoomReply: 32322, Bundle: null),
        new("Empty_Bind", typeof(BindDialog), RoomReply: 32305, Bundle: Table),
        new("Empty_PopRedBag", typeof(RegBagDialog), RoomReply: 32306, Bundle: Table),
        new("Empty_CannonWingBag", typeof(CannonWingBagDialog), RoomReply: 32226, Bundle: Table),
        new("Empty_PopLevelUp", typeof(LevelUpPop), Bundle: Table),
        new("Empty_OnlineReward", typeof(FishOnline), Bundle: Table, Stays: true),
        new("Empty_FishYuLeiSelect", typeof(FishYuLeiSelect), Bundle: Table, Stays: true),
        new("Empty_FishExit", typeof(ExitDialog), Bundle: Table, Stays: true),
        new("Empty_TurnFish", typeof(TurnFishLogic), Bundle: Table3D, Stays: true),
        new("Empty_TurnBox", typeof(TurnBoxLogic), Bundle: Table3D, Stays: true),
        new("Empty_BonusDraw", typeof(DrawDialog), Bundle: Table3D, Stays: true),
        new("Empty_GoldenPig", typeof(PigListDialog), RoomReply: 32304, Bundle: Table3D, Stays: true),

        // In dragon-and-tiger
        new("Empty_Rule", typeof(Games.LongHu.GameRule), Bundle: "longhucombat_prefab"),
    ];

    /// <summary>The dialog that a name currently stands for; null if it has none.</summary>
    public static HallPanelKind? Of(HallButtonClick index) => index switch
    {
        HallButtonClick.None => null,
        HallButtonClick.Guild when !HallDataMgr.Instance.m_guildData.hasGuild => Of(typeof(GuildListDialog)),
        HallButtonClick.Shop when AppConst.IsShenHe => Of(typeof(ShopDialog)),
        _ => Array.Find(All, kind => kind.Index == index),
    };

    /// <summary>
    /// Finds the row of a dialog class by exact type, so a derived class needs a row of its own.
    /// Unlike the lookup by name, which gives null for a name without a row, this one throws,
    /// because a class without a row is a mistake in the program. The rows of GuildListDialog and
    /// ShopDialog must therefore stay, since the lookup by name relies on them. The argument must
    /// not be null, because it would match Empty_Guess, the first row without a class. Two classes
    /// are called GameRule and have separate rows; the exception shows only the short name, which
    /// doesn't tell them apart.
    /// </summary>
    public static HallPanelKind Of(Type component) =>
        Array.Find(All, kind => kind.Component == component) ?? throw new ArgumentException($"{component.Name} has no row in HallPanelKind.All");
}
