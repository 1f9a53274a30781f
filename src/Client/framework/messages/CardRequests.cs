namespace Client.Framework;

/// <summary>
/// Requests to the server of dragon-and-tiger. They use the same numbers as <see cref="TableRequests"/>, because only one game is
/// open at a time.
/// </summary>
public static class CardRequests
{
    public static readonly Message Leave = new(15190);

    /// <summary>Places a bet: the area and the amount.</summary>
    public static readonly Message<byte, long> Bet = new(15192);
}
