using System.Numerics;

namespace Engine;

/// <summary>Draws a texture or a part of it, for pictures that are loaded at run time or that scroll.</summary>
public class RawImage : Graphic
{
    public Texture? Texture { get; set; }

    /// <summary>Shown instead of Texture until it is set to null.</summary>
    public Texture? OverrideTexture { get; set; }

    /// <summary>Visible part of the texture: x and y of its lower left corner, width, height. The whole texture is 1 x 1; beyond that it repeats.</summary>
    public Vector4 Window { get; set; } = new(0, 0, 1, 1);

    /// <summary>Whether the picture is cut to a circle.</summary>
    public bool Round { get; set; }

    /// <summary>Sets the object's size to that of the visible part.</summary>
    public void SetNativeSize()
    {
        if ((OverrideTexture ?? Texture) is { } texture) Object.Size = new Vector2(texture.Width * Window.Z, texture.Height * Window.W);
    }

    protected internal override void Draw(Batch batch, Color tint)
    {
        if ((OverrideTexture ?? Texture) is not { } texture)
        {
            batch.Fill(Object.World, Object.Rect, tint);
            return;
        }
        var (left, right) = (Window.X, Window.X + Window.Z);
        var (top, bottom) = (1 - Window.Y - Window.W, 1 - Window.Y);
        if (!texture.Repeat && (left < 0 || top < 0 || right > 1 || bottom > 1)) texture.Repeat = true;
        var points = new Vector4(left, top, right, bottom);
        if (Round) Sector.Draw(batch, texture, Object.World, Object.Rect, points, tint, 1, round: true);
        else batch.Quad(texture, Object.World, Object.Rect, points, tint);
    }
}
