using Protocol;

namespace Server;

/// <summary>What a player has in the hall of glory. Newcomers are members for a week.</summary>
public sealed class Glory
{
    public const int RunesWorn = 2;
    public const int FreeDays = 7;

    public DateTime Until { get; set; }

    /// <summary>Points to spend; what was earned counts in the rankings.</summary>
    public long Score { get; set; } = 500;

    /// <summary>Of cannons and wings, by their type and bit.</summary>
    public Dictionary<string, int> Fragments { get; set; } = [];

    /// <summary>Fragments towards the next level, and the level.</summary>
    public int[] RuneFragments { get; set; } = new int[GloryRune.All.Length];
    public int[] RuneLevels { get; set; } = new int[GloryRune.All.Length];

    /// <summary>One bit each.</summary>
    public long Runes { get; set; }

    /// <summary>What a place in the ranking brings when its week or season ends; the first ten of a season get pieces of a rune, too.</summary>
    /// <param name="place">From 1.</param>
    public static (int Goods, int Count, int Runes) Prize(Span span, int place) =>
        span == Span.Week
            ? (Goods.Gold.ID, 30_000 * (Contest.Places + 1 - place), 0)
            : (Goods.Diamond.ID, 100 * (Contest.Places + 1 - place), Math.Max(0, 11 - place));

    public int DaysLeft(DateTime now) => Until <= now ? 0 : (int)Math.Ceiling((Until - now).TotalDays);

    public void Extend(DateTime now, int days) => Until = (Until > now ? Until : now).AddDays(days);

    /// <summary>Everything that another account has here.</summary>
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

    /// <summary>A rune rises by itself as soon as it has the fragments for it.</summary>
    public void AddRuneFragments(int rune, int count)
    {
        RuneFragments[rune] += count;
        while (RuneLevels[rune] < GloryRune.Levels && RuneFragments[rune] >= GloryRune.Steps[RuneLevels[rune]])
            RuneFragments[rune] -= GloryRune.Steps[RuneLevels[rune]++];
    }
}
