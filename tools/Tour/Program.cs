using Client.Boot.Scripts;
using Engine;
using Game;
using Tour;

// [--fresh] [--size 1280x720] [--speed 4] FILE...   plays tours one after the other
// --show BUNDLE/TEMPLATE.prefab                      draws one template
var gameArguments = new List<string>();
var files = new List<string>();
var fresh = false;
string? show = null;
for (var i = 0; i < args.Length; i++)
{
    switch (args[i])
    {
        case "--fresh": fresh = true; break;
        case "--show" when i + 1 < args.Length: show = args[++i]; break;
        case "--size" or "--speed" when i + 1 < args.Length: gameArguments.AddRange([args[i], args[++i]]); break;
        default: files.Add(args[i]); break;
    }
}
if (files.Count == 0 && show == null)
{
    Console.Error.WriteLine("tour [--fresh] [--size 1280x720] [--speed 4] FILE... | --show BUNDLE/TEMPLATE.prefab");
    return 2;
}

// One game a process: several tours are played by as many processes.
if (files.Count > 1)
{
    var failed = 0;
    foreach (var file in files)
    {
        using var process = System.Diagnostics.Process.Start(Environment.ProcessPath!, [.. Arguments(), .. args.TakeWhile(a => !files.Contains(a)), file]);
        process.WaitForExit();
        failed |= process.ExitCode;
    }
    return failed;

    IEnumerable<string> Arguments() => Path.GetFileNameWithoutExtension(Environment.ProcessPath) == "dotnet" ? [typeof(TourPlayer).Assembly.Location] : [];
}

var name = Path.GetFileNameWithoutExtension(files.FirstOrDefault() ?? show)!;
var data = Path.Combine("artifacts", "tour-data");
if (fresh && Directory.Exists(data)) Directory.Delete(data, recursive: true);
// Scripts that an earlier tour has signed are nobody's any more.
var scripts = Path.Combine(data, "AssetBundles", ScriptPackage.Name);
if (File.Exists(scripts)) File.Delete(scripts);
var options = GameOptions.Parse([.. gameArguments]) with { DataFolder = data };
TourPlayer player;
if (show != null)
{
    player = TourPlayer.Of(Path.Combine("artifacts", "shows"), name, ["pause 1.5", $"shot {name}"]);
    GameProgram.Run(options, () => Bundles.Template(show).Clone(SceneObject.CreateCanvas("Canvas", Layer.Dialogs)));
}
else
{
    player = TourPlayer.Of(Path.Combine("artifacts", "tours", name), files[0], File.ReadAllLines(files[0]));
    GameProgram.Run(options);
}
return player.Failed ? 1 : 0;
