using Raylib_cs;

namespace Engine;

/// <summary>A sound that is decoded while it plays.</summary>
internal sealed class MusicStream
{
    /// <summary>Size of each of the two buffers in samples. They are large enough for a slow frame not to interrupt the sound.</summary>
    private const int Ahead = 16384;

    private readonly QoaReader _reader;
    private readonly short[] _samples;
    private readonly AudioStream _stream;

    /// <param name="side">Position from -1 (left) to 1 (right).</param>
    public MusicStream(QoaReader reader, float volume, bool loop, float side = 0, float pitch = 1)
    {
        _reader = reader;
        _samples = new short[Ahead * reader.Channels];
        Raylib.SetAudioStreamBufferSizeDefault(Ahead);
        _stream = Raylib.LoadAudioStream((uint)reader.Rate, 16, (uint)reader.Channels);
        Volume = volume;
        Raylib.SetAudioStreamPan(_stream, (1 - side) / 2);
        Raylib.SetAudioStreamPitch(_stream, pitch);
        Feed(loop);
        Raylib.PlayAudioStream(_stream);
    }

    public float Volume
    {
        set => Raylib.SetAudioStreamVolume(_stream, value);
    }

    public unsafe void Feed(bool loop)
    {
        while (Raylib.IsAudioStreamProcessed(_stream))
        {
            _reader.Read(_samples, loop);
            fixed (short* samples = _samples) Raylib.UpdateAudioStream(_stream, samples, Ahead);
        }
    }

    public void Close()
    {
        if (AudioDevice.IsOpen) Raylib.UnloadAudioStream(_stream);
    }
}
