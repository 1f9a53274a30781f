using System.Text;
using System.Text.RegularExpressions;
using Engine;

namespace Tour;

/// <summary>Compares what tours have shown in two states of the game, and describes the differences in words.</summary>
internal sealed class Differences
{
    /// <summary>What has moved by fewer pixels is in the same place.</summary>
    private const int Near = 24;

    /// <summary>Something else on the same object counts as its new content up to this distance.</summary>
    private const int Far = 100;

    /// <summary>Number of differences of one kind that are listed. The others are only counted.</summary>
    private const int Examples = 3;

    /// <summary>Examples of each kind of difference, in the order of the tours.</summary>
    private readonly List<Example> _examples = [];

    public int Count => _examples.Count;

    /// <param name="before">What the tour has shown in the other state, and how it ended.</param>
    public void Add(string tour, Played before, Played now)
    {
        if (before.Result != now.Result) Note(tour, tour, before.Result, now.Result);
        foreach (var (old, today) in Seen.Read(before.Folder).Zip(Seen.Read(now.Folder)))
        {
            var moment = tour + old.Step;
            if (!old.Sights.SequenceEqual(today.Sights)) Compare(moment, old.Sights, today.Sights);
            else if (old.Step.Split(": shot ") is [_, var picture] && Pixels.Difference(before.Picture(picture), now.Picture(picture)) is { } area)
                Note(moment, "pixels", before.Picture(picture), $"{now.Picture(picture)}: the same things look different at {area.Left} {area.Top}, {area.Width} x {area.Height}");
            var (gone, come) = (Heard(old, today), Heard(today, old));
            if (gone != come) Note(moment, gone + come, gone, come);
        }

        static string Heard(Moment one, Moment other) => $"heard {string.Join(", ", one.Sounds.Except(other.Sounds).DefaultIfEmpty("nothing else"))}";
    }

    public override string ToString()
    {
        var text = new StringBuilder();
        foreach (var moment in _examples.GroupBy(static example => example.Moment))
        {
            text.Append($"\n{moment.Key}\n");
            foreach (var example in moment)
                text.Append($"{example.Words}\n{(example.Others.Count > 0 ? $"          and {example.Others.Count} more like this, up to {example.Others[^1]}\n" : "")}");
        }
        return text.ToString();
    }

    private void Compare(string moment, List<Sight> before, List<Sight> now)
    {
        var (gone, come) = (new List<Sight>(), now.ToList());
        foreach (var old in before)
        {
            if (!Take(come, old, other => other.Path == old.Path && other.What == old.What && Distance(old, other) < Near, out var same)) gone.Add(old);
            else if (!IsLike(old.Tint, same.Tint)) Note(moment, "tint " + old.Path, $"{Name(old)} ({old.What}) is {Word(old.Tint)}", $"it is {Word(same.Tint)}");
        }

        var moves = new List<(Sight From, Sight To)>();
        foreach (var old in gone.ToArray())
        {
            if (Take(come, old, other => other.Path == old.Path && other.What != old.What && Distance(old, other) < Far, out var changed))
                Note(moment, old.Path, $"{Name(old)} shows {old.What}", $"it shows {changed.What}");
            else if (Take(come, old, other => other.Path == old.Path && other.What == old.What, out var moved)) moves.Add((old, moved));
            else continue;
            gone.Remove(old);
        }
        // A list that has moved takes everything in it along.
        foreach (var together in moves.GroupBy(static move => ((move.To.Left - move.From.Left) / Near, (move.To.Top - move.From.Top) / Near)))
        {
            var (from, to) = together.First();
            Note(moment, "move " + from.Path, $"{Name(from)} ({from.What}) is at {Place(from)}", $"it is at {Place(to)}{Others(together.Count())}");
        }
        foreach (var (whole, parts) in Whole(gone, now)) Note(moment, "gone " + whole, $"{Name(parts[0])} shows {parts[0].What}{Others(parts.Count)}", "it is not there");
        foreach (var (whole, parts) in Whole(come, before)) Note(moment, "come " + whole, $"{Name(parts[0])} is not there", $"it shows {parts[0].What}{Others(parts.Count)}");

        static string Others(int count) => count > 1 ? $", and {count - 1} more with it" : "";
    }

    /// <summary>Groups what only one side shows by the topmost object that the other side doesn't show at all.</summary>
    private static IEnumerable<(string Path, List<Sight> Parts)> Whole(List<Sight> parts, List<Sight> others)
    {
        var there = new HashSet<string>();
        foreach (var other in others)
            for (var path = other.Path; path != "" && there.Add(path);) path = Above(path);
        return parts.GroupBy(part =>
        {
            var path = part.Path;
            while (!there.Contains(path) && Above(path) is var above and not "" && !there.Contains(above)) path = above;
            return path;
        }).Select(static group => (group.Key, group.ToList()));

        static string Above(string path) => path[..Math.Max(0, path.LastIndexOf('/'))];
    }

    /// <summary>Takes the nearest fitting sight out of a list.</summary>
    private static bool Take(List<Sight> from, Sight old, Func<Sight, bool> fits, out Sight found)
    {
        found = from.Where(fits).MinBy(other => Distance(old, other))!;
        return found != null && from.Remove(found);
    }

    /// <summary>The longest way of an edge between two places.</summary>
    private static int Distance(Sight one, Sight other) => Math.Max(
        Math.Max(Math.Abs(one.Left - other.Left), Math.Abs(one.Right - other.Right)),
        Math.Max(Math.Abs(one.Top - other.Top), Math.Abs(one.Bottom - other.Bottom)));

    private static bool IsLike(Color one, Color other) => Math.Max(
        Math.Max(Math.Abs(one.R - other.R), Math.Abs(one.G - other.G)),
        Math.Max(Math.Abs(one.B - other.B), Math.Abs(one.A - other.A))) < 64;

    private static string Word(Color tint) => $"#{tint.R:X2}{tint.G:X2}{tint.B:X2}{(tint.A < 255 ? $", {tint.A * 100 / 255} % opaque" : "")}";

    private static string Place(Sight sight) => $"{sight.Left} {sight.Top}, {sight.Right - sight.Left} x {sight.Bottom - sight.Top}";

    /// <summary>The last two names of an object's path.</summary>
    private static string Name(Sight sight) => string.Join('/', sight.Path.Split('/').TakeLast(2));

    /// <param name="kind">What differs. Objects whose names differ only in a number are of one kind.</param>
    private void Note(string moment, string kind, string before, string now)
    {
        kind = Regex.Replace(kind, @"\d+", "");
        var words = $"  before: {before}\n  now:    {now}";
        var known = _examples.FindAll(example => example.Kind == kind);
        if (known.Count < Examples && !known.Exists(example => example.Words == words)) _examples.Add(new Example(moment, kind, words, []));
        else (known.Find(example => example.Words == words) ?? known[^1]).Others.Add(moment);
    }

    /// <param name="Others">Moments with the same difference, or with others of its kind.</param>
    private sealed record Example(string Moment, string Kind, string Words, List<string> Others);
}
