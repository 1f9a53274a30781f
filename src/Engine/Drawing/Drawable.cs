using System.Numerics;

namespace Engine;

/// <summary>Base class of all components that draw something.</summary>
public abstract class Drawable : Component
{
    /// <summary>
    /// Raised for each component that a frame shows, from back to front, with its tint and its visible area: left, bottom, right and
    /// top in design coordinates.
    /// </summary>
    public static event Action<Drawable, Color, Vector4>? Presented;

    public Color Color { get; set; } = Color.White;

    /// <summary>Drawing order within a layer: higher numbers are in front. Equal ones follow the order of the tree.</summary>
    public int Order { get; set; }

    public Blend Blend { get; set; }

    /// <summary>Shader and values for drawing, which several objects can share. Null for plain drawing.</summary>
    public Material? Material { get; set; }

    /// <summary>Replaces the material by a copy, or a new one, that no other object uses.</summary>
    public Material MakeOwnMaterial() => Material = Material?.Copy() ?? new Material(Shader.Plain);

    public Material MakeOwnMaterial(Shader shader) => Material = new Material(shader);

    /// <summary>Tint that shows the state of the surrounding control: pressed or disabled.</summary>
    internal Color StateTint { get; set; } = Color.White;

    /// <summary>Draws the component. The tint combines its colour, its control's state and the opacity of the groups above.</summary>
    protected internal abstract void Draw(Batch batch, Color tint);

    internal static bool IsWatched => Presented != null;

    internal void Present(Color tint, Vector4 area) => Presented?.Invoke(this, tint, area);
}
