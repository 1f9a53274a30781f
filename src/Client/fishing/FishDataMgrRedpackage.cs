using Client.Framework;
using static Protocol.CMD_FishRedPacketServer;
using static Protocol.CMD_User_Service;

namespace Client.Fishing.GameFishRedPackage;

/// <summary>What holds at the present fishing table, for both rooms.</summary>
public sealed class FishDataMgrRedpackage : Singleton<FishDataMgrRedpackage>
{
    /// <summary>Nothing outside a table.</summary>
    public CMD_S_GameConfig? m_gameConfig { get; set; }

    /// <summary>The player's cannons as the cannon bag merged them.</summary>
    public CMD_GP_FireListResult? connons { get; set; }
}
