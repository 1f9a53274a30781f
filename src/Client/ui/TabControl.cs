using Engine;

namespace Client.Ui;

/// <summary>A strip of tabs, one of which is selected. Each tab has an object for either state, and can have a page.</summary>
public sealed class TabControl : Component
{
    private int _value;

    /// <summary>For each tab, the object that is shown while it is selected. The other one, in <see cref="Unselected"/>, has the button.</summary>
    public SceneObject[] Selected { get; set; } = [];

    public SceneObject[] Unselected { get; set; } = [];

    /// <summary>The pages of the tabs. The last tabs may have none.</summary>
    public SceneObject[] Content { get; set; } = [];

    public event Action<int>? onValueChanged;

    public event Action<int>? onButtonClicked;

    public int value
    {
        get => _value;
        set
        {
            if (value == _value || Selected.Length == 0) return;
            Show(_value, false);
            _value = Math.Clamp(value, 0, Selected.Length - 1);
            Show(_value, true);
            Selected[_value].SetAsLastSibling();
            onValueChanged?.Invoke(_value);
        }
    }

    protected override void OnCreated()
    {
        for (var i = 0; i < Unselected.Length; i++)
        {
            var tab = i;
            Unselected[i].GetOrAddComponent<Button>().Clicked += () =>
            {
                onButtonClicked?.Invoke(tab);
                value = tab;
            };
        }
    }

    protected override void OnFirstRun()
    {
        for (var i = 0; i < Selected.Length; i++) Show(i, i == _value);
    }

    private void Show(int tab, bool on)
    {
        Selected[tab].Active = on;
        Unselected[tab].Active = !on;
        if (tab < Content.Length) Content[tab].Active = on;
    }
}
