namespace Server;

/// <summary>Who is the best: all who ever played here, among the rivals.</summary>
public sealed class Rankings(PracticeServer server)
{
    /// <summary>What somebody average achieves in a day.</summary>
    private static readonly Dictionary<Deed, long> s_usual = new()
    {
        [Deed.Catches] = 900_000,
        [Deed.TorpedoPoints] = 60,
        [Deed.Match] = 60_000,
        [Deed.SuperFish] = 400_000,
        [Deed.MolePoints] = 150_000,
        [Deed.PiranhaPoints] = 250_000,
        [Deed.Payments] = 260,
        [Deed.Glory] = 120,
        [Deed.Flowers] = 600,
        [Deed.Boxes] = 850,
        [Deed.Gems] = 1_100,
        [Deed.Dice] = 1_400,
    };

    /// <param name="before">Of the last day, week or month in place of this one.</param>
    public List<Ranked> Of(Deed deed, Span span, bool before = false)
    {
        var start = Diary.Start(span, server.Today);
        return before
            ? Sort(RivalsIn(deed, Diary.Start(span, start.AddDays(-1)), start), server.Accounts.All(), player => player.Diary.CountBefore(deed, span))
            : Sort(RivalsIn(deed, start, server.Today.AddDays(1)), server.Accounts.All(), player => player.Diary.Count(deed, span));
    }

    /// <summary>As it stood when a day, week or month ended, as long as the diaries of those who took part are still open at it.</summary>
    public List<Ranked> AtTheEnd(Deed deed, Span span, DateOnly start, IEnumerable<Player> players) =>
        Sort(RivalsIn(deed, start, Diary.Next(span, start)), players, player => player.Diary.Count(deed, span));

    /// <summary>By what they have.</summary>
    /// <param name="usual">What somebody average has.</param>
    public List<Ranked> Richest(long usual, Func<Player, long> count)
    {
        var month = Diary.Start(Span.Month, DateOnly.FromDateTime(server.Now));
        return Sort(rival => (long)(usual * rival.On(month, Deed.Catches)), server.Accounts.All(), count);
    }

    /// <summary>From 1; 0 for who is not in the list.</summary>
    public static ushort PlaceOf(List<Ranked> ranking, Player player) => (ushort)(ranking.FindIndex(one => one.UserID == player.UserID) + 1);

    /// <summary>What rivals achieve from one day to another; today they are still at it.</summary>
    private Func<Rival, long> RivalsIn(Deed deed, DateOnly start, DateOnly end)
    {
        var (today, sinceMidnight) = (server.Today, server.Now.TimeOfDay.TotalDays);
        var days = Enumerable.Range(0, end.DayNumber - start.DayNumber).Select(start.AddDays).ToArray();
        return rival =>
        {
            var scores = days.Select(day => rival.On(day, deed) * (day == today ? Math.Max(0.04, sinceMidnight) : 1));
            return (long)(s_usual[deed] * (deed == Deed.Match ? scores.Max() : scores.Sum()));
        };
    }

    private static List<Ranked> Sort(Func<Rival, long> ofRival, IEnumerable<Player> players, Func<Player, long> ofPlayer) =>
    [
        .. Rival.All.Select(rival => new Ranked(rival.UserID, rival.Name, rival.VIP, ofRival(rival)))
            .Concat(players.Select(player => new Ranked(player.UserID, player.NickName, VipLevel.Of(player), ofPlayer(player))))
            .Where(one => one.Score > 0)
            .OrderByDescending(one => one.Score),
    ];
}
