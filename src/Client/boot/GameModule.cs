using Client.Framework;
using Client.Hall;
using Client.Tables;
using Protocol;
using static Client.Tables.GameServerServerLevel;

namespace Client.Boot;

/// <summary>A game whose new files are fetched when the player wants it.</summary>
/// <param name="Missing">What is still to be fetched; whoever has it all empties it.</param>
/// <param name="Cards">The hall's buttons that lead there. The first one offers the download.</param>
/// <param name="Opened">Told when its bundles are open.</param>
internal sealed record GameModule(string Name, string[] Bundles, List<CMD_Login.GameResItem> Missing, string[] Cards, ushort Opened)
{
    public static readonly GameModule[] All =
    [
        new("GameFish3D", Functions.GetFish3DBAName(), AppConst.downloadGameFish3DList, ["Button_HallArena", "Button_HallFish3DNormal"], 25008),
        new("GameDaodan", Functions.GetFishDaodanABName(), AppConst.downloadGameDaodanList, ["Button_HallDaoDan", "Button_HallKillDragon"], 25009),
    ];

    /// <summary>What a room still lacks.</summary>
    public static GameModule? MissingFor(RoomChoice room)
    {
        var module = room.Sea == FishType.Fish_3D ? All[0] : room.Level is FishPiranha or Fish7 ? All[1] : null;
        return module is { Missing.Count: > 0 } ? module : null;
    }
}
