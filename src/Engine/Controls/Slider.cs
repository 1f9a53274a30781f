using System.Numerics;

namespace Engine;

/// <summary>A slider. With Interactable off, it can be used as a progress bar.</summary>
public class Slider : Selectable
{
    private float _value;

    /// <summary>Part that reaches from the lower end to the value. Default: the child "Fill".</summary>
    public SceneObject? Fill { get; set; }

    /// <summary>Part that is placed at the value. Default: the child "Handle".</summary>
    public SceneObject? Handle { get; set; }

    public bool Vertical { get; set; }

    /// <summary>Whether the value is rounded to whole numbers.</summary>
    public bool Whole { get; set; }

    public float Min
    {
        get;
        set
        {
            field = value;
            Value = _value;
        }
    }

    /// <summary>Upper end. If it is set below the value, the value becomes smaller too, and Changed is raised.</summary>
    public float Max
    {
        get;
        set
        {
            field = value;
            Value = _value;
        }
    } = 1;

    public float Value
    {
        get => _value;
        set
        {
            value = Math.Clamp(Whole ? MathF.Round(value) : value, Min, Math.Max(Min, Max));
            if (float.IsNaN(value)) value = Min;
            var changed = value != _value;
            _value = value;
            ShowValue();
            if (changed) Changed?.Invoke(value);
        }
    }

    /// <summary>The value's position between Min and Max, from 0 to 1.</summary>
    [NotCopied]
    public float Part
    {
        get => Max > Min ? (_value - Min) / (Max - Min) : 0;
        set => Value = Min + ((Max - Min) * value);
    }

    public event Action<float>? Changed;

    public void ClearChanged() => Changed = null;

    public override bool Takes(PointerKind kind) => kind == PointerKind.Drag || base.Takes(kind);

    public override void OnPointer(PointerKind kind, PointerData data)
    {
        base.OnPointer(kind, data);
        if (!Interactable || kind is not (PointerKind.Down or PointerKind.Drag)) return;
        var rect = Object.Rect;
        var at = data.In(Object);
        Part = Math.Clamp(Vertical ? (at.Y - rect.Y) / rect.W : (at.X - rect.X) / rect.Z, 0, 1);
    }

    protected override void OnCreated()
    {
        Fill ??= Find("Fill");
        Handle ??= Find("Handle");
        ShowValue();
    }

    private void ShowValue()
    {
        if (Object is null) return;
        if (Fill != null) Fill.AnchorMax = At(Fill.AnchorMax);
        if (Handle == null) return;
        Handle.AnchorMin = At(Handle.AnchorMin);
        Handle.AnchorMax = At(Handle.AnchorMax);

        Vector2 At(Vector2 anchor) => Vertical ? anchor with { Y = Part } : anchor with { X = Part };
    }
}
