using System.Text;
using Raylib_cs;

namespace Engine;

/// <summary>
/// Computes the colour of pixels. The code is GLSL with a function "vec4 shade()", which can read "picture", "point", "tint", "place"
/// and "seconds" and returns a colour multiplied by its opacity. It is compiled when it is first used.
/// </summary>
public sealed class Shader(string name, string code)
{
    private static readonly Dictionary<string, Shader> Known = [];

    private uint _program;
    private int _view, _seconds;

    public string Name => name;

    public static Shader Plain { get; } = Own("plain");

    /// <summary>One of the engine's shaders: "plain", "grey", "flash", "ice", "mask", "water", "blur" or "smooth".</summary>
    public static Shader Own(string name)
    {
        if (Known.TryGetValue(name, out var shader)) return shader;
        return Known[name] = new Shader(name, Read(name + ".frag"));
    }

    internal uint Program
    {
        get
        {
            if (_program == 0) Compile();
            return _program;
        }
    }

    internal unsafe int Location(string uniform)
    {
        fixed (byte* text = Encoding.ASCII.GetBytes(uniform + "\0")) return Rlgl.GetLocationUniform(Program, (sbyte*)text);
    }

    internal unsafe void Use(System.Numerics.Vector4 view)
    {
        Rlgl.EnableShader(Program);
        Rlgl.SetUniform(_view, &view, (int)ShaderUniformDataType.Vec4, 1);
        if (_seconds < 0) return;
        var seconds = (float)(Time.Now % 3600);
        Rlgl.SetUniform(_seconds, &seconds, (int)ShaderUniformDataType.Float, 1);
    }

    private void Compile()
    {
        _program = Load(Read("frame.vert"), Read("frame.frag") + "\n#line 1\n" + code);
        if (_program == Rlgl.GetShaderIdDefault() || _program == 0)
        {
            Log.Error($"the shader \"{name}\" does not compile; the plain one is used instead");
            _program = this == Plain ? throw new InvalidOperationException("the graphics card can't run shaders") : Plain.Program;
        }
        _view = Location("view");
        _seconds = Location("seconds");
    }

    /// <summary>Compiles a program for the graphics card. Returns the default program if the code has an error.</summary>
    internal static unsafe uint Load(string vertex, string fragment)
    {
        fixed (byte* first = Encoding.UTF8.GetBytes(vertex + "\0"))
        fixed (byte* second = Encoding.UTF8.GetBytes(fragment + "\0"))
            return Rlgl.LoadShaderCode((sbyte*)first, (sbyte*)second);
    }

    internal static string Read(string file)
    {
        using var stream = typeof(Shader).Assembly.GetManifestResourceStream("Engine.Drawing.Shaders." + file)
            ?? throw new ArgumentException($"the engine has no shader \"{file}\"");
        return new StreamReader(stream).ReadToEnd();
    }
}
