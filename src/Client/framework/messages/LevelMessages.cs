using static Protocol.CMD_User_Service;

namespace Client.Framework;

/// <summary>What the pages hear on which the level of a room is chosen.</summary>
public static class LevelMessages
{
    public static readonly Message<HunkAssetResProgressBack> RoomProgress = new(27003);
    public static readonly Message RoomReady = new(27006);
    public static readonly Message WalletChanged = new(27012);
    public static readonly Message ServersKnown = new(27014);
    public static readonly Message<CMD_GP_LoadPigStockResult> PigStock = new(27015);

    // The red-packet room
    public static readonly Message<HunkAssetResProgressBack> RedPacketRoomProgress = new(31003);
    public static readonly Message RedPacketRoomReady = new(31006);
    public static readonly Message RedPacketServersKnown = new(31015);
}
