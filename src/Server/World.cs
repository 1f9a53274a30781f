namespace Server;

/// <summary>The calendar and the luck of the practice world. With a stepped clock, the same seed brings the same game.</summary>
internal sealed class World(TimeProvider clock, int? seed = null)
{
    /// <summary>Clients show all dates so, wherever they and the server are.</summary>
    private static readonly TimeSpan s_zone = TimeSpan.FromHours(8);

    private readonly long _start = clock.GetTimestamp();
    private int _daysAhead;

    public DateTime Now => (clock.GetUtcNow().DateTime + s_zone).AddDays(_daysAhead);

    public DateOnly Today => DateOnly.FromDateTime(Now);

    /// <summary>Seconds since 1970, as clients count them.</summary>
    public long UnixSeconds => clock.GetUtcNow().AddDays(_daysAhead).ToUnixTimeSeconds();

    /// <summary>How long it has stood; no calendar changes that.</summary>
    public TimeSpan Age => clock.GetElapsedTime(_start);

    /// <summary>For whatever has no luck of its own.</summary>
    public Random Random { get; } = seed is { } known ? new Random(known) : new Random();

    /// <summary>Luck of one's own: what happens at one table changes nothing at another.</summary>
    public Random Luck() => new(Random.Next());

    public void PassDays(int days) => _daysAhead += days;
}
