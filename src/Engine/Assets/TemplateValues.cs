using System.Numerics;

namespace Engine;

/// <summary>Reads the values that templates give to members.</summary>
internal static class TemplateValues
{
    public static float[] Numbers(string text)
    {
        var words = text.Split([' ', ','], StringSplitOptions.RemoveEmptyEntries);
        return Array.ConvertAll(words, float.Parse);
    }

    public static object? Parse(Type type, string text, string bundle)
    {
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (type == typeof(string)) return text.Replace("\\n", "\n");
        if (type == typeof(bool)) return bool.Parse(text);
        if (type == typeof(int)) return int.Parse(text);
        if (type == typeof(long)) return long.Parse(text);
        if (type == typeof(float)) return float.Parse(text);
        if (type == typeof(double)) return double.Parse(text);
        if (type.IsEnum) return Enum.Parse(type, text.Replace(' ', ','), ignoreCase: true);
        if (type == typeof(Color)) return Color.TryParse(text, out var color) ? color : throw new FormatException("a colour is #RRGGBB, #RRGGBBAA or a plain name");
        if (type == typeof(Vector2)) return Numbers(text) is [var x, var y] ? new Vector2(x, y) : throw new FormatException("two numbers");
        if (type == typeof(Vector3)) return Numbers(text) is [var x3, var y3, var z3] ? new Vector3(x3, y3, z3) : throw new FormatException("three numbers");
        if (type == typeof(Vector4))
        {
            return Numbers(text) switch
            {
                [var all] => new Vector4(all),
                [var h, var v] => new Vector4(h, v, h, v),
                [var a, var b, var c, var d] => new Vector4(a, b, c, d),
                _ => throw new FormatException("one, two or four numbers"),
            };
        }
        if (type == typeof(Sprite))
        {
            var sprite = Bundles.Sprite(text, bundle);
            return sprite != StandIn.Sprite ? sprite : throw new FormatException("there is no such sprite");
        }
        if (type == typeof(Texture)) return ((Sprite)Parse(typeof(Sprite), text, bundle)!).Texture;
        if (type.IsArray)
        {
            var words = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            var array = Array.CreateInstance(type.GetElementType()!, words.Length);
            for (var i = 0; i < words.Length; i++) array.SetValue(Parse(type.GetElementType()!, words[i], bundle), i);
            return array;
        }
        var slash = text.IndexOf('/');
        var asset = slash < 0 ? Bundles.Get(bundle).Load(text) ?? Bundles.Get("kit").Load(text) : Bundles.Get(text[..slash]).Load(text[(slash + 1)..]);
        if (asset != null && type.IsInstanceOfType(asset)) return asset;
        throw new FormatException($"there is no {type.Name} \"{text}\"");
    }
}
