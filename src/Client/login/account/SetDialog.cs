/*
 * Lets the player set the volumes, read the legal texts and leave for the login page. The sliders
 * start with the stored volumes, and their changes go out as sound messages. The three legal texts
 * share one panel, which ShowText fills and OnClickIntroduceExit hides.
 */
using System.Numerics;
using Client.Boot;
using Client.Framework;
using Client.Hall;
using Client.Tables;
using Client.Ui;
using Engine;

namespace Client.Login;

/// <summary>Settings: volumes, legal texts, and the way back to the login page.</summary>
public class SetDialog() : HallPanel("Image_SetBackGround")
{
    public void OnMusicSliderChange(float mValue) => SoundMessages.MusicVolume.Send(mValue);

    public void OnEffectSliderChange(float eValue) => SoundMessages.EffectVolume.Send(eValue);

    /// <summary>
    /// Moves the slider only; the volume message is left to the handler that Follow has attached to
    /// it.
    /// </summary>
    public void OnClickMusicToggle() => GetUIComponent<Slider>("Slider_MusicVolume")?.Value = 0;

    public void OnClickEffectToggle() => GetUIComponent<Slider>("Slider_MusicEffect")?.Value = 0;

    public void OnClickLicense() => ShowText("用户协议", AppConst.channelVarianceData.license);

    public void OnClickPrivacyPolicy() => ShowText("隐私政策", AppConst.channelVarianceData.privacyPolicy);

    /// <summary>
    /// Unlike the other two texts, this one is taken from a text object in the scene. If that is
    /// missing, the panel opens empty.
    /// </summary>
    public void OnClickDisclaimer() => ShowText("免责声明", GetUIComponent<Text>("Text_GameIntroduce_3")?.Value ?? "");

    public void OnClickIntroduceExit()
    {
        CallBackHallSound?.Invoke(HallSoundType.Close);
        GetHolon("Panel_GameIntroduce")?.Active = false;
    }

    public void OnClickBagAccpetRecord() => Dialogs.Open<GuilBagRecordDialog>();

    /// <summary>Closes the dialog, and asks the player before returning to the login page.</summary>
    public void OnClickGotoLogin()
    {
        // If the dialog refuses to close, the player isn't asked anything.
        if (!OnClickExit()) return;
        if (Define.HaveEnterGame)
            GlobalTip.Instance?.ShowMessageBoxOkCanel("你真的打算要走吗?", SceneManager.Instance.ReturnToLogin);
        else
            GlobalTip.Instance?.ShowMessageBoxOkCanel("你还没玩过游戏，是否进入?", () => GameEnterManager.Instance?.FastStart(), SceneManager.Instance.ReturnToLogin);
    }

    /// <summary>Slides the dialog out of view, and keeps it for the next time.</summary>
    public void OnExitSetDialog()
    {
        CallBackHallSound?.Invoke(HallSoundType.Close);
        Blur(false);
        // Deactivated only once the slide has ended, as the dialog would otherwise vanish at once.
        Panel?.TweenY(Panel.Size.Y, 0.3).OnComplete(() => SetActive(false));
    }

    protected override void OnFirstRun()
    {
        Follow("Slider_MusicVolume", AppConst.MusicVolume, OnMusicSliderChange);
        Follow("Slider_MusicEffect", AppConst.EffectVolume, OnEffectSliderChange);
    }

    private void Follow(string name, float value, Action<float> change)
    {
        var slider = GetUIComponent<Slider>(name)!;
        // Set before the handler is attached, so that the starting value isn't sent out as a
        // change by the player.
        slider.Value = value;
        slider.Changed += change;
    }

    private void ShowText(string title, string text)
    {
        GetHolon("Panel_GameIntroduce")?.Active = true;
        Write("Text_GameIntroduceTitle", title);
        Write("Text_GameIntroduce_1", text);
        // Resets the scroll position, which would otherwise remain where the player left the
        // previous text.
        GetUIComponent<ScrollView>("ScrollRect_GameIntroduce")?.Position = Vector2.UnitY;
    }
}
