/*
 * Holds numbers of the 24000 group: the four …Loaded messages carry loaded assets and can serve as
 * the answer number of an asset request, while the others carry the kind of game, except ExitRoom,
 * which has no value.
 */
using Client.Tables;

namespace Client.Framework;

/// <summary>Messages that switch between views.</summary>
public static class ViewMessages
{
    public static readonly Message<HunkAssetResBack> LoginLoaded = new(24006);
    public static readonly Message<HunkAssetResBack> HallLoaded = new(24007);
    public static readonly Message<HunkAssetResBack> RoomLoaded = new(24009);
    public static readonly Message<HunkAssetResBack> GameLoaded = new(24010);
    public static readonly Message<GameServerKindID> EnterRoom = new(24011);
    public static readonly Message ExitRoom = new(24012);
    public static readonly Message<GameServerKindID> EnterGame = new(24013);
    public static readonly Message<GameServerKindID> ExitGame = new(24014);
}
