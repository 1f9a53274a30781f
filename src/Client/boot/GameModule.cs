using Client.Framework;
using Client.Hall;
using Client.Tables;
using Protocol;
using static Client.Tables.GameServerServerLevel;

namespace Client.Boot;

/// <summary>A game whose bundles are downloaded only when the player wants to play it.</summary>
/// <param name="Missing">The files that are still to be downloaded; empty when the game is complete.</param>
/// <param name="Card">Name of the hall's button that offers the download. For its other buttons, the files come when the player enters a room.</param>
/// <param name="Opened">Number of the message that reports that the game's bundles are open.</param>
internal sealed record GameModule(string Name, string[] Bundles, List<CMD_Login.GameResItem> Missing, string Card, ushort Opened)
{
    public static readonly GameModule[] All =
    [
        new("GameFish3D", Functions.GetFish3DBAName(), AppConst.downloadGameFish3DList, "Button_HallArena", 25008),
        new("GameDaodan", Functions.GetFishDaodanABName(), AppConst.downloadGameDaodanList, "Button_HallDaoDan", 25009),
    ];

    /// <summary>The game that must be downloaded before this room can be entered; null if nothing is missing.</summary>
    public static GameModule? MissingFor(RoomChoice room)
    {
        var module = room.Sea == FishType.Fish_3D ? All[0] : room.Level is FishPiranha or Fish7 ? All[1] : null;
        return module is { Missing.Count: > 0 } ? module : null;
    }
}
