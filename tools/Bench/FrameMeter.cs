using System.Diagnostics;
using Engine;

namespace Bench;

/// <summary>What one frame of the window takes of the main thread.</summary>
internal static class FrameMeter
{
    private const int Frames = 200;

    /// <summary>Other programs do not disturb it, as they would a stopwatch. The first rounds warm up; the best of the others counts.</summary>
    public static (double Milliseconds, long Bytes) Measure()
    {
        var (best, bytes) = (double.MaxValue, 0L);
        for (var round = 0; round < 6; round++)
        {
            var time = ProcessorTime;
            bytes = GC.GetAllocatedBytesForCurrentThread();
            for (var i = 0; i < Frames; i++) Window.Frame();
            bytes = GC.GetAllocatedBytesForCurrentThread() - bytes;
            if (round > 1) best = Math.Min(best, (ProcessorTime - time).TotalMilliseconds / Frames);
        }
        return (best, bytes / Frames);
    }

    private static TimeSpan ProcessorTime =>
        Process.GetCurrentProcess().Threads.Cast<ProcessThread>().First(t => t.Id == Environment.ProcessId).TotalProcessorTime;
}
