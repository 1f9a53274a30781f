namespace Engine;

/// <summary>Shows one of several options and lets the player choose another from a list.</summary>
public partial class Dropdown : Selectable
{
    private SceneObject? _list;

    /// <summary>Shows the chosen option; the child "Label" unless set.</summary>
    public Text? Label { get; set; }

    /// <summary>Shows the chosen option's picture, if it has one; the child "Picture" unless set.</summary>
    public Image? Picture { get; set; }

    /// <summary>
    /// The list, hidden until it is needed; the child "Template" unless set. Its "Item" is copied for each option, with the parts
    /// "Item Label" and "Item Image".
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

    /// <summary>The index of the chosen option.</summary>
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

    /// <summary>Only on a real change, whoever makes it.</summary>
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
