using System.Numerics;

namespace Engine;

/// <summary>A model as it is drawn in one frame: its place, the positions of its joints, and how its body bends.</summary>
internal sealed class Solid
{
    public const int MostNodes = 24;

    public required Mesh Mesh { get; init; }

    /// <summary>Matrices of the joints, with three rows each, in the shader's format.</summary>
    public Vector4[] Nodes { get; } = new Vector4[MostNodes * 3];

    /// <summary>Rotation of the model towards the player, applied before World.</summary>
    public Matrix4x4 Tilt { get; set; }

    /// <summary>Position, scale and rotation in the world.</summary>
    public Matrix4x4 World { get; set; }

    /// <summary>Swing to the side, swing upwards, waves along the body, and phase.</summary>
    public Vector4 Wave { get; set; }

    /// <summary>X coordinate of the nose, length of the body, strength and phase of the flutter of loose edges.</summary>
    public Vector4 Body { get; set; }

    public float Ice { get; set; }

    /// <summary>Width in design pixels.</summary>
    public float Outline { get; set; }

    public void Set(int node, in Matrix4x4 place)
    {
        Nodes[node * 3] = new Vector4(place.M11, place.M21, place.M31, place.M41);
        Nodes[(node * 3) + 1] = new Vector4(place.M12, place.M22, place.M32, place.M42);
        Nodes[(node * 3) + 2] = new Vector4(place.M13, place.M23, place.M33, place.M43);
    }
}
