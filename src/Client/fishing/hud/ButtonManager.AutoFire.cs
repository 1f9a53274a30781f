using Client.Framework;
using Client.Hall;
using Client.Tables;
using Client.Ui;
using Engine;
using static Protocol.CMD_FishRedPacketServer;

namespace Client.Fishing.GameFishRedPackage;

// Automatic fire, and the red packets that are earned by firing.
public partial class ButtonManager
{
    private const int BossRoom = 2;

    private int m_autoState;

    /// <summary>Number of red packets that can be opened.</summary>
    public int CurRedBagNum { get; set; }

    /// <summary>Resumes automatic fire after a game that covered the sea.</summary>
    public void AutoFireJudge()
    {
        if (OwnSeat?.IsAuto == true) RoomMessages.AutoFireOn.Send();
    }

    /// <summary>Notes what the player has chosen and switched on. Returns an action that does so again when the table has been loaded anew.</summary>
    public virtual Action Remember()
    {
        var (isAuto, stake) = (OwnSeat?.IsAuto == true, OwnSeat?.m_SeatData.m_nBullentMultiple);
        return () =>
        {
            // The server names the stake of the last shot.
            if (stake is { } chosen && OwnSeat is { } seat && seat.m_SeatData.m_nBullentMultiple != chosen) seat.SetLevel(chosen, false);
            if (isAuto && OwnSeat?.IsAuto == false) OnClickAutoShoot();
        };
    }

    private static MsgInt ForOwnSeat(ushort id) => new(id, Data.m_accountData.m_wChairID);

    private void OnClickAutoShoot()
    {
        if (OwnSeat is not { } seat) return;
        m_autoState = 1 - m_autoState;
        if (m_autoState == 0)
        {
            RoomMessages.AutoFireOff.Send();
            return;
        }
        SendMsg(ForOwnSeat(RoomMessages.FireStarts));
        seat.SetMyAutoFireButtonState(1);
        RoomMessages.AutoFireOn.Send();
        seat.IsAuto = true;
    }

    private void CloseAutoShoot()
    {
        EndAuto();
        SendMsg(ForOwnSeat(RoomMessages.FireStops));
    }

    /// <summary>Ends automatic fire. The cannon goes on firing while lock or rage is active.</summary>
    private void EndAutoAlone()
    {
        EndAuto();
        if (!Define.LockFish && !Define.RageFish) RoomMessages.AutoFireOff.Send();
    }

    private void EndAuto()
    {
        m_autoState = 0;
        OwnSeat?.SetMyAutoFireButtonState(0);
        OwnSeat?.IsAuto = false;
    }

    /// <summary>Ends free automatic fire, when its time is over or the server says so. It isn't paused while the player doesn't shoot.</summary>
    private void EndFreeTime()
    {
        OwnSeat?.isFreeTime = false;
        OwnSeat?.StopAutoFireTime();
    }

    private void ReceiveFreeTimeEnd()
    {
        Log.Info("免费自动开炮结束");
        EndFreeTime();
        RoomMessages.AutoFireOff.Send();
    }

    private void AutoFireResult(CMD_S_AutoFire r)
    {
        if (OwnSeat is not { } seat) return;
        if (r.bOnOff != 1)
        {
            EndFreeTime();
            EndAutoAlone();
            return;
        }
        seat.isFreeTime = r.bUseFreeTime;
        if (r.bUseFreeTime || r.bAutoFire)
        {
            m_autoState = 1;
            SendMsg(ForOwnSeat(RoomMessages.FireStarts));
            seat.SetMyAutoFireButtonState(1);
            if (r.bUseFreeTime) seat.StartAutoFireTime(Config?.nFreeAutoTime ?? 0);
            RoomMessages.AutoFireOn.Send();
        }
        else
        {
            EndAutoAlone();
            if (Config?.nGameType == BossRoom) GlobalTip.Instance?.ShowErrorTip("您还未拥有自动开火技能,本场不能购买。");
            else Dialogs.Open(HallButtonClick.GitBag);
        }
        seat.IsAuto = r.bAutoFire || r.bUseFreeTime;
    }

    // ---- red packets

    private void RefreshRebBagNum(CMD_S_RedPacketReach r)
    {
        CurRedBagNum = Math.Max(0, CurRedBagNum + (r.bAdd ? 1 : -1));
        Show("Button_redbag", CurRedBagNum > 0);
        Badge("Text_redbag", CurRedBagNum);
    }

    private void OnClickRedPackage() => AskBy("Button_redbag", TableRequests.GiveUpRedPacket.Of());

    /// <summary>Updates the task in which shots earn cash red packets.</summary>
    private void RefreshUpRedBagInfo(CMD_S_CashRedStatus status)
    {
        DataManager.Instance?.SetNewPlayerRedBagData(status);
        OperateLeterUpdate();
    }

    /// <summary>Shows the button while there is something to draw or exchange.</summary>
    public void OperateLeterUpdate()
    {
        if (DataManager.Instance?.RedBagData is not { } task) return;
        Show("Button_GetRedbag", task.wTaskTimes != 0 || task.fMeRedPacket > 0);
        RefreshRedBagProgress(task.nFireMul);
    }

    public void RefreshRedBagProgress(long fired)
    {
        if (DataManager.Instance is not { RedBagData: { } task } store || (task.wTaskTimes == 0 && task.fMeRedPacket <= 0)) return;
        var part = task.wTaskTimes == 0 ? 1 : store.GetNewPlayerProgress(fired);
        var isFull = part >= 1;
        Write("Text_HongbaoEnergy", task.wTaskTimes == 0 ? "点击兑换红包" : isFull ? "点击抽取红包" : "还需开炮:");
        Write("Text_HongbaoEnergy_Leave", isFull ? "" : (task.nAllFireMul - fired).ToString());
        GetUIComponent<Image>("Image_progressPercent")?.FillAmount = Math.Min(part, 1);
        Show("RedBag_Light", isFull);
    }
}
