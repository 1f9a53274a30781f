namespace Client.Games.GameWhacMole;

/// <summary>Interval of a counter: S is 1 second, S0 is 0.1 seconds, S00 is 0.01 seconds.</summary>
public enum StoonUpdateLevel
{
    S,
    S0,
    S00,
}
