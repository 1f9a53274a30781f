using System.Numerics;

namespace Engine;

/// <summary>Clips what is below its object to the object's rectangle, for the eye and for the pointer.</summary>
public class Mask : Component
{
    private Material? _material;

    /// <summary>Whether the object's own graphic is drawn.</summary>
    public bool ShowGraphic { get; set; } = true;

    /// <summary>A picture over the rectangle: only what lies below its opaque part is seen, as for a round portrait.</summary>
    public Sprite? Shape { get; set; }

    /// <summary>Cuts out the shape; things with a material of their own are clipped to the rectangle only.</summary>
    internal Material? ShapeMaterial()
    {
        if (Shape is not { } shape) return null;
        _material ??= new Material(Shader.Own("mask"));
        Matrix4x4.Invert(Object.World, out var local);
        var rect = Object.Rect;
        _material.SetTexture("mask", shape.Texture);
        _material.SetVector("maskX", new Vector4(local.M11, local.M21, local.M41 - rect.X, 0) / rect.Z);
        _material.SetVector("maskY", new Vector4(local.M12, local.M22, local.M42 - rect.Y, 0) / rect.W);
        _material.SetVector("maskPart", shape.Points);
        return _material;
    }
}
