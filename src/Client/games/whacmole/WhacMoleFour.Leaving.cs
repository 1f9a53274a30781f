using Client.Boot;
using Client.Framework;
using Client.Hall;
using Client.Ui;
using Engine;

namespace Client.Games.GameWhacMole;

// Leaving the table, and losing the connection. Both lead to the hall.
public sealed partial class WhacMoleFour
{
    private const double ExitDelay = 1;

    private Tween? FishExitDelay;

    /// <summary>Leaves the table. The hall opens after a second, even if the server doesn't answer.</summary>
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
        // A player who only changes tables keeps the connection to the room.
        if (Data.m_loginSetting.m_bStartGame != GameState.TabelChange) AppConst.gameSvr.Disconnect();
        ViewMessages.ExitGame.Send(SceneManager.Instance.m_waitAddGame);
        Data.m_accountData.m_dwKindID = 0;
        Data.m_accountData.m_dwServer = 0;
        Data.m_dicMobileUserInfo.Clear();
        Util.ClearMemory();
    }

    /// <param name="note">Text for the log, if it differs from the reason.</param>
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
