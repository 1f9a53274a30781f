using System.Buffers.Binary;
using Raylib_cs;

namespace Engine;

/// <summary>A sound from a bundle: QOA audio, followed by a tag that says how much its pitch varies.</summary>
public sealed class AudioClip
{
    /// <summary>
    /// Longest sound in seconds that is decoded at once. Longer ones are decoded while they play, because each second takes over a
    /// millisecond.
    /// </summary>
    private const float LongestAtOnce = 3;

    private readonly byte[] _file;
    private Sound? _decoded;
    private int _shots;
    private bool _unloads;
    private long _lastShot = -1;

    /// <exception cref="InvalidDataException">The file is damaged.</exception>
    public AudioClip(string name, byte[] file)
    {
        Name = name;
        _file = file;
        var reader = Open();
        Length = (float)reader.FrameCount / reader.Rate;
        if (file.AsSpan(file.Length - 8).StartsWith("VARY"u8)) Vary = BinaryPrimitives.ReadSingleBigEndian(file.AsSpan(file.Length - 4));
    }

    /// <summary>Raised for each sound that can be heard, or could with a sound card. Its position is from -1 (left) to 1 (right).</summary>
    public static event Action<AudioClip, float>? Heard;

    public string Name { get; }

    /// <summary>Length in seconds.</summary>
    public float Length { get; }

    /// <summary>Random variation of the pitch: 0.1 is up to 10 % in both directions.</summary>
    public float Vary { get; }

    /// <summary>Frees the decoded sound as soon as it is no longer playing. The next playback decodes it again.</summary>
    public void Unload()
    {
        _unloads = _shots > 0;
        if (_unloads || _decoded is not { } sound) return;
        _decoded = null;
        if (AudioDevice.IsOpen) Raylib.UnloadSound(sound);
    }

    internal QoaReader Open() => new(_file);

    /// <summary>Plays the sound once. Does nothing if it has already been started in this frame, because that would only be louder.</summary>
    /// <param name="side">Position from -1 (left) to 1 (right).</param>
    internal (Sound? Sound, MusicStream? Stream) StartShot(float volume, float side, float pitch)
    {
        if (_lastShot == Time.Frame) return default;
        _lastShot = Time.Frame;
        if (volume > 0) Heard?.Invoke(this, side);
        if (!AudioDevice.IsOpen) return default;
        pitch *= 1 + (Vary * ((2 * Host.Current.Random.NextSingle()) - 1));
        if (Length > LongestAtOnce) return (null, new MusicStream(Open(), volume, loop: false, side, pitch));
        _decoded ??= Decode();
        var shot = Raylib.LoadSoundAlias(_decoded.Value);
        Raylib.SetSoundVolume(shot, volume);
        Raylib.SetSoundPan(shot, (1 - side) / 2);
        Raylib.SetSoundPitch(shot, pitch);
        Raylib.PlaySound(shot);
        _shots++;
        return (shot, null);
    }

    internal void EndShot(Sound shot)
    {
        _shots--;
        if (AudioDevice.IsOpen) Raylib.UnloadSoundAlias(shot);
        if (_unloads) Unload();
    }

    private unsafe Sound Decode()
    {
        var reader = Open();
        var samples = new short[reader.FrameCount * reader.Channels];
        reader.Read(samples, loop: false);
        fixed (short* data = samples)
        {
            return Raylib.LoadSoundFromWave(new Wave
            {
                SampleCount = (uint)reader.FrameCount,
                SampleRate = (uint)reader.Rate,
                SampleSize = 16,
                Channels = (uint)reader.Channels,
                Data = data,
            });
        }
    }
}
