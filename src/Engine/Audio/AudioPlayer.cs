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
    private MusicStream? _music;
    private double _started = double.NegativeInfinity;

    /// <param name="Sound">None in silence.</param>
    private readonly record struct Shot(AudioClip Clip, Sound? Sound, double End);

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
            if (_music != null) _music.Volume = value;
            foreach (var shot in _shots)
                if (shot.Sound is { } sound) Raylib.SetSoundVolume(sound, value);
        }
    }

    public bool IsPlaying => IsClipPlaying || _shots.Exists(static s => Time.Real < s.End);

    private bool IsClipPlaying => _clip != null && _started >= 0 && (Loop || Time.Real < _started + _clip.Length);

    /// <summary>Plays the clip from its start.</summary>
    public void Play()
    {
        StopClip();
        if (_clip == null || !CanPlay) return;
        _started = Time.Real;
        if (AudioDevice.IsOpen) _music = new MusicStream(_clip.Open(), _volume, Loop);
    }

    /// <summary>Ends the clip and all one-shots.</summary>
    public void Stop()
    {
        StopClip();
        foreach (var shot in _shots) End(shot);
        _shots.Clear();
    }

    public void PlayOneShot(AudioClip? clip)
    {
        if (clip == null || !CanPlay) return;
        _shots.Add(new Shot(clip, AudioDevice.IsOpen ? clip.StartShot(_volume) : null, Time.Real + clip.Length));
    }

    protected override void OnFrame()
    {
        _music?.Feed(Loop);
        if (!IsClipPlaying) StopClip();
        for (var i = _shots.Count - 1; i >= 0; i--)
        {
            if (Time.Real < _shots[i].End) continue;
            End(_shots[i]);
            _shots.RemoveAt(i);
        }
    }

    protected override void OnDisabled() => Stop();

    private bool CanPlay => IsAlive && Enabled && Object.ActiveInHierarchy;

    private static void End(Shot shot)
    {
        if (shot.Sound is { } sound) shot.Clip.EndShot(sound);
    }

    private void StopClip()
    {
        _started = double.NegativeInfinity;
        _music?.Close();
        _music = null;
    }
}
