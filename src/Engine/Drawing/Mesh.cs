using System.Numerics;

namespace Engine;

/// <summary>A solid figure: its points, where they lie in the texture, and three indices for each triangle.</summary>
public sealed record Mesh(Vector3[] Points, Vector2[] TexturePoints, ushort[] Triangles)
{
    /// <summary>Which way the surface looks at each point; without them it is lit evenly.</summary>
    public Vector3[]? Normals { get; init; }
}
