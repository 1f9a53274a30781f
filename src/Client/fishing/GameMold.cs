namespace Client.Fishing.GameFish;

/// <summary>What a match at a private table is for: points, so many bullets, or time.</summary>
public enum GameMold
{
    Integral,
    Buttle,
    Time,
}
