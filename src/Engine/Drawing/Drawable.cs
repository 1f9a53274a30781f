namespace Engine;

/// <summary>A component that can be seen.</summary>
public abstract class Drawable : Component
{
    public Color Color { get; set; } = Color.White;

    /// <summary>Within a layer, higher numbers are drawn later; equal ones in the order of the tree.</summary>
    public int Order { get; set; }

    public Blend Blend { get; set; }

    /// <summary>How it is shaded, if not plainly; perhaps shared with others.</summary>
    public Material? Material { get; set; }

    /// <summary>Gives it a copy of its material, or a new one, that no other uses.</summary>
    public Material MakeOwnMaterial() => Material = Material?.Copy() ?? new Material(Shader.Plain);

    public Material MakeOwnMaterial(Shader shader) => Material = new Material(shader);

    /// <summary>The look of the control it belongs to: pressed, out of use.</summary>
    internal Color StateTint { get; set; } = Color.White;

    /// <summary>Submits its quads; the tint holds its colour, the state of its control and the cover of the groups above it.</summary>
    protected internal abstract void Draw(Batch batch, Color tint);
}
