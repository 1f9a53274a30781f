/*
 * Holds the settings of a sound and plays it into a mixer. Play first adds the single layers, then
 * goes through the parts in order, turning the notes of each line into rendered samples at a time
 * in seconds. The mixer reads the settings of this object when it finishes. Scatter and looseness
 * draw from one random generator with a fixed seed, so the order of the draws affects the result.
 */
namespace Pack.Sound;

/// <summary>A complete sound: single layers at certain times, sections of music in their order, or both.</summary>
internal sealed class Score
{
    public float Vary;
    public float Loudness = -16;
    public float Length;
    public bool Loops;
    public float Tempo = 120, Swing, Loose;
    public int Beats = 4;
    public float Room, RoomTime = 1;
    public float Echo, EchoTime = 0.3f, EchoBack = 0.3f;
    public Line? Order;

    public List<Layer> Layers { get; } = [];
    public Dictionary<string, Instrument> Instruments { get; } = [];
    public Dictionary<string, Part> Parts { get; } = [];

    private readonly Random _random = new(1);
    /// <summary>
    /// Rendered notes, by layer, pitch and duration. The mixer gets the same array for each
    /// repetition, so nobody may change its contents.
    /// </summary>
    private readonly Dictionary<(Layer, float?, float), float[]> _rendered = [];

    public (float[] Left, float[] Right) Play()
    {
        var mixer = new Mixer(this);
        foreach (var layer in Layers) PlayLayer(layer, mixer);
        float beats = 0;
        foreach (var name in Order?.Words[1..] ?? [.. Parts.Keys])
        {
            if (!Parts.TryGetValue(name, out var part)) throw Order!.Error($"there is no part '{name}'");
            foreach (var (instrument, line) in part.Lines)
                foreach (var note in part.Play(line, Instruments[instrument], Beats))
                    PlayNote(Instruments[instrument], note, beats, mixer);
            // The lines of a part share one start; only then does time move on by the whole part.
            beats += part.Bars * Beats;
        }
        // A set length wins. Otherwise a loop lasts as long as its music, so 8 bars of 4 beats at
        // tempo 120 take 16 seconds.
        return mixer.Finish(Length > 0 ? Length : Loops ? beats * 60 / Tempo : null);
    }

    private void PlayLayer(Layer layer, Mixer mixer)
    {
        for (var i = 0; i < layer.Times; i++)
        {
            float Stray(float by) => layer.Scatter * by * (_random.NextSingle() * 2 - 1);
            // Scatter may move the first repetition before the start, hence the limit at 0.
            var at = Math.Max(0, layer.At + i * layer.Every + Stray(layer.Every));
            var samples = layer.Render(0, i * layer.Step + Stray(4), layer.For, i);
            mixer.Add(samples, at, layer.Gain * MathF.Pow(layer.Fade, i), layer.Pan + Stray(0.6f), layer.Room ?? Room, layer.Echo ?? Echo);
        }
    }

    private void PlayNote(Instrument instrument, Note note, float start, Mixer mixer)
    {
        var at = Seconds(start + note.Beat) + note.Delay + Loose * _random.NextSingle();
        // Rounding to milliseconds lets notes of almost equal length share a rendering.
        var hold = MathF.Round(note.Length * 60 / Tempo, 3);
        var beat = note.Beat % 1 == 0 ? 1 : 0.88f;
        // Notes off the beat are softer. Looseness lowers the gain further, by up to 20% at 0.02.
        var gain = instrument.Gain * note.Gain * beat * (1 - 10 * Loose * _random.NextSingle());
        foreach (var layer in instrument.Layers)
        {
            // A layer with its own pitch sounds the same for every note, so the pitch is left out
            // of the key.
            var key = (layer, layer.HasOwnPitch ? null : note.Pitch, hold);
            if (!_rendered.TryGetValue(key, out var samples))
                _rendered[key] = samples = layer.Render(Pitch.Frequency(note.Pitch ?? 60), 0, hold, 0);
            mixer.Add(samples, at + layer.At, gain * layer.Gain, instrument.Pan + layer.Pan,
                layer.Room ?? instrument.Room ?? Room, layer.Echo ?? instrument.Echo ?? Echo);
        }
    }

    /// <summary>Converts beats to seconds. Swing makes the first half of each beat longer than the second.</summary>
    private float Seconds(float beat)
    {
        var whole = MathF.Floor(beat);
        var part = beat - whole;
        // Whole beats stay in place. With a swing of 0.2 the middle of a beat moves to 0.6, so
        // beat 2.5 at tempo 120 falls at 1.3 seconds instead of 1.25.
        var middle = 0.5f * (1 + Swing);
        part = part < 0.5f ? part * 2 * middle : middle + (part - 0.5f) * 2 * (1 - middle);
        return (whole + part) * 60 / Tempo;
    }
}
