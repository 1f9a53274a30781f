using System.Numerics;
using Engine;

namespace Client.Fishing.Fish3D;

/// <summary>Moves the picture of a tiled image on, for templates that want water or light to flow.</summary>
public sealed class test_uv : Component
{
    private const float Step = 0.02f;

    /// <summary>Tiles in a second of fifty frames.</summary>
    public float x1speed { get; set; }

    public float y1speed { get; set; }

    protected override void OnFrame() => GetComponent<Image>()?.TileOffset += new Vector2(x1speed, y1speed) * Step;
}
