using static Protocol.CMD_GC_USER;

namespace Client.Fishing.GameFishRedPackage;

// What reaches the player in the room from outside: goods he has paid for.
public partial class Fish
{
    /// <summary>A lucky bag is for the game beside the fishing: the table knows from now on which one the player owns.</summary>
    private static void OnShopChatResult(CMD_GC_UserDomePayResult result)
    {
        if (result.nItemCount > 0 && FishDataMgrRedpackage.Instance.m_gameConfig is { cbSmallGameType: > 0 and var game } room
            && game <= result.cbLuckyBagType.Length)
            (room.cbLuckyBagType, room.szLuckBagTime) = (result.cbLuckyBagType[game - 1], result.szLuckBagTime[game - 1]);
    }
}
