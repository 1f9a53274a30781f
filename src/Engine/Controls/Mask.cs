using System.Numerics;

namespace Engine;

/// <summary>Clips everything below its object to the object's rectangle. The pointer can't touch the hidden parts.</summary>
public class Mask : Component
{
    private Material? _material;

    /// <summary>Whether the object's own picture is drawn.</summary>
    public bool ShowGraphic { get; set; } = true;

    /// <summary>Optional picture that clips by its opacity instead of the rectangle, for example for round portraits.</summary>
    public Sprite? Shape { get; set; }

    /// <summary>The material that applies Shape. Graphics with a material of their own are only clipped to the rectangle.</summary>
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
