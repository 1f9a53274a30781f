using Client.Framework;
using Client.Hall;
using Engine;
using Server;

namespace ClientTests.Net;

/// <summary>What players see of servers that have other habits than the practice server.</summary>
public sealed class OtherServerTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("other").FullName;

    private static CAccountData Me => HallDataMgr.Instance.m_accountData;

    public static TheoryData<Habits> Each => [.. Enum.GetValues<Habits>()];

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    /// <summary>Each of these things once needed a habit of the practice server. The tours are played with all other habits at once.</summary>
    [Theory]
    [MemberData(nameof(Each))]
    public void AnEveningIsTheSameWithEachHabit(Habits habits)
    {
        var errors = new List<string>();
        using var game = new SteppedGame(habits: habits);
        void Hear(LogKind kind, string text, string stack)
        {
            if (kind == LogKind.Error) errors.Add(text);
        }

        Log.Written += Hear;
        try
        {
            game.LogOn();
            // Pages with several answers, and lists.
            game.Play("click Button_PCenter", "expect PCenter_Level 1", "click PCenter_RightButton_1", "click PCenter_ConnonContent/[致命打击]",
                "expect PCenter_Text_ConnonName 致命打击", "clear VariableDialog/Empty_Dialog");
            game.Play("click Button_HallFreeCoin", "click Button_HallTask", "wait Empty_GM_Name", "gone Empty_WaitLoading", "clear VariableDialog/Empty_Dialog");
            game.Play("server visit 渔友700001", "click Button_HallFriends", "click Empty_FD_Btn_AL", "click agree", "click Empty_FD_Btn_FL", "click delete",
                "click Button_ok", "gone Empty_Friend_Item2", "gone Empty_WaitLoading", "clear VariableDialog/Empty_Dialog");
            game.Play("click Button_HallShop", "wait Empty_Shop_Item3", "pause 0.6", "click Empty_Shop_Item3", "pause 0.6", "click Button_PaymentChoose_PayAli",
                "gone Empty_PaymentChoose", "server pay", "wait Empty_AwardTip", "purse", "clear VariableDialog/Empty_Dialog");
            game.Play("click Button_HallGiftBag", "expect GBag_SendCoin 680000", "clear VariableDialog/Empty_Dialog");

            game.Sit();
            game.Play("click Button_111", "tap 600 200 5", "server fish 21", "server catch 21", "pause 5", "purse", "post 32222", "wait Text_PlayerName",
                "pause 2", "clear VariableDialog/Empty_Dialog");
            game.Play("click Button_HallWhacMoleFour", "wait Empty_CaveManager 20", "pause 2.5", "server mole 5", "pause 0.8",
                "click Empty_CaveType1/Cave5/HamsterItem", "pause 2", "purse");
        }
        finally
        {
            Log.Written -= Hear;
        }
        Assert.Empty(errors);
    }

    [Fact]
    public void WhoChangesPagesInAHurrySeesTheLastOne()
    {
        using var game = new SteppedGame(habits: Habits.Overtaking | Habits.Filled);
        game.LogOn();
        game.Play("click Button_HallMore", "pause 0.9", "click Button_HallGloryVip", "wait Empty_Glory_Rank_Item0", "pause 1");
        for (var i = 0; i < 12; i++)
        {
            game.Play("click GloryVip_Tab4", "click GloryVip_Tab2", "pause 0.1", "click GloryVip_Tab3", "pause 3");
            Assert.Equal(1, Look.Find("Empty_GloryVip_ShopRoot")!.LocalScale.X);
        }
    }

    /// <summary>The table's state must wait for its configuration, and not take that of a boss room, which has fewer skills.</summary>
    [Fact]
    public void ATableShowsNothingOfTheOneWhereThePlayerWasLoggedOff()
    {
        using var game = new SteppedGame(habits: Habits.StateFirst);
        game.LogOn();
        game.Play("server give 渔友700001 1 5000000", "pause 1", "clear Empty_Dialog", "click Button_HallDaoDan", "wait Empty_SeatManager 20", "gone loading_canvas",
            "server elsewhere 渔友700001", "click Button_ErrorTip1");
        game.LogOn();
        game.Sit();
        game.Play("click Button_111");
    }

    /// <summary>Servers wait for this before they send moles, and may answer it with the whole table.</summary>
    [Fact]
    public void TheMolesAreReadyOnceForEachSeat()
    {
        using var game = new SteppedGame(habits: Habits.Quiet | Habits.Eager);
        var ready = Ear.For(15148);
        game.LogOn();
        game.Play("server vip 渔友700001 4", "pause 1", "clear VariableDialog/Empty_Dialog", "click Button_HallWhacMoleFour", "wait Empty_CaveManager 20", "pause 5");
        Assert.Single(ready.Heard);
        game.Play("click Button_Menu", "click Button_ChangeRoom", "wait Effect_CheckPoint 2", "gone Effect_CheckPoint 5", "wait Empty_CaveManager 10", "pause 5");
        Assert.Equal(2, ready.Heard.Count);
        game.Play("server kick 渔友700001 rooms", "pause 5");
        Assert.Equal(3, ready.Heard.Count);
    }

    /// <summary>Such a server tells the bank's balance only to who has the second password.</summary>
    [Fact]
    public void GoldInTheBankIsStillThereAfterTheNextLogon()
    {
        using (var game = new SteppedGame(folder: _folder, habits: Habits.Once))
        {
            game.LogOn();
            game.Play("click Button_HallBank", "wait Panel_Pwd2", "type InputField_InputPwd secret1", "type InputField_InputPwdR secret1", "click Button_Pwd2_Ok",
                "gone Empty_Pwd2", "click Button_In10W", "click Button_BankOk", "expect Text_BankWallet 400,000", "wait Empty_BankNum");
        }
        using (var game = new SteppedGame(folder: _folder, habits: Habits.Once))
        {
            game.LogOn();
            game.Play("click Button_HallBank", "wait Text_BankUnknown", "click Button_BankOut_0", "click Button_Out1W", "expect InputField_OutNum 10000",
                "type InputField_OutPwd2 secret1", "click Button_OutAll", "expect InputField_OutNum 100000", "wait Empty_BankNum", "click Button_BankOk",
                "expect Text_BankWallet 500,000");
        }
    }

    [Fact]
    public void BagAndBankShowWhatComesWhileTheyAreOpen()
    {
        using var game = new SteppedGame(habits: Habits.Once);
        game.LogOn();
        game.Play("click Button_HallBag", "wait Text_Num_Info", "server give 渔友700001 4 30", "expect Text_Num_Info 33", "clear VariableDialog/Empty_Dialog",
            "click Button_HallBank", "wait Text_BankWallet", "server give 渔友700001 1 1000000", "expect Text_BankWallet 1,500,000");
    }

    /// <summary>The payment arrives while the line that reports it is broken, and isn't reported again.</summary>
    [Fact]
    public void APaidLevelIsKnownAfterTheLineWasBroken()
    {
        using var game = new SteppedGame(habits: Habits.Once | Habits.Filled);
        game.LogOn();
        game.Play("server kick 渔友700001", "server vip 渔友700001 4", "pause 8");
        Assert.Equal(4, Me.m_MemberOrder);
        Assert.Equal(game.Server.Accounts.Find(Me.m_dwUserID)!.Diamonds, Me.m_Ingot);
    }

    /// <summary>A page that stays open over midnight is loaded again, whatever the clock of this computer says.</summary>
    [Theory]
    [InlineData(Habits.None)]
    [InlineData(Habits.Once)]
    public void SigningInGoesOnTheNextDay(Habits habits)
    {
        using var game = new SteppedGame(habits: habits);
        game.LogOn();
        Me.wlively = 50;
        game.Play("click Button_HallFreeCoin", "click Button_HallSign", "click Empty_SI_GoSign", "wait Empty_AwardTip", "clear VariableDialog/Empty_Dialog");
        Client.Ui.Dialogs.Open(HallButtonClick.SignIn);
        game.Play("wait Empty_SI_Signed", "server days 1", "wait Empty_SI_GoSign 200");
        Assert.Equal(0, Me.wlively);
    }

    /// <summary>Gift, boxes and points begin anew at midnight, also with a server that tells them only at the logon.</summary>
    /// <param name="signsIn">Whether the player signs in before; otherwise, only a finished task shows that the day has changed.</param>
    [Theory]
    [InlineData(Habits.None, true)]
    [InlineData(Habits.Once, true)]
    [InlineData(Habits.Once, false)]
    public void WhoStaysOverMidnightGetsTheNextGiftAndBoxes(Habits habits, bool signsIn)
    {
        using var game = new SteppedGame(habits: habits);
        game.LogOn();
        game.Server.Accounts.Find(Me.m_dwUserID)!.Diary.Note(Deed.BigFish, 10);
        game.Play("pause 1", "clear VariableDialog/Empty_Dialog");
        if (signsIn) Take(HallButtonClick.SignIn, "Empty_SI_GoSign");
        Take(HallButtonClick.SevenDay, "Empty_SD_Get");
        Take(HallButtonClick.Task, "Empty_GM_Button_Get");
        Take(HallButtonClick.Task, "Empty_TP_Box1");
        game.Play("server days 1", "pause 200", "clear VariableDialog/Empty_Dialog");
        Assert.Equal(0, Me.wlively);
        Take(HallButtonClick.SevenDay, "Empty_SD_Get");
        game.Server.Accounts.Find(Me.m_dwUserID)!.Diary.Note(Deed.BigFish, 10);
        Take(HallButtonClick.Task, "Empty_GM_Button_Get");
        Take(HallButtonClick.Task, "Empty_TP_Box1");

        void Take(HallButtonClick dialog, string button)
        {
            Client.Ui.Dialogs.Open(dialog);
            game.Play($"wait {button}", "pause 1", $"click {button}", "wait Empty_AwardTip", "clear VariableDialog/Empty_Dialog");
        }
    }

    /// <summary>Some servers give activity points for more than the tasks in their list, or the logon and the calendar disagree about today.</summary>
    [Fact]
    public void ActivityPointsStay()
    {
        using var game = new SteppedGame();
        game.LogOn();
        Me.wlively = 120;
        HallDataMgr.Instance.m_loginSetting.bChenckIN = true;
        Client.Ui.Dialogs.Open(HallButtonClick.SignIn);
        game.Play("wait Empty_SI_GoSign", "clear VariableDialog/Empty_Dialog");
        Client.Ui.Dialogs.Open(HallButtonClick.Task);
        game.Play("wait Empty_GM_Name", "pause 1", "expect Empty_TP_CurActive 120");
    }

    /// <summary>The server counts the days of the first week otherwise, or tells its last day once more.</summary>
    [Fact]
    public void TheFirstWeekNeverBeginsAgain()
    {
        using var game = new SteppedGame();
        game.LogOn();
        var session = HallDataMgr.Instance.m_loginSetting;
        Assert.True(session.bShowGiftForDay);
        game.Play("server days 9");
        HallRequests.ReadPurse.Send();
        game.Pass(1);
        Assert.False(session.bShowGiftForDay);
        game.Play("server send CMD_GP_NewPlayGiftForDay wDayID=7", "pause 1");
        Assert.False(session.bShowGiftForDay);
    }

    /// <summary>Where hardly anything happens, the line is watched by questions. Their answers are always late here.</summary>
    [Fact]
    public void AQuietTableOverASlowLineIsLoadedOnce()
    {
        using var game = new SteppedGame(habits: Server.Habits.Quiet);
        game.LogOn();
        game.Server.Execute("late 2");
        game.Sit();
        var told = Ear.For(RoomMessages.ConfigReceived.Id).Heard;
        game.Pass(60);
        Assert.Empty(told);
    }
}
