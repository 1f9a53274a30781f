namespace Server;

/// <summary>The period for which something is counted.</summary>
public enum Span
{
    Day,
    Week,
    Month,
    Ever,
}
