/*
 * Holds a colour in four bytes and does the arithmetic for tints, fades and colour codes in texts.
 * Results are brought back to 0 to 255 for each channel.
 */
using System.Globalization;

namespace Engine;

/// <summary>A colour with opacity. Red, green and blue are not multiplied by it.</summary>
public readonly record struct Color(byte R, byte G, byte B, byte A = 255)
{
    public static Color White { get; } = new(255, 255, 255);

    /// <summary>A tint that darkens pictures.</summary>
    public static Color Gray { get; } = new(150, 150, 150);

    /// <summary>
    /// White rather than black, so that fading to White changes only the opacity: halfway is (255,
    /// 255, 255, 128).
    /// </summary>
    public static Color Clear { get; } = new(255, 255, 255, 0);

    public Color WithAlpha(float alpha) => this with { A = (byte)Math.Clamp((alpha * 255) + 0.5f, 0, 255) };

    public static Color Lerp(Color a, Color b, float t)
    {
        return new Color(Mix(a.R, b.R), Mix(a.G, b.G), Mix(a.B, b.B), Mix(a.A, b.A));

        // Adding 0.5 rounds to the nearest value, and the clamp keeps a t outside 0 to 1 from
        // wrapping around in the byte.
        byte Mix(byte x, byte y) => (byte)Math.Clamp(x + ((y - x) * t) + 0.5f, 0, 255);
    }

    /// <summary>
    /// White leaves the other colour unchanged. Fractions are cut off: 150 * 150 / 255 gives 88.
    /// </summary>
    public static Color operator *(Color a, Color b) =>
        new((byte)(a.R * b.R / 255), (byte)(a.G * b.G / 255), (byte)(a.B * b.B / 255), (byte)(a.A * b.A / 255));

    /// <summary>Reads "#RRGGBB", "#RRGGBBAA" or one of the colour names that texts use.</summary>
    public static bool TryParse(ReadOnlySpan<char> text, out Color color)
    {
        // The result is White whenever parsing fails.
        color = White;
        if (text.Length > 0 && text[0] == '#')
        {
            if (text.Length is not (7 or 9) || !uint.TryParse(text[1..], NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out var value))
                return false;
            // Six digits have no opacity, so 255 is appended: FF8000 becomes FF8000FF.
            if (text.Length == 7) value = (value << 8) | 255;
            color = new Color((byte)(value >> 24), (byte)(value >> 16), (byte)(value >> 8), (byte)value);
            return true;
        }
        foreach (var (name, named) in Names)
        {
            if (!text.Equals(name, StringComparison.OrdinalIgnoreCase)) continue;
            color = named;
            return true;
        }
        return false;
    }

    /// <summary>
    /// Must stay below White, because static initializers run from top to bottom and this one reads
    /// it.
    /// </summary>
    private static readonly (string, Color)[] Names =
    [
        ("white", White), ("black", new(0, 0, 0)), ("red", new(255, 0, 0)), ("green", new(0, 128, 0)), ("lime", new(0, 255, 0)),
        ("blue", new(0, 0, 255)), ("yellow", new(255, 235, 4)), ("orange", new(255, 165, 0)), ("purple", new(128, 0, 128)),
        ("grey", new(128, 128, 128)), ("gray", new(128, 128, 128)), ("cyan", new(0, 255, 255)), ("magenta", new(255, 0, 255)),
    ];
}
