using System.Collections.Concurrent;
using System.Diagnostics;

namespace Tour;

/// <summary>Plays several tours, each in a process of its own.</summary>
internal static class Tours
{
    /// <summary>
    /// Variable that makes a game write down what the player sees. It isn't an option, because an older state of this program may play the tour.
    /// </summary>
    public const string IsCompared = "TOUR_IS_COMPARED";

    /// <summary>A tour that takes longer is ended.</summary>
    private static readonly TimeSpan Longest = TimeSpan.FromMinutes(6);

    /// <summary>Plays several tours at the same time. Returns 0 if all succeeded.</summary>
    public static int Play(IReadOnlyList<string> files, string[] options)
    {
        var failed = 0;
        Parallel.ForEach(Partitioner.Create(files, EnumerablePartitionerOptions.NoBuffering), new ParallelOptions { MaxDegreeOfParallelism = Environment.ProcessorCount }, file =>
        {
            var (code, output) = Play(file, options);
            if (code != 0) Interlocked.Increment(ref failed);
            lock (files)
            {
                Console.Write(output);
                if (code != 0) Console.WriteLine($"{file}: failed");
            }
        });
        return failed > 0 ? 1 : 0;
    }

    /// <param name="state">The folder of another state of the sources that plays the tour. It has to be built.</param>
    /// <param name="isCompared">Whether what the player sees is written down.</param>
    public static (int Code, string Output) Play(string file, string[] options, string state = ".", bool isCompared = false)
    {
        var program = Path.Combine(state, Path.GetRelativePath(".", typeof(Tours).Assembly.Location));
        var start = new ProcessStartInfo("dotnet", [Path.GetFullPath(program), .. options, file])
        {
            WorkingDirectory = state,
            RedirectStandardOutput = true,
            RedirectStandardError = true,
        };

        // Without a graphics card, each game would otherwise use all processors for drawing.
        start.Environment["LP_NUM_THREADS"] = "1";
        // A tour is too short to earn back the time for measuring which code is used most.
        start.Environment["DOTNET_TieredPGO"] = "0";
        if (isCompared) start.Environment[IsCompared] = "1";
        using var process = Process.Start(start)!;
        var output = process.StandardOutput.ReadToEndAsync();
        var errors = process.StandardError.ReadToEndAsync();
        if (!process.WaitForExit(Longest)) process.Kill(entireProcessTree: true);
        process.WaitForExit();
        return (process.ExitCode, errors.Result + output.Result);
    }
}
