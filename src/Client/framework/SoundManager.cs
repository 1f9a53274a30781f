using Client.Boot;
using Engine;

namespace Client.Framework;

/// <summary>
/// Plays the music, fading from one track to the next, and the effects, among them the click of every control. It keeps both
/// volumes.
/// </summary>
public sealed class SoundManager : SoundBase
{
    /// <summary>How many effects have a player of their own; more of them share the first.</summary>
    private const int aduioCount = 1;

    /// <summary>By how much a fade changes the volume in a frame.</summary>
    private const float Fade = 0.02f;

    /// <summary>What is left of the music while something else shall be heard.</summary>
    private const float HushedShare = 0.4f;

    /// <summary>Sounds from the edge of the screen are still heard on the other side.</summary>
    private const float WidestSide = 0.6f;

    private AudioPlayer audioSource = null!;
    private AudioPlayer[] audioSources = [];
    private AudioClip? nextBGM;
    private float bgmVolueme = 1;
    private float aduioVolueme = 1;
    private double _hushedUntil;

    /// <summary>How many effects have begun, and how many before the last control was pressed.</summary>
    private int _begun, _begunBefore;

    /// <summary>The music may still rise to its volume; not after the player has set it by hand.</summary>
    private bool m_bUpdateVolume;

    public static SoundManager? instance { get; private set; }

    public bool EnableBGM { get; private set; } = true;

    public bool EnableAudio { get; private set; } = true;

    /// <summary>Plays a sound once, "hall_sound1/sfx_click": its bundle and its name there.</summary>
    public static void Play(string sound) => Load(sound, SoundMessages.PlayEffect);

    /// <summary>The same from a place in the sea, perhaps softer or in another pitch.</summary>
    public static void PlayAt(float x, string sound, float loudness = 1, float pitch = 1)
    {
        var side = Math.Clamp((x / (Window.Least.X / 2)) - 1, -1, 1) * WidestSide;
        Load(sound, clip => instance!.PlayAudio(clip, loudness, side, pitch));
    }

    /// <summary>Something else shall be heard for so long: the music steps back.</summary>
    public static void Hush(double seconds)
    {
        if (instance is { } sounds) sounds._hushedUntil = Math.Max(sounds._hushedUntil, Time.Real + seconds);
    }

    /// <summary>Sounds on and on below everything else; nothing ends it.</summary>
    public static void Surround(string? sound)
    {
        if (instance is not { } sounds) return;
        var player = sounds.audioSources[0];
        player.Clip = null;
        if (sound != null) Load(sound, clip =>
        {
            (player.Clip, player.Loop, player.Volume) = (clip, true, sounds.aduioVolueme);
            if (sounds.EnableAudio) player.Play();
        });
    }

    /// <summary>Lets a track follow the present one.</summary>
    public static void PlayMusic(string track) => Load(track, SoundMessages.PlayMusic);

    public static string GetName(int uid) => $"audio_{uid}";

    /// <summary>Takes the volumes that were stored. Music rises to its own; effects have theirs from the next one on.</summary>
    public void Init()
    {
        bgmVolueme = AppConst.MusicVolume = Host.Current.Settings.GetFloat("Volume", AppConst.MusicVolume);
        aduioVolueme = AppConst.EffectVolume = Host.Current.Settings.GetFloat("EffectVolume", AppConst.EffectVolume);
    }

    /// <summary>Lets a track follow the present one, and turns the music on. No track drops the one that waits.</summary>
    public void PlayBGMusic(AudioClip? clip, bool loop)
    {
        if (clip == audioSource.Clip)
        {
            // Who comes back before the next track has begun hears his own go on.
            nextBGM = null;
            if (clip != null) Log.Info($"一致,clip.name:{clip.Name},audioSource.clip.name;{clip.Name}");
            return;
        }
        audioSource.Loop = loop;
        nextBGM = clip;
        m_bUpdateVolume = true;
        EnableBGM = true;
    }

    public void PlayAudio(AudioClip? clip, float loudness = 1, float side = 0, float pitch = 1)
    {
        if (!EnableAudio) return;
        _begun++;
        var player = GetAudioSoure();
        player.Volume = aduioVolueme;
        player.PlayOneShot(clip, loudness, side, pitch);
    }

    public AudioPlayer GetAudioSoure() => Array.Find(audioSources, static player => !player.IsPlaying) ?? audioSources[0];

    /// <summary>Ends the effects; the music goes on.</summary>
    public void StopAllAudio()
    {
        foreach (var player in audioSources) player.Stop();
    }

    public void SwitchBGM()
    {
        AppConst.BackgroundMusic = EnableBGM = !EnableBGM;
        Store("EnableBackGroundMusic", EnableBGM ? 1 : 0);
    }

    public void SwitchAudio()
    {
        AppConst.Audio = EnableAudio = !EnableAudio;
        if (EnableAudio) audioSources[0].Play();
        else StopAllAudio();
        Store("EnableAudio", EnableAudio ? 1 : 0);
    }

    public void ChangeMusicVolume(float fVolume)
    {
        audioSource.Volume = bgmVolueme = AppConst.MusicVolume = fVolume;
        m_bUpdateVolume = false;
        Store("Volume", fVolume);
    }

    public void ChangeSoundVolume(float fVolume)
    {
        foreach (var player in audioSources) player.Volume = fVolume;
        aduioVolueme = AppConst.EffectVolume = fVolume;
        Store("EffectVolume", fVolume);
    }

    protected override void OnCreated()
    {
        instance = this;
        audioSources = [.. Enumerable.Range(0, aduioCount).Select(_ => AddComponent<AudioPlayer>())];
        audioSource = AddComponent<AudioPlayer>();
        audioSource.Volume = 0;
        audioSource.Loop = true;
        On(SoundMessages.PlayMusic, m => PlayBGMusic(Clip(m), true));
        On(SoundMessages.PauseMusic, () => Log.Info("暂停背景音效"));
        On(SoundMessages.SwitchMusic, SwitchBGM);
        On(SoundMessages.PlayEffect, m => PlayAudio(Clip(m)));
        On(SoundMessages.SwitchEffects, SwitchAudio);
        On(SoundMessages.ReadVolumes, Init);
        On(SoundMessages.MusicVolume, ChangeMusicVolume);
        On(SoundMessages.EffectVolume, ChangeSoundVolume);
        Selectable.Pressing += CountEffects;
        Selectable.Pressed += PlayClick;
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        Selectable.Pressing -= CountEffects;
        Selectable.Pressed -= PlayClick;
    }

    protected override void OnFrame()
    {
        FadeHush();
        if (nextBGM != null && EnableBGM)
        {
            // Another arrangement of the same tune goes on where this one stands.
            if (audioSource is { IsPlaying: true, Clip: { } clip } && TuneOf(clip).SequenceEqual(TuneOf(nextBGM)))
            {
                audioSource.ChangeTo(nextBGM);
                nextBGM = null;
                return;
            }
            if (audioSource.Clip != null && audioSource.Volume > 0)
            {
                audioSource.Volume = Math.Max(0, audioSource.Volume - Fade);
                return;
            }
            audioSource.Clip = nextBGM;
            nextBGM = null;
            // The player may have set the volume while this track waited: it still has to rise to it.
            m_bUpdateVolume = true;
            audioSource.Play();
        }
        else if (audioSource.Clip != null && audioSource.Volume < bgmVolueme && EnableBGM)
        {
            if (!audioSource.IsPlaying) audioSource.Play();
            if (m_bUpdateVolume) audioSource.Volume = Math.Min(audioSource.Volume + Fade, bgmVolueme);
        }
        else if (!EnableBGM && audioSource.Volume > 0)
        {
            audioSource.Volume = Math.Max(0, audioSource.Volume - Fade);
            if (audioSource.Volume == 0) audioSource.Stop();
        }
    }

    /// <summary>Arrangements are named "tune+what is other".</summary>
    private static ReadOnlySpan<char> TuneOf(AudioClip clip) => clip.Name.IndexOf('+') is > 0 and var end ? clip.Name.AsSpan(0, end) : clip.Name;

    private void FadeHush()
    {
        var (share, seconds) = Time.Real < _hushedUntil ? (HushedShare, 0.15f) : (1, 0.8f);
        if (audioSource.Share == share) return;
        var step = (1 - HushedShare) / seconds * Time.RealDelta;
        audioSource.Share = share < audioSource.Share ? Math.Max(share, audioSource.Share - step) : Math.Min(share, audioSource.Share + step);
    }

    private void CountEffects() => _begunBefore = _begun;

    /// <summary>What sounds by itself needs no click besides.</summary>
    private void PlayClick()
    {
        if (_begun == _begunBefore) Play("hall_sound1/sfx_click");
    }

    private static void Load(string sound, Action<AudioClip> whenThere)
    {
        if (instance is not { IsAlive: true, EnableAudio: true }) return;
        var end = sound.IndexOf('/');
        ResourceFactory.LoadRes(true, sound[..end], Path.ChangeExtension(sound[(end + 1)..], ".mp3"), value =>
        {
            if (value is [AudioClip clip, ..] && instance is { IsAlive: true }) whenThere(clip);
        });
    }

    private static void Load(string sound, ushort answer)
    {
        var end = sound.IndexOf('/');
        MsgCenter.Send(new HunkAssetRes(true, AssetMessages.Load, sound[..end], Path.ChangeExtension(sound[(end + 1)..], ".mp3"), answer));
    }

    private static AudioClip? Clip(HunkAssetResBack answer) => answer.value is [AudioClip clip, ..] ? clip : null;

    private static void Store(string name, float value)
    {
        Host.Current.Settings.Set(name, value);
        Host.Current.Settings.Save();
    }
}
