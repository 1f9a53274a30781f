namespace Pack.Sound;

/// <summary>A chord by its usual name: `C`, `Am7`, `Bbmaj7`, `G/B`.</summary>
internal sealed class Chord
{
    private static readonly Dictionary<string, int[]> Kinds = new()
    {
        [""] = [0, 4, 7],
        ["m"] = [0, 3, 7],
        ["7"] = [0, 4, 7, 10],
        ["maj7"] = [0, 4, 7, 11],
        ["m7"] = [0, 3, 7, 10],
        ["6"] = [0, 4, 7, 9],
        ["m6"] = [0, 3, 7, 9],
        ["9"] = [0, 4, 10, 14],
        ["add9"] = [0, 4, 7, 14],
        ["m9"] = [0, 3, 10, 14],
        ["sus2"] = [0, 2, 7],
        ["sus4"] = [0, 5, 7],
        ["7sus4"] = [0, 5, 7, 10],
        ["dim"] = [0, 3, 6],
        ["dim7"] = [0, 3, 6, 9],
        ["m7b5"] = [0, 3, 6, 10],
        ["aug"] = [0, 4, 8],
        ["5"] = [0, 7],
    };

    private readonly int _root, _bass;
    private readonly int[] _steps;

    public Chord(string name, Line line)
    {
        var halves = name.Split('/');
        if (!Pitch.ReadClass(halves[0], out _root, out var kind) || !Kinds.TryGetValue(kind, out _steps!))
            throw line.Error($"'{name}' is not a known chord");
        _bass = _root;
        if (halves.Length > 1 && !Pitch.ReadClass(halves[1], out _bass, out _))
            throw line.Error($"'{name}' has an unknown bass note");
    }

    /// <summary>A note of the chord: 0 is the bass note, 1 the root, from 2 on the following notes.</summary>
    public int Note(int number, int octave)
    {
        var c = 12 * (octave + 1);
        if (number == 0) return c + (_bass + 12) % 12;
        return c + (_root + 12) % 12 + _steps[(number - 1) % _steps.Length] + 12 * ((number - 1) / _steps.Length);
    }

    /// <summary>All notes within one octave, so that consecutive chords lie close together. A note a semitone below another one is moved up.</summary>
    public IEnumerable<int> Notes(int octave)
    {
        var notes = _steps.Select(s => 12 * (octave + 1) + (_root + s + 12) % 12).ToArray();
        return notes.Select(n => notes.Contains(n + 1) ? n + 12 : n).Order();
    }
}
