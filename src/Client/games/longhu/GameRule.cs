using Client.Fishing.GameFishRedPackage;
using Client.Framework;
using Client.Tables;

namespace Client.Games.LongHu;

/// <summary>How the game is played.</summary>
public sealed class GameRule : LongHuCombatBase
{
    public Action<FishSoundType>? CallBackFishSound { get; set; }

    public void OnClickExitButton()
    {
        CallBackFishSound?.Invoke(FishSoundType.Click);
        Object.Destroy();
    }

    protected override void OnCreated()
    {
        AddBehaviour();
        Functions.CameraBlur(GameCamera.FishCamera, true);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        Functions.CameraBlur(GameCamera.FishCamera, false);
    }
}
