namespace Client.Framework;

/// <summary>What scripts and settings ask of the sounds. Music and effects come as the answer of the bundles.</summary>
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
