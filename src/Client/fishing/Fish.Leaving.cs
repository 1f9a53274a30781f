using Client.Boot;
using Client.Framework;
using Client.Hall;
using Client.Ui;
using Engine;

namespace Client.Fishing.GameFishRedPackage;

// Leaving or losing the table, which always ends in the hall.
public partial class Fish
{
    private const double ExitDelay = 2;
    private const string PoorNetwork = "您当前网络欠佳，请检查您的网络然后再次尝试。";

    private Tween? FishExitDelay;

    /// <summary>Returns to the hall after two seconds, even if the server doesn't answer the request to leave.</summary>
    public void StartDelayExit()
    {
        StopDelayExit();
        FishExitDelay = Tween.After(ExitDelay, GameOverBackToHall, realTime: false, this);
    }

    public void StopDelayExit()
    {
        FishExitDelay?.Kill();
        FishExitDelay = null;
    }

    public void GameOverBackToHall()
    {
        LogToFile.Log("GameOverBackToHall+ExitGame!!!!!!!");
        DisConnectCheckData();
        // A change of tables keeps the connection to the room's server.
        if (Data.m_loginSetting.m_bStartGame != GameState.TabelChange) AppConst.gameSvr.Disconnect();
        Leave();
    }

    private void ReceiveToHall()
    {
        TableRequests.Leave.Send();
        StartDelayExit();
    }

    private void OtherUserExit(MsgUInt msg)
    {
        if (msg.value != Data.m_accountData.m_dwUserID)
        {
            SeatManager.Instance?.UserExit(msg);
            return;
        }
        LogToFile.Log("OtherUserExit+ExitGame!!!!!!!");
        Data.m_accountData.ResetEphemeralData();
        Leave();
    }

    private void Leave()
    {
        StopDelayExit();
        GlobalTip.Instance?.StopPing();
        // Coins that aren't gold don't tell what is in the purse, which the hall shows next.
        if (!Award.CountsGold) HallRequests.ReadPurse.Send();
        FishDataMgrRedpackage.Instance.m_gameConfig = null;
        ObjectPool.GetSingleton().ResetPool();
        ViewMessages.ExitGame.Send(SceneManager.Instance.m_waitAddGame);
        Util.ClearMemory();
    }

    private void OnAwayTooLong()
    {
        FishManager.LeaveTableFlag = false;
        Lose("您离开的时间过长，请重新登录游戏！");
    }

    private void Lose(string reason)
    {
        LoseSoftly(reason);
        GlobalTip.Instance?.StopPing();
        StopDelayExit();
    }

    private void LoseSoftly(string reason)
    {
        Report(reason);
        foreach (var off in new[] { RoomMessages.AutoFireOff, RoomMessages.OwnRageOff, RoomMessages.OwnAimOff }) off.Send();
        DisConnectCheckData();
    }

    /// <summary>Shows why the table was lost. The player returns to the hall after closing the message.</summary>
    private void Report(string reason)
    {
        SceneManager.Instance.PrepareHall();
        GlobalTip.Instance?.ShowErrorTip(reason, GameOverBackToHall);
    }

    private static void DisConnectCheckData()
    {
        Data.m_accountData.m_dwKindID = 0;
        Data.m_accountData.m_dwServer = 0;
        Data.m_dicMobileUserInfo.Clear();
    }
}
