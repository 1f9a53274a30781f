namespace Client.Framework;

/// <summary>Messages from scripts and settings to the sound manager. Music and effects arrive as loaded assets.</summary>
public static class SoundMessages
{
    public static readonly Message<HunkAssetResBack> PlayMusic = new(21000);
    public static readonly Message PauseMusic = new(21001);
    public static readonly Message SwitchMusic = new(21002);
    public static readonly Message<HunkAssetResBack> PlayEffect = new(21003);
    public static readonly Message SwitchEffects = new(21005);
    public static readonly Message ReadVolumes = new(21006);
    public static readonly Message<float> MusicVolume = new(21007);
    public static readonly Message<float> EffectVolume = new(21008);
}
