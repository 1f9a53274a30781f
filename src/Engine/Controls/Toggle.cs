namespace Engine;

/// <summary>A switch that is on or off, alone or in a group.</summary>
public class Toggle : Selectable
{
    private ToggleGroup? _joined;

    /// <summary>Visible while the toggle is on. Default: the child "On".</summary>
    public SceneObject? OnPart { get; set; }

    /// <summary>Visible while the toggle is off. Default: the child "Off".</summary>
    public SceneObject? OffPart { get; set; }

    /// <summary>The toggle's group. Default: the nearest group above.</summary>
    public ToggleGroup? Group
    {
        get;
        set
        {
            field = value;
            if (IsJoined) Join();
        }
    }

    public bool IsOn
    {
        get;
        set
        {
            if (field == value || (!value && _joined is { IsRunning: true } group && !group.MayGoOff(this))) return;
            field = value;
            ShowParts();
            if (value && _joined is { IsRunning: true } mine) mine.SwitchOffOthers(this);
            Changed?.Invoke(value);
        }
    }

    /// <summary>Raised when the state changes, by the player or by code.</summary>
    public event Action<bool>? Changed;

    private bool IsJoined => Object is not null && IsRunning;

    public void ClearChanged() => Changed = null;

    public override bool Takes(PointerKind kind) => kind == PointerKind.Click || base.Takes(kind);

    public override void OnPointer(PointerKind kind, PointerData data)
    {
        base.OnPointer(kind, data);
        if (kind == PointerKind.Click && Interactable) Press(() => IsOn = !IsOn);
    }

    protected override void OnCreated()
    {
        OnPart ??= Find("On");
        OffPart ??= Find("Off");
        ShowParts();
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Join();
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        _joined?.Remove(this);
        _joined = null;
    }

    private void Join()
    {
        _joined?.Remove(this);
        _joined = Group ?? Object.GetAbove<ToggleGroup>();
        _joined?.Add(this);
    }

    private void ShowParts()
    {
        if (Object is null) return;
        if (OnPart != null) OnPart.Active = IsOn;
        if (OffPart != null) OffPart.Active = !IsOn;
    }
}
