using Raylib_cs;

namespace Engine;

/// <summary>
/// Plays a clip, once or repeatedly, and any number of other sounds at the same time. Without a sound card, everything takes the same
/// time in silence.
/// </summary>
public sealed class AudioPlayer : Component
{
    private readonly List<Shot> _shots = [];
    private AudioClip? _clip;
    private float _volume = 1;
    private float _share = 1;
    private MusicStream? _music, _fadingOut;

    /// <summary>Progress of the change to another arrangement, from 0 to 1.</summary>
    private float _changed;

    private double _started = double.NegativeInfinity;

    /// <summary>Seconds for the change. The volume changes only once in each frame, and in a shorter time its steps would be large enough to click.</summary>
    private const float SecondsToChange = 0.2f;

    /// <summary>Seconds that the sound card may need to begin with a sound. Without them, its end would be cut off.</summary>
    private const double SecondsToBegin = 0.1;

    /// <param name="Sound">A short sound, or null without a sound card.</param>
    /// <param name="Stream">A long sound that is decoded while it plays.</param>
    private readonly record struct Shot(AudioClip Clip, Sound? Sound, MusicStream? Stream, float Loudness, double End);

    /// <summary>The sound to play. Setting another one stops playback.</summary>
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

    /// <summary>Volume from 0 to 1 of everything on this player, including sounds that are already playing.</summary>
    public float Volume
    {
        get => _volume;
        set
        {
            _volume = value;
            SetMusicVolume();
            foreach (var shot in _shots)
            {
                shot.Stream?.Volume = value * shot.Loudness;
                if (shot.Sound is { } sound) Raylib.SetSoundVolume(sound, value * shot.Loudness);
            }
        }
    }

    /// <summary>Share of the volume for the clip, from 0 to 1. Lowered while other sounds should be heard.</summary>
    public float Share
    {
        get => _share;
        set
        {
            _share = value;
            SetMusicVolume();
        }
    }

    /// <summary>Current position in the clip in seconds; 0 if it isn't playing.</summary>
    public double Position => IsClipPlaying ? (Time.Real - _started) % _clip!.Length : 0;

    public bool IsPlaying => IsClipPlaying || _shots.Exists(static s => Time.Real < s.End);

    private bool IsClipPlaying => _clip != null && !double.IsNegativeInfinity(_started) && (Loop || Time.Real < _started + _clip.Length);

    /// <summary>Plays the clip, from the given second on.</summary>
    public void Play(double from = 0) => Play(from, _volume * _share);

    private void Play(double from, float volume)
    {
        StopClip();
        if (_clip == null || !CanPlay) return;
        _started = Time.Real - from;
        if (!AudioDevice.IsOpen) return;
        var reader = _clip.Open();
        reader.Skip((int)(from * reader.Rate));
        _music = new MusicStream(reader, volume, Loop);
    }

    /// <summary>
    /// Continues with another arrangement of the same music at the same position. The two are crossfaded, because a hard cut would
    /// make a click.
    /// </summary>
    public void ChangeTo(AudioClip arrangement)
    {
        var (at, old) = (Position, _music);
        _music = null;
        Clip = arrangement;
        Play(at, old == null ? _volume * _share : 0);
        (_fadingOut, _changed) = (old, 0);
    }

    /// <summary>Stops the clip and all other sounds.</summary>
    public void Stop()
    {
        StopClip();
        foreach (var shot in _shots) End(shot);
        _shots.Clear();
    }

    /// <param name="side">Position from -1 (left) to 1 (right).</param>
    /// <param name="pitch">Speed and pitch; 0.5 is an octave lower.</param>
    public void PlayOneShot(AudioClip? clip, float loudness = 1, float side = 0, float pitch = 1)
    {
        if (clip == null || !CanPlay) return;
        var (sound, stream) = clip.StartShot(_volume * loudness, side, pitch);
        var longest = clip.Length / (pitch * (1 - clip.Vary));
        _shots.Add(new Shot(clip, sound, stream, loudness, Time.Real + longest + SecondsToBegin));
    }

    protected override void OnFrame()
    {
        // The sound card was opened while the clip was already playing in silence.
        if (_music == null && IsClipPlaying && AudioDevice.IsOpen) Play(Position);
        _music?.Feed(Loop);
        GoOnChanging();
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

    private void GoOnChanging()
    {
        if (_fadingOut == null) return;
        _fadingOut.Feed(Loop);

        // The limit keeps a slow frame from making a larger step than others.
        _changed += Math.Min(Time.RealDelta, 1f / Time.TargetFrameRate) / SecondsToChange;
        if (_changed >= 1)
        {
            _fadingOut.Close();
            _fadingOut = null;
        }
        SetMusicVolume();
    }

    private void SetMusicVolume()
    {
        var volume = _volume * _share;
        _music?.Volume = _fadingOut == null ? volume : volume * _changed;
        _fadingOut?.Volume = volume * (1 - _changed);
    }
}
