using System.Numerics;

namespace Engine;

/// <summary>Draws a sprite in the game's world. A unit there is 100 pixels, so the sprite has its design size if the object's total scale is 100.</summary>
public class SpriteRenderer : Drawable
{
    public Sprite? Sprite { get; set; }

    public bool FlipX { get; set; }

    public bool FlipY { get; set; }

    /// <summary>Design pixels for each unit. Use 1 for unscaled objects among controls.</summary>
    public float PixelsPerUnit { get; set; } = 100;

    /// <summary>Offset of the shadow to the right and up, in design pixels; zero for no shadow.</summary>
    public Vector2 Shadow { get; set; }

    public Color ShadowColor { get; set; } = new(0, 0, 0, 115);

    public float Alpha
    {
        get => Color.A / 255f;
        set => Color = Color.WithAlpha(value);
    }

    /// <summary>Size of the sprite in the object's own units.</summary>
    public Vector2 Size => Sprite == null ? Vector2.Zero : Sprite.Size / PixelsPerUnit;

    protected internal override void Draw(Batch batch, Color tint)
    {
        if (Sprite is not { } sprite) return;
        var size = sprite.Size / PixelsPerUnit;
        var corner = -sprite.Pivot * size;
        if (FlipX) (corner.X, size.X) = (-corner.X, -size.X);
        if (FlipY) (corner.Y, size.Y) = (-corner.Y, -size.Y);
        var place = new Vector4(corner, size.X, size.Y);
        if (Shadow != Vector2.Zero)
        {
            var below = Object.World;
            (below.M41, below.M42) = (below.M41 + Shadow.X, below.M42 + Shadow.Y);
            batch.Quad(sprite, below, place, ShadowColor with { A = (byte)(ShadowColor.A * tint.A / 255) });
        }
        batch.Quad(sprite, Object.World, place, tint);
    }
}
