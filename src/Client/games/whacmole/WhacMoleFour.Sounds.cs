using Client.Framework;
using Engine;

namespace Client.Games.GameWhacMole;

public sealed partial class WhacMoleFour
{
    private const string Sounds = "whac_mole_music";

    /// <summary>The music of a scene; another number changes nothing.</summary>
    public void PlayGameMusic(int SceneType)
    {
        var file = SceneType switch
        {
            WhacMoleDefine.Meadow => "bg.mp3",
            WhacMoleDefine.BoxScene => "BoxBg.mp3",
            WhacMoleDefine.BossField => "BossBg.mp3",
            _ => null,
        };
        if (file != null) SendMsg(new HunkAssetRes(true, 19001, Sounds, file, 21000));
    }

    public void PlayFishAudio(WhacSoundType SoundType)
    {
        var (bundle, file) = SoundType switch
        {
            WhacSoundType.Click => ("fish_sound1", "sfx_click.mp3"),
            WhacSoundType.Close => ("hall_sound1", "sfx_close.mp3"),
            WhacSoundType.BoxOpen => (Sounds, "openbox.wav"),
            WhacSoundType.HummerClick => (Sounds, "hammer.wav"),
            WhacSoundType.Dice => (Sounds, "dice.wav"),
            WhacSoundType.Dead => (Sounds, "mole_dead.wav"),
            WhacSoundType.KillBoss => (Sounds, "KillBoss.wav"),
            WhacSoundType.RandomDead => (Sounds, $"dead{Host.Current.Random.Next(1, 8)}.wav"),
            WhacSoundType.Thunder => (Sounds, "Thunder.wav"),
            WhacSoundType.MaskTime => (Sounds, "masktime.wav"),
            WhacSoundType.MaskTip => (Sounds, "MaskTip.wav"),
            WhacSoundType.Bomb => (Sounds, "Bomb.wav"),
            WhacSoundType.BossBomb => (Sounds, "BossBomb.wav"),
            WhacSoundType.BoxAward => (Sounds, "BoxAward.wav"),
            _ => ("", ""),
        };
        if (file != "") SendMsg(new HunkAssetRes(true, 19001, bundle, file, 21003));
        else Log.Info("not Sound");
    }
}
