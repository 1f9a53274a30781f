using System.Text.RegularExpressions;

namespace Pack.Sound;

/// <summary>A section of music: its chords, and a line for each instrument that plays.</summary>
internal sealed partial class Part
{
    public Line? Chords;
    public Dictionary<string, Line> Lines { get; private init; } = [];

    public Part Copy() => new() { Chords = Chords, Lines = new(Lines) };

    public int Bars => Chords == null ? 0 : Chords.Words.Length - 1;

    /// <summary>
    /// Reads the notes of a line. Bars are separated by `|`, and the steps of a bar have equal length. If the line has fewer bars
    /// than the section, they are repeated. A step is the name of a note, a digit for a note of the chord, x for the whole chord (X
    /// loud, o soft), - to hold, or . for a rest.
    /// </summary>
    public IEnumerable<Note> Play(Line line, Instrument instrument, int beats)
    {
        if (Chords == null) throw line.Error("the part has no chords");
        var bars = string.Join(' ', line.Words[1..]).Split('|', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries);
        if (bars.Length == 0 || Bars % bars.Length != 0)
            throw line.Error($"{bars.Length} bars don't fit into the part's {Bars}");

        var sounding = new List<Note>();
        for (var bar = 0; bar < Bars; bar++)
        {
            var steps = Step().Matches(bars[bar % bars.Length]).Select(m => m.Value).ToArray();
            if (12 * beats % steps.Length != 0) throw line.Error($"a bar of {steps.Length} steps doesn't fit into {beats} beats: {bars[bar % bars.Length]}");
            var length = (float)beats / steps.Length;
            for (var i = 0; i < steps.Length; i++)
            {
                if (steps[i] == "-")
                {
                    for (var n = 0; n < sounding.Count; n++) sounding[n] = sounding[n] with { Length = sounding[n].Length + length };
                    continue;
                }
                foreach (var note in sounding) yield return note;
                sounding.Clear();
                if (steps[i] != ".")
                    sounding.AddRange(Start(steps[i], bar * beats + i * length, length, ChordAt(bar, (float)i / steps.Length), instrument, line));
            }
        }
        foreach (var note in sounding) yield return note;
    }

    /// <summary>Matches one step: one or more notes, a sign, or anything else, which is an error.</summary>
    [GeneratedRegex(@"[a-g][#b]*\d(\+[a-g][#b]*\d)*!?|[\dxXo.-]|[^\s.-]+")]
    private static partial Regex Step();

    private Chord ChordAt(int bar, float place)
    {
        var chords = Chords!.Words[bar + 1].Split(',');
        return new Chord(chords[(int)(place * chords.Length)], Chords);
    }

    private static IEnumerable<Note> Start(string step, float beat, float length, Chord chord, Instrument instrument, Line line)
    {
        var gain = step == "X" || step.EndsWith('!') ? 1.3f : step == "o" ? 0.55f : 1;
        if (step is "x" or "X" or "o")
            return instrument.Octave is { } octave
                ? chord.Notes(octave).Select((n, i) => new Note(beat, length, n, gain, i * instrument.Strum))
                : [new Note(beat, length, null, gain)];

        if (step.Length == 1 && char.IsDigit(step[0]))
            return [new Note(beat, length, chord.Note(step[0] - '0', instrument.Octave ?? throw line.Error("the instrument has no octave")), gain)];

        return step.TrimEnd('!').Split('+').Select((name, i) => Pitch.TryRead(name, out var note)
            ? new Note(beat, length, note, gain, i * instrument.Strum)
            : throw line.Error($"'{name}' is not a note"));
    }
}
