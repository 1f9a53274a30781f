using Raylib_cs;

namespace Engine;

/// <summary>
/// Plays one clip, looping or once, and any number of one-shots over it. Without a sound card it keeps the same
/// times in silence.
/// </summary>
public sealed class AudioPlayer : Component
{
    private readonly List<Shot> _shots = [];
    private AudioClip? _clip;
    private float _volume = 1;
    private float _share = 1;
    private MusicStream? _music, _fadingOut;
    private double _changed;
    private double _started = double.NegativeInfinity;

    private const double SecondsToChange = 0.05;

    /// <param name="Sound">A short sound, or none in silence.</param>
    /// <param name="Stream">A long sound.</param>
    private readonly record struct Shot(AudioClip Clip, Sound? Sound, MusicStream? Stream, float Loudness, double End);

    /// <summary>Another clip ends the playing one.</summary>
    public AudioClip? Clip
    {
        get => _clip;
        set
        {
            if (value == _clip) return;
            StopClip();
            _clip = value;
        }
    }

    public bool Loop { get; set; }

    /// <summary>0 to 1, for everything that sounds on this player, now and later.</summary>
    public float Volume
    {
        get => _volume;
        set
        {
            _volume = value;
            _music?.Volume = value * _share;
            foreach (var shot in _shots)
            {
                shot.Stream?.Volume = value * shot.Loudness;
                if (shot.Sound is { } sound) Raylib.SetSoundVolume(sound, value * shot.Loudness);
            }
        }
    }

    /// <summary>The part of the volume that the clip has: less while other things shall be heard.</summary>
    public float Share
    {
        get => _share;
        set
        {
            _share = value;
            _music?.Volume = _volume * value;
        }
    }

    /// <summary>Seconds of the clip that have been played; 0 when it does not play.</summary>
    public double Position => IsClipPlaying ? (Time.Real - _started) % _clip!.Length : 0;

    public bool IsPlaying => IsClipPlaying || _shots.Exists(static s => Time.Real < s.End);

    private bool IsClipPlaying => _clip != null && !double.IsNegativeInfinity(_started) && (Loop || Time.Real < _started + _clip.Length);

    /// <summary>Plays the clip, from its start if not told otherwise.</summary>
    public void Play(double from = 0)
    {
        StopClip();
        if (_clip == null || !CanPlay) return;
        _started = Time.Real - from;
        if (!AudioDevice.IsOpen) return;
        var reader = _clip.Open();
        reader.Skip((int)(from * reader.Rate));
        _music = new MusicStream(reader, _volume * _share, Loop);
    }

    /// <summary>
    /// Goes on with another arrangement of the playing clip, at the same place. One fades out while the other fades in, because a cut
    /// in the middle of a wave cracks.
    /// </summary>
    public void ChangeTo(AudioClip arrangement)
    {
        var (at, old) = (Position, _music);
        _music = null;
        Clip = arrangement;
        Play(at);
        (_fadingOut, _changed) = (old, Time.Real);
        ShowChange();
    }

    /// <summary>Ends the clip and all one-shots.</summary>
    public void Stop()
    {
        StopClip();
        foreach (var shot in _shots) End(shot);
        _shots.Clear();
    }

    /// <param name="side">-1 is left, 1 is right.</param>
    /// <param name="pitch">Half is an octave lower.</param>
    public void PlayOneShot(AudioClip? clip, float loudness = 1, float side = 0, float pitch = 1)
    {
        if (clip == null || !CanPlay) return;
        var (sound, stream) = AudioDevice.IsOpen ? clip.StartShot(_volume * loudness, side, pitch) : default;
        _shots.Add(new Shot(clip, sound, stream, loudness, Time.Real + (clip.Length / pitch)));
    }

    protected override void OnFrame()
    {
        _music?.Feed(Loop);
        ShowChange();
        if (!IsClipPlaying) StopClip();
        for (var i = _shots.Count - 1; i >= 0; i--)
        {
            _shots[i].Stream?.Feed(loop: false);
            if (Time.Real < _shots[i].End) continue;
            End(_shots[i]);
            _shots.RemoveAt(i);
        }
    }

    protected override void OnDisabled() => Stop();

    private bool CanPlay => IsAlive && Enabled && Object.ActiveInHierarchy;

    private static void End(Shot shot)
    {
        shot.Stream?.Close();
        if (shot.Sound is { } sound) shot.Clip.EndShot(sound);
    }

    private void StopClip()
    {
        _started = double.NegativeInfinity;
        _music?.Close();
        _fadingOut?.Close();
        _music = _fadingOut = null;
    }

    private void ShowChange()
    {
        if (_fadingOut == null) return;
        var part = (float)Math.Min(1, (Time.Real - _changed) / SecondsToChange);
        _music?.Volume = _volume * _share * part;
        _fadingOut.Volume = _volume * _share * (1 - part);
        if (part < 1) return;
        _fadingOut.Close();
        _fadingOut = null;
    }
}
