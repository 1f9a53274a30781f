/*
 * Chooses the music and sound effects of the whack-a-mole room. Scene numbers and sound kinds are
 * mapped to file paths by switches, and the result goes to SoundManager. Parts of the room reach
 * the effects through PlayFishAudio, which the root hands them as a callback.
 */
using Client.Framework;
using Engine;

namespace Client.Games.GameWhacMole;

public sealed partial class WhacMoleFour
{
    private const string Sounds = "whac_mole_music";

    /// <summary>Plays the music of a scene. Does nothing for an unknown scene.</summary>
    public void PlayGameMusic(int SceneType)
    {
        var file = SceneType switch
        {
            WhacMoleDefine.Meadow => "bg",
            WhacMoleDefine.BoxScene => "BoxBg",
            WhacMoleDefine.BossField => "BossBg",
            _ => null,
        };
        if (file != null) SoundManager.PlayMusic($"{Sounds}/{file}");
    }

    /// <summary>
    /// A kind without a path only leaves a line in the log, so a new enum value stays silent until
    /// FileOf has a case for it.
    /// </summary>
    public void PlayFishAudio(WhacSoundType SoundType)
    {
        if (FileOf(SoundType) is { } file) SoundManager.Play(file);
        else Log.Info($"no sound file for {SoundType}");
    }

    /// <summary>
    /// Paths are relative to different folders: click and close use shared sounds, the rest the
    /// room's own. RandomDead draws anew on each call; the upper bound 8 is exclusive, which gives
    /// dead1 to dead7.
    /// </summary>
    internal static string? FileOf(WhacSoundType sound) => sound switch
    {
        WhacSoundType.Click => "fish_sound1/sfx_click",
        WhacSoundType.Close => "hall_sound1/sfx_close",
        WhacSoundType.BoxOpen => $"{Sounds}/openbox",
        WhacSoundType.HummerClick => $"{Sounds}/hammer",
        WhacSoundType.Dice => $"{Sounds}/dice",
        WhacSoundType.Dead => $"{Sounds}/mole_dead",
        WhacSoundType.KillBoss => $"{Sounds}/KillBoss",
        WhacSoundType.RandomDead => $"{Sounds}/dead{Host.Current.Random.Next(1, 8)}",
        WhacSoundType.Thunder => $"{Sounds}/Thunder",
        WhacSoundType.MaskTime => $"{Sounds}/masktime",
        WhacSoundType.MaskTip => $"{Sounds}/MaskTip",
        WhacSoundType.Bomb => $"{Sounds}/Bomb",
        WhacSoundType.BossBomb => $"{Sounds}/BossBomb",
        WhacSoundType.BoxAward => $"{Sounds}/BoxAward",
        _ => null,
    };
}
