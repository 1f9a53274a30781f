namespace Engine;

/// <summary>A control that shows one of several options. A click opens a list to choose another.</summary>
public partial class Dropdown : Selectable
{
    private SceneObject? _list;

    /// <summary>Text that shows the chosen option. Default: the child "Label".</summary>
    public Text? Label { get; set; }

    /// <summary>Image that shows the chosen option's picture, if it has one. Default: the child "Picture".</summary>
    public Image? Picture { get; set; }

    /// <summary>
    /// Template of the list, hidden until it is opened. Default: the child "Template". Its part "Item" is copied for each option and
    /// can contain "Item Label" and "Item Image".
    /// </summary>
    public SceneObject? Template { get; set; }

    public IReadOnlyList<DropdownOption> Options
    {
        get;
        set
        {
            field = value;
            Value = Value;
            ShowValue();
        }
    } = [];

    /// <summary>Index of the chosen option.</summary>
    public int Value
    {
        get;
        set
        {
            value = Math.Clamp(value, 0, Math.Max(0, Options.Count - 1));
            if (field == value) return;
            field = value;
            ShowValue();
            Changed?.Invoke(value);
        }
    }

    public bool IsOpen => _list.Lives();

    /// <summary>Raised when the value changes, by the player or by code.</summary>
    public event Action<int>? Changed;

    public void ClearChanged() => Changed = null;

    public override bool Takes(PointerKind kind) => kind == PointerKind.Click || base.Takes(kind);

    public override void OnPointer(PointerKind kind, PointerData data)
    {
        base.OnPointer(kind, data);
        if (kind != PointerKind.Click || !Interactable) return;
        if (IsOpen) Close();
        else Open();
    }

    /// <summary>Lets Escape close the open list. The list covers all buttons that Escape could press otherwise.</summary>
    protected override void OnFrame()
    {
        base.OnFrame();
        if (IsOpen && Host.Current.Input.Keys.Remove(Key.Escape)) Close();
    }

    public void Close()
    {
        _list?.Destroy();
        _list = null;
    }

    protected override void OnCreated()
    {
        Label ??= Find("Label")?.GetComponent<Text>();
        Picture ??= Find("Picture")?.GetComponent<Image>();
        Template ??= Find("Template");
        if (Template != null) Template.Active = false;
        ShowValue();
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        Close();
    }

    private void ShowValue()
    {
        if (Object is null) return;
        var option = Value < Options.Count ? Options[Value] : null;
        if (Label != null) Label.Value = option?.Text ?? "";
        Show(Picture, option?.Picture);
    }

    private static void Show(Image? image, Sprite? picture)
    {
        if (image == null) return;
        image.Sprite = picture;
        image.Enabled = picture != null;
    }
}
