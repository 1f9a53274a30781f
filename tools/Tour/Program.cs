/*
 * Turns the command line into a comparison with another commit, several tours side by side, or a
 * single game in this process. The arguments are read in one pass, then the branches return in
 * that order, so the code after them deals with one tour, random presses or one template. That
 * game first settles its data folder, then has any tour named by "after" played, and only then
 * runs with a TourPlayer, whose Failure decides between exit codes 0 and 1. Refused arguments or a
 * refused start give 2.
 */
using Client.Boot.Scripts;
using Engine;
using Game;
using Server;
using Tour;

const string Help = """
    tour [options] FILE...                plays tours, several side by side
    tour --show BUNDLE/TEMPLATE.prefab    takes a picture of one template
    tour --monkey SEED MINUTES            presses buttons at random
    tour --against COMMIT FILE...         lists what the player sees and hears differently than with that commit; without files, in all tours and
                                          on walks, where the other commit presses whatever it can reach
    Options:
      --other            the practice server behaves as other servers may; --other=Once,Quiet chooses single habits
      --real             plays in real time, over real sockets
      --data NAME        keeps the player's data under this name, and continues with them the next time; otherwise each tour begins anew
      --fresh            begins anew with --data, too
      --size 1280x720, --speed 4, --seed 7
    """;
var gameArguments = new List<string>();
var files = new List<string>();
var (fresh, real) = (false, false);
var habits = Habits.None;
string? show = null;
string? against = null;
string[]? monkey = null;
string? dataName = null;
for (var i = 0; i < args.Length; i++)
{
    switch (args[i])
    {
        case "--help":
            Console.WriteLine(Help);
            return 0;
        case "--fresh": fresh = true; break;
        case "--real": real = true; break;
        case "--other": habits = Habits.All; break;
        // Enum.TryParse also takes a list, so Once,Quiet sets both habits. With an unknown name
        // the guard fails, and the word ends up at the refusal of unknown options below.
        case var option when option.StartsWith("--other=", StringComparison.Ordinal) && Enum.TryParse(option["--other=".Length..], out habits): break;
        case "--monkey" when i + 2 < args.Length && int.TryParse(args[i + 1], out _) && int.TryParse(args[i + 2], out _):
            // The first ++i reaches the seed, the second the minutes: --monkey 7 10 gives "seed 7"
            // and, at the end, "monkey 10". The seed must stay in the first line, because the
            // run's name is cut from it.
            monkey = [$"seed {args[++i]}", "wait Button_Login_Visitor 60", "click Button_Login_Visitor", "wait Text_PlayerName 20", $"monkey {args[++i]}"];
            break;
        case "--against" when i + 1 < args.Length:
            against = args[i + 1];
            // Cuts out the option and its commit, so that forEach doesn't contain them. Both
            // slices use the old i: with the option at 1, the word at 3 moves to 1, i drops to 0,
            // and the loop's i++ reaches that word.
            args = [.. args[..i], .. args[(i-- + 2)..]];
            break;
        case "--show" when i + 1 < args.Length: show = args[++i]; break;
        case "--data" when i + 1 < args.Length: dataName = args[++i]; break;
        case "--size" or "--speed" or "--seed": gameArguments.AddRange(args.Skip(i++).Take(2)); break;
        case ['-', ..]: return Refuse($"There is no option {args[i]}, or its values are missing or wrong.\n{Help}");
        case var file when !File.Exists(file): return Refuse($"There is no tour {file}.");
        default: files.Add(args[i]); break;
    }
}
if (files.Count == 0 && show == null && monkey == null && against == null) return Refuse(Help);
GameOptions options;
try
{
    options = GameOptions.Parse([.. gameArguments]);
}
catch (StartException error)
{
    return Refuse(error.Message);
}

// Each process plays one game, so several tours need several processes. Some of them run at the same time.
string[] forEach = [.. args.TakeWhile(arg => !files.Contains(arg))];
if (against != null)
{
    try
    {
        return Against.Play(against, files, forEach);
    }
    catch (TourFailure failure)
    {
        return Refuse(failure.Message);
    }
}

if (files.Count > 1) return Tours.Play(files, forEach);

var name = monkey != null ? "monkey" + monkey[0]["seed ".Length..] : Path.GetFileNameWithoutExtension(files.FirstOrDefault() ?? show)!;
// Must come before dataName gets its default, because null still means here that --data wasn't
// given.
fresh |= dataName == null;
dataName ??= name;
var data = Path.Combine("artifacts", "tour-data", dataName);
if (fresh && Directory.Exists(data)) Directory.Delete(data, recursive: true);

var script = Script.Of(monkey ?? (show == null ? File.ReadAllLines(files[0]) : []));
if (script.First is { } first)
{
    // The earlier tour begins anew under this tour's data name, so its data are in the folder used
    // below. Only a script read from a file can have a First, so files[0] exists.
    var (code, output) = Tours.Play(Path.Combine(Path.GetDirectoryName(files[0])!, first + ".tour"),
        ["--fresh", "--data", dataName, .. real ? new[] { "--real" } : [], $"--other={habits}", .. gameArguments]);
    Console.Write(output);
    if (code != 0) return code;
}
// Removes scripts of an earlier tour, because their signature is no longer valid.
var scripts = Path.Combine(data, "AssetBundles", ScriptPackage.Name);
if (File.Exists(scripts)) File.Delete(scripts);
options = options with { DataFolder = data, Greets = false, Habits = habits, Step = !real };
// --seed wins over the script's seed, which is 1 if no line sets it.
if (!real) options = options with { Seed = options.Seed ?? script.Seed };
var player = show != null
    ? new TourPlayer(Path.Combine("artifacts", "shows"), name, ["pause 1.5", $"shot {name}"])
    : new TourPlayer(name == dataName ? Path.Combine("artifacts", "tours", name) : Path.Combine("artifacts", "tours", dataName, name), files.FirstOrDefault()
        ?? name, script.Lines);
player.Ended += () => Host.Current.Quit();
try
{
    GameProgram.Run(options, show == null ? null : () => Bundles.Template(show).Clone(SceneObject.CreateCanvas("Canvas", Layer.Dialogs)));
}
catch (Exception error) when (error is StartException || (error is AssetException && show != null))
{
    // An AssetException gets here only with --show; in a tour it isn't caught.
    return Refuse(error.Message);
}
if (player.Failure == null) Console.WriteLine($"{files.FirstOrDefault() ?? show ?? name}: played");
else Console.Error.WriteLine(player.Failure);
return player.Failure == null ? 0 : 1;

static int Refuse(string reason)
{
    Console.Error.WriteLine(reason);
    return 2;
}
