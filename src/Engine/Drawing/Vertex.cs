using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>A vertex in the format of the graphics card. The colour is multiplied by its opacity.</summary>
[StructLayout(LayoutKind.Sequential)]
internal struct Vertex
{
    public Vector3 At;
    public Vector2 Point;
    public uint Color;

    public const int Size = 24;
}
