using System.Collections;
using System.Numerics;
using Client.Hall;
using Engine;
using Game;

namespace Tour;

/// <summary>
/// Presses at random what a hand could press, while the server is now and then silent, slow or gone, and finds its way back to
/// the hall again and again. There everything must be as it was: the way free, purse and bag those of the server, nothing left over.
/// </summary>
internal sealed class Monkey(Hand hand)
{
    private const double Walk = 40, WayHome = 300, Quiet = 4, LatestAnswer = 30;

    /// <summary>Walks after which everything has been made that stays.</summary>
    private const int Settled = 6;

    private static readonly string[] Faults =
    [
        "silent", "late 3", "late 20", "refuse", "frozen rooms", "silent rooms", "late 18 rooms", "close-after-reply", "kick",
    ];

    /// <summary>What is said of a server that is not there is no fault of the game.</summary>
    private static readonly string[] Expected = ["ReadFile DownLoadFile ERROR", "server:"];

    private static readonly string[] WaysOut =
    [
        "exit", "close", "return", "back", "cancel", "_sure", "queding", "ok", "errortip", "visitor", "quxiao", "arrow",
    ];

    /// <summary>These end the game.</summary>
    private static readonly string[] Ends = ["Button_HallExit", "Button_Login_quit", "Empty_Back/"];

    private readonly Random _luck = new(Host.Current.Random.Next());
    private readonly Queue<string> _last = [];
    private readonly List<int> _objects = [];
    private readonly HashSet<string> _pressed = [];
    private int _presses;
    private string? _error;

    public IEnumerator Play(double minutes)
    {
        Log.Written += Hear;
        for (var end = Time.Real + (minutes * 60); Time.Real < end;)
        {
            yield return Wander();
            yield return GoHome();
            yield return TourPlayer.Pause(Quiet);
            // An answer may still be late.
            for (var latest = Time.Real + LatestAnswer; Purses.Here != Purses.There && Time.Real < latest;) yield return null;
            Compare();
        }
        Log.Written -= Hear;
        Console.WriteLine($"{_presses} presses, {_pressed.Count} buttons, {_objects.Count} ways home");
    }

    private void Hear(LogKind kind, string text, string stack)
    {
        if (kind == LogKind.Error && !Expected.Any(text.Contains)) _error ??= $"{text}\n{stack}";
    }

    private IEnumerator Wander()
    {
        var fault = _luck.Next(3) == 0 ? Faults[_luck.Next(Faults.Length)] : null;
        var (begins, ends) = (Time.Real + (_luck.NextDouble() * Walk / 2), Time.Real + Walk);
        while (Time.Real < ends)
        {
            if (fault != null && Time.Real > begins)
            {
                Tell(fault == "kick" ? $"kick {User}" : fault);
                fault = null;
            }
            yield return Act(Reachable());
            yield return TourPlayer.Pause(_luck.NextDouble() * _luck.NextDouble() * 2);
        }
        Tell("normal");
    }

    /// <summary>By the buttons that look like a way out, and by any if that does not help.</summary>
    private IEnumerator GoHome()
    {
        for (var end = Time.Real + WayHome; !IsHome;)
        {
            if (Time.Real > end) throw Finding($"there is no way out; in front lie {string.Join(", ", Reachable().Select(c => c.Object.Path).Take(8))}");
            var all = Reachable();
            var outward = all.Where(LeadsOut).ToArray();
            yield return Act(outward.Length > 0 && _luck.Next(5) > 0 ? outward : all);
            yield return TourPlayer.Pause(0.7);
        }
    }

    private static bool IsHome => Eyes.PlaceOf("Button_HallClassic").At != null && Eyes.PlaceOf("Button_HallMail").At != null;

    private static uint User => HallDataMgr.Instance.m_accountData.m_dwUserID;

    private IEnumerator Act(Selectable[] controls)
    {
        Check();
        if (controls.Length == 0 || _luck.Next(12) == 0)
        {
            var at = new Vector2(_luck.NextSingle(), _luck.NextSingle()) * Window.Design;
            if (Pointer.Hit(at) is { } hit && EndsTheGame(hit)) yield break;
            Note($"tap {at.X:0} {Window.Design.Y - at.Y:0}");
            yield return hand.Press(at, _luck.NextDouble() * 0.3);
            yield break;
        }
        var control = controls[_luck.Next(controls.Length)];
        if (Eyes.PlaceOf(control.Object).At is not { } place) yield break;
        Note($"click {control.Object.Path}");
        _presses++;
        _pressed.Add(control.Object.Path);
        // Who is in a hurry presses more than once.
        for (var presses = _luck.Next(6) == 0 ? 3 : 1; presses > 0; presses--) yield return hand.Press(place, 0.03);
        if (control is InputField) yield return hand.Type(_luck.Next(3) == 0 ? "最长的名字也要放得下才行啊啊啊啊" : _luck.Next(200_000).ToString());
    }

    /// <summary>By its name. Whoever has taken back his agreement has to agree before he gets in again.</summary>
    public static bool LeadsOut(Selectable control) =>
        control is Toggle { Name: "Toggle_Deal", IsOn: false } || WaysOut.Any(word => control.Name.Contains(word, StringComparison.OrdinalIgnoreCase));

    /// <summary>All that a hand could press now, but what ends the game.</summary>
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
