namespace Client.Hall;

/// <summary>The part of the game in which the player is.</summary>
public enum GameState
{
    Login = 1,
    HallResLoad,
    Hall,
    CardRoom,
    FishRoom,
    ReadpacketRoom,
    GameResLoad,
    Game,
    GameAccount,
    TabelChange,
    GameLoading,
}
