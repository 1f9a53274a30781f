using static Protocol.CMD_GC_USER;

namespace Client.Fishing.GameFishRedPackage;

// Notices of purchases that reach the player at a table.
public partial class Fish
{
    /// <summary>Updates the player's lucky bag at the table after a purchase, for the room's side game.</summary>
    private static void OnShopChatResult(CMD_GC_UserDomePayResult result)
    {
        if (result.nItemCount > 0 && FishDataMgrRedpackage.Instance.m_gameConfig is { cbSmallGameType: > 0 and var game } room
            && game <= result.cbLuckyBagType.Length)
            (room.cbLuckyBagType, room.szLuckBagTime) = (result.cbLuckyBagType[game - 1], result.szLuckBagTime[game - 1]);
    }
}
