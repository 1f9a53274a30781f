using System.Text;

namespace Tour;

/// <summary>Lists what tours show and play differently in two states of the game.</summary>
internal sealed class Differences
{
    /// <summary>Number of differences of one kind that are listed. The others are only counted.</summary>
    private const int Examples = 2;

    /// <summary>
    /// If more kinds of moving things differ at a moment, the game has taken another course. From there on, luck decides about amounts, about
    /// news of other players, about everything in a room and about the second in which something appears, and only the rest is listed.
    /// </summary>
    private const int Course = 6;

    /// <summary>If a moment comes by more seconds earlier or later, that is another course, too.</summary>
    private const double Late = 0.1;

    /// <summary>The paths of everything in a room begin with this.</summary>
    private const string Room = "Fish/";

    /// <summary>Parts of the paths of news about players.</summary>
    private static readonly string[] News = ["Broadcast", "Empty_MsgRecord"];

    /// <summary>Examples of each kind of difference, in the order of the tours.</summary>
    private readonly List<Example> _examples = [];

    public int Count => _examples.Count;

    /// <summary>Compares what a tour has shown and played in both states, moment by moment.</summary>
    public static List<(string Moment, Difference What)> Find(string tour, Played before, Played now)
    {
        var all = new List<(string, Difference)>();
        if (before.Result != now.Result)
        {
            // The same step fails in several tours for the same reason.
            var step = (now.Result == "played" ? before : now).Result.Split('\n')[0];
            all.Add((tour, new Difference($"fails {step[(step.IndexOf(':') + 1)..]}", before.Result, now.Result)));
        }
        var (old, today) = (new Film(before.Folder), new Film(now.Folder));
        if (old.Moments.Count == 0 && today.Moments.Count > 0)
            all.Add((tour, new Difference("film", "that state's own player wrote nothing down that can be compared", "use a later commit")));
        var goesAstray = false;
        foreach (var moment in today.Moments)
        {
            if (old.At(moment.Step) is not { } then) continue;
            var comparison = new Comparison(then, moment);
            var found = comparison.Found;
            if (moment.Step.Split(": shot ") is [_, var picture])
                found.AddRange(Pixels.Compare(before.Picture(picture), now.Picture(picture), moment.Width, comparison));
            var moving = found.FindAll(difference => IsMoving(difference, then, moment));
            if (!goesAstray && (Math.Abs(then.Time - moment.Time) > Late || moving.DistinctBy(KindOf).Count() > Course))
            {
                goesAstray = true;
                all.Add((tour + moment.Step, new Difference("course", "fish, coins and other moving things go their way", "they go another way")));
            }
            if (goesAstray) found.RemoveAll(difference => moving.Contains(difference) || IsByChance(difference, then, moment));
            all.AddRange(found.Select(difference => (tour + moment.Step, difference)));
            // A walk that can't go on leads to other places, where everything is different.
            var (failed, fails) = (old.At(moment.Step + Seen.Failed) != null, today.At(moment.Step + Seen.Failed) != null);
            if (failed == fails) continue;
            all.Add((tour + moment.Step, new Difference("way", failed ? "this fails" : "this can be done", failed ? "it can be done" : "it fails")));
            break;
        }
        return all;

        bool IsByChance(Difference difference, Moment then, Moment moment)
        {
            var (before, now) = (difference.Old, difference.Today);
            if ((before ?? now) is not { } sight || sight.Path.StartsWith(Room, StringComparison.Ordinal) || Array.Exists(News, sight.Path.Contains)) return true;
            if (now == null) return today.HasNear(sight, moment);
            if (before == null) return old.HasNear(sight, then);
            return before.What != now.What && Comparison.WithoutNumbers(before.What) == Comparison.WithoutNumbers(now.What);
        }

        bool IsMoving(Difference difference, Moment then, Moment moment)
        {
            var (before, now) = (difference.Old, difference.Today);
            if (before == null && now == null) return true;
            // A dialog opens with a movement, but what it shows counts.
            if (before?.What != now?.What && (before ?? now)!.Path.StartsWith("VariableDialog/", StringComparison.Ordinal)) return false;
            return !old.Rests(before, then) || !today.Rests(now, moment);
        }
    }

    public void Add(string moment, Difference difference)
    {
        var (kind, words) = (KindOf(difference), $"  before: {difference.Before}\n  now:    {difference.Now}");
        var known = _examples.FindAll(example => example.Kind == kind || (difference.Change != null && example.Change == difference.Change));
        // The same words with other numbers are not listed again, only counted.
        var plain = Comparison.WithoutNumbers(words);
        if (_examples.Find(example => example.Plain == plain) is { } same) same.Others.Add(moment);
        else if (known.Count < Examples) _examples.Add(new Example(moment, kind, difference.Change, words, plain, []));
        else known[^1].Others.Add(moment);
    }

    public override string ToString()
    {
        var text = new StringBuilder();
        foreach (var moment in _examples.GroupBy(static example => example.Moment))
        {
            text.Append($"\n{moment.Key}\n");
            foreach (var example in moment)
            {
                text.Append($"{example.Words}\n");
                if (example.Others.Count > 0) text.Append($"          and {example.Others.Count} more like this, up to {example.Others[^1]}\n");
            }
        }
        return text.ToString();
    }

    /// <summary>Objects whose names differ only in a number are of one kind.</summary>
    private static string KindOf(Difference difference) => Comparison.WithoutNumbers(difference.Kind);

    /// <param name="Plain">The words without their numbers.</param>
    /// <param name="Others">Moments with the same difference, or with others of its kind.</param>
    private sealed record Example(string Moment, string Kind, string? Change, string Words, string Plain, List<string> Others);
}
