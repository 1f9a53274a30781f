namespace Client.Tables;

/// <summary>How much larger the screen is than the design space of the 2D room; its scene root measures it.</summary>
public static class GameFishDefine
{
    public static float ScreenX = 1;
    public static float ScreenY = 1;
}
