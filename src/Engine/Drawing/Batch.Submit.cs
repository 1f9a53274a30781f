/*
 * Turns the collected calls into OpenGL drawing. Begin sets the size of the picture and drops
 * whatever is still collected, so Submit has to come before each change of target. Submit uploads
 * all vertices at once and replays the calls in order, then empties the lists but keeps view, clip
 * and material, because Next also calls it in mid-picture when the array is full. While replaying,
 * Draw remembers the state it last set and changes only what differs.
 */
using System.Numerics;
using Raylib_cs;

namespace Engine;

/// <summary>Sends the collected quads to the graphics card. Without a window they are only counted.</summary>
public sealed partial class Batch
{
    // Several buffers take turns, because the graphics card may still be reading the previous ones.
    private readonly uint[] _arrays = new uint[3], _buffers = new uint[3];
    private int _turn;
    private Vector2 _target;
    private SolidShader? _solids;
    /// <summary>
    /// Solids since Begin. It runs on through a Submit in mid-picture, so that no number is given
    /// twice within a picture.
    /// </summary>
    private int _solidCount;

    /// <summary>Starts drawing on a picture of the given size in pixels.</summary>
    internal void Begin(Vector2 target)
    {
        _target = target;
        _quads = _callCount = _solidCount = 0;
        _texture = null;
        _material = null;
        _blend = Blend.Normal;
        _sameCall = false;
        View = View.Plain;
        Clip = new Vector4(0, 0, target.X, target.Y);
    }

    /// <summary>
    /// The counts run through the whole frame, across Begin and Submit, so AreaSince can work with
    /// differences.
    /// </summary>
    internal void ResetCounts() => QuadCount = CallCount = 0;

    /// <summary>Draws everything that was collected.</summary>
    internal void Submit()
    {
        if (_callCount > 0 && Window.IsOpen && !Window.IsRehearsal)
            using (Driver.Works()) Draw();
        // Clearing also lets go of the textures and materials that the calls refer to.
        Array.Clear(_calls, 0, _callCount);
        _quads = _callCount = 0;
        _sameCall = false;
    }

    private unsafe void Draw()
    {
        // OpenGL never gives out 0 as the name of a vertex array, so 0 means not created yet.
        if (_arrays[0] == 0) CreateBuffers();
        _turn = (_turn + 1) % _arrays.Length;
        fixed (Vertex* vertices = _vertices) Rlgl.UpdateVertexBuffer(_buffers[_turn], vertices, _quads * 4 * Vertex.Size, 0);
        Rlgl.DisableBackfaceCulling();
        Rlgl.DisableDepthTest();
        Rlgl.EnableScissorTest();
        Rlgl.ActiveTextureSlot(0);

        Shader? shader = null;
        Material? material = null;
        View? view = null;
        Vector4? clip = null;
        bool? multiply = null;
        for (var i = 0; i < _callCount; i++)
        {
            ref var call = ref _calls[i];
            // A call stays empty when Next begins it just as the array is full: Submit then runs
            // before its first quad.
            if ((call.Quads == 0 && call.Solid == null) || (!call.IsWhole && (!call.Texture.IsHere || call.Material is { IsHere: false }))) continue;
            if (clip != call.Clip)
            {
                clip = call.Clip;
                // Edges are rounded, not sizes, so neighbouring clips meet at the same pixel: 10.4
                // to 20.6 becomes 10 to 21. OpenGL rejects negative sizes, hence the Max.
                var (left, bottom) = ((int)MathF.Round(call.Clip.X), (int)MathF.Round(call.Clip.Y));
                Rlgl.Scissor(left, bottom, Math.Max(0, (int)MathF.Round(call.Clip.Z) - left), Math.Max(0, (int)MathF.Round(call.Clip.W) - bottom));
            }
            if (multiply != call.Multiply)
            {
                multiply = call.Multiply;
                // The factors must be set before the Custom mode, which reads them. The result is
                // source * behind + behind * (1 - alpha), so a transparent pixel changes nothing.
                if (call.Multiply) Rlgl.SetBlendFactors(Rlgl.DST_COLOR, Rlgl.ONE_MINUS_SRC_ALPHA, Rlgl.FUNC_ADD);
                Rlgl.SetBlendMode(call.Multiply ? BlendMode.Custom : BlendMode.AlphaPremultiply);
                // SetBlendMode may draw and release the vertex array and the shader.
                Rlgl.EnableVertexArray(_arrays[_turn]);
                shader = null;
            }
            if (call.Solid != null)
            {
                // Clip and blending are not set again afterwards, so drawing a solid must leave
                // both as they are.
                Draw(call.Solid, call.Tint, ToScreen(call.View));
                Rlgl.EnableVertexArray(_arrays[_turn]);
                shader = null;
                continue;
            }
            var wanted = call.Material?.Shader ?? Shader.Plain;
            if (shader != wanted || view != call.View)
            {
                shader = wanted;
                view = call.View;
                shader.Use(ToScreen(call.View));
                // Shader.Use comes first, then the material is applied anew, even if the previous
                // call had the same one.
                material = null;
            }
            if (material != call.Material)
            {
                material = call.Material;
                material?.Apply();
            }
            Rlgl.EnableTexture(call.Texture.Id);
            // Six indices per quad: First 10 and Quads 3 draw 18 indices from index 60.
            Rlgl.DrawVertexArrayElements(call.First * 6, call.Quads * 6, null);
        }
        Rlgl.DisableVertexArray();
        Rlgl.DisableScissorTest();
        Rlgl.DisableTexture();
        Rlgl.DisableShader();
        Rlgl.SetBlendMode(BlendMode.Alpha);
    }

    /// <summary>
    /// Maps pixels to OpenGL's range from -1 to 1. With a width of 1920 and a plain view, x = 960
    /// gives 0 and 1920 gives 1.
    /// </summary>
    private Vector4 ToScreen(View view) => new(view.Scale * 2 / _target, (view.Offset.X * 2 / _target.X) - 1, (view.Offset.Y * 2 / _target.Y) - 1);

    private void Draw(Solid solid, Color tint, Vector4 view)
    {
        _solids ??= new SolidShader();
        Rlgl.EnableDepthTest();
        // Multiplies the colour by its opacity, in the range 0 to 1: R 255 with A 128 gives about
        // 0.5 for both red and alpha.
        _solids.Draw(solid, new Vector4(tint.R, tint.G, tint.B, 255) * (tint.A / 255f / 255f), view, _solidCount++);
        Rlgl.DisableDepthTest();
    }

    private unsafe void CreateBuffers()
    {
        // Quad 1 gets 4, 5, 6, 4, 6, 7. The highest index is 8192 * 4 - 1 = 32767; with more than
        // 16384 quads, ushort would overflow.
        var indices = new ushort[MaxQuads * 6];
        for (int quad = 0, at = 0; quad < MaxQuads; quad++)
            foreach (var corner in (ReadOnlySpan<int>)[0, 1, 2, 0, 2, 3]) indices[at++] = (ushort)((quad * 4) + corner);
        for (var i = 0; i < _arrays.Length; i++)
        {
            _arrays[i] = Rlgl.LoadVertexArray();
            Rlgl.EnableVertexArray(_arrays[i]);
            _buffers[i] = Rlgl.LoadVertexBuffer(null, _vertices.Length * Vertex.Size, true);
            // The offsets follow the layout of Vertex: three floats of position, two of texture
            // point from byte 12, four colour bytes from 20.
            Attribute(0, 3, Rlgl.FLOAT, false, 0);
            Attribute(1, 2, Rlgl.FLOAT, false, 12);
            Attribute(3, 4, Rlgl.UNSIGNED_BYTE, true, 20);
            // Loaded while the vertex array is enabled, because the array remembers its index
            // buffer.
            fixed (ushort* all = indices) Rlgl.LoadVertexBufferElement(all, indices.Length * sizeof(ushort), false);
            Rlgl.DisableVertexArray();
        }

        static void Attribute(uint index, int parts, int type, bool normalized, int offset)
        {
            Rlgl.SetVertexAttribute(index, parts, type, normalized, Vertex.Size, offset);
            Rlgl.EnableVertexAttribute(index);
        }
    }
}
