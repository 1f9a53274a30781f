/*
 * Plays whole rounds against a game server to check that the gold of a catch is shown in the right
 * amount and at the right time. Tests sit down at a table, order fish and catches through server
 * commands, and then compare three values: the account on the server, the coin number in the
 * seat's data, and the label that the player reads, which Purse returns. The label follows later,
 * while coins fly or a show runs. Other tests fix the order in which wheels, gods, pigs, dialogs
 * and new levels give way to one another, using scripts whose pauses and time limits are part of
 * what is checked.
 */
using Client.Fishing.GameFishRedPackage;
using Client.Hall;
using Engine;
using Server;
using static Protocol.CMD_FishRedPacketServer;

namespace ClientTests.Room;

/// <summary>Whatever fish is caught, the player reads what it pays, and has it when the coins have arrived.</summary>
public sealed class CatchPayTests : IDisposable
{
    /// <summary>The stake of a catch that the console orders.</summary>
    private const int Stake = 1000;

    /// <summary>
    /// Each test has its own game, so gold, level and announcements start afresh.
    /// </summary>
    private readonly SteppedGame _game = new(habits: Habits.Quiet);

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData("Button_HallClassic", 2, 47)]
    [InlineData("Button_HallFish3DNormal", 7, 31)]
    public void EachCatchShowsWhatItPays(string way, int level, int lastKind)
    {
        _game.LogOn();
        _game.Sit(way, level);
        var me = _game.Server.Accounts.Find(HallDataMgr.Instance.m_accountData.m_dwUserID)!;
        var seat = SeatManager.Instance!.GetMySelfSeat()!.Object;
        // All kinds are caught at one table in a single sitting, so the gold adds up from kind to
        // kind.
        for (var kind = 0; kind <= lastKind; kind++)
        {
            // Who presses nothing for minutes has to leave.
            if (kind % 10 == 0) _game.Play("click Button_FishBtnsArrow", "pause 0.5");
            _game.Server.Execute($"fish {kind}");
            _game.Pass(2.5);
            _game.Server.Execute($"catch {kind}");
            var shown = new HashSet<string>();
            // The amount is visible only for a while, so texts are gathered in 15 looks, 0.4
            // seconds apart. The 6 seconds also give the coins time to reach the seat.
            for (var moment = 0; moment < 15; moment++)
            {
                _game.Pass(0.4);
                shown.UnionWith(Scene.RootObjects.SelectMany(static root => root.GetAllBelow<Text>()).Select(static text => text.Value.TrimStart('+')));
            }
            // The pay is the factor of the kind times the stake, so a factor of 5 would pay 5000.
            // Level 7 counts as deep and level 2 does not, which can change the factor.
            var pays = Species.Of(kind, deep: level > 5).Worth * Stake;
            Assert.True(shown.Contains($"{pays}"), $"nothing shows that fish {kind} pays {pays}");
            // The label must agree with the server's account, not just with the client's own sum.
            Assert.Equal($"{me.Gold}", Look.Read(seat, "Text_SeatCoin$3"));
        }
    }

    /// <summary>The coins of a catch are on their way while its torpedo is already added.</summary>
    [Theory]
    [InlineData("Button_HallClassic", 2)]
    [InlineData("Button_HallFish3DNormal", 7)]
    public void ACatchWithAPresentTakesNothingAway(string way, int level)
    {
        var seat = SitDown(way, level);
        var balance = seat.m_SeatData.m_nCoinNum;
        _game.Play("server fish 12", "pause 2.5");
        // The catch needs the id of a fish that really swims at this table, so it is looked up by
        // its kind.
        var fish = FishManager.Instance!.m_dicFishItem.First(static one => one.Value.m_fFishData!.m_nFishKind == 12).Key;
        // The message goes straight to the fish manager, because it has to carry a present along
        // with the 5000 coins. Its last field is the player's new balance and not the gain.
        FishManager.Instance.ReciveFishDead(new CMD_S_CatchFish
        {
            table_id = Me.m_wTableID, chair_id = Me.m_wChairID, fish_id = fish, fish_kind = 12, fish_score = 5000, nGoodID = 4, nPropertyCount = 1,
            i64UserFishScore = balance + 5000,
        });
        // Forty looks, 0.1 seconds apart, cover the four seconds in which the label moves.
        var shown = new List<long>();
        for (var moment = 0; moment < 40; moment++)
        {
            shown.Add(Purse(seat));
            _game.Pass(0.1);
        }
        // A list equal to its sorted self never falls, so the label doesn't drop for a moment and
        // recover.
        Assert.Equal(shown.Order(), shown);
        // The first look still shows the old balance, as the coins haven't landed yet.
        Assert.Equal((balance, balance + 5000), (shown[0], shown[^1]));
    }

    [Fact]
    public void AWinIsCountedUnderSteadyFire()
    {
        var seat = SitDown("Button_HallClassic", 2);
        // The win is large beside the shots: ten shots of 100 leave 99,000 of it. The label has to
        // count up to that within the second that the loop takes, though the target moves with
        // each shot.
        seat.m_SeatData.m_nCoinNum += 100_000;
        for (var shot = 0; shot < 10; shot++)
        {
            seat.m_SeatData.m_nCoinNum -= 100;
            seat.UpdateCannonInfor();
            _game.Pass(0.1);
        }
        Assert.Equal(seat.m_SeatData.m_nCoinNum, Purse(seat));
    }

    /// <summary>The pig comes some seconds after the catch that breaks it.</summary>
    [Fact]
    public void ThePigBringsItsGoldToTheSeat()
    {
        var seat = SitDown("Button_HallFish3DNormal", 7);
        var balance = Purse(seat);
        _game.Play("server fish 12", "pause 2.5", "server pig", "server catch 12", "wait Effect_Pig 10", "pause 1");
        // Both are read at the same moment: the seat's data already holds the pig's gold, while
        // the label shows the catch alone.
        var (shown, won) = (Purse(seat), seat.m_SeatData.m_nCoinNum);
        Assert.Equal(balance + (Species.Of(12, deep: true).Worth * Stake), shown);
        Assert.True(won > shown, $"the pig brings nothing: {won}");
        _game.Pass(5);
        // Five seconds later the label has caught up with the data.
        Assert.Equal(won, Purse(seat));
    }

    [Theory]
    [InlineData(93, "Empty_Boss93DeadEffect")]
    [InlineData(66, "Fish_Random")]
    [InlineData(70, "Empty_TurnFish")]
    public void ThePigWaitsForWhatCoversTheSea(int kind, string show)
    {
        SitDown("Button_HallFish3DNormal", 7);
        _game.Play("server pig", $"server fish {kind}", "pause 3", $"server catch {kind}", $"wait {show} 3");
        // The condition is tested over and over while the game runs, so a pig that shows up at any
        // such moment before the end of the cover fails the test.
        _game.PlayUntil(() =>
        {
            var isOver = Look.Find(show) == null;
            Assert.True(isOver || Look.Find("Effect_Pig") == null, "the pig breaks open behind it");
            return isOver;
        }, $"the end of {show}");
        // The pig was held back and not dropped, so it has to follow soon after.
        _game.Play("wait Effect_Pig 2.5");
    }

    [Fact]
    public void APressWhileAGodCoversTheRoomDoesNotFire()
    {
        var seat = SitDown("Button_HallFish3DNormal", 7);
        _game.Play("server fish 89", "pause 3", "server catch 89", "wait Empty_Boss89DeadEffect 3", "pause 1");
        // A shot costs coins, so an unchanged balance shows that the tap fired nothing.
        var balance = seat.m_SeatData.m_nCoinNum;
        _game.Play("tap 568 320 5", "pause 1");
        Assert.Equal(balance, seat.m_SeatData.m_nCoinNum);
    }

    /// <summary>With automatic fire, fish are caught behind an open dialog.</summary>
    [Fact]
    public void TheWinsOfTwoWheelsAreShownTogetherAfterADialogAndAGodThatCoverThem()
    {
        var seat = SitDown("Button_HallFish3DNormal", 6);
        var balance = seat.m_SeatData.m_nCoinNum;
        // Both wheels run to their end behind the open dialog. Their result, Empty_TurnFishEffect,
        // must stay away each time.
        _game.Play("server fish 70", "pause 3", "click Button_FishBtnsArrow", "pause 0.5", "click Button_FishBtnsBaike", "pause 1",
            "server catch 70", "wait Empty_TurnFish 3", "gone Empty_TurnFish 12", "server fish 70", "pause 3", "gone Empty_TurnFishEffect 0",
            "server catch 70", "wait Empty_TurnFish 3", "gone Empty_TurnFish 12", "pause 3", "gone Empty_TurnFishEffect 0");
        // Taken before fish 89 is caught, since its pay doesn't belong to the sum that the wheels
        // announce.
        var won = seat.m_SeatData.m_nCoinNum - balance;
        // Clearing the dialog isn't enough, because the god still covers the sea. As soon as its
        // effect is gone, a single display shows the sum of both wheels.
        _game.Play("server fish 89", "pause 3", "server catch 89", "wait Empty_Boss89DeadEffect 3", "clear VariableDialog/Empty_PopDialogManager", "pause 3", "gone Empty_TurnFishEffect 0",
            "gone Empty_Boss89DeadEffect 14", "wait Empty_TurnFishEffect 0.2", $"expect Empty_TurnFishEffect/Text {won}", "gone Empty_TurnFishEffect 1.7");
    }

    [Fact]
    public void AGreatWinIsHiddenWhileTheWheelsWinIsShown()
    {
        SitDown("Button_HallFish3DNormal", 7);
        // The great win of fish 25 is on screen first, gives way once the wheel's result appears,
        // and is back within 0.1 seconds after that result has gone.
        _game.Play("server fish 70", "server fish 25", "pause 3", "server catch 70", "wait Empty_TurnFish 3", "click ActionBtn", "pause 2.5",
            "server catch 25", "wait Big_Fish 1", "wait Empty_TurnFishEffect 3", "gone Big_Fish 0.1", "gone Empty_TurnFishEffect 1.5", "wait Big_Fish 0.1");
    }

    [Fact]
    public void ANewLevelDoesNotCoverTheWheel()
    {
        SitDown("Button_HallFish3DNormal", 7);
        // The level is ordered together with the catch. It must be absent during the wheel and
        // still 1.2 seconds after its end, and come within the next two seconds.
        _game.Play("server fish 70", "pause 3", "server catch 70", "server level", "wait Empty_TurnFish 3", "pause 3", "gone Empty_PopLevelUp 0",
            "gone Empty_TurnFish 12", "pause 1.2", "gone Empty_PopLevelUp 0", "wait Empty_PopLevelUp 2");
    }

    [Fact]
    public void ALevelThatMadeRoomForTheWheelComesBeforeTheNextOne()
    {
        SitDown("Button_HallFish3DNormal", 7);
        // The wheel pushes away level 2, which is already on screen, and level 3 arrives
        // meanwhile. Afterwards 2 returns before 3, and the last pause shows that neither comes
        // once more.
        _game.Play("server fish 70", "pause 3", "server level", "wait Empty_PopLevelUp 3", "server catch 70", "pause 0.7", "server level", "wait Empty_TurnFish 3",
            "gone Empty_TurnFish 12", "wait Empty_PopLevelUp 5", "expect Empty_PopLevelUp/level 2", "gone Empty_PopLevelUp 9",
            "wait Empty_PopLevelUp 3", "expect Empty_PopLevelUp/level 3", "gone Empty_PopLevelUp 9", "pause 3", "gone Empty_PopLevelUp 0");
    }

    [Fact]
    public void ALevelThatThePlayerHasClosedDoesNotComeBackAfterTheWheel()
    {
        SitDown("Button_HallFish3DNormal", 7);
        // The catch follows the press by just 0.1 seconds, so the wheel starts when the level has
        // barely been dismissed.
        _game.Play("server fish 70", "pause 3", "server level", "wait Empty_PopLevelUp 3", "pause 1", "click Empty_PopLevelUp/Button", "pause 0.1",
            "server catch 70", "wait Empty_TurnFish 3", "gone Empty_TurnFish 12", "pause 4", "gone Empty_PopLevelUp 0");
    }

    /// <summary>A player who reads for a while can win more than one.</summary>
    [Fact]
    public void PigsThatWaitedForADialogBreakOpenOneAfterTheOther()
    {
        SitDown("Button_HallFish3DNormal", 7);
        _game.Play("server fish 12", "server fish 14", "pause 2.5", "click Button_FishBtnsArrow", "pause 0.5", "click Button_FishBtnsBaike", "pause 1",
            "server pig", "server catch 12", "server pig", "server catch 14", "pause 10", "gone Effect_Pig 0", "clear VariableDialog/Empty_PopDialogManager",
            "wait Effect_Pig 1");
        var first = Look.Find("Effect_Pig");
        _game.Pass(2);
        // The same object two seconds later means that the second pig has neither replaced the
        // first nor restarted it.
        Assert.Same(first, Look.Find("Effect_Pig"));
        _game.Play("gone Effect_Pig 4", "wait Effect_Pig 1");
    }

    [Fact]
    public void ABonusGameCanBePlayedWhileADialogIsOpen()
    {
        SitDown("Button_HallClassic", 2);
        _game.Play("server fish 48", "pause 3", "click Button_FishBtnsArrow", "pause 0.5", "click Button_FishBtnsBaike", "pause 1", "server catch 48",
            "wait Empty_FishBox 3", "pause 1", "click Card0", "pause 0.6");
        // The dialog stays open throughout, so a coin text other than x0 shows that the card took
        // the click and paid.
        Assert.NotEqual("x0", Look.Read("Empty_FishFB_Coin"));
    }

    [Fact]
    public void ANewLevelIsShownAfterThePig()
    {
        SitDown("Button_HallFish3DNormal", 7);
        // Here the pig is first and the level has to wait for it.
        _game.Play("server pig", "server fish 31", "pause 3", "server catch 31", "server level", "wait Effect_Pig 6", "gone Empty_PopLevelUp 0", "gone Effect_Pig 5",
            "wait Empty_PopLevelUp 2");
        // Now the other way round: the level is on screen when the pig is won, and the pig waits
        // until it has gone. The level of the first half must disappear beforehand, or it could be
        // mistaken for the new one.
        _game.Play("server pig", "server fish 31", "pause 3", "gone Empty_PopLevelUp 9", "server level", "wait Empty_PopLevelUp 2", "server catch 31", "gone Empty_PopLevelUp 9",
            "wait Effect_Pig 1");
    }

    /// <summary>News of the catch would reveal the number while it is still rolling.</summary>
    [Fact]
    public void ARandomFishIsAnnouncedAfterItsRoll()
    {
        SitDown("Button_HallFish3DNormal", 6);
        var me = _game.Server.Accounts.Find(HallDataMgr.Instance.m_accountData.m_dwUserID)!;
        string[] told = [];
        // The factor isn't known in advance, so it is worked out from the gold that the server
        // added: 150,000 more would be a factor of 150.
        var worth = 0L;
        // Only great rolls are announced.
        for (var catches = 0; told.Length == 0 && catches < 12; catches++)
        {
            // Read anew in each round, so that the difference holds one catch alone.
            var before = me.Gold;
            _game.Play("click Button_FishBtnsArrow", "server fish 66", "pause 3", "server catch 66", "wait Fish_Random 3", "pause 5");
            // The number is still rolling here. Earlier rounds left no news either, or the loop
            // would have ended.
            Assert.Empty(News());
            _game.Play("gone Fish_Random 15", "pause 1");
            (told, worth) = (News(), (me.Gold - before) / Stake);
        }
        // Exactly one announcement is allowed. Twelve rounds without a great roll fail here as
        // well.
        Assert.Contains($"捕获<color=yellow>{worth}</color>倍", Assert.Single(told));

        // The record can hold news of others, so it is narrowed down to texts with the player's
        // name.
        string[] News() => [.. Client.Ui.GlobalTip.Instance!.MsgRecord.Where(text => text.Contains(me.NickName))];
    }

    /// <summary>There is a pause between announcements, but players wait for that of their boss.</summary>
    [Fact]
    public void ABossIsAnnouncedEvenRightAfterOtherNews()
    {
        SitDown("Button_HallClassic", 2);
        // The second catch comes ten seconds after the first, and both have to be in the record
        // six seconds later.
        _game.Play("server fish 34", "server fish 23", "pause 3", "server catch 34", "pause 10", "server catch 23", "pause 6");
        var told = Client.Ui.GlobalTip.Instance!.MsgRecord.FindAll(static text => text.Contains(HallDataMgr.Instance.m_accountData.m_pNickName));
        Assert.Equal(2, told.Count);
    }

    [Fact]
    public void AGodBringsItsGoldAfterItsShow()
    {
        var seat = SitDown("Button_HallFish3DNormal", 7);
        var balance = Purse(seat);
        _game.Play("server fish 86", "pause 2.5", "server catch 86", "wait Empty_Boss86DeadEffect 5", "pause 4");
        // Four seconds into the show the label must not give the pay away.
        Assert.Equal(balance, Purse(seat));
        _game.Play("gone Empty_Boss86DeadEffect 5", "pause 1");
        Assert.Equal(balance + (Species.Of(86, deep: true).Worth * Stake), Purse(seat));
    }

    [Fact]
    public void ABossWhoMakesRoomForAGodPaysAtOnce()
    {
        _game.LogOn();
        _game.Play("click Button_HallDaoDan", "wait Empty_SeatManager 20", "gone loading_canvas", "pause 2", "server fish 39", "pause 6");
        var seat = SeatManager.Instance!.GetMySelfSeat()!;
        var balance = Purse(seat);
        _game.Play("server catch 39", "pause 3", "click Button_CallSeaFishBoss", "pause 1");
        // Fish 39 was caught more than three seconds ago, but its show still holds the gold back.
        Assert.Equal(balance, Purse(seat));
        _game.Play("click Boss_77/Button_Call", "pause 6");
        // Calling the god cuts that show short. The gold it held back must reach the label rather
        // than vanish with it.
        Assert.Equal(balance + (Species.Of(39, deep: false).Worth * Stake), Purse(seat));
    }

    /// <summary>Only one boss at a time dies in the middle of the screen.</summary>
    [Fact]
    public void ABossWhoMakesRoomForAnotherStillShowsItsGold()
    {
        _game.LogOn();
        _game.Play("click Button_HallDaoDan", "wait Empty_SeatManager 20", "gone loading_canvas", "pause 2", "server fish 39", "server fish 37", "pause 6",
            "server catch 39", "pause 3");
        var gold = $"+{Species.Of(39, deep: false).Worth * Stake}";
        // The amount must not be on screen yet, or finding it below would prove nothing.
        Assert.DoesNotContain(gold, Texts());
        // The second catch goes to the next chair, from 3 back to 0, so another player's boss
        // takes the middle of the screen.
        _game.Play($"server catch 37 {(SeatManager.Instance!.GetMySelfSeat()!.m_SeatData.m_nChairId + 1) % 4}", "pause 0.5");
        Assert.Contains(gold, Texts());

        static string[] Texts() =>
            [.. from root in Scene.RootObjects from text in root.GetAllBelow<Text>() where text.Object.ActiveInHierarchy select text.Value];
    }

    /// <summary>The light of a god's wheel stops at the factor that is paid.</summary>
    [Fact]
    public void TheLightOfTheWheelShowsTheFactorThatWasDrawn()
    {
        _game.LogOn();
        _game.Play("click Button_HallDaoDan", "wait Empty_SeatManager 20", "gone loading_canvas", "pause 2", "click Button_CallSeaFishBoss", "pause 1",
            "click Boss_77/Button_Call", "pause 6", "server catch 77");
        var light = 0;
        // No lit object gives 0, which keeps the game running; otherwise light is the number from
        // 1 to 6.
        _game.PlayUntil(() => (light = Enumerable.Range(1, 6).FirstOrDefault(static i => Look.Find($"fx_xuanzhong_{i}") is { ActiveInHierarchy: true })) > 0, "the light");
        // Lights are counted from 1 and the factors from 0, so light 3 stands at Text_Mul_2.
        var factor = Look.Read($"Text_Mul_{light - 1}");
        _game.Pass(1.5);
        Assert.Equal(factor, Look.Read("Text_Mul"));
    }

    [Fact]
    public void AutomaticFireRestsWhileAGodsWheelsCoverTheSea()
    {
        _game.LogOn();
        _game.Play("click Button_HallDaoDan", "wait Empty_SeatManager 20", "gone loading_canvas", "pause 2", "click Button_CallSeaFishBoss", "pause 1",
            "click Boss_77/Button_Call", "pause 6", "click Btn_auto$2", "pause 1", "server catch 77", "pause 1");
        var seat = SeatManager.Instance!.GetMySelfSeat()!;
        var balance = Purse(seat);
        _game.Pass(8);
        // With automatic fire on, a shot in these eight seconds would have lowered the label.
        Assert.Equal(balance, Purse(seat));
        _game.Pass(12);
        // By now the wheels are over. The score is read again, because their win has changed it,
        // and two seconds of renewed fire must move it.
        balance = Me.m_UserScore;
        _game.Pass(2);
        Assert.NotEqual(balance, Me.m_UserScore);
    }

    [Fact]
    public void ANewLevelIsShownAfterTheCatchThatBringsIt()
    {
        SitDown("Button_HallClassic", 2);
        // Two seconds after the catch the level is still held back, and it has to appear within
        // two more.
        _game.Play("server fish 12", "pause 2.5", "server catch 12", "pause 0.2", "server level", "pause 1.8", "gone Empty_PopLevelUp 0", "wait Empty_PopLevelUp 2");
    }

    [Fact]
    public void ANewLevelWaitsForTheWheelOfAGod()
    {
        _game.LogOn();
        // The level is ordered right after the catch, must be absent ten seconds later, and then
        // has four seconds to come.
        _game.Play("click Button_HallDaoDan", "wait Empty_SeatManager 20", "gone loading_canvas", "pause 2", "click Button_CallSeaFishBoss", "pause 1",
            "click Boss_77/Button_Call", "pause 6", "server catch 77", "server level", "pause 10", "gone Empty_PopLevelUp 0", "wait Empty_PopLevelUp 4");
    }

    private static CAccountData Me => HallDataMgr.Instance.m_accountData;

    /// <summary>
    /// Reads what the player sees and not the seat's data, which can be ahead of it. A label
    /// without a plain number makes the parse throw and fails the test.
    /// </summary>
    private static long Purse(SeatItem seat) => long.Parse(Look.Read(seat.Object, "Text_SeatCoin$3"));

    /// <summary>
    /// The instance of the seat manager belongs to the table, so the seat is fetched after sitting
    /// down. Tests in the room of Button_HallDaoDan don't use this and click their way in.
    /// </summary>
    private SeatItem SitDown(string way, int level)
    {
        _game.LogOn();
        _game.Sit(way, level);
        return SeatManager.Instance!.GetMySelfSeat()!;
    }
}
