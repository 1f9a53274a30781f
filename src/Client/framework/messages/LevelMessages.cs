/*
 * Gives the room pickers numbers apart from the hall's: WalletChanged is 27012 here and 26121
 * there, so neither stands for the other.
 */
using static Protocol.CMD_User_Service;

namespace Client.Framework;

/// <summary>Messages to the room pickers.</summary>
public static class LevelMessages
{
    public static readonly Message RoomLoaded = new(27007);
    public static readonly Message WalletChanged = new(27012);
    public static readonly Message<CMD_GP_LoadPigStockResult> PigStock = new(27015);

    // The red-packet room
    public static readonly Message RedPacketRoomLoaded = new(31007);
}
