namespace Engine;

/// <summary>A component that can be seen.</summary>
public abstract class Drawable : Component
{
    public Color Color { get; set; } = Color.White;

    /// <summary>Within a layer, higher numbers are drawn later; equal ones in the order of the tree.</summary>
    public int Order { get; set; }

    /// <summary>Submits its quads; the tint holds its colour and the cover of the groups above it.</summary>
    protected internal abstract void Draw(Batch batch, Color tint);
}
