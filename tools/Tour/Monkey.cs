using System.Collections;
using System.Numerics;
using Client.Hall;
using Engine;
using Game;

namespace Tour;

/// <summary>
/// Presses random controls while the server is silent, slow or unreachable from time to time. Regularly it returns to the hall and
/// checks that purse and bag match the server's and that no objects are left over.
/// </summary>
internal sealed class Monkey(Hand hand)
{
    private const double Walk = 40, WayHome = 300, Quiet = 4, LatestAnswer = 30;

    /// <summary>Number of visits to the hall after which all permanent objects exist.</summary>
    private const int Settled = 6;

    private static readonly string[] Faults =
    [
        "silent", "late 3", "late 20", "refuse", "frozen rooms", "silent rooms", "late 18 rooms", "close-after-reply", "kick",
    ];

    /// <summary>Log lines that are expected, because they only report that the server can't be reached.</summary>
    private static readonly string[] Expected = ["ReadFile DownLoadFile ERROR", "server:"];

    private static readonly string[] WaysOut =
    [
        "exit", "close", "return", "back", "cancel", "_sure", "queding", "ok", "errortip", "visitor", "quxiao", "arrow",
    ];

    /// <summary>Controls that end the game.</summary>
    private static readonly string[] Ends = ["Button_HallExit", "Button_Login_quit", "Empty_Back/"];

    private readonly Random _random = new(Host.Current.Random.Next());
    private readonly Queue<string> _last = [];
    private readonly List<int> _objects = [];
    private readonly HashSet<string> _pressed = [];
    private int _presses;
    private string? _error;

    public IEnumerator Play(double minutes)
    {
        Log.Written += OnLog;
        for (var end = Time.Real + (minutes * 60); Time.Real < end;)
        {
            yield return Wander();
            yield return GoHome();
            yield return TourPlayer.Pause(Quiet);
            // A late answer may still be on its way.
            for (var latest = Time.Real + LatestAnswer; Purses.Here != Purses.There && Time.Real < latest;) yield return null;
            Compare();
        }
        Log.Written -= OnLog;
        Console.WriteLine($"{_presses} presses, {_pressed.Count} buttons, {_objects.Count} ways home");
    }

    private void OnLog(LogKind kind, string text, string stack)
    {
        if (kind == LogKind.Error && !Expected.Any(text.Contains)) _error ??= $"{text}\n{stack}";
    }

    private IEnumerator Wander()
    {
        var fault = _random.Next(3) == 0 ? Faults[_random.Next(Faults.Length)] : null;
        var (begins, ends) = (Time.Real + (_random.NextDouble() * Walk / 2), Time.Real + Walk);
        while (Time.Real < ends)
        {
            if (fault != null && Time.Real > begins)
            {
                Tell(fault == "kick" ? $"kick {User}" : fault);
                fault = null;
            }
            yield return Act(Reachable());
            yield return TourPlayer.Pause(_random.NextDouble() * _random.NextDouble() * 2);
        }
        Tell("normal");
    }

    /// <summary>Returns to the hall, mostly through controls whose names look like an exit, sometimes through any other.</summary>
    private IEnumerator GoHome()
    {
        for (var end = Time.Real + WayHome; !IsHome;)
        {
            if (Time.Real > end) throw Finding($"the hall can't be reached; the frontmost controls are {string.Join(", ", Reachable().Select(c => c.Object.Path).Take(8))}");
            var all = Reachable();
            var outward = all.Where(LeadsOut).ToArray();
            yield return Act(outward.Length > 0 && _random.Next(5) > 0 ? outward : all);
            yield return TourPlayer.Pause(0.7);
        }
    }

    private static bool IsHome => Eyes.PlaceOf("Button_HallClassic").At != null && Eyes.PlaceOf("Button_HallMail").At != null;

    private static uint User => HallDataMgr.Instance.m_accountData.m_dwUserID;

    private IEnumerator Act(Selectable[] controls)
    {
        Check();
        if (controls.Length == 0 || _random.Next(12) == 0)
        {
            var at = new Vector2(_random.NextSingle(), _random.NextSingle()) * Window.Design;
            if (Pointer.Hit(at) is { } hit && EndsTheGame(hit)) yield break;
            Note($"tap {at.X:0} {Window.Design.Y - at.Y:0}");
            yield return hand.Press(at, _random.NextDouble() * 0.3);
            yield break;
        }
        var control = controls[_random.Next(controls.Length)];
        if (Eyes.PlaceOf(control.Object).At is not { } place) yield break;
        Note($"click {control.Object.Path}");
        _presses++;
        _pressed.Add(control.Object.Path);
        // An impatient player presses several times.
        for (var presses = _random.Next(6) == 0 ? 3 : 1; presses > 0; presses--) yield return hand.Press(place, 0.03);
        if (control is InputField) yield return hand.Type(_random.Next(3) == 0 ? "最长的名字也要放得下才行啊啊啊啊" : _random.Next(200_000).ToString());
    }

    /// <summary>Whether a control's name looks like an exit. The login also needs the accepted terms.</summary>
    public static bool LeadsOut(Selectable control) =>
        control is Toggle { Name: "Toggle_Deal", IsOn: false } || WaysOut.Any(word => control.Name.Contains(word, StringComparison.OrdinalIgnoreCase));

    /// <summary>All controls that can be pressed now, except those that end the game.</summary>
    public static Selectable[] Reachable() =>
        [.. Scene.RootObjects.Where(root => root.Active).SelectMany(root => root.GetAllBelow<Selectable>())
            .Where(control => control.IsRunning && control.Interactable && !EndsTheGame(control.Object) && Eyes.PlaceOf(control.Object).At != null)];

    private static bool EndsTheGame(SceneObject obj) => Ends.Any(end => (obj.Path + "/").Contains(end, StringComparison.Ordinal));

    private void Check()
    {
        if (_error != null) throw Finding(_error);
        foreach (var dialogs in new[] { Eyes.Find("Empty_Dialog"), Eyes.Find("Empty_PopDialogManager") })
            if (dialogs?.Children.Where(child => child.Active && child.Name.StartsWith("Empty_", StringComparison.Ordinal)).GroupBy(child => child.Name)
                .FirstOrDefault(same => same.Count() > 1) is { } twice)
                throw Finding($"{twice.Key} is open twice");
    }

    private void Compare()
    {
        Check();
        if (!IsHome) return;
        var (here, there) = (Purses.Here, Purses.There);
        if (here != there) throw Finding($"the player sees {here}\nthe server has  {there}");

        _objects.Add(Scene.RootObjects.Sum(Count));
        if (_objects.Count > 3 * Settled && _objects[^Settled..].Min() > _objects[Settled..(2 * Settled)].Max() * 3)
            throw Finding($"objects grow from visit to visit: {string.Join(' ', _objects)}");
    }

    private static int Count(SceneObject obj) => 1 + obj.Children.Sum(Count);

    private void Tell(string command)
    {
        Note($"server {command}");
        GameProgram.Server!.Execute(command);
    }

    private void Note(string step)
    {
        _last.Enqueue($"{Time.Real:0.0} {step}");
        if (_last.Count > 40) _last.Dequeue();
    }

    private TourFailure Finding(string what) => new($"{what}\n  after\n    {string.Join("\n    ", _last)}");
}
