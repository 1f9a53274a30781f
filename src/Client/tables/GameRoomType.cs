namespace Client.Tables;

/// <summary>The page of levels with which a fishing game opens.</summary>
public enum GameRoomType
{
    Fish2DRoom,
    Fish3DRoom,
    Fish3DRoomNormal,
}
