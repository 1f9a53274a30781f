namespace Client.Framework;

/// <summary>What the server of dragon-and-tiger is asked. Only one game is open at a time: the numbers are those of <see cref="TableRequests"/>.</summary>
public static class CardRequests
{
    public static readonly Message Leave = new(15190);

    /// <summary>The area, and how much.</summary>
    public static readonly Message<byte, long> Bet = new(15192);
}
