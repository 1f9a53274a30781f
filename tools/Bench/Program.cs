using Bench;

if (args is [StartBench.Alone]) return StartBench.RunAlone(Console.Out);

// Each bench writes one figure a line.
var benches = new Dictionary<string, Action<TextWriter>>
{
    ["draw"] = DrawBench.Run,
    ["table"] = TableBench.Run,
    ["wire"] = WireBench.Run,
    ["start"] = StartBench.Run,
    ["bus"] = BusBench.Run,
};

var wanted = args.Length > 0 ? args : [.. benches.Keys];
foreach (var name in wanted)
{
    if (!benches.TryGetValue(name, out var run))
    {
        Console.Error.WriteLine($"no bench {name}; there are {string.Join(", ", benches.Keys)}");
        return 1;
    }
    run(Console.Out);
}
return 0;
