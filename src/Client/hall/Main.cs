using Client.Boot;
using Client.Framework;
using Client.Login;
using Client.Net;
using Client.Tables;
using Client.Ui;
using Engine;
using static Protocol.CMD_User_Service;

namespace Client.Hall;

/// <summary>
/// The main screen of the hall: the player's name and goods, the games, and buttons for everything else. Its template names the method that
/// each button calls.
/// </summary>
public sealed partial class Main : HallBase
{
    public CallBackHallSound? CallBackHallSound { get; set; }

    private static CAccountData Me => HallDataMgr.Instance.m_accountData;

    private static LoginSetting Session => HallDataMgr.Instance.m_loginSetting;

    /// <summary>Whether the hall is visible. It stays loaded, but hidden, while the player is in a room.</summary>
    private bool HallIsShown => Object.Parent is { ActiveInHierarchy: true };

    /// <summary>Shows the player's name, head, level and purse.</summary>
    public void UpdateUserInfo()
    {
        WebImageDataMgr.Instance.ShowHead(GetUIComponent<Image>("Image_PlayerHead_hall"), Me.m_pUserIcon);
        Write("Text_PlayerName", Me.m_pNickName);
        Write("Text_PlayerId", $"编号 {Me.m_dwGameID}");
        Write("Text_PlayerVip", $"{Me.m_MemberOrder}");
        if (GetHolon("Image_PlayerHeadBorder_hall") is { } border) ResourceFactory.LoadVipBorder(Me.m_MemberOrder, border, 85, 85);
        foreach (var bar in new[] { "Hall", "Room" })
        {
            Roll($"Text_{bar}Coin", Me.m_UserScore, "0");
            Roll($"Text_{bar}Diamond", Me.m_Ingot, "0");
            Roll($"Text_{bar}Award", (decimal)Me.m_RedPackage, "0.00");
        }
    }

    /// <summary>Shows the first three of the ranking at the left edge.</summary>
    public void UpdateRankList(RankData[] datas)
    {
        for (var place = 1; place <= 3; place++)
        {
            var one = datas.ElementAtOrDefault(place - 1);
            GetHolon($"Left_Rank_{place}")?.Active = one != null;
            if (one == null) continue;
            WebImageDataMgr.Instance.ShowHead(GetUIComponent<Image>($"Image_PlayerHead_Left_Rank_{place}"), one.UserIcon);
            if (GetHolon($"Image_PlayerHeadBorder_Left_Rank_{place}") is { } border) ResourceFactory.LoadVipBorder(one.MemberOrder, border, 82, 82);
        }
    }

    public void UpdateMailSee() => GetHolon("Button_HallMail_Tip")?.Active = Session.m_cbSeeEmailCount > 0;

    /// <summary>Shows the buttons that the server has switched on.</summary>
    public void CheckHallModelState()
    {
        foreach (var (button, mask) in Define.HallModelsId) GetHolon(button)?.Active = (Session.i64FuntionOnOff & mask) != 0;
    }

    public void CheckCertification() => RealName.Demand();

    public void Certification() => Dialogs.Open<CertificationDialog>();

    /// <summary>After a game, tells the player once what the catches were worth.</summary>
    public void CatchFishTip()
    {
        if (AppConst.gameLevelCurrent == GameServerServerLevel.FishMatchScore)
        {
            // Otherwise they would be told after the next game, which may have no fish.
            Me.HaveCatchFishScore = 0;
            if (AppConst.MyMatchScore < 1) return;
            Tell("本次比赛获得", AppConst.MyMatchScore, "积分");
            AppConst.MyMatchScore = 0;
            return;
        }
        if (AppConst.NextLevel != GameServerServerLevel.FishUnUse || Session.m_bStartGame == GameState.TabelChange || Me.HaveCatchFishScore < 1) return;
        var isWhack = SceneManager.Instance.m_waitAddRoom == GameServerKindID.WhacMole;
        var isDragon = AppConst.gameLevelCurrent is GameServerServerLevel.FishPiranha or GameServerServerLevel.Fish7;
        if (!isWhack && !isDragon)
        {
            Dialogs.Open(HallButtonClick.CatchFishTip);
            return;
        }
        if (isWhack == isDragon) return;
        if (isWhack) Tell("本次在四人地鼠场获得", Me.HaveCatchFishScore, "地鼠积分，<color=#B4520A>上榜捕鱼争霸赢奖品</color>哦！");
        else Tell("本次在大闹龙宫获得", Me.HaveCatchFishScore, "金币积分，<color=#B4520A>上榜捕鱼争霸赢奖品</color>哦！");
        Me.HaveCatchFishScore = 0;

        static void Tell(string before, long score, string after) =>
            GlobalTip.Instance?.ShowErrorTip($"{before}<color=#B4520A>{Util.NumberChageToWan(score)}</color>{after}");
    }

    /// <summary>The first dialog for a player who has no unfinished game and no mysterious gift.</summary>
    internal static HallButtonClick FirstDialog =>
        !Session.bResiterGift ? HallButtonClick.NewPlayerAward
        : !Session.bChenckIN ? HallButtonClick.SignIn
        : Session is { bShowGiftForDay: true, bTodayGive: false } ? HallButtonClick.SevenDay
        : HallButtonClick.Activity;

    public void OnFirstEnter()
    {
        var first = FirstDialog;
        if (Me.bMysteriousGift && first != HallButtonClick.NewPlayerAward) OpenMysteriousGift();
        else Dialogs.Open(first);
        if (Me.bMysteriousGift || first != HallButtonClick.Activity) HallRequests.AskActivities.Send();
    }

    protected override void OnCreated()
    {
        Follow(UpdateUserInfo);
        Follow(ShowDots);
        On(HallMessages.LettersWait, UpdateMailSee);
        On(HallMessages.SignedIn, (_, _) => AskForTasks());
        On(HallMessages.PurchaseCredited, AskForNews);
        On(HallMessages.Broadcast, HallBrocastMsg);
        On(HallMessages.Activities, ReceiveActivityList);
        On(HallMessages.ActivityData, ReceiveUserData);
        On(HallMessages.Notice, ReceiveNotice);
        On(HallMessages.GuildNewsOn, OnGuildSee);
        On(HallMessages.GuildNewsOff, OffGuildSee);
        On(HallMessages.BankKnown, OfferRelief);
        On(HallMessages.Ranking, UpdateRankList);
        On(HallMessages.QuizOffered, ReceiveAnswer);
        On(HallMessages.QuizOver, QuizButton.Forget);
        QuizButton.Forget();
        AppConst.ChatDontReconRTL = false;
        HallRequests.LogOnToChat.Send();
    }

    /// <summary>Called each time the hall is shown.</summary>
    protected override void OnEnabled()
    {
        Tween.After(1, AskForNews, realTime: true, this);
        RankDialog.Load(0, static list => HallMessages.Ranking.Send(list));
        Scene.Find("Empty_PopDialogManager")?.Destroy();
        CatchFishTip();
        QuizButton.Show(GetHolon("Activity_Answer"), atTable: false);
    }

    protected override void OnFirstRun()
    {
        NobleLevels.Raise(Me.m_PayCurrency);
        UpdataFunctionsA();
        foreach (var module in GameModule.All) ModuleDownload.Offer(module, GetHolon);
        CheckHallModelState();
        CheckCertification();
        AddButtonListenser("Button_SMLW", OpenMysteriousGift);
        ShowGames();
        OnReConnectGame();
        UpdateMailSee();
        OffGuildSee();
        GetHolon("Button_HallHegemony")?.Active = Session.bShowFishScoreTop;
        Host.Current.Settings.Set("logined", 1);
        HallRequests.AskShopPage.Send(ShopData.GoldPage, false);
        Tween.Every(60, () =>
        {
            // Some tasks are completed by staying online.
            if (HallIsShown) AskForTasks();
        }, realTime: true, this);
        // The server's day may end at any time: the clock of this computer can be wrong.
        Tween.Every(180, AskForNews, realTime: true, this);
        UpdataFunctionsB();
        SceneScale();
    }

    private void OpenMysteriousGift() => OnClickSMLW(Scene.Find("VariableDialog/Empty_Dialog"));

    /// <summary>Asks for the purse, and for waiting letters and awards. The answers also tell whether a new day has begun.</summary>
    private void AskForNews()
    {
        AskAside<CMD_GP_QueryUserGoldResult>(new CMD_GP_QueryUserGold(), _ => OfferRelief());
        AskAside<CMD_GP_CheckInInfo>(new CMD_GP_CheckInQueryInfo(), static _ => { });
        HallRequests.AskNews.Send();
        AskForTasks();
    }

    /// <summary>Asks for the task list, because the server doesn't report finished tasks.</summary>
    private void AskForTasks() =>
        HallSession.Instance.Ask(new CMD_GP_TaskLoadInfo(), new Asker(this, static (answer, _) => TaskDialog.Read(answer)) { IsAside = true });

    /// <summary>Shows the games that consist of scripts only if the server has rooms for them.</summary>
    private void ShowGames()
    {
        foreach (var (card, game) in new[] { ("ArderRoom_Btn_6", GameServerKindID.SmallGame0), ("ArderRoom_Btn_7", GameServerKindID.SmallGame1) })
            GetHolon(card)?.Active = HallDataMgr.Instance.m_listGameKind.Exists(kind => kind.wKindID == (ushort)game);
    }

    /// <summary>Marks the buttons of waiting free gifts, and of the menu that contains them.</summary>
    private void ShowDots()
    {
        var giftWaits = Session is { bShowGiftForDay: true, bTodayGive: false };
        GetHolon("Button_HallSeven")?.Active = Session.bShowGiftForDay;
        GetHolon("Button_HallSeven_Icon")?.Active = !Session.bTodayGive;
        GetHolon("Button_HallSign_Icon")?.Active = !Session.bChenckIN;
        GetHolon("Button_HallTask_Icon")?.Active = Session.bTaskFinish;
        GetHolon("Button_HallFreeCoin_Icon")?.Active = giftWaits || !Session.bChenckIN || Session.bTaskFinish;
    }

    /// <summary>Animates a number to its new value.</summary>
    private void Roll(string name, decimal to, string format)
    {
        if (GetUIComponent<Text>(name) is not { } text) return;
        Tween.Kill(text);
        if (!decimal.TryParse(text.Value, out var from) || from == to)
        {
            text.Value = to.ToString(format);
            return;
        }
        Tween.Value(0d, 1d, 0.6, part => text.Value = (part == 1 ? to : from + ((to - from) * (decimal)part)).ToString(format)).Id(text).Owner(text);
    }
}
