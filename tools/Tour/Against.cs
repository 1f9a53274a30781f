using System.Diagnostics;

namespace Tour;

/// <summary>Plays tours with another commit and with today's state, and lists what the player sees and hears differently.</summary>
internal static class Against
{
    /// <summary>Folder for the sources of the other commit. It is kept, because the next comparison then builds only what differs.</summary>
    private static readonly string Before = Path.Combine("artifacts", "against");

    /// <summary>Today's player and tours also serve the other commit, so that both play and describe the same.</summary>
    private static readonly string[] Shared = [Path.Combine("tools", "Tour"), Path.Combine("tests", "tours")];

    /// <summary>Plays the files, or all tours if there are none. Returns 0 if there is no difference.</summary>
    public static int Play(string commit, IReadOnlyList<string> files, string[] options)
    {
        if (files.Count == 0) files = [.. Directory.GetFiles(Path.Combine("tests", "tours"), "*.tour").Order(StringComparer.Ordinal)];
        Fetch(commit);
        Console.WriteLine($"Building {Git("log", "-1", "--format=%h \"%s\"", commit)}");
        Run("dotnet", ["build", Path.Combine(Before, "tools", "Tour"), "-c", "Release", "-v", "q", "--nologo"], [],
            $"{commit} can't be built with today's tools/Tour");

        Console.WriteLine($"Playing {files.Count} tours with it and with today's state");
        var differences = new Differences();
        var plays = new (int Code, string Output)[files.Count * 2];
        Parallel.For(0, plays.Length, new ParallelOptions { MaxDegreeOfParallelism = Environment.ProcessorCount }, i =>
            plays[i] = Tours.Play(Path.GetFullPath(files[i / 2]), ["--fresh", .. options], i % 2 == 0 ? Before : "."));
        foreach (var (i, file) in files.Index())
        {
            var folder = Path.Combine("artifacts", "tours", Path.GetFileNameWithoutExtension(file));
            differences.Add(file, Result(plays[i * 2]), Result(plays[(i * 2) + 1]), Seen.Read(Path.Combine(Before, folder)), Seen.Read(folder));
        }
        Console.WriteLine(differences.Count == 0
            ? "The player sees and hears no difference."
            : $"{differences}\nThe pictures are in {Path.Combine(Before, "artifacts", "tours")} and in {Path.Combine("artifacts", "tours")}.");
        return differences.Count == 0 ? 0 : 1;

        static string Result((int Code, string Output) play) => play.Code == 0 ? "played" : play.Output.Trim();
    }

    /// <summary>Brings the sources of a commit into their folder. Files that are there already aren't touched.</summary>
    private static void Fetch(string commit)
    {
        Directory.CreateDirectory(Before);
        var folder = Path.GetFullPath(Before);
        Run("git", ["read-tree", "-u", "--reset", $"{commit}^{{commit}}"],
            [("GIT_DIR", Git("rev-parse", "--absolute-git-dir")), ("GIT_WORK_TREE", folder), ("GIT_INDEX_FILE", folder + ".index")], $"there is no commit {commit}");
        foreach (var shared in Shared)
        {
            foreach (var old in Sources(Path.Combine(Before, shared))) File.Delete(old);
            foreach (var file in Sources(shared))
            {
                var copy = Path.Combine(Before, file);
                Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
                File.WriteAllBytes(copy, File.ReadAllBytes(file));
            }
        }

        static IEnumerable<string> Sources(string folder) => Directory.Exists(folder)
            ? Directory.GetFiles(folder, "*", SearchOption.AllDirectories).Where(file => !Path.GetRelativePath(folder, file).Split(Path.DirectorySeparatorChar).Any(static part => part is "bin" or "obj"))
            : [];
    }

    private static string Git(params string[] arguments) => Run("git", arguments, [], "this is no working copy of the sources").Trim();

    private static string Run(string program, string[] arguments, (string Name, string Value)[] surroundings, string problem)
    {
        var start = new ProcessStartInfo(program, arguments) { RedirectStandardOutput = true, RedirectStandardError = true };
        foreach (var (name, value) in surroundings) start.Environment[name] = value;
        using var process = Process.Start(start)!;
        var errors = process.StandardError.ReadToEndAsync();
        var output = process.StandardOutput.ReadToEnd();
        process.WaitForExit();
        return process.ExitCode == 0 ? output : throw new TourFailure($"{problem}:\n{output}{errors.Result}");
    }
}
