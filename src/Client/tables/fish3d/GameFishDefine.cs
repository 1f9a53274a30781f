using Engine;

namespace Client.Tables.Fish3D;

/// <summary>Ratio of the window's design size to the coordinates of the 3D room.</summary>
public static class GameFishDefine
{
    public static float ScreenX => Window.Design.X / Define.Screen.X;

    public static float ScreenY => Window.Design.Y / Define.Screen.Y;
}
