namespace Client.Framework;

public enum GameCamera
{
    /// <summary>Shows the hall and everything that is no sea.</summary>
    MainCamera,
    FishCamera,
}
