using System.Diagnostics;
using Client.Boot;
using Engine;
using Game;

namespace Bench;

/// <summary>
/// How long a player waits from the program's start to the login view, and how much memory the game takes in a room: in a
/// process of its own, with no data yet.
/// </summary>
internal static class StartBench
{
    /// <summary>The argument with which the bench starts itself.</summary>
    public const string Alone = "start-alone";

    private const double Limit = 180;

    /// <summary>Seconds in a room until everything usual has come for the first time.</summary>
    private const double Settled = 6;

    /// <summary>A frame whose work takes longer is felt.</summary>
    private static readonly TimeSpan s_long = TimeSpan.FromMilliseconds(8);

    private static readonly (string Stage, Func<bool> Reached, double? Limit)[] s_stages =
    [
        ("first picture", () => Time.Frame > 0, 1),
        ("first screen over (it is shown for 3.5 s)", () => Scene.Find("Empty_LoadLayer") != null, null),
        ("bundles up to date", () => Scene.Find("Text_LoadPrecent") != null, null),
        ("login view", () => Scene.Find("Empty_Login") != null, 5),
    ];

    private static int s_count;
    private static TimeSpan s_worst, s_driver, s_worstOfDriver;

    /// <summary>What is pressed from there to a room.</summary>
    private static readonly string[] s_way = ["Button_Login_Visitor", "Button_HallClassic", "FishRoom_Btn_1"];

    /// <summary>Stays so many seconds in the room.</summary>
    public static void Run(TextWriter output, int stay)
    {
        var program = Environment.ProcessPath!;
        string[] arguments = [Alone, $"{stay}"];
        if (Path.GetFileNameWithoutExtension(program) == "dotnet") arguments = [typeof(StartBench).Assembly.Location, .. arguments];
        using var process = Process.Start(new ProcessStartInfo(program, arguments) { RedirectStandardOutput = true, RedirectStandardError = true })!;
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

    /// <summary>Counts the last frame if the game itself took long for it.</summary>
    private static bool Watch()
    {
        var driver = Driver.Taken - s_driver;
        s_driver = Driver.Taken;
        var own = Window.Work - driver;
        if (own > s_long) s_count++;
        if (own > s_worst) s_worst = own;
        if (driver > s_worstOfDriver) s_worstOfDriver = driver;
        return false;
    }

    /// <summary>Writes how many frames took long since the last call, and the longest.</summary>
    private static void WriteFrames(TextWriter output, string when, int most, double? longest = null)
    {
        output.Figure($"room: frames over {s_long.TotalMilliseconds} ms of own work {when}", s_count, "0", most);
        output.Figure($"room: the longest frame {when}", s_worst.TotalMilliseconds, "0 ms", longest);
        (s_count, s_worst) = (0, TimeSpan.Zero);
    }

    /// <summary>Goes on once a frame.</summary>
    private static IEnumerable<bool> Play(TextWriter output, int stay)
    {
        var started = Process.GetCurrentProcess().StartTime;
        foreach (var (stage, reached, limit) in s_stages)
        {
            while (!reached()) yield return false;
            output.Figure($"start: {stage}", (DateTime.Now - started).TotalSeconds, "0.00 s", limit);
        }
        output.Figure("start: login view without the first screen", (DateTime.Now - started).TotalSeconds - Intro.delayTime, "0.00 s", atMost: 1);
        s_driver = Driver.Taken;
        foreach (var name in s_way)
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
        output.Figure("room: longest frame of the driver; with a card next to none", s_worstOfDriver.TotalMilliseconds, "0 ms");
        output.Figure($"room: memory after {stay} s without textures", (Environment.WorkingSet - Texture.Memory) >> 20, "0 MB", atMost: 330);
        output.Figure("room: textures", Texture.Memory >> 20, "0 MB", atMost: 220);
    }
}
