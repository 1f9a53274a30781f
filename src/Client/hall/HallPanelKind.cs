/*
 * Maps what the hall can be asked for to the panel that answers. All is the table, and both
 * lookups search it from the top: Of takes a button's index and first applies two rules that
 * depend on the current state, while OfReply takes a reply number as it stands.
 * HallDialog.OnButtonClick gets its row through Of and hands it to Dialogs.Open, and
 * HallDialog.OnCreated walks through All to listen for replies. Of remembers nothing between
 * calls, so the same index can lead to another row once the state has changed.
 */
using Client.Boot;

namespace Client.Hall;

/// <summary>A panel of the hall: the answer under which its template comes, and the component that plays it.</summary>
/// <param name="Component">Nothing for one that was never made.</param>
/// <param name="Index">What it is asked for by; those without one are asked for by their template.</param>
/// <param name="Over">It opens over another dialog, and leaves the blur to that one.</param>
internal sealed record HallPanelKind(ushort ReplyId, string Template, string? Component, HallButtonClick Index = HallButtonClick.None, bool Over = false)
{
    /// <summary>
    /// No two rows share a reply number or a named index. Keep it so: the searches stop at the
    /// first match, and a second row with the same key would not be found by it. A component may
    /// serve several rows, as FudaiDialog does for Fudai, ExCode, EarnRedPack and StimulusReturn,
    /// each with its own template. A row with a null Component, such as HongbaoGuess, is still
    /// returned by Of, so a result that is not null does not promise a component. The rows from
    /// Empty_GuildList on have no index.
    /// </summary>
    public static readonly HallPanelKind[] All =
    [
        new(26191, "Empty_NewShop", "NewShopDialog", HallButtonClick.Shop),
        new(26189, "Empty_Mail", "MailDialog", HallButtonClick.Mail),
        new(26247, "Empty_AwardTip", "AwardTipDialog", HallButtonClick.AwardTip, Over: true),
        new(26204, "Empty_Activity", "NewActivityDialog", HallButtonClick.Activity),
        new(26198, "Empty_Bank", "BankDialog", HallButtonClick.Bank),
        new(26199, "Empty_SignIn", "SignInDialog", HallButtonClick.SignIn),
        new(26200, "Empty_SevenDays", "SevenDaysDialog", HallButtonClick.SevenDay),
        new(26201, "Empty_OnLineAward", "OnLineAwardDialog", HallButtonClick.OnLineAward),
        new(26193, "Empty_Set", "SetDialog", HallButtonClick.Set),
        new(26194, "Empty_KF", "KFDialog", HallButtonClick.KF),
        new(26217, "Empty_NewPCenter", "PCenterDialog", HallButtonClick.Head),
        new(26206, "Empty_VipFunction", "NewVipFunctionDialog", HallButtonClick.Vip),
        new(26205, "Empty_SC", "SCDialog", HallButtonClick.FirstPay),
        new(26202, "Empty_TaskPage", "TaskDialog", HallButtonClick.Task),
        new(26203, "Empty_GiftPack", "GiftPackDialog", HallButtonClick.GiftPack),
        new(26192, "Empty_Record", "RecordDialog", HallButtonClick.Record),
        new(26195, "Empty_Share", "ShareDialog", HallButtonClick.Share),
        new(26197, "Empty_Bag", "BagDialog", HallButtonClick.Bag),
        new(26188, "Empty_Back", "BackDialog", HallButtonClick.Back),
        new(26213, "Empty_Guess", null, HallButtonClick.HongbaoGuess),
        new(26218, "Empty_Rank", "RankDialog", HallButtonClick.Rank),
        new(26232, "Empty_Introduce", "IntroduceDialog", HallButtonClick.Privacy),
        new(26233, "Empty_GiftBag", "GiftBagDialog", HallButtonClick.GitBag),
        new(26234, "Empty_LimitedGift", "LimitedDialog", HallButtonClick.LimitedGit),
        new(26222, "Empty_PublicNotice", "GongGaoDialog", HallButtonClick.GongGao),
        new(26223, "Empty_ActivityShop", "ActivityShopDialog", HallButtonClick.ActivityShop, Over: true),
        new(26224, "Empty_StorageTank", "FudaiDialog", HallButtonClick.Fudai),
        new(26220, "Empty_Friend", "FriendDialog", HallButtonClick.Friend),
        new(26238, "Empty_ExCode", "FudaiDialog", HallButtonClick.ExCode),
        new(26237, "Empty_EarnRedPack", "FudaiDialog", HallButtonClick.EarnRedPack),
        new(26235, "Empty_TaskSignIn", null, HallButtonClick.TaskSignin),
        new(26236, "Empty_StimulusReturn", "FudaiDialog", HallButtonClick.StimulusReturn),
        new(26225, "Empty_NewPointConversion", "PointsExchangeDialog", HallButtonClick.PointExchange),
        new(26226, "Empty_OfflineReward", "OfflineRewardDialog", HallButtonClick.OffLineAward),
        new(26227, "Empty_NewExchangeShop", "NewExchangeShopDialog", HallButtonClick.ExchangeAward),
        new(26229, "Empty_CannibalValley", "CannibalValleyDialog", HallButtonClick.CannibalValley),
        new(26231, "Empty_FishingContest", "FishContestDialog", HallButtonClick.FishCompetition),
        new(26239, "Empty_DailyBuy", "DailyBuyDialog", HallButtonClick.DailyBuy),
        new(26240, "Empty_Charity", "CharityDialog", HallButtonClick.Charity),
        new(26241, "Empty_Kickback", "KickbackDialog", HallButtonClick.Kickback),
        new(26243, "Empty_Welfare", "MonthCardDialog", HallButtonClick.MonthCard),
        new(26221, "Empty_NewPlayerAward", "NewPlayerAwardDialog", HallButtonClick.NewPlayerAward),
        new(26244, "Empty_FishCatchTip", "CatchFishTipDialog", HallButtonClick.CatchFishTip),
        new(26190, "Empty_MsgRecord", "HallMsgRecord", HallButtonClick.Broadcast),
        new(26245, "Empty_Guild", "GuildDialog", HallButtonClick.Guild),
        new(26228, "Empty_NewHallCannon", "CannonUpgrade", HallButtonClick.CannonUpgrade),
        new(26259, "Empty_LuckTreasure", "LuckTreasureDialog", HallButtonClick.LuckTreasure),
        new(26260, "Empty_LuckyTor", "LuckyTorDialog", HallButtonClick.LuckyTor),
        new(26261, "Empty_WaterFish", "WaterFishDialog", HallButtonClick.WaterFish),
        new(26262, "Empty_CannonShop", "CannonShopDialog", HallButtonClick.CannonShop),
        new(26263, "Empty_ActivityGongGao", "ActivityDialog", HallButtonClick.ActivityGongGao),
        new(26230, "Empty_MatchScore", "MatchScoreDialog", HallButtonClick.MatchScore),
        new(26265, "Empty_Recommend", "RecommendDialog", HallButtonClick.Recommend),
        new(26266, "Empty_RicePudding", "RicePuddingDialog", HallButtonClick.RicePudding),
        new(26267, "Empty_RoseChange", "RoseChangeDialog", HallButtonClick.RoseChange),
        new(26268, "Empty_MidAutumn", "MidAutumnDialog", HallButtonClick.MidAutumn),
        new(26269, "Empty_GloryVip", "GloryVipDialog", HallButtonClick.GloryVip),
        new(26270, "Empty_LuckBuning", "LuckBuningDialog", HallButtonClick.LuckBuning),
        new(26271, "Empty_Saints", "SaintsDialog", HallButtonClick.Saints),
        new(26272, "Empty_InputData", "InputDataDialog", HallButtonClick.InputData),
        new(26246, "Empty_GuildList", "GuildListDialog"),
        new(26290, "Empty_HallVip", "NewVipDialog", Over: true),
        new(26291, "Empty_Vip", "VipDialog", Over: true),
        new(26187, "Empty_AddRoomCard", "AddCardDialog"),
        new(26207, "Empty_Pwd2", "Pwd2Dialog", Over: true),
        new(26208, "Empty_BindPhone", "BindPhoneDialog", Over: true),
        new(26209, "Empty_ReleasePhone", "ReleasePhoneDialog", Over: true),
        new(26210, "Empty_ModifyNickname", "ModifyNickNameDialog", Over: true),
        new(26211, "Empty_ModifyGivePass", "ModifyGivePassDialog", Over: true),
        new(26212, "Empty_MergeCode", "MergeCodeDialog", Over: true),
        new(26214, "Empty_Receive", "ReceiveDialog", Over: true),
        new(26215, "Hall_FightingDragonPalace", "DragonPlayingDialog"),
        new(26216, "Empty_ArderRoom", "ArderRoomDialog"),
        new(26219, "Empty_LuckyTurning", "LuckyTurningDialog"),
        new(26242, "Empty_Certification", "CertificationDialog"),
        new(26274, "Empty_Redpacket", "RedPacketDialog"),
        new(26276, "Empty_Shop", "ShopDialog"),
        new(26275, "Empty_ExchangeAward", "ExchangeAwardDialog"),
        new(26264, "Empty_Activity_Answer", "ActivityAnswerDialog", Over: true),
    ];

    /// <summary>What an index stands for now; nothing for one without a panel.</summary>
    public static HallPanelKind? Of(HallButtonClick index)
    {
        // Guild has two panels. A player without a guild gets the list, row 26246; a member passes
        // on to the search below and gets Empty_Guild, row 26245. This must come before that
        // search, which would give 26245 to both.
        if (index == HallButtonClick.Guild && !HallDataMgr.Instance.m_guildData.hasGuild) return OfReply(26246);
        // While IsShenHe is set, Shop leads to row 26276 with ShopDialog instead of row 26191 with
        // NewShopDialog. The row is fetched by its reply number because it has no index, so a
        // change of that number in the table must be made here as well; otherwise the result is
        // null and OnButtonClick opens nothing.
        if (index == HallButtonClick.Shop && AppConst.IsShenHe) return OfReply(26276);
        // None is the Index of all rows that were given none, so a search for it would return the
        // first of them, Empty_GuildList. An index that no row has gives null as well, since
        // Array.Find then returns the default. Bank, for example, passes both rules above and ends
        // at row 26198 with BankDialog.
        return index == HallButtonClick.None ? null : Array.Find(All, kind => kind.Index == index);
    }

    /// <summary>
    /// Ignores the guild and IsShenHe, unlike Of: 26191 gives Empty_NewShop in either state. A
    /// number without a row, such as 26196, gives null.
    /// </summary>
    public static HallPanelKind? OfReply(ushort id) => Array.Find(All, kind => kind.ReplyId == id);
}
