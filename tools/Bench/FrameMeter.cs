using System.Diagnostics;
using Engine;

namespace Bench;

/// <summary>Measures the processor time that a frame needs on the main thread.</summary>
internal static class FrameMeter
{
    private const int Frames = 200;

    /// <summary>Rounds in which complete frames are measured. The first two warm up; the best of the others counts.</summary>
    public static int Rounds { get; set; } = 6;

    /// <summary>Measures complete frames. Processor time isn't affected by other programs.</summary>
    public static (double Milliseconds, long Bytes) Measure()
    {
        var (best, bytes) = (double.MaxValue, 0L);
        for (var round = 0; round < Rounds; round++)
        {
            var time = ProcessorTime;
            bytes = GC.GetAllocatedBytesForCurrentThread();
            for (var i = 0; i < Frames; i++) Window.Frame();
            bytes = GC.GetAllocatedBytesForCurrentThread() - bytes;
            if (round > 1) best = Math.Min(best, (ProcessorTime - time).TotalMilliseconds / Frames);
        }
        return (best, bytes / Frames);
    }

    /// <summary>Measures frames that aren't sent to the graphics card, in milliseconds. Results differ by a few hundredths at most.</summary>
    public static double MeasureOwnWork()
    {
        // The step is so short that no fish leaves the screen meanwhile.
        const double Step = 0.0001;
        const int Rounds = 100, FramesOfRound = 50;
        Window.IsRehearsal = true;
        var best = double.MaxValue;
        for (var round = 0; round < Rounds; round++)
        {
            var watch = Stopwatch.StartNew();
            for (var i = 0; i < FramesOfRound; i++) Scene.Frame(Step);
            best = Math.Min(best, watch.Elapsed.TotalMilliseconds / FramesOfRound);
        }
        Window.IsRehearsal = false;
        return best;
    }

    /// <summary>Processor time of the main thread. .NET knows it only in hundredths of a second, and 200 frames may take no more than four of them.</summary>
    private static TimeSpan ProcessorTime =>
        TimeSpan.FromTicks(long.Parse(File.ReadAllText("/proc/self/schedstat").Split(' ')[0]) / TimeSpan.NanosecondsPerTick);
}
