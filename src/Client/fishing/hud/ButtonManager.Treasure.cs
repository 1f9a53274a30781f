using Client.Framework;
using static Protocol.CMD_FishRedPacketServer;

namespace Client.Fishing.GameFishRedPackage;

// The search for treasures, which good catches earn.
public sealed partial class ButtonManager
{
    /// <summary>How far the player is, and what can be found.</summary>
    public CMD_S_UserAwardLotteryInfo? SearchInfo { get; private set; }

    /// <summary>The chosen treasure, 0 to 5.</summary>
    public byte CurSelect { get; private set; }
}
