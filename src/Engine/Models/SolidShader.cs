using System.Numerics;
using System.Text;
using Raylib_cs;

namespace Engine;

/// <summary>
/// Draws models. Each one gets a depth range of its own in front of the previous ones. So the parts of a model hide each other, while
/// models overlap in the order in which they are drawn, like pictures.
/// </summary>
internal sealed class SolidShader
{
    private const int MostFigures = 512;

    private readonly uint _program;
    private readonly int _view, _places, _turns, _nodes, _wave, _body, _slice, _tint, _ice, _seconds;

    public SolidShader()
    {
        _program = Shader.Load(Shader.Read("solid.vert"), Shader.Read("solid.frag"));
        (_view, _places, _turns, _nodes) = (Find("view"), Find("places"), Find("turns"), Find("nodes"));
        (_wave, _body, _slice, _tint, _ice, _seconds) = (Find("wave"), Find("body"), Find("slice"), Find("tint"), Find("ice"), Find("seconds"));
    }

    /// <param name="turn">Number of models that were drawn before in this picture.</param>
    public unsafe void Draw(Solid solid, Vector4 tint, Vector4 view, int turn)
    {
        var w = solid.Tilt * solid.World;
        var places = stackalloc Vector4[2] { new(w.M11, w.M21, w.M31, w.M41), new(w.M12, w.M22, w.M32, w.M42) };
        var turns = stackalloc Vector4[3];
        Turns(solid, turns);
        var reach = 1f / MostFigures;
        var slice = new Vector4(1 - (((2 * (turn % MostFigures)) + 1) * reach), reach, 0, 0);
        var (wave, body, ice, seconds) = (solid.Wave, solid.Body, solid.Ice, (float)(Time.Now % 3600));

        Rlgl.EnableShader(_program);
        Rlgl.SetUniform(_view, &view, (int)ShaderUniformDataType.Vec4, 1);
        Rlgl.SetUniform(_places, places, (int)ShaderUniformDataType.Vec4, 2);
        Rlgl.SetUniform(_turns, turns, (int)ShaderUniformDataType.Vec4, 3);
        fixed (Vector4* nodes = solid.Nodes) Rlgl.SetUniform(_nodes, nodes, (int)ShaderUniformDataType.Vec4, solid.Nodes.Length);
        Rlgl.SetUniform(_wave, &wave, (int)ShaderUniformDataType.Vec4, 1);
        Rlgl.SetUniform(_body, &body, (int)ShaderUniformDataType.Vec4, 1);
        Rlgl.SetUniform(_ice, &ice, (int)ShaderUniformDataType.Float, 1);
        Rlgl.SetUniform(_seconds, &seconds, (int)ShaderUniformDataType.Float, 1);
        // A second, faint outline smooths the edge of the first.
        for (var soft = 1; soft >= 0 && solid.Outline > 0; soft--)
        {
            var width = solid.Outline + (soft * 0.7f);
            var rim = slice with { Z = width * view.X, W = width * view.Y };
            var color = soft == 1 ? tint * 0.3f : tint;
            Rlgl.SetUniform(_slice, &rim, (int)ShaderUniformDataType.Vec4, 1);
            Rlgl.SetUniform(_tint, &color, (int)ShaderUniformDataType.Vec4, 1);
            solid.Mesh.Draw();
        }
        Rlgl.SetUniform(_tint, &tint, (int)ShaderUniformDataType.Vec4, 1);
        Rlgl.SetUniform(_slice, &slice, (int)ShaderUniformDataType.Vec4, 1);
        solid.Mesh.Draw();
    }

    /// <summary>Computes the rotation that light is based on. The world's matrix flattens the models, so its scale is left out.</summary>
    private static unsafe void Turns(Solid solid, Vector4* turns)
    {
        var world = Matrix4x4.Identity;
        (world.M11, world.M12) = Unit(solid.World.M11, solid.World.M12);
        (world.M21, world.M22) = Unit(solid.World.M21, solid.World.M22);
        var turn = solid.Tilt * world;
        turns[0] = new Vector4(turn.M11, turn.M21, turn.M31, 0);
        turns[1] = new Vector4(turn.M12, turn.M22, turn.M32, 0);
        turns[2] = new Vector4(turn.M13, turn.M23, turn.M33, 0);

        static (float, float) Unit(float x, float y)
        {
            var unit = Vector2.Normalize(new Vector2(x, y));
            return (unit.X, unit.Y);
        }
    }

    private unsafe int Find(string uniform)
    {
        fixed (byte* text = Encoding.ASCII.GetBytes(uniform + "\0")) return Rlgl.GetLocationUniform(_program, (sbyte*)text);
    }
}
