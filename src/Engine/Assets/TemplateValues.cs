/*
 * Turns attribute text into a value of the type asked for. Parse goes through the types it knows,
 * and calls itself for textures and for the elements of arrays. Whatever matches none of them is
 * looked up as an asset in the bundles. Text that doesn't fit ends in an exception, not in a
 * default value.
 */
using System.Numerics;

namespace Engine;

/// <summary>Converts the text of attributes to the types of members.</summary>
internal static class TemplateValues
{
    public static float[] Numbers(string text)
    {
        // Empty pieces are dropped, so "1, 2" gives two numbers, and blank text gives an empty
        // array, which the callers below reject.
        var words = text.Split([' ', ','], StringSplitOptions.RemoveEmptyEntries);
        return Array.ConvertAll(words, float.Parse);
    }

    public static Vector2 Two(string text) => Numbers(text) is [var x, var y] ? new Vector2(x, y) : throw new FormatException("two numbers");

    public static Vector3 Three(string text) => Numbers(text) is [var x, var y, var z] ? new Vector3(x, y, z) : throw new FormatException("three numbers");

    /// <summary>Reads one number for all sides, two for horizontal and vertical, or four.</summary>
    public static (float Left, float Top, float Right, float Bottom) Four(string text) => Numbers(text) switch
    {
        [var all] => (all, all, all, all),
        [var x, var y] => (x, y, x, y),
        [var left, var top, var right, var bottom] => (left, top, right, bottom),
        _ => throw new FormatException("one, two or four numbers"),
    };

    public static object? Parse(Type type, string text, string bundle)
    {
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (type == typeof(string)) return text.Replace("\\n", "\n");
        if (type == typeof(bool)) return bool.Parse(text);
        if (type == typeof(int)) return int.Parse(text);
        if (type == typeof(long)) return long.Parse(text);
        if (type == typeof(float)) return float.Parse(text);
        if (type == typeof(double)) return double.Parse(text);
        // Enum.Parse combines names that are separated by commas, so "A B" becomes "A,B" and sets
        // both flags.
        if (type.IsEnum) return Enum.Parse(type, text.Replace(' ', ','), ignoreCase: true);
        if (type == typeof(Color))
            return Color.TryParse(text, out var color) ? color : throw new FormatException("a colour is #RRGGBB, #RRGGBBAA or a plain name");
        if (type == typeof(Vector2)) return Two(text);
        if (type == typeof(Vector3)) return Three(text);
        // The pattern always matches and only names the parts: "2 4" gives (2, 4, 2, 4).
        if (type == typeof(Vector4)) return Four(text) is var (left, top, right, bottom) ? new Vector4(left, top, right, bottom) : default;
        if (type == typeof(Sprite))
        {
            var sprite = Bundles.Sprite(text, bundle);
            return sprite != StandIn.Sprite ? sprite : throw new FormatException("there is no such sprite");
        }
        if (type == typeof(Texture)) return ((Sprite)Parse(typeof(Sprite), text, bundle)!).Texture;
        if (type.IsArray)
        {
            // Only spaces separate elements, so commas stay inside one: "1,2 3,4" gives two
            // elements for Vector2[].
            var words = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            var array = Array.CreateInstance(type.GetElementType()!, words.Length);
            for (var i = 0; i < words.Length; i++) array.SetValue(Parse(type.GetElementType()!, words[i], bundle), i);
            return array;
        }
        var slash = text.IndexOf('/');
        // Without a slash, the given bundle comes before "kit". With one, only the named bundle is
        // searched, and "a/b/c" loads "b/c" from "a".
        var asset = slash < 0 ? Bundles.Get(bundle).Load(text) ?? Bundles.Get("kit").Load(text) : Bundles.Get(text[..slash]).Load(text[(slash + 1)..]);
        if (asset != null && type.IsInstanceOfType(asset)) return asset;
        throw new FormatException($"there is no {type.Name} \"{text}\"");
    }
}
