using System.Numerics;
using Raylib_cs;

namespace Engine;

/// <summary>A shader with values for its parameters. Objects that share a material are drawn together and change together.</summary>
public sealed class Material(Shader shader)
{
    private readonly List<Value> _values = [];

    /// <summary>Without colours, for pictures that can't be used or belong to others.</summary>
    public static Material Grey { get; } = new(Shader.Own("grey"));

    /// <summary>Almost white, for fish that have just been hit.</summary>
    public static Material Struck { get; } = MakeStruck();

    public Shader Shader { get; } = shader;

    /// <summary>Tint for everything that is drawn with this material.</summary>
    public Color Color { get; set; } = Color.White;

    public Material Copy()
    {
        var copy = new Material(Shader) { Color = Color };
        foreach (var value in _values) copy._values.Add(value with { });
        return copy;
    }

    public float GetFloat(string name) => Find(name)?.Numbers.X ?? 0;

    public void SetFloat(string name, float value) => Set(name, new Vector4(value, 0, 0, 0), ShaderUniformDataType.Float);

    public Vector4 GetVector(string name) => Find(name)?.Numbers ?? default;

    public void SetVector(string name, Vector2 value) => Set(name, new Vector4(value, 0, 0), ShaderUniformDataType.Vec2);

    public void SetVector(string name, Vector4 value) => Set(name, value, ShaderUniformDataType.Vec4);

    public void SetColor(string name, Color value) => SetVector(name, new Vector4(value.R, value.G, value.B, value.A) / 255);

    public void SetTexture(string name, Texture? value) => Set(name, default, ShaderUniformDataType.Sampler2D).Texture = value;

    /// <summary>Whether all textures of the material can be drawn right away.</summary>
    internal bool IsHere
    {
        get
        {
            foreach (var value in _values)
                if (value.Texture is { IsHere: false }) return false;
            return true;
        }
    }

    /// <summary>Passes the values to the shader, which has to be in use.</summary>
    internal unsafe void Apply()
    {
        var slot = 0;
        foreach (var value in _values)
        {
            if (value.Location == Value.Unknown) value.Location = Shader.Location(value.Name);
            if (value.Location < 0) continue;
            if (value.Kind == ShaderUniformDataType.Sampler2D)
            {
                slot++;
                Rlgl.ActiveTextureSlot(slot);
                Rlgl.EnableTexture((value.Texture ?? Texture.White).Id);
                Rlgl.SetUniform(value.Location, &slot, (int)ShaderUniformDataType.Int, 1);
            }
            else
            {
                var numbers = value.Numbers;
                Rlgl.SetUniform(value.Location, &numbers, (int)value.Kind, 1);
            }
        }
        if (slot > 0) Rlgl.ActiveTextureSlot(0);
    }

    private static Material MakeStruck()
    {
        var struck = new Material(Shader.Own("flash"));
        struck.SetVector("flash", new Vector4(1, 1, 1, 0.85f));
        return struck;
    }

    private Value? Find(string name)
    {
        foreach (var value in _values)
            if (value.Name == name) return value;
        return null;
    }

    private Value Set(string name, Vector4 numbers, ShaderUniformDataType kind)
    {
        var value = Find(name);
        if (value == null) _values.Add(value = new Value(name));
        value.Kind = kind;
        value.Numbers = numbers;
        return value;
    }

    private sealed record Value(string Name)
    {
        public const int Unknown = -2;

        public ShaderUniformDataType Kind { get; set; }

        public Vector4 Numbers { get; set; }

        public Texture? Texture { get; set; }

        public int Location { get; set; } = Unknown;
    }
}
