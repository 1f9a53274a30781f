using System.Globalization;

namespace Pack.Sound;

/// <summary>The words of one line and where it stands, for errors that lead to it.</summary>
internal sealed record Line(string File, int Number, string[] Words)
{
    public SoundException Error(string message) => new(File, Number, message);

    public float ToNumber(string word) =>
        float.TryParse(word, NumberStyles.Float, CultureInfo.InvariantCulture, out var value)
            ? value
            : throw Error($"'{word}' is no number");
}
