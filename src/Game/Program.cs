using Engine;
using Game;

if (args.Contains("--help"))
{
    Console.WriteLine(GameOptions.Help);
    return 0;
}
try
{
    return GameProgram.Run(GameOptions.Parse(args));
}
catch (StartException error)
{
    Console.Error.WriteLine(error.Message);
    return 2;
}
