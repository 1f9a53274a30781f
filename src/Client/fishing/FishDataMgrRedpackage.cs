using Client.Framework;
using static Protocol.CMD_FishRedPacketServer;
using static Protocol.CMD_User_Service;

namespace Client.Fishing.GameFishRedPackage;

/// <summary>Data of the present fishing table, for the 2D and the 3D room.</summary>
public sealed class FishDataMgrRedpackage : Singleton<FishDataMgrRedpackage>
{
    /// <summary>Configuration of the table; null outside of one.</summary>
    public CMD_S_GameConfig? m_gameConfig { get; set; }

    /// <summary>The player's cannons, in the form that the cannon bag uses.</summary>
    public CMD_GP_FireListResult? connons { get; set; }
}
