using System.Diagnostics;
using Engine;

namespace Bench;

/// <summary>What one frame of the window takes of the main thread.</summary>
internal static class FrameMeter
{
    private const int Frames = 400;

    /// <summary>Once everything is compiled. Other programs do not disturb it, as they would a stopwatch.</summary>
    public static (double Milliseconds, long Bytes) Measure()
    {
        for (var i = 0; i < Frames; i++) Window.Frame();
        var time = ProcessorTime;
        var bytes = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < Frames; i++) Window.Frame();
        bytes = GC.GetAllocatedBytesForCurrentThread() - bytes;
        return ((ProcessorTime - time).TotalMilliseconds / Frames, bytes / Frames);
    }

    private static TimeSpan ProcessorTime =>
        Process.GetCurrentProcess().Threads.Cast<ProcessThread>().First(t => t.Id == Environment.ProcessId).TotalProcessorTime;
}
