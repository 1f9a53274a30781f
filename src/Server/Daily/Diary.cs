namespace Server;

/// <summary>
/// What a player did today, this week, this month and ever, and which awards he took for it. The server turns its pages, so
/// that whoever writes into it needs no date.
/// </summary>
public sealed class Diary
{
    private const int Spans = 4;
    private const long MostAway = 72 * 3600;

    /// <summary>The day of the open page; the first one is the day on which the player came.</summary>
    public DateOnly Day { get; set; }
    public DateOnly Joined { get; set; }

    /// <summary>By the names of deeds: those that only a later version of the program knows are kept for it.</summary>
    public Dictionary<string, long[]> Now { get; set; } = [];

    /// <summary>The same for yesterday, last week and last month.</summary>
    public Dictionary<string, long[]> Before { get; set; } = [];

    public HashSet<string>[] Taken { get; set; } = [[], [], [], []];

    public DateTime Seen { get; set; }

    /// <summary>Seconds away that have not been rewarded.</summary>
    public long Away { get; set; }

    /// <summary>Gold that a part of every shot has filled into the tank.</summary>
    public long Tank { get; set; }

    /// <summary>The first day of the week, month or day that a date belongs to.</summary>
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
        if (today <= Day) return;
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

    /// <summary>He is here again: the time since he was seen last is time away.</summary>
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

    /// <summary>Only the best counts.</summary>
    public void NoteBest(Deed deed, long score)
    {
        var counts = Counts(deed);
        for (var span = 0; span < Spans; span++) counts[span] = Math.Max(counts[span], score);
    }

    public long Count(Deed deed, Span span = Span.Day) => Now.GetValueOrDefault(deed.ToString())?[(int)span] ?? 0;

    public long CountBefore(Deed deed, Span span) => Before.GetValueOrDefault(deed.ToString())?[(int)span] ?? 0;

    public bool Has(Span span, string award) => Taken[(int)span].Contains(award);

    /// <summary>False when the award was taken in that time before.</summary>
    public bool Take(Span span, string award) => Taken[(int)span].Add(award);

    private long[] Counts(Deed deed) => Now.TryGetValue(deed.ToString(), out var counts) ? counts : Now[deed.ToString()] = new long[Spans];
}
