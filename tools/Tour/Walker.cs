using System.Text.RegularExpressions;
using Engine;

namespace Tour;

/// <summary>
/// Invents the steps of a walk: presses what can be reached, preferably what was pressed least, and sometimes does something else. Its
/// luck is its own, so the game goes the same way when somebody else takes these steps.
/// </summary>
/// <param name="avoided">Parts of the paths of controls that are never pressed.</param>
/// <param name="deeds">Lines of a tour with one or more steps each. "{1..9}" stands for one of these numbers and "{a|b}" for one of
/// these words, the same wherever it appears in the line.</param>
internal sealed class Walker(double minutes, Random random, string[] avoided, string[] deeds)
{
    private const int LongestName = 5;

    private static readonly string[] Words = ["1", "700009", "50000", "你好"];

    private readonly double _end = Time.Real + (minutes * 60);
    private readonly Dictionary<string, int> _done = [];

    /// <summary>What is left of each list and range.</summary>
    private readonly Dictionary<string, Queue<string>> _left = [];

    public bool IsOnTheWay => Time.Real < _end;

    public IEnumerable<string> Next()
    {
        var deed = random.Next(6) > 0 ? Touch() : null;
        foreach (var step in (deed ?? Fill(deeds[random.Next(deeds.Length)])).Split("; ")) yield return step;
        // Some things happen only while the player waits.
        yield return $"pause {(random.Next(12) == 0 ? random.Next(4, 16) : 0.3 + (random.Next(12) / 10.0)):0.#}";
    }

    /// <summary>Chooses a part of each list and range. Each part comes once before one comes again.</summary>
    private string Fill(string deed) => Regex.Matches(deed, @"\{(?:(\d+)\.\.(\d+)|[^{}]*\|[^{}]*)\}").Aggregate(deed, (filled, choice) =>
    {
        if (!filled.Contains(choice.Value, StringComparison.Ordinal)) return filled;
        if (!_left.TryGetValue(deed + choice.Value, out var left) || left.Count == 0)
        {
            var parts = choice.Value.Trim('{', '}').Split('|');
            if (parts.Length == 1)
            {
                var (first, last) = (int.Parse(choice.Groups[1].Value), int.Parse(choice.Groups[2].Value));
                parts = [.. Enumerable.Range(first, last - first + 1).Select(static number => $"{number}")];
            }
            random.Shuffle(parts);
            _left[deed + choice.Value] = left = new Queue<string>(parts);
        }
        return filled.Replace(choice.Value, left.Dequeue(), StringComparison.Ordinal);
    });

    /// <summary>Presses a control or drags a list. What leads out of a dialog is pressed when most of the rest was.</summary>
    private string? Touch()
    {
        var things = Monkey.Reachable().Concat<Component>(Lists()).Where(thing => !avoided.Any(thing.Object.Path.Contains)).ToArray();
        var chances = Array.ConvertAll(things, thing =>
            thing is Selectable control && Monkey.LeadsOut(control) ? 0.2 : Math.Pow(1 + _done.GetValueOrDefault(thing.Object.Path), -3));
        var luck = random.NextDouble() * chances.Sum();
        var chosen = Array.FindIndex(chances, chance => (luck -= chance) <= 0);
        if (chosen < 0) return null;
        var thing = things[chosen];
        _done[thing.Object.Path] = _done.GetValueOrDefault(thing.Object.Path) + 1;
        if (NameOf(thing.Object) is not { } name)
        {
            var at = Eyes.MiddleOf(thing.Object);
            return $"tap {at.X:0} {Window.Design.Y - at.Y:0}";
        }
        return thing switch
        {
            ScrollView { Horizontal: true } => $"try drag {name} -250 0",
            ScrollView => $"try drag {name} 0 -200",
            Slider => $"try drag {name} 40 0",
            InputField => $"try type {name} {Words[random.Next(Words.Length)]}",
            // An impatient player presses twice.
            _ => $"try click {name}{(random.Next(8) == 0 ? " 2" : "")}",
        };
    }

    private static IEnumerable<Component> Lists() => Scene.RootObjects.Where(static root => root.Active)
        .SelectMany(static root => root.GetAllBelow<ScrollView>())
        .Where(static list => list.IsRunning && (list.Horizontal || list.SeenPart < 1) && Eyes.PlaceOf(list.Object).At != null);

    /// <summary>The shortest end of its path by which an object is found.</summary>
    private static string? NameOf(SceneObject obj)
    {
        var at = Eyes.PlaceOf(obj).At;
        var path = obj.Path.Split('/');
        for (var length = 1; length <= Math.Min(path.Length, LongestName); length++)
        {
            var name = string.Join('/', path[^length..]);
            if (!name.Contains(' ') && Eyes.PlaceOf(name).At == at) return name;
        }
        return null;
    }
}
