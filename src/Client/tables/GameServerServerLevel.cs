namespace Client.Tables;

/// <summary>Levels of the game rooms, with the servers' numbers for them.</summary>
public enum GameServerServerLevel
{
    Undefined = 0,
    SmallGame0 = 100,
    SmallGame1 = 200,
    SmallGame2 = 300,
    SmallGame3 = 400,
    Fish1 = 1000,
    Fish2 = 2000,
    Fish3 = 3000,
    Fish4 = 4000,
    Fish5 = 5000,
    Fish3D1 = 6000,
    Fish3D2 = 7000,
    Fish3D3 = 8000,
    FishPiranha = 9000,
    FishMatchScore = 10000,
    Fish3D4 = 11000,
    Fish3D5 = 12000,
    Fish3D6 = 13000,
    Fish3D7 = 14000,
    Fish3D8 = 15000,
    Fish3D9 = 16000,
    Fish7 = 17000,

    /// <summary>No other level is about to be entered.</summary>
    FishUnUse = 1000000,
}
