using System.Text;

namespace Tour;

/// <summary>Compares what tours have shown in two states of the game. The same difference on many pictures is listed once.</summary>
internal sealed class Differences
{
    /// <summary>What has moved by fewer pixels is in the same place.</summary>
    private const int Near = 24;

    /// <summary>The pictures that show a difference, by its description.</summary>
    private readonly Dictionary<string, List<string>> _all = [];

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
        foreach (var group in _all.GroupBy(static one => one.Value[0]))
        {
            text.Append($"\n{group.Key}\n");
            foreach (var (difference, pictures) in group)
                text.Append($"{difference}\n{(pictures.Count > 1 ? $"          (the same on {pictures.Count - 1} more pictures)\n" : "")}");
        }
        return text.ToString();
    }

    private void Compare(string picture, List<Sight> before, List<Sight> now)
    {
        var (gone, come) = (new List<Sight>(), now.ToList());
        foreach (var old in before)
            if (!Take(come, old, other => other.Path == old.Path && other.What == old.What && Distance(old, other) < Near, out _)) gone.Add(old);
        foreach (var old in gone)
        {
            if (Take(come, old, other => other.Path == old.Path && Distance(old, other) < Near, out var changed))
                Note(picture, $"  before: {Name(old)} shows {old.What}\n  now:    {Name(old)} shows {changed!.What}");
            else if (Take(come, old, other => other.Path == old.Path && other.What == old.What, out var moved))
                Note(picture, $"  before: {Name(old)} ({old.What}) is at {old.X} {old.Y}\n  now:    it is at {moved!.X} {moved.Y}");
            else Note(picture, $"  before: {Name(old)} shows {old.What}\n  now:    it is not there");
        }
        foreach (var fresh in come) Note(picture, $"  before: {Name(fresh)} is not there\n  now:    it shows {fresh.What}");
    }

    /// <summary>Takes the nearest fitting sight out of a list.</summary>
    private static bool Take(List<Sight> from, Sight old, Func<Sight, bool> fits, out Sight? found)
    {
        found = from.Where(fits).MinBy(other => Distance(old, other));
        return found != null && from.Remove(found);
    }

    private static int Distance(Sight one, Sight other) => Math.Max(Math.Abs(one.X - other.X), Math.Abs(one.Y - other.Y));

    /// <summary>The last two names of an object's path.</summary>
    private static string Name(Sight sight) => string.Join('/', sight.Path.Split('/').TakeLast(2));

    private void Note(string picture, string difference)
    {
        if (!_all.TryGetValue(difference, out var pictures)) _all[difference] = pictures = [];
        if (!pictures.Contains(picture)) pictures.Add(picture);
    }
}
