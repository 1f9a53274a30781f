using static Protocol.CMD_User_Service;

namespace Client.Hall;

/// <summary>Base class of dialogs that claim awards by the number of a function.</summary>
public abstract class ClaimPanel(string panel) : ServicePanel(panel)
{
    public void SendGetRewardFunction(ushort wFuntionID, long dwFinishInfo, ushort wOperateIndex) =>
        Ask<CMD_GP_RewardFuntionResult>(new CMD_GP_RewardFuntion { wFuntionID = wFuntionID, dwFinishInfo = dwFinishInfo, wOperateIndex = wOperateIndex },
            OnClaimed);

    /// <summary>Plays the result, and then shows the award, which the player already owns.</summary>
    protected abstract void OnClaimed(CMD_GP_RewardFuntionResult result, Award award);
}
