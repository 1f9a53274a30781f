using Bench;
using Engine;

if (args is [StartBench.Alone]) return StartBench.RunAlone(Console.Out);

var benches = new Dictionary<string, Action<TextWriter>>
{
    ["start"] = StartBench.Run,
    ["draw"] = DrawBench.Run,
    ["table"] = TableBench.Run,
    ["clone"] = CloneBench.Run,
    ["bus"] = BusBench.Run,
    ["wire"] = WireBench.Run,
    ["server"] = ServerBench.Run,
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
    Scene.Reset();
    Bundles.CloseAll();
}
return 0;
