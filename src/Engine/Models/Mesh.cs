using System.Numerics;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Engine;

/// <summary>The surface of a solid figure, three indices a triangle. It stays on the graphics card once it was drawn.</summary>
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

    /// <summary>As the graphics card reads it.</summary>
    [StructLayout(LayoutKind.Sequential)]
    public struct Corner
    {
        public Vector3 At;
        public Vector3 Normal;

        /// <summary>The place of its node among the model's.</summary>
        public float Node;

        /// <summary>0 where a fin is rooted, 1 at its free edge.</summary>
        public float Loose;

        /// <summary>How it shines, 0 to 1; 2 for what gives light itself.</summary>
        public float Gloss;

        /// <summary>1 for a sheet, which is seen from both sides.</summary>
        public float Thin;

        /// <summary>Red, green, blue and cover, not multiplied.</summary>
        public uint Color;
    }
}
