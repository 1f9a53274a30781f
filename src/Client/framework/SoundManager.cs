using Client.Boot;
using Engine;

namespace Client.Framework;

/// <summary>Plays music, fading from one track to the next, and sound effects, including the click of every control. Also stores both volumes.</summary>
public sealed class SoundManager : SoundBase
{
    /// <summary>Number of players for sound effects. If all are in use, effects share the first.</summary>
    private const int aduioCount = 1;

    /// <summary>Volume change of a fade in each frame.</summary>
    private const float Fade = 0.02f;

    /// <summary>Share of the music's volume that remains while something else is meant to be heard.</summary>
    private const float HushedShare = 0.4f;

    /// <summary>Strongest stereo panning, so that sounds at one edge of the screen are still heard on the other side.</summary>
    private const float WidestSide = 0.6f;

    private AudioPlayer audioSource = null!;
    private AudioPlayer[] audioSources = [];
    private AudioClip? nextBGM;
    private float bgmVolueme = 1;
    private float aduioVolueme = 1;
    private double _hushedUntil;

    /// <summary>Number of effects started so far, and the same number before the last control was pressed.</summary>
    private int _begun, _begunBefore;

    /// <summary>Whether the music still fades in. False after the player has set its volume.</summary>
    private bool m_bUpdateVolume;

    public static SoundManager? instance { get; private set; }

    public bool EnableBGM { get; private set; } = true;

    public bool EnableAudio { get; private set; } = true;

    /// <summary>Plays a sound effect. "hall_sound1/sfx_click" is the sound "sfx_click" in the bundle "hall_sound1".</summary>
    public static void Play(string sound) => Load(sound, SoundMessages.PlayEffect);

    /// <summary>Plays a sound effect from a horizontal position in the sea, at its own loudness and pitch.</summary>
    public static void PlayAt(float x, string sound, float loudness = 1, float pitch = 1)
    {
        if (instance is not { EnableAudio: true }) return;
        var side = Math.Clamp((x / (Window.Least.X / 2)) - 1, -1, 1) * WidestSide;
        Load(sound, clip => instance!.PlayAudio(clip, loudness, side, pitch));
    }

    /// <summary>Lowers the music for some seconds, so that something else can be heard.</summary>
    public static void Hush(double seconds)
    {
        if (instance is { } sounds) sounds._hushedUntil = Math.Max(sounds._hushedUntil, Time.Real + seconds);
    }

    /// <summary>Plays a background sound in a loop, until the next call; null ends it.</summary>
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

    /// <summary>Plays a track after the current one has faded out.</summary>
    public static void PlayMusic(string track) => Load(track, SoundMessages.PlayMusic);

    public static string GetName(int uid) => $"audio_{uid}";

    /// <summary>Reads the stored volumes. Music fades to its new volume; effects use theirs from the next one on.</summary>
    public void Init()
    {
        bgmVolueme = AppConst.MusicVolume = Host.Current.Settings.GetFloat("Volume", AppConst.MusicVolume);
        aduioVolueme = AppConst.EffectVolume = Host.Current.Settings.GetFloat("EffectVolume", AppConst.EffectVolume);
    }

    /// <summary>Plays a track after the current one has faded out, and turns the music on. Null cancels the track that is waiting.</summary>
    public void PlayBGMusic(AudioClip? clip, bool loop)
    {
        if (clip == audioSource.Clip)
        {
            // The player returned before the next track started, so the current one continues.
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

    /// <summary>Stops all sound effects. The music continues.</summary>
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
            // Another arrangement of the same tune continues at the current position.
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
            // The player may have changed the volume while this track was waiting, but it still has to fade in.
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

    /// <summary>The tune of a track. Arrangements of one tune are named "tune+arrangement".</summary>
    private static ReadOnlySpan<char> TuneOf(AudioClip clip) => clip.Name.IndexOf('+') is > 0 and var end ? clip.Name.AsSpan(0, end) : clip.Name;

    private void FadeHush()
    {
        var (share, seconds) = Time.Real < _hushedUntil ? (HushedShare, 0.15f) : (1, 0.8f);
        if (audioSource.Share == share) return;
        var step = (1 - HushedShare) / seconds * Time.RealDelta;
        audioSource.Share = share < audioSource.Share ? Math.Max(share, audioSource.Share - step) : Math.Min(share, audioSource.Share + step);
    }

    private void CountEffects() => _begunBefore = _begun;

    /// <summary>Plays a click, unless the pressed control has already played a sound of its own.</summary>
    private void PlayClick()
    {
        if (_begun == _begunBefore) Play("hall_sound1/sfx_click");
    }

    private static void Load(string sound, Action<AudioClip> whenThere)
    {
        if (instance is not { IsAlive: true }) return;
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
