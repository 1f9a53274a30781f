using System.Numerics;

namespace Engine;

/// <summary>Base class of components that arrange the active children of their object and can fit its size to them.</summary>
public abstract class Layout : Component, ILayout
{
    private protected static readonly List<SceneObject> Placed = [];

    /// <summary>Space at the left, top, right and bottom.</summary>
    public Vector4 Padding { get; set => Set(ref field, value); }

    /// <summary>Position of the children if there is space left, from 0 to 1 from the lower left.</summary>
    public Vector2 Align { get; set => Set(ref field, value); } = new(0, 1);

    /// <summary>Whether the object's width follows from its children.</summary>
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

    /// <summary>Fits the object's size to the content if FitWidth or FitHeight is set. Returns the content's upper left corner.</summary>
    private protected Vector2 Fit(Vector2 content)
    {
        var padding = new Vector2(Padding.X + Padding.Z, Padding.Y + Padding.W);
        var size = Object.Size;
        var fitted = new Vector2(FitWidth ? content.X + padding.X : size.X, FitHeight ? content.Y + padding.Y : size.Y);
        if (fitted != size) Object.Size = fitted;
        var room = fitted - padding - content;
        return new Vector2(Padding.X + (room.X * Align.X), Padding.Y + (room.Y * (1 - Align.Y)));
    }

    /// <summary>Places a child. The position of its upper left corner is measured from the object's, to the right and down.</summary>
    private protected static void Place(SceneObject child, Vector2 size, Vector2 at)
    {
        child.AnchorMin = child.AnchorMax = Vector2.UnitY;
        child.SizeDelta = size;
        child.AnchoredPosition = new Vector2(at.X + (child.Pivot.X * size.X), -at.Y - ((1 - child.Pivot.Y) * size.Y));
    }
}
