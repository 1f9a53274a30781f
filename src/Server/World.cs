using System.Security.Cryptography;

namespace Server;

/// <summary>Date, time and random numbers of the practice server. With a stepped clock, the same seed gives the same game.</summary>
internal sealed class World(TimeProvider clock, int? seed = null)
{
    /// <summary>Clients show all dates in this time zone, wherever they and the server are.</summary>
    private static readonly TimeSpan TimeZone = TimeSpan.FromHours(8);

    private readonly long _start = clock.GetTimestamp();
    private int _daysAhead;

    public DateTime Now => (clock.GetUtcNow().DateTime + TimeZone).AddDays(_daysAhead);

    public DateOnly Today => DateOnly.FromDateTime(Now);

    /// <summary>Seconds since 1970, as clients count them.</summary>
    public long UnixSeconds => clock.GetUtcNow().AddDays(_daysAhead).ToUnixTimeSeconds();

    /// <summary>Time since the server's start. Changes of the date don't affect it.</summary>
    public TimeSpan Age => clock.GetElapsedTime(_start);

    /// <summary>Shared generator, for everything without one of its own.</summary>
    public Random Random { get; } = seed is { } known ? new Random(known) : new Random();

    /// <summary>Creates a separate generator, so that events at one table don't change the results at another.</summary>
    public Random Luck() => new(Random.Next());

    /// <summary>A number that nobody can foresee, for codes that prove something. Only a game with a seed repeats it.</summary>
    public int Secret(int from, int to) => seed == null ? RandomNumberGenerator.GetInt32(from, to) : Random.Next(from, to);

    public void PassDays(int days) => _daysAhead += days;
}
