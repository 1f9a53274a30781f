/*
 * Turns a `.sound` file into a Score, line by line. Read calls Include, which splits each line
 * into words and passes it to Top if it starts at the margin, otherwise to the part or instrument
 * that is open. Top sets the two fields that say which one is open, and indented lines depend on
 * them. Three tables map a keyword to an action that takes its own values from the shared
 * Arguments. `use` leads back into Include, so all files fill the same score.
 */
namespace Pack.Sound;

/// <summary>Reads `.sound` files. Indented lines belong to the instrument or part above them.</summary>
internal sealed class SoundReader
{
    /// <summary>
    /// Read returns this same object, so a second Read with one reader would add to the first
    /// score.
    /// </summary>
    private readonly Score _score = new();
    private readonly List<string> _files = [];
    private Instrument? _instrument;
    private Part? _part;

    public Score Read(string file)
    {
        Include(file);
        return _score;
    }

    private void Include(string file)
    {
        // Added before the lines are read, so that a file which names itself by the same path is
        // refused in Use instead of being read again without end.
        _files.Add(file);
        var number = 0;
        foreach (var text in File.ReadLines(file))
        {
            // Blank lines and comments count too, so that errors and seeds use the real line
            // number.
            number++;
            // A comment needs a space before the #, because notes such as f#4 contain one.
            var content = text.StartsWith('#') ? "" : text.Split(" #")[0];
            var words = content.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            // Must come before the look at content[0], because an empty line has no first
            // character.
            if (words.Length == 0) continue;

            var line = new Line(file, number, words);
            if (!char.IsWhiteSpace(content[0])) Top(line);
            else if (_part != null) PartLine(line);
            else if (_instrument != null) _instrument.Layers.Add(ReadLayer(line, ofInstrument: true));
            else throw line.Error("an indented line must follow an instrument or part");
        }
        // After `use`, the reading of the outer file goes on. Without this, its next indented line
        // would be added to the last instrument or part of the used file.
        _instrument = null;
        _part = null;
    }

    private void Top(Line line)
    {
        // Any line at the margin ends the open block, so an indented line below a setting is an
        // error.
        _instrument = null;
        _part = null;
        var first = line.Words[0];
        if (Enum.TryParse(first, true, out Source _)) _score.Layers.Add(ReadLayer(line, ofInstrument: false));
        else if (Settings.TryGetValue(first, out var set))
        {
            var arguments = new Arguments(line, 1);
            set(_score, arguments);
            // Only settings are checked here: `tempo 120 90` takes 120 and then fails on 90.
            // Instruments and layers read on until no word is left.
            if (arguments.More) throw line.Error($"'{arguments.Word()}' is one word too many");
        }
        else if (first == "use") Use(line);
        else if (first == "instrument") _instrument = ReadInstrument(line);
        else if (first == "part") _part = ReadPart(line);
        else if (first == "order") _score.Order = line;
        else throw line.Error($"'{first}' is unknown here");
    }

    private void Use(Line line)
    {
        // The path is relative to the folder of the file that contains the `use`, not to the
        // working directory.
        var file = Path.Combine(Path.GetDirectoryName(line.File)!, new Arguments(line, 1).Word());
        if (!File.Exists(file)) throw line.Error($"there is no {file}");
        if (_files.Contains(file)) throw line.Error($"{file} is already used");
        Include(file);
    }

    private Instrument ReadInstrument(Line line)
    {
        var arguments = new Arguments(line, 1);
        // A second instrument of the same name replaces the first and starts again without layers.
        var made = _score.Instruments[arguments.Word()] = new Instrument();
        while (arguments.More)
        {
            var key = arguments.Word();
            if (!InstrumentKeys.TryGetValue(key, out var set)) throw line.Error($"an instrument has no '{key}'");
            set(made, arguments);
        }
        return made;
    }

    private Part ReadPart(Line line)
    {
        var arguments = new Arguments(line, 1);
        var name = arguments.Word();
        if (!arguments.More) return _score.Parts[name] = new Part();
        // `part B like A` needs A above it, because A is looked up right now. The second word is
        // only taken if the first is `like`.
        if (arguments.Word() != "like" || !_score.Parts.TryGetValue(arguments.Word(), out var model))
            throw line.Error("expected: part NAME like OTHER");
        return _score.Parts[name] = model.Copy();
    }

    private void PartLine(Line line)
    {
        // `chords` is tested first, so an instrument of that name can't get a line in a part.
        // Instruments must be defined above the line that plays them, and a second line for one
        // replaces the first.
        if (line.Words[0] == "chords") _part!.Chords = line;
        else if (_score.Instruments.ContainsKey(line.Words[0])) _part!.Lines[line.Words[0]] = line;
        else throw line.Error($"there is no instrument '{line.Words[0]}'");
    }

    private Layer ReadLayer(Line line, bool ofInstrument)
    {
        var layer = new Layer { Source = Enum.Parse<Source>(line.Words[0], true), Seed = line.Number * 7919 };
        // Set before the keys are read, so that `attack` or `sustain` on the line still win.
        if (layer.Source == Source.Voice) (layer.Attack, layer.Decay, layer.Sustain, layer.Release) = (0.02f, 0.2f, 0.8f, 0.08f);
        var arguments = new Arguments(line, 1);
        while (arguments.More)
        {
            var key = arguments.Word();
            if (!LayerKeys.TryGetValue(key, out var set)) throw line.Error($"a layer has no '{key}'");
            set(layer, arguments);
        }
        if (!ofInstrument && !layer.HasOwnPitch) throw line.Error("a sound outside an instrument needs a pitch");
        // A voice outside an instrument needs `for` even with `sustain 0`, because its release is
        // already set above.
        if (!ofInstrument && (layer.Sustain > 0 || layer.Release != null) && layer.For == 0) throw line.Error("a held sound needs 'for'");
        // Fills in a release only if none was given; `release 0` stays 0.
        if (layer.Sustain > 0) layer.Release ??= 0.05f;
        if (layer.Source == Source.Voice) layer.Vowel ??= new Ramp(2);
        return layer;
    }

    /// <summary>
    /// Tuples are filled from left to right, so `room 0.3 1.5` sets Room to 0.3 and RoomTime to
    /// 1.5. The order of the values is part of the format.
    /// </summary>
    private static readonly Dictionary<string, Action<Score, Arguments>> Settings = new()
    {
        ["vary"] = (s, a) => s.Vary = a.Number(),
        ["loud"] = (s, a) => s.Loudness = a.Number(),
        ["length"] = (s, a) => s.Length = a.Number(),
        ["loop"] = (s, _) => s.Loops = true,
        ["tempo"] = (s, a) => s.Tempo = a.Number(),
        ["beats"] = (s, a) => s.Beats = (int)a.Number(),
        ["swing"] = (s, a) => s.Swing = a.Number(),
        ["loose"] = (s, a) => s.Loose = a.Number(),
        ["room"] = (s, a) => (s.Room, s.RoomTime) = (a.Number(), a.Number()),
        ["echo"] = (s, a) => (s.Echo, s.EchoTime, s.EchoBack) = (a.Number(), a.Number(), a.Number()),
    };

    /// <summary>
    /// `room` and `echo` take one number here, but two and three as settings of the score.
    /// </summary>
    private static readonly Dictionary<string, Action<Instrument, Arguments>> InstrumentKeys = new()
    {
        ["octave"] = (i, a) => i.Octave = (int)a.Number(),
        ["gain"] = (i, a) => i.Gain = a.Number(),
        ["pan"] = (i, a) => i.Pan = a.Number(),
        ["strum"] = (i, a) => i.Strum = a.Number(),
        ["room"] = (i, a) => i.Room = a.Number(),
        ["echo"] = (i, a) => i.Echo = a.Number(),
    };

    /// <summary>
    /// Each action must take exactly the words of its key, because the next word is read as a key:
    /// `room 0.3 1.5` fails with "a layer has no '1.5'". If a key is repeated, the last one counts.
    /// </summary>
    private static readonly Dictionary<string, Action<Layer, Arguments>> LayerKeys = new()
    {
        ["pitch"] = (l, a) => l.Pitch = a.Pitches(),
        ["tune"] = (l, a) => l.Tune = a.Steps(),
        ["mod"] = (l, a) => (l.ModRatio, l.ModIndex) = (a.Number(), a.Factors()),
        ["wobble"] = (l, a) => l.Wobble = (a.Number(), a.Number()),
        ["shake"] = (l, a) => l.Shake = (a.Number(), a.Number()),
        ["detune"] = (l, a) => l.Detune = a.Number(),
        ["width"] = (l, a) => l.Width = a.Number(),
        ["bright"] = (l, a) => l.Bright = a.Number(),
        ["vowel"] = (l, a) => l.Vowel = a.Vowels(),
        ["size"] = (l, a) => l.Size = a.Number(),
        ["low"] = (l, a) => l.Low = a.Factors(),
        ["high"] = (l, a) => l.High = a.Factors(),
        ["band"] = (l, a) => l.Band = a.Factors(),
        ["sharp"] = (l, a) => l.Sharpness = a.Number(),
        ["drive"] = (l, a) => l.Drive = a.Number(),
        ["attack"] = (l, a) => l.Attack = a.Number(),
        ["decay"] = (l, a) => l.Decay = a.Number(),
        ["sustain"] = (l, a) => l.Sustain = a.Number(),
        ["release"] = (l, a) => l.Release = a.Number(),
        ["at"] = (l, a) => l.At = a.Number(),
        ["for"] = (l, a) => l.For = a.Number(),
        ["gain"] = (l, a) => l.Gain = a.Number(),
        ["pan"] = (l, a) => l.Pan = a.Number(),
        ["room"] = (l, a) => l.Room = a.Number(),
        ["echo"] = (l, a) => l.Echo = a.Number(),
        ["times"] = (l, a) => (l.Times, l.Every) = ((int)a.Number(), a.Number()),
        ["step"] = (l, a) => l.Step = a.Number(),
        ["fade"] = (l, a) => l.Fade = a.Number(),
        ["scatter"] = (l, a) => l.Scatter = a.Number(),
    };
}
