using System.Numerics;

namespace Engine;

public partial class InputField : Selectable
{
    private string _value = "";
    private int _anchor, _caret;
    private SceneObject? _view;
    private InputText? _text;
    private Text? _hint;

    public InputField() => Transition = Transition.Tint;

    /// <summary>Kind of text. It can be changed at any time, and the text stays.</summary>
    public InputKind Kind
    {
        get;
        set
        {
            field = value;
            ShowValue();
        }
    }

    /// <summary>Maximum length in UTF-16 units; 0 for no limit.</summary>
    public int Limit { get; set; }

    /// <summary>Text that is shown while the field is empty.</summary>
    public string Hint
    {
        get;
        set
        {
            field = value;
            ShowValue();
        }
    } = "";

    public float FontSize { get; set; } = 20;

    public Color TextColor { get; set; } = Color.White;

    public Color HintColor { get; set; } = new(255, 255, 255, 120);

    /// <summary>Space at the left, top, right and bottom.</summary>
    public Vector4 Padding { get; set; } = new(14, 7, 14, 7);

    public string Value
    {
        get => _value;
        set => SetValue(value ?? "", int.MaxValue);
    }

    public bool HasFocus => _text is { HasFocus: true };

    public string Selected => _value[First..Last];

    /// <summary>Raised when the text changes, by the player or by code.</summary>
    public event Action<string>? Changed;

    /// <summary>Raised when the player presses Enter or leaves the field, even without a change. Not raised when the field is deactivated.</summary>
    public event Action<string>? EndEdit;

    private int First => Math.Min(_anchor, _caret);

    private int Last => Math.Max(_anchor, _caret);

    /// <summary>
    /// The button that Enter presses, after <see cref="EndEdit"/>: the main one of the form, in its last field. Without one, Enter goes on to the
    /// next field, or stays in the last one.
    /// </summary>
    public Button? Submits { get; set; }

    public void ClearChanged() => Changed = null;

    public void ClearEndEdit() => EndEdit = null;

    /// <summary>Gives the field the keyboard focus, so that the player can type without clicking it.</summary>
    public void TakeFocus() => Focus.Select(Object);

    public void SelectAll() => MoveCaret(0, _value.Length);

    public override bool Takes(PointerKind kind) =>
        kind is PointerKind.Drag or PointerKind.UpdateSelected || base.Takes(kind);

    public override void OnPointer(PointerKind kind, PointerData data)
    {
        base.OnPointer(kind, data);
        if (_text == null) return;
        switch (kind)
        {
            case PointerKind.Select:
                _text.HasFocus = true;
                Window.BeginTyping(isSecret: Kind is InputKind.Password or InputKind.VisiblePassword);
                // The text is scrolled to its end later, because a press first has to find its letter.
                _text.Selection = (_anchor, _caret) = (_value.Length, _value.Length);
                _text.Moved = Time.Real;
                break;
            case PointerKind.Deselect:
                _text.HasFocus = false;
                ShowCaret();
                Window.EndTyping();
                EndEdit?.Invoke(_value);
                break;
            case PointerKind.Down when HasFocus:
                MoveTo(_text.IndexAt(data.In(_text.Object)), Host.Current.Input.Shift);
                break;
            case PointerKind.Drag when HasFocus:
                MoveTo(_text.IndexAt(data.In(_text.Object)), select: true);
                break;
            case PointerKind.UpdateSelected when Interactable:
                Scroll();
                Read(Host.Current.Input);
                break;
        }
    }

    protected override void OnCreated()
    {
        // A copy of a field contains the parts that the original created; they are created anew.
        Find("View_n")?.DestroyNow();
        _view = new SceneObject("View_n", Object);
        _view.AddComponent<Mask>();
        Stretch(_view, Padding);
        _hint = AddText<Text>("Hint_n", HintColor);
        _text = AddText<InputText>("Text_n", TextColor);
        ShowValue();
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        if (HasFocus)
        {
            _text!.HasFocus = false;
            Window.EndTyping();
        }
        Focus.Forget(Object);
    }

    private void SetValue(string value, int caret)
    {
        if (Limit > 0 && value.Length > Limit) value = value[..Whole(value, Limit)];
        if (_value == value) return;
        _value = value;
        _anchor = _caret = Math.Min(caret, value.Length);
        ShowValue();
        Changed?.Invoke(value);
    }

    private T AddText<T>(string name, Color color)
        where T : Text, new()
    {
        var part = new SceneObject(name, _view);
        Stretch(part, Vector4.Zero);
        var text = part.AddComponent<T>();
        text.Markup = false;
        text.FontSize = FontSize;
        text.Color = color;
        text.CatchesTouches = false;
        return text;
    }

    private static void Stretch(SceneObject part, Vector4 room)
    {
        part.AnchorMin = Vector2.Zero;
        part.AnchorMax = Vector2.One;
        part.SizeDelta = new Vector2(-room.X - room.Z, -room.Y - room.W);
        part.AnchoredPosition = new Vector2(room.X - room.Z, room.W - room.Y) / 2;
    }

    private void ShowValue()
    {
        if (_text == null || _hint == null) return;
        var lines = Kind == InputKind.Lines;
        _text.Wrap = _hint.Wrap = lines;
        _text.Align = _hint.Align = new Vector2(0, lines ? 1 : 0.5f);
        _text.Value = Kind == InputKind.Password ? new string('●', _value.Length) : _value;
        _hint.Value = _value == "" ? Hint : "";
        ShowCaret();
    }

    private void MoveTo(int index, bool select) => MoveCaret(select ? _anchor : index, index);

    private void MoveCaret(int anchor, int caret)
    {
        _anchor = anchor;
        _caret = caret;
        ShowCaret();
    }

    private void ShowCaret()
    {
        if (_text == null) return;
        _text.Selection = (_anchor, _caret);
        _text.Moved = Time.Real;
        Scroll();
    }

    /// <summary>Scrolls the text so that the caret is visible. Without the focus, the text shows its beginning.</summary>
    private void Scroll()
    {
        if (_text == null || _view == null) return;
        if (!HasFocus)
        {
            _text.Object.AnchoredPosition = Vector2.Zero;
            return;
        }
        var caret = _text.Caret;
        var room = _view.Rect;
        var shift = _text.Object.AnchoredPosition;
        var top = caret.Y + _text.LineHeight;
        shift.X = Math.Clamp(shift.X, Math.Min(0, room.X + 1 - caret.X), Math.Min(0, room.X + room.Z - 1 - caret.X));
        shift.Y = Kind == InputKind.Lines ? Math.Max(0, Math.Clamp(shift.Y, room.Y - caret.Y, Math.Max(room.Y - caret.Y, room.Y + room.W - top))) : 0;
        _text.Object.AnchoredPosition = shift;
    }
}
