using System.Numerics;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Engine;

/// <summary>The surface of a model, with three indices for each triangle. It stays on the graphics card after it was first drawn.</summary>
internal sealed class Mesh(Mesh.Corner[] corners, ushort[] triangles)
{
    private uint _array;

    public Corner[] Corners => corners;

    public ushort[] Triangles => triangles;

    public unsafe void Draw()
    {
        if (_array == 0) Upload();
        else Rlgl.EnableVertexArray(_array);
        Rlgl.DrawVertexArrayElements(0, triangles.Length, null);
    }

    private unsafe void Upload()
    {
        _array = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(_array);
        fixed (Corner* all = corners) Rlgl.LoadVertexBuffer(all, corners.Length * sizeof(Corner), false);
        Attribute(0, 3, Rlgl.FLOAT, false, 0);
        Attribute(2, 3, Rlgl.FLOAT, false, 12);
        Attribute(1, 4, Rlgl.FLOAT, false, 24);
        Attribute(3, 4, Rlgl.UNSIGNED_BYTE, true, 40);
        fixed (ushort* all = triangles) Rlgl.LoadVertexBufferElement(all, triangles.Length * sizeof(ushort), false);

        static void Attribute(uint index, int parts, int type, bool normalized, int offset)
        {
            Rlgl.SetVertexAttribute(index, parts, type, normalized, sizeof(Corner), offset);
            Rlgl.EnableVertexAttribute(index);
        }
    }

    /// <summary>A vertex in the format of the graphics card.</summary>
    [StructLayout(LayoutKind.Sequential)]
    public struct Corner
    {
        public Vector3 At;
        public Vector3 Normal;

        /// <summary>Index of the model's node that the vertex belongs to.</summary>
        public float Node;

        /// <summary>Strength of the flutter: 0 at the root of a fin, 1 at its free edge.</summary>
        public float Loose;

        /// <summary>Gloss from 0 to 1, or 2 for parts that glow.</summary>
        public float Gloss;

        /// <summary>1 for a thin sheet that is visible from both sides, otherwise 0.</summary>
        public float Thin;

        /// <summary>Red, green, blue and opacity, not multiplied.</summary>
        public uint Color;
    }
}
