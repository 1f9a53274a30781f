namespace Server;

/// <summary>For how long something counts.</summary>
public enum Span
{
    Day,
    Week,
    Month,
    Ever,
}
