/*
 * Checks how long an AudioPlayer reports that it plays, and where it stands, as Scene.Frame moves
 * the time on by a number of seconds. The constructor resets the shared Scene before it adds the
 * player, and Dispose resets it again, so no object passes from one test to the next. Most clips
 * come from Clip, whose header alone sets their length.
 */
using Engine;

namespace EngineTests;

/// <summary>The tests open no sound card, so the players only keep track of the time.</summary>
public sealed class AudioPlayerTests : IDisposable
{
    private readonly AudioPlayer _player;
    private readonly AudioClip _second = Clip(1);

    public AudioPlayerTests()
    {
        Scene.Reset();
        _player = new SceneObject("Sound").AddComponent<AudioPlayer>();
    }

    public void Dispose() => Scene.Reset();

    /// <summary>Creates an audio file of the given length, of which only the header is valid.</summary>
    private static AudioClip Clip(int seconds)
    {
        var file = new byte[4000];
        "qoaf\0\0"u8.CopyTo(file);
        // The sample count is big-endian in bytes 4 to 7. At 4000 samples a second, two seconds
        // are 8000, or 31 and 64 in the last two bytes. Only these two are filled, so a clip can
        // last 16 seconds at most.
        file[6] = (byte)(seconds * 4000 >> 8);
        file[7] = (byte)(seconds * 4000);
        file[8] = 1;
        file[10] = 4000 >> 8;
        file[11] = 4000 & 0xff;
        return new AudioClip("test", file);
    }

    [Fact]
    public void AClipPlaysForItsLengthOrForEver()
    {
        _player.Clip = _second;
        Assert.False(_player.IsPlaying);

        _player.Play();
        Scene.Frame(0.9);
        Assert.True(_player.IsPlaying);
        // Playing again starts from the beginning: without that, 1.8 seconds would have passed at
        // the next check and the clip would be over.
        _player.Play();
        Scene.Frame(0.9);
        Assert.True(_player.IsPlaying);
        Scene.Frame(0.2);
        Assert.False(_player.IsPlaying);

        _player.Loop = true;
        _player.Play();
        for (var i = 0; i < 5; i++) Scene.Frame(1);
        Assert.True(_player.IsPlaying);
        _player.Clip = Clip(2);
        Assert.False(_player.IsPlaying);
    }

    [Fact]
    public void AnotherArrangementGoesOnWhereTheFirstWas()
    {
        (_player.Clip, _player.Loop) = (Clip(2), true);
        _player.Play();
        for (var i = 0; i < 5; i++) Scene.Frame(0.5);
        // After 2.5 seconds the loop of two seconds stands at 0.5. Another half second in the new
        // clip makes 1, where a fresh start would give 0.5.
        _player.ChangeTo(Clip(2));
        Scene.Frame(0.5);
        Assert.Equal(1, _player.Position, 3);
    }

    [Fact]
    public async Task AFileWithoutSoundIsSilentAndEnds()
    {
        // The header promises one sample, but the only frame holds none, so a looping reader could
        // search for sound forever. The time limit turns that into a failure.
        byte[] file = [.. "qoaf"u8, 0, 0, 0, 1, 1, 0, 15, 160, 0, 0, 0, 24, .. new byte[16]];
        var samples = new short[10];
        await Task.Run(() => new QoaReader(file).Read(samples, loop: true)).WaitAsync(TimeSpan.FromSeconds(40));
        Assert.Equal(new short[10], samples);
    }

    [Fact]
    public void OneShotsPlayOverEachOtherUntilStopped()
    {
        _player.PlayOneShot(Clip(2));
        Scene.Frame(0.5);
        _player.PlayOneShot(_second);
        _player.PlayOneShot(null);
        // At 1.7 seconds the short sound is over and the long one still plays; at 2.1 both have
        // ended.
        Scene.Frame(1.2);
        Assert.True(_player.IsPlaying);
        Scene.Frame(0.4);
        Assert.False(_player.IsPlaying);

        _player.PlayOneShot(_second);
        _player.Stop();
        Assert.False(_player.IsPlaying);
    }

    [Fact]
    public void AnInactiveObjectIsSilent()
    {
        _player.Clip = _second;
        _player.Loop = true;
        _player.Play();
        _player.SetActive(false);
        Assert.False(_player.IsPlaying);
        // What is started on an inactive object is dropped, not kept until the object is active
        // again.
        _player.Play();
        _player.PlayOneShot(_second);
        _player.SetActive(true);
        Assert.False(_player.IsPlaying);
    }

    [Fact]
    public void ADamagedFileIsRefused()
    {
        Assert.Throws<InvalidDataException>(() => new AudioClip("text", "no sound at all, only text"u8.ToArray()));
        // The header claims more than two billion samples in a file of 16 bytes.
        Assert.Throws<InvalidDataException>(() => new AudioClip("long", [.. "qoaf"u8, 127, 0, 0, 0, 1, 0, 125, 0, 0, 0, 0, 0]));
    }
}
