namespace Engine;

/// <summary>A group of toggles of which only one can be on.</summary>
public sealed class ToggleGroup : Component
{
    private readonly List<Toggle> _toggles = [];

    /// <summary>Whether the player can switch off the toggle that is on.</summary>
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
        // Handlers of the toggles may change the group.
        foreach (var toggle in _toggles.ToArray())
            if (toggle != on) toggle.IsOn = false;
    }
}
