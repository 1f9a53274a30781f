using Client.Boot;
using Client.Framework;
using Client.Hall;
using Client.Ui;
using Engine;

namespace Client.Fishing.Pickers;

/// <summary>Runs while the session logs on and sits down, and enters the game when it has.</summary>
public sealed class FishRoomLoad : FishRoomBase
{
    private const float Patience = 20;

    /// <summary>The bar waits here until the room has answered.</summary>
    private const float m_fWarnPrecent = 0.75f;

    private Slider? Slider_LoadPrecent;
    private Text? Text_LoadPrecent;

    private bool IsAwaited => Object.Parent is { ActiveInHierarchy: true };

    private SceneObject? Page => GetHolon("Empty_FishRoomMain");

    /// <summary>Fills in so many seconds, up to the point at which it has to wait.</summary>
    public void StartLoadRes(float totalTime)
    {
        SetActive(true);
        if (Page is { } page) page.Active = false;
        Tween.Kill(this);
        Tween.Value(0, m_fWarnPrecent, totalTime * m_fWarnPrecent, ShowPercent).Ease(Ease.OutQuad).Id(this);
        CancelCalls(Quit);
        CallAfter(Patience, Quit);
    }

    public void Hide()
    {
        Tween.Kill(this);
        CancelCalls(Quit);
        SetActive(false);
        if (Page is { } page) page.Active = true;
    }

    protected override void OnCreated()
    {
        On(LevelMessages.RoomReady, () =>
        {
            if (IsAwaited) LoadComplete();
        });
        On(HallMessages.EntryGivenUp, () =>
        {
            if (IsAwaited && Object.Active) Hide();
        });
        Slider_LoadPrecent = GetUIComponent<Slider>("Slider_LoadPrecent");
        Text_LoadPrecent = GetUIComponent<Text>("Text_LoadPrecent");
    }

    private void ShowPercent(float part)
    {
        Slider_LoadPrecent?.Value = part;
        Text_LoadPrecent?.Value = $"{(int)(part * 100)}%";
    }

    private void LoadComplete()
    {
        ShowPercent(1);
        ViewMessages.EnterGame.Send(SceneManager.Instance.m_waitAddRoom);
        Hide();
        if (HallDataMgr.Instance.m_loginSetting.m_bStartGame == GameState.Game) return;

        // There is no such game here: the seat is given back.
        SendMsg(new MsgBase(15150));
        AppConst.gameSvr.Disconnect();
    }

    /// <summary>The room has not answered: the player may choose again.</summary>
    private void Quit()
    {
        AppConst.gameSvr.Disconnect();
        Hide();
        GlobalTip.Instance?.ShowFlyTips("连接超时");
        GlobalTip.Instance?.HideLoadingTip();
    }
}
