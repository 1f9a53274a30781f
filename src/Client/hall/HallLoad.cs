using System.Collections;
using Client.Boot;
using Client.Framework;
using Client.Tables;
using Client.Ui;
using Engine;

namespace Client.Hall;

/// <summary>Lies over the hall while the player is let into a room, and shows the game when the room is ready.</summary>
public sealed class HallLoad : HallBase
{
    /// <summary>The bar stops here until the room has answered.</summary>
    private const float m_fWarnPrecent = 75;
    private const float Patience = 15;

    private float m_fCurPrecent;
    private bool m_bCompleteLoad;

    /// <summary>Shows how far it is, for an entry that should take so many seconds.</summary>
    public void StartLoadRes(float TotalTime)
    {
        Hide();
        m_fCurPrecent = 0;
        m_bCompleteLoad = false;
        SetActive(true);
        StartRoutine(Progress(100 / TotalTime));
        CallAfter(Patience, Quit);
    }

    public void Hide()
    {
        StopRoutines();
        CancelCalls(Quit);
        SetActive(false);
    }

    /// <summary>The room did not answer: back to the hall.</summary>
    public void Quit()
    {
        if (SceneManager.Instance.m_waitAddRoom is GameServerKindID.Fish or GameServerKindID.FishRedPackage or GameServerKindID.FishBoom or GameServerKindID.FishCash or GameServerKindID.FishCrit)
            SendMsg(new MsgBase(15150));
        AppConst.gameSvr.Disconnect();
        ViewMessages.ExitRoom.Send();
        GlobalTip.Instance?.ShowFlyTips("连接超时");
        GlobalTip.Instance?.HideLoadingTip();
        Hide();
    }

    protected override void OnCreated()
    {
        On(HallMessages.RoomReady, LoadComplete);
        On(HallMessages.RoomLoaded, () => m_bCompleteLoad = true);
        On(HallMessages.EntryGivenUp, Hide);
    }

    private void LoadComplete()
    {
        Hide();
        // Who comes from another table comes from a room that is gone, and did not choose a level.
        if (AppConst.FishType == FishType.Null) (AppConst.FishType, _) = Main.FlavourOf(AppConst.gameLevelCurrent);
        ViewMessages.EnterGame.Send(SceneManager.Instance.m_waitAddRoom);
    }

    private IEnumerator Progress(float perSecond)
    {
        while (m_fCurPrecent < 100)
        {
            Object.FindBelow("Image_LoadPrecent")?.GetComponent<Image>()?.FillAmount = m_fCurPrecent / 100;
            Object.FindBelow("Text_LoadPrecent")?.GetComponent<Text>()?.Value = $"{(int)m_fCurPrecent}%";
            yield return null;
            if (m_fCurPrecent < m_fWarnPrecent || m_bCompleteLoad) m_fCurPrecent += perSecond * (float)Time.Delta * (m_bCompleteLoad ? 10 : 1);
        }
        LoadComplete();
    }
}
