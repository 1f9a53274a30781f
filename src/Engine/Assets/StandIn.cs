/*
 * Draws a square of magenta and dark checks once and shares it as the sprite that Bundles returns
 * when a lookup fails.
 */
using System.Numerics;

namespace Engine;

/// <summary>The pattern that is shown instead of a missing picture.</summary>
public static class StandIn
{
    private const int Side = 32;

    public static Sprite Sprite { get; } = new("missing", Texture.FromPixels(Side, Side, Checks()), new Vector4(0, 0, Side, Side), new Vector2(Side));

    private static byte[] Checks()
    {
        var pixels = new byte[Side * Side * 4];
        for (var i = 0; i < Side * Side; i++)
        {
            // Checks are 8 pixels wide: pixel 8 of row 0 gives 1 + 0, which is odd and so dark.
            var on = ((i % Side / 8) + (i / Side / 8)) % 2 == 0;
            (pixels[i * 4], pixels[(i * 4) + 1], pixels[(i * 4) + 2], pixels[(i * 4) + 3]) = on
                ? ((byte)255, (byte)0, (byte)255, (byte)255)
                : ((byte)40, (byte)0, (byte)40, (byte)255);
        }
        return pixels;
    }
}
