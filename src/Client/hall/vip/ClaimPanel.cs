using Client.Framework;
using Client.Ui;
using Engine;
using static Protocol.CMD_User_Service;

namespace Client.Hall;

/// <summary>A dialog whose awards are claimed by the number of a function. It also hears what other dialogs claimed.</summary>
public abstract class ClaimPanel(string panel) : ServicePanel(panel)
{
    /// <summary>What was won, and is given when it has been shown how.</summary>
    protected CMD_GP_RewardFuntionResult? Won { get; set; }

    public void SendGetRewardFunction(ushort wFuntionID, long dwFinishInfo, ushort wOperateIndex)
    {
        GlobalTip.Instance?.ShowLoadingTip();
        Ask(new CMD_GP_RewardFuntion { wFuntionID = wFuntionID, dwFinishInfo = dwFinishInfo, wOperateIndex = wOperateIndex });
    }

    protected void ReceiveGetRewardResult(CMD_GP_RewardFuntionResult result)
    {
        GlobalTip.Instance?.HideLoadingTip();
        if (result.bSuccessed)
        {
            OnClaimed(result);
            return;
        }
        GlobalTip.Instance?.ShowErrorTip(result.szNotifyContent);
        OnRefused(result.wFuntionID);
    }

    protected abstract void OnClaimed(CMD_GP_RewardFuntionResult result);

    protected virtual void OnRefused(int function)
    {
    }

    protected static bool BringsNothing(CMD_GP_RewardFuntionResult result) => result is { cbAwardCount: 0, cbEquipInfoCount: 0 };

    protected void GiveWon()
    {
        if (Won is not { } result) return;
        Won = null;
        Give(result);
        OnGiven();
    }

    /// <summary>Not when it goes with its dialog.</summary>
    protected virtual void OnGiven()
    {
    }

    /// <summary>What was won is not lost with the dialog.</summary>
    protected override void OnDestroyed()
    {
        if (Won is { } result && !Scene.Quitting) Give(result);
        base.OnDestroyed();
    }

    protected void Give(CMD_GP_RewardFuntionResult result) =>
        Winnings.Give(result.GoodsInfo.Take(result.cbAwardCount), InRoom, result.EquipInfo.Take(result.cbEquipInfoCount));
}
