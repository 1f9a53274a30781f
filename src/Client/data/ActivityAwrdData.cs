using static Client.Hall.AccountWatch;
using static Protocol.CMD_User_Service;

namespace Client.Hall;

/// <summary>The boxes that the player can open with activity points, as last reported by the server.</summary>
public sealed class ActivityAwrdData
{
    public CMD_GP_LivelyAward data { get; set => Set(ref field, value); } = new();
}
