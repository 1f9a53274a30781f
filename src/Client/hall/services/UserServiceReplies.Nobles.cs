using static Protocol.CMD_User_Service;

namespace Client.Hall;

// What nobles get for their level, and the hall of glory.
public sealed partial class UserServiceReplies
{
    private void AddNobles()
    {
        Post<CMD_GP_VipWelfareConfigResult>(461, 26070);
        Post<CMD_GP_VipWelfareUserInfo>(462, 26071);
        Post<CMD_GP_VipWelfareResult>(464, 26072);
        Post<CMD_GP_LoadFuntionInfo>(901, 26179);
        Post<CMD_GP_LoadFuntionFailure>(902, 26180);
        Post<CMD_GP_RewardFuntionResult>(904, 26181);
        Post<CMD_GP_LoadGloryVipResult>(906, 26182);
    }
}
