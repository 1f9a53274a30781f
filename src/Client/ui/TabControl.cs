using Engine;

namespace Client.Ui;

/// <summary>A strip of tabs, of which one is chosen. Each page has a look for either state and may have a content.</summary>
public sealed class TabControl : Component
{
    private int _value;

    /// <summary>The chosen tab, and the same tab when it is not; the latter carries the button.</summary>
    public SceneObject[] Selected { get; set; } = [];

    public SceneObject[] Unselected { get; set; } = [];

    /// <summary>Shown with their tabs; may be fewer.</summary>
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
