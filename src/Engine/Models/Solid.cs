using System.Numerics;

namespace Engine;

/// <summary>How a mesh is drawn in one frame: where it stands, how its parts are turned, and how its body bends.</summary>
internal sealed class Solid
{
    public const int MostNodes = 24;

    public required Mesh Mesh { get; init; }

    /// <summary>Three rows a node, as the shader wants them.</summary>
    public Vector4[] Nodes { get; } = new Vector4[MostNodes * 3];

    /// <summary>How the player sees it, before the world turns it.</summary>
    public Matrix4x4 Tilt { get; set; }

    /// <summary>Moves, stretches and mirrors it, and turns it about the axis towards the player.</summary>
    public Matrix4x4 World { get; set; }

    /// <summary>Sideways, upwards, waves along the body, and how far they have run.</summary>
    public Vector4 Wave { get; set; }

    /// <summary>Where the nose is, how long the body is, how loose edges flutter, and how far that has run.</summary>
    public Vector4 Body { get; set; }

    public float Ice { get; set; }

    /// <summary>Pixels of the design.</summary>
    public float Outline { get; set; }

    public void Set(int node, in Matrix4x4 place)
    {
        Nodes[node * 3] = new Vector4(place.M11, place.M21, place.M31, place.M41);
        Nodes[(node * 3) + 1] = new Vector4(place.M12, place.M22, place.M32, place.M42);
        Nodes[(node * 3) + 2] = new Vector4(place.M13, place.M23, place.M33, place.M43);
    }
}
