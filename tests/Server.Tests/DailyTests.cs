/*
 * Checks what a player can collect by the day: check-ins, tasks, relief, quiz answers, rankings,
 * lottery prizes and the award for absence. The constructor registers one player, xiaohai, and
 * xunit builds a new instance for each test case, so no test sees the deeds of another. Tests move
 * time with the console command "days" or with Server.Step, send requests through the hall or chat
 * connection, and prepare or inspect the account directly through Server.Accounts.Find. Requests
 * that a test repeats are wrapped in local functions at its end.
 */
using Protocol;
using static Protocol.CMD_GC_USER;
using static Protocol.CMD_User_Service;

namespace Server.Tests;

/// <summary>Daily gifts and awards are given once, and only when they are due.</summary>
public sealed class DailyTests : ServerTest
{
    private readonly TestClient _client;
    private readonly uint _me;
    /// <summary>
    /// The dynamic password from the logon answer opens chat connections. Hall requests carry the
    /// constant Password instead.
    /// </summary>
    private readonly string _pass;

    public DailyTests()
    {
        _client = Connect();
        var logon = Register(_client, "xiaohai");
        (_me, _pass) = (logon.dwUserID, logon.szDynamicPasswd);
    }

    public override void Dispose()
    {
        _client.Dispose();
        base.Dispose();
    }

    /// <summary>
    /// Seven fish are noted on the first date, and the three numbers are what yesterday, this week
    /// and this month must show on the second. Weeks begin on Monday: 2026-12-27 is a Sunday, so a
    /// day later yesterday and the month still show 7 but the week shows 0. 2026-11-30 is a Monday,
    /// so a day later the week keeps its 7 and the month is empty.
    /// </summary>
    [Theory]
    [InlineData("2026-12-28", "2026-12-31", 0, 7, 7)] // three days later in the same week
    [InlineData("2026-12-27", "2026-12-28", 7, 0, 7)] // from Sunday to Monday
    [InlineData("2026-11-30", "2026-12-01", 7, 7, 0)] // from one month to the next
    [InlineData("2026-10-01", "2026-12-31", 0, 0, 0)] // after a long absence
    public void ADiaryKeepsOnlyTheCurrentAndTheLastPeriod(string then, string now, long yesterday, long week, long month)
    {
        var diary = new Diary();
        diary.Turn(DateOnly.Parse(then));
        diary.Note(Deed.Fish, 7);
        diary.Take(Span.Day, "box");
        // The diary is saved and loaded between two days.
        diary = System.Text.Json.JsonSerializer.Deserialize<Diary>(System.Text.Json.JsonSerializer.Serialize(diary))!;
        Assert.True(diary.Has(Span.Day, "box"));
        diary.Turn(DateOnly.Parse(now));
        Assert.Equal($"yesterday {yesterday}, this week {week}, this month {month}, ever 7",
            $"yesterday {diary.CountBefore(Deed.Fish, Span.Day)}, this week {diary.Count(Deed.Fish, Span.Week)}, this month {diary.Count(Deed.Fish, Span.Month)}, ever {diary.Count(Deed.Fish, Span.Ever)}");
        // Today's count and the mark on the box belong to the day that has passed, so both must be
        // gone after the second Turn.
        Assert.Equal((0, false), (diary.Count(Deed.Fish), diary.Has(Span.Day, "box")));
    }

    [Fact]
    public void OneCheckInADayFillsTheCalendar()
    {
        Assert.Equal((true, 1), CheckIn());
        // A second request on the same day is refused and leaves the series at 1. After "days 1"
        // the next one is accepted and raises it to 2.
        Assert.Equal((false, 1), CheckIn());
        Server.Execute("days 1");
        _client.Ask<CMD_Login.CMD_MB_LogonSuccess>(192, 2, Logon("xiaohai", Password), 100);
        Assert.Equal((true, 2), CheckIn());

        (bool, int) CheckIn()
        {
            var result = _client.Ask<CMD_GP_CheckInResult>(201, 222, new CMD_GP_CheckInDone { dwUserID = _me, szLogonPass = Password }, 223);
            return (result.bSuccessed, result.wSeriesDate);
        }
    }

    [Fact]
    public void TasksPayOnceWhenTheyAreDoneAndTheirPointsOpenBoxes()
    {
        Assert.Equal((false, 1), (Claim(8).bSuccessed, Open(2)));
        Server.Execute("stay xiaohai 20");
        var award = Claim(8);
        Assert.True(award.bSuccessed);
        Assert.Equal("20 of goods 19", $"{award.lAwardCount} of goods {award.lAwardType}");
        Assert.False(Claim(8).bSuccessed);
        // The award of task 8 alone isn't enough for box 2. The check-in below finishes task 1,
        // and the box opens once that award has been claimed too.
        Assert.Equal(1, Open(2));
        _client.Ask<CMD_GP_CheckInResult>(201, 222, new CMD_GP_CheckInDone { dwUserID = _me, szLogonPass = Password }, 223);
        Assert.True(Claim(1).bSuccessed);
        // The calls in the string run from left to right, so the first Open takes the box and the
        // second finds it taken. Result code 0 means opened, and 1 means refused.
        Assert.Equal("opened 0, again 1, unknown 1", $"opened {Open(2)}, again {Open(2)}, unknown {Open(999)}");

        CMD_GP_TaskResult Claim(ushort task) =>
            _client.Ask<CMD_GP_TaskResult>(201, 242, new CMD_GP_TaskReward { wTaskID = task, dwUserID = _me, szPassword = Password }, 245);
        int Open(ushort box) =>
            _client.Ask<CMD_GP_LivelyAwardResult>(201, 828, new CMD_GR_GetLivelyAward { dwUserID = _me, wLivelyIndex = box }, 829).nResultCode;
    }

    /// <summary>The client adds what the answer names, so the server has to add the same.</summary>
    [Fact]
    public void EveryTaskPaysWhatItPromises()
    {
        var player = Server.Accounts.Find(_me)!;
        Server.Execute("vip xiaohai 6");
        player.Level = 10;
        // Together with the vip level and Level 10, 10,000 of every deed is meant to finish all
        // the tasks in the loop below, so that each claim is paid.
        foreach (var deed in Enum.GetValues<Deed>()) player.Diary.Note(deed, 10_000);
        foreach (var task in Errand.All.Where(static task => !task.IsDaily))
        {
            // What the player holds is read again before each claim, as several tasks may pay the
            // same goods. The task's text stands in both strings so that a failure names the task.
            var before = Held(task.Award);
            _client.Ask<CMD_GP_TaskResult>(201, 242, new CMD_GP_TaskReward { wTaskID = task.ID, dwUserID = _me, szPassword = Password }, 245);
            Assert.Equal($"{task.Text}: {before + task.Count}", $"{task.Text}: {Held(task.Award)}");
        }

        long Held(int goods) => goods switch
        {
            Goods.Gold.ID => player.Gold,
            Goods.Diamond.ID => player.Diamonds,
            _ => player.Bag.GetValueOrDefault(Item.OfGoods(goods)!.ID),
        };
    }

    /// <summary>The client's list isn't read again when an award is taken, so this must not change the progress of other tasks.</summary>
    [Fact]
    public void ADailyTaskCountsFromWhenItIsDone()
    {
        Server.Execute("stay xiaohai 20");
        Assert.Equal([1, 1], Counts());
        _client.Ask<CMD_GP_TaskResult>(201, 242, new CMD_GP_TaskReward { wTaskID = 8, dwUserID = _me, szPassword = Password }, 245);
        Assert.Equal([1, 1], Counts());

        // Finds the tasks that count finished daily tasks by a phrase in their text. The expected
        // [1, 1] also requires that there are exactly two of them.
        long[] Counts() => [.. Errand.All.Where(static task => task.Text.Contains("个每日任务")).Select(task => task.Progress(Server.Accounts.Find(_me)!))];
    }

    /// <summary>The client's daily page can only show activity points as awards.</summary>
    [Fact]
    public void EveryTaskStandsWhereItsAwardIsShownAndOnlyWhereItCanBeDone()
    {
        // ToArray fixes the list as it is without a vip level. A lazy sequence could be evaluated
        // again after the vip command, and the comparison with two more tasks would then fail.
        var tasks = Errand.Of(Server.Accounts.Find(_me)!).ToArray();
        // Comparing the two conditions works both ways: activity points appear on page 1 only, and
        // page 1 holds nothing else.
        Assert.All(tasks, task => Assert.Equal(task.Award == Errand.ActivityPoints, task.Page == 1));
        Assert.DoesNotContain(tasks, task => task.Text.Contains("地鼠"));
        Server.Execute("vip xiaohai 1");
        Assert.Equal(tasks.Length + 2, Errand.Of(Server.Accounts.Find(_me)!).Count());
    }

    [Fact]
    public void WhoseGoldLiesInTheBankIsToldSoWhenHeAsksForRelief()
    {
        var player = Server.Accounts.Find(_me)!;
        (player.Gold, player.Bank) = (0, 5_000);
        // No gold is at hand, but 5,000 lie in the bank, and the refusal must name the bank (银行)
        // as the reason.
        Assert.Contains("银行", HallService.ReliefRefusal(player, HallService.Poor));
    }

    [Fact]
    public void ReliefIsForThePoorThreeTimesADay()
    {
        Assert.False(Take().bSuccessed);
        for (var times = 0; times < 3; times++)
        {
            // A new player has 500,000 gold, so the first round takes all of it. Later rounds take
            // the 2,000 of the relief before, which leaves 0 again.
            Server.Execute($"give xiaohai 1 {(times == 0 ? -500_000 : -2_000)}");
            if (times > 0) Assert.Contains("稍后", Take().szNotifyContent);
            // From the second relief on, a request that comes too early is told to wait (稍后).
            // Stepping by the dwLostTime that the server reports ends the wait.
            Server.Step(Terms().dwLostTime);
            var relief = Take();
            Assert.Equal((true, 2_000), (relief.bSuccessed, relief.lGameScore));
        }
        Server.Execute("give xiaohai 1 -2000");
        Assert.Contains("明天", Take().szNotifyContent);
        Server.Execute("days 1");
        Assert.Equal(3, Terms().cbTakeTimes);

        CMD_GP_BaseEnsureParamter Terms() => _client.Ask<CMD_GP_BaseEnsureParamter>(201, 260, new CMD_GP_LoadBaseEnsure { dwUserID = _me }, 262);

        CMD_GP_BaseEnsureResult Take() =>
            _client.Ask<CMD_GP_BaseEnsureResult>(201, 261, new CMD_GP_BaseEnsureTake { dwUserID = _me, szPassword = Password }, 263);
    }

    /// <summary>A new day must also reach players who don't log on again.</summary>
    [Fact]
    public void AskingForTheWalletReportsANewDay()
    {
        Assert.Equal(0u, _client.Ask<CMD_GR_GiftForDayResult>(201, 826, new CMD_GR_NewPlayGiftForDay { dwUserID = _me }, 827).dwResultCode);
        Server.Execute("days 1");
        // No logon happens after "days 1", so this request itself has to notice the new day. The
        // answer expected here is 497, with the state of the gifts.
        var week = _client.Ask<CMD_GP_NewPlayGiftForDay>(201, 450, new CMD_GP_QueryUserGold { dwUserID = _me, szPassword = Password }, 497);
        Assert.Equal("day 2, first gift taken True, second taken False",
            $"day {week.wDayID}, first gift taken {week.bGiveGiftForDay[0]}, second taken {week.bGiveGiftForDay[1]}");
        Assert.Equal(2, _client.Ask<CMD_GR_GiftForDayResult>(201, 826, new CMD_GR_NewPlayGiftForDay { dwUserID = _me }, 827).wDayID);
    }

    /// <summary>Announcements have a minimum distance. If no player wins for a while, a rival's catch is announced.</summary>
    [Fact]
    public void WinsAreAnnouncedTwentySecondsApartOrMore()
    {
        using var chat = ConnectToChat(_me, _pass);
        Server.Step(30);
        // Four levels are gained in quick succession, but only the first is heard. The next
        // message is of type 1 and not about levels 2 to 4, so news that comes too soon is dropped
        // and not queued.
        for (var level = 1; level < 5; level++) Server.Execute($"vip xiaohai {level}");
        Assert.Equal((Type: 11, Noble: 1), Heard());
        var quiet = Server.World.Age;
        Assert.Equal(1, Heard().Type);
        Assert.InRange((Server.World.Age - quiet).TotalSeconds, 20, 60);

        (int Type, int Noble) Heard()
        {
            var news = chat.Expect<CMD_CM_SYSTEM.tagMessageEcho>(3, 501);
            return (news.cbMessageType, news.wMemberOrder);
        }
    }

    [Fact]
    public void OnlyTheFirstAnswerToAQuestionCounts()
    {
        using var chat = ConnectToChat(_me, _pass);
        Server.Execute("quiz");
        var question = chat.Expect<tagActivityAnswer>(3, 502);
        // Choices are counted from 1 in the answer, hence the + 1. The test relies on "quiz"
        // asking the question whose right choice is 鲸鲨.
        var right = (byte)(Array.IndexOf(question.szChoice, "鲸鲨") + 1);
        var won = Answer();
        Assert.Equal((0, 1), (won.lErrorCode, won.wGoodsCount));
        // The same right answer is sent again, so only the repetition can be the reason for the
        // error.
        Assert.NotEqual(0, Answer().lErrorCode);

        CMD_GS_UserAnswerResult Answer() =>
            chat.Ask<CMD_GS_UserAnswerResult>(3, 503, new CMD_GC_UserAnswer { wAnswerIndex = (ushort)question.wIndex, wUserIndex = right }, 504);
    }

    [Fact]
    public void RichPlayersAreRankedAmongTheRivals()
    {
        Server.Execute("give xiaohai 1 2000000000");
        var list = _client.Ask<tagTopCatchInfo>(201, 810, new CMD_GP_TopCatchFishScore { dwUserID = _me, cbTopType = 8 }, 811).UserCatchFishTops!;
        Assert.Equal("own place 1, first xiaohai, of 30", $"own place {list.wMyTopNum[0, 0]}, first {list.TopCatchFishItem[0, 0].szNickName}, of {list.cbItemCpunt[0, 0]}");
        Assert.True(list.TopCatchFishItem[0, 1].lCatchFish >= list.TopCatchFishItem[0, 2].lCatchFish);
    }

    [Fact]
    public void YesterdaysWinnersGetTheirPrizeByLetter()
    {
        var player = Server.Accounts.Find(_me)!;
        player.Diary.Note(Deed.SuperFish, 1_000_000_000);
        Server.Execute("days 1");
        Server.Execute("days 1");
        // The first "days 1" turns the catch into yesterday's result and brings the letter. Single
        // also proves that the second one brings no further letter with this title.
        Assert.Equal(50_000, Assert.Single(player.Letters, letter => letter.Title == "超级鱼积分赛昨日第1名").Gifts[0].Count);
    }

    [Fact]
    public void NumbersOfTheRechargeLotteryPayAtMidnightAlsoWhoNeverLooksAtThem()
    {
        var player = Server.Accounts.Find(_me)!;
        Server.Execute("vip xiaohai 9");
        Assert.Empty(Prizes());
        Server.Execute("days 1");
        // Prizes copies the letters into an array, so this result stays as it is while the next
        // day passes and can be compared with the later list.
        var prizes = Prizes();
        Assert.NotEmpty(prizes);
        Server.Execute("days 1");
        Assert.Equal(prizes, Prizes());

        Letter[] Prizes() => [.. player.Letters.Where(letter => letter.Title.StartsWith("充值寻宝"))];
    }

    [Fact]
    public void AnAbsenceOfTwoHoursIsRewardedOnce()
    {
        var player = Server.Accounts.Find(_me)!;
        player.Diary.Return(player.Diary.Seen.AddMinutes(119));
        Assert.Contains("2小时", Ask<CMD_GP_OperateFailure>(501).szDescribeString);
        // This return is only one minute after Seen, so the 119 minutes from before must still
        // count: 119 + 1 makes the two hours.
        player.Diary.Return(player.Diary.Seen.AddMinutes(1));
        var award = Ask<CMD_GP_OffLineAwardResult>(825);
        // The first number is the gold after the award: 500,000 from the start and 5,000 for the
        // absence.
        Assert.Equal((505_000, 5_000), (award.lScore, award.AwardScore));
        Ask<CMD_GP_OperateFailure>(501);

        // One request has two possible answers, 825 with the award or 501 with a refusal, so the
        // caller names the one it expects.
        T Ask<T>(int answer) where T : Protocol.Record, new() => _client.Ask<T>(201, 824, new CMD_GP_QueryOffLineAward { dwUserID = _me }, answer);
    }
}
