namespace Engine;

/// <summary>Base class of all controls. Its appearance shows whether it is pressed or disabled.</summary>
public class Selectable : Component, IPointerTarget
{
    /// <summary>Seconds for which a released control is enlarged.</summary>
    private const double SpringSeconds = 0.07;

    /// <summary>Raised before the action of any control.</summary>
    public static event Action? Pressing;

    /// <summary>Raised after the action of any control. The game plays its click sound here, unless the action has played another sound.</summary>
    public static event Action? Pressed;

    private bool _inside, _held;
    private double _releasedAt = double.NegativeInfinity;
    private Color _shown = Color.White;

    /// <summary>
    /// Whether the control can be used. If not, it looks disabled, but still stops the pointer. Enabled = false keeps its normal
    /// appearance.
    /// </summary>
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

    /// <summary>Whether <see cref="Pressed"/> is not raised, because the control has its own sound.</summary>
    public bool Silent { get; set; }

    /// <summary>Whether the control is pressed and the pointer is still on it.</summary>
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
                if (IsPressed) _releasedAt = Time.Real;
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

    /// <summary>
    /// Moves the control's scale towards the one for its state. The change is some pixels, so that large controls don't move more
    /// than small ones.
    /// </summary>
    private void GiveWay(float part)
    {
        var pixels = Transition != Transition.Give || !Interactable ? 0
            : IsPressed ? -8
            : Time.Real - _releasedAt < SpringSeconds ? 5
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

    /// <summary>Tints everything below the control, except other controls.</summary>
    private static void Tint(SceneObject obj, Color color)
    {
        foreach (var component in obj.ComponentList)
            if (component is Drawable drawable) drawable.StateTint = color;
        foreach (var child in obj.ChildList)
            if (child.GetComponent<Selectable>() == null) Tint(child, color);
    }
}
