namespace Pack.Sound;

/// <summary>Reads names of notes: `c4` is middle c, and `f#3` and `bb5` have a sharp and a flat.</summary>
internal static class Pitch
{
    private const string Letters = "c d ef g a b";

    public static float Frequency(float note) => 440 * MathF.Pow(2, (note - 69) / 12);

    /// <summary>Reads a letter with sharps and flats as semitones above c. `rest` is the text after it.</summary>
    public static bool ReadClass(string text, out int semitones, out string rest)
    {
        semitones = text.Length == 0 ? -1 : Letters.IndexOf(char.ToLowerInvariant(text[0]));
        rest = "";
        if (semitones < 0 || text[0] == ' ') return false;
        var at = 1;
        for (; at < text.Length && text[at] is '#' or 'b'; at++) semitones += text[at] == '#' ? 1 : -1;
        rest = text[at..];
        return true;
    }

    public static bool TryRead(string text, out int note)
    {
        note = 0;
        if (!ReadClass(text, out var semitones, out var octave) || octave.Length != 1 || !char.IsDigit(octave[0]))
            return false;
        note = 12 * (octave[0] - '0' + 1) + semitones;
        return true;
    }
}
