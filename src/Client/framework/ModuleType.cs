namespace Client.Framework;

/// <summary>Groups of bundles that are loaded together.</summary>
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
