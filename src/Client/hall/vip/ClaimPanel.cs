using static Protocol.CMD_User_Service;

namespace Client.Hall;

/// <summary>A dialog whose awards are claimed by the number of a function.</summary>
public abstract class ClaimPanel(string panel) : ServicePanel(panel)
{
    public void SendGetRewardFunction(ushort wFuntionID, long dwFinishInfo, ushort wOperateIndex) =>
        Ask<CMD_GP_RewardFuntionResult>(new CMD_GP_RewardFuntion { wFuntionID = wFuntionID, dwFinishInfo = dwFinishInfo, wOperateIndex = wOperateIndex },
            OnClaimed);

    /// <summary>The award is the player's already, and is told when it has been shown how it was won.</summary>
    protected abstract void OnClaimed(CMD_GP_RewardFuntionResult result, Award award);
}
