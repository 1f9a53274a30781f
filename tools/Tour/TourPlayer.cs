using System.Collections;
using System.Numerics;
using System.Text.RegularExpressions;
using Client.Boot;
using Client.Boot.Scripts;
using Client.Framework;
using Client.Ui;
using Engine;
using Game;
using Sign;

namespace Tour;

/// <summary>
/// Plays a script on the real window with a pointer and keys of its own. A failed step says what was found instead, takes
/// a picture and ends the tour.
/// </summary>
internal sealed class TourPlayer
{
    private static readonly string s_new = (DateTimeOffset.UtcNow.ToUnixTimeSeconds() % 100_000_000).ToString();

    private readonly string _folder;
    private readonly string _file;
    private readonly List<string> _log = [];
    private readonly IEnumerator _steps;
    private Vector2 _pointer;
    private bool _down;
    private bool _press;
    private bool _release;
    private string _typed = "";
    private string? _error;

    private TourPlayer(string folder, string file, string[] lines)
    {
        (_folder, _file) = (folder, file);
        _steps = Play(lines);
        Log.Written += (kind, text, _) =>
        {
            if (kind == LogKind.Error && !Log.ToConsole) Console.Error.WriteLine(text);
            lock (_log) _log.Add(text);
        };
        Window.BeforeFrame += Step;
    }

    public bool Failed { get; private set; } = true;

    public static TourPlayer Of(string folder, string file, string[] lines) => new(folder, file, lines);

    private void Step()
    {
        if (_wait > 0)
        {
            _wait--;
        }
        else if (!_steps.MoveNext())
        {
            Host.Current.Quit();
        }
        var input = Host.Current.Input;
        input.Pointer = _pointer;
        (input.Pressed, input.Held, input.Released) = (_press, _down, _release);
        (_press, _release) = (false, false);
        input.Typed.Append(_typed);
        _typed = "";
    }

    private int _wait;

    private IEnumerator Play(string[] lines)
    {
        for (var i = 0; i < lines.Length; i++)
        {
            var line = Fill(lines[i].Trim());
            if (line == "" || line[0] == '#') continue;
            var words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            _error = null;
            var step = Do(words, line[words[0].Length..].Trim());
            while (_error == null && step.MoveNext()) yield return null;
            if (_error == null) continue;
            Console.Error.WriteLine($"{_file}({i + 1}): {line}\n  {_error}");
            Window.Shoot(Path.Combine(_folder, "failed.png"));
            yield return null;
            yield return null;
            yield break;
        }
        yield return null;
        Failed = false;
        Console.WriteLine($"{_file}: played");
    }

    private IEnumerator Do(string[] words, string rest)
    {
        var name = words.ElementAtOrDefault(1) ?? "";
        switch (words[0])
        {
            case "wait":
            {
                var end = Time.Real + Number(words, 2, 10);
                while (Seen(name) == null)
                {
                    if (Time.Real > end) Fail($"there is no active \"{name}\"; {Around(name)}");
                    yield return null;
                }
                break;
            }
            case "gone":
            {
                var end = Time.Real + Number(words, 2, 10);
                while (Seen(name) != null)
                {
                    if (Time.Real > end) Fail($"\"{name}\" is still there");
                    yield return null;
                }
                break;
            }
            case "click" or "hold":
            {
                if (Place(name) is not { } at) yield break;
                _pointer = at;
                yield return null;
                (_press, _down) = (true, true);
                for (var end = Time.Real + (words[0] == "hold" ? Number(words, 2, 1) : 0.06); Time.Real < end;) yield return null;
                yield return null;
                (_release, _down) = (true, false);
                yield return null;
                break;
            }
            case "drag":
            {
                if (Place(name) is not { } from) yield break;
                _pointer = from;
                yield return null;
                (_press, _down) = (true, true);
                yield return null;
                var way = new Vector2((float)Number(words, 2, 0), -(float)Number(words, 3, 0));
                for (var n = 1; n <= 15; n++)
                {
                    _pointer = from + (way * n / 15);
                    yield return null;
                }
                (_release, _down) = (true, false);
                yield return null;
                break;
            }
            case "tap":
            {
                _pointer = new Vector2((float)Number(words, 1, 0), Window.Design.Y - (float)Number(words, 2, 0));
                for (var n = Number(words, 3, 1); n > 0; n--)
                {
                    (_press, _down) = (true, true);
                    yield return null;
                    yield return null;
                    (_release, _down) = (true, false);
                    for (var end = Time.Real + 0.1; Time.Real < end;) yield return null;
                }
                break;
            }
            case "type":
            {
                if (Seen(name)?.GetBelow<InputField>() is not { } field)
                {
                    Fail($"there is no field \"{name}\"; {Around(name)}");
                    yield break;
                }
                var click = Do(["click", name], "");
                while (_error == null && click.MoveNext()) yield return null;
                if (_error != null) yield break;
                field.SelectAll();
                _typed = rest[name.Length..].Trim();
                yield return null;
                yield return null;
                break;
            }
            case "expect":
            {
                var text = rest[name.Length..].Trim();
                var end = Time.Real + 3;
                while (!Words(name).Contains(text, StringComparison.Ordinal))
                {
                    if (Time.Real > end) Fail(Seen(name) == null ? $"there is no active \"{name}\"; {Around(name)}" : $"it says \"{Words(name)}\"");
                    yield return null;
                }
                break;
            }
            case "log":
            {
                var end = Time.Real + 3;
                while (!Logged(rest))
                {
                    if (Time.Real > end) Fail($"the log ends with:\n    {string.Join("\n    ", Tail())}");
                    yield return null;
                }
                break;
            }
            case "tip":
            {
                // Any way of telling the player something: tip ShowFlyTips 你好
                for (var end = Time.Real + 60; GlobalTip.Instance == null && Time.Real < end;) yield return null;
                if (typeof(GlobalTip).GetMethod(name) is not { } method || GlobalTip.Instance == null)
                {
                    Fail("there is no such way, or the game has not come so far");
                    yield break;
                }
                var given = rest[name.Length..].Split('|', StringSplitOptions.TrimEntries);
                var arguments = method.GetParameters().Select((p, i) => i < given.Length && given[i] != "" ? ConvertTo(p.ParameterType, given[i]) : Type.Missing);
                method.Invoke(GlobalTip.Instance, [.. arguments]);
                break;
            }
            case "clear":
                // Whatever stands in it goes, as open dialogs do: clear VariableDialog/Empty_Dialog
                foreach (var child in Seen(name)?.Children.ToArray() ?? []) child.Destroy();
                yield return null;
                break;
            case "pause":
                for (var end = Time.Real + Number(words, 1, 1); Time.Real < end;) yield return null;
                break;
            case "shot":
                Window.Shoot(Path.Combine(_folder, name + ".png"));
                yield return null;
                break;
            case "post":
                // A message as a part of the game would send it: post 32222, or post 32132 MsgInt 20
                MsgCenter.Send(MessageOf((ushort)Number(words, 1, 0), words.ElementAtOrDefault(2), words.Length > 3 ? rest[(rest.IndexOf(words[2], StringComparison.Ordinal) + words[2].Length)..] : ""));
                yield return null;
                break;
            case "server":
                if (GameProgram.Server is { } server) Console.WriteLine(server.Execute(rest));
                else Fail("there is no practice server");
                yield return null;
                break;
            case "scripts":
            {
                // A folder of scripts as an update, signed with a key for this tour alone.
                var bundles = Path.Combine(_folder, "bundles");
                using var key = PackageMaker.NewKey();
                ClientSettings.Current = ClientSettings.Current with { ScriptPublicKey = PackageMaker.PublicHalf(key) };
                PackageMaker.Make(name, key, Path.Combine(bundles, ScriptPackage.Name));
                var offer = Do(["server"], $"update {bundles} {ScriptPackage.Name}");
                while (offer.MoveNext()) yield return null;
                break;
            }
            default:
                Fail($"there is no step \"{words[0]}\"");
                break;
        }
    }

    /// <summary>{new} is a number that no tour before had; {NAME} is the number that an object shows, or showed before it was hidden.</summary>
    private static string Fill(string line) => Regex.Replace(line, @"\{(\w+)\}", m => m.Groups[1].Value == "new"
        ? s_new
        : Regex.Match(Scene.RootObjects.Select(r => r.FindBelow(m.Groups[1].Value)).FirstOrDefault(o => o != null)?.GetBelow<Text>(inactiveToo: true)?.Value ?? "", @"\d+").Value);

    private void Fail(string why) => _error ??= why;

    private static double Number(string[] words, int at, double missing) => at < words.Length ? double.Parse(words[at]) : missing;

    /// <summary>The frontmost active object of a name or path.</summary>
    private static SceneObject? Seen(string name)
    {
        var last = name[(name.LastIndexOf('/') + 1)..];
        SceneObject? found = null;
        foreach (var root in Scene.RootObjects) Walk(root);
        return found;

        void Walk(SceneObject o)
        {
            if (!o.Active) return;
            if (o.Name == last && (last == name || o.Path == name || o.Path.EndsWith("/" + name, StringComparison.Ordinal)) && (found == null || o.Layer >= found.Layer)) found = o;
            foreach (var child in o.Children) Walk(child);
        }
    }

    /// <summary>Where to press an object; fails when something else would take the touch.</summary>
    private static MsgBase MessageOf(ushort id, string? type, string values)
    {
        if (type == null) return new MsgBase(id);
        var make = typeof(MsgBase).Assembly.GetType($"{typeof(MsgBase).Namespace}.{type}")!.GetConstructors()[0];
        var given = values.Split('|', StringSplitOptions.TrimEntries);
        return (MsgBase)make.Invoke([.. make.GetParameters().Select((p, i) => i == 0 ? id : i <= given.Length ? ConvertTo(p.ParameterType, given[i - 1]) : null)]);
    }

    private static object ConvertTo(Type type, string text) => type == typeof(Vector3) ? new Vector3([.. text.Split(',').Select(float.Parse)]) : type.IsEnum ? Enum.Parse(type, text) : Convert.ChangeType(text, type);

    private Vector2? Place(string name)
    {
        if (Seen(name) is not { } obj)
        {
            Fail($"there is no active \"{name}\"; {Around(name)}");
            return null;
        }
        var rect = obj.Rect;
        var world = obj.ToWorld(new Vector3(rect.X + (rect.Z / 2), rect.Y + (rect.W / 2), 0));
        var at = Camera.Of(obj.Layer)?.WorldToScreen(world) ?? new Vector2(world.X, world.Y);
        var hit = Pointer.Hit(at);
        for (var o = hit; o != null; o = o.Parent)
            if (o == obj) return at;
        Fail(hit == null ? $"\"{obj.Path}\" cannot be touched at {at.X:0}, {at.Y:0}" : $"\"{hit.Path}\" lies in front of \"{obj.Path}\"");
        return null;
    }

    private static string Words(string name) => Seen(name) is not { } obj ? "" :
        obj.GetBelow<InputField>()?.Value ?? string.Join(" ", obj.GetAllBelow<Text>().Select(t => t.Value));

    /// <summary>Names that resemble the one that was not found.</summary>
    private static string Around(string name)
    {
        var names = new SortedSet<string>(StringComparer.Ordinal);
        foreach (var root in Scene.RootObjects)
            foreach (var component in root.GetAllBelow<Component>())
                if (component.Name.Contains(name[..Math.Min(name.Length, 8)], StringComparison.OrdinalIgnoreCase)) names.Add(component.Name);
        return names.Count == 0 ? "nothing is called like it" : "there are " + string.Join(", ", names.Take(12));
    }

    private bool Logged(string text)
    {
        lock (_log) return _log.Exists(l => l.Contains(text, StringComparison.Ordinal));
    }

    private string[] Tail()
    {
        lock (_log) return _log.TakeLast(8).ToArray();
    }
}
