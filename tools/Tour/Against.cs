using System.Collections.Concurrent;
using System.Diagnostics;
using System.Security.Cryptography;
using System.Text;
using System.Text.RegularExpressions;

namespace Tour;

/// <summary>Plays tours with another commit and with today's state, and lists what the player sees and hears differently.</summary>
internal static class Against
{
    /// <summary>Folder for the sources of the other commit. It is kept, so that the next comparison builds and plays only what differs.</summary>
    private static readonly string Before = Path.Combine("artifacts", "against");

    /// <summary>Today's player and tours also serve the other commit, so that both play and describe the same.</summary>
    private static readonly string[] Shared = [Path.Combine("tools", "Tour"), Path.Combine("tests", "tours")];

    /// <summary>Folders that a build makes among the sources.</summary>
    private static readonly string[] Made = ["bin", "obj"];

    /// <summary>Folder of the tours that end with a walk.</summary>
    private const string Walks = "walks";

    /// <summary>From each place, so many walks begin, all with their own luck.</summary>
    private const int WalksFromEach = 3;

    /// <summary>Number of failed steps that are listed for a tour.</summary>
    private const int Failures = 2;

    private static readonly string Pictures = Path.Combine("artifacts", "tours");

    /// <summary>Plays the files, or all tours if there are none. Returns 0 if there is no difference.</summary>
    public static int Play(string commit, IReadOnlyList<string> files, string[] options)
    {
        if (files.Count == 0)
            files = [.. new[] { "", Walks }.SelectMany(static folder => Directory.GetFiles(Path.Combine("tests", "tours", folder), "*.tour").Order(StringComparer.Ordinal))];
        files = [.. files.SelectMany(static file => IsWalk(file) ? WalksFrom(file) : [file])];
        Console.WriteLine($"Building {Git("log", "-1", "--format=%h \"%s\"", commit)}");
        var state = Fetch(commit) + string.Join(' ', options);
        Build(commit);

        Console.WriteLine($"Playing {files.Count} tours with it and with today's state");
        var found = new IReadOnlyList<(string Moment, Difference What)>[files.Count];
        // The walks are at the end of the list. They take longest, so they begin.
        var order = Partitioner.Create(Enumerable.Range(0, files.Count).Reverse(), EnumerablePartitionerOptions.NoBuffering);
        Parallel.ForEach(order, new ParallelOptions { MaxDegreeOfParallelism = Environment.ProcessorCount }, i => found[i] = Compare(files[i], options, state));
        var differences = new Differences();
        foreach (var (moment, difference) in found.SelectMany(static one => one)) differences.Add(moment, difference);
        Console.WriteLine(differences.Count == 0
            ? "The player sees and hears no difference."
            : $"{differences}\nThe pictures are in {Path.Combine(Before, Pictures)} and in {Pictures}.");
        return differences.Count == 0 ? 0 : 1;
    }

    private static IReadOnlyList<(string Moment, Difference What)> Compare(string file, string[] options, string state)
    {
        var folder = Path.Combine(Pictures, Path.GetFileNameWithoutExtension(file));
        var before = PlayBefore(file, options, Path.Combine(Before, folder), state);
        if (IsWalk(file))
        {
            // Today's state follows the steps that the other one has written down. An older player knows no walks.
            file = Path.Combine(before.Folder, Path.GetFileName(file));
            if (!File.Exists(file)) return [];
        }
        return Differences.Find(file, before, new Played(folder, Play(file, options, folder)));
    }

    /// <summary>Copies a tour under several names, because the luck of a walk depends on its name.</summary>
    private static IEnumerable<string> WalksFrom(string place)
    {
        var folder = Directory.CreateDirectory(Path.Combine("artifacts", Walks)).FullName;
        for (var i = 1; i <= WalksFromEach; i++)
        {
            var walk = Path.Combine(folder, $"{Path.GetFileNameWithoutExtension(place)}_{i}.tour");
            File.Copy(place, walk, overwrite: true);
            yield return walk;
        }
    }

    private static bool IsWalk(string file) => Path.GetFileName(Path.GetDirectoryName(file)) == Walks;

    private static void Build(string commit)
    {
        string[] build = ["build", Path.Combine(Before, Shared[0]), "-c", "Release", "-v", "q", "--nologo"];
        try
        {
            Run("dotnet", build);
        }
        catch (TourFailure)
        {
            Console.WriteLine($"Today's {Shared[0]} can't be built with it, so its own plays. What that describes in other words is listed as well.");
            foreach (var file in Sources(Path.Combine(Before, Shared[0]))) File.Delete(file);
            GitBefore("checkout", commit, "--", Shared[0]);
            Run("dotnet", build);
        }
    }

    /// <summary>Plays a tour with the other commit, unless the last comparison has done the same.</summary>
    private static Played PlayBefore(string file, string[] options, string folder, string state)
    {
        var known = Path.Combine(folder, "result.txt");
        var mark = $"{state} {Path.GetFullPath(file)} {File.GetLastWriteTimeUtc(file):O}\n";
        if (File.Exists(known) && File.ReadAllText(known) is var last && last.StartsWith(mark, StringComparison.Ordinal)) return new Played(folder, last[mark.Length..]);
        var result = Play(Path.GetFullPath(file), options, folder, Before);
        File.WriteAllText(known, mark + result);
        return new Played(folder, result);
    }

    /// <summary>Plays a tour, and returns "played" or its error message.</summary>
    private static string Play(string file, string[] options, string folder, string state = ".")
    {
        // What an earlier play has shown must not be compared if this one writes nothing down.
        Directory.CreateDirectory(folder);
        File.Delete(Path.Combine(folder, Seen.FileName));
        var (code, output) = Tours.Play(file, options, state, isCompared: true);
        if (code == 0) return "played";
        // The output also contains what the game and its server say.
        var failures = Regex.Matches(output, $@"^{Regex.Escape(file)}\(.*(\n  .*)*", RegexOptions.Multiline);
        if (failures.Count == 0) return output.Trim();
        // One button that is missing makes other steps fail, too.
        var others = failures.Count > Failures ? $"\n  and {failures.Count - Failures} more steps failed" : "";
        return string.Join('\n', failures.Take(Failures)).Replace(file, "", StringComparison.Ordinal) + others;
    }

    /// <summary>Brings the sources of a commit into their folder, without touching those that are there already. Returns a mark of all of them.</summary>
    private static string Fetch(string commit)
    {
        Directory.CreateDirectory(Before);
        GitBefore("read-tree", "-u", "--reset", commit);

        using var marks = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        marks.AppendData(Encoding.UTF8.GetBytes(Git("rev-parse", $"{commit}^{{tree}}")));
        foreach (var shared in Shared)
        {
            foreach (var old in Sources(Path.Combine(Before, shared))) File.Delete(old);
            foreach (var file in Sources(shared).Order(StringComparer.Ordinal))
            {
                var (copy, content) = (Path.Combine(Before, file), File.ReadAllBytes(file));
                Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
                File.WriteAllBytes(copy, content);
                marks.AppendData(content);
            }
        }
        return Convert.ToHexString(marks.GetHashAndReset());
    }

    /// <summary>The files of a folder, without those that a build has made.</summary>
    private static IEnumerable<string> Sources(string folder) => !Directory.Exists(folder) ? [] :
        Directory.GetFiles(folder, "*", SearchOption.AllDirectories).Where(file => !Array.Exists(Made, made => file.StartsWith(Path.Combine(folder, made), StringComparison.Ordinal)));

    private static string Git(params string[] arguments) => Run("git", arguments).Trim();

    /// <summary>Runs git for the folder of the other commit, which has an index of its own, but needs no entry in the repository.</summary>
    private static void GitBefore(params string[] arguments)
    {
        var folder = Path.GetFullPath(Before);
        Run("git", arguments, ("GIT_DIR", Git("rev-parse", "--absolute-git-dir")), ("GIT_WORK_TREE", folder), ("GIT_INDEX_FILE", folder + ".index"));
    }

    private static string Run(string program, string[] arguments, params (string Name, string Value)[] surroundings)
    {
        var start = new ProcessStartInfo(program, arguments) { RedirectStandardOutput = true, RedirectStandardError = true };
        foreach (var (name, value) in surroundings) start.Environment[name] = value;
        using var process = Process.Start(start)!;
        var errors = process.StandardError.ReadToEndAsync();
        var output = process.StandardOutput.ReadToEnd();
        process.WaitForExit();
        return process.ExitCode == 0 ? output : throw new TourFailure($"{program} {string.Join(' ', arguments)} fails:\n{output}{errors.Result}");
    }
}
