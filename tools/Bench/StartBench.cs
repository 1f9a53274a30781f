using System.Diagnostics;
using Client.Boot;
using Engine;
using Game;

namespace Bench;

/// <summary>
/// Measures the time from the program's start to the login view, and the time and memory that frames need on the way to a room and in
/// it. The game runs in a process of its own, without saved data.
/// </summary>
internal static class StartBench
{
    /// <summary>Argument with which the benchmark starts its own process.</summary>
    public const string Alone = "start-alone";

    private const double Limit = 180;

    /// <summary>Seconds in a room after which everything common has appeared once.</summary>
    private const double Settled = 6;

    /// <summary>A frame whose own work takes longer can be noticed by the player.</summary>
    private static readonly TimeSpan LongFrame = TimeSpan.FromMilliseconds(8);

    private static readonly (string Stage, Func<bool> Reached, double? Limit)[] Stages =
    [
        ("first picture", () => Time.Frame > 0, 1),
        ("first screen over (it is shown for 3.5 s)", () => Scene.Find("Empty_LoadLayer") != null, null),
        ("bundles up to date", () => Scene.Find("Text_LoadPrecent") != null, null),
        ("login view", () => Scene.Find("Empty_Login") != null, 5),
    ];

    private static int _count;
    private static TimeSpan _worst, _driver, _worstOfDriver;

    /// <summary>Buttons that lead from the login view to a room.</summary>
    private static readonly string[] Way = ["Button_Login_Visitor", "Button_HallClassic", "FishRoom_Btn_1"];

    /// <summary>Runs the game in a process of its own and stays in the room for some seconds.</summary>
    public static void Run(TextWriter output, int stay)
    {
        var program = Environment.ProcessPath!;
        string[] arguments = [Alone, $"{stay}"];
        if (Path.GetFileNameWithoutExtension(program) == "dotnet") arguments = [typeof(StartBench).Assembly.Location, .. arguments];
        using var process = Process.Start(new ProcessStartInfo(program, arguments)
        {
            RedirectStandardOutput = true,
            RedirectStandardError = true,
            Environment = { ["MALLOC_TRIM_THRESHOLD_"] = null },
        })!;
        process.ErrorDataReceived += static (_, _) => { };
        process.BeginErrorReadLine();
        while (process.StandardOutput.ReadLine() is { } line) output.Copy(line);
        process.WaitForExit();
        if (process.ExitCode != 0) throw new InvalidOperationException($"the game did not come to a room within {Limit} s");
    }

    public static int RunAlone(TextWriter output, int stay)
    {
        var folder = Directory.CreateTempSubdirectory("start").FullName;
        var steps = Play(output, stay).GetEnumerator();
        var done = false;
        Window.BeforeFrame += () =>
        {
            done = !steps.MoveNext();
            if (done || Time.Real > Limit) Host.Current.Quit();
        };
        GameProgram.Run(new GameOptions { DataFolder = folder });
        Directory.Delete(folder, recursive: true);
        return done ? 0 : 1;
    }

    /// <summary>Counts the last frame if the game's own work took long.</summary>
    private static bool Watch()
    {
        var driver = Driver.Taken - _driver;
        _driver = Driver.Taken;
        var own = Window.Work - driver;
        if (own > LongFrame) _count++;
        if (own > _worst) _worst = own;
        if (driver > _worstOfDriver) _worstOfDriver = driver;
        return false;
    }

    /// <summary>Writes the number of long frames since the last call, and the longest one.</summary>
    private static void WriteFrames(TextWriter output, string when, int most, double? longest = null)
    {
        output.Figure($"room: frames over {LongFrame.TotalMilliseconds} ms of own work {when}", _count, "0", most);
        output.Figure($"room: the longest frame {when}", _worst.TotalMilliseconds, "0 ms", longest);
        (_count, _worst) = (0, TimeSpan.Zero);
    }

    /// <summary>Measures each stage from the start to a room, and presses the buttons on the way. Continues once in each frame.</summary>
    private static IEnumerable<bool> Play(TextWriter output, int stay)
    {
        var started = Process.GetCurrentProcess().StartTime;
        foreach (var (stage, reached, limit) in Stages)
        {
            while (!reached()) yield return false;
            output.Figure($"start: {stage}", (DateTime.Now - started).TotalSeconds, "0.00 s", limit);
        }
        output.Figure("start: login view without the first screen", (DateTime.Now - started).TotalSeconds - Intro.delayTime, "0.00 s", atMost: 1);
        Scene.Find("Toggle_Deal")!.GetComponent<Toggle>()!.IsOn = true;
        _driver = Driver.Taken;
        foreach (var name in Way)
        {
            Button? button;
            while ((button = Scene.Find(name)?.GetComponent<Button>()) == null) yield return Watch();
            button.Click();
        }
        while (Scene.Find("Empty_SeatManager") == null) yield return Watch();
        var entered = Time.Real;
        WriteFrames(output, "on the way", 5, 33);
        while (Time.Real < entered + Settled) yield return Watch();
        WriteFrames(output, $"in the first {Settled} s", 12, 33);
        while (Time.Real < entered + stay) yield return Watch();
        WriteFrames(output, $"until {stay} s", 0);
        output.Figure("room: longest frame of the driver; almost 0 with a graphics card", _worstOfDriver.TotalMilliseconds, "0 ms");
        output.Figure($"room: memory after {stay} s without textures", (Environment.WorkingSet - Texture.Memory) >> 20, "0 MB", atMost: 330);
        output.Figure("room: textures", Texture.Memory >> 20, "0 MB", atMost: 220);
    }
}
