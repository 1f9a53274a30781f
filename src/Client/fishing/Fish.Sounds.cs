using Client.Boot;
using Client.Framework;
using Client.Tables;
using Engine;

namespace Client.Fishing.GameFishRedPackage;

public partial class Fish
{
    private const string Sounds = "fish_sound1";

    /// <summary>Suffix that adds drums to the music while a boss is in the sea.</summary>
    protected static string Drums => FishManager.Instance?.HasBoss == true ? "+drums" : "";

    /// <summary>Plays the music of the present sea, for example after a boss has gone.</summary>
    public virtual void PlayGameMusic()
    {
        if (AppConst.gameLevelCurrent == GameServerServerLevel.FishPiranha) SoundManager.PlayMusic($"{Sounds}/{SFXResName.Music_Game[^1]}");
        else if (LaunchManager.Instance is { IsAlive: true } sea)
        {
            SoundManager.PlayMusic($"{Sounds}/{Path.GetFileNameWithoutExtension(SFXResName.Music_Game[sea.bg_id - 1])}{Drums}");
        }
    }

    public void PlayFishAudio(FishSoundType sound)
    {
        if (FileOf(sound) is { } file) SoundManager.Play(file);
        else if (sound != FishSoundType.CoinBigFish) Log.Info("not Sound");
    }

    /// <summary>Plays a sound at a seat, quieter for other players.</summary>
    public void PlaySeatAudio(FishSoundType sound, int place)
    {
        if (FileOf(sound) is { } file) SoundManager.PlayAt(Define.PointArray[place].X, file, GoldManager.LoudnessOf(place));
    }

    protected virtual string? FileOf(FishSoundType sound) => sound switch
    {
        FishSoundType.Click => $"{Sounds}/sfx_click",
        FishSoundType.Coin => $"{Sounds}/{SFXResName.FishGame_Effect[11]}",
        FishSoundType.Shoot1 => $"{Sounds}/sfx_shoot1",
        FishSoundType.Shoot2 => $"{Sounds}/sfx_shoot2",
        FishSoundType.Shoot3 => $"{Sounds}/sfx_shoot3",
        FishSoundType.Fire => $"{Sounds}/{SFXResName.FishGame_Effect[2]}",
        FishSoundType.Through => "fish3d_sound1/sfx_through",
        _ => null,
    };
}
