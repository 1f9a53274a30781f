namespace Server;

/// <summary>
/// What a player did today, this week, this month and in all, and which awards were taken for it. The server starts new periods, so
/// callers don't need the date.
/// </summary>
public sealed class Diary
{
    private const int Spans = 4;
    private const long MostAway = 72 * 3600;

    /// <summary>The day that is being counted. <see cref="Joined"/> is the day on which the player came for the first time.</summary>
    public DateOnly Day { get; set; }
    public DateOnly Joined { get; set; }

    /// <summary>Counts of the current periods, by name of the <see cref="Deed"/>: names that only newer versions know are kept.</summary>
    public Dictionary<string, long[]> Now { get; set; } = [];

    /// <summary>Counts of yesterday, last week and last month.</summary>
    public Dictionary<string, long[]> Before { get; set; } = [];

    public HashSet<string>[] Taken { get; set; } = [[], [], [], []];

    public DateTime Seen { get; set; }

    /// <summary>Seconds of absence that were not rewarded yet.</summary>
    public long Away { get; set; }

    /// <summary>Gold in the tank, which receives a part of every shot.</summary>
    public long Tank { get; set; }

    /// <summary>The first day of the day, week or month that contains a date.</summary>
    public static DateOnly Start(Span span, DateOnly day) => span switch
    {
        Span.Day => day,
        Span.Week => day.AddDays(-(((int)day.DayOfWeek + 6) % 7)),
        Span.Month => new DateOnly(day.Year, day.Month, 1),
        _ => DateOnly.MinValue,
    };

    /// <summary>The first day after a day, week or month.</summary>
    public static DateOnly Next(Span span, DateOnly start) => span switch
    {
        Span.Day => start.AddDays(1),
        Span.Week => start.AddDays(7),
        _ => start.AddMonths(1),
    };

    public void Turn(DateOnly today)
    {
        if (today < Day)
        {
            // The clock was ahead. Days count from today on, and what was taken on the wrong day isn't given again today.
            Day = today;
            if (Joined > today) Joined = today;
        }
        if (today == Day) return;
        if (Joined == default) Joined = today;
        foreach (var span in new[] { Span.Day, Span.Week, Span.Month })
        {
            var (begun, old) = (Start(span, today), Start(span, Day));
            if (begun == old) continue;
            var follows = begun > DateOnly.MinValue && Start(span, begun.AddDays(-1)) == old;
            foreach (var (deed, counts) in Now)
            {
                if (!Before.TryGetValue(deed, out var last)) Before[deed] = last = new long[Spans];
                last[(int)span] = follows ? counts[(int)span] : 0;
                counts[(int)span] = 0;
            }
            Taken[(int)span].Clear();
        }
        Day = today;
    }

    /// <summary>Called at a logon: counts the time since the player was last seen as absence.</summary>
    public void Return(DateTime now)
    {
        if (Seen != default) Away = Math.Min(MostAway, Away + Math.Max(0, (long)(now - Seen).TotalSeconds));
        Seen = now;
    }

    public void Note(Deed deed, long count = 1)
    {
        var counts = Counts(deed);
        for (var span = 0; span < Spans; span++) counts[span] += count;
    }

    /// <summary>Keeps the highest score of each period instead of a sum.</summary>
    public void NoteBest(Deed deed, long score)
    {
        var counts = Counts(deed);
        for (var span = 0; span < Spans; span++) counts[span] = Math.Max(counts[span], score);
    }

    public long Count(Deed deed, Span span = Span.Day) => Now.GetValueOrDefault(deed.ToString())?[(int)span] ?? 0;

    public long CountBefore(Deed deed, Span span) => Before.GetValueOrDefault(deed.ToString())?[(int)span] ?? 0;

    public bool Has(Span span, string award) => Taken[(int)span].Contains(award);

    /// <summary>Marks an award as taken. Returns false if it was taken in this period before.</summary>
    public bool Take(Span span, string award) => Taken[(int)span].Add(award);

    private long[] Counts(Deed deed) => Now.TryGetValue(deed.ToString(), out var counts) ? counts : Now[deed.ToString()] = new long[Spans];
}
