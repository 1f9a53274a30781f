using Protocol;

namespace Server;

/// <summary>A player's membership and possessions in the hall of glory. Newcomers are members for a week.</summary>
public sealed class Glory
{
    public const int RunesWorn = 2;
    public const int FreeDays = 7;

    public DateTime Until { get; set; }

    /// <summary>Points that can be spent. Rankings count <see cref="Deed.Glory"/>, which includes spent ones.</summary>
    public long Score { get; set; } = 500;

    /// <summary>Fragments of cannons and wings, by type and bit.</summary>
    public Dictionary<string, int> Fragments { get; set; } = [];

    /// <summary>For each rune, the fragments towards its next level. <see cref="RuneLevels"/> has the levels.</summary>
    public int[] RuneFragments { get; set; } = new int[GloryRune.All.Length];
    public int[] RuneLevels { get; set; } = new int[GloryRune.All.Length];

    /// <summary>The runes that the player wears, one bit each.</summary>
    public long Runes { get; set; }

    /// <summary>Prize for a place in the ranking of a week or season. The first ten of a season also get fragments of a rune.</summary>
    /// <param name="place">The first place is 1.</param>
    public static (int Goods, int Count, int Runes) Prize(Span span, int place) =>
        span == Span.Week
            ? (Goods.Gold.ID, 30_000 * (Contest.Places + 1 - place), 0)
            : (Goods.Diamond.ID, 100 * (Contest.Places + 1 - place), Math.Max(0, 11 - place));

    public int DaysLeft(DateTime now) => Until <= now ? 0 : (int)Math.Ceiling((Until - now).TotalDays);

    public void Extend(DateTime now, int days) => Until = (Until > now ? Until : now).AddDays(days);

    /// <summary>Moves everything that another account has in the hall of glory to this one.</summary>
    public void Take(Glory other, DateTime now)
    {
        Extend(now, other.DaysLeft(now));
        Score += other.Score;
        foreach (var (equipment, count) in other.Fragments) Fragments[equipment] = Fragments.GetValueOrDefault(equipment) + count;
        for (var rune = 0; rune < RuneLevels.Length; rune++)
            if (other.RuneLevels[rune] > RuneLevels[rune]) (RuneLevels[rune], RuneFragments[rune]) = (other.RuneLevels[rune], other.RuneFragments[rune]);
        (other.Until, other.Score, other.Runes) = (now, 0, 0);
        other.Fragments.Clear();
        Array.Clear(other.RuneLevels);
        Array.Clear(other.RuneFragments);
    }

    /// <summary>Adds fragments of a rune, which rises a level whenever there are enough of them.</summary>
    public void AddRuneFragments(int rune, int count)
    {
        RuneFragments[rune] += count;
        while (RuneLevels[rune] < GloryRune.Levels && RuneFragments[rune] >= GloryRune.Steps[RuneLevels[rune]])
            RuneFragments[rune] -= GloryRune.Steps[RuneLevels[rune]++];
    }
}
