using System.Globalization;

namespace Pack.Sound;

/// <summary>The words of one line with its file and number, for error messages.</summary>
internal sealed record Line(string File, int Number, string[] Words)
{
    public SoundException Error(string message) => new(File, Number, message);

    public float ToNumber(string word) =>
        float.TryParse(word, NumberStyles.Float, CultureInfo.InvariantCulture, out var value)
            ? value
            : throw Error($"'{word}' is not a number");
}
