namespace Engine;

/// <summary>Toggles of which one is on.</summary>
public sealed class ToggleGroup : Component
{
    private readonly List<Toggle> _toggles = [];

    /// <summary>Whether the last one may be switched off.</summary>
    public bool AllowNone { get; set; }

    public bool AnyOn => _toggles.Exists(static t => t.IsOn);

    /// <summary>The toggle that is on, if any.</summary>
    public Toggle? On => _toggles.Find(static t => t.IsOn);

    internal void Add(Toggle toggle)
    {
        _toggles.Add(toggle);
        if (toggle.IsOn) SwitchOffOthers(toggle);
    }

    internal void Remove(Toggle toggle) => _toggles.Remove(toggle);

    internal bool MayGoOff(Toggle toggle) => AllowNone || _toggles.Exists(t => t != toggle && t.IsOn);

    internal void SwitchOffOthers(Toggle on)
    {
        // Their listeners may change the group.
        foreach (var toggle in _toggles.ToArray())
            if (toggle != on) toggle.IsOn = false;
    }
}
