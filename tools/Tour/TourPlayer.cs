using System.Collections;
using System.Text.RegularExpressions;
using Engine;
using Game;

namespace Tour;

/// <summary>
/// Plays a tour in the real window with simulated input. If a step fails, it reports what was found instead, takes a picture and ends
/// the tour. After a failed check it goes on, and so does a comparison after any step, to see what else is different.
/// </summary>
public sealed partial class TourPlayer
{
    /// <summary>Value of {new}: a number that no earlier tour has used.</summary>
    private static string Unused => field ??= (Host.Current.Clock.GetUtcNow().ToUnixTimeSeconds() % 100_000_000).ToString();

    /// <summary>After so many failed steps, a tour ends in any case.</summary>
    private const int MostFailures = 8;

    private readonly string _folder;
    private readonly string _file;
    private readonly List<string> _lines;
    private readonly List<string> _log = [];
    private readonly HashSet<string> _sounds = [];
    private readonly Hand _hand = new();

    /// <summary>Only there for a comparison, because looking takes time.</summary>
    private readonly Seen? _seen = Environment.GetEnvironmentVariable(Tours.IsCompared) == null ? null : new Seen();

    /// <summary>Steps before which the player looks at the game.</summary>
    private static readonly string[] Looks = ["shot", "click", "hold", "type", "drag", "tap", "try"];

    /// <summary>Steps that only look. If one fails, the others can still be carried out.</summary>
    private static readonly string[] Checks = ["expect", "shows", "hears", "purse"];

    /// <summary>The current step and when it began, for a look at the game in each second that it takes.</summary>
    private (string Name, double Began, int Glances) _now = ("", 0, 0);
    private bool _isCheck;

    /// <summary>The running steps. Each one waits for the one above it.</summary>
    private readonly Stack<IEnumerator> _steps = [];
    private string _line = "";
    private int _next;
    private int _failures;

    /// <summary>Whether the tour goes on if the current step fails.</summary>
    private bool _tries;

    /// <summary>Invents more steps at the end of the tour.</summary>
    private Walker? _walker;

    public TourPlayer(string folder, string file, string[] lines)
    {
        (_folder, _file, _lines) = (folder, file, [.. lines]);
        _steps.Push(Play());
        AddSteps();
        Log.Written += OnLog;
        AudioClip.Heard += Hear;
        Window.BeforeFrame += PlayFrame;
    }

    /// <summary>Raised after the last frame of the tour.</summary>
    public event Action? Ended;

    /// <summary>Raised where the tour takes a picture, with the picture's name.</summary>
    public event Action<string>? Shot;

    /// <summary>Description of what failed. Null after a successful tour.</summary>
    public string? Failure { get; private set; } = "it was not played to its end";

    private void PlayFrame()
    {
        _seen?.End();
        try
        {
            if (!MoveOn())
            {
                Log.Written -= OnLog;
                AudioClip.Heard -= Hear;
                Window.BeforeFrame -= PlayFrame;
                _seen?.Save(_folder);
                if (_walker != null)
                {
                    Directory.CreateDirectory(_folder);
                    File.WriteAllLines(Path.Combine(_folder, Path.GetFileName(_file)), _lines);
                }
                Ended?.Invoke();
            }
            else if (Time.Real > _now.Began + _now.Glances + 1) _seen?.Glance($"{_now.Name}, {++_now.Glances} s later");
        }
        catch (TourFailure) when (_tries && GameProgram.ServerFault == null)
        {
            _seen?.Glance(_now.Name + Seen.Failed);
            _steps.Clear();
            _steps.Push(Play());
        }
        catch (Exception error)
        {
            Failure = $"{(_failures > 0 ? Failure + "\n" : "")}{_line}\n  {(error is TourFailure ? error.Message : error)}";
            if (GameProgram.ServerFault is { } fault) Failure += $"\n  The practice server failed at {fault}";
            Window.Shoot(Path.Combine(_folder, "failed.png"));
            _steps.Clear();
            _steps.Push(++_failures < MostFailures && (_isCheck || _seen != null) ? Play() : Frames(2));
        }
        _hand.Apply(Host.Current.Input);
    }

    /// <summary>Runs the steps up to the next frame. Returns false at the end of the tour.</summary>
    private bool MoveOn()
    {
        while (_steps.TryPeek(out var step))
        {
            if (!step.MoveNext()) _steps.Pop();
            else if (step.Current is IEnumerator inner) _steps.Push(inner);
            else return true;
        }
        return false;
    }

    /// <summary>Plays the steps that are left.</summary>
    private IEnumerator Play()
    {
        while (_next < _lines.Count || _walker?.IsOnTheWay == true)
        {
            if (_next == _lines.Count) _lines.AddRange(_walker!.Next());
            var line = Fill(_lines[_next++].Trim());
            if (line == "" || line[0] == '#') continue;
            _line = $"{_file}({_next}): {line}";
            var step = Step.Parse(line);
            _isCheck = Checks.Contains(step.Kind);
            _now = ($"({_next}): {line}", Time.Real, 0);
            _tries = step.Kind == "try";
            if (Looks.Contains(step.Kind)) _seen?.Begin(_now.Name, draws: step.Kind == "shot");
            yield return _kinds.TryGetValue(step.Kind, out var play) ? play(step) : throw new TourFailure($"there is no step \"{step.Kind}\"");
            if (GameProgram.ServerFault != null) throw new TourFailure("was played, but the practice server failed meanwhile");
        }
        yield return null;
        if (_failures == 0) Failure = null;
    }

    private void OnLog(LogKind kind, string text, string stack)
    {
        if (kind == LogKind.Error && !Log.ToConsole) Console.Error.WriteLine(text);
        lock (_log) _log.Add(text);
    }

    private void Hear(AudioClip clip, float side) => _sounds.Add(clip.Name);

    private static IEnumerator Frames(int count)
    {
        while (count-- > 0) yield return null;
    }

    internal static IEnumerator Pause(double seconds)
    {
        for (var end = Time.Real + seconds; Time.Real < end;) yield return null;
    }

    private static IEnumerator Until(Func<bool> reached, double seconds, Func<string> whyNot)
    {
        for (var end = Time.Real + seconds; !reached();)
            yield return Time.Real <= end ? null : throw new TourFailure(whyNot());
    }

    /// <summary>Replaces {NAME} by the number that an object shows, or showed before it was hidden.</summary>
    private static string Fill(string line) => Regex.Replace(line, @"\{(\w+)\}", m => m.Groups[1].Value == "new"
        ? Unused
        : Regex.Match(Scene.RootObjects.Select(r => r.FindBelow(m.Groups[1].Value)).FirstOrDefault(o => o != null)?.GetBelow<Text>(inactiveToo: true)?.Value
            ?? "", @"\d+").Value);
}
