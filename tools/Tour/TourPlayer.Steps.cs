using System.Collections;
using System.Numerics;
using System.Reflection;
using Client.Boot;
using Client.Boot.Scripts;
using Client.Fishing.GameFishRedPackage;
using Client.Framework;
using Client.Ui;
using Engine;
using Game;
using Sign;

namespace Tour;

// The commands of a tour, by the first word of a line.
public sealed partial class TourPlayer
{
    private readonly Dictionary<string, Func<Step, IEnumerator>> _kinds = [];

    private void AddSteps()
    {
        // Commands for an object: wait NAME 20, gone NAME, click NAME, hold NAME 2, type NAME text, expect NAME text. click NAME 3 clicks three times.
        // Where a server chooses the order, an object is named by what it shows: click Empty_MN_ScrollViewCon/[欢迎来到大海]
        _kinds["wait"] = s => Until(() => Eyes.Find(s.Name) != null, s.Number(1, 10), () => Eyes.Missing(s.Name));
        _kinds["gone"] = s => Until(() => Eyes.Find(s.Name) == null, s.Number(1, 10), () => $"\"{s.Name}\" is still there");
        _kinds["click"] = s => Reach(s.Name, at => Press(at, s.Number(1, 1)));
        _kinds["hold"] = s => Reach(s.Name, at => _hand.Press(at, s.Number(1, 1)));
        _kinds["type"] = TypeInto;
        _kinds["expect"] = s => Until(() => Eyes.Read(s.Name).Contains(s.Rest, StringComparison.Ordinal), 3,
            () => Eyes.Find(s.Name) == null ? Eyes.Missing(s.Name) : $"it says \"{Eyes.Read(s.Name)}\"");

        // Checks everything that an object shows: texts, [pictures] and (labels of grey buttons), line by line. A * stands for anything:
        // shows Empty_Kickback 返利宝箱 [chest] * 180000/500000 *
        _kinds["shows"] = s => Check(() => Eyes.Find(s.Name) is { } view && Reading.Is(Reading.Of(view), s.Rest),
            () => Eyes.Find(s.Name) is { } view ? $"it shows {Reading.Of(view)}" : Eyes.Missing(s.Name));

        // Checks that sounds were heard since the last such step, or that music is playing: hears coin_fly win
        _kinds["hears"] = Listen;

        // drag NAME 0 -200 drags an object to the right and down; tap 600 300 5 taps five times at a point, measured from the upper left corner
        _kinds["drag"] = s => Reach(s.Name, at => _hand.Drag(at, new Vector2((float)s.Number(1, 0), -(float)s.Number(2, 0))));
        _kinds["tap"] = Tap;

        // Removes everything in an object, for example open dialogs: clear VariableDialog/Empty_Dialog
        _kinds["clear"] = s => At(() => Array.ForEach([.. Eyes.Find(s.Name)?.Children ?? []], static child => child.Destroy()));
        _kinds["pause"] = s => Pause(s.Number(0, 1));
        _kinds["size"] = s => At(() => Window.Resize((int)s.Number(0, 1136), (int)s.Number(1, 640)));
        _kinds["shot"] = Shoot;
        _kinds["log"] = s => Until(() => Logged(s.Text), 3, () => $"the log ends with:\n    {string.Join("\n    ", Tail())}");

        // Calls a method of GlobalTip that shows the player a message: tip ShowFlyTips 你好
        _kinds["tip"] = Tip;

        // Sends a message of the client: post 32222, or post 32132 MsgInt 20
        _kinds["post"] = s => At(() => MsgCenter.Send(MessageOf((ushort)s.Number(0, 0), s.Word(1), s.After(2))));
        _kinds["server"] = s => At(() => Tell(s.Text));

        // Checks that the player's money and items match the server's. A number gives the seconds to wait for that
        _kinds["purse"] = s =>
            Until(static () => Purses.Here == Purses.There, s.Number(0, 3), static () => $"the player sees {Purses.Here}\n  the server has  {Purses.There}");

        // Goes on if a step fails: try click NAME
        _kinds["try"] = s => Step.Parse(s.Text) is var step && _kinds.TryGetValue(step.Kind, out var play) ? play(step) : throw new TourFailure("there is no such step");

        // Presses what can be reached for a number of minutes, except controls with the given names, and sometimes does what one of the lines
        // below says. The steps are written down as a tour: walk 5 Button_Exit
        _kinds["walk"] = s => Walk(s.Number(0, 1), s.Rest.Split(' ', StringSplitOptions.RemoveEmptyEntries));

        // Presses random controls for a number of minutes: monkey 10
        _kinds["monkey"] = s => new Monkey(_hand).Play(s.Number(0, 1));

        // Presses every control, for some minutes at most. Controls that may do nothing can be named: inspect 60 NAME
        _kinds["inspect"] = s => new Inspector(_hand, s.Rest.Split(' ')).Play(s.Number(0, 1));

        // Looks at each template of the game, with everything that it hides
        _kinds["templates"] = _ => ShowTemplates();
        _kinds["scripts"] = s => At(() => OfferScripts(s.Name));
    }

    private IEnumerator Shoot(Step step)
    {
        Window.Shoot(Path.Combine(_folder, step.Name + ".png"));
        Shot?.Invoke(step.Name);
        yield return null;
    }

    /// <summary>Begins a walk. This takes no frame, so that the tour that is written down is played in the same way.</summary>
    private IEnumerator Walk(double minutes, string[] avoided)
    {
        var seed = Path.GetFileName(_file).Aggregate(0, static (sum, letter) => (sum * 31) + letter);
        _walker = new Walker(minutes, new Random(seed), avoided, [.. _lines.Skip(_next).Where(static line => line != "" && line[0] != '#')]);
        _lines.RemoveRange(_next - 1, _lines.Count - _next + 1);
        _lines.Add("");
        yield break;
    }

    private static IEnumerator At(Action action)
    {
        action();
        yield return null;
    }

    /// <summary>Checks what is seen or heard, unless that is compared anyway: then, a failed check would only delay the steps behind it.</summary>
    private IEnumerator Check(Func<bool> isRight, Func<string> whyNot) => _seen != null ? Frames(0) : Until(isRight, 3, whyNot);

    private IEnumerator Listen(Step step)
    {
        yield return Check(() => step.Text.Split(' ').All(_sounds.Concat(Seen.Music).Contains), () => $"there was {string.Join(' ', _sounds.Concat(Seen.Music))}");
        _sounds.Clear();
    }

    /// <summary>
    /// Waits until an object can be touched and stands still, as a person would, then touches it. An object that never rests is
    /// touched while it moves, and a list is dragged until the object is in view. At a table, a bonus game may cover everything; that
    /// ends by itself.
    /// </summary>
    private IEnumerator Reach(string name, Func<Vector2, IEnumerator> touch)
    {
        var end = Time.Real + 3;
        var covered = Time.Real + 60;
        (Vector2 From, Vector2 Way)? drag = null;
        for (Vector2? last = null; ;)
        {
            var (at, why) = Eyes.PlaceOf(name);
            var still = drag;
            drag = at == null ? Eyes.WayTo(name) : null;
            if (drag is { } list && drag == still && Time.Real < covered)
            {
                yield return _hand.Drag(list.From, list.Way);
                end = Time.Real + 3;
                continue;
            }
            if (at is { } place && !Engine.Pointer.Rests && (at == last || Time.Real > end))
            {
                yield return touch(place);
                yield break;
            }
            if (at == null && Time.Real > (MiniGameManager.Instance?.CoversSea == true ? covered : end)) throw new TourFailure(why);
            last = at;
            yield return null;
        }
    }

    /// <summary>Presses a point several times, a fifth of a second apart, even if something else is there by then.</summary>
    private IEnumerator Press(Vector2 at, double times)
    {
        for (var n = 0; n < times; n++)
        {
            yield return _hand.Press(at, 0.06);
            if (n + 1 < times) yield return Pause(0.1);
        }
    }

    private IEnumerator TypeInto(Step step)
    {
        var field = Eyes.Find(step.Name)?.GetBelow<InputField>() ?? throw new TourFailure(Eyes.Missing(step.Name));
        yield return Reach(step.Name, at => _hand.Press(at, 0.06));
        field.SelectAll();
        yield return _hand.Type(step.Rest);
    }

    private IEnumerator Tap(Step step)
    {
        var at = new Vector2((float)step.Number(0, 0), Window.Design.Y - (float)step.Number(1, 0));
        for (var n = step.Number(2, 1); n > 0; n--)
        {
            yield return _hand.Press(at, 0);
            yield return Pause(0.1);
        }
    }

    private static IEnumerator Tip(Step step)
    {
        yield return Until(static () => GlobalTip.Instance != null, 60, static () => "the game has not started yet");
        var method = typeof(GlobalTip).GetMethod(step.Name) ?? throw new TourFailure("there is no such method");
        method.Invoke(GlobalTip.Instance, Arguments(method.GetParameters(), step.Rest));
    }

    private static MsgBase MessageOf(ushort id, string? type, string values)
    {
        if (type == null) return new MsgBase(id);
        if (type == "Msg")
            return MessageOf(id,
                [.. values.Split('|', StringSplitOptions.TrimEntries).Select(static v => int.TryParse(v, out var number) ? (object)number : v)]);
        var kind = typeof(MsgBase).Assembly.GetType($"{typeof(MsgInt).Namespace}.{type}") ?? throw new TourFailure($"there is no message {type}");
        var make = kind.GetConstructors()[0];
        return (MsgBase)make.Invoke([id, .. Arguments(make.GetParameters()[1..], values)]);
    }

    /// <summary>Creates a general message that contains whole numbers and texts.</summary>
    private static MsgBase MessageOf(ushort id, object[] parts)
    {
        var kind = typeof(MsgBase).Assembly.GetType($"{typeof(MsgInt).Namespace}.Msg`{parts.Length}")!;
        return (MsgBase)Activator.CreateInstance(kind.MakeGenericType([.. parts.Select(static p => p.GetType())]), [id, .. parts])!;
    }

    /// <summary>Converts "first|second|…" to arguments for the parameters. Missing ones get their default value.</summary>
    private static object[] Arguments(ParameterInfo[] parameters, string values)
    {
        var given = values.Split('|', StringSplitOptions.TrimEntries);
        return [.. parameters.Select((p, i) => i < given.Length && given[i] != "" ? Value(p.ParameterType, given[i]) : Missing(p))];

        static object Missing(ParameterInfo parameter) => parameter.HasDefaultValue ? Type.Missing : null!;

        static object Value(Type type, string text)
        {
            if (type == typeof(Vector3)) return new Vector3([.. text.Split(',').Select(float.Parse)]);
            if (type.IsEnum) return Enum.Parse(type, text);
            if (!type.IsArray) return Convert.ChangeType(text, type);
            var items = text.Split(',');
            var array = Array.CreateInstance(type.GetElementType()!, items.Length);
            for (var i = 0; i < items.Length; i++) array.SetValue(Value(type.GetElementType()!, items[i]), i);
            return array;
        }
    }

    private IEnumerator ShowTemplates()
    {
        foreach (var root in Scene.RootObjects) root.Active = false;
        var canvas = SceneObject.CreateCanvas("Canvas", Layer.Dialogs);
        foreach (var file in Directory.GetFiles("content", "*.prefab", SearchOption.AllDirectories).Order(StringComparer.Ordinal))
        {
            var template = Bundles.Template(Path.GetRelativePath("content", file)).Clone(canvas);
            _now = ($": {file}", Time.Real, 0);
            // Some parts hide themselves in their first frame.
            yield return null;
            Uncover(template);
            yield return Pause(1.1);
            template.Destroy();
        }

        static void Uncover(SceneObject part)
        {
            part.Active = true;
            if (part.GetComponent<Text>() is { Value: "" } text) text.Value = part.Name;
            if (part.GetComponent<Image>() is { Sprite: null } image) image.Sprite = Bundles.Sprite("coin");
            foreach (var child in part.Children) Uncover(child);
        }
    }

    private static void Tell(string command) =>
        Console.WriteLine((GameProgram.Server ?? throw new TourFailure("there is no practice server")).Execute(command));

    /// <summary>Offers a folder of scripts as an update, signed with a new key.</summary>
    private void OfferScripts(string scripts)
    {
        var bundles = Path.Combine(_folder, "bundles");
        using var key = PackageMaker.NewKey();
        ClientSettings.Current = ClientSettings.Current with { ScriptPublicKey = PackageMaker.PublicHalf(key) };
        PackageMaker.Make(scripts, key, Path.Combine(bundles, ScriptPackage.Name));
        Tell($"update {bundles} {ScriptPackage.Name}");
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
