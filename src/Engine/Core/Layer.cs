namespace Engine;

/// <summary>The layers of the picture, from back to front. The blur behind a dialog covers the layers up to RoomDialogs.</summary>
public enum Layer
{
    Scene,
    Fish,
    RoomControls,
    RoomDialogs,
    Dialogs,
    Tips,
}
