namespace Pack.Sound;

/// <summary>Takes a line's words one after the other.</summary>
internal sealed class Arguments(Line line, int next)
{
    public bool More => next < line.Words.Length;

    public string Word() => More ? line.Words[next++] : throw line.Error($"something is missing behind '{line.Words[^1]}'");

    public float Number() => line.ToNumber(Word());

    /// <summary>A ramp of equal steps: semitones.</summary>
    public Ramp Steps() => new(Word(), false, line);

    /// <summary>A ramp of equal factors: frequencies and strengths.</summary>
    public Ramp Factors() => new(Word(), true, line);

    /// <summary>The same, where a note's name may stand for its frequency.</summary>
    public Ramp Pitches() => new(Word(), true, line, w => Pitch.TryRead(w, out var note) ? Pitch.Frequency(note) : line.ToNumber(w));

    public Ramp Vowels() => new(Word(), false, line, w => w.Length == 1 && Formants.Vowels.Contains(w)
        ? Formants.Vowels.IndexOf(w, StringComparison.Ordinal)
        : throw line.Error($"'{w}' is none of the vowels {Formants.Vowels}"));
}
