/*
 * Turns short sound descriptions into files with SoundMaker, decodes them with the game's
 * QoaReader and checks the samples. Write puts the text into test.sound in a temporary folder,
 * since SoundMaker reads from a file and names it in its errors. Play does the whole round trip
 * and returns one channel, so tests can measure pitch, loudness and loops on plain numbers.
 */
using Engine;
using Pack.Sound;

namespace PackTests;

public sealed class SoundMakerTests : IDisposable
{
    /// <summary>
    /// Samples per second of the sounds made, used to turn frequencies and seconds into sample
    /// counts.
    /// </summary>
    private const int Rate = 32000;

    private readonly string _folder = Directory.CreateTempSubdirectory("sounds").FullName;

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    private string Write(string text)
    {
        var file = Path.Combine(_folder, "test.sound");
        File.WriteAllText(file, text);
        return file;
    }

    /// <summary>Decodes the sound with the game's own decoder and returns one channel.</summary>
    private short[] Play(string text)
    {
        var reader = new QoaReader(SoundMaker.Make(Write(text)));
        var samples = new short[reader.FrameCount * reader.Channels];
        reader.Read(samples, loop: false);
        // The channels are interleaved, so every sample whose index divides by the channel count
        // belongs to the first one.
        return [.. samples.Where((_, i) => i % reader.Channels == 0)];
    }

    [Fact]
    public void PlaybackCanStartAtAnySample()
    {
        var file = SoundMaker.Make(Write("length 1\nsine pitch 300>900 decay 2 pan 0.4"));
        var reader = new QoaReader(file);
        var all = new short[reader.FrameCount * reader.Channels];
        reader.Read(all, loop: false);
        var part = new short[9000];
        // A QOA frame holds 5120 samples per channel, so these starts are the beginning, the last
        // sample of a frame, the first of the next and one inside a later frame. Skip counts from
        // the start of the sound, not from where the reader stands after the previous round.
        foreach (var from in new[] { 0, 5119, 5120, 20_001 })
        {
            reader.Skip(from);
            reader.Read(part, loop: false);
            Assert.Equal(all[(from * reader.Channels)..][..part.Length], part);
        }
    }

    [Theory]
    [InlineData("sine pitch 440 blink 2", 1, "a layer has no 'blink'")]
    [InlineData("vary 0.1\n\nsine pitch high", 3, "'high' is not a number")]
    [InlineData("sine decay 1", 1, "needs a pitch")]
    [InlineData("sine pitch", 1, "something is missing")]
    [InlineData("violin pitch 3", 1, "'violin' is unknown")]
    [InlineData("loop 3", 1, "'3' is one word too many")]
    [InlineData("sine pitch 440 sustain 0.5", 1, "a held sound needs 'for'")]
    [InlineData("instrument a\n  sine\npart p\n  a c4", 4, "the part has no chords")]
    [InlineData("use other.kit", 1, "there is no")]
    [InlineData("  sine", 1, "must follow an instrument")]
    [InlineData("instrument a octave 4\n  sine\npart p\n  chords C H\n  a 1", 4, "'H' is not a known chord")]
    [InlineData("instrument a octave 4\n  sine\npart p\n  chords C\n  a 1 h4", 5, "'h4' is not a note")]
    [InlineData("instrument a octave 4\n  sine\npart p\n  chords C\n  a 1234567", 5, "a bar of 7 steps")]
    [InlineData("instrument a octave 4\n  sine\npart p\n  chords C C C\n  a 1|2", 5, "2 bars don't fit")]
    [InlineData("instrument a octave 4\n  sine\npart p\n  chords C\n  a 1\norder p q", 6, "no part 'q'")]
    public void AMistakeIsNamedWithItsLine(string text, int line, string message)
    {
        var error = Assert.Throws<SoundException>(() => SoundMaker.Make(Write(text)));
        Assert.Contains($"test.sound({line})", error.Message);
        Assert.Contains(message, error.Message);
    }

    [Theory]
    [InlineData("sine decay 2", "a4", 440)]
    [InlineData("triangle decay 2 detune 0.05", "c5", 523.25)]
    [InlineData("saw decay 2 low 3000", "f#3", 185)]
    [InlineData("string decay 2", "e2", 82.41)]
    [InlineData("string decay 2 bright 0.9", "bb4", 466.16)]
    public void NotesAreInTune(string layer, string note, double frequency)
    {
        var samples = Play($"instrument a\n  {layer} release 0.1\npart p\n  chords C\n  a {note}");

        // A wave is most similar to itself after one period.
        double Likeness(double shift)
        {
            double sum = 0;
            for (var i = 6000; i < 14000; i++)
            {
                // The shifted place lies between two samples as a rule, so its value is
                // interpolated; whole steps would be too coarse for high notes.
                var at = i + shift;
                var whole = (int)at;
                sum += samples[i] * (samples[whole] + (samples[whole + 1] - samples[whole]) * (at - whole));
            }
            return sum;
        }

        // Tries pitches up to 60 cents either side, 1200 cents being an octave. The shift is four
        // periods, which makes a small error in pitch four times as visible: at 440 Hz it is 4 *
        // 32000 / 440, about 291 samples.
        var best = Enumerable.Range(-60, 121).Select(cents => frequency * Math.Pow(2, cents / 1200.0)).MaxBy(f => Likeness(4 * Rate / f));
        Assert.InRange(1200 * Math.Log2(best / frequency), -8, 8);
    }

    [Fact]
    public void TheEndOfALoopKeepsSoundingAtItsStart()
    {
        // At tempo 240 the bar lasts one second and c4 sounds in its last quarter. The tail
        // therefore runs past the end, and in a loop it must be heard at the start.
        const string Tune = "tempo 240\ninstrument a\n  sine decay 3\npart p\n  chords C\n  a ... c4";
        var once = Play(Tune);
        var loop = Play("loop\n" + Tune);

        Assert.Equal(Rate, loop.Length);
        // Widened to int because Math.Abs throws for the lowest short.
        Assert.True(once[..5000].All(s => Math.Abs((int)s) < 20));
        Assert.True(loop[..5000].Max() > 1000);
        var steps = loop.Zip(loop.Skip(1), (a, b) => Math.Abs(a - b)).ToArray();
        // The seam may be little larger than the steps between neighbouring samples near the
        // start, or it would click.
        Assert.True(Math.Abs(loop[0] - loop[^1]) <= steps[..5000].Max() + 50, "the loop's ends don't meet");
    }

    [Fact]
    public void TheFileIsAsLoudAsAskedAndNeverClips()
    {
        var quiet = Play("loud -30\nsine pitch 200 sustain 1 for 1");
        var loud = Play("loud 0\nsine pitch 200 sustain 1 for 1");
        Assert.True(quiet.Max() < 4000);
        // Samples can reach 32767, so a peak of at most 32000 shows that the wave was not cut off.
        Assert.InRange(loud.Max(s => Math.Abs((int)s)), 20000, 32000);
    }
}
