using System.Numerics;
using Engine;

namespace Client.Fishing.Fish3D;

/// <summary>Scrolls a tiled image, for templates that show flowing water or light.</summary>
public sealed class test_uv : Component
{
    private const float Step = 0.02f;

    /// <summary>Horizontal speed, in tiles per 50 frames.</summary>
    public float x1speed { get; set; }

    public float y1speed { get; set; }

    protected override void OnFrame() => GetComponent<Image>()?.TileOffset += new Vector2(x1speed, y1speed) * Step;
}
