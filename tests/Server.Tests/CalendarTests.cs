using static Protocol.CMD_Login;
using static Protocol.CMD_User_Service;

namespace Server.Tests;

/// <summary>Awards for a day, a week or a month must reach all players when the period ends, even if they are offline.</summary>
public sealed class CalendarTests : ServerTest
{
    private const int Days = 35;

    /// <summary>A Monday, so that the test ends with the fifth week.</summary>
    private static readonly DateOnly First = new(2026, 6, 1);

    [Fact]
    public void InThirtyFiveDaysEverybodyGetsWhatWasPromised()
    {
        using var hall = Connect();
        Guest[] guests =
        [
            new("daily", Enumerable.Range(0, Days)),
            new("later", Enumerable.Range(0, Days).Where(day => day is 0 or >= 9)),
            new("never", [0]),
        ];
        foreach (var guest in guests) Register(hall, guest.Name);
        for (var day = 0; day < Days; day++)
        {
            foreach (var guest in guests.Where(guest => guest.Days.Contains(day))) Visit(hall, guest, day);
            Server.Execute("days 1");
        }
        Assert.Equal(First.AddDays(Days), Server.Today);
        foreach (var guest in guests)
        {
            var player = Server.Accounts.Find(guest.Name)!;
            var visits = guest.Days.Select(First.AddDays).ToArray();
            var weeks = visits.GroupBy(day => Diary.Start(Span.Week, day)).ToArray();
            foreach (var contest in Contest.All.Where(contest => contest.Top is not (Contest.Riches or Contest.Tycoons)))
            {
                Assert.Equal((visits.Length, weeks.Length, 1),
                    (Letters(contest.Name + "昨日"), Letters(contest.Name + "上周"), Letters(contest.Name + "上月")));
            }
            foreach (var (_, ranking, _) in Collection.Ranked) Assert.Equal(weeks.Length, Letters(ranking + "上周"));
            // Tycoons get equipment in a second letter, and the best of a season fragments of a rune.
            Assert.Equal((2 * visits.Length, weeks.Length, 2), (Letters("土豪排行昨日"), Letters("荣誉排行上周"), Letters("荣誉排行上赛季")));
            Assert.True(Letters("充值寻宝") > 0);
            Assert.Equal(player.Letters.Count, player.Letters.DistinctBy(static letter => letter.ID).Count());
            Assert.All(player.Collection.Suits, static held => Assert.Equal(0, held));

            // The weekly task takes five days of a week, and each of the first seven days brings a gift.
            Assert.Equal((visits.Length, weeks.Count(week => week.Count() >= 5), guest.Days.Count(day => day < 7)), (guest.DayTasks, guest.WeekTasks, guest.FirstGifts));

            int Letters(string title) => player.Letters.Count(letter => letter.Title.StartsWith(title));
        }
    }

    /// <summary>The server runs on the player's own computer, which is often off at midnight.</summary>
    [Fact]
    public void AWorldThatWasClosedAtMidnightSettlesWhenItOpens() => InSavedWorld(open =>
    {
        open(new DateTime(2026, 6, 1, 10, 0, 0));
        using (var hall = Connect()) Register(hall, "xiaohai");
        Server.Accounts.Find("xiaohai")!.Diary.Note(Deed.MolePoints, 1_000_000_000);
        open(new DateTime(2026, 6, 1, 11, 0, 0));
        Assert.Empty(Prizes());
        open(new DateTime(2026, 6, 20, 10, 0, 0));
        Assert.Equal(["地鼠积分6月1日第1名", "地鼠积分6月1日起一周第1名"], Prizes());
        open(new DateTime(2026, 6, 20, 11, 0, 0));
        Assert.Equal(2, Prizes().Length);

        string[] Prizes() => [.. Server.Accounts.Find("xiaohai")!.Letters.Select(letter => letter.Title).Where(title => title.EndsWith('名')).Order()];
    });

    /// <summary>That computer can also have a wrong date.</summary>
    [Fact]
    public void AClockThatWasAheadDoesNoLastingHarm() => InSavedWorld(open =>
    {
        open(new DateTime(2026, 6, 1, 10, 0, 0));
        using (var hall = Connect()) Register(hall, "xiaohai");
        open(new DateTime(2027, 7, 6, 10, 0, 0));
        Assert.Equal((true, true, false), Come());
        open(new DateTime(2026, 6, 1, 11, 0, 0));
        Assert.Equal((true, false, true), Come());
        open(new DateTime(2026, 6, 2, 10, 0, 0));
        Assert.Equal((true, true, true), Come());
        Assert.Equal(2, Presents.DayOf(Server.Accounts.Find("xiaohai")!));

        // Whether the player gets relief, can sign in, and still has the cannon that newcomers can try.
        (bool Relieved, bool SignsIn, bool Armed) Come()
        {
            using var hall = Connect();
            var player = Server.Accounts.Find(hall.Ask<CMD_MB_LogonSuccess>(192, 2, Logon("xiaohai", Password), 100).dwUserID)!;
            player.Gold = 0;
            return (hall.Ask<CMD_GP_BaseEnsureResult>(201, 261, new CMD_GP_BaseEnsureTake { dwUserID = player.UserID, szPassword = Password }, 263).bSuccessed,
                hall.Ask<CMD_GP_CheckInResult>(201, 222, new CMD_GP_CheckInDone { dwUserID = player.UserID, szLogonPass = Password }, 223).bSuccessed,
                player.Owns(Equipment.Cannon, 4));
        }
    });

    /// <summary>Runs a test that opens the same world several times, at any date.</summary>
    private void InSavedWorld(Action<Action<DateTime>> test)
    {
        var folder = Directory.CreateTempSubdirectory("calendar");
        try
        {
            test(now =>
            {
                Server.Dispose();
                Server = PracticeServer.Start(new()
                {
                    LoginPort = 0, ChatPort = 0, HttpPort = 0, Database = Path.Combine(folder.FullName, "world.db"), Clock = new SteppedClock(now), Seed = 1,
                });
            });
        }
        finally
        {
            Server.Dispose();
            folder.Delete(recursive: true);
        }
    }

    /// <summary>The player takes all awards of the day once, and gets the highest scores in all contests.</summary>
    private void Visit(TestClient hall, Guest guest, int day)
    {
        var id = hall.Ask<CMD_MB_LogonSuccess>(192, 2, Logon(guest.Name, Password), 100).dwUserID;
        var checkIn = new CMD_GP_CheckInDone { dwUserID = id, szLogonPass = Password };
        Assert.True(hall.Ask<CMD_GP_CheckInResult>(201, 222, checkIn, 223).bSuccessed);
        Assert.False(hall.Ask<CMD_GP_CheckInResult>(201, 222, checkIn, 223).bSuccessed);
        if (Claim(1)) guest.DayTasks++;
        if (Claim(23)) guest.WeekTasks++;
        if (hall.Ask<CMD_GR_GiftForDayResult>(201, 826, new CMD_GR_NewPlayGiftForDay { dwUserID = id }, 827).dwResultCode == 0) guest.FirstGifts++;

        var player = Server.Accounts.Find(id)!;
        Assert.Equal(day % 7 == 0 || !guest.Days.Contains(day - 1) ? 0 : 1, player.Collection.Suits[0]);
        player.Collection.Suits = [1, 1, 1, 1, 1];
        if (day == 0) Server.Execute($"vip {guest.Name} 9");
        foreach (var deed in Contest.All.Select(contest => contest.Deed).Concat(Collection.Ranked.Select(game => game.Deed)).Append(Deed.Glory).Distinct())
        {
            if (deed == Deed.Match) player.Diary.NoteBest(deed, 1_000_000_000);
            else player.Diary.Note(deed, 1_000_000_000);
        }

        bool Claim(ushort task) =>
            hall.Ask<CMD_GP_TaskResult>(201, 242, new CMD_GP_TaskReward { wTaskID = task, dwUserID = id, szPassword = Password }, 245).bSuccessed;
    }

    private sealed record Guest(string Name, IEnumerable<int> Days)
    {
        public int DayTasks { get; set; }
        public int WeekTasks { get; set; }
        public int FirstGifts { get; set; }
    }
}
