namespace Engine;

/// <summary>What is drawn, from back to front. Blur reaches up to the room's dialogs.</summary>
public enum Layer
{
    Scene,
    Fish,
    RoomControls,
    RoomDialogs,
    Dialogs,
    Tips,
}
