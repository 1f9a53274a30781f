namespace Engine;

/// <summary>A scroll bar. Its handle shows which part of a list is visible, and can be dragged.</summary>
public sealed class ScrollBar : Component, IPointerTarget
{
    private float _grabbed;

    /// <summary>The view to scroll. Default: the nearest one above.</summary>
    public ScrollView? View { get; set; }

    /// <summary>The part that moves. Default: the child "Handle".</summary>
    public SceneObject? Handle { get; set; }

    public bool Takes(PointerKind kind) => kind is PointerKind.Down or PointerKind.Drag;

    public void OnPointer(PointerKind kind, PointerData data)
    {
        if (!View.Lives() || Handle == null) return;
        var rect = Object.Rect;
        var at = (data.In(Object).Y - rect.Y) / rect.W;
        var (low, high) = (Handle.AnchorMin.Y, Handle.AnchorMax.Y);

        // A press beside the handle moves the handle's centre there.
        if (kind == PointerKind.Down) _grabbed = at >= low && at <= high ? at - low : (high - low) / 2;
        if (high - low < 1) View.Position = View.Position with { Y = Math.Clamp((at - _grabbed) / (1 - high + low), 0, 1) };
    }

    protected override void OnCreated()
    {
        View ??= Object.GetAbove<ScrollView>();
        Handle ??= Find("Handle");
    }

    protected override void OnFrame()
    {
        if (!View.Lives() || Handle == null) return;
        var length = Math.Max(View.SeenPart, Math.Min(1, 30 / Object.Size.Y));
        Handle.Active = length < 1;
        var low = (1 - length) * View.Position.Y;
        Handle.AnchorMin = Handle.AnchorMin with { Y = low };
        Handle.AnchorMax = Handle.AnchorMax with { Y = low + length };
    }
}
