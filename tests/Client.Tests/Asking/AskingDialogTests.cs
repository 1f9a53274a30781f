/*
 * The tests open hall dialogs in an AskingHall, switch the server's behaviour with Tell ("silent",
 * "late 1", "half", "mixed", "refuse") and let time pass with Play. Then they check the lock, the
 * offered retry, the awards and the purse. Two theories take their dialogs from Rows: they find a
 * row by its name, run its Before, open the dialog and call its Press. The other tests follow
 * single dialogs through cases that don't fit a row. Order matters throughout: preparation comes
 * before Open, and a new server behaviour before the request it is meant for.
 */
using Client.Boot;
using Client.Hall;
using Client.Net;
using Client.Ui;
using ClientTests.Dialogs;
using Engine;
using Protocol;
using static ClientTests.Asking.AskingHall;
using static Protocol.CMD_User_Service;

namespace ClientTests.Asking;

/// <summary>
/// Whatever the server does, no dialog stays empty, locked or wrong, and the client's purse is the same as the server's. A new
/// dialog needs one row: the press that sends its request, what has to be prepared, and a press that is refused.
/// </summary>
public sealed class AskingDialogTests
{
    /// <summary>Seconds after which every draw has shown its result.</summary>
    private const double Show = 7;

    /// <summary>Parts in which the player has filled in something, and which therefore differ from those of a new dialog.</summary>
    internal static readonly string[] Forms = ["Empty_Deposit", "Empty_RT_TipPage", "BetValue", "Bet_Sup"];

    /// <summary>
    /// Names must be unique, because the tests take the first row that matches; hence
    /// "RedPacketDialog for money". Press has to change the purse when it is granted, and must bear
    /// being called several times in a row. An empty Refused skips the second press, so that just
    /// the unchanged purse is checked.
    /// </summary>
    internal static readonly Row[] Rows =
    [
        new(HallButtonClick.Bank, Deposit(10_000)) { Before = static _ => Data.m_loginSetting.m_cbInsureEnable = 1, Refused = Deposit(900_000) },
        new(HallButtonClick.Task, static dialog => Press(dialog, "Empty_GM_Button_Get"))
        {
            Before = static hall => hall.Do(new CMD_GP_CheckInDone { dwUserID = Me.m_dwUserID, szLogonPass = Me.m_szPassword }),
        },
        new(HallButtonClick.Bag, static dialog => Press(dialog, "Button_Use")) { Refused = static dialog => ((BagDialog)dialog).OnClickGive() },
        new(HallButtonClick.SignIn, static dialog => Press(dialog, "Empty_SI_GoSign")),
        new(HallButtonClick.SevenDay, static dialog => Press(dialog, "Empty_SD_Get")),
        new(HallButtonClick.Charity, static dialog => Press(dialog, "Button_Get")) { Before = static hall => hall.Tell("give USER 1 -499999") },
        new(HallButtonClick.OnLineAward, static dialog => Press(dialog, "btn_get"))
        {
            Before = static hall => hall.Tell("stay USER 300"), Refused = static _ => { },
        },
        new(HallButtonClick.NewPlayerAward, static dialog => Press(dialog, "Empty_NP_BtnGet")),
        new(HallButtonClick.Mail, static dialog => Press(dialog, "Empty_MN_Content_Get")) { Before = static hall => hall.Tell("letter USER") },
        new(HallButtonClick.FishCompetition, static dialog => ((FishContestDialog)dialog).OnClickWorship()) { IsChance = true },
        new(HallButtonClick.ExchangeAward, static dialog => Agree(() => ((NewExchangeShopDialog)dialog).SendPExchange(5, "")))
        {
            // Refused asks for 8 where Press asks for 5, so the refusal doesn't depend on 5 having
            // been taken before.
            Before = static hall => hall.Tell("vip USER 1"), Refused = static dialog => Agree(() => ((NewExchangeShopDialog)dialog).SendPExchange(8, "")),
        },
        new(HallButtonClick.PointExchange, static dialog => Agree(() => ((PointsExchangeDialog)dialog).SendPExchange(1, "")))
        {
            Refused = static dialog => Agree(() => ((PointsExchangeDialog)dialog).SendPExchange(7, "")),
        },
        new(HallButtonClick.MonthCard, static dialog => ((MonthCardDialog)dialog).GetReward(2)) { Before = static hall => hall.Buy(Sale.MonthCard, 2, 12) },
        new(HallButtonClick.Vip, static dialog => ((NewVipFunctionDialog)dialog).SendGetRewardFunction(5, 0, 2))
        {
            Before = static hall => hall.Tell("vip USER 2"),
        },
        new("VipDialog", static dialog => ((VipDialog)dialog).OnClickDailyBonus()) { Before = static hall => hall.Tell("vip USER 1") },
        new("GuildListDialog", FoundGuild) { Refused = static _ => { } },
        new("GuildDialog", PutIntoGuild(1)) { Before = static hall => hall.JoinGuild(), Refused = PutIntoGuild(99) },
        new("DragonPlayingDialog", static dialog => ((DragonPlayingDialog)dialog).GoFight())
        {
            // With ShowsPrize the awards are not compared in the two scenarios that close the
            // dialog early.
            Before = static hall => hall.Tell("vip USER 1"), IsChance = true, Refused = static _ => { }, ShowsPrize = true,
        },
        new("RedPacketDialog", static dialog => ((RedPacketDialog)dialog).OnClickExCoinButton(3)) { Before = static hall => hall.Tell("give USER 3 130") },
        new("RedPacketDialog for money", static dialog => Agree(() => ((RedPacketDialog)dialog).OnClickBuyButton(0)))
        {
            // Sets both values in the client's data, without a word to the server, before the
            // dialog opens and reads them.
            Before = static _ => (Data.m_loginSetting.m_cbBindEnabled, Me.FirstExchangePacket2) = (1, false),
        },
        new("ExchangeAwardDialog", Exchange(104)) { Refused = Exchange(99) },
        new(HallButtonClick.Activity, static dialog => ((NewActivityDialog)dialog).DSMGetAward(1))
        {
            IsChance = true, Refused = static dialog => ((NewActivityDialog)dialog).DSMGetAward(3),
        },
        new(HallButtonClick.LuckTreasure, static dialog =>
        {
            // Raises the bet only from 0. Further presses find it raised and stake the same
            // amount, instead of a growing one.
            if (dialog.Object.FindBelow("Text_BetValue")!.GetComponent<Text>()!.Value == "0") Press(dialog, "Button_Bet_Add");
            Press(dialog, "Button_Bet_Now");
        }) { Before = static hall => hall.Tell("give USER 8 1") },
        new(HallButtonClick.LuckyTor, static dialog => ((LuckyTorDialog)dialog).OnClickTor(1))
        {
            // ClosesItself turns the expectation of the last scenario round: no retry may be
            // offered.
            Before = static _ => Me.m_MemberOrder = 1, IsChance = true, Refused = static dialog => ((LuckyTorDialog)dialog).OnClickTor(3), ClosesItself = true,
        },
        new("LuckyTurningDialog", static dialog => ((LuckyTurningDialog)dialog).OnClickLuckDraw(0)) { IsChance = true, Refused = static _ => { } },
        new(HallButtonClick.Recommend, static dialog => ((RecommendDialog)dialog).OnClickGetRecommendAward()),
        new(HallButtonClick.RicePudding, static dialog => ((RicePuddingDialog)dialog).OnClickRice(1)) { IsChance = true },
        new(HallButtonClick.RoseChange, static dialog => dialog.Object.FindBelow("RoseItem_3")!.Find("Button_RC_Exchange_0")!.GetComponent<Button>()!.Click()),
        new(HallButtonClick.MidAutumn, static dialog => ((MidAutumnDialog)dialog).OnClickExchange(3)),
        new(HallButtonClick.LuckBuning, static dialog => ((LuckBuningDialog)dialog).OnClickTurn()) { IsChance = true, Refused = static _ => { } },
        new(HallButtonClick.Saints, static dialog => ((SaintsDialog)dialog).OnClickAttack()) { IsChance = true, Refused = static _ => { } },
    ];

    /// <summary>
    /// Passes names instead of rows, which hold delegates; the tests look the row up again.
    /// </summary>
    public static TheoryData<string> Dialogs => [.. Rows.Select(row => row.Name)];

    /// <summary>Pages whose buttons only lead to a payment: here they are just loaded.</summary>
    public static TheoryData<HallButtonClick> Pages =>
    [
        HallButtonClick.Shop, HallButtonClick.DailyBuy, HallButtonClick.CannonShop, HallButtonClick.CannonUpgrade, HallButtonClick.LimitedGit,
        HallButtonClick.GitBag, HallButtonClick.Kickback, HallButtonClick.GloryVip,
    ];

    [Theory]
    [InlineData("normal", true)]
    [InlineData("silent", false)]
    public void ADialogAppearsWithItsContentOrAfterAShortWait(string server, bool isFilled)
    {
        // The server's behaviour is set before Open, because the wait to be measured is the one
        // for the dialog's first data.
        using var hall = new AskingHall();
        hall.Tell(server);
        var dialog = hall.Open($"{HallButtonClick.RoseChange}");
        var waited = 0.0;
        // A horizontal scale of 0 means that the dialog is still hidden.
        for (; dialog.Object.FindBelow("Empty_RoseChange_BG")!.LocalScale.X == 0; waited += 0.1) hall.Play(0.1);
        // Time is counted in steps of 0.1, so 0.65 admits six steps, about 0.6, and not a seventh.
        // The limit leaves room for rounding in the sum.
        Assert.InRange(waited, 0, 0.65);
        Assert.True(Pointer.Rests, "a double click presses something in the dialog");
        Assert.Equal(isFilled, dialog.Object.FindBelow("RoseItem_0") != null);
    }

    [Fact]
    public void AMessageCanBeAnsweredWhileADialogOpensBehindIt()
    {
        using var hall = new AskingHall();
        // The message has to be open before the dialog, which then opens behind it.
        GlobalTip.Instance!.ShowErrorTip("message");
        hall.Play(1);
        hall.Open($"{HallButtonClick.Set}");
        // Looks soon after Open, at a time when a dialog on its own could make the pointer rest.
        // With a message in front it must not.
        hall.Play(0.1);
        Assert.False(Pointer.Rests);
    }

    [Theory]
    [MemberData(nameof(Pages))]
    public void APageWithoutAnAnswerAsksAgain(HallButtonClick kind)
    {
        using var hall = new AskingHall();
        hall.Tell("silent");
        hall.Open($"{kind}");
        // Longer than a lock lasts without an answer: it still holds after 14 and is gone by 16.
        hall.Play(16);
        Assert.Equal((false, true), (hall.IsLocked, hall.OffersRetry));
        AskAgain(hall);
        Assert.Equal(0, HallSession.Instance.OpenCount);
    }

    [Theory]
    [MemberData(nameof(Dialogs))]
    public void NoDialogStaysLockedWhateverTheServerDoes(string kind)
    {
        // One hall plays all scenarios, and Try lets it meet a player for each. They are
        // comparable because every player starts with the same purse.
        using var hall = new AskingHall();
        var row = Array.Find(Rows, row => row.Name == kind)!;
        // Filled by the first scenario and used as the measure in the later ones, so "answered"
        // has to stay first.
        string before = "", after = "";
        var awards = 0;

        Try("answered", dialog =>
        {
            before = Purse;
            row.Press(dialog);
            hall.Play(Show);
            after = Purse;
            awards = hall.Awards;
            // If the press changed nothing, before and after would be equal, and the later
            // comparisons would prove nothing.
            Assert.NotEqual(before, after);
            (row.Refused ?? row.Press)(dialog);
            // Time for the refusal to arrive; the purse must stay as the first press left it.
            hall.Play(1);
            Assert.Equal(after, Purse);
        });
        Try("no answer", dialog =>
        {
            hall.Tell("silent");
            row.Press(dialog);
            // The lock must outlast 14, so that a slow answer still finds it, and must have ended
            // by 16.
            hall.Play(14);
            Assert.True(hall.IsLocked);
            hall.Play(2);
            Assert.False(hall.IsLocked);
            hall.Tell("normal");
            // The player tries again after the silence. Both presses together may count once.
            row.Press(dialog);
            hall.Play(Show);
            IsDone();
        });
        Try("late answer", dialog =>
        {
            row.Press(dialog);
            // Lets 20 pass between the presses, by which time the lock must be gone. The second
            // press must not add a second effect to that of the first.
            PlayAlone(20);
            Assert.False(hall.IsLocked);
            row.Press(dialog);
            hall.Play(Show);
            IsDone();
        });
        Try("closed before the answer", dialog =>
        {
            row.Press(dialog);
            // The request is under way when its dialog goes. The purse must still receive what was
            // granted.
            dialog.Object.Destroy();
            hall.Play(Show);
            IsDone();
            // The award has to be announced although its dialog is gone, as often as in the first
            // scenario.
            if (!row.ShowsPrize) Assert.Equal(awards, hall.Awards);
        });
        Try("closed and opened again", dialog =>
        {
            row.Press(dialog);
            PlayAlone(0.3);
            dialog.Object.Destroy();
            // The new dialog loads its data while the request of the old one may still be open.
            // That must neither lose the award nor announce it twice.
            hall.Open(kind);
            hall.Play(Show);
            IsDone();
            if (!row.ShowsPrize) Assert.Equal(awards, hall.Awards);
        });
        Try("pressed three times", dialog =>
        {
            // No time passes between the presses, so the second and third come before any answer
            // could.
            for (var n = 0; n < 3; n++) row.Press(dialog);
            hall.Play(Show);
            IsDone();
            Assert.Equal(awards, hall.Awards);
        });
        Try("answered in any order", dialog =>
        {
            // Try has already opened the dialog with a normal server. It is removed at once and
            // opened again, so that its loading also falls under "mixed".
            dialog.Object.DestroyNow();
            hall.Tell("mixed");
            dialog = hall.Open(kind);
            // Adds one more request to those of the dialog, whose answers may then overtake each
            // other.
            hall.ReadPurse();
            row.Press(dialog);
            hall.Play(Show);
            Assert.False(hall.OffersRetry);
            IsDone();
        });
        Try("answer lost with the line", dialog =>
        {
            // The server carries out the request, but its answer is lost with the line. Nothing is
            // pressed again below, so the client has to find out by itself what was done.
            hall.Tell("half");
            row.Press(dialog);
            hall.Play(1);
            hall.Tell("normal");
            hall.Play(Show);
            IsDone();
            // Some dialogs are gone by now, which leaves nothing to compare.
            if (!dialog.IsAlive) return;
            // The purse may be right while the dialog still shows old data, so it is compared with
            // one that is opened afresh.
            var faults = HallPages.FaultsOf(dialog, () =>
            {
                hall.CloseAll();
                var anew = hall.Open(kind);
                hall.Play(2);
                return anew;
            });
            // Differences are accepted where the key contains one of the names in Forms; any other
            // fails the test.
            Assert.DoesNotContain(faults, static fault => !Array.Exists(Forms, fault.Key.Contains));
        });
        Try("server gone and back", dialog =>
        {
            // Refusal comes before the kick; the other way round, the client could be back before
            // the button is pressed.
            hall.Tell("refuse");
            hall.Tell("kick USER");
            hall.Play(0.5);
            row.Press(dialog);
            hall.Play(1);
            // Without a line the press must neither change the purse nor leave the hall locked.
            Assert.Equal((before, false), (Purse, hall.IsLocked));
            hall.Tell("normal");
            row.Press(dialog);
            hall.Play(Show);
            IsDone();
        });
        Try("opened without an answer", dialog =>
        {
            // The dialog from Try was loaded normally, so it has to go before one can be opened in
            // silence.
            dialog.Object.DestroyNow();
            hall.Tell("silent");
            hall.Open(kind);
            hall.Play(1);
            // A dialog that isn't locked after 1 isn't waiting for data, so the rest doesn't apply
            // to it.
            if (!hall.IsLocked) return;
            hall.Play(15);
            // With the 1 above this makes 16, when the lock is over. A dialog then offers a retry,
            // unless it closes itself.
            Assert.Equal((false, !row.ClosesItself), (hall.IsLocked, hall.OffersRetry));
            if (!row.ClosesItself) AskAgain(hall);
        });

        // The request has taken effect exactly once.
        void IsDone()
        {
            // A random award has no known amount, so a changed purse has to do. Otherwise the
            // purse must equal that of the first scenario; a request granted twice would differ
            // from it.
            if (row.IsChance) Assert.NotEqual(before, Purse);
            else Assert.Equal(after, Purse);
        }

        // Plays one scenario with its own player and ends with the checks that hold for all of
        // them.
        void Try(string what, Action<HallPanel> play)
        {
            hall.MeetPlayer();
            // Comes after the player is known, since it changes that player, and before Open,
            // since the dialog may read the change when it loads.
            row.Before(hall);
            var dialog = hall.Open(kind);
            hall.Play(1);
            try
            {
                play(dialog);
                hall.Tell("normal");
                // Leaves time for late answers and repeated requests, so that a second effect
                // would show in the checks below.
                hall.Play(35);
                // Kept before the purse is read from the server: what the client worked out by
                // itself must match what the server then reports.
                var purse = Purse;
                hall.ReadPurse();
                Assert.Equal(Purse, purse);
                // No lock may remain, and no request may still be counted as open.
                Assert.Equal((false, 0), (hall.IsLocked, HallSession.Instance.OpenCount));
            }
            catch (Exception fault)
            {
                // One test plays many scenarios, so the message has to name the dialog and the
                // scenario that failed.
                throw new InvalidOperationException($"{kind}, {what}: {fault.Message}", fault);
            }
            hall.CloseAll();
        }
    }

    /// <summary>Many pages are loaded again after an award. With a slow server, their loading sign would cover it.</summary>
    [Theory]
    [MemberData(nameof(Dialogs))]
    public void NothingLoadsOverAnAward(string kind)
    {
        using var hall = new AskingHall();
        var row = Array.Find(Rows, row => row.Name == kind)!;
        row.Before(hall);
        var dialog = hall.Open(kind);
        hall.Play(2);
        // Set once the dialog has loaded, so the delay concerns the request and what is loaded
        // after it.
        hall.Tell("late 1");
        var before = hall.Awards;
        row.Press(dialog);
        // Goes on in small steps to stop close to the moment the award is counted, and gives up
        // after 9.
        for (var waited = 0.0; hall.Awards == before && waited < Show + 2; waited += 0.1) hall.Play(0.1);
        // This hall only counts awards, and opens no pop-up.
        _ = new SceneObject("Empty_AwardTip");
        // Checks after each step of 0.1, because a loading sign could come and go within a longer
        // one.
        for (var shown = 0.0; shown < 2.5; shown += 0.1)
        {
            hall.Play(0.1);
            Assert.False(hall.IsLocked);
        }
    }

    /// <summary>The page loads its list, and the client reads the purse meanwhile. The server refuses both.</summary>
    [Fact]
    public void ARefusedPageTellsWhyOnce()
    {
        using var hall = new AskingHall();
        // Keeps both requests open until the refusals below are sent.
        hall.Tell("silent");
        hall.Open("Task");
        // One refusal for each of the two requests.
        for (var i = 0; i < 2; i++) hall.Tell("send CMD_GP_OperateFailure szDescribeString=服务器维护中");
        hall.Play(0.5);
        Assert.Equal("服务器维护中", Read(Scene.Find("Text_Why")));
        // The page already gives the reason, so no flying message may repeat it. A message that
        // doesn't exist passes as well as a hidden one.
        Assert.False(Scene.Find("Empty_FlyTipMsg") is { ActiveInHierarchy: true });
    }

    /// <summary>The letter before it is still shown, but its buttons would delete the one that is selected now.</summary>
    /// <param name="isAfterGift">Whether the letter is loaded behind the award of the one before it.</param>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ALetterThatDoesNotArriveHasNoButtonsAndCanBeChosenAgain(bool isAfterGift)
    {
        using var hall = new AskingHall();
        hall.Tell("letter USER");
        var dialog = hall.Open($"{HallButtonClick.Mail}");
        hall.Play(1);
        Assert.True(HasButtons());
        if (isAfterGift)
        {
            // This hall only counts awards, and opens no pop-up.
            var award = new SceneObject("Empty_AwardTip");
            Press(dialog, "Empty_MN_Content_Get");
            // Small steps, at most 1 in all, find the moment when the buttons vanish. The silence
            // then begins while the next letter is still loading.
            for (var i = 0; i < 100 && HasButtons(); i++) hall.Play(0.01);
            hall.Tell("silent");
            award.Destroy();
        }
        else
        {
            hall.Tell("silent");
            // Takes a row that can be pressed, so that the click really selects another letter.
            Rows().Last(static row => row.Interactable).Click();
        }
        // The wait for the letter has to run out before its row can be chosen again.
        hall.Play(16);
        Assert.False(HasButtons());
        hall.Tell("normal");
        // This includes the row whose letter didn't arrive: if it stayed disabled, that letter
        // could not be asked for again.
        Assert.All(Rows(), static row => Assert.True(row.Interactable));
        Rows()[0].Click();
        hall.Play(1);
        Assert.True(HasButtons());

        // Reads the rows anew at each call, as the list may have been rebuilt since the last one.
        Button[] Rows() => [.. dialog.Object.FindBelow("Empty_MN_ScrollViewCon")!.Children.Select(static row => row.GetComponent<Button>()!)];

        static bool HasButtons() => Scene.Find("Empty_MN_Content_Get") != null || Scene.Find("Empty_MN_Content_Delete") != null;
    }

    [Fact]
    public void ASearchForAPlayerWithoutAnAnswerCanBeRepeated()
    {
        using var hall = new AskingHall();
        hall.Tell("vip USER 9");
        var dialog = (FriendDialog)hall.Open("FriendDialog");
        hall.Play(1);
        // Falls silent after the dialog has loaded, so the retry offered below belongs to the
        // search.
        hall.Tell("silent");
        dialog.Object.FindBelow("Empty_FD_Input_Search")!.GetComponent<InputField>()!.Value = "601002";
        dialog.SearchBtnOnClick();
        hall.Play(16);
        Assert.True(hall.OffersRetry);
        AskAgain(hall);
        // The retry repeats the search with the number already typed, and must leave one result,
        // not add to an earlier one.
        Assert.Single(dialog.Object.FindBelow("Empty_FD_AddFriendContent")!.Children);
    }

    /// <summary>The server has taken the food, but its answer was lost with the line.</summary>
    [Fact]
    public void TheAquariumShowsWhatWasFedAndDoesNotFeedItAgain()
    {
        using var hall = new AskingHall();
        var dialog = (WaterFishDialog)hall.Open($"{HallButtonClick.WaterFish}");
        hall.Play(1);
        hall.Tell("half");
        Press(dialog, "Image_Fish_Btn_bg");
        dialog.OnClickPlay();
        hall.Play(1);
        hall.Tell("normal");
        // Nothing is pressed here: the count below has to come from what the client learns once
        // the line is back.
        hall.Play(6);
        Assert.Equal("我参与:1", Read(dialog.Object.FindBelow("Text_WY_Count")));
        // Brings the purse up to date first, or the cost of the first feeding could look like that
        // of the second.
        hall.ReadPurse();
        var purse = Purse;
        // The food is already in, so this second press must cost nothing.
        dialog.OnClickPlay();
        hall.Play(1);
        hall.ReadPurse();
        Assert.Equal(purse, Purse);
    }

    /// <summary>Rankings are downloaded from a web server, one list for each page.</summary>
    [Fact]
    public void ARankingThatHasNotComeIsAskedForAgain()
    {
        using var hall = new AskingHall();
        // The address is static and is used by later downloads too, so each part of the test sets
        // the one it needs. No list is found under this one.
        AppConst.RankAddress = $"{hall.Web}/nowhere/";
        var dialog = (RankDialog)hall.Open("Rank");
        hall.Play(1);
        Assert.True(hall.OffersRetry);
        AppConst.RankAddress = $"{hall.Web}/rank/";
        AskAgain(hall);
        var first = dialog.Object.FindBelow("TopThree1")!;
        Assert.True(first.Active);

        AppConst.RankAddress = $"{hall.Web}/nowhere/";
        dialog.OnClick2();
        // The first three of list 1 must not stay visible under the heading of list 2, which
        // hasn't come.
        Assert.False(first.Active);
        hall.Play(1);
        Assert.True(hall.OffersRetry);
        // List 1 was loaded before, so it must appear at once and withdraw the retry, although the
        // address still leads nowhere.
        dialog.OnClick1();
        Assert.True(first.Active);
        Assert.False(hall.OffersRetry);

        AppConst.RankAddress = $"{hall.Web}/rank/";
        foreach (var (list, press) in new (int, Action)[] { (2, dialog.OnClick2), (3, dialog.OnClick3), (1, dialog.OnClick1) })
        {
            var rows = dialog.GetHolon("ScrollRect_Rank")!.GetComponent<ScrollView>()!;
            // Scrolls down before the change, so that the new list has to return to its top, where
            // Y is 1.
            rows.ToBottom();
            press();
            RankData[] ranking = [];
            // Fetches the same list for the expected values. The callback fills ranking during the
            // Play below, so it is still empty until then.
            HttpWeb.DownloadText($"{hall.Web}/rank/{list}", text => ranking = RankDialog.Read(text)!);
            hall.Play(1);
            // Gives -1 for a player who isn't in the list, which makes the expected place 0; index
            // 4 makes it 5.
            var own = Array.FindIndex(ranking, one => one.UserID == AskingHall.Me.m_dwUserID);
            // Compares everything in one text, so that a failure shows the list, the best score,
            // the place and the scroll position together.
            Assert.Equal($"list {list}: best {ranking[0].RankCount:N0}, own place {own + 1}, scrolled to 1",
                $"list {list}: best {Read(first.Find("Empty_Score/Text_Score"))}, own place {Read(dialog.GetHolon("Text_MyRank_Rank"))}, scrolled to {rows.Position.Y}");
        }
    }

    private static string Read(SceneObject? text) => text!.GetComponent<Text>()!.Value;

    /// <summary>
    /// Needs a retry that is on offer. The server answers again before the click, and afterwards
    /// both the lock and the offer must be gone.
    /// </summary>
    private static void AskAgain(AskingHall hall)
    {
        hall.Tell("normal");
        Scene.Find("Empty_Retry")!.GetBelow<Button>()!.Click();
        hall.Play(1);
        Assert.Equal((false, false), (hall.IsLocked, hall.OffersRetry));
    }

    /// <summary>Presses a button and confirms the question that follows, if there is one.</summary>
    private static void Agree(Action press)
    {
        press();
        Scene.Find("Button_ok")?.GetComponent<Button>()!.Click();
    }

    /// <summary>
    /// Goes through the dialog's own two steps: the first chooses the goods, the second sends the
    /// request for them.
    /// </summary>
    private static Action<HallPanel> Exchange(ushort goods) => dialog =>
    {
        ((ExchangeAwardDialog)dialog).ShowExchangeAwardTip(new() { wGId = goods }, countPage: true);
        ((ExchangeAwardDialog)dialog).ExchangeCoin();
    };

    private static void FoundGuild(HallPanel dialog)
    {
        ((GuildListDialog)dialog).OnClickOpenCreat();
        // The user's number gives each player a guild name of their own, as one hall meets many
        // players.
        dialog.GetUIComponent<InputField>("InputField_CreatName")!.Value = $"guild {Me.m_dwUserID}";
        ((GuildListDialog)dialog).OnClickCreat();
    }

    /// <summary>
    /// Returns a press for the given amount, so that the row can use 1 for the granted one and 99
    /// for the refused one.
    /// </summary>
    private static Action<HallPanel> PutIntoGuild(int torpedoes) => dialog =>
    {
        ((GuildDialog)dialog).OnClickOpenDeposit();
        dialog.GetUIComponent<InputField>("InputField_DepositNum")!.Value = $"{torpedoes}";
        ((GuildDialog)dialog).OnClickDeposit();
    };

    private static Action<HallPanel> Deposit(long gold) => dialog =>
    {
        // The amount must be in the field before the dialog's handler runs, because the handler
        // takes no argument.
        dialog.GetUIComponent<InputField>("InputField_InNum")!.Value = $"{gold}";
        ((BankDialog)dialog).OnClickBankOk();
    };

    /// <summary>Presses a button, if it is still there: some disappear after their request was granted.</summary>
    private static void Press(HallPanel dialog, string name) =>
        dialog.Object.GetAllBelow<Button>().FirstOrDefault(button => button.Name == name && button.Object.ActiveInHierarchy)?.Click();

    /// <param name="Name">The button that opens the dialog or the dialog's class, and words that tell it from other rows.</param>
    internal sealed record Row(string Name, Action<HallPanel> Press)
    {
        /// <summary>
        /// The enum member's name serves as the row's name, and so as the text with which Open
        /// finds the dialog.
        /// </summary>
        public Row(HallButtonClick dialog, Action<HallPanel> press)
            : this($"{dialog}", press)
        {
        }

        /// <summary>Whether the award is random.</summary>
        public bool IsChance { get; init; }

        /// <summary>
        /// Runs before the dialog is opened, to give the player what Press needs, such as a rank, a
        /// letter or a guild.
        /// </summary>
        public Action<IHall> Before { get; init; } = static _ => { };

        /// <summary>Whether the dialog closes itself, instead of offering a retry, when its data doesn't arrive.</summary>
        public bool ClosesItself { get; init; }

        /// <summary>Whether the dialog shows the prize itself, so that the pop-up opens only after the dialog has been closed.</summary>
        public bool ShowsPrize { get; init; }

        /// <summary>A press that the server refuses; by default the same press for a second time.</summary>
        public Action<HallPanel>? Refused { get; init; }
    }
}
