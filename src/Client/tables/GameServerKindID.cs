namespace Client.Tables;

/// <summary>Games of the platform, with the servers' numbers for them.</summary>
public enum GameServerKindID
{
    Brnn = 104,
    LongHu = 111,
    SmallGame0 = 503,
    SmallGame1 = 504,
    SmallGame2 = 505,
    SmallGame3 = 506,
    WhacMole = 2018,
    Fish = 2019,
    Fish3D = 2021,
    FishCard = 2119,
    FishMatch = 2120,
    FishRedPackage = 2219,
    FishBoom = 2319,
    FishCash = 2419,
    FishCrit = 2519,
}
