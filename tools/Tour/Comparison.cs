using System.Text.RegularExpressions;
using Engine;

namespace Tour;

/// <summary>Something that the player sees or hears differently.</summary>
/// <param name="Kind">What differs. Differences of one kind are listed together.</param>
/// <param name="Old">What was seen there before, if anything.</param>
/// <param name="Today">What is seen there now, if anything.</param>
internal sealed record Difference(string Kind, string Before, string Now, Sight? Old = null, Sight? Today = null)
{
    /// <summary>Which words have become which others, if that is all that differs. The same change elsewhere is listed together with it.</summary>
    public string? Change { get; init; }
}

/// <summary>Compares what two states of the game show at the same moment of a tour.</summary>
internal sealed class Comparison
{
    /// <summary>What has moved by fewer pixels is in the same place.</summary>
    private const int Near = 12;

    /// <summary>Something else on the same object counts as its new content up to this distance.</summary>
    private const int Far = 100;

    /// <summary>What is turned by fewer degrees stands the same way.</summary>
    private const int Turned = 30;

    public Comparison(Moment before, Moment now)
    {
        if (before.Sights.SequenceEqual(now.Sights)) Same.AddRange(now.Sights);
        else CompareSights(before.Sights, now.Sights);
        CompareSounds(before.Sounds, now.Sounds);
    }

    public List<Difference> Found { get; } = [];

    /// <summary>What is exactly the same, and in the same place.</summary>
    public List<Sight> Same { get; } = [];

    /// <summary>Everything else, as it was and as it is.</summary>
    public List<Sight> Others { get; } = [];

    private void CompareSights(List<Sight> before, List<Sight> now)
    {
        var rest = now.GroupBy(static sight => WithoutNumbers(sight.Path)).ToDictionary(static group => group.Key, static group => group.ToList());
        var pairs = new List<(Sight Old, Sight Today)>();
        var tints = new List<(Sight Old, Sight Today)>();
        var gone = new List<Sight>();
        foreach (var old in before)
        {
            if (Take(old, other => other.What == old.What && IsAt(old, other)) is not { } today)
            {
                gone.Add(old);
                continue;
            }
            pairs.Add((old, today));
            if (old == today) Same.Add(today);
            else Others.AddRange([old, today]);
            if (!IsLike(old.Tint, today.Tint)) tints.Add((old, today));
            if (old.Mirrored != today.Mirrored || Math.Abs(Math.IEEERemainder(old.Turn - today.Turn, 360)) > Turned)
                Note("turn", old, today, Stands(old), $"it {Stands(today)}");
        }
        CompareOrder(pairs, now);
        // A button fades with everything on it.
        foreach (var together in tints.GroupBy(static pair => (pair.Old.Tint, pair.Today.Tint)))
        {
            var (old, today) = together.First();
            Note("tint", old, today, $"is {Word(old.Tint)}", $"it is {Word(today.Tint)}{More(together.Count())}");
        }

        var moves = new List<(Sight From, Sight To)>();
        foreach (var old in gone.ToArray())
        {
            if (Take(old, other => other.What != old.What && Distance(old, other) < Far) is { } changed)
            {
                // Of the amounts at four seats, some examples are enough. The same words can change in many places.
                var isAmount = WithoutNumbers(old.What) == WithoutNumbers(changed.What);
                Found.Add(new Difference(isAmount ? Name(old) : old.Path, $"{Name(old)} shows {old.What}", $"it shows {changed.What}", old, changed)
                {
                    Change = isAmount ? null : Change(old.What, changed.What),
                });
                Others.AddRange([old, changed]);
            }
            else if (Take(old, other => other.What == old.What) is { } moved) moves.Add((old, moved));
            else continue;
            gone.Remove(old);
        }
        // A list that has moved takes everything in it along.
        foreach (var together in moves.GroupBy(static move => ((move.To.Left - move.From.Left) / Near, (move.To.Top - move.From.Top) / Near)))
        {
            var (from, to) = together.First();
            Note("move", from, to, $"is at {Place(from)}", $"it is at {Place(to)}{More(together.Count())}");
        }
        var come = rest.Values.SelectMany(static there => there).ToList();
        foreach (var whole in Whole(gone, now))
        {
            var part = whole.First();
            Found.Add(new Difference(KindOf("gone", part, part.Path), $"{Name(part)} shows {part.What}{More(whole.Count())}", "it is not there", part));
        }
        foreach (var whole in Whole(come, before))
        {
            var part = whole.First();
            Found.Add(new Difference(KindOf("come", part, part.Path), $"{Name(part)} is not there", $"it shows {part.What}{More(whole.Count())}", null, part));
        }
        Others.AddRange([.. gone, .. come, .. moves.SelectMany(static move => new[] { move.From, move.To })]);

        // Takes the nearest fitting sight of the same object, or of one whose name differs only in a number.
        Sight? Take(Sight old, Func<Sight, bool> fits)
        {
            if (!rest.TryGetValue(WithoutNumbers(old.Path), out var there) || there.Where(fits).MinBy(other => Distance(old, other)) is not { } found) return null;
            there.Remove(found);
            return found;
        }

        static string More(int count) => count > 1 ? $", and {count - 1} more with it" : "";
    }

    /// <summary>Finds the first thing that has come to the front of another.</summary>
    private void CompareOrder(List<(Sight Old, Sight Today)> pairs, List<Sight> now)
    {
        var places = new Dictionary<Sight, int>(ReferenceEqualityComparer.Instance);
        foreach (var (place, sight) in now.Index()) places[sight] = place;
        var order = pairs.ConvertAll(pair => places[pair.Today]);
        for (var i = 0; i < order.Count; i++)
        {
            for (var j = i + 1; j < order.Count; j++)
            {
                if (order[j] > order[i] || !Overlap(pairs[i].Old, pairs[j].Old) || !Overlap(pairs[i].Today, pairs[j].Today)) continue;
                var (behind, front) = (pairs[i].Old, pairs[j].Old);
                var words = $"{Title(front)} covers {Title(behind)}";
                Found.Add(new Difference($"order {behind.Path} {front.Path}", words, "it is behind it", front, pairs[j].Today));
                return;
            }
        }

        static bool Overlap(Sight one, Sight other) => Math.Min(one.Right, other.Right) - Math.Max(one.Left, other.Left) > Near
            && Math.Min(one.Bottom, other.Bottom) - Math.Max(one.Top, other.Top) > Near;
    }

    private void CompareSounds(SortedDictionary<string, int> before, SortedDictionary<string, int> now)
    {
        foreach (var sound in before.Keys.Union(now.Keys).GroupBy(static heard => heard.Split(" at the ")[0]))
        {
            var (old, today) = (Count(before), Count(now));
            var isAsOften = Math.Min(old, today) > 0 && Math.Max(old, today) <= (2 * Math.Min(old, today)) + 1;
            if (isAsOften && sound.All(heard => before.ContainsKey(heard) == now.ContainsKey(heard))) continue;
            Found.Add(new Difference(isAsOften ? "side" : "sound " + sound.Key, $"heard {Say(before)}", $"heard {Say(now)}"));

            int Count(SortedDictionary<string, int> heard) => sound.Sum(one => heard.GetValueOrDefault(one));

            string Say(SortedDictionary<string, int> heard) => Count(heard) == 0
                ? $"nothing of {sound.Key}"
                : string.Join(", ", sound.Where(heard.ContainsKey).Select(one => heard[one] > 1 ? $"{one} {heard[one]} times" : one));
        }
    }

    private void Note(string kind, Sight old, Sight today, string before, string now) =>
        Found.Add(new Difference(KindOf(kind, old, old.What), $"{Title(old)} {before}", now, old, today));

    /// <summary>Bubbles and sparks are one kind of thing, wherever they come from.</summary>
    private static string KindOf(string change, Sight sight, string what) =>
        $"{change} {(sight.What.StartsWith(Seen.Cloud, StringComparison.Ordinal) ? Seen.Cloud : what)}";

    /// <summary>Groups what only one side shows: with the topmost object that the other side doesn't show at all, everything beside it.</summary>
    private static IEnumerable<IGrouping<string, Sight>> Whole(List<Sight> parts, List<Sight> others)
    {
        var there = new HashSet<string>();
        foreach (var other in others)
            for (var path = other.Path; path != "" && there.Add(path);) path = Above(path);
        return parts.GroupBy(part =>
        {
            var path = part.Path;
            while (!there.Contains(path) && Above(path) is var above and not "" && !there.Contains(above)) path = above;
            return Above(path);
        });

        static string Above(string path) => path[..Math.Max(0, path.LastIndexOf('/'))];
    }

    /// <summary>Whether two sights have about the same place and size.</summary>
    private static bool IsAt(Sight one, Sight other) =>
        Distance(one, other) < Near && IsAsLong(one.Right - one.Left, other.Right - other.Left) && IsAsLong(one.Bottom - one.Top, other.Bottom - other.Top);

    private static bool IsAsLong(int one, int other) => Math.Abs(one - other) <= Math.Max(4, one / 4);

    /// <summary>The longest way of an edge between two places.</summary>
    public static int Distance(Sight one, Sight other) => Math.Max(
        Math.Max(Math.Abs(one.Left - other.Left), Math.Abs(one.Right - other.Right)),
        Math.Max(Math.Abs(one.Top - other.Top), Math.Abs(one.Bottom - other.Bottom)));

    private static bool IsLike(Color one, Color other) => Math.Max(
        Math.Max(Math.Abs(one.R - other.R), Math.Abs(one.G - other.G)),
        Math.Max(Math.Abs(one.B - other.B), Math.Abs(one.A - other.A))) < 64;

    private static string Word(Color tint) => $"#{tint.R:X2}{tint.G:X2}{tint.B:X2}{(tint.A < 255 ? $", {tint.A * 100 / 255} % opaque" : "")}";

    private static string Stands(Sight sight) => $"is turned by {sight.Turn} degrees{(sight.Mirrored ? " and mirrored" : "")}";

    private static string Place(Sight sight) => $"{sight.Left} {sight.Top}, {sight.Right - sight.Left} x {sight.Bottom - sight.Top}";

    public static string WithoutNumbers(string text) => Regex.Replace(text, @"\d[\d.,]*[万亿]?", "");

    /// <summary>What two texts don't have in common at their beginning and end.</summary>
    private static string Change(string from, string to)
    {
        var first = from.AsSpan().CommonPrefixLength(to);
        var last = 0;
        while (last < Math.Min(from.Length, to.Length) - first && from[^(last + 1)] == to[^(last + 1)]) last++;
        return $"{from[first..^last]} is {to[first..^last]}";
    }

    /// <summary>The name of an object, and what it shows; of a long text, the beginning.</summary>
    public static string Title(Sight sight) => $"{Name(sight)} ({(sight.What.Length > 40 ? sight.What[..40] + "…" : sight.What)})";

    /// <summary>The last two names of an object's path.</summary>
    private static string Name(Sight sight) => string.Join('/', sight.Path.Split('/').TakeLast(2));
}
