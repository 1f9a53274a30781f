using System.Numerics;

namespace Engine;

/// <summary>Finds the object under the pointer and sends it pointer events.</summary>
public static partial class Pointer
{
    /// <summary>Pixels that the pointer has to move before a press becomes a drag.</summary>
    private const float DragDistance = 8;

    private static readonly List<IPointerTarget> Targets = [];
    private static List<SceneObject> _inside = [], _insideBefore = [];
    private static SceneObject? _clickable;
    private static bool _down, _dragging;

    private static double _rest, _restsSince, _restsUntil;
    private static bool _restBegins;

    static Pointer()
    {
        Scene.Input += Step;
        Scene.WasReset += Reset;
    }

    public static PointerData Data { get; } = new();

    /// <summary>Whether presses are ignored at the moment.</summary>
    public static bool Rests => _restBegins || Time.Real < _restsUntil;

    /// <summary>
    /// Ignores presses that were meant for what was on the screen before a change. This lasts until there was no press for the given
    /// seconds, counted from the frame that shows the change, but at most four times as long.
    /// </summary>
    public static void Rest(double seconds) => (_rest, _restBegins) = (Rests ? Math.Max(_rest, seconds) : seconds, true);

    /// <summary>Sends an event to the components of one object. Returns false if none of them takes it.</summary>
    internal static bool Tell(SceneObject obj, PointerKind kind)
    {
        if (!obj.ActiveInHierarchy) return false;

        // Handlers may add and remove components and cause further events.
        var first = Targets.Count;
        foreach (var component in obj.ComponentList)
            if (component is IPointerTarget target && component.IsRunning && target.Takes(kind)) Targets.Add(target);
        var end = Targets.Count;
        for (var i = first; i < end; i++)
        {
            try
            {
                Targets[i].OnPointer(kind, Data);
            }
            catch (Exception error)
            {
                Log.Error(error, $"{kind} on \"{obj.Path}\"");
            }
        }
        Targets.RemoveRange(first, end - first);
        return end > first;
    }

    /// <summary>The nearest object that takes an event, starting with the object itself and going up.</summary>
    internal static SceneObject? Taker(SceneObject? obj, PointerKind kind)
    {
        for (; obj != null; obj = obj.Parent)
            foreach (var component in obj.ComponentList)
                if (component is IPointerTarget target && component.IsRunning && target.Takes(kind)) return obj;
        return null;
    }

    private static void Step()
    {
        var input = Host.Current.Input;
        Data.Movement = input.Pointer - Data.Position;
        Data.Position = input.Pointer;
        Data.Wheel = input.Wheel;
        Look();
        if (_restBegins && !Window.KeepsPicture) (_restBegins, _restsSince, _restsUntil) = (false, Time.Real, Time.Real + _rest);

        if (_down && Data.Movement != Vector2.Zero) Drag();
        if (_down && (input.Released || !input.Held)) Release();
        if (Rests && (input.Pressed || input.Keys.Contains(Key.Enter)))
        {
            _restsUntil = Math.Min(Time.Real, _restsSince + (3 * _rest)) + _rest;
        }
        else if (input.Pressed)
        {
            Press();
            if (input.Released && !input.Held) Release();
        }
        if (input.Wheel != 0 && Taker(Data.Hit, PointerKind.Scroll) is { } scrolled) Tell(scrolled, PointerKind.Scroll);
        Focus.Step(input);
    }

    /// <summary>Sends Enter and Exit events. All parents of the object under the pointer count as entered, too.</summary>
    private static void Look()
    {
        var hit = Hit(Data.Position);
        if (hit == Data.Hit && hit is null or { IsAlive: true }) return;
        Data.Hit = hit;
        (_inside, _insideBefore) = (_insideBefore, _inside);
        _inside.Clear();
        for (var o = hit; o != null; o = o.Parent) _inside.Add(o);
        foreach (var left in _insideBefore)
            if (!_inside.Contains(left)) Tell(left, PointerKind.Exit);
        foreach (var entered in _inside)
            if (!_insideBefore.Contains(entered)) Tell(entered, PointerKind.Enter);
    }

    private static void Press()
    {
        _down = true;
        _dragging = false;
        Data.PressPosition = Data.Position;
        Data.Pressed = null;
        var hit = Data.Hit;
        Focus.Select(Taker(hit, PointerKind.Select));

        _clickable = Taker(hit, PointerKind.Click);
        Data.Pressed = Taker(hit, PointerKind.Down) ?? _clickable;
        Data.Dragged = Taker(hit, PointerKind.Drag);
        if (Data.Pressed != null) Tell(Data.Pressed, PointerKind.Down);
        if (Data.Dragged != null) Tell(Data.Dragged, PointerKind.PrepareDrag);
    }

    private static void Drag()
    {
        if (Data.Dragged is not { ActiveInHierarchy: true } dragged) return;
        if (!_dragging)
        {
            if (Vector2.Distance(Data.Position, Data.PressPosition) < DragDistance) return;
            _dragging = true;
            Tell(dragged, PointerKind.BeginDrag);
        }

        // When a drag begins, a pressed control inside the dragged object is released without a click.
        if (Data.Pressed is { } pressed && pressed != dragged)
        {
            Tell(pressed, PointerKind.Up);
            Data.Pressed = null;
        }
        Tell(dragged, PointerKind.Drag);
    }

    private static void Release()
    {
        _down = false;
        Look();
        if (Data.Pressed is { } pressed) Tell(pressed, PointerKind.Up);
        if (Data.Pressed != null && _clickable != null && Taker(Data.Hit, PointerKind.Click) == _clickable) Tell(_clickable, PointerKind.Click);
        if (_dragging)
        {
            if (Taker(Data.Hit, PointerKind.Drop) is { } target) Tell(target, PointerKind.Drop);
            if (Data.Dragged != null) Tell(Data.Dragged, PointerKind.EndDrag);
        }
        _dragging = false;
        _clickable = Data.Pressed = Data.Dragged = null;
    }

    private static void Reset()
    {
        Graphics.Clear();
        _inside.Clear();
        _insideBefore.Clear();
        _down = _dragging = false;
        _restBegins = false;
        _restsUntil = 0;
        _clickable = Data.Pressed = Data.Dragged = Data.Hit = null;
        Data.Position = Data.Movement = default;
    }
}
