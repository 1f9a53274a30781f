/*
 * Gives an object a cached lookup name and forwards listener registrations to the control beside
 * it. The paired add and remove methods look the control up by type on every call, so no reference
 * to it is kept here. Pointer presses and releases go through a `PointerListener` instead, which
 * is created on demand.
 */
using Client.Ui;
using Engine;

namespace Client.Framework;

/// <summary>Makes an object findable by its full name, and connects actions to the control on the same object.</summary>
public abstract class BaseBehaviour : Component
{
    /// <summary>
    /// Filled by the first read of `FullName`, so read that only once the object has its final name
    /// and ancestors; an incomplete name would stick.
    /// </summary>
    private string? _fullName;

    /// <summary>
    /// The object's name. If it ends in "$N", the names of N ancestors come first, so that copies of a template have different
    /// names. Doesn't change after the first read.
    /// </summary>
    public string FullName => _fullName ??= MakeFullName();

    /// <summary>
    /// Without a `Button` on the object the action is silently dropped, as in the other methods for
    /// controls.
    /// </summary>
    public void AddButtonLisenter(Action action)
    {
        if (GetComponent<Button>() is { } button) button.Clicked += action;
    }

    /// <summary>
    /// Needs a delegate equal to the added one; a newly written lambda doesn't match, and the old
    /// one stays attached.
    /// </summary>
    public void RemoveButtonLisenter(Action action)
    {
        if (GetComponent<Button>() is { } button) button.Clicked -= action;
    }

    public void AddSliderLisenter(Action<float> action)
    {
        if (GetComponent<Slider>() is { } slider) slider.Changed += action;
    }

    public void RemoveSliderLisenter(Action<float> action)
    {
        if (GetComponent<Slider>() is { } slider) slider.Changed -= action;
    }

    public void AddInputFiledLisenter(Action<string> action)
    {
        if (GetComponent<InputField>() is { } field) field.Changed += action;
    }

    public void RemoveInputFiledLisenter(Action<string> action)
    {
        if (GetComponent<InputField>() is { } field) field.Changed -= action;
    }

    public void AddToggleLisenter(Action<bool> action)
    {
        if (GetComponent<Toggle>() is { } toggle) toggle.Changed += action;
    }

    public void RemoveToggleLisenter(Action<bool> action)
    {
        if (GetComponent<Toggle>() is { } toggle) toggle.Changed -= action;
    }

    public void AddDropdownLisenter(Action<int> action)
    {
        if (GetComponent<Dropdown>() is { } dropdown) dropdown.Changed += action;
    }

    public void RemoveDropdownLisenter(Action<int> action)
    {
        if (GetComponent<Dropdown>() is { } dropdown) dropdown.Changed -= action;
    }

    public void AddTabControlLisenter(Action<int> action)
    {
        if (GetComponent<TabControl>() is { } tabs) tabs.onValueChanged += action;
    }

    public void RemoveTabControlLisenter(Action<int> action)
    {
        if (GetComponent<TabControl>() is { } tabs) tabs.onValueChanged -= action;
    }

    public void AddButtonDownLisenter(Action<PointerData> action) => Object.GetOrAddComponent<PointerListener>().Add(PointerKind.Down, action);

    public void AddButtonUpLisenter(Action<PointerData> action) => Object.GetOrAddComponent<PointerListener>().Add(PointerKind.Up, action);

    private string MakeFullName()
    {
        // At least one character must precede the "$", so "$1" is returned unchanged.
        if (Name is not [.., _, '$', >= '0' and <= '9']) return Name;
        var full = Name;
        var above = Object.Parent;
        // Each pass puts the next ancestor in front: "Item$2" under "Row" under "List" becomes
        // "Row.Item$2", then "List.Row.Item$2". It ends early at the root, and "$0" adds nothing.
        for (var n = Name[^1] - '0'; n > 0 && above != null; n--, above = above.Parent) full = $"{above.Name}.{full}";
        return full;
    }
}
