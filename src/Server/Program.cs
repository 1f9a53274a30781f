using System.Net;
using System.Net.Sockets;
using Server;

var folder = Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create), "fishing");
PracticeServer server;
try
{
    server = PracticeServer.Start(new ServerOptions
    {
        Database = Path.Combine(folder, "practice.db"),
        Log = Console.Error.WriteLine,
    });
}
catch (IOException error)
{
    Console.Error.WriteLine($"The server did not start, perhaps as another one runs here already: {error.Message}");
    return 1;
}
using var running = server;
Console.WriteLine($"login {server.LoginPort}, chat {server.ChatPort}, configuration {server.ConfigAddress}");
Console.WriteLine(PracticeServer.Help);
while (Console.ReadLine() is { } line) Console.WriteLine(server.Execute(line));

// Without a console it serves until it is stopped.
Thread.Sleep(Timeout.Infinite);
return 0;
