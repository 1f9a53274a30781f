using Client.Boot;
using Client.Framework;
using Client.Tables;
using Engine;

namespace Client.Fishing.GameFishRedPackage;

public partial class Fish
{
    private const string Sounds = "fish_sound1";

    /// <summary>The music of the present sea; also after a boss.</summary>
    public virtual void PlayGameMusic()
    {
        if (AppConst.gameLevelCurrent == GameServerServerLevel.FishPiranha) PlayMusic(SFXResName.Music_Game[^1]);
        else if (LaunchManager.Instance is { IsAlive: true } sea) PlayMusic(SFXResName.Music_Game[sea.bg_id - 1]);
    }

    public void PlayFishAudio(FishSoundType sound)
    {
        var (bundle, file) = FileOf(sound);
        if (file != "") SendMsg(new HunkAssetRes(true, 19001, bundle, file, 21003));
        else if (sound != FishSoundType.CoinBigFish) Log.Info("not Sound");
    }

    protected virtual (string Bundle, string File) FileOf(FishSoundType sound) => sound switch
    {
        FishSoundType.Click => (Sounds, "sfx_click.mp3"),
        FishSoundType.Coin => (Sounds, SFXResName.FishGame_Effect[11]),
        FishSoundType.Shoot1 => (Sounds, "sfx_shoot1.mp3"),
        FishSoundType.Shoot2 => (Sounds, "sfx_shoot2.mp3"),
        FishSoundType.Shoot3 => (Sounds, "sfx_shoot3.mp3"),
        FishSoundType.Fire => (Sounds, SFXResName.FishGame_Effect[2]),
        FishSoundType.Through => ("fish3d_sound1", "sfx_through.mp3"),
        _ => ("", ""),
    };

    protected void PlayMusic(string file, string bundle = Sounds) => SendMsg(new HunkAssetRes(true, 19001, bundle, file, 21000));
}
