namespace Server;

/// <summary>Rankings of all players of this server, mixed with simulated rivals.</summary>
public sealed class Rankings(PracticeServer server)
{
    /// <summary>What an average rival achieves in a day.</summary>
    private static readonly Dictionary<Deed, long> UsualPerDay = new()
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

    /// <param name="before">Whether to return the last day, week or month instead of the current one.</param>
    public List<Ranked> Of(Deed deed, Span span, bool before = false)
    {
        var start = Diary.Start(span, server.Today);
        return before
            ? Sort(RivalsIn(deed, Diary.Start(span, start.AddDays(-1)), start), server.Accounts.All(), player => player.Diary.CountBefore(deed, span))
            : Sort(RivalsIn(deed, start, server.Today.AddDays(1)), server.Accounts.All(), player => player.Diary.Count(deed, span));
    }

    /// <summary>The final ranking of a day, week or month, for players whose diaries are still counting that period.</summary>
    public List<Ranked> AtTheEnd(Deed deed, Span span, DateOnly start, IEnumerable<Player> players) =>
        Sort(RivalsIn(deed, start, Diary.Next(span, start)), players, player => player.Diary.Count(deed, span));

    /// <summary>Ranks players by what they have, such as gold.</summary>
    public List<Ranked> Richest(Riches kind) => Sort(rival => rival.Has(kind, server.Today), server.Accounts.All(), player => kind switch
    {
        Riches.Gold => player.Gold + player.Bank,
        Riches.RedPackets => (long)player.RedPackets,
        _ => player.Diary.Count(Deed.Torpedoes, Span.Month),
    });

    /// <summary>The player's place, starting with 1; 0 if the player isn't in the list.</summary>
    public static ushort PlaceOf(List<Ranked> ranking, Player player) => (ushort)(ranking.FindIndex(one => one.UserID == player.UserID) + 1);

    /// <summary>What each rival achieves from one day to another. The current day counts up to the present time.</summary>
    private Func<Rival, long> RivalsIn(Deed deed, DateOnly start, DateOnly end)
    {
        var (today, sinceMidnight) = (server.Today, server.Now.TimeOfDay.TotalDays);
        var days = Enumerable.Range(0, end.DayNumber - start.DayNumber).Select(start.AddDays).ToArray();
        return rival =>
        {
            var scores = days.Select(day => rival.On(day, deed) * (day == today ? Math.Max(0.04, sinceMidnight) : 1));
            return (long)(UsualPerDay[deed] * (deed == Deed.Match ? scores.Max() : scores.Sum()));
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
