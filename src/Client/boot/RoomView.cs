using Client.Tables;

namespace Client.Boot;

/// <summary>The template of a room picker and the component that runs it.</summary>
internal sealed record RoomView(string Template, Type? Component)
{
    /// <summary>The room picker for a kind of game; null if it has no rooms to choose from.</summary>
    public static RoomView? Of(GameServerKindID kind, GameRoomType room) => (kind, room) switch
    {
        (GameServerKindID.Fish or GameServerKindID.Fish3D, GameRoomType.Fish2DRoom) => new("Empty_Fish_Room", typeof(Fishing.GameFish.FishRoom)),
        (GameServerKindID.Fish or GameServerKindID.Fish3D, GameRoomType.Fish3DRoomNormal) => new("Empty_Fish3D_Room", typeof(Fishing.Fish3D.FishRoom)),
        (GameServerKindID.Fish or GameServerKindID.Fish3D, _) => new("Empty_Fish3D_Room_1", typeof(Fishing.GameFishCrit.FishRoom)),
        (GameServerKindID.FishCard or GameServerKindID.FishMatch, _) => new("Empty_FishCard_Room", null),
        (GameServerKindID.FishRedPackage or GameServerKindID.FishCash, _) => new("Empty_RedPackage_Room", typeof(Fishing.GameFishRedPackage.FishRoom)),
        (GameServerKindID.FishCrit, _) => new("Empty_Crit_Room", typeof(Fishing.GameFishCrit.FishRoom)),
        _ => null,
    };
}
