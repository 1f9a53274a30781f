namespace Client.Games.GameWhacMole;

/// <summary>How often a count ticks: each second, or 10 or 100 times a second.</summary>
public enum StoonUpdateLevel
{
    S,
    S0,
    S00,
}
