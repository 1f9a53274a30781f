namespace Pack.Sound;

/// <summary>Reads the words of a line one after the other.</summary>
internal sealed class Arguments(Line line, int next)
{
    public bool More => next < line.Words.Length;

    public string Word() => More ? line.Words[next++] : throw line.Error($"something is missing after '{line.Words[^1]}'");

    public float Number() => line.ToNumber(Word());

    /// <summary>Reads a value that changes by equal steps, for semitones.</summary>
    public Ramp Steps() => new(Word(), false, line);

    /// <summary>Reads a value that changes by equal factors, for frequencies and strengths.</summary>
    public Ramp Factors() => new(Word(), true, line);

    /// <summary>Reads a frequency that changes by equal factors. Names of notes are allowed.</summary>
    public Ramp Pitches() => new(Word(), true, line, w => Pitch.TryRead(w, out var note) ? Pitch.Frequency(note) : line.ToNumber(w));

    public Ramp Vowels() => new(Word(), false, line, w => w.Length == 1 && Formants.Vowels.Contains(w)
        ? Formants.Vowels.IndexOf(w, StringComparison.Ordinal)
        : throw line.Error($"'{w}' is not one of the vowels {Formants.Vowels}"));
}
