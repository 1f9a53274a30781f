using System.Diagnostics;

namespace Engine;

/// <summary>
/// Measures the time that the graphics driver takes on the main thread. Without a graphics card, the driver draws by itself and
/// allocates memory for each texture. With one, this time is almost 0.
/// </summary>
public static class Driver
{
    private static int _depth;

    /// <summary>Total time since the start.</summary>
    public static TimeSpan Taken { get; private set; }

    /// <summary>Counts the time from now on as the driver's, until the result is disposed.</summary>
    internal static Span Works() => new(_depth++ == 0 ? Stopwatch.GetTimestamp() : 0);

    internal readonly ref struct Span(long began)
    {
        public void Dispose()
        {
            if (--_depth == 0) Taken += Stopwatch.GetElapsedTime(began);
        }
    }
}
