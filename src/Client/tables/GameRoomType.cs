namespace Client.Tables;

/// <summary>Which room picker a fishing game opens with.</summary>
public enum GameRoomType
{
    Fish2DRoom,
    Fish3DRoom,
    Fish3DRoomNormal,
}
