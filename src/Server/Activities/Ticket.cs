namespace Server;

/// <summary>A ticket of the recharge lottery.</summary>
/// <param name="Period">The day at whose end it is drawn, such as 20260131.</param>
public sealed record Ticket(int Period, int Number)
{
    /// <summary>Its prize was sent.</summary>
    public bool Paid { get; set; }
}
