namespace Server;

/// <summary>A ticket of the recharge lottery.</summary>
/// <param name="Period">The day at whose end the winners are drawn, such as 20260131.</param>
public sealed record Ticket(int Period, int Number)
{
    /// <summary>Whether the draw is over and the prize, if any, was sent.</summary>
    public bool Paid { get; set; }
}
