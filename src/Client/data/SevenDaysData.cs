using static Client.Hall.AccountWatch;
using static Protocol.CMD_User_Service;

namespace Client.Hall;

/// <summary>The gifts for a new player's first seven days, as last reported by the server; null until then.</summary>
public sealed class SevenDaysData
{
    public CMD_GP_NewPlayGiftForDay? data { get; set => Set(ref field, value); }
}
