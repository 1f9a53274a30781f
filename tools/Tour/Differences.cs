using System.Text;
using Engine;

namespace Tour;

/// <summary>Compares what tours have shown in two states of the game. The same difference on many pictures is listed once.</summary>
internal sealed class Differences
{
    /// <summary>What has moved by fewer pixels is in the same place.</summary>
    private const int Near = 24;

    /// <summary>Something else on the same object counts as its new content up to this distance.</summary>
    private const int Far = 100;

    /// <summary>The description of each kind of difference, and the pictures that show it.</summary>
    private readonly Dictionary<string, (string Words, List<string> Pictures)> _all = [];

    public int Count => _all.Count;

    public void Add(string tour, string resultBefore, string resultNow, List<Picture> before, List<Picture> now)
    {
        if (resultBefore != resultNow) Note(tour, $"  before: {resultBefore}\n  now:    {resultNow}");
        foreach (var (old, today) in before.Zip(now))
        {
            var picture = $"{tour}: the picture \"{old.Name}\"";
            Compare(picture, old.Sights, today.Sights);
            if (!old.Sounds.SetEquals(today.Sounds))
                Note(picture, $"  before: heard {Words(old.Sounds.Except(today.Sounds))}\n  now:    heard {Words(today.Sounds.Except(old.Sounds))}");
        }

        static string Words(IEnumerable<string> sounds) => string.Join(", ", sounds.DefaultIfEmpty("nothing else"));
    }

    public override string ToString()
    {
        var text = new StringBuilder();
        foreach (var group in _all.Values.GroupBy(static one => one.Pictures[0]))
        {
            text.Append($"\n{group.Key}\n");
            foreach (var (words, pictures) in group)
                text.Append($"{words}\n{(pictures.Count > 1 ? $"          and so on {pictures.Count - 1} more pictures\n" : "")}");
        }
        return text.ToString();
    }

    private void Compare(string picture, List<Sight> before, List<Sight> now)
    {
        var (gone, come) = (new List<Sight>(), now.ToList());
        foreach (var old in before)
            if (!Take(come, old, other => other.Path == old.Path && other.What == old.What && IsNear(old, other), out var same)) gone.Add(old);
            else if (!IsLike(old.Tint, same!.Tint)) Note(picture, $"  before: {Name(old)} ({old.What}) is {Word(old.Tint)}\n  now:    it is {Word(same.Tint)}");
        foreach (var old in gone)
        {
            if (Take(come, old, other => other.Path == old.Path && other.What != old.What && Distance(old, other) < Far, out var changed))
                Note(picture, $"  before: {Name(old)} shows {old.What}\n  now:    {Name(old)} shows {changed!.What}");
            else if (Take(come, old, other => other.Path == old.Path && other.What == old.What, out var moved))
                Note(picture, $"  before: {Name(old)} ({old.What}) is at {Place(old)}\n  now:    it is at {Place(moved!)}");
            else Note(picture, $"  before: {Name(old)} shows {old.What}\n  now:    it is not there", $"gone {old.Path}");
        }
        foreach (var fresh in come) Note(picture, $"  before: {Name(fresh)} is not there\n  now:    it shows {fresh.What}", $"come {fresh.Path}");
    }

    /// <summary>Takes the nearest fitting sight out of a list.</summary>
    private static bool Take(List<Sight> from, Sight old, Func<Sight, bool> fits, out Sight? found)
    {
        found = from.Where(fits).MinBy(other => Distance(old, other));
        return found != null && from.Remove(found);
    }

    private static bool IsNear(Sight one, Sight other) => Distance(one, other) < Near;

    private static int Distance(Sight one, Sight other) =>
        Math.Max(Math.Max(Math.Abs(one.Left - other.Left), Math.Abs(one.Right - other.Right)), Math.Max(Math.Abs(one.Top - other.Top), Math.Abs(one.Bottom - other.Bottom)));

    private static bool IsLike(Color one, Color other) =>
        Math.Max(Math.Max(Math.Abs(one.R - other.R), Math.Abs(one.G - other.G)), Math.Max(Math.Abs(one.B - other.B), Math.Abs(one.A - other.A))) < 64;

    private static string Word(Color tint) => $"#{tint.R:X2}{tint.G:X2}{tint.B:X2}{(tint.A < 255 ? $", {tint.A * 100 / 255} % opaque" : "")}";

    private static string Place(Sight sight) => $"{sight.Left} {sight.Top}, {sight.Right - sight.Left} x {sight.Bottom - sight.Top}";

    /// <summary>The last two names of an object's path.</summary>
    private static string Name(Sight sight) => string.Join('/', sight.Path.Split('/').TakeLast(2));

    /// <param name="kind">Differences of the same kind are listed once. By default, these are only those with the same words.</param>
    private void Note(string picture, string difference, string? kind = null)
    {
        if (!_all.TryGetValue(kind ?? difference, out var known)) _all[kind ?? difference] = known = (difference, []);
        if (!known.Pictures.Contains(picture)) known.Pictures.Add(picture);
    }
}
