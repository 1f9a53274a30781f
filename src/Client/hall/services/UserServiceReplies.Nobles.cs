using Client.Framework;

using static Protocol.CMD_User_Service;

namespace Client.Hall;

// What nobles get for their level, and the hall of glory.
public sealed partial class UserServiceReplies
{
    private void AddNobles()
    {
        Post(HallMessages.NobleWelfare);
        Post(HallMessages.NobleWelfarePlayer);
        Post(HallMessages.NobleWelfareTaken);
        Post(HallMessages.Functions);
        Post(HallMessages.FunctionsRefused);
        Post(HallMessages.FunctionTaken);
        Post(HallMessages.GloryVip);
    }
}
