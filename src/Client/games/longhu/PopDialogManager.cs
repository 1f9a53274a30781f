using Client.Boot;
using Client.Fishing.GameFish;
using Client.Fishing.GameFishRedPackage;
using Client.Framework;
using Client.Hall;
using Client.Login;
using Client.Tables;
using Engine;

namespace Client.Games.LongHu;

/// <summary>Opens the dialogs of the room, and closes it to touches while the player must prove his name.</summary>
public sealed class PopDialogManager : LongHuCombatBase
{
    private const string Templates = "longhucombat_prefab";

    protected override void OnCreated()
    {
        On(CardMessages.OpenSettings, () => Open<SettingDialog>("Empty_Setting.prefab", Show));
        On(CardMessages.OpenRules, () => Open<GameRule>("Empty_Rule.prefab", dialog => dialog.CallBackFishSound = PlayFishAudio));
        On(CardMessages.CertificationLoaded, answer =>
        {
            if (answer.value is [SceneObject template, ..]) Show(Add<CertificationDialog>(template));
        });
        On(CardMessages.CoverTable, Empty_InputMaskStatus);
    }

    private void Open<T>(string template, Action<T> prepare)
        where T : Component, new() =>
        ResourceFactory.LoadRes(true, Templates, template, value =>
        {
            if (IsAlive && value is [SceneObject found]) prepare(Add<T>(found));
        });

    private T Add<T>(SceneObject template)
        where T : Component, new() => template.Clone(GetHolon("Empty_PopDialogManager")).AddComponent<T>();

    /// <summary>The hall's dialogs blur the room instead of the hall.</summary>
    private void Show(HallPanel dialog)
    {
        dialog.CallBackHallSound = PlayHallAudio;
        dialog.Blurs = GameCamera.FishCamera;
        dialog.Show();
    }

    private void Empty_InputMaskStatus(bool on)
    {
        GetUIComponent<Image>("Empty_InputMask1")?.CatchesTouches = on;
        Functions.CameraBlur(GameCamera.FishCamera, on);
    }

    private void PlayFishAudio(FishSoundType sound)
    {
        if (sound == FishSoundType.Click) SoundManager.Play("fish_sound1/sfx_click");
        else Log.Info("not Sound");
    }

    private void PlayHallAudio(HallSoundType sound)
    {
        if (sound == HallSoundType.Close) SoundManager.Play("hall_sound1/sfx_close");
        else if (sound == HallSoundType.Click) SoundManager.Play("fish_sound1/sfx_click");
    }
}
