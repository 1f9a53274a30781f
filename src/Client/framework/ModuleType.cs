namespace Client.Framework;

/// <summary>Bundles that are loaded together.</summary>
public enum ModuleType
{
    Intro,
    Pre,
    Login,
    GameFish,
    GameLonghu,
    GameFish3D,
    GameDaodan,
}
