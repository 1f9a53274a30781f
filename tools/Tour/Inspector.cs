using System.Collections;
using System.Numerics;
using Client.Boot;
using Client.Framework;
using Client.Hall;
using Client.Ui;
using Engine;

namespace Tour;

/// <summary>
/// Presses every control of start, login and hall that a player can reach, and reports those without a visible effect. Controls that
/// open others are pressed again whenever they are needed to reach the rest.
/// </summary>
/// <param name="idle">Names of controls that are allowed to do nothing.</param>
internal sealed class Inspector(Hand hand, string[] idle)
{
    /// <summary>Seconds in which an effect has to show, and in which movements without a press are noticed beforehand.</summary>
    private const double Patience = 1.7;

    /// <summary>Number of presses before a control counts as dead. The selected tab, for example, does nothing until another one was chosen.</summary>
    private const int Tries = 3;

    /// <summary>Objects that have moved this often without a press don't count as an effect.</summary>
    private const int Often = 20;

    private const double LongestWay = 300;

    private readonly Dictionary<string, Control> _known = [];
    private readonly Dictionary<string, int> _moves = [];
    private HashSet<string> _reached = [];
    private string _last = "";

    /// <summary>Path of the control that the last press should make reachable.</summary>
    private string? _hoped;

    public IEnumerator Play(double minutes)
    {
        var errors = new List<string>();
        Log.Written += OnLog;
        var (end, stuck) = (Time.Real + (minutes * 60), Time.Real + LongestWay);
        while (Time.Real < Math.Min(end, stuck))
        {
            yield return LeaveGame();
            if (Next(Learn()) is { } next)
            {
                if (IsOpen(_known[next.Object.Path])) stuck = Time.Real + LongestWay;
                yield return Press(next);
            }
            // Some screens have no controls and only wait for a press anywhere.
            else yield return hand.Press(Window.Design / 5, 0.05);
        }
        Log.Written -= OnLog;

        var pressed = _known.Where(known => known.Value.Presses > 0).ToArray();
        var dead = pressed.Where(known => !known.Value.Works && !idle.Contains(known.Key[(known.Key.LastIndexOf('/') + 1)..])).Select(known => known.Key)
            .Order(StringComparer.Ordinal).ToArray();
        Console.WriteLine($"{pressed.Length} of {_known.Count} controls pressed");
        foreach (var missed in _known.Where(known => known.Value.Presses == 0)) Console.WriteLine($"  not reached again: {missed.Key}");
        if (dead.Length + errors.Count > 0)
            throw new TourFailure($"these do nothing:\n    {string.Join("\n    ", dead)}\n  and these fail:\n    {string.Join("\n    ", errors)}");

        void OnLog(LogKind kind, string text, string stack)
        {
            if (kind == LogKind.Error) errors.Add($"{_last}: {text}");
            if (text.StartsWith(Seen.Browsed, StringComparison.Ordinal) && _known.TryGetValue(_last, out var pressed)) pressed.Works = true;
        }
    }

    /// <summary>Leaves a game that a press has started, because games have tours of their own.</summary>
    private static IEnumerator LeaveGame()
    {
        if (HallDataMgr.Instance.m_loginSetting.m_bStartGame != GameState.Game) yield break;
        for (var end = Time.Real + 3; Time.Real < end;) yield return null;
        ViewMessages.ExitGame.Send(SceneManager.Instance.m_waitAddGame);
        yield return null;
    }

    private Selectable[] Learn()
    {
        var reachable = Array.FindAll(Monkey.Reachable(), control => !IsChosen(control));
        var here = reachable.Select(control => control.Object.Path).ToHashSet();
        foreach (var path in here)
        {
            if (!_known.TryGetValue(path, out var known)) _known[path] = known = new Control();
            if (_last != "" && !_reached.Contains(path)) known.Openers.Add(_last);
        }
        // A control that didn't open the wanted one this time isn't used for that again.
        if (_hoped != null && !here.Contains(_hoped)) _known[_hoped].Openers.Remove(_last);
        (_reached, _hoped) = (here, null);
        return reachable;
    }

    /// <summary>Chooses a control that hasn't been pressed yet, or one that leads to such a control.</summary>
    private Selectable? Next(Selectable[] reachable)
    {
        var fresh = reachable.Where(control => IsOpen(_known[control.Object.Path])).ToArray();
        if (fresh.Where(control => !Monkey.LeadsOut(control)).MinBy(control => _known[control.Object.Path].Presses) is { } inner) return inner;
        if (Uncover(path => !_known.TryGetValue(path, out var known) || IsOpen(known))) return Next(Learn());

        var here = reachable.ToLookup(control => control.Object.Path);
        var ways = new Queue<(string Path, string? Then)>(_known.Where(known => IsOpen(known.Value)).Select(known => (known.Key, (string?)null)));
        var seen = ways.Select(way => way.Path).ToHashSet();
        while (ways.TryDequeue(out var way))
        {
            if (here[way.Path].FirstOrDefault() is { } first)
            {
                _hoped = way.Then;
                return first;
            }
            foreach (var opener in _known[way.Path].Openers)
                if (seen.Add(opener)) ways.Enqueue((opener, way.Path));
        }
        if (Uncover(seen.Contains)) return Next(Learn());
        return reachable.Length == 0 ? null : reachable[Host.Current.Random.Next(reachable.Length)];
    }

    /// <summary>Scrolls a list until a wanted control becomes visible.</summary>
    private static bool Uncover(Predicate<string> isWanted)
    {
        foreach (var control in Scene.RootObjects.Where(root => root.Active).SelectMany(root => root.GetAllBelow<Selectable>()))
        {
            if (!control.IsRunning || !control.Interactable || control.Object.GetAbove<ScrollView>() is not { } list || !isWanted(control.Object.Path)
                || Eyes.PlaceOf(control.Object).At != null)
                continue;
            var before = list.Position;
            for (var part = 0f; part <= 1; part += 0.125f)
            {
                list.Position = new Vector2(part, 1 - part);
                if (Eyes.PlaceOf(control.Object).At != null) return true;
            }
            list.Position = before;
        }
        return false;
    }

    private static bool IsChosen(Selectable control) =>
        (control is Toggle { IsOn: true } && IsOneOfMany(control)) || control.GetComponent<Image>()?.Sprite?.Name == "tab_on";

    private static bool IsOneOfMany(Selectable control) => control is Toggle { Group: not null } || control.Object.GetAbove<ToggleGroup>() != null;

    private static bool IsOpen(Control control) => !control.Works && control.Presses < Tries;

    private IEnumerator Press(Selectable control)
    {
        var known = _known[_last = control.Object.Path];
        if (!IsOpen(known))
        {
            if (Eyes.PlaceOf(control.Object).At is { } way) yield return hand.Press(way, 0.05);
            yield return Watch(0.6, static _ => { });
            yield break;
        }
        // Waits until the message of the last press has disappeared.
        while (Eyes.Find("Empty_FlyTipMsg") != null) yield return null;
        var restless = new HashSet<string>();
        yield return Watch(Patience, restless.UnionWith);
        foreach (var path in restless) _moves[path] = _moves.GetValueOrDefault(path) + 1;
        if (!control.Lives() || Eyes.PlaceOf(control.Object).At is not { } place) yield break;
        known.Presses++;
        var before = Look();
        if (control is Slider) yield return hand.Drag(place, new Vector2(30, 0));
        else yield return hand.Press(place, 0.05);
        if (control is InputField) yield return hand.Type("7");
        yield return Watch(Patience, changed => known.Works |= changed.Any(change => !restless.Contains(change) && _moves.GetValueOrDefault(change) < Often),
            before);
        // Switches the toggle back, because the terms, for example, have to stay accepted.
        if (control is Toggle && !IsOneOfMany(control) && control.Lives() && Eyes.PlaceOf(control.Object).At is { } back) yield return hand.Press(back, 0.05);
    }

    private static IEnumerator Watch(double seconds, Action<IEnumerable<string>> notice, Dictionary<SceneObject, (string Path, int State)>? before = null)
    {
        before ??= Look();
        for (var end = Time.Real + seconds; Time.Real < end;)
        {
            yield return null;
            notice(Changes(before, Look()));
        }
    }

    private static IEnumerable<string> Changes(Dictionary<SceneObject, (string Path, int State)> before, Dictionary<SceneObject, (string Path, int State)> after) =>
        after.Where(now => !before.TryGetValue(now.Key, out var then) || then.State != now.Value.State).Select(now => now.Value.Path)
            .Concat(before.Where(then => !after.ContainsKey(then.Key)).Select(then => then.Value.Path));

    /// <summary>The visible state of every object, without the appearance of a pressed control.</summary>
    private static Dictionary<SceneObject, (string Path, int State)> Look()
    {
        var seen = new Dictionary<SceneObject, (string, int)>();
        foreach (var root in Scene.RootObjects) Walk(root, "");
        return seen;

        void Walk(SceneObject obj, string above)
        {
            // The splash that every press makes is no effect of a control.
            if (!obj.Active || obj.GetComponent<ScreenClickEffect>() != null) return;
            var path = $"{above}/{obj.Name}";
            var at = obj.AnchoredPosition;
            seen[obj] = (path, HashCode.Combine((int)at.X, (int)at.Y, (int)(obj.LocalScale.X * 10), obj.GetComponent<Text>()?.Value,
                obj.GetComponent<Image>()?.Sprite, obj.GetComponent<Selectable>()?.Interactable, obj.GetComponent<Slider>()?.Value));
            foreach (var child in obj.Children) Walk(child, path);
        }
    }

    private sealed class Control
    {
        public HashSet<string> Openers { get; } = [];
        public int Presses { get; set; }
        public bool Works { get; set; }
    }
}
