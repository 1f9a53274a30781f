using System.Numerics;

namespace Engine;

/// <summary>A small motion on top of an object's own place, which code can set and tween as if nothing stirred.</summary>
internal sealed class Stir
{
    public Vector2 Move { get; set; }

    /// <summary>Degrees.</summary>
    public float Turn { get; set; }

    public Vector2 Scale { get; set; } = Vector2.One;
}
