using Client.Framework;

namespace Client.Fishing.GameFish;

/// <summary>A page about fish with a close button. For templates and scripts.</summary>
public sealed class FishDescDialog : FishBase
{
    public void OnClickClose()
    {
        Functions.CameraBlur(GameCamera.FishCamera, false);
        SoundManager.Play("fish_sound1/sfx_click");
        Object.Destroy();
    }

    public void Show() => SetActive(true);

    public void Hide() => SetActive(false);

    protected override void OnCreated() => AddBehaviour();

    protected override void OnFirstRun() => AddButtonListenser("Button_PopFishClose", OnClickClose);
}
