using static Client.Hall.AccountWatch;
using static Protocol.CMD_User_Service;

namespace Client.Hall;

/// <summary>The boxes that activity points open, as the server last told them.</summary>
public sealed class ActivityAwrdData
{
    public CMD_GP_LivelyAward data { get; set => Set(ref field, value); } = new();
}
