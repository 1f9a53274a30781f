namespace Client.Framework;

public enum GameCamera
{
    /// <summary>Shows the hall and everything else outside of the fishing games.</summary>
    MainCamera,
    FishCamera,
}
