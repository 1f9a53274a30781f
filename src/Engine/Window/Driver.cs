using System.Diagnostics;

namespace Engine;

/// <summary>
/// What the graphics driver takes of this thread. Without a card it paints by itself, and gets memory for each texture: that is
/// no work of the game, and next to nothing with a card.
/// </summary>
public static class Driver
{
    private static int _depth;

    /// <summary>Since the start.</summary>
    public static TimeSpan Taken { get; private set; }

    /// <summary>Until it is disposed, the driver works.</summary>
    internal static Span Works() => new(_depth++ == 0 ? Stopwatch.GetTimestamp() : 0);

    internal readonly ref struct Span(long began)
    {
        public void Dispose()
        {
            if (--_depth == 0) Taken += Stopwatch.GetElapsedTime(began);
        }
    }
}
