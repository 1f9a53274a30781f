/*
 * Drives code that takes a TimeProvider: UTC time and timestamps both come from Now, which moves
 * only through Advance.
 */
namespace Server;

/// <summary>A clock that stands still until <see cref="Advance"/> is called.</summary>
public sealed class SteppedClock(DateTime start) : TimeProvider
{
    /// <summary>
    /// GetUtcNow turns this into a DateTimeOffset; without the UTC kind it would get the machine's
    /// own offset.
    /// </summary>
    public DateTime Now { get; private set; } = DateTime.SpecifyKind(start, DateTimeKind.Utc);

    public override TimeZoneInfo LocalTimeZone => TimeZoneInfo.Utc;

    public override long TimestampFrequency => TimeSpan.TicksPerSecond;

    public override DateTimeOffset GetUtcNow() => Now;

    public override long GetTimestamp() => Now.Ticks;

    public void Advance(double seconds) => Now = Now.AddSeconds(seconds);
}
