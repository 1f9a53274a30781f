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

    /// <summary>Milliseconds of a frame that is made in full, but not handed to the graphics card. It repeats within a few hundredths.</summary>
    public static double MeasureOwnWork()
    {
        // So short that nothing swims away meanwhile.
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

    private static TimeSpan ProcessorTime =>
        Process.GetCurrentProcess().Threads.Cast<ProcessThread>().First(t => t.Id == Environment.ProcessId).TotalProcessorTime;
}
