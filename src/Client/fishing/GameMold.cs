namespace Client.Fishing.GameFish;

/// <summary>How a match at a private table is decided: by points, a number of bullets, or time.</summary>
public enum GameMold
{
    Integral,
    Buttle,
    Time,
}
