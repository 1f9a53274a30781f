namespace Engine;

/// <summary>The track beside a list: its handle shows which part is seen, and moves it.</summary>
public sealed class ScrollBar : Component, IPointerTarget
{
    private float _grabbed;

    /// <summary>The nearest scroll view above it unless set.</summary>
    public ScrollView? View { get; set; }

    /// <summary>The child "Handle" unless set.</summary>
    public SceneObject? Handle { get; set; }

    public bool Takes(PointerKind kind) => kind is PointerKind.Down or PointerKind.Drag;

    public void OnPointer(PointerKind kind, PointerData data)
    {
        if (!View.Lives() || Handle == null) return;
        var rect = Object.Rect;
        var at = (data.In(Object).Y - rect.Y) / rect.W;
        var (low, high) = (Handle.AnchorMin.Y, Handle.AnchorMax.Y);

        // A press beside the handle brings its middle there.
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
