using System.Numerics;

namespace Engine;

/// <summary>Places the active children of its object, and lets the object grow with them.</summary>
public abstract class Layout : Component, ILayout
{
    private protected static readonly List<SceneObject> Placed = [];

    /// <summary>Room at the left, top, right and bottom.</summary>
    public Vector4 Padding { get; set => Set(ref field, value); }

    /// <summary>Where the children stand when there is room left, 0 to 1 from the lower left.</summary>
    public Vector2 Align { get; set => Set(ref field, value); } = new(0, 1);

    /// <summary>Whether the object is as wide as its children need.</summary>
    public bool FitWidth { get; set => Set(ref field, value); }

    public bool FitHeight { get; set => Set(ref field, value); }

    int ILayout.Arranged { get; set; }

    void ILayout.Arrange()
    {
        Placed.Clear();
        foreach (var child in Object.ChildList)
            if (child.Active) Placed.Add(child);
        Arrange(Placed);
    }

    protected override void OnEnabled() => Layouts.Add(this);

    protected override void OnDisabled() => Layouts.Remove(this);

    private protected abstract void Arrange(List<SceneObject> children);

    private protected void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        if (Object is not null) Object.LayoutChanged();
    }

    /// <summary>Takes the needed size where it is to fit, and gives the upper left corner at which the content begins.</summary>
    private protected Vector2 Fit(Vector2 content)
    {
        var padding = new Vector2(Padding.X + Padding.Z, Padding.Y + Padding.W);
        var size = Object.Size;
        var fitted = new Vector2(FitWidth ? content.X + padding.X : size.X, FitHeight ? content.Y + padding.Y : size.Y);
        if (fitted != size) Object.Size = fitted;
        var room = fitted - padding - content;
        return new Vector2(Padding.X + (room.X * Align.X), Padding.Y + (room.Y * (1 - Align.Y)));
    }

    /// <summary>Puts a child's upper left corner at a place measured from the object's, to the right and down.</summary>
    private protected static void Place(SceneObject child, Vector2 size, Vector2 at)
    {
        child.AnchorMin = child.AnchorMax = Vector2.UnitY;
        child.SizeDelta = size;
        child.AnchoredPosition = new Vector2(at.X + (child.Pivot.X * size.X), -at.Y - ((1 - child.Pivot.Y) * size.Y));
    }
}
