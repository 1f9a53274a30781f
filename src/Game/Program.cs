using Engine;
using Game;

if (args.Contains("--help"))
{
    // On Windows the game has no console.
    if (OperatingSystem.IsWindows()) Notice.Show(GameOptions.Help);
    else Console.WriteLine(GameOptions.Help);
    return 0;
}
try
{
    return GameProgram.Run(GameOptions.Parse(args));
}
catch (StartException error)
{
    Notice.Show(error.Message);
    return 2;
}
