using Client.Boot;
using Client.Framework;
using Client.Hall;
using Client.Ui;
using Engine;

namespace Client.Games.GameWhacMole;

// Every way of leaving or losing the table ends in the hall.
public sealed partial class WhacMoleFour
{
    private const double ExitDelay = 1;

    private Tween? FishExitDelay;

    /// <summary>The player stands up; the hall comes whether the server answers or not.</summary>
    public void ExitGame()
    {
        RoomRequests.StandUp.Send();
        StopDelayExit();
        FishExitDelay = Tween.After(ExitDelay, ReceiveToHall, realTime: false, this);
    }

    private void StopDelayExit()
    {
        FishExitDelay?.Kill();
        FishExitDelay = null;
    }

    private void ReceiveToHall()
    {
        StopDelayExit();
        // At another table of the same room, the session goes on.
        if (Data.m_loginSetting.m_bStartGame != GameState.TabelChange) AppConst.gameSvr.Disconnect();
        ViewMessages.ExitGame.Send(SceneManager.Instance.m_waitAddGame);
        Data.m_accountData.m_dwKindID = 0;
        Data.m_accountData.m_dwServer = 0;
        Data.m_dicMobileUserInfo.Clear();
        Util.ClearMemory();
    }

    /// <param name="note">For the log.</param>
    private void Lose(string reason, string? note = null)
    {
        LogToFile.Log(note ?? $"打地鼠：{reason}");
        GlobalTip.Instance?.EndWait(this);
        GlobalTip.Instance?.ShowErrorTip(reason, () =>
        {
            if (IsAlive) ExitGame();
        });
    }
}
