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
    };

    /// <param name="before">Of the last day, week or month in place of this one.</param>
    public List<Ranked> Of(Deed deed, Span span, bool before = false)
    {
        var now = server.Now;
        var today = DateOnly.FromDateTime(now);
        var end = before ? Diary.Start(span, today).AddDays(-1) : today;
        var start = Diary.Start(span, end);
        var days = Enumerable.Range(0, end.DayNumber - start.DayNumber + 1).Select(start.AddDays).ToArray();
        return Sort(
            rival =>
            {
                var scores = days.Select(day => rival.On(day, deed) * (day == today ? Math.Max(0.04, now.TimeOfDay.TotalDays) : 1));
                return (long)(s_usual[deed] * (deed == Deed.Match ? scores.Max() : scores.Sum()));
            },
            player =>
            {
                server.TurnPage(player);
                return before ? player.Diary.CountBefore(deed, span) : player.Diary.Count(deed, span);
            });
    }

    /// <summary>By what they have.</summary>
    /// <param name="usual">What somebody average has.</param>
    public List<Ranked> Richest(long usual, Func<Player, long> count)
    {
        var month = Diary.Start(Span.Month, DateOnly.FromDateTime(server.Now));
        return Sort(rival => (long)(usual * rival.On(month, Deed.Catches)), count);
    }

    /// <summary>From 1; 0 for who is not in the list.</summary>
    public static ushort PlaceOf(List<Ranked> ranking, Player player) => (ushort)(ranking.FindIndex(one => one.UserID == player.UserID) + 1);

    private List<Ranked> Sort(Func<Rival, long> ofRival, Func<Player, long> ofPlayer) =>
    [
        .. Rival.All.Select(rival => new Ranked(rival.UserID, rival.Name, rival.VIP, ofRival(rival)))
            .Concat(server.Accounts.All().Select(player => new Ranked(player.UserID, player.NickName, VipLevel.Of(player), ofPlayer(player))))
            .Where(one => one.Score > 0)
            .OrderByDescending(one => one.Score),
    ];
}
