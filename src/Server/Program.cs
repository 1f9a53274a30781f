using System.Globalization;
using System.Runtime.InteropServices;
using Protocol;
using Server;

// Numbers are read and written in the same way in every region.
CultureInfo.DefaultThreadCurrentCulture = CultureInfo.InvariantCulture;
if (args.Length > 0)
{
    Console.WriteLine("""
        Server runs the practice server on its own, for all games that use its configuration. It has no options.
        Players are saved in "fishing/practice.db" in the user's local data folder. "help" lists the console commands.
        """);
    return args is ["--help" or "-h" or "-?" or "/?"] ? 0 : 2;
}
if (WireSettings.Current.Problem is { } problem)
{
    Console.Error.WriteLine($"wire.json beside the program can't be used: {problem}");
    return 1;
}
var data = Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify);
PracticeServer server;
try
{
    var database = Path.Combine(data, "fishing", "practice.db");
    // Only Linux tells "Fishing" from "fishing". Elsewhere, the players are already in the right folder.
    if (OperatingSystem.IsLinux()) TakeOver(Path.Combine(data, "Fishing", "practice.db"), database);
    server = PracticeServer.Start(new ServerOptions { Database = database, Log = Console.Error.WriteLine });
}
catch (Exception error) when (error is IOException or UnauthorizedAccessException)
{
    Console.Error.WriteLine(error is AccountsException { Problem: AccountsProblem.InUse }
        ? "The server did not start: another server or a game is using the same players."
        : $"The server did not start: {error.Message}");
    return 1;
}

using var ending = new ManualResetEventSlim();
using var saved = new ManualResetEventSlim();
PosixSignalRegistration[] signals = [.. new[] { PosixSignal.SIGINT, PosixSignal.SIGTERM, PosixSignal.SIGHUP, PosixSignal.SIGQUIT }.Select(signal =>
    PosixSignalRegistration.Create(signal, context =>
    {
        context.Cancel = true;
        ending.Set();
        // Some signals end the program as soon as this handler returns.
        saved.Wait(TimeSpan.FromSeconds(10));
    }))];
Console.WriteLine($"login {server.LoginPort}, chat {server.ChatPort}, configuration {server.ConfigAddress}");
Console.WriteLine("\"help\" lists the commands, \"quit\" ends the server.");
new Thread(ReadConsole) { IsBackground = true }.Start();
ending.Wait();
server.Dispose();
saved.Set();
foreach (var signal in signals) signal.Dispose();
return 0;

// Without a console, the server runs until it is stopped.
void ReadConsole()
{
    while (Console.ReadLine() is { } line)
    {
        if (line.Trim() == "quit")
        {
            ending.Set();
            return;
        }
        Console.WriteLine(server.Execute(line));
    }
}

// Earlier versions kept their players in a folder with a capital letter.
static void TakeOver(string former, string database)
{
    if (!File.Exists(former)) return;
    if (File.Exists(database))
    {
        Console.WriteLine($"\"{former}\" still contains the players of an earlier version.");
        return;
    }
    Directory.CreateDirectory(Path.GetDirectoryName(database)!);
    foreach (var ending in new[] { "-journal", "-wal", "" })
        if (File.Exists(former + ending)) File.Move(former + ending, database + ending);
}
