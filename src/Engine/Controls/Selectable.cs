namespace Engine;

/// <summary>What all controls share: it answers the pointer with its looks and can be out of use.</summary>
public class Selectable : Component, IPointerTarget
{
    /// <summary>When it is let go, it springs up for a moment.</summary>
    private const double SpringSeconds = 0.07;

    /// <summary>What any control does when it is pressed comes next.</summary>
    public static event Action? Pressing;

    /// <summary>It is done. Here the game makes its click sound, unless that has made another one.</summary>
    public static event Action? Pressed;

    private bool _inside, _held;
    private double _letGo = double.NegativeInfinity;
    private Color _shown = Color.White;

    /// <summary>Off: it looks out of use and does nothing, but still stops the pointer. With Enabled off it looks as before.</summary>
    public bool Interactable
    {
        get;
        set
        {
            field = value;
            ShowState();
        }
    } = true;

    public Transition Transition
    {
        get;
        set
        {
            field = value;
            ShowState();
        }
    } = Transition.Give;

    public Color NormalColor { get; set; } = Color.White;

    public Color PressedColor { get; set; } = new(225, 225, 225);

    public Color DisabledColor { get; set; } = new(165, 165, 175, 210);

    /// <summary>It sounds in its own way: <see cref="Pressed"/> does not hear of it.</summary>
    public bool Silent { get; set; }

    /// <summary>Whether the pointer holds it down now.</summary>
    public bool IsPressed => _held && _inside;

    public virtual bool Takes(PointerKind kind) => kind switch
    {
        PointerKind.Enter or PointerKind.Exit or PointerKind.Down or PointerKind.Up => true,
        PointerKind.Select or PointerKind.Deselect => Interactable,
        _ => false,
    };

    public virtual void OnPointer(PointerKind kind, PointerData data)
    {
        switch (kind)
        {
            case PointerKind.Enter: _inside = true; break;
            case PointerKind.Exit: _inside = false; break;
            case PointerKind.Down: _held = true; break;
            case PointerKind.Up:
                if (IsPressed) _letGo = Time.Real;
                _held = false;
                break;
            default: return;
        }
        ShowState();
        GiveWay(0.5f);
    }

    protected void Press(Action? action)
    {
        Pressing?.Invoke();
        action?.Invoke();
        if (!Silent) Pressed?.Invoke();
    }

    protected override void OnEnabled() => ShowState();

    protected override void OnDisabled()
    {
        _inside = _held = false;
        ShowState();
        Object.Give = 1;
    }

    protected override void OnFrame() => GiveWay(Math.Min(1, 25 * Time.RealDelta));

    /// <summary>Goes a part of the way to the size that fits its state; large things move no further than small ones.</summary>
    private void GiveWay(float part)
    {
        var pixels = Transition != Transition.Give || !Interactable ? 0
            : IsPressed ? -8
            : Time.Real - _letGo < SpringSeconds ? 5
            : _inside && !_held ? 3 : 0;
        if (pixels == 0 && Object.Give == 1) return;
        var size = Object.Size;
        var target = 1 + (pixels / Math.Max(100, Math.Max(size.X, size.Y)));
        var give = Object.Give + ((target - Object.Give) * part);
        Object.Give = MathF.Abs(give - target) < 0.001f ? target : give;
    }

    private void ShowState()
    {
        if (Object is null) return;
        var color = Transition == Transition.None ? Color.White : !Interactable ? DisabledColor : IsPressed ? PressedColor : NormalColor;
        if (color == _shown) return;
        _shown = color;
        Tint(Object, color);
    }

    /// <summary>Everything that belongs to the control, but no control within it.</summary>
    private static void Tint(SceneObject obj, Color color)
    {
        foreach (var component in obj.ComponentList)
            if (component is Drawable drawable) drawable.StateTint = color;
        foreach (var child in obj.ChildList)
            if (child.GetComponent<Selectable>() == null) Tint(child, color);
    }
}
