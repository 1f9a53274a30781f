using Engine;

namespace Client.Tables;

/// <summary>How much larger the screen is than the design space of the 2D room.</summary>
public static class GameFishDefine
{
    public static float ScreenX => Window.Design.X / Define.Screen.X;

    public static float ScreenY => Window.Design.Y / Define.Screen.Y;
}
