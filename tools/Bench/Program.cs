/*
 * Runs the benchmarks named on the command line, or all of them in the order of the table below,
 * and ends with a summary of missed limits.
 */
using Bench;
using Engine;

if (args is [StartBench.Alone, var seconds]) return StartBench.RunAlone(Console.Out, int.Parse(seconds));

// With --brief, everything together takes a minute or two.
var isBrief = args.Contains("--brief");
// FrameMeter discards two rounds, so 3 is the smallest number that still yields a time.
if (isBrief) FrameMeter.Rounds = 3;

var benches = new Dictionary<string, Action<TextWriter>>
{
    ["start"] = output => StartBench.Run(output, stay: isBrief ? 10 : 90),
    ["draw"] = DrawBench.Run,
    ["table"] = TableBench.Run,
    ["clone"] = CloneBench.Run,
    ["bus"] = BusBench.Run,
    ["wire"] = WireBench.Run,
    ["server"] = ServerBench.Run,
};

var names = args.Where(static name => name != "--brief").ToArray();
var wanted = names.Length > 0 ? names : [.. benches.Keys];
foreach (var name in wanted)
{
    // Names are looked up one at a time, so benchmarks before an unknown name have already run.
    if (!benches.TryGetValue(name, out var run))
    {
        Console.Error.WriteLine($"there is no benchmark {name}; choose from {string.Join(", ", benches.Keys)}");
        return 1;
    }
    run(Console.Out);
    // Clears what a benchmark has left behind, such as the listeners of the bus, before the next
    // one starts.
    Scene.Reset();
    Bundles.CloseAll();
}
Console.WriteLine(Figures.Missed == 0 ? "All limits were kept." : $"{Figures.Missed} figures missed their limit; they are marked.");
return 0;
