using System.Diagnostics;
using Engine;
using Game;

namespace Bench;

/// <summary>How long a player waits from the program's start to the login view, in a process of its own with no data yet.</summary>
internal static class StartBench
{
    /// <summary>The argument with which the bench starts itself.</summary>
    public const string Alone = "start-alone";

    private const double Limit = 30;

    private static readonly (string Stage, Func<bool> Reached)[] Stages =
    [
        ("first picture", () => Time.Frame > 0),
        ("first screen over", () => Scene.Find("Empty_LoadLayer") != null),
        ("bundles up to date", () => Scene.Find("Text_LoadPrecent") != null),
        ("login view", () => Scene.Find("Empty_Login") != null),
    ];

    public static void Run(TextWriter output)
    {
        var program = Environment.ProcessPath!;
        string[] arguments = Path.GetFileNameWithoutExtension(program) == "dotnet" ? [typeof(StartBench).Assembly.Location, Alone] : [Alone];
        using var process = Process.Start(new ProcessStartInfo(program, arguments) { RedirectStandardOutput = true, RedirectStandardError = true })!;
        process.ErrorDataReceived += static (_, _) => { };
        process.BeginErrorReadLine();
        output.Write(process.StandardOutput.ReadToEnd());
        process.WaitForExit();
        if (process.ExitCode != 0) throw new InvalidOperationException($"the login view did not appear within {Limit} s");
    }

    public static int RunAlone(TextWriter output)
    {
        var started = Process.GetCurrentProcess().StartTime;
        var folder = Directory.CreateTempSubdirectory("start").FullName;
        var stage = 0;
        Window.BeforeFrame += () =>
        {
            var seconds = (DateTime.Now - started).TotalSeconds;
            for (; stage < Stages.Length && Stages[stage].Reached(); stage++) output.WriteLine($"start: {Stages[stage].Stage} after {seconds:0.00} s");
            if (stage == Stages.Length || seconds > Limit) Host.Current.Quit();
        };
        GameProgram.Run(new GameOptions { DataFolder = folder });
        Directory.Delete(folder, recursive: true);
        if (stage == Stages.Length) output.WriteLine("start: the login view may take 5 s");
        return stage == Stages.Length ? 0 : 1;
    }
}
