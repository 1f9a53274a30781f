using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>As the graphics card reads it; the colour is multiplied with its cover.</summary>
[StructLayout(LayoutKind.Sequential)]
internal struct Vertex
{
    public Vector3 At;
    public Vector2 Point;
    public uint Color;

    public const int Size = 24;
}
