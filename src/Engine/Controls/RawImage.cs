using System.Numerics;

namespace Engine;

/// <summary>A window onto a texture, for pictures that come at run time and for ones that run past.</summary>
public class RawImage : Graphic
{
    public Texture? Texture { get; set; }

    /// <summary>Shown in place of the texture until it is cleared.</summary>
    public Texture? OverrideTexture { get; set; }

    /// <summary>The part that is seen: x, y of its lower left corner, width and height, the whole being 1; beyond that the picture begins anew.</summary>
    public Vector4 Window { get; set; } = new(0, 0, 1, 1);

    /// <summary>Cut to the disc that fits into the rectangle.</summary>
    public bool Round { get; set; }

    /// <summary>Gives the object the size of the picture.</summary>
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
