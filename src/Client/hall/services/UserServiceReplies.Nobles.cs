using Client.Framework;

using static Protocol.CMD_User_Service;

namespace Client.Hall;

// What nobles get for their level, and the hall of glory.
public sealed partial class UserServiceReplies
{
    private void AddNobles()
    {
        Post(461, HallMessages.NobleWelfare);
        Post(462, HallMessages.NobleWelfarePlayer);
        Post(464, HallMessages.NobleWelfareTaken);
        Post(901, HallMessages.Functions);
        Post(902, HallMessages.FunctionsRefused);
        Post(904, HallMessages.FunctionTaken);
        Post(906, HallMessages.GloryVip);
    }
}
